namespace Zelk.Sheets;

public enum GameKind
{
    Slot,
    Table,
    Fish,
}

/// <summary>A game that can be played. Its name is the text "game" followed by its id, and "about" says what it is about.</summary>
public sealed record Game(string Id, GameKind Kind)
{
    /// <summary>The bets of the first room.</summary>
    public int[] Bets { get; init; } = [100, 200, 500, 1000, 2000, 5000, 10_000];

    /// <summary>The VIP level that each bet takes, in any room.</summary>
    public int[] BetVips { get; init; } = [0, 0, 0, 0, 0, 1, 2];

    /// <summary>How many numbered machines stand in each room.</summary>
    public int Machines { get; init; } = 40;

    public bool IsNew { get; init; }

    public long[] BetsIn(Room room) => [.. Bets.Select(bet => (long)bet * room.Ratio)];
}

/// <summary>All games that the casino offers, in the lobby's order.</summary>
public static class Games
{
    public const string Dunmora = "1011", Ostrevy = "1012";

    public static readonly Game[] All = [new(Dunmora, GameKind.Slot), new(Ostrevy, GameKind.Slot) { IsNew = true }];

    public static Game? Find(string id) => Array.Find(All, game => game.Id == id);
}
