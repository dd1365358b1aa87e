namespace Zelk.Sheets;

/// <summary>What a symbol pays that was given to a whole window: on each line it counts wherever it lies.</summary>
public static class GiveSymbolPayTable
{
    /// <summary>Wild symbols don't stand for it.</summary>
    /// <returns>The lines that pay, the cells that have brought it, and what they bring in parts of the bet.</returns>
    public static IEnumerable<(int Number, int[] Cells, int Pays)> CheckLinePrizes(SlotSheet sheet, int[] window, int symbol)
    {
        for (var number = 0; number < sheet.Lines.Length; number++)
        {
            int[] cells = [.. sheet.Lines[number].Select((row, reel) => (row - '0') * sheet.Reels + reel)
                .Where(cell => window[cell] == symbol)];
            if (sheet[symbol].PayOf(cells.Length - sheet.Fewest) is > 0 and var pays) yield return (number, cells, pays);
        }
    }
}
