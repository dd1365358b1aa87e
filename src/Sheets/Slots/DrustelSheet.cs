/*
 * Holds the slot machine together with the prizes of its padlock bonus. Chests on the reels bring
 * keys, keys open entries of Locks, and a value from Safes multiplies what they gave. Four keys
 * can find at most 10 + 5 + 3 + 3 = 21 bets, which a safe of 5 turns into 105.
 */
namespace Zelk.Sheets;

/// <summary>The locksmith's workshop: each key opens one padlock, and behind the last of them stand four safes.</summary>
public static class DrustelSheet
{
    /// <summary>What is behind the padlocks, in bets. A rusty one breaks the key.</summary>
    public static readonly int[] Locks = [1, 1, 1, 2, 2, 2, 3, 3, 5, 10, Rusty, Rusty];

    /// <summary>
    /// Zero marks the rusty padlock and adds nothing to a sum, so no real prize may be 0. Being a
    /// constant, it can be used in the list above its own declaration.
    /// </summary>
    public const int Rusty = 0;

    /// <summary>The safes: one of them says how many times all padlocks count.</summary>
    public static readonly int[] Safes = [2, 2, 3, 5];

    /// <summary>
    /// For B the numbers in Games are keys, not free games: three chests bring 4, four 6, five 8. B
    /// is missing from the free strips, so the padlocks are reached from the main game only. S
    /// brings the free games, 12, 18 or 25.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1041", "Drustel")
    {
        Face = new("🗝️", 0x8E9EA4, 0x2A343C),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 1, 8, 30) { Games = [0, 0, 0, 12, 18, 25], Words = "drustel.lock" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 4, 6, 8],
                Feature = SlotSheet.BonusGameFeature,
                Words = "drustel.chest",
            },
            new('D', SymbolKind.Plain, 36, 130, 500),
            new('H', SymbolKind.Plain, 28, 104, 400),
            new('L', SymbolKind.Plain, 22, 80, 310),
            new('P', SymbolKind.Plain, 20, 70, 270),
            new('A', SymbolKind.Plain, 10, 34, 110),
            new('K', SymbolKind.Plain, 9, 29, 92),
            new('Q', SymbolKind.Plain, 8, 26, 80),
            new('J', SymbolKind.Plain, 7, 21, 64),
        ],
        Strips =
        [
            "JAKQLKQHAKJDJQAPAPAQKJPKJQHPBKALPLQPSLKHDKJA",
            "ADQKQJPWAHKQAJAPQLKLJPWBLQKQHDJPKJHABKPAQSALWJKD",
            "KALPAHPKAQKDQBAJQKHJWHDKPAJWJQHQSHAQJWPKHSWHJAKL",
            "QPKALQKHAHAKJQLJQWJPKPAPWDHBLAJQKQKQAWDJPSHBAJK",
            "KQAJKAJQKLHPDKQKPQPAQPJQJHLJAKPQLHKAKJAPLASBD",
        ],
        FreeStrips =
        [
            "AKPLHALQJSDAPDAQJQDQJKHQKHLPAKHQLQJKJKPJPAJL",
            "KJLPSDHJLHJQADKQPLAQKPHKQHPKJQJLAQWQJKJAWAPLDA",
            "JHPQLWSQAKJALAKQAPJPQKLJPAKJDWLKJHPQKAHJHDQDL",
            "PKPALSQDPDPJAHJHWJQKJWLKQKALKHKLADJQHJQAJAPKQ",
            "QPALDQPHQPJQHQJLHLPHADJALKJKAQJPKJKSLQKADKAJ",
        ],
        WholeWindowOnceIn = 8400,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.96,
    };
}
