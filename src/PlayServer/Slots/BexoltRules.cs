/*
 * Plays a slot spin that is usually plain but sometimes gets one of four helps, chosen by weight.
 * Three of them pick cells that hold no gong and pass them to Help, which puts in the symbol, pays
 * the window and marks the cells. The fourth, Breathe, adds missing gongs as a change after the
 * fall. The marks end up in the scheme of the first script, where Moments looks for them to
 * recognise what happened.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Now and then the goat master helps: he punches single cells wild, leaps over whole columns, lines up one symbol on many cells, or
/// breathes over what has fallen until there are enough gongs.
/// </summary>
sealed class BexoltRules : SlotRules
{
    const int HelpsOnceIn = 15,
        HelpsInFreeGamesOnceIn = 5,
        Gongs = 3;

    /// <summary>One symbol on many cells, and on all of them.</summary>
    const int SymbolRow = 128,
        AllSame = 256;

    public override SlotSheet Sheet => BexoltSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new([
            new("punch", static result => Has(result, SlotReply.WildCell) && result.Win > 0),
            new("leap", static result => Has(result, SlotReply.WildReel) && result.Win > 0),
            new("three leaps", static result => result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildReel) != 0) == 9),
            new("row", static result => Has(result, SymbolRow) && result.Win > 0),
            new("breath", static result => Has(result, SlotReply.Becomes)),
            .. MomentsOf(BexoltSheet.Sheet),
        ]);

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        // Next gives 0 once in 15 spins, or once in 5 in free games; any other number means a
        // plain spin.
        if (chance.Next(isFree ? HelpsInFreeGamesOnceIn : HelpsOnceIn) > 0)
        {
            var plain = SlotMaths.Spin(Sheet, chance, spin.Bet, isFree);
            return new(plain.WholeWindow is null ? plain : SlotMaths.Mark(plain, [.. Enumerable.Range(0, Sheet.Cells)], AllSame));
        }

        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        // The weights add up to 100 in the main game; in free games the breath has weight 0 and
        // the rest share 94.
        switch (chance.Weighted(40, 34, 20, isFree ? 0 : 6))
        {
            case 0:
                return Help(fallen, Free(fallen, chance, chance.Next(2, 5)), 'W', SlotReply.WildCell);
            case 1:
                int[] columns = [1, 2, 3];
                chance.Shuffle(columns);
                // One, two or three of the middle columns are drawn first, and those holding a
                // gong are dropped afterwards. Fewer may therefore leap than were drawn, even
                // none, and then the window is paid as it fell.
                columns =
                [
                    .. columns[..(1 + chance.Weighted(80, 17, 3))]
                        .Where(column => SlotMaths.Column(Sheet, column).All(cell => !IsGong(fallen, cell))),
                ];
                return Help(fallen, [.. columns.SelectMany(column => SlotMaths.Column(Sheet, column))], 'W', SlotReply.WildReel);
            case 2:
                return Help(
                    fallen,
                    Free(fallen, chance, chance.Next(5, 8)),
                    "BRTMAKQJ"[chance.Weighted(1, 2, 3, 4, 6, 6, 7, 7)],
                    SymbolRow
                );
            default:
                return SlotMaths.WithoutLoss(Sheet, spin.Bet, Breathe);
        }

        // Lets the reels fall anew on each call, so a repeated try does not build on the last one.
        // With one gong fallen two are added; with three or more, none.
        SlotResult Breathe()
        {
            fallen = SlotMaths.Fall(Sheet, chance, isFree);
            var missing = Gongs - SlotMaths.CellsOf(fallen.Window, Sheet.NumberOf('S')).Length;
            var cells = Free(fallen, chance, Math.Max(0, missing)).ToDictionary(static cell => cell, _ => Sheet.NumberOf('S'));
            return SlotMaths.Change(fallen, cells, SlotReply.Becomes, script => SlotMaths.Pay(Sheet, script, spin.Bet, 1));
        }

        SlotResult Help(SlotOutcome window, int[] cells, char letter, int mark) =>
            new(SlotMaths.Mark(SlotMaths.Pay(Sheet, SlotMaths.Put(window, cells, Sheet.NumberOf(letter)), spin.Bet, 1), cells, mark));
    }

    /// <summary>Some cells without a gong.</summary>
    int[] Free(SlotOutcome fallen, Random chance, int count)
    {
        // Shuffling before taking gives distinct random cells, fewer than asked for if the window
        // has too few; they are returned in ascending order.
        int[] cells = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => !IsGong(fallen, cell))];
        chance.Shuffle(cells);
        return [.. cells.Take(count).Order()];
    }

    bool IsGong(SlotOutcome fallen, int cell) => fallen.Window[cell] == Sheet.NumberOf('S');

    static bool Has(SlotResult result, int mark) => Array.Exists(result.Scripts[0].Scheme, word => (word & mark) != 0);
}
