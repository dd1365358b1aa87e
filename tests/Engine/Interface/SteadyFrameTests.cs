/*
 * Checks that frames in a steady state allocate nothing, since garbage made in each frame would
 * sooner or later cost a pause. The screen holds a running list of buttons, some of them unusable,
 * and a text field with the focus. The same loop runs first to warm up and then under measurement.
 */
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class SteadyFrameTests
{
    /// <summary>A screen with everything on it: the pointer wanders over it, a field is being written in, a list runs.</summary>
    [Fact]
    public void Nothing_is_allocated_while_the_player_looks_and_scrolls()
    {
        using var stage = new Stage();
        ScrollView list = null!;
        TextField field = null!;
        stage.Show(o =>
        {
            var window = o.Child("Window").At(-300, 0, 300, 600);
            var content = window.Child("Content").At(0, 0, 300, 0);
            content.Add(new RowLayout { Upright = true, FitsHeight = true });
            for (var i = 0; i < 30; i++)
                content.Child($"{i}").At(0, 0, 280, 50).Add(new Button { Usable = i % 3 > 0 }).Owner.Add(new Label { Text = $"{i}" });
            list = window.Add(new ScrollView { Content = content });
            var box = o.Child("Field").At(200, 0, 300, 40);
            field = box.Add(new TextField { Display = box.Child("Text").Fill().Add(new Label()), Text = "hello" });
        });
        stage.World.Keys.SetFocus(field);
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        var offset = 0f;

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                stage.World.Input.Move(340 + i % 7, 360);
                // The content is 30 * 50 = 1500 high and the window 600, so the offset starts over
                // at the end of its range of 900.
                list.Offset = new Vector2(0, offset = (offset + 7) % 900);
                stage.World.Step(1 / 60.0, surface.Canvas);
            }
        }

        // These frames move 2100 units, more than two rounds, so each row has been shown and
        // whatever is made only once exists before the measurement.
        Frames(300);
        Assert.Equal(0, Waste.Of(() => Frames(50)));
        // A frame that failed early could also allocate nothing, so errors have to be ruled out.
        Assert.Empty(stage.Errors);
    }
}
