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
    public int RowOnceIn { get; init; } = 9;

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
}
