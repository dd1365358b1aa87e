/*
 * Checks the clock for a choice: 15 seconds at first, 5 after a miss, and the full time again once
 * the player moves or the clock is stopped.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class PickClockTests
{
    [Fact]
    public void Whoever_has_missed_a_choice_has_all_his_time_for_the_next_one_once_he_stirs()
    {
        using var stage = new Stage();
        PickClock clock = null!;
        var missed = 0;
        stage.Show(scene =>
        {
            clock = PickClock.Build(scene);
            clock.OnOver.To(() => missed++);
        });
        Miss(after: 15);
        Miss(after: 5);
        clock.Begin();
        stage.Run(4);
        // Four of the short five seconds are gone here. Fourteen more pass without a miss, so the
        // move must have restored the whole time.
        stage.World.Input.Move(300, 300);
        stage.Run(14);
        Assert.Equal(2, missed);
        clock.Stop();
        Miss(after: 15);
        Assert.Empty(stage.Errors);

        void Miss(double after)
        {
            var before = missed;
            clock.Begin();
            stage.Run(after - 0.5);
            Assert.Equal(before, missed);
            stage.Run(1);
            Assert.Equal(before + 1, missed);
        }
    }
}
