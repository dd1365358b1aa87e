/*
 * Paints the reel symbols as vector drawings around the point (0, 0), with y growing downwards.
 * Paint picks a drawing by the symbol's letter, and letters without one of their own become tiled
 * letters through Tiles. The order of the calls is the only layering, so later shapes cover
 * earlier ones. Methods that move, turn or clip the canvas do so between Save and Restore, so the
 * caller gets it back as it was.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What lies about at the lido. Everything is painted around the middle of its cell.</summary>
static class OlvatrixSymbols
{
    /// <summary>
    /// Static fields are set in the order they are written. Accent has to stand above Orange, which
    /// copies its value; otherwise Orange would get an empty colour in its middle.
    /// </summary>
    public static readonly SKColor Deep = Palette.Of(0x0A2E5C),
        Accent = Palette.Of(0xFF7A3A),
        Skin = Palette.Of(0xF0B888);

    static readonly SKColor[] Orange = [Palette.Of(0xFFC08A), Accent, Palette.Of(0xB83A10)],
        Steel = [Palette.Of(0xF8FCFF), Palette.Of(0xA8BCCC), Palette.Of(0x50687C)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The shift lies outside the scale: y 62 in Diver lands at 62 * 0.8 - 22, about
                // 28, which leaves room for the word. Restore comes first, so WILD is set at full
                // size and in the middle.
                canvas.Save();
                canvas.Translate(4, -22);
                canvas.Scale(0.8f);
                Diver(canvas);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 64, 44, Deep, SKColors.White, Palette.Of(0xFFE0C8), Accent);
                break;
            case 'S':
                Card(canvas);
                break;
            case 'C':
                Cap(canvas);
                break;
            case 'H':
                Whistle(canvas);
                break;
            case 'L':
                Lolly(canvas);
                break;
            case 'R':
                Ring(canvas);
                break;
            default:
                Tiles(canvas, letter);
                break;
        }
    }

    /// <summary>Rolled up in the air, head down.</summary>
    public static void Diver(SKCanvas canvas)
    {
        canvas.Stroke("M-58 -14 C-66 -40 -46 -62 -20 -62 M52 22 C62 40 42 60 18 58", SKColors.White, 5);
        canvas.Stroke("M-18 -26 C10 -52 44 -40 50 -8", Skin.Darker(0.86f), 21);
        canvas.Shape("M-34 -34 C-10 -60 30 -48 34 -22 L4 -2 L-30 0 Z", Palette.Of(0x5A9AE8), Palette.Of(0x1E4EA8));
        canvas.Stroke("M-26 -12 C-42 6 -34 26 -14 30", Skin, 20);
        canvas.Stroke("M50 -8 C48 10 30 16 14 8", Skin, 17);
        canvas.Stroke("M16 8 L34 -12", Skin.Darker(0.92f), 11);
        canvas.Stroke("M-14 10 C2 20 20 18 36 6", Skin, 11);
        // The figure is upside down, so the head is below the body, the cap closes it from
        // beneath, and the mouth at y 14 is above the eyes at 26.
        canvas.Ball(-18, 32, 23, Skin);
        canvas.Shape("M-41 34 C-40 62 4 62 5 34 C-6 40 -30 40 -41 34 Z", Orange);
        canvas.Stroke("M-26 26 v-5 M-12 26 v-5", Deep, 4);
        canvas.Stroke("M-24 14 C-20 10 -14 10 -11 14", Palette.Of(0xA83A20), 3.5f);
    }

    /// <summary>Held up by a judge; the score is written on it.</summary>
    public static void Card(SKCanvas canvas)
    {
        // SKRect.Create takes left, top, width and height, so the board runs from y -62 to 56 and
        // hides the upper 8 units of this handle, which starts at 48.
        canvas.FillDown(SKRect.Create(-8, 48, 16, 26), 4, Palette.Of(0xD8A060), Palette.Of(0x7A4A1E));
        canvas.FillDown(SKRect.Create(-70, -62, 140, 118), 14, Palette.Of(0x3A8AD8), Palette.Of(0x12408A));
        canvas.FillDown(SKRect.Create(-62, -54, 124, 102), 9, SKColors.White, Palette.Of(0xE4EEF6));
        canvas.FillDown(SKRect.Create(-62, -54, 124, 42), 9, Orange);
        canvas.LargeText("FREE", 0, -21, 36, Deep, SKColors.White, Palette.Of(0xFFF0D8));
        canvas.FillDown(SKRect.Create(-56, -6, 112, 48), 7, Palette.Of(0x123A70), Palette.Of(0x1E5AA0));
        foreach (var side in (int[])[-1, 1])
            canvas.Ball(side * 70, 6, 13, Skin);
    }

    static void Cap(SKCanvas canvas)
    {
        canvas.Shape(
            "M-62 26 C-66 -46 -20 -64 8 -60 C46 -56 64 -20 60 26 C30 42 -34 42 -62 26 Z",
            Palette.Of(0xFF8AA8),
            Palette.Of(0xE0245A),
            Palette.Of(0x8A0E38)
        );
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-30, -18, 15), (8, -36, 16), (34, -6, 14), (-4, 6, 15)])
        {
            // Five petals stand 72 degrees apart. For size 16 they sit 10.6 out with radius 8, so
            // neighbours, about 12.4 apart, overlap; the yellow middle comes last to cover where
            // they meet.
            for (var i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
                canvas.Ball(x + cos * size * 0.66f, y + sin * size * 0.66f, size * 0.5f, SKColors.White);
            }

            canvas.Ball(x, y, size * 0.42f, Palette.Of(0xFFD83A));
        }

        canvas.Stroke("M-62 26 C-34 42 30 42 60 26", Palette.Of(0xFFB8CC), 9);
        canvas.Stroke("M-54 34 C-46 62 -18 68 -4 60", Palette.Of(0xE0245A), 7);
        canvas.Ball(-2, 60, 8, Palette.Of(0xFFD83A));
    }

    static void Whistle(SKCanvas canvas)
    {
        canvas.Stroke("M-34 14 C-70 -10 -62 -58 -18 -60 C20 -62 30 -40 16 -30", Accent, 7);
        canvas.Shape("M-20 -22 H66 V4 H38 C44 40 18 62 -14 58 C-44 54 -58 28 -48 2 C-44 -12 -34 -20 -20 -22 Z", Steel);
        canvas.FillDown(SKRect.Create(10, -20, 24, 12), 3, Deep, Palette.Of(0x3A5A7A));
        canvas.FillDown(SKRect.Create(-32, 2, 40, 40), 20, Palette.Of(0x50687C), Palette.Of(0xC8D8E4));
        canvas.Ball(-10, 26, 11, Accent);
        canvas.Fill(SKRect.Create(38, -17, 22, 5), 2, SKColors.White.WithAlpha(200));
    }

    static void Lolly(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(16);
        canvas.FillDown(SKRect.Create(-8, 38, 16, 38), 7, Palette.Of(0xF8E0B0), Palette.Of(0xB88A4A));
        using var ice = SKPath.ParseSvgPathData("M-32 44 V-34 C-32 -80 32 -80 32 -34 V44 C32 50 -32 50 -32 44 Z");
        using var bite = SKPath.ParseSvgPathData("M44 -80 H0 A11 11 0 0 0 8 -58 A11 11 0 0 0 20 -42 A11 11 0 0 0 44 -34 Z");
        // The stick is painted before the clips, which would cut it off at the ice's lower edge.
        // The first clip keeps to the ice and the second takes out the bite; both last until
        // Restore.
        canvas.ClipPath(ice, antialias: true);
        canvas.ClipPath(bite, SKClipOperation.Difference, antialias: true);
        canvas.FillPath(ice, Palette.Of(0xC8F08A), Palette.Of(0x4AC03A), Palette.Of(0x1A8A3A));
        canvas.Shape(
            "M-32 -12 V-34 C-32 -80 32 -80 32 -34 V-12 C20 -4 10 -18 0 -10 C-12 -2 -20 -16 -32 -12 Z",
            Palette.Of(0xFFE28A),
            Palette.Of(0xFFA82E)
        );
        foreach (var x in (float[])[-13, 13])
            canvas.FillDown(SKRect.Create(x - 4, -42, 8, 76), 4, SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(30));
        // Half of the 9 wide line falls inside the bite and is clipped away, so 4.5 units show as
        // a rim along the bitten edge.
        canvas.StrokePath(bite, Palette.Of(0xFFF2C0), 9);
        canvas.Restore();
    }

    static void Ring(SKCanvas canvas)
    {
        // The two circles run in opposite directions, so under Skia's default winding rule they
        // cancel out in the middle and leave a hole of radius 26.
        using var outer = SKPath.ParseSvgPathData(
            "M-62 0 A62 62 0 1 0 62 0 A62 62 0 1 0 -62 0 Z M-26 0 A26 26 0 1 1 26 0 A26 26 0 1 1 -26 0 Z"
        );
        canvas.FillPath(outer, SKColors.White, Palette.Of(0xC8DCEC));
        canvas.Save();
        canvas.ClipPath(outer, antialias: true);
        for (var i = 0; i < 4; i++)
        {
            // Save inside the loop keeps each turn from adding to the last: the wedges stand at
            // 20, 110, 200 and 290 degrees. They reach out to 90, but the clip set before the loop
            // trims them to the ring.
            canvas.Save();
            canvas.RotateDegrees(20 + i * 90);
            canvas.Shape("M0 0 L90 -34 V34 Z", Accent, Palette.Of(0xD84A16));
            canvas.Restore();
        }

        canvas.LineGlow(SKRect.Create(-60, -60, 120, 120), 60, SKColors.Black.WithAlpha(90), 10, 7);
        canvas.Restore();
        canvas.Stroke("M-48 -18 C-42 -38 -24 -50 -4 -52", SKColors.White.WithAlpha(210), 7);
    }

    /// <summary>Laid into the pool's floor.</summary>
    static void Tiles(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        // The fill covers the inner half of this outline, so 6.5 of its 13 units stay visible as a
        // white edge.
        canvas.StrokePath(path, SKColors.White, 13);
        canvas.FillPath(path, top.Lighter(0.12f), foot);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // One counter serves both directions, which makes the grid square. It runs from -76 to 67,
        // twelve lines each way, 2 wide with 11 of tile between; the clip cuts them to the letter.
        for (var at = -76f; at < 80; at += 13)
        {
            canvas.Fill(SKRect.Create(at, -80, 2, 160), 0, SKColors.White.WithAlpha(120));
            canvas.Fill(SKRect.Create(-80, at, 160, 2), 0, SKColors.White.WithAlpha(120));
        }

        canvas.Restore();
    }
}
