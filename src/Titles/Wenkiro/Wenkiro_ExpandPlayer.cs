namespace SlotModule;

/// <summary>The enlarger grows over its reel.</summary>
public sealed class Wenkiro_ExpandPlayer() : SpreadPlayer(Scheme.Wild_Expand)
{
    public readonly record struct ExpandData(SlotModule_SymbolRank SymbolRank, string EffectName);

    public required ExpandData[] _ExpandData { get; init; }

    /// <summary>Where there is nothing to show, it counts as over.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    /// <summary>A reel that is only marked in part stays as it is, but the show has begun.</summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) ?? (response.Has(Scheme.Wild_Expand) ? Enumerable.Empty<Wait>().GetEnumerator() : null);

    protected override string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank) =>
        Array.Find(_ExpandData, entry => entry.SymbolRank == rank).EffectName ?? "";
}
