/*
 * Plays a slot whose reels may change after they have fallen. Play first draws an act by weight:
 * act 0 is a plain spin, and the others let a window fall and hand it to Dance, Step or Kiss. Each
 * of these chooses cells and a symbol for them, and Change has SlotMaths lay them over the window
 * and pay the result. The local functions share the fallen window and the chance, so the window
 * must be set before one of them runs.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Some reels turn on when the others stand, and come to rest wild: whole columns or single cells. A column may be of
/// pairs of
/// shoes, and then everything counts twice. Or the dancer blows kisses, and cells become what brings the free games.
/// </summary>
sealed class OstrevyPlusRules : SlotRules
{
    /// <summary>How often nothing of that comes, and columns, single cells and kisses.</summary>
    static readonly int[] Acts = [380, 13, 13, 2],
        FreeActs = [65, 9, 9, 0];

    /// <summary>How many columns: one, two or three.</summary>
    static readonly int[] Columns = [12, 4, 1];

    public override SlotSheet Sheet => OstrevyPlusSheet.Sheet;

    /// <summary>
    /// Built on first access and then kept. The dictionary constructor throws on a repeated key, so
    /// a name here must not occur in base.Moments.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(
            new Dictionary<string, Func<SlotResult, bool>>
            {
                ["wild column"] = static result => Marks(result, SlotReply.WildReel) == 3 && result.Scripts[^1].Times == 1,
                ["pairs of shoes"] = static result => Marks(result, SlotReply.WildReel) > 3 && HasPairs(result),
                ["single shoes"] = static result => Marks(result, SlotReply.WildCell) > 0 && result.Win > 0,
                ["kisses"] = static result => Marks(result, SlotReply.Becomes) > 0,
            }.Concat(base.Moments)
        );

    public override SlotResult Play(SlotSpin spin)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        var times = isFree ? Sheet.FreeMultiplier : 1;
        // The weights give the index: outside free games 380 of 408 spins are plain and 2 of 408
        // bring kisses. In free games the kisses weigh 0 and never come.
        var act = chance.Weighted(isFree ? FreeActs : Acts);
        if (act == 0)
            return new(SlotMaths.Spin(Sheet, chance, spin.Bet, isFree));
        SlotOutcome fallen;
        return SlotMaths.WithoutLoss(Sheet, spin.Bet, () =>
        {
            // The window falls inside the callback, so each call starts from a new one, while the
            // act stays as drawn.
            fallen = SlotMaths.Fall(Sheet, chance, isFree);
            return act switch
            {
                1 => Dance(),
                2 => Step(),
                _ => Kiss(),
            };
        });

        SlotResult Dance()
        {
            int[] columns = [1, 2, 3, 4];
            chance.Shuffle(columns);
            // Reel 0 is not among the candidates. After the shuffle the first one to three are a
            // random choice, 12 times in 17 just one.
            columns = columns[..(1 + chance.Weighted(Columns))];
            // One dance in four turns its first column into X instead of W. The doubling then
            // applies to the whole payment, not to that column alone.
            var pairs = chance.Next(4) == 0 ? columns[0] : -1;
            var cells = columns
                .SelectMany(column =>
                    SlotMaths.Column(Sheet, column).Select(cell => (Cell: cell, Symbol: Sheet.NumberOf(column == pairs ? 'X' : 'W')))
                )
                .ToDictionary(static cell => cell.Cell, static cell => cell.Symbol);
            return Change(cells, SlotReply.WildReel, pairs < 0 ? times : times * 2);
        }

        SlotResult Step()
        {
            // Two to five cells, as the upper bound is exclusive, or fewer if the window has fewer
            // plain ones. Reel 0 is left out here too.
            int[] cells = [.. Plain().Where(cell => cell % Sheet.Reels > 0).Take(chance.Next(2, 6))];
            return Change(cells.ToDictionary(static cell => cell, _ => Sheet.NumberOf('W')), SlotReply.WildCell, times);
        }

        SlotResult Kiss()
        {
            // With one S fallen, two are missing, so two cells turn, or three once in six. With
            // three or more fallen, Max still turns one.
            var missing = 3 - SlotMaths.CellsOf(fallen.Window, Sheet.NumberOf('S')).Length;
            int[] cells = [.. Plain().DistinctBy(cell => cell % Sheet.Reels).Take(Math.Max(1, missing) + (chance.Next(6) == 0 ? 1 : 0))];
            return Change(cells.ToDictionary(static cell => cell, _ => Sheet.NumberOf('S')), SlotReply.Becomes, times);
        }

        // Shuffled, so that callers get a random choice by taking from the front.
        IEnumerable<int> Plain()
        {
            int[] cells = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain)];
            chance.Shuffle(cells);
            return cells;
        }

        SlotResult Change(Dictionary<int, int> cells, int mark, int counts) =>
            SlotMaths.Change(fallen, cells, mark, changed => SlotMaths.Pay(Sheet, changed, spin.Bet, counts));
    }

    /// <summary>
    /// Counts marked cells, not columns, and looks at the first script only.
    /// </summary>
    static int Marks(SlotResult result, int mark) => result.Scripts[0].Scheme.Count(word => (word & mark) != 0);

    static bool HasPairs(SlotResult result) => result.Scripts[^1].Window.Contains(OstrevyPlusSheet.Sheet.NumberOf('X'));
}
