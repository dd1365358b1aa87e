/*
 * Draws the symbols of the reels as vector art on a canvas whose origin is the middle of the cell,
 * with y growing downward. Paint chooses a drawing by letter, and a letter that has none of its
 * own is drawn by Tendril as a leafy character. Blossom and Sprite also serve QuilbeTitle, for the
 * flowers above the reels and the figure that turns reels wild, so a change in them shows there
 * too. Order is depth throughout: what is drawn later covers what came before. Turned, moved or
 * mirrored pieces stand between Save and Restore, so that the next piece starts from the middle
 * again.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What grows and flies in the glasshouse. Everything is painted around the middle of its cell.</summary>
static class QuilbeSymbols
{
    /// <summary>
    /// QuilbeTheme and the larger pictures of QuilbeTitle take this colour too, so a change reaches
    /// beyond the symbols.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x2A1650);

    /// <summary>
    /// Each list runs from light to dark and is read by position: Blossom needs a third entry for
    /// the line along a petal, and QuilbeTitle lights its flowers with the second.
    /// </summary>
    public static readonly SKColor[] Pink = [Palette.Of(0xFFE4F4), Palette.Of(0xFF8ACB), Palette.Of(0xD0308A)],
        Gold = [Palette.Of(0xFFFAD0), Palette.Of(0xFFC83A), Palette.Of(0xD87A10)];

    static readonly SKColor[] Leaf = [Palette.Of(0x9AF08A), Palette.Of(0x2EA05A), Palette.Of(0x0E5A3E)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        // Words come after the drawing, so that petals and wings cannot cover them.
        switch (letter)
        {
            case 'W':
                Sprite(canvas);
                Word(canvas, "WILD");
                break;
            case 'S':
                // S and G share one drawing and one word; seven broad petals against twelve narrow
                // ones tell them apart by shape as well as by colour.
                Blossom(canvas, Pink, 7, 64, 24);
                Word(canvas, "FREE");
                break;
            case 'G':
                Blossom(canvas, Gold, 12, 68, 12);
                Word(canvas, "FREE");
                break;
            case 'D':
                Lily(canvas);
                break;
            case 'H':
                Moth(canvas);
                break;
            case 'L':
                Pitcher(canvas);
                break;
            case 'P':
                Orchid(canvas);
                break;
            // Unknown letters end here as well and are drawn as characters; nothing is thrown for
            // them.
            default:
                Tendril(canvas, letter);
                break;
        }
    }

    static void Word(SKCanvas canvas, string word) =>
        canvas.LargeText(word, 0, 60, 44, Ink, SKColors.White, Palette.Of(0xFFF0C0), Palette.Of(0xFFB84A));

    /// <param name="width">Half of a petal's.</param>
    public static void Blossom(SKCanvas canvas, SKColor[] colors, int petals, float reach, float width)
    {
        // The second ring lies over the first, at 0.68 of its size and turned by half a step,
        // which puts its petals into the gaps. With 7 petals a step is 51.4 degrees, so the inner
        // ring starts at 25.7.
        foreach (var (share, turn) in (ReadOnlySpan<(float, float)>)[(1, 0), (0.68f, 0.5f)])
            for (var i = 0; i < petals; i++)
            {
                canvas.Save();
                canvas.Translate(0, -6);
                canvas.RotateDegrees((i + turn) * 360f / petals);
                var (length, half) = (reach * share, width * share);
                // Invariant keeps the decimal point in every culture; a decimal comma would be
                // read as a separator and break the path. The curve stays inside its control
                // points, so a petal reaches only about 0.82 of the given half width: roughly 20
                // for a width of 24.
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M0 0 C{half * 0.6f} {-length * 0.25f} {half * 1.5f} {-length * 0.75f} 0 {-length} C{-half * 1.5f} {-length * 0.75f} {-half * 0.6f} {-length * 0.25f} 0 0 Z"
                    ),
                    colors
                );
                canvas.Stroke(FormattableString.Invariant($"M0 {-length * 0.2f} L0 {-length * 0.8f}"), colors[2].WithAlpha(130), 2);
                canvas.Restore();
            }

        // Covers the point where the petals meet, and so has to share their centre, 6 above the
        // origin. A reach of 64 gives a radius of 12.8.
        canvas.Ball(0, -6, reach * 0.2f, Palette.Of(0xFFD84A));
        for (var i = 0; i < 8; i++)
        {
            // Eight dots, 45 degrees apart, sit right on the rim of that ball, as both use a fifth
            // of the reach.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            canvas.Ball(cos * reach * 0.2f, -6 + sin * reach * 0.2f, reach * 0.055f, Palette.Of(0xFFF6C0));
        }
    }

    public static void Sprite(SKCanvas canvas)
    {
        // Wings are given for the right side only; a scale of -1 mirrors them to the left. They
        // come before the body, which hides their roots.
        foreach (var side in (float[])[-1, 1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.Shape(
                "M14 -10 C30 -58 66 -62 70 -42 C72 -20 44 -4 16 2 Z",
                SKColors.White.WithAlpha(230),
                Palette.Of(0xB8F0FF).WithAlpha(220),
                Palette.Of(0x8A9AFF).WithAlpha(200)
            );
            canvas.Shape(
                "M14 4 C40 2 62 14 58 30 C50 44 26 32 12 16 Z",
                SKColors.White.WithAlpha(220),
                Palette.Of(0xC8A8FF).WithAlpha(210)
            );
            canvas.Restore();
        }

        // Eighteen balls stand 20 degrees apart on the rim of the body, which is drawn over them
        // and leaves only their outer parts as a frill. The count must stay even, or two balls of
        // the same colour would meet where the ring closes.
        for (var i = 0; i < 18; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
            canvas.Ball(cos * 32, -8 + sin * 32, 7, Palette.Of(i % 2 == 0 ? 0xFFE880u : 0xFFC23Au));
        }

        canvas.Ball(0, -8, 32, Palette.Of(0xFFD24A));
        foreach (var x in (float[])[-11, 11])
        {
            canvas.Ball(x, -11, 6.5f, Ink);
            // The light spot sits 2 to the left in both eyes, which a mirrored canvas would not
            // give.
            canvas.Ball(x - 2, -14, 2.4f, SKColors.White);
            // The cheek is 12 wide and centred on 1.6 times the eye's x: for 11 it runs from 11.6
            // to 23.6, and for -11 it is the mirror image.
            canvas.Glow(SKRect.Create(x * 1.6f - 6, -3, 12, 8), 4, Palette.Of(0xFF7A9A).WithAlpha(190), 3);
        }

        canvas.Stroke("M-7 2 C-3 8 3 8 7 2", Ink, 3);
        canvas.Stroke("M-8 -38 C-12 -54 -22 -58 -26 -54 M8 -38 C12 -54 22 -58 26 -54", Palette.Of(0x7A4A10), 3);
        canvas.Ball(-27, -54, 4.5f, Palette.Of(0xFF8ACB));
        canvas.Ball(27, -54, 4.5f, Palette.Of(0xFF8ACB));
    }

    static void Lily(SKCanvas canvas)
    {
        canvas.Shape("M-70 34 C-60 14 60 14 70 34 C60 58 -60 58 -70 34 Z", Leaf);
        canvas.Stroke("M0 36 L-58 30 M0 36 L58 30 M0 36 L-34 50 M0 36 L34 50", Palette.Of(0x0E5A3E).WithAlpha(150), 2);
        // Petals go in pairs from the outside inward, so that the upright one covers its
        // neighbours; the two small ones come last and stand in front.
        foreach (
            var (turn, size) in (ReadOnlySpan<(float, float)>)
                [(-78, 1), (78, 1), (-56, 1.08f), (56, 1.08f), (-30, 1.1f), (30, 1.1f), (0, 1.12f), (-16, 0.8f), (16, 0.8f)]
        )
        {
            canvas.Save();
            // Moving first makes each petal turn and grow about its own foot on the leaf. The
            // upright one, 82 long at a size of 1.12, ends near y = -58.
            canvas.Translate(0, 34);
            canvas.RotateDegrees(turn);
            canvas.Scale(size);
            canvas.Shape("M0 0 C20 -18 24 -52 0 -82 C-24 -52 -20 -18 0 0 Z", SKColors.White, Palette.Of(0xFFE8FA), Palette.Of(0xE89AE0));
            canvas.Restore();
        }

        canvas.Glow(SKRect.Create(-16, 4, 32, 20), 10, Palette.Of(0xFFD84A), 5);
    }

    static void Moth(SKCanvas canvas)
    {
        // The lower wing is drawn before the upper one, which overlaps it, and the body later
        // covers the inner ends of both.
        foreach (var side in (float[])[-1, 1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.Shape("M6 4 C26 6 52 20 46 44 C34 58 12 40 4 22 Z", Palette.Of(0xFFB0D8), Palette.Of(0xC0408A));
            canvas.Shape(
                "M4 -16 C20 -54 60 -62 76 -46 C70 -18 44 10 6 12 Z",
                Palette.Of(0xE8C8A0),
                Palette.Of(0x9A6A4A),
                Palette.Of(0x4A2A34)
            );
            canvas.Stroke("M14 -14 C30 -36 54 -46 68 -42 M12 0 C32 -8 50 -18 62 -30", Palette.Of(0xFFE8C8), 3);
            canvas.Ball(44, -32, 8, Palette.Of(0xFF8ACB));
            canvas.Ball(44, -32, 3.5f, Ink);
            canvas.Stroke("M4 -42 C10 -58 20 -62 28 -60", Palette.Of(0xFFE8C8), 4);
            canvas.Restore();
        }

        canvas.Shape(
            "M0 -46 C14 -44 14 -16 11 6 C10 34 4 56 0 62 C-4 56 -10 34 -11 6 C-14 -16 -14 -44 0 -46 Z",
            Palette.Of(0xF4DCC0),
            Palette.Of(0xA87858),
            Palette.Of(0x5A3440)
        );
        // Five stripes, at y = 4, 15, 26, 37 and 48. Whole-number division narrows them with the
        // body, to half widths of 10, 9, 7, 6 and 4, and keeps decimal signs out of the path.
        for (var y = 4; y < 50; y += 11)
            canvas.Stroke($"M{-10 + y / 8} {y} C-4 {y + 4} 4 {y + 4} {10 - y / 8} {y}", Palette.Of(0xFF8ACB), 4);
        canvas.Ball(-6, -36, 4, Ink);
        canvas.Ball(6, -36, 4, Ink);
    }

    static void Pitcher(SKCanvas canvas)
    {
        // Stem and leaf come first, so that the jug stands in front of them.
        canvas.Stroke("M20 52 C52 50 62 20 50 -6", Palette.Of(0x2EA05A), 7);
        canvas.Shape("M48 -2 C66 -12 72 -34 58 -50 C42 -38 40 -18 48 -2 Z", Leaf);
        canvas.Shape(
            "M-36 -18 C-36 6 -46 22 -34 46 C-22 66 18 66 28 46 C38 24 28 4 30 -18 Z",
            Palette.Of(0xC8F08A),
            Palette.Of(0x5AB04A),
            Palette.Of(0xA02A48)
        );
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-22, 10, 5), (-6, 26, 6), (12, 8, 4.5f), (16, 34, 5), (-26, 36, 4.5f), (0, 46, 4)]
        )
            canvas.Ball(x, y, size, Palette.Of(0xD0405A));
        // An ellipse needs two half arcs, because an arc that ends where it starts draws nothing.
        canvas.Shape("M-42 -20 a40 15 0 1 0 80 0 a40 15 0 1 0 -80 0", Palette.Of(0xFF7A8A), Palette.Of(0xA01A3A));
        // The opening has the same middle, x = -2, but a radius of 29 against 40, which leaves a
        // lip 11 wide at the sides.
        canvas.Shape("M-31 -19 a29 9 0 1 0 58 0 a29 9 0 1 0 -58 0", Palette.Of(0x2A0A20), Palette.Of(0x6A1A34));
        canvas.Shape("M-34 -28 C-46 -62 22 -72 36 -36 C24 -44 -16 -44 -34 -28 Z", Palette.Of(0xD8FF9A), Palette.Of(0x4AA04A));
        canvas.Glow(SKRect.Create(-27, -2, 9, 36), 4, SKColors.White.WithAlpha(150), 5);
    }

    static void Orchid(SKCanvas canvas)
    {
        SKColor[] petal = [Palette.Of(0xF4E0FF), Palette.Of(0xB06AF4), Palette.Of(0x5A1EA8)];
        // The two broad petals are last and lie over the three narrow ones.
        foreach (
            var (turn, width, reach) in (ReadOnlySpan<(float, float, float)>)
                [(0, 20, 66), (140, 18, 62), (-140, 18, 62), (68, 34, 68), (-68, 34, 68)]
        )
        {
            canvas.Save();
            canvas.Translate(0, -4);
            canvas.RotateDegrees(turn);
            // The control points beside the tip are level with it, so the petal ends round, where
            // those of Blossom end in a point.
            canvas.Shape(
                FormattableString.Invariant(
                    $"M0 0 C{width} -12 {width * 1.3f} {-reach} 0 {-reach} C{-width * 1.3f} {-reach} {-width} -12 0 0 Z"
                ),
                petal
            );
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M0 -12 L0 {-reach * 0.8f} M0 -14 L{width * 0.5f} {-reach * 0.7f} M0 -14 L{-width * 0.5f} {-reach * 0.7f}"
                ),
                petal[2].WithAlpha(120),
                2
            );
            canvas.Restore();
        }

        canvas.Shape(
            "M-18 -6 C-26 16 -22 44 0 50 C22 44 26 16 18 -6 C8 4 -8 4 -18 -6 Z",
            Palette.Of(0xFF9AD8),
            Palette.Of(0xE0207A),
            Palette.Of(0x8A0A4A)
        );
        canvas.Ball(0, 0, 11, Palette.Of(0xFFE07A));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-8, 22), (8, 22), (0, 32)])
            canvas.Ball(x, y, 3, Palette.Of(0xFFF0C0));
    }

    /// <summary>A letter that a vine has grown around.</summary>
    static void Tendril(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        // The wide pale line goes first; the fill then covers its inner part and leaves a rim.
        canvas.StrokePath(path, Palette.Of(0xF4FFE4), 9);
        // The gradient spans a fixed box from y = -50 to 46, not the bounds of the letter, so all
        // letters change colour at the same height.
        using (var shader = Brushes.Downward(SKRect.Create(-60, -50, 120, 96), top, foot))
        using (var fill = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawPath(path, fill);
        foreach (var (i, place) in path.Along(46).Index())
        {
            canvas.Save();
            canvas.Translate(place.X, place.Y);
            // Each leaf is turned 137 degrees further than the last, to 0, 137, 274 and then 51,
            // so that neighbours do not point the same way.
            canvas.RotateDegrees(i * 137);
            canvas.Shape("M0 0 C10 -4 14 -13 9 -20 C-1 -18 -6 -8 0 0 Z", Palette.Of(0xB8F89A), Palette.Of(0x2EA05A));
            canvas.Restore();
        }
    }
}
