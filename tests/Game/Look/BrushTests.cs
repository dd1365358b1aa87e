using SkiaSharp;

namespace Zelk.Game.Tests;

public sealed class BrushTests
{
    /// <summary>The display face has Latin letters only.</summary>
    [Fact]
    public void Large_words_are_seen_in_Chinese_too()
    {
        using var picture = new SKBitmap(120, 60);
        using var canvas = new SKCanvas(picture);
        canvas.LargeText("迷你", 60, 45, 40, SKColors.Black, SKColors.White);
        Assert.Contains(SKColors.White, picture.Pixels);
    }

    [Fact]
    public void A_lamp_has_an_edge_and_its_light_has_none()
    {
        using var picture = new SKBitmap(120, 120);
        using var canvas = new SKCanvas(picture);
        canvas.Thing(60, 60, 1, 0, SKColors.Black, static c =>
        {
            c.Glow(SKRect.Create(-40, -40, 80, 80), 40, SKColors.Yellow.WithAlpha(120), 6);
            c.Fill(SKRect.Create(-10, -10, 20, 20), 2, SKColors.White);
        });
        Assert.InRange(picture.GetPixel(18, 60).Red, 200, 255);
        Assert.InRange(picture.GetPixel(48, 60).Red, 0, 150);
    }
}
