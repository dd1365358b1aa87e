/*
 * Rolls the light to the winning lamp, raises one of two events depending on whether the goat
 * master was hit, and passes the response on after a pause, so that the landing can be seen first.
 */
namespace BetGameModule;

/// <summary>The spark runs round the ring until it lands.</summary>
public sealed class BexoltHero_WheelRunPlayer : LampRunPlayer
{
    public LampPace Pace = new();

    /// <summary>It has landed on the goat master.</summary>
    public readonly SceneEvent _OnEndBexoltRolling = new();

    public readonly BexoltHeroGameResponseEvent _OnWheelStop = new();

    /// <summary>The light stands; it is told when that has been seen.</summary>
    readonly RoutineSlot _report;

    public BexoltHero_WheelRunPlayer() => _report = new RoutineSlot(this);

    public required BexoltHero_WheelGameParameter _WheelGameParameter { get; init; }

    public void Initialize()
    {
        EffectStop();
        // A roll under way keeps its start; only an idle ring gets a new one by chance.
        if (Show.IsRunning)
            return;
        Runner._startIndex = World.Chance.Pick(_startGrids);
        Rest();
    }

    public void Go(BexoltHeroGameResponse response) => SetResult(response);

    public void SetResult(BexoltHeroGameResponse response) => Show.Replace(Roll(response));

    IEnumerator<Wait> Roll(BexoltHeroGameResponse response)
    {
        // Positions count from 1 but the ring from 0: 1 becomes 0, and GroupOf below gets the 1
        // back.
        var target = (response._OuterWinPos - 1) % Ring.Size;
        yield return Wait.For(Runner.Go(target, forward: true, Pace));
        LampRing.Tell(Runner.Light, "Win");
        (_WheelGameParameter.GroupOf(target + 1)!._rank == BexoltHeroWheelSymbolRank.bexolt ? _OnEndBexoltRolling : _OnEndRolling).Raise();
        _report.Replace(Wait.Seconds(_stopWaitTime).Then(() => _OnWheelStop.Raise(response)));
    }
}
