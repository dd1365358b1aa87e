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

    /// <summary>The room's rows, from the moment at which it was first opened.</summary>
    public MeasuredRows? Rows { get; set; }

    /// <summary>Nobody sees the messages' rows any more.</summary>
    public void DestroyMessage() => Rows?.List.ClearAllItems();

    public void recvChatRoomMessage(ChatRoomData data)
    {
        _last = data.timeStamp;
        if (IsSeen)
            UpdatePlayerLastTimeStamp();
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
