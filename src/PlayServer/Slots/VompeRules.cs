/*
 * Plays a spin in which painters may turn parts of their rows wild. Play lets the window fall and
 * draws whether they work; Paint then gathers the wild cells of each row in one dictionary, which
 * Change applies and pays. The window itself isn't touched while painting, so each row is judged
 * by what fell. The moments read the painted cells back from the marks in the first script.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Now and then the painters work: each takes his row, from the cell before him on, as far as his paint lasts. Scatters
/// stay as they are.
/// </summary>
sealed class VompeRules : SlotRules
{
    const int WorkOnceIn = 16,
        WorkInFreeGamesOnceIn = 5,
        Fewest = 2;

    public override SlotSheet Sheet => VompeSheet.Sheet;

    /// <summary>
    /// Max throws when there are no marks, so the long stroke asks for two scripts first.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(VompeSheet.Sheet))
        {
            ["painted row"] = static result => result is { Scripts.Length: 2, Win: > 0 } && Rows(result) == 1,
            ["two rows"] = static result => Rows(result) == 2,
            ["long stroke"] = static result =>
                result.Scripts.Length == 2 && Marks(result).GroupBy(static cell => cell / 5).Max(static row => row.Count()) >= 4,
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        var painted = new Dictionary<int, int>();
        // Each row draws a length, painter or not: 2 cells in 62 of 100 cases, 3 in 28, 4 in 8 and
        // 5 in 2.
        if (chance.Next(isFree ? WorkInFreeGamesOnceIn : WorkOnceIn) == 0)
            for (var row = 0; row < Sheet.Rows; row++)
                Paint(
                    fallen.Window,
                    row,
                    Fewest
                        + chance.Next(100) switch
                        {
                            < 62 => 0,
                            < 90 => 1,
                            < 98 => 2,
                            _ => 3,
                        },
                    painted
                );
        return SlotMaths.Change(fallen, painted, SlotReply.WildReel, script => SlotMaths.Pay(Sheet, script, spin.Bet, 1));
    }

    /// <summary>The first painter who has a cell before him begins there.</summary>
    void Paint(int[] window, int row, int length, Dictionary<int, int> painted)
    {
        for (var reel = 1; reel < Sheet.Reels; reel++)
        {
            // The search starts at reel 1, so there is always a cell before. If that one is a
            // scatter, a later painter in the row may still begin.
            var first = row * Sheet.Reels + reel - 1;
            if (window[first + 1] is not (VompeSheet.Short or VompeSheet.Tall) || IsScatter(first))
                continue;
            // The paint ends with the row, and a scatter uses up a cell of it. With five reels, a
            // painter on reel 3 of row 1 and length 4 give cells 7, 8 and 9; 10 is in the next
            // row.
            for (var cell = first; cell < first + length && cell / Sheet.Reels == row; cell++)
                if (!IsScatter(cell))
                    painted[cell] = Sheet.NumberOf('W');
            return;
        }

        bool IsScatter(int cell) => Sheet[window[cell]].Kind == SymbolKind.Scatter;
    }

    static int[] Marks(SlotResult result) =>
        [.. result.Scripts[0].Scheme.Index().Where(static cell => (cell.Item & SlotReply.WildReel) != 0).Select(static cell => cell.Index)];

    static int Rows(SlotResult result) => Marks(result).DistinctBy(static cell => cell / 5).Count();
}
