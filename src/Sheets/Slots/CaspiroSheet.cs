namespace Zelk.Sheets;

/// <summary>The cipher room: three numbers are the code, and a wheel of pictures turns around them.</summary>
public static class CaspiroSheet
{
    /// <summary>So many numbers make the code; when all are equal, the pictures count so many times.</summary>
    public const int Numbers = 3,
        CrackedTimes = 3;

    /// <summary>Once in so many codes, beside what chance brings, they are equal.</summary>
    public const int CrackedOnceIn = 12;

    /// <summary>What the sum of the code is worth: so many of them are a bet.</summary>
    public const int SumsInBet = 5;

    /// <summary>How often the wheel turns, and how often more when it stops on a letter.</summary>
    public const int Turns = 3,
        MoreTurns = 2;

    /// <summary>The wheel's places in their order, each by the letter of its picture.</summary>
    public const string Wheel = "HPLSPHLPDPLS";

    /// <summary>What each picture brings, in bets. A letter brings more turns.</summary>
    public static readonly (char Letter, int Bets)[] Pictures = [('D', 16), ('H', 7), ('L', 5), ('P', 3), ('S', 0)];

    public static readonly SlotSheet Sheet = new("1069", "Caspiro")
    {
        Face = new("🔍", 0x6C7C68, 0x1E2622),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "caspiro.lock",
            },
            new('D', SymbolKind.Plain, 40, 150, 600),
            new('H', SymbolKind.Plain, 26, 100, 400),
            new('L', SymbolKind.Plain, 20, 75, 300),
            new('P', SymbolKind.Plain, 18, 60, 250),
            new('A', SymbolKind.Plain, 10, 38, 125),
            new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 75),
            new('J', SymbolKind.Plain, 6, 20, 60),
        ],
        Strips =
        [
            "JSALPKQJQQPKJQQKSAKKDAAPJLHBQKKHAJAQLPDLPKHJA",
            "KJJAPBKLQAAQKKQPJPDADWASQWPQJKAQLWJKALPLDHKBQJHH",
            "PPBKQHKQKKDLPDQJAJLLKAAHAWLJKPQSJADQWJAHQSKHWJWA",
            "HKDLSPQHQAAKQAJLKPAKQADBQWKPAKJPWLJHLJJKAPBQQWJ",
            "LJLKSQAKJJQHPSKKAHDKPQLQQJDAKJHAQPLKAABAKPJPQJ",
        ],
        FreeStrips =
        [
            "JSALLQQJJQPLJQQKJAPPHAKPJLHDHKKJAQKQKDADALHP",
            "LDJJWPDQLQAKQKKQPSJJAHPDAQPPLJKHKHWJLWAJHKLAQAQ",
            "PHDJWAAHQQPQJKHLWAJPSAJJKQKKDKKPJLLDLPALAHJWQQ",
            "QDHAWPLKWDHSQPAAKQWLJDKPKQJAJAPAQKJHJKHJKJQPLL",
            "DJADQLLPPJLQPKKQLJJHAPQLKAKQAQSHDJAAJPKKJHQH",
        ],
        WholeWindowOnceIn = 4000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.965,
    };
}
