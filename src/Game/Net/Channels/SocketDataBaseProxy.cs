using socket.io;

/// <summary>A topic that is listened to.</summary>
public sealed class SocketTopicData(string topicId, Action<string> callBackAction)
{
    public string topicId { get; } = topicId;

    public Action<string> callBackAction { get; } = callBackAction;
}

/// <summary>
/// The one line to the community server, on which topics are joined and left. It outlives the scenes; whenever it is lost
/// it comes back by itself and joins all topics again.
/// </summary>
public sealed class SocketDataBaseProxy : SocketIOSingletionDontDestroy<SocketDataBaseProxy>
{
    /// <summary>The next scene mostly wants the same topics. What is said while it joins them anew must not be lost.</summary>
    const double AfterScene = 2;

    const double LongestPause = 30;

    /// <summary>Seconds for which a line must have stood. A server that lets in and hangs up at once is as good as down.</summary>
    const double Steady = 5;

    public int timeOutSecond = 20;

    /// <summary>There is a line, for the first time or again. What was said before is lost.</summary>
    public readonly SceneEvent OnConnected = new();

    readonly List<SocketTopicData> listOnTopicData = [];
    readonly RoutineSlot _retry;
    double _pause = 1,
        _since;

    public SocketDataBaseProxy() => _retry = new RoutineSlot(this);

    public IReadOnlyList<SocketTopicData> ListOnTopicData => listOnTopicData;

    public bool IsConnected => _socket is { IsConnected: true };

    /// <summary>There is a line, or none for the moment. Whether its server lets in may show later.</summary>
    public bool IsDecided => _retry.IsRunning || _socket is { Line.IsConnected: true };

    static string Server => SharedInformationProxy.IsExist() ? SharedInformationProxy.Instance.CommunityServer : "";

    protected override void Created()
    {
        base.Created();
        if (Instance == this && World.Scenes.ActiveName is not ("Boot" or "ExitRoom"))
            Initialized();
    }

    protected override void Destroyed()
    {
        Forget();
        base.Destroyed();
    }

    public void Initialized()
    {
        if (Server.Length == 0)
        {
            Debug.LogErrorFormat(
                "[Log] SocketDataBaseProxy Connect Error, Url = <color=white>{0}</color> ...",
                _socket.Exists() ? _socket.Url : ""
            );
            return;
        }

        if (_socket.Exists() && _socket.Server == Server.ToLowerInvariant())
        {
            IsSocketIOReady = _socket.IsConnected;
            return;
        }

        Forget();
        IsSocketIOReady = false;
        _socket = socket.io.Socket.Create(Server, Owner, reconnection: false).Socket;
        SocketManager.ReadToken = () => ZelkToken;
        SocketManager.TimeOut = timeOutSecond * 1000;
        _socket.On(SystemEvents.connect, SocketConnect);
        _socket.On(SystemEvents.connectError, (Exception _) => Lost());
        _socket.On(SystemEvents.disconnect, Lost);
        EventBind();
        foreach (var topic in listOnTopicData)
            _socket.On(topic.topicId, topic.callBackAction);
        _socket.Connect();
    }

    /// <summary>Listens to a topic from now on, over every new connection too.</summary>
    public void On(string topicId, Action<string> callBackAction)
    {
        listOnTopicData.RemoveAll(topic => topic.topicId == topicId);
        listOnTopicData.Add(new SocketTopicData(topicId, callBackAction));
        _socket?.On(topicId, callBackAction);
    }

    public void Off(string topicId)
    {
        listOnTopicData.RemoveAll(topic => topic.topicId == topicId);
        if (_socket is { } socket && socket.IsHeard(topicId))
            socket.Off(topicId);
    }

    /// <summary>Listens on the present connection only.</summary>
    public void OnSocket(string topicId, Action<string> callBackAction) => _socket?.On(topicId, callBackAction);

    public void OffSocket(string topicId) => _socket?.Off(topicId);

    public void Interrupt()
    {
        if (_socket.Exists())
            ConnectInterrupt();
    }

    /// <summary>Whoever was away does not wait any longer for a line that was lost meanwhile.</summary>
    public void Reconnect()
    {
        if (!_retry.IsRunning)
            return;
        _retry.Stop();
        _pause = 1;
        Forget();
        Initialized();
    }

    /// <summary>For developers: leaves a topic that nobody has joined.</summary>
    public void SendTest() => Leaves("/chat");

    public void Subs(string topicId) => SendTopic("subs", topicId);

    public void Leaves(string topicId) => SendTopic("leaves", topicId);

    /// <summary>Joins a topic where there is a community server.</summary>
    public static void Join(string topicId, Action<string> listener)
    {
        if (!IsExist() || Server.Length == 0 || topicId.Length == 0)
            return;
        Instance.On(topicId, listener);
        Instance.Subs(topicId);
    }

    public static void Leave(string topicId)
    {
        if (!IsExist() || topicId.Length == 0)
            return;
        Instance.Off(topicId);
        Instance.Run(Wait.RealSeconds(AfterScene).Then(() => Instance.LeaveUnheard(topicId)));
    }

    void LeaveUnheard(string topicId)
    {
        if (!listOnTopicData.Exists(topic => topic.topicId == topicId))
            Leaves(topicId);
    }

    protected override void SocketConnect()
    {
        base.SocketConnect();
        _since = Clock.Real;
        IsReceiveCheckConnectStatus = true;
        foreach (var topic in listOnTopicData)
        {
            Leaves(topic.topicId);
            Subs(topic.topicId);
        }

        OnConnected.Raise();
    }

    protected override void SceneUnloaded(Scene scene)
    {
        if (World.Scenes.ActiveName == "ExitRoom")
            listOnTopicData.Clear();
        base.SceneUnloaded(scene);
    }

    void SendTopic(string method, string topicId)
    {
        if (IsConnected)
            SendData(method, GetOutputData(topicId));
    }

    public static string GetOutputData(string topicId) =>
        JsonText.Write(new Dictionary<string, object?> { ["topics"] = new List<object?> { topicId } });

    void Lost()
    {
        if (IsSocketIOReady && Clock.Real - _since > Steady)
            _pause = 1;
        IsSocketIOReady = false;
        _retry.Replace(ConnectAgain());
    }

    /// <summary>A server that is down is left in peace for ever longer.</summary>
    IEnumerator<Wait> ConnectAgain()
    {
        yield return Wait.RealSeconds(_pause);
        _pause = Math.Min(_pause * 2, LongestPause);
        Forget();
        Initialized();
    }

    void Forget()
    {
        if (_socket.Exists())
        {
            _socket.Off(SystemEvents.connect);
            _socket.Off(SystemEvents.connectError);
            _socket.Off(SystemEvents.disconnect);
            _socket.Disconnect();
        }

        _socket = null;
    }
}
