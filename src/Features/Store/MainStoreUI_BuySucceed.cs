/// <summary>Tells the player what a purchase has brought. Several are told one after the other.</summary>
public sealed class MainStoreUI_BuySucceed : Component
{
    /// <summary>
    /// Matched against the event name in Show, so it has to stay as it comes in the data and is not
    /// a text to translate.
    /// </summary>
    const string Newcomer = "新手";

    public required VIPLevelParameter _vipLevelParameter { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new(),
        _OpenNovicePack = new(),
        _CloseNovicePack = new(),
        _OpenNormalPack = new(),
        _CloseNormalPack = new();

    /// <summary>More of it lies in the mailbox; the level is the highest there is.</summary>
    public readonly SceneEvent _OKEvent = new(),
        _hasMail = new(),
        _vipTop = new();

    public readonly StringEvent _PackNameEvent = new();
    public readonly IntEvent _vipPoint = new(),
        _OnVipBonusPercent = new();
    public readonly DoubleEvent _gold = new(),
        OnDiamond = new();
    public readonly VipLevelUpDataEvent _OnVipLevelUpEvent = new();

    /// <summary>
    /// Filled only while a purchase is shown, and emptied by OKPanel one at a time, oldest first.
    /// </summary>
    readonly Queue<VipLevelUpData> _waiting = new();
    VipLevelUpData _VipLevelUpData = new();
    bool _isShown;

    static PlayerProxy Player => PlayerProxy.Instance;

    public void OpenDepositSucceed(VipLevelUpData data)
    {
        // Done at once, even for a purchase that then has to wait, so the player's level does not
        // hang on when he confirms the panel before it.
        Take(data);
        if (data.isPack)
            CheckStorePack.NeedToCallPackCheck = true;
        if (_isShown)
            _waiting.Enqueue(data);
        else
            Show(data);
    }

    public void OKPanel()
    {
        // A second press finds nothing shown and ends here; otherwise it would tell of the level
        // again and take the next purchase from the queue.
        if (!_isShown)
            return;
        _isShown = false;
        // Held in a local because a listener below may open another purchase, which replaces the
        // field.
        var data = _VipLevelUpData;
        _OKEvent.Raise();
        // All three are closed without asking which one Show had opened.
        _ClosePanel.Raise();
        _CloseNovicePack.Raise();
        _CloseNormalPack.Raise();
        // Level 3 before and 4 after raises it; 4 and 4 does not.
        if (data.beforeVip < data.vip)
            _OnVipLevelUpEvent.Raise(data);
        // A purchase without this mark leaves the flag as it stands.
        if (data.isQueued)
            MoneyFlow.Instance.IsPurchasing = false;
        // Last, so that all events of the confirmed purchase are out before the next one opens.
        if (_waiting.TryDequeue(out var next))
            Show(next);
    }

    /// <summary>Whom a purchase has brought to the highest level is told so.</summary>
    public void OpenBlackInfo()
    {
        // Levels count from 0, so with ten rows the highest is 9.
        if (_vipLevelParameter.VIPLevels.Length == _VipLevelUpData.vip + 1)
            _vipTop.Raise();
    }

    void Show(VipLevelUpData data)
    {
        (_VipLevelUpData, _isShown) = (data, true);
        if (data.isPack)
        {
            (data.eventName.Contains(Newcomer) ? _OpenNovicePack : _OpenNormalPack).Raise();
            // A pack without a name of its own goes by that of its event.
            _PackNameEvent.Raise(data.packName.Length > 0 ? data.packName : data.eventName);
        }
        else
            _OpenPanel.Raise();

        _vipPoint.Raise(data.vipPoint);
        _gold.Raise(data.gold);
        OnDiamond.Raise(data.diamond);
        if (data.hasMail)
            _hasMail.Raise();
        _OnVipBonusPercent.Raise(data.vipBonusPercent);
    }

    /// <summary>What older servers say of his VIP level nowhere else.</summary>
    void Take(VipLevelUpData data)
    {
        // Where the purse is counted, nothing is taken from the purchase.
        if (PlayerProxy.IsPurseCounted)
            return;
        // A negative total stands for one that was not given; the points of this purchase are then
        // added instead.
        if (data.vipExp >= 0)
            Player.VipExp = data.vipExp;
        else
            Player.AddVipStatus(data.vipPoint);
        // The level never sinks here: a player at 5 stays at 5 when the purchase says 3.
        Player.Vip = Math.Max(Player.Vip, data.vip);
        Player.TellNextVip();
    }
}
