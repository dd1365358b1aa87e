namespace SlotModule;

/// <summary>The enlarger grows over its reel.</summary>
public sealed class Wenkiro_ExpandPlayer() : StretchPlayer(Scheme.Wild_Expand)
{
    public readonly record struct ExpandData(SlotModule_SymbolRank SymbolRank, string EffectName);

    public required ExpandData[] _ExpandData { get; init; }

    protected override string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank) =>
        Array.Find(_ExpandData, entry => entry.SymbolRank == rank).EffectName ?? "";
}
