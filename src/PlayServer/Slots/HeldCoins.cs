using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// The coins on a window, row by row: the kind of each, 0 where there is none, and what it pays, in chips or as a
/// jackpot.
/// </summary>
sealed record HeldCoins(int[] Roll, long[] Prize, long[] JpPrize)
{
    public int Count => Roll.Count(static kind => kind > 0);

    public bool IsFull => Count == Roll.Length;

    /// <summary>Chips count twice when every cell holds a coin.</summary>
    public long Win => Prize.Sum() * (IsFull ? 2 : 1) + JpPrize.Sum();

    /// <summary>Gives a coin to each of these cells.</summary>
    /// <param name="draw">Says what it is by the kinds that lie there already: its kind and its worth.</param>
    public HeldCoins With(IEnumerable<int> cells, Func<int[], (int Kind, long Worth)> draw)
    {
        var (roll, prize, jackpot) = ((int[])Roll.Clone(), (long[])Prize.Clone(), (long[])JpPrize.Clone());
        foreach (var cell in cells)
        {
            (roll[cell], var worth) = draw(roll);
            (IsJackpot(roll[cell]) ? jackpot : prize)[cell] = worth;
        }

        return new(roll, prize, jackpot);
    }

    public static HeldCoins None(int cells) => new(new int[cells], new long[cells], new long[cells]);

    /// <summary>Titles may have further kinds beyond the five jackpots.</summary>
    public static bool IsJackpot(int kind) => kind is >= CoinSheet.Grand and < CoinSheet.Grand + 5;
}

/// <summary>How things stand after a respin.</summary>
/// <param name="Left">The respins that are still to come.</param>
sealed record Respin(HeldCoins Coins, int Left)
{
    /// <summary>Further ones, which the player is still to find.</summary>
    public int Added { get; init; }

    /// <summary>He has been given some before.</summary>
    public bool HasAdded { get; init; }

    /// <summary>Where something has landed that lies there for this respin only, and its letter.</summary>
    public Dictionary<int, char> Guests { get; init; } = [];
}

/// <summary>What coins are reckoned by.</summary>
/// <param name="Pools">What the title's own jackpots pay to whoever wins one now.</param>
/// <param name="Nearness">How near the bet is to them, from 0 to 1.</param>
sealed record Stake(long Bet, long[] Pools, double Nearness)
{
    public static Stake Of(SlotSheet sheet, SlotSpin spin) =>
        new(
            spin.Bet,
            [.. sheet.Pools.Select((_, place) => spin.PoolOf(sheet, place))],
            (double)spin.Bet / (sheet.Bets[^1] * spin.Room.Ratio)
        );
}

/// <summary>
/// What is kept of a player's respins: the coins that have brought them, and by which chance they go. So their whole
/// course is known from the first.
/// </summary>
sealed record HoldSpinMemory
{
    public HeldCoins Coins { get; init; } = HeldCoins.None(0);

    public Stake Stake { get; init; } = new(0, [], 0);

    public int Seed { get; init; }

    public int Played { get; init; }
}
