namespace socket.io;

/// <summary>Connects the sockets of one channel, one attempt at a time, and again when their line is lost.</summary>
public sealed class SocketManager : Component, IFrame
{
    readonly record struct Request(Socket Socket, bool IsReconnection, int Attempt, double Due);

    public readonly StringEvent OnReceiveSocketError = new();

    readonly List<Request> _requests = [];
    readonly Dictionary<string, WebSocketTrigger> _lines = [];
    SocketInitializer? _running;

    /// <summary>Milliseconds that one attempt may take.</summary>
    public int TimeOut { get; set; } = 20_000;

    public bool Reconnection { get; set; } = true;

    /// <summary>How often a lost line is tried again.</summary>
    public int ReconnectionAttempts { get; set; } = int.MaxValue;

    /// <summary>Milliseconds before a lost line is tried again.</summary>
    public int ReconnectionDelay { get; set; } = 1000;

    /// <summary>Seconds after which a server that has said nothing is taken for one that lets in without a word.</summary>
    public double Patience { get; set; } = 2;

    /// <summary>Asked at each attempt, since tokens are renewed.</summary>
    public Func<string> ReadToken { get; set; } = static () => "";

    public void Connect(Socket socket) => _requests.Add(new Request(socket, false, 0, Clock.Real));

    public void Reconnect(Socket socket, int attempt)
    {
        if (_running?.Socket == socket || _requests.Exists(r => r.Socket == socket))
            return;
        _requests.Add(new Request(socket, true, attempt, Clock.Real + ReconnectionDelay / 1000.0));
        socket.OnReconnectAttempt?.Invoke();
    }

    /// <summary>For servers of which the token is known once and for all.</summary>
    public void SetZelkToken(string token) => ReadToken = () => token;

    /// <summary>The socket of an address, connected or not.</summary>
    public Socket? GetSocket(string url) => Owner.FindAll<Socket>(hiddenToo: true).Find(socket => socket.Url == url);

    public void ReceiveSocketError(string text) => OnReceiveSocketError.Raise(text);

    public WebSocketTrigger? GetWebSocketTrigger(string baseUrl) => _lines.GetValueOrDefault(baseUrl);

    /// <summary>Keeps a line for its address, below this object.</summary>
    public void RegisterWebSocketTrigger(string baseUrl, WebSocketTrigger line)
    {
        _lines[baseUrl] = line;
        if (line.Owner.Parent != Owner)
            line.Owner.SetParent(Owner);
    }

    /// <summary>Forgets all lines; they stay as they are.</summary>
    public void CleanWebSocketTrigger() => _lines.Clear();

    internal void Forget(WebSocketTrigger line)
    {
        foreach (var (url, known) in _lines)
            if (known == line)
                _lines.Remove(url);
    }

    internal void Cancel(Socket socket)
    {
        _requests.RemoveAll(r => r.Socket == socket);
        if (_running?.Socket == socket)
            End();
    }

    public void EachFrame()
    {
        if (_running is not null)
        {
            Watch(_running);
            return;
        }

        var due = _requests.FindIndex(r => r.Due <= Clock.Real);
        if (due < 0)
            return;
        var request = _requests[due];
        _requests.RemoveAt(due);
        if (!request.Socket.Exists())
            return;
        _running = SocketInitializer.InitAsObservable(this, request.Socket, request.IsReconnection, request.Attempt);
    }

    protected override void Destroyed() => _running?.CleanUp();

    void Watch(SocketInitializer attempt)
    {
        var socket = attempt.Socket;
        if (!socket.Exists())
        {
            End();
            return;
        }

        if (attempt.IsDone)
        {
            End();
            if (attempt.Reconnection)
                socket.OnReconnect?.Invoke(attempt.ReconnectionAttempts);
            else
                socket.OnConnect?.Invoke();
            return;
        }

        var isLate = Clock.Real - attempt.Since > TimeOut / 1000.0;
        if (attempt.Fault.Length == 0 && !isLate)
            return;
        Exception fault = isLate ? new TimeoutException() : new IOException(attempt.Fault);
        End();
        if (isLate)
            socket.OnConnectTimeOut?.Invoke();
        Debug.LogErrorFormat(
            isLate ? "socket.io => {0} connection timed out!!" : "socket.io => {0} got an unknown error: {1}",
            socket.Owner.Name,
            fault.Message
        );
        if (!attempt.Reconnection)
        {
            socket.OnConnectError?.Invoke(fault);
            return;
        }

        socket.OnReconnectFailed?.Invoke();
        socket.OnReconnectError?.Invoke(fault);
        if (Reconnection && attempt.ReconnectionAttempts < ReconnectionAttempts && socket.Exists())
            Reconnect(socket, attempt.ReconnectionAttempts + 1);
    }

    void End()
    {
        _running?.CleanUp();
        _running = null;
    }
}
