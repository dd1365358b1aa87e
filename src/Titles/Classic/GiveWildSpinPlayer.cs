using SlotModule;

/// <summary>Reels that are given to the player turn wild while all turn, and stop before the others.</summary>
public sealed class GiveWildSpinPlayer : GiveWildReelPlayer
{
    /// <summary>So many reels are given.</summary>
    public readonly SceneEvent _PlayOneWildEvent = new(),
        _PlayTwoWildEvent = new(),
        _PlayThreeWildEvent = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (base.Steps(response) is not { } steps)
            return null;
        (
            response.Columns(SchemeType).Length switch
            {
                1 => _PlayOneWildEvent,
                2 => _PlayTwoWildEvent,
                _ => _PlayThreeWildEvent,
            }
        ).Raise();
        return steps;
    }
}

/// <summary>
/// One reel turns wild, and lights go on that each double what the window pays; the other reels still turn.
/// </summary>
public sealed class GiveWildSpinPlayer2 : GiveWildReelPlayer
{
    public float Wildx2Duration = 0.45f;

    /// <summary>With the place of each light, from 0 on.</summary>
    public readonly IntEvent _PlayWildEvent = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } reel ? Double(reel, response.sp.Int("doubles")) : null;

    IEnumerator<Wait> Double(IEnumerator<Wait> reel, int doubles)
    {
        yield return Wait.For(reel);
        for (var light = 0; light < doubles; light++)
        {
            _PlayWildEvent.Raise(light);
            if (!IsSkipped)
                yield return Pause(Wildx2Duration);
        }
    }
}

/// <summary>A wild symbol grows over its reel. Several at once are greeted together.</summary>
public sealed class WildPlayControl() : StretchPlayer(Scheme.Wild_Expand)
{
    public required string _ExpandEffectName { get; init; }

    /// <summary>Three reels or more will be wild.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnAllWildPlay = new();

    public int GetWildReelCount(SlotModule_SlotsResponse response) => response.Columns(Scheme.Wild_Expand).Length;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (GetWildReelCount(response) > 2)
            _OnAllWildPlay.Raise(response);
        return base.Steps(response);
    }

    protected override string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank) =>
        rank == SlotModule_SymbolRank.WildAll ? _ExpandEffectName : "";
}
