/*
 * Describes one machine as a single fixed sheet that callers read and share. HasCellReels marks it
 * as one whose cells turn by themselves, yet the symbols still come from five strips, one set for
 * paid spins and one for free games. Strips refer to symbols by letter, so a letter has to be in
 * Symbols before a strip may use it.
 */
namespace Zelk.Sheets;

/// <summary>The diving boat: fifteen portholes that turn by themselves, and divers who turn whole columns wild.</summary>
public static class UlmarroSheet
{
    /// <summary>
    /// W lies on the three middle strips alone, in both sets, so the outer columns get none from
    /// their strips. The eight window prizes match the eight plain symbols in number, and both run
    /// from the highest down; keep them in step when a symbol comes or goes.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1038", "Ulmarro")
    {
        Face = new("🐋", 0x0A5E78, 0x05222E),
        HasCellReels = true,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "ulmarro.wild" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 6, 9, 12] },
            new('D', SymbolKind.Plain, 30, 100, 400),
            new('H', SymbolKind.Plain, 20, 75, 280),
            new('L', SymbolKind.Plain, 16, 60, 200),
            new('P', SymbolKind.Plain, 14, 48, 170),
            new('A', SymbolKind.Plain, 10, 32, 110),
            new('K', SymbolKind.Plain, 10, 29, 90),
            new('Q', SymbolKind.Plain, 6, 20, 70),
            new('J', SymbolKind.Plain, 6, 18, 60),
        ],
        Strips =
        [
            "AQKJDJPKAQLAKPKHDAKHLPHSKAQAKJKQKHLDPQHQAPJ",
            "KAPSPAKAAKHPJQKLPQJHAKJLKDPQJJLLKDQDAHKQJKAW",
            "JQKLHPAPAHPKAWKDAJJAKPDHJQJPKQSHKKPJPSKQJDDLK",
            "JAHAKLDWJQPHQLDPHPAPSAAKDJLKAJPPQPJPQKQKHJLQ",
            "AHPSQPKQDSHLLHKJALJKPDQKPQHHQDPAAQDJKJPJAQAP",
        ],
        FreeStrips =
        [
            "JHJKQPAJKQKKDAHSAQKPJPALQJLDPHPLAHHDLLQD",
            "JSAJLQLPHKAQKQQPALDKWLDQDHPJLPDHKAQJKHAPJ",
            "LAJHHADDALKQKKJAHQPLQLDJQHLQADWKHPJJPSKPQP",
            "PJPKKAHLJHQKAJDHJDLQPLALQWPQDKHSAQLAKDPJ",
            "LJJHHADAJDAKAQKPKLPDQJLQKHLPPHJHLASJKQQPQ",
        ],
        WholeWindowOnceIn = 6400,
        WholeWindowPrizes = [200, 120, 80, 60, 40, 30, 20, 15],
        Return = 0.95,
    };
}
