namespace Zelk.Sheets;

/// <summary>A parade of giant balloons: one may come down over three reels, and prizes hang on single cells.</summary>
public static class PazorilSheet
{
    /// <summary>What hangs on a cell or turns by on the carousel: one of three jackpots, the greatest first, or chips.</summary>
    public const int Jackpots = 3,
        Chips = 4;

    /// <summary>The reels that a giant balloon covers.</summary>
    public const int FirstGiant = 1,
        GiantReels = 3;

    /// <summary>A giant drum major has landed on them.</summary>
    public const int WholeGiant = 4;

    /// <summary>What the jackpots begin with, in bets.</summary>
    public static readonly int[] JackpotBets = [500, 100, 25];

    public static readonly SlotSheet Sheet = new("1072", "Pazoril")
    {
        Face = new("🎈", 0xFA5E92, 0x4A1E7C),
        Rows = 4,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "pazoril.wild" },
            new('S', SymbolKind.Scatter) { Games = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 8], Words = "pazoril.major" },
            new('T', SymbolKind.Plain, 24, 42, 118),
            new('P', SymbolKind.Plain, 15, 28, 75),
            new('H', SymbolKind.Plain, 12, 21, 52),
            new('M', SymbolKind.Plain, 9, 17, 42),
            new('A', SymbolKind.Plain, 6, 10, 24),
            new('K', SymbolKind.Plain, 5, 8, 20),
            new('Q', SymbolKind.Plain, 4, 7, 16),
            new('J', SymbolKind.Plain, 3, 6, 14),
        ],
        Lines =
        [
            "11111",
            "22222",
            "00000",
            "33333",
            "01210",
            "32123",
            "12321",
            "21012",
            "01110",
            "32223",
            "12221",
            "21112",
            "10001",
            "23332",
            "01010",
            "32323",
            "12121",
            "21212",
            "11011",
            "22322",
        ],
        Strips =
        [
            "QJHMKQHJQMQPJPJMTQTKPKQHPHATHPQTHAQPQPJQMQAKHAJTJTAHKAQMKMPMJTKAKAKAMAMKJAJQJKHKMJHTPAJ",
            "TQKAKWQJHJTAJQPTAPKQKJTHMAPKTAJMAPJHMAKJKHMTPJAQJPQWQHJHMKHAMKMQJKMKAQHQPQPAHJQKTMAHTMQPJ",
            "HQKMTHQAMAJTQJKTAJHATHTKMQJHAQMPKPJPKMJPTKQWQMHQJKHJMAMAHAQPHJKAMAMPQKJPTQHAJKPQJKWKAQPJT",
            "QWHAJQHJKATKHQPKMKAJPAMJQKJPKMHPAJKHQAKQMTAJMHQKAMHPQJKMQJPKTJATHQATQWMTJKPQJPATHQTPMAMJH",
            "JKQJKHQKQHKQJQJMTKQMTKAMATMTJKHKPMHMHJHMATJHJKPKAQJTPAPJQPMQPMPAHATQAJAJTAQAJKHMQKQPHAP",
        ],
        FreeStrips =
        [
            "MKAPMAQJHQKHJKTPHTMAQTJKQJAKJAJPHJAKAMPHTQKJAMKJAJHQAKMHTHPAKQKMQJMQPQTAJQJMPHPQTQTKHMP",
            "JKPJAMKMJQKMTHQMTWAQKPJKHAKTJAMQAQAKHJATHMPKPJAHTKPKHQTMJTQMAMPQPJAHTQPJWJKJMAQJQAPQHKHQH",
            "QHQPJQJPHKQMJQTMKWKMKMHPJATAHJHKQPTPTMHQJQTQJKAHJHATQHKAPMJMKAMAWTAHAKJMKPKMQAQJQATJKPJAP",
            "PTJKMQHAJQHAJMKAHJPQKQPQTQKAKAPQMJMKJMJTHAMTKJAKTWHMAKTMHAHKPKJQMAHPQAWJAPQJPJMHPTKQTQHJQ",
            "MPKTHAPAHQMPAMHKTJAKQJAHATJMTHKJMKJMKJPTAJKHJAQPAKAJQJMKQPTQHMTAPQTKQAHPQJQMJKHQPQJKQMH",
        ],
        Attachments = [new('1', 1), new('2', 2), new('3', 3), new('4', Chips)],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.93,
    };
}
