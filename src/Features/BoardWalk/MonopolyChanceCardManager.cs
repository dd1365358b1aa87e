/// <summary>Opens the cards, and says what each has done, or why it has not.</summary>
public sealed class MonopolyChanceCardManager : Component
{
    /// <summary>Whoever is in one of these ways hears of it before he draws.</summary>
    public string[] _checkPlayerStatus { get; init; } = [];

    public readonly SceneEvent _OnOpenChancefate = new();

    /// <summary>
    /// CheckBankruptcy raises at most one of these two, and with true; where there is no bankruptcy
    /// it raises neither.
    /// </summary>
    public readonly BoolEvent _OnBankruptcy = new(),
        _OnBankruptcySellLand = new();

    public readonly DoubleEvent _OnPropsFreezeRemaining = new();

    public readonly StringEvent _OnSellLandMsg = new(),
        _OnRewardToken = new(),
        _OnProps = new(),
        _OnGetToken = new();

    public readonly SceneEvent _OnTimePlus = new(),
        _OnTimeMinus = new();

    public readonly SceneEvent _OnSellLandFail = new(),
        _OnRewardFail = new(),
        _OnPropsFail = new(),
        _OnGetTokenFail = new(),
        _OnTimePlusFail = new(),
        _OnTimeMinusFail = new();

    /// <summary>
    /// What the last SetChanceFateData took from the proxy. The methods below read this and not the
    /// proxy, so that call has to come before them.
    /// </summary>
    MonopolyProxy.ChanceFate _chanceFate = new();

    /// <summary>
    /// A status on the list, say X, first shows the words under XFail, and the card opens through
    /// the alert's callback. With no status, or one that is not listed, it opens at once.
    /// </summary>
    public void CheckPlayerStatus()
    {
        if (MonopolyProxy.Instance.GetGoData.PlayerStatus is { } status && _checkPlayerStatus.Contains(status))
            WindowManager.Instance.Alert(Wording.Of($"{status}Fail"), _OnOpenChancefate.Raise);
        else
            _OnOpenChancefate.Raise();
    }

    public void SetChanceFateData() => _chanceFate = MonopolyProxy.Instance.GetChanceFate;

    public void CheckBankruptcy()
    {
        // Land sold in a bankruptcy goes first: if both flags are set, only that event is raised.
        if (_chanceFate.BankruptcySellLand)
            _OnBankruptcySellLand.Raise(true);
        else if (_chanceFate.Bankruptcy)
            _OnBankruptcy.Raise(true);
    }

    public void SellMyLand() =>
        Tell(
            _chanceFate.SellCount >= 1,
            _OnSellLandMsg,
            "monopolyChance07Get",
            _OnSellLandFail,
            _chanceFate.SellCount,
            _chanceFate.SellToken
        );

    /// <summary>
    /// The tokens decide, not the sites: 3 sites with a reward of 0 raise the failure.
    /// </summary>
    public void GetRewardToken() =>
        Tell(
            _chanceFate.RewardToken >= 1,
            _OnRewardToken,
            "monopolyChance08Get",
            _OnRewardFail,
            _chanceFate.SiteCount,
            _chanceFate.RewardToken
        );

    /// <summary>
    /// Props is itself a wording key and is translated before it goes into the sentence. The lookup
    /// also runs on a failure, since arguments are evaluated before Tell is entered.
    /// </summary>
    public void ShowGetProps() =>
        Tell(_chanceFate.PropsSuccess, _OnProps, "monopolyChance09Get", _OnPropsFail, _chanceFate.Nickname, Wording.Of(_chanceFate.Props));

    public void ShowGetToken() =>
        Tell(_chanceFate.TokenSuccess, _OnGetToken, "monopolyChance10Get", _OnGetTokenFail, _chanceFate.Nickname, _chanceFate.Token);

    public void ShowReduceLandTime() => (_chanceFate.TimeMinusSuccess ? _OnTimeMinus : _OnTimeMinusFail).Raise();

    public void ShowGetLandTime() => (_chanceFate.TimePlusSuccess ? _OnTimePlus : _OnTimePlusFail).Raise();

    /// <summary>
    /// Raised whatever the value is, zero included.
    /// </summary>
    public void PlayPropsFreezeRemaining() => _OnPropsFreezeRemaining.Raise(_chanceFate.PropsFreezeRemaining);

    /// <summary>
    /// Raises exactly one of the two events. The words must come in the order in which the sentence
    /// under the key numbers them.
    /// </summary>
    static void Tell(bool isDone, StringEvent done, string key, SceneEvent failed, params object[] words)
    {
        if (isDone)
            done.Raise(Wording.Format(key, words));
        else
            failed.Raise();
    }
}
