namespace Zelk.Sheets;

/// <summary>
/// Fishing by lamplight: where the water moves three times, the net is cast, and every fish in it is paid.
/// </summary>
public static class OberluxSheet
{
    /// <summary>A cell of the net with nothing in it.</summary>
    public const int Empty = 255;

    /// <summary>What swims in the lake.</summary>
    /// <param name="Tenths">What one of them brings, in tenths of the bet.</param>
    /// <param name="Share">How many of them there are.</param>
    public readonly record struct Fish(char Letter, int Tenths, int Share);

    public static readonly Fish[] Lake = [new('D', 60, 2), new('H', 25, 6), new('L', 12, 12), new('P', 6, 16)];

    public static readonly SlotSheet Sheet = new("1053", "Oberlux")
    {
        Face = new("🎣", 0x1C4C50, 0x0A2024),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "oberlux.lamp" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20], Words = "oberlux.net" },
            new('D', SymbolKind.Plain, 40, 150, 600),
            new('H', SymbolKind.Plain, 25, 95, 380),
            new('L', SymbolKind.Plain, 19, 70, 280),
            new('P', SymbolKind.Plain, 16, 55, 220),
            new('A', SymbolKind.Plain, 9, 34, 115),
            new('K', SymbolKind.Plain, 8, 28, 90),
            new('Q', SymbolKind.Plain, 7, 23, 70),
            new('J', SymbolKind.Plain, 6, 18, 55),
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 3],
                Feature = SlotSheet.BonusGameFeature,
                Words = "oberlux.ring",
            },
        ],
        Strips =
        [
            "KDQLSQJJHPAKPJKAAHBKAQPHQKJAKAQLJPPDQLSKLQAJK",
            "AWHBWWPJDQKQSKPDJLJLQAQLAQKJDJKHJPQKAAHLPPBQKAAK",
            "WKAJAABLJLHJDQQQKLAQJPQLAQAKJWWAHPKKSHWPKDSJKHDP",
            "KPPALKWQQJHQJPAKDHPLKSJAPKQQJQJQWABKALBDWLKJAAH",
            "QPAKALQSKDJQKHAJSKPDQLJQAKLJHAQABQJHKJPPPAKLJK",
        ],
        FreeStrips =
        [
            "PLQLLQQLKJAKADPJKJDPLPKDQQHJJASKJAAQHAKHHQJP",
            "QQHADHLWLAWLKPPQKKPAQKJJLWAADKPJLJHDWJQQSKJAPH",
            "AKKDWJDJADWJPKAPALHQQQPHSLQPWLWJHJLALKQHKAJKP",
            "PHPJHHJWQJAALQJLKPQLKWKHKLADDAWKWQKSDAJPQKJPA",
            "PJDQDLHSLPKPHQHQPJJALPQJAJAQKKLQLAKKDJQHKJAA",
        ],
        WholeWindowOnceIn = 7600,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
