namespace socket.io;

/// <summary>A socket as it was made.</summary>
public readonly record struct SocketData(Socket Socket, bool _inNew = true);

/// <summary>A namespace on a real-time server: sends events, and hands those that come in to whoever asked for them.</summary>
public sealed partial class Socket : Component
{
    readonly Dictionary<string, Action<string>> _handlers = [];
    readonly Dictionary<int, Action<string>> _acks = [];
    int _ack = -1;
    double _inAt = double.PositiveInfinity;

    public required SocketManager SocketManager { get; init; }

    public required string Url { get; init; }

    /// <summary>The line that carries the socket, once there is one.</summary>
    public WebSocketTrigger? Line => Owner.Parent?.Get<WebSocketTrigger>();

    /// <summary>The server takes its events. Many hang up on whoever sends one before.</summary>
    public bool IsIn => Clock.Real >= _inAt;

    /// <summary>The server has not said so, or not yet.</summary>
    internal bool IsUnanswered => _inAt > 0;

    public bool IsConnected => IsIn && Line is { IsConnected: true };

    /// <summary>None where somebody has written what is no address: there is nobody to be found then, as where a server is down.</summary>
    Uri? Address => field ??= Uri.TryCreate(Url, UriKind.Absolute, out var address) ? address : null;

    /// <summary>The server's address alone, in small letters.</summary>
    public string Server => Address?.GetLeftPart(UriPartial.Authority) ?? Url;

    /// <summary>What the address asks for.</summary>
    internal string Query => Address?.Query ?? "";

    public string Namespace => Address is { AbsolutePath.Length: > 0 } address ? address.AbsolutePath : "/";

    public bool HasNamespace => Namespace != "/";

    /// <summary>Makes a socket under the first manager below an object. It does not connect yet.</summary>
    public static SocketData Create(string url, SceneObject parent, bool reconnection)
    {
        var manager = parent.Find<SocketManager>(hiddenToo: true)!;
        manager.Reconnection = reconnection;
        return new(manager.Owner.Child($"socket.io - {url}").Add(new Socket { SocketManager = manager, Url = url }));
    }

    public void Connect() => SocketManager.Connect(this);

    /// <summary>Ends the socket, and its line when no other socket uses it.</summary>
    public void Disconnect()
    {
        if (Line is { } line)
        {
            if (line.Sockets.Count > 1)
            {
                Owner.Destroy();
                return;
            }

            line.ForceToCloseWebSocket();
            SocketManager.Forget(line);
            line.Owner.Destroy();
            return;
        }

        SocketManager.Cancel(this);
        Owner.Destroy();
    }

    /// <summary>One handler for each event; a new one replaces it.</summary>
    public void On(string name, Action<string> callback) => _handlers[name] = callback;

    /// <summary>Takes an event of the server, or one of the connection itself.</summary>
    public void Off(string name)
    {
        if (SystemEventOf(name) is not SystemEvents.Max and var system)
            Off(system);
        else if (!_handlers.Remove(name))
            Debug.LogErrorFormat("{0} is not assigned anywhere (Maybe mistyping eventName??)", name);
    }

    /// <summary>Somebody has asked for an event of the server.</summary>
    public bool IsHeard(string name) => _handlers.ContainsKey(name);

    public void Emit(string name) => Emit(name, "");

    /// <param name="data">Empty for an event that says all by its name.</param>
    public void Emit(string name, string data, Action<string>? ack = null) =>
        Send(data.Length > 0 ? $"[\"{name}\",\"{data}\"]" : $"[\"{name}\"]", ack);

    public void EmitJson(string name, string json, Action<string>? ack = null) => Send($"[\"{name}\",{json}]", ack);

    /// <summary>Its line carries it from now on.</summary>
    internal void Enter(bool isIn) => _inAt = isIn ? 0 : Clock.Real + SocketManager.Patience;

    /// <summary>Its line is gone.</summary>
    internal void Leave()
    {
        _inAt = double.PositiveInfinity;
        OnDisconnect?.Invoke();
    }

    internal void OnRecvWebSocketPacket(string text)
    {
        var packet = Decoder.Decode(text);
        if (packet.Namespace != Namespace)
            return;
        // Whoever is turned away or sent out tries anew.
        if (packet.SocketType == SocketPacketTypes.DISCONNECT || (packet.SocketType == SocketPacketTypes.ERROR && IsUnanswered))
        {
            Line?.WebSocket?.Close();
            return;
        }

        // Whoever is spoken to is in.
        _inAt = 0;
        switch (packet.SocketType)
        {
            case SocketPacketTypes.UNKNOWN when packet.Body.IndexOf(',') is > 1 and var comma:
                Tell(packet.Body[1..(comma - 1)], packet.Body);
                break;
            case SocketPacketTypes.EVENT when packet.Body.IndexOf(',') is > 2 and var comma && comma < packet.Body.Length - 1:
                Tell(packet.Body[2..(comma - 1)], packet.Body[(comma + 1)..^1].TrimStart());
                break;
            case SocketPacketTypes.ACK when packet.HasId && _acks.Remove(packet.Id, out var ack):
                Call(ack, packet.Body);
                break;
            case SocketPacketTypes.UNKNOWN or SocketPacketTypes.EVENT or SocketPacketTypes.ACK:
                Debug.LogFormat("{0}: a frame of the kind {1} says too little", Owner.Name, packet.SocketType);
                break;
        }
    }

    void Tell(string name, string data)
    {
        if (_handlers.TryGetValue(name, out var handler))
            Call(handler, data);
        else
            Debug.LogFormat("{0}: nobody listens to '{1}'", Owner.Name, name);
    }

    /// <summary>A fault of one listener must not take the frame from the others on the line.</summary>
    void Call(Action<string> listener, string data)
    {
        try
        {
            listener(data);
        }
        catch (Exception fault)
        {
            World.Log.Exception(fault, $"a frame of {Owner.Name} could not be used");
        }
    }

    void Send(string body, Action<string>? ack)
    {
        if (!IsConnected)
            return;
        if (ack is not null)
            _acks[++_ack] = ack;
        Line!.Send(
            Encoder.Encode(new Packet(EnginePacketTypes.MESSAGE, SocketPacketTypes.EVENT, ack is null ? -1 : _ack, Namespace, body))
        );
    }
}
