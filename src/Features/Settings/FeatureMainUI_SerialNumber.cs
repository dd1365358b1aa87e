/// <summary>Turns a code into a gift.</summary>
public sealed class FeatureMainUI_SerialNumber : Component
{
    static readonly Dictionary<string, string> Refused = new() { ["701.004"] = "100345", ["701.005"] = "100346" };

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>Where the gift is shown.</summary>
    public required SceneObject Scene { get; init; }

    public readonly SceneEvent APISucceed = new(),
        APIError = new();

    Ask Redeem => field ??= new(RpcRequester, "/api/redeem/use") { Refusing = Refusing.InPassing };

    public string Code { get; set; } = "";

    public void CallRedeemUse()
    {
        if (Code.Length == 0)
        {
            Refusals.Prompt("apk001");
            APIError.Raise();
            return;
        }

        Redeem.Send(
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
            _ => APIError.Raise(),
            static error => Refusals.Text(Refused.GetValueOrDefault(error.Code, "100343"))
        );
    }
}
