namespace Zelk.Sheets;

/// <summary>A prize on the way through the month.</summary>
/// <param name="Wheel">The lucky wheel that may be turned freely, by what a turn costs.</param>
/// <param name="Turns">How often.</param>
/// <param name="Chest">The chest that comes by mail: 0 copper, 1 silver, 2 gold, or -1 for none.</param>
public sealed record MonthPrize(int Points, int Diamonds, int Wheel, int Turns, int Chest = -1);

/// <summary>The calendar: a few tasks for each day, and prizes for the month's points.</summary>
public static class DailyLessons
{
    /// <summary>Points and chips for a task.</summary>
    public const int Points = 5,
        Chips = 2_000;

    /// <summary>Keys a month with which a missed day can be made up, and how long that is possible.</summary>
    public const int Keys = 3,
        DaysToMakeUp = 7;

    /// <summary>Chips in a chest, by its tier.</summary>
    public static readonly int[] Chests = [20_000, 60_000, 150_000];

    /// <summary>Who comes every other evening reaches the third.</summary>
    public static readonly MonthPrize[] Prizes =
    [
        new(40, 5, 10, 2),
        new(90, 10, 10, 3, 0),
        new(160, 20, 30, 2, 1),
        new(250, 40, 100, 1, 2),
    ];

    static readonly (Deed Deed, long Goal)[][] InTurn =
    [
        [(Deed.Spins, 20), (Deed.Wins, 5)],
        [(Deed.Games, 2), (Deed.Spins, 30)],
        [(Deed.Wins, 8), (Deed.Games, 3)],
        [(Deed.Spins, 40), (Deed.Games, 2)],
        [(Deed.Wins, 10), (Deed.Spins, 25)],
    ];

    public static IEnumerable<QuestTaskSheet> TasksOf(int day) =>
        InTurn[day % InTurn.Length]
            .Select(static task => new QuestTaskSheet($"{task.Deed}".ToLowerInvariant(), task.Deed, task.Goal, Chips));
}
