namespace SlotModule;

/// <summary>A point where a step may be kept waiting for a show that somebody else plays.</summary>
public sealed class Hold
{
    bool _isOver;

    public void Release() => _isOver = true;

    /// <summary>For a point that is reached later; it may be released before.</summary>
    public void Close(bool waits) => _isOver = !waits;

    public Wait Passed => Wait.Until(() => _isOver);

    /// <param name="waits">Without it, or where nobody hears the event, the step goes on when it has been raised.</param>
    public Wait Reach(SlotModule_SlotsResponseEvent reached, SlotModule_SlotsResponse response, bool waits)
    {
        _isOver = !waits || !reached.IsHeard;
        reached.Raise(response);
        return Wait.Until(() => _isOver);
    }
}
