namespace Zelk.Sheets;

/// <summary>The mountain rescue: enough dogs in a window dig out one of the barrels above it.</summary>
public static class BrisvaneHeroesSheet
{
    public const int Dogs = 3;

    /// <summary>What the barrels hold, in bets. The first is a jackpot.</summary>
    public static readonly int[] Barrels = [0, 80, 30, 10, 5];

    /// <summary>In free games all barrels but the jackpot hold so many times as much.</summary>
    public const int FreeGameTimes = 2;

    public static readonly SlotSheet Sheet = new("1071", "BrisvaneHeroes")
    {
        Face = new("🐕", 0x8AC4E8, 0x2A5274),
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
        ],
        Strips =
        [
            "CSQJJLQCAJJLCKGQCKJJLJAGCQLWQLKLQGAAPLQACQPQKQ",
            "QAJPQCJPKQAJPWJKPKPCKPKLKGCLWKKJPLASAQPCJKAGSJCK",
            "CAQPACQQJKKJAJQAGAQWAKPCLJLQCJJPGWKPCQGQAKSLGQJ",
            "QPQKLJALPQLGJAJWLJSKPKJPAJLJCPQJCJALCWKQLKQSGJQP",
            "AJLJGWCGKKSLKPAGKALQKJWQJKCQJLGJSAKPQAGLKQQKLJLA",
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
