/// <summary>Registers the device for push messages, and for the topics that the server chose for the player.</summary>
public sealed class FirebaseProxy : MonoSingleton<FirebaseProxy>, IFrame
{
    sealed class Topics
    {
        public readonly Queue<string> ToJoin = [];
        public readonly List<string> Joined = [];
    }

    static Queue<string> topics => World.Of<Topics>().ToJoin;

    static List<string> unSubscribeTopics => World.Of<Topics>().Joined;

    /// <summary>A build for a device with a push service puts it here before its first scene.</summary>
    public static IPushService Service { get; set; } = new NoPush();

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>With the place that a message leads to.</summary>
    public readonly StringEvent OnGoPath = new();

    /// <summary>The address of this device with the push service; a desktop has none.</summary>
    public string Token { get; private set; } = "";

    public bool IsSavePushToken { get; private set; }

    public bool IsInitEnd { get; private set; }

    /// <summary>Messages are heard.</summary>
    public bool IsInitialized { get; private set; }

    protected override void Created()
    {
        base.Created();
        Initialize();
    }

    public void Initialize() => InitializeFirebase();

    void InitializeFirebase()
    {
        if (IsInitialized)
            return;
        IsInitialized = true;
        Service.Register(TokenReceived, MessageReceived);
    }

    void TokenReceived(string token)
    {
        SystemProxy.Instance.FireBaseToken = Token = token;
        // Who no longer gets messages has taken the game off his device. The address itself is nobody else's business.
        EventJournal.Write("attribution", "uninstall", ["known by messages"]);
    }

    void MessageReceived(Dictionary<string, object?> data)
    {
        if (data.ContainsKey("path"))
            OnGoPath.Raise(data.Text("path"));
    }

    public void savePushToken()
    {
        if (Token.Length > 0)
        {
            rpcPushToken(Token);
            return;
        }

        IsSavePushToken = true;
        // Where there is no such service, nothing is missing.
        if (Service is not NoPush)
            Debug.LogError("[Log] PushToken Error Token is Null !!!!!!");
    }

    public void rpcPushToken(string token) =>
        RpcRequester.Request(
            "/api/device/pushToken",
            new() { ["pushToken"] = token },
            null,
            static error => error.Log(),
            finished: () => IsSavePushToken = true,
            isQuiet: true
        );

    /// <summary>Whatever comes of it, the player goes on.</summary>
    public void saveTopic() =>
        RpcRequester.Request(
            "/api/device/topics",
            "GET",
            null,
            null,
            reply =>
            {
                foreach (var topic in reply.List<string>("topics"))
                    Enqueue(topic);
            },
            static error => error.Log(),
            finished: () => IsInitEnd = true,
            isQuiet: true
        );

    public void unSubscribe()
    {
        foreach (var topic in unSubscribeTopics)
            Service.Leave(topic);
    }

    public void Enqueue(string topic) => topics.Enqueue(topic);

    /// <summary>The next topic to join; empty when there is none.</summary>
    public string Dequeue() => topics.TryDequeue(out var topic) ? topic : "";

    public void EachFrame()
    {
        if (!IsInitialized || Dequeue() is not { Length: > 0 } topic)
            return;
        unSubscribeTopics.Add(topic);
        Service.Join(topic);
    }
}
