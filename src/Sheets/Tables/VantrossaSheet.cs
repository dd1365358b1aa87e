namespace Zelk.Sheets;

/// <summary>Six horses. One bets on the winner, or on the first two whichever comes first.</summary>
public static class VantrossaSheet
{
    public const int Horses = 6;

    /// <summary>The longest odds, five times over and in the dearest room, still are a number that the game can count.</summary>
    public const int MostOnHorse = 12_000,
        MostOnPair = 2500;

    /// <summary>The places after those of the single horses.</summary>
    public static readonly (int One, int Other)[] Pairs =
    [
        .. from one in Enumerable.Range(1, Horses) from other in Enumerable.Range(one + 1, Horses - one) select (one, other),
    ];

    /// <summary>What comes back for a stake is new for every race.</summary>
    public static readonly TableSheet Sheet = new("9003", "Vantrossa")
    {
        Face = new("🏇", 0x4C9A54, 0x123A1E),
        Machines = 12,
        HasRooms = true,
        MostBet = 60_000,
        WinnerShares = true,
        Spots =
        [
            .. Enumerable.Range(1, Horses).Select(static horse => new BetSpot($"horse{horse}", 0, MostOnHorse)),
            .. Pairs.Select(static pair => new BetSpot($"{pair.One}-{pair.Other}", 0, MostOnPair)),
        ],
        Round = [new("bet", 30), new("show", 49), new("jp", 17), new("celebrate", 6)],
    };

    /// <summary>The place of two horses, in whatever order they have come in.</summary>
    public static int RankConvertBet(int one, int other) => Horses + Array.IndexOf(Pairs, (Math.Min(one, other), Math.Max(one, other)));
}
