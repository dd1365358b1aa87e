namespace SlotModule;

/// <summary>Lets the reels turn that turn in this script, and waits until all of them lie still.</summary>
public sealed class SpinPlayer : SpinStep
{
    /// <summary>Nobody is so quick that the reels don't move at all.</summary>
    const float ShortestLoop = 0.1f;

    public required ReelListenPlayer Listen { get; init; }

    /// <summary>Between the starts of two reels.</summary>
    public float _StartSpinDuration = 0.05f;

    /// <summary>Between the stops of two reels.</summary>
    public float _StopSpinDuration = 0.22f;

    /// <summary>How long the reels turn before the first one stops.</summary>
    public float _LoopDuration = 0.45f;

    /// <summary>After the last reel.</summary>
    public float _FinalDuration = 0.12f;

    public float SpinSpeed = 4;

    /// <summary>The player does not want to wait.</summary>
    public bool Skip { get; set; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var rows = Machine.WindowRowCount;
        var turning = Machine.SlotModule_Reels.Where(reel => Enumerable.Range(reel.OrderIndex * rows, rows).All(cell => response.Has(Scheme.StartRoll, cell))).ToArray();
        return turning.Length > 0 ? Spin(response, turning) : null;
    }

    IEnumerator<Wait> Spin(SlotModule_SlotsResponse response, SlotModule_Reel[] turning)
    {
        foreach (var reel in turning)
        {
            reel.Boost = SpinSpeed;
            reel.StartSpin();
            if (!Skip) yield return Wait.Seconds(_StartSpinDuration);
        }

        for (var time = 0.0; time < _LoopDuration && !(Skip && time >= ShortestLoop); time += Clock.Delta) yield return Wait.Frame;
        yield return Wait.For(Listen.StopReels(response, turning, this));
        yield return Wait.Until(() => !Array.Exists(turning, static reel => reel.IsSpin));
        if (!Skip) yield return Wait.Seconds(_FinalDuration);
    }
}
