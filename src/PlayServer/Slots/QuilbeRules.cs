/*
 * Plays a slot in which cells may turn wild or gold after the fall. Play repeats Draw until the
 * final window passes IsMixed. Draw either lets the flower wake, or makes a plain spin whose pink
 * blossoms may turn to gold. Both ways lead through Change, which lays the new symbol and pays the
 * window again. The first script shows what fell and the last one what it became, and the moments
 * rely on that.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// When the great flower wakes, its pollen turns cells or neighbouring reels wild, or pink blossoms to gold. Blossoms
/// themselves never turn wild.
/// </summary>
sealed class QuilbeRules : SlotRules
{
    const int WakesOnceIn = 17,
        WakesInFreeGamesOnceIn = 6,
        GildsOnceIn = 3,
        SkyOnceIn = 40,
        DreamsOnceIn = 60;

    /// <summary>As developers order it.</summary>
    const int Sky = 4;

    public override SlotSheet Sheet => QuilbeSheet.Sheet;

    /// <summary>
    /// Follows looks up "sky" here by name, so that key must stay.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(QuilbeSheet.Sheet))
        {
            ["pollen"] = static result => Marks(result, SlotReply.WildCell) > 0 && result.Win > 0,
            ["wild reel"] = static result => Marks(result, SlotReply.WildReel) == 3,
            ["wild reels"] = static result => Marks(result, SlotReply.WildReel) > 3,
            ["sky"] = static result => result.Scripts[0].Sp.ContainsKey("show_type_all_plate"),
            ["gold blossoms"] = static result => Marks(result, SlotReply.Becomes) > 0,
            ["more blossoms"] = static result => Array.Exists(result.Scripts[^1].Features, static feature => feature.Cells.Length > 3),
        };

    /// <summary>Developers order wild reels together with the sky.</summary>
    public override bool Follows(SlotResult result, Fields order) => order.Int("show_type") != Sky || Moments["sky"](result);

    /// <summary>Each colour counts for itself: three blossoms that open nothing together would look like free games withheld.</summary>
    public override SlotResult Play(SlotSpin spin)
    {
        // A mixed window discards the whole spin, flower and all, and the next draw goes on with
        // the same chance. The last script is examined because gilding or pollen may have changed
        // the blossoms.
        SlotResult result;
        do result = Draw(spin);
        while (IsMixed(result.Scripts[^1].Window));
        return result;
    }

    SlotResult Draw(SlotSpin spin)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        if (chance.Next(isFree ? WakesInFreeGamesOnceIn : WakesOnceIn) == 0)
            return Wake(spin, SlotMaths.Fall(Sheet, chance, isFree));
        var fallen = SlotMaths.Spin(Sheet, chance, spin.Bet, isFree);
        var pink = SlotMaths.CellsOf(fallen.Window, Sheet.NumberOf('S'));
        // The gilding draw is made only with three or more pink blossoms and no WholeWindow.
        // Otherwise the spin stands, once in 60 with a flag that leaves the win alone.
        if (fallen.WholeWindow is not null || pink.Length < 3 || chance.Next(GildsOnceIn) > 0)
            return new(chance.Next(DreamsOnceIn) == 0 ? fallen with { Sp = new() { ["illusion_flag"] = 1 } } : fallen);
        // The pink window's lines and features are dropped, as Change has the gilded window paid
        // afresh.
        return Change(spin, fallen with { Lines = [], Features = [] }, pink, 'G', SlotReply.Becomes);
    }

    bool IsMixed(int[] window)
    {
        var (pink, gold) = (SlotMaths.CellsOf(window, Sheet.NumberOf('S')).Length, SlotMaths.CellsOf(window, Sheet.NumberOf('G')).Length);
        // Two pink and one gold are mixed; three of one colour, or one of each, are not.
        return pink > 0 && gold > 0 && pink + gold >= 3;
    }

    SlotResult Wake(SlotSpin spin, SlotOutcome fallen)
    {
        var chance = spin.Chance;
        int[] plain = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain)];
        // Three times in five the pollen falls on two to four single cells. Min keeps the slice
        // within the plain cells there are.
        if (chance.Next(5) < 3)
        {
            chance.Shuffle(plain);
            return Change(spin, fallen, plain[..Math.Min(plain.Length, 2 + chance.Next(3))], 'W', SlotReply.WildCell);
        }

        var isSky = chance.Next(SkyOnceIn) == 0;
        // The sky takes reels 1 to 3. Otherwise one time in four it is two neighbours, 1 and 2 or
        // 2 and 3, and else any single reel.
        var (first, count) =
            isSky ? (1, 3)
            : chance.Next(4) == 0 ? (1 + chance.Next(2), 2)
            : (chance.Next(Sheet.Reels), 1);
        int[] cells = [.. Enumerable.Range(first, count).SelectMany(reel => SlotMaths.Column(Sheet, reel))];
        // A blossom in the way keeps the pollen to itself.
        if (cells.Any(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Scatter))
            cells = [];
        // With no cells left, the window is still paid, just as it fell.
        var result = Change(spin, fallen, cells, 'W', SlotReply.WildReel);
        // Pollen that was held back sets neither flag, so such a spin does not count as sky.
        if (cells.Length == 0)
            return result;
        result.Scripts[0] = result.Scripts[0] with { Sp = new() { [isSky ? "show_type_all_plate" : "illusion_flag"] = 1 } };
        return result;
    }

    SlotResult Change(SlotSpin spin, SlotOutcome fallen, int[] cells, char symbol, int mark) =>
        SlotMaths.Change(fallen, cells.ToDictionary(static cell => cell, _ => Sheet.NumberOf(symbol)), mark, script =>
            SlotMaths.Pay(Sheet, script, spin.Bet, spin.Game == SlotGame.Free ? Sheet.FreeMultiplier : 1)
        );

    /// <summary>
    /// Fewer than two scripts mean that nothing was changed.
    /// </summary>
    static int Marks(SlotResult result, int mark) =>
        result.Scripts.Length < 2 ? 0 : result.Scripts[0].Scheme.Count(word => (word & mark) != 0);
}
