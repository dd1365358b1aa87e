/// <summary>A way to pay, and when it rests.</summary>
public sealed record PaymentWay(
    string SubPaymentType = "",
    string PaymentType = "",
    string Name = "",
    bool IsMaintain = false,
    long Start = 0,
    long End = 0
);

/// <summary>The ways to pay of one kind. Where there is only one, it is opened at once.</summary>
public sealed class NewStore_GetPaymentList : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    public required SceneObject PaymentListLayout { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    public required Pool _PrefabObjectPool { get; init; }

    public required NewStore_MainStoreUI_Deposit _NewStore_MainStoreUI_Deposit { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>Nobody knows which ways there are.</summary>
    public readonly SceneEvent OnNone = new();

    /// <summary>With the kind, the way, and what it is called.</summary>
    public readonly StringStringStringEvent _OpenSpecialStore = new();

    public readonly StringEvent _FirstSubPaymentType = new(),
        _FirstPaymentType = new(),
        _FirstDescname = new();

    readonly Dictionary<string, PaymentWay[]> _known = [];
    PaymentWay _only = new();

    public bool IsOnlyOnePayment { get; private set; }

    /// <summary>The ways of the kind that was opened last are known.</summary>
    public bool IsGetPaymentList { get; private set; }

    Ask Ways =>
        field ??= new(_RpcRequester, "/api/buy/getPaymentList", "GET")
        {
            Refusing = Refusing.InPassing,
            IsRenewed = true,
            Sign = LoadingWaitPanel,
        };

    /// <summary>The player chooses from the list.</summary>
    public void OpenGetPaymentList(string cateId) => OpenPaymentList(cateId, false);

    /// <summary>The first way that does not rest is chosen for him.</summary>
    public void GetFirstPaymentType(string cateId) => OpenPaymentList(cateId, true);

    public void OpenPaymentList(string cateId, bool firstPaymentType)
    {
        StopGetPaymentList();
        DespawnObject();
        // Whoever has rested may rest again.
        IsGetPaymentList =
            _known.TryGetValue(cateId, out var ways) && !Array.Exists(ways, static way => way.IsMaintain && !CheckMaintainTime(way));
        IsOnlyOnePayment = IsGetPaymentList && ways!.Length <= 1;
        if (IsOnlyOnePayment)
        {
            _only = ways!.FirstOrDefault(new PaymentWay());
            OpenSpecialStore();
            return;
        }

        _OpenPanel.Raise();
        if (IsGetPaymentList)
        {
            Show(ways!, firstPaymentType);
            return;
        }

        Ways.Send(
            new() { ["type"] = "apk", ["cateId"] = cateId },
            reply =>
            {
                _known[cateId] = [.. reply.Maps("data").Select(Read)];
                IsGetPaymentList = true;
                Show(_known[cateId], firstPaymentType);
            },
            failed: OnNone.Raise
        );
    }

    static PaymentWay Read(Dictionary<string, object?> way) =>
        new(
            way.Text("subPaymentType"),
            way.Text("paymentType"),
            way.Text("name"),
            way.Flag("isMaintain"),
            way.Long("maintainStartTime"),
            way.Long("maintainEndTime")
        );

    /// <summary>Whether it rests now. A rest that lies ahead or behind keeps nobody from paying.</summary>
    public static bool CheckMaintainTime(PaymentWay way) =>
        way is { IsMaintain: true, Start: >= 1, End: >= 1 } && UTC.CheckTimeStampInPeriodTime(way.Start, way.End);

    public void StopGetPaymentList() => Ways.Forget();

    public void CloseGetPaymentList()
    {
        StopGetPaymentList();
        _ClosePanel.Raise();
    }

    public void DespawnObject() => PaymentListLayout.DespawnRows();

    void Show(PaymentWay[] ways, bool firstPaymentType)
    {
        IsOnlyOnePayment = ways.Length <= 1;
        foreach (var way in IsOnlyOnePayment ? [] : ways)
        {
            var item = _PrefabObjectPool.Spawn(PaymentListLayout).Get<NewStore_GetPaymentList_Item>()!;
            item.SetData(way.SubPaymentType, way.PaymentType, way.Name);
            if (way.IsMaintain)
                item.SetMaintainTime(way.Start, way.End);
        }

        var usable = Array.FindIndex(ways, static way => !CheckMaintainTime(way));
        var chosen = firstPaymentType && usable >= 0 ? ways[usable] : ways.LastOrDefault(new PaymentWay());
        _NewStore_MainStoreUI_Deposit.SetMaintainTime(chosen);
        _FirstSubPaymentType.Raise(chosen.SubPaymentType);
        _FirstPaymentType.Raise(chosen.PaymentType);
        _FirstDescname.Raise(chosen.Name);
        if (firstPaymentType || IsOnlyOnePayment)
            _ClosePanel.Raise();
        if (!IsOnlyOnePayment)
            return;
        _only = chosen;
        OpenSpecialStore();
    }

    /// <summary>Of a kind that has one way only, or none.</summary>
    public void OpenSpecialStore()
    {
        _NewStore_MainStoreUI_Deposit.SetMaintainTime(_only);
        _OpenSpecialStore.Raise(_only.SubPaymentType, _only.PaymentType, _only.Name);
    }
}

/// <summary>One way to pay, as it stands in the list.</summary>
public sealed class NewStore_GetPaymentList_Item : Component
{
    public required NewStore_MainStoreUI_Deposit _NewStore_MainStoreUI_Deposit { get; init; }

    public readonly StringStringStringEvent _Click = new();
    public readonly StringEvent _OnDescName = new();

    /// <summary>With true for the one whose goods are shown.</summary>
    public readonly BoolEvent OnFocus = new();

    PaymentWay _way = new();

    public string subPaymentType => _way.SubPaymentType;

    public string paymentType => _way.PaymentType;

    public string descname => _way.Name;

    public bool isMaintain => _way.IsMaintain;

    public long MaintainStartTime => _way.Start;

    public long MaintainEndTime => _way.End;

    /// <summary>A button that was used before keeps nothing of its last way's rest.</summary>
    public void SetData(string subPaymentType, string paymentType, string name)
    {
        _way = new(subPaymentType, paymentType, name, false, 0, 0);
        _OnDescName.Raise(name);
    }

    public void SetMaintainTime(long start, long end) => _way = _way with { IsMaintain = true, Start = start, End = end };

    public void Focus(string way) => OnFocus.Raise(way == subPaymentType);

    public void Click()
    {
        _NewStore_MainStoreUI_Deposit.SetMaintainTime(_way);
        _Click.Raise(subPaymentType, paymentType, descname);
    }
}
