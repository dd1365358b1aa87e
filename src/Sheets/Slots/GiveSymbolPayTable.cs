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

    /// <summary>The one symbol of a window, for which wild ones stand, and what it pays in whole bets in place of the lines; 0 where there is none.</summary>
    public static (int Symbol, int Pays) CheckAllOfAKindPrize(SlotSheet sheet, int[] window)
    {
        var kind = Array.Find(window, symbol => sheet[symbol].Kind != SymbolKind.Wild);
        if (
            !sheet.HasWholeWindows
            || kind == 0
            || !Array.TrueForAll(window, symbol => symbol == kind || sheet[symbol].Kind == SymbolKind.Wild)
        )
            return default;
        var plain = Array.FindAll(sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Plain);
        return (kind, sheet.WholeWindowPays.ElementAtOrDefault(Array.IndexOf(plain, sheet[kind])));
    }

    /// <summary>What one line pays, if it does.</summary>
    public static (int[] Cells, int Pays) CheckLinePrize(SlotSheet sheet, int[] window, int symbol, string line)
    {
        int[] cells = [.. line.Select((row, reel) => (row - '0') * sheet.Reels + reel).Where(cell => window[cell] == symbol)];
        return (cells, sheet[symbol].PayOf(cells.Length - sheet.Fewest));
    }
}
