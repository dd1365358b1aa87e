/*
 * Checks the six-horse race game in two ways. The first four tests work on the rules alone: they
 * reckon returns and the largest win from strengths and odds, then run many seeded races, so each
 * run sees the same draws. The last test plays one round against a server, moving its clock from
 * phase to phase, and compares the payout with the odds it read before betting. Odds are whole
 * tenths throughout: 48 pays 4.8 times the stake.
 */
using System.Globalization;
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class VantrossaTests : ServerTest
{
    /// <summary>Reckoned without a draw: the chance of a place, its odds, and what the multiples add.</summary>
    [Theory]
    [InlineData("1 1 1 1 1 1")]
    [InlineData("2.6 1.4 1 0.9 0.7 0.5")]
    [InlineData("0.5 0.6 3 0.8 1 1.2")]
    public void Every_place_returns_about_the_same(string field)
    {
        double[] strengths = [.. field.Split(' ').Select(static own => double.Parse(own, CultureInfo.InvariantCulture))];
        var (odds, all) = (VantrossaRules.OddsOf(strengths), strengths.Sum());
        // The mean multiple: the weights 0.9, 0.06, 0.025, 0.01 and 0.005 for 1 to 5 times add up
        // to 1, and give 1.16.
        const double Times = 0.9 + 0.06 * 2 + 0.025 * 3 + 0.01 * 4 + 0.005 * 5;
        // Six single horses come first, then the 15 unordered pairs.
        Assert.Equal(21, odds.Length);
        for (var one = 1; one <= 6; one++)
        {
            // With six equal horses the chance is 1/6, so whole odds from 48 to 50 stay in range:
            // 48 / 10 / 6 * 1.16 is 0.928.
            Assert.InRange(strengths[one - 1] / all * odds[one - 1] / 10 * Times, 0.92, 0.98);
            for (var other = one + 1; other <= 6; other++)
            {
                var (a, b) = (strengths[one - 1], strengths[other - 1]);
                // Both orders count: a wins and b leads the rest, or the reverse. Six equal horses
                // give 1/6 * (1/5 + 1/5) = 1/15.
                var chance = a * b / all * (1 / (all - a) + 1 / (all - b));
                Assert.InRange(chance * odds[VantrossaSheet.RankConvertBet(other, one)] / 10 * Times, 0.92, 0.98);
            }
        }
    }

    /// <summary>Two outsiders before four favourites, staked on as much as the dearest room takes.</summary>
    [Fact]
    public void No_win_is_too_large_to_be_counted()
    {
        // Sorted from weakest to strongest, so the first two entries are the outsiders, and the
        // strongest fills all four other lanes.
        var all = Racehorse.All.SelectMany(static horse => new[] { horse.StrengthAt(-2), horse.StrengthAt(2) }).Order().ToArray();
        var odds = VantrossaRules.OddsOf([all[0], all[1], all[^1], all[^1], all[^1], all[^1]]);
        // Horse 1 wins with horse 2 behind it, so the single stake and the pair stake at index 6
        // both pay, at the highest multiple, 5. The cast widens the pair's product inside the
        // brackets, where 5L doesn't reach.
        var most = 5L * Rooms.All[^1].Ratio * (odds[0] * VantrossaSheet.MostOnHorse + odds[6] * (long)VantrossaSheet.MostOnPair) / 10;
        Assert.InRange(most, 1_000_000, int.MaxValue);
    }

    [Fact]
    public void Horses_win_as_often_as_their_odds_say()
    {
        double[] strengths = [2, 1.5, 1, 1, 0.8, 0.7];
        var chance = new Random(5);
        var winners = Enumerable.Range(0, 20_000).Select(_ => VantrossaRules.Run(strengths, chance)[0]).ToArray();
        // The strengths add up to 7, so horse 1 should win 2/7, about 0.286, of the races. Over
        // 20,000 races the standard error is about 0.003, well within the tolerance.
        for (var lane = 0; lane < 6; lane++)
            Assert.Equal(strengths[lane] / 7, winners.Count(winner => winner == lane + 1) / 20_000.0, 0.015);
    }

    /// <summary>Nobody can tell the winner from who leads shortly before the end.</summary>
    [Fact]
    public void Whoever_leads_at_the_last_checkpoint_wins_sometimes()
    {
        var (chance, leaderWins) = (new Random(3), 0);
        for (var race = 0; race < 3000; race++)
        {
            int[] finish = [1, 2, 3, 4, 5, 6];
            chance.Shuffle(finish);
            var story = RaceStory.Tell(finish, chance);
            Assert.All(story, static places => Assert.Equal([1, 2, 3, 4, 5, 6], places.Order()));
            // The two arrays are indexed differently: finish lists horses by place, a checkpoint
            // lists places by horse. If horse 3 wins, its place is at index 2.
            if (story[^1][finish[0] - 1] == 1)
                leaderWins++;
        }

        // Picking a horse blindly would hit the winner in 1/6 of the races, so the leader must be
        // a better guess than that, yet still lose more often than not.
        Assert.InRange(leaderWins / 3000.0, 0.3, 0.42);
    }

    /// <summary>The paper doesn't know a race before it has been seen.</summary>
    [Fact]
    public async Task A_race_pays_by_the_odds_that_were_shown_and_stands_in_the_paper_afterwards()
    {
        using var alice = new GameClient(Host);
        var uid = await alice.Play();
        await alice.Post(
            "/api/table/entry",
            new
            {
                gameId = "9003",
                room = 0,
                tableNumber = 3,
            }
        );
        await alice.Post(
            "/api/game/bet/entry",
            new
            {
                type = "table",
                gameId = "9003",
                tableNumber = 3,
            },
            "type=table&gameId=9003&tableNumber=3"
        );
        var info = await Info();
        var odds = info.GetProperty("extraData").GetProperty("gHorseOdd").EnumerateArray().Select(static odd => odd.GetInt64()).ToArray();
        var before = LastRace(info);
        // The table still takes bets, as the next call shows, so there is no result to fetch yet.
        Assert.Equal("259.001", (await alice.Post("/api/game/bet/getResult", new { }, "type=table")).Code());
        Assert.Equal(
            "200",
            (
                await alice.Post(
                    "/api/game/bet/bet",
                    new
                    {
                        locArray = "[0,1,2,3,4,5,6]",
                        betArray = "[100,100,100,100,100,100,100]",
                        spinId = info.Text("spinId"),
                    },
                    "type=table"
                )
            ).Code()
        );
        await PassTo("show");
        info = await Info();
        // The race is already being shown, but the history must still end with the one before.
        Assert.Equal(before, LastRace(info));
        var result = await alice.Post("/api/game/bet/getResult", new { }, "type=table");
        var script = result.GetProperty("script");
        var finish = script.GetProperty("gHorse_rank").EnumerateArray().Select(static horse => horse.GetInt32()).ToArray();
        // A stake of 100 at odds in tenths pays 10 * odds. Every horse is staked on, so exactly
        // one single bet wins; the pair adds its share when 1 and 2 lead in either order.
        var won = 10 * odds[finish[0] - 1] + (finish is [1, 2, ..] or [2, 1, ..] ? 10 * odds[6] : 0);
        won *= Math.Max(1, script.GetProperty("bonus_mutli").GetInt32());
        Assert.Equal(won, script.GetProperty("player_prize")[0].GetProperty("player_total_win").GetInt64());
        Assert.Equal(700, result.GetProperty("player_total_bet")[0].GetInt64());
        Assert.Equal(6, result.GetProperty("playerTopBet").GetArrayLength());
        await PassTo("celebrate");
        Host.House.Do(turn => Assert.Equal(1_000_000 - 700 + won, turn.WalletOf(uid)[Currency.Chip]));
        Assert.Equal(string.Join(' ', finish), LastRace(await Info()));

        Task<JsonElement> Info() => alice.Post("/api/game/bet/getTableInfo", new { playerStatus = "normal" }, "type=table");

        static string LastRace(JsonElement info) =>
            string.Join(
                ' ',
                info.GetProperty("extraData")
                    .GetProperty("last6History")
                    .GetProperty("horseRank")[0]
                    .EnumerateArray()
                    .Select(static horse => horse.GetProperty("track").GetInt32())
            );

        async Task PassTo(string status)
        {
            // Steps of one second keep a short phase from being jumped over; after 90 of them the
            // loop ends whatever the status.
            for (var i = 0; i < 90 && (await Info()).Text("table.status") != status; i++)
                Host.Clock.Advance(TimeSpan.FromSeconds(1));
        }
    }
}
