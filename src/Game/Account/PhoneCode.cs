/// <summary>A code goes to a phone, and comes back from the player's hand. While one of both is on its way, the other has to wait.</summary>
public sealed class PhoneCode(RpcRequester requester)
{
    /// <summary>
    /// From the server's refusal to the key of the text for it. "008.003" is absent because its
    /// text needs a time from the error, which SendTo puts in.
    /// </summary>
    static readonly Dictionary<string, string> Refused = new()
    {
        ["008.001"] = "phonebind0001",
        ["008.002"] = "a0501",
        ["008.004"] = "a091",
        ["008.005"] = "a050",
        ["009.001"] = "phonebind0002",
        ["009.002"] = Wrong,
        ["009.003"] = Wrong,
        ["009.004"] = "a0161",
        ["009.005"] = Wrong,
        ["009.006"] = "a0501",
        ["009.007"] = "a050",
        ["127.001"] = Unsent,
        ["127.002"] = Unsent,
        ["127.003"] = Unsent,
        ["127.004"] = Unsent,
        ["127.005"] = Unsent,
    };

    /// <summary>
    /// Being constants, these can be used by the static table above, whatever the order of the
    /// fields.
    /// </summary>
    const string Wrong = "a016",
        Unsent = "a141";

    readonly Ask _send = new(requester, "/api/tel/verify") { Refused = Refused },
        _bring = new(requester, "/api/tel/invoke") { Refused = Refused };

    /// <param name="tel">The whole number.</param>
    public void SendTo(string tel, Action? sent = null, Action<ErrorInfo>? refused = null)
    {
        // While a code is being brought back the call is dropped: neither callback runs, so a
        // caller can't count on hearing an answer.
        if (!_bring.IsOpen)
            _send.Send(
                new() { ["tel"] = tel },
                reply =>
                {
                    // The caller's step runs before the prompt, so status and events are settled
                    // when the message appears.
                    sent?.Invoke();
                    WindowManager.Instance.PromptSuccess(reply.Text("message"));
                },
                refused,
                static error => error.Code == "008.003" ? Wording.Format("11016", error.TimeOf("nextUpdateTelTime")) : null
            );
    }

    public void Bring(string code, Action<Dictionary<string, object?>>? taken = null, Action<ErrorInfo>? refused = null)
    {
        // The same rule the other way round: nothing is brought while a number is being sent. A
        // refusal that the table doesn't list, such as "009.999", gets the text of Wrong.
        if (!_send.IsOpen)
            _bring.Send(
                new() { ["code"] = code },
                reply =>
                {
                    taken?.Invoke(reply);
                    WindowManager.Instance.PromptSuccess(reply.Text("message"));
                },
                refused,
                static error => Wording.Of(Refused.GetValueOrDefault(error.Code, Wrong))
            );
    }
}
