namespace Zelk.Sheets;

/// <summary>A pool that grows with what is bet, until it is won.</summary>
/// <param name="Start">What it begins with again, in chips of the first room.</param>
/// <param name="Share">Of each bet, so much goes into it.</param>
public sealed record JackpotPool(long Start, double Share)
{
    /// <summary>The key of its name, where the machine calls it by one of its own.</summary>
    public string Words { get; init; } = "";
}

/// <summary>The jackpots that all slot machines of a room fill together.</summary>
public static class Jackpots
{
    /// <summary>Followed by the pool's number, from 1.</summary>
    public const string Shared = "slotGameJp";

    /// <summary>So many coins on one window win the first; one fewer the next, and so on.</summary>
    public const int MostCoins = 5;

    /// <summary>Who bets more is nearer to them, in steps from 0 to this.</summary>
    public const int Nearest = 3;

    /// <summary>The greatest first.</summary>
    public static readonly JackpotPool[] Slots = [new(2_000_000, 0.005), new(150_000, 0.003), new(10_000, 0.002)];

    /// <summary>Followed by the place of one of an island's jackpots, from 0.</summary>
    public const string Island = "islandJp";

    /// <summary>Those that the machines of one island fill, the greatest first.</summary>
    public static readonly JackpotPool[] Islands = [new(500_000, 0.005), new(60_000, 0.003), new(10_000, 0.002)];

    /// <summary>The one jackpot of a room's tables.</summary>
    public const string Tables = "betGameJp";

    public static readonly JackpotPool Table = new(400_000, 0.004);

    /// <summary>The one jackpot of a room's fish machines. Their bosses carry it.</summary>
    public const string FishMachines = "fishGameJp";

    public static readonly JackpotPool Fish = new(250_000, 0.002);

    /// <summary>Of a title's own pool; the greatest has the game's own.</summary>
    public static string IdOf(string gameId, int place) => place == 0 ? gameId : $"{gameId}.{place + 1}";

    public static string IdOf(int place) => $"{Shared}{place + 1}";

    public static string IdOnIsland(int place) => $"{Island}_{place}";
}
