/*
 * Draws the gym's symbols as layered shapes around the point 0, 0, chosen by a letter. Paint picks
 * the painter: the bell and the gloves get a word over them, and a letter without a picture of its
 * own is wound from tape. The painters keep no state; they share the colour fields here and
 * KELNOVARTheme.Gloves, whose index is the glove's number. Later shapes cover earlier ones, so the
 * order of the calls is part of each picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What hangs and lies about in the gym. Everything is painted around the middle of its cell.</summary>
static class KELNOVARSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x24100C);

    /// <summary>
    /// Both run from light to dark. The bell and the belt share Brass, the boards of the bell and
    /// the speed ball share Wood.
    /// </summary>
    static readonly SKColor[] Brass = [Palette.Of(0xFFF2B8), Palette.Of(0xF0B436), Palette.Of(0x9A5E12)],
        Wood = [Palette.Of(0xD89A5A), Palette.Of(0x7A4420)];

    /// <param name="letter">A number is the glove of that kind.</param>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                WildGlove(canvas, 0);
                break;
            // The digit becomes an index: '3' - '0' is 3, so Gloves[3] is painted. The range must
            // end where Gloves does, at 5; a digit beyond it would fall to default and come out as
            // tape.
            case >= '1' and <= '5':
                WildGlove(canvas, letter - '0');
                break;
            case 'S':
                Bell(canvas);
                canvas.LargeText("FREE", 0, 60, 44, Ink, SKColors.White, Palette.Of(0xFFE9A0), Palette.Of(0xFFB01E));
                break;
            case 'D':
                Belt(canvas);
                break;
            case 'H':
                SpeedBall(canvas);
                break;
            case 'L':
                Rope(canvas);
                break;
            case 'P':
                Bucket(canvas);
                break;
            default:
                Tape(canvas, letter);
                break;
        }
    }

    /// <summary>It strikes across the cell, so that its cuff is seen above the word.</summary>
    static void WildGlove(SKCanvas canvas, int kind)
    {
        // Skia applies the last transform first, so a point is shrunk, turned clockwise and then
        // moved: 0, 60 in the cuff becomes 0, 49.2, then about -45, 20, then -43, 0, which is
        // clear of the word. Restore has to come before LargeText, or WILD would be turned and
        // shrunk as well.
        canvas.Save();
        canvas.Translate(2, -20);
        canvas.RotateDegrees(66);
        canvas.Scale(0.82f);
        Glove(canvas, KELNOVARTheme.Gloves[kind], kind == 0 ? Palette.Gold : SKColors.White);
        canvas.Restore();
        canvas.LargeText("WILD", 0, 62, 46, Ink, SKColors.White, Palette.Of(0xFFE9A0), Palette.Of(0xFFB01E));
    }

    public static void Glove(SKCanvas canvas, SKColor color) => Glove(canvas, color, SKColors.White);

    static void Glove(SKCanvas canvas, SKColor color, SKColor cuff)
    {
        SKColor[] leather = [color.Lighter(0.45f), color, color.Darker(0.5f)];
        var seam = color.Darker(0.42f);
        // The cuff comes first because the fist, which reaches down past the cuff's upper edge at
        // 18, has to cover the joint.
        canvas.Shape("M-28 18 L32 18 L39 60 C20 67 -16 67 -33 60 Z", cuff.Lighter(0.4f), cuff, Limbs.Shade(cuff));
        canvas.Stroke("M-31 34 C-12 39 16 39 35 34 M-33 54 C-12 60 18 60 38 54", color.Darker(0.8f), 4.5f);
        canvas.Stroke("M-7 37 L9 55 M9 37 L-7 55", seam, 3);
        canvas.Shape("M-34 28 C-50 10 -54 -26 -40 -46 C-24 -68 26 -68 44 -46 C60 -26 54 8 38 28 C16 36 -14 36 -34 28 Z", leather);
        canvas.Stroke("M-20 -10 C-2 2 28 0 49 -12", seam, 4);
        canvas.Stroke("M-18 -5 C0 7 28 5 48 -6", color.Lighter(0.3f).WithAlpha(150), 2);
        canvas.Shape("M-40 -32 C-64 -30 -68 8 -48 18 C-34 24 -16 12 -16 -4 C-16 -20 -28 -33 -40 -32 Z", leather);
        canvas.Stroke("M-44 16 C-28 16 -18 6 -17 -4 C-17 -14 -22 -22 -28 -27", seam, 3);
        canvas.Glow(SKRect.Create(-18, -56, 46, 15), 7, SKColors.White.WithAlpha(190), 6);
        canvas.Glow(SKRect.Create(-57, -18, 10, 18), 5, SKColors.White.WithAlpha(170), 3.5f);
        canvas.Glow(SKRect.Create(40, -30, 6, 30), 3, color.Lighter(0.6f).WithAlpha(130), 3);
    }

    public static void Bell(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-56, -64, 112, 112), 10, Wood);
        canvas.Line(SKRect.Create(-52, -60, 104, 104), 8, Palette.Of(0x4A2410), 2);
        // The dark disc is 3 wider in radius and its centre 1 lower than the brass one, so 2 of it
        // show at the top and 4 at the foot.
        canvas.FillDown(SKRect.Create(-48, -58, 96, 96), 48, Palette.Of(0xB87A1E), Palette.Of(0x5A3208));
        canvas.FillDown(SKRect.Create(-45, -56, 90, 90), 45, Brass);
        canvas.Line(SKRect.Create(-33, -44, 66, 66), 33, Palette.Of(0x8A5210).WithAlpha(150), 3);
        canvas.Ball(0, -11, 10, Palette.Of(0xC8CCD4));
        canvas.Shape("M26 -60 L40 -64 L34 -16 L24 -18 Z", Palette.Of(0xE8ECF0), Palette.Of(0x7A828C));
        canvas.Ball(29, -14, 11, Palette.Of(0xE8303A));
        canvas.Glow(SKRect.Create(-32, -48, 30, 16), 8, SKColors.White.WithAlpha(190), 6);
    }

    static void Belt(SKCanvas canvas)
    {
        canvas.Shape(
            "M-74 -22 C-40 -8 40 -8 74 -22 L72 26 C40 40 -40 40 -72 26 Z",
            Palette.Of(0xE8404A),
            Palette.Of(0xA8141E),
            Palette.Of(0x5A0810)
        );
        canvas.Stroke("M-70 -14 C-40 -1 40 -1 70 -14 M-68 18 C-40 31 40 31 68 18", Palette.Of(0xFFD86A), 2.5f);
        foreach (var x in (float[])[-56, 56])
            canvas.FillDown(SKRect.Create(x - 13, -16, 26, 38), 8, Brass);
        // The right half runs down from 0, -56 to 0, 62, and the left half returns through the
        // same heights with x negated. Move a corner on both sides, or the plate becomes lopsided.
        canvas.Shape(
            "M0 -56 L16 -44 L38 -40 L44 -18 L54 4 L44 26 L36 46 L14 52 L0 62 L-14 52 L-36 46 L-44 26 L-54 4 L-44 -18 L-38 -40 L-16 -44 Z",
            Brass
        );
        canvas.FillDown(SKRect.Create(-32, -28, 64, 64), 32, Palette.Of(0x2E6AC8), Palette.Of(0x0E2458));
        canvas.Line(SKRect.Create(-32, -28, 64, 64), 32, Palette.Of(0xFFF2B8), 3);
        canvas.Star(0, 4, 5, 25, 11, Palette.Of(0xFFE27A));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, -42), (0, 48), (-42, 4), (42, 4)])
            canvas.Ball(x, y, 5, Palette.Of(0xFF4A5A));
    }

    static void SpeedBall(SKCanvas canvas)
    {
        // Board, swivel and ball overlap in height (-64 to -46, -50 to -34, and from -40 down), so
        // no gap shows between them.
        canvas.FillDown(SKRect.Create(-58, -64, 116, 18), 8, Wood);
        canvas.FillDown(SKRect.Create(-9, -50, 18, 16), 4, Palette.Of(0xD8DCE4), Palette.Of(0x6A727C));
        canvas.Shape(
            "M0 -40 C10 -24 44 -8 44 24 C44 50 24 64 0 64 C-24 64 -44 50 -44 24 C-44 -8 -10 -24 0 -40 Z",
            Palette.Of(0xFF9A5A),
            Palette.Of(0xD04A1E),
            Palette.Of(0x6A1A0C)
        );
        canvas.Stroke("M0 -38 C-18 -6 -18 38 0 62 M0 -38 C18 -6 18 38 0 62", Palette.Of(0x5A1408), 3);
        canvas.Stroke("M-43 26 C-20 36 20 36 43 26", Palette.Of(0xFFE0B8), 4);
        canvas.Glow(SKRect.Create(-30, 0, 16, 26), 8, SKColors.White.WithAlpha(170), 6);
    }

    static void Rope(SKCanvas canvas)
    {
        const string way = "M-34 44 C-78 -20 -50 -66 0 -60 C50 -66 78 -20 34 44 M-34 44 C-14 6 14 6 34 44";
        canvas.Stroke(way, Palette.Of(0x6A4A20), 12);
        // The same line, 4 narrower, leaves 2 of the dark stroke on either side as the rope's
        // edge.
        canvas.Stroke(way, Palette.Of(0xF8E4B0), 8);
        using (var path = SKPath.ParseSvgPathData(way))
            foreach (var place in path.Along(9))
                canvas.Ball(place.X, place.Y, 2.2f, Palette.Of(0xB88A4A));
        foreach (var side in (int[])[-1, 1])
        {
            // Saved anew for each side, so that the second handle does not start from the turned
            // canvas of the first. Side -1 turns by +24 degrees, which leans the top of the left
            // handle towards the middle.
            canvas.Save();
            canvas.Translate(side * 36, 40);
            canvas.RotateDegrees(side * -24);
            canvas.FillDown(SKRect.Create(-11, -26, 22, 56), 10, Palette.Of(0x9AD4FF), Palette.Of(0x2E82DC), Palette.Of(0x123E80));
            foreach (var y in (float[])[-14, 18])
                canvas.FillDown(SKRect.Create(-12, y, 24, 6), 2, SKColors.White, Palette.Of(0xB8C8D8));
            canvas.Restore();
        }
    }

    static void Bucket(SKCanvas canvas)
    {
        canvas.Stroke("M-44 -22 C-44 -72 44 -72 44 -22", Palette.Of(0x8A949E), 6);
        canvas.Shape("M-52 -24 L52 -24 L38 62 L-38 62 Z", Palette.Of(0xF0F6FA), Palette.Of(0xA0B0BC), Palette.Of(0x54646E));
        // Two half arcs make the ellipse, because an SVG arc that ends where it starts draws
        // nothing. It spans -52 to 52, as the bucket's upper edge does.
        canvas.Shape("M-52 -24 a52 13 0 1 0 104 0 a52 13 0 1 0 -104 0", Palette.Of(0xC8D4DC), Palette.Of(0x6A7A84));
        canvas.Shape("M-44 -22 a44 9 0 1 0 88 0 a44 9 0 1 0 -88 0", Palette.Of(0x4AC0F0), Palette.Of(0x1468B0));
        canvas.Shape("M-22 -44 C-4 -52 22 -48 26 -32 L24 -16 C8 -10 -14 -12 -24 -18 Z", Palette.Of(0xFFE86A), Palette.Of(0xE8A01E));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-10, -34), (6, -38), (14, -26), (-4, -24)])
            canvas.Ball(x, y, 3, Palette.Of(0xC07A10));
        canvas.Stroke("M-46 8 C-20 16 20 16 46 8 M-42 34 C-18 42 18 42 42 34", Palette.Of(0x6A7A84), 3);
        canvas.Shape("M28 -26 C44 -26 50 -14 46 4 L40 44 L24 40 L28 2 Z", Palette.Of(0xFF6A6A), Palette.Of(0xB01E2A));
    }

    /// <summary>A letter wound from hand tape.</summary>
    static void Tape(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        // The clipped fill covers the inner half of this stroke, which leaves about 4.5 of white
        // around the letter.
        canvas.StrokePath(path, SKColors.White, 9);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        canvas.FillDown(SKRect.Create(-70, -60, 140, 120), 0, top, foot);
        // Thirteen strips, with y from -120 to 84, each rising by 40 to the right. The first lies
        // above the filled area and the last, from 124 to 84, below it, so no corner is left bare.
        for (var y = -120; y < 90; y += 17)
        {
            canvas.Stroke($"M-70 {y + 40} L70 {y}", SKColors.White.WithAlpha(205), 8);
            // It runs 4.5 below the strip's middle, which puts it on the lower edge of a strip 8
            // wide.
            canvas.Stroke($"M-70 {y + 44.5f} L70 {y + 4.5f}", foot.Darker(0.5f).WithAlpha(150), 1.5f);
        }

        canvas.Restore();
    }
}
