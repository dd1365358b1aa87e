/// <summary>What belongs to one state of a row.</summary>
public abstract class MailState<T>(T state)
    where T : struct, Enum
{
    /// <summary>
    /// The key that Change searches for. The first entry with it wins, so a state should stand once
    /// in an array.
    /// </summary>
    public T State { get; } = state;
}

static class MailStates
{
    /// <summary>Goes on to what belongs to another state. Where there is nothing, all stays as it is.</summary>
    public static bool Change<T, TEntry>(this TEntry[] entries, ref TEntry current, T state)
        where T : struct, Enum
        where TEntry : MailState<T>
    {
        // Array.Find gives null when no entry has the state; current then keeps its entry and the
        // caller learns of it through false. Taking current by ref lets this swap the caller's own
        // field.
        if (Array.Find(entries, one => one.State.Equals(state)) is not { } entry)
            return false;
        current = entry;
        return true;
    }
}

/// <summary>Shows the one of several buttons that a message has.</summary>
public sealed class MailButtonSwitcher : Component
{
    public sealed class StateMailEvent(eMailClickState state) : MailState<eMailClickState>(state)
    {
        public readonly SceneEvent OnEnter = new();

        public readonly IntEvent _OnStateChanged = new();
    }

    /// <summary>
    /// Stands outside _StateEvents, so State can be read before anything is set. With the entries
    /// below, setting eMailClickTypeNone finds nothing and changes nothing.
    /// </summary>
    StateMailEvent _Current = new(eMailClickState.eMailClickTypeNone);

    public StateMailEvent[] _StateEvents { get; init; } =
    [
        new(eMailClickState.eMailClickStateMsgAnnouncement),
        new(eMailClickState.eMailClickTypeMsgOfficialGift),
        new(eMailClickState.eMailClickTypeMsgShareGift),
    ];

    public eMailClickState State
    {
        get => _Current.State;
        set
        {
            if (!_StateEvents.Change(ref _Current, value))
                return;
            // Raised even when the state is the same as before. A reused row needs that: its
            // collect button may have been hidden by DoCollectResponse, and this event shows it
            // again.
            _Current._OnStateChanged.Raise((int)value);
            _Current.OnEnter.Raise();
        }
    }
}

/// <summary>Does what a picture's button stands for.</summary>
public sealed class BannerButtonSwitcher : Component
{
    public sealed class StateMailEvent(eMailBannerClickState state) : MailState<eMailBannerClickState>(state)
    {
        public readonly SceneEvent OnClick = new();
    }

    /// <summary>
    /// Private and outside _StateEvents, this entry has no listeners, so Click does nothing until a
    /// known state is set.
    /// </summary>
    StateMailEvent _Current = new(eMailBannerClickState.eBannerClickTypeNone);

    public StateMailEvent[] _StateEvents { get; init; } =
    [
        new(eMailBannerClickState.eBannerClickStateBuy),
        new(eMailBannerClickState.eBannerClickStateWebView),
        new(eMailBannerClickState.eBannerClickStateBrowser),
        new(eMailBannerClickState.eBannerClickStateAppOpen),
    ];

    public eMailBannerClickState State
    {
        get => _Current.State;
        // Changing the state raises nothing; what it stands for runs on Click.
        set => _StateEvents.Change(ref _Current, value);
    }

    public void Click() => _Current.OnClick.Raise();
}
