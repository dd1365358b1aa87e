using System.Text;
using System.Text.Json;

namespace socket.io;

/// <summary>One attempt to connect a socket: a session is asked for over HTTP and then moved to a line of its own.</summary>
sealed class SocketInitializer(SocketManager manager, Socket socket, bool isReconnection, int attempt) : IDisposable
{
    enum Step
    {
        Session,
        Line,
        Probe,
        Done,
    }

    readonly Uri _address = new(socket.Url);
    HttpTransfer? _polling;
    WebSocketTrigger _line = null!;
    Step _step;

    public Socket Socket => socket;

    public bool IsReconnection => isReconnection;

    public int Attempt => attempt;

    public double Since { get; } = World.Current.Clock.Real;

    public string Fault { get; private set; } = "";

    public bool IsDone
    {
        get
        {
            if (Fault.Length == 0 && _step is Step.Line or Step.Probe)
                Advance();
            return _step == Step.Done;
        }
    }

    string BaseUrl => _address.GetLeftPart(UriPartial.Authority);

    public void Begin()
    {
        World.Current.MainThread.Expect();
        if (isReconnection)
            socket.OnReconnecting?.Invoke(attempt);
        if (manager.GetWebSocketTrigger(BaseUrl) is { IsConnected: true } open)
        {
            _line = open;
            Join();
            return;
        }

        _polling = World.Current.Http.Send(
            new HttpRequest($"{BaseUrl}/socket.io/?{Query("polling")}&t={TimeStamp.Now}")
            {
                Headers = new Dictionary<string, string> { ["Authorization"] = $"Bearer {manager.ReadToken()}" },
            },
            answer =>
            {
                if (answer.Error.Length > 0)
                    Fault = answer.Error;
                else
                    OpenLine(SessionIn(Encoding.UTF8.GetString(answer.Bytes)));
            }
        );
    }

    public void Dispose()
    {
        World.Current.MainThread.Arrive();
        _polling?.Dispose();
        if (_step is Step.Line or Step.Probe)
            _line.Close();
    }

    void OpenLine(string session)
    {
        if (manager.GetWebSocketTrigger(BaseUrl) is not { } line)
        {
            line = manager.Owner.Child($"WebSocket - {BaseUrl}").Add(new WebSocketTrigger { Manager = manager });
            manager.RegisterWebSocketTrigger(BaseUrl, line);
        }

        _line = line;
        socket.Owner.SetParent(_line.Owner);
        var address = BaseUrl.Replace("http://", "ws://").Replace("https://", "wss://");
        _line.Open($"{address}/socket.io/?{Query("websocket")}{(session.Length > 0 ? $"&sid={Uri.EscapeDataString(session)}" : "")}");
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
        if (socket.Owner.Parent != _line.Owner)
            socket.Owner.SetParent(_line.Owner);
        if (socket.HasNamespace)
            _line.Send(Encoder.Encode(new Packet(EnginePacketTypes.MESSAGE, SocketPacketTypes.CONNECT, Namespace: socket.Namespace)));
        _step = Step.Done;
    }

    /// <summary>What the address asks for, and what the protocol does.</summary>
    string Query(string transport)
    {
        var own = _address
            .Query.TrimStart('?')
            .Split('&', StringSplitOptions.RemoveEmptyEntries)
            .Where(static part => !part.StartsWith("EIO=") && !part.StartsWith("transport="));
        return string.Join('&', [.. own, "EIO=4", $"transport={transport}"]);
    }

    static string SessionIn(string answer)
    {
        var (start, end) = (answer.IndexOf('{'), answer.LastIndexOf('}'));
        if (start < 0 || end < start)
            return "";
        try
        {
            using var read = JsonDocument.Parse(answer[start..(end + 1)]);
            return read.RootElement.TryGetProperty("sid", out var sid) ? sid.GetString() ?? "" : "";
        }
        catch (JsonException)
        {
            return "";
        }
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
