/// <summary>
/// Carries each request to its server and the answer back. One that fails goes out again, by itself or when the player has said
/// so, as long as that does no harm.
/// </summary>
public sealed partial class WebRequester : Component, IFrame
{
    /// <summary>A picture may take that long on its way.</summary>
    const int LongestTwice = 64 << 10;

    /// <summary>Whether several transfers may run at a time.</summary>
    public bool Sendcontinuously = true;

    /// <summary>Seconds for a whole transfer.</summary>
    public int TimeOut = 90;

    /// <summary>Seconds after which a silent server is asked once more over a new connection, if it carries out the same call once only.</summary>
    public double Patience = 10;

    public readonly FloatEvent _OnProgress = new();

    readonly List<HttpTransfer> _running = [];
    readonly HeldCalls _held;

    public WebRequester() => _held = new HeldCalls(this);

    internal RpcRequester Rpc => field ??= Get<RpcRequester>()!;

    WebRequesterForToken? Tokens => Get<WebRequesterForToken>();

    static RepeatedCalls Repeats => World.Of<RepeatedCalls>();

    public bool IsRequesting => _running.Count > 0;

    /// <summary>A window asks the player whether to try again.</summary>
    public bool IsAsking => _held.AreAsked;

    public bool IsFree => Sendcontinuously || !IsRequesting;

    protected override void Destroyed() => Drop();

    public void EachFrame()
    {
        for (var i = 0; i < _running.Count; i++)
            if (_running[i].Progress >= 0)
                _OnProgress.Raise(_running[i].Progress);
    }

    /// <summary>Has the tokens renewed by whoever keeps them here, and tells whether there are new ones.</summary>
    public bool UpdateToken(bool isGameToken, bool isQuiet = false, Action<bool>? done = null)
    {
        if (Tokens is { } tokens)
            tokens.UpdateToken(isGameToken, isQuiet, done ?? (static _ => { }));
        else
            World.Log.Error("[ERROR] WebRequesterForToken can not be bound.");
        return true;
    }

    public void UpdateZelkToken() => UpdateToken(false);

    /// <param name="call">Whose answer it brings; without one, it goes to whoever listens here.</param>
    public bool RequestGetText(string uri, IReadOnlyDictionary<string, string>? headers, RpcCall? call = null) =>
        _Request(new(uri) { Headers = headers }, call);

    /// <param name="call">Whose answer it brings; without one, it goes to whoever listens here.</param>
    public bool RequestPostText(string uri, byte[] postData, IReadOnlyDictionary<string, string>? headers, RpcCall? call = null) =>
        _Request(
            new(uri)
            {
                Method = "POST",
                Body = postData,
                Headers = headers,
            },
            call
        );

    /// <summary>Drops all that is under way. Requests end without an answer.</summary>
    public void StopRequest()
    {
        Drop();
        Tokens?.StopRequest();
        Rpc?.EndAll();
    }

    /// <summary>Ends whatever is still on its way, wherever it was asked for.</summary>
    public static void ReleaseWebRequests()
    {
        foreach (var requester in World.Scenes.FindAll<WebRequester>())
            requester.Drop();
    }

    /// <summary>Lets a transfer go, wherever it stands.</summary>
    public void RequestDeposit(HttpTransfer request)
    {
        request.Dispose();
        _running.Remove(request);
    }

    void Drop()
    {
        foreach (var transfer in _running.ToArray())
            RequestDeposit(transfer);
        _held.Drop();
    }

    bool _Request(HttpRequest request, RpcCall? call)
    {
        if (call is null)
            return ResendRequest(request);
        if (IsAsking && !call.IsQuiet)
        {
            _held.Add(call, () => Rpc.RequestError(call));
            return false;
        }

        if (call.Body.Length <= LongestTwice && Repeats.AreSafeAt(call.Url))
            request = request with { Patience = Patience };
        Start(request, transfer => World.Of<SlowLine>().Bring(this, () => Take(call, transfer)));
        return true;
    }

    void Start(HttpRequest request, Action<HttpTransfer> done) =>
        _running.Add(World.Http.Send(request with { TimeOut = TimeOut }, transfer =>
            {
                RequestDeposit(transfer);
                if (transfer.Progress >= 0)
                    _OnProgress.Raise(transfer.Progress);
                done(transfer);
            }));

    void Take(RpcCall call, HttpTransfer transfer)
    {
        if (IsFail(transfer))
        {
            Fail(call, transfer);
            return;
        }

        _withoutNetwork = 0;
        _held.BeCalm();
        (Clock.Calendar as ServersTime)?.Hear(transfer.ReplyHeaders.GetValueOrDefault("Date"));
        Repeats.Hear(transfer);
        WebRequesterForToken.TakeTokens(transfer);
        Rpc.RequestBack(call, transfer.Bytes);
    }
}
