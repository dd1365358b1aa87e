namespace SlotModule;

/// <summary>What can be bet at this machine, and what is bet.</summary>
public sealed class SlotBets : MonoSingleton<SlotBets>
{
    public readonly DoubleEvent OnBet = new();

    /// <summary>Whether there is a lower and a higher bet.</summary>
    public readonly SceneEvent<bool, bool> OnEnds = new();

    public double[] Bets { get; private set; } = [];

    /// <summary>The VIP level that each bet takes; without any, all are open.</summary>
    public int[] VipRules
    {
        get;
        set
        {
            field = value;
            Tell();
        }
    } = [];

    /// <summary>Raised with whether the player's VIP level is too low for the chosen bet.</summary>
    public readonly BoolEvent OnCanBet = new();

    public bool IsCanBet => PlayerProxy.Instance.Vip >= VipOf(SubBetLevel);

    public double Bet => Bets.Length > 0 ? Bets[SubBetLevel] : 0;

    /// <summary>The place of the chosen bet; the player's record keeps it for each room.</summary>
    public int SubBetLevel
    {
        get => Math.Clamp(PlayerProxy.Instance.ChildBetLevel, 0, Math.Max(0, Bets.Length - 1));
        set
        {
            PlayerProxy.Instance.ChildBetLevel = Math.Clamp(value, 0, Math.Max(0, Bets.Length - 1));
            Tell();
        }
    }

    /// <summary>While a spin is under way, its bet stands.</summary>
    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            TellEnds();
        }
    }

    protected override void Started() => PlayerProxy.Instance._OnVip.To(this, static (bets, _) => bets.Tell());

    /// <summary>Takes the server's bets by room; only the player's room has any.</summary>
    public void SetData(double[][] rooms)
    {
        var room = PlayerProxy.Instance.BetLevel;
        Bets = room >= 0 && room < rooms.Length ? rooms[room] : [];
        Tell();
    }

    public int VipOf(int subBetLevel) => subBetLevel < VipRules.Length ? VipRules[subBetLevel] : 0;

    public void BetLevelUp() => SubBetLevel++;

    public void BetLevelDown() => SubBetLevel--;

    void Tell()
    {
        OnBet.Raise(Bet);
        OnCanBet.Raise(!IsCanBet);
        TellEnds();
    }

    void TellEnds() => OnEnds.Raise(!IsLocked && SubBetLevel > 0, !IsLocked && SubBetLevel < Bets.Length - 1);
}
