namespace Zelk.Sheets;

/// <summary>What a line of a window pays, or equal symbols on neighbouring reels: to the server, and to a game whose server tells only the sum.</summary>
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

    /// <summary>Equal symbols on neighbouring reels from the left, once for each way through them.</summary>
    public static IEnumerable<LinePays> Ways(SlotSheet sheet, int[] window)
    {
        for (var number = 1; number <= sheet.Symbols.Length; number++)
        {
            if (sheet[number].Kind != SymbolKind.Plain)
                continue;
            var (cells, ways, length) = (new List<int>(), 1, 0);
            for (; length < sheet.Reels; length++)
            {
                var before = cells.Count;
                for (var cell = length; cell < window.Length; cell += sheet.Reels)
                    if (window[cell] == number || sheet[window[cell]].Kind == SymbolKind.Wild)
                        cells.Add(cell);
                if (cells.Count == before)
                    break;
                ways *= cells.Count - before;
            }

            if (sheet[number].PayOf(length - sheet.Fewest) is > 0 and var pays)
                yield return new(number, [.. cells], ways * pays);
        }
    }
}
