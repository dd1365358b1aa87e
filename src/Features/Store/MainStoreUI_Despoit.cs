/// <summary>An offer beside the store's other goods.</summary>
/// <param name="vip">The level that it leads to.</param>
public sealed record StoreExtraData(
    string productId = "",
    string currency = "",
    int price = 0,
    int vipPoint = 0,
    int vipPointBonus = 0,
    double gold = 0,
    double goldBonus = 0,
    double bonusPercentage = 0,
    int vip = 0
);

public sealed class StoreExtraDataList
{
    public List<StoreExtraData> listStoreExtraDatas = [];
}

public class StoreExtraDataListEvent : SceneEvent<StoreExtraDataList>;

public class StoreExtraDataEvent : SceneEvent<StoreExtraData>;

/// <summary>The cards that goods are shown on: those at their price, and those that bring more than that.</summary>
public sealed record GoodCards(Pool NormalBuy, Pool BonusBuy)
{
    /// <summary>
    /// One of these at 1 or more is enough to put a good on the bonus card.
    /// </summary>
    static readonly string[] Bonuses = ["chipBonus", "diamondBonus", "goldBonus", "vipPointBonus", "bonusPercentage"];

    /// <summary>
    /// The cards of both pools must carry a MainStoreUI_Despoit_Item, since the result of Get is
    /// used without a check.
    /// </summary>
    public void Show(Dictionary<string, object?> product, int index, SceneObject layout) =>
        (Array.Exists(Bonuses, key => product.Int(key, 0) >= 1) ? BonusBuy : NormalBuy)
            .Spawn(layout)
            .Get<MainStoreUI_Despoit_Item>()!
            .SetProduct(product, index);
}

/// <summary>The page of the gold that is for sale. Each time it is opened it asks anew.</summary>
public sealed class MainStoreUI_Despoit : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>Where the goods lie, and what they are built from.</summary>
    public required SceneObject ProductLayout { get; init; }

    public required GoodCards _PrefabObjectPool { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new(),
        _ShowNewsBanner = new(),
        _ShowStoreEventBanner = new();
    public readonly StoreExtraDataListEvent _OnStoreExtraDataListEvent = new();

    readonly RoutineSlot _Coroutine;

    /// <summary>
    /// The slot needs this component, which a field initialiser cannot refer to, so it is made
    /// here.
    /// </summary>
    public MainStoreUI_Despoit() => _Coroutine = new RoutineSlot(this);

    /// <summary>
    /// Made at first use, because the required properties it reads are set only after the
    /// constructor has run. Later calls get the same object, so StopGetProductList acts on the very
    /// request that CallProductList sent.
    /// </summary>
    Ask Products =>
        field ??= new(_RpcRequester, "/api/buy/getProductList", "GET")
        {
            Refusing = Refusing.InPassing,
            IsRenewed = true,
            Sign = LoadingWaitPanel,
        };

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        // What an earlier opening still has running is stopped before the rows go and a new
        // routine starts, so opening twice in a row is fine.
        StopGetProductList();
        DespawnObject();
        _Coroutine.Start(Open());
    }

    public void ClosePanel()
    {
        DespawnObject();
        StopGetProductList();
        _ClosePanel.Raise();
    }

    public void ReloadProductList()
    {
        // A closed page needs no reload, as OpenPanel asks anew anyway.
        if (Owner.ActiveInTree)
            OpenPanel();
    }

    public void CallProductList() => Products.Send(new() { ["paymentType"] = "normal" }, Fill);

    /// <summary>
    /// Ends both halves of an opening: the request for the goods and the routine that waits for the
    /// event list.
    /// </summary>
    public void StopGetProductList()
    {
        Products.Forget();
        _Coroutine.Stop();
    }

    public void DespawnObject() => ProductLayout.DespawnRows();

    IEnumerator<Wait> Open()
    {
        // Sent before the wait, so the goods do not depend on how long the event list takes.
        CallProductList();
        yield return Wait.Until(static () => StoreEventProxy.Instance.IsGetEventListDone);
        // The event banner needs all three: a player who has paid, at least one event, and the
        // first event being on. Later events are not looked at, and an empty list leads to the
        // news banner.
        var isOn = PlayerProxy.Instance.isPaid && StoreEventProxy.Instance.StoreEventDataList is [var first, ..] && first.IsOn;
        (isOn ? _ShowStoreEventBanner : _ShowNewsBanner).Raise();
    }

    void Fill(Dictionary<string, object?> reply)
    {
        // Cleared here too, because CallProductList can be called without OpenPanel, and the new
        // rows would otherwise come below the old ones.
        DespawnObject();
        // The index is the place in the reply, counted from 0; the card hands it on through
        // _GoldIconIndexEvent.
        foreach (var (index, product) in reply.Maps("data").Index())
            _PrefabObjectPool.Show(product, index, ProductLayout);
        var more = reply.Map("extraData");
        // Raised for an empty list as well, so that a listener such as CheckShowExtraLayout can
        // close what an earlier reply had shown.
        _OnStoreExtraDataListEvent.Raise(new() { listStoreExtraDatas = [.. more.Maps("productList").Select(Read)] });
        MoneyFlow.Instance.SessionId = more.Text("sessionId");
    }

    /// <summary>
    /// The arguments go by position, and several neighbours share a type, so a swap would compile
    /// unnoticed. Gold and its bonus lose their fractions: 1999.7 becomes 1999.
    /// </summary>
    static StoreExtraData Read(Dictionary<string, object?> offer) =>
        new(
            offer.Text("productId"),
            offer.Text("currency"),
            offer.Int("price"),
            offer.Whole("vipPoint"),
            offer.Whole("vipPointBonus"),
            Math.Floor(offer.Number("gold")),
            Math.Floor(offer.Amount("goldBonus")),
            offer.Number("bonusPercentage"),
            offer.Int("vip")
        );
}
