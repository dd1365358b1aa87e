/*
 * Draws a picture of 1280 by 720 on a screen that is mostly larger in one direction, and reads the
 * pixels to check that the space around it takes its colours but repeats none of its details.
 * White is used only for details, so a white pixel outside the picture's own area is a failure.
 */
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class DistanceTests
{
    [Theory]
    [InlineData(1680, 720)]
    [InlineData(1380, 720)]
    [InlineData(1280, 960)]
    public void A_place_goes_on_in_its_colours_and_shows_nothing_twice(int width, int height)
    {
        using var stage = new Stage();
        // A green place with a white moon near each corner.
        var place = new Sprite(1280, 720, static canvas =>
        {
            canvas.Clear(SKColors.Green);
            using var white = new SKPaint { Color = SKColors.White };
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(90, 90), (1190, 90), (90, 630), (1190, 630)])
                canvas.DrawCircle(x, y, 20, white);
        });
        stage.Show(scene =>
        {
            var ground = scene.Child("Place").Fill();
            ground.Add(new Image { Sprite = place, GoesOn = true });
            // Birds that have flown out of it.
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-700, 0), (0, 410)])
                ground
                    .Child("Bird")
                    .At(x, y, 40, 40)
                    .Add(new Image { Sprite = new Sprite(40, 40, static canvas => canvas.Clear(SKColors.White)) });
        });
        stage.World.Resize(new Vector2(width, height));
        stage.Step();
        using var picture = stage.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        // The picture sits in the middle: a width of 1680 leaves 200 on each side.
        var (left, top) = ((width - 1280) / 2, (height - 720) / 2);
        var moons = 0;
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            var color = pixels.GetPixel(x, y);
            if (color is { Red: > 150, Blue: > 150 })
            {
                moons++;
                Assert.InRange(x, left, left + 1280);
                Assert.InRange(y, top, top + 720);
            }
        }

        Assert.NotEqual(0, moons);
        // Looks 20 pixels outside the edge, at (180, 360) for 1680 by 720 and at (640, 100) for
        // 1280 by 960. The colour may be dimmer there but must stay clearly green.
        var beyond = pixels.GetPixel(left > 0 ? left - 20 : 640, top > 0 ? top - 20 : 360);
        Assert.True(beyond.Green > 60 && beyond.Green > beyond.Red + 40, $"{beyond}");
    }
}
