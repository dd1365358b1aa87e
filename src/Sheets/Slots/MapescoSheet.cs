namespace Zelk.Sheets;

/// <summary>The sea chart: a light runs round the compass, and a treasure lies in its middle.</summary>
public static class MapescoSheet
{
    public static readonly WheelSheet Compass = new()
    {
        Pays = [('D', 12), ('H', 8), ('L', 6), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)],
        Treasure = 60,
    };

    public static readonly SlotSheet Sheet = WheelSheet.Machine(
        "1021",
        "Mapesco",
        new("🧭", 0x9C8450, 0x342814),
        "mapesco.bottle",
        [
            "KJADQJASKLQJPKQALAKKPAQSJPHHQKLPHKADKJAQJLQPB",
            "LAQHJQWJWAQALAHJQLPABHPKPPBKPJKLJDQJWSAKKDADKKQQ",
            "PLJWJAKLWJAPPKLKWAHKQHAQAJKKQAQDSQHDHAPSWQJLJBKD",
            "KKSQAKBWPPJQHAKLLBDJWKAAKWHAQAJHQKJALPPQQJPDJLQ",
            "LDKPSKJPSAJJBJKAAQPLPJQQHLQAALHDAKAKKJJQPHKQQK",
        ],
        [
            "QJAHQJPDKLQJPKQALHKSLAQPLPHJAKKAHKDJAPDLJQJQ",
            "KJLAQLWJLJQAQKPSLJQWPAJLPQAADWHPKJQQDHPJDKAHKHK",
            "LLPPLJDJKKWPJASAJLKDHWQQAKJKQQAAQDHWJHPKHLPQAJ",
            "LKQPHSKWHQKQQKPAJLAAQPAKPJDAKHKWPJJLLQAWHJDDJJ",
            "DQJKLJKPHQAPDHLLKKJQJLPHJASQDJQHAAPQALKPAKJQ",
        ]
    );
}
