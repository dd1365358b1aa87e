/// <summary>Offers of one kind. They are laid out once the list is there, and stay until it comes anew.</summary>
public abstract class MainStoreUI_Packs : Component
{
    public required SceneObject LoadingWaitPanel { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    readonly RoutineSlot _Coroutine;

    bool isOpenPanelDone;

    protected MainStoreUI_Packs() => _Coroutine = new RoutineSlot(this);

    public virtual void OpenPanel()
    {
        _OpenPanel.Raise();
        if (!isOpenPanelDone)
            _Coroutine.Start(Load());
    }

    public void ClosePanel()
    {
        StopGetPackList();
        _ClosePanel.Raise();
    }

    public void StopGetPackList()
    {
        LoadingWaitPanel.Active = false;
        _Coroutine.Stop();
    }

    /// <summary>The offers may have ended, or the player has them.</summary>
    protected void Forget() => isOpenPanelDone = false;

    protected abstract void LayOut();

    IEnumerator<Wait> Load()
    {
        LoadingWaitPanel.Active = true;
        yield return Wait.Until(static () => StorePackListProxy.Instance.IsStorePackListDone);
        LoadingWaitPanel.Active = false;
        isOpenPanelDone = true;
        LayOut();
    }
}

/// <summary>The offer for new players; nothing is shown where there is none.</summary>
public sealed class MainStoreUI_Novice : MainStoreUI_Packs
{
    /// <summary>Shows the pack.</summary>
    public required MainStoreUI_Period_Item Card { get; init; }

    public readonly SceneEvent _CloseNoviceCache = new();

    public StorePackData novicePack => Card.storePackData;

    /// <summary>With the picture on the card.</summary>
    public StringEvent _bannerUrl => Card._bannerBEvent;

    /// <summary>The player wants to know more: with a picture, if there is one, and with all that is said of the pack.</summary>
    public StringEvent _ContentBanner => Card._bannerSEvent;

    public StringEvent _ContentText => Card._infoDetailEvent;

    public IntEvent _remainingSec => Card._remainingSecEvent;

    public IntEvent _remainingAmount => Card._remainingAmountEvent;

    public override void OpenPanel()
    {
        base.OpenPanel();
        if (novicePack.bannerB.Length > 0)
            _bannerUrl.Raise(novicePack.bannerB);
    }

    public void SetPackData(StorePackData pack)
    {
        Card.Owner.Active = true;
        Card.SetPack(pack);
    }

    public void CloseNoviceCache()
    {
        Forget();
        _CloseNoviceCache.Raise();
    }

    public void OpenInfoDetail()
    {
        if (novicePack.bannerS.Length > 0)
            _ContentBanner.Raise(novicePack.bannerS);
        _ContentText.Raise(novicePack.infoDetail);
    }

    public void Click() => Card.Click();

    protected override void LayOut()
    {
        if (StorePackListProxy.Instance.NewerPack is { } pack)
            SetPackData(pack);
        else
            Card.Owner.Active = false;
    }
}

/// <summary>The offers that come anew from time to time.</summary>
public sealed class MainStoreUI_Period : MainStoreUI_Packs
{
    public required SceneObject PackLayout { get; init; }

    public required Pool _PrefabObjectPool { get; init; }

    public readonly SceneEvent _CleanPackCache = new();

    public void CleanPackCache()
    {
        Forget();
        _CleanPackCache.Raise();
        DespawnObject();
    }

    public void DespawnObject() => PackLayout.DespawnRows();

    protected override void LayOut()
    {
        foreach (var pack in StorePackListProxy.Instance.StorePackDataList.Where(static pack => pack.type == StorePackListProxy.ForAll))
            _PrefabObjectPool.Spawn(PackLayout).Get<MainStoreUI_Period_Item>()!.SetPack(pack);
    }
}

/// <summary>One of these offers.</summary>
public sealed class MainStoreUI_Period_Item : Component
{
    public readonly StringEvent _idEvent = new(),
        _productIdEvent = new(),
        _currencyEvent = new(),
        _bannerBEvent = new(),
        OnWords = new();

    /// <summary>The player wants to know more: with all that is said of the pack, and with a picture where it has one.</summary>
    public readonly StringEvent _infoDetailEvent = new(),
        _bannerSEvent = new();

    /// <summary>The card may have shown another pack.</summary>
    public readonly SceneEvent OnClear = new();

    /// <summary>The last two only for an offer that has an end or a number.</summary>
    public readonly IntEvent _priceEvent = new(),
        _vipPointEvent = new(),
        _remainingSecEvent = new(),
        _remainingAmountEvent = new();

    public StorePackData storePackData { get; private set; } = new();

    public void SetPack(StorePackData pack)
    {
        storePackData = pack;
        OnClear.Raise();
        _idEvent.Raise(pack.id);
        _productIdEvent.Raise(pack.productId);
        _priceEvent.Raise(pack.price);
        _vipPointEvent.Raise(pack.vipPoint);
        _currencyEvent.Raise(pack.currency);
        if (pack.remainingAmount > 0)
            _remainingAmountEvent.Raise(pack.remainingAmount);
        if (pack.remainingSec > 0)
            _remainingSecEvent.Raise(pack.remainingSec);
        if (pack.bannerB.Length > 0)
            _bannerBEvent.Raise(pack.bannerB);
        OnWords.Raise(pack.infoDetail);
    }

    public void OpenInfoDetail()
    {
        if (storePackData.infoDetail.Length > 0)
            _infoDetailEvent.Raise(storePackData.infoDetail);
        if (storePackData.bannerS.Length > 0)
            _bannerSEvent.Raise(storePackData.bannerS);
    }

    public void Click() => CallerProxy.Instance.IAPClick(storePackData.productId, storePackData.id);
}
