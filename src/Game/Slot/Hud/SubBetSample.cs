/// <summary>One of the bets in the list from which the player chooses.</summary>
public sealed class SubBetSample : Component
{
    public VIPLevelParameter _VIPLevelParameter = GameTables.VipLevels;

    public readonly SceneEvent InitialEvent = new();

    /// <summary>With the amount of the bet.</summary>
    public readonly DoubleEvent OnBet = new();

    /// <summary>The bet was chosen: with its place among the room's.</summary>
    public readonly IntEvent SubBetLevel = new();

    /// <summary>With the badge of the VIP level that it takes and the player has not.</summary>
    public readonly SpriteEvent SetVipLimitEvent = new();

    public int SubLevel { get; private set; }

    public void SetData(double amount, int index)
    {
        InitialEvent.Raise();
        SetBetValue(amount);
        SetBetIndex(index);
    }

    public void SetBetValue(double amount) => OnBet.Raise(amount);

    public void SetBetIndex(int index) => SubLevel = index;

    public void SetVipLimitIcon(int level)
    {
        if (PlayerProxy.Instance.Vip < level)
            SetVipLimitEvent.Raise(_VIPLevelParameter.GetVipLevel(level).Icon);
    }

    public void Click() => SubBetLevel.Raise(SubLevel);
}
