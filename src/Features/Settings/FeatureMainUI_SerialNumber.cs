/// <summary>Turns a code into a gift.</summary>
public sealed class FeatureMainUI_SerialNumber : Component
{
    static readonly Dictionary<string, string> Refused = new() { ["701.004"] = "100345", ["701.005"] = "100346" };

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>Where the gift is shown.</summary>
    public required SceneObject Scene { get; init; }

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
            reply =>
            {
                ChestRewardShow
                    .In(Scene)
                    .Show(
                        Refusals.Text("settings.redeemed"),
                        ChestRewardData.Of([.. ((string[])["chip", "gold", "diamond"]).Select(key => (key, reply.Number(key, 0)))])
                    );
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
