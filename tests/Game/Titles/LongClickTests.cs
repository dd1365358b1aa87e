using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class LongClickTests
{
    [Theory]
    [InlineData(0.4, 0, 1, 2)]
    [InlineData(0.6, 0, 1, 3)]
    [InlineData(1.2, 1, 1, 5)]
    public void A_button_that_is_held_tells_of_it_and_goes_on_clicking(double seconds, int starts, int ends, int clicks)
    {
        using var stage = new Stage();
        var (started, ended, clicked) = (0, 0, 0);
        stage.Show(scene =>
        {
            var item = scene.Child("Button").At(0, 0, 200, 200);
            item.Draw(Look.Shade);
            var button = item.Add(new Button());
            var hold = item.Add(new LongClick());
            hold._longStart.Add(() => started++);
            hold._longEnd.Add(() => ended++);
            var again = new Button();
            scene.Child("Other").At(500, 300, 10, 10).Add(again);
            again.OnClick.Add(() => clicked++);
            item.Add(new LongClickFreeGame { _buttonSwitcher = again });
        });
        stage.Step();
        stage.World.Input.Press(640, 360);
        stage.Run(seconds);
        stage.World.Input.Release(640, 360);
        stage.Run(1);
        Assert.Equal((starts, ends, clicks), (started, ended, clicked));
        Assert.Empty(stage.Errors);
    }
}
