using System.Reflection;

namespace Zelk.Sheets;

public enum GameKind
{
    Slot,
    Table,
    Fish,
}

/// <summary>What stands for a game wherever it is offered: a picture character on two colours.</summary>
public readonly record struct Face(string Emoji, uint Top, uint Foot);

/// <summary>
/// A game that can be played. Whoever declares one as a static field has put it into the casino: nothing else has to know of
/// it. Players read the text "game" followed by its id, and "about" says what it is about.
/// </summary>
/// <param name="Name">What its scenes are called after.</param>
public abstract record Game(string Id, string Name)
{
    public abstract GameKind Kind { get; }

    public required Face Face { get; init; }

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

    public static readonly Game[] All = [.. typeof(Games).Assembly.GetTypes()
        .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly))
        .Where(static field => field.FieldType.IsSubclassOf(typeof(Game)))
        .Select(static field => (Game)field.GetValue(null)!)
        .OrderBy(static game => game.Id, StringComparer.Ordinal)];

    public static Game? Find(string id) => Array.Find(All, game => game.Id == id);
}
