/*
 * Plays two wheels through the server's web calls: one paid for with diamonds or free turns, one
 * free once a day. Each test first fetches the fields, then turns, and checks that the prize is
 * the one on the field the server names. Refusals are told apart by their codes.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class WheelTests : ServerTest
{
    const string Type = "type=luckyWheelSpin";

    [Fact]
    public async Task A_turn_takes_diamonds_or_a_free_turn_and_pays_what_lies_on_its_field()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        // The fields depend on the stake; these are the ones for 10 diamonds.
        var wheel = (await game.Post("/api/game/slot/entry", new { }, Type)).GetProperty("data").GetProperty("virtual").GetProperty("10");
        var turn = await Turn(10, free: false);
        var field = wheel.Text($"{turn.Text("gameData.index")}.title");
        Assert.Equal((field, "90"), (turn.Text("gameData.chip"), turn.Text("playerData.diamond")));
        // The profile is fetched anew, so the balance told with the turn must also be the one
        // kept.
        Assert.Equal(await Purse("chip"), turn.Text("playerData.chip"));

        // Three refusals: no free turn in hand, 100 diamonds asked of a player with 90, and a
        // stake of 50, which he could afford.
        Assert.Equal("294.004", (await Turn(10, free: true)).Code());
        Assert.Equal("204.002", (await Turn(100, free: false)).Code());
        Assert.Equal("204.003", (await Turn(50, free: false)).Code());
        var call = new Call(Host.House, "calendar", Fields.None, Fields.None);
        Host.House.Do(call, () =>
        {
            // Hands out one free turn, good for a stake of 100.
            HandOuts.Give(call, uid, "wheel", 100, 1);
            return true;
        });
        Assert.Equal("200", (await Turn(100, free: true)).Code());
        // The free turn is used up, and the 90 diamonds show that it cost none.
        Assert.Equal(("294.004", "90"), ((await Turn(100, free: true)).Code(), await Purse("diamond")));

        Task<System.Text.Json.JsonElement> Turn(int bet, bool free) =>
            game.Post(
                "/api/game/slot/play",
                new
                {
                    bet,
                    class1 = "virtual",
                    useFreeSpin = free,
                },
                Type
            );

        async Task<string> Purse(string currency) => (await game.Get("/api/me/profile")).Text($"data.{currency}");
    }

    [Fact]
    public async Task The_wheel_of_vouchers_turns_once_a_day()
    {
        using var game = new GameClient(Host);
        await game.Play();
        var wheel = await game.Post("/api/littleMarry/entry");
        var turn = await game.Post("/api/littleMarry/spin");
        var field = $"roll.{turn.Text("id")}";
        // A field holds either chips or spins, and its type decides which part of the answer
        // carries the prize.
        Assert.Equal(wheel.Text($"{field}.value"), wheel.Text($"{field}.type") == "chip" ? turn.Text("chip") : turn.Text("spinCount"));
        Assert.Equal("105.001", (await game.Post("/api/littleMarry/spin")).Code());
        Assert.NotEqual("0", (await game.Post("/api/littleMarry/entry")).Text("wait"));
        Host.Clock.Advance(TimeSpan.FromDays(1));
        await game.Play();
        Assert.Equal("200", (await game.Post("/api/littleMarry/spin")).Code());
    }
}
