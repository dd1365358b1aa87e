/*
 * Holds the rooftop machine's symbols, pays and strips as one object that is built once and then
 * read. A smoking chimney has no chance or reel among these values; the sheet provides only the
 * wild symbol that such a reel is filled with. The strips alone therefore don't show how often
 * wild symbols are seen.
 */
namespace Zelk.Sheets;

/// <summary>The rooftops: now and then a chimney smokes, and its whole reel turns wild.</summary>
public static class IvokantSheet
{
    /// <summary>
    /// W lies on the three middle strips only, in ordinary and free games alike, so the outer reels
    /// turn wild by nothing that the strips hold. Plain symbols get their honor numbers from their
    /// order here: C is 3 + 1 = 4 and J, the eighth, is 3 + 8 = 11.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1024", "Ivokant")
    {
        Face = new("🐈", 0xF4AE8C, 0x3A3548),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "ivokant.wild" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 12, 15] },
            new('C', SymbolKind.Plain, 58, 230, 1150),
            new('B', SymbolKind.Plain, 35, 138, 575),
            new('L', SymbolKind.Plain, 23, 92, 345),
            new('O', SymbolKind.Plain, 21, 69, 288),
            new('A', SymbolKind.Plain, 12, 46, 138),
            new('K', SymbolKind.Plain, 12, 35, 115),
            new('Q', SymbolKind.Plain, 7, 23, 92),
            new('J', SymbolKind.Plain, 7, 21, 81),
        ],
        Strips =
        [
            "OCLKAQJOAQJBAKLKOLJQCQAOBSOQKAJOABOJLQLSOAQBOJ",
            "KQOBOLWOJQOLQKSQJLBKJKOLAOCJKOJAKQCQKJLKAQKBK",
            "JKOJLBQSKBKBJAJALBKOKLJJQOAQKCBLJCQSLWAQAQAKQJ",
            "JWALKQACALQSCJOQJBAKQCJLJLJACOBAOBOKQCKOQLJKB",
            "QJOJQOCQLASLCOCKJLQJALQKAASBLBOQKAJQBQLAOLKKLO",
        ],
        FreeStrips =
        [
            "CQKLJOOBJLKOKOJCQLAQKAABQAKOQJSBAAQJJLACLKJBQ",
            "OJCKJCCQWAAKALOLQJABLBSAOOAQKJBJQKLQQJJLKOQKB",
            "JBBKAOOWQCLSJJQAAKLBCAAJQLOQKWQKBJCQOJKLQAOKJL",
            "KAQLJKQLJJOQKWQOJLBLABQQKJABJOOKQJCCAKACAOSLB",
            "KCCBAOQJLQAAQJJLJKQLCBSABKOJLOOAAQAKQLQBKJKOJ",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
