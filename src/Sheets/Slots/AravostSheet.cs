namespace Zelk.Sheets;

/// <summary>The frozen forest: ice targets hang above the reels, and where a scatter lies the archer hits the one over it.</summary>
public static class AravostSheet
{
    /// <summary>One over each reel, and one that waits for its turn over the last.</summary>
    public const int Targets = 6;

    /// <summary>What hangs there before a bet is first played, by its places in the lists below.</summary>
    public static readonly int[] FirstRow = [2, 0, 4, 1, 3, 5];

    /// <summary>Up to this place of both lists a target brings a prize.</summary>
    public const int BetCount = 6;

    /// <summary>What a target can hold: prizes in tenths of the bet, then free games, or in these the wild ones of <see cref="Frozen"/> and so on.</summary>
    public static readonly int[] MainGame = [2, 5, 10, 15, 30, 50, 200, 8, 10, 15],
        FreeGame = [2, 5, 10, 15, 30, 50, 200, Frozen, Reaching, Strewn];

    /// <summary>Stays wild until the free games end; fills its reel; falls on cells anywhere.</summary>
    public const int Frozen = 1,
        Reaching = 2,
        Strewn = 3;

    public static readonly SlotSheet Sheet = new("1042", "Aravost")
    {
        Face = new("🏹", 0x86B4CC, 0x1C3A50),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "aravost.bow" },
            new('S', SymbolKind.Scatter) { Words = "aravost.target" },
            new('D', SymbolKind.Plain, 27, 100, 400),
            new('H', SymbolKind.Plain, 17, 66, 260),
            new('L', SymbolKind.Plain, 14, 50, 200),
            new('P', SymbolKind.Plain, 12, 40, 160),
            new('A', SymbolKind.Plain, 7, 24, 80),
            new('K', SymbolKind.Plain, 6, 20, 65),
            new('Q', SymbolKind.Plain, 4, 16, 50),
            new('J', SymbolKind.Plain, 4, 13, 40),
        ],
        Strips =
        [
            "DAKALHQALKKJKKLLKJJJLJJQAAAPHPHKQAKAJKHPPQQPJAPQQPHLPAKAKJQKKPHKQLDAJKPQQKSQJDQDQAJAL",
            "QLKHKDPJQAWAKLQDQPAPKAQDALAKPJQAHJDKAQAJKJWPKPQWJAJKHLQWLWLJPJAKJHQPQLDLWHKJAPSAQKQDPAHKQKJ",
            "KDAPJAKLHSDJKJKAQJQKHJQAKWAPLAHAPQDHPKALJAKAKLWHQLPHJWAQDKWQWKAQLJPKQPWHWALJQJDPLQKAQHWKJDJ",
            "JDQKPHPJAJKSLPQJAQKPDPJAKHQJHQALWALAPLAJWKDQAQJHDAKPAQLQLQJAWAPQKQHKLWKPJKQJKALKPQWKHJWAK",
            "PAQDJLAQLQKJAQKJAHSLPHKLKQPLQAJHDPQPJQADQPKQAQKPQKJPJKAKQAKLJAJAJKJKHJPAKLKQDAHLJKHKPAJ",
        ],
        FreeStrips =
        [
            "QDALSKJKQALQPJLKQDPAQJKJLKSHDPQAPQAJAPHLHKJHJ",
            "QKLPJAKDAPQAPLKDADQHAJQWHJLJQLSHPKJPJKQHJLKSQA",
            "AQJQHPSDJLAKQAKHJKQLKAWDAKLAPJSJPLQHJPHPQJDLK",
            "JHPQKLDAJAKALDKSWJQKLAKJHPAJPDHQKPJKQJPASHQLQ",
            "AJDAKLJLQHALSKPDPLQJLQAQHSKAPJPQPJDKQJHJHAKQK",
        ],
        FreeMultiplier = 1,
        Return = 0.95,
    };
}
