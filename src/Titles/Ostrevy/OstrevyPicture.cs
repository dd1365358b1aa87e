/*
 * Paints the lobby picture in layers from back to front: the club with its stage lit, a glow with
 * rays, neon notes, the saxophone and a few stars. The saxophone has no fixed outline: Ribs gives
 * points and half widths along its middle, At runs a smooth curve through them, and Horn turns
 * that curve into a filled shape. Saxophone calls Horn several times for the shading, then adds
 * mouthpiece, bell and keys at places that have to agree with Ribs.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The title's picture for the lobby: a saxophone in the light of the club.</summary>
static class OstrevyPicture
{
    /// <summary>The horn's middle line from the mouthpiece to the bell, and how wide it is on either side.</summary>
    static readonly Vector3[] Ribs =
    [
        new(84, -70, 4),
        new(66, -82, 4.5f),
        new(46, -80, 5.5f),
        new(37, -62, 7),
        new(30, -30, 9),
        new(20, 8, 11.5f),
        new(8, 44, 14.5f),
        new(-14, 68, 18),
        new(-42, 64, 21),
        new(-58, 38, 23),
        new(-60, 10, 26),
        new(-64, -12, 33),
        new(-70, -28, 43),
    ];

    public static void Paint(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(OstrevyClub.Picture(true), width, height, 0.03f);
        // From here on nothing depends on width and height; all is drawn around the point 0, 0.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, Palette.Of(0x5A7AFF).WithAlpha(210), 30);
        canvas.Rays(0, 0, 14, 150, 0.07f, Palette.Of(0xFFD0F4).WithAlpha(60));
        canvas.Translate(7, 4);
        canvas.Scale(0.94f);
        canvas.Neon("M-28 -56 L-28 -92 L2 -98 L2 -64 M-28 -84 L2 -90", Palette.Of(0xFF4AB0), 3.5f);
        canvas.Neon("M64 70 L64 30 C72 40 84 42 82 56", Palette.Of(0x3AD8FF), 3.5f);
        // The heads of the notes, each 7 to the left of its stem's lower end: -35 for the stem at
        // -28.
        foreach (var (x, y, color) in (ReadOnlySpan<(float, float, uint)>)[(-35, -55, 0xFF4AB0), (-5, -63, 0xFF4AB0), (57, 71, 0x3AD8FF)])
            canvas.Ball(x, y, 8, Palette.Of(color));
        // Rim takes the painter itself and makes the ink outline from it; the saxophone proper
        // then goes on top.
        canvas.Rim(OstrevySymbols.Ink, Saxophone, 2.5f);
        Saxophone(canvas);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-84, -52, 17), (24, -44, 12), (-34, 72, 13)])
            canvas.Star(x, y, 4, size, size / 6, SKColors.White);
    }

    static void Saxophone(SKCanvas canvas)
    {
        // Each layer is lighter and lies within the one before. Counted in half widths, the edges
        // are aside - share and aside + share: -1 to 1, -0.94 to 0.78, -0.82 to 0.42 and -0.68 to
        // -0.16.
        Horn(canvas, 1, 0, Palette.Of(0x8A4408));
        Horn(canvas, 0.86f, -0.08f, Palette.Of(0xD8860E));
        Horn(canvas, 0.62f, -0.2f, Palette.Of(0xFFBE2E));
        Horn(canvas, 0.26f, -0.42f, Palette.Of(0xFFF2B0));
        canvas.Stroke("M85 -69 L72 -79", Palette.Of(0x1A1430), 11);
        canvas.Save();
        // The last rib's place; its half width of 43 fits the opening's 44. Whoever moves that rib
        // has to move this, too.
        canvas.Translate(-70, -28);
        canvas.RotateDegrees(-12);
        canvas.Shape("M-44 0 a44 15 0 1 0 88 0 a44 15 0 1 0 -88 0", Palette.Of(0xFFF2B0), Palette.Of(0xE8960E));
        canvas.Shape("M-37 1 a37 10.5 0 1 0 74 0 a37 10.5 0 1 0 -74 0", Palette.Of(0x3A1204), Palette.Of(0xB85A0A));
        canvas.Restore();
        canvas.Stroke("M46 -36 L30 34", Palette.Of(0xB86A0A), 3);
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(31, -40, 7), (27, -20, 7.5f), (22, 1, 8), (16, 23, 8.5f), (-48, 44, 10)]
        )
        {
            canvas.Ball(x, y, size + 2, Palette.Of(0xA85A08));
            canvas.Ball(x, y, size, Palette.Of(0xFFF0D8));
        }
    }

    /// <param name="share">Of the whole width.</param>
    /// <param name="aside">How far to one side, as a share of the width.</param>
    static void Horn(SKCanvas canvas, float share, float aside, SKColor color)
    {
        const int steps = 8;
        var (left, right) = (new List<SKPoint>(), new List<SKPoint>());
        for (var i = 0; i < (Ribs.Length - 1) * steps; i++)
        {
            var (here, next) = (At(i / (float)steps), At((i + 1) / (float)steps));
            // Two equal points in a row would have no direction and give NaN, so neighbouring ribs
            // must differ.
            var way = Vector2.Normalize(new Vector2(next.X - here.X, next.Y - here.Y));
            var side = new Vector2(-way.Y, way.X) * here.Z;
            left.Add(new SKPoint(here.X + side.X * (aside + share), here.Y + side.Y * (aside + share)));
            right.Add(new SKPoint(here.X + side.X * (aside - share), here.Y + side.Y * (aside - share)));
        }

        // The outline goes down one side and back up the other; without the reversal it would
        // cross itself.
        right.Reverse();
        using var builder = new SKPathBuilder();
        builder.MoveTo(left[0]);
        foreach (var point in left.Skip(1).Concat(right))
            builder.LineTo(point);
        builder.Close();
        using var path = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(path, paint);
    }

    /// <summary>A point of the smooth line through all ribs.</summary>
    static Vector3 At(float place)
    {
        // The end of the line, place 12, still belongs to the last piece: i is 11 and t is 1.
        var i = Math.Min((int)place, Ribs.Length - 2);
        var t = place - i;
        var (a, b, c, d) = (Ribs[Math.Max(i - 1, 0)], Ribs[i], Ribs[i + 1], Ribs[Math.Min(i + 2, Ribs.Length - 1)]);
        // A Catmull-Rom curve: t = 0 gives b and t = 1 gives c, so it meets each rib exactly. The
        // half width in Z is smoothed along with the place. At both ends the missing neighbour is
        // replaced by the end rib itself.
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
