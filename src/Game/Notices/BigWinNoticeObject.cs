/// <summary>The banner of a big win: whose it was, and what is told of it.</summary>
public sealed class BigWinNoticeObject : Component
{
    public readonly StringEvent _OnAvatarEvent = new(),
        _OnNicknameEvent = new(),
        _OnMessageEvent = new();

    /// <summary>It has gone from the screen.</summary>
    public bool IsOver => !Owner.Active;

    public void Initialize(MarqueeData marquee)
    {
        _OnAvatarEvent.Raise(marquee.avatar);
        _OnNicknameEvent.Raise(marquee.nickname);
        _OnMessageEvent.Raise(marquee.message);
    }

    /// <summary>It goes before its time.</summary>
    public void Destroy() => Owner.Despawn();
}
