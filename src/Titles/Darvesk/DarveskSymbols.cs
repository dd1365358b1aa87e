/*
 * Paints the symbols of this title with SkiaSharp. Paint is the way in and picks a picture by its
 * letter; letters without a picture of their own go to Initial, which frames the letter itself.
 * Coordinates count from the middle of the cell, so the canvas must have its origin there. Within
 * a picture the order of calls is the order of layers, and what comes later covers what came
 * before. The colours and Shelf also serve the doors in DarveskExpendReel, so a change to them
 * shows there as well.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What lies about in an old library. Everything is painted around the middle of its cell, and seen small.</summary>
static class DarveskSymbols
{
    /// <summary>The outline of spilt ink.</summary>
    public const string Splash =
        "M-6 -66 C14 -70 16 -46 30 -46 C50 -52 66 -36 56 -20 C48 -8 72 4 66 18 C58 32 40 20 34 32 C30 50 6 44 -6 46 C-26 50 -26 32 -40 30 C-62 30 -70 10 -56 -2 C-44 -12 -66 -30 -52 -42 C-38 -54 -26 -40 -18 -50 Z";

    public static readonly SKColor Ink = Palette.Of(0x22100A),
        Green = Palette.Of(0x6EE090);

    /// <summary>
    /// Each runs from light to dark, and code relies on the places: rims are drawn wide in Brass[2]
    /// and then narrow in Brass[0], and the doors take Wood by index.
    /// </summary>
    public static readonly SKColor[] Brass = [Palette.Of(0xFFF0B8), Palette.Of(0xDCA83E), Palette.Of(0x86581A)],
        Paper = [Palette.Of(0xFFFBEA), Palette.Of(0xF2E0B8), Palette.Of(0xC8A878)],
        Wood = [Palette.Of(0xA8683C), Palette.Of(0x6A3A22), Palette.Of(0x3A1C10)];

    /// <summary>Bindings, side by side on every shelf.</summary>
    static readonly uint[] Leathers = [0x9A2A2A, 0x2A5A46, 0x2A4A7A, 0x8A5A22, 0x5A2A5A, 0x3A3A44, 0xB0803A, 0x6A2A1A];

    /// <summary>
    /// Letters are compared exactly, so a small 'w' is no blot but falls through to Initial, as
    /// does any letter not named here.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Blot(canvas);
                break;
            case 'S':
                Book(canvas);
                break;
            case 'X':
                Shelf(canvas, SKRect.Create(-69, -62, 138, 124), 9);
                break;
            case 'D':
                Lamp(canvas);
                break;
            case 'H':
                Seal(canvas);
                break;
            case 'L':
                Spectacles(canvas);
                break;
            case 'P':
                Worm(canvas);
                break;
            default:
                Initial(canvas, letter);
                break;
        }
    }

    /// <summary>Books with their backs to the reader.</summary>
    public static void Shelf(SKCanvas canvas, SKRect area, int seed)
    {
        // A fixed seed gives the same books at each painting. Width, height and colour are drawn
        // in that order; one more draw in between would change all the books that follow.
        var chance = new Random(seed);
        canvas.FillDown(area, 3, Palette.Of(0x2A140C), Palette.Of(0x160A06));
        // The step is at the end of the body, where x grows by the width of the book. As more than
        // 12 are left before the right edge, the cut to Right - 3 still leaves a book wider than
        // 9, so x always advances and the loop ends.
        for (var x = area.Left + 3; x < area.Right - 12; )
        {
            var wide = Math.Min(13 + chance.Next(13), area.Right - 3 - x);
            // From 0.7 to just under 0.94 of the height. In an area 124 high the tallest book is
            // about 116.6 and, standing 5 above the bottom, stays 2.4 below the top; in areas
            // lower than about 83 it could stick out.
            var high = area.Height * (0.7f + chance.NextSingle() * 0.24f);
            var color = Palette.Of(Leathers[chance.Next(Leathers.Length)]);
            var book = SKRect.Create(x, area.Bottom - high - 5, wide - 1, high);
            canvas.FillDown(book, 3, color.Lighter(0.25f), color, color.Darker(0.55f));
            foreach (var y in (float[])[0.12f, 0.2f, 0.78f])
                canvas.Fill(SKRect.Create(x, book.Top + high * y, wide - 1, 2.6f), 0, Brass[1]);
            canvas.Fill(SKRect.Create(x + 2, book.Top + 3, 2, high - 6), 1, SKColors.White.WithAlpha(50));
            x += wide;
        }

        // Drawn last, to cover the lowest unit of the books, which end 5 above the bottom while
        // the board begins at 6. It reaches 2 below the area.
        canvas.FillDown(SKRect.Create(area.Left, area.Bottom - 6, area.Width, 8), 2, Wood);
    }

    static void Blot(SKCanvas canvas)
    {
        // Blue, and not the field Ink, which only goes into the lettering here.
        SKColor[] ink = [Palette.Of(0x5A6AE8), Palette.Of(0x2A2AA0), Palette.Of(0x120E50)];
        canvas.Shape(Splash, ink);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-62, -58, 7), (58, -58, 9), (-68, 36, 6), (70, 36, 5)])
            canvas.Ball(x, y, size, ink[1]);
        canvas.Glow(SKRect.Create(-34, -40, 34, 12), 6, SKColors.White.WithAlpha(190), 4);
        canvas.LargeText("WILD", 0, 26, 62, Ink, SKColors.White, Palette.Of(0xD8DCFF), Palette.Of(0x9AA8FF));
    }

    /// <summary>Open, with light that rises from its pages.</summary>
    public static void Book(SKCanvas canvas)
    {
        canvas.Shape("M-68 -26 L0 -12 L68 -26 V48 L0 62 L-68 48 Z", Palette.Of(0xC8382E), Palette.Of(0x7A1620));
        // Only the page right of the middle is written out; Twice draws it again for the other
        // side.
        canvas.Twice(static c =>
        {
            c.Shape("M0 -10 C16 -30 44 -34 62 -32 V40 C44 38 18 40 0 54 Z", Paper);
            for (var i = 0; i < 5; i++)
                c.Stroke($"M10 {-4 + i * 10} C24 {-16 + i * 10} 40 {-18 + i * 10} 54 {-18 + i * 10}", Wood[1].WithAlpha(130), 3);
        });
        // Both ends are the same green and differ in alpha alone, so the light thins out without
        // changing its hue.
        canvas.Shape(
            "M-30 -20 L-44 -74 H44 L30 -20 C14 -18 4 -12 0 -6 C-4 -12 -14 -18 -30 -20 Z",
            Green.WithAlpha(0),
            Green.WithAlpha(210)
        );
        canvas.Star(0, -44, 4, 22, 6, SKColors.White);
        canvas.Star(-26, -54, 4, 11, 3, Palette.Of(0xD8FFE0));
        canvas.Star(27, -58, 4, 12, 3, Palette.Of(0xD8FFE0));
        // After the pages, to cover the seam where they meet at x 0.
        canvas.Stroke("M0 -8 V54", Wood[1], 3);
    }

    /// <summary>Brass, with a shade of green glass.</summary>
    public static void Lamp(SKCanvas canvas)
    {
        // The stand goes first, so that the shade hides its upper end. It ends at y 52, just where
        // the curve of the foot has its top.
        canvas.FillDown(SKRect.Create(-5, -40, 10, 92), 4, Brass);
        canvas.Shape("M-36 64 C-36 48 36 48 36 64 Z", Brass);
        canvas.Shape(
            "M-66 -10 C-62 -52 -40 -64 0 -64 C40 -64 62 -52 66 -10 C40 -18 -40 -18 -66 -10 Z",
            Palette.Of(0xC8FFD8),
            Palette.Of(0x2EB060),
            Palette.Of(0x0E5A34)
        );
        // Its upper edge repeats the lower edge of the shade, so no gap shows between glass and
        // light; change both together.
        canvas.Shape("M-66 -10 C-40 -18 40 -18 66 -10 C40 -2 -40 -2 -66 -10 Z", Palette.Of(0xFFF8C8));
        canvas.Glow(SKRect.Create(-40, -50, 28, 22), 10, SKColors.White.WithAlpha(170), 5);
        canvas.Stroke("M34 -8 V22", Brass[1], 3);
        canvas.Ball(34, 25, 6, Brass[0]);
    }

    static void Seal(SKCanvas canvas)
    {
        canvas.Shape(
            "M-30 18 L-40 74 L-20 62 L-6 74 L2 22 Z M30 18 L40 74 L20 62 L6 74 L-2 22 Z",
            Palette.Of(0xFFD76A),
            Palette.Of(0xB87A1A)
        );
        using var builder = new SKPathBuilder();
        // 24 points, 15 degrees apart, reach 62, 55 and 59 in turn. As 24 divides by 3, the uneven
        // rim closes without a break in the pattern.
        for (var i = 0; i < 24; i++)
        {
            // Sine for x and minus cosine for y start at the top and go clockwise: point 0 is (0,
            // -74), point 6 is (62, -12).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
            var reach =
                i % 3 == 0 ? 62
                : i % 3 == 1 ? 55
                : 59;
            if (i == 0)
                builder.MoveTo(reach * sin, -12 - reach * cos);
            else
                builder.LineTo(reach * sin, -12 - reach * cos);
        }

        builder.Close();
        using var path = builder.Detach();
        canvas.FillPath(path, Palette.Of(0xFF7A6A), Palette.Of(0xC81E2A), Palette.Of(0x7A0C1C));
        // A corner of 41 on a square of 82 makes a circle, around the same middle (0, -12) as the
        // wax.
        canvas.Line(SKRect.Create(-41, -53, 82, 82), 41, Palette.Of(0x7A0C1C), 5);
        canvas.Shape("M-20 10 V-34 L0 -18 L20 -34 V10 Z M-8 -4 H8 V10 H-8 Z", Palette.Of(0xFFB0A0), Palette.Of(0xE85A50));
        canvas.Glow(SKRect.Create(-40, -54, 26, 18), 9, SKColors.White.WithAlpha(150), 5);
    }

    static void Spectacles(SKCanvas canvas)
    {
        canvas.Twice(static c =>
        {
            c.Fill(SKRect.Create(8, -32, 60, 60), 30, Palette.Of(0xBEEAF4).WithAlpha(210));
            c.Shape("M22 -16 L40 -26 L30 14 L18 8 Z", SKColors.White.WithAlpha(190));
            // Wide and dark, then narrow and light on the same line: 13 against 6 leaves a dark
            // edge of 3.5 on both sides.
            c.Line(SKRect.Create(8, -32, 60, 60), 30, Brass[2], 13);
            c.Line(SKRect.Create(8, -32, 60, 60), 30, Brass[0], 6);
            c.Stroke("M66 -8 C78 -20 78 -44 62 -56", Brass[2], 9);
            c.Stroke("M66 -8 C78 -20 78 -44 62 -56", Brass[0], 4);
        });
        canvas.Stroke("M-10 -8 C-6 -20 6 -20 10 -8", Brass[2], 11);
        canvas.Stroke("M-10 -8 C-6 -20 6 -20 10 -8", Brass[0], 5);
    }

    /// <summary>He has read them all, and eaten some.</summary>
    public static void Worm(SKCanvas canvas)
    {
        // From the tail to the neck, so that each ring overlaps the one before it and the head
        // covers the last.
        foreach (
            var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)
                [(-56, 50, 14), (-36, 46, 17), (-14, 50, 19), (10, 44, 21), (24, 20, 22)]
        )
            canvas.Ball(x, y, radius, Palette.Of(0x9AD84A));
        canvas.Ball(18, -16, 35, Palette.Of(0xB4E85A));
        canvas.Shape("M-18 -42 L18 -64 L58 -44 L22 -26 Z", Palette.Of(0x3A3A5A), Palette.Of(0x16162A));
        canvas.Stroke("M20 -44 L52 -38 V-18", Palette.Of(0xFFC83A), 3.5f);
        foreach (var x in (float[])[4, 32])
        {
            canvas.Ball(x, -14, 11, SKColors.White);
            // A circle of radius 13 and 4 wide begins at 11, right where the white of the eye
            // ends.
            canvas.Line(SKRect.Create(x - 13, -27, 26, 26), 13, Ink, 4);
            canvas.Ball(x + 2, -13, 5, Ink);
        }

        canvas.Stroke("M8 6 C14 13 26 12 30 5", Ink, 4);
    }

    /// <summary>A letter from the beginning of a chapter: painted large, in a frame of leaves.</summary>
    static void Initial(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        var page = letter switch
        {
            'A' => "M-56 -56 H56 V56 H-56 Z",
            'K' => "M0 -68 L64 0 L0 68 L-64 0 Z",
            'Q' => "M0 -62 C34 -62 62 -34 62 0 C62 34 34 62 0 62 C-34 62 -62 34 -62 0 C-62 -34 -34 -62 0 -62 Z",
            _ => "M-46 -62 H46 V34 L0 62 L-46 34 Z",
        };
        canvas.Shape(page, Paper);
        canvas.Stroke(page, foot.Lighter(0.2f), 6);
        // The clip holds for the leaves alone. Without the Restore below, the letter would be cut
        // off at the frame as well.
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(page))
            canvas.ClipPath(path, antialias: true);
        canvas.Twice(c =>
            c.Stroke("M60 64 C20 60 62 30 34 14 C60 10 40 -24 58 -40 M44 30 q12 -2 14 8 M46 -10 q12 -4 14 6", Brass[1].WithAlpha(170), 4)
        );
        canvas.Restore();
        using var text = Painting.Letter(letter, 112);
        // Before the filling, which covers the inner half of the 8 and leaves an outline of 4.
        canvas.StrokePath(text, Ink, 8);
        canvas.FillPath(text, top, foot);
    }
}
