/// <summary>What the house has pinned to the top of the lobby's chat.</summary>
public sealed class ChatRoomTitleData
{
    public string title = "";
    public int id,
        startTime,
        endTime;
}

public class ChatRoomTitleDataEvent : SceneEvent<ChatRoomTitleData>;

/// <summary>The room in which all players talk.</summary>
public sealed class ChatRoomProxy : Conversation<ChatRoomProxy>
{
    const double Settling = 0.5;

    /// <summary>Lines that wait for whoever looks in again. The server remembers no more either.</summary>
    const int Most = 100;

    public readonly ChatRoomTitleDataEvent OnTitle = new();
    public readonly BoolEvent OnShowLoadingUIEvent = new();
    public readonly SceneEvent OnStartChatRoomEvent = new(),
        OnCloseChatRoomEvent = new();
    public readonly ReadToInfoEvent OnReadToEvent = new();

    /// <summary>The room has been open for a moment: what stands in it can be laid out as it is filled by now.</summary>
    public readonly SceneEvent ForceUpdateLayoutResize = new();

    public override ChatKind Kind => ChatKind.Lobby;

    /// <summary>Each changes one part of what was written last.</summary>
    public string message
    {
        set => ChatRoomSendMessage = ChatRoomSendMessage with { message = value };
    }

    public string topicId
    {
        set => ChatRoomSendMessage = ChatRoomSendMessage with { topicId = value };
    }

    public string class1
    {
        set => ChatRoomSendMessage = ChatRoomSendMessage with { class1 = value };
    }

    public string? uid
    {
        set => ChatRoomSendMessage = ChatRoomSendMessage with { uid = value };
    }

    public string? type
    {
        set => ChatRoomSendMessage = ChatRoomSendMessage with { type = value };
    }

    Ask Pinned => field ??= new(RpcRequester, "/api/chat/pintop", "GET") { Refusing = Refusing.InPlace };

    /// <summary>Opens the room. It opens without a notice, too.</summary>
    public void Initialize() => Pinned.Send(answered: reply => Open(reply.Map("pintop")), failed: () => Open(null));

    public void SendChatroomPhoto(string url) => rpcSendMessage(Compose(url, "1"));

    /// <summary>Sends a picture that is higher than wide.</summary>
    public void SendChatroomPhotoV(string url) => rpcSendMessage(Compose(url, "3"));

    public override void recvChatRoomMessage(ChatRoomData data)
    {
        if (FriendBlackProxy.Has(data.uid))
            return;
        data.smallPic |= PlayerProxy.Instance.SmallPic;
        base.recvChatRoomMessage(data);
        // Whoever reads on finds all that he has seen.
        if (ChatRoomDataList.Count <= Most || ScrollRectContentTool is { Owner.ActiveInTree: true })
            return;
        var old = ChatRoomDataList.Count - Most;
        ChatRoomDataList.RemoveRange(0, old);
        Heights.RemoveRange(0, Math.Min(old, Heights.Count));
    }

    public void CloseChatRoom() => OnCloseChatRoomEvent.Raise();

    public void SendReadTo() => OnReadToEvent.Raise(new ReadToInfo { class1 = "1" });

    protected override CahtRoomSendMessage Address(string message, string type) => new(message, "lobby", "0", null, type);

    void Open(Dictionary<string, object?>? pinned)
    {
        var title = new ChatRoomTitleData { title = pinned.Text("title") };
        pinned?.Take("id", ref title.id);
        pinned?.Take("startTime", ref title.startTime);
        pinned?.Take("endTime", ref title.endTime);
        OnTitle.Raise(title);
        Run(Start());
    }

    IEnumerator<Wait> Start()
    {
        if (!ChatRoomDataBaseProxy.Instance.RecvInit)
        {
            OnShowLoadingUIEvent.Raise(true);
            yield return Wait.Until(static () => ChatRoomDataBaseProxy.Instance.RecvInit);
            OnShowLoadingUIEvent.Raise(false);
        }

        OnStartChatRoomEvent.Raise();
        yield return Wait.Seconds(Settling);
        ForceUpdateLayoutResize.Raise();
    }
}
