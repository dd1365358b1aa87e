/*
 * Checks that DelayShow raises its start event only after an undisturbed delay, and that End drops
 * a pending one.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class DelayShowTests
{
    [Fact]
    public void What_is_no_longer_wanted_is_not_shown()
    {
        using var stage = new Stage();
        var (show, heard) = (new DelayShow { delayTime = 0.5f }, new List<string>());
        stage.Show(scene => scene.Add(show));
        show._OnStartEvent.To(() => heard.Add("shown"));
        show._OnEndEvent.To(() => heard.Add("gone"));
        show.Initialize();
        stage.Run(0.3);
        // The wait starts over here: at 0.6 seconds just 0.3 have passed since, at 0.9 they are
        // 0.6.
        show.Initialize();
        stage.Run(0.3);
        Assert.Empty(heard);
        stage.Run(0.3);
        Assert.Equal(["shown"], heard);
        show.Initialize();
        show.End();
        stage.Run(1);
        Assert.Equal(["shown", "gone"], heard);
    }
}
