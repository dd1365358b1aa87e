/// <summary>With whom the player talks.</summary>
public sealed class PrivateChatData
{
    public string nickName = "",
        topicId = "",
        avatar = "",
        uid = "";
}

public class PrivateChatDataEvent : SceneEvent<PrivateChatData>;

/// <summary>The conversation with another player that is open.</summary>
public sealed class PrivateChatProxy : Conversation<PrivateChatProxy>
{
    /// <summary>With the conversation's topic.</summary>
    public readonly StringEvent OnlistenTopic = new(),
        OnCloseEvent = new(),
        OnReadToEvent = new();

    /// <summary>With the other's uid.</summary>
    public readonly StringEvent OnOpenPlayerInfo = new();

    public readonly PrivateChatDataEvent OnStartPrivateChatEvent = new();

    public override ChatKind Kind => ChatKind.Private;

    public override string Partner => PrivateChatData.uid;

    public PrivateChatData PrivateChatData { get; private set; } = new();

    /// <summary>
    /// Starts or reloads the conversation with uid. A new PrivateChatData that holds just the uid
    /// is put in place at once, so Partner is right while the reply is awaited and topic, name and
    /// avatar are still empty.
    /// </summary>
    public void Initialize(string uid)
    {
        PrivateChatData = new PrivateChatData { uid = uid };
        AskLog(uid, reply =>
        {
            var partner = PrivateChatData;
            reply.Take("topicId", ref partner.topicId);
            reply.Take("nickname", ref partner.nickName);
            reply.Take("avatar", ref partner.avatar);
            // The topic is announced before the log is handed on: CommunityParts answers
            // OnlistenTopic with InitPrivateChatTopic, so the lines of the log arrive after that
            // call.
            OnlistenTopic.Raise(partner.topicId);
            OnStartPrivateChatEvent.Raise(partner);
            OnReadToEvent.Raise(partner.topicId);
            foreach (var said in reply.Maps("chatLog"))
                ChatRoomDataBaseProxy.Instance.HandlePrivateChatChange(said);
        });
    }

    /// <summary>Nobody but the partner gets what is said here.</summary>
    public override void rpcSendMessage(CahtRoomSendMessage data) => base.rpcSendMessage(data with { uid = PrivateChatData.uid });

    public override void Renew() => Initialize(PrivateChatData.uid);

    /// <summary>
    /// Reports the topic as closed and read but keeps PrivateChatData, so the partner is still
    /// known and Renew can load the conversation again.
    /// </summary>
    public void Close()
    {
        OnCloseEvent.Raise(PrivateChatData.topicId);
        OnReadToEvent.Raise(PrivateChatData.topicId);
    }

    /// <summary>The player has thrown the conversation away.</summary>
    public void Forget()
    {
        // Comes first, because Close raises its events with the topic that the next line throws
        // away.
        Close();
        PrivateChatData = new();
        DestroyChatRoomDataList();
    }

    public void OpenOtherPlayerInfo() => OnOpenPlayerInfo.Raise(PrivateChatData.uid);

    /// <summary>
    /// An empty topic passes as open; any other must be the partner's, which is itself empty until
    /// the reply is there.
    /// </summary>
    protected override bool IsOpen(string topicId) => topicId.Length == 0 || topicId == PrivateChatData.topicId;

    protected override CahtRoomSendMessage Address(string message, string type) =>
        new(message, PrivateChatData.topicId, "2", PrivateChatData.uid, type);
}
