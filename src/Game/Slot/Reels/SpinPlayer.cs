namespace SlotModule;

/// <summary>Lets the reels turn that turn in this script, and waits until all of them lie still. The others show their symbols at once.</summary>
public sealed class SpinPlayer : SpinStep
{
    /// <summary>Nobody is so quick that the reels don't move at all.</summary>
    const float ShortestLoop = 0.1f;

    public required ReelListenPlayer Listen { get; init; }

    /// <summary>Between the starts of two reels.</summary>
    public float _StartSpinDuration = 0.05f;

    /// <summary>Between the stops of two reels.</summary>
    public float _StopSpinDuration = 0.22f;

    /// <summary>By reel, where the pauses differ.</summary>
    public float[] _OutOfSyncStopSpinDuration = [];

    /// <summary>How long the reels turn before the first one stops.</summary>
    public float _LoopDuration = 0.45f;

    /// <summary>After the last reel.</summary>
    public float _FinalDuration = 0.12f;

    public float SpinSpeed = 4;

    /// <summary>All reels turn.</summary>
    public readonly Hold BeforeLoop = new();

    /// <summary>The reels are about to stop.</summary>
    public readonly Hold BeforeStops = new();

    /// <summary>All reels lie still.</summary>
    public readonly Hold BeforeEnd = new();

    /// <summary>The player does not want to wait.</summary>
    public bool Skip { get; set; }

    public float GetStopSpinDuration(int reel) => reel < _OutOfSyncStopSpinDuration.Length ? _OutOfSyncStopSpinDuration[reel] : _StopSpinDuration;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var rows = Machine.SlotModule_WindowRowCount;
        var turning = Machine.SlotModule_Reels.Where(reel => Enumerable.Range(reel.OrderIndex * rows, rows).All(cell => response.Has(Scheme.StartRoll, cell))).ToArray();
        foreach (var reel in Machine.SlotModule_Reels.Except(turning)) reel.Initialize(response.RanksOf(reel.OrderIndex, rows));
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

        yield return BeforeLoop.Reach(response);
        for (var time = 0.0; time < _LoopDuration && !(Skip && time >= ShortestLoop); time += Clock.Delta) yield return Wait.Frame;
        yield return BeforeStops.Reach(response);
        yield return Wait.For(Listen.StopReels(response, this));
        yield return Wait.Until(() => !Array.Exists(turning, static reel => reel.IsSpin));
        yield return BeforeEnd.Reach(response);
        if (!Skip) yield return Wait.Seconds(_FinalDuration);
    }
}
