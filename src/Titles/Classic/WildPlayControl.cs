using SlotModule;

/// <summary>
/// A wild symbol grows over its reel. Three or more of them are shown together, by one effect over the whole window.
/// </summary>
public sealed class WildPlayControl() : SpreadPlayer(Scheme.Wild_Expand)
{
    const int Many = 3;

    /// <summary>For whoever finds none.</summary>
    const float Rest = 0.5f;

    /// <summary>By the row in which the symbol lies.</summary>
    public required string[] _ExpandEffectName { get; init; }

    public required string _AllWideEffectName { get; init; }

    /// <summary>Where the middle reels' symbols grow, and where the wide effect is; without them, on the reels and over the window.</summary>
    public SceneObject[] _WildObjPos = [];

    public SceneObject? _AllWideObjPos;

    /// <summary>So long it takes until the effects cover what lies below, which changes then; and after the last of them.</summary>
    public float _LoopDuration = 0.6f,
        _FinalDuration = 0.2f;

    /// <summary>So many reels are wild that they are shown together; or they are too few for that.</summary>
    public readonly SlotsResponseEvent _OnAllWildPlay = new(),
        _OnContinue = new();

    /// <summary>The window changes.</summary>
    public readonly SlotsResponseEvent _OnChange = new();

    readonly CellEffects _wide = new();

    /// <summary>How somebody wants them shown; otherwise their number decides.</summary>
    bool? _isTogether;

    /// <summary>How many reels turn wild: those that grow, and those that only count for the wide effect.</summary>
    public int GetWildReelCount(SlotModule_SlotsResponse response) =>
        GetNormalWildReelCount(response) + Marked(((SlotsResponse)response).GiveWildIndices2);

    public int GetNormalWildReelCount(SlotModule_SlotsResponse response) => Marked(((SlotsResponse)response).GiveWildIndices);

    /// <summary>Reel by reel, whether it is wild.</summary>
    static int Marked(int[] reels) => reels.Take(Machine.SlotModule_WindowColumnCount).Count(static mark => mark != 0);

    /// <summary>Lets each reel's symbol grow by itself, however many they are.</summary>
    public void WildPlay(SlotModule_SlotsResponse response)
    {
        if (GetNormalWildReelCount(response) == 0)
        {
            Run(Wait.Seconds(Rest).Then(() => _OnPass.Raise(response)));
            return;
        }

        _isTogether = false;
        Play(response);
    }

    /// <summary>Shows them together. Where they are too few for that, whoever hears <see cref="_OnContinue"/> goes on.</summary>
    public void AllWildPlay(SlotModule_SlotsResponse response)
    {
        if (GetWildReelCount(response) < Many)
        {
            _OnContinue.Raise((SlotsResponse)response);
            return;
        }

        _isTogether = true;
        Play(response);
    }

    /// <summary>Only the end of a show.</summary>
    public void WildStop(SlotModule_SlotsResponse response) => Run(Finish(response));

    /// <summary>Puts up the window that the spin ends with.</summary>
    public void ChangeFinalReel(SlotModule_SlotsResponse response)
    {
        foreach (var (cell, shown) in ((SlotsResponse)response).FinalWindowSymbolAndAttachementRanks.Index())
            Machine.SymbolAt(cell).Rank = shown.Rank;
    }

    /// <summary>The middle reels' wild cells are told.</summary>
    protected override int RowOf(SlotModule_SlotsResponse response, int reel) =>
        ((SlotsResponse)response).WildPosInRow.ElementAtOrDefault(reel - 1) is > 0 and var cell
            ? cell % Machine.SlotModule_WindowRowCount
            : base.RowOf(response, reel);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        // Reels that were given while all turned have been seen.
        var grows = response.Has(Scheme.Wild_Expand) && GetNormalWildReelCount(response) > 0;
        var isTogether = _isTogether ?? (grows && GetWildReelCount(response) >= Many);
        _isTogether = null;
        return response.DllIndex > 0 ? null
            : isTogether ? Cover(response)
            : grows ? Grow(response)
            : null;
    }

    protected override string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank) =>
        rank == SlotModule_SymbolRank.WildAll ? _ExpandEffectName[0] : "";

    protected override string EffectAt(SlotModule_SlotsResponse response, int cell) =>
        _ExpandEffectName[cell % Machine.SlotModule_WindowRowCount];

    protected override SceneObject PlaceOf(int column) => _WildObjPos.ElementAtOrDefault(column - 1) ?? base.PlaceOf(column);

    protected override float Growing => _LoopDuration;

    protected override void AllGrown(SlotModule_SlotsResponse response)
    {
        _OnChange.Raise((SlotsResponse)response);
        ChangeWindowsSymbol(response);
    }

    /// <summary>Covers the whole window.</summary>
    public Effect? PlayAllWideEffect()
    {
        _wide.Root = _EffectRoot;
        var wide = _wide.Take(_AllWideEffectName, _AllWideObjPos ?? _EffectRoot!, null);
        if (wide is not null)
            _wide.Play(wide);
        return wide;
    }

    IEnumerator<Wait> Grow(SlotModule_SlotsResponse response)
    {
        if (base.Steps(response) is { } reels)
            yield return Wait.For(reels);
        yield return Pause(_FinalDuration);
    }

    IEnumerator<Wait> Cover(SlotModule_SlotsResponse response)
    {
        _OnAllWildPlay.Raise((SlotsResponse)response);
        PlayAllWideEffect();
        yield return Wait.Seconds(_LoopDuration);
        _OnChange.Raise((SlotsResponse)response);
        ChangeFinalReel(response);
        yield return _wide.Ended;
        yield return Pause(_FinalDuration);
    }

    IEnumerator<Wait> Finish(SlotModule_SlotsResponse response)
    {
        yield return Pause(_FinalDuration);
        _OnStop.Raise(response);
    }
}
