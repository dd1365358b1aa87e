/*
 * Runs a countdown of two seconds twice, the second begun from inside the stop event of the first,
 * and compares the times that were told.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LuckyCoinTimerTests
{
    [Fact]
    public void Whoever_hears_that_chips_are_due_can_begin_the_next_countdown()
    {
        using var stage = new Stage();
        LuckyCoinTimer timer = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            timer = scene.Add(new LuckyCoinTimer { TargetSecends = 2 });
        });
        var (times, ends) = (new List<string>(), 0);
        timer._OnTimeChanged.Add(times.Add);
        timer._OnStop.To(() =>
        {
            // The first end finds 0 here and begins anew, the second finds 1 and leaves it at
            // that, so two runs fit into the five seconds.
            if (ends++ > 0)
                return;
            timer.ClearTimeStamp();
            timer.Play();
        });
        timer.Play();
        stage.Run(5);
        Assert.Equal(2, ends);
        Assert.Equal(["0:00:02", "0:00:01", "0:00:00", "0:00:02", "0:00:01", "0:00:00"], times);
    }
}
