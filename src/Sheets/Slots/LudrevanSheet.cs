namespace Zelk.Sheets;

/// <summary>The conjuror's wagon: three decks lead to his table of cards, or to his wheel of two rings.</summary>
public static class LudrevanSheet
{
    /// <summary>By which a round says that its card still lies face down.</summary>
    public const int Hidden = 255;

    /// <summary>The card that opens the last place of the board.</summary>
    public const int KeyCard = 10;

    /// <summary>How many of each card lie on the table, by their numbers.</summary>
    public static readonly int[] Deck = [1, 2, 2, 2, 2, 2, 2, 2, 2, 2, 1];

    public static readonly int Cards = Deck.Sum();

    /// <summary>The places of the board; the last one is locked.</summary>
    public const int Places = 5;

    /// <summary>What the board says is paid in parts of the bet, so many of which are one.</summary>
    public const int PartsOfBet = 500;

    /// <summary>The wheel's outer ring has the numbers from 0 to 9 and this, which stands for all of them.</summary>
    public const int Star = 10;

    public const int Numbers = 3,
        Turns = 5;

    /// <summary>
    /// What the wheel pays, in bets: for equal numbers within, for the star, and for each number that it meets.
    /// </summary>
    public const int Equal = 20,
        StarBets = 8;

    public static readonly int[] Met = [0, 3, 10, 30];

    public static readonly SlotSheet Sheet = new("1054", "Ludrevan")
    {
        Face = new("🎩", 0xBE3474, 0x3A0A28),
        BonusScenes = 2,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "ludrevan.rabbit" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 7, 11, 17], Words = "ludrevan.hat" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "ludrevan.deck",
            },
            new('D', SymbolKind.Plain, 42, 157, 626),
            new('H', SymbolKind.Plain, 27, 103, 409),
            new('L', SymbolKind.Plain, 20, 77, 303),
            new('P', SymbolKind.Plain, 18, 61, 252),
            new('A', SymbolKind.Plain, 10, 38, 126),
            new('K', SymbolKind.Plain, 10, 30, 101),
            new('Q', SymbolKind.Plain, 7, 25, 76),
            new('J', SymbolKind.Plain, 6, 20, 61),
        ],
        Strips =
        [
            "JKALKQLPBLPHAHJKPQJQDAAKKAJKKAQPSPPJQQSHDLJPL",
            "JAQWLPAHKPJPWADWALQBALQKKAPHJKDKAPKHQQAPBDKSHDJK",
            "JHQKJKHQPSPAKADAWSLWQBQJAAJQQKJJDLWLKAWKLHPPDHKA",
            "AKQBPWWHQDKJPAAKLJBPJJQAAKSAQHPKLJQHPQALQKLKPWD",
            "QSAKHPQALKKHJPJKPSQJAQAAKADJQDABQAKKLPKHLPQJQP",
        ],
        FreeStrips =
        [
            "DHPKQLJDQPQKSKPQLAHJJALHAKJQLQDPKJQHJPLAAJAK",
            "HKSDLHLAPJJLKQAPDQLWJJQDPAPKHAJQAJHWKWAQKLQJQP",
            "LLASKAAQLJKDKKHHKAWPPLDQJLQHAAJQWJPDHKWPQPJQJ",
            "AHJDSHKPADPKPAPQLLWLHKQQDQQKPKJJKJQJJWWJLKAHA",
            "DWQSQKHJQPWLLJPQPAKQHJKHHKLAPQLAJPJAJALDJDKA",
        ],
        WholeWindowOnceIn = 8300,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
