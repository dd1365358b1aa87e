/*
 * Drives an AutoSpiner on a stage that has no slot machine and checks when a run of automatic
 * spins ends. AtATable builds the scene and hands out the spinner; the tests then set limits,
 * start a run and report a finished round through StopAfter, which decides whether the run goes
 * on.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class AutoRoundTests
{
    static AutoSpiner AtATable(Stage stage)
    {
        AutoSpiner auto = null!;
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                auto = scene.Child("Table").Add(new AutoSpiner());
                auto.ExtremelySetting.ExtremelyAutoSpin = scene.Child("Fastest");
            },
            "Boot"
        );
        return auto;
    }

    [Fact]
    public void Rounds_are_counted_and_stopped_where_there_is_no_slot_machine()
    {
        using var stage = new Stage();
        var auto = AtATable(stage);
        Assert.False(auto.ExtremelySetting.ExtremelyAutoSpin!.Active);
        var ends = 0;
        auto.OnStopAutoSpin.Add(() => ends++);
        (auto.isStopAtCount, auto.StopAtCount, auto.isStopAtWinTimes) = (true, 2, true);
        auto.StartAutoSpin();
        auto.AddCurrentCount(-1);
        // Four wins are not enough to end the run, but the five reported below are, so the win
        // limit is reached by equality.
        auto.StopAfter(credit: 500, winTimes: 4, hasJackpot: false, hasFeature: false);
        Assert.Equal((1, 2, 0), (auto.CurrentCount, auto.TotalCount, ends));
        auto.AddCurrentCount(-1);
        Assert.Equal((0, 1), (auto.CurrentCount, ends));

        auto.StartAutoSpin();
        auto.StopAfter(credit: 500, winTimes: 5, hasJackpot: false, hasFeature: false);
        Assert.Equal((0, 2, false), (auto.CurrentCount, ends, auto.isInAutoSpinState));
    }

    /// <summary>Whoever holds the spin button sees no limits: those of an earlier run, long passed, must not end his.</summary>
    [Theory]
    [InlineData(1000, 700, true)]
    [InlineData(600, 500, false)]
    [InlineData(1000, 1200, true)]
    [InlineData(1400, 1500, false)]
    public void Only_the_run_that_reaches_a_limit_is_ended_by_it(double before, double after, bool isOver)
    {
        // Reaching a limit exactly ends the run: 1000 to 700, or 1000 to 1200. At 600 the credit
        // is already below 700 and at 1400 already above 1200, so neither run crosses anything and
        // both go on.
        using var stage = new Stage();
        var auto = AtATable(stage);
        (auto.isStopAtLeastValue, auto.StopAtLeastValue) = (true, 700);
        (auto.isStopAtMostValue, auto.StopAtMostValue) = (true, 1200);
        PlayerProxy.Instance.TakePurse("chip", before);
        auto.SetLongPress();
        Assert.False(auto.isInAutoSpinState); // the button is not ready
        // A long press counts only after this state has arrived.
        auto.CheckAutoSpin("Spin");
        auto.SetLongPress();
        auto.StopAfter(after, winTimes: 0, hasJackpot: false, hasFeature: false);
        Assert.Equal(isOver, !auto.isInAutoSpinState);
    }
}
