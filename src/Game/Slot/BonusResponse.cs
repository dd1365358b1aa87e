namespace SlotModule;

/// <summary>A bonus game, and the round of it that is being shown.</summary>
public sealed class SlotModule_BonusResponse
{
    public double Bet;

    /// <summary>What the round has won, and all rounds so far.</summary>
    public double CurrentScore, TotalScore;

    public ChooseResult BonusChooseData;

    public void CleanData() => BonusChooseData = default;
}

public class SlotModule_BonusResponseEvent : SceneEvent<SlotModule_BonusResponse>;
