namespace Zelk.Sheets;

/// <summary>What a mail sack can hold. Its number is also its picture's.</summary>
/// <param name="Bets">What it brings; nothing where it does something else.</param>
public readonly record struct KorviFind(int Id, int Bets = 0);

/// <summary>The grass airfield: fifteen cells that turn by themselves, two columns that start again, and lamps along the runway.</summary>
public static class KorviSheet
{
    /// <summary>Finds that multiply the whole mail, and one that lets the player open another sack.</summary>
    public const int FiveTimes = 0,
        Twice = 1,
        OneMore = 9;

    public const int Picks = 4;

    /// <summary>All that lies on the grass.</summary>
    public static readonly KorviFind[] Sacks =
    [
        new(FiveTimes),
        new(Twice),
        new(Twice),
        new(OneMore),
        new(OneMore),
        new(2, 1),
        new(2, 1),
        new(2, 1),
        new(3, 2),
        new(3, 2),
        new(3, 2),
        new(4, 3),
        new(4, 3),
        new(5, 5),
        new(6, 10),
    ];

    public static readonly SlotSheet Sheet = new("1037", "Korvi")
    {
        Face = new("🛩️", 0xB0BEB8, 0x2C3A3E),
        HasCellReels = true,
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "korvi.plane" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, Picks],
                Feature = SlotSheet.BonusGameFeature,
                Words = "korvi.sack",
            },
            new('D', SymbolKind.Plain, 28, 110, 450),
            new('H', SymbolKind.Plain, 19, 72, 300),
            new('L', SymbolKind.Plain, 15, 54, 220),
            new('P', SymbolKind.Plain, 13, 44, 180),
            new('A', SymbolKind.Plain, 7, 28, 90),
            new('K', SymbolKind.Plain, 7, 22, 72),
            new('Q', SymbolKind.Plain, 5, 17, 54),
            new('J', SymbolKind.Plain, 5, 14, 43),
        ],
        Strips =
        [
            "PKHPJSDKLQDPKJQBAKQAQLKQKQAKAPAJHJPJLHJAQKASL",
            "JHKQWKALQBHQDAPQWLDAWJKPAPJPQLKJKDKSQAPLQAJAJBHK",
            "KPHQPDLJAQDPWHSALKLKJAQPQABJWWJKWADHJKASAJHKQKQL",
            "QDLQKAPAPKQALQJQHKJDQBHQJABSJALJWKWKAPAHPKLKWJP",
            "LHAKSAJQJAKJLPJAQKLJADPDPKQJKQBPKJQSLHKQAKQAPH",
        ],
        FreeStrips =
        [
            "DQPALAPQHDAJPKJHJLAQKSJQLKHJKJLDQHPAJKQPQKLA",
            "QHLJKLQAKJLDQAKLQPHAJSQJAQLDAPKWKHJPHAJWJPDQKP",
            "ALKDJPAKQHWJHPQAWPQASPKPLJQLJQKAHJDHKDLJLKAQJ",
            "LQJPJKQHJAKPKDQHQKAWDKPHJKAQALQPHAJKJALJDWLSP",
            "AKLPKLJQPJQDJKAKQJAHDQSHJAQJQAPKPDKJPLHLALHQ",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 6200,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.96,
    };
}
