using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class HulmazeTests
{
    /// <summary>It runs back and forth, and lights no lantern that was hit, nor one twice in a row.</summary>
    [Fact]
    public void The_light_finds_its_lantern_among_those_that_still_hang()
    {
        using var stage = new Stage();
        Hulmaze_LanternRun run = null!;
        stage.Show(scene =>
            run = scene.Add(
                new Hulmaze_LanternRun
                {
                    _lanternGlows = [.. Enumerable.Range(0, 5).Select(place => scene.Child($"{place}"))],
                    _loopCount = 3,
                }
            )
        );
        Assert.Equal("1 2 3 4 3 2", Lit(2));
        Assert.Equal("1 3 4", Lit(4));
        Assert.Equal("1 3", Lit(3));
        run.ClearShinedLists();
        Assert.EndsWith(" 2", Lit(2), StringComparison.Ordinal);

        string Lit(int target)
        {
            var (lit, isOver) = (new List<int>(), false);
            run.OnLantern.Add(lit.Add);
            run._OnStop.Add(() => isOver = true);
            run.TargetIndex = target;
            run.Play();
            for (var step = 0; step < 400 && !isOver; step++)
                stage.Run(0.02);
            Assert.True(isOver);
            run.OnLantern.Remove(lit.Add);
            return string.Join(' ', lit);
        }
    }
}
