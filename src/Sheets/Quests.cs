namespace Zelk.Sheets;

/// <summary>One thing to do. Its name is the text "quest.do.…" of its deed.</summary>
public sealed record QuestTaskSheet(string Id, Deed Deed, long Goal, int Chips)
{
    public string Name => $"quest.do.{Deed}";
}

/// <summary>A day's quest: each task brings a key, the last key opens the chest, and then the hidden task begins.</summary>
public sealed record QuestSheet(string Key, QuestTaskSheet[] Tasks, QuestTaskSheet Hidden)
{
    public string Name => $"quest.{Key}";

    public IEnumerable<QuestTaskSheet> All => [.. Tasks, Hidden];
}

public static class Quests
{
    /// <summary>Keys that open the chest, and what is in it.</summary>
    public const int Keys = 3,
        ChestChips = 30_000,
        ChestTickets = 3;

    /// <summary>One a day, in turn. Luck is asked for in the hidden task only; everybody can do the others in an evening.</summary>
    public static readonly QuestSheet[] All =
    [
        new(
            "morning",
            [new("spins", Deed.Spins, 30, 3_000), new("wins", Deed.Wins, 10, 3_000), new("games", Deed.Games, 2, 5_000)],
            new("lucky", Deed.BigWins, 1, 20_000)
        ),
        new(
            "voyage",
            [new("games", Deed.Games, 3, 5_000), new("spins", Deed.Spins, 60, 5_000), new("wins", Deed.Wins, 20, 4_000)],
            new("lucky", Deed.FreeGames, 5, 24_000)
        ),
        new(
            "harvest",
            [new("wins", Deed.Wins, 15, 4_000), new("spins", Deed.Spins, 50, 4_000), new("games", Deed.Games, 2, 5_000)],
            new("lucky", Deed.BigWins, 2, 22_000)
        ),
    ];
}
