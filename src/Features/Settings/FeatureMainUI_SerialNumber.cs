/// <summary>Turns a code into a gift.</summary>
public sealed class FeatureMainUI_SerialNumber : Component
{
    static readonly Dictionary<string, string> Refused = new() { ["701.004"] = "100345", ["701.005"] = "100346" };

    public required RpcRequester RpcRequester { get; init; }

    public readonly SceneEvent APISucceed = new(),
        APIError = new();

    bool _isSending;

    public string Code { get; set; } = "";

    public void CallRedeemUse()
    {
        if (Code.Length == 0)
        {
            Refusals.Prompt("apk001");
            return;
        }

        if (_isSending)
            return;
        _isSending = true;
        RpcRequester.Request(
            "/api/redeem/use",
            new() { ["sn"] = Code },
            _ =>
            {
                WindowManager.Instance.PromptGift(Refusals.Text("settings.redeemed"));
                APISucceed.Raise();
            },
            error =>
            {
                APIError.Raise();
                Refusals.Prompt(Refused.GetValueOrDefault(error.Code, "100343"));
            },
            finished: () => _isSending = false
        );
    }
}
