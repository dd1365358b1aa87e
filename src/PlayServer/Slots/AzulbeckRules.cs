/*
 * Plays a slot whose winning symbols are cleared and refilled, with a multiplier that grows by one
 * at each fall. Play draws the window, may turn plain cells wild through DrawWild, draws a head
 * start for the multiplier and hands the window to Cascade, which calls back to price each fall.
 * Marks and flags are then put on the first script, from which Has and Added read them for
 * Moments.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Winning stones are washed away, and whatever wins after a fall counts once more. Now and then the brook brings wild
/// ones, or runs faster from the start.
/// </summary>
sealed class AzulbeckRules : SlotRules
{
    const int RowOnceIn = 150,
        WildsOnceIn = 32,
        FasterOnceIn = 40,
        FasterInFreeGamesOnceIn = 3;

    public override SlotSheet Sheet => AzulbeckSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(AzulbeckSheet.Sheet))
        {
            ["falls"] = static result => result.Scripts.Length > 4,
            ["wild row"] = static result => Has(result, SlotReply.WildReel),
            ["wild stones"] = static result => Has(result, SlotReply.WildCell),
            ["faster"] = static result => Added(result) > 0 && result.Win > 0,
            ["swept clean"] = static result => result.Scripts[^1].WholeWindow is not null,
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        var (wild, mark) = DrawWild(fallen, chance);
        fallen = SlotMaths.Put(fallen, wild, Sheet.NumberOf('W'));
        // The head start is 1 to 3, once in 40 plays or once in 3 free games. With 2, the windows
        // pay 3, 4, 5 times and so on.
        var added = chance.Next(isFree ? FasterInFreeGamesOnceIn : FasterOnceIn) == 0 ? chance.Next(1, 4) : 0;
        var scripts = Cascade.Play(Sheet, isFree, fallen, (window, falls) =>
        {
            var paid = SlotMaths.Pay(Sheet, window, spin.Bet, 1 + added + falls);
            return paid with { Sp = new() { ["row_index"] = Math.Min(falls, AzulbeckSheet.Gauge) } };
        });
        var last = scripts[^1];
        // Times is 1 + added + falls, so this asks for at least Gauge falls, whatever the head
        // start was.
        if (last.Times > added + AzulbeckSheet.Gauge)
            scripts[^1] = last with { WholeWindow = new(AzulbeckSheet.Clear, 0, [], [], AzulbeckSheet.ClearBets * last.Times * spin.Bet) };

        scripts[0] = SlotMaths.Mark(scripts[0], wild, mark);
        scripts[0].Sp["add_multi"] = added;
        // Whoever sees the otter may hope; not every time in vain.
        scripts[0].Sp["illusion_flag"] = scripts.Length > 4 && chance.Next(2) == 0 || chance.Next(150) == 0 ? 1 : 0;
        return new(scripts) { Falls = true };
    }

    (int[] Cells, int Mark) DrawWild(SlotOutcome fallen, Random chance)
    {
        int[] free = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain)];
        if (chance.Next(RowOnceIn) == 0)
        {
            // The row counts only if all its cells are plain. Otherwise the draw goes on to the
            // scattered wilds, 2 to 4 of them once in 32.
            var row = chance.Next(Sheet.Rows);
            int[] cells = [.. free.Where(cell => cell / Sheet.Reels == row)];
            if (cells.Length == Sheet.Reels)
                return (cells, SlotReply.WildReel);
        }

        if (chance.Next(WildsOnceIn) > 0)
            return ([], 0);
        chance.Shuffle(free);
        return ([.. free.Take(chance.Next(2, 5)).Order()], SlotReply.WildCell);
    }

    static bool Has(SlotResult result, int mark) => Array.Exists(result.Scripts[0].Scheme, word => (word & mark) != 0);

    /// <summary>
    /// The cast unboxes, so add_multi must be stored as an int and not as a long.
    /// </summary>
    static int Added(SlotResult result) => (int)result.Scripts[0].Sp["add_multi"];
}
