/// <summary>Opens a purchase on the server before the shop may ask for money.</summary>
public sealed class MoneyFlowInit : MonoSingleton<MoneyFlowInit>, IPurchases
{
    static readonly Dictionary<string, string> Refused = new() { ["070.001"] = "IAPError04", ["070.002"] = "IAPError04" };

    public required RpcRequester _InitRpcRequester { get; init; }

    public bool IsOpen => Begin.IsOpen || !Flow.isReconsume || Flow.IsBusy;

    Ask Begin => field ??= new(_InitRpcRequester, "/api/buy/init") { Refused = Refused };

    static MoneyFlow Flow => MoneyFlow.Instance;

    /// <summary>One at a time: another that is wanted meanwhile was a slip of the hand.</summary>
    public void StartBuyInit(string productId, string packListId)
    {
        if (Begin.IsOpen)
            return;
        Flow.SetDelayShow(true);
        Begin.Send(
            new() { ["productId"] = productId, ["packListId"] = packListId },
            _ => CallerProxy.Instance.GoToIAPFlow(productId),
            failed: static () => Flow.SetDelayShow(false)
        );
    }
}
