namespace SlotModule;

/// <summary>
/// Shows some of a win's symbols in its own way. It takes their cells off the list it is given; whoever asked it shows
/// the rest, and waits until this show is over too.
/// </summary>
public abstract class CellWinPlayer : Component
{
    public readonly SlotModule_SlotsResponseEvent _OnPlay = new();

    /// <summary>All that it has taken over has been seen; or there is nothing that it could take over.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnStop = new(),
        _OnPass = new();

    /// <summary>So long is each effect still seen at its end.</summary>
    public float _effectDelayTime = 0.016f;

    public CellEffects Effects { get; } = new();

    /// <summary>What the effects become children of.</summary>
    public required SceneObject _EffectRoot
    {
        get => Effects.Root!;
        init => Effects.Root = value;
    }

    protected static SlotsMachine Machine => SlotsMachine.Instance;

    /// <summary>What it has taken over is still seen. Whoever sets it off lets the spin go on without that.</summary>
    public bool isInState
    {
        get => field && !Effects.AreOver;
        set;
    }

    /// <summary>While one show runs, no other begins; whoever asks for it keeps all cells.</summary>
    protected virtual bool IsAlone => true;

    /// <summary>The symbols that have won step out of the dark.</summary>
    protected bool IsBlack { get; private set; }

    /// <summary>What it has left to others of the cells that it was given last.</summary>
    public List<int> Left { get; protected set; } = [];

    /// <summary>The player knows no symbol that it could show.</summary>
    protected abstract bool KnowsNone { get; }

    /// <param name="cells">What has won. Those that it shows itself are taken off.</param>
    /// <param name="isblack">All symbols lie in the dark; its own step out of it.</param>
    public void Play(SlotModule_SlotsResponse response, List<int> cells, bool isblack = true)
    {
        Left = cells;
        if (IsAlone && isInState)
            return;
        if (KnowsNone)
        {
            _OnPass.Raise(response);
            return;
        }

        (IsBlack, isInState) = (isblack, true);
        _OnPlay.Raise(response);
        Take(response, Left);
        Run(End(response));
    }

    public void StopAllEffect() => Effects.EndAll();

    IEnumerator<Wait> End(SlotModule_SlotsResponse response)
    {
        yield return Wait.Until(() => Effects.AreOver);
        isInState = false;
        _OnStop.Raise(response);
    }

    protected abstract void Take(SlotModule_SlotsResponse response, List<int> cells);
}
