namespace Zelk.Sheets;

/// <summary>The house of pumpkins: behind the doors of each floor wait those whose heads stand above them.</summary>
public static class NorvuSheet
{
    /// <summary>
    /// In whole bets, what the heads of each floor bring, from the ground up; one of them says good night.
    /// </summary>
    public static readonly int[][] Floors =
    [
        [1, 2, 3, 5, 0],
        [2, 4, 6, 8, 0],
        [4, 8, 14, 0],
        [20, 60, 0],
    ];

    /// <summary>In the free games a pumpkin is lit for each row.</summary>
    public const int Pumpkins = 3;

    public static readonly SlotSheet Sheet = new("1070", "Norvu")
    {
        Face = new("🎃", 0x52306E, 0x1A0E28),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "norvu.pumpkin" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 7, 33) { Games = [0, 0, 0, 7, 10, 13], Words = "norvu.door" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "norvu.bag",
            },
            new('D', SymbolKind.Plain, 33, 126, 566),
            new('H', SymbolKind.Plain, 22, 80, 333),
            new('L', SymbolKind.Plain, 17, 62, 240),
            new('P', SymbolKind.Plain, 13, 46, 180),
            new('A', SymbolKind.Plain, 10, 34, 113),
            new('K', SymbolKind.Plain, 8, 26, 83),
            new('Q', SymbolKind.Plain, 6, 20, 66),
            new('J', SymbolKind.Plain, 5, 16, 53),
        ],
        Strips =
        [
            "AKQDAQLQSJKAKDQKJDHQAPJALPHKPJKAQHLJDSAQHBPKJ",
            "QAKQLJLHAQAQPKAKQPJAKDWBJHJLPQWABKPKDKJDWAHJPLHS",
            "JHALAQKJQADQWQLAWPKDLJDSAJAKWKPQAJQKBHWQSDAPAKAWD",
            "JHLKAWJLKJSPQPQKAKQLQADAPKAQPWQJDQWAKHBQKQLWBADP",
            "LJSKQJKQJAHKPBAKALAPAPHKQAKADKLQHSJALDJADHKQLP",
        ],
        FreeStrips =
        [
            "LDJQLPQJSLDAKJPQKAQPJAHKJPHQAQLJKHQKDAJLAKHP",
            "ASPDHQKLJKJAJPQAJHQLQJPHJQAJKLDAKQKPWLAKHQWPDL",
            "PKAQAPHQAJQSLKJWDHLAKHLPDJWPHAKPLJAQJLQJKQDJK",
            "QHPKJKQAKALKAJQPHKALPWJKDAHWPDJSQLAQPHQJDJLJK",
            "PHLDJHAJQALKPKSQPDJQKLQHAKQDPJLJHJQAPAKJQLAK",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 7300,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
