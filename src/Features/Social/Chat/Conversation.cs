/// <summary>
/// One chat, seen or not: what was said there, and a way to answer. Every scene has one of each kind; what it holds goes on to the next scene's.
/// </summary>
public abstract class Conversation<T> : MonoSingleton<T>, IChatView
    where T : Conversation<T>
{
    /// <summary>How many lines came with the conversation's log.</summary>
    int _logged;

    public required RpcRequester RpcRequester { get; init; }

    public abstract ChatKind Kind { get; }

    public List<ChatRoomData> ChatRoomDataList { get; private set; } = [];

    public List<ScrollElementInfo> Heights { get; private set; } = [];

    /// <summary>What shows them, from the moment at which the conversation is first seen. It shares the heights.</summary>
    public ScrollRectContentTool? ScrollRectContentTool { get; set; }

    /// <summary>What was said last wants a row.</summary>
    public readonly SceneEvent OnCreateElement = new();

    /// <summary>Something more was said.</summary>
    public readonly ChatRoomDataEvent OnChatRoomEvent = new();

    /// <summary>Another list, or none.</summary>
    public readonly SceneEvent OnChange = new();

    /// <summary>The pickers send to this conversation.</summary>
    public readonly CahtRoomSendMessageEvent OnInitEmojiEvent = new(),
        OnInitPhraseEvent = new();

    /// <summary>False until the log of what was said before has come.</summary>
    public bool IsRead { get; private set; } = true;

    Ask Log => field ??= new(RpcRequester, "/api/chat/topicId", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    public ChatSend Sender => field ??= NewSender();

    public bool IsCountingDown
    {
        get => Sender.IsCountingDown;
        set => Sender.IsCountingDown = value;
    }

    /// <summary>Something was sent: the pause before the next one runs.</summary>
    public SceneEvent OnStartTimer => Sender.OnStartTimer;

    /// <summary>What was written here last, or is being chosen for this conversation.</summary>
    public CahtRoomSendMessage ChatRoomSendMessage { get; protected set; }

    /// <summary>Who alone reads what is written here.</summary>
    public virtual string Partner => "";

    public void SendChatroomMessage(string msg) => rpcSendMessage(Compose(msg, "0"));

    public void InitEmojiMessage() => OnInitEmojiEvent.Raise(Compose("", "2"));

    public void InitPhraseMessage() => OnInitPhraseEvent.Raise(Compose("", "0"));

    public virtual void rpcSendMessage(CahtRoomSendMessage data) => Sender.Send(data);

    public virtual void recvChatRoomMessage(ChatRoomData data)
    {
        if (!IsOpen(data.topicId) || IsInLog(data))
            return;
        ChatRoomDataList.Add(data);
        OnCreateElement.Raise();
        OnChatRoomEvent.Raise(data);
    }

    public ChatRoomData GetMessageData(int index) => ChatRoomDataList[index];

    /// <summary>Shows in a row what was said last.</summary>
    public void InitMessageTmp(ChatRoomMessage element) => element.Initialize(ChatRoomDataList[^1]);

    public void UpdateChatRoomDataList(List<ChatRoomData> list) => Show(list, Heights);

    public void UpdateHeights(List<ScrollElementInfo> heights) => Show(ChatRoomDataList, heights);

    public void DestroyChatRoomDataList()
    {
        StopAsking();
        Show([], []);
    }

    /// <summary>Nobody waits for what was said any more: an answer that came now would open the conversation unseen.</summary>
    public void StopAsking() => Log.Forget();

    /// <summary>Asks anew for all that was said. While the line was down nothing of it was heard.</summary>
    public virtual void Renew() { }

    /// <summary>What comes late from a conversation that was left is nobody's.</summary>
    protected virtual bool IsOpen(string topicId) => true;

    protected abstract CahtRoomSendMessage Address(string message, string type);

    protected CahtRoomSendMessage Compose(string message, string type) => ChatRoomSendMessage = Address(message, type);

    /// <summary>Asks for what was said with somebody before. The answer is dropped when another one is asked for meanwhile.</summary>
    protected void AskLog(string uid, Action<Dictionary<string, object?>> answered)
    {
        IsRead = false;
        DestroyChatRoomDataList();
        Log.Send(new() { ["uid"] = uid }, reply =>
        {
            IsRead = true;
            answered(reply);
            _logged = ChatRoomDataList.Count;
            if (_logged == 0)
                OnChange.Raise();
        });
    }

    /// <summary>What was said while the log was asked for is heard by itself, too, and that may be later.</summary>
    bool IsInLog(ChatRoomData data) =>
        ChatRoomDataList.Take(_logged).Any(said => (said.uid, said.timeStamp, said.message) == (data.uid, data.timeStamp, data.message));

    /// <summary>What the player writes before the conversation is heard would be missing in it.</summary>
    ChatSend NewSender()
    {
        var (sender, isEarly) = (new ChatSend(RpcRequester), false);
        sender.OnTaken.To(_ => isEarly |= !IsRead);
        sender.OnStartTimer.To(() =>
        {
            if (isEarly)
                Renew();
            isEarly = false;
        });
        return sender;
    }

    void Show(List<ChatRoomData> messages, List<ScrollElementInfo> heights)
    {
        (ChatRoomDataList, Heights, _logged) = (messages, heights, 0);
        OnChange.Raise();
    }
}
