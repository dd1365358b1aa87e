using SlotModule;

/// <summary>Reels that are given to the player turn wild while all turn, and stop before the others.</summary>
public sealed class GiveWildSpinPlayer : GiveWildReelPlayer;

/// <summary>A wild symbol grows over its reel. Several at once are greeted together.</summary>
public sealed class WildPlayControl() : StretchPlayer(Scheme.Wild_Expand)
{
    public required string _ExpandEffectName { get; init; }

    /// <summary>Two reels or more will be wild.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnAllWildPlay = new();

    public int GetWildReelCount(SlotModule_SlotsResponse response) => response.Columns(Scheme.Wild_Expand).Length;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (GetWildReelCount(response) > 1) _OnAllWildPlay.Raise(response);
        return base.Steps(response);
    }

    protected override string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank) =>
        rank == SlotModule_SymbolRank.WildAll ? _ExpandEffectName : "";
}
