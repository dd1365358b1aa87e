/*
 * Defines the barber's machine with two wild symbols, the usual W and a golden X, and the factor
 * that belongs to the gold. X lies on none of the strips, so a golden pole can't come from a
 * reel's stop alone. Whoever puts it into a window has to do so apart from the strips.
 */
namespace Zelk.Sheets;

/// <summary>The barber's shop: poles fill whole reels, and golden ones double what the window pays.</summary>
public static class GlavinSheet
{
    /// <summary>
    /// A const is copied into the code that uses it when that is compiled, so other assemblies must
    /// be rebuilt after a change.
    /// </summary>
    public const int GoldTimes = 2;

    /// <summary>
    /// Honors numbers wild symbols first and plain ones after 3: a window full of W is 1, of X is
    /// 2, and of C is 3 + 1 = 4. Reordering symbols of one kind therefore changes the numbers of
    /// their honors.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1023", "Glavin")
    {
        Face = new("💈", 0xF4E9DC, 0x1E3A66),
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('X', SymbolKind.Wild) { Words = "glavin.gold" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 7, 10, 15] },
            new('C', SymbolKind.Plain, 56, 223, 1115),
            new('M', SymbolKind.Plain, 30, 122, 507),
            new('B', SymbolKind.Plain, 22, 86, 324),
            new('T', SymbolKind.Plain, 18, 66, 253),
            new('A', SymbolKind.Plain, 11, 41, 132),
            new('K', SymbolKind.Plain, 10, 32, 106),
            new('Q', SymbolKind.Plain, 7, 22, 81),
            new('J', SymbolKind.Plain, 6, 18, 71),
        ],
        Strips =
        [
            "TKBAMTQBTJQATAJQSAMAKQABKMCKQAKTCTQJBQKTQMJSTB",
            "KMSJTQKMCAAQKWKMCBAJAKTBJJCAQBMAJMJTTMTQCJBQK",
            "BMAQKTKJQAJSCBQJKTQJACAQMTBTKTWCJKKBMJMTAJSAAJ",
            "JMAJQKBCTCSMAKBJQAQJTATQAQJWATKTCJQBTMKJBAMKB",
            "JATKQTCQMCMTJKJCQBJQJJAKMQQTTBAASABQJKCBJKMJST",
        ],
        FreeStrips =
        [
            "ACABAJJTJTSMQQKTCBKKBKMJAQMBQABCQQJQJMTAKKATJ",
            "CQJBJMJTQTJJAJKTKBQAMKTWCCBJQAAKATKBMQKAQSBQM",
            "JJBAKJABKQBTQKAJTSAQMJQBTMBMJAQCTQKKWQMCKJACT",
            "KTABCKWTAMBKTAKQBQMJTMKJCCKAQJBJASAQJQJQQMBTJ",
            "AJTQKBQMQJKSKBAJBMAAMQABCJJKTQJCBACQTTAMKQJTK",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
