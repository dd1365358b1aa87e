/// <summary>Shows what the game is like where answers take their time.</summary>
public sealed class SlowLine
{
    /// <summary>The longest that one takes, in seconds of the game's own clock.</summary>
    public double Longest { get; set; }

    /// <summary>What each of them takes at least.</summary>
    public double Shortest { get; set; }
}

/// <summary>
/// Carries requests, and deals with a network that does not: it tries again, asks the player, and in the end says
/// farewell. Each request that failed goes out again itself, and only after it has failed.
/// </summary>
public sealed class WebRequester : Component, IFrame
{
    /// <summary>What a transfer brings, and with that who takes it. Packages and their pictures are fetched by loaders of their own.</summary>
    public enum RequestType
    {
        Text,
        AssetBundle,
        Texture2D,
        AssetBundleManifest,
        Byte,
    }

    const int TriesAtOnce = 3,
        TriesInAll = 8,
        AlertsWithoutNetwork = 3;

    /// <summary>Faults that trying again does not mend. Their own text is the key of what the player reads.</summary>
    static readonly HashSet<string> Final =
    [
        "Unknown/Generic HTTP Error - Check HTTP Error code",
        "Request was manually aborted by local code",
        "Failure while shutting down SSL connection",
        "Failure to authenticate SSL certificate of remote host",
        "Out of Memory",
        "Specified Transport Protocol is Unsupported",
        "Failed to transmit body data",
        "Redirect limit exceeded",
        "Timeout occurred while waiting for response from remote server",
        "Remote server denied access to the specified URL",
        "Unable to connect to host specified in URL",
        "Remote host returned data with an unrecognized/unparseable content encoding",
        "Unable to resolve specified proxy server",
        "SSL connections are not supported on the local machine",
        "Unable to resolve host specified in URL",
        "HTTP authentication failed",
        "URL is Malformatted",
        "SSL cipher received from remote host is not supported on the local machine",
        "Error when transmitting request to remote server - transmission terminated prematurely",
        "Error when reading response from remote server - transmission terminated prematurely",
        "Failed to receive response body data",
        "Unknown error",
        "Unable to connect to SSL server at remote host",
        "Error while transmitting HTTP POST body data",
        "Internal Error With Transport Layer",
        "Failure to authenticate Certificate Authority of the SSL certificate received from the remote host",
        "Received an empty response from remote host",
    ];

    /// <summary>Whether several transfers may run at a time.</summary>
    public bool Sendcontinuously = true;

    /// <summary>Seconds for a whole transfer.</summary>
    public int TimeOut = 90;

    /// <summary>Seconds after which a silent server is asked once more over a new connection, if it carries out the same call once only.</summary>
    public double Patience = 10;

    /// <summary>A picture may take that long on its way.</summary>
    const int LongestTwice = 64 << 10;

    /// <summary>With what was fetched from elsewhere than the game's servers. Texts go to the requests where nobody listens here.</summary>
    public readonly BytesEvent _OnBytes = new();

    public readonly ErrorEvent _OnError = new();
    public readonly SceneEvent _OnErrorReLoad = new();
    public readonly FloatEvent _OnProgress = new();

    /// <summary>Whether the package that was asked for is on this machine.</summary>
    public readonly BoolEvent _OnCacheLoading = new();

    readonly List<HttpTransfer> _running = [];

    /// <summary>What waits for the player's answer to an alert, with the request that it belongs to, if any.</summary>
    readonly List<(RpcCall? Call, Action Again)> _held = [];

    bool _isAsking;
    int _withoutNetwork,
        _askedInVain;

    RpcRequester Rpc => field ??= Get<RpcRequester>()!;

    WebRequesterForToken? Tokens => Get<WebRequesterForToken>();

    static RepeatedCalls Repeats => World.Of<RepeatedCalls>();

    public bool IsRequesting => _running.Count > 0;

    /// <summary>A window asks the player whether to try again.</summary>
    public bool IsAsking => _isAsking;

    public bool IsFree => Sendcontinuously || !IsRequesting;

    protected override void Destroyed() => Drop();

    public void EachFrame()
    {
        for (var i = 0; i < _running.Count; i++)
            if (_running[i].Progress >= 0)
                _OnProgress.Raise(_running[i].Progress);
    }

    /// <summary>Whether that version of a package is on this machine. It is known by its hash, wherever it came from.</summary>
    public bool CheckRequestData(string uri, string hash, string bundleName)
    {
        var isHere = World.Assets.Cache.Has(hash);
        Debug.LogFormat("{0} from {1} is {2}", bundleName, uri, isHere ? "here" : "to be fetched");
        _OnCacheLoading.Raise(isHere);
        return isHere;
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

    /// <summary>Fetches what lies at an address.</summary>
    public bool RequestText(string uri) => ResendRequest(new(uri));

    /// <param name="postForm">What is sent, as a form that was filled in.</param>
    public bool RequestText(
        string uri,
        IReadOnlyDictionary<string, string> postForm,
        IReadOnlyDictionary<string, string>? headers = null
    ) => ResendRequest(Filled(uri, postForm, headers));

    /// <summary>The same, for an answer that is no text.</summary>
    public bool RequestByte(
        string uri,
        IReadOnlyDictionary<string, string> postForm,
        IReadOnlyDictionary<string, string>? headers = null
    ) => ResendRequest(Filled(uri, postForm, headers), RequestType.Byte);

    /// <summary>Sends what no server of the game answers; whoever wants the answer hears of it. False while something runs that wants to be alone.</summary>
    public bool ResendRequest(HttpRequest www, RequestType type = RequestType.Text)
    {
        if (!IsFree)
            return false;
        Start(www with { TimeOut = TimeOut }, transfer =>
        {
            if (!IsFail(transfer))
            {
                Take(type, transfer.Bytes);
                return;
            }

            var error = DoCheckRequestError(transfer);
            Ask(Why(error), null, () => ResendRequest(www, type));
        });
        return true;
    }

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

    static HttpRequest Filled(string uri, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string>? headers) =>
        new(uri)
        {
            Method = "POST",
            Form = form,
            Headers = headers,
        };

    void Take(RequestType type, byte[] bytes)
    {
        if (type == RequestType.Byte || (type == RequestType.Text && _OnBytes.StoredCount > 0))
            _OnBytes.Raise(bytes);
        else if (type == RequestType.Text && Rpc is null)
            Debug.LogErrorFormat("[ERROR] rpc is null, obj Name:{0}", Owner.Name);
        else if (type == RequestType.Text)
            Rpc.RequestBack(bytes);
    }

    bool _Request(HttpRequest request, RpcCall? call)
    {
        if (call is null)
            return ResendRequest(request);
        if (_isAsking && !call.IsQuiet)
        {
            _held.Add((call, () => Rpc.RequestError(call)));
            return false;
        }

        request = request with { TimeOut = TimeOut };
        if (call.Body.Length <= LongestTwice && Repeats.AreSafeAt(call.Url))
            request = request with { Patience = Patience };

        Start(request, transfer =>
        {
            if (World.Of<SlowLine>() is { Longest: > 0 } line)
                Run(
                    Wait.RealSeconds(line.Shortest + (line.Longest - line.Shortest) * World.Chance.Unit()).Then(() => Ended(call, transfer))
                );
            else
                Ended(call, transfer);
        });
        return true;
    }

    void Start(HttpRequest request, Action<HttpTransfer> done) => _running.Add(World.Http.Send(request, transfer =>
            {
                RequestDeposit(transfer);
                if (transfer.Progress >= 0)
                    _OnProgress.Raise(transfer.Progress);
                done(transfer);
            }));

    void Ended(RpcCall call, HttpTransfer transfer)
    {
        if (!IsFail(transfer))
        {
            _withoutNetwork = _askedInVain = 0;
            (Clock.Calendar as ServersTime)?.Hear(transfer.ReplyHeaders.GetValueOrDefault("Date"));
            Repeats.Hear(transfer);
            TakeTokens(transfer);
            Rpc.RequestBack(call, transfer.Bytes);
            return;
        }

        var error = DoCheckRequestError(transfer);
        var mayGoOutAgain = Repeats.MayGoOutAgain(transfer, call.Method);
        if (!call.IsQuiet)
        {
            if (CheckErrorMessage(call, transfer.Error))
                return;
            if (mayGoOutAgain)
                DoCheckOtherNetError(call, transfer, error);
            else
                Rpc.EndInDoubt(call, Why(error));
        }
        else if (mayGoOutAgain && IsAway(transfer, error) && World.Http.IsReachable && ++call.Failures < TriesAtOnce)
            Run(TryAgain(call, call.Failures));
        else
            Rpc.End(call);
    }

    static bool IsFail(HttpTransfer transfer) => transfer.Status != 200;

    ErrorInfo DoCheckRequestError(HttpTransfer transfer)
    {
        var error = ErrorOf(transfer);
        _OnError.Raise(error);
        if (AssetBundleUrl.Bundle == "local" && error.Code == "404")
            WindowManager.Instance.Alert(
                $"ERROR Code : {error.Code}\n Can not find Local AssetBundle\n version: <color=yellow>{World.Device.AppVersion}</color>"
            );
        return error;
    }

    /// <summary>True for a fault that trying again does not mend: the player is on his way out.</summary>
    bool CheckErrorMessage(RpcCall call, string message)
    {
        if (!Final.Contains(message))
            return false;
        Debug.LogFormat("isFail: {0}", message);
        if (WebRequestErrorLog.IsExist() && call.Method != WebRequestErrorLog.Path)
            WebRequestErrorLog.Instance.SendConnectErrorLog(message);
        RpcRequester.ShowErrorAndGoToExitRoom(new ErrorInfo { Message = message }, message, true);
        Rpc.End(call);
        return true;
    }

    void DoCheckOtherNetError(RpcCall call, HttpTransfer transfer, ErrorInfo error)
    {
        if (!World.Http.IsReachable)
            AskWithoutNetwork(call, error);
        else if (IsAway(transfer, error) && ++call.Failures < TriesInAll)
            Run(TryAgain(call, Math.Clamp(call.Failures - TriesAtOnce + 1, 0, 3)));
        else
            Ask(Why(error), call, () => Rpc.RequestError(call));
    }

    /// <summary>It may be back in a moment. But who has waited long for nothing is not kept waiting once more without a word.</summary>
    static bool IsAway(HttpTransfer transfer, ErrorInfo error) => error.Code is "0" or "502" && transfer.Error != HttpTransfer.TimedOut;

    IEnumerator<Wait> TryAgain(RpcCall call, double seconds)
    {
        if (seconds > 0)
            yield return Wait.RealSeconds(seconds);
        Rpc.RequestError(call);
    }

    void AskWithoutNetwork(RpcCall call, ErrorInfo error)
    {
        if (!_isAsking && _withoutNetwork >= AlertsWithoutNetwork)
        {
            _withoutNetwork = 0;
            RpcRequester.ShowErrorAndGoToExitRoom(error, "ConnectError", true);
            Rpc.End(call);
            return;
        }

        if (!_isAsking)
            _withoutNetwork++;
        Ask(Why(error), call, () => Rpc.RequestError(call));
    }

    /// <summary>One alert speaks for all that failed meanwhile; its button sends each of them again, or ends them where the scene begins anew.</summary>
    void Ask(string text, RpcCall? failed, Action again)
    {
        failed?.Failures = 0;
        _held.Add((failed, again));
        if (_isAsking)
            return;
        _isAsking = true;
        Ask(text, ++_askedInVain, GoOn, GiveUp);
    }

    /// <summary>Who has tried in vain is not left with nothing but another try.</summary>
    internal static void Ask(string text, int times, Action goOn, Action giveUp)
    {
        var texts = SystemProxy.Instance;
        if (times == 1)
        {
            WindowManager.Instance.Alert(text, texts.GetMultiLanguageData("ok"), goOn);
            return;
        }

        WindowManager.Instance.Confirm(text, texts.GetMultiLanguageData("b011"), texts.GetMultiLanguageData("settings.restart"), goOn, () =>
        {
            giveUp();
            Singles.Find<IGuide>()!.Analysis("/");
        });
    }

    void GoOn()
    {
        if (_OnErrorReLoad.StoredCount > 0)
        {
            GiveUp();
            _OnErrorReLoad.Raise();
            return;
        }

        foreach (var (call, send) in TakeHeld())
        {
            call?.AskedAt = Clock.Real;
            send();
        }
    }

    void GiveUp()
    {
        foreach (var (call, _) in TakeHeld())
            if (call is not null)
                Rpc.End(call);
    }

    (RpcCall? Call, Action Again)[] TakeHeld()
    {
        _isAsking = false;
        var held = _held.ToArray();
        _held.Clear();
        return held;
    }

    void Drop()
    {
        foreach (var transfer in _running.ToArray())
            RequestDeposit(transfer);
        _held.Clear();
    }

    static string Why(ErrorInfo error) => World.Current.Http.IsReachable ? TextOf(error) : Wording.Of("ConnectError");

    /// <summary>Why there is no answer, as far as it can be known here.</summary>
    internal static string TextOf(ErrorInfo error)
    {
        var key =
            !World.Current.Http.IsReachable ? "ConnectError"
            : error.Code is "0" or "" ? "NetworkError"
            : "ServerBusy";
        return $"{Wording.Of(key)}\nCODE:[{error.Code}]";
    }

    static void TakeTokens(HttpTransfer transfer)
    {
        var system = SystemProxy.Instance;
        if (transfer.ReplyHeaders.GetValueOrDefault("zelkToken") is { Length: > 0 } token)
        {
            system._ZelkToken = token;
            system.ExpireTime = (float)Clock.Real + system.TokenExpireEachTime;
        }

        if (transfer.ReplyHeaders.GetValueOrDefault("gameToken") is { Length: > 0 } gameToken)
            system._ZelkGameToken = gameToken;
    }

    internal static ErrorInfo ErrorOf(HttpTransfer transfer) =>
        new() { Code = transfer.Status.ToString(System.Globalization.CultureInfo.InvariantCulture), Message = transfer.Error };
}
