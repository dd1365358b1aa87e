namespace Zelk.Sheets;

/// <summary>What may follow where the light stops on a tram or a star.</summary>
/// <param name="Name">By which it can be wished for.</param>
/// <param name="Type">By which the game knows it.</param>
/// <param name="Share">In hundredths of all such plays.</param>
/// <param name="Lamps">How many further lamps are lit, by each train.</param>
public sealed record LampSpecial(string Name, int Type, int Share, int Lamps)
{
    public bool IsTrain => Type is 2 or 4 or 5;

    public int Trains => Type == 5 ? 2 : 1;
}

/// <summary>A light runs round a ring of signs. Ring, pays and odds are read by the picture and by the draw.</summary>
public static class LambericSheet
{
    /// <summary>One play in so many ends on a tram or a star.</summary>
    public const int SpecialOnceIn = 35;

    /// <summary>Places to bet on.</summary>
    public const int Places = 8;

    /// <summary>The lamps in their order: a letter for each place, a tram, and a star.</summary>
    const string Ring = "hfdgahecfg4dhbgecfdbhe5g";

    public static readonly LampSpecial[] Specials =
    [
        new("lamps", 1, 30, 3),
        new("train", 2, 30, 4),
        new("many lamps", 3, 15, 5),
        new("long train", 4, 12, 6),
        new("double train", 5, 8, 4),
        new("full star", 6, 5, 10),
    ];

    public static readonly BetMachineSheet Sheet = new("9311", "Lamberic")
    {
        Face = new("🚋", 0x2E7A6A, 0x16243A),
        Machines = 24,
        Jackpots = JackpotFamily.None,
        HasDoubleGame = true,
        Bets = [100, 500, 1000, 5000, 10_000],
        BetVips = [0, 0, 0, 0, 0],
        Spots =
        [
            new("violin", 4000, 400_000),
            new("hat", 2000, 400_000),
            new("rose", 1500, 400_000),
            new("pretzel", 1200, 400_000),
            new("coffee", 1000, 400_000),
            new("paper", 800, 400_000),
            new("umbrella", 500, 400_000),
            new("ticket", 200, 400_000),
        ],
    };

    public static int Lamps => Ring.Length;

    /// <summary>What a lamp shows: the place that it pays, or past the last of them the tram and the star.</summary>
    public static int SignOf(int lamp) =>
        Ring[lamp] switch
        {
            '4' => Places,
            '5' => Places + 1,
            var letter => letter - 'a',
        };

    public static int[] LampsOf(int sign) => [.. Enumerable.Range(0, Ring.Length).Where(lamp => SignOf(lamp) == sign)];
}
