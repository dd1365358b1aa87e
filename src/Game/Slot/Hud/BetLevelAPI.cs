using SkiaSharp;
using SlotModule;

/// <summary>
/// Who pays a spin: the player himself or, in his place, a voucher, a card, or the title, whose own free spins cost nothing. Where
/// several would, the last of them in this order does, and the others wait.
/// </summary>
public enum SpinPayer
{
    Player,
    Voucher,
    Card,
    Title,
}

/// <summary>Chooses one of the bets that the player's room has, and knows who pays it.</summary>
public sealed class BetLevelAPI : MonoSingleton<BetLevelAPI>
{
    /// <summary>How the amount of the bet is written: "default", "locked" when it takes a higher VIP level, "propcard" while a card pays it.</summary>
    public readonly record struct BetLevelMechanism(string type, SKColor firstColor, SKColor secondColor);

    public BetLevelMechanism[] Mechanism = [];

    public Label? BetText;

    /// <summary>A bet that stands already is told again when it is set.</summary>
    public bool forceUpdateChildLevel;

    /// <summary>The list from which a bet is chosen.</summary>
    public Dialog? BetPanel;

    /// <summary>Holds its rows, and makes one.</summary>
    public SceneObject? Layout;
    public Func<SceneObject, SubBetSample>? BetSample;

    /// <summary>The player wants to go from the list to the store.</summary>
    public readonly SceneEvent _OpenMainStore = new();

    public readonly DoubleEvent OnBet = new();
    public readonly IntEvent OnSubBetLevelEvent = new();

    /// <summary>Whether the player's VIP level is too low for the chosen bet, in rooms where any takes one.</summary>
    public readonly BoolEvent OnCanBet = new();

    /// <summary>With <see cref="Payer"/>.</summary>
    public readonly StringEvent OnPayer = new();

    /// <summary>Those who would pay, by their order: what is said of them, and the place of the bet that they pay.</summary>
    readonly (string Says, int? SubBetLevel)?[] _payers = new (string, int?)?[Enum.GetValues<SpinPayer>().Length];

    /// <summary>The bet that was last told, also by a title of its own accord.</summary>
    double _told;

    bool initial;

    public BetLevelAPI() => OnBet.Add(bet => _told = bet);

    /// <summary>The bets of all halls.</summary>
    public static SlotModule.BetArray[] Bets => PayTable.Instance.SlotModule_Bets;

    /// <summary>The VIP level that each bet takes; without any, all are open.</summary>
    public int[] vipRules { get; set; } = [];

    public bool IsCanBet => IsOpen(Player.Vip);

    /// <summary>The VIP level that the chosen bet takes and the player has not; 0 when he has it.</summary>
    public int MissingVip => IsCanBet ? 0 : VipOf(SubBetLevel);

    /// <summary>The player's room, and the place of the bet that he has chosen there himself.</summary>
    public static int BetLevel => Player.BetLevel;

    public static int MemoryChildBetLevel
    {
        get => Player.MemoryChildBetLevel;
        set => Player.MemoryChildBetLevel = value;
    }

    /// <summary>The place of the chosen bet; the player's record keeps it for each room.</summary>
    public int SubBetLevel
    {
        get => Player.ChildBetLevel;
        set
        {
            if (value != Player.ChildBetLevel || forceUpdateChildLevel)
            {
                value = Math.Clamp(value, 0, Math.Max(0, PayTable.Instance.SubBets.Length - 1));
                Player.ChildBetLevel = value;
                SetBetScore();
                OnSubBetLevelEvent.Raise(value);
            }

            CheckIsBetCanBet(Player.Vip);
        }
    }

    public static bool IsPaidByVoucher => IsExist() && Instance.PaidBy == SpinPayer.Voucher;

    /// <summary>Who pays the next spin. Until it is the player again, the bet stands.</summary>
    public SpinPayer PaidBy => (SpinPayer)Math.Max(0, Array.FindLastIndex(_payers, static payer => payer is not null));

    /// <summary>Who pays the next spin, as the bet's box says it; empty while the player does himself.</summary>
    public string Payer => _payers[(int)PaidBy]?.Says ?? "";

    static PlayerProxy Player => PlayerProxy.Instance;

    protected override void Started() => Player._OnVip.To(this, static (api, vip) => api.CheckIsBetCanBet(vip));

    /// <summary>Takes up the player's last bet, with the VIP levels that are known.</summary>
    public void Initialize() => Initialize(vipRules);

    /// <summary>The bets are known; the player goes on with the one that he chose last. From then on he may have chosen another.</summary>
    public void Initialize(int[] vipRules)
    {
        this.vipRules = vipRules;
        if (initial)
            return;
        initial = true;
        var chosen = _payers[(int)PaidBy]?.SubBetLevel ?? MemoryChildBetLevel;
        SubBetLevel = PayTable.Instance.SubBets is { Length: > 0 } bets ? Math.Min(chosen, bets.Length - 1) : chosen;
        SetBetScore();
        OnSubBetLevelEvent.Raise(SubBetLevel);
    }

    /// <summary>Free games are played for the bet that has brought them, whatever is chosen at this computer. That comes back after them.</summary>
    public void GoOnWithFreeGames()
    {
        if (Array.IndexOf(PayTable.Instance.SubBets, GameProxy.Instance.FreeGameBet) is >= 0 and var subBetLevel)
            SubBetLevel = subBetLevel;
    }

    /// <summary>
    /// Joins the buttons beside the bet. They follow it, and only a press chooses: whoever has sat at a machine with fewer bets finds his
    /// own again at the next one.
    /// </summary>
    public void Join(BetLevelControl control)
    {
        control.OnSubBetLevel.To(this, static (b, place) =>
        {
            if (place != b.SubBetLevel)
                b.BetSet(place);
        });
        OnSubBetLevelEvent.To(control, static (c, place) => c.SubBetLevel = place);
    }

    public void SetBetScore()
    {
        MechanismInitialize();
        OnBet.Raise(PayTable.Instance.Bet);
    }

    /// <param name="vip">The player's VIP level.</param>
    public void CheckIsBetCanBet(int vip)
    {
        MechanismInitialize();
        if (vipRules.Length > 0)
            OnCanBet.Raise(!IsOpen(vip));
    }

    /// <summary>Writes the bet in the colours that it has now.</summary>
    public void MechanismInitialize()
    {
        if (BetText is null)
            return;
        if (Mechanism.Length == 0)
        {
            Debug.LogError("[BETLEVELAPI] Mechanism 不可為空");
            return;
        }

        var type =
            !IsCanBet ? "locked"
            : PaidBy == SpinPayer.Card ? "propcard"
            : "default";
        var place = Array.FindIndex(Mechanism, colours => colours.type == type);
        if (place >= 0)
            BetText.Style = BetText.Style with { Color = Mechanism[place].firstColor, LowerColor = Mechanism[place].secondColor };
    }

    /// <summary>The largest bet that the player may play.</summary>
    public int HighestOpen =>
        Math.Max(0, Enumerable.Range(0, PayTable.Instance.SubBets.Length).LastOrDefault(bet => VipOf(bet) <= Player.Vip));

    public int VipOf(int subBetLevel) => subBetLevel < vipRules.Length ? vipRules[subBetLevel] : 0;

    /// <summary>Lets somebody pay in the player's place until <see cref="Release"/>.</summary>
    /// <param name="says">What the bet's box says of him.</param>
    /// <param name="subBetLevel">The place of the bet that he pays. Without one, it is as it was.</param>
    public void LetPay(SpinPayer payer, string says, int? subBetLevel = null)
    {
        _payers[(int)payer] = (says, subBetLevel ?? _payers[(int)payer]?.SubBetLevel);
        Follow();
    }

    /// <summary>Lets somebody pay no more. The next one does or, with his own bet, the player.</summary>
    public void Release(SpinPayer payer)
    {
        if (_payers[(int)payer] is not { } released)
            return;
        _payers[(int)payer] = null;
        if (PaidBy == SpinPayer.Player && released.SubBetLevel is not null)
            SubBetLevel = MemoryChildBetLevel;
        Follow();
    }

    /// <summary>Why that one can't pay now; empty when he can. Only the title needs not ask.</summary>
    public string WhyNot(SpinPayer payer) =>
        PaidBy == SpinPayer.Player || PaidBy == payer ? "" : Wording.Of($"payer.{PaidBy.ToString().ToLowerInvariant()}");

    /// <summary>The player chooses his own bet. While others pay, it is not his to choose.</summary>
    public void BetSet(int subBetLevel)
    {
        if (PaidBy != SpinPayer.Player)
            return;
        SubBetLevel = subBetLevel;
        MemoryChildBetLevel = SubBetLevel;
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

    public void OpenMainStore()
    {
        SwitchSubLevelActivie();
        _OpenMainStore.Raise();
    }

    /// <summary>Fills the list, the highest bet first. Those beyond the player's VIP level say so.</summary>
    public void InitialObject()
    {
        if (Layout is null || BetSample is null || Bets.Length == 0)
            return;
        var bets = PayTable.Instance.SubBets;
        for (var i = bets.Length - 1; i >= 0; i--)
        {
            var sample = BetSample(Layout);
            sample.SetData(bets[i], i);
            sample.SetVipLimitIcon(VipOf(i));
        }
    }

    public void DespawnObject()
    {
        foreach (var row in Layout?.Children.ToArray() ?? [])
            row.DestroyNow();
    }

    public void BetMin() => BetSet(0);

    public void BetMax() => BetSet(HighestOpen);

    /// <summary>Chooses the bet of that amount; the lowest where there is none.</summary>
    public void ChangeSubBetLevelFormBet(double amount) => BetSet(Array.IndexOf(PayTable.Instance.SubBets, amount));

    /// <summary>A voucher pays another bet, which is never taken for the player's own: he finds his again, whatever happens.</summary>
    public void FreeSpinSetBet(int subBetLevel) => LetPay(SpinPayer.Voucher, _payers[(int)SpinPayer.Voucher]?.Says ?? "", subBetLevel);

    public void FreeSpinMinBet() => FreeSpinSetBet(0);

    public void FreeSpinMaxBet() => FreeSpinSetBet(Math.Max(0, PayTable.Instance.SubBets.Length - 1));

    public void ResetOriginalBet() => Release(SpinPayer.Voucher);

    /// <summary>Goes on with the bet of a spin that was cut off, if the player has paid it himself.</summary>
    public void SetPlayerBetLevel(Dictionary<string, object?> lastRoll)
    {
        if (GameProxy.Instance.WasPaid)
            return;
        var bet = lastRoll.Number("bet") is > 0 and var told ? told : lastRoll.Number("exp");
        if (PaidBy != SpinPayer.Player || Array.IndexOf(PayTable.Instance.SubBets, bet) is not (>= 0 and var subBetLevel))
            return;
        if (MemoryChildBetLevel == 0)
            MemoryChildBetLevel = subBetLevel;
        SubBetLevel = subBetLevel;
    }

    /// <summary>What a voucher pays takes no VIP level.</summary>
    bool IsOpen(int vip) => PaidBy == SpinPayer.Voucher || vip >= VipOf(SubBetLevel);

    void Follow()
    {
        if (_payers[(int)PaidBy] is { SubBetLevel: { } bet })
            SubBetLevel = bet;
        // Often only his words are new, as when a voucher is counted, and whoever hears of a bet takes it for another one.
        if (PayTable.Instance.Bet != _told)
            SetBetScore();
        CheckIsBetCanBet(Player.Vip);
        OnPayer.Raise(Payer);
    }
}
