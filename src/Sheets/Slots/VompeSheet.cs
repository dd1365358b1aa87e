/*
 * Holds the data of one machine in which two of the paying symbols have a second role as painters.
 * Short and Tall are places in Symbols counted from one: W is 1 and S is 2, so P is 3 and L is 4.
 * Because both ends rely on these numbers, P and L must keep their places, or the numbers must
 * change on both ends at once.
 */
namespace Zelk.Sheets;

/// <summary>Two painters: where one of them lands, he may paint a part of his row wild.</summary>
public static class VompeSheet
{
    /// <summary>The painters' numbers; both ends know them.</summary>
    public const int Short = 3,
        Tall = 4;

    /// <summary>
    /// P and L pay best here, 554 and 431 at the top, and lie on every strip of both sets, so a
    /// painter can land in any column. W lies only on the three middle strips. FreeMultiplier is 1,
    /// which leaves wins in free games as they are.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1049", "Vompe")
    {
        Face = new("🎨", 0xF8E44E, 0x2A4EA0),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "vompe.wild" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 8, 12, 20] },
            new('P', SymbolKind.Plain, 28, 111, 554),
            new('L', SymbolKind.Plain, 23, 92, 431),
            new('R', SymbolKind.Plain, 15, 55, 209),
            new('N', SymbolKind.Plain, 11, 40, 154),
            new('A', SymbolKind.Plain, 7, 26, 86),
            new('K', SymbolKind.Plain, 6, 21, 68),
            new('Q', SymbolKind.Plain, 4, 15, 52),
            new('J', SymbolKind.Plain, 4, 12, 43),
        ],
        Strips =
        [
            "LLARPNQKJNRQKQJJAQKANNRKQAJAJKJLPKNAJPSLARQRSQ",
            "APQRQJRJALKQJQJPKAPRRANJNKKLQNJWNRJQLNAKQKSLA",
            "RQJANJPWRNSKJQLNJRLPJQKQJALQKAKLKAQKARNPNQRJAS",
            "NKQKNPPWRNKJJQSKAPLJQALANQAQKJLNJRQRRAJQKLJRA",
            "QQRLLQJSQKARPRJPJNARANQAQARSPKLJKNQKJANJNJAKLK",
        ],
        FreeStrips =
        [
            "QRJAQJJPJAKARJKAKLRJNSNQQAPALALPQRRKNNJKKLQNQ",
            "JJAARJPKAKLJAQJQKSNNAJNQQKQLNNKALRKQRRPLJWRQP",
            "QAARJQQJNJALQNJANQARNKPQLKSJRWRQKKRNLALJPJKKP",
            "KWQQJNQNKANLJJQLLJNRPKPLAASRNAQAAJKJRQRPQKJKR",
            "KQJPKSKPQRNKQAJLARJNAPLRQJQAKLRNKAJJQRANJQALN",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.965,
    };
}
