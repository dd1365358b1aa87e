using System.Text;
using socket.io;

public enum BuildVersion
{
    BuildRDServerVersion,
    BuildTestServerVersion,
    BuildZelkServerVersion,
    VemkServerVersion,
}

public sealed class SocketIOServerUrl
{
    public BuildVersion version = BuildVersion.BuildZelkServerVersion;
    public string serverUrl = "";
}

/// <summary>Who hears of an event of the server: its data, its refusals, and answers without data.</summary>
public sealed class SocketIOReceiveData
{
    public string _event = "";
    public readonly DictionaryEvent _OnDicReceiveData = new();
    public readonly DictionaryEvent _OnReceiveError = new();
    public readonly DictionaryEvent _OnReceiveEmptyData = new();

    public DictionaryEvent OnDicReceiveData => _OnDicReceiveData;

    public DictionaryEvent OnReceiveError => _OnReceiveError;

    public DictionaryEvent OnReceiveEmptyData => _OnReceiveEmptyData;
}

/// <summary>Whether developers read an event in the log.</summary>
public sealed class SocketIOLogApiData
{
    public bool isShow;
    public required string apiName;
}

/// <summary>
/// A real-time channel. What is sent and received is JSON in Base64; each event that comes in goes, by its code, to those
/// who are named for it in the channel's table.
/// </summary>
public abstract class SocketIO : Component
{
    /// <summary>Tells the player what a game's server refuses.</summary>
    public NormalErrorManager? _normalErrorManager;

    /// <summary>Seconds between two questions after the line's delay, and how long an answer may take.</summary>
    public float _waitMSDelayTime = 2;

    public double _limitDelayReceiveMsTime = 3;

    public BuildVersion _BuildVersion = BuildVersion.BuildZelkServerVersion;
    public List<SocketIOServerUrl> _ServerUrl = [];
    public List<SocketIOReceiveData> _OnSocketIOReceiveData = [];
    public List<SocketIOReceiveData> _OnSocketIOReceiveNotificationData = [];
    public readonly SceneEvent _OnSocketIOReceiveError = new();
    public readonly StringEvent _OnSocketConnectResult = new();
    public readonly StringEvent _OnMethod = new();
    public readonly StringEvent _OnGotoExitRoom = new();
    public readonly SceneEvent _OnZelkTokenExpire = new();
    public readonly StringEvent _OnError500 = new();
    public readonly SceneEvent _OnConnectDelay = new();

    /// <summary>Longer texts are not written down.</summary>
    const int LongestLog = 16000;

    protected socket.io.Socket? _socket;
    string _zelkToken = "";

    public socket.io.Socket? Socket => _socket;

    public SocketManager SocketManager => field ??= Owner.Find<SocketManager>(hiddenToo: true)!;

    public bool IsSocketIOReady { get; set; } = true;

    public bool IsConnectErrorShow { get; protected set; }

    /// <summary>A line that is lost is noticed, once the server has let the player in.</summary>
    public bool IsCheckConnectStatus { get; set; } = true;

    /// <summary>The server has said so.</summary>
    public bool IsReceiveCheckConnectStatus { get; set; }

    public BuildVersion SocketGameBuildVersion => _BuildVersion;

    /// <summary>What the line has carried so far, while the program has its tools.</summary>
    public List<SocketIOLogApiData> SocketIOLogApiSendDataList { get; } = [];

    public List<SocketIOLogApiData> SocketIOLogApiReceiveDataList { get; } = [];

    /// <summary>What each new connection shows, also one that the line takes up again by itself.</summary>
    public string ZelkToken
    {
        get => _BuildVersion == BuildVersion.BuildZelkServerVersion ? SystemProxy.Instance._ZelkToken : _zelkToken;
        set => _zelkToken = value;
    }

    public string ZelkGameToken { get; set; } = "";

    /// <summary>Sends a table of values; the channel adds its game token.</summary>
    public void SendData(string method, Dictionary<string, object?> body)
    {
        body.Add("gameToken", ZelkGameToken);
        SendData(method, JsonText.Write(body));
    }

    public void SendData(string method, string json)
    {
        if (DeveloperTools.AreOn && JsonText.TryRead(json, out var body))
            Log(SocketIOLogApiSendDataList, method, body as Dictionary<string, object?>);
        _OnMethod.Raise(method);
        _socket?.Emit(method, Convert.ToBase64String(Encoding.UTF8.GetBytes(json)));
    }

    /// <summary>Sends a record as it is, without the game token.</summary>
    public void SendData<T>(string method, T value) => SendData(method, JsonText.Write(value));

    public void SendNotification(string subEvent, string tableId, Dictionary<string, object?> body)
    {
        body["subEvent"] = subEvent;
        SendData(
            "notification",
            JsonText.Write(
                new Dictionary<string, object?>
                {
                    ["tableId"] = tableId,
                    ["gameToken"] = ZelkGameToken,
                    ["message"] = body,
                }
            )
        );
    }

    /// <summary>Takes what a socket hands over, quoted name and quoted data, apart. False when it can't be read.</summary>
    public static bool AnalyticsResult(string frame, out string method, out Dictionary<string, object?> reply)
    {
        (method, reply) = ("", []);
        var comma = frame.IndexOf(',');
        if (comma < 2 || comma == frame.Length - 1)
            return false;
        method = frame[1..(comma - 1)];
        // Behind the data a server may say where in the stream it stands.
        var data = frame[(comma + 1)..^1].Split(',')[0].Replace("\"", "");
        var bytes = new byte[data.Length];
        if (!Convert.TryFromBase64String(data, bytes, out var length))
            return false;
        if (!JsonText.TryRead(Encoding.UTF8.GetString(bytes, 0, length), out var value) || value is not Dictionary<string, object?> read)
            return false;
        reply = read;
        return true;
    }

    public virtual void NormalReceive(string frame)
    {
        var isRead = AnalyticsResult(frame, out var method, out var reply);
        if (isRead)
            Log(SocketIOLogApiReceiveDataList, method, reply);
        if (!isRead || _OnSocketIOReceiveData.Find(row => row._event == method) is not { } row)
        {
            _OnSocketIOReceiveError.Raise();
            return;
        }

        var message = reply.Text("message");
        var code = reply.Text("code");
        if (reply.Text("gameToken") is { Length: > 0 } token)
            ZelkGameToken = token;
        if (method == "get_seat_result" && code == "500" && reply.GetValueOrDefault("message") is not null)
            _OnError500.Raise(message);
        var data = reply.Map("data");
        switch (code)
        {
            case "":
                break;
            case "200" or "500" when data is not null:
                row._OnDicReceiveData.Raise(data);
                break;
            case "200":
                row._OnReceiveEmptyData.Raise(reply);
                break;
            case "419":
                _OnGotoExitRoom.Raise(message.Length > 0 ? message : "ERROR");
                break;
            case "500":
                row._OnReceiveError.Raise(reply);
                break;
            default:
                Refuse(row, reply);
                break;
        }
    }

    /// <summary>An answer with a code of the game itself.</summary>
    protected virtual void Refuse(SocketIOReceiveData row, Dictionary<string, object?> reply)
    {
        _normalErrorManager?.ReceiveNormalSocketError(reply);
        row._OnReceiveError.Raise(reply);
    }

    /// <summary>Without what would let a reader play in the player's name.</summary>
    protected static void Log(List<SocketIOLogApiData> events, string name, Dictionary<string, object?>? body)
    {
        if (!DeveloperTools.AreOn)
            return;
        if (events.Find(row => row.apiName == name) is not { } row)
            events.Add(row = new() { apiName = name });
        if (!row.isShow || body is null)
            return;
        var text = JsonText.Write(body.Where(static pair => !pair.Key.EndsWith("Token", StringComparison.Ordinal)).ToDictionary());
        if (text.Length <= LongestLog)
            Debug.Log($"{name} {text}");
    }

    /// <summary>The server says whether it takes the player in.</summary>
    public void SocketConnectResult(string frame)
    {
        if (frame.Length == 0 || !AnalyticsResult(frame, out _, out var reply))
            return;
        IsReceiveCheckConnectStatus = true;
        switch (reply.Text("code"))
        {
            case "419":
                _OnGotoExitRoom.Raise(reply.Text("message") is { Length: > 0 } message ? message : "ERROR");
                break;
            case "400":
                _OnZelkTokenExpire.Raise();
                break;
            case "200" when reply.Text("gameToken") is { Length: > 0 } token:
                ZelkGameToken = token;
                _OnSocketConnectResult.Raise(frame);
                break;
        }
    }

    public void ConnectInterrupt()
    {
        IsCheckConnectStatus = false;
        _socket?.Disconnect();
    }

    /// <summary>Opens the line to a game's server, which then says whether it takes the player in.</summary>
    protected void Connect(string url, bool reconnection)
    {
        IsSocketIOReady = false;
        _socket = socket.io.Socket.Create(url, Owner, reconnection).Socket;
        _socket.On("connect_result", SocketConnectResult);
        _socket.On(SystemEvents.connect, SocketConnect);
        _socket.On(SystemEvents.connectTimeOut, SocketConnectTimeOut);
        _socket.On(SystemEvents.reconnect, ScoketReconnect);
        _socket.On(SystemEvents.reconnectError, SocketReconnectError);
        _socket.On(SystemEvents.connectError, SocketConnectError);
        _socket.On(SystemEvents.disconnect, SocketConnectClose);
        SocketManager.ReadToken = () => ZelkToken;
        EventBind();
        _socket.Connect();
    }

    /// <summary>A line that was lost after the player was let in ends here, and he is told once.</summary>
    protected virtual void SocketConnectState()
    {
        if (!IsCheckConnectStatus || !IsReceiveCheckConnectStatus || IsConnectErrorShow || _socket is { IsConnected: true })
            return;
        (IsConnectErrorShow, IsReceiveCheckConnectStatus) = (true, false);
        ConnectInterrupt();
        TellOfLoss(Wording.Of("ServerError"));
    }

    protected virtual void TellOfLoss(string text) => WindowManager.Instance.Alert(text, () => _OnGotoExitRoom.Raise(text));

    public virtual void EventBind()
    {
        foreach (var row in _OnSocketIOReceiveData)
            _socket!.On(row._event, NormalReceive);
    }

    protected virtual void SocketConnect() => IsSocketIOReady = true;

    protected virtual void ScoketReconnect(int attempt) => IsSocketIOReady = true;

    protected virtual void SocketReconnectError(Exception error) =>
        Debug.LogFormat("{0}: the line does not come back, {1}", Owner.Name, error.Message);

    /// <summary>A server that turns the line away at once is as far off as one that never answers.</summary>
    protected void SocketConnectError(Exception error)
    {
        Debug.LogFormat("{0}: there is no line, {1}", Owner.Name, error.Message);
        if (error is not TimeoutException)
            SocketConnectTimeOut();
    }

    protected void SocketConnectClose() => Debug.LogFormat("{0}: the line is closed", Owner.Name);

    protected virtual void SocketConnectTimeOut()
    {
        ConnectInterrupt();
        WindowManager.Instance.Alert(Wording.Of("LostConnection"), Wording.Of("b001"), () => _OnConnectDelay.Raise());
    }
}

/// <summary>A game's own channel. It lives with its scene.</summary>
public abstract class SocketIOSingletion<T> : SocketIO, IFrame
    where T : SocketIOSingletion<T>
{
    public static T Instance => Single<T>.Holder!;

    public static bool IsExist() => Single<T>.IsTaken;

    protected override void Created()
    {
        Single<T>.TakeOrSay((T)this);
        // Whoever tries a test server out looks at other windows, too.
        if (_BuildVersion == BuildVersion.BuildTestServerVersion)
            World.Device.RunsInBackground = true;
    }

    public virtual void EachFrame() => SocketConnectState();

    protected override void Destroyed()
    {
        ConnectInterrupt();
        Single<T>.Free();
    }
}

/// <summary>A channel that outlives its scene. A copy that a later scene brings carries that scene's listeners.</summary>
public abstract class SocketIOSingletionDontDestroy<T> : SocketIO
    where T : SocketIOSingletionDontDestroy<T>
{
    public static T Instance => Single<T>.Holder!;

    public static bool IsExist() => Single<T>.IsTaken;

    protected override void Created()
    {
        if (IsExist())
            UpdateEvent();
        else
            Single<T>.TakeForGood((T)this, SceneUnloaded);
    }

    protected override void Destroyed() => Single<T>.GiveUp((T)this, SceneUnloaded);

    public void RemoveAllInvoke() => SurvivorEvents.RemoveAll(Instance);

    protected void UpdateEvent() => SurvivorEvents.Rebind(Instance, copyOn: Owner);

    protected virtual void SceneUnloaded(Scene scene) => RemoveAllInvoke();
}
