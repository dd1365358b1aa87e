/*
 * Drives the level bar through changes of the player's level and experience and checks how full it
 * is and which levels it reports. Show builds the player, the progress bar and the LevelBar that
 * joins them. The tests then only write to PlayerProxy and let time pass, since the bar picks up
 * changes while the stage runs.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LevelBarTests
{
    [Fact]
    public void With_a_new_level_the_bar_fills_up_and_begins_anew()
    {
        using var stage = new Stage();
        var (bar, levels) = Show(stage);
        var (player, most) = (PlayerProxy.Instance, 0f);
        (player.Level, player.Exp, player.maxExp) = (4, 80, 100);
        stage.Run(0.1);
        Assert.Equal(0.8f, bar._progressBar.FillAmount, 3);

        bar._OnPlay.To(() => most = Math.Max(most, bar._progressBar.FillAmount));
        (player.Level, player.Exp, player.maxExp) = (5, 60, 200);
        stage.Run(0.1);
        Assert.Equal([4], levels);
        // The next win comes before it is there.
        player.Exp = 100;
        stage.Run(2);
        // The bar touched 1 on its way and settled at 100 / 200, the experience set while it was
        // still moving.
        Assert.Equal((1, 0.5), (most, Math.Round(bar.CurrentValue, 2)));
        Assert.False(bar.IsPlaying);

        Assert.Equal([4, 5], levels);

        (player.Level, player.Exp) = (30, 20);
        // From level 5 to 30 a single step must do: 20 / 200 stands at 0.1 at once.
        stage.Step();
        Assert.Equal(0.1f, bar._progressBar.FillAmount, 3);
    }

    /// <summary>Steps that add up to a hair less than the whole, and a last bit that nobody could see.</summary>
    [Theory]
    [InlineData(100, 10, 20)]
    [InlineData(60_000, 59_000, 59_958)]
    public void A_level_that_is_reached_exactly_is_seen(int most, int first, int second)
    {
        using var stage = new Stage();
        var (bar, levels) = Show(stage);
        var player = PlayerProxy.Instance;
        (player.Level, player.maxExp) = (5, most);
        foreach (var (level, exp) in new[] { (5, first), (5, second), (6, 0) })
        {
            (player.Level, player.Exp) = (level, exp);
            // 160 steps of 0.0125 give each state two seconds, in pieces small enough for rounding
            // errors to add up.
            for (var frame = 0; frame < 160; frame++)
                stage.World.Step(0.0125);
        }

        Assert.Equal((6, 0), (levels[^1], Math.Round(bar._progressBar.FillAmount, 3)));
    }

    /// <summary>
    /// The list stays live: levels reported after this returns are still added to it.
    /// </summary>
    static (ProgressBarManager Bar, List<int> Levels) Show(Stage stage)
    {
        ProgressBarManager bar = null!;
        var levels = new List<int>();
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            bar = scene.Add(new ProgressBarManager { _progressBar = scene.Bar(Tone.Green, 0, 0, 150) });
            scene.Add(new LevelBar { Bar = bar }).OnLevel.To(levels.Add);
        });
        return (bar, levels);
    }
}
