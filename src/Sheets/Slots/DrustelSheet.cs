namespace Zelk.Sheets;

/// <summary>The locksmith's workshop: each key opens one padlock, and behind the last of them stand four safes.</summary>
public static class DrustelSheet
{
    /// <summary>What is behind the padlocks, in bets. A rusty one breaks the key.</summary>
    public static readonly int[] Locks = [1, 1, 1, 2, 2, 2, 3, 3, 5, 10, Rusty, Rusty];

    public const int Rusty = 0;

    /// <summary>The safes: one of them says how many times all padlocks count.</summary>
    public static readonly int[] Safes = [2, 2, 3, 5];

    public static readonly SlotSheet Sheet = new("1041", "Drustel")
    {
        Face = new("🗝️", 0x8E9EA4, 0x2A343C),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20], Words = "drustel.lock" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 4, 6, 8],
                Feature = SlotSheet.BonusGameFeature,
                Words = "drustel.chest",
            },
            new('D', SymbolKind.Plain, 40, 150, 600),
            new('H', SymbolKind.Plain, 26, 100, 400),
            new('L', SymbolKind.Plain, 20, 75, 300),
            new('P', SymbolKind.Plain, 18, 60, 250),
            new('A', SymbolKind.Plain, 10, 38, 125),
            new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 75),
            new('J', SymbolKind.Plain, 6, 20, 60),
        ],
        Strips =
        [
            "QPJLBPJKADSHQHKPDQJAQJPHAKQJAQLALKAKPLKJSKQKA",
            "LJPBJKPAQJWAKHQDLHSKQAJLPAQLAJDWAJDHKAQPBQKPKWQK",
            "DAWLSKAQBAJKAJWPJHJQHKLJWWKLDQKLQSAHADKQJHAPKPQP",
            "AKHJPKWQWKAKPJLPKLABKQAPQDWAJHJLKHJQSDQJPABQAQL",
            "JKPJPQJKPALSALKJQKHSAJHQAKDJAQLQLAKJQKBAPQKPHD",
        ],
        FreeStrips =
        [
            "AKPLHALQJSDAPDAQJQDQJKHQKHLPAKHQLQJKJKPJPAJL",
            "KJLPSDHJLHJQADKQPLAQKPHKQHPKJQJLAQWQJKJAWAPLDA",
            "JHPQLWSQAKJALAKQAPJPQKLJPAKJDWLKJHPQKAHJHDQDL",
            "PKPALSQDPDPJAHJHWJQKJWLKQKALKHKLADJQHJQAJAPKQ",
            "QPALDQPHQPJQHQJLHLPHADJALKJKAQJPKJKSLQKADKAJ",
        ],
        WholeWindowOnceIn = 4000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.96,
    };
}
