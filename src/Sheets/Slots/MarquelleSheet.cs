/*
 * Holds the department store's symbols, pays and three sets of strips: ordinary, free and
 * gold-wrapped. Which set a reel turns through is decided by the code that spins it, as nothing
 * here chooses.
 */
namespace Zelk.Sheets;

/// <summary>The department store on a late Saturday: reels wrapped in gold, and a register that rolls a prize.</summary>
public static class MarquelleSheet
{
    /// <summary>
    /// The gold strips have no S, Q or J, so a wrapped reel shows only wilds and the better
    /// symbols. They also put W on the first reel, where the other strips have none, so a line may
    /// begin with wilds. LinePays.Of then compares two readings: with Fewest at 3, W W W W K is
    /// five K for 92 or four wilds as D for 136, and the 136 is paid.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1052", "Marquelle")
    {
        Face = new("🛍️", 0x8E5C78, 0x36182C),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "marquelle.parcel" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 9, 11, 14] },
            new('D', SymbolKind.Plain, 34, 136, 680),
            new('H', SymbolKind.Plain, 24, 82, 340),
            new('L', SymbolKind.Plain, 18, 61, 240),
            new('P', SymbolKind.Plain, 14, 48, 190),
            new('A', SymbolKind.Plain, 9, 32, 108),
            new('K', SymbolKind.Plain, 9, 29, 92),
            new('Q', SymbolKind.Plain, 6, 21, 70),
            new('J', SymbolKind.Plain, 6, 17, 58),
        ],
        Strips =
        [
            "LQKAQHJPKPHPQKPKHJHJPQASPKDQJKPHLJSJDKQPAQJQ",
            "QAPLPKHJLADAQKWLALHKAJQLSLPLJPALHJKDJKAPJAJA",
            "QAKLKJDPKQAQJDWDASJAQSQLHDPKQPLALJALJQALHJQH",
            "KJQDJHAHJPJHQSALKPJPHQJLQJPJPKJQKDHPWLPQKDHA",
            "PHLJDADALPDQJQHJPQSKJLKHAQLQJPLSKQDHDQPLKLAH",
        ],
        FreeStrips =
        [
            "HJPADJLKQASJHDAJKQPKLHQJQKPQPJLDHALAQK",
            "JHAKHJAJDLKPQALJKWQKJDJQAPLKQDPSPLHQHAW",
            "WKDQPHWQALAPALHQADKJSDHQKHLQJLPJPKJKAJD",
            "JKQAPKHJPLKWJPQJLHJAWADKLKDHAQSJQLPAQDH",
            "SQHDJPLKPQKALJLHKAQDJLHAHJKPQAJQDKPJAQ",
        ],
        // What a reel turns through that is wrapped in gold.
        Modes =
        [
            [
                "HPWLADLPHLPDLKHPWPHDLAKHWD",
                "WALDLDAHWHPLPWDLHWHPDKWHPKLP",
                "LHDPDPHPWPLAWLDHWHKLWLPKADHW",
                "PWPLAHDWADHWPLDLDLPWLHKHPWHK",
                "LKAHLPHDHDLPWHPDPWLHDAKLWP",
            ],
        ],
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
