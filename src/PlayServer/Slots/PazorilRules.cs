/*
 * Plays a slot with a giant symbol over several reels, prizes on cells and jackpots that are
 * carried from spin to spin. Play grows the jackpots, lets the window fall, may lay a giant over
 * it, hangs prizes or turns the carousel, and then pays; a giant without lines may go on to Burst.
 * The jackpots travel in Pot, which each result returns as its memory for the next spin. What was
 * won is also written to Sp of the first script, and PriceAgain and most of the moments read it
 * back from there.
 */
using Zelk.Sheets;
using static Zelk.Sheets.PazorilSheet;

namespace Zelk.PlayServer;

/// <summary>
/// A giant balloon may cover three reels; one that wins nothing may burst into small symbols. Prizes hang on single cells and pay at
/// once. A giant drum major brings free games, and the carousel turns for a prize first. The jackpots belong to the bet that fills them.
/// </summary>
sealed class PazorilRules : GatheringRules<PazorilRules.Pot>
{
    const int GiantOnceIn = 7,
        BurstsOnceIn = 3,
        PrizesOnceIn = 24,
        PrizesInFreeGamesOnceIn = 6;

    /// <summary>How often a giant of each symbol comes, by its number.</summary>
    static readonly int[] Giants = [0, 3, 10, 16, 18, 20, 20, 24, 24, 26, 26],
        FreeGiants = [0, 4, 3, 16, 18, 20, 20, 24, 24, 26, 26];

    /// <summary>What hangs on a cell, and what the carousel stops on, by its kind.</summary>
    static readonly int[] Hanging = [0, 1, 6, 40, 6000],
        OnCarousel = [0, 1, 8, 60, 931];

    /// <summary>In tenths of the bet.</summary>
    static readonly int[] Chipped = [5, 5, 5, 10, 10, 20, 50],
        Carousel = [20, 30, 50, 80, 100];

    /// <summary>In thousandths of the bet, for each spin.</summary>
    static readonly int[] Growth = [3, 3, 3];

    /// <summary>The jackpots; none before the first spin.</summary>
    public sealed record Pot(double[] Jp)
    {
        /// <summary>
        /// The empty array tells Play to start each jackpot at its JackpotBets times the bet.
        /// </summary>
        public Pot()
            : this([]) { }
    }

    public override SlotSheet Sheet => PazorilSheet.Sheet;

    /// <summary>
    /// Two scripts mean a burst, as only Burst adds a second. The prizes moment needs at least
    /// three cells with something on them.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new([
            new("giant", static result => IsGiant(result) && result.Scripts is [{ Lines.Length: > 0 }]),
            new("burst", static result => result.Scripts is [_, { Win: > 0 }]),
            new("almost the drum major", static result => Major(result) is > 0 and < WholeGiant),
            new("prizes", static result => Kinds(result).Count(static kind => kind > 0) > 2),
            new("jackpot on a cell", static result => Array.Exists(Kinds(result), static kind => kind is > 0 and < Chips)),
            .. MomentsOf(PazorilSheet.Sheet),
            new("jackpot on the carousel", static result => result.FreeGames > 0 && (int)Of(result, "bonus_obj") is > 0 and < Chips),
        ]);

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        // The jackpots are read as grown by this spin and before any reset, which are the amounts
        // that Play paid.
        var (scores, jackpots) = ((long[])Of(result, "cells_prize_score"), (double[])Of(result, "jp_next_screen"));
        // A kind below Chips is a jackpot, found at kind - 1; its own score is 0. Other cells
        // count by their score, which is 0 where nothing hangs.
        return (long)Of(result, "bonus_score")
            + Kinds(result).Select((kind, cell) => kind is > 0 and < Chips ? (long)jackpots[kind - 1] : scores[cell]).Sum();
    }

    protected override SlotResult Play(SlotSpin spin, Pot pot)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        double[] before = pot.Jp.Length > 0 ? pot.Jp : [.. JackpotBets.Select(bets => (double)bets * spin.Bet)];
        // Each jackpot grows by 3 thousandths of the bet, so a bet of 1000 adds 3. Payment reads
        // this array, while a reset only touches the copy that is remembered.
        double[] jackpots = [.. before.Select((amount, tier) => amount + Growth[tier] * spin.Bet / 1000.0)],
            after = [.. jackpots];

        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        // A free game always has a giant, a paid one once in seven. Index 0 weighs nothing in
        // either table, because 0 stands for no giant.
        var giant = isFree || chance.Next(GiantOnceIn) == 0 ? chance.Weighted(isFree ? FreeGiants : Giants) : 0;
        var (major, isWhole) = (Sheet.NumberOf('S'), false);
        var shown = giant;
        if (giant > 0)
        {
            // Only a giant that really is the major is whole. Otherwise shown may name him while
            // the window gets another symbol, and his state then stays below WholeGiant.
            isWhole = giant == major;
            // He comes by more often than he stays.
            if (!isWhole && chance.Next(9) == 0)
                shown = major;
            fallen = SlotMaths.Put(fallen, Covered, giant);
        }

        // A whole major leaves the cells without prizes, as the carousel pays instead. Under
        // another giant the covered cells are closed to them.
        var (kinds, scores) = isWhole ? (new int[Sheet.Cells], new long[Sheet.Cells]) : Hang(spin, isFree, giant > 0 ? Covered : []);
        var bonus = isWhole ? chance.Weighted(OnCarousel) : 0;
        // Chips pay tenths of the bet in whole numbers: 30 at a bet of 200 gives 600. A jackpot
        // loses its fraction in the cast.
        var bonusScore =
            bonus == 0 ? 0
            : bonus == Chips ? Carousel[chance.Next(Carousel.Length)] * spin.Bet / 10
            : (long)jackpots[bonus - 1];
        // A jackpot that was won starts again from its base for the next spin. The amount paid
        // below still comes from the untouched array.
        foreach (var tier in kinds.Append(bonus).Where(static kind => kind is > 0 and < Chips))
            after[tier - 1] = (double)JackpotBets[tier - 1] * spin.Bet;

        // The values in Sp are boxed and later cast back to their exact types. A bonus_score that
        // is no longer a long, or a state that is no longer an int, would make those casts throw.
        var paid = SlotMaths.Pay(Sheet, fallen, spin.Bet, 1) with
        {
            Attached = Array.Exists(kinds, static kind => kind > 0) ? kinds : [],
            OwnWin = bonusScore + kinds.Select((kind, cell) => kind is > 0 and < Chips ? (long)jackpots[kind - 1] : scores[cell]).Sum(),
            Sp = new()
            {
                ["big_obj"] = shown > 0 ? $"{shown}" : "",
                ["big_obj_state"] =
                    shown != major ? 0
                    : isWhole ? WholeGiant
                    : 1 + chance.Next(WholeGiant - 1),
                ["bonus_obj"] = bonus,
                ["bonus_score"] = bonusScore,
                ["cells_prize_type"] = kinds,
                ["cells_prize_score"] = scores,
                ["jp_cur_screen"] = before,
                ["jp_next_screen"] = jackpots,
            },
        };
        // IsGiant and Burst recognise the giant by this mark.
        if (giant > 0)
            paid = SlotMaths.Mark(paid, Covered, SlotReply.Expands);
        // Only lines prevent a burst; a prize on a cell does not.
        var bursts = giant > 0 && !isWhole && paid.Lines.Length == 0 && chance.Next(BurstsOnceIn) == 0;
        // The two arrays differ only where a jackpot was reset, so the comparison tells whether
        // one was won.
        return (bursts ? Burst(spin, paid, isFree) : new(paid)) with
        {
            Memory = new Pot(after),
            HasOwnJackpot = !jackpots.SequenceEqual(after),
        };
    }

    static readonly int[] Covered =
    [
        .. Enumerable.Range(FirstGiant, GiantReels).SelectMany(static reel => SlotMaths.Column(PazorilSheet.Sheet, reel)),
    ];

    /// <summary>
    /// Draws a second window but takes only the covered cells from it, so the rest stays as it was.
    /// The first script keeps the prizes and Sp; the second is cleared of them, or they would be
    /// paid and told twice.
    /// </summary>
    SlotResult Burst(SlotSpin spin, SlotOutcome paid, bool isFree)
    {
        var small = SlotMaths.Fall(Sheet, spin.Chance, isFree).Window;
        int[] window = [.. paid.Window.Select((symbol, cell) => Covered.Contains(cell) ? small[cell] : symbol)];
        return new(
            paid with
            {
                Scheme = [.. paid.Scheme.Select(static word => (word & SlotReply.Expands) != 0 ? word | SlotReply.Becomes : word)],
            },
            SlotMaths.Pay(Sheet, paid with { Window = window, Scheme = [], Attached = [], Sp = [], OwnWin = 0 }, spin.Bet, 1)
        );
    }

    /// <summary>One to four prizes, each jackpot only once. Nobody would see them below a giant.</summary>
    (int[] Kinds, long[] Scores) Hang(SlotSpin spin, bool isFree, int[] hidden)
    {
        var (kinds, scores, chance) = (new int[Sheet.Cells], new long[Sheet.Cells], spin.Chance);
        // Arrays full of zeros mean that nothing hangs.
        if (chance.Next(isFree ? PrizesInFreeGamesOnceIn : PrizesOnceIn) > 0)
            return (kinds, scores);
        // One to four tries, not prizes: a try that meets a taken or hidden cell, or a jackpot
        // that already hangs, is spent. Fewer prizes may come, even none.
        for (var left = chance.Next(1, 5); left > 0; left--)
        {
            var (cell, kind) = (chance.Next(Sheet.Cells), chance.Weighted(Hanging));
            // The first test concerns jackpots only; chips may hang on several cells.
            if (kind < Chips && kinds.Contains(kind) || kinds[cell] > 0 || hidden.Contains(cell))
                continue;
            kinds[cell] = kind;
            // A jackpot keeps score 0, since its amount is found by its kind. Chips of 5 at a bet
            // of 100 score 50.
            if (kind == Chips)
                scores[cell] = Chipped[chance.Next(Chipped.Length)] * spin.Bet / 10;
        }

        return (kinds, scores);
    }

    static bool IsGiant(SlotResult result) => Array.Exists(result.Scripts[0].Scheme, static word => (word & SlotReply.Expands) != 0);

    static int Major(SlotResult result) => (int)Of(result, "big_obj_state");

    static int[] Kinds(SlotResult result) => (int[])Of(result, "cells_prize_type");

    /// <summary>
    /// Reads the first script, because Burst empties Sp in the second. A missing key throws.
    /// </summary>
    static object Of(SlotResult result, string key) => result.Scripts[0].Sp[key];
}
