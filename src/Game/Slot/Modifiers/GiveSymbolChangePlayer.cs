namespace SlotModule;

/// <summary>Marked symbols turn into others. A title can have an effect for each change, or force what they become.</summary>
public sealed class GiveSymbolChangePlayer : SymbolModifier
{
    /// <summary>How one symbol becomes another.</summary>
    /// <param name="ImmediatelyChanage">It becomes the target of this entry, even where the script has another one, and counts as that from now on.</param>
    public readonly record struct SymbolChangeData(
        SlotModule_SymbolRank SymbolRank,
        SlotModule_SymbolRank TargetRank,
        bool ImmediatelyChanage,
        string EffectName
    );

    /// <summary>Without an entry for a change, the first one for the symbol counts; without any, all changes look the same.</summary>
    public SymbolChangeData[] _SymbolChangeData = [];

    /// <summary>All changes look the same, whatever entries there are.</summary>
    public bool _ignoreSymbolChangeData;

    public bool _isForceChangeRank;

    public GiveSymbolChangePlayer() =>
        (SchemeType, ReelPause, delayTime, _effectDelayTime, _EffectName) = (Scheme.Symbol_Change, 0, 0, 0.032f, "");

    public SlotModule_SymbolRank forceChangeRank { get; set; }

    /// <summary>The cells of this change, until the next one. Whoever hears of its start may alter them.</summary>
    public List<int> SymbolList { get; set; } = [];

    public void StopAllEffect() => Effects.DespawnAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (IsMarked(response))
            SymbolList = [.. base.CellsOf(response)];
        return base.Steps(response);
    }

    protected override int[] CellsOf(SlotModule_SlotsResponse response) => [.. SymbolList];

    protected override bool IsWritten(SlotModule_SlotsResponse response, int cell) =>
        _isForceChangeRank || FindChange(response, cell).ImmediatelyChanage;

    SymbolChangeData FindChange(SlotModule_SlotsResponse response, int cell)
    {
        var (shown, target) = (Machine.SymbolAt(cell).Rank, response.Becomes(cell));
        var known = _ignoreSymbolChangeData ? [] : Array.FindAll(_SymbolChangeData, entry => entry.SymbolRank == shown);
        return known.Length == 0
            ? new(shown, target, false, _EffectName)
            : known.FirstOrDefault(entry => entry.TargetRank == target, known[0]);
    }

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell)
    {
        var (change, target) = (FindChange(response, cell), response.Becomes(cell));
        return (
            _isForceChangeRank ? forceChangeRank
            : change.ImmediatelyChanage ? change.TargetRank
            : target,
            change.EffectName
        );
    }
}
