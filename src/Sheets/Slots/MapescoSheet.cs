namespace Zelk.Sheets;

/// <summary>The sea chart: a light runs round the compass, and a treasure lies in its middle.</summary>
public static class MapescoSheet
{
    public static readonly WheelSheet Compass = new() { Pays = [('D', 12), ('H', 8), ('L', 6), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)], Treasure = 60 };

    public static readonly SlotSheet Sheet = new("1021", "Mapesco")
    {
        Face = new("🧭", 0x9C8450, 0x342814),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild), new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 40, 150, 600), new('H', SymbolKind.Plain, 26, 100, 400),
            new('L', SymbolKind.Plain, 20, 75, 300), new('P', SymbolKind.Plain, 18, 60, 250),
            new('A', SymbolKind.Plain, 10, 38, 125), new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 75), new('J', SymbolKind.Plain, 6, 20, 60),
            new('X', SymbolKind.Exit),
            new('B', SymbolKind.Scatter) { Games = [0, 0, 0, 1, 2, 3], Feature = SlotSheet.BonusGameFeature, Words = "mapesco.bottle" },
        ],
        Strips =
        [
            "KJADQJASKLQJPKQALAKKPAQSJPHHQKLPHKADKJAQJLQPB",
            "LAQHJQWJWAQALAHJQLPABHPKPPBKPJKLJDQJWSAKKDADKKQQ",
            "PLJWJAKLWJAPPKLKWAHKQHAQAJKKQAQDSQHDHAPSWQJLJBKD",
            "KKSQAKBWPPJQHAKLLBDJWKAAKWHAQAJHQKJALPPQQJPDJLQ",
            "LDKPSKJPSAJJBJKAAQPLPJQQHLQAALHDAKAKKJJQPHKQQK",
        ],
        FreeStrips =
        [
            "QJAHQJPDKLQJPKQALHKSLAQPLPHJAKKAHKDJAPDLJQJQ",
            "KJLAQLWJLJQAQKPSLJQWPAJLPQAADWHPKJQQDHPJDKAHKHK",
            "LLPPLJDJKKWPJASAJLKDHWQQAKJKQQAAQDHWJHPKHLPQAJ",
            "LKQPHSKWHQKQQKPAJLAAQPAKPJDAKHKWPJJLLQAWHJDDJJ",
            "DQJKLJKPHQAPDHLLKKJQJLPHJASQDJQHAAPQALKPAKJQ",
        ],
        Families = [new("DH", "mapesco.characters", 40), new("LP", "mapesco.weapons", 25)],
        WholeWindowOnceIn = 3000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
