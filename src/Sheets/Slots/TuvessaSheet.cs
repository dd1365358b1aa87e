/*
 * Sets out one machine as fixed data: its symbols with their pays, five strips for the paid spins
 * and five for the free games. The title turns on the symbol M, which Cloth names by its place in
 * Symbols counted from one: W is 1, S is 2, M is 3. A symbol put in ahead of M shifts that place,
 * and Cloth has to move with it.
 */
namespace Zelk.Sheets;

/// <summary>The tailor's workroom: folded cloth lies on the reels, and all of it becomes the same symbol.</summary>
public static class TuvessaSheet
{
    /// <summary>The number of the folded cloth.</summary>
    public const int Cloth = 3;

    /// <summary>
    /// M has no pays of its own. In paid spins it lies only on the first two strips, as one run of
    /// three; every free strip holds it, in runs of three to six. In the two lists of S the place
    /// is the count, so three S pay 2 and bring 9 games.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1029", "Tuvessa")
    {
        Face = new("👗", 0xF8C4CE, 0x7A2A50),
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 9, 13, 18] },
            new('M', SymbolKind.Lucky) { Words = "tuvessa.cloth" },
            new('D', SymbolKind.Plain, 45, 180, 900) { Rank = "Queen" },
            new('H', SymbolKind.Plain, 32, 110, 450),
            new('L', SymbolKind.Plain, 24, 80, 320),
            new('P', SymbolKind.Plain, 18, 64, 250),
            new('A', SymbolKind.Plain, 11, 40, 140),
            new('K', SymbolKind.Plain, 11, 36, 120),
            new('Q', SymbolKind.Plain, 7, 27, 90),
            new('J', SymbolKind.Plain, 7, 22, 70),
        ],
        Strips =
        [
            "KLQSQHQPJKDSDLQKLHAKLPJMMMQPJKQKHQJKJKJPQAHJ",
            "ALAJMMMDJAKAKDWHPHQPKWKALSHLDJHJQKHQAJQJPAHAK",
            "KAKALAQHJKPAJADKAWHSKJQHPQPJDKQDHPJLJLAWLJQS",
            "QPJAJWDQKJAKLQJAQJKQDJAJLAQLAPJHPHKSWKDLQKDH",
            "PALAQJAHJLHJPHKQDJKDLQPDKJLDKQLSJQDHAQKSQJAH",
        ],
        FreeStrips =
        [
            "DHAHKQHLJHPAKQPDLAPMMMMMMQJKJSDPLKLAJQ",
            "JAKJQPLQHKSAJMMMMHWLQLDLKMMMMPDJPAQPKADH",
            "KJDAMMMJLQKQADMMMLDKHPHJWLQKQPJAHSPAWLP",
            "LJMMMADLKSDPWHAJAJLDKPQMMMKQHAPHPQKJLQ",
            "AKQHLPHLPDHKQJQSPJQJLDKPHAJADKAMMML",
        ],
        FreeMultiplier = 2,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
