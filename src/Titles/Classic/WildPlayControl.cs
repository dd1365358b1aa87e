using SlotModule;

/// <summary>
/// A wild symbol grows over its reel. Three or more of them are shown together, by one effect over the whole window.
/// </summary>
public sealed class WildPlayControl() : StretchPlayer(Scheme.Wild_Expand)
{
    const int Many = 3;

    public required string _ExpandEffectName { get; init; }

    /// <summary>Tells by its <see cref="Effect.OnAnimationEnd"/> when it covers the window.</summary>
    public required string _AllWideEffectName { get; init; }

    /// <summary>After the last effect.</summary>
    public float _FinalDuration = 0.2f;

    /// <summary>So many reels are wild that they are shown together; or each grows by itself.</summary>
    public readonly SlotsResponseEvent _OnAllWildPlay = new(),
        _OnContinue = new();

    /// <summary>The window changes.</summary>
    public readonly SlotsResponseEvent _OnChange = new();

    /// <summary>Those that grow, and those that were given before the reels stopped.</summary>
    public int GetWildReelCount(SlotModule_SlotsResponse response) =>
        GetNormalWildReelCount(response) + ((response as SlotsResponse)?.GiveWildIndices.Length ?? 0);

    public int GetNormalWildReelCount(SlotModule_SlotsResponse response) => response.Columns(Scheme.Wild_Expand).Length;

    /// <summary>Puts up the window that the spin ends with.</summary>
    public void ChangeFinalReel(SlotModule_SlotsResponse response)
    {
        var spin = (SlotsResponse)response;
        _OnChange.Raise(spin);
        foreach (var (cell, shown) in spin.FinalWindowSymbolAndAttachementRanks.Index())
            Machine.SymbolAt(cell).Rank = shown.Rank;
    }

    /// <summary>The middle reels' wild cells are told.</summary>
    protected override int RowOf(SlotModule_SlotsResponse response, int reel) =>
        ((SlotsResponse)response).WildPosInRow.ElementAtOrDefault(reel - 1) is > 0 and var cell
            ? cell % Machine.SlotModule_WindowRowCount
            : base.RowOf(response, reel);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        GetNormalWildReelCount(response) == 0 ? null
        : GetWildReelCount(response) >= Many ? AllWildPlay(response)
        : WildPlay(response);

    protected override string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank) =>
        rank == SlotModule_SymbolRank.WildAll ? _ExpandEffectName : "";

    /// <summary>Covers the window; tells with it when the window may change.</summary>
    Effect? PlayAllWideEffect(SlotModule_SlotsResponse response, CellEffects effects)
    {
        if (effects.Take(_AllWideEffectName, _EffectRoot!, null) is not { } wide)
            return null;
        wide.OnAnimationEnd.Add(() => ChangeFinalReel(response));
        effects.Play(wide);
        return wide;
    }

    IEnumerator<Wait>? WildPlay(SlotModule_SlotsResponse response)
    {
        _OnContinue.Raise((SlotsResponse)response);
        return base.Steps(response);
    }

    IEnumerator<Wait> AllWildPlay(SlotModule_SlotsResponse response)
    {
        _OnAllWildPlay.Raise((SlotsResponse)response);
        var effects = new CellEffects { Root = _EffectRoot };
        if (PlayAllWideEffect(response, effects) is null)
            ChangeFinalReel(response);
        yield return effects.Ended;
        yield return WildStop();
    }

    Wait WildStop() => Pause(_FinalDuration);
}
