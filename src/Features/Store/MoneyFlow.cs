/// <summary>
/// Takes what the shop has sold to the player's wallet: one after another, each until the server has said yes or no for
/// good. Only then is the shop told that it is finished, so nothing that was paid for is lost.
/// </summary>
public sealed partial class MoneyFlow : MonoSingleton<MoneyFlow>, IFrame
{
    const double AsksWithin = 3,
        Pause = 1.5;

    static readonly Dictionary<ShopFailure, (string Code, string Message)> Failures = new()
    {
        [ShopFailure.Unavailable] = ("IAPError01", "IAP功能異常,無法啟動IAP流程"),
        [ShopFailure.Pending] = ("IAPError06", "Android專屬,已經有同樣的商品在流程中未完成"),
        [ShopFailure.NoSuchProduct] = ("IAPError02", "商品已下架"),
        [ShopFailure.BadSignature] = ("IAPError03", "收據的簽名驗證失敗"),
        [ShopFailure.Cancelled] = ("", ""),
        [ShopFailure.Declined] = ("IAPError07", "IOS專屬,付款出現問題,支付被拒絕"),
        [ShopFailure.Twice] = ("IAPError08", "已經有同樣的商品在流程中未完成"),
        [ShopFailure.Unknown] = ("IAPError04", "IAP功能發生未知錯誤"),
        [ShopFailure.Unexpected] = ("IAPError05", "發生非預期錯誤"),
    };

    /// <summary>Outlives the scenes, for a purchase may be under way when the player goes on. Another player finds nothing of it.</summary>
    sealed class Queue
    {
        public readonly Queue<Product> _Products = new();

        public readonly HashSet<string> PendingtransactionID = [];

        /// <summary>The server was asked for it, and the shop has not been told that it is finished.</summary>
        public readonly HashSet<Product> _ErrorProducts = [];

        /// <summary>What earlier runs left has been asked for.</summary>
        public bool HasResumed;

        public bool checkResumePanel;
    }

    public required IShop Shop { get; init; }

    public required RpcRequester _RpcRequester { get; init; }

    public required DelayShow _DelayShow { get; init; }

    public readonly ProductEvent _OnProductEvent = new();
    public readonly VipLevelUpDataEvent _OpenDepositSucceed = new();

    /// <summary>Something that was bought earlier is still to be had: <see cref="ClickOkBtn"/> hears whether he wants it now.</summary>
    public readonly SceneEvent _OpenResumePanel = new();

    /// <summary>Taken from the queue, and not answered for good.</summary>
    Product? _processingProduct;

    double _ResumeTimeCount,
        timeCount;
    bool _isAsking;

    static Queue _Queue => PlayerMemory.Of<Queue>();

    /// <summary>What is in the flow; it may be delivered again meanwhile.</summary>
    public static HashSet<string> PendingtransactionID => _Queue.PendingtransactionID;

    /// <summary>From now on nobody is asked whether he wants what he has bought.</summary>
    public static bool checkResumePanel
    {
        get => _Queue.checkResumePanel;
        set => _Queue.checkResumePanel = value;
    }

    /// <summary>What he has answered; neither while he is asked.</summary>
    public bool clickOK { get; private set; }

    public bool clickCancel { get; private set; }

    public bool CanRunIAP { get; set; } = true;

    /// <summary>From when a purchase is taken from the queue until the player has seen what it brought.</summary>
    public bool IsPurchasing { get; set; }

    /// <summary>0 while a purchase is under way that the player has begun in this run.</summary>
    public int isReconsumeState { get; set; } = 1;

    public bool isReconsume => isReconsumeState == 1;

    public bool CallIAPServer { get; set; } = true;

    public string SessionId { get; set; } = "";

    /// <summary>Something is on its way to the wallet.</summary>
    public bool IsBusy => IsPurchasing || _Queue._Products.Count > 0;

    /// <summary>The player looks at his new VIP level. What he has bought besides comes after it.</summary>
    public bool IsLevelShown { get; set; }

    bool IsResultShown => IsLevelShown || (IsPurchasing && _processingProduct is null);

    /// <summary>What was under way goes on in the next scene.</summary>
    protected override void Destroyed()
    {
        if (_processingProduct is not null)
            Enqueue(_processingProduct);
        if (_isAsking)
            PendingtransactionID.Clear();
        if (_isAsking || !isReconsume)
            _Queue.HasResumed = false;
        base.Destroyed();
    }

    /// <summary>Asks the shop for what earlier runs left, once for each player.</summary>
    public void Resume()
    {
        if (_Queue.HasResumed)
            return;
        (_Queue.HasResumed, checkResumePanel, _ResumeTimeCount) = (true, false, 0);
        Shop.Redeliver();
    }

    /// <summary>
    /// Who put off what he had bought finds it when he comes to the store; so does whoever never heard that he had: he would buy it twice.
    /// </summary>
    public void TakePutOff()
    {
        if (!IsBusy)
            Shop.Redeliver();
    }

    public void SuccedToConnectServer(Product product)
    {
        SetDelayShow(true);
        if (PendingtransactionID.Contains(product.TransactionId))
            SetDelayShow(IsBusy);
        else if (product.Receipt.Length == 0)
            SendIAPClientError("IAPError09", "", null, "異常單,收據為空,有可能是Hacker打的");
        else
            Run(Accept(product));
    }

    public void FaliToConnectServer(Product? product, ShopFailure reason)
    {
        CanRunIAP = true;
        var (code, message) = Failures.GetValueOrDefault(reason, Failures[ShopFailure.Unexpected]);
        SendIAPClientError(code, product?.Receipt ?? "", product, message);
    }

    public void ClickOkBtn(bool isOk) => (clickOK, clickCancel) = (isOk, !isOk);

    /// <summary>What the last purchase has brought comes first: it waits for the player, and nothing may cover it.</summary>
    public void SetDelayShow(bool isShow)
    {
        if (isShow && !IsResultShown)
            _DelayShow.Initialize();
        else
            _DelayShow.End();
    }

    public void Enqueue(Product product) => _Queue._Products.Enqueue(product);

    public Product? Dequeue() => _Queue._Products.TryDequeue(out var product) ? product : null;

    /// <summary>For developers: ends in the shop what the server never said yes or no to. Whoever paid for it gets nothing.</summary>
    public void CleanAllProductIAP()
    {
        foreach (var product in _Queue._ErrorProducts.ToArray())
            Finish(product);
    }

    public void EachFrame()
    {
        var queue = _Queue;
        if (queue.HasResumed && (_ResumeTimeCount += Clock.RealDelta) >= AsksWithin)
            checkResumePanel = true;
        ShowNotices();
        if (!CanRunIAP || IsPurchasing || IsLevelShown || queue._Products.Count == 0)
            return;
        // A round comes first, and may want something of the player. After it he waits for what he has bought.
        var isRoundShown = SceneCheck.IsRoundShown;
        if (isRoundShown)
            timeCount = 0;
        if (timeCount == 0)
            SetDelayShow(!isRoundShown);
        if (isRoundShown || (timeCount += Clock.RealDelta) <= Pause)
            return;
        (IsPurchasing, timeCount) = (true, 0);
        TakeReceipt(_processingProduct = Dequeue()!);
    }

    /// <summary>Tells the server and the player what went wrong. Without a code he has only changed his mind.</summary>
    public void SendIAPClientError(string code, string receipt, Product? product, string errorMessage)
    {
        SetDelayShow(false);
        var wasReconsume = isReconsume;
        isReconsumeState = 1;
        if (code.Length == 0)
            return;
        if (WebRequestErrorLog.IsExist())
            WebRequestErrorLog.Instance.SendIAPErrorLog(code, wasReconsume, receipt, errorMessage);
        if (Wording.Of(code) is { Length: > 0 } text)
            WindowManager.Instance.Alert(text);
    }

    IEnumerator<Wait> Accept(Product product)
    {
        PendingtransactionID.Add(product.TransactionId);
        if (checkResumePanel || !isReconsume)
            ClickOkBtn(true);
        else if (!_isAsking)
        {
            // One answer holds for all that waits.
            SetDelayShow(false);
            (clickOK, clickCancel, _isAsking) = (false, false, true);
            _OpenResumePanel.Raise();
        }

        yield return Wait.Until(() => clickOK || clickCancel);
        (checkResumePanel, _isAsking) = (true, false);
        if (clickOK)
        {
            _OnProductEvent.Raise(product);
            Enqueue(product);
            if (SceneCheck.IsRoundShown)
                Refusals.Prompt("shop.after");
        }
        else
        {
            PendingtransactionID.Remove(product.TransactionId);
            SetDelayShow(false);
        }
    }
}
