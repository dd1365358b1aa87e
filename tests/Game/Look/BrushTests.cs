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
}
