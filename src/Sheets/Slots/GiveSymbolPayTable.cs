namespace Zelk.Sheets;

/// <summary>What a symbol pays that was given to a whole window: on each line it counts wherever it lies.</summary>
public static class GiveSymbolPayTable
{
    /// <summary>Wild symbols don't stand for it.</summary>
    /// <returns>The lines that pay, the cells that have brought it, and what they bring in parts of the bet.</returns>
    public static IEnumerable<(int Number, int[] Cells, int Pays)> CheckLinePrizes(SlotSheet sheet, int[] window, int symbol)
    {
        for (var number = 0; number < sheet.Lines.Length; number++)
            if (CheckLinePrize(sheet, window, symbol, sheet.Lines[number]) is { Pays: > 0 } line)
                yield return (number, line.Cells, line.Pays);
    }

    /// <summary>What a window of one symbol pays in whole bets, in place of its lines; 0 where it is none.</summary>
    public static int CheckAllOfAKindPrize(SlotSheet sheet, int[] window) =>
        sheet.HasWholeWindows && Array.TrueForAll(window, symbol => symbol == window[0])
            ? sheet.WholeWindowPays.ElementAtOrDefault(
                Array.IndexOf(Array.FindAll(sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Plain), sheet[window[0]])
            )
            : 0;

    /// <summary>The same for one line, whether it pays or not.</summary>
    public static (int[] Cells, int Pays) CheckLinePrize(SlotSheet sheet, int[] window, int symbol, string line)
    {
        int[] cells = [.. line.Select((row, reel) => (row - '0') * sheet.Reels + reel).Where(cell => window[cell] == symbol)];
        return (cells, sheet[symbol].PayOf(cells.Length - sheet.Fewest));
    }
}
