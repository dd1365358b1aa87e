/*
 * Sets up a slot machine with two different wild symbols, as one SlotSheet that is built once and
 * only read afterwards. The strips spell out the reels in the letters of the symbol list, so the
 * two must be changed together.
 */
namespace Zelk.Sheets;

/// <summary>The dyers' quarter: a chameleon dyes what lies beside it.</summary>
public static class BrinsadaSheet
{
    /// <summary>
    /// X, the dyer, is in the symbol list but on none of the ten strips, so the reels alone can't
    /// stop on it. W lies once on each of the three middle strips. Three scatters bring 9 free
    /// games, four 12 and five 15.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1066", "Brinsada")
    {
        Face = new("🦎", 0xF0A822, 0x7A1E5A),
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('X', SymbolKind.Wild) { Words = "brinsada.dyer" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 9, 12, 15] },
            new('D', SymbolKind.Plain, 40, 161, 804),
            new('P', SymbolKind.Plain, 24, 96, 402),
            new('F', SymbolKind.Plain, 18, 68, 257),
            new('Y', SymbolKind.Plain, 14, 52, 201),
            new('A', SymbolKind.Plain, 9, 32, 104),
            new('K', SymbolKind.Plain, 8, 26, 84),
            new('Q', SymbolKind.Plain, 6, 18, 64),
            new('J', SymbolKind.Plain, 5, 14, 56),
        ],
        Strips =
        [
            "AQKJAJQJQYDAFKYSYAQJAQYKPQFJQYSYDKAFJFKDKAQQPQ",
            "AQAJFYJDJAPKJPAPJSKKFKDJAYPFWDJKYJQFQJAKDFJAK",
            "JYASJYDYQJFQKJFQPAKKAQAPQPAKDYAFQJJYFJQKWYSKQP",
            "QDAWQYAJPPKDAFFYJQJPYASYJQYQDYKJQKKPYAKFFKQJF",
            "AJAQPKDJJQYDQAAJQFQJPKYKFKKPDJFADKFPDFSAYQSFYJ",
        ],
        FreeStrips =
        [
            "YJFFPAQYFQKFAJADAKDQSQJJDJPPKYPQAYAJQJKKAFYQK",
            "AYQJYJJKDYKKFJJKFKYQDAQWPDQQJAYFAPQKAPAFPSFQJ",
            "DWYAYKJQJDFJJYAQJKYFPKPKAQJFAKPQAFDQAYSQKFPJQ",
            "FKAFDAYJJKJQSQKAWAFJQQJAPKPDPQKYQYJAFDFQKYJYP",
            "PAJYJPKPQYKFJAQSFJAFJYJQYKKDQFPAYAQDAFDJKKAQQ",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
