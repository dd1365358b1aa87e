/*
 * Joins the reels of one machine with the loot of its drawer game. Three or more B lead from the
 * reels to that game, and Loot then says what a drawer may hold. The weights count against their
 * sum, 8 + 6 + 4 + 2 + 1 = 21, so the 15 bets have one share in 21 and a draw is worth 57 / 21,
 * about 2.7 bets. A change to any weight shifts all these shares.
 */
namespace Zelk.Sheets;

/// <summary>The clockmaker's attic: drawers that a thief empties before the clock has run down.</summary>
public static class VorrishSheet
{
    /// <summary>What the things in the drawers are worth, in whole bets, and how often each of them lies there.</summary>
    public static readonly (int Times, int Weight)[] Loot = [(1, 8), (2, 6), (3, 4), (5, 2), (15, 1)];

    /// <summary>
    /// Feature turns the Games of B towards the bonus game: three B give 4 there, whereas three S
    /// give 10 free games. B is on all five paid strips and on no free strip, so the free games
    /// cannot start the bonus from their strips. Families names its members by letter, here the
    /// four best plain symbols.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1002", "Vorrish")
    {
        Face = new("⏰", 0x4E4034, 0x1C1612),
        IsClassic = true,
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "vorrish.magpie" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 4, 6, 8],
                Feature = SlotSheet.BonusGameFeature,
                Words = "vorrish.drawer",
            },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 15, 20] },
            new('D', SymbolKind.Plain, 50, 200, 900),
            new('H', SymbolKind.Plain, 30, 110, 450),
            new('L', SymbolKind.Plain, 22, 80, 320),
            new('P', SymbolKind.Plain, 18, 65, 250),
            new('A', SymbolKind.Plain, 9, 36, 120),
            new('K', SymbolKind.Plain, 8, 30, 100),
            new('Q', SymbolKind.Plain, 6, 22, 75),
            new('J', SymbolKind.Plain, 5, 18, 60),
        ],
        Strips =
        [
            "JDJLQQKKPQBQJLAPKSDJSHLHDJKPLBPAAHQJHAAKQ",
            "JPPDQHQHQJLBKAJQSKDLQAADHJAAKDLJQKWJKLPWKP",
            "DAHKJKKLQQBJAPJBLWAHLSLPJDJPAQQSDQPKKQDHJPAWJ",
            "DJKLDJQBLKPAWQWQJAJAQKDPKKLKQAHDSQPJJHAHLPH",
            "AJHPPAKJLAKSKKBQLQDDQJAHPDSKJQHQAJPJJQLLB",
        ],
        FreeStrips =
        [
            "PADJDKPJJHQPKQPQKAADLSLJJAKKAQHLHLHSQJK",
            "QHWAAHWJPKLHKPJPPJJDHALAQLDJDLWJKSQPQKQQKA",
            "JQQLPHQKLSJWAJQWQKDJAALHDAKHWPKPJPJHLQDKSA",
            "WQPLAWHQDJJKAJPDJPJAKSKDLHQAPHQQKJLKAWLJQ",
            "DPLAPPSHQLJQJPAHQDDJDJJKJAHLAKQKPQLASQKK",
        ],
        Families = [new("DHLP", "vorrish.clocks", 50)],
        WholeWindowPrizes = [200, 120, 80, 60, 35, 25, 18, 12],
        Return = 0.96,
    };
}
