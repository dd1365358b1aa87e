/// <summary>One of the player's conversations.</summary>
public sealed class ChatListData
{
    public string uid = "",
        nickName = "",
        avatar = "",
        lastMessage = "",
        topicId = "";
    public int time,
        readTime;

    /// <summary>Something there is new.</summary>
    public bool redDot;

    /// <summary>Rows take turns in how they look.</summary>
    public int showType;

    /// <summary>
    /// Set once the server has accepted the deletion. The entry stays in the list, marked, until
    /// the next answer replaces the list.
    /// </summary>
    public bool isDelete;
}

public sealed class ChatListMain
{
    /// <summary>
    /// The same list is cleared and filled again with each answer, so an index or entry kept from
    /// before may no longer fit.
    /// </summary>
    public readonly List<ChatListData> ChatList = [];
}

public class ChatListMainEvent : SceneEvent<ChatListMain>;

public class ChatListDataEvent : SceneEvent<ChatListData>;

public class ChatListElementEvent : SceneEvent<ChatListElement>;

/// <summary>All conversations of the player with others, as the server has them.</summary>
public sealed class ChatListProxy : MonoSingleton<ChatListProxy>
{
    public required RpcRequester RpcRequester { get; init; }

    public readonly ChatListMainEvent OnChatListMainEvent = new();
    public readonly BoolEvent OnRedDotEvent = new();
    public readonly IntEvent OnCountEvent = new();

    /// <summary>The list that was shown counts no more.</summary>
    public readonly SceneEvent OnChatDeleteEvent = new();

    /// <summary>With a conversation that the player has thrown away.</summary>
    public readonly ChatListDataEvent OnDeleted = new();

    Ask List => field ??= new(RpcRequester, "/api/chat/list", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    public ChatListMain ChatListMain { get; } = new();

    /// <summary>
    /// With null no conversation counts as open, so each keeps the red dot the server gives it.
    /// </summary>
    public void Initialize() => rpcGetChatList(null);

    public void UpdateChatList(string topicId) => rpcGetChatList(topicId);

    /// <param name="topicId">The conversation that is open, and so has been read.</param>
    public void rpcGetChatList(string? topicId) =>
        List.Send(answered: reply =>
        {
            // The old list stands until the answer is here; nothing is cleared when the request
            // goes out.
            var list = ChatListMain.ChatList;
            // Raised before Clear, so that listeners can still find the old entries.
            OnChatDeleteEvent.Raise();
            list.Clear();
            // If chatList is absent or null, the list stays empty and only the red dot is told. A
            // chatList that is there but empty goes on below and raises a count of 0.
            if (reply.GetValueOrDefault("chatList") is null)
            {
                OnRedDotEvent.Raise(false);
                return;
            }

            foreach (var chat in reply.Maps("chatList"))
            {
                var topic = chat.Text("topicId");
                // list.Count is read before the entry is added, so showType runs 0, 1, 0, 1 from
                // the first row on. The open conversation gets no red dot, whatever the server
                // says.
                list.Add(
                    new ChatListData
                    {
                        uid = chat.Text("uid"),
                        nickName = chat.Text("nickname"),
                        avatar = chat.Text("avatar"),
                        lastMessage = chat.Text("lastMessage"),
                        topicId = topic,
                        time = chat.Int("time", 0),
                        readTime = chat.Int("readTime", 0),
                        redDot = topic != topicId && chat.Flag("redDot"),
                        showType = list.Count % 2,
                    }
                );
            }

            OnCountEvent.Raise(list.Count);
            OnChatListMainEvent.Raise(ChatListMain);
            // One unread conversation is enough for the dot; the open one was already left out
            // above.
            OnRedDotEvent.Raise(list.Exists(static chat => chat.redDot));
        });

    public void rpcChatDelete(ChatListElement row)
    {
        // Leaving is set while DeleteChat raises OnChatDelete and names the conversation the
        // player was asked about. Called at any other time, this takes the one the row shows. The
        // answer below works with this same entry.
        var chat = row.Leaving ?? row.ChatListData;
        new Ask(RpcRequester, "/api/chat/delete") { Refusing = Refusing.InPassing }.Send(new() { ["topicId"] = chat.topicId }, _ =>
        {
            // It may show another one by now.
            if (row.ChatListData == chat)
                row.ShowDeleteType();
            else
                chat.isDelete = true;
            // Raised in both cases, whether or not the row still shows the conversation. A refused
            // deletion does not get here.
            OnDeleted.Raise(chat);
        });
    }
}

/// <summary>One conversation in the list.</summary>
public sealed class ChatListElement : Component
{
    public enum eChatShowType
    {
        odd,
        even,
    }

    /// <summary>What every other row looks like.</summary>
    public sealed record ChatShowTypeEvent(eChatShowType Status)
    {
        public SceneEvent OnLayout { get; } = new();
    }

    /// <summary>
    /// Null until Status is set, and again if no look fits the status; Status then reads as even
    /// and no OnLayout is raised.
    /// </summary>
    ChatShowTypeEvent? _showType;

    public ChatShowTypeEvent[] _chatShowTypeEvents { get; init; } = [new(eChatShowType.odd), new(eChatShowType.even)];

    public readonly StringEvent OnNickName = new(),
        OnMessage = new(),
        OnAvatar = new(),
        OnTime = new();

    /// <summary>With the other's uid.</summary>
    public readonly StringEvent OnOpenPlayerInfo = new(),
        OnPrivateChatEvent = new();

    public readonly BoolEvent OnRedPoint = new(),
        OnDeleteEvent = new();
    public readonly ChatListElementEvent OnChatDelete = new();

    public ChatListData ChatListData { get; private set; } = new();

    /// <summary>What the player was asked about. A message may have given the row to another conversation since.</summary>
    public ChatListData? Leaving { get; private set; }

    public eChatShowType Status
    {
        get => _showType?.Status ?? eChatShowType.even;
        // Picks the first look with that status, so _chatShowTypeEvents needs one for odd and one
        // for even.
        set => _showType = Array.Find(_chatShowTypeEvents, look => look.Status == value);
    }

    /// <summary>
    /// Gives the row to a conversation. Rows are used again, so each event is raised even for false
    /// or empty values; otherwise the dot or the deleted look of the one before would remain.
    /// </summary>
    public void Initialize(ChatListData data)
    {
        ChatListData = data;
        // showType 0 is even and anything else odd: the first row of the list is even, the second
        // odd.
        Status = data.showType == 0 ? eChatShowType.even : eChatShowType.odd;
        _showType?.OnLayout.Raise();
        OnNickName.Raise(data.nickName);
        OnMessage.Raise(data.lastMessage);
        OnAvatar.Raise(data.avatar);
        OnTime.Raise(ChatRoomMessage.TimeOf(data.time));
        OnRedPoint.Raise(data.redDot);
        OnDeleteEvent.Raise(data.isDelete);
    }

    /// <summary>
    /// The index must lie within the present list; one from before a shorter answer would throw.
    /// </summary>
    public void GetData(int index) => Initialize(ChatListProxy.Instance.ChatListMain.ChatList[index]);

    public void OpenPrivateRoom()
    {
        OnPrivateChatEvent.Raise(ChatListData.uid);
        // Takes the dot off the row only; redDot in the data keeps its value.
        OnRedPoint.Raise(false);
    }

    public void OpenOtherPlayerInfo() => OnOpenPlayerInfo.Raise(ChatListData.uid);

    public void DeleteChat()
    {
        // Held before the question is put, because Initialize can give the row to another
        // conversation while the player thinks. If he was asked about A and the row now shows B, A
        // is still the one deleted.
        var chat = ChatListData;
        WindowManager.Instance.Confirm(Wording.Format("a079", chat.nickName), () =>
        {
            // Set only while the event is raised, so a listener has to read it at once, as
            // rpcChatDelete does before it sends.
            Leaving = chat;
            OnChatDelete.Raise(this);
            // Cleared so that a later rpcChatDelete for this row does not take the old
            // conversation.
            Leaving = null;
        });
    }

    public void ShowDeleteType()
    {
        // Marks the data as well as the view, so the row looks deleted again when Initialize is
        // given this entry once more.
        ChatListData.isDelete = true;
        OnDeleteEvent.Raise(true);
    }

    /// <summary>Gives its row back to the list.</summary>
    public void Despawn() => Owner.Parent!.Despawn();
}
