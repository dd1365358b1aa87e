/*
 * Sets up a machine with two scatters, S and G, each with its own pays and its own table of games.
 * The data alone is kept here; turning cells and reels wild is not done in this class.
 */
namespace Zelk.Sheets;

/// <summary>The glasshouse: two kinds of blossoms, and pollen that turns cells and reels wild.</summary>
public static class QuilbeSheet
{
    /// <summary>
    /// G is rarer than S and lies on fewer strips: the third and fifth of Strips, and the first,
    /// third and fifth of FreeStrips, once on each. Three S stand for 8 games, three G for 12. W is
    /// confined to the middle three strips in both sets. FreeMultiplier is 2, so a free game's win
    /// of 50 counts as 100. The prizes for a whole window match the plain symbols by place, 180 for
    /// D down to 15 for J.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1040", "Quilbe")
    {
        Face = new("🌺", 0x8878D4, 0x2A2058),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "quilbe.wild" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 18], Words = "quilbe.pink" },
            new('G', SymbolKind.Scatter, 0, 0, 0, 4, 15, 60) { Games = [0, 0, 0, 12, 18, 25], Words = "quilbe.gold" },
            new('D', SymbolKind.Plain, 34, 120, 450),
            new('H', SymbolKind.Plain, 24, 85, 320),
            new('L', SymbolKind.Plain, 18, 65, 240),
            new('P', SymbolKind.Plain, 15, 52, 180),
            new('A', SymbolKind.Plain, 10, 34, 120),
            new('K', SymbolKind.Plain, 10, 30, 95),
            new('Q', SymbolKind.Plain, 6, 21, 75),
            new('J', SymbolKind.Plain, 6, 19, 62),
        ],
        Strips =
        [
            "LQPLKJQAHPJKDAKKPSHQJADAAKADHLPHJQJLPJQJQQK",
            "HLQHLAADKAQAQLJPWKHQKJKHJLDAJSJPQPAPJQKPKDJWQ",
            "JLPPAHQQAAKGJPSWQKDAAHPQJJLJJQPAJQKKLQHKKSWDLHD",
            "PKKAQKQLADDQJPPWLSPLQPADHJQQKHJAHLAJKQHKJJAJW",
            "AKHDAAQJLPQKJSKALJAAGQPPLHDKQHJKQJSQLPJJQKPHD",
        ],
        FreeStrips =
        [
            "QHQPLJDHKQHJLHGPKKJLPAPKSALQJLQDAAJDAQKJDHP",
            "KHHJHAPWPKAKJLJSLDQLHDAQJDPQPQKLJWAQPJDQAHLK",
            "JKLHWLAPDQHGAPAPLKKQKPJQPLJAHDDSQWHLKQHDAJJQJ",
            "PAAQDQJJHKLHAPHDKKQQKKDWJHJJPHLSJQAWLPQPDALL",
            "LSQPKQLAJQQAPHAQAPDLKJLLHHKQHJPAJKKDJDPGJHD",
        ],
        FreeMultiplier = 2,
        WholeWindowOnceIn = 7100,
        WholeWindowPrizes = [180, 110, 75, 55, 40, 30, 20, 15],
        Return = 0.965,
    };
}
