/*
 * Lays down the film studio's symbols, pays and strips, and places the machine on the islands. It
 * takes its number of machines from Islands.Count, so that number follows the islands and isn't
 * kept here a second time. All else is constant data, read by the code that spins and pays.
 */
namespace Zelk.Sheets;

/// <summary>A film studio at noon: long series of free games.</summary>
public static class FilmStudioSheet
{
    /// <summary>
    /// Three, four or five scatters bring 12, 18 or 25 free games, read from Games by their count.
    /// Ordinary strips carry two S each and free strips one, which makes further scatters rarer
    /// within a series. FreeMultiplier isn't set here, so the default of SlotSheet holds; changing
    /// that default changes this machine.
    /// </summary>
    public static readonly SlotSheet Sheet = new("8003", "FilmStudio")
    {
        Face = new("🎬", 0x5AA8D8, 0x3A2A4A),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "filmStudio.take" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 12, 18, 25] },
            new('D', SymbolKind.Plain, 42, 148, 577),
            new('L', SymbolKind.Plain, 30, 107, 395),
            new('M', SymbolKind.Plain, 21, 79, 297),
            new('G', SymbolKind.Plain, 17, 62, 222),
            new('A', SymbolKind.Plain, 10, 37, 123),
            new('K', SymbolKind.Plain, 9, 30, 103),
            new('Q', SymbolKind.Plain, 6, 21, 74),
            new('J', SymbolKind.Plain, 6, 18, 67),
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
