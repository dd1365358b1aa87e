namespace Zelk.Sheets;

/// <summary>
/// Gardens on a vine above the clouds. The reels are twelve rows tall, and the player sees three of them: those of the floor that he
/// has climbed to.
/// </summary>
public static class GoldenVorrishSheet
{
    public const int TopFloor = 9;

    /// <summary>So many beans on the three reels in the middle turn to gold.</summary>
    public const int GoldenBeans = 9;

    /// <summary>What a basket holds, by its result, in bets; the first is empty.</summary>
    public static readonly int[] Baskets = [0, 8, 15, 30];

    /// <summary>By what a golden egg multiplies what was gathered on its path.</summary>
    public static readonly int[] Eggs = [1, 2, 3, 5];

    public static readonly SlotSheet Sheet = new("1046", "GoldenVorrish")
    {
        Face = new("🥚", 0xFFF0A4, 0x6E5418),
        Rows = 12,
        Seen = 3,
        BonusScenes = 2,
        HasBonusChoice = true,
        Attachments = [],
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "goldenVorrish.pod" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 14, 18], Words = "goldenVorrish.sprout" },
            new('P', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "goldenVorrish.signpost",
            },
            new('B', SymbolKind.Plain, 17, 50, 170) { Rank = "Five", Words = "goldenVorrish.beans" },
            new('H', SymbolKind.Plain, 50, 190, 850),
            new('E', SymbolKind.Plain, 32, 112, 420),
            new('C', SymbolKind.Plain, 23, 80, 290),
            new('R', SymbolKind.Plain, 18, 58, 235),
            new('A', SymbolKind.Plain, 11, 34, 118),
            new('K', SymbolKind.Plain, 9, 28, 100),
            new('Q', SymbolKind.Plain, 7, 22, 80),
            new('J', SymbolKind.Plain, 6, 18, 66),
        ],
        Strips =
        [
            "BAQSKCKACKRAQEKJRJKPSAAJRQQJCKQJEBHQAJERJQKJHA",
            "JCQSREJHQQJQJWKAAQKCAQJRKAEBBBBBBBBBBKWKRJPAKCAJHWP",
            "BBBBBBBBBBAQPRJKKHWQACAJWJAKSJJKSCQJRKQKEAHEJCWAQRQ",
            "ESEKJWKQRQAJAEJQCKARJKACQCAPJAKRRQHPKHBBBBBBBBBB",
            "CEAQCRJWPQECKABSQRJQJCHKHRHKQKJKAASBCKRAREEJAQJ",
        ],
        FreeStrips =
        [
            "EJRJQAKAJRKEQCHJRSQBJAHQQKAEJCKCKRBAQKACH",
            "CAJQREKKACJQSAJRECKQAHJKHEQWQWKQWJBBBBBAKRHCJ",
            "RWREEJKCQQAHQKJAJWQHAKCJKJKHCSKJBBBBBQACEAQRW",
            "JQJQEJCSACBBBBBWQRQKEKHCKWRHAEJRAWHCEKQKJRAA",
            "CKWRKCSAEARJHECHQKQEHJQRARJAJCBJABQEKKRWCQW",
        ],
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
