/*
 * Draws the symbols of the reels with canvas calls, centred on the origin, and the striped pole
 * that the whole title shares. Paint picks the painter by letter, and letters without a picture of
 * their own become gilded type. Pole draws only the striped shaft and Mount only the fittings at
 * its ends, so that GlavinShop and GlavinTitle can use them separately or together. The stripes
 * repeat every Turn, and the seamless joins between cells as well as the endless turning rest on
 * that length.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What lies on the barber's shelf. Everything is painted around the middle of its cell.</summary>
static class GlavinSymbols
{
    public static readonly SKColor Navy = Palette.Of(0x14284A),
        Red = Palette.Of(0xD8323A),
        Cream = Palette.Of(0xFFF8EC);

    /// <summary>
    /// Shades for metal and enamel, from light to dark, handed on as gradients.
    /// </summary>
    static readonly SKColor[] Nickel = [SKColors.White, Palette.Of(0xB8C6D6), Palette.Of(0x66788E)],
        Gilt = [Palette.Of(0xFFF6C8), Palette.Of(0xF4BE4A), Palette.Of(0xA86A14)],
        Blue = [Palette.Of(0x6A9AE0), Palette.Of(0x2A5AA8), Palette.Of(0x163462)];

    /// <summary>How far the stripes run until they begin anew. Cells are twice as tall, so three of them make one pole.</summary>
    public const float Turn = 75;

    /// <summary>
    /// The caller owns the state of the canvas: 'B' and the gilded letters leave it shifted and
    /// scaled, so it needs a Save before and a Restore after if more is to be drawn.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wild(canvas, isGold: false);
                break;
            case 'X':
                Wild(canvas, isGold: true);
                break;
            case 'S':
                Moustache(canvas);
                break;
            case 'C':
                Scissors(canvas);
                break;
            case 'M':
                Comb(canvas);
                break;
            case 'B':
                // Shift first, then scale, so that the 6 is not scaled itself. With its foam the
                // brush reaches from -82 to 64, which becomes about -66 to 62.
                canvas.Translate(0, 6);
                canvas.Scale(0.88f);
                Brush(canvas);
                break;
            case 'T':
                Towel(canvas);
                break;
            default:
                Gilded(canvas, letter);
                break;
        }
    }

    static void Wild(SKCanvas canvas, bool isGold)
    {
        // It runs on beyond the cell: several make one pole.
        canvas.Save();
        // Lets the piece stand out 4 beyond a cell of 150 at top and bottom, so that neighbours
        // overlap instead of leaving a seam.
        canvas.ClipRect(SKRect.Create(-40, -79, 80, 158));
        // One Turn more at each end. As a cell is two Turns high, the stripes of the next cell go
        // on in the same phase.
        Pole(canvas, SKRect.Create(-33, -75 - Turn, 66, 150 + 2 * Turn), isGold);
        canvas.Restore();
        // Where two pieces meet, their rings become one.
        foreach (var y in (float[])[-79, 68])
        {
            canvas.FillDown(SKRect.Create(-37, y, 74, 11), 3, Nickel);
            canvas.Stroke($"M-35 {(y < 0 ? y + 12 : y - 1)} H35", Navy, 2);
        }

        // The gold word moves up by 10 to make room for the multiplier below it.
        canvas.LargeText(
            "WILD",
            0,
            isGold ? 8 : 18,
            50,
            Navy,
            isGold
                ? [SKColors.White, Palette.Of(0xFFF0A0), Palette.Of(0xFFB01E)]
                : [SKColors.White, Palette.Of(0xFFE8E0), Palette.Of(0xFF8A8A)]
        );
        if (isGold)
            canvas.LargeText("×2", 0, 54, 42, Navy, Palette.Of(0xFFF6C8), Palette.Of(0xFFB01E));
    }

    /// <summary>A pole or a piece of one, with its light on the left.</summary>
    public static void Pole(SKCanvas canvas, SKRect area, bool isGold)
    {
        canvas.Save();
        canvas.ClipRect(area, antialias: true);
        canvas.Fill(area, 0, isGold ? Palette.Of(0xFFF2B0) : Cream);
        SKColor[] bands = isGold ? [Palette.Of(0xF0A81E), Palette.Of(0xD8323A)] : [Red, Palette.Of(0x2A5AA8)];
        // Bands lie half a Turn apart in alternating colours, so the pattern repeats after 75.
        // Each falls by 0.8 of the width to the left, so bands must begin above the area to fill
        // its upper left corner, and the clip cuts off what sticks out. For a height of 300, i
        // runs from -3 to 9.
        for (var i = -3; i < area.Height / Turn * 2 + 2; i++)
        {
            var y = area.Top + i * Turn / 2;
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{area.Left} {y + area.Width * 0.8f} L{area.Right} {y} V{y + Turn * 0.26f} L{area.Left} {y + area.Width * 0.8f + Turn * 0.26f} Z"
                ),
                bands[(i & 1)],
                bands[(i & 1)]
            );
        }

        // Laid over the finished stripes to make them round: brightest at 0.24 of the width,
        // darkest at the right edge. The stops are fractions, so it fits a pole of any width.
        using (
            var round = SKShader.CreateLinearGradient(
                new SKPoint(area.Left, 0),
                new SKPoint(area.Right, 0),
                [
                    SKColors.Black.WithAlpha(70),
                    SKColors.White.WithAlpha(150),
                    SKColors.White.WithAlpha(0),
                    SKColors.Black.WithAlpha(40),
                    SKColors.Black.WithAlpha(140),
                ],
                [0, 0.24f, 0.42f, 0.7f, 1],
                SKShaderTileMode.Clamp
            )
        )
        using (var paint = new SKPaint { Shader = round })
            canvas.DrawRect(area, paint);
        canvas.Restore();
    }

    /// <summary>A pole on a wall, between two nickel balls.</summary>
    public static void Mount(SKCanvas canvas, SKRect area)
    {
        // Both caps reach 2 into the area and hide the cut ends of a shaft painted before them.
        // The fittings need room outside it: for a width of 44, about 46 above and 40 below.
        canvas.FillDown(SKRect.Create(area.Left - 9, area.Top - 18, area.Width + 18, 20), 6, Nickel);
        canvas.Ball(area.MidX, area.Top - 30, area.Width * 0.36f, Palette.Of(0xC8D4E2));
        canvas.FillDown(SKRect.Create(area.Left - 9, area.Bottom - 2, area.Width + 18, 20), 6, Nickel);
        canvas.Ball(area.MidX, area.Bottom + 28, area.Width * 0.28f, Palette.Of(0xC8D4E2));
    }

    static void Moustache(SKCanvas canvas)
    {
        const string half =
            "M0 -26 C14 -44 38 -42 50 -26 C58 -14 68 -18 64 -30 C62 -38 52 -38 52 -30 C44 -44 62 -56 72 -40 C80 -20 64 8 42 8 C22 8 8 -2 0 -14 Z";
        // One half is drawn and then mirrored by the negative scale. It starts and closes at x =
        // 0, so the halves meet. Restore undoes the mirror before the lettering, which would
        // otherwise be reversed.
        foreach (var side in (int[])[1, -1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.Shape(half, Palette.Of(0x8A5A3A), Palette.Of(0x4A2814), Palette.Of(0x1E0E08));
            canvas.Stroke("M8 -24 C22 -34 36 -30 46 -18 M12 -12 C24 -6 36 -6 46 -10", Palette.Of(0xD8A070).WithAlpha(150), 3);
            canvas.Restore();
        }

        canvas.Shape("M-22 12 C-8 6 8 6 22 12 C10 26 -10 26 -22 12 Z", Palette.Of(0xFF8A8A), Palette.Of(0xC0303A));
        canvas.LargeText("FREE", 0, 58, 50, Navy, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xFFB01E));
    }

    static void Scissors(SKCanvas canvas)
    {
        // Each side has its ring on one side and its blade on the other, so the mirrored pair
        // crosses in the middle. The second lies on top, with a brighter ring, and the screw comes
        // last to cover the crossing.
        foreach (var side in (int[])[1, -1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            using (
                var ring = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 11,
                    Color = side > 0 ? Palette.Of(0xB8222A) : Palette.Of(0xE8444A),
                }
            )
                canvas.DrawOval(32, 44, 15, 18, ring);
            canvas.Shape("M24 30 L-2 2 L-46 -66 C-56 -50 -44 -24 -12 8 L14 36 Z", Nickel);
            canvas.Stroke("M-44 -56 L-6 2", SKColors.White.WithAlpha(200), 3);
            canvas.Restore();
        }

        canvas.Ball(0, 6, 7.5f, Palette.Of(0xE8A83A));
    }

    static void Comb(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-24);
        // Teeth every 8.6, the outer two broader. The last runs from 54.4 to 62.4, inside the
        // back, which ends at 66. The back is painted afterwards and hides the upper 6 of each
        // tooth.
        for (var i = 0; i < 15; i++)
            canvas.FillDown(SKRect.Create(-66 + i * 8.6f, -12, i is 0 or 14 ? 8 : 4.6f, 50), 2, Palette.Of(0xD87A2A), Palette.Of(0x6A2A0E));
        canvas.FillDown(SKRect.Create(-68, -36, 134, 30), 12, Palette.Of(0xFFC070), Palette.Of(0xD8701E), Palette.Of(0x8A3A10));
        foreach (var x in (float[])[-48, -16, 20, 46])
            canvas.Fill(SKRect.Create(x, -30, 17, 13), 6, Palette.Of(0x6A2A0E).WithAlpha(120));
        canvas.Fill(SKRect.Create(-60, -32, 116, 5), 2.5f, SKColors.White.WithAlpha(130));
        canvas.Restore();
    }

    static void Brush(SKCanvas canvas)
    {
        canvas.Shape(
            "M-44 -18 C-52 -56 -22 -70 0 -70 C22 -70 52 -56 44 -18 L24 4 H-24 Z",
            Palette.Of(0xFFF4DC),
            Palette.Of(0xD8B890),
            Palette.Of(0x6A4A38)
        );
        // Hairs fan out from 20 either side of the middle at the foot to 36 at the tip. Foam,
        // collar and handle follow in that order, and the collar hides the lower edge of the hair.
        for (var i = -4; i <= 4; i++)
            canvas.Stroke($"M{i * 5} 0 L{i * 9} -58", Palette.Of(0x6A4A38).WithAlpha(90), 2);
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-30, -52, 17), (-6, -62, 20), (22, -56, 18), (40, -38, 13), (-44, -34, 12)]
        )
            canvas.Ball(x, y, size, Palette.Of(0xE4F0FF));
        canvas.FillDown(SKRect.Create(-27, -2, 54, 13), 4, Gilt);
        canvas.Shape("M-24 11 H24 C14 22 16 30 30 40 C42 50 32 64 0 64 C-32 64 -42 50 -30 40 C-16 30 -14 22 -24 11 Z", Blue);
        canvas.Stroke("M-16 18 C-8 30 -24 38 -26 48", SKColors.White.WithAlpha(150), 5);
    }

    static void Towel(SKCanvas canvas)
    {
        canvas.Shape(
            "M-58 -34 C-58 -46 58 -46 58 -34 L62 46 C40 56 -40 56 -62 46 Z",
            SKColors.White,
            Palette.Of(0xE8EEF6),
            Palette.Of(0xB0BED0)
        );
        foreach (var (y, color) in (ReadOnlySpan<(float, SKColor)>)[(4, Red), (16, Palette.Of(0x2A5AA8)), (28, Red)])
            canvas.Stroke(FormattableString.Invariant($"M-59 {y} C-30 {y + 7} 30 {y + 7} 59 {y}"), color, 7);
        // The rolled upper part comes after the stripes and covers the top edge of the cloth.
        canvas.Shape(
            "M-64 -40 C-64 -60 -44 -62 -40 -50 C-20 -60 40 -62 52 -54 C70 -52 70 -22 54 -22 C20 -14 -30 -16 -52 -22 C-62 -24 -64 -32 -64 -40 Z",
            SKColors.White,
            Palette.Of(0xC8D4E4)
        );
        canvas.Stroke("M54 -46 C40 -46 40 -30 52 -30 C58 -32 58 -40 52 -40", Palette.Of(0x8A9AB4), 3.5f);
        for (var x = -54; x <= 54; x += 12)
            canvas.Stroke($"M{x} 50 v10", Palette.Of(0xD8E0EC), 5);
    }

    /// <summary>Gold leaf on glass, with its shadow on the wall behind.</summary>
    static void Gilded(SKCanvas canvas, char letter)
    {
        // The path is released here when the method ends.
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Translate(-2, -4);
        canvas.Scale(0.94f);
        canvas.Save();
        canvas.Translate(5, 5);
        // The shadow alone is moved by 5; Restore brings the letter itself back to its place.
        canvas.StrokePath(path, Navy, 12);
        canvas.Restore();
        // Strokes lie half outside the letter: 6 of brown, then 4 of gold over it, which leaves a
        // brown rim of 2. The fill then covers the inner halves.
        canvas.StrokePath(path, Palette.Of(0x8A5412), 12);
        canvas.StrokePath(path, Palette.Of(0xFFD76A), 8);
        canvas.FillPath(path, top, foot);
        canvas.Save();
        // Keeps the bright edge and the slanting gleam inside the letter, so only the inner 2.5 of
        // the stroke of 5 shows.
        canvas.ClipPath(path, antialias: true);
        canvas.StrokePath(path, Palette.Of(0xFFF6C8), 5);
        canvas.Shape("M-80 40 L20 -60 L44 -60 L-56 40 Z", SKColors.White.WithAlpha(60), SKColors.White.WithAlpha(60));
        canvas.Restore();
    }
}
