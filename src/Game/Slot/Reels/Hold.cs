namespace SlotModule;

/// <summary>A point where a step may be kept waiting for a show that somebody else plays.</summary>
public sealed class Hold
{
    bool _isOver;

    /// <summary>Nobody has to wait here.</summary>
    public bool IsOver => _isOver;

    public void Release() => _isOver = true;

    /// <summary>For a point that is reached later; it may be released before.</summary>
    public void Close(bool waits) => _isOver = !waits;

    public Wait Passed => Wait.Until(() => _isOver);

    /// <param name="waits">Without it, or where nobody hears the event, the step goes on when it has been raised.</param>
    public Wait Reach<T>(SceneEvent<T> reached, T shown, bool waits = true)
    {
        _isOver = !waits || !reached.IsHeard;
        reached.Raise(shown);
        return Wait.Until(() => _isOver);
    }
}
