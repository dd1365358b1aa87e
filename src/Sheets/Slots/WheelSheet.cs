namespace Zelk.Sheets;

/// <summary>
/// A bonus game with two rings: a light runs round the outer one and stops on a symbol, and small reels turn within. Both ends
/// read it. Symbols are named by their letters.
/// </summary>
public sealed record WheelSheet
{
    /// <summary>Twenty-six places in the order in which the light runs over them.</summary>
    public const string TwentySix = "XLKJDQKPXAJQHXLKJWQKPXAJQH";

    public string Ring { get; init; } = TwentySix;

    /// <summary>So many reels turn within.</summary>
    public int Reels { get; init; } = 4;

    /// <summary>In whole bets, what each reel brings that shows the symbol on which the light stops.</summary>
    public required (char Letter, int Bets)[] Pays { get; init; }

    /// <summary>What three equal ones side by side bring within, and four: so many times as much.</summary>
    public int[] RowTimes { get; init; } = [2, 8];

    /// <summary>Once in so many rounds, beside what chance brings, such a row lies there.</summary>
    public int RowOnceIn { get; init; } = 16;

    /// <summary>So many lights run on when the first one stops on the wild symbol.</summary>
    public int WildLights { get; init; } = 4;

    /// <summary>In whole bets, what all reels bring when they show the treasure; 0 where there is none.</summary>
    public int Treasure { get; init; }

    /// <summary>Once in so many games it is found, or the lucky place for certain.</summary>
    public int FindOnceIn { get; init; } = 12;

    /// <summary>
    /// In whole bets, what the lucky place of the ring brings: by the symbol that the first reel within then shows, in
    /// the order of <see cref="Pays"/>.
    /// </summary>
    public int[] LuckyPays { get; init; } = [];

    public int LuckyPayOf(char letter) => LuckyPays[Array.FindIndex(Pays, pay => pay.Letter == letter)];

    public int PayOf(char letter) => Array.Find(Pays, pay => pay.Letter == letter).Bets;

    /// <summary>The machine that titles with such a game have.</summary>
    /// <param name="bonus">The key of the name of the symbol that brings it.</param>
    /// <param name="pays">What the plain symbols pay, the highest first.</param>
    /// <param name="own">Symbols that only this title has.</param>
    public static SlotSheet Machine(
        string id,
        string name,
        Face face,
        string bonus,
        SlotSymbol scatter,
        int[][] pays,
        string[] strips,
        string[] freeStrips,
        params SlotSymbol[] own
    ) =>
        new(id, name)
        {
            Face = face,
            BonusScenes = 1,
            Symbols =
            [
                new('W', SymbolKind.Wild),
                scatter,
                .. "DHLPAKQJ".Zip(pays, static (letter, symbol) => new SlotSymbol(letter, SymbolKind.Plain, symbol)),
                new('X', SymbolKind.Exit),
                .. own,
                new('B', SymbolKind.Scatter)
                {
                    Games = [0, 0, 0, 1, 2, 3],
                    Feature = SlotSheet.BonusGameFeature,
                    Words = bonus,
                },
            ],
            Strips = strips,
            FreeStrips = freeStrips,
            Families = [new("DH", $"{name.ToLowerInvariant()}.characters", 40), new("LP", $"{name.ToLowerInvariant()}.weapons", 25)],
            WholeWindowOnceIn = 4800,
            WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
            Return = 0.95,
        };
}
