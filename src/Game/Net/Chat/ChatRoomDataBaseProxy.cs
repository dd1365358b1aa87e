public enum ChatKind
{
    Lobby,
    Private,
    Service,
}

/// <summary>While a scene gives way to the next, messages wait.</summary>
public enum ChatRoomState
{
    eNUM_LOADING,
    eNUM_NORMAL,
}

/// <summary>A scene's view of a chat. What it holds goes on to the view of the next scene.</summary>
public interface IChatView
{
    ChatKind Kind { get; }

    List<ChatRoomData> ChatRoomDataList { get; }

    /// <summary>Of the rows that show them.</summary>
    List<ScrollElementInfo> Heights { get; }
}

/// <summary>
/// Listens to the lobby's chat, to the open conversation with a player and to that with customer service. It outlives the
/// scenes: what is said while one gives way to the next waits, and comes after what was said before.
/// </summary>
public sealed partial class ChatRoomDataBaseProxy : MonoSingletonDontDestroy<ChatRoomDataBaseProxy>
{
    sealed class Chat(ChatRoomDataEvent told, ChatRoomDataListEvent history, ScrollElementInfoListEvent rows)
    {
        /// <summary>What was said while a scene gave way to the next. It can be read until that happens again.</summary>
        public readonly List<ChatRoomData> Waiting = [];

        public string Topic { get; private set; } = "";

        public List<ChatRoomData> History { get; set; } = [];

        public List<ScrollElementInfo> Rows { get; set; } = [];

        public void Join(string topic, Action<string> listener)
        {
            Leave();
            SocketDataBaseProxy.Join(Topic = topic, listener);
        }

        public void Leave()
        {
            SocketDataBaseProxy.Leave(Topic);
            Topic = "";
        }

        public void TellHistory() => history.Raise(History);

        public void TellRows() => rows.Raise(Rows);

        public void Tell(ChatRoomData message) => told.Raise(message);
    }

    /// <summary>Comes before each message of the lobby's chat.</summary>
    public readonly IntEvent OnNewChatEvent = new();

    public readonly ChatRoomDataEvent OnChatRoomEvent = new(),
        OnPriveChatEvent = new(),
        OnGMChatEvent = new();
    public readonly ChatRoomDataListEvent OnNormalChatListEvent = new(),
        OnPriveChatListEvent = new(),
        OnGMChatListEvent = new();
    public readonly ScrollElementInfoListEvent OnNormalScrollChatListEvent = new(),
        OnPriveChatScrollListEvent = new(),
        OnGMChatScrollListEvent = new();

    readonly Chat[] _chats;

    public ChatRoomDataBaseProxy() =>
        _chats = [
            new(OnChatRoomEvent, OnNormalChatListEvent, OnNormalScrollChatListEvent),
            new(OnPriveChatEvent, OnPriveChatListEvent, OnPriveChatScrollListEvent),
            new(OnGMChatEvent, OnGMChatListEvent, OnGMChatScrollListEvent),
        ];

    /// <summary>The lobby's chat has been joined.</summary>
    public bool RecvInit { get; private set; }

    public ChatRoomState chatRoomState { get; private set; } = ChatRoomState.eNUM_NORMAL;

    static PlayerProxy Player => PlayerProxy.Instance;

    /// <summary>Joins the lobby's chat, once for all scenes.</summary>
    public void Initialize(DatabaseReference database)
    {
        if (Instance.RecvInit)
            return;
        Instance.RecvInit = true;
        Instance.Of(ChatKind.Lobby).Join(Player.ChatLobby, Instance.TakeLobbyMessage);
    }

    public void InitPrivateChatTopic(string topicId) => Instance.Join(ChatKind.Private, topicId, Instance.HandlePrivateChatChange);

    public void InitGMChatTopic(string topicId) => Instance.Join(ChatKind.Service, topicId, Instance.HandleGMChatChange);

    public void DestroyPrivateChatTopic() => Leave(ChatKind.Private);

    public void DestroyGMChatTopic() => Leave(ChatKind.Service);

    /// <summary>Leaves the lobby's chat.</summary>
    public void DestroyChatRoomCallBack() => Leave(ChatKind.Lobby);

    /// <summary>Takes a message between two players, new or from the conversation's log.</summary>
    public void HandlePrivateChatChange(object? said) => Take(ChatKind.Private, said);

    public void HandleGMChatChange(object? said) => Take(ChatKind.Service, said);

    /// <summary>The scene is about to go: keeps what its views hold, and from now on every message.</summary>
    public void StateLoading()
    {
        chatRoomState = ChatRoomState.eNUM_LOADING;
        foreach (var chat in _chats)
            chat.Waiting.Clear();
        foreach (var view in World.Scenes.FindAll<IChatView>())
            (Of(view.Kind).History, Of(view.Kind).Rows) = (view.ChatRoomDataList, view.Heights);
    }

    /// <summary>The next scene stands: its views get what was said before, and then what was said meanwhile.</summary>
    public void FinishLoadingState() => Instance.StateNormal();

    /// <summary>Ends the player's chats, before another may come.</summary>
    public static void DestroyInstanceObject()
    {
        if (!IsExist())
            return;
        Instance.DestroyChatRoomCallBack();
        Instance.DestroyPrivateChatTopic();
        Instance.DestroyGMChatTopic();
        Instance.Owner.Destroy();
    }

    protected override void SceneUnloaded(Scene scene)
    {
        DestroyPrivateChatTopic();
        DestroyGMChatTopic();
        RemoveAllInvoke();
    }

    void StateNormal()
    {
        if (chatRoomState == ChatRoomState.eNUM_NORMAL)
        {
            Debug.Log("The chats have nothing to hand on: no scene has ended");
            return;
        }

        chatRoomState = ChatRoomState.eNUM_NORMAL;
        foreach (var chat in _chats)
            chat.TellHistory();
        foreach (var chat in _chats)
            chat.TellRows();
        foreach (var kind in (ReadOnlySpan<ChatKind>)[ChatKind.Lobby, ChatKind.Service, ChatKind.Private])
        foreach (var message in Of(kind).Waiting.ToArray())
            Tell(kind, message);
    }

    /// <summary>On the way to the start all chats have ended already, and the scene's windows close after that.</summary>
    static void Leave(ChatKind kind)
    {
        if (IsExist())
            Instance.Of(kind).Leave();
    }

    void Join(ChatKind kind, string topicId, Action<object?> take) =>
        Of(kind)
            .Join($"{Player.ChatPrivate}/{topicId}", frame =>
            {
                if (SocketIO.AnalyticsResult(frame, out _, out var said))
                    take(said);
            });

    /// <summary>Some messages are shown to nobody but their author, who does not learn of it.</summary>
    void TakeLobbyMessage(string frame)
    {
        if (!SocketIO.AnalyticsResult(frame, out _, out var said))
            return;
        if (!said.Flag("ignore") || said.Text("uid") == Player.Id)
            Take(ChatKind.Lobby, said);
    }

    void Take(ChatKind kind, object? said)
    {
        if (said is not Dictionary<string, object?> read)
            return;
        var message = ChatRoomData.Read(read);
        if (chatRoomState == ChatRoomState.eNUM_LOADING)
            Of(kind).Waiting.Add(message);
        else
            Tell(kind, message);
    }

    void Tell(ChatKind kind, ChatRoomData message)
    {
        if (kind == ChatKind.Lobby)
            OnNewChatEvent.Raise(0);
        Of(kind).Tell(message);
    }

    Chat Of(ChatKind kind) => _chats[(int)kind];
}
