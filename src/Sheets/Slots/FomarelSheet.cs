namespace Zelk.Sheets;

/// <summary>The bathtub at war: a light runs round its rim, and a tap pours out one multiplier after the other.</summary>
public static class FomarelSheet
{
    public static readonly WheelSheet Rim = new()
    {
        Ring = "XLKJDQUPXAJQHXLKJWQKPXAJQH", LuckyPays = [30, 22, 16, 14, 10, 8, 6, 5], FindOnceIn = 5,
        Pays = [('D', 12), ('H', 8), ('L', 6), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)],
    };

    public static readonly SlotSheet Sheet = new("1022", "Fomarel")
    {
        Face = new("🛁", 0xCBB8F4, 0x4A3C90),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild), new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 40, 150, 600), new('H', SymbolKind.Plain, 26, 100, 400),
            new('L', SymbolKind.Plain, 20, 75, 300), new('P', SymbolKind.Plain, 18, 60, 250),
            new('A', SymbolKind.Plain, 10, 38, 125), new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 75), new('J', SymbolKind.Plain, 6, 20, 60),
            new('X', SymbolKind.Exit), new('U', SymbolKind.Lucky) { Words = "fomarel.tap" },
            new('B', SymbolKind.Scatter) { Games = [0, 0, 0, 1, 2, 3], Feature = SlotSheet.BonusGameFeature,
                Words = "fomarel.boat" },
        ],
        Strips =
        [
            "AJAKAQPSJAKBPHLKJQHPJQLKPQAKALJQDJKSHKAQKLQDP",
            "BLHAQJASKWJWJLQJKJHKPLQAPAWQLKAKDPKAQJBPKHDQPQAD",
            "AQJKLADPKJWDWSJQKAHALJHPQKHKSKHQPLKWPBLQAJAQWAJD",
            "AKJQJPKJKAPBKHPQKJDWALHQAQSQKLJDPLWAKHABPWJQAQL",
            "AKQJBPQAKHQLPSKAPJLQKJASKJAKLKQPLQHJAJDKHAPJDQ",
        ],
        FreeStrips =
        [
            "LQJQKAHDJPJLQPJDLKHAJADAKLKPQJKQHQAPALSHPQKJ",
            "WLJQHAQAJPAKJAJLKDHQPLQKJPQJKLWDAHLPWDQPQAKSJHK",
            "WPAJKPJHKJAPQAKDALKSWQDPLAQKLJQKLDJWHJQPJHQALH",
            "WPKJKJHAQKSHPWALDJALAHJPQDWJQPKLKQPLDJQJKHKAQA",
            "DLQJLJPHLKJDAJLPAKQPJAHQAJDKQHALPQKQKHSKAPQJ",
        ],
        Families = [new("DH", "fomarel.characters", 40), new("LP", "fomarel.weapons", 25)],
        WholeWindowOnceIn = 3000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
