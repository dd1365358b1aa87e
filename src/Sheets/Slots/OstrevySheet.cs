/*
 * Gives the jazz machine its pays, reels and odds as one shared object without any logic. Return
 * is a literal that nothing here works out from the strips or pays, so it stays at 0.949 when they
 * are edited.
 */
namespace Zelk.Sheets;

/// <summary>The jazz club: many small wins.</summary>
public static class OstrevySheet
{
    /// <summary>
    /// The number comes from a shared constant, so other code can name this machine without
    /// repeating it. W lies only on the middle three strips of both sets, so the outer strips never
    /// draw one. Four scatters read index 4 of Games and bring 12 games. A plain symbol added or
    /// moved shifts its place in WholeWindowPrizes, which has one entry for each of the eight.
    /// </summary>
    public static readonly SlotSheet Sheet = new(Games.Ostrevy, "Ostrevy")
    {
        Face = new("🎷", 0x3E8BFF, 0x1B2A78),
        IsNew = true,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 6, 25) { Games = [0, 0, 0, 10, 12, 15] },
            new('D', SymbolKind.Plain, 30, 105, 420),
            new('H', SymbolKind.Plain, 22, 80, 310),
            new('L', SymbolKind.Plain, 18, 64, 240),
            new('P', SymbolKind.Plain, 15, 52, 200),
            new('A', SymbolKind.Plain, 11, 38, 120),
            new('K', SymbolKind.Plain, 10, 32, 100),
            new('Q', SymbolKind.Plain, 8, 28, 85),
            new('J', SymbolKind.Plain, 8, 24, 75),
        ],
        Strips =
        [
            "JAQPASJDKJQAPJPLPHAJPQJADJQJKAPSPALAKJQAHPKP",
            "AJHKJHQLPLQLQWQHLDHDLDPKDQHWSLHLWDAQDLQWPHDHQSDQ",
            "KQJAJLQKJSKQHLKDWKJKHPKQKJKJPJQWQSAJADLWQHJWJLA",
            "DLAKQHJPWAPJKDWQHJKLPHKLHKQSAQWADPJKASKHPAKHDQW",
            "QDPHPJLDJALKQKPQPJPQDHDJALJQDQHJKQJLDJKLADS",
        ],
        FreeStrips =
        [
            "PHHQQKLKPSJPJHLPHDJLLAKAAQALDJDJSAQQKKPAQK",
            "AKLAKJALJWDHPHKQQSHAJHSKPJLQKKWLQQJAAPWDQWDLPQP",
            "HDAQHWLPJJQPWALALWKPQAKPWSLJWJKKHPDQKAJAQDHQK",
            "ALPJHKLWQAAHKJAJJLSPPQQHKWPHASWKDDKDQLWKPQJAQQ",
            "LLAHQSHQLKJJJAKKJJPKHLQPKQKQHQAPAAADPLPDD",
        ],
        WholeWindowOnceIn = 7100,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        HasDoubleGame = true,
        Return = 0.949,
    };
}
