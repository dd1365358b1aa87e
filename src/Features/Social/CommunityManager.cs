/// <summary>
/// Routes news of the community by the page on view and keeps a red dot for its pages. CurStatus
/// says which page is seen; the recv methods compare it with their own page and raise an update,
/// the name of a light, or nothing. Marks come in through CheckRedDot, which stores them in
/// DicStatus, tells the page's own event and then raises whether any mark is left. SetCurPage has
/// to be called when a page is shown and ResetPage on closing, or news would be judged by the wrong
/// page.
/// </summary>
public enum eCommunityStatus
{
    eChatRoom,
    eGM,
    eFriendList,
    eChatList,
    eNone,
}

/// <summary>Knows which page of the community is seen, so that whatever comes in is shown there at once or else lights its red dot.</summary>
public sealed class CommunityManager : MonoSingleton<CommunityManager>
{
    public readonly BoolEvent OnGMRedDotEvent = new(),
        OnChatRoomRedDotEvent = new(),
        OnSocialRedDotEvent = new(),
        OnChatListRedDotEvent = new();

    /// <summary>With the conversation that is open there.</summary>
    public readonly StringEvent OnChatListUpdateEvent = new(),
        OnGMUpdateEvent = new();

    /// <summary>With the name of a light that is to shine.</summary>
    public readonly StringEvent OnLightEvent = new();

    public readonly SceneEvent OnGMOnlineEvent = new(),
        OnAudioEvent = new();

    public eCommunityStatus CurStatus { get; private set; } = eCommunityStatus.eNone;

    public Dictionary<eCommunityStatus, bool> DicStatus { get; } = [];

    public string CurPreivateTopic { get; set; } = "";

    public string CurGMTopic { get; set; } = "";

    /// <summary>
    /// While true, a private message that comes in with another page on view makes no sound; its
    /// light is raised all the same.
    /// </summary>
    public bool IsPrivateTalk { get; set; }

    /// <summary>
    /// The cast checks nothing: a number outside the enum is stored as it is, and no page then
    /// counts as seen.
    /// </summary>
    public void SetCurPage(int status) => CurStatus = (eCommunityStatus)status;

    public void ResetPage() => CurStatus = eCommunityStatus.eNone;

    public void recvMessage()
    {
        if (CurStatus != eCommunityStatus.eChatRoom)
            OnLightEvent.Raise("chatRoom");
    }

    public void recvPrivateMessage()
    {
        if (CurStatus == eCommunityStatus.eChatList)
        {
            OnChatListUpdateEvent.Raise(CurPreivateTopic);
            return;
        }

        OnLightEvent.Raise("chatList");
        if (!IsPrivateTalk)
            OnAudioEvent.Raise();
    }

    /// <summary>
    /// Unlike recvPrivateMessage, it raises no light and no sound when the list isn't on view.
    /// </summary>
    public void updatePrivateMessage()
    {
        if (CurStatus == eCommunityStatus.eChatList)
            OnChatListUpdateEvent.Raise(CurPreivateTopic);
    }

    public void recvGMMessage()
    {
        if (CurStatus == eCommunityStatus.eGM)
            OnGMUpdateEvent.Raise(CurGMTopic);
        else
            OnLightEvent.Raise("gmList");
    }

    public void recvGMOnline()
    {
        if (CurStatus == eCommunityStatus.eGM)
            OnGMOnlineEvent.Raise();
    }

    public void CheckRedDot(eCommunityStatus status, bool show)
    {
        DicStatus[status] = show;
        // eFriendList and eNone have no event of their own, yet their mark is stored and counts
        // for the social dot.
        var own = status switch
        {
            eCommunityStatus.eChatList => OnChatListRedDotEvent,
            eCommunityStatus.eGM => OnGMRedDotEvent,
            eCommunityStatus.eChatRoom => OnChatRoomRedDotEvent,
            _ => null,
        };
        own?.Raise(show);
        // With eChatList marked, switching eGM off raises false on OnGMRedDotEvent but still true
        // here.
        OnSocialRedDotEvent.Raise(DicStatus.ContainsValue(true));
    }

    public void ShowCurPageRedDot(bool show) => CheckRedDot(CurStatus, show);

    public void ShowPageRedDot(int status, bool show) => CheckRedDot((eCommunityStatus)status, show);

    /// <summary>These are told with the next mark that changes.</summary>
    public void SocialStatus(bool status) => DicStatus[eCommunityStatus.eChatRoom] = status;

    public void GMChatStatus(bool status) => DicStatus[eCommunityStatus.eGM] = status;

    public void PrivateChatStatus(bool status) => DicStatus[eCommunityStatus.eChatList] = status;
}
