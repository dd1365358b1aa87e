using System.Globalization;

/// <summary>
/// The one way to the platform's and the games' servers. Every request ends once: in its response, in its error, or, when
/// the player was told in another way, in nothing but its last step.
/// </summary>
public sealed partial class RpcRequester : Component
{
    public delegate void RpcResponse(Dictionary<string, object?> reply);

    public delegate void RpcError(ErrorInfo error);

    const string RegisterMethod = "/api/device/reg";
    const double Slow = 3;

    static int _RpcId;

    /// <summary>Whoever has the developers' tools reads what is asked.</summary>
    public bool _showLog = true;

    /// <summary>With the folder in which this device keeps its records, at every question and every answer.</summary>
    public readonly StringEvent _OnMsg = new();

    /// <summary>Raised for a request that is refused, too.</summary>
    public readonly SceneEvent _OnReqSendEvent = new();
    public readonly SceneEvent _OnReqBackEvent = new();
    public readonly StringEvent _OnErrorEvent = new();

    /// <summary>Silent: whoever asks hears his own answer.</summary>
    public readonly StringEvent _OnMethodCheckEvent = new();

    /// <summary>With the method whose answer could not be read. It may have told of a bet or a purchase.</summary>
    public readonly StringEvent OnUnread = new();

    /// <summary>With the method that may have changed what the player has, while its answer doesn't say what that is. Only older servers do so.</summary>
    public readonly StringEvent OnMoneyNamed = new();

    readonly Dictionary<int, RpcCall> _open = [];

    /// <summary>How often something has gone out, or been answered, that may change what the player has. What was asked before is out of date.</summary>
    public int Moves { get; private set; }

    /// <summary>The request with which the player leaves, until the next scene. What the server says of them meanwhile is no news.</summary>
    public string? Leaving { get; set; }

    /// <summary>Whether a token is good is for the server to say; nothing here goes by it.</summary>
    public bool IsTokenLegal { get; set; } = true;

    public WebRequester webRequester => field ??= Get<WebRequester>()!;

    /// <summary>How this program calls its platform. What is no Windows counts as a phone with all servers.</summary>
    public static string PlatformCode =>
        OperatingSystem.IsIOS() ? "i"
        : OperatingSystem.IsWindows() || OperatingSystem.IsBrowser() ? "pc"
        : "a";

    /// <summary>The next request's number; shared with the token's renewal.</summary>
    public static int NextId() => ++_RpcId;

    public bool Request(
        string method,
        Dictionary<string, object?>? BodyParameters,
        RpcResponse? response,
        RpcError? error,
        bool isGameToken = false,
        string gameUri = "",
        Action? finished = null,
        RpcError? lost = null,
        bool isQuiet = false
    ) => Request(method, "POST", BodyParameters, null, response, error, isGameToken, gameUri, finished, lost, isQuiet);

    public bool Request(
        string method,
        Dictionary<string, object?>? BodyParameters,
        Dictionary<string, object?>? QueryParameters,
        RpcResponse? response,
        RpcError? error,
        bool isGameToken = false,
        string gameUri = ""
    ) => Request(method, "POST", BodyParameters, QueryParameters, response, error, isGameToken, gameUri);

    /// <summary>
    /// False when the request has to wait for a new token or for the player, and when it is not sent at all: while a
    /// transfer runs that wants to be alone, and for a type other than "POST" and "GET".
    /// </summary>
    /// <param name="isQuiet">For what the game asks of its own accord: the player is not told when no answer comes.</param>
    public bool Request(
        string method,
        string type,
        Dictionary<string, object?>? BodyParameters,
        Dictionary<string, object?>? QueryParameters,
        RpcResponse? response,
        RpcError? error,
        bool isGameToken = false,
        string gameUri = "",
        Action? finished = null,
        RpcError? lost = null,
        bool isQuiet = false
    )
    {
        if (type is not ("POST" or "GET") || !webRequester.IsFree)
        {
            finished?.Invoke();
            _OnReqSendEvent.Raise();
            return false;
        }

        var system = SystemProxy.Instance;
        if (system.CountryCode.Length == 0 && system.CountryCodeBackup.Length > 0)
            system.CountryCode = system.CountryCodeBackup;
        var id = NextId();
        var call = new RpcCall
        {
            Id = id,
            Method = method,
            RequestType = type,
            Url = Join(gameUri.Length > 0 ? gameUri : GetUrl(), method) + Query(QueryParameters, id, withAddress: true),
            Body = MessagePackText.Write(BodyParameters is null ? "" : JsonText.Write(BodyParameters)),
            IsGameToken = isGameToken,
            Response = response,
            Error = error,
            Lost = lost,
            Finished = finished,
            IsQuiet = isQuiet,
        };
        _open[id] = call;
        CountMove(call);
        _OnMsg.Raise(World.Device.DataFolder);
        if (method != RegisterMethod && CheckTokenExpired(isGameToken))
        {
            _RetrySend(call);
            return false;
        }

        if (!isQuiet)
            _ShowSendInfoLog(method, BodyParameters, QueryParameters);
        var isSent = Send(call);
        _OnReqSendEvent.Raise();
        return isSent;
    }

    /// <summary>For how long the player has waited for an answer by now; 0 while a window asks him whether to go on.</summary>
    public double Waited
    {
        get
        {
            var since = Clock.Real;
            if (!webRequester.IsAsking)
                foreach (var call in _open.Values)
                    if (!call.IsQuiet && call.AskedAt < since)
                        since = call.AskedAt;
            return Clock.Real - since;
        }
    }

    public bool CheckTokenExpired(bool isGameToken) =>
        !isGameToken && SystemProxy.Instance.ExpireTime > 0 && SystemProxy.Instance.ExpireTime < Clock.Real;

    /// <summary>Where the platform's server is.</summary>
    public static string GetUrl() => SharedInformationProxy.Instance.SpecificUri;

    /// <summary>The fields that every request brings with it, after the caller's own.</summary>
    public static string Query(Dictionary<string, object?>? own, int id, bool withAddress)
    {
        var system = SystemProxy.Instance;
        var fields = new List<KeyValuePair<string, object?>>(own ?? [])
        {
            new("appid", "default_pc"),
            new("lang", system.LanguageCode),
            new("os", PlatformCode),
            new("version", World.Device.AppVersion),
            new("d", id),
            new("countryCode", system.CountryCode),
        };
        if (withAddress)
            fields.Add(new("ip", system.IpAddr));
        return "?"
            + string.Join(
                '&',
                fields.Select(static f => $"{f.Key}={Uri.EscapeDataString(Convert.ToString(f.Value, CultureInfo.InvariantCulture) ?? "")}")
            );
    }

    /// <summary>Some write the server's address with a slash behind it, some without.</summary>
    public static string Join(string address, string method) => $"{address.TrimEnd('/')}/{method.TrimStart('/')}";

    public static Dictionary<string, string> Headers(bool isGameToken) =>
        new()
        {
            ["Authorization"] = $"Bearer {(isGameToken ? SystemProxy.Instance._ZelkGameToken : SystemProxy.Instance._ZelkToken)}",
            ["compression"] = "true",
        };

    /// <summary>Names alone: a value may be a password.</summary>
    void _ShowSendInfoLog(string method, Dictionary<string, object?>? BodyParameters, Dictionary<string, object?>? QueryParameters)
    {
        if (_showLog && DeveloperTools.AreOn)
            Debug.LogFormat("{0} ({1}) ({2})", method, Names(BodyParameters), Names(QueryParameters));

        static string Names(Dictionary<string, object?>? values) => values is null ? "null" : string.Join(", ", values.Keys);
    }

    /// <summary>Sends one request, for the first time or again; never another in its place, and none that has ended.</summary>
    internal bool Send(RpcCall call)
    {
        if (!_open.ContainsKey(call.Id))
            return false;
        call.SentAt = Clock.Real;
        var headers = Headers(call.IsGameToken);
        return call.RequestType == "POST"
            ? webRequester.RequestPostText(call.Url, call.Body, headers, call)
            : webRequester.RequestGetText(call.Url, headers, call);
    }

    /// <summary>The request was lost on its way, and goes out once more.</summary>
    internal void RequestError(RpcCall call) => Send(call);

    /// <summary>Takes a reply that came another way to the request whose number it names.</summary>
    public void RequestBack(byte[] bytes)
    {
        var reply = MessagePackText.TryRead(bytes, out var value) ? value as Dictionary<string, object?> : null;
        if (_open.TryGetValue(reply.Int("d"), out var call))
            RequestBack(call, bytes);
        else
            TellUnknown(reply.Int("d"), reply.Text("p"));
    }

    /// <summary>Takes a reply to the request that it was sent for.</summary>
    internal void RequestBack(RpcCall sent, byte[] bytes)
    {
        _OnReqBackEvent.Raise();
        _OnMsg.Raise(World.Device.DataFolder);
        if (!MessagePackText.TryRead(bytes, out var value) || value is not Dictionary<string, object?> reply)
        {
            // The reply may be half a login: its length is all that may be told of it.
            FirebaseAnalyticsManager.SendLogEvent(Counted.EventBrokenReply, new() { [Counted.ParameterLength] = bytes.Length });
            EndInDoubt(sent, Wording.Of("LostConnection"));
            return;
        }

        var id =
            reply.GetValueOrDefault("d") is { } d && int.TryParse(Convert.ToString(d, CultureInfo.InvariantCulture), out var number)
                ? number
                : -1;
        if ((id < 0 || SystemProxy.Instance.ForceShowErrorAlert) && !sent.IsQuiet)
            ShowErrorAndGoToExitRoom(new ErrorInfo(), "LostConnection", true);
        if (id < 0)
        {
            End(sent);
            return;
        }

        var method = reply.Text("p");
        _CheckSendAnalytics(method, Clock.Real - sent.SentAt);
        if (id != sent.Id || !_open.TryGetValue(id, out var call))
        {
            TellUnknown(id, method);
            EndInDoubt(sent, Wording.Of("LostConnection"));
            return;
        }

        Answer(call, reply);
    }

    /// <summary>A reply to nothing that was asked here.</summary>
    static void TellUnknown(int id, string method)
    {
        FirebaseAnalyticsManager.SendLogEvent(Counted.EventUnknownReply, new() { [Counted.ParameterMethod] = method });
        Debug.LogErrorFormat("[Error] Api Error not have ResponseDic rpcId = {0} , method = {1}", id, method);
    }

    static void _CheckSendAnalytics(string method, double elapsed)
    {
        if (elapsed >= Slow && method.Length == 0)
            FirebaseAnalyticsManager.SendLogEvent(
                Counted.EventSlowReply,
                new()
                {
                    [Counted.ParameterSeconds] = elapsed,
                    [Counted.ParameterPlayer] = PlayerProxy.IsExist() ? PlayerProxy.Instance.Id : "",
                }
            );
    }

    /// <summary>What a server calls the request is its own affair: whoever waits for the answer knows what was asked.</summary>
    void Answer(RpcCall call, Dictionary<string, object?> reply)
    {
        var code = reply.Text("code");
        if (code == "401" && !call.IsRenewed)
        {
            _RetrySend(call);
            return;
        }

        _open.Remove(call.Id);
        CountMove(call);
        if (PlayerProxy.IsExist())
        {
            if (PurseInReply.Find(reply) is { } purse)
                PlayerProxy.Instance.TakePurse(purse);
            else if (
                !PlayerProxy.IsPurseCounted && (PurseInReply.IsMoneyNamed(reply) || (code == "200" && RepeatedCalls.MayMoveMoney(call)))
            )
                OnMoneyNamed.Raise(call.Method);
        }

        if (code == "200")
        {
            Try(call, () => call.Response?.Invoke(reply));
            if (GameIdleProxy.IsExist())
                GameIdleProxy.Instance.UpdateIdelTime(call.Method);
        }
        else
        {
            Try(call, () => _ErrorCodeMessage(call, code, reply));
        }

        if (WaitRpcProxy.IsExist())
            WaitRpcProxy.Instance.ChkWaitRpcInfo(call.Method);
        Try(call, () => call.Finished?.Invoke());
    }

    void CountMove(RpcCall call)
    {
        if (RepeatedCalls.MayMoveMoney(call))
            Moves++;
    }

    /// <summary>The request ends without an answer; the player has been told, or is on the way out.</summary>
    internal void End(RpcCall call)
    {
        if (!_open.Remove(call.Id))
            return;
        if (WaitRpcProxy.IsExist())
            WaitRpcProxy.Instance.ChkWaitRpcInfo(call.Method);
        Try(call, () => call.Finished?.Invoke());
    }

    internal void EndAll()
    {
        foreach (var call in _open.Values.ToArray())
            End(call);
    }

    /// <summary>There is no answer that could be read, and the server may have done what it was asked.</summary>
    internal void EndInDoubt(RpcCall call, string why)
    {
        Lose(call, new ErrorInfo { Message = why });
        End(call);
    }

    /// <summary>The player hears once that there is no answer, unless he is on his way out.</summary>
    /// <param name="why">Without a code nobody knows what the server has done.</param>
    void Lose(RpcCall call, ErrorInfo why)
    {
        if (isChangeScene || call.IsQuiet)
            return;
        if (call.Lost is { } lost)
            Try(call, () => lost(why));
        else if (why.Code.Length == 0)
            WindowManager.Instance.Alert(why.Message, () => OnUnread.Raise(call.Method));
        else if (why.Code != TalksToItself)
            WindowManager.Instance.Alert(why.Message);
    }

    /// <summary>Gets a new token first; all that wait for it share one renewal.</summary>
    void _RetrySend(RpcCall call)
    {
        call.IsRenewed = true;
        webRequester.UpdateToken(call.IsGameToken, call.IsQuiet, isRenewed =>
        {
            if (!isRenewed)
            {
                End(call);
                return;
            }

            // The player's own opens games, too: this call, and all later ones.
            if (call.IsGameToken)
                SystemProxy.Instance._ZelkGameToken = SystemProxy.Instance._ZelkToken;
            Send(call);
        });
    }

    void Try(RpcCall call, Action step)
    {
        try
        {
            step();
        }
        catch (Exception fault)
        {
            World.Log.Exception(fault, $"the reply of {call.Method} could not be used");
        }
    }
}
