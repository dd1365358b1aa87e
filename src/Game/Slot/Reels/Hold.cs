namespace SlotModule;

/// <summary>A point of a spin where a title may keep it waiting for a show of its own.</summary>
public sealed class Hold
{
    bool _isOver;

    public readonly SlotModule_SlotsResponseEvent OnReached = new();

    /// <summary>Set, the spin goes on only with <see cref="Release"/>.</summary>
    public bool Waits { get; set; }

    public void Release() => _isOver = true;

    internal Wait Reach(SlotModule_SlotsResponse response)
    {
        _isOver = !Waits;
        OnReached.Raise(response);
        return Wait.Until(() => _isOver);
    }
}
