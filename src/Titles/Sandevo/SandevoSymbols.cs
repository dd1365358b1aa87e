/*
 * Paints the symbols of the game around the origin, and holds the colours and heads that the
 * larger pictures share. Paint picks the painter by letter, and letters without a picture of their
 * own become clear glass in Clear. Each painter works from back to front, so the order of its
 * calls is part of the drawing. Queen and Princess add only shoulders, and a veil for the
 * princess, to QueenHead and PrincessHead, which also serve the full-length figures. Mirror takes
 * a painter as an argument, so that a figure can look out of it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Who lives in the glass palace, and what is blown there.</summary>
static class SandevoSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x3A1430),
        Ice = Palette.Of(0x7EE4F8);

    /// <summary>
    /// Both run from light to dark, and code below picks single shades by index, such as Gold[2]
    /// for a dark edge. The arrays are shared by all who draw with them, so don't write into them.
    /// </summary>
    public static readonly SKColor[] Glass = [Palette.Of(0xF4FEFF), Palette.Of(0x8AE4FA), Palette.Of(0x2E9AC8)],
        Gold = [Palette.Of(0xFFF4C0), Palette.Of(0xF0B040), Palette.Of(0x9A5A1A)];

    /// <summary>
    /// The moves made here and in Clear are not undone, so a caller that goes on drawing must save
    /// and restore the canvas itself.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                canvas.Translate(0, 3);
                Mirror(canvas, null);
                break;
            case 'S':
                Rose(canvas);
                break;
            case 'B':
                Key(canvas);
                break;
            case 'N':
                canvas.Translate(0, 4);
                // The middle ball of the crown reaches up to -74 - 5.5 = -79.5; scaled by 0.9 and
                // moved by 4 it ends near -67.6. The move comes first and is therefore not scaled.
                canvas.Scale(0.9f);
                Queen(canvas);
                break;
            case 'P':
                Princess(canvas);
                break;
            case 'C':
                Camel(canvas);
                break;
            case 'G':
                Pipe(canvas);
                break;
            default:
                Clear(canvas, letter);
                break;
        }
    }

    /// <summary>On its feet in the sand.</summary>
    /// <param name="inside">Whoever looks out of it; nobody shows the sky.</param>
    public static void Mirror(SKCanvas canvas, Action<SKCanvas>? inside)
    {
        canvas.Shape("M-62 68 C-40 50 40 50 62 68 Z", Palette.Of(0xFFE0A0), Palette.Of(0xD8904A));
        // The legs are stroked twice, dark at width 8 and then lighter at 4, which leaves a dark
        // rim of 2 on either side.
        canvas.Stroke("M-34 34 L-44 64 M34 34 L44 64", Gold[2], 8);
        canvas.Stroke("M-34 34 L-44 62 M34 34 L44 62", Gold[1], 4);
        const string outline = "M0 -70 C34 -70 44 -40 44 -8 C44 30 30 54 0 54 C-30 54 -44 30 -44 -8 C-44 -40 -34 -70 0 -70 Z";
        canvas.Shape(outline, Gold);
        canvas.Save();
        // The glass is the frame's own outline made smaller, so gold stays visible around it.
        // Moving it up by 1 evens the rim: 8.8 at the top, where the edge goes from -70 to -61.2,
        // and 8.6 at the foot.
        canvas.Translate(0, -1);
        canvas.Scale(0.83f, 0.86f);
        canvas.Shape(
            outline,
            inside is null
                ? [Palette.Of(0xFFF4D0), Palette.Of(0xA8F0FF), Palette.Of(0x3AA8D8)]
                : [Palette.Of(0xFFC8D8), Palette.Of(0xB85A8A), Palette.Of(0x5A2448)]
        );
        // The clip is set under the same scale as the glass and so fits it exactly. It cuts off
        // shoulders that reach below the mirror and the ends of the glints.
        using (var path = SKPath.ParseSvgPathData(outline))
            canvas.ClipPath(path, antialias: true);
        if (inside is not null)
        {
            canvas.Translate(0, 4);
            canvas.Scale(0.86f);
            // The painter must leave the canvas as it found it, because the scale is taken back by
            // its inverse on the next line and not by Restore.
            inside(canvas);
            canvas.Scale(1 / 0.86f);
        }

        // The glints go over whoever is inside, and are fainter then, 70 instead of 150, so that
        // the face stays readable.
        canvas.Shape(
            "M-50 -20 L6 -80 L24 -80 L-50 4 Z M-50 24 L44 -76 L52 -70 L-50 38 Z",
            SKColors.White.WithAlpha(inside is null ? (byte)150 : (byte)70)
        );
        // Ends the clip as well as the scale; the bead on top lies outside the glass and would
        // otherwise be cut away.
        canvas.Restore();
        canvas.Ball(0, -70, 8, Ice);
    }

    static void Rose(SKCanvas canvas)
    {
        canvas.Stroke("M0 20 C-4 40 6 52 0 68", Palette.Of(0x3AB88A), 7);
        canvas.Shape(
            "M0 48 C20 30 42 34 46 44 C34 58 14 60 0 48 Z M0 56 C-18 40 -36 42 -42 52 C-32 64 -12 66 0 56 Z",
            Palette.Of(0xB8FFE4),
            Palette.Of(0x2EA880)
        );
        // Three rings of 6, 5 and 4 petals, the largest first so that the smaller ones lie on top.
        // The petals of a ring are 60, 72 or 90 degrees apart, each ring is turned 34 degrees
        // further, and the sizes are 1, 0.72 and 0.44.
        for (var ring = 0; ring < 3; ring++)
        for (var i = 0; i < 6 - ring; i++)
        {
            canvas.Save();
            canvas.Translate(0, -16);
            // Turns about the heart of the flower at (0, -16), since the move comes before it. The
            // petals meet there in points, which the yellow ball covers at the end.
            canvas.RotateDegrees(i * 360f / (6 - ring) + ring * 34);
            var size = 1 - ring * 0.28f;
            canvas.Scale(size);
            canvas.Shape(
                "M0 0 C-30 -14 -34 -50 0 -56 C34 -50 30 -14 0 0 Z",
                Palette.Of(0xFFE4F0),
                ring % 2 == 0 ? Palette.Of(0xFF7AB0) : Palette.Of(0xF04A8A),
                Palette.Of(0xA81E5A)
            );
            canvas.Stroke("M-14 -40 C-6 -50 6 -50 14 -42", SKColors.White.WithAlpha(170), 3);
            canvas.Restore();
        }

        canvas.Ball(0, -16, 9, Palette.Of(0xFFE08A));
    }

    public static void Key(SKCanvas canvas)
    {
        canvas.Save();
        // The key is drawn upright and tilted as a whole, so all coordinates below are those of
        // the upright key.
        canvas.RotateDegrees(32);
        canvas.FillDown(SKRect.Create(-7, -14, 14, 80), 6, Glass);
        canvas.FillDown(SKRect.Create(4, 34, 26, 11), 3, Glass);
        canvas.FillDown(SKRect.Create(4, 52, 20, 11), 3, Glass);
        // Three rings about (0, -39) make the round glass of the handle: dark and wide, lighter
        // and narrower, then a thin light moved by 1 to the upper left.
        canvas.Line(SKRect.Create(-27, -66, 54, 54), 27, Glass[2], 14);
        canvas.Line(SKRect.Create(-27, -66, 54, 54), 27, Glass[1], 8);
        canvas.Line(SKRect.Create(-28, -67, 54, 54), 27, Glass[0], 2.5f);
        canvas.Star(0, -39, 5, 14, 6, Gold[1]);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, -74), (-33, -48), (33, -48)])
            canvas.Ball(x, y, 7, Palette.Of(0xFF7AB0));
        canvas.Stroke("M-3 -8 V58", SKColors.White.WithAlpha(200), 3);
        canvas.Restore();
    }

    public static void Queen(SKCanvas canvas)
    {
        canvas.Shape("M-50 68 C-50 34 -20 30 0 30 C20 30 50 34 50 68 Z", Palette.Of(0xB85A8A), Palette.Of(0x5A2448));
        QueenHead(canvas);
    }

    /// <summary>
    /// Expects the body to be on the canvas already, because the necklace at the end lies over it.
    /// The crown comes after hair and face, so its lower edge covers the hairline.
    /// </summary>
    public static void QueenHead(SKCanvas canvas)
    {
        canvas.Shape(
            "M-44 30 C-56 -10 -48 -52 0 -54 C48 -52 56 -10 44 30 C30 40 -30 40 -44 30 Z",
            Palette.Of(0x5A2A4A),
            Palette.Of(0x24101E)
        );
        canvas.Shape(
            "M-27 -24 C-27 -46 27 -46 27 -24 C28 8 14 30 0 30 C-14 30 -28 8 -27 -24 Z",
            Palette.Of(0xFFE0C4),
            Palette.Of(0xE8A888)
        );
        canvas.Shape("M-40 -34 L-46 -70 L-24 -50 L0 -76 L24 -50 L46 -70 L40 -34 C20 -44 -20 -44 -40 -34 Z", Glass);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-46, -71), (0, -74), (46, -71)])
            canvas.Ball(x, y, 5.5f, Palette.Of(0xFFC83A));
        // Only the right eye, brow and earring are given; Twice provides the left ones.
        canvas.Twice(static c =>
        {
            c.Shape("M5 -12 C10 -20 20 -18 23 -11 C18 -6 10 -6 5 -12 Z", SKColors.White);
            c.Fill(SKRect.Create(10, -16, 8, 9), 4, Palette.Of(0x1E6A8A));
            c.Stroke("M5 -21 Q14 -28 24 -20", Ink, 3.5f);
            c.Ball(31, 10, 5, Ice);
        });
        canvas.Shape("M-9 14 C-4 9 4 9 9 14 C4 21 -4 21 -9 14 Z", Palette.Of(0xF0405A), Palette.Of(0xA81838));
        // The beads hang in a curve: the middle one at y = 43, its neighbours at 41.2 and the
        // outer ones at 43 - 4 * 1.8 = 35.8.
        for (var i = -2; i < 3; i++)
            canvas.Ball(i * 11, 43 - i * i * 1.8f, 5, Ice);
    }

    public static void Princess(SKCanvas canvas)
    {
        canvas.Shape(
            "M-62 66 C-60 0 -54 -60 0 -64 C54 -60 60 0 62 66 Z",
            Palette.Of(0xFFE0EC).WithAlpha(230),
            Palette.Of(0xFF9AC0).WithAlpha(220)
        );
        canvas.Shape("M-38 68 C-38 40 -16 34 0 34 C16 34 38 40 38 68 Z", Palette.Of(0xFFF4D8), Palette.Of(0xF0B868));
        PrincessHead(canvas);
    }

    /// <summary>
    /// Hair, face, fringe and band must keep this order: the fringe falls over the forehead, and
    /// the band lies over the fringe.
    /// </summary>
    public static void PrincessHead(SKCanvas canvas)
    {
        canvas.Shape(
            "M-37 34 C-46 -10 -40 -50 0 -52 C40 -50 46 -10 37 34 C26 24 -26 24 -37 34 Z",
            Palette.Of(0xFFC07A),
            Palette.Of(0xC86A2E)
        );
        canvas.Shape(
            "M-26 -18 C-26 -38 26 -38 26 -18 C27 12 13 30 0 30 C-13 30 -27 12 -26 -18 Z",
            Palette.Of(0xFFEAD6),
            Palette.Of(0xF4BC9C)
        );
        canvas.Shape(
            "M-27 -16 C-24 -42 0 -44 10 -36 C2 -28 -14 -24 -27 -16 Z M27 -16 C24 -38 14 -42 4 -38 C10 -28 18 -22 27 -16 Z",
            Palette.Of(0xFFC07A),
            Palette.Of(0xD87A3A)
        );
        canvas.Stroke("M-32 -40 C-16 -54 16 -54 32 -40", Gold[1], 6);
        canvas.Ball(0, -51, 7, Palette.Of(0xFF5A9A));
        canvas.Twice(static c =>
        {
            // White, iris and glint are stacked, each smaller than the one before, so a later one
            // never hides an earlier one entirely.
            c.Fill(SKRect.Create(6, -12, 14, 15), 7, SKColors.White);
            c.Fill(SKRect.Create(8, -9, 10, 12), 5, Palette.Of(0x6A3AA0));
            c.Fill(SKRect.Create(10, -8, 4, 4), 2, SKColors.White);
            c.Fill(SKRect.Create(14, 8, 10, 6), 3, Palette.Of(0xFF8AA0).WithAlpha(150));
        });
        canvas.Stroke("M-8 15 Q0 23 8 15", Palette.Of(0xC83A5A), 3.6f);
    }

    static void Camel(SKCanvas canvas)
    {
        // Neck, ears and head are separate shapes with the same three shades; the head comes last
        // and covers where they join.
        SKColor[] hide = [SKColors.White, Palette.Of(0xF4ECE4), Palette.Of(0xC8B4B0)];
        canvas.Shape("M-34 70 C-30 34 -22 8 -14 -12 L14 -6 C16 24 26 44 34 70 Z", hide);
        canvas.Shape("M-30 -40 C-40 -62 -22 -70 -16 -50 Z M10 -48 C12 -70 30 -66 24 -44 Z", hide);
        canvas.Shape("M-34 -28 C-28 -58 16 -60 30 -38 C46 -32 68 -18 64 0 C58 16 34 14 22 6 C0 14 -36 6 -34 -28 Z", hide);
        canvas.Shape("M40 -10 C54 -14 68 -8 64 2 C58 14 40 12 34 4 Z", Palette.Of(0xFFDCD4), Palette.Of(0xD8A09A));
        canvas.Fill(SKRect.Create(52, -12, 6, 5), 2.5f, Ink);
        canvas.Stroke("M38 3 Q50 8 62 2", Ink, 3);
        canvas.Fill(SKRect.Create(2, -36, 14, 13), 6.5f, Ink);
        canvas.Fill(SKRect.Create(9, -34, 5, 5), 2.5f, SKColors.White);
        canvas.Stroke("M-2 -38 Q10 -46 20 -36", Palette.Of(0x8A6A6A), 4);
        canvas.Stroke("M-32 -24 L32 -4 M22 -42 L26 8", Palette.Of(0xE0407A), 5);
        // Four tassels, 13 apart, hang at heights that alternate by 4. Each bead is drawn after
        // its thread and hides the upper end, which starts 4 below the bead's centre.
        for (var i = 0; i < 4; i++)
        {
            canvas.Stroke($"M{-22 + i * 13} {18 + i % 2 * 4} v14", Palette.Of(0x2EA8C8), 6);
            canvas.Ball(-22 + i * 13, 14 + i % 2 * 4, 5, Gold[1]);
        }
    }

    static void Pipe(SKCanvas canvas)
    {
        canvas.Stroke("M-62 58 L14 -8", Palette.Of(0x4A3A44), 11);
        canvas.Stroke("M-62 57 L12 -8", Palette.Of(0xC8C0CC), 4);
        canvas.Stroke("M-64 60 L-46 44", Gold[1], 14);
        canvas.Glow(SKRect.Create(-4, -64, 76, 76), 38, Palette.Of(0xFF8A2A).WithAlpha(190), 10);
        // The gradient's centre is 8 left of and 8 above that of the circle, so the hottest spot
        // sits off the middle. On the upper left the edge is only about 28 of the 50 away and
        // still orange; the blue of cooled glass appears at the lower right.
        using (
            var shader = SKShader.CreateRadialGradient(
                new SKPoint(26, -36),
                50,
                [Palette.Of(0xFFFCD8), Palette.Of(0xFFB43A), Palette.Of(0xF0502A), Palette.Of(0x8AE4FA)],
                [0, 0.4f, 0.75f, 1],
                SKShaderTileMode.Clamp
            )
        )
        using (var paint = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawCircle(34, -28, 39, paint);
        canvas.Fill(SKRect.Create(14, -56, 22, 12), 6, SKColors.White.WithAlpha(200));
    }

    /// <summary>One can look through them; only the edge has a colour.</summary>
    static void Clear(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter, 130);
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Translate(0, -3);
        // Strokes lie half outside the outline, and the fill covers their inner halves. What
        // remains is 2.5 of light blue next to the letter and 2.5 of dark blue around it.
        canvas.StrokePath(path, Palette.Of(0x2E9AC8), 10);
        canvas.StrokePath(path, Ice, 5);
        canvas.FillPath(path, top.Lighter(0.72f), top.Lighter(0.3f), foot);
        canvas.Save();
        // Keeps the two slanting glints, which run far past the letter, inside its shape.
        canvas.ClipPath(path, antialias: true);
        canvas.Shape("M-80 -10 L60 -90 L90 -70 L-80 24 Z M-80 40 L80 -50 L80 -34 L-80 56 Z", SKColors.White.WithAlpha(130));
        canvas.Restore();
    }
}
