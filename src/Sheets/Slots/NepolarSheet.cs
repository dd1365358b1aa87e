namespace Zelk.Sheets;

/// <summary>The ice-cream parlour: nine cups that fill by themselves, and three kinds of party.</summary>
public static class NepolarSheet
{
    /// <summary>So many scoops fill the glass; the next game is a party.</summary>
    public const int Scoops = 5;

    /// <summary>What the crowns of a crown party win, the greatest first: from so many on, so many bets.</summary>
    public static readonly (int Crowns, int Bets)[] Awards = [(9, 250), (7, 30), (5, 6)];

    /// <summary>By what a free game may multiply its wins.</summary>
    public static readonly int[] Times = [2, 3, 5];

    /// <summary>What the large cup turns through: only what can fill a window. In free games the better ones come more often.</summary>
    public const string LargeStrip = "JQKAJCQMKJARQKJCAQMJKBQAJKCQ",
        FreeLargeStrip = "JMQCKRAMJCBKQMRACKMJRQCABMKC";

    public static readonly SlotSheet Sheet = new("1048", "Nepolar")
    {
        Face = new("🍨", 0xA6F2D4, 0xB0386A),
        HasCellReels = true,
        Lines = SlotSheet.FiveLines,
        Attachments = [],
        Symbols =
        [
            new('W', SymbolKind.Wild, 0) { Words = "nepolar.sundae" },
            new('S', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 10],
                Rank = "ScatterB",
                Words = "nepolar.crown",
            },
            new('B', SymbolKind.Plain, 60),
            new('R', SymbolKind.Plain, 32),
            new('M', SymbolKind.Plain, 20),
            new('C', SymbolKind.Plain, 12),
            new('A', SymbolKind.Plain, 6),
            new('K', SymbolKind.Plain, 4),
            new('Q', SymbolKind.Plain, 3),
            new('J', SymbolKind.Plain, 2),
        ],
        Strips =
        [
            "WARQKMQKKQKAMCSCJASCQKJWJJRAJJCMJJAWQBQKBQSR",
            "SJAJQWJKKKCQKWAQMARBSMWJCJQKJBCMRJQQQRCJSAAK",
            "KASACMJWKKAQWMJQKCSMKJWCQACRQRJBRSAJJQQJBQKJ",
        ],
        FreeStrips =
        [
            "QSCCWCAMWJKJQBQARCMJRKMBQKAKQJJWRACKMWSJRAWB",
            "QQKWCJJBWJQMCKJKRARRQWBKQSWJJKSBARACAMAWMMCC",
            "QQWBRASCJRWKAMCMKKCCJRRASWBJQKWQJMJQCWJBAAKM",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 450,
        WholeWindowPrizes = [0, 0, 0, 0, 2, 2, 1, 1],
        Return = 0.94,
    };
}
