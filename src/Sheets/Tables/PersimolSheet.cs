namespace Zelk.Sheets;

/// <summary>
/// Three dice under a dome. Some rounds have red or golden dice, which pay a multiple, and some have several throws:
/// each of them pays all stakes anew.
/// </summary>
public static class PersimolSheet
{
    public const int Dice = 3,
        MostThrows = 9,
        Red = 2,
        Gold = 3;

    /// <summary>The places to bet on. After <see cref="Pair"/> come the six faces.</summary>
    public const int Triple = 0,
        FourOrSeventeen = 1,
        FiveOrSixteen = 2,
        SixOrFifteen = 3,
        Big = 4,
        Small = 5,
        Odd = 6,
        Even = 7,
        Straight = 8,
        SevenOrFourteen = 9,
        Pair = 10,
        FirstFace = 11;

    /// <summary>
    /// All that a throw can bring, in hundredths of a stake: what the places before the faces pay, then for each face
    /// what one, two and three dice with it pay.
    /// </summary>
    public static readonly int[] Awards =
    [
        2700,
        2700,
        1350,
        800,
        180,
        180,
        180,
        180,
        700,
        550,
        180,
        .. Enumerable.Repeat((int[])[150, 300, 800], 6).SelectMany(static pays => pays),
    ];

    static readonly string[] Keys =
    [
        "Triple",
        "4-17",
        "5-16",
        "6-15",
        "Big",
        "Small",
        "Odd",
        "Even",
        "Straight",
        "7-14",
        "Pair",
        "1",
        "2",
        "3",
        "4",
        "5",
        "6",
    ];

    static readonly int[] Limits =
    [
        10_000,
        10_000,
        20_000,
        20_000,
        100_000,
        100_000,
        100_000,
        100_000,
        30_000,
        30_000,
        100_000,
        .. Enumerable.Repeat(50_000, 6),
    ];

    public static readonly TableSheet Sheet = new("9005", "Persimol")
    {
        Face = new("🎲", 0xB4232E, 0x3C0A1C),
        Machines = 12,
        Spots =
        [
            .. Keys.Select(
                static (key, spot) =>
                    new BetSpot($"dice{key}", Awards[spot < FirstFace ? spot : FirstFace + (spot - FirstFace) * Dice], Limits[spot])
            ),
        ],
        Round = [new("bet", 25), new("show", 16), new("jp", 17), new("celebrate", 7)],
    };

    public static int SpotOf(int award) => award < FirstFace ? award : FirstFace + (award - FirstFace) / Dice;

    /// <summary>Red and golden dice change nothing for big, small, odd and even.</summary>
    public static bool IsMultiplied(int spot) => spot is < Big or > Even;

    /// <summary>What a throw brings. Three alike are neither big nor small, neither odd nor even.</summary>
    public static IEnumerable<int> AwardsOf(int[] pips)
    {
        var (sum, kinds) = (pips.Sum(), pips.Distinct().Count());
        if (kinds == 1)
            yield return Triple;
        if (sum is 4 or 17)
            yield return FourOrSeventeen;
        if (sum is 5 or 16)
            yield return FiveOrSixteen;
        if (sum is 6 or 15)
            yield return SixOrFifteen;
        if (kinds > 1)
            yield return sum > 10 ? Big : Small;
        if (kinds > 1)
            yield return sum % 2 == 1 ? Odd : Even;
        if (kinds == 3 && pips.Max() - pips.Min() == 2)
            yield return Straight;
        if (sum is 7 or 14)
            yield return SevenOrFourteen;
        if (kinds == 2)
            yield return Pair;
        foreach (var face in pips.GroupBy(static pip => pip).OrderBy(static face => face.Key))
            yield return FirstFace + (face.Key - 1) * Dice + face.Count() - 1;
    }
}

/// <summary>How a round of dice is shown, in seconds from its start. The table waits that long.</summary>
public static class PersimolPace
{
    /// <summary>So many awards have room on a page.</summary>
    public const int Page = 16;

    /// <summary>Red or golden dice are brought, and several throws are announced.</summary>
    const double Special = 2.4,
        Chain = 2.2;

    const double First = 3.2,
        Next = 4.6,
        Look = 2,
        Result = 3,
        Tip = 1.8,
        Payout = 5.5;

    /// <summary>The dice of a throw, counted from 1, have come to rest.</summary>
    public static double OpenAt(int times, int throws, int number) =>
        (times > 1 ? Special : 0) + (throws > 1 ? Chain : 0) + First + (number - 1) * Next;

    /// <summary>All has been seen of a throw.</summary>
    public static double SeenAt(int times, int throws, int number) => OpenAt(times, throws, number) + Look;

    /// <summary>How long each page of the awards stays.</summary>
    public static double ResultTime => Result;

    /// <param name="awards">How many different ones the throws have brought.</param>
    public static int SecondsOf(int times, int throws, int awards) =>
        (int)Math.Ceiling(Tip + SeenAt(times, throws, throws) + Result * (awards > Page ? 2 : 1) + Payout);
}
