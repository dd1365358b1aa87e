using SlotModule;

/// <summary>Symbols of some kinds become others, wherever they lie in the window. Each does so in its own way.</summary>
public sealed class ChangeRankToOthers : SymbolModifier
{
    public readonly record struct ChangeRankToOtherRank(SlotModule_SymbolRank BeforeRank, SlotModule_SymbolRank AfterRank);

    /// <summary>After the last of them.</summary>
    const float Rest = 0.5f;

    public required ChangeRankToOtherRank[] _changeRankToOtherRank { get; init; }

    public required AudioClip _audioClip { get; init; }

    public readonly AudioClipEvent _playingChangeAudio = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _effectRoot
    {
        get => _EffectRoot;
        init => _EffectRoot = value;
    }

    /// <summary>All of them change at once.</summary>
    public ChangeRankToOthers() => (ReelPause, delayTime) = (0, 0);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } change ? Change(change) : null;

    /// <summary>What the window shows is enough, unless the title has its script say when.</summary>
    protected override bool IsMarked(SlotModule_SlotsResponse response) =>
        CellsOf(response).Length > 0 && (SchemeType == Scheme.None || base.IsMarked(response));

    protected override int[] CellsOf(SlotModule_SlotsResponse response) =>
        [.. Enumerable.Range(0, Machine.Sheet.Cells).Where(cell => Find(Machine.SymbolAt(cell).Rank).BeforeRank != 0)];

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell) =>
        Machine.SymbolAt(cell) is var symbol
            ? (Find(symbol.Rank).AfterRank, symbol.HitEffectName is { Length: > 0 } own ? own : _EffectName)
            : default;

    protected override void Begin(Effect effect, int cell) => Machine.SymbolAt(cell).Black = false;

    ChangeRankToOtherRank Find(SlotModule_SymbolRank shown) => Array.Find(_changeRankToOtherRank, change => change.BeforeRank == shown);

    IEnumerator<Wait> Change(IEnumerator<Wait> change)
    {
        _playingChangeAudio.Raise(_audioClip);
        yield return Wait.For(change);
        yield return Wait.Seconds(Rest); // whoever hurries sees the new symbols, too
    }
}
