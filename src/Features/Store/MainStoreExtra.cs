/// <summary>The places for extra offers; what comes beyond them is not shown.</summary>
public sealed class MainStoreExtraLayout : Component
{
    public readonly SceneEvent _OnShowEvent = new(),
        _OnCloseEvent = new();

    /// <summary>
    /// The order counts: the first offer goes to the first place, the second to the second.
    /// </summary>
    public required StoreExtraDataEvent[] _OnStoreExtraDataEvents { get; init; }

    /// <summary>
    /// The choice hangs on the list alone, so an empty one closes the layout and raises nothing at
    /// the places.
    /// </summary>
    public void CheckShowExtraLayout(StoreExtraDataList list)
    {
        if (list.listStoreExtraDatas.Count == 0)
            Close();
        else
            Show(list);
    }

    public void Show(StoreExtraDataList list)
    {
        // This comes before the offers, so whatever listeners do on showing is done before a place
        // gets its offer.
        _OnShowEvent.Raise();
        // Zip ends with the shorter side. Of five offers for three places the first three are
        // raised; of two offers the third place hears nothing.
        foreach (var (offer, place) in list.listStoreExtraDatas.Zip(_OnStoreExtraDataEvents))
            place.Raise(offer);
    }

    public void Close() => _OnCloseEvent.Raise();
}

/// <summary>One of these offers.</summary>
public sealed class MainStoreExtraItem : Component
{
    public required VIPLevelParameter _vipLevelParameter { get; init; }

    public readonly StringEvent _OnCurrencyEvent = new();
    public readonly IntEvent _OnPriceEvent = new(),
        _OnVipPointEvent = new();

    /// <summary>With the bonus in it, also where that is nothing.</summary>
    public readonly IntEvent _OnVipPointBonusEvent = new();

    public readonly DoubleEvent _OnGoldEvent = new(),
        _OnGoldBonusEvent = new(),
        _OnBonusPercentageEvent = new();
    public readonly SpriteEvent OnVipEvent = new();

    public StoreExtraData StoreExtraData { get; private set; } = new();

    public void SetExtraItemInfo(StoreExtraData offer)
    {
        // Kept for Click, which reads the productId from here.
        StoreExtraData = offer;
        _OnCurrencyEvent.Raise(offer.currency);
        _OnPriceEvent.Raise(offer.price);
        _OnVipPointEvent.Raise(offer.vipPoint);
        // The sum and not the bonus alone: 100 points with a bonus of 20 raise 100 above and 120
        // here.
        _OnVipPointBonusEvent.Raise(offer.vipPoint + offer.vipPointBonus);
        _OnGoldEvent.Raise(offer.gold);
        _OnGoldBonusEvent.Raise(offer.gold + offer.goldBonus);
        _OnBonusPercentageEvent.Raise(offer.bonusPercentage);
        // The level is held within the table, so with ten rows a 12 takes row 9 and a -1 takes row
        // 0. The table needs at least one row, as Clamp throws when its upper bound lies below its
        // lower one.
        OnVipEvent.Raise(_vipLevelParameter.GetVipLevel(Math.Clamp(offer.vip, 0, _vipLevelParameter.VIPLevels.Length - 1)).Icon);
    }

    public void Click() => CallerProxy.Instance.IAPClick(StoreExtraData.productId, "");
}
