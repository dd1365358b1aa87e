namespace BetGameModule;

/// <summary>Has a machine without reels play at the server: one play at a time.</summary>
public abstract class MachineBackend : Component
{
    public readonly SceneEvent _APIError = new();

    /// <summary>Whether the server has played is not known: an answer could not be read. It comes after the error.</summary>
    public readonly SceneEvent OnLost = new();

    /// <summary>Every good reply, whole.</summary>
    public readonly DictionaryEvent _APIResultBackend = new();

    /// <summary>Waits for the play that is on its way.</summary>
    Action? _done;

    public required RpcRequester RpcRequester { get; init; }

    public SceneEvent ApiError => _APIError;

    public bool APIReceivedSucced { get; private set; }

    public bool IsGetAPIDone { get; private set; }

    public Dictionary<string, object?>? APIResult { get; private set; }

    public void ClearSimpleData() => (APIResult, IsGetAPIDone, APIReceivedSucced) = (null, false, false);

    /// <summary>A reply, or what stands in its place.</summary>
    public void TakeReply(Dictionary<string, object?> reply) => _APIResultBackend.Raise(APIResult = reply);

    /// <summary>False while another play is on its way.</summary>
    protected bool Begin(Action done)
    {
        if (_done is not null)
            return false;
        ClearSimpleData();
        _done = done;
        return true;
    }

    protected void Succeed() => (APIReceivedSucced, IsGetAPIDone) = (true, true);

    /// <summary>Whoever has asked for the play hears that it is there.</summary>
    protected void End()
    {
        (var done, _done) = (_done, null);
        done?.Invoke();
    }

    protected void Fail()
    {
        (APIReceivedSucced, IsGetAPIDone, _done) = (false, true, null);
        _APIError.Raise();
    }

    protected void Send(
        string path,
        string type,
        Dictionary<string, object?> body,
        Action<Dictionary<string, object?>> take,
        Action<ErrorInfo> refuse,
        Action lost
    ) =>
        RpcRequester.Request(
            path,
            "POST",
            body,
            new() { ["type"] = type },
            reply => take(reply),
            error => refuse(error),
            isGameToken: true,
            gameUri: PlayerProxy.Instance.GameEndPoint,
            lost: why =>
            {
                lost();
                if (why.Code.Length > 0)
                {
                    WindowManager.Instance.Alert(why.Message);
                    return;
                }

                WindowManager.Instance.Prompt(why.Message);
                OnLost.Raise();
            }
        );

    protected void Refuse(ErrorInfo error)
    {
        switch (error.Code)
        {
            case "202.006":
                WindowManager.Instance.Alert(Wording.Of("05020a"));
                break;
            case "202.003" or "202.005":
                Restart();
                break;
            case "202.004":
                WindowManager.Instance.Alert(Wording.Of("a155"), static () => CallerProxy.Instance.OnOpenLobby());
                break;
            case "255.019" or "202.008":
                WindowManager.Instance.Alert(error.Message);
                break;
        }

        Fail();
    }

    protected static void Restart() =>
        WindowManager.Instance.Alert(Wording.Of("NetworkReboot"), static () => CallerProxy.Instance.Analysis("/"));
}
