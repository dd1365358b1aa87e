/*
 * Sets out a machine of two separate parts: the reels in Sheet and the prizes of the ring in
 * Border. Neither field refers to the other, so code that plays the machine has to take both.
 */
namespace Zelk.Sheets;

/// <summary>The tapestry: a golden thread runs along its border.</summary>
public static class LotraviSheet
{
    /// <summary>
    /// Prizes go by letter, so each letter here must be one that the strips use. Q and J bring the
    /// same.
    /// </summary>
    public static readonly WheelSheet Border = new()
    {
        Pays = [('D', 15), ('H', 9), ('L', 7), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)],
        RowOnceIn = 12,
    };

    /// <summary>
    /// The eight rows of pays carry no letters and count by their order alone. B lies only on the
    /// first five strips, never on the second five.
    /// </summary>
    public static readonly SlotSheet Sheet = WheelSheet.Machine(
        "1020",
        "Lotravi",
        new("🦄", 0xE6D6B0, 0x6A3428),
        "lotravi.spindle",
        new('S', SymbolKind.Scatter, 0, 0, 0, 3, 10, 50) { Games = [0, 0, 0, 7, 12, 21] },
        [
            [56, 220, 1100],
            [30, 112, 460],
            [20, 74, 290],
            [16, 56, 220],
            [10, 36, 120],
            [10, 30, 100],
            [6, 21, 70],
            [6, 18, 60],
        ],
        [
            "KQAPJPAJLKQKDJAJKQPKAHPQLAQAKJSLQLHABJLHDPKSQ",
            "KJPKAPQHWJQLAKJAQDAQJDJWKJKJLKPWHBPALADBLKHADSKP",
            "KWHAPJQSQJKAHKDQPAWLJAKHJLSPJWPDJKDALWQLAQBQAHJD",
            "KDAKLKJWQKQASPKQWKJALQLABHDQPAQJAHKLJHWPBDPJAQD",
            "KJAQJKDQPQAPKJKDQPAHKHAJPSQKQHJLKADBPALDQSJKLJ",
        ],
        [
            "PQAAPLDLALJAHHLJKQDHPKQPJQAKJKQJJAKJHSQPDLKQ",
            "WQQWLHJPQHJALPKQJAPKKAJQSWJQLDLLDAJHAKPAJDKKQPH",
            "KPHKLALJJPPQAAHPWKQJDQJKJKAPJLQHALSJDAQDHLWWQK",
            "QQPKHKALKPPQJWLQJAPHWQWLDHJKQKSAHJDAJLPJKJDAKA",
            "HAQPAHAPLQPAJDKQHPKAJLAJQQLJJKQJPLDSKKDLKQHJ",
        ]
    );
}
