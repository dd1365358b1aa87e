/*
 * Shrinks the picture of each of four halls to 8 by 5 pixels and requires every pair to differ
 * clearly in colour, so that broad areas count and fine detail does not; the full pictures are
 * saved for viewing.
 */
using SkiaSharp;

namespace Zelk.Game.Tests;

public sealed class HallPlaceTests
{
    /// <summary>A player who looks up knows in which hall he stands.</summary>
    [Fact]
    public void No_two_halls_look_alike()
    {
        // File.Create makes no missing folders, so this has to come first.
        Directory.CreateDirectory("out");
        var colours = Enumerable
            .Range(0, 4)
            .Select(static room =>
            {
                using var small = SKBitmap.FromImage(HallPlaces.Of(room).Image);
                using var file = File.Create($"out/hall-{room}.png");
                small.Encode(file, SKEncodedImageFormat.Png, 90);
                using var spot = small.Resize(new SKImageInfo(8, 5), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                return spot.Pixels;
            })
            .ToArray();
        // Six pairs, from 0 and 1 to 2 and 3. A pixel's difference sums three channels, 0 to 765,
        // so an average above 60 is more than 20 a channel.
        for (var a = 0; a < 4; a++)
        for (var b = a + 1; b < 4; b++)
            Assert.True(
                colours[a]
                    .Zip(colours[b], static (x, y) => Math.Abs(x.Red - y.Red) + Math.Abs(x.Green - y.Green) + Math.Abs(x.Blue - y.Blue))
                    .Average() > 60,
                $"halls {a} and {b}"
            );
    }
}
