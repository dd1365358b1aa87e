namespace Zelk.Sheets;

/// <summary>The grand hotel: its lift rides from door to door, up to the suite under the roof.</summary>
public static class PelgoranSheet
{
    /// <summary>Behind one door of each level somebody sleeps, and the ride ends.</summary>
    public const int Asleep = 4;

    /// <summary>The best guest of each level; on the last one she has the suite.</summary>
    public const int Suite = 0;

    /// <summary>What can be behind the doors of each level, and what it brings in bets. Two levels make a floor, and the last one is a floor of its own.</summary>
    public static readonly (int Id, int Bets)[][] Doors =
    [
        [(0, 4), (1, 2), (2, 1), (3, 1), (Asleep, 0)],
        [(0, 5), (1, 3), (2, 2), (3, 1), (Asleep, 0)],
        [(0, 8), (1, 5), (2, 3), (Asleep, 0)],
        [(0, 10), (1, 6), (2, 4), (Asleep, 0)],
        [(0, 16), (1, 10), (Asleep, 0)],
        [(0, 20), (1, 14), (Asleep, 0)],
        [(0, 100), (Asleep, 0)],
    ];

    public static readonly SlotSheet Sheet = new("1033", "Pelgoran")
    {
        Face = new("🛎️", 0x1F7A74, 0x0A2E34),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20], Words = "pelgoran.dial" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "pelgoran.key",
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
            "HQAPQBPHLAKLSPQQAKJLKJJKSAKAKADHLDJJKKPPQJAQQ",
            "AJLDHKLWAQWPJSKJAPPJAAQWJKPAKQKKQKLLPBJHQBADHQQD",
            "JKASQJKQPLAPHJWDJQAJLLJHAKHPSDLKKQWWAKQBAQWAKHDP",
            "HAJJPAQQDSAJKLHLJKAWKKBQLKKLPJAPQQAQWWBHKDQPJPA",
            "HHPQLJQKJPADLAKLJSKQKKHPPAAJADQQKQPQJSKAJABKJL",
        ],
        FreeStrips =
        [
            "HJAPQAPHLAKLJDQQAKLALJJQSLKPADPHKDJJQQJKQHPK",
            "JAJPHLKLDWJAAJPQLAAPJPKQSWKJHKPQHQQLQDKJKADLHQ",
            "KQKJQKHQJKJAPSAPJLADQDJHKJALWAKPHPQQALJPLLDHW",
            "HKKHQJPKJJAAJQLHWDQLPPAQKWAKQJKSPAAJDQJLHPDKL",
            "AQPJHLLKJPLSQPJQKJAKPAPQLJJQDQAHKAAHKJQKHLDD",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 4000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
