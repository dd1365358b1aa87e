/*
 * Gives the lantern machine its fixed numbers: symbol pays, two sets of five strips, and how rare
 * and how large full windows are. The sheet is built once and then only read. The rising lanterns
 * and what they carry have no values in it, so changing them means changing more than this table.
 */
namespace Zelk.Sheets;

/// <summary>Lanterns on a lake: they rise a row with each spin, and a swan who reaches one wins what it carries.</summary>
public static class ElsavorSheet
{
    /// <summary>
    /// A plain symbol's three pays start at the sheet's fewest symbols, since CheckLinePrize passes
    /// the count less Fewest to PayOf: B brings 42 for the fewest and 169 for one more. W must stay
    /// first, as CheckAllOfAKindPrize takes symbol number 0 to mean a window without any other
    /// symbol.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1067", "Elsavor")
    {
        Face = new("🏮", 0x5648A8, 0x1E1640),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "elsavor.swan" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 6, 12, 18] },
            new('B', SymbolKind.Plain, 42, 169, 844),
            new('L', SymbolKind.Plain, 25, 101, 422),
            new('C', SymbolKind.Plain, 19, 72, 270),
            new('G', SymbolKind.Plain, 15, 55, 211),
            new('A', SymbolKind.Plain, 9, 34, 106),
            new('K', SymbolKind.Plain, 9, 27, 89),
            new('Q', SymbolKind.Plain, 6, 19, 68),
            new('J', SymbolKind.Plain, 5, 17, 59),
        ],
        Strips =
        [
            "JCLWJQCLAQJJAKLGGLAQCJAGASQQKKLKABKJGQKWBAQBGB",
            "KQGQBLWGJBQLQKWQJLBSJKGGJAQJCGCBKGCAALLJAQBAK",
            "JKGJLBQSJBKWJAKALQKGCLJJGGAQGCBLKCQJJWAQAQAKLJ",
            "JWAJKGQKQLGWCGGQABAKSBJLJKJAKLBAJBKQQCGAQLLQC",
            "QJAJJGJQLASLCGCBJGBKWGQKAAWBABGQKAJJQLLKQLKKQC",
        ],
        FreeStrips =
        [
            "CQKLJGGBJLWGKGJCQLAQKAABQAKGQJSBAAQJJLWCLKJBQ",
            "GJCKJCCQWAAKALGLQJABLBWAGGAQKJBJQKLQQJJLKGQKB",
            "JBBKAGGWQCLSJJQAAKLBCAAJQLGQKWQKBJCQGJKLQAGKJL",
            "KAQLJKQLJJGQKWQGJLBLABQQKJABJGGKQJWCAKACAGKLB",
            "KCCBAGQJLQAAQJJLJKQLCBSABKGJLGWAAQAKQLQBKWKGJ",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 6200,
        WholeWindowPrizes = [200, 120, 80, 60, 40, 30, 20, 15],
        Return = 0.95,
    };
}
