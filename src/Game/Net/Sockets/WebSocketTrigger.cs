namespace socket.io;

/// <summary>A line to one server; its sockets are the objects below it.</summary>
public sealed class WebSocketTrigger : Component, IFrame
{
    const double PingEvery = 10,
        Silence = 15,
        MostPatience = 8;

    SceneEvent<string>? _received;
    double _pingAt;

    public required SocketManager Manager { get; init; }

    public WebSocketWrapper? WebSocket { get; private set; }

    public string LastWebSocketError { get; private set; } = "";

    public bool IsProbed { get; private set; }

    public bool IsUpgraded { get; private set; }

    public bool IsOpen => WebSocket is { IsConnected: true };

    /// <summary>It was opened and is no more.</summary>
    public bool IsBroken => WebSocket is null or { IsClosed: true };

    public bool IsConnected => IsOpen && IsUpgraded;

    public List<Socket> Sockets => Owner.FindAll<Socket>(hiddenToo: true);

    public void Open(string url)
    {
        Close();
        var slack = World.Http.LineSlack;
        WebSocket = new WebSocketWrapper(url, timeOut: slack * Manager.TimeOut / 1000, silence: slack * Silence);
        WebSocket.Connect();
    }

    public void Send(string frame) => WebSocket?.Send(frame);

    /// <summary>Tells each frame until the line is closed. From the first listener on the line is kept alive.</summary>
    public SceneEvent<string> OnRecvAsObservable()
    {
        if (_received is null)
            (_received, _pingAt) = (new(), Clock.Real + PingEvery);
        return _received;
    }

    internal void Upgrade()
    {
        Send(Encoder.Encode(new Packet(EnginePacketTypes.UPGRADE)));
        IsUpgraded = true;
    }

    public void Close()
    {
        WebSocket?.Close();
        (WebSocket, _received) = (null, null);
        IsProbed = IsUpgraded = false;
    }

    public void ForceToCloseWebSocket()
    {
        Close();
        foreach (var socket in Sockets)
            socket.Leave();
    }

    /// <summary>What has carried sockets does so no longer, and they hear of it. A line that never did is its attempt's business.</summary>
    public void Disconnect()
    {
        if (IsUpgraded)
            ForceToCloseWebSocket();
    }

    /// <summary>A server that hangs up says no word of it.</summary>
    public void CheckAndHandleWebSocketDisconnect()
    {
        if (!IsUpgraded || !IsBroken)
            return;
        // It may not have let in yet: the next time it is given longer.
        if (Sockets.Exists(static socket => socket is { IsIn: true, IsUnanswered: true }))
            Manager.Patience = Math.Min(Manager.Patience * 2, MostPatience);
        Disconnect();
        CheckReconnect();
    }

    /// <summary>Goes on as after a line that was lost; also for developers, to see that.</summary>
    public void TestDisconet()
    {
        ForceToCloseWebSocket();
        CheckReconnect();
    }

    /// <summary>Has all sockets of the line connected again, where that is wanted.</summary>
    public void CheckReconnect()
    {
        if (!Manager.Reconnection)
            return;
        foreach (var socket in Sockets)
            Manager.Reconnect(socket, 1);
    }

    protected override void Destroyed() => Close();

    public void EachFrame()
    {
        if (WebSocket is not { } link)
            return;
        while (WebSocket == link && link.TryTake(out var frame))
            Take(frame);
        if (WebSocket != link)
            return;
        if (link.TryTakeError(out var error))
        {
            LastWebSocketError = error;
            Debug.LogError(error);
            CheckAndHandleWebSocketDisconnect();
            // The line stands, but something did not get through: its sockets join it anew.
            if (IsConnected)
                CheckReconnect();
            Manager.ReceiveSocketError(error);
        }

        CheckAndHandleWebSocketDisconnect();
        if (_received is not null && Clock.Real >= _pingAt)
        {
            _pingAt = Clock.Real + PingEvery;
            Send(Packet.Ping);
        }
    }

    void Take(string frame)
    {
        if (frame == Packet.ProbeAnswer)
            IsProbed = true;
        else if (frame == Packet.Ping)
            Send(Packet.Pong);
        else if (frame is not (Packet.Pong or Packet.Nothing))
        {
            // A server that gives a name to whoever it lets in pings by itself, and hangs up on his pings.
            if (frame is ['4', '0', .., '}'])
                _pingAt = double.PositiveInfinity;
            _received?.Raise(frame.StartsWith("42[", StringComparison.Ordinal) ? frame[2..] : frame);
        }
    }
}
