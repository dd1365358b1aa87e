namespace Zelk.Sheets;

/// <summary>The timed challenge at the older machines, as both ends reckon it.</summary>
public static class LuckyTimePrizes
{
    public const int Seconds = 60;

    /// <summary>Diamonds for a win of so many bets, or for a full bar. That holds so many bets.</summary>
    public const int Gift = 2,
        BigWin = 10,
        BetsToGoal = 12;

    /// <summary>How often experience counts.</summary>
    public const int Experience = 2;

    /// <summary>The kinds, by their numbers.</summary>
    public const string BigWinTime = "2001",
        RollingTime = "2002",
        GoalTime = "2003",
        LevelUpTime = "2004";

    public static readonly string[] Kinds = [BigWinTime, RollingTime, GoalTime, LevelUpTime];
}
