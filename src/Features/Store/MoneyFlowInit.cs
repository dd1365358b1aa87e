/// <summary>Opens a purchase on the server before the shop may ask for money.</summary>
public sealed class MoneyFlowInit : MonoSingleton<MoneyFlowInit>, IPurchases
{
    bool _isBeginning;

    public required RpcRequester _InitRpcRequester { get; init; }

    public bool IsOpen => _isBeginning || !Flow.isReconsume || Flow.IsBusy;

    static MoneyFlow Flow => MoneyFlow.Instance;

    /// <summary>One at a time: another that is wanted meanwhile was a slip of the hand.</summary>
    public void StartBuyInit(string productId, string packListId)
    {
        if (_isBeginning)
            return;
        _isBeginning = true;
        Flow.SetDelayShow(true);
        _InitRpcRequester.Request(
            "/api/buy/init",
            new() { ["productId"] = productId, ["packListId"] = packListId },
            _ => CallerProxy.Instance.GoToIAPFlow(productId),
            error =>
            {
                WindowManager.Instance.Alert(error.Code is "070.001" or "070.002" ? Refusals.Text("IAPError04") : error.Message);
                Flow.SetDelayShow(false);
            },
            finished: () => _isBeginning = false,
            lost: () => Flow.SetDelayShow(false)
        );
    }
}
