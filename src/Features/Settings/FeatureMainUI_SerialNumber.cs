/// <summary>Turns a code into a gift.</summary>
public sealed class FeatureMainUI_SerialNumber : Component
{
    /// <summary>
    /// From the server's error code to the key of the wording: "701.004" is told with "100345". A
    /// code that is not listed falls back to "100343" in CallRedeemUse.
    /// </summary>
    static readonly Dictionary<string, string> Refused = new() { ["701.004"] = "100345", ["701.005"] = "100346" };

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>Where the gift is shown.</summary>
    public required SceneObject Scene { get; init; }

    /// <summary>Is there while an answer is awaited.</summary>
    public SceneObject? LoadingWaitPanel { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    public readonly SceneEvent APISucceed = new(),
        APIError = new();

    Ask? _redeem;

    /// <summary>
    /// Made at the first use and kept for later ones, until StopRedeemUse drops it. The next code
    /// is then sent through a fresh Ask.
    /// </summary>
    Ask Redeem => _redeem ??= new(RpcRequester, "/api/redeem/use") { Refusing = Refusing.InPassing, Sign = LoadingWaitPanel };

    public string Code { get; set; } = "";

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        StopRedeemUse();
    }

    public void ClosePanel()
    {
        StopRedeemUse();
        _ClosePanel.Raise();
    }

    /// <summary>Nobody waits for the last answer any more. If it comes, its gift is shown all the same.</summary>
    public void StopRedeemUse()
    {
        // Forgetting the Ask does not touch the sign, so it is put out here by hand.
        LoadingWaitPanel?.Active = false;
        _redeem = null;
    }

    /// <summary>
    /// Hiding the page counts as closing it, so the loading sign does not outlast the page.
    /// </summary>
    protected override void Hidden() => ClosePanel();

    /// <summary>
    /// An empty code is answered with a prompt and never reaches the server. Otherwise the reply
    /// leads to the gift and APISucceed, and a failure to APIError.
    /// </summary>
    public void CallRedeemUse()
    {
        if (Code.Length == 0)
        {
            Refusals.Prompt("apk001");
            return;
        }

        Redeem.Send(
            new() { ["sn"] = Code },
            reply =>
            {
                // The amounts are read under the three keys, with 0 as the fallback for each.
                ChestRewardShow
                    .In(Scene)
                    .Show(
                        Wording.Of("settings.redeemed"),
                        ChestRewardData.Of([.. ((string[])["chip", "gold", "diamond"]).Select(key => (key, reply.Number(key, 0)))])
                    );
                APISucceed.Raise();
            },
            words: static error => Wording.Of(Refused.GetValueOrDefault(error.Code, "100343")),
            failed: APIError.Raise
        );
    }
}
