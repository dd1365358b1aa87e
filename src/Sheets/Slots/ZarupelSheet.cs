/*
 * Lays down one machine's symbols and strips, with two rival lucky symbols, M and N. The three
 * constants are places in Symbols counted from one: W is 1, M is 3 and N is 8, since D, H, L and P
 * stand between the two vials. Moving any symbol in that list means checking all three numbers.
 */
namespace Zelk.Sheets;

/// <summary>The perfumer's laboratory: two kinds of vials, of which one wins.</summary>
public static class ZarupelSheet
{
    /// <summary>The numbers of the perfume flacon, and of the amber and the lilac vial.</summary>
    public const int Flacon = 1,
        Amber = 3,
        Lilac = 8;

    /// <summary>
    /// In paid spins M lies once each on strips 1, 2 and 4, and N once each on 1, 3 and 4. The free
    /// strips all hold both, eight of each over the five, so neither vial has more places than the
    /// other. Changing one strip alone would upset that balance. Neither symbol has pays of its
    /// own.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1030", "Zarupel")
    {
        Face = new("⚗️", 0xA8640E, 0x3A1E04),
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 9, 12, 16] },
            new('M', SymbolKind.Lucky) { Words = "zarupel.amber" },
            new('D', SymbolKind.Plain, 45, 180, 900) { Rank = "Queen" },
            new('H', SymbolKind.Plain, 32, 110, 450),
            new('L', SymbolKind.Plain, 23, 80, 320),
            new('P', SymbolKind.Plain, 18, 64, 250),
            new('N', SymbolKind.Lucky) { Rank = "Extra1", Words = "zarupel.lilac" },
            new('A', SymbolKind.Plain, 11, 40, 135),
            new('K', SymbolKind.Plain, 11, 36, 120),
            new('Q', SymbolKind.Plain, 7, 27, 90),
            new('J', SymbolKind.Plain, 7, 22, 74),
        ],
        Strips =
        [
            "SJKPHQPQPHKANDKQJQKDAMKSADPHQKLAJQKJKHQLPLJ",
            "HDJLSKPJMQPJAQAHLKQLJQPALPKADJHKLQAJQKWLHQ",
            "JAQSQDLPAJLPDJWHAHQKAQADASKJKAPQLKJKHDHQNKJL",
            "AJDJDAKQKJQHALMWQLJPQANQKQAQLPASAJPKHLKHQJPJH",
            "JALKLJSLJKAQPQPJQKQJLDPQAQKPHLHAKJASQHJHDAKL",
        ],
        FreeStrips =
        [
            "JMAQPJHJMQPHQJPLAPKADKNASKDLNDLQLHKH",
            "JAJKPLAPSDPLKMQAWAHQPHQNJLKQDJHKLDN",
            "LJPHMNDPLDLKJAPDAKQKHQAWLMHJAQSPNKQJ",
            "JAQAKLJQMWPLSPJAKLPLHDHPQDAQKHKMJND",
            "MAKLADHNHLJKDQPQJKPAQPQLJHPDHKJLAS",
        ],
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
