namespace Zelk.Sheets;

/// <summary>The glass palace: mirrors grow over whole reels, and three keys open one of two halls full of them.</summary>
public static class SandevoSheet
{
    /// <summary>Who looks out of a mirror. The princess ends the queen's game, the sand that of the princess.</summary>
    public const int Queen = 1,
        Princess = 4,
        Sand = 5;

    /// <summary>How many mirrors stand in the queen's hall, and in that of the princess.</summary>
    public static readonly int[] Mirrors = [5, 10];

    public static readonly SlotSheet Sheet = new("1056", "Sandevo")
    {
        Face = new("🪞", 0xF0B468, 0x80405E),
        HasBonusChoice = true,
        BonusScenes = 2,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "sandevo.mirror" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "sandevo.key",
            },
            new('N', SymbolKind.Plain, 62, 231, 924),
            new('P', SymbolKind.Plain, 43, 146, 585),
            new('C', SymbolKind.Plain, 31, 108, 416),
            new('G', SymbolKind.Plain, 25, 85, 323),
            new('A', SymbolKind.Plain, 14, 49, 169),
            new('K', SymbolKind.Plain, 12, 42, 139),
            new('Q', SymbolKind.Plain, 9, 32, 108),
            new('J', SymbolKind.Plain, 9, 28, 92),
        ],
        Strips =
        [
            "JJQNCGGKPJPSBAJKSKAQPNKQAGGNNQJQCQKJCJCQGCPAKAA",
            "PBAGAGGPNKPWKQCNJKSKNPQCJQQQJKJQNJGAGJCCAKBACAJ",
            "AKPNPCASKJCNWQQBPPAQKAGJCQNGJGJAJCKKGKJASCQJNGQQ",
            "PJQJPQJJBJAQGPKAQCNQAAKCQSNCNCGGABAKNPCGWJJGKKK",
            "KQKQJKJKCSGAQNPPSGACJJACQAQNJBQKJGGNPPGCCNAAJKQ",
        ],
        FreeStrips =
        [
            "JACKQJKPQCPQAPQCGJQKAKJGSJCJKAGNAQAPNNKGGPCN",
            "JJGPKPKANGNJCAAPNWAKQKWJQACPACKCQGQCGSNJJQGQPK",
            "QPAKPCQJAKWNJCNGSJJKCPNGASACWNGKQGPJPAQQAJCKQKG",
            "PGNPACCKAJGCJQNKJKPAAJGJWQGQNKKQQAPCAGKCJNWPQS",
            "NGAGACCGKKJKSQQKJAKCAQNQQNQPCJPAJCPJJAKPNGPG",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
