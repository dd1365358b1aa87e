namespace SlotModule;

/// <summary>
/// Shows some of a win's symbols in its own way. It takes their cells off the list it is given; whoever asked it shows
/// the rest, and waits until this show is over too.
/// </summary>
public abstract class CellWinPlayer : Component
{
    public readonly SlotModule_SlotsResponseEvent _OnPlay = new();

    public CellEffects Effects { get; } = new();

    /// <summary>What the effects become children of.</summary>
    public required SceneObject _EffectRoot
    {
        get => Effects.Root!;
        init => Effects.Root = value;
    }

    protected static SlotsMachine Machine => SlotsMachine.Instance;

    public bool isInState => !Effects.AreOver;

    public void Play(SlotModule_SlotsResponse response, List<int> cells)
    {
        if (isInState)
            return;
        var before = cells.Count;
        Take(response, cells);
        if (cells.Count < before)
            _OnPlay.Raise(response);
    }

    public void StopAllEffect() => Effects.EndAll();

    protected abstract void Take(SlotModule_SlotsResponse response, List<int> cells);
}
