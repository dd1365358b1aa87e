/*
 * Paints the reel symbols as vector drawings centred on the origin. Paint is the entry: it picks a
 * painter by letter, and letters without one of their own go to Chart. Each painter draws from
 * back to front, so the order of its calls decides what stays visible. Those that turn, scale or
 * clip the canvas wrap this in Save and Restore, leaving it as they found it. Planet, Moon, Ink
 * and Brass are also used outside this class.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What is found in an observatory, in brass and enamel. Everything is painted around the middle of its cell.</summary>
static class OrbiselSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x1A1040);

    /// <summary>
    /// Runs from light at the top to dark at the foot when used as a gradient; Brass[1] serves as
    /// the flat tone for strokes. The array is shared, so writing to an entry would recolour later
    /// paintings.
    /// </summary>
    public static readonly SKColor[] Brass = [Palette.Of(0xFFF0B8), Palette.Of(0xE8B050), Palette.Of(0x8A5414)];

    static readonly SKColor[] Enamel = [Palette.Of(0x6A8AFF), Palette.Of(0x2A3AB8), Palette.Of(0x121A5A)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Comet(canvas);
                break;
            case 'S':
                Telescope(canvas);
                break;
            case 'C':
                Coin(canvas);
                break;
            case 'D':
                Sun(canvas);
                break;
            case 'H':
                MoonDial(canvas);
                break;
            case 'L':
                Sextant(canvas);
                break;
            case 'P':
                Owl(canvas);
                break;
            // Takes any letter not named above, so a new symbol without a case appears as an
            // engraved letter and raises no error here.
            default:
                Chart(canvas, letter);
                break;
        }
    }

    static void Comet(SKCanvas canvas)
    {
        canvas.Shape(
            "M-30 34 C-34 4 10 -40 76 -70 C50 -34 62 -30 74 -34 C48 -8 50 0 66 -4 C30 34 0 56 -18 54 Z",
            Palette.Of(0x8AF0FF),
            Palette.Of(0x3A8AFF),
            Palette.Of(0x6A4AF0)
        );
        canvas.Shape("M-24 28 C-10 0 30 -34 70 -62 C40 -22 26 20 -8 44 Z", SKColors.White, Palette.Of(0xA8ECFF));
        canvas.Ball(-26, 32, 32, Palette.Of(0xFFE68A));
        canvas.Ball(-26, 32, 22, Palette.Of(0xFFFBE0));
        // Comes last so that the word stays readable over the tail and the head.
        canvas.LargeText("WILD", 4, 50, 52, Ink, SKColors.White, Palette.Of(0xC8F4FF), Palette.Of(0x6AB8FF));
    }

    static void Telescope(SKCanvas canvas)
    {
        canvas.Stroke("M-4 -2 L-38 66 M-4 -2 L32 66 M-4 -2 L-4 60", Palette.Of(0x6A3A12), 8);
        canvas.Save();
        // Only the tube is tilted. The legs are drawn before this and the word after the Restore,
        // so both stay upright.
        canvas.RotateDegrees(-30);
        canvas.FillDown(SKRect.Create(-58, -20, 52, 26), 6, Brass);
        canvas.FillDown(SKRect.Create(-12, -27, 52, 40), 6, Enamel);
        canvas.FillDown(SKRect.Create(34, -34, 34, 54), 7, Brass);
        foreach (var x in (int[])[-66, -14, 34])
            canvas.FillDown(SKRect.Create(x, x < -60 ? -14 : -30, 8, x < -60 ? 14 : 46), 3, Palette.Of(0xFFF8D8), Palette.Of(0xC8862A));
        canvas.Shape("M68 -30 C78 -20 78 6 68 16 Z", Palette.Of(0xE0FFFF), Palette.Of(0x5AB0FF));
        canvas.Restore();
        canvas.LargeText("FREE", 0, 54, 50, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
    }

    /// <summary>With room for its value at the foot.</summary>
    static void Coin(SKCanvas canvas)
    {
        canvas.Save();
        // Lifts and shrinks the planet to make room for the plate. Its ball then spans y -65 to
        // 21, so the plate, starting at 16, overlaps it slightly.
        canvas.Translate(0, -22);
        canvas.Scale(0.86f);
        Planet(canvas, Palette.Of(0xFF7A4A), Palette.Of(0xFFC08A));
        canvas.Restore();
        canvas.FillDown(SKRect.Create(-70, 16, 140, 48), 22, Enamel);
        canvas.GoldEdge(SKRect.Create(-69, 17, 138, 46), 21, 3);
    }

    public static void Planet(SKCanvas canvas, SKColor color, SKColor band)
    {
        canvas.Save();
        canvas.RotateDegrees(-16);
        // The far half of the ring goes before the ball, which hides its middle. The near half
        // follows after the ball, so the ring seems to pass around it.
        canvas.Stroke("M-78 0 a78 22 0 0 1 156 0", Palette.Of(0xC89040), 10);
        canvas.Ball(0, 0, 50, color);
        canvas.Save();
        using (var round = new SKRoundRect(SKRect.Create(-50, -50, 100, 100), 50))
            canvas.ClipRoundRect(round, antialias: true);
        canvas.Stroke("M-60 -20 Q0 -2 60 -20 M-60 -34 Q0 -22 60 -34", band.WithAlpha(190), 7);
        canvas.Stroke("M-60 22 Q0 40 60 22", color.Darker(0.6f).WithAlpha(150), 9);
        canvas.Restore();
        canvas.Stroke("M-78 0 a78 22 0 0 0 156 0", Palette.Of(0x8A5414), 13);
        canvas.Stroke("M-78 0 a78 22 0 0 0 156 0", Palette.Of(0xFFE09A), 8);
        canvas.Stroke("M-70 3 a70 17 0 0 0 140 0", Palette.Of(0xC8862A), 2);
        canvas.Restore();
    }

    public static void Moon(SKCanvas canvas)
    {
        canvas.Ball(0, 0, 58, Palette.Of(0xE8ECFF));
        foreach (var (x, y, size) in (ReadOnlySpan<(int, int, int)>)[(-18, -16, 13), (16, 6, 17), (-14, 28, 9), (22, -28, 8)])
        {
            canvas.Ball(x, y, size, Palette.Of(0xA8B0D8));
            // A paler floor, 1.5 times the crater's radius wide and set a little low, leaves the
            // darker rim widest at the top. For size 17 it is 25.5 wide.
            canvas.Fill(SKRect.Create(x - size * 0.7f, y - size * 0.6f, size * 1.5f, size * 1.5f), size, Palette.Of(0xB8C0E4));
        }
    }

    static void Sun(SKCanvas canvas)
    {
        for (var i = 0; i < 16; i++)
        {
            canvas.Save();
            // Sixteen steps of 22.5 degrees close the circle, with straight and curled rays by
            // turns. The rays start at 42, inside the face's radius of 47, so the face drawn later
            // covers their feet.
            canvas.RotateDegrees(i * 22.5f);
            if (i % 2 == 0)
                canvas.Shape("M-9 -42 L0 -74 L9 -42 Z", Brass);
            else
                canvas.Stroke("M0 -42 q7 -8 0 -14 q-6 -6 0 -12", Brass[1], 6);
            canvas.Restore();
        }

        canvas.Ball(0, 0, 47, Palette.Of(0xF0B848));
        canvas.Line(SKRect.Create(-44, -44, 88, 88), 44, Palette.Of(0x8A5414), 2.5f);
        canvas.Stroke("M-26 -12 q10 -9 20 0 M6 -12 q10 -9 20 0 M0 -8 L-4 10 L4 11", Palette.Of(0x6A3A08), 4);
        canvas.Ball(-16, -6, 5, Palette.Of(0x4A2806));
        canvas.Ball(16, -6, 5, Palette.Of(0x4A2806));
        canvas.Stroke("M-16 22 q16 12 32 0", Palette.Of(0x6A3A08), 4.5f);
    }

    static void MoonDial(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-66, -66, 132, 132), 66, Brass);
        canvas.FillDown(SKRect.Create(-54, -54, 108, 108), 54, Enamel);
        for (var i = 0; i < 24; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 15);
            // Twenty-four marks, 15 degrees apart, with a longer one at each quarter turn. They
            // start 64 out and end at 55 or 59, within the brass between the radii 54 and 66.
            canvas.Fill(SKRect.Create(-1, -64, 2, i % 6 == 0 ? 9 : 5), 0, Palette.Of(0x4A2806));
            canvas.Restore();
        }

        canvas.Shape("M8 -42 A42 42 0 1 0 30 32 A36 36 0 1 1 8 -42 Z", SKColors.White, Palette.Of(0xD0DCFF), Palette.Of(0x98A8E8));
        foreach (var (x, y, size) in (ReadOnlySpan<(int, int, int)>)[(24, -18, 13), (38, 8, 7), (10, 12, 8)])
            canvas.Star(x, y, 5, size, size * 0.42f, Palette.Of(0xFFE08A));
    }

    static void Sextant(SKCanvas canvas)
    {
        canvas.Stroke("M0 -62 L-54 40 M0 -62 L54 40", Palette.Of(0x6A3E08), 15);
        // Repeats the legs at width 9 over the dark 15, which leaves an edge of 3 on either side.
        canvas.Stroke("M0 -62 L-54 40 M0 -62 L54 40 M-30 -4 L30 -4", Brass[1], 9);
        canvas.Shape("M-66 36 Q0 76 66 36 L60 18 Q0 54 -60 18 Z", Brass);
        for (var i = -8; i <= 8; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{i * 7} {49 - i * i * 0.28f} l{i * 0.5f} {(i % 4 == 0 ? 11 : 6)}"),
                Palette.Of(0x4A2806),
                2
            );
        canvas.Stroke("M0 -62 L26 50", Palette.Of(0xD8E4FF), 8);
        canvas.Ball(0, -60, 13, Brass[1]);
        canvas.FillDown(SKRect.Create(16, 34, 24, 22), 5, Enamel);
        canvas.Save();
        canvas.RotateDegrees(-8);
        canvas.FillDown(SKRect.Create(-64, -26, 62, 20), 6, Enamel);
        canvas.FillDown(SKRect.Create(-70, -29, 11, 26), 4, Brass);
        canvas.Restore();
    }

    static void Owl(SKCanvas canvas)
    {
        canvas.Shape(
            "M-52 40 C-64 -10 -56 -50 -44 -68 C-30 -56 -14 -54 0 -54 C14 -54 30 -56 44 -68 C56 -50 64 -10 52 40 C40 66 -40 66 -52 40 Z",
            Palette.Of(0xC89468),
            Palette.Of(0x8A5430),
            Palette.Of(0x42240F)
        );
        canvas.Shape("M-30 18 C-30 -2 30 -2 30 18 C34 52 16 62 0 62 C-16 62 -34 52 -30 18 Z", Palette.Of(0xFFEACC), Palette.Of(0xD8A878));
        for (var row = 0; row < 3; row++)
        for (var i = -1; i <= 1; i++)
            canvas.Stroke($"M{i * 16 - 6 + row % 2 * 4} {22 + row * 12} q6 7 12 0", Palette.Of(0x8A5430), 2.5f);
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Ball(side * 23, -22, 25, Palette.Of(0xFFE8C0));
            canvas.Ball(side * 22, -22, 17, Palette.Of(0xFFB41E));
            canvas.Ball(side * 21, -22, 9, Palette.Of(0x160C20));
            // The offset of 4 is not multiplied by side, so both glints lie to the right of their
            // pupils, as from one light.
            canvas.Ball(side * 21 + 4, -26, 3.4f, SKColors.White);
            canvas.Shape(
                $"M{side * 54} -8 C{side * 74} 16 {side * 62} 48 {side * 40} 56 C{side * 44} 30 {side * 48} 10 {side * 54} -8 Z",
                Palette.Of(0xA06A40),
                Palette.Of(0x4A2812)
            );
        }

        canvas.Shape("M-8 -14 L8 -14 L0 6 Z", Palette.Of(0xFFC85A), Palette.Of(0xB8701A));
    }

    /// <summary>Engraved on a star chart: stars along the letter, as if it stood in the sky.</summary>
    static void Chart(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.FillDown(SKRect.Create(-58, -58, 116, 116), 58, foot.Darker(0.75f), foot.Darker(0.35f));
        canvas.Line(SKRect.Create(-56, -56, 112, 112), 56, Brass[1], 3.5f);
        canvas.Line(SKRect.Create(-40, -40, 80, 80), 40, top.WithAlpha(110), 1.4f);
        canvas.Stroke("M-56 0 L56 0 M0 -56 L0 56 M-40 -40 L40 40 M40 -40 L-40 40", top.WithAlpha(70), 1.2f);
        using var path = Painting.Letter(letter);
        // Spans the letter's own bounds, so each letter shows the whole gradient whatever its
        // height.
        using var shader = Brushes.Downward(path.Bounds, top.Lighter(0.5f), top, foot.Lighter(0.2f));
        using var fill = new SKPaint { IsAntialias = true, Shader = shader };
        // The outline goes under the fill, which covers its inner half and leaves about 4 showing
        // outside.
        canvas.StrokePath(path, Ink, 8);
        canvas.DrawPath(path, fill);
        foreach (var (place, star) in path.Along(30).Index())
            canvas.Star(star.X, star.Y, 4, place % 2 == 0 ? 9 : 6, 2, SKColors.White);
    }
}
