namespace Zelk.Sheets;

/// <summary>Hill farms in a gale: a wolf of leaves takes one roof after another, and the soup is on the fire.</summary>
public static class YlvaneSheet
{
    /// <summary>So many spins does a gale last in which the middle reel is wild.</summary>
    public const int GaleSpins = 8;

    /// <summary>What wins count behind each house of the row.</summary>
    public static readonly int[] Houses = [1, 2, 3, 4, 6, 10];

    /// <summary>Baskets that stand there at each pick, and how often the player may pick.</summary>
    public const int Baskets = 4,
        Picks = 5;

    /// <summary>
    /// What a basket holds, in bets; the last thing is wood for the fire, and so much of it cooks the soup.
    /// </summary>
    public static readonly int[] Finds = [1, 2, 4, 0];

    public const int Wood = 3,
        WoodNeeded = 3,
        SoupBets = 25;

    /// <summary>The wolf's ring, in bets, and how often each place is met.</summary>
    public static readonly (int Bets, int Share)[] WolfRing = [(1, 10), (2, 10), (3, 8), (5, 6), (10, 3), (20, 2), (50, 1)];

    /// <summary>What stops within the ring: once, twice, or the wolf leaves.</summary>
    public const int Once = 0,
        Twice = 1,
        Exit = 2;

    public static readonly SlotSheet Sheet = new("1055", "Ylvane")
    {
        Face = new("🐺", 0xB48AA6, 0x3E2438),
        BonusScenes = 2,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "ylvane.wolf" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 10, 15, 20], Words = "ylvane.cock" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "ylvane.basket",
            },
            new('D', SymbolKind.Plain, 37, 138, 552),
            new('H', SymbolKind.Plain, 24, 92, 368),
            new('L', SymbolKind.Plain, 18, 69, 276),
            new('P', SymbolKind.Plain, 17, 55, 230),
            new('A', SymbolKind.Plain, 9, 35, 115),
            new('K', SymbolKind.Plain, 9, 28, 92),
            new('Q', SymbolKind.Plain, 6, 23, 69),
            new('J', SymbolKind.Plain, 6, 18, 55),
        ],
        Strips =
        [
            "LJPJKJQPADJLAKJKASQJQPDHAKQKQJQKQQPLLHQSPPBPQ",
            "QHAJLJPBAAQKQLAJWQJQAQSKLKWKPAAPQBLDDQHSKJDWDPKJ",
            "JHJAKQKAWQHLAJLJQHQHHAPSWJJPJPWDKLKALJPBWAADQQDS",
            "HLWPJKADHQAQLPLSAJHJKDKJQJLKDBWPJWAKKBJAKALQAQK",
            "QPLKQJDKPJKHQJQLQAQSAHJJKJAPDHDLAPKDHDAQLBKLKA",
        ],
        FreeStrips =
        [
            "LLKJKJPHJJHKQDLLQLAQDKQPQAHAKPKDHPAJAQQPSAJJ",
            "HJAQPJLQALWHSLKPQAPDDLQJJHKKJJWQADPQKLAKPJHKAQ",
            "LJWJJAKKLKLWQJPDHJSQHKQHDQLAPQAPDKAAPAHJPQKLJ",
            "KKKPWKHQJQJJDSQADDPKKJJAAWPLLAHLJAJQQPHLKPAHQ",
            "JADAKLHPJHPKJPSQDDQLWHJAJJKQKQLKLKAPHPAJAQQL",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 7600,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
