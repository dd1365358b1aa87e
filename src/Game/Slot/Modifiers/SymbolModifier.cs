namespace SlotModule;

/// <summary>
/// Shows how the cells that a script marks become what they are to be. Which marks, and how, the title says. What the reels
/// have stopped on changes into the next script's window; a script that turns no reel is itself the change.
/// </summary>
public class SymbolModifier : SpinStep
{
    public Scheme SchemeType;

    /// <summary>Played on each marked cell.</summary>
    public string _EffectName = WinEffects.Hit;

    /// <summary>The cells wait for another show, until <see cref="OtherEffectStop"/> is called.</summary>
    public bool HasOtherEffect;

    /// <summary>Between two cells, and between two reels.</summary>
    public float delayTime = 0.06f,
        ReelPause = 0.25f;

    /// <summary>The effects carry the symbols' pictures, so those on the reels are hidden.</summary>
    public bool _isSymbolTransparent;

    /// <summary>A cell changes when its effect has reached it, which that tells by its <see cref="Effect.OnAnimationEnd"/>; otherwise as it begins.</summary>
    public bool _WaitsForEffect;

    /// <summary>The first effect is about to begin, and the last one has begun.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnEffectStart = new(),
        _OnEffectEnd = new();

    /// <summary>With each cell, when its effect begins.</summary>
    public readonly IntEvent _OnEffectIndex = new();

    /// <summary>With each reel whose cells begin to change.</summary>
    public readonly IntEvent _OnRowIndex = new();

    readonly Hold _OtherEffectStop = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => Effects.Root;
        init => Effects.Root = value;
    }

    protected CellEffects Effects { get; } = new();

    public void OtherEffectStop() => _OtherEffectStop.Release();

    /// <summary>Ends the show early.</summary>
    public void ClearAllEffect() => Effects.EndAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (!response.Has(SchemeType))
            return null;
        _OtherEffectStop.Close(HasOtherEffect && _OnStart.IsHeard);
        return Change(response);
    }

    /// <summary>The cells that change.</summary>
    protected virtual int[] CellsOf(SlotModule_SlotsResponse response) => response.Cells(SchemeType);

    /// <summary>What a cell becomes, and the effect that shows it; an empty name is none.</summary>
    protected virtual (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell) =>
        (response.Becomes(cell), _EffectName);

    IEnumerator<Wait> Change(SlotModule_SlotsResponse response)
    {
        yield return _OtherEffectStop.Passed;
        _OnEffectStart.Raise(response);
        var last = -1;
        foreach (var cell in CellsOf(response))
        {
            var reel = cell / Machine.SlotModule_WindowRowCount;
            if (reel != last)
            {
                if (last >= 0 && ReelPause > 0 && !Machine.Skip)
                    yield return Wait.Seconds(ReelPause);
                _OnRowIndex.Raise(last = reel);
            }

            Change(response, cell);
            if (delayTime > 0 && !Machine.Skip)
                yield return Wait.Seconds(delayTime);
        }

        _OnEffectEnd.Raise(response);
        yield return Wait.Until(() => Effects.AreOver || Machine.Skip);
        // Whoever hurries sees what has won, and the next spin, without them.
        Effects.EndAll();
        if (_isSymbolTransparent)
            Machine.SlotModule_AllSymbolTransparent(false);
    }

    /// <summary>Shows on the reels what a cell has become.</summary>
    protected virtual void Become(SlotModule_SlotsResponse response, int cell, SlotModule_SymbolRank rank)
    {
        var symbol = Machine.SymbolAt(cell);
        if (symbol.Rank != rank)
            symbol.Rank = rank;
    }

    void Change(SlotModule_SlotsResponse response, int cell)
    {
        var (rank, name) = ChangeOf(response, cell);
        var symbol = Machine.SymbolAt(cell);
        if (cell < response.WindowSymbolAndAttachementRanks.Length)
            response.WindowSymbolAndAttachementRanks[cell].Rank = rank;
        if (!_WaitsForEffect)
            Become(response, cell, rank);
        if (name.Length > 0 && Effects.Take(name, symbol.Owner, symbol.Identity?.Sprite) is { } effect)
        {
            if (_WaitsForEffect)
                effect.OnAnimationEnd.Add(() => Become(response, cell, rank));
            Effects.Play(effect, cell);
        }

        if (_isSymbolTransparent)
            symbol.Transparent = true;
        _OnEffectIndex.Raise(cell);
    }
}
