/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class LuckyTimeGetData
{
    /// <summary>
    /// Kept in the proxy's accumulateNum, which SaveDate stores, so the sum outlasts the scene.
    /// </summary>
    public float TotalPrizeTicketOnceGame
    {
        get => LuckyTimeProxy.Instance.TotalPrizeTicketOnceGame;
        set => LuckyTimeProxy.Instance.TotalPrizeTicketOnceGame = value;
    }

    /// <summary>
    /// Written straight into LuckyTimeKeepData; unlike the proxy's CurrentLife, setting it raises
    /// no event.
    /// </summary>
    public float CurrentScore
    {
        get => LuckyTimeProxy.Instance.CurrentScore;
        set => LuckyTimeProxy.Instance.CurrentScore = value;
    }

    public float NextTargetScore
    {
        get => LuckyTimeProxy.Instance.NextTargetScore;
        set => LuckyTimeProxy.Instance.NextTargetScore = value;
    }

    public float WinScore
    {
        get => LuckyTimeProxy.Instance.WinScore;
        set => LuckyTimeProxy.Instance.WinScore = value;
    }

    /// <summary>
    /// Adds to the sum, so 5 after 10 gives 15, and leaves TicketList alone.
    /// </summary>
    public void CountPrizeTicket(float thisTimePrizeTicket) => LuckyTimeProxy.Instance.CountPrizeTicket(thisTimePrizeTicket);
}
