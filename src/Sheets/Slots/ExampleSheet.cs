/*
 * Sets up a machine that pays by ways instead of lines, with a lucky symbol, M, for the sums on
 * the board. Ordinary spins and free games draw on different strips, and these differ most in how
 * often M lies on them. The sheet itself only holds values, and the play of the sums takes place
 * elsewhere.
 */
namespace Zelk.Sheets;

/// <summary>The schoolroom: symbols pay on neighbouring reels in any row, and all sums on the board have the same answer.</summary>
public static class ExampleSheet
{
    /// <summary>The number of the sum without an answer.</summary>
    public const int Sum = 3;

    /// <summary>
    /// In ordinary spins M lies on the first three reels only, as one pair on each. Each free strip
    /// has six, in runs of three, or all six together on the third, so a run can fill a reel's
    /// three rows. Shuffling single letters would break up those runs.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1026", "Example")
    {
        Face = new("✏️", 0x2F6A4C, 0x5A3A1E),
        PayBy = PayBy.Ways,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 8, 12, 20] },
            new('M', SymbolKind.Lucky) { Words = "example.sum" },
            new('D', SymbolKind.Plain, 9, 28, 110) { Rank = "Queen" },
            new('H', SymbolKind.Plain, 6, 19, 75),
            new('L', SymbolKind.Plain, 5, 15, 60),
            new('P', SymbolKind.Plain, 4, 11, 38),
            new('A', SymbolKind.Plain, 2, 5, 22),
            new('K', SymbolKind.Plain, 2, 5, 22),
            new('Q', SymbolKind.Plain, 1, 4, 15),
            new('J', SymbolKind.Plain, 1, 4, 15),
        ],
        Strips =
        [
            "LQKJAHKHKQALPJSMMAPQAKAJPHJDPDKJQHAPSQLQJLKDJ",
            "WAHLQLJKLHSJDQLQHJQPKJKPQKWAKAJDPAJPKMMQAHDA",
            "KMMDJKPLWQKQJQALPSWALJHLJAKHAQDQPQSPAHJADKJKDH",
            "AHJQKQAJDQALKQPLKWJSQLPWHAKHPDHJAQJKJPLJADQK",
            "HKQJAPAJQJPSAJQLAPAJDAKHDHJLJDKQKQLKPQSKHQPL",
        ],
        FreeStrips =
        [
            "MMMJQMMMKHAHQHPADJLKJAHLDLQPKPAKPSJLDQ",
            "PLJWMMMJADAHPKHJPLQSKQAKLDMMMPQHALDQKJ",
            "QJKPSAJLJAQDKPKJLHLPAQKHPWDAQMMMMMMLHD",
            "APQKWDMMMPLHLJLPJADHDSHJPLKAQJQKMMMKAQ",
            "DAKLSPKLQKJDMMMADHJHQMMMAKHQLAPLPJHJPQ",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
