/*
 * Paints the symbols of the reels and supplies the chalk line that the whole title is drawn with.
 * Paint picks a picture by its letter and falls back to Written, which chalks the letter itself.
 * The pictures are laid out around (0, 0), so whoever calls them places the canvas first; a method
 * that moves or clips it puts it back before it returns. Draw also serves ExampleRoom and
 * ExampleTitle, and Stick is shared with the picture of the title.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What lies on the teacher's desk, and what is written on the board.</summary>
static class ExampleSymbols
{
    /// <summary>
    /// Used for captions and for the marks on the set square, and handed by ExampleTheme to its
    /// base class.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x14241C);

    static readonly SKColor Chalk = Palette.Of(0xFFFDF0);

    /// <summary>
    /// Three tones from light to dark, passed whole to the fills. Handle, slate and abacus share
    /// Wood, so an element changed here changes in all of them.
    /// </summary>
    static readonly SKColor[] Wood = [Palette.Of(0xE8B070), Palette.Of(0xB07838), Palette.Of(0x6A4018)],
        Brass = [Palette.Of(0xFFF4B8), Palette.Of(0xF2BC42), Palette.Of(0x9A5E10)];

    /// <summary>
    /// A letter without a case of its own still gets a picture, through the default branch; a new
    /// painted symbol needs a case here.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                PieceOfChalk(canvas);
                break;
            case 'S':
                Bell(canvas);
                break;
            case 'M':
                Sum(canvas);
                break;
            case 'D':
                PaperPlane(canvas);
                break;
            case 'H':
                Abacus(canvas);
                break;
            case 'L':
                Inkwell(canvas);
                break;
            case 'P':
                SetSquare(canvas);
                break;
            default:
                Written(canvas, letter);
                break;
        }
    }

    /// <summary>A line as chalk draws it: broken, and never quite even.</summary>
    public static void Draw(SKCanvas canvas, string way, SKColor color, float width)
    {
        // Parsed for this one call and released after it; the other overload does the drawing.
        using var path = SKPath.ParseSvgPathData(way);
        Draw(canvas, path, color, width);
    }

    /// <summary>
    /// Draws the path twice: a pale stroke one and a half times as wide, then the line itself. The
    /// path stays the caller's and is not disposed here, which lets Written use it again
    /// afterwards.
    /// </summary>
    public static void Draw(SKCanvas canvas, SKPath path, SKColor color, float width)
    {
        // Cuts the path into pieces of about 5 and shifts them by up to 1.4. The last number is a
        // fixed seed, so a line looks the same each time, and its difference from the 9 below
        // keeps dust and line from bending alike. The shift does not grow with the width, so thin
        // lines look rougher.
        using var rough = SKPathEffect.CreateDiscrete(5, 1.4f, 3);
        using var dust = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeWidth = width * 1.5f,
            Color = color.WithAlpha(70),
            PathEffect = rough,
        };
        canvas.DrawPath(path, dust);
        using var other = SKPathEffect.CreateDiscrete(4, 1.1f, 9);
        using var line = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeWidth = width,
            Color = color,
            PathEffect = other,
        };
        canvas.DrawPath(path, line);
    }

    static void PieceOfChalk(SKCanvas canvas)
    {
        // The yellow stick is last in the list, so it lies over the blue and the pink one.
        foreach (var (x, turn, color) in (ReadOnlySpan<(float, float, uint)>)[(-30, -24, 0x7AD0FF), (30, 24, 0xFF8AB0), (0, 0, 0xFFE05A)])
        {
            // Without saving and restoring, the shift and turn of one stick would carry over to
            // the next.
            canvas.Save();
            // Moving before turning makes the stick turn about its own middle, not about the
            // middle of the symbol.
            canvas.Translate(x, -14);
            canvas.RotateDegrees(turn);
            Stick(canvas, Palette.Of(color));
            canvas.Restore();
        }

        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(46, 20, 13), (-52, -42, 11), (60, -14, 8)])
            canvas.Star(x, y, 4, size, size / 3, Palette.Of(0xFFF0A0));
        canvas.LargeText("WILD", 0, 58, 48, Ink, SKColors.White, Palette.Of(0xFFF8C8), Palette.Of(0xFFD04A));
    }

    /// <summary>Upright, with a worn tip.</summary>
    public static void Stick(SKCanvas canvas, SKColor color)
    {
        // Stands around (0, 0) with its tip up; the callers move and turn the canvas first.
        canvas.Shape(
            "M-15 48 L-15 -36 C-13 -48 -4 -54 6 -52 C14 -48 15 -42 15 -34 L15 48 C10 56 -10 56 -15 48 Z",
            color.Lighter(0.45f),
            color,
            color.Darker(0.68f)
        );
        canvas.Shape("M-13 -36 C-11 -47 -3 -51 6 -49 C12 -45 12 -38 4 -34 C-4 -31 -12 -31 -13 -36 Z", SKColors.White.WithAlpha(190));
        canvas.Stroke("M-8 -24 L-8 40", SKColors.White.WithAlpha(150), 4);
    }

    static void Bell(SKCanvas canvas)
    {
        // The handle ends at -32 and the dome begins at -40, so the dome, painted next, hides the
        // joint.
        canvas.FillDown(SKRect.Create(-8, -72, 16, 40), 7, Wood);
        canvas.Shape("M0 -40 C34 -38 36 -8 42 18 C46 28 54 34 58 40 L-58 40 C-54 34 -46 28 -42 18 C-36 -8 -34 -38 0 -40 Z", Brass);
        canvas.Stroke("M-46 26 L46 26", Palette.Of(0x9A5E10), 3.5f);
        canvas.Stroke("M-22 -20 C-28 -4 -28 8 -33 20", SKColors.White.WithAlpha(210), 7);
        canvas.LargeText("FREE", 0, 56, 50, Ink, SKColors.White, Palette.Of(0xFFF4B0), Palette.Of(0xFFC03A));
    }

    /// <summary>A slate with a sum that nobody has answered yet.</summary>
    static void Sum(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-70, -54, 140, 112), 9, Wood);
        canvas.FillDown(SKRect.Create(-58, -42, 116, 88), 4, Palette.Of(0x2E3E4A), Palette.Of(0x141E26));
        // The strokes spell 3 + 4, and the next call adds the equals sign.
        Draw(
            canvas,
            "M-46 -24 L-30 -24 L-40 -12 C-28 -10 -30 6 -46 2 M-20 -10 L-6 -10 M-13 -17 L-13 -3 M18 4 L18 -26 L4 -8 L24 -8",
            Chalk,
            4
        );
        Draw(canvas, "M-44 20 L-28 20 M-44 30 L-28 30", Palette.Of(0x8AE0FF), 4);
        canvas.LargeText("?", 14, 38, 46, Ink, Palette.Of(0xFFF0A0), Palette.Of(0xFFC03A));
    }

    static void PaperPlane(SKCanvas canvas)
    {
        canvas.Shape("M70 -50 L-66 -12 L-22 8 Z", SKColors.White, Palette.Of(0xD8E8F4));
        canvas.Shape("M70 -50 L-22 8 L-16 46 L0 18 Z", Palette.Of(0x9AB8D0), Palette.Of(0x5A7A98));
        canvas.Shape("M70 -50 L0 18 L38 42 Z", Palette.Of(0xF4FAFF), Palette.Of(0xB4CCE0));
        // Each crease joins two edges that leave the nose at (70, -50), at the same share of their
        // length. For 0.5 it runs from (2, -31) to (24, -21).
        foreach (var share in (float[])[0.3f, 0.5f, 0.7f])
            canvas.Stroke(
                $"M{70 - 136 * share} {-50 + 38 * share} L{70 - 92 * share} {-50 + 58 * share}",
                Palette.Of(0x6AA0E0).WithAlpha(150),
                1.8f
            );
        // The round caps add 2 at both ends of a dash, so 7 on and 7 off looks like 11 on and 3
        // off.
        using var dashes = SKPathEffect.CreateDash([7, 7], 0);
        using var path = SKPath.ParseSvgPathData("M-22 30 C-40 60 -66 46 -60 30 C-54 18 -38 34 -56 58");
        using var trail = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 4,
            StrokeCap = SKStrokeCap.Round,
            Color = Palette.Of(0xFFF0A0),
            PathEffect = dashes,
        };
        canvas.DrawPath(path, trail);
    }

    static void Abacus(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-66, -60, 132, 122), 8, Wood);
        canvas.FillDown(SKRect.Create(-52, -46, 104, 94), 4, Palette.Of(0x3A2412), Palette.Of(0x5A3A1E));
        (uint Color, int[] Beads)[] rows =
        [
            (0xFF5A5A, [-40, -22, -4, 40]),
            (0xFFC83A, [-40, 4, 22, 40]),
            (0x4ACB7A, [-40, -22, 22, 40]),
            (0x4AA0FF, [-40, -22, -4, 14]),
        ];
        // The wires lie at -34, -11, 12 and 35, which leaves 2 between beads 21 high. Neighbours
        // in a row are 18 apart and overlap a little. Each wire comes before its beads, so that it
        // seems to run through them.
        for (var row = 0; row < rows.Length; row++)
        {
            var y = -34 + row * 23;
            canvas.Stroke($"M-52 {y} L52 {y}", Palette.Of(0xD8D0C0), 3);
            foreach (var x in rows[row].Beads)
                canvas.Ball(x, y, 10.5f, Palette.Of(rows[row].Color));
        }
    }

    static void Inkwell(SKCanvas canvas)
    {
        // Only the feather is turned. Its quill ends near (4, 26) after the turn, where the
        // bottle, painted upright afterwards, hides it.
        canvas.Save();
        canvas.RotateDegrees(24);
        canvas.Shape("M14 18 C-8 -20 2 -64 40 -78 C52 -46 40 -8 18 18 Z", Palette.Of(0xFF8A8A), Palette.Of(0xE03A5A), Palette.Of(0x8A1438));
        canvas.Stroke("M14 22 C14 -10 22 -46 39 -74", Palette.Of(0xFFE8E0), 3);
        // The start of each pair follows the slant of the quill: x is about 27 at -44 and 21 at
        // -8.
        foreach (var y in (float[])[-44, -26, -8])
            canvas.Stroke($"M{20 - y * 0.16f} {y} l-13 -8 M{20 - y * 0.16f} {y} l13 -6", Palette.Of(0x8A1438).WithAlpha(140), 2);
        canvas.Restore();
        canvas.Shape(
            "M-34 2 L18 2 L18 14 C46 20 50 56 30 62 L-46 62 C-66 56 -62 20 -34 14 Z",
            Palette.Of(0x7AB0FF),
            Palette.Of(0x2A56C8),
            Palette.Of(0x0E1E6A)
        );
        canvas.FillDown(SKRect.Create(-38, -6, 60, 13), 5, Palette.Of(0xE8F2FF), Palette.Of(0x8AA8D8));
        canvas.Shape("M-32 0 a24 5 0 1 0 48 0 a24 5 0 1 0 -48 0", Palette.Of(0x0A1440));
        canvas.Stroke("M-46 32 C-48 42 -46 50 -42 55", SKColors.White.WithAlpha(190), 6);
    }

    static void SetSquare(SKCanvas canvas)
    {
        // Both triangles run the same way round, so the usual winding rule would fill the inner
        // one too; even-odd leaves it open as the hole.
        using var builder = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        builder.MoveTo(-62, 58);
        builder.LineTo(-62, -64);
        builder.LineTo(66, 58);
        builder.Close();
        builder.MoveTo(-40, 36);
        builder.LineTo(-40, -12);
        builder.LineTo(12, 36);
        builder.Close();
        using var path = builder.Detach();
        using var shader = Brushes.Downward(path.Bounds, Palette.Of(0xC8FFE8), Palette.Of(0x3AD8A0), Palette.Of(0x0E7A5A));
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(path, paint);
        // Thirteen marks along each edge, with the longer ones at 0, 4, 8 and 12.
        for (var i = 0; i < 13; i++)
        {
            canvas.Stroke($"M{-54 + i * 8.5f} 58 l0 {(i % 4 == 0 ? -12 : -7)}", Ink, 2);
            canvas.Stroke($"M-62 {50 - i * 8.3f} l{(i % 4 == 0 ? 12 : 7)} 0", Ink, 2);
        }

        canvas.Stroke("M-54 -44 L48 52", SKColors.White.WithAlpha(150), 3);
    }

    static void Written(SKCanvas canvas, char letter)
    {
        var color = Painting.ColorsOf(letter).Top.Lighter(0.2f);
        using var path = Painting.Letter(letter);
        canvas.Save();
        // Keeps tint and hatching inside the letter, for the slanted lines run well past it on
        // both sides.
        canvas.ClipPath(path, antialias: true);
        canvas.Fill(SKRect.Create(-80, -70, 160, 130), 0, color.WithAlpha(120));
        for (var i = -140; i < 90; i += 9)
            Draw(canvas, $"M{i} 60 L{i + 90} -60", color, 4.5f);
        // The clip has to go before the outline, or the outer half of that stroke would be cut
        // off.
        canvas.Restore();
        Draw(canvas, path, Chalk, 6);
    }
}
