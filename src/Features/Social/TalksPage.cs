/// <summary>People on the left, and what is said with one of them on the right.</summary>
static class TalksPage
{
    /// <summary>
    /// GMChatStatus derives its row positions from ListWide too, so a new width moves them along
    /// with the list.
    /// </summary>
    public const float ListWide = 320,
        Gap = 10;

    const float Head = 42,
        RowHigh = 74;

    public static void Build(SceneObject page, CommunityParts parts)
    {
        var (talk, talks, manager) = (parts.Talk, parts.Talks, parts.Manager);
        var list = ChatListContent.Build(page, parts);
        var right = Beside(
            page,
            talk,
            "community.noWords",
            static (m, place) => m.GetPrivateMessageData(place),
            static uid => OtherProfileWindow.Open(uid),
            talk.OpenOtherPlayerInfo,
            out var head
        );
        talk.OnOpenPlayerInfo.To(static uid => OtherProfileWindow.Open(uid));
        var hello = right.SayWhileHidden("community.hello");
        hello.Active = false;
        // The greeting depends on the list being empty, and is decided anew with each list that
        // arrives.
        talks.OnChatListMainEvent.To(hello, static (h, all) => h.Active = all.ChatList.Count == 0);
        right.Active = false;
        // The place where the conversation is shown and the manager learns its topic. Until then
        // the manager still holds the topic of the talk before, which the read notice below relies
        // on.
        talk.OnStartPrivateChatEvent.To(data =>
        {
            right.Active = true;
            head.Initialize(data);
            (manager.CurPreivateTopic, manager.IsPrivateTalk) = (data.topicId, true);
            talks.UpdateChatList(data.topicId);
        });
        // The &= can only hide: an empty uid closes the view, but a filled one does not open it.
        // Opening is left to OnStartPrivateChatEvent.
        talk.OnChange.To(right, r => r.Active &= talk.PrivateChatData.uid.Length > 0);
        // Whoever goes on to somebody else has read what was said here.
        talk.OnChange.To(manager, m =>
        {
            // A uid with an empty topicId means that a partner is chosen but his topic is not
            // known yet. CurPreivateTopic is then still the topic being left, so that one is
            // reported as read.
            if (m.IsPrivateTalk && talk.PrivateChatData is { uid.Length: > 0, topicId: "" })
                talk.OnReadToEvent.Raise(m.CurPreivateTopic);
        });
        // The newest partner time for which a renewal was asked. With a log ending at 100 and a
        // partner time of 120, Renew is called and this becomes 120; the next list with 120 asks
        // for nothing, one with 130 asks again. An empty log counts as 0.
        var missed = 0;
        talks.OnChatListMainEvent.To(all =>
        {
            list.Initialize(all);
            // The partner may have another name or picture by now.
            if (all.ChatList.Find(chat => chat.topicId == talk.PrivateChatData.topicId) is { } partner)
            {
                head.Initialize(new() { nickName = partner.nickName, avatar = partner.avatar });
                // Something was said after the log had been read, and before anybody listened. It is asked for once.
                if (right.ActiveInTree && partner.time > Math.Max(missed, talk.ChatRoomDataList.LastOrDefault()?.timeStamp ?? 0))
                {
                    missed = partner.time;
                    talk.Renew();
                }
            }

            // The newest one opens by itself.
            if (talk.PrivateChatData.uid.Length == 0 && all.ChatList.Count > 0)
                talk.Initialize(all.ChatList[0].uid);
        });
        talks.OnDeleted.To(chat =>
        {
            // Only deleting the open conversation makes the talk forget its partner; the manager's
            // update follows after any deletion.
            if (chat.topicId == talk.PrivateChatData.topicId)
                talk.Forget();
            manager.updatePrivateMessage();
        });
        talks.OnChatDeleteEvent.To(list, static l => l.Despawn());
        var seen = page.Add(new GameObjectActiveEvent());
        // A known partner is taken up again directly. Otherwise the chat list is fetched first,
        // and the handler above opens its first entry once a list that is not empty arrives.
        seen._OnEnableEvent.To(() =>
        {
            if (talk.PrivateChatData.uid is { Length: > 0 } uid)
                talk.Initialize(uid);
            else
                talks.Initialize();
        });
        // Asking stops in any case, but closing and clearing happen only where a private talk was
        // begun. Close comes before the topic is cleared, so whoever listens during it still finds
        // which topic it was.
        seen._OnDisableEvent.To(() =>
        {
            talk.StopAsking();
            if (!manager.IsPrivateTalk)
                return;
            talk.Close();
            (manager.CurPreivateTopic, manager.IsPrivateTalk) = ("", false);
        });
    }

    /// <summary>
    /// Sets the list against the page's left edge, with positions measured from the middle. The
    /// build function makes a row and returns the action that fills it.
    /// </summary>
    public static Rows<T> People<T>(SceneObject page, string nothing, Func<SceneObject, Action<T>> build) =>
        page.Rows((ListWide - page.Size.X) / 2, 0, ListWide, page.Size.Y, RowHigh, nothing, build);

    /// <summary>A conversation beside the list, with the partner above it.</summary>
    public static SceneObject Beside<T>(
        SceneObject page,
        Conversation<T> talk,
        string nothing,
        Action<ChatRoomMessage, int> fill,
        Action<string> openPlayer,
        Action openPartner,
        out ChatRoomMain head
    )
        where T : Conversation<T>
    {
        // On a page 1000 wide the list covers -500 to -180. This part is centred at 165 and 670
        // wide, so it covers -170 to 500, which leaves the gap of 10.
        var right = page.Child("Talk").At((ListWide + Gap) / 2, 0, page.Size.X - ListWide - Gap, page.Size.Y);
        var top = (right.Size.Y - Head) / 2 + 4;
        var face = right.Child("Partner").At(-right.Size.X / 2 + 26, top, 36, 36);
        var name = right.Child("Name").At(30, top, right.Size.X - 60, 34).Write("", Styles.Golden.Sized(22) with { Across = Align.Start });
        head = right.Add(new ChatRoomMain());
        name.Follow(head.OnNicknameEvent);
        head.OnAvatarEvent.To(Photo(face, 36), static (photo, address) => photo.PhotoStickerUrl = address);
        foreach (var item in (SceneObject[])[face, name.Owner])
            item.Add(new Button()).OnClick.To(openPartner);
        // The box gives up the height of the head and moves down by half of it, so its lower edge
        // stays on the page's. At a height of 600 it covers -300 to 258, with partner and name
        // above.
        ChatBox.Build(right, talk, 0, -Head / 2, right.Size.X, right.Size.Y - Head, nothing, fill, openPlayer);
        // Messages may have been missed while the connection was down, so a visible conversation
        // is renewed. A hidden one is not asked for here.
        SocketDataBaseProxy.Instance.OnConnected.To(right, r =>
        {
            if (r.ActiveInTree)
                talk.Renew();
        });
        return right;
    }

    /// <summary>A player's round photo on a dark ground.</summary>
    public static PhotoSticker Photo(SceneObject item, float size)
    {
        item.Draw(Look.Well);
        return item.PlayerPhoto(size);
    }
}

/// <summary>What a player is called in the chat.</summary>
public record struct CahtRoomNickName(string nickname);

public class CahtRoomNickNameEvent : SceneEvent<CahtRoomNickName>;

/// <summary>Who talks: above a private talk the partner, in the lobby's chat the player himself.</summary>
public sealed class ChatRoomMain : Component
{
    public enum eChatRoomStatus
    {
        eNormal,
        eNoNickname,
        eLock,
    }

    public readonly StringEvent OnNicknameEvent = new(),
        OnAvatarEvent = new();

    /// <summary>What has been said so far is seen.</summary>
    public readonly SceneEvent OnUpdatelastTimeStampEvent = new();

    /// <summary>The player can write.</summary>
    public readonly SceneEvent OnNormal = new();

    /// <summary>He begins to write, or has ended.</summary>
    public readonly AnimatorCtrlInfoEvent OnKeyInEvent = new();

    public eChatRoomStatus QuestRewardState { get; set; }

    /// <summary>
    /// For the player's own name; the overload with PrivateChatData is for a partner. The name goes
    /// out first, then the notice that what was said is seen.
    /// </summary>
    public void Initialize()
    {
        SetNickname(new(PlayerProxy.Instance.Name));
        OnUpdatelastTimeStampEvent.Raise();
    }

    /// <summary>
    /// The state is set before OnNormal is raised, so a listener that reads it already finds
    /// eNormal.
    /// </summary>
    public void SetNickname(CahtRoomNickName data)
    {
        OnNicknameEvent.Raise(data.nickname);
        QuestRewardState = eChatRoomStatus.eNormal;
        OnNormal.Raise();
    }

    /// <summary>
    /// Passes on name and picture only and leaves the writing state alone. ServicePage and the list
    /// handler in TalksPage fill just these two fields, so nothing here may rely on a uid or
    /// topicId.
    /// </summary>
    public void Initialize(PrivateChatData data)
    {
        OnNicknameEvent.Raise(data.nickName);
        OnAvatarEvent.Raise(data.avatar);
    }

    /// <summary>
    /// The listening animator needs an integer parameter called KeyIn: 1 while writing, 0 after.
    /// </summary>
    public void KeyBoardShow(bool show) => OnKeyInEvent.Raise(new() { key = "KeyIn", value = show ? 1 : 0 });
}
