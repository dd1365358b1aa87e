/*
 * Checks two lamp machines, first their odds and then their play through the server. The odds
 * tests call the rules directly with seeded chance and count over many runs what the places give
 * back. The server tests take a seat through `MachineTests.Sit`, stake one chip of 100 on the
 * places through `Play`, and compare the purse before and after by `ChipsOf`. `Double` stakes the
 * last win again, so it has to follow a play that has won.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>Machines on which a light runs round a ring.</summary>
public sealed class LampTests : ServerTest
{
    /// <summary>Nobody does better on one place than on another, and what is drawn is what the odds say.</summary>
    [Fact]
    public void Every_place_of_Lamberic_returns_the_same()
    {
        const int Plays = 400_000;
        Assert.InRange(LambericRules.Odds.Return, 0.95, 0.96);
        Assert.All(LambericRules.Odds.Chances, static chance => Assert.True(chance > 0));
        // The fixed seed makes the counts the same on each run, so the tolerance below can't fail
        // by bad luck.
        var (chance, lit) = (new Random(5), new int[LambericSheet.Places]);
        for (var i = 0; i < Plays; i++)
        {
            var run = LambericRules.Run(chance);
            // A play lights the lamp where the light stops and those of its trains, and a place is
            // paid for them together.
            int[] lamps = [run.Stop, .. run.Trains.SelectMany(static train => train)];
            if (run.Type > 0)
                Assert.Distinct(run.Trains.SelectMany(static train => train));
            // Signs from `Places` upwards belong to no place that takes bets, and would lie
            // outside `lit`.
            foreach (var lamp in lamps)
                if (LambericSheet.SignOf(lamp) is < LambericSheet.Places and var place)
                    lit[place]++;
        }

        // `Pays` is for a stake of 100: a place that is lit in 19 percent of the plays and pays
        // 500 returns 0.95.
        foreach (var (place, count) in lit.Index())
            Assert.Equal(LambericRules.Odds.Return, (double)count / Plays * LambericSheet.Sheet.Spots[place].Pays / 100, 0.05);
    }

    /// <summary>Whatever the places pay in a play, none returns more than another.</summary>
    [Fact]
    public void Every_place_of_BexoltHero_returns_the_same()
    {
        const int Plays = 400_000;
        var (chance, returned) = (new Random(7), new double[BexoltHeroSheet.Places]);
        var pays = BexoltHeroSheet.Pays.Reverse().ToArray();
        for (var i = 0; i < Plays; i++)
        {
            // The odds have to follow the pays wherever these stand, so the table is mixed anew
            // every 1000 plays. It is a copy, and the sheet keeps its order.
            if (i % 1000 == 0)
                chance.Shuffle(pays);
            var run = BexoltHeroRules.Run(chance, pays);
            Assert.Distinct(run.Lamps);
            // A special run is known by its first lamp, which belongs to no place; a plain run
            // begins on a place.
            Assert.Equal(run.Type > 0, BexoltHeroSheet.PlaceOf(run.Lamps[0]) < 0);
            foreach (var lamp in run.Lamps)
                if (BexoltHeroSheet.PlaceOf(lamp) is >= 0 and var place)
                    returned[place] += pays[place];
        }

        Assert.All(BexoltHeroRules.OddsOf(pays).Chances, static each => Assert.True(each > 0));
        // Pays are multiples of the stake here, not chips for 100, so the sum is divided by the
        // plays alone.
        Assert.All(returned, sum => Assert.Equal(0.947, sum / Plays, 0.05));
    }

    [Fact]
    public async Task BexoltHero_pays_what_it_has_announced_before_the_play()
    {
        using var alice = new GameClient(Host);
        var uid = await MachineTests.Sit(alice, "9312");
        // The entry already tells the pays of the first play; later ones come with the spin before
        // them.
        var record = (await alice.Post("/api/game/slot/entry", new { }, "type=gameSpin"))
            .GetProperty("lastRoll")
            .GetProperty("symbolRecord");
        for (var plays = 1; plays <= 20; plays++)
        {
            // Both are read before the spin, as its reply brings the table for the next play.
            var (before, pays) = (ChipsOf(uid), record.GetProperty("mainPaysTable").Deserialize<long[]>()!);
            var spin = await Play(alice, "9312", BexoltHeroSheet.Sheet.Spots.Length);
            var (main, beside) = (spin.GetProperty("transmit").GetProperty("main"), spin.GetProperty("transmit").GetProperty("baccarat"));
            var lamps = main.GetProperty("result").GetProperty("circle_hit_pos").Deserialize<int[]>()!;
            var side = beside.GetProperty("result").GetProperty("prize_type").GetInt32();
            // Lamps without a place are left out, as their negative number can't index the table.
            // Places paying 5 and 10 with a side pay of 2 make 1700, which leaves the purse 200
            // higher after the stake of 1500.
            var win =
                100
                * (
                    lamps.Select(BexoltHeroSheet.PlaceOf).Where(static place => place >= 0).Sum(place => pays[place])
                    + BexoltHeroSheet.SidePays[side]
                );
            Assert.Equal((win, before - 1500 + win), (spin.GetProperty("totalWin").GetInt64(), ChipsOf(uid)));
            record = spin.GetProperty("symbolRecord");
            // The history grows by one a play and stops at 12: five entries after play 5, twelve
            // after play 15.
            Assert.Equal(Math.Min(plays, 12), record.GetProperty("history").GetArrayLength());
        }
    }

    [Fact]
    public async Task A_win_can_be_staked_once_for_twice_as_much_or_nothing()
    {
        using var alice = new GameClient(Host);
        var uid = await MachineTests.Sit(alice, "9311");
        HashSet<int> results = [];
        // Goes on until a stake has been both lost and won, and gives up after 60 plays.
        for (var plays = 0; results.Count < 2 && plays < 60; plays++)
        {
            var before = ChipsOf(uid);
            var win = (await Play(alice, "9311", LambericSheet.Places)).GetProperty("totalWin").GetInt64();
            if (win == 0)
                continue;
            Assert.Equal(before - 800 + win, ChipsOf(uid));
            var result = (await Double(alice)).GetProperty("spinData").GetProperty("result").GetInt32();
            // The win was paid already, so it is either taken back or paid once more: a win of 300
            // becomes 0 or 600.
            Assert.Equal(before - 800 + 2 * win * result, ChipsOf(uid));
            Assert.Equal("205.002", (await Double(alice)).Code());
            results.Add(result);
        }

        Assert.Equal(2, results.Count);
    }

    /// <summary>With a chip on every place.</summary>
    static async Task<JsonElement> Play(GameClient client, string gameId, int places) =>
        (
            await client.Post(
                "/api/game/slot/play",
                new
                {
                    gameId,
                    room = 0,
                    slotMacNumber = 3,
                    bet = places * 100,
                    betArray = Enumerable
                        .Range(0, places)
                        .Select(static pos => new { pos, bet = new Dictionary<string, int> { ["100"] = 1 } }),
                },
                "type=gameSpin"
            )
        ).GetProperty("spinData");

    /// <summary>
    /// Sends no bet, as the server has to know the last win by itself.
    /// </summary>
    static Task<JsonElement> Double(GameClient client) =>
        client.Post(
            "/api/game/slot/play",
            new
            {
                gameId = "9311",
                room = 0,
                slotMacNumber = 3,
            },
            "type=doubleGameSpin"
        );

    /// <summary>A new level brings money, too; its reward stands in the book by itself.</summary>
    long ChipsOf(string uid)
    {
        // Taking off all level rewards so far keeps two readings comparable when a level was
        // reached in between. `COALESCE` covers a book without such a row, where the sum is null.
        var chips = 0L;
        Host.House.Do(turn =>
            chips =
                turn.WalletOf(uid)[Currency.Chip]
                - turn.Store.One<long>(
                    $"SELECT COALESCE(SUM(change), 0) FROM book WHERE uid = {uid} AND currency = {Currency.Chip} AND reason = 'level'"
                )
        );
        return chips;
    }
}
