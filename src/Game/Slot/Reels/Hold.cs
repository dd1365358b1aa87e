namespace SlotModule;

/// <summary>A point where a step may be kept waiting for a show that somebody else plays.</summary>
public sealed class Hold
{
    bool _isOver;

    public void Release() => _isOver = true;

    /// <param name="waits">Without it, or where nobody hears the event, the step goes on when it has been raised.</param>
    public Wait Reach(SlotModule_SlotsResponseEvent reached, SlotModule_SlotsResponse response, bool waits)
    {
        _isOver = !waits || !reached.IsHeard;
        reached.Raise(response);
        return Wait.Until(() => _isOver);
    }
}
