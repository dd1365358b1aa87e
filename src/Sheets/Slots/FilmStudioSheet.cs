namespace Zelk.Sheets;

/// <summary>A film studio at noon: long series of free games.</summary>
public static class FilmStudioSheet
{
    public static readonly SlotSheet Sheet = new("8003", "FilmStudio")
    {
        Face = new("🎬", 0x5AA8D8, 0x3A2A4A),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild), new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 12, 18, 25] },
            new('D', SymbolKind.Plain, 54, 193, 752), new('L', SymbolKind.Plain, 39, 140, 515),
            new('M', SymbolKind.Plain, 28, 102, 387), new('G', SymbolKind.Plain, 22, 81, 289),
            new('A', SymbolKind.Plain, 13, 48, 160), new('K', SymbolKind.Plain, 12, 39, 134),
            new('Q', SymbolKind.Plain, 9, 28, 96), new('J', SymbolKind.Plain, 8, 24, 87),
        ],
        Strips =
        [
            "AJGJMSQAQSLKDMALGQKGDKDMQGLADQJJALKMKKAQKJGGQMJJJAQ",
            "MAMKMJAJALAWKJQAQMLLJQKAQDKGWMJGAJMDAGGQLQGSKKQLDS",
            "SJQKMQMLJJAKWKMMKQDQLGJGAQLJAGADGJQQMLDJAAKLSAAGWKQM",
            "GQGGLLQALDGDQAJQMMMJMADLKQJSAMAJQGGSAAKWKQKMWJJKJKL",
            "JMSJMQDGKQAKLJAAQMLGADALDAJQKLJGKKAJSDKGKQQGMMJ",
        ],
        FreeStrips =
        [
            "MAAJKMAMJAJDLDKGLJKGGMGQDLJQLQKDSAJGQMMKALGMKQJ",
            "ADAGGJJJQKGWMLDKKAKGLKKLWQGQGAAQDQLQJSJLMMJQMMDGMAA",
            "JMKDLQGMALKAMKAADQJWKLADGDLLMKMJGGKMJDQAQLSMQJJGJAWQGG",
            "MDSQQAKKJGLKJKJALGDKMGJWJDAAMMAQJMLWQALGDGLQMJMGDQ",
            "DJGAAAGMJJQJGKKDJGDGKLLMLKMQJQSGJMDMQMQGALKLQAA",
        ],
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
