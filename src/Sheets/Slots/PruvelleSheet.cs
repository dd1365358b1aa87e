namespace Zelk.Sheets;

/// <summary>The jam kitchen: five reels, and a sixth of one cell, on which a jar fills.</summary>
public static class PruvelleSheet
{
    /// <summary>What the sixth reel shows, from an empty jar to a full one.</summary>
    public const int Jars = 4,
        FullJar = 3;

    /// <summary>Once in so many spins the jar is full, and in the free games.</summary>
    public const int FullOnceIn = 130,
        FreeFullOnceIn = 14;

    /// <summary>So many free games a full jar adds to those that are left.</summary>
    public const int AddedGames = 2;

    /// <summary>Once in so many rounds of the bonus game all jars hold plums, if the bet is high enough for the jackpots.</summary>
    public const int PlumsOnceIn = 24;

    public static readonly WheelSheet Shelf = new()
    {
        Pays = [('D', 12), ('H', 8), ('L', 6), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)],
        RowOnceIn = 14,
    };

    public static readonly SlotSheet Sheet = new("1063", "Pruvelle")
    {
        Face = new("🥄", 0x74246A, 0x2C0C2C),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 54, 215, 950),
            new('H', SymbolKind.Plain, 37, 142, 540),
            new('L', SymbolKind.Plain, 24, 93, 350),
            new('P', SymbolKind.Plain, 22, 76, 290),
            new('A', SymbolKind.Plain, 12, 44, 142),
            new('K', SymbolKind.Plain, 12, 37, 120),
            new('Q', SymbolKind.Plain, 8, 26, 92),
            new('J', SymbolKind.Plain, 7, 22, 80),
            new('U', SymbolKind.Lucky) { Words = "pruvelle.jar" },
            new('X', SymbolKind.Exit),
        ],
        Strips =
        [
            "KQAAPJPAKJJJKLDSAPJKKQADQAQLJQQHDPQJKLQHHJKLA",
            "QSDJJAPDJQPQKWLJKJAPAALADQKKHKLAWJQAKQQPJHJHQLK",
            "WKJDALPQJHQLQLQKKQPAJDKAQJKHPQAKKSJAAWJQDJJALPH",
            "PJALQAJSPKQKAWAHQLPQJDJQKAQKQHAJKAJKPHDJKWQLJDL",
            "ADJKJHJLHJLPAHDQAQKAQKQLJDJPSALQKAPJKQJQAKPKQ",
        ],
        FreeStrips =
        [
            "SHKPKLDQLDLAJJJAAJAQAPAQDHJQJDKQQKJKQPQPKLHJ",
            "PDKQQJQLHKAKAKWQLDLKJDPWPHJLWAKAQQJSAPJJQJAQHDJ",
            "AQJLAWHJQKPHPDJLDDJLAAQJQQJSAJDKHAKPKKWQQWPJLQK",
            "DPWKJSKKJLQJDPHKQJLQQJLQQPJJHJHAWAAKKADQALPQDAW",
            "KPPDPAPJAJAHQHLHDQJLJKKKDKJQJAQLQQQDSALQAKJJ",
        ],
        Pools = [new(1_000_000, 0.001), new(60_000, 0.002)],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
