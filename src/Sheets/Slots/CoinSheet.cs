namespace Zelk.Sheets;

/// <summary>A worth in whole bets, and how often it is drawn among the others.</summary>
public readonly record struct CoinWorth(int Bets, int Share);

/// <summary>
/// What a title's coins are worth, and how the respins go that enough of them bring: the coins stay where they lie, and the
/// other cells turn again. How many it takes, and how many respins they bring, the symbol itself says.
/// </summary>
public sealed record CoinSheet
{
    /// <summary>The coin's, on the strips.</summary>
    public const char Letter = 'C';

    /// <summary>Kinds of coins: one that pays chips, and the largest jackpot's; the smaller ones follow it.</summary>
    public const int Chips = 1, Grand = 2;

    /// <summary>What a coin brings by its number: three respins for six or more.</summary>
    public static readonly int[] Games = [0, 0, 0, 0, 0, 0, 3];

    /// <summary>The two largest jackpots grow with all bets on the title.</summary>
    public static readonly JackpotPool[] Pools = [new(5_000_000, 0.0015), new(400_000, 0.0015)];

    /// <summary>The count goes down whatever lands. Otherwise each new coin starts it again.</summary>
    public bool CountsDown { get; init; }

    /// <summary>Once in so many respins, on average, an open cell stops on a coin.</summary>
    public int OnceIn { get; init; } = 20;

    public required CoinWorth[] Prizes { get; init; }

    /// <summary>From the largest to the smallest. Those with a pool pay what lies in it.</summary>
    public required CoinWorth[] Jackpots { get; init; }
}
