namespace Zelk.Sheets;

/// <summary>The darkroom: an enlarger stretches pictures, and three ways lead to what is still in the dark.</summary>
public static class WenkiroSheet
{
    /// <summary>The bonus games, by the place of their door.</summary>
    public const int Prints = 0,
        Cans = 1,
        Lamps = 2;

    /// <summary>What the prints show that lie face down: nothing first, then ever better pictures. How many there are, and what each pays in whole bets.</summary>
    public static readonly (int Count, int Times)[] Pictures = [(3, 0), (4, 1), (3, 2), (1, 5), (1, 10)];

    /// <summary>So many black prints end that game.</summary>
    public const int BlackOnes = 2;

    /// <summary>What is in the six cans of a shelf: a film worth so many bets, the silver, or light.</summary>
    public static readonly int[] Shelf = [0, 0, 1, 2, Silver, Fogged];

    public const int Silver = 3,
        Fogged = 4;

    /// <summary>What the films pay in whole bets.</summary>
    public static readonly int[] Films = [1, 2, 4];

    /// <summary>Silver gathers in the bath from the first can on, so many bets with each.</summary>
    public const int SilverAtFirst = 6,
        SilverGrows = 2;

    /// <summary>So many cans are opened before the next shelf; so many equal films make a whole reel, which pays as much more.</summary>
    public const int PerShelf = 3,
        WholeReel = 3,
        WholeReelPays = 10;

    /// <summary>What the light turns each negative into.</summary>
    public static readonly (char Negative, char Picture)[] Developed = [('A', 'D'), ('K', 'H'), ('Q', 'L'), ('J', 'P')];

    /// <summary>How often each of the pictures is given to the free games.</summary>
    public static readonly int[] GivenWeights = [1, 2, 3, 4];

    public static readonly SlotSheet Sheet = new("1009", "Wenkiro")
    {
        Face = new("📷", 0x8C0C12, 0x240306),
        IsClassic = true,
        BonusScenes = 3,
        HasBonusChoice = true,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "wenkiro.enlarger" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "wenkiro.door",
            },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 15, 20], Words = "wenkiro.flash" },
            new('D', SymbolKind.Plain, 50, 200, 900),
            new('H', SymbolKind.Plain, 30, 110, 450),
            new('L', SymbolKind.Plain, 22, 80, 320),
            new('P', SymbolKind.Plain, 18, 65, 250),
            new('A', SymbolKind.Plain, 10, 40, 130),
            new('K', SymbolKind.Plain, 10, 32, 110),
            new('Q', SymbolKind.Plain, 7, 25, 80),
            new('J', SymbolKind.Plain, 6, 20, 65),
        ],
        Strips =
        [
            "JDJLQQKKPQBQJLAPKSDJSHLHDJKPLBPAAHQJHAAKQ",
            "JPPDQHQHQJLBKAJQSKDLQAADHJAAKDLJQKWJKLPWKP",
            "DAHKJKKLQQBJAPJBLWAHLSLPJDJPAQQSDQPKKQDHJPAWJ",
            "DJKLDJQBLKPAWQWQJAJAQKDPKKLKQAHDSQPJJHAHLPH",
            "AJHPPAKJLAKSKKBQLQDDQJAHPDSKJQHQAJPJJQLLP",
        ],
        FreeStrips =
        [
            "LHQAJPQKAJQKAJDQASQJAPJHKJQAJKAPKLJQDKQAK",
            "JAQPKJDQHJAQHAWKQDJQAJQKALJAQSKALJPKJQKAPK",
            "KJPDKAHPQKSJQKWJQKJAHKAQLAJLDJPAQWAJQAJQKAQ",
            "QSKDQPLAKHQAHJPAWQJKAJKAQJAQJKALQAPJQKJDKJ",
            "QDJKHJKPQASHAQKJAQDAJKAJQLPJQPAJQLKJAKQAK",
        ],
        FreeMultiplier = 1,
        WholeWindowPrizes = [200, 120, 80, 60, 35, 25, 18, 12],
        Return = 0.965,
    };

    /// <summary>So often the light runs round the film.</summary>
    public const int Runs = 4;

    /// <summary>Frames of a film in a ring. The enlarger lights three others, which pay for each picture like theirs in the middle.</summary>
    public static readonly LampRing Film = new(
        "1PLPH12PWLPH1DLP2HPLW1",
        [
            new('1', SymbolKind.Plain, 1),
            new('2', SymbolKind.Plain, 2),
            new('P', SymbolKind.Plain, 1),
            new('L', SymbolKind.Plain, 2),
            new('H', SymbolKind.Plain, 3),
            new('D', SymbolKind.Plain, 7),
            new('W', SymbolKind.Wild),
        ],
        Sheet with
        {
            Rows = 1,
            Strips = ["DPHLPLHP", "PLHDPHLP", "HPDLPPHL"],
            FreeStrips = ["DPHLPLHP", "PLHDPHLP", "HPDLPPHL"],
            Lines = ["000"],
            Fewest = 2,
            WholeWindowPrizes = [],
            Symbols =
            [
                new('D', SymbolKind.Plain, 3, 40),
                new('H', SymbolKind.Plain, 2, 12),
                new('L', SymbolKind.Plain, 1, 8),
                new('P', SymbolKind.Plain, 1, 4),
            ],
        }
    );

    /// <summary>So many frames light up after an enlarger.</summary>
    public const int WildFrames = 3;
}
