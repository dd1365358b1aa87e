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
    public readonly SlotModule_SlotsResponseEvent _OnAllWildPlay = new(),
        _OnContinue = new();

    /// <summary>The window changes.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnChange = new();

    /// <summary>Those that grow, and those that were given before the reels stopped.</summary>
    public int GetWildReelCount(SlotModule_SlotsResponse response) =>
        GetNormalWildReelCount(response) + ((response as SlotsResponse)?.GiveWildIndices.Length ?? 0);

    public int GetNormalWildReelCount(SlotModule_SlotsResponse response) => response.Columns(Scheme.Wild_Expand).Length;

    /// <summary>Puts up the window that the spin ends with.</summary>
    public void ChangeFinalReel(SlotModule_SlotsResponse response)
    {
        _OnChange.Raise(response);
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
        if (GetNormalWildReelCount(response) == 0)
            return null;
        if (GetWildReelCount(response) >= Many)
            return AllWildPlay(response);
        _OnContinue.Raise(response);
        return base.Steps(response);
    }

    protected override string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank) =>
        rank == SlotModule_SymbolRank.WildAll ? _ExpandEffectName : "";

    IEnumerator<Wait> AllWildPlay(SlotModule_SlotsResponse response)
    {
        _OnAllWildPlay.Raise(response);
        var effects = new CellEffects { Root = _EffectRoot };
        if (effects.Take(_AllWideEffectName, _EffectRoot!, null) is { } wide)
        {
            wide.OnAnimationEnd.Add(() => ChangeFinalReel(response));
            effects.Play(wide);
            yield return effects.Ended;
        }
        else
            ChangeFinalReel(response);
        yield return Pause(_FinalDuration);
    }
}
