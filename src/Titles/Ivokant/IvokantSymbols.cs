/*
 * Paints the symbols of the Ivokant game with vector paths around the origin of the canvas it
 * gets. Paint takes the letter of a symbol and picks the painter; six letters have a picture, and
 * the rest go to Iron, which dresses up a letter shape. Sweep, SweepHead, Bristles and Cat are
 * called from other classes too, so their coordinates also have to suit the running figure or the
 * title picture. Shapes are layered by call order, later ones covering earlier ones.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Who and what is at home on the roofs. Everything is painted around the middle of its cell.</summary>
static class IvokantSymbols
{
    public static readonly SKColor Soot = Palette.Of(0x241C2C);

    static readonly SKColor[] Black = [Palette.Of(0x5A5470), Palette.Of(0x2E2A40), Palette.Of(0x16121F)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wild(canvas);
                break;
            case 'S':
                Horseshoe(canvas);
                break;
            case 'C':
                Cat(canvas);
                break;
            case 'B':
                Brush(canvas);
                break;
            case 'L':
                Ladder(canvas);
                break;
            case 'O':
                Stork(canvas);
                break;
            // A letter without a picture of its own ends here, so a new picture needs its case
            // above; without one it comes out as an iron letter.
            default:
                Iron(canvas, letter);
                break;
        }
    }

    static void Wild(SKCanvas canvas)
    {
        // The move and the 0.92 scale hold for the figure only; Restore comes before the text,
        // which would otherwise shrink and shift as well.
        canvas.Save();
        canvas.Translate(0, 4);
        canvas.Scale(0.92f);
        Sweep(canvas);
        canvas.Restore();
        canvas.LargeText("WILD", 0, 58, 46, Soot, SKColors.White, Palette.Of(0xCDE8FF), Palette.Of(0x6FA8D8));
    }

    /// <summary>The sweep, down to the waist, with his brush over the shoulder.</summary>
    public static void Sweep(SKCanvas canvas)
    {
        canvas.Stroke("M38 62 L54 -30", Palette.Of(0x9A6A3A), 6);
        Bristles(canvas, 55, -36, 24, 8);
        canvas.Shape("M-56 62 C-56 26 -36 14 0 14 C36 14 56 26 56 62 Z", Black);
        canvas.Shape("M-14 14 L14 14 L0 46 Z", Palette.Of(0xF4F0E8), Palette.Of(0xB8B4C4));
        SweepHead(canvas);
    }

    /// <summary>
    /// Sweep and the running figure both call this at the origin of their body, so the collar near
    /// y 14 is the joint that has to fit both.
    /// </summary>
    public static void SweepHead(SKCanvas canvas)
    {
        canvas.Shape("M-26 8 C-10 22 10 22 26 8 L30 20 C10 34 -10 34 -30 20 Z", Palette.Of(0xFF6A5A), Palette.Of(0xB81E30));
        canvas.FillDown(SKRect.Create(-27, -34, 54, 56), 26, Palette.Of(0xFFDDB8), Palette.Of(0xF0A87A));
        canvas.Fill(SKRect.Create(-22, -2, 13, 8), 4, Palette.Of(0x6A4A48).WithAlpha(120));
        canvas.Fill(SKRect.Create(8, -26, 12, 7), 3, Palette.Of(0x6A4A48).WithAlpha(130));
        foreach (var x in (float[])[-10, 11])
        {
            canvas.Fill(SKRect.Create(x - 4, -16, 8, 10), 4, Soot);
            canvas.Fill(SKRect.Create(x - 1, -14, 3, 3), 1.5f, SKColors.White);
        }

        canvas.Stroke("M-13 2 C-5 12 7 12 14 2", Palette.Of(0x8A2A20), 4);
        canvas.Shape("M-8 -6 C-2 -10 4 -10 8 -5 C4 0 -4 0 -8 -6 Z", Palette.Of(0xF08A6A), Palette.Of(0xD8684A));
        canvas.Shape("M-29 -32 L-25 -70 C-10 -75 10 -75 25 -70 L29 -32 Z", Black);
        canvas.Shape("M-28 -42 L28 -42 L29 -32 L-29 -32 Z", Palette.Of(0x8ACBFF), Palette.Of(0x3A6AA8));
        canvas.Shape("M-48 -34 C-24 -26 24 -26 48 -34 C40 -20 -40 -20 -48 -34 Z", Black);
        canvas.Stroke("M-20 -64 L-23 -46", SKColors.White.WithAlpha(70), 5);
    }

    static void Horseshoe(SKCanvas canvas)
    {
        const string iron = "M-24 58 L-50 58 C-78 2 -62 -66 0 -66 C62 -66 78 2 50 58 L24 58 C50 6 38 -36 0 -36 C-38 -36 -50 6 -24 58 Z";
        canvas.Shape(iron, Palette.Of(0xFFF6D0), Palette.Of(0xFFC84A), Palette.Of(0xB06A14));
        canvas.Stroke("M-40 50 C-66 0 -52 -56 0 -56 C52 -56 66 0 40 50", SKColors.White.WithAlpha(120), 2.5f);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-47, 24), (-52, -4), (-42, -32), (42, -32), (52, -4), (47, 24)])
            canvas.Fill(SKRect.Create(x - 3.5f, y - 4.5f, 7, 9), 2, Palette.Of(0x5A3006));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-9, -20), (9, -20), (-9, -4), (9, -4)])
            canvas.Ball(x, y, 10, Palette.Of(0x3FC05A));
        canvas.Stroke("M0 -6 C2 6 6 10 12 14", Palette.Of(0x1E7A34), 4);
        canvas.LargeText("FREE", 0, 46, 48, Soot, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xFFB02E));
    }

    /// <summary>It has seen the player before he saw it.</summary>
    public static void Cat(SKCanvas canvas)
    {
        canvas.Stroke("M26 50 C62 54 70 22 52 6 C44 -2 38 6 46 14", Palette.Of(0x2E2A40), 13);
        canvas.Shape("M-34 62 C-48 22 -32 -2 -14 -8 L14 -8 C32 -2 48 22 34 62 Z", Black);
        canvas.Shape("M-30 -26 L-34 -68 L-8 -50 L8 -50 L34 -68 L30 -26 C32 0 14 10 0 10 C-14 10 -32 0 -30 -26 Z", Black);
        canvas.Shape("M-27 -46 L-28 -60 L-17 -51 Z M27 -46 L28 -60 L17 -51 Z", Palette.Of(0xE88A9A), Palette.Of(0x9A4A60));
        // Each pass paints one half of the face, with side as the mirror: the eye spans x 4 to 24
        // on the right and -4 to -24 on the left.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Glow(SKRect.Create(side * 13 - 10, -34, 20, 16), 8, Palette.Of(0xFFD84A).WithAlpha(140), 5);
            canvas.Shape(
                $"M{side * 4} -24 C{side * 8} -38 {side * 22} -36 {side * 24} -24 C{side * 20} -14 {side * 8} -14 {side * 4} -24 Z",
                Palette.Of(0xFFF28A),
                Palette.Of(0xF0A81E)
            );
            canvas.Fill(SKRect.Create(side * 14 - 2.5f, -34, 5, 18), 2.5f, Soot);
            canvas.Stroke($"M{side * 10} -4 L{side * 42} -10 M{side * 10} -1 L{side * 42} 2", SKColors.White.WithAlpha(170), 1.6f);
        }

        canvas.Shape("M-5 -10 L5 -10 L0 -4 Z", Palette.Of(0xFF9AA8), Palette.Of(0xD8606E));
        canvas.Stroke("M-12 60 L-12 34 M12 60 L12 34", SKColors.Black.WithAlpha(130), 3);
        canvas.Shape("M-18 12 C-6 20 6 20 18 12 L18 20 C6 28 -6 28 -18 20 Z", Palette.Of(0x8ACBFF), Palette.Of(0x3A6AA8));
        canvas.Ball(0, 25, 7, Palette.Gold);
    }

    /// <summary>
    /// Draws 28 strokes around the centre, from the hub outwards, long and dark ones taking turns
    /// with short and light ones. With a reach of 47 the long ones end at 47, the short ones at
    /// 40.4, and each is 5.2 wide. The hub must stay below 0.86 of the reach, or the short strokes
    /// would point inwards.
    /// </summary>
    public static void Bristles(SKCanvas canvas, float x, float y, float reach, float hub)
    {
        for (var i = 0; i < 28; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 28 + 0.06f);
            var length = reach * (i % 2 == 0 ? 1 : 0.86f);
            // Path data needs a point as decimal sign; formatted by the culture of the machine, a
            // comma could split one number into two.
            canvas.Stroke(
                FormattableString.Invariant($"M{x + cos * hub:0.0} {y + sin * hub:0.0} L{x + cos * length:0.0} {y + sin * length:0.0}"),
                i % 2 == 0 ? Palette.Of(0x2A2436) : Palette.Of(0x5E5674),
                reach / 9
            );
        }

        canvas.Ball(x, y, hub, Palette.Of(0xC8D4E8));
    }

    static void Brush(SKCanvas canvas)
    {
        // Three flat loops, lowest first, so that an upper one lies over the one below. The width
        // is half the span, so the middle loop is 92 wide.
        foreach (var (y, width) in (ReadOnlySpan<(float, float)>)[(52, 44), (42, 46), (32, 44)])
        {
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{-width} {y} C{-width} {y + 13} {width} {y + 13} {width} {y} C{width} {y - 10} {-width} {y - 10} {-width} {y}"
                ),
                Palette.Of(0x4E5A74),
                8
            );
            canvas.Stroke(
                FormattableString.Invariant($"M{-width + 6} {y + 5} C{-width / 2} {y + 10} {width / 2} {y + 10} {width - 6} {y + 5}"),
                Palette.Of(0xDCE6F8),
                2.5f
            );
        }

        canvas.Stroke("M0 -18 L0 34", Palette.Of(0x6E7A94), 8);
        Bristles(canvas, 0, -20, 47, 13);
    }

    /// <summary>Two rails, hooked over the ridge.</summary>
    static void Ladder(SKCanvas canvas)
    {
        const string wall = "M-62 62 L-62 34 L22 -58 L62 -58 L62 62 Z";
        canvas.Shape(wall, Palette.Of(0x8FA0BC), Palette.Of(0x4A5672));
        // Bricks are laid on a plain grid past the edges of the wall, and the clip cuts them along
        // the slope. Restore has to come before the ladder, which leaves the wall's outline.
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(wall))
            canvas.ClipPath(path, antialias: true);
        // Odd rows start 12 further right, half a brick of 24, which gives the bond.
        for (var row = 0; row < 5; row++)
        for (var x = -60 + row % 2 * 12; x < 60; x += 24)
            canvas.Stroke($"M{x} {row * 24 - 42} v20 h24", Palette.Of(0x2E3850).WithAlpha(150), 2);
        canvas.Restore();
        // Rails are drawn twice: 12 wide and dark here, 7 wide and light after the rungs. So the
        // rungs go behind the light face, while a dark edge of 2.5 stays on both sides of it.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-38, 0), (0, 0)])
            canvas.Stroke($"M{x} 60 L{x + 34} -58 q3 -12 14 -6", Palette.Of(0x6A3A18), 12);
        // A rail leans 34 to the right over a height of 118, so a rung that is 19.5 higher moves
        // 5.6 along. The last, at step 5, starts at (-6, -51.5).
        for (var step = 0; step < 6; step++)
            canvas.Stroke(FormattableString.Invariant($"M{-34 + step * 5.6f} {46 - step * 19.5f} h36"), Palette.Of(0xE0A458), 8);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-38, 0), (0, 0)])
            canvas.Stroke($"M{x} 60 L{x + 34} -58 q3 -12 14 -6", Palette.Of(0xC88440), 7);
    }

    public static void Stork(SKCanvas canvas)
    {
        canvas.Stroke("M-2 22 L-4 56 M10 22 L14 56", Palette.Of(0xE85A3A), 5);
        canvas.Shape("M-50 -2 C-30 -28 10 -26 26 -10 C38 4 26 28 0 30 C-24 32 -42 20 -50 -2 Z", SKColors.White, Palette.Of(0xC4CCE4));
        canvas.Shape("M-64 6 C-44 -10 -18 -6 4 6 C-8 22 -40 26 -64 6 Z", Black);
        canvas.Stroke("M20 -4 C36 -18 18 -34 26 -48", Palette.Of(0xF4F6FF), 15);
        canvas.Ball(26, -50, 13, Palette.Of(0xF4F6FF));
        canvas.Shape("M34 -58 L72 -38 L34 -42 Z", Palette.Of(0xFF8A5A), Palette.Of(0xC8341E));
        canvas.Fill(SKRect.Create(27, -56, 6, 6), 3, Soot);
        canvas.Shape("M-46 50 C-20 60 30 60 54 50 L46 64 C20 70 -14 70 -38 64 Z", Palette.Of(0xB0804A), Palette.Of(0x5A3414));
        foreach (var x in (float[])[-40, -22, -4, 14, 32])
            canvas.Stroke($"M{x} 62 L{x + 22} 50 M{x + 18} 63 L{x - 2} 52", Palette.Of(0xE0B070), 2.5f);
    }

    /// <summary>A wrought letter: twice bent bars, with rivets where it was hot.</summary>
    static void Iron(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        // Three strokes on the same outline, each narrower than the one before. The fill then
        // covers their inner halves, so outside the letter bands of 2.5, 1.5 and 2.5 remain.
        canvas.StrokePath(path, Palette.Of(0x3A3448), 13);
        canvas.StrokePath(path, Palette.Of(0x8C88A4), 8);
        canvas.StrokePath(path, Palette.Of(0x4A4460), 5);
        canvas.FillPath(path, top.Lighter(0.1f), foot.Darker(0.9f));
        // The clip keeps the sheen inside the letter. Nine waves run from x -70 to 70, seven arcs
        // of 20 each, where a t mirrors the bend before it.
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        for (var y = -60; y < 60; y += 14)
            canvas.Stroke($"M-70 {y} q10 -7 20 0 t20 0 t20 0 t20 0 t20 0 t20 0 t20 0", SKColors.White.WithAlpha(38), 3);
        canvas.Restore();
    }
}
