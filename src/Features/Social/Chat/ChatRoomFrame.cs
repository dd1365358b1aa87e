/// <summary>Knows up to when the player has read what is said in the lobby.</summary>
public sealed class ChatRoomFrame : Component
{
    long _last;

    /// <summary>The room is open before the player.</summary>
    public bool IsSeen
    {
        get;
        set
        {
            field = value;
            if (value)
                UpdatePlayerLastTimeStamp();
        }
    }

    /// <summary>There is something that he hasn't read.</summary>
    public readonly SceneEvent OnGreenHandEvent = new();

    /// <summary>Something was said while he looks; with how far he has scrolled, from 0 at the end to 1 at the beginning.</summary>
    public readonly FloatEvent OnRefreshEvent = new();

    /// <summary>The room's rows, from the moment at which it was first opened.</summary>
    public MeasuredRows? Rows { get; set; }

    public SceneObject? Rect => Rows?.Owner;

    /// <summary>Who has scrolled up by more than this is not pulled down by what is new.</summary>
    public float OnePageHeight
    {
        get => Rows?.OnePageHeight ?? field;
        set
        {
            field = value;
            Rows?.OnePageHeight = value;
        }
    } = 700;

    /// <summary>Nobody sees the messages' rows any more.</summary>
    public void DestroyMessage()
    {
        Rect?.FindAll<ChatRoomMessage>().ForEach(static row => row.Despawn());
        Rows?.List.ClearAllItems();
    }

    public void recvChatRoomMessage(ChatRoomData data)
    {
        _last = data.timeStamp;
        if (IsSeen)
        {
            UpdatePlayerLastTimeStamp();
            OnRefreshEvent.Raise(Rows?.List.scrollRect.DownPosition ?? 0);
        }
        else if (PlayerProxy.Instance.ChatRoomLastTimeStamp < data.timeStamp)
            OnGreenHandEvent.Raise();
    }

    public void UpdatePlayerLastTimeStamp()
    {
        if (_last == 0)
            return;
        PlayerProxy.Instance.ChatRoomLastTimeStamp = _last;
        Debug.LogFormat("[Log][ChatRoom] UpdatePlayerLastTimeStamp timestamp = {0}", _last);
    }
}
