using SlotModule;

/// <summary>Chooses one of the bets that the player's room has.</summary>
public sealed class BetLevelAPI : MonoSingleton<BetLevelAPI>
{
    public readonly DoubleEvent OnBet = new();
    public readonly IntEvent OnSubBetLevelEvent = new();

    /// <summary>Whether the player's VIP level is too low for the chosen bet.</summary>
    public readonly BoolEvent OnCanBet = new();

    int tmpSubBetLevel;

    /// <summary>The VIP level that each bet takes; without any, all are open.</summary>
    public int[] vipRules { get; private set; } = [];

    public bool IsCanBet => Player.Vip >= VipOf(SubBetLevel);

    /// <summary>The place of the chosen bet; the player's record keeps it for each room.</summary>
    public int SubBetLevel
    {
        get => Player.ChildBetLevel;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, PayTable.Instance.SubBets.Length - 1));
            if (value != Player.ChildBetLevel)
            {
                Player.ChildBetLevel = value;
                SetBetScore();
                OnSubBetLevelEvent.Raise(value);
            }

            CheckIsBetCanBet();
        }
    }

    static PlayerProxy Player => PlayerProxy.Instance;

    protected override void Started() => Player._OnVip.To(this, static (api, _) => api.CheckIsBetCanBet());

    /// <summary>The bets are known; the player goes on with the one that he chose last.</summary>
    public void Initialize(int[] vipRules)
    {
        this.vipRules = vipRules;
        SubBetLevel = Player.MemoryChildBetLevel;
        SetBetScore();
        OnSubBetLevelEvent.Raise(SubBetLevel);
    }

    public void SetBetScore() => OnBet.Raise(PayTable.Instance.Bet);

    public void CheckIsBetCanBet() => OnCanBet.Raise(!IsCanBet);

    public int VipOf(int subBetLevel) => subBetLevel < vipRules.Length ? vipRules[subBetLevel] : 0;

    public void BetSet(int subBetLevel)
    {
        SubBetLevel = subBetLevel;
        Player.MemoryChildBetLevel = SubBetLevel;
    }

    public void BetMin() => BetSet(0);

    public void BetMax() => BetSet(int.MaxValue);

    /// <summary>Chooses the bet of that amount; the lowest where there is none.</summary>
    public void ChangeSubBetLevelFormBet(double amount) => BetSet(Array.IndexOf(PayTable.Instance.SubBets, amount));

    /// <summary>Plays with another bet until <see cref="ResetOriginalBet"/>.</summary>
    public void FreeSpinSetBet(int subBetLevel)
    {
        tmpSubBetLevel = SubBetLevel;
        BetSet(subBetLevel);
    }

    public void FreeSpinMinBet() => FreeSpinSetBet(0);

    public void FreeSpinMaxBet() => FreeSpinSetBet(int.MaxValue);

    public void ResetOriginalBet() => (SubBetLevel, tmpSubBetLevel) = (tmpSubBetLevel, 0);

    /// <summary>Goes on with the bet of a spin that was cut off.</summary>
    public void SetPlayerBetLevel(Dictionary<string, object?> lastRoll)
    {
        if (Array.IndexOf(PayTable.Instance.SubBets, JsonValueCheck.Getdouble(lastRoll, "bet")) is >= 0 and var subBetLevel) BetSet(subBetLevel);
    }
}
