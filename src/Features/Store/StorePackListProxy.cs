/// <summary>An offer that ends: what it brings, how long it stands, and how often it can still be had.</summary>
public sealed record StorePackData
{
    public string id { get; init; } = "";

    public string productId { get; init; } = "";

    /// <summary>The address of a picture of its own; mostly empty.</summary>
    public string bannerB { get; init; } = "";

    public string bannerS { get; init; } = "";

    public string infoDetail { get; init; } = "";

    public string type { get; init; } = "";

    public string currency { get; init; } = "";

    public int price { get; init; }

    public int vipPoint { get; init; }

    /// <summary>0 where the server names no end or no number.</summary>
    public int remainingSec { get; init; }

    public int remainingAmount { get; init; }
}

/// <summary>Knows the packs that are on offer for this player.</summary>
public sealed class StorePackListProxy : MonoSingleton<StorePackListProxy>
{
    public const string ForNewcomers = "newer",
        ForAll = "period";

    public required RpcRequester _RpcRequester { get; init; }

    public readonly BoolEvent _getNewerPack = new(),
        _getPeriodPack = new();

    /// <summary>There is a new list.</summary>
    public readonly SceneEvent OnList = new();

    int _asked;

    Ask Packs => field ??= new(_RpcRequester, "/api/pack/list", "GET") { Refusing = Refusing.InPassing };

    Ask Offers => field ??= new(_RpcRequester, "/api/pack/list", "GET") { Refusing = Refusing.NotAtAll };

    public StorePackData[] StorePackDataList { get; private set; } = [];

    /// <summary>The offer for new players, as long as it stands.</summary>
    public StorePackData? NewerPack => Array.Find(StorePackDataList, static pack => pack.type == ForNewcomers);

    public bool IsStorePackListDone { get; private set; }

    /// <summary>There may be packs as long as no list has come.</summary>
    public bool HasNone { get; private set; }

    public void GetPackRequest() => Ask(Packs);

    /// <summary>Asks for the packs of the game's own accord: if no answer comes, nobody hears of it.</summary>
    public void LookForPacks() => Ask(Offers);

    /// <summary>An answer that is still on its way may be out of date: a new question takes its place.</summary>
    void Ask(Ask list)
    {
        StopGetRequest();
        var own = _asked;
        list.Send(
            answered: reply =>
            {
                if (reply.GetValueOrDefault("packList") is not null)
                    StorePackDataList = [.. reply.Maps("packList").Select(Read)];
                (IsStorePackListDone, HasNone) = (true, StorePackDataList.Length == 0);
                GetNewerPackActive(NewerPack is not null);
                GetPeriodPackActive(Array.Exists(StorePackDataList, static pack => pack.type == ForAll));
            },
            ended: () =>
            {
                if (own != _asked)
                    return;
                // Without an answer the last list stands, and nobody waits for another one.
                IsStorePackListDone = true;
                OnList.Raise();
            }
        );
    }

    public void StopGetRequest()
    {
        if (!Packs.IsOpen && !Offers.IsOpen)
            return;
        Packs.Forget();
        Offers.Forget();
        (_asked, IsStorePackListDone) = (_asked + 1, false);
    }

    public void GetNewerPackActive(bool isThere) => _getNewerPack.Raise(isThere);

    public void GetPeriodPackActive(bool isThere) => _getPeriodPack.Raise(isThere);

    static StorePackData Read(Dictionary<string, object?> pack)
    {
        var detail = pack.Map("detail");
        return new()
        {
            id = pack.Text("id"),
            productId = pack.Text("productId"),
            type = pack.Text("type"),
            currency = pack.Text("currency"),
            price = pack.Int("price"),
            vipPoint = pack.Int("vipPoint"),
            bannerB = detail.Text("bannerB"),
            bannerS = detail.Text("bannerS"),
            infoDetail = detail.Text("infoDetail"),
            remainingSec = pack.Whole("remainingSec"),
            remainingAmount = pack.Whole("remainingAmount"),
        };
    }
}

/// <summary>
/// Some packs bring more on the days that follow. Asks for it at the start of a run, and in every scene as long as something
/// is still to come.
/// </summary>
public sealed class CheckStorePack : Component
{
    sealed class Memory
    {
        public bool HasBegun;
    }

    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>Whether a scene's start is a reason to ask.</summary>
    public bool isInStartCall { get; set; } = true;

    Ask Check => field ??= new(_RpcRequester, "/api/pack/check") { Refusing = Refusing.NotAtAll };

    Ask Collect => field ??= new(_RpcRequester, "/api/pack/collect") { Refusing = Refusing.NotAtAll };

    public static bool NeedToCallPackCheck
    {
        get => Kept.NeedToCallPackCheck;
        set => Kept.NeedToCallPackCheck = value;
    }

    static IGuideFinger Kept => Singles.Find<IGuideFinger>()!;

    static Dictionary<string, object?> Own => new() { ["uid"] = PlayerProxy.Instance.Id };

    /// <summary>What leads the player through the scene goes before.</summary>
    public void Begin()
    {
        if (isInStartCall)
            Run(Wait.Until(static () => Kept.IsInitialDone || PlayerProxy.Instance.RookieTrigger).Then(CheckAtStart));
    }

    void CheckAtStart()
    {
        var run = PlayerMemory.Of<Memory>();
        (Kept.GoFromBoot, run.HasBegun) = (Kept.GoFromBoot || !run.HasBegun, true);
        if (Kept.GoFromBoot)
            CallApi();
        else
            CallApiPackCheck();
    }

    /// <summary>Whoever comes in by the first scene is asked for in the next one in any case.</summary>
    public static void InBootCheck()
    {
        if (World.Current.Scenes.ActiveName == "Boot")
            PlayerMemory.Of<Memory>().HasBegun = false;
    }

    public void CallApiPackCheck()
    {
        if (NeedToCallPackCheck)
            CallApi();
        else
            Debug.Log("No pack brings anything more");
    }

    public void CallApi()
    {
        if (!Collect.IsOpen)
            Check.Send(Own, reply =>
            {
                (Kept.GoFromBoot, NeedToCallPackCheck) = (false, reply.Flag("hasBuy"));
                if (reply.Flag("hasPackList"))
                    CallApiPackCollect();
            });
    }

    /// <summary>What is due comes by mail.</summary>
    public void CallApiPackCollect() => Collect.Send(Own);
}
