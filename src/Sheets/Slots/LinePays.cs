namespace Zelk.Sheets;

/// <summary>What a line of a window pays: to the server, and to a game whose server tells only the sum.</summary>
/// <param name="Symbol">The one that wins, by its number; 0 where none does.</param>
/// <param name="Cells">Those that it wins with, counted row by row.</param>
/// <param name="Pays">In parts of the bet.</param>
public readonly record struct LinePays(int Symbol, int[] Cells, int Pays)
{
    /// <summary>
    /// From the left, the same symbol or a wild one on each reel. Wild ones alone count as the best symbol that there
    /// is.
    /// </summary>
    public static LinePays Of(SlotSheet sheet, int[] window, int line)
    {
        var reels = sheet.Reels;
        Span<int> cells = stackalloc int[reels];
        for (var reel = 0; reel < reels; reel++)
            cells[reel] = (sheet.Lines[line][reel] - '0') * reels + reel;
        var wilds = 0;
        while (wilds < reels && sheet[window[cells[wilds]]].Kind == SymbolKind.Wild)
            wilds++;
        var (symbol, length) = (wilds < reels ? window[cells[wilds]] : 0, wilds);
        var pays = 0;
        if (symbol > 0 && sheet[symbol].Kind == SymbolKind.Plain)
        {
            while (length < reels && (window[cells[length]] == symbol || sheet[window[cells[length]]].Kind == SymbolKind.Wild))
                length++;
            pays = sheet[symbol].PayOf(length - sheet.Fewest);
        }

        if (wilds >= sheet.Fewest)
            for (var other = 1; other <= sheet.Symbols.Length; other++)
                if (sheet[other].Kind == SymbolKind.Plain && sheet[other].PayOf(wilds - sheet.Fewest) is var best && best > pays)
                    (symbol, length, pays) = (other, wilds, best);
        return pays > 0 ? new(symbol, [.. cells[..length]], pays) : new(0, [], 0);
    }
}
