namespace Zelk.Sheets;

/// <summary>What the goat master does where the light stops on him.</summary>
/// <param name="Name">By which it can be wished for.</param>
/// <param name="Type">By which the game knows it.</param>
/// <param name="Share">In hundredths of all such plays.</param>
/// <param name="Lamps">How many further lamps he lights; 0 for all that are of one kind.</param>
public sealed record HeroSpecial(string Name, int Type, int Share, int Lamps);

/// <summary>
/// A light runs round four beasts in three metals. What each of them pays changes with every play; the middle shows the
/// bets beside the game.
/// </summary>
public static class BexoltHeroSheet
{
    /// <summary>One play in so many ends on the goat master.</summary>
    public const int SpecialOnceIn = 30;

    public const int Beasts = 4,
        Metals = 3,
        Places = Beasts * Metals,
        SideBets = 3;

    /// <summary>The lamps in their order: a letter for each place, and twice the goat master himself.</summary>
    const string Ring = "aeiMbfjcgkdhafibMejchdgl";

    /// <summary>What the beasts pay, in an order that is new in every play.</summary>
    public static readonly int[] Pays = [5, 5, 7, 8, 10, 12, 12, 16, 20, 24, 30, 46];

    /// <summary>What the bets beside the game pay, and how often each comes, in hundredths.</summary>
    public static readonly int[] SidePays = [2, 2, 16],
        SideShares = [47, 47, 6];

    public static readonly HeroSpecial[] Specials =
    [
        new("sparks", 1, 30, 2),
        new("two in a row", 2, 25, 2),
        new("three in a row", 3, 15, 3),
        new("four in a row", 4, 10, 4),
        new("one beast", 5, 7, 0),
        new("one metal", 6, 5, 0),
        new("many sparks", 7, 7, 8),
        new("all beasts", 8, 1, 22),
    ];

    public static readonly BetMachineSheet Sheet = new("9312", "BexoltHero")
    {
        Face = new("🐐", 0xE0722A, 0x2A1420),
        Machines = 24,
        Jackpots = JackpotFamily.None,
        SideBets = SideBets,
        Bets = [100, 500, 1000, 5000, 10_000],
        BetVips = [0, 0, 0, 0, 0],
        MostBet = 400_000,
        Spots =
        [
            .. Pays.Select(static (pays, place) => new BetSpot($"beast{place}", pays * 100, 50_000)),
            .. SidePays.Select(static (pays, side) => new BetSpot(new[] { "player", "banker", "tie" }[side], pays * 100, 100_000)),
        ],
    };

    /// <summary>The lamps that pay, counted from 1, in their order.</summary>
    public static readonly int[] Paying = [.. Enumerable.Range(1, Ring.Length).Where(static lamp => PlaceOf(lamp) >= 0)];

    /// <summary>The lamps of the goat master.</summary>
    public static readonly int[] Master = [.. Enumerable.Range(1, Ring.Length).Where(static lamp => PlaceOf(lamp) < 0)];

    public static int Lamps => Ring.Length;

    /// <summary>The place to bet on that a lamp pays; -1 for the goat master.</summary>
    public static int PlaceOf(int lamp) => Ring[lamp - 1] is 'M' ? -1 : Ring[lamp - 1] - 'a';

    /// <summary>The dragon is 2; the goat master himself is 1.</summary>
    public static int BeastOf(int lamp) => PlaceOf(lamp) is >= 0 and var place ? place / Metals + 2 : 1;

    /// <summary>From 1; the goat master has none.</summary>
    public static int MetalOf(int lamp) => PlaceOf(lamp) is >= 0 and var place ? place % Metals + 1 : 0;
}
