using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class InvokeTests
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

    /// <summary>An animation may say twice that it is over.</summary>
    [Fact]
    public void Who_waits_for_several_things_waits_for_each_of_them()
    {
        var barrier = new Barrier();
        var (one, other) = (barrier.RegisterNewTrigger(), barrier.RegisterNewTrigger());
        one();
        one();
        Assert.False(barrier.IsFinished);
        other();
        Assert.True(barrier.IsFinished);
        barrier.RegisterNewTrigger();
        Assert.False(barrier.IsFinished);
    }

    [Fact]
    public void Chance_presses_only_what_the_player_could()
    {
        using var stage = new Stage();
        var pressed = new List<int>();
        stage.Show(scene =>
        {
            for (var i = 0; i < 4; i++)
            {
                var number = i;
                scene.Child("Choice").Child("Button").Add(new Button { Usable = i == 2 }).OnClick.To(() => pressed.Add(number));
            }
        });
        var choices = stage.World.Scenes.On[0].Root.Children.Select(static item => item.Add(new Image())).ToArray();
        for (var i = 0; i < 5; i++)
            RandomSelectInvoke.Select(choices);
        Assert.Equal([2, 2, 2, 2, 2], pressed);
        choices[2].Owner.Active = false;
        RandomSelectInvoke.Select(choices);
        Assert.Equal(5, pressed.Count);
    }
}
