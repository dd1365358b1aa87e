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

    public void Initialize() => IsInitialized = true;

    public void TokenReceived(string token) => SystemProxy.Instance.FireBaseToken = Token = token;

    public void MessageReceived(Dictionary<string, object?> data)
    {
        if (data.ContainsKey("path"))
            OnGoPath.Raise(data.Text("path"));
    }

    public void savePushToken()
    {
        if (Token.Length > 0)
            rpcPushToken(Token);
        else
            IsSavePushToken = true;
    }

    public void rpcPushToken(string token) =>
        RpcRequester.Request(
            "/api/device/pushToken",
            new() { ["pushToken"] = token },
            null,
            null,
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
            null,
            finished: () => IsInitEnd = true,
            isQuiet: true
        );

    public void unSubscribe()
    {
        foreach (var topic in unSubscribeTopics)
            EventJournal.Write("push", topic, ["left"]);
    }

    public void Enqueue(string topic) => topics.Enqueue(topic);

    /// <summary>The next topic to join; empty when there is none.</summary>
    public string Dequeue() => topics.TryDequeue(out var topic) ? topic : "";

    public void EachFrame()
    {
        if (!IsInitialized || Dequeue() is not { Length: > 0 } topic)
            return;
        unSubscribeTopics.Add(topic);
        EventJournal.Write("push", topic, ["joined"]);
    }
}
