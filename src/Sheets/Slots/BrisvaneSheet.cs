/*
 * Gives the data for two games that belong together: the slot machine, and the table its bonus
 * symbol leads to. Neither object refers to the other; they share the letters of the eight plain
 * symbols, which must stay the same in both. Both are built once and hold no state of a running
 * game.
 */
namespace Zelk.Sheets;

/// <summary>The inn's kitchen: a light runs round the plates, and wins can be doubled with two lumps of sugar.</summary>
public static class BrisvaneSheet
{
    /// <summary>
    /// Pays lists the same eight letters as the machine's plain symbols, but with smaller numbers
    /// of its own. Ring isn't set here, so the one that WheelSheet has by default holds.
    /// </summary>
    public static readonly WheelSheet Table = new()
    {
        Pays = [('D', 12), ('H', 8), ('L', 6), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)],
        RowTimes = [2, 10],
    };

    /// <summary>
    /// B opens the bonus: three bring 1 round, four 2 and five 3. It lies on the main strips only,
    /// so free games can't lead to the table. X is on no strip at all, as it marks an exit and not
    /// a picture of the reels. Families names symbols by their letters, so renaming D, H, L or P
    /// means changing it too.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1018", "Brisvane")
    {
        Face = new("🍳", 0xC8683A, 0x46190E),
        BonusScenes = 1,
        HasDoubleGame = true,
        HasDice = true,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 45, 160, 600),
            new('H', SymbolKind.Plain, 32, 115, 420),
            new('L', SymbolKind.Plain, 25, 88, 320),
            new('P', SymbolKind.Plain, 21, 70, 260),
            new('A', SymbolKind.Plain, 15, 48, 160),
            new('K', SymbolKind.Plain, 14, 42, 135),
            new('Q', SymbolKind.Plain, 10, 32, 105),
            new('J', SymbolKind.Plain, 9, 27, 88),
            new('X', SymbolKind.Exit),
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1, 2, 3],
                Feature = SlotSheet.BonusGameFeature,
                Words = "brisvane.dome",
            },
        ],
        Strips =
        [
            "QAKJPAJADHQHLQKABQAKPDQALPPJHKJKQKJJPAKSDJLBLQH",
            "QKKQHLAQBSQAKLKAWAPQPJKAJDKQQLLPPJPDBJKWHJADHJH",
            "PAQJBQJHHQLPHWALAJBKQKKJDHSLQAPKPWQLPJKJSDDJKQAA",
            "JQKAPAQQLADDQHJLHKWJKQAAKJHPJQWLKBPDKHQKPPALBJS",
            "AHQAJKKPHQDDPKALAAKJQJSHQAPKDLJQALLPJKPQJQJHKSB",
        ],
        FreeStrips =
        [
            "PDKJQLALHKHJKDLAJDQPKAPDAHQJJSKHQKALQAPPHJQL",
            "QDDQPJAPSHKHQJWPKLKDQDQPHAJAJLQJAWLKPKLJHAKAL",
            "KPSHKAPKJDAKQPQLADHDJLJAKLPJDAQWJQQLWHLKJWHAPQ",
            "KHDKJJKAJQSPQWLPQKADHKQKDDPAAPLLAQJHLLJPQJWAH",
            "JPDHADQJLPQQALLQDHHKAKJQDLHJLKAKPJSAPHQAKPKJ",
        ],
        Families = [new("DH", "brisvane.characters", 40), new("LP", "brisvane.weapons", 25)],
        WholeWindowOnceIn = 6100,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
