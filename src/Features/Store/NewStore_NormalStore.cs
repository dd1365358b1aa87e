/// <summary>How a payment elsewhere has ended.</summary>
public sealed record SDKResult(string? ReturnCode, string? PayResult, string? FacTradeSeq, string? PaymentType);

/// <summary>What that service would say before the money is taken. Ours takes it at once.</summary>
public sealed record GetAuthCodeResult(string? ReturnCode, string? ReturnMsg, string? AuthCode, string? TradeSeq);

/// <summary>Orders that another payment service takes the money for: they are announced to the server, and that service says how it went.</summary>
public sealed class NewStore_NormalStore : Component
{
    const string Done = "1",
        Paid = "3";

    public required RpcRequester _RpcRequester { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    /// <summary>With the number and the way of an order that is paid.</summary>
    public readonly StringStringEvent _CallNewStoreAPI = new();

    /// <summary>With the code of what went wrong.</summary>
    public readonly StringEvent CloseStoreMessage = new();

    /// <summary>A way to pay is chosen, and what it is called; it is left again.</summary>
    public readonly StringStringEvent _OpenPanel = new();

    public readonly SceneEvent _ClosePanel = new();

    /// <summary>With the page on which the order is paid.</summary>
    public readonly StringEvent OnPage = new();

    Ask Register => field ??= new(_RpcRequester, "/api/buy/register") { Refusing = Refusing.InPlace, Sign = LoadingWaitPanel };

    public string PaymentType { get; set; } = "";

    public string SubPaymentType { get; set; } = "";

    public string AuthCode { get; private set; } = "";

    /// <summary>The service takes no money in its trial mode. Orders are never made in it.</summary>
    public bool SandBoxMode { get; set; }

    /// <summary>What the service said last, in its own words.</summary>
    public string payresult { get; private set; } = "";

    /// <summary>What was understood of it.</summary>
    public SDKResult? sdkOBJ { get; private set; }

    /// <summary>Orders are made in this way from now on.</summary>
    public void OpenPanel(string subPayment, string payment)
    {
        (SubPaymentType, PaymentType) = (subPayment, payment);
        _OpenPanel.Raise(subPayment, payment);
    }

    public void ClosePanel()
    {
        StopIngamePay();
        _ClosePanel.Raise();
    }

    /// <summary>The page of an order that is on its way is not wanted any more.</summary>
    public void StopIngamePay() => Register.Forget();

    public void CallNewStoreAPI(string itemCode, double amount) => _IngamePay(itemCode, amount, "");

    /// <summary>Begins to buy a pack, which has its own price.</summary>
    public void CallNewStorePackList(string paymentType, string packId)
    {
        PaymentType = paymentType;
        _IngamePay("", 0, packId);
    }

    public void _IngamePay(string itemCode, double amount, string packId)
    {
        var body = new Dictionary<string, object?>();
        foreach (
            var (key, text) in (ReadOnlySpan<(string, string)>)
                [("paymentType", PaymentType), ("subPaymentType", SubPaymentType), ("itemCode", itemCode), ("packId", packId)]
        )
            if (text.Length > 0)
                body[key] = text;
        if (amount > 0)
            body["amount"] = amount;
        Register.Send(
            body,
            reply =>
            {
                var data = reply.Map("data");
                (AuthCode, SandBoxMode) = (data.Text("AuthCode"), false);
                if (data.Text("url") is { Length: > 0 } page)
                    OnPage.Raise(page);
            },
            error => CloseStoreMessage.Raise(error.Code)
        );
    }

    /// <summary>The player has thought better of it: nothing is owed, and nothing is to be said.</summary>
    public void PayCancel(string result) => (LoadingWaitPanel.Active, payresult) = (false, result);

    /// <summary>The service calls it with its own words.</summary>
    public void PayCompleted(string result)
    {
        LoadingWaitPanel.Active = false;
        (payresult, sdkOBJ) = (result, null);
        if (!JsonText.TryRead(result, out var read) || read is not Dictionary<string, object?> map)
        {
            Report("SDKError01", result, "sdkOBJ is Null");
            return;
        }

        sdkOBJ = new(Of("returnCode"), Of("payResult"), Of("facTradeSeq"), Of("paymentType"));
        if (sdkOBJ.ReturnCode is null)
            Report("SDKError02", result, "sdkOBJ.ReturnCode is Null");
        if (sdkOBJ.ReturnCode == Done)
            Debug.Log("sdkOBJ.ReturnCode = 1");
        else
            Report("SDKError03", result, $"sdkOBJ.ReturnCode={sdkOBJ.ReturnCode}");
        if (sdkOBJ is { ReturnCode: Done, PayResult: Paid })
            _CallNewStoreAPI.Raise(sdkOBJ.FacTradeSeq ?? "", sdkOBJ.PaymentType ?? "");
        else
            Report("SDKError04", result, "sdkOBJ.ReturnCode 發生錯誤");

        string? Of(string key) => map.GetValueOrDefault(key)?.ToString();
    }

    static void Report(string code, string result, string line)
    {
        WebRequestErrorLog.Instance.SendSDKErrorLog(code, result);
        Debug.LogError(line);
    }
}

/// <summary>Has the server check what was paid elsewhere.</summary>
public sealed class NewStore_MoneyFlow : Component
{
    static readonly Dictionary<string, string> Refused = new()
    {
        ["062.002"] = "apk017",
        ["062.011"] = "apk008",
        ["062.013"] = "apk009",
        ["062.019"] = "apk015",
        ["062.020"] = "apk016",
    };

    public required RpcRequester _RpcRequester { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    Ask Verify => field ??= new(_RpcRequester, "/api/buy/verification") { Refused = Refused, Sign = LoadingWaitPanel };

    public void BuyVerification(string facTradeSeq, string paymentType) =>
        _ConfirmServerResult(new() { ["facTradeSeq"] = facTradeSeq, ["paymentType"] = paymentType });

    /// <summary>An answer that is still on its way comes too late; the purchase is told at the next start.</summary>
    public void StopConfirmServerResult() => Verify.Forget();

    public void _ConfirmServerResult(Dictionary<string, object?> parameter) =>
        Verify.Send(
            parameter,
            static reply => MoneyFlow.Instance.ShowSuccessValue(reply),
            words: static error => Refused.ContainsKey(error.Code) ? null : $"{Wording.Of("a097")}({error.Code})"
        );
}
