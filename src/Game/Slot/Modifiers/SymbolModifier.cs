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

    /// <summary>Between two reels.</summary>
    public float ReelPause = 0.25f;

    /// <summary>So long is an effect still seen at its end.</summary>
    public float _effectDelayTime;

    /// <summary>The show is over when all effects have told so by their <see cref="Effect.OnAnimationEnd"/>; what is left of them plays on.</summary>
    public bool isChangeTiming;

    /// <summary>The effects carry the symbols' pictures, so those on the reels are hidden.</summary>
    public bool isSymbolTransparent;

    /// <summary>A cell changes when its effect has reached it, which that tells by its <see cref="Effect.OnAnimationEnd"/>; otherwise as it begins.</summary>
    public bool _WaitsForEffect;

    /// <summary>The first effect is about to begin, and the last one has begun.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnEffectStart = new(),
        _OnEffectEnd = new();

    /// <summary>With each cell, when its effect begins.</summary>
    public readonly IntEvent _OnEffectIndex = new();

    /// <summary>With each reel whose cells begin to change; without a <see cref="ReelPause"/>, with all of them first.</summary>
    public readonly IntEvent _OnRowIndex = new();

    readonly Hold _OtherEffectStop = new();
    int _playing;

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => Effects.Root;
        init => Effects.Root = value;
    }

    /// <summary>Between two cells.</summary>
    public float delayTime { get; set; } = 0.06f;

    protected CellEffects Effects { get; } = new();

    /// <summary>After each cell; no time at all is still a later frame, and null is none.</summary>
    protected virtual float? BetweenCells => delayTime > 0 ? delayTime : null;

    /// <summary>How long is waited when all effects have begun; no time at all is still a later frame, and null is none.</summary>
    protected virtual float? AfterLast => null;

    /// <summary>
    /// When all effects have begun, the spin goes on after so long, whatever of them is still played. Without it, it waits until they have
    /// been seen.
    /// </summary>
    protected virtual float? GoesOnAfter => null;

    /// <summary>Until the other show is over, where there is one.</summary>
    protected Wait OtherEffect => _OtherEffectStop.Passed;

    public void OtherEffectStop() => _OtherEffectStop.Release();

    /// <summary>Ends the show early.</summary>
    public void ClearAllEffect() => Effects.EndAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (!IsMarked(response))
            return null;
        AwaitOther();
        return Change(response);
    }

    /// <summary>From now on the other show is waited for.</summary>
    protected void AwaitOther() => _OtherEffectStop.Close(HasOtherEffect);

    /// <summary>Takes an effect out for a place in the window. Whoever asks for it plays it.</summary>
    public Effect? PlayEffect(string effectName, SceneObject rt, Sprite? symbol = null) => Effects.Take(effectName, rt, symbol);

    /// <summary>There is something to change.</summary>
    protected virtual bool IsMarked(SlotModule_SlotsResponse response) => response.Has(SchemeType);

    /// <summary>The cells that change.</summary>
    protected virtual int[] CellsOf(SlotModule_SlotsResponse response) => response.Cells(SchemeType);

    /// <summary>What a cell becomes, and the effect that shows it; an empty name is none.</summary>
    protected virtual (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell) =>
        (response.Becomes(cell), _EffectName);

    /// <summary>The cell is told by <see cref="_OnEffectIndex"/>.</summary>
    protected virtual bool IsTold(SlotModule_SlotsResponse response, int cell) => true;

    /// <summary>The steps that follow find the cell's new symbol in the response; otherwise they wait for the next script.</summary>
    protected virtual bool IsWritten(SlotModule_SlotsResponse response, int cell) => true;

    /// <summary>Where a cell's effect is played.</summary>
    protected virtual SceneObject PlaceOf(int cell) => Machine.SymbolAt(cell).Owner;

    /// <summary>An effect is about to be played on a cell.</summary>
    protected virtual void Begin(Effect effect, int cell) { }

    /// <summary>All effects have begun, and are looked at.</summary>
    protected virtual IEnumerator<Wait> Linger()
    {
        if (AfterLast is { } pause)
            yield return pause > 0 ? Pause(pause) : Wait.Frame;
    }

    IEnumerator<Wait> Change(SlotModule_SlotsResponse response)
    {
        yield return OtherEffect;
        _playing = 0;
        _OnEffectStart.Raise(response);
        var (last, cells) = (-1, CellsOf(response));
        if (ReelPause <= 0)
            foreach (var reel in cells.Select(ReelOf).Distinct())
                _OnRowIndex.Raise(reel);
        foreach (var cell in cells)
        {
            if (ReelPause > 0 && ReelOf(cell) != last)
            {
                if (last >= 0 && !Machine.Skip)
                    yield return Wait.Seconds(ReelPause);
                _OnRowIndex.Raise(last = ReelOf(cell));
            }

            Change(response, cell);
            if (BetweenCells is { } pause && !Machine.Skip)
                yield return Wait.Seconds(pause);
        }

        var rest = Linger();
        while (rest.MoveNext())
            yield return rest.Current;
        _OnEffectEnd.Raise(response);
        if (GoesOnAfter is { } goesOn)
        {
            yield return Pause(goesOn);
            if (Machine.Skip)
                yield return Effects.Seen();
        }
        else
        {
            yield return Effects.Seen(() => isChangeTiming && _playing <= 0);
            if (!isChangeTiming)
                Effects.EndAll();
        }

        if (isSymbolTransparent)
            Machine.SlotModule_AllSymbolTransparent(false);
    }

    protected static int ReelOf(int cell) => cell / Machine.SlotModule_WindowRowCount;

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
        var isWritten = cell < response.WindowSymbolAndAttachementRanks.Length && IsWritten(response, cell);
        if (!_WaitsForEffect)
            Become(response, cell, rank);
        if (name.Length > 0 && PlayEffect(name, PlaceOf(cell), symbol.Identity?.Sprite) is { } effect)
        {
            _playing++;
            effect.OnAnimationEnd.Add(() => _playing--);
            if (_WaitsForEffect)
                effect.OnAnimationEnd.Add(() => Become(response, cell, rank));
            Begin(effect, cell);
            Effects.Play(effect, cell, _effectDelayTime);
        }
        else if (_WaitsForEffect)
            Become(response, cell, rank);

        if (IsTold(response, cell))
            _OnEffectIndex.Raise(cell);
        if (isWritten)
            response.WindowSymbolAndAttachementRanks[cell].Rank = rank;
        if (isSymbolTransparent)
            Machine.SlotModule_SymbolTransparent(cell, true);
    }
}
