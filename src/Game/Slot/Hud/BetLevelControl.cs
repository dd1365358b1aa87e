namespace SlotModule;

/// <summary>The buttons for the next lower, the next higher and the highest bet. While a spin is under way, its bet stands.</summary>
public sealed class BetLevelControl : Component
{
    public required Button PlusButton { get; init; }

    public required Button MinusButton { get; init; }

    public required Button MaxBetButton { get; init; }

    /// <summary>With the place of the bet that was chosen here.</summary>
    public readonly IntEvent OnSubBetLevel = new();

    /// <summary>With the hall whose bets these are, and with the amount of the bet that stands.</summary>
    public readonly IntEvent OnBetLevel = new();

    public readonly DoubleEvent OnBet = new();

    public int SubBetLevel
    {
        get;
        set
        {
            field = value;
            BetLevelChk();
        }
    }

    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            BetLevelChk();
        }
    }

    /// <summary>The hall whose bets these are.</summary>
    public int BetLevel
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, Math.Max(0, PayTable.Instance.SlotModule_Bets.Length - 1));
            OnBetLevel.Raise(field);
            BetLevelChk();
        }
    }

    /// <summary>Takes up the player's bet in his hall.</summary>
    public void Initialize() => ChangeMainBet(PlayerProxy.Instance.BetLevel);

    /// <summary>The same in another hall.</summary>
    public void ChangeMainBet(int level)
    {
        BetLevel = level;
        PlayerProxy.Instance.BetLevel = BetLevel;
        SubBetLevel = PlayerProxy.Instance.ChildBetLevel;
        OnBet.Raise(PayTable.Instance.Bet);
    }

    public void BetLevelUp() => OnSubBetLevel.Raise(SubBetLevel + 1);

    public void BetLevelDown() => OnSubBetLevel.Raise(SubBetLevel - 1);

    public void BetMax() => OnSubBetLevel.Raise(Highest);

    static int Highest => BetLevelAPI.IsExist() ? BetLevelAPI.Instance.HighestOpen : PayTable.Instance.SubBets.Length - 1;

    void BetLevelChk()
    {
        PlusButton.Usable = !IsLocked && SubBetLevel < PayTable.Instance.SubBets.Length - 1;
        MaxBetButton.Usable = !IsLocked && SubBetLevel != Highest;
        MinusButton.Usable = !IsLocked && SubBetLevel > 0;
    }
}
