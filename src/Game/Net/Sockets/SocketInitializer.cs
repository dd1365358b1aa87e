using System.Text;

namespace socket.io;

/// <summary>One attempt to connect a socket: a session is asked for over HTTP and then moved to a line of its own.</summary>
public sealed class SocketInitializer
{
    /// <summary>What the server says of the session.</summary>
    public readonly record struct PollingUrlAnswer(string sid, int pingInterval, int pingTimeout)
    {
        /// <summary>Empty for an answer that holds none.</summary>
        public static PollingUrlAnswer Read(string answer)
        {
            var (start, end) = (answer.IndexOf('{'), answer.LastIndexOf('}'));
            var session = start >= 0 && end > start ? JsonText.ReadMap(answer[start..(end + 1)]) : null;
            return new(session.Text("sid"), session.Int("pingInterval"), session.Int("pingTimeout"));
        }
    }

    enum Step
    {
        Session,
        Line,
        Probe,
        Entry,
    }

    readonly SocketManager _manager;
    HttpTransfer? _polling;
    WebSocketTrigger _line = null!;
    string _session = "";
    bool _isIn = true,
        _asks;
    Step _step;

    SocketInitializer(SocketManager manager, Socket socket, bool isReconnection, int attempt)
    {
        _manager = manager;
        (Socket, Reconnection, ReconnectionAttempts, ZelkToken) = (socket, isReconnection, attempt, manager.ReadToken());
    }

    public Socket Socket { get; }

    public bool Reconnection { get; }

    /// <summary>Which one it is since the line was lost.</summary>
    public int ReconnectionAttempts { get; }

    /// <summary>Shows the server who asks.</summary>
    public string ZelkToken { get; }

    public double Since { get; } = World.Current.Clock.Real;

    public string Fault { get; private set; } = "";

    public bool IsDone
    {
        get
        {
            if (Fault.Length == 0 && _step != Step.Session)
                Advance();
            return Fault.Length == 0 && _step == Step.Entry && Socket.IsIn;
        }
    }

    public string BaseUrl => Socket.Server;

    public string PollingUrl => $"{BaseUrl}/socket.io/?{Query("polling")}&t={TimeStamp.Now}";

    public string WebSocketUrl =>
        $"{BaseUrl.Replace("http://", "ws://").Replace("https://", "wss://")}/socket.io/?{Query("websocket")}"
        + (_session.Length > 0 ? $"&sid={Uri.EscapeDataString(_session)}" : "");

    /// <summary>Begins an attempt. Whoever did so looks whether it is done, or what went wrong.</summary>
    public static SocketInitializer InitAsObservable(SocketManager manager, Socket socket, bool reconnection, int attempt)
    {
        var initializer = new SocketInitializer(manager, socket, reconnection, attempt);
        initializer.Begin();
        return initializer;
    }

    void Begin()
    {
        World.Current.MainThread.Expect();
        if (Reconnection)
            Socket.OnReconnecting?.Invoke(ReconnectionAttempts);
        if (_manager.GetWebSocketTrigger(BaseUrl) is { IsConnected: true } open)
        {
            _line = open;
            Join();
            return;
        }

        _polling = World.Current.Http.Send(
            new HttpRequest(PollingUrl) { Headers = new Dictionary<string, string> { ["Authorization"] = $"Bearer {ZelkToken}" } },
            answer =>
            {
                if (answer.Error.Length > 0)
                    Fault = answer.Error;
                else
                    OpenLine(Encoding.UTF8.GetString(answer.Bytes));
            }
        );
    }

    /// <summary>Nothing of the attempt goes on; a line that stands by now stays.</summary>
    public void CleanUp()
    {
        World.Current.MainThread.Arrive();
        _polling?.Dispose();
        if (_step is Step.Line or Step.Probe)
            _line.Close();
    }

    void OpenLine(string answer)
    {
        _session = PollingUrlAnswer.Read(answer).sid;
        // Older servers, which say first how long each word is, let in by themselves, some with this very answer. Others wait to be asked.
        (_isIn, _asks) = (answer.EndsWith("2:40", StringComparison.Ordinal), answer.StartsWith('0'));
        if (_manager.GetWebSocketTrigger(BaseUrl) is not { } line)
        {
            line = _manager.Owner.Child($"WebSocket - {BaseUrl}").Add(new WebSocketTrigger { Manager = _manager });
            _manager.RegisterWebSocketTrigger(BaseUrl, line);
        }

        _line = line;
        Socket.Owner.SetParent(_line.Owner);
        _line.Open(WebSocketUrl);
        _step = Step.Line;
    }

    void Advance()
    {
        if (_line.IsBroken)
            Fault = "the line could not be opened";
        else if (_step == Step.Line && _line.IsOpen)
        {
            _line.Send(Packet.Probe);
            _step = Step.Probe;
        }
        else if (_step == Step.Probe && _line.IsProbed)
        {
            _line.Upgrade();
            Join();
        }
    }

    void Join()
    {
        if (Socket.Owner.Parent != _line.Owner)
            Socket.Owner.SetParent(_line.Owner);
        // It may have heard it before.
        var frames = _line.OnRecvAsObservable();
        frames.Remove(Socket.OnRecvWebSocketPacket);
        frames.Add(Socket.OnRecvWebSocketPacket);
        if (_asks || Socket.HasNamespace)
            _line.Send(Encoder.Encode(new Packet(EnginePacketTypes.MESSAGE, SocketPacketTypes.CONNECT, Namespace: Socket.Namespace)));
        Socket.Enter(_isIn && !Socket.HasNamespace);
        _step = Step.Entry;
    }

    /// <summary>What the address asks for, and what the protocol does. Its version an address may name itself.</summary>
    string Query(string transport)
    {
        var own = Socket.Query.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries);
        string[] version = Array.Exists(own, static part => part.StartsWith("EIO=")) ? [] : ["EIO=4"];
        return string.Join('&', [.. own.Where(static part => !part.StartsWith("transport=")), .. version, $"transport={transport}"]);
    }
}

/// <summary>A short stamp that keeps answers from being cached.</summary>
public static class TimeStamp
{
    const string Digits = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-_";

    public static string Now => Of(World.Current.Clock.Local.Ticks / 1000);

    public static string Of(long value)
    {
        var text = "";
        do text = Digits[(int)(value % 64)] + text;
        while ((value /= 64) > 0);
        return text;
    }
}
