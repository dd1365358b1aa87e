using SlotModule;

/// <summary>Symbols of some kinds become others, wherever they lie.</summary>
public sealed class ChangeRankToOthers : SymbolModifier
{
    public readonly record struct ChangeRankToOtherRank(SlotModule_SymbolRank BeforeRank, SlotModule_SymbolRank AfterRank);

    public required ChangeRankToOtherRank[] _changeRankToOtherRank { get; init; }

    public ChangeRankToOthers() => SchemeType = Scheme.Symbol_Change;

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell)
    {
        var shown = Machine.SymbolAt(cell).Rank;
        var change = Array.Find(_changeRankToOtherRank, change => change.BeforeRank == shown);
        return (change.BeforeRank == shown ? change.AfterRank : response.Becomes(cell), _EffectName);
    }
}
