/*
 * Paints the symbols of the ski hut title with vector shapes around the origin. Paint chooses by
 * letter: W, S, C, H, F and M each have a picture of their own, and other letters go to Knitted,
 * which fills the letter's outline with a pattern of stitches. Within a picture later shapes cover
 * earlier ones, so the order runs from back to front. Stove and Ink are public because the room
 * behind the reels uses them too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What one finds in the hut when the boots are off.</summary>
static class SkiHutSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x2A100E);

    /// <summary>
    /// From top to foot. The one array serves several fills, so nothing may write to it.
    /// </summary>
    static readonly SKColor[] Iron = [Palette.Of(0x8A8A9A), Palette.Of(0x4A4858), Palette.Of(0x1E1C28)];

    static readonly SKColor Red = Palette.Of(0xD8303A),
        Blue = Palette.Of(0x2A62B8),
        Milk = Palette.Of(0xFFF8EC);

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The smaller scale is for the stove alone. It has to be restored before the word,
                // which would otherwise shrink and move with it.
                canvas.Save();
                canvas.Translate(0, -6);
                canvas.Scale(0.88f);
                Stove(canvas);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xFFE4A0), Palette.Of(0xFF8A3A));
                break;
            case 'S':
                Skis(canvas);
                break;
            case 'C':
                Cocoa(canvas);
                break;
            case 'H':
                // The hat reaches from about -77 at the bobble to 58 at the brim. Scaled by 0.95
                // and moved down by 9 that becomes -64 to 64, so it sits in the middle.
                canvas.Save();
                canvas.Translate(0, 9);
                canvas.Scale(0.95f);
                Hat(canvas);
                canvas.Restore();
                break;
            case 'F':
                canvas.Translate(0, 4);
                Fondue(canvas);
                break;
            case 'M':
                Marmot(canvas);
                break;
            default:
                Knitted(canvas, letter);
                break;
        }
    }

    /// <summary>110 wide around the middle, with its pipe above.</summary>
    public static void Stove(SKCanvas canvas)
    {
        // The pipe goes first, because the body, which starts at -40, hides its lower end at -34.
        canvas.FillDown(SKRect.Create(-12, -74, 24, 40), 4, Iron);
        canvas.FillDown(SKRect.Create(-17, -66, 34, 8), 3, Iron);
        foreach (var x in (int[])[-44, 30])
            canvas.FillDown(SKRect.Create(x, 46, 14, 20), 4, Iron);
        canvas.FillDown(SKRect.Create(-54, -40, 108, 92), 14, Iron);
        canvas.FillDown(SKRect.Create(-60, -46, 120, 15), 6, Palette.Of(0xA8A8B8), Palette.Of(0x3A3848));
        canvas.FillDown(SKRect.Create(-38, -24, 76, 60), 12, Palette.Of(0x2A0E0A), Palette.Of(0x6A1E0E));
        // The clip keeps the flames inside the door, 2 away from its edge. It is lifted before the
        // brass rim, which lies outside it.
        canvas.Save();
        canvas.ClipRect(SKRect.Create(-36, -22, 72, 56), antialias: true);
        canvas.Fire(0, 36, 72, 58, 3);
        canvas.Restore();
        canvas.Line(SKRect.Create(-38, -24, 76, 60), 12, Palette.Of(0xE8B85A), 4);
        canvas.Ball(46, 6, 5, Palette.Of(0xFFD86A));
    }

    static void Skis(SKCanvas canvas)
    {
        // Both skis turn about the point (0, -10), since the move comes before the turn, and so
        // they cross there. The blue one comes second and lies on top.
        foreach (var (turn, color) in (ReadOnlySpan<(float, SKColor)>)[(-30, Red), (30, Blue)])
        {
            canvas.Save();
            canvas.Translate(0, -10);
            canvas.RotateDegrees(turn);
            canvas.Shape(
                "M-8 62 L-8 -48 C-8 -64 0 -74 6 -74 C10 -66 9 -58 9 -48 L9 62 Z",
                color.Lighter(0.45f),
                color,
                color.Darker(0.65f)
            );
            canvas.Stroke("M0 52 L0 -46", Milk.WithAlpha(220), 3);
            canvas.FillDown(SKRect.Create(-12, 2, 25, 20), 4, Iron);
            canvas.Restore();
        }

        // Three snowflakes, at (-56, -20), (56, -20) and (0, -66). Each is an upright stroke of
        // 18, then a jump back to 4 above the middle, and two slanting strokes that cross there.
        for (var i = 0; i < 3; i++)
            canvas.Stroke($"M{new[] { -56, 56, 0 }[i]} {new[] { -20, -20, -66 }[i] - 9} v18 m-8 -13 l16 8 m0 -8 l-16 8", SKColors.White, 3);
        canvas.LargeText("FREE", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xD8F0FF), Palette.Of(0x5AB0F0));
    }

    static void Cocoa(SKCanvas canvas)
    {
        // The handle is drawn twice along one path: 17 wide in dark red, then 10 wide in light
        // red, which leaves an edge of 3.5 on both sides. The cup is painted afterwards and hides
        // the ends.
        canvas.Stroke("M44 -6 C76 -10 76 36 40 34", Palette.Of(0x8A1420), 17);
        canvas.Stroke("M44 -6 C76 -10 76 36 40 34", Palette.Of(0xE84A50), 10);
        canvas.Shape("M-50 -22 L46 -22 L40 50 C34 66 -38 66 -44 50 Z", Palette.Of(0xFF7A72), Red, Palette.Of(0x8A1420));
        canvas.FillDown(SKRect.Create(-54, -32, 104, 22), 11, Milk, Palette.Of(0xE8C8A8));
        canvas.FillDown(SKRect.Create(-46, -28, 88, 14), 7, Palette.Of(0x9A5A34), Palette.Of(0x5A2E18));
        // Cream, in three turns.
        canvas.Shape(
            "M-40 -22 C-52 -36 -36 -46 -28 -42 C-30 -56 -12 -60 -6 -54 C-6 -66 10 -66 10 -56 C20 -60 30 -50 25 -43 C40 -46 46 -32 34 -22 Z",
            SKColors.White,
            Milk,
            Palette.Of(0xE4CDB2)
        );
        canvas.Stroke("M-32 -31 C-14 -22 14 -24 30 -36 M-22 -43 C-8 -36 8 -38 20 -47 M-6 -53 C0 -50 6 -52 9 -56", Palette.Of(0xD8BC9C), 3);
        canvas.Star(-2, 22, 6, 20, 8, Milk);
        foreach (var x in (int[])[-30, 30])
            canvas.Stroke($"M{x} -52 q-7 -5 0 -10 q7 -4 0 -9", SKColors.White.WithAlpha(190), 4);
        canvas.Stroke("M-38 -8 L-34 40", SKColors.White.WithAlpha(130), 6);
    }

    static void Hat(SKCanvas canvas)
    {
        canvas.Shape("M-54 34 C-60 -40 -30 -52 0 -52 C30 -52 60 -40 54 34 Z", Palette.Of(0x6AA8F0), Blue, Palette.Of(0x163A78));
        // The same outline as the body above, used as a clip so that the pattern stops at the edge
        // of the hat. The two strings have to be changed together.
        using (var body = SKPath.ParseSvgPathData("M-54 34 C-60 -40 -30 -52 0 -52 C30 -52 60 -40 54 34 Z"))
        {
            canvas.Save();
            canvas.ClipPath(body, antialias: true);
            // A zigzag is 15 wide, just like the step, so the pieces join into one line from -60
            // to 60.
            for (var x = -60; x < 60; x += 15)
                canvas.Stroke($"M{x} 2 l7.5 -14 l7.5 14", Milk, 5);
            canvas.Fill(SKRect.Create(-60, 8, 120, 6), 0, Red);
            canvas.Restore();
        }

        // The brim comes after the pattern and without the clip, because it is wider than the body
        // and covers its lower edge at 34.
        canvas.FillDown(SKRect.Create(-62, 24, 124, 34), 15, Milk, Palette.Of(0xD8C8B8));
        for (var x = -50; x < 56; x += 12)
            canvas.Stroke($"M{x} 30 V52", Palette.Of(0xB8A48E), 3);
        // Ends of wool, bound in the middle: the longest first.
        foreach (
            var (from, to, count, shade) in (ReadOnlySpan<(float, float, int, float)>)
                [(8, 20, 30, 0.72f), (4, 15, 22, 0.88f), (0, 9, 13, 1)]
        )
            for (var i = 0; i < count; i++)
            {
                // SinCos gives the sine first, hence y before x. Adding from / 10 turns the rings
                // by 0.8, 0.4 and 0 of a step, so their strands do not line up. The first strand
                // of the longest ring points to 0.8 * 12 = 9.6 degrees and runs from about (7.9,
                // -57.8) to (19.7, -56).
                var (y, x) = MathF.SinCos((i + from / 10) * MathF.Tau / count);
                canvas.Stroke(
                    FormattableString.Invariant($"M{x * from} {-59 + y * from * 0.9f} L{x * to} {-59 + y * to * 0.9f}"),
                    (i % 3 == 0 ? Red : Milk).Darker(shade),
                    4.5f
                );
            }
    }

    static void Fondue(SKCanvas canvas)
    {
        // The flame is painted before the pot, so that its tip disappears behind the bottom.
        canvas.Fire(0, 62, 42, 22, 8);
        canvas.FillDown(SKRect.Create(-23, 59, 46, 9), 4, Iron);
        canvas.Shape(
            "M-54 -12 L54 -12 C54 26 34 42 0 42 C-34 42 -54 26 -54 -12 Z",
            Palette.Of(0xFF8A5A),
            Palette.Of(0xC83A1E),
            Palette.Of(0x6A1810)
        );
        canvas.FillDown(SKRect.Create(-58, -24, 116, 24), 12, Palette.Of(0xFFF4A0), Palette.Of(0xF4B83A));
        canvas.Shape("M-34 -6 C-34 14 -22 14 -22 -4 C-20 24 -8 20 -10 -4 Z", Palette.Of(0xFFE88A), Palette.Of(0xF4C04A));
        // Each fork starts in the cheese at x and leans outwards by half of lean at -50 and three
        // quarters at -72. The division is between integers and drops the fraction: a lean of -34
        // gives -17 and -25, so the first fork runs from -16 over -33 to -41.
        foreach (var (x, lean, handle) in (ReadOnlySpan<(int, int, uint)>)[(-16, -34, 0x3AA85A), (10, 4, 0x2A62B8), (30, 42, 0xD8303A)])
        {
            canvas.Stroke($"M{x} -12 L{x + lean / 2} -50", Palette.Of(0xD8DCE8), 4);
            canvas.Stroke($"M{x + lean / 2} -48 L{x + lean * 3 / 4} -72", Palette.Of(handle), 9);
        }

        // Painted after the forks, so the bread hides the foot of the middle one and seems to be
        // stuck on it.
        canvas.FillDown(SKRect.Create(0, -32, 22, 19), 5, Palette.Of(0xF8DCA0), Palette.Of(0xC88A40));
    }

    static void Marmot(SKCanvas canvas)
    {
        var (fur, dark) = (Palette.Of(0xC8905A), Palette.Of(0x7A4A28));
        canvas.Shape("M-44 66 C-58 20 -36 -8 0 -8 C36 -8 58 20 44 66 Z", fur.Lighter(0.2f), fur, dark);
        canvas.Shape("M-24 66 C-32 34 -20 14 0 14 C20 14 32 34 24 66 Z", Palette.Of(0xFFE8C4), Palette.Of(0xE0B080));
        // The ears come before the head, which covers their inner halves.
        foreach (var x in (int[])[-32, 32])
            canvas.Ball(x, -54, 10, fur);
        canvas.Shape(
            "M0 -68 C30 -68 44 -46 42 -24 C40 -2 24 8 0 8 C-24 8 -40 -2 -42 -24 C-44 -46 -30 -68 0 -68 Z",
            fur.Lighter(0.25f),
            fur,
            dark
        );
        canvas.FillDown(SKRect.Create(-22, -26, 44, 32), 16, Palette.Of(0xFFECCC), Palette.Of(0xE8BC8A));
        // The glint is 2 to the left in both eyes and not mirrored, so the light seems to come
        // from one side.
        foreach (var x in (int[])[-18, 18])
        {
            canvas.Ball(x, -36, 7, Palette.Of(0x1E100A));
            canvas.Ball(x - 2, -39, 2.4f, SKColors.White);
        }

        canvas.Ball(0, -20, 6.5f, Palette.Of(0x3A1E14));
        canvas.FillDown(SKRect.Create(-8, -6, 16, 15), 3, SKColors.White, Palette.Of(0xE8DCC8));
        canvas.Stroke("M0 -5 V9", Palette.Of(0xA89884), 1.6f);
        // The scarf is painted over head and body and hides where they meet; its loose end follows
        // on top.
        canvas.Shape("M-40 4 C-20 18 20 18 40 4 L42 18 C20 32 -20 32 -42 18 Z", Palette.Of(0xFF6A6A), Red, Palette.Of(0x8A1420));
        canvas.Shape("M18 20 L38 16 L44 58 L24 60 Z", Palette.Of(0xFF6A6A), Palette.Of(0xA81C28));
    }

    static void Knitted(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        // The outline is 10 wide and half of it falls inside the letter, where the fill covers it.
        // A border of 5 stays outside.
        canvas.StrokePath(path, Milk, 10);
        canvas.FillPath(path, top, foot);
        canvas.Save();
        // Stitches are drawn over a whole field, from -70 to 74 across and from -60 to 62 down,
        // and the clip leaves those inside the letter. Each is 9 wide like the step, so they join
        // into rows. A letter larger than the field would have bare edges.
        canvas.ClipPath(path, antialias: true);
        for (var y = -60; y < 60; y += 9)
        for (var x = -70; x < 70; x += 9)
            canvas.Stroke($"M{x} {y} l4.5 5 l4.5 -5", SKColors.White.WithAlpha(120), 2);
        canvas.Restore();
    }
}
