namespace Zelk.Sheets;

/// <summary>The mountain rescue: enough dogs in a window dig out one of the barrels above it.</summary>
public static class BrisvaneHeroesSheet
{
    public const int Dogs = 3;

    /// <summary>What the barrels hold, in bets. The first is a jackpot.</summary>
    public static readonly int[] Barrels = [0, 80, 30, 10, 5];

    /// <summary>In free games all barrels but the jackpot hold so many times as much.</summary>
    public const int FreeGameTimes = 2;

    /// <summary>By night a searchlight goes round the slope. In each round the dogs may dig out one of the barrels, too.</summary>
    public static readonly WheelSheet Search = new()
    {
        Ring = "XLKJGQKCXAJQPXLKJWQKCXAJQP",
        Pays = [('G', 9), ('P', 6), ('L', 4), ('C', 3), ('A', 2), ('K', 2), ('Q', 1), ('J', 1)],
    };

    public static readonly SlotSheet Sheet = new("1071", "BrisvaneHeroes")
    {
        Face = new("🐕", 0x8AC4E8, 0x2A5274),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 12, 15, 20] },
            new('G', SymbolKind.Plain, 44, 173, 866),
            new('P', SymbolKind.Plain, 26, 105, 433),
            new('L', SymbolKind.Plain, 20, 74, 277),
            new('C', SymbolKind.Plain, 14, 57, 217),
            new('A', SymbolKind.Plain, 9, 34, 108),
            new('K', SymbolKind.Plain, 9, 28, 91),
            new('Q', SymbolKind.Plain, 7, 20, 68),
            new('J', SymbolKind.Plain, 6, 18, 61),
            new('X', SymbolKind.Exit),
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1, 2, 3],
                Feature = SlotSheet.BonusGameFeature,
                Words = "brisvane.radio",
            },
        ],
        Strips =
        [
            "CSQJJLQCAJJLCKGQCKJJBLJAGCQLWQLKLQGAAPLQACQPQKQ",
            "QAJPQCJPKQAJPWJKPKPCBKPKLKGCLWKKJPLASAQPCJKAGSJCK",
            "CAQPACBQQJKKJAJQAGAQWAKPCLJLQCJJPGWKPCQGQAKSLGQJ",
            "QPQKLJALPBQLGJAJWLJSKPKJPAJLJCPQJCJALCWKQLKQSGJQP",
            "AJLJGWCGKKSLKPAGKALQKJWQJKCBQJLGJSAKPQAGLKQQKLJLA",
        ],
        FreeStrips =
        [
            "LCJKJKSCQPQWQJACQJQLKQQPLJCPGWALAJCKGLJAPAGAKKJ",
            "GACQWQLKJGQKLAJPKCAKALJAQPCSJJQCLQQPKJJGCJPAWLK",
            "JCAJALCKGQKLJJPWAJSPCKJJGPQSKJKCPWQQGAQLACWLKAQLQ",
            "PCAQQLKAJCJQPJKJLKQWPCAGPKSCQLQAJWAGJLCQAJLJGKWK",
            "KAALCGJAPSQCLQQJCWQALPAJQJQLPAJKJCKWJGJKKLGQKCP",
        ],
        Attachments = [],
        Pools = [new(1_000_000, 0.0015) { Words = "brisvane.great" }],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 6300,
        WholeWindowPrizes = [200, 120, 80, 60, 40, 30, 20, 15],
        Return = 0.951,
    };
}
