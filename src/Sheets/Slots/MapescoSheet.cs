/*
 * Keeps the figures of a reel machine and of the compass beside it, in two fields that are set
 * once and do not know of each other. WheelSheet.Machine builds the reels from bare lists, so the
 * order of its arguments matters.
 */
namespace Zelk.Sheets;

/// <summary>The sea chart: a light runs round the compass, and a treasure lies in its middle.</summary>
public static class MapescoSheet
{
    /// <summary>
    /// Unlike the prizes, which are found by letter, the treasure stands apart and is worth five
    /// times the best of them: 60 against 12 for D.
    /// </summary>
    public static readonly WheelSheet Compass = new()
    {
        Pays = [('D', 12), ('H', 8), ('L', 6), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)],
        Treasure = 60,
    };

    /// <summary>
    /// Both sets of strips keep W off the first and last reels, so a line always starts from an
    /// ordinary symbol or a scatter, or from B in the first set.
    /// </summary>
    public static readonly SlotSheet Sheet = WheelSheet.Machine(
        "1021",
        "Mapesco",
        new("🧭", 0x9C8450, 0x342814),
        "mapesco.bottle",
        new('S', SymbolKind.Scatter, 0, 0, 0, 2, 7, 30) { Games = [0, 0, 0, 10, 16, 24] },
        [
            [42, 160, 700],
            [24, 90, 350],
            [22, 80, 320],
            [19, 68, 270],
            [9, 32, 108],
            [8, 27, 88],
            [8, 26, 84],
            [6, 20, 66],
        ],
        [
            "AQPJKPQHAKLAQKJKAKJQSKALHPJLJQBPDAKQPJQDSALHK",
            "AKJQKBJLAKQJQHAKDPLASAQLPHAWBKQWJKPQWJQKPDAJPDHL",
            "AKAKAHQLAKHAQPJWKBSWKPJQAJQLQHJDKLPJWDSQPKADWJHL",
            "AKLPJKQAKJHKDWAJQJPADQLPKQBKAPLKWQHBJALPHWJQAQS",
            "JKQJQAKSKPLAJAKQJQAPAQHQPAHPLKPLKJHBSQDKJLJKAD",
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
