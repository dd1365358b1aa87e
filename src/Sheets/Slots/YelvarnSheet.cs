namespace Zelk.Sheets;

/// <summary>The bee meadow: groups vanish, wins in a row count more and more, and every flower is gathered.</summary>
public static class YelvarnSheet
{
    /// <summary>So many wins in a row bring the next multiplier.</summary>
    public const int WinsPerLevel = 2;

    /// <summary>So many wins in a row bring this many bets beyond what they pay.</summary>
    public const int AllCombo = 7,
        AllComboBets = 25;

    public static readonly int[] Multipliers = [1, 2, 3, 5];

    /// <summary>Clovers, poppies and cornflowers are gathered from spin to spin: so many of a kind bring so many free games.</summary>
    public static readonly (int Flowers, int Games)[] Baskets = [(50, 6), (50, 8), (30, 10)];

    public static readonly SlotSheet Sheet = new("1064", "Yelvarn")
    {
        Face = new("🐝", 0xA8DA4C, 0x46741A),
        Rows = 5,
        PayBy = PayBy.Groups,
        Fewest = 5,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "yelvarn.wild" },
            new('S', SymbolKind.Scatter) { Words = "yelvarn.clover" },
            new('T', SymbolKind.Scatter) { Words = "yelvarn.poppy" },
            new('U', SymbolKind.Scatter) { Words = "yelvarn.cornflower" },
            new('H', SymbolKind.Plain, 13, 22, 38, 60, 112, 224),
            new('B', SymbolKind.Plain, 10, 17, 28, 45, 78, 157),
            new('V', SymbolKind.Plain, 8, 12, 20, 34, 58, 112),
            new('L', SymbolKind.Plain, 7, 10, 16, 26, 45, 90),
            new('A', SymbolKind.Plain, 4, 7, 11, 18, 31, 58),
            new('K', SymbolKind.Plain, 4, 7, 10, 16, 27, 52),
            new('Q', SymbolKind.Plain, 3, 4, 8, 12, 22, 43),
            new('J', SymbolKind.Plain, 3, 4, 7, 11, 20, 38),
        ],
        Strips =
        [
            "VVVBBBAAAHJJVQQQAAAJKKKLKBBBHQQAAAJJSQQLLLAJHHVVVAAAJJA",
            "LLLVVKJJJKQQJJJKKKJJVAAATJLBBAAJKLLLJJALBBBHJJKJJLJJLLL",
            "KKKBBBVVVQJJAAALLJJHWHHKHHHLLKKVVHJVVLLULKKQHHHKLKKVKKKQ",
            "JJJQQJLLLVVVAQALLLVVLLLBBBLAAAQQAASALLBAAAJJKKKVVVAAAQQ",
            "LJJJBHHHAJJKABBVAAHHHBVVTVALBQHHHKKHHVVVAAHHQJHJJJBBBAL",
        ],
        FreeStrips =
        [
            "KKKLLVSVAQQKLLLKKKLKKHHHAAALLLAVVVKKVJJLLLQQBBBQQQJJJQQ",
            "QQQAAAQQBBHKKKJQQBKKKJJJLHWHHAAAVVVQTQQHHJQJJJVVVQQVVVLL",
            "JJAAQLLLQQQJJJAAALBBQQQAAKBAJJJLLLJJJUKKJJHHQBBVVQAAAWKK",
            "JJJKKJLLLJAJJJQQQHJQVVVKJJBLLBVVHSHKKKLAAHHHWKKLLLJKAAAJ",
            "LLQQKKKQQBBKKKAAALLLQQQVVTVQBBBAJKKKAAAVVLQAAALVVHAQQQL",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.93,
    };
}
