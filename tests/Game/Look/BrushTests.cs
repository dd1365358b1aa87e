/*
 * Draws with the canvas helpers into small bitmaps and reads single pixels or colours back. The
 * colours are pure and chosen so that each stands for one part of the drawing; finding or missing
 * one tells whether that part was painted, left out or stretched.
 */
using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class BrushTests
{
    /// <summary>The display face has Latin letters only.</summary>
    [Fact]
    public void Large_words_are_seen_in_Chinese_too()
    {
        using var picture = new SKBitmap(120, 60);
        using var canvas = new SKCanvas(picture);
        // White is used for nothing but the words, so one white pixel proves that something of
        // them was drawn.
        canvas.LargeText("迷你", 60, 45, 40, SKColors.Black, SKColors.White);
        Assert.Contains(SKColors.White, picture.Pixels);
    }

    [Fact]
    public void A_lamp_has_an_edge_and_its_light_has_none()
    {
        using var picture = new SKBitmap(120, 120);
        using var canvas = new SKCanvas(picture);
        // Moved to the middle at 60, the light spans pixels 20 to 100 and the lamp 50 to 70.
        canvas.Thing(60, 60, 1, 0, SKColors.Black, static c =>
        {
            c.Glow(SKRect.Create(-40, -40, 80, 80), 40, SKColors.Yellow.WithAlpha(120), 6);
            c.Fill(SKRect.Create(-10, -10, 20, 20), 2, SKColors.White);
        });
        // Two pixels outside the light: faint yellow still reads as strong red, because GetPixel
        // undoes the alpha, whereas a black edge would read dark. Two pixels outside the lamp,
        // below, that dark edge is wanted.
        Assert.InRange(picture.GetPixel(18, 60).Red, 200, 255);
        Assert.InRange(picture.GetPixel(48, 60).Red, 0, 150);
    }

    /// <summary>Posters, tiles and the screens of machines each have a shape of their own.</summary>
    [Theory, InlineData(60, 120), InlineData(120, 60)]
    public void A_place_covers_pictures_of_any_shape_unstretched_and_without_the_board_above(int width, int height)
    {
        // The red strip is the board to be cut off. The blue square is centred in what lies below
        // it: 54 to 74 of 128 across, 32 to 52 between 12 and 72.
        using var place = new Sprite(128, 72, static canvas =>
        {
            canvas.Fill(SKRect.Create(128, 72), 0, SKColors.White);
            canvas.Fill(SKRect.Create(128, 12), 0, SKColors.Red);
            canvas.Fill(SKRect.Create(54, 32, 20, 20), 0, SKColors.Blue);
        });
        using var picture = new SKBitmap(width, height);
        using var canvas = new SKCanvas(picture);
        // What may be used is 128 by 60. Filling 60 by 120 takes a scale of 2 and shows about 30
        // units of the width, enough for the square of 20.
        canvas.Cover(place, width, height, across: 0.5f, below: 12);
        var pixels = picture.Pixels;
        Assert.DoesNotContain(SKColors.Red, pixels);
        Assert.DoesNotContain(SKColors.Empty, pixels);
        var square = Enumerable.Range(0, width * height).Where(i => pixels[i] == SKColors.Blue).ToArray();
        // An index gives its column by remainder and its row by division. As many columns as rows
        // means unstretched; one may be lost to a blended edge.
        Assert.InRange(square.Select(i => i % width).Distinct().Count() - square.Select(i => i / width).Distinct().Count(), -1, 1);
        // Without this, a picture with no blue at all would pass the check above as 0 - 0.
        Assert.NotEmpty(square);
    }
}
