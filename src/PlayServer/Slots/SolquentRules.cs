/*
 * Plays one spin of a slot. A rare draw, one in 90 in the main game and one in 9 in free games,
 * replaces the ordinary play with wild reels; the other spins go to the base rules. A main spin
 * that brought no bonus round is then passed on so that its wilds may grow. A bonus round is
 * worked out whole in one go, and PriceAgain reckons its win a second time from the numbers told.
 */
using Zelk.Sheets;
using static Zelk.Sheets.SolquentSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Moles come up through whole reels, or out of one that has landed. For the bonus game three tunnels are dug at once:
/// what comes first belongs to the one that the player will choose, whichever that is.
/// </summary>
sealed class SolquentRules : ShownRules
{
    public override SlotSheet Sheet => SolquentSheet.Sheet;

    const int MolesOnceIn = 90,
        LampsOnceIn = 9;

    const double Grows = 0.06;

    /// <summary>
    /// Copied from the base on first read and then kept, so the base's own dictionary stays
    /// unchanged. A single mole counts only with a win, two or three also without.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments)
        {
            ["moles"] = static result => result.Win > 0 && Marked(result, SlotReply.WildReel) == 1,
            ["two moles"] = static result => Marked(result, SlotReply.WildReel) == 2,
            ["three moles"] = static result => Marked(result, SlotReply.WildReel) == 3,
            ["growing mole"] = static result => result.Win > 0 && Marked(result, SlotReply.WildGrows) > 0,
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var chance = spin.Chance;
        if (spin.Game == SlotGame.Main && chance.Next(MolesOnceIn) == 0)
            return ComeUp(spin);
        if (spin.Game == SlotGame.Free && chance.Next(LampsOnceIn) == 0)
            return LightUp(spin);
        var result = base.Play(spin);
        // GrowWilds gets only the first script, so a result with a round is handed back as it is.
        return spin.Game == SlotGame.Main && result.Round is null
            ? SlotMaths.GrowWilds(Sheet, result.Scripts[0], chance, Grows, spin.Bet)
            : result;
    }

    /// <summary>
    /// Worth is in hundredths, so 12 steps at 500 give 60, and a find of 3 makes 180. Without
    /// exactly one entry in the round it is 0.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Round is Show { Data: [{ Result: var dig }] } ? dig.Path[0].Sum() * dig.Worth / 100 * dig.Multi[0] : 0;

    protected override (object Game, long Win) PlayBonus(SlotSpin spin, int times)
    {
        var (chance, worth) = (spin.Chance, spin.Bet / StepsPerBet);
        // Next leaves out its upper bound, so the + 1 lets a block reach Steps itself.
        int[][] path = [.. Enumerable.Range(0, 3).Select(_ => Enumerable.Range(0, Blocks).Select(_ => chance.Next(Steps + 1)).ToArray())];
        int[] multi = [.. path.Select(_ => Draw(chance))];
        long[] prize = [.. path.Select(steps => steps.Sum() * worth)];
        var win = prize[0] * multi[0];
        return (new Show(0, 1, win, [new(win, new(multi, prize, path, worth * 100, win))]), win);
    }

    /// <summary>
    /// Whole reels, rounded down: with 3 rows, 6 marked cells are 2 reels and 2 cells are none.
    /// </summary>
    static int Marked(SlotResult result, int mark) => result.Scripts[0].Scheme.Count(word => (word & mark) != 0) / SolquentSheet.Sheet.Rows;

    /// <summary>The reels that they take stop first.</summary>
    SlotResult ComeUp(SlotSpin spin)
    {
        SlotOutcome fallen;
        do fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree: false);
        while (SlotMaths.Scatters(Sheet, fallen.Window, spin.Bet).Any());
        var reels = SlotMaths.DrawReels(Sheet, fallen, spin.Chance, 1 + spin.Chance.Weighted(14, 5, 1));
        int[] cells = [.. reels.SelectMany(reel => SlotMaths.Column(Sheet, reel))];
        // The wilds must lie in the window before Pay reads it, or the lines would pay for the
        // symbols beneath.
        fallen = SlotMaths.Put(fallen, cells, Sheet.NumberOf('W'));
        return new(SlotMaths.Mark(SlotMaths.Pay(Sheet, fallen, spin.Bet, 1), cells, SlotReply.WildReel))
        {
            Told = new() { ["wildPos"] = Enumerable.Range(0, Sheet.Reels).Select(reel => reels.Contains(reel) ? 1 : 0) },
        };
    }

    /// <summary>Deep down a mole brings up to three lamps, and each doubles the win.</summary>
    SlotResult LightUp(SlotSpin spin)
    {
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree: true);
        var doubles = 1 + spin.Chance.Weighted(6, 3, 1);
        // Without a reel to take, the window pays as a plain free game and the drawn doubles are
        // dropped.
        if (SlotMaths.DrawReels(Sheet, fallen, spin.Chance, 1) is not [var reel])
            return new(SlotMaths.Pay(Sheet, fallen, spin.Bet, Sheet.FreeMultiplier));
        int[] cells = [.. SlotMaths.Column(Sheet, reel)];
        fallen = SlotMaths.Put(fallen, cells, Sheet.NumberOf('W'));
        // Each double shifts the multiplier by one bit: 3 with two doubles is 12.
        return new(SlotMaths.Mark(SlotMaths.Pay(Sheet, fallen, spin.Bet, Sheet.FreeMultiplier << doubles), cells, SlotReply.WildReel))
        {
            Told = new() { ["wildDoublePos"] = (int[])[reel, 1, doubles > 1 ? 1 : 0, doubles > 2 ? 1 : 0] },
        };
    }

    static int Draw(Random chance)
    {
        var place = chance.Next(Finds.Sum(static find => find.Weight));
        // Weights are taken off in order until the place falls below zero: with weights 5 and 3,
        // place 6 becomes 1, then -2, and the second is found.
        return Finds.First(find => (place -= find.Weight) < 0).Times;
    }

    /// <param name="Worth">Of each step, in hundredths of a chip.</param>
    sealed record Dig(int[] Multi, long[] Prize, int[][] Path, long Worth, long Win);

    sealed record Entry(long Win, Dig Result);

    sealed record Show(int GameNo, int Times, long BgWin, Entry[] Data);
}
