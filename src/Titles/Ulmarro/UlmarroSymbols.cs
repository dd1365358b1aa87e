/*
 * Paints the symbols of the reels with paths and balls around the origin. Paint picks a painter by
 * letter, and Plankton takes each letter that has no picture of its own. Within a painter the
 * order of calls is the depth: what comes later covers what came before, and many shapes rely on
 * that to hide their ends. Diving, Jellyfish, Ink and Bronze also serve the sea, the lobby
 * picture, the theme and the title, so a change here shows there too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Who passes the portholes. Everything is painted around the middle of its cell.</summary>
static class UlmarroSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x04202E);

    /// <summary>
    /// Runs from light to dark, as the fills go downwards. Readonly guards the reference alone, and
    /// the array is shared, so nobody may write into it.
    /// </summary>
    public static readonly SKColor[] Bronze = [Palette.Of(0xFFE0A0), Palette.Of(0xE0963A), Palette.Of(0x8A4A18)];

    static readonly SKColor[] Glass = [Palette.Of(0xB8FFF4), Palette.Of(0x2AA8B8), Palette.Of(0x0A4A64)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Helmet(canvas, withWord: true);
                break;
            case 'S':
                Whale(canvas);
                // Comes after the whale, so the word lies over its belly.
                canvas.LargeText("FREE", 0, 58, 44, Ink, SKColors.White, Palette.Of(0xFFE9A0), Palette.Of(0xF4A83E));
                break;
            case 'D':
                Anglerfish(canvas);
                break;
            case 'H':
                Nautilus(canvas);
                break;
            case 'L':
                Jellyfish(canvas);
                break;
            case 'P':
                Periscope(canvas);
                break;
            // A new symbol with a picture needs its own case above, or it is painted as its
            // letter.
            default:
                Plankton(canvas, letter);
                break;
        }
    }

    public static void Helmet(SKCanvas canvas, bool withWord)
    {
        // The collar comes first, so that the dome covers its upper edge.
        canvas.Shape("M-46 26 C-46 44 46 44 46 26 L60 50 C44 66 -44 66 -60 50 Z", Palette.Of(0xF0B050), Palette.Of(0x7A3E12));
        // The rivets follow the bend of the collar: 16 from the middle they sit at y = 51, and 44
        // from it at about 44.6.
        foreach (var x in (float[])[-44, -16, 16, 44])
            canvas.Ball(x, 52 - x * x / 260, 4, Palette.Of(0xFFE0A0));
        // The dome, about 50 wide to each side, is painted over these, so just their outer part
        // shows, up to x = 63.
        foreach (var side in (float[])[-1, 1])
            canvas.Ball(side * 48, -8, 15, Palette.Of(0xC87A28));
        canvas.Shape("M0 -62 C34 -62 52 -36 50 -6 C48 22 30 38 0 38 C-30 38 -48 22 -50 -6 C-52 -36 -34 -62 0 -62 Z", Bronze);
        canvas.Glow(SKRect.Create(-34, -54, 30, 20), 10, SKColors.White.WithAlpha(150), 7);
        // Window, ring, glass and bolts share the centre (0, -8), with radii of 33, 31, 25 and 31.
        // Moving the window means moving them all, and the bars with them.
        canvas.Ball(0, -8, 33, Palette.Of(0x9A5A1E));
        canvas.Line(SKRect.Create(-31, -39, 62, 62), 31, Palette.Of(0xFFD88A), 3);
        canvas.FillDown(SKRect.Create(-25, -33, 50, 50), 25, Glass);
        canvas.Glow(SKRect.Create(-18, -28, 18, 14), 7, SKColors.White.WithAlpha(200), 4);
        canvas.Stroke("M0 -34 L0 18 M-26 -8 L26 -8", Palette.Of(0xB87028), 5);
        for (var i = 0; i < 8; i++)
        {
            // The half step starts the bolts at 22.5 degrees, the first at (28.6, 3.9), so none
            // lands on the upright or level bar across the glass.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.PI / 4);
            canvas.Ball(31 * cos, -8 + 31 * sin, 3.2f, Palette.Of(0xFFE8B8));
        }

        if (withWord)
            canvas.LargeText("WILD", 0, 60, 48, Ink, SKColors.White, Palette.Of(0xFFE9A0), Palette.Of(0xF4A83E));
    }

    static void Whale(SKCanvas canvas)
    {
        // Only the symbol blows. The body is left to Diving, so that the shadow in the sea can
        // have it without the spout.
        canvas.Stroke("M-16 -42 C-18 -56 -32 -60 -38 -52 M-16 -42 C-14 -56 0 -62 6 -52 M-16 -42 L-16 -58", Palette.Of(0xC8FBFF), 5);
        Diving(canvas);
    }

    /// <summary>The same whale under water, where it holds its breath.</summary>
    public static void Diving(SKCanvas canvas)
    {
        canvas.Shape(
            "M-64 2 C-64 -28 -34 -42 -4 -40 C22 -38 36 -18 46 -16 C50 -26 46 -36 34 -44 C46 -50 56 -46 58 -36 C62 -44 70 -46 74 -42 C72 -30 66 -22 60 -14 C56 14 32 36 -6 36 C-42 36 -62 24 -64 2 Z",
            Palette.Of(0x9AD4FF),
            Palette.Of(0x2E72D8),
            Palette.Of(0x142A7A)
        );
        // The belly uses the body's lower outline, so the two edges have to be changed together.
        canvas.Shape(
            "M-64 6 C-46 16 -14 18 16 12 C26 10 34 6 42 0 C34 24 10 36 -8 36 C-42 36 -62 24 -64 6 Z",
            Palette.Of(0xF0FAFF),
            Palette.Of(0x9AC0E8)
        );
        // Grooves start 12 apart but end 11 apart, so they get shorter towards the fin: the first
        // runs from x = -50 to -28, the fifth from -2 to 16.
        for (var i = 0; i < 5; i++)
            canvas.Stroke(
                $"M{-50 + i * 12} {16 + i * 0.5f} C{-44 + i * 12} {24 + i} {-36 + i * 12} {30 - i * 0.4f} {-28 + i * 11} {32 - i}",
                Palette.Of(0x7A9CCC),
                2
            );
        canvas.Shape("M-10 14 C2 18 12 30 8 44 C-4 42 -16 30 -20 18 Z", Palette.Of(0x3A7ADC), Palette.Of(0x18308A));
        // The whale swims to the left, so pupil and glint sit further left than the white. The far
        // shadow in the sea puts its glowing eye on this same point.
        canvas.Ball(-38, -4, 7, SKColors.White);
        canvas.Ball(-40, -4, 4.6f, Ink);
        canvas.Ball(-42, -6, 1.6f, SKColors.White);
    }

    static void Anglerfish(SKCanvas canvas)
    {
        // The rod's foot at (12, -36) lies inside the body's outline, which is painted later and
        // hides it.
        canvas.Stroke("M12 -36 C10 -64 -22 -70 -40 -56", Palette.Of(0x8A3A7A), 5);
        canvas.Glow(SKRect.Create(-58, -66, 32, 32), 16, Palette.Of(0xFFF07A), 9);
        canvas.Ball(-42, -50, 9, Palette.Of(0xFFF6B0));
        canvas.Shape("M40 -8 L68 -34 L62 0 L68 34 L40 16 Z", Palette.Of(0xFF6AA8), Palette.Of(0x7A1A6A));
        canvas.Shape("M-4 -38 C8 -60 34 -58 40 -32 Z", Palette.Of(0xFF6AA8), Palette.Of(0x8A1E72));
        canvas.Shape(
            "M-54 -6 C-46 -36 -10 -46 20 -36 C42 -28 50 -10 50 4 C50 30 24 52 -12 50 C-36 48 -50 34 -56 16 Z",
            Palette.Of(0xC04AC8),
            Palette.Of(0x6A1E96),
            Palette.Of(0x2A0A4E)
        );
        // The mouth has to come after the body and before the teeth.
        canvas.Shape("M-60 -4 C-36 -14 -8 -8 8 8 C-4 30 -32 38 -58 26 C-64 16 -64 4 -60 -4 Z", Palette.Of(0x3A0220), Palette.Of(0xA01848));
        // Here y is the gum and the tip hangs down from it: the first tooth goes from -5 to 10.
        foreach (
            var (x, y, length) in (ReadOnlySpan<(float, float, float)>)
                [(-56, -5, 15), (-44, -8, 18), (-31, -9, 17), (-18, -7, 15), (-6, -1, 11)]
        )
            canvas.Shape($"M{x - 5} {y} L{x + 6} {y + 1} L{x} {y + length} Z", SKColors.White, Palette.Of(0xD8F0E8));
        // These point up, so the length is taken away: the first goes from 27 to 13. Their x
        // values lie between those of the upper row, -52 between -56 and -44, so the rows bite
        // into each other.
        foreach (var (x, y, length) in (ReadOnlySpan<(float, float, float)>)[(-52, 27, 14), (-39, 31, 16), (-26, 30, 15), (-13, 25, 13)])
            canvas.Shape($"M{x - 5} {y} L{x + 6} {y} L{x} {y - length} Z", SKColors.White, Palette.Of(0xD8F0E8));
        canvas.Ball(-14, -24, 11, Palette.Of(0xFFE04A));
        canvas.Ball(-16, -23, 5, Ink);
        canvas.Shape("M14 12 C28 8 36 18 34 30 C24 34 14 26 14 12 Z", Palette.Of(0xFF7AB8), Palette.Of(0x9A2A88));
    }

    static void Nautilus(SKCanvas canvas)
    {
        // The arms all start at (-22, 26) and fan out to the left. Shell and head are painted over
        // that start.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-64, 30), (-66, 44), (-56, 54), (-42, 60), (-28, 58)])
            canvas.Stroke($"M-22 26 C-36 {y - 14} {x + 12} {y + 6} {x} {y}", Palette.Of(0xFF9A7A), 6);
        // One string for both the fill and the clip keeps the stripes exactly within the shell.
        const string shell = "M-34 36 C-60 12 -54 -46 2 -58 C46 -62 66 -28 62 6 C58 44 20 60 -8 50 C-20 46 -30 42 -34 36 Z";
        canvas.Shape(shell, Palette.Of(0xFFFCEE), Palette.Of(0xFFE0B8), Palette.Of(0xD89A6A));
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(shell))
            canvas.ClipPath(path, antialias: true);
        // Stripes turn around (12, 2) from -150 to 74 degrees in steps of 32. Each has its own
        // Save and Restore, or the moves and turns would add up.
        for (var i = 0; i < 8; i++)
        {
            canvas.Save();
            canvas.Translate(12, 2);
            canvas.RotateDegrees(-150 + i * 32);
            canvas.Shape("M10 -5 C34 -16 50 -10 84 -22 L84 6 C56 4 34 4 10 5 Z", Palette.Of(0xF0702A), Palette.Of(0xA83210));
            canvas.Restore();
        }

        // Ends the clip to the shell, since the head reaches out beyond its edge.
        canvas.Restore();
        canvas.Stroke("M-34 36 C-22 10 -14 -16 10 -18 C28 -18 34 0 24 12 C16 20 4 14 8 4", Palette.Of(0x8A3A18), 5);
        canvas.Shape("M-36 38 C-32 20 -20 16 -10 26 C-6 38 -14 48 -24 46 Z", Palette.Of(0xFFB89A), Palette.Of(0xC85A48));
        canvas.Ball(-22, 32, 7, SKColors.White);
        canvas.Ball(-23, 33, 4, Ink);
        canvas.Glow(SKRect.Create(-14, -48, 34, 16), 8, SKColors.White.WithAlpha(170), 7);
    }

    public static void Jellyfish(SKCanvas canvas)
    {
        // Arms stand 13 apart from x = -32 to 33, and the odd ones hang 14 lower, to 58. They
        // begin at y = -6, behind the bell that follows.
        for (var i = 0; i < 6; i++)
        {
            var x = -32 + i * 13;
            canvas.Stroke(
                $"M{x} -6 C{x - 12} 14 {x + 14} 28 {x} {44 + i % 2 * 14}",
                i % 2 == 0 ? Palette.Of(0xFF8AD8) : Palette.Of(0xFFC8F0),
                5.5f
            );
        }

        canvas.Shape(
            "M-52 -2 C-54 -44 -26 -64 0 -64 C26 -64 54 -44 52 -2 C44 10 34 2 26 8 C18 14 8 4 0 8 C-8 4 -18 14 -26 8 C-34 2 -44 10 -52 -2 Z",
            Palette.Of(0xFFD8F6),
            Palette.Of(0xFF6AC8),
            Palette.Of(0xA02AA8)
        );
        canvas.Shape(
            "M-26 -14 C-26 -36 -14 -46 0 -46 C14 -46 26 -36 26 -14 C14 -6 -14 -6 -26 -14 Z",
            SKColors.White.WithAlpha(150),
            Palette.Of(0xFF9AE0).WithAlpha(90)
        );
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-36, -22), (36, -22), (-18, -4), (18, -4), (0, -28)])
            canvas.Ball(x, y, 4.5f, Palette.Of(0xFFF6B0));
        canvas.Glow(SKRect.Create(-32, -54, 24, 16), 8, SKColors.White.WithAlpha(210), 5);
    }

    static void Periscope(SKCanvas canvas)
    {
        canvas.Shape("M-18 64 L-18 -28 C-18 -54 -4 -64 16 -64 L36 -64 L36 -24 L20 -24 C16 -24 14 -22 14 -16 L14 64 Z", Bronze);
        canvas.Shape(
            "M-10 64 L-10 -26 C-10 -44 -2 -54 12 -56 L20 -56 C4 -50 -2 -40 -2 -24 L-2 64 Z",
            SKColors.White.WithAlpha(150),
            SKColors.White.WithAlpha(40)
        );
        // The tube goes from x = -18 to 14, so its middle is -2. These bands reach 22 to each side
        // of that, and the grips below stand 52 from it, at -54 and 50.
        foreach (var y in (float[])[-8, 42])
            canvas.FillDown(SKRect.Create(-24, y, 44, 12), 4, Palette.Of(0xFFF0C0), Palette.Of(0x9A5A1E));
        canvas.Stroke("M-22 24 L-50 24 M18 24 L46 24", Palette.Of(0x7A3E12), 9);
        foreach (var x in (float[])[-54, 50])
            canvas.FillDown(SKRect.Create(x - 8, 12, 16, 26), 7, Palette.Of(0x4A8AA0), Palette.Of(0x123A4C));
        // The same centre as the glass that follows: 25 against 19 leaves a bronze ring 6 wide.
        canvas.Ball(40, -44, 25, Palette.Of(0xB06A24));
        canvas.FillDown(SKRect.Create(21, -63, 38, 38), 19, Glass);
        canvas.Glow(SKRect.Create(28, -58, 14, 12), 6, SKColors.White, 3);
    }

    /// <summary>A letter of a thousand small lives.</summary>
    static void Plankton(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // The path is used three times, for the glow, the dark fill and the dots, so it lives to
        // the end of the method.
        using var path = Painting.Letter(letter, 116);
        // The blurred stroke goes first. The fill then covers its inner half, and the light is
        // left around the letter.
        using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5))
        using (
            var glow = new SKPaint
            {
                IsAntialias = true,
                Color = top.WithAlpha(190),
                MaskFilter = soft,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 10,
            }
        )
            canvas.DrawPath(path, glow);
        using (var shader = Brushes.Downward(SKRect.Create(-60, -50, 120, 96), foot.Darker(0.9f), foot.Darker(0.45f)))
        using (var fill = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawPath(path, fill);
        // Every third dot is large and one in four is white, so the pattern repeats after twelve,
        // and of those just number 9 is both. On a straight run two small dots leave a gap of 0.9,
        // while a large one touches its neighbour.
        foreach (var (i, place) in path.Along(10.5f).Index())
            canvas.Ball(place.X, place.Y, i % 3 == 0 ? 6.4f : 4.8f, i % 4 == 1 ? SKColors.White : top);
    }
}
