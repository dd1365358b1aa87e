using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>Games without reels that stand among the slot machines.</summary>
public sealed class MachineTests : ServerTest
{
    [Fact]
    public async Task A_map_waits_for_its_player_and_pays_what_it_has_promised()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice, "9301");
        Assert.Equal("202.003", (await Pick(alice, 1, 1)).Code());
        for (var maps = 0; maps < 40; maps++)
        {
            var before = ChipsOf(uid);
            await alice.Post("/api/game/slot/KantivaPlay",
                new { bet = 100, currentBet = 100, choseIndex = new[] { 0, 0 } }, "type=Kantiva");
            Assert.Equal(before - 100, ChipsOf(uid));
            var first = (await Pick(alice, 1, 1)).GetProperty("gameResult").GetProperty("transmit");
            if (first.Text("state") == "4")
            {
                Assert.Equal(before - 100, ChipsOf(uid));
                continue;
            }

            // Who comes back finds it as he has left it, and may take what it holds.
            var entry = await alice.Post("/api/game/slot/entry", new { }, "type=gameSpin");
            Assert.Equal(first.Text("current_roll"), entry.Text("gameResult.transmit.current_roll"));
            await Pick(alice, 0, 0);
            Assert.Equal(before - 100 + first.GetProperty("total_win").GetInt64(), ChipsOf(uid));
            return;
        }

        Assert.Fail("no map was without a mine in its corner");
    }

    /// <summary>Nobody does better by stopping earlier or later.</summary>
    [Fact]
    public void Mines_return_the_same_wherever_one_stops()
    {
        foreach (var map in KantivoSheet.Maps)
        {
            var chance = 1.0;
            for (var found = 1; found <= map.Cells - map.Mines; found++)
            {
                chance *= (double)(map.Cells - map.Mines - found + 1) / (map.Cells - found + 1);
                var bonus = KantivoSheet.Bonus * found * map.Bonuses / (map.Cells - map.Mines);
                Assert.InRange(chance * (KantivoSheet.PaysAfter(map, found) + bonus), 0.91, 0.98);
            }
        }
    }

    [Fact]
    public async Task A_bet_machine_pays_the_place_that_has_come_and_takes_no_bet_that_does_not_add_up()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice, "9302");
        Assert.Equal("202.003", (await Play(alice, 500, (0, "100", 2))).Code());
        Assert.Equal("202.003", (await Play(alice, -100, (0, "100", -1))).Code());
        Assert.Equal(1_000_000, ChipsOf(uid));
        var spin = (await Play(alice, 800, (0, "100", 2), (1, "100", 2), (2, "100", 2), (3, "100", 2)))
            .GetProperty("spinData");
        var fish = spin.GetProperty("transmit").GetProperty("fish").GetInt32();
        var win = fish < 4 ? 2 * IlvastoSheet.Sheet.Spots[fish].Pays : 0;
        Assert.Equal((win, 1_000_000 - 800 + win), (spin.GetProperty("totalWin").GetInt32(), ChipsOf(uid)));
    }

    static async Task<string> Sit(GameClient client, string gameId)
    {
        var uid = await client.Play();
        await client.Post("/api/slotMac/entry", new { pwd = "" }, $"gameId={gameId}&room=0&slotMacNumber=3");
        await client.Post("/api/game/slot/entry", new { }, "type=gameSpin");
        return uid;
    }

    static Task<JsonElement> Pick(GameClient client, int x, int y) =>
        client.Post("/api/game/slot/KantivaPlay", new { currentBet = 100, choseIndex = new[] { x, y } }, "type=Kantiva");

    static Task<JsonElement> Play(GameClient client, long bet, params (int Place, string Chip, int Count)[] chips) =>
        client.Post("/api/game/slot/play", new
    {
        gameId = "9302", room = 0, slotMacNumber = 3, bet, betArray =
            chips.Select(static chip =>
            new { pos = chip.Place, bet = new Dictionary<string, int> { [chip.Chip] = chip.Count } }),
    }, "type=gameSpin");

    long ChipsOf(string uid)
    {
        var chips = 0L;
        Host.House.Do(turn => chips = turn.WalletOf(uid)[Currency.Chip]);
        return chips;
    }
}
