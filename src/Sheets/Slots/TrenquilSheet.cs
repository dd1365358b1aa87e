namespace Zelk.Sheets;

/// <summary>The tea garden: a tile lies on every cell, and they are turned one by one. Four flowers, one on each reel but the first, open the free games.</summary>
public static class TrenquilSheet
{
    /// <summary>In free games each win turns all reels once more, and counts once more, up to this.</summary>
    public const int MostTimes = 5;

    public static readonly SlotSheet Sheet = new("1065", "Trenquil")
    {
        Face = new("🀄", 0x88B094, 0x2C4A3A),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "trenquil.pot" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 1, 5) { Games = [0, 0, 0, 0, 8], Words = "trenquil.flowers" },
            new('D', SymbolKind.Plain, 66, 265, 1200),
            new('H', SymbolKind.Plain, 45, 172, 660),
            new('L', SymbolKind.Plain, 32, 120, 450),
            new('P', SymbolKind.Plain, 29, 100, 385),
            new('A', SymbolKind.Plain, 16, 58, 186),
            new('K', SymbolKind.Plain, 16, 49, 160),
            new('Q', SymbolKind.Plain, 11, 35, 120),
            new('J', SymbolKind.Plain, 9, 29, 106),
        ],
        Strips =
        [
            "LKPJJKKKJQQAKQJAHDAQHLPLJDQAJAPJQKLPHAQDQKAJ",
            "SHPLWKQASKDKQJJJSHJSADKQKJPJQQDAAJALAQSQKKHPJLPLWQA",
            "SAQDQAKSLJAJKSAKQQJSQAJLJPQSQHWJJLPJKWAHKDDKAPHKQLP",
            "APKSAJDQHJQAJWJKSQQJDDPJKLASKKKJPPQJQASHAKWLQSHQLLA",
            "DLSHKJAPSKPLQJDQLAJHJQKAAQQDJPQJKSHJSLJSKKQPKAAQA",
        ],
        FreeStrips =
        [
            "JAJKQPJJHQAPJDQDKQJAAPLKKQHHJALALKKKLQPADQQJ",
            "JWQLQAWLQQKSAAKJHKDJAQJJHQLKJPPKQASKKDJSLJPDHQAAP",
            "JSQJADQPQKHQJLQAPLAASJLPSHJWKQALJAKKPKADDJQWHKQJK",
            "PAQSPQKWQJJDQPSKAJAHHAKQQAKPLKDQALASKHDJJJLWKJQJL",
            "JDQKJJJQAPKQPKJJJKLALKLJKAQKQSADSQHAQDHPAQAPSHL",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.93,
    };
}
