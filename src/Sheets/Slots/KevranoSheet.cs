namespace Zelk.Sheets;

/// <summary>
/// The ball on the savanna: animals dance, and cells turn wild or into them. Calabashes hide a prize each.
/// </summary>
public static class KevranoSheet
{
    /// <summary>What the dance brings, as spins tell it.</summary>
    public const int WildCells = 1,
        WildReels = 2,
        Both = 3,
        Changes = 4;

    /// <summary>What a calabash may hold, in bets, and how many of so many hold it.</summary>
    public static readonly (int Bets, int Share)[] Prizes = [(4, 30), (6, 26), (8, 20), (12, 12), (20, 7), (40, 4), (100, 1)];

    public static readonly SlotSheet Sheet = new("1047", "Kevrano")
    {
        Face = new("🦩", 0xF68E26, 0x5A220E),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "kevrano.flamingo" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 9, 15, 21] },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "kevrano.calabash",
            },
            new('E', SymbolKind.Plain, 35, 131, 525),
            new('Z', SymbolKind.Plain, 24, 83, 332),
            new('G', SymbolKind.Plain, 18, 61, 236),
            new('M', SymbolKind.Plain, 14, 48, 184),
            new('A', SymbolKind.Plain, 8, 28, 96),
            new('K', SymbolKind.Plain, 7, 24, 79),
            new('Q', SymbolKind.Plain, 5, 18, 61),
            new('J', SymbolKind.Plain, 5, 16, 52),
        ],
        Strips =
        [
            "MJGJEMGJQZQAJSZBKAMAQKKQAEMAZAQGQSKQJKGKJZJKEMQ",
            "MAMKJQGJBZAKJGGZAZQJGZBEGAAJEGQAGAQWZKJKQMEQQSA",
            "MQAKZQWMAMJGKSEJKZGMKEJBZQJGMKKEGQASZQJQAZQAGEAJ",
            "QZAGAGKEAJKJZAMSEMQAKGQZGEEZABAMQQWJBAMQAJKAZQK",
            "MZGQKMEMBJQJJAJGEJQEAKGEKJQAGEMSQAGJEZMGAMKQJSG",
        ],
        FreeStrips =
        [
            "JKASMJJZGAQMQKAJQMKZQMEZKGQEGJEQMZGKAJZAKGAE",
            "JEQJGWMJEMEQZAJGAGKAKKAGQQMZKQAZSQJKJGZAKWMMZE",
            "EGAJZKQKMGMEMSJKZQJGEQZKMMAWKZKQEQZJAGWSAJJQAGA",
            "MQAQKJMGGJAJEAMGZQMKJKKZEEQZAGWSGAKKAWQJJZEMQZ",
            "AQKZQKGKJZEAJJZEQJMMGAMAKMZQAAEKGQSKGJGJZEMQ",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.96,
    };
}
