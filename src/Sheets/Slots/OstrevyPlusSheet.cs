/*
 * Describes a slot machine purely as data, built once when the class is first used and then shared
 * by all readers. The reference is readonly, but that does not protect the arrays behind it.
 */
namespace Zelk.Sheets;

/// <summary>
/// The ballroom at the end of the pier: fifteen reels that turn by themselves, and a dancer whose kisses bring free
/// games.
/// </summary>
public static class OstrevyPlusSheet
{
    /// <summary>
    /// Five strips are given for fifteen cells, since HasCellReels lets each cell turn apart. X is
    /// on none of them, so a draw from the strips never yields it, and W is missing only from the
    /// first strip of both sets. The place in Games is the number of scatters: three give Games[3],
    /// 7 games, and five give 24. The eight WholeWindowPrizes follow the plain symbols in their
    /// order, from D with 150 to J with 10.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1051", "OstrevyPlus")
    {
        Face = new("💋", 0xFF7C6A, 0x5C1E5C),
        HasCellReels = true,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "ostrevyplus.shoe" },
            new('X', SymbolKind.Wild) { Words = "ostrevyplus.pair" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 7, 12, 24], Words = "ostrevyplus.kiss" },
            new('D', SymbolKind.Plain, 36, 134, 534),
            new('H', SymbolKind.Plain, 23, 87, 347),
            new('L', SymbolKind.Plain, 18, 66, 258),
            new('P', SymbolKind.Plain, 15, 52, 209),
            new('A', SymbolKind.Plain, 9, 32, 107),
            new('K', SymbolKind.Plain, 8, 26, 85),
            new('Q', SymbolKind.Plain, 6, 20, 66),
            new('J', SymbolKind.Plain, 5, 17, 53),
        ],
        Strips =
        [
            "KPQLAQPPJAQKKJLDASHJKJKLKPADHKQQJJDQKJHQAPH",
            "PAPJPAKQHKLJLPHLHLDQAKQJHKSHPJAJQHQALPKJQWDP",
            "LAQKJDJPHLPKPAKJPKQHAJKQKLQKADSQHLPJAJAQJJKPW",
            "PHKJAJJHAALSALWHKPQDQHLJQQDPKPQPPAPKJJJHALLQ",
            "QJPKJPDALPQPJJKKJKQSWPKQAJAHDDLPAPHHHQPAKJLA",
        ],
        FreeStrips =
        [
            "JPHQJAQPHSQDAKJAQLKPQJKHDPKLPKDHJHJALAQLLD",
            "JAAHQAPJKDLPJQHQQLHDHPHKLKJKLQWPQDAASKJDPJL",
            "LJJJHDAHQLJHKQSKLDDKAPPAPQJPAKPQADLQLWHHJKQ",
            "QAHDJHKPKPKWKLQAHDQSDKHPAQJHPLAPLDJJLAJQQJL",
            "DAWHJJLHLKKSPQKPALDHPJQAKDAQJQJLPAHQKHPQLD",
        ],
        WholeWindowOnceIn = 7300,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
