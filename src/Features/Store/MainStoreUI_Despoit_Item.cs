/// <summary>One good of the store: its price, what it brings, and at most one mark for something special.</summary>
public sealed class MainStoreUI_Despoit_Item : Component
{
    public required VIPLevelParameter _VIPLevelParameter { get; init; }

    /// <summary>What rooms and games are called.</summary>
    public MultiLanguageTextParameter _RoomTypeParameter = new(),
        _GameIDParameter = new();

    /// <summary>One of them is seen, if the card has it, and below the last the words that go with it.</summary>
    public required SceneObject FreeSpinIconObject { get; init; }

    public required SceneObject TresureObject { get; init; }

    public required SceneObject DimondIconObject { get; init; }

    public required SceneObject VipIconObject { get; init; }

    public SceneObject? VipDescription { get; init; }

    public readonly SceneEvent _OnInitial = new(),
        _OpenDimondEvent = new();

    /// <summary>All of the good has been told.</summary>
    public readonly SceneEvent OnFilled = new();

    /// <summary>Raised again with what a bonus adds.</summary>
    public readonly DoubleEvent _goldEvent = new(),
        _chipEvent = new(),
        _diamondEvent = new();

    public readonly IntEvent _vipPointEvent = new();

    /// <summary>What there would be without the bonus.</summary>
    public readonly DoubleEvent _goldBonusEvent = new(),
        _chipBonusEvent = new(),
        _diamondBonusEvent = new();

    public readonly IntEvent _vipPointBonusEvent = new();
    public readonly DoubleEvent _priceEvent = new(),
        _bonusPercentageEvent = new();
    public readonly StringEvent _currencyEvent = new(),
        _FreeSpinRoomType = new(),
        _FreeSpinGame = new();
    public readonly IntEvent _GoldIconIndexEvent = new(),
        _TresureIcon = new(),
        _OpenNextVipDescription = new(),
        _FreeSpinCount = new(),
        _FreeSpinRoomId = new();
    public readonly BoolEvent _isHot = new();
    public readonly SpriteEvent _SetNextVipIcon = new();
    public readonly DictionaryEvent _OpenTreasureEvent = new(),
        _OpenFreeSpinEvent = new();

    /// <summary>For ways to pay that need more than the shop's own.</summary>
    public readonly StringDoubleEvent _CallNewStoreAPI = new();

    /// <summary>
    /// This and the fields below are set by SetProduct and kept for the presses that come later.
    /// </summary>
    string itemCode = "";
    double price;
    int NextVipLevel = 1;
    Dictionary<string, object?>? TreasureObject,
        FreeSpinObject;

    /// <summary>The good as the server tells it.</summary>
    public Dictionary<string, object?> Product { get; private set; } = [];

    /// <summary>What a press buys.</summary>
    public string IAPProductId { get; private set; } = "";

    /// <summary>
    /// Fills the card in a fixed order: reset, fields, plain amounts, amounts with bonus, the one
    /// mark, and OnFilled at the end. Cards come from a pool, so each call has to overwrite or
    /// switch off what the last good left.
    /// </summary>
    public void SetProduct(Dictionary<string, object?> data, int index)
    {
        Product = data;
        // Raised before any value, so that what listeners reset here cannot wipe out the new good.
        _OnInitial.Raise();
        // All marks go off first, and the choice further down then only has to switch one on.
        // VipDescription may be missing, which SetObjectActive allows for.
        foreach (var mark in (SceneObject?[])[FreeSpinIconObject, TresureObject, DimondIconObject, VipIconObject, VipDescription])
            SetObjectActive(mark, false);
        // A card that was used before keeps nothing of its last good.
        (IAPProductId, itemCode, price, TreasureObject, FreeSpinObject) = (
            data.Text("productId"),
            data.Text("itemCode"),
            data.Number("price"),
            data.Map("treasure"),
            data.Map("freeSpin")
        );
        // A good that names no level counts as leading to level 1. The result is held within the
        // table: with ten rows a 12 becomes 9. The table needs at least one row, or Clamp throws.
        NextVipLevel = Math.Clamp(data.Has("vip") ? data.Int("vip") : 1, 0, _VIPLevelParameter.VIPLevels.Length - 1);
        // Gold and chips are cut to whole numbers before any bonus is added; diamonds keep their
        // fraction.
        var (gold, chips, diamonds, points) = (
            Math.Floor(data.Number("gold")),
            Math.Floor(data.Number("chip", 0)),
            data.Number("diamond", 0),
            data.Int("vipPoint")
        );
        // Chips and diamonds are told only if the good has the key, even when the amount is 0;
        // gold, price and points are told for every good.
        if (data.ContainsKey("chip"))
            _chipEvent.Raise(chips);
        if (data.ContainsKey("diamond"))
            _diamondEvent.Raise(diamonds);
        _GoldIconIndexEvent.Raise(index);
        // Only a capital Y counts; any other text is told as false.
        _isHot.Raise(data.Text("isHot") == "Y");
        _priceEvent.Raise(price);
        _goldEvent.Raise(gold);
        _currencyEvent.Raise(data.Text("currency"));
        _vipPointEvent.Raise(points);
        // The bonuses follow the plain amounts because they raise the same events again, and the
        // last value raised has to be the one with the bonus.
        Add("chipBonus", chips, _chipBonusEvent, _chipEvent);
        Add("diamondBonus", diamonds, _diamondBonusEvent, _diamondEvent);
        Add("goldBonus", gold, _goldBonusEvent, _goldEvent);
        // Points are whole numbers and have an IntEvent, so they do by hand what Add does for the
        // others: 50 points with 10 more raise 50 as the value without bonus and then 60.
        if (data.Int("vipPointBonus") is > 0 and var morePoints)
        {
            _vipPointBonusEvent.Raise(points);
            _vipPointEvent.Raise(points + morePoints);
        }

        if (data.Number("bonusPercentage") is > 0 and var percent)
            _bonusPercentageEvent.Raise(percent);
        // The first that fits wins: free spins, then a treasure, then diamonds or a diamond bonus,
        // and the VIP mark for what is left. A good with both free spins and a treasure shows only
        // the free spins.
        if (FreeSpinObject is { } spins)
            ShowFreeSpins(spins);
        else if (TreasureObject is { } treasure)
        {
            SetObjectActive(TresureObject, true);
            _TresureIcon.Raise(treasure.Int("level"));
        }
        else if (diamonds > 0 || data.Number("diamondBonus") > 0)
            SetObjectActive(DimondIconObject, true);
        else
            ShowVip();
        // Stays last, so that listeners find the events raised and the mark chosen.
        OnFilled.Raise();

        // For gold 1000 and goldBonus 200, _goldEvent has already told 1000; this raises
        // _goldBonusEvent with 1000 and _goldEvent again with 1200. A bonus that is not above 0
        // raises nothing, and the plain amount stands.
        void Add(string key, double amount, DoubleEvent without, DoubleEvent with)
        {
            if (data.Number(key) is not (> 0 and var more))
                return;
            without.Raise(amount);
            with.Raise(amount + more);
        }
    }

    public void Click() => CallerProxy.Instance.IAPClick(IAPProductId, "");

    /// <summary>
    /// Passes on the code and price of the good set last.
    /// </summary>
    public void CallNewStoreAPI() => _CallNewStoreAPI.Raise(itemCode, price);

    /// <summary>
    /// Needs a good with a treasure, since the exclamation mark checks nothing at run time. The
    /// same holds for OpenFreeSpin and free spins.
    /// </summary>
    public void OpenTreasure() => _OpenTreasureEvent.Raise(TreasureObject!);

    public void OpenFreeSpin() => _OpenFreeSpinEvent.Raise(FreeSpinObject!);

    /// <summary>
    /// The level is already held within the table by SetProduct.
    /// </summary>
    public void OpenVipDescription() => _OpenNextVipDescription.Raise(NextVipLevel);

    public void OpenDimond() => _OpenDimondEvent.Raise();

    public void SetObjectActive(SceneObject? obj, bool isActive)
    {
        if (obj is not null)
            obj.Active = isActive;
    }

    void ShowFreeSpins(Dictionary<string, object?> spins)
    {
        SetObjectActive(FreeSpinIconObject, true);
        _FreeSpinCount.Raise(spins.Int("count"));
        // The number is raised only if a room is named, while the text below is raised either way,
        // with a general wording where there is no room.
        if (spins.Has("room"))
            _FreeSpinRoomId.Raise(spins.Int("room"));
        _FreeSpinRoomType.Raise(_RoomTypeParameter.RoomOf(spins));
        _FreeSpinGame.Raise(_GameIDParameter.GameOf(spins));
    }

    /// <summary>Where the purchase leads; whoever is there already sees his own level.</summary>
    void ShowVip()
    {
        var own = PlayerProxy.Instance.Vip;
        // With the player at 3 and the good leading to 5, the icon of 5 and the description are
        // seen. At 5 with a good for 3, it is the icon of 5 without the description. If both are
        // 0, neither is seen.
        SetObjectActive(VipIconObject, Math.Max(own, NextVipLevel) > 0);
        SetObjectActive(VipDescription, own < NextVipLevel);
        _SetNextVipIcon.Raise(_VIPLevelParameter.GetVipLevel(Math.Max(own, NextVipLevel)).Icon);
    }
}

/// <summary>Says where free spins can be played.</summary>
static class FreeSpinTexts
{
    /// <summary>
    /// Without a game in the data the text comes from the wording 14003; RoomOf does the same for
    /// rooms with 14002.
    /// </summary>
    public static string GameOf(this MultiLanguageTextParameter games, Dictionary<string, object?> spins) =>
        games.Of(spins, "game", "14003");

    public static string RoomOf(this MultiLanguageTextParameter rooms, Dictionary<string, object?> spins) =>
        rooms.Of(spins, "room", "14002");

    /// <summary>
    /// What GetValue finds goes through Wording.Of just as the fallback does, so the names table
    /// has to hold wording keys and not finished texts.
    /// </summary>
    static string Of(this MultiLanguageTextParameter names, Dictionary<string, object?> spins, string about, string any) =>
        Wording.Of(spins.Has(about) ? names.GetValue(spins.Text(about)) : any);
}
