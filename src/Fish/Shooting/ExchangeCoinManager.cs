using System.Globalization;

/// <summary>Changes chips or gold into the fish coins that are shot with, and back.</summary>
public sealed class ExchangeCoinManager : Component
{
    /// <summary>What the player has, as the server last said.</summary>
    public sealed class ExchangeInfo
    {
        public double currentGold,
            currentChip,
            currentFishCoins,
            goldInFishCoins,
            chipInFishCoins,
            settleGold,
            settleChip;
        public string inputType = "chip";
    }

    const double FirstShare = 0.6;

    public required Toggle _toggleGold { get; init; }

    public required Toggle _toggleChip { get; init; }

    /// <summary>The fish coins to get, as the player reads them.</summary>
    public required Label _inputGold { get; init; }

    public readonly BoolEvent _OnShowPanel = new(),
        _OnClosePanel = new(),
        _OnIncBtnActive = new(),
        _OnDesBtnActive = new();

    /// <summary>With "chip" or "gold", and the fish coins wanted.</summary>
    public readonly StringDoubleEvent _OnExchange = new();

    public readonly IntEvent _TableIdEvent = new(),
        _SeatNumberEvent = new(),
        _RatioEvent = new();
    public readonly DoubleEvent _OnGolds = new(),
        _OnChips = new(),
        _OnFishCoins = new(),
        _OnPromptGolds = new(),
        _OnPromptChips = new(),
        _OnPromptFishCoins = new(),
        _OnScoreExchangeSuccess = new();
    public readonly SceneEvent _OnMixCoinPrompt = new(),
        _OnInputTypeGold = new(),
        _OnInputTypeChip = new();

    double countGold,
        countChip,
        interlaceGoldValue = 1,
        interlaceChipValue = 1;
    bool _isChipType = true;

    public ExchangeInfo _exchangeInfo { get; } = new();

    /// <summary>Fish coins for one piece of money.</summary>
    public double ExchangeRatio { get; set; } = 10;

    public double TmpGold
    {
        get;
        set => _OnGolds.Raise(field = Math.Floor(value));
    }

    public double TmpChip
    {
        get;
        set => _OnChips.Raise(field = Math.Floor(value));
    }

    public double TmpFishCoins
    {
        get;
        set => _OnFishCoins.Raise(field = Math.Floor(value));
    }

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    bool IsChip => _toggleChip.IsOn;

    /// <summary>Each country sets thousands apart in its own way.</summary>
    double Wanted =>
        double.TryParse(string.Concat(_inputGold.Text.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture, out var amount) ? amount : 0;

    protected override void Started() => Init();

    public void Init() => (_toggleChip.IsOn, ExchangeRatio) = (true, 10);

    /// <summary>Asks what there is. While shots or wins are on their way, the score is not to be touched.</summary>
    public void ExchangePanelOpen()
    {
        if (Machine.IsPlayerHaveBulletInScene() || Machine.IsPlayerHaveSpecIcon() || Machine.IsPlayerHaveKeepScore())
        {
            Refusals.Prompt("fishgame0006");
            return;
        }

        var body = Machine.BodyOf(Machine.OwnerFortIndex, isNamed: false);
        body["zelkToken"] = $"Bearer {SocketIOManager.Instance.ZelkToken}";
        SocketIOManager.Instance.SendData("assets_preview", body);
    }

    public void ReceiveCheckCreditAccounting(Dictionary<string, object?> resultDic)
    {
        (_isChipType ? _toggleChip : _toggleGold).IsOn = true;
        _TableIdEvent.Raise(int.TryParse(Machine.TableId, out var table) ? table : 0);
        _SeatNumberEvent.Raise(FishMachineSeatNumberConvert.GetFishMachineSeatNumberToServer(Machine.OwnerFortIndex));
        ExchangeRatio = Math.Max(1, resultDic.Int("ratio"));
        _RatioEvent.Raise((int)ExchangeRatio);
        var info = _exchangeInfo;
        (info.currentGold, info.currentChip) = (Read("gold"), Read("chip"));
        (info.currentFishCoins, info.goldInFishCoins, info.chipInFishCoins) = (
            Math.Max(0, Read("fishCoins")),
            Read("fishGold"),
            Read("fishChip")
        );
        (info.settleGold, info.settleChip, info.inputType) = (Read("settleGold"), Read("settleChip"), resultDic.Text("inputType"));
        (countGold, countChip) = (info.settleGold, info.settleChip);
        if (resultDic.Flag("mix"))
        {
            _OnPromptGolds.Raise(info.goldInFishCoins);
            _OnPromptChips.Raise(info.chipInFishCoins);
            _OnPromptFishCoins.Raise(info.currentFishCoins);
            ResetPanelData();
            _OnMixCoinPrompt.Raise();
        }

        SetDataWithoutMixCoin();
        SetCoinInputType();
        SetCreditData();
        CheckButtonActive();
        ExchangePanelShow(true);
        CheckDefaultValue();

        double Read(string key) => Math.Floor(resultDic.Number(key));
    }

    public void ClickIncreaseExchangeFishCoins() => IncreaseValue();

    public void ClickDescreaseExchangeFishCoins() => DecreaseValue();

    /// <summary>All of the chosen money.</summary>
    public void ExchangeAll()
    {
        _OnIncBtnActive.Raise(false);
        var info = _exchangeInfo;
        (TmpGold, TmpChip) = (IsChip ? info.settleGold : 0, IsChip ? 0 : info.settleChip);
        TmpFishCoins = (IsChip ? info.settleChip : info.settleGold) * ExchangeRatio;
        _OnDesBtnActive.Raise(TmpFishCoins > 0);
    }

    public void ClickGoldEvent() => TmpFishCoins = 0;

    public void ClickCoinEvent() => TmpFishCoins = 0;

    public void ExchangeFishCoin()
    {
        if (!CheckInputNumber())
            return;
        _isChipType = !_toggleGold.IsOn;
        if (Wanted > 0)
            _OnExchange.Raise(_isChipType ? "chip" : "gold", Wanted);
        else
            Refusals.Prompt("a089");
    }

    public bool CheckInputNumber()
    {
        var most =
            Math.Floor(
                IsChip ? _exchangeInfo.settleChip
                : _toggleGold.IsOn ? _exchangeInfo.settleGold
                : 0
            ) * ExchangeRatio;
        if (Wanted <= most)
            return true;
        Refusals.Prompt("a179");
        return false;
    }

    public void ExchangeFishCoinResultSuccess(Dictionary<string, object?> resultDic)
    {
        if (FishMachineSeatNumberConvert.SeatIn(resultDic) == Machine.OwnerFortIndex)
            _OnScoreExchangeSuccess.Raise(resultDic.Number("remainFishCoins"));
    }

    public void ExchangePanelClose()
    {
        if (FishMachineProxy.IsExist())
            Machine.UnLockFort();
    }

    public void ExchangePanelShow(bool isShow) => (isShow ? _OnShowPanel : _OnClosePanel).Raise(isShow);

    public void ResetPanelData()
    {
        var info = _exchangeInfo;
        (info.currentFishCoins, info.goldInFishCoins, info.chipInFishCoins) = (0, 0, 0);
        (info.currentGold, info.currentChip) = (info.settleGold, info.settleChip);
        SetDataWithMixCoin();
        CheckButtonActive();
    }

    public void SetDataWithoutMixCoin()
    {
        var info = _exchangeInfo;
        (TmpGold, TmpChip, TmpFishCoins) = (info.currentGold, info.currentChip, info.currentFishCoins);
        (countGold, countChip) = (TmpGold, TmpChip);
    }

    public void SetDataWithMixCoin() => SetDataWithoutMixCoin();

    public void SetCoinInputType() => (_exchangeInfo.inputType == "gold" ? _OnInputTypeGold : _OnInputTypeChip).Raise();

    /// <summary>The more there is, the larger the steps.</summary>
    public void SetCreditData()
    {
        (interlaceGoldValue, interlaceChipValue) = (Step(_exchangeInfo.settleGold), Step(_exchangeInfo.settleChip));

        static double Step(double amount) =>
            Math.Pow(10, Math.Max(0, Math.Floor(amount).ToString("F0", CultureInfo.InvariantCulture).Length - 2));
    }

    public void CheckButtonActive()
    {
        _OnIncBtnActive.Raise((IsChip ? TmpChip : TmpGold) > 0);
        _OnDesBtnActive.Raise(TmpFishCoins > _exchangeInfo.goldInFishCoins + _exchangeInfo.chipInFishCoins);
    }

    /// <summary>Who has no fish coins yet is offered a good part of his money.</summary>
    public void CheckDefaultValue()
    {
        if (_exchangeInfo.currentFishCoins > 0)
            return;
        var count = IsChip ? countChip : countGold;
        var share = Math.Floor((IsChip ? _exchangeInfo.currentChip : _exchangeInfo.currentGold) * FirstShare);
        _OnIncBtnActive.Raise(share < count);
        Leave(count - share);
        TmpFishCoins = Math.Max(0, share * ExchangeRatio);
        _OnDesBtnActive.Raise(TmpFishCoins > _exchangeInfo.currentFishCoins);
    }

    public void IncreaseValue() => Move(IsChip ? interlaceChipValue : interlaceGoldValue);

    public void DecreaseValue() => Move(IsChip ? -interlaceChipValue : -interlaceGoldValue);

    /// <summary>Coins that are held already come from the purse they came from, and are no part of what it still has.</summary>
    void Move(double step)
    {
        var (count, held) = (
            IsChip ? countChip : countGold,
            (IsChip ? _exchangeInfo.chipInFishCoins : _exchangeInfo.goldInFishCoins) / ExchangeRatio
        );
        var units = Math.Clamp(TmpFishCoins / ExchangeRatio + step - held, -held, count);
        Leave(count - units);
        _OnIncBtnActive.Raise(count > units);
        TmpFishCoins = (units + held) * ExchangeRatio;
        _OnDesBtnActive.Raise(TmpFishCoins > 0);
    }

    void Leave(double amount)
    {
        if (IsChip)
            TmpChip = amount;
        else
            TmpGold = amount;
    }
}
