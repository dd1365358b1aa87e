namespace Zelk.Sheets;

/// <summary>The space station: stars fall on whole reels, and four fuel gauges rise and may pay at any time.</summary>
public static class ZELKStarSheet
{
    /// <summary>What a gauge holds, in bets, drawn anew for each game within its limits; and once in how many games it pays.</summary>
    public readonly record struct Gauge(int From, int To, int OnceIn);

    public static readonly Gauge[] Gauges = [new(2, 6, 110), new(8, 20, 700), new(30, 80, 5000), new(150, 400, 40000)];

    /// <summary>
    /// A rocket flies round the rings of the planet. In each round it may find fuel for one of the gauges.
    /// </summary>
    public static readonly WheelSheet Rings = new()
    {
        Pays = [('D', 9), ('H', 6), ('L', 4), ('P', 3), ('A', 2), ('K', 2), ('Q', 1), ('J', 1)],
    };

    public static readonly SlotSheet Sheet = new("1036", "ZELKStar")
    {
        Face = new("🚀", 0x2C2C5C, 0x141432),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "zelkstar.wild" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 30, 108, 400),
            new('H', SymbolKind.Plain, 22, 78, 290),
            new('L', SymbolKind.Plain, 16, 58, 216),
            new('P', SymbolKind.Plain, 14, 47, 168),
            new('A', SymbolKind.Plain, 10, 32, 105),
            new('K', SymbolKind.Plain, 8, 27, 86),
            new('Q', SymbolKind.Plain, 6, 19, 67),
            new('J', SymbolKind.Plain, 5, 17, 57),
            new('X', SymbolKind.Exit),
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1, 2, 3],
                Feature = SlotSheet.BonusGameFeature,
                Words = "zelkstar.rocket",
            },
        ],
        Strips =
        [
            "ADQPHQPQSDLQKJHDQKLAKAJAPJKJPBJKQLKQPAJAHJL",
            "PQAQPQDLWAPLKQJQSHKDJBPQKJPLAKHAJQKHABDKHAJJLJ",
            "KPQJQLSKJPQAHSLJKAJHJDAQPBADWAKPKAHLDQJPJQHKLQ",
            "LJKHAPALSDKJPHKJBPQJKQPDAJLHQWAQADBQJHJPKQLAQK",
            "BQJQPJKHQSLAKJAPAJKLPKQJAHDLQPADQJKLSAQHPJKD",
        ],
        FreeStrips =
        [
            "JLHJDQJPKLQPHADAJPJHALQSKQQADPLHDPLKAKJHQK",
            "PKKHDLJHPQALDPAJQLJAJAPDJHKJLPKHAQSKLQHQWDQ",
            "PDJKPDJAPLWHQLDPHKQLAJALQPHDSKLJQHQKAHQKJAJ",
            "HLQADPHJWJQLJHQPKHASKPLDAKAPQLJQHJKQDPLJKAD",
            "HKASJAQKHDLAQHKAKQLJPJHDPQJDPLKQDPLJAQHPLJ",
        ],
        Families = [new("DP", "zelkstar.crew", 40), new("HL", "zelkstar.machines", 25)],
        WholeWindowOnceIn = 4600,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.975,
    };
}
