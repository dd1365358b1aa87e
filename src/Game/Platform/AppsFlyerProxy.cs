/// <summary>Tells the attribution service what came of its adverts. There is none here, so it is only noted.</summary>
public sealed class AppsFlyerProxy : MonoSingleton<AppsFlyerProxy>
{
    const string Service = "attribution";

    /// <summary>What this game is called in stores.</summary>
    public static string PackageName { get; set; } = "com.zelk.slots";

    /// <summary>The store's public key, by which the service knows its receipts. A build for a store puts it here.</summary>
    public static string StoreKey { get; set; } = "";

    /// <summary>What tells one device from another is nobody's business.</summary>
    public void Initialize() => EventJournal.Write(Service, "collect", ["androidId=False", "imei=False"]);

    // What the service answers. It is kept where developers look for it.

    public void onConversionDataSuccess(string text) => EventJournal.Write(Service, nameof(onConversionDataSuccess), [text]);

    public void onConversionDataFail(string text) => EventJournal.Write(Service, nameof(onConversionDataFail), [text]);

    public void onAppOpenAttribution(string text) => EventJournal.Write(Service, nameof(onAppOpenAttribution), [text]);

    public void onAppOpenAttributionFailure(string text) => EventJournal.Write(Service, nameof(onAppOpenAttributionFailure), [text]);

    public void SetCustomerUserID(string id) => EventJournal.Write(Service, "customer", [id]);

    /// <summary>Name and value follow each other in the list.</summary>
    public void AppFlyerEvent(string eventName, params object[] list)
    {
        if (EventJournal.Pairs(list) is { } pairs)
            EventJournal.Write(Service, eventName, pairs);
        else
            Debug.LogErrorFormat("[ERROR]AppFlyerEvent params input count error, count:{0}", list.Length);
    }

    /// <summary>Reports what the player has bought, with all that the service needs to ask the store about it.</summary>
    public void TrackRishEvent(Product product)
    {
        SetCustomerUserID(PlayerProxy.Instance.Id);
        var signed = JsonText.ReadMap(JsonText.ReadMap(product.Receipt).Text("Payload"));
        AppFlyerEvent(
            "purchase",
            "key",
            StoreKey,
            "signature",
            signed.Text("signature"),
            "data",
            signed.Text("json"),
            "price",
            product.LocalizedPrice,
            "currency",
            product.IsoCurrencyCode,
            "mygame_packagename",
            PackageName,
            "purchase_id",
            product.Id,
            "purchase_price",
            product.LocalizedPrice,
            "purchase_currency",
            product.Currency
        );
    }
}
