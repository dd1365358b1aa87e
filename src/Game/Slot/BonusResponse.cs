namespace SlotModule;

/// <summary>A bonus game, and the round of it that is being shown.</summary>
public sealed class SlotModule_BonusResponse
{
    public double Bet;

    /// <summary>What the round has won, and all rounds so far.</summary>
    public double CurrentScore,
        TotalScore;

    public ChooseResult BonusChooseData;

    /// <summary>Only of rounds that turn a wheel.</summary>
    public WheelResult WheelResultData;

    public void CleanData() => (BonusChooseData, WheelResultData) = (default, default);
}
