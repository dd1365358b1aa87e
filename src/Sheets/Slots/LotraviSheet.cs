namespace Zelk.Sheets;

/// <summary>The tapestry: a golden thread runs along its border.</summary>
public static class LotraviSheet
{
    public static readonly WheelSheet Border = new() { Pays = [('D', 15), ('H', 9), ('L', 7), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)] };

    public static readonly SlotSheet Sheet = new("1020", "Lotravi")
    {
        Face = new("🦄", 0xE6D6B0, 0x6A3428),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild), new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 40, 150, 600), new('H', SymbolKind.Plain, 26, 100, 400),
            new('L', SymbolKind.Plain, 20, 75, 300), new('P', SymbolKind.Plain, 18, 60, 250),
            new('A', SymbolKind.Plain, 10, 38, 125), new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 75), new('J', SymbolKind.Plain, 6, 20, 60),
            new('X', SymbolKind.Exit),
            new('B', SymbolKind.Scatter) { Games = [0, 0, 0, 1, 2, 3], Feature = SlotSheet.BonusGameFeature, Words = "lotravi.spindle" },
        ],
        Strips =
        [
            "PQAAPLSLALJAQDHJKPBLAKQPQKHQSKKJJAKJHQQPDJKKA",
            "QKKLHJPQDJAHPKQJAKKAAJWWQQSKWPABLHPDLJAJBQADPQLK",
            "KPDAHASJQLWQAAHPKKQJQWQKJKALAWQDBLHJWALPDKHPSKJJ",
            "LKHKALAWPKJQJQLPPBQQHASDJWQKKQAJAJLBAPPDJKAHKWQ",
            "ABALHQPHJAAQLDKSJPPKJKKQJAKLJJQQKKHSPKDLQJAAPQ",
        ],
        FreeStrips =
        [
            "PQAAPLDLALJAHHLJKQDHPKQPJQAKJKQJJAKJHSQPDLKQ",
            "WQQWLHJPQHJALPKQJAPKKAJQSWJQLDLLDAJHAKPAJDKKQPH",
            "KPHKLALJJPPQAAHPWKQJDQJKJKAPJLQHALSJDAQDHLWWQK",
            "QQPKHKALKPPQJWLQJAPHWQWLDHJKQKSAHJDAJLPJKJDAKA",
            "HAQPAHAPLQPAJDKQHPKAJLAJQQLJJKQJPLDSKKDLKQHJ",
        ],
        Families = [new("DH", "lotravi.characters", 40), new("LP", "lotravi.weapons", 25)],
        WholeWindowOnceIn = 3000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
