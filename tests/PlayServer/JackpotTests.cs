/*
 * Plays slot spins against a test server and checks the jackpot pools they feed. `PoolsOf` takes a
 * snapshot of the pools before and after a spin, and the difference is compared with the bet times
 * the pool's share. `Host.Wish` steers what the next spin brings, so it has to be set before the
 * request goes out. The last test needs no server: it works out from the pool's own numbers how
 * often it is won and what that costs.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class JackpotTests : ServerTest
{
    [Fact]
    public async Task Every_bet_goes_into_the_rooms_pools_until_somebody_wins_one()
    {
        using var game = new GameClient(Host);
        using var other = new GameClient(Host, "machine-2");
        await game.Play();
        await other.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "" }, "gameId=1011&room=0&slotMacNumber=3");
        // Without this wish a pool might be won on this very spin and fall back to its start, and
        // the sums below would not hold.
        Host.Wish = "nothing";
        var before = await PoolsOf(game);
        Assert.Equal(
            "200",
            (
                await game.Post(
                    "/api/game/slot/play",
                    new
                    {
                        gameId = "1011",
                        room = 0,
                        slotMacNumber = 3,
                        bet = 2000,
                        clientGameType = "mg",
                    },
                    "type=gameSpin"
                )
            ).Code()
        );
        // Read by the other client, though the first one has bet: both see the same pools. With a
        // share of 0.001, a bet of 2000 would add 2 coins.
        var after = await PoolsOf(other);
        Assert.All(Jackpots.Slots.Index(), pool =>
            Assert.Equal(before[(Jackpots.IdOf(pool.Index), 0)] + 2000 * pool.Item.Share, after[(Jackpots.IdOf(pool.Index), 0)], 3)
        );
        // The bet was made in room 0, so the pool of the same class in room 1 must not move.
        Assert.Equal(before[("slotGameJp1", 1)], after[("slotGameJp1", 1)]);
        await Restart();
        // The pools have to outlive the server, fractions included, as the doubles are compared
        // without tolerance. The old token goes into a new client, so the session has to outlive
        // it as well.
        Assert.Equal(after, await PoolsOf(new GameClient(Host, "machine-2") { Token = other.Token }));
    }

    [Fact]
    public async Task A_won_pool_is_paid_and_begins_anew_with_as_many_coins_on_the_window_as_it_takes()
    {
        using var game = new GameClient(Host);
        await game.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "" }, "gameId=1011&room=0&slotMacNumber=3");
        var chips = 1_000_000L;
        for (var spin = 0; spin < 12; spin++)
        {
            // Goes round the wishes, so that twelve spins come back to a pool that has been won
            // before.
            var wish = spin % SharedJackpot.Wishes.Length;
            Host.Wish = SharedJackpot.Wishes[wish];
            var before = await PoolsOf(game);
            var reply = await game.Post(
                "/api/game/slot/play",
                new
                {
                    gameId = "1011",
                    room = 0,
                    slotMacNumber = 3,
                    bet = 100,
                    clientGameType = "mg",
                },
                "type=gameSpin"
            );
            // Everybody hears of it as of a jackpot, and not a second time as of a great win.
            Assert.Equal(0, reply.GetProperty("marquee").GetArrayLength());
            var data = reply.GetProperty("spinData");
            // The expected text also moves `chips` on: a win of 500 on a bet of 100 adds 400.
            // Without this line the running purse would be wrong from the next spin on.
            Assert.Equal($"{chips += data.GetProperty("totalWin").GetInt64() - 100}", reply.Text("playerData.chip"));
            // `jpType` counts from one and is zero when no pool was won, which makes `place` -1
            // here.
            var (place, won) = (data.GetProperty("jpType").GetInt32() - 1, data.GetProperty("jpWin").GetInt64());
            if (place < 0)
                break; // Free games, which leave no room for coins.
            // Wish 0 leaves open which pool is won; wish 1 means pool 0, wish 2 pool 1, and so on.
            Assert.True(wish == 0 || place == wish - 1);
            // The winner's own bet goes into the pool before it is paid, and the cast drops the
            // fraction: 10000.7 pays 10000.
            Assert.Equal((long)(before[(Jackpots.IdOf(place), 0)] + 100 * Jackpots.Slots[place].Share), won);
            Assert.Equal(Jackpots.Slots[place].Start, (await PoolsOf(game))[(Jackpots.IdOf(place), 0)]);
            // Pool 0 takes `MostCoins` coins, and the pools after it one fewer for each step.
            Assert.Equal(
                Jackpots.MostCoins - place,
                data.GetProperty("reel").GetProperty("attach").EnumerateArray().Count(static cell => cell.GetInt32() == 1)
            );
        }

        Assert.True(chips > 1_000_000);
    }

    [Fact]
    public async Task No_coin_lies_behind_a_shut_shelf()
    {
        using var game = new GameClient(Host);
        await game.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "" }, $"gameId={DarveskSheet.Sheet.Id}&room=0&slotMacNumber=3");
        // Wish 1 is pool 0, the one that takes `MostCoins` coins, hence the count expected below.
        Host.Wish = SharedJackpot.Wishes[1];
        JsonElement data;
        // Where an open book is found, the reels turn again, and coins have no place.
        do data = (
            await game.Post(
                "/api/game/slot/play",
                new
                {
                    gameId = DarveskSheet.Sheet.Id,
                    room = 0,
                    slotMacNumber = 3,
                    bet = 100,
                    clientGameType = "mg",
                },
                "type=gameSpin"
            )
        ).GetProperty("spinData");
        while (data.GetProperty("jpType").GetInt32() == 0);

        var reel = data.GetProperty("reel");
        var window = reel.GetProperty("script")[0].GetProperty("symbol").Deserialize<int[]>()!;
        // `attach` and `symbol` number the cells alike, so the position of a 1 in `attach` finds
        // the symbol beneath the coin.
        int[] coins =
        [
            .. reel.GetProperty("attach")
                .EnumerateArray()
                .Index()
                .Where(static cell => cell.Item.GetInt32() == 1)
                .Select(static cell => cell.Index),
        ];
        Assert.Equal(Jackpots.MostCoins, coins.Length);
        Assert.DoesNotContain(DarveskSheet.Sheet.NumberOf('X'), coins.Select(cell => window[cell]));
    }

    /// <summary>Who bets ten times as much wins ten times as often, and nobody is paid more than the pools can bear.</summary>
    [Fact]
    public void Pools_double_on_the_way_to_their_winner()
    {
        foreach (var pool in Jackpots.Slots)
        {
            var row = new Pools.Pool("", 0, "", pool.Start, pool.Share, pool.Start);
            Assert.Equal(row.ChanceOf(1000), row.ChanceOf(100) * 10, 9);
            // One divided by the chance is the average number of plays until a win. Together they
            // must add as much as the pool began with: a start of 10,000 fed 0.1 a play needs a
            // chance of 1 in 100,000.
            Assert.Equal(pool.Start, pool.Share * 100 / row.ChanceOf(100), 3);
        }

        // An average winner takes the start and as much again from the bets, so the pools cost
        // twice their shares, at most 2.5 percent of what is staked.
        Assert.True(Jackpots.Slots.Sum(static pool => pool.Share) * 2 <= 0.025);
    }

    /// <summary>
    /// Class and room together make the key, since a class occurs in several rooms; a pair that
    /// came twice would throw.
    /// </summary>
    static async Task<Dictionary<(string, int), double>> PoolsOf(GameClient game) =>
        (await game.Post("/api/game/jpList"))
            .GetProperty("jpList")
            .EnumerateArray()
            .Where(static pool => pool.Text("jpClass") != "gameJp")
            .ToDictionary(
                static pool => (pool.Text("jpClass"), pool.GetProperty("room").GetInt32()),
                static pool => pool.GetProperty("jp").GetDouble()
            );
}
