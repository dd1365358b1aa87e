/*
 * Asks over HTTP when a player gets free chips and when he is refused. The first test collects
 * five times, moving the host's clock on between calls, then takes the lucky coins and finds the
 * counter at zero again. The second empties a wallet while its owner sits at a fish machine and
 * compares the profile before and after he leaves.
 */
namespace Zelk.PlayServer.Tests;

public sealed class FreeChipsTests : ServerTest
{
    [Fact]
    public async Task Five_collects_lead_to_the_lucky_coins_and_then_it_begins_anew()
    {
        using var game = new GameClient(Host);
        await game.Play();
        var before = await Chips();
        long given = 0;
        for (var time = 1; time <= 5; time++)
        {
            given += long.Parse((await game.Post("/api/chip/collect")).Text("chipTotal"));
            // Asking again at once is refused, and the refusal must not count as one of the five.
            Assert.Equal("029.001", (await game.Post("lobby.collectChip")).Code());
            Host.Clock.Advance(TimeSpan.FromMinutes(4));
        }

        // The clock has moved on after the fifth collect too, so this is no matter of waiting: the
        // lucky coins are due first.
        Assert.Equal("029.003", (await game.Post("/api/chip/collect")).Code());
        var coins = await game.Post("lobby.pickUpLuckyCoin", new { choice = "3" });
        // Choices count from 1 and the results from 0, so choice 3 is result.2; its thousands
        // commas go before the texts are compared.
        Assert.Equal(coins.Text("result.2").Replace(",", ""), coins.Text("chipDefault"));
        Assert.Equal("029.002", (await game.Post("lobby.pickUpLuckyCoin", new { choice = "3" })).Code());
        Assert.Equal(before + given + long.Parse(coins.Text("chipTotal")), await Chips());
        Assert.Equal("0", (await game.Get("/api/me/profile")).Text("data.getChipTimes"));

        async Task<long> Chips() => long.Parse((await game.Get("/api/me/profile")).Text("data.chip"));
    }

    [Fact]
    public async Task Whoever_has_put_all_his_chips_into_a_cannon_is_not_broke()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        await game.Post("/api/fishTable/entry", query: "gameId=2001&currentRatio=1");
        // The chips leave the wallet directly and buy no coins, so it is the seat that must keep
        // the profile at 0.
        Host.House.Do(turn => turn.WalletOf(uid).Take(Currency.Chip, 1_000_000, "fish coins"));
        Assert.Equal("0", (await game.Get("/api/me/profile")).Text("data.chip"));
        Host.House.Do(turn => Seats.Leave(turn, uid));
        Assert.NotEqual("0", (await game.Get("/api/me/profile")).Text("data.chip"));
    }
}
