/// <summary>The page of the ways to pay: which one is chosen, and what the player reads where it cannot be used.</summary>
public sealed class NewStore_MainStoreUI_Deposit : Component
{
    /// <summary>With the notice in place of the goods.</summary>
    public readonly StringEvent _MaintainPanel = new();

    public readonly SceneEvent _ClosePanel = new();

    public string CategoryId { get; set; } = "";

    public string CategoryTitle { get; set; } = "";

    public string SubPaymentType { get; set; } = "";

    public string PaymentType { get; set; } = "";

    public string Descname { get; set; } = "";

    /// <summary>0 and 0 for a way that does not rest.</summary>
    public long MaintainStartTime { get; set; }

    public long MaintainEndTime { get; set; }

    /// <summary>What was chosen before is still chosen.</summary>
    public void OpenPanel() { }

    /// <summary>The player, or the page for him, has chosen.</summary>
    public void OpenSpecialStore(string subType, string type, string desc) =>
        (SubPaymentType, PaymentType, Descname) = (subType, type, desc);

    public void ClosePanel() => _ClosePanel.Raise();

    /// <summary>A way without a rest takes the last one's away.</summary>
    public void SetMaintainTime(PaymentWay way) => (MaintainStartTime, MaintainEndTime) = way.IsMaintain ? (way.Start, way.End) : (0, 0);

    public bool CheckMaintainTime() =>
        NewStore_GetPaymentList.CheckMaintainTime(new(SubPaymentType, PaymentType, Descname, true, MaintainStartTime, MaintainEndTime));

    public void ShowMaintainPanel() =>
        _MaintainPanel.Raise(
            Wording.Format("apk021", CategoryTitle, Descname, UTC.GetDate(MaintainStartTime), UTC.GetDate(MaintainEndTime))
        );

    public void ShowAPIErrorPanel(string errorCode) => _MaintainPanel.Raise(Wording.Format("apk022", CategoryTitle, Descname, errorCode));
}

/// <summary>The goods of one way to pay.</summary>
public sealed class NewStore_ProductList : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    public required SceneObject ProductLayout { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    public required GoodCards _PrefabObjectPool { get; init; }

    public readonly SceneEvent _Initial = new();

    /// <summary>With the code of what went wrong.</summary>
    public readonly StringEvent CloseStoreMessage = new();

    /// <summary>There is nothing to show, whether or not there was a code.</summary>
    public readonly SceneEvent OnNone = new();

    Ask Products =>
        field ??= new(_RpcRequester, "/api/buy/getProductList", "GET")
        {
            Refusing = Refusing.InPlace,
            IsRenewed = true,
            Sign = LoadingWaitPanel,
        };

    public string PaymentType { get; private set; } = "";

    public string SubPaymentType { get; private set; } = "";

    public bool isErrorOrMaintain { get; private set; }

    public bool Shows(string subPayment, string payment) => !isErrorOrMaintain && (subPayment, payment) == (SubPaymentType, PaymentType);

    public void OpenProductList(string subPayment, string payment)
    {
        if (Shows(subPayment, payment))
            return;
        _Initial.Raise();
        (SubPaymentType, PaymentType) = (subPayment, payment);
        DespawnObject();
        var query = new Dictionary<string, object?>();
        if (payment.Length > 0)
            query["paymentType"] = payment;
        if (subPayment.Length > 0)
            query["subPaymentType"] = subPayment;
        Products.Send(
            query,
            reply =>
            {
                isErrorOrMaintain = false;
                foreach (var (i, product) in reply.Maps("data").Index())
                    _PrefabObjectPool.Show(product, i, ProductLayout);
            },
            error => CloseStoreMessage.Raise(error.Code),
            failed: () =>
            {
                isErrorOrMaintain = true;
                OnNone.Raise();
            }
        );
    }

    public void CloseProductList()
    {
        (SubPaymentType, PaymentType) = ("", "");
        DespawnObject();
        StopGetProductList();
    }

    public void StopGetProductList() => Products.Forget();

    public void DespawnObject() => ProductLayout.DespawnRows();
}

/// <summary>A way to pay that needs nothing but the player's word. What follows is up to whoever runs it: here nobody does.</summary>
public class NewStore_FMStore : Component
{
    public readonly StringStringEvent _OpenPanel = new();
    public readonly SceneEvent _ClosePanel = new();

    /// <summary>The deposit has been handed over.</summary>
    public readonly SceneEvent OnDeposit = new();

    readonly RoutineSlot _Coroutine;

    public NewStore_FMStore() => _Coroutine = new RoutineSlot(this);

    public void OpenPanel(string subPayment, string payment)
    {
        _OpenPanel.Raise(subPayment, payment);
        StopRegister();
    }

    public void ClosePanel()
    {
        StopRegister();
        _ClosePanel.Raise();
    }

    public void StopRegister() => _Coroutine.Stop();

    public virtual void ClickDeposit() => _Coroutine.Replace(Wait.Frame.Then(OnDeposit.Raise));
}

/// <summary>One that wants an account and its password.</summary>
public sealed class NewStore_MCStore : NewStore_FMStore
{
    public required TextField _Account { get; init; }

    public required TextField _PassWord { get; init; }

    /// <summary>Only the last press counts.</summary>
    public void StopIngamePay() => StopRegister();

    public override void ClickDeposit()
    {
        if (_Account.Text.Length == 0 || _PassWord.Text.Length == 0)
        {
            WindowManager.Instance.Alert(Wording.Of("apk001"));
            return;
        }

        StopIngamePay();
        base.ClickDeposit();
    }
}
