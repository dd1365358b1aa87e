namespace SlotModule;

/// <summary>Lets one symbol come down over the reels that a script marks from top to foot, while the others still turn.</summary>
public class BigBlockPlayer : SpinStep
{
    /// <summary>Before the covered reels stop.</summary>
    public float _rollSecond = 1.1f;

    public Scheme _schemeType = Scheme.Symbol_Expand;

    public required BigBlock Block { get; init; }

    /// <summary>With each reel that it stops.</summary>
    public readonly IntEvent StopOutFrameReel = new();

    protected override void Created()
    {
        foreach (var reel in Machine.SlotModule_Reels)
            reel._OnSpinStart.To(this, static (p, _) => p.ReelNextSpin());
    }

    /// <summary>The reels turn again, and take along what lies on them.</summary>
    public virtual void ReelNextSpin() => Block.Leave();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Columns(_schemeType) is { Length: > 1 } covered ? Cover(response, covered) : null;

    IEnumerator<Wait> Cover(SlotModule_SlotsResponse response, int[] covered)
    {
        Block.Cover(covered[0]);
        yield return Wait.For(Roll());
        StopReel(covered.SelectMany(Machine.ReelsOf));

        // What is seen first: the next script may still change it.
        yield return Wait.For(Land(response.WindowSymbolAndAttachementRanks[covered[1] * Machine.SlotModule_WindowRowCount].Rank));
    }

    public virtual void StopReel(IEnumerable<SlotModule_Reel> reels)
    {
        foreach (var reel in reels)
        {
            reel.StopSpin();
            StopOutFrameReel.Raise(reel.OrderIndex);
        }
    }

    /// <summary>Until the covered reels may stop.</summary>
    protected virtual IEnumerator<Wait> Roll()
    {
        yield return Pause(_rollSecond);
    }

    protected virtual IEnumerator<Wait> Land(SlotModule_SymbolRank rank) => Block.Land(rank, IsSkipped ? Tease.None : Tease.TooEarly);
}
