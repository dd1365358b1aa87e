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
            new('S', SymbolKind.Scatter, 0, 0, 0, 3, 12, 60) { Games = [0, 0, 0, 7, 11, 18], Words = "pelgoran.dial" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "pelgoran.key",
            },
            new('D', SymbolKind.Plain, 90, 380, 2000),
            new('H', SymbolKind.Plain, 48, 170, 760),
            new('L', SymbolKind.Plain, 30, 110, 420),
            new('P', SymbolKind.Plain, 22, 78, 290),
            new('A', SymbolKind.Plain, 11, 38, 130),
            new('K', SymbolKind.Plain, 9, 30, 100),
            new('Q', SymbolKind.Plain, 6, 20, 72),
            new('J', SymbolKind.Plain, 5, 17, 60),
        ],
        Strips =
        [
            "KDJAHJKAHKQKAKJPLPJKQJPAQHAQSAJPJQHDBAQLKJKSP",
            "JQHKQPDKABAJADPKLQAJQKJHQAKLKJKQSKQKAWBAJPWQDQL",
            "JLPQAQHKQLKAJWQJKLHJLKPLHPJSAQKAJWHPDHBWQSJDJLQ",
            "DWKQPQDPLPWKLJAKHQPAJAQJKLAPASLJPAJWLQPBJHQBPJA",
            "QLSJLKQJLPLQDJQKPHAJAPJBLPLDLKJASKAKHQJLPAPLQJ",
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
        WholeWindowOnceIn = 7800,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
