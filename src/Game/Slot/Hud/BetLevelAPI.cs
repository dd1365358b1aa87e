using SkiaSharp;
using SlotModule;

/// <summary>Chooses one of the bets that the player's room has.</summary>
public sealed class BetLevelAPI : MonoSingleton<BetLevelAPI>
{
    /// <summary>How the amount of the bet is written: "default", "locked" when it takes a higher VIP level, "propcard" when it costs nothing.</summary>
    public readonly record struct BetLevelMechanism(string type, SKColor firstColor, SKColor secondColor);

    public BetLevelMechanism[] Mechanism = [];

    public Label? BetText;

    /// <summary>The list from which a bet is chosen.</summary>
    public Dialog? BetPanel;

    public readonly DoubleEvent OnBet = new();
    public readonly IntEvent OnSubBetLevelEvent = new();

    /// <summary>Whether the player's VIP level is too low for the chosen bet.</summary>
    public readonly BoolEvent OnCanBet = new();

    /// <summary>With <see cref="Payer"/>.</summary>
    public readonly StringEvent OnPayer = new();

    /// <summary>The VIP level that each bet takes; without any, all are open.</summary>
    public int[] vipRules { get; private set; } = [];

    public bool IsCanBet => Player.Vip >= VipOf(SubBetLevel);

    /// <summary>The VIP level that the chosen bet takes and the player has not; 0 when he has it.</summary>
    public int MissingVip => IsCanBet ? 0 : VipOf(SubBetLevel);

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

    /// <summary>What pays in the player's place, as the bet's box says it; empty while he pays himself. Until then the bet stands.</summary>
    public string Payer
    {
        get;
        set => OnPayer.Raise(field = value);
    } = "";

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

    public void CheckIsBetCanBet()
    {
        MechanismInitialize();
        OnCanBet.Raise(!IsCanBet);
    }

    /// <summary>Writes the bet in the colours that it has now.</summary>
    public void MechanismInitialize()
    {
        var type =
            !IsCanBet ? "locked"
            : SlotsMachine.IsExist() && SlotsMachine.Instance.FreeSpin ? "propcard"
            : "default";
        var place = Array.FindIndex(Mechanism, colours => colours.type == type);
        if (BetText is not null && place >= 0)
            BetText.Style = BetText.Style with { Color = Mechanism[place].firstColor, LowerColor = Mechanism[place].secondColor };
    }

    /// <summary>The largest bet that the player may play.</summary>
    public int HighestOpen =>
        Math.Max(0, Enumerable.Range(0, PayTable.Instance.SubBets.Length).LastOrDefault(bet => VipOf(bet) <= Player.Vip));

    public int VipOf(int subBetLevel) => subBetLevel < vipRules.Length ? vipRules[subBetLevel] : 0;

    public void BetSet(int subBetLevel)
    {
        SubBetLevel = subBetLevel;
        Player.MemoryChildBetLevel = SubBetLevel;
    }

    /// <summary>A bet was chosen from the list.</summary>
    public void ChangeSubBetLevel(int subBetLevel)
    {
        BetSet(subBetLevel);
        SwitchSubLevelActivie();
    }

    /// <summary>Opens the list, or closes it.</summary>
    public void SwitchSubLevelActivie()
    {
        if (BetPanel is null)
            return;
        if (BetPanel.Owner.Active)
            BetPanel.Close();
        else
            BetPanel.Open();
    }

    public void BetMin() => BetSet(0);

    public void BetMax() => BetSet(HighestOpen);

    /// <summary>Chooses the bet of that amount; the lowest where there is none.</summary>
    public void ChangeSubBetLevelFormBet(double amount) => BetSet(Array.IndexOf(PayTable.Instance.SubBets, amount));

    /// <summary>Plays at the bet of that amount until <see cref="ResetOriginalBet"/>.</summary>
    public void BorrowBet(double amount) => FreeSpinSetBet(Array.IndexOf(PayTable.Instance.SubBets, amount));

    /// <summary>Plays with another bet, which is never taken for the player's own: he finds his again, whatever happens.</summary>
    public void FreeSpinSetBet(int subBetLevel) => SubBetLevel = subBetLevel;

    public void FreeSpinMinBet() => FreeSpinSetBet(0);

    public void FreeSpinMaxBet() => FreeSpinSetBet(HighestOpen);

    public void ResetOriginalBet() => (Payer, SubBetLevel) = ("", Player.MemoryChildBetLevel);

    /// <summary>Goes on with the bet of a spin that was cut off, if the player has paid it himself.</summary>
    public void SetPlayerBetLevel(Dictionary<string, object?> lastRoll)
    {
        if (Player.CheckUseFreeSpinInPref() || Singles.Find<ICard>() is { WasUsed: true })
            return;
        var bet = lastRoll.Number("bet") is > 0 and var told ? told : lastRoll.Number("exp");
        if (Array.IndexOf(PayTable.Instance.SubBets, bet) is >= 0 and var subBetLevel)
            BetSet(subBetLevel);
    }
}
