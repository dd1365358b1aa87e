namespace Zelk.Sheets;

/// <summary>The old library: a tall bookcase, whose upper shelves are shut until open books are found below them.</summary>
public static class DarveskSheet
{
    /// <summary>Shelves that are always open, and those above them that can be.</summary>
    public const int Open = 3,
        Shut = 3;

    /// <summary>For a book that is found when all shelves are open.</summary>
    public const int BookGames = 8;

    /// <summary>Shelves that are open already when the free games begin.</summary>
    public const int FirstFree = 1;

    public static readonly SlotSheet Sheet = new("1068", "Darvesk")
    {
        Face = new("📚", 0x6A3A22, 0x22100A),
        Rows = Open + Shut,
        PayBy = PayBy.Ways,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "darvesk.ink" },
            new('S', SymbolKind.Scatter) { Words = "darvesk.book" },
            new('X', SymbolKind.Lucky) { Words = "darvesk.shelf", IsDoor = true },
            new('D', SymbolKind.Plain, 4, 12, 38),
            new('H', SymbolKind.Plain, 2, 7, 22),
            new('L', SymbolKind.Plain, 2, 5, 16),
            new('P', SymbolKind.Plain, 1, 4, 13),
            new('A', SymbolKind.Plain, 1, 3, 7),
            new('K', SymbolKind.Plain, 1, 2, 6),
            new('Q', SymbolKind.Plain, 1, 2, 5),
            new('J', SymbolKind.Plain, 1, 2, 4),
        ],
        Strips =
        [
            "LJPQDQPAKJLKHKJQJKAHKQAKQJLAQHAQDKPKPLQJQLAHJADJPJ",
            "LQALQKJALASKDQJKPJAKPAQAQHAJPLDJKWJPHJKHJQPHQLKQJD",
            "LJQPHJHJKPAJAQAQJLKQPKASDQJKLHDPKAWAJHLQKJQAPLAKQD",
            "DAPKJKPHQAKQJQJPAJQAKHAKDQPKLJWDALHJHQAJQKLQPLSKLJ",
            "PQLAPKQPLHKDKJLPAJLJKQAHQKHQAQKQHAPJKDKJAPJASJDAQJ",
        ],
        FreeStrips =
        [
            "PJQAQJKJKQHJQJAKAPHLHJQAQKLDALKJQPHKQAPLPDKJDQKAL",
            "KJQALAHKJHAQHAKJPKLQJQPQHDJWALJPDKJAKLSLKPDQPAQJQ",
            "LJAJKJPAKJQHQLKQKLKJAHQADPDJKASWLQJQHPADHAQPAKLQP",
            "LQPWLAKQPSHQDKLJQKJPKAQJAJHKJPADHKAQLHDKLAPAKQJQJ",
            "AKAKJAQJAQKLHAPJASPKLQAQADHPQLQJKHKLDQJPJDKJQPKHP",
        ],
        FreeMultiplier = 1,
        Return = 0.94,
    };
}
