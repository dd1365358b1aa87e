using Zelk.Sheets;

/// <summary>What counts in a phase: large wins, experience, all wins up to a goal, or all bets up to one.</summary>
public enum LuckyTimeType
{
    None,
    BigWinTime,
    LevelUpTime,
    GoalTime,
    RollingTime,
}

/// <summary>What the server calls a kind.</summary>
public readonly record struct LuckyTimeSetting(LuckyTimeType Type, string LuckyTimeID);

/// <summary>Diamonds for a win of so many bets.</summary>
public readonly record struct BigWinTimePrize(float ScoreTimes, float Ticket);

/// <summary>How often the experience for a bet counts.</summary>
public readonly record struct LevelUpTimePrize(float Bet, float Exp);

/// <summary>Diamonds when so many bets have been won.</summary>
public readonly record struct GoalTimePrize(float ScoreThreshold, float Ticket);

/// <summary>Diamonds when so many bets have been played.</summary>
public readonly record struct RollingTimePrize(float RollingThreshold, float Ticket);

/// <summary>How long a phase is, and what each kind of it pays.</summary>
public sealed class LuckyTimeParameter
{
    public float PlaySeconds { get; init; } = LuckyTimePrizes.Seconds;

    public LuckyTimeSetting[] LuckyTimeSetting { get; init; } =
    [
        new(LuckyTimeType.BigWinTime, LuckyTimePrizes.BigWinTime),
        new(LuckyTimeType.RollingTime, LuckyTimePrizes.RollingTime),
        new(LuckyTimeType.GoalTime, LuckyTimePrizes.GoalTime),
        new(LuckyTimeType.LevelUpTime, LuckyTimePrizes.LevelUpTime),
    ];

    public BigWinTimePrize[] BigWinTimePrizes { get; init; } = [new(LuckyTimePrizes.BigWin, LuckyTimePrizes.Gift)];

    public LevelUpTimePrize[] LevelUpTimePrizes { get; init; } = [new(1, LuckyTimePrizes.Experience)];

    public GoalTimePrize[] GoalTimePrizes { get; init; } = [new(LuckyTimePrizes.BetsToGoal, LuckyTimePrizes.Gift)];

    public RollingTimePrize[] RollingTimePrizes { get; init; } = [new(LuckyTimePrizes.BetsToGoal, LuckyTimePrizes.Gift)];

    public string? IdOf(LuckyTimeType type) => LuckyTimeSetting.FirstOrDefault(setting => setting.Type == type).LuckyTimeID;

    public LuckyTimeType TypeOf(int luckyTimeID) =>
        LuckyTimeSetting.FirstOrDefault(setting => setting.LuckyTimeID == $"{luckyTimeID}").Type;

    /// <summary>What a kind pays, in the player's language.</summary>
    public string Describe(LuckyTimeType type)
    {
        var (goal, prize) = type switch
        {
            LuckyTimeType.BigWinTime => (BigWinTimePrizes[0].ScoreTimes, BigWinTimePrizes[0].Ticket),
            LuckyTimeType.LevelUpTime => (LevelUpTimePrizes[0].Bet, LevelUpTimePrizes[0].Exp),
            LuckyTimeType.GoalTime => (GoalTimePrizes[0].ScoreThreshold, GoalTimePrizes[0].Ticket),
            _ => (RollingTimePrizes[0].RollingThreshold, RollingTimePrizes[0].Ticket),
        };
        return Wording.Format($"lucky.{type}", goal, prize);
    }
}
