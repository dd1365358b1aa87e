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
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 6, 9, 18] },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "caspiro.lock",
            },
            new('D', SymbolKind.Plain, 52, 210, 1000),
            new('H', SymbolKind.Plain, 30, 116, 480),
            new('L', SymbolKind.Plain, 20, 78, 310),
            new('P', SymbolKind.Plain, 16, 58, 230),
            new('A', SymbolKind.Plain, 12, 42, 140),
            new('K', SymbolKind.Plain, 8, 28, 94),
            new('Q', SymbolKind.Plain, 6, 20, 68),
            new('J', SymbolKind.Plain, 5, 16, 54),
        ],
        Strips =
        [
            "QPHQKQPAKAKJKLJQAKQKLSJAPAJKSHPJQADJSKJKAQHBLD",
            "DQADKQLJPQPAKJKPJKQAWALJLKJAQBQLQPHAWBKJADQKHPS",
            "JAHAHQWQLDJKPAJAKWPQDKLJHPJQKWQDHKLQBADKSKJPALWS",
            "QJLPAKQPLJKAQAKJHQWBPQJQAJHLJDLSKQWKPBPKJWAHPQD",
            "JPQJKJLPLDALBJPQPSAKJALSKAHKQASJHKDQLQJKDQLQHAP",
        ],
        FreeStrips =
        [
            "JSALLQQJJQPLJQQKJAPPHAKPJLHDHKKJAQKQKDADALHP",
            "LDJJWPDQLQAKQKKQPSJJAHPDAQPPLJKHKHWJLWAJHKLAQAQ",
            "PHDJWAAHQQPQJKHLWAJPSAJJKQKKDKKPJLLDLPALAHJWQQ",
            "QDHAWPLKWDHSQPAAKQWLJDKPKQJAJAPAQKJHJKHJKJQPLL",
            "DJADQLLPPJLQPKKQLJJHAPQLKAKQAQSHDJAAJPKKJHQH",
        ],
        FreeMultiplier = 3,
        WholeWindowOnceIn = 7400,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.965,
    };
}
