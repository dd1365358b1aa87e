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
        var (chance, lit) = (new Random(5), new int[LambericSheet.Places]);
        for (var i = 0; i < Plays; i++)
        {
            var run = LambericRules.Run(chance);
            int[] lamps = [run.Stop, .. run.Trains.SelectMany(static train => train)];
            if (run.Type > 0) Assert.Distinct(run.Trains.SelectMany(static train => train));
            foreach (var lamp in lamps) if (LambericSheet.SignOf(lamp) is < LambericSheet.Places and var place) lit[place]++;
        }

        foreach (var (place, count) in lit.Index())
            Assert.Equal(LambericRules.Odds.Return, (double)count / Plays * LambericSheet.Sheet.Spots[place].Pays / 100, 0.05);
    }

    [Fact]
    public async Task A_win_can_be_staked_once_for_twice_as_much_or_nothing()
    {
        using var alice = new GameClient(Host);
        var uid = await MachineTests.Sit(alice, "9311");
        HashSet<int> results = [];
        for (var plays = 0; results.Count < 2 && plays < 60; plays++)
        {
            var before = ChipsOf(uid);
            var win = (await Play(alice)).GetProperty("totalWin").GetInt64();
            if (win == 0) continue;
            Assert.Equal(before - 800 + win, ChipsOf(uid));
            var result = (await Double(alice)).GetProperty("spinData").GetProperty("result").GetInt32();
            Assert.Equal(before - 800 + 2 * win * result, ChipsOf(uid));
            Assert.Equal("205.002", (await Double(alice)).Code());
            results.Add(result);
        }

        Assert.Equal(2, results.Count);
    }

    static async Task<JsonElement> Play(GameClient client) => (await client.Post("/api/game/slot/play", new
    {
        gameId = "9311", room = 0, slotMacNumber = 3, bet = 800,
        betArray = Enumerable.Range(0, LambericSheet.Places).Select(static pos => new { pos, bet = new Dictionary<string, int> { ["100"] = 1 } }),
    }, "type=gameSpin")).GetProperty("spinData");

    static Task<JsonElement> Double(GameClient client) =>
        client.Post("/api/game/slot/play", new { gameId = "9311", room = 0, slotMacNumber = 3 }, "type=doubleGameSpin");

    /// <summary>A new level brings money, too; its reward stands in the book by itself.</summary>
    long ChipsOf(string uid)
    {
        var chips = 0L;
        Host.House.Do(turn => chips = turn.WalletOf(uid)[Currency.Chip]
            - turn.Store.One<long>($"SELECT COALESCE(SUM(change), 0) FROM book WHERE uid = {uid} AND currency = 'Chip' AND reason LIKE 'level%'"));
        return chips;
    }
}
