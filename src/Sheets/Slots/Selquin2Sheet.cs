namespace Zelk.Sheets;

/// <summary>
/// The porcelain workshop: the kiln turns cells into ware, which fills jars until one of them brings its treasure.
/// </summary>
public static class Selquin2Sheet
{
    /// <summary>So much ware fills a jar.</summary>
    public const int JarHolds = 18;

    /// <summary>The symbols that are collected, each in a jar of its own.</summary>
    public const string Ware = "DHLP";

    /// <summary>What a full jar brings in whole bets, drawn anew each time; the upper limit is never reached.</summary>
    public static readonly (int From, int To)[] Jars = [(120, 200), (70, 120), (40, 70), (20, 40)];

    /// <summary>What the gilded lids bring in whole bets.</summary>
    public static readonly int[] Lids = [50, 20, 10, 5];

    /// <summary>Where lids can lie, row by row. Each bet above the lowest opens one of them.</summary>
    public static readonly int[] LidCells = [6, 13, 8, 11];

    public static readonly SlotSheet Sheet = new("1035", "Selquin2")
    {
        Face = new("🏺", 0xF2F7FC, 0x1C3F9A),
        Rows = 4,
        Lines = SlotSheet.TwentyFiveLines,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "selquin2.dragon" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 8, 12, 20], Words = "selquin2.kiln" },
            new('D', SymbolKind.Plain, 22, 64, 180),
            new('H', SymbolKind.Plain, 17, 50, 140),
            new('L', SymbolKind.Plain, 13, 38, 105),
            new('P', SymbolKind.Plain, 11, 30, 85),
            new('A', SymbolKind.Plain, 6, 18, 60),
            new('K', SymbolKind.Plain, 5, 15, 50),
            new('Q', SymbolKind.Plain, 4, 12, 40),
            new('J', SymbolKind.Plain, 3, 10, 36),
        ],
        Strips =
        [
            "JAQLKJKJDQKQAKLQPAQKAKADHLAQPJHKLAQJSJPQDJHAPK",
            "KAHAWALKAHJPKQJQADKLKWQJWDKPHQAKSPJLJKJQJADQLQJAPQ",
            "PKJALDKAWAPJQKJKSQJWLHAJAQKPLDKJKJAHLAQJDQSPQKQWAQH",
            "QAQKJLAWAKJKPDAKJWPQJLJHDALQKAKHJWJSPLHQPAJQKQDAQK",
            "PKJDALAKQKJPJAQJSLQAQAJQKQAJDHKPQKAKHLPJQSHKLAD",
        ],
        FreeStrips =
        [
            "JPAJKDHPLQKQJSQAAJQPALKHALPQHKJQHQAKJPKAKDKLAJD",
            "DPQJQKAPJAJHKQJQJHLQKWPJLHDKLPSKLADKAHPQWJAKAQKAQW",
            "KAAJDAJPHQKQHQAJLHPJAJWKDQKLWPKAWJKLSAPLJQAQHKPJDQ",
            "PKJDPSAKHJLAPDQLQPWAHJKJKJAHJQDJPKQKQAQWQWLKAQALH",
            "QKQKHLKJQPLAHKADKJQAQJLPAKQAJQJPLHKPSAJDAHJDKAP",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };

    /// <summary>How many lids are open, and places for them. In the highest room the lowest bet has one, too.</summary>
    /// <param name="bet">Its number in that room.</param>
    public static int OpenLids(int room, int bet) => Math.Clamp(room == Rooms.All.Length - 1 ? bet + 1 : bet, 0, LidCells.Length);
}
