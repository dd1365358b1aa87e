namespace SlotModule;

/// <summary>A bonus game, and the round of it that is being shown.</summary>
public sealed class SlotModule_BonusResponse
{
    public BackendType _ResponseType = BackendType.Dll;

    /// <summary>The room, and the place of the bet among the room's bets.</summary>
    public int BetLevel,
        SubBetLevel;

    public double Bet;

    /// <summary>The player has left for another game that a round has brought.</summary>
    public bool IsInFeatureGamePlayerState;

    /// <summary>What the round has won, and all rounds so far.</summary>
    public double CurrentScore,
        TotalScore;

    public ChooseResult BonusChooseData;

    /// <summary>Only of rounds that turn a wheel.</summary>
    public WheelResult WheelResultData;

    public void CleanData() => (BonusChooseData, WheelResultData) = (default, default);
}
