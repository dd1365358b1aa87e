/*
 * Sets up one island slot title: its symbols, pays and strips, and two constants about the marmot.
 * SlotSheet reports it as an island game because IsOnIslands is set, and the number of machines is
 * taken from Islands, so it follows that count. Marmot is the place of 'M' in the symbol list,
 * counted from 1, and moves if a symbol is put in before it.
 */
namespace Zelk.Sheets;

/// <summary>A hut in the snow with its stove lit: large wins on the high symbols.</summary>
public static class SkiHutSheet
{
    /// <summary>The symbol's number, and how many of them pay by themselves.</summary>
    public const int Marmot = 6,
        FewestMarmots = 5;

    /// <summary>
    /// Pays are parts of the bet on one of the twenty default lines: five 'C' bring 1501 / 20,
    /// about 75 whole bets, before the default doubling in free games. 'W' lies on no first reel,
    /// so every line win starts with its own symbol.
    /// </summary>
    public static readonly SlotSheet Sheet = new("8004", "SkiHut")
    {
        Face = new("⛷️", 0xC85A3A, 0x3A1E1A),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 11, 15, 22] },
            new('C', SymbolKind.Plain, 87, 326, 1501),
            new('H', SymbolKind.Plain, 47, 187, 775),
            new('F', SymbolKind.Plain, 32, 118, 438),
            new('M', SymbolKind.Plain, 22, 87, 312) { Words = "skiHut.marmot" },
            new('A', SymbolKind.Plain, 14, 52, 175),
            new('K', SymbolKind.Plain, 12, 43, 143),
            new('Q', SymbolKind.Plain, 8, 30, 106),
            new('J', SymbolKind.Plain, 7, 25, 90),
        ],
        Strips =
        [
            "CMFKMFSMJAHQMCQJSKJAQJAFAHJKFQJMQMFQKMQJKMJQKMQ",
            "KQFHJKQJMAHMQHQASKAJKSJAKFAWCMQQFHCFQKAQCJMKAQJFHJ",
            "AFJWAJAJCSHKMFJJCKASFAFMAHQQQWKFKQCMJKMJHKKCQAMFAMQAA",
            "JHHCFQWCHJAQHMQSQJJQKQJMJKHCKQAKFMJMAMCFMKMKHJSHK",
            "AAKJQHFCAQFKCAQCKQQAKFJKSKFAQFCFHAHACJCHAHMMSQFK",
        ],
        FreeStrips =
        [
            "CMMJJAHHQQJMAMFQKFKMHSCQKMQACFFAAJFFHHKJHQMACKQ",
            "AJHFQAJMHMASKAMJWQKJCQMHFAFCJFCHQQFFQKKHJKFMCWCAM",
            "KAFAFMHAJFHWHKQJMKFHAWACHCKQQKJCJFAMMHCFCMSJFQQJQM",
            "FJJFQCKQWQHQCJMCMWHFAKQKQJKMASHJHFAMCKJAQMFMAAJHAFKF",
            "SMMAHCQHMHFJMHHCJJAHKFAFKJFKMMJQQAMQFKKCAFQFCJAQ",
        ],
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
