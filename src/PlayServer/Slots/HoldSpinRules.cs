/*
 * Plays slots whose coins stay on the window and pay together when their respins end. An ordinary
 * or free spin goes through Play, which draws the coins and, if respins come, keeps them with the
 * stake and a seed. At each bonus call CourseOf works the whole run out again from these, and
 * PlayOn tells the respin that Played points to. Titles supply Coins and may override Draw,
 * DrawLater and Turn, which must take chance only from the Random they are given, or the run would
 * differ between calls.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Rules of titles whose coins are held: enough of them bring respins, and are paid together after the last one.</summary>
abstract class HoldSpinRules : SlotRules<HoldSpinMemory>
{
    /// <summary>
    /// A name that stands in both sets throws here, as the dictionary takes no key twice.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments => new(OwnMoments.Concat(base.Moments));

    /// <summary>What only this title has. Its moments come before those that lead away from the machine.</summary>
    protected virtual Dictionary<string, Func<SlotResult, bool>> OwnMoments =>
        new()
        {
            ["respins"] = static result => result.RoundsLeft > 0,
            ["jackpot coin"] = Ends(static last => last.Coins.JpPrize.Sum() > 0),
            ["full window"] = Ends(static last => last.Coins.IsFull),
            ["respins and free games"] = static result => result is { RoundsLeft: > 0, FreeGames: > 0 },
        };

    protected abstract CoinSheet Coins { get; }

    /// <summary>By the last round's own words: what lies on the window, and what that pays.</summary>
    public sealed override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        // Coins are paid once, with the respin that leaves none to come, so whatever comes before
        // is worth 0.
        if (spin.Game != SlotGame.Bonus || result.RoundsLeft > 0)
            return 0;
        // Round holds an anonymous type, so it is read back through JSON; the names must match
        // those that Tell writes.
        var told = JsonSerializer.SerializeToElement(result.Round, Json.Options).GetProperty("script")[0].GetProperty("sp");
        long[] Numbers(string key) => [.. told.GetProperty(key).EnumerateArray().Select(static number => number.GetInt64())];
        // Must reckon as HeldCoins.Win does: prizes of 300 on a full window and a jackpot of 1000
        // give 300 * 2 + 1000 = 1600.
        return Numbers("prize").Sum() * (Array.TrueForAll(Numbers("roll"), static kind => kind > 0) ? 2 : 1) + Numbers("jp_prize").Sum();
    }

    protected sealed override SlotResult Play(SlotSpin spin, HoldSpinMemory memory)
    {
        if (spin.Game == SlotGame.Bonus)
            return PlayOn(memory);
        var outcome = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free);
        var stake = Stake.Of(Sheet, spin);
        // The coins are drawn one after another, and each draw sees those before it, so a pool won
        // by one cell is closed to the next.
        var coins = HeldCoins
            .None(Sheet.Cells)
            .With(SlotMaths.CellsOf(outcome.Window, Sheet.NumberOf(CoinSheet.Letter)), lying => Draw(lying, spin.Chance, stake));
        var respins = outcome
            .Features.Where(static feature => feature.Id == SlotSheet.BonusGameFeature)
            .Sum(static feature => feature.Times);
        var paid = outcome with { Sp = Tell(new(coins, respins), 0) };
        // The stake is kept along with the coins, so later respins pay by the bet and pools of
        // this spin, whatever the pools have become since.
        return respins == 0
            ? new(paid)
            : new(paid)
            {
                RoundsLeft = respins,
                Memory = new HoldSpinMemory
                {
                    Coins = coins,
                    Stake = stake,
                    Seed = spin.Chance.Next(),
                },
            };
    }

    /// <summary>What a coin is that lands.</summary>
    /// <param name="lying">The kinds of those that lie there already.</param>
    protected virtual (int Kind, long Worth) Draw(int[] lying, Random chance, Stake stake)
    {
        // Chips stand before jackpots, so a place past the score list, less its length, is the
        // jackpot's tier.
        CoinWorth[] all = [.. Coins.ScoreList, .. Coins.Jackpots];
        var drawn = chance.Next(all.Sum(static worth => worth.Share));
        // Takes shares off until the number falls below zero: with shares 5, 3 and 2, a 6 becomes
        // 1, then -2, and the second is chosen.
        var place = Array.FindIndex(all, worth => (drawn -= worth.Share) < 0);
        var tier = place - Coins.ScoreList.Length;
        if (tier < 0)
            return (CoinSheet.Chips, all[place].Bets * stake.Bet);
        // A pool is won once, and whoever bets more has to win it more often.
        if (tier < stake.Pools.Length && (lying.Contains(tier + CoinSheet.Grand) || chance.NextDouble() >= stake.Nearness))
            tier = Coins.Jackpots.Length - 1;
        // Tiers with a pool pay what the stake has noted for it; the others, and the last tier
        // that replaces a refused pool, pay a multiple of the bet.
        return (tier + CoinSheet.Grand, tier < stake.Pools.Length ? stake.Pools[tier] : Coins.Jackpots[tier].Bets * stake.Bet);
    }

    /// <summary>Draws a coin in a respin, where a title may have others.</summary>
    protected virtual (int Kind, long Worth) DrawLater(int[] lying, Random chance, Stake stake) => Draw(lying, chance, stake);

    /// <summary>The open cells turn once more.</summary>
    protected virtual Respin Turn(Respin last, Random chance, Stake stake)
    {
        // The array settles where coins land before any of them is drawn. Another order of draws
        // would change the rest of a run that is already under way.
        int[] lands = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => last.Coins.Roll[cell] == 0 && chance.Next(Coins.OnceIn) == 0)];
        var coins = last.Coins.With(lands, lying => DrawLater(lying, chance, stake));
        // A full window ends the run at once. Otherwise a landing sets the count back, unless the
        // title counts down; with 2 left and no landing, 1 remains.
        return new(
            coins,
            coins.IsFull ? 0
                : lands.Length > 0 && !Coins.CountsDown ? CoinSheet.Games[^1]
                : last.Left + last.Added - 1
        );
    }

    /// <summary>The letter of a coin.</summary>
    protected virtual char LetterOf(int kind) => CoinSheet.Letter;

    /// <summary>A moment that shows only in the course of the respins.</summary>
    protected Func<SlotResult, bool> Within(Func<Respin[], bool> wanted) =>
        result => result.Memory is HoldSpinMemory memory && wanted(CourseOf(memory));

    /// <summary>
    /// Looks at the last respin of the run, so the spin that brings the respins can already be
    /// judged by how they end.
    /// </summary>
    Func<SlotResult, bool> Ends(Func<Respin, bool> wanted) => Within(course => wanted(course[^1]));

    SlotResult PlayOn(HoldSpinMemory memory)
    {
        var course = CourseOf(memory);
        // The first respin starts from the coins of the spin itself. Played must lie within the
        // course, which holds as long as no call follows the one that left 0.
        var (before, now) = (memory.Played == 0 ? memory.Coins : course[memory.Played - 1].Coins, course[memory.Played]);
        // The strip positions have a Random of their own, so drawing them leaves the course
        // untouched and a repeated call shows the same ones.
        var (left, chance) = (now.Left + now.Added, new Random(memory.Seed + memory.Played));
        return new()
        {
            RoundsLeft = left,
            RoundWin = left == 0 ? now.Coins.Win : 0,
            PoolsWon =
                left == 0
                    ? [.. Enumerable.Range(0, Sheet.Pools.Length).Where(tier => now.Coins.Roll.Contains(tier + CoinSheet.Grand))]
                    : [],
            HasOwnJackpot = left == 0 && now.Coins.JpPrize.Sum() > 0,
            Memory = memory with { Played = memory.Played + 1 },
            Round = new
            {
                index = Enumerable.Range(0, Sheet.Reels),
                mode = new int[Sheet.Reels],
                start_pos = Enumerable.Range(0, Sheet.Reels).Select(_ => chance.Next(Coins.Strip.Length)),
                reel_length = Enumerable.Repeat(Coins.Strip.Length, Sheet.Reels),
                roll = now.Coins.Roll,
                prize = now.Coins.Prize,
                script = new[]
                {
                    new
                    {
                        // Only cells that were empty before this respin roll; held coins stand
                        // still.
                        scheme = before.Roll.Select(static kind => kind == 0 ? SlotReply.Rolls : 0),
                        symbol = Window(now),
                        sp = Tell(now, memory.Played + 1),
                    },
                },
            },
        };
    }

    Respin[] CourseOf(HoldSpinMemory memory)
    {
        var (chance, course) = (new Random(memory.Seed), new List<Respin>());
        // The respin that brings the count to 0 is still added, as the test comes after it: a
        // start of 3 without landings gives three entries, with 2, 1 and 0 left.
        for (var last = new Respin(memory.Coins, CoinSheet.Games[^1]); last.Left + last.Added > 0; course.Add(last))
            last = Turn(last, chance, memory.Stake);
        return [.. course];
    }

    /// <summary>Coins and guests, and empty cells between them.</summary>
    IEnumerable<int> Window(Respin respin) =>
        respin.Coins.Roll.Select(
            (kind, cell) =>
                kind > 0 ? Sheet.NumberOf(LetterOf(kind))
                : respin.Guests.TryGetValue(cell, out var guest) ? Sheet.NumberOf(guest)
                : 0
        );

    /// <param name="played">How many respins have been played.</param>
    static Dictionary<string, object> Tell(Respin respin, int played)
    {
        var coins = respin.Coins;
        // The win told here leaves out the jackpots, which have their own list, but has the
        // doubling for a full window.
        return new()
        {
            ["roll"] = coins.Roll,
            ["prize"] = coins.Prize,
            ["jp_prize"] = coins.JpPrize,
            ["times"] = respin.Left,
            ["added_times"] = respin.Added,
            ["rounds"] = played,
            ["win"] = coins.Win - coins.JpPrize.Sum(),
        };
    }
}
