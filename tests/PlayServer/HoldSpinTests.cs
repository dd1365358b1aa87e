/*
 * Plays the bonus rounds of titles with held coins straight from their rules, without a server,
 * and checks what the client would be told. A wish such as "respins" or "volley" makes the first
 * spin start the bonus, and each round then goes on from the state that the last one left. Told
 * reads the board of a round out of its JSON into arrays with one entry for each cell. The random
 * numbers have fixed seeds, so a failure comes back on the next run.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>Respins of all titles that hold coins, as the player is told of them.</summary>
public sealed class HoldSpinTests
{
    const long Bet = 10_000;

    [Theory]
    [InlineData("Sunolet", false)]
    [InlineData("Orbisel", false)]
    [InlineData("Velmira", true)]
    [InlineData("Kelvoro", false)]
    public void Coins_stay_as_they_are_and_respins_are_counted_by_the_titles_own_rule(string name, bool countsDown)
    {
        // One generator serves the sixty bonuses of a title, so they differ from each other but
        // are the same on each run.
        var (rules, chance) = (SlotRules.Of(Array.Find(SlotSheets.All, sheet => sheet.Name == name)!), new Random(3));
        for (var bonus = 0; bonus < 60; bonus++)
        {
            var (spin, given) = (new SlotSpin(SlotGame.Main, Bet, chance), 0);
            var result = rules.Play(spin, "respins", out _);
            var roll = new SlotRoll().After(spin, result);
            var last = Told(result.Scripts[0].Sp);
            while (roll.RoundsLeft > 0)
            {
                // The roll carries the state from round to round: it makes the spin, and After
                // takes the result in. Leaving out After would keep RoundsLeft as it is, and the
                // loop would not end.
                result = rules.Play(roll.Spin(Bet, chance));
                roll = roll.After(roll.Spin(Bet, chance), result);
                var now = Told(JsonSerializer.SerializeToElement(result.Round, Json.Options).GetProperty("script")[0].GetProperty("sp"));
                // A cell above 0 has a coin, which must keep its kind and its jackpot. Its Prize
                // is not compared.
                for (var cell = 0; cell < now.Roll.Length; cell++)
                    if (last.Roll[cell] > 0)
                        Assert.Equal((last.Roll[cell], last.JpPrize[cell]), (now.Roll[cell], now.JpPrize[cell]));
                // The kinds from Grand on, one for each pool, stand for jackpots with a pool, and
                // each may lie on the board once at most.
                for (var pool = CoinSheet.Grand; pool < CoinSheet.Grand + CoinSheet.Pools.Length; pool++)
                    Assert.True(now.Roll.Count(kind => kind == pool) <= 1, "a pool is won twice");

                var (landed, isFull) = (
                    now.Roll.Count(static kind => kind > 0) > last.Roll.Count(static kind => kind > 0),
                    !now.Roll.Contains(0)
                );
                given += now.Added;
                // A full board ends the bonus at 0. Titles that count down lose one each round and
                // gain what the last round added: 3 left and 1 added gives 3 + 1 - 1 = 3. In the
                // others a new coin sets the count back to at least 3.
                if (isFull)
                    Assert.Equal(0, now.Times);
                else if (countsDown)
                    Assert.Equal(last.Times + last.Added - 1, now.Times);
                else if (landed)
                    Assert.InRange(now.Times, 3, 5); // more with what the title adds
                else
                    Assert.InRange(now.Times, last.Times - 1, last.Times + 2);
                last = now;
            }

            // Over a whole bonus, a title that counts down may add up to three respins, and the
            // others report none.
            Assert.InRange(given, 0, countsDown ? 3 : 0);
        }
    }

    /// <summary>The smaller ones follow the bet, and the two with a pool don't.</summary>
    [Fact]
    public void A_greater_jackpot_is_worth_more_at_the_highest_bet_too()
    {
        var pools = CoinSheet.Pools;
        foreach (var coins in (CoinSheet[])[SunoletSheet.Coins, VelmiraSheet.Coins, OrbiselSheet.Coins, KelvoroSheet.Coins])
        {
            // The first tiers are worth what their pool starts with, and the rest a multiple of
            // the bet: 50 bets would be 500,000 here. Sorting must change nothing, so a tier with
            // a pool can't start below one that follows the bet.
            var worth = coins.Jackpots.Select((jackpot, tier) => tier < pools.Length ? pools[tier].Start : jackpot.Bets * Bet);
            Assert.Equal(worth.OrderDescending(), worth);
        }
    }

    /// <summary>It grows with every green burst, whichever comes first.</summary>
    [Fact]
    public void The_fuse_takes_twice_what_green_bursts_are_worth()
    {
        var (rules, chance) = (SlotRules.Of(KelvoroSheet.Sheet), new Random(8));
        for (var bonus = 0; bonus < 12; bonus++)
        {
            // The memory goes through JSON between rounds, so what the rules need later has to
            // survive being written and read.
            var memory = JsonSerializer.Serialize(
                rules.Play(new SlotSpin(SlotGame.Main, Bet, chance), "volley", out _).Memory,
                Json.Options
            );
            // Starts at 1 so that the first bonus round is played; from then on the result says
            // how many are left.
            for (var left = 1; left > 0; )
            {
                var result = rules.Play(new SlotSpin(SlotGame.Bonus, Bet, chance) { Memory = memory });
                (memory, left) = (JsonSerializer.Serialize(result.Memory, Json.Options), result.RoundsLeft);
                var now = Told(JsonSerializer.SerializeToElement(result.Round, Json.Options).GetProperty("script")[0].GetProperty("sp"));
                var fire = Array.IndexOf(now.Roll, KelvoroSheet.FireRoll);
                // With green bursts of 20,000 and 30,000 the fuse has to show 2 × 10,000 + 2 ×
                // 50,000 = 120,000. Rounds without a fuse are passed over.
                if (fire >= 0)
                    Assert.Equal(
                        2 * Bet + 2 * now.Prize.Where((_, cell) => now.Roll[cell] == KelvoroSheet.EmeraldRoll).Sum(),
                        now.Prize[fire]
                    );
            }
        }
    }

    /// <summary>
    /// Turns the dictionary into JSON with the server's options first, so the opening spin is read
    /// in the same way as later rounds.
    /// </summary>
    static (int[] Roll, long[] Prize, long[] JpPrize, int Times, int Added) Told(Dictionary<string, object> sp) =>
        Told(JsonSerializer.SerializeToElement(sp, Json.Options));

    static (int[] Roll, long[] Prize, long[] JpPrize, int Times, int Added) Told(JsonElement sp) =>
        (
            sp.GetProperty("roll").Deserialize<int[]>()!,
            sp.GetProperty("prize").Deserialize<long[]>()!,
            sp.GetProperty("jp_prize").Deserialize<long[]>()!,
            sp.GetProperty("times").GetInt32(),
            sp.GetProperty("added_times").GetInt32()
        );
}
