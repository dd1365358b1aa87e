/*
 * Describes one five-reel machine as fixed data: what its symbols pay, the strips for ordinary
 * spins and for free games, and the prizes for a full window. Nothing is worked out here; methods
 * that are handed a sheet, such as those of GiveSymbolPayTable and Honors, read it. The strips
 * name symbols by their letters, so a new letter on a strip needs its entry among the symbols.
 */
namespace Zelk.Sheets;

/// <summary>The dragon's cave: rare and large wins.</summary>
public static class DunmoraSheet
{
    /// <summary>
    /// Whole-window prizes stand in the order of the plain symbols, because CheckAllOfAKindPrize
    /// finds a prize by the symbol's place among them: D comes first and gets 300, J comes eighth
    /// and gets 15.
    /// </summary>
    public static readonly SlotSheet Sheet = new(Games.Dunmora, "Dunmora")
    {
        Face = new("🐉", 0xFF7A3D, 0x8E0F22),
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 15, 20] },
            new('D', SymbolKind.Plain, 75, 300, 1500),
            new('H', SymbolKind.Plain, 35, 140, 600),
            new('L', SymbolKind.Plain, 25, 100, 350),
            new('P', SymbolKind.Plain, 18, 75, 250),
            new('A', SymbolKind.Plain, 12, 45, 150),
            new('K', SymbolKind.Plain, 12, 35, 120),
            new('Q', SymbolKind.Plain, 6, 25, 90),
            new('J', SymbolKind.Plain, 6, 20, 75),
        ],
        Strips =
        [
            "AQPPLSPAKJJJKLDSAPJKKJADQAQLJQQHDPQJKHQHHKLA",
            "JJAJJKDPQLSAWLDJAPLPAQADQKKHKLLWQQAKQQPHJHJHK",
            "KPWJKKQLJSALWKADQQPLWLHDPJJJPPDKKAQAHSQAHHQJQJ",
            "DWKQQLAPHQKJLKLKQPQJDAQJKHPJAJAKSJAAWQDJPLPH",
            "PJHQJAJQSLAKLAKLQJDQAJPKKHPQAPQAJKPHDKSQLJDH",
        ],
        FreeStrips =
        [
            "JPJQDADJQSLAHHJLADPPJKKPLQHKQKAQAQPKLKQAHS",
            "HLPHLADAKQWKQLAJHAQQJPQKDLAKWJQJWKLHKSDJJQPAP",
            "SDAAAJQQQJDPKDKPHKLWQSKQKHWPHJJQLAJKLLAPWQPWH",
            "HKJAPKDJQJWJPWQAWPJQKPSQKQQALLHHAPLAQDLAKJKD",
            "HJHKJAAJQLJPKQPLLASQQHJQKADDHKDKSLPAPPAQKQ",
        ],
        WholeWindowPrizes = [300, 150, 100, 70, 40, 30, 20, 15],
        Return = 0.964,
    };
}
