using System.Globalization;

namespace BetGameModule;

/// <summary>
/// Whether the player may put a chip where he wants to, how many a long press makes, and which of the buttons beside
/// the cloth make sense.
/// </summary>
public sealed class BetGameSelfBetController : MonoSingleton<BetGameSelfBetController>
{
    /// <summary>How many chips of each value lie on one place.</summary>
    public sealed class BetAreaInfo
    {
        public Dictionary<string, int> betDic = [];
    }

    /// <summary>What the player's own stakes are told when a place has won or lost.</summary>
    public sealed class ShineAnimatorClass
    {
        public string WinTipTrigger = "Hit",
            LoseTipTrigger = "NotHit",
            StopTrigger = "Stop";
    }

    /// <summary>Counts the chips of each value place by place, for machines that want to know them.</summary>
    public bool _initBetArea;

    /// <summary>The server holds what lies on the table already, so only new chips must be paid.</summary>
    public bool _IsServerBet = true;

    /// <summary>A press that goes over a place's limit begins anew.</summary>
    public bool _IsBetOverLimit;

    public SceneObject? _BetButtonRect;
    public PlayerTips _SelfTipsLayout = new();
    public bool _TotalMinZero = true;
    public bool IsUseShineAnimator,
        _IsGameSelfConversionBetChip,
        IsAutoBetControl;
    public bool _IsUseOutOfCoinHint = true;
    public ShineAnimatorClass _ShineAnimatorClass = new();

    public readonly BetChipListEvent _BetChipListEvent = new(),
        _OnConversion = new();
    public readonly IntEvent _BetOverLimit = new();

    /// <summary>The player wants the stakes of the last round once more.</summary>
    public readonly SceneEvent OnSameBet = new();

    public readonly SceneEvent _OutOfCoinsEvent = new(),
        _OverTotalMaxValueEvent = new();
    public readonly BoolEvent _SameBetActive = new(),
        _ClearBtnActive = new(),
        _AutoBtnActive = new();
    public readonly DoubleEvent _TotalMaxValueEvnet = new();
    public readonly IntArrEvent _GameBetPosLimitEvent = new();

    List<BetEffectCtrl> _BetEffectCtrls = [];
    List<LongPressEffect> _LongPressEffects = [];
    int _PressCount;
    bool _IsPress,
        _IsPosOverLimit;
    bool _IsPressSucceed = true;

    public List<BetGameBetItem> BetGameBetItems { get; private set; } = [];

    public bool IsServerBet => _IsServerBet;

    public PlayerTips SelfTipsLayout => _SelfTipsLayout;

    public List<BetAreaInfo> BetAreaInfos { get; } = [];

    /// <summary>The player's own stakes of this round.</summary>
    public List<BetChip> SelfBetChipArray { get; set; } = [];

    /// <summary>The next plays are paid by a voucher.</summary>
    public bool IsFreeSpin { get; set; }

    public bool IsUseSameBet { get; set; }

    public double TotalMaxValue
    {
        get;
        set => _TotalMaxValueEvnet.Raise(field = value);
    }

    public bool TotalMinZero
    {
        get => _TotalMinZero;
        set => _TotalMinZero = value;
    }

    public double TotalMinValue { get; set; }

    /// <summary>The player must own that many times his bet.</summary>
    public int BetCompareProperty { get; set; }

    public int[] GameBetPosLimit
    {
        get;
        set => _GameBetPosLimitEvent.Raise(field = value);
    } = [];

    /// <summary>Not even the smallest chip is left. What lies on a table may still win.</summary>
    public bool IsBroke => Credit < Own.GameBetList.FirstOrDefault() && !(_IsServerBet && Own.PlayerTotalBet > 0);

    static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    static double Credit => PlayerProxy.Instance.Chip + PlayerProxy.Instance.Gold;

    public static List<BetChip> TransformToBetChipList(IEnumerable<double> dataList) =>
        [.. dataList.Select(static (amount, place) => new BetChip { Index = place, Value = amount })];

    /// <summary>How much may be bet here in all, and on each place. What the entry does not name stays as it was.</summary>
    public void TakeLimits(Dictionary<string, object?> entry)
    {
        if (entry.List<int>("gameBetPosLimit") is { Length: > 0 } limits)
            GameBetPosLimit = limits;
        if (entry.Has("gameBetLimit"))
            TotalMaxValue = entry.Number("gameBetLimit");
    }

    public bool IsCanBet(List<BetChip>? betChip)
    {
        var sum = betChip?.Sum(static chip => chip.Value) ?? 0;
        if (betChip is null || sum <= 0)
            return Refuse();
        if (AutoRounds.AreOn)
            return Refuse("040211");
        // Who is too late hears just that, and no chip is seen on its way.
        if (_IsServerBet && BetGameTableProxy.Instance.Status is not (TableStatus.bet or TableStatus.idle))
            return Refuse("BET0003");
        var needed = _IsServerBet ? sum : sum + Own.PlayerTotalBet;
        if (!IsFreeSpin && needed > Credit)
        {
            _OutOfCoinsEvent.Raise();
            if (!IsBroke || !_IsUseOutOfCoinHint)
                return Refuse(_IsUseOutOfCoinHint ? "BET0021" : "");
            NoChipsLeft.Tell();
            return Refuse();
        }

        if (GameBetPosLimit.Length > 0)
        {
            var place = betChip[0].Index;
            if (sum + OnPlace(place) <= GameBetPosLimit[place])
                return true;
            ShowWindowAlert("BET0033", GameBetPosLimit[place]);
            _IsPosOverLimit = _IsBetOverLimit;
            if (_IsBetOverLimit)
                return false;
            _OverTotalMaxValueEvent.Raise();
            return Refuse();
        }

        if (sum + Own.PlayerTotalBet > TotalMaxValue)
        {
            ShowWindowAlert("BET0006", TotalMaxValue);
            _OverTotalMaxValueEvent.Raise();
            return Refuse();
        }

        if (BetCompareProperty <= 0 || needed * BetCompareProperty <= Credit)
            return true;
        ShowWindowAlert("BET0036", BetCompareProperty);
        return Refuse();
    }

    /// <summary>One step of a long press: the chips are counted now and put down when it ends.</summary>
    public void PressBetIndex(int index)
    {
        _IsPosOverLimit = false;
        _IsPress = true;
        if (!_IsPressSucceed)
            return;
        var value = Own.PlayerBet * (_PressCount + 1);
        var effect = _BetEffectCtrls.ElementAtOrDefault(index);
        if (IsCanBet([new() { Index = index, Value = value }]))
        {
            if (_PressCount < 1)
                effect?.OnLongPressEffect();
            effect?.SetPressBetValue(value + OnPlace(index));
            _PressCount++;
        }

        if (!_IsPosOverLimit)
            return;
        TellOverLimit(index);
        _PressCount = 0;
        effect?.SetPressBetValue(0);
        _LongPressEffects.ElementAtOrDefault(index)?.BetOverLimitReset();
    }

    /// <summary>A tap, or the end of a long press.</summary>
    public void ClickBetIndex(int index)
    {
        _IsPosOverLimit = false;
        var isPress = _IsPress;
        List<BetChip> chips =
        [
            .. Enumerable.Range(0, isPress ? _PressCount : 1).Select(_ => new BetChip { Index = index, Value = Own.PlayerBet }),
        ];
        if (isPress || IsCanBet(chips))
        {
            chips.ForEach(SetGameBetAreaBetArray);
            _BetChipListEvent.Raise(chips);
        }

        if (!isPress && _IsPosOverLimit)
            TellOverLimit(index);
        _BetEffectCtrls.ElementAtOrDefault(index)?.OnBetEffect();
        Reset();
    }

    /// <summary>While bets are made by themselves it would be made twice.</summary>
    public void AskSameBet()
    {
        if (AutoRounds.AreOn)
            ShowWindowAlert("040211");
        else
            OnSameBet.Raise();
    }

    public void Reset() => (_PressCount, _IsPress, _IsPressSucceed) = (0, false, true);

    public void SetBetChipValue(List<BetChip> dataList)
    {
        if (dataList.Count > 0)
        {
            SelfBetChipArray = dataList;
            ShowSelfTips();
            Own.PlayerTotalBet = dataList.Sum(static chip => chip.Value);
        }

        CheckSpecialBtn();
        if (dataList.Count > 0 && dataList.TrueForAll(static chip => chip.Value == 0))
            InitBetArea();
    }

    public void ShowSelfTips()
    {
        if (_IsGameSelfConversionBetChip)
        {
            _OnConversion.Raise(SelfBetChipArray);
            return;
        }

        _SelfTipsLayout.Collect();
        foreach (var place in SelfBetChipArray.GroupBy(static chip => chip.Index))
            _SelfTipsLayout.SetValue(place.Key, place.Sum(static chip => chip.Value));
    }

    public void CheckSpecialBtn()
    {
        var isOpen = BetGameTableProxy.Instance.Status is TableStatus.bet or TableStatus.idle;
        if (!isOpen)
        {
            IsUseSameBet = false;
            Own.PreBetChipList = [.. Own.TempBetChipList];
        }

        _SameBetActive.Raise(isOpen && !IsUseSameBet && Own.PreBetChipList.Exists(static chip => chip.Value > 0));
        _ClearBtnActive.Raise(isOpen && Own.PlayerTotalBet > 0);
        if (IsAutoBetControl)
            _AutoBtnActive.Raise(isOpen && Own.PlayerTotalBet > 0);
    }

    /// <summary>The cloth is empty again: the stakes of the last round can be made once more.</summary>
    public void OfferSameBet()
    {
        IsUseSameBet = false;
        CheckSpecialBtn();
    }

    /// <summary>Another round has begun: the end of bets may have been missed while the window was away.</summary>
    public void KeepLastStakes()
    {
        IsUseSameBet = false;
        if (Own.TempBetChipList.Count > 0)
            Own.PreBetChipList = [.. Own.TempBetChipList];
        CheckSpecialBtn();
    }

    public void InitBetArea()
    {
        if (!_initBetArea)
            return;
        // The chips of the player's bet level, where a machine knows them.
        if (BetRandEngineProxy.IsExist() && BetRandEngineProxy.Instance.ChipsOf(PlayerProxy.Instance.BetLevel) is { } chips)
            Own.GameBetList = chips;
        BetAreaInfos.Clear();
        BetAreaInfos.AddRange(
            BetGameBetItems.Select(static _ => new BetAreaInfo { betDic = Own.GameBetList.ToDictionary(Plain, static _ => 0) })
        );
    }

    public void SetGameBetAreaBetArray(BetChip chip)
    {
        if (!_initBetArea)
            return;
        if (BetAreaInfos.Count == 0)
            InitBetArea();
        var counts = BetAreaInfos[chip.Index].betDic;
        counts[Plain(chip.Value)] = counts.GetValueOrDefault(Plain(chip.Value)) + 1;
    }

    /// <summary>A chip that was counted may not lie there after all.</summary>
    public void TakeBack(BetChip chip)
    {
        if (chip.Index < BetAreaInfos.Count && BetAreaInfos[chip.Index].betDic.ContainsKey(Plain(chip.Value)))
            BetAreaInfos[chip.Index].betDic[Plain(chip.Value)]--;
    }

    public void ClearGameBetAreaBetArray(BetChip chip, double bet)
    {
        if (_initBetArea && chip.Index < BetAreaInfos.Count)
            BetAreaInfos[chip.Index].betDic[Plain(bet > 0 ? bet : chip.Value)] = 0;
    }

    public void StartShineTips(int number) => StartShineTips([number]);

    public void StartShineTips(int[] number)
    {
        if (!IsUseShineAnimator)
            return;
        foreach (var item in _SelfTipsLayout.BetGameTipsItems)
        {
            item.ShineAnimator?.ResetTrigger(_ShineAnimatorClass.StopTrigger);
            item.SetAnimatorTrigger(
                number.Contains(item.TipsIndex) ? _ShineAnimatorClass.WinTipTrigger : _ShineAnimatorClass.LoseTipTrigger
            );
        }
    }

    public void StopShineTips() =>
        _SelfTipsLayout.BetGameTipsItems.ForEach(item => item.SetAnimatorTrigger(_ShineAnimatorClass.StopTrigger));

    public void ButtonGroupActive(bool active) => BetGameBetItems.ForEach(item => item.ButtonActive(active));

    /// <summary>A press that is still held puts nothing down, and the next one begins anew.</summary>
    public void ForgetPress()
    {
        Pause();
        Resume();
    }

    public void SetCanClick(bool may) => _LongPressEffects.ForEach(press => press.CanClick = may);

    public void StopAllLongPress() => _LongPressEffects.ForEach(static press => press.OnPressStop());

    /// <param name="amounts">As the player reads them everywhere, with marks between thousands and hundreds.</param>
    public static void ShowWindowAlert(string key, params double[] amounts) =>
        WindowManager.Instance.Prompt(
            Wording.Format(key, [.. amounts.Select(static amount => amount.ToString("N0", CultureInfo.CurrentCulture))])
        );

    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(Pause);
        World.Notices.Resumed.Add(Resume);
    }

    protected override void Started()
    {
        _SelfTipsLayout.Collect();
        if (_BetButtonRect is null)
            return;
        BetGameBetItems = _BetButtonRect.FindAll<BetGameBetItem>(hiddenToo: true);
        _BetEffectCtrls = _BetButtonRect.FindAll<BetEffectCtrl>(hiddenToo: true);
        _LongPressEffects = _BetButtonRect.FindAll<LongPressEffect>(hiddenToo: true);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Pause);
        World.Notices.Resumed.Remove(Resume);
        base.Destroyed();
    }

    void Pause()
    {
        _LongPressEffects.ForEach(static press => press.Reset());
        Reset();
    }

    void Resume() => _BetEffectCtrls.Find(static effect => effect.IsLongPress)?.OnBetEffect();

    bool Refuse(string key = "")
    {
        _IsPressSucceed = false;
        if (key.Length > 0)
            ShowWindowAlert(key);
        return false;
    }

    /// <summary>Only the chips of this press are taken off again.</summary>
    void TellOverLimit(int index)
    {
        ClearGameBetAreaBetArray(new BetChip { Index = index, Value = Own.PlayerBet }, Own.PlayerBet);
        _BetOverLimit.Raise(index);
    }

    double OnPlace(int index) => SelfBetChipArray.Where(chip => chip.Index == index).Sum(static chip => chip.Value);

    static string Plain(double value) => value.ToString(CultureInfo.InvariantCulture);
}
