/*
 * Draws the symbols of the game from vector shapes. Paint chooses by letter: known letters have a
 * figure of their own, and the rest go to Written, which draws the letter itself in sparks. Held
 * sets a figure above a plate for the symbols that carry a worth. The figures keep no state, but
 * the order of their strokes matters, since later shapes cover the ends and edges of earlier ones.
 * Star and Flower take their colours from the caller, so other pictures can use them too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// What a fireworks barge has on board, and what becomes of it. Everything is painted around the middle of its cell.
/// </summary>
static class KelvoroSymbols
{
    /// <summary>The scatter as it is held in respins, with room for its worth.</summary>
    public const char Fuse = 'F';

    public static readonly SKColor Ink = Palette.Of(0x02100C);

    /// <summary>
    /// Each set runs from light through middle to dark. Held, Star and Flower reach for index 2, so
    /// three colours are the least.
    /// </summary>
    static readonly SKColor[] Gold = [Palette.Of(0xFFF4B8), Palette.Of(0xFFC040), Palette.Of(0xB0600E)],
        Red = [Palette.Of(0xFF8A5A), Palette.Of(0xE83A1E), Palette.Of(0x8A1210)],
        Green = [Palette.Of(0xC8FF9A), Palette.Of(0x3AD86A), Palette.Of(0x0A7A4A)],
        Wood = [Palette.Of(0xE8B478), Palette.Of(0xA86A34), Palette.Of(0x5A3214)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        // Some cases move the canvas and do not move it back. A caller that paints on afterwards
        // has to put Save and Restore around this call.
        switch (letter)
        {
            case 'W':
                // Only the rocket is tilted; after Restore the lettering stands level on top of
                // it.
                canvas.Save();
                canvas.RotateDegrees(42);
                Rocket(canvas);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 56, 52, Ink, SKColors.White, Palette.Of(0xFFE8A0), Palette.Of(0xFF8A2A));
                break;
            case 'S':
                canvas.Translate(0, 4);
                Cracker(canvas);
                canvas.LargeText("FREE", 0, 56, 50, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
                break;
            case Fuse:
                // The same cracker as the scatter, but with a plate where that one has its
                // lettering.
                Held(canvas, Cracker, Gold);
                break;
            case 'C':
                Held(canvas, static c => Star(c, Red), Red);
                break;
            case 'E':
                Held(canvas, static c => Flower(c, Green), Green);
                break;
            case 'D':
                Wheel(canvas);
                break;
            case 'H':
                canvas.Translate(0, 2);
                Matchbox(canvas);
                break;
            case 'L':
                Keg(canvas);
                break;
            case 'P':
                canvas.Translate(0, 3);
                Sparkler(canvas);
                break;
            default:
                Written(canvas, letter);
                break;
        }
    }

    /// <summary>Upright, its fire below.</summary>
    public static void Rocket(SKCanvas canvas)
    {
        // Stick and flame come first, because the body, which reaches down to 34, has to hide
        // their upper ends at 20 and 30.
        canvas.Stroke("M14 20 L14 76", Wood[1], 6);
        canvas.Shape("M-16 30 C-26 52 -10 58 -4 78 C4 58 20 52 14 30 Z", SKColors.White, Palette.Of(0xFFE04A), Palette.Of(0xFF5A1E));
        canvas.FillDown(SKRect.Create(-20, -34, 38, 68), 7, Red);
        canvas.Shape("M-27 -32 L-1 -78 L25 -32 Z", Gold);
        // Slanting bands, 14 lower on the left than on the right, as wide as the body.
        foreach (var y in (int[])[-22, -2, 18])
            canvas.Shape($"M-20 {y + 9} L18 {y - 5} L18 {y + 4} L-20 {y + 18} Z", SKColors.White, Palette.Of(0xFFE8C0));
        canvas.Fill(SKRect.Create(-15, -32, 5, 62), 2, SKColors.White.WithAlpha(90));
    }

    /// <summary>To the right; 90 wide.</summary>
    public static void Flying(SKCanvas canvas)
    {
        canvas.Shape("M2 17 C18 6 34 10 44 8 L44 26 C34 24 18 28 2 17 Z", Palette.Of(0xFFF0A0), Palette.Of(0xFF6A1E));
        canvas.FillDown(SKRect.Create(40, 8, 30, 18), 4, Red);
        canvas.Shape("M68 4 L88 17 L68 30 Z", Gold);
    }

    /// <summary>With its fuse alight.</summary>
    static void Cracker(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-46, -18, 92, 58), 26, Palette.Of(0x5A6A8A), Palette.Of(0x1E2640), Palette.Of(0x0A0E1E));
        canvas.Ball(0, 10, 40, Palette.Of(0x2A3454));
        canvas.FillDown(SKRect.Create(-13, -38, 26, 15), 4, Gold);
        // The same line twice, dark at 8 and light at 5, leaves a dark rim of 1.5 on both sides.
        canvas.Stroke("M0 -36 C2 -62 26 -50 34 -58", Palette.Of(0x4A3010), 8);
        canvas.Stroke("M0 -36 C2 -62 26 -50 34 -58", Palette.Of(0xF0D090), 5);
        // Two stars and a ball, one inside the other and ever lighter, sit just past the end of
        // the fuse at 34, -58.
        canvas.Star(40, -56, 10, 25, 8, Palette.Of(0xFF6A1E));
        canvas.Star(40, -56, 8, 17, 6, Palette.Of(0xFFE04A));
        canvas.Ball(40, -56, 6, SKColors.White);
        canvas.Fill(SKRect.Create(-26, -14, 16, 10), 5, SKColors.White.WithAlpha(110));
    }

    static void Held(SKCanvas canvas, Action<SKCanvas> what, SKColor[] plate)
    {
        canvas.Save();
        // Raised and made smaller so the figure keeps its upper part free: a star of 76 shrinks to
        // about 64 and spans roughly -76 to 52. The plate, drawn after Restore at full size,
        // covers it from 16 down.
        canvas.Translate(0, -12);
        canvas.Scale(0.84f);
        what(canvas);
        canvas.Restore();
        canvas.FillDown(SKRect.Create(-70, 16, 140, 48), 12, plate[1], plate[2], plate[2].Darker(0.5f));
        // One unit inside the plate on each side, so the edge does not stand out beyond it.
        canvas.GoldEdge(SKRect.Create(-69, 17, 138, 46), 11, 3);
    }

    /// <summary>A burst with sharp rays.</summary>
    public static void Star(SKCanvas canvas, SKColor[] colors)
    {
        // The darkest star is 8 longer than the next and shows as a rim around it.
        canvas.Star(0, 0, 14, 76, 24, colors[2]);
        canvas.Star(0, 0, 14, 68, 22, colors[1]);
        canvas.Save();
        // Fourteen points are 25.7 degrees apart, so 13 turns the light points into the gaps of
        // the larger star.
        canvas.RotateDegrees(13);
        canvas.Star(0, 0, 14, 50, 20, colors[0]);
        canvas.Restore();
        canvas.Star(0, 0, 12, 34, 15, SKColors.White);
    }

    /// <summary>A burst whose sparks hang in a ring.</summary>
    public static void Flower(SKCanvas canvas, SKColor[] colors)
    {
        for (var ring = 0; ring < 3; ring++)
        for (var i = 0; i < 14; i++)
        {
            // Half a step of turn for each ring sets its sparks between those of the next; the
            // rings reach 66, 45 and 24.
            var (sin, cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / 14);
            var reach = 66 - ring * 21;
            // Invariant, because a decimal comma from the player's culture would spoil the path
            // data.
            canvas.Stroke(
                FormattableString.Invariant($"M{cos * reach * 0.35f} {sin * reach * 0.35f} L{cos * reach} {sin * reach}"),
                colors[2 - ring].WithAlpha(230),
                5
            );
            // A spark is one shade lighter than its ray. The innermost ring would ask for index
            // -1, so Max holds it at the lightest colour.
            canvas.Ball(cos * reach, sin * reach, 8.5f - ring * 1.6f, colors[Math.Max(0, 1 - ring)]);
        }

        canvas.Ball(0, 0, 13, SKColors.White);
    }

    static void Wheel(SKCanvas canvas)
    {
        // Sixteen jets of 22.5 degrees close the circle, and since their number is even, the two
        // colours alternate all the way round.
        for (var i = 0; i < 16; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 22.5f);
            canvas.Stroke("M40 0 C58 0 66 16 62 34", i % 2 == 0 ? Palette.Of(0xFFC83A) : Palette.Of(0xFF6AB8), 6);
            canvas.Ball(62, 34, 4.5f, SKColors.White);
            canvas.Restore();
        }

        // A corner radius of half the side makes a disc; at 44 it hides the jets' inner ends,
        // which start at 40.
        canvas.FillDown(SKRect.Create(-44, -44, 88, 88), 44, Palette.Of(0xFF9AD0), Palette.Of(0xC82A8A), Palette.Of(0x6A0E54));
        canvas.Stroke("M0 0 C14 -8 24 8 10 18 C-8 28 -28 10 -22 -10 C-14 -34 22 -36 32 -8", Palette.Of(0xFFF0A0), 7);
        canvas.Ball(0, 2, 8, Gold[1]);
    }

    static void Matchbox(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-12);
        // Matches before the box: their feet end near 0 and vanish behind its front, which begins
        // at -14. Each leans by its own angle on top of the common tilt.
        foreach (var (x, turn) in (ReadOnlySpan<(int, int)>)[(-26, -16), (-4, -4), (18, 8)])
        {
            canvas.Save();
            canvas.Translate(x, -10);
            canvas.RotateDegrees(turn);
            canvas.FillDown(SKRect.Create(-4, -52, 8, 62), 2, Wood[0], Wood[1]);
            canvas.Ball(0, -54, 9, Palette.Of(0xE83A1E));
            canvas.Restore();
        }

        canvas.FillDown(SKRect.Create(-62, -14, 124, 72), 6, Palette.Of(0x5AB0FF), Palette.Of(0x1E5AC0), Palette.Of(0x0E2E78));
        canvas.FillDown(SKRect.Create(-62, 42, 124, 16), 4, Palette.Of(0x8A5A3A), Palette.Of(0x4A2A18));
        canvas.FillDown(SKRect.Create(-44, -4, 88, 40), 8, Palette.Of(0xFFF4D0), Palette.Of(0xF0D090));
        canvas.Star(0, 16, 10, 19, 8, Palette.Of(0xE83A1E));
        canvas.Restore();
    }

    static void Keg(SKCanvas canvas)
    {
        canvas.Shape("M-44 -56 C-62 -20 -62 26 -44 62 L44 62 C62 26 62 -20 44 -56 Z", Wood);
        // The middle of a stave bulges by 1.35, so the one at 29 bends towards 39.15 and follows
        // the belly of the keg.
        foreach (var x in (int[])[-28, -9, 10, 29])
            canvas.Stroke(FormattableString.Invariant($"M{x} -56 C{x * 1.35f} -20 {x * 1.35f} 26 {x} 62"), Palette.Of(0x4A2810), 2.4f);
        foreach (var y in (int[])[-42, 34])
            canvas.Shape(
                $"M-52 {y} Q0 {y + 12} 52 {y} L54 {y + 13} Q0 {y + 25} -54 {y + 13} Z",
                Palette.Of(0xA8B4C8),
                Palette.Of(0x4A5468)
            );
        // The lid comes after staves and hoops and covers the staves' upper ends at -56.
        canvas.Shape("M-44 -56 a44 12 0 1 0 88 0 a44 12 0 1 0 -88 0", Wood[0], Wood[1]);
        canvas.FillDown(SKRect.Create(-29, -20, 58, 46), 6, Palette.Of(0x2A1810), Palette.Of(0x140A06));
        canvas.Star(0, 3, 8, 21, 9, Palette.Of(0xFFB02A));
    }

    static void Sparkler(SKCanvas canvas)
    {
        canvas.Stroke("M-46 66 L12 -16", Palette.Of(0xB8C0D0), 6);
        canvas.Stroke("M-20 29 L14 -19", Palette.Of(0x5A5A68), 10);
        // Lengths go round in threes, 54, 40 and 30, and the longest rays also get a star at the
        // tip: nine of the 26.
        for (var i = 0; i < 26; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 26);
            var reach =
                i % 3 == 0 ? 54
                : i % 3 == 1 ? 40
                : 30;
            canvas.Stroke(
                FormattableString.Invariant($"M{16 + cos * 10} {-22 + sin * 10} L{16 + cos * reach} {-22 + sin * reach}"),
                i % 2 == 0 ? Palette.Of(0xFFE88A) : Palette.Of(0xFFB040),
                3.6f
            );
            if (i % 3 == 0)
                canvas.Star(16 + cos * reach, -22 + sin * reach, 4, 9, 2.5f, SKColors.White);
        }

        // Last, since its radius of 15 hides where the rays begin, 10 from the middle.
        canvas.Ball(16, -22, 15, SKColors.White);
    }

    /// <summary>Written into the dark with a sparkler.</summary>
    static void Written(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        // Runs over the letter's own bounds, so tall and low letters both show the full range of
        // colour.
        using var shader = Brushes.Downward(path.Bounds, top.Lighter(0.35f), top, foot.Lighter(0.3f));
        using var fill = new SKPaint { IsAntialias = true, Shader = shader };
        // The wide, half-clear stroke goes under the filled letter and is left as a glow around
        // it.
        canvas.StrokePath(path, top.WithAlpha(120), 14);
        canvas.DrawPath(path, fill);
        // A bead at each step of the outline; places 0, 4, 8 and so on also get a star.
        foreach (var (place, spark) in path.Along(13).Index())
        {
            canvas.Ball(spark.X, spark.Y, 4.2f, Palette.Of(0xFFF4C0));
            if (place % 4 == 0)
                canvas.Star(spark.X, spark.Y, 4, 14, 2, SKColors.White);
        }
    }
}
