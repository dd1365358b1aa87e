using System.Text.Json.Nodes;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The address of a table.</summary>
readonly record struct TablePlace(string GameId, int Room, int Number)
{
    public static TablePlace Of(Seat seat) => new(seat.GameId, seat.Room, seat.Number);

    public TableSheet Sheet => TableSheets.Find(GameId)!;

    public TableRules Rules => TableRules.Of(GameId);

    public int Ratio => Rooms.All[Room].Ratio;

    /// <summary>What happens at the table.</summary>
    public string Topic => $"table/{GameId}/{Room}/{Number}";

    public string ChatTopic => $"{Topic}/chat";

    /// <summary>What happens at a table whose players have a line of their own.</summary>
    public string Line => $"{Topic}/line";

    public override string ToString() => $"{GameId}_{Room}_{Number}";

    public static TablePlace Parse(string text)
    {
        var parts = text.Split('_');
        return new(parts[0], int.Parse(parts[1]), int.Parse(parts[2]));
    }
}

/// <summary>
/// A table's round as it stands. It is kept in one step with the wallets, so that no stake is ever between them.
/// </summary>
sealed record Table
{
    public const string Bet = "bet",
        Show = "show",
        Jackpot = "jp",
        Celebrate = "celebrate";

    /// <summary>Empty while the table sleeps.</summary>
    public string Status { get; init; } = "";

    public long Since { get; init; }

    public long Until { get; init; }

    public string SpinId { get; init; } = "";

    /// <summary>By player, one amount for each place.</summary>
    public Dictionary<string, long[]> Stakes { get; init; } = [];

    /// <summary>
    /// What players can lose on top of their stakes. The table keeps it until the round is paid, so that nobody spends
    /// it elsewhere.
    /// </summary>
    public Dictionary<string, long> Cover { get; init; } = [];

    /// <summary>What of stakes and cover was paid in gold, so that it can go back as it came.</summary>
    public Dictionary<string, long> Gold { get; init; } = [];

    public HashSet<string> Ready { get; init; } = [];

    /// <summary>The cards that players have peeled open in this round, each with its player.</summary>
    public HashSet<string> Opened { get; init; } = [];

    /// <summary>Those whose last bet was made by itself.</summary>
    public HashSet<string> Automatic { get; init; } = [];

    /// <summary>What was drawn when the bets were closed.</summary>
    public Drawn? Result { get; init; }

    public TableJackpot? Won { get; init; }

    /// <summary>What each player has staked and won in this round, once it is paid.</summary>
    public Dictionary<string, LastWin> Paid { get; init; } = [];

    public long StakeOf(string uid) => Stakes.GetValueOrDefault(uid)?.Sum() ?? 0;

    /// <summary>What a player owns as everybody sees it: his cover is still his.</summary>
    public (long Gold, long Chip) MoneyOf(string uid, long gold, long chip)
    {
        var (cover, covered) = (Cover.GetValueOrDefault(uid), GoldInCoverOf(uid));
        return (gold + covered, chip + cover - covered);
    }

    public long GoldInCoverOf(string uid) => Math.Min(Cover.GetValueOrDefault(uid), Gold.GetValueOrDefault(uid));
}

/// <param name="IsCounted">It stands in the player's quests and ranks.</param>
/// <param name="IsTold">He was elsewhere, and has heard what it brought.</param>
sealed record LastWin(long TotalBet, long TotalWin, long JpWin, long Time, bool IsCounted = false, bool IsTold = false)
{
    /// <summary>A win of so many stakes is celebrated.</summary>
    public const int Big = 10;

    public bool IsBig => TotalWin >= TotalBet * Big;

    /// <summary>As the game writes it into the player's history.</summary>
    public object Tell(TablePlace place, string spinId) =>
        new
        {
            spinId,
            place.GameId,
            place.Room,
            place.Number,
            TotalWin,
            jpWin = JpWin,
            allTotalWin = TotalWin + JpWin,
            TotalBet,
            Time,
            IsTold,
        };
}

/// <summary>What one round brought.</summary>
/// <param name="Pays">For each place, the hundredths of a stake that come back.</param>
/// <param name="Hits">The places that won.</param>
/// <param name="Facts">What only this game tells of a round.</param>
sealed record Drawn(int[] Pays, int[] Hits, JsonObject Facts)
{
    public long[] WinsOf(long[]? stakes) => [.. Pays.Select((pay, spot) => (stakes?[spot] ?? 0) * pay / 100)];

    public TablePrize PrizeOf(long[]? stakes)
    {
        var wins = WinsOf(stakes);
        return new([.. Pays.Select((_, spot) => Hits.Contains(spot) ? 1 : 0)], wins, wins.Sum());
    }
}

/// <summary>What somebody won, place by place; named as the game reads it.</summary>
sealed record TablePrize(int[] hit_flag, long[] win_condition, long total_win);

/// <summary>The prizes of a round: by the numbers of the seats, of whoever asks, and of the whole table.</summary>
sealed record TablePrizes(TablePrize[] BySeat, TablePrize Own, TablePrize All);
