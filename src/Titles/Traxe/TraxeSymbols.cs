/*
 * Paints the symbols of the reels, each around the point (0, 0) and within about 70 to every side.
 * Paint picks the painter by the letter of the symbol, and letters without a picture of their own
 * are cast from the outline that Painting gives. Within a painter, later shapes cover earlier
 * ones, so the order of the lines is part of the picture. Locomotive also serves the shed and the
 * title picture, so a change to it shows there too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What belongs to the express. Everything is painted around the middle of its cell.</summary>
static class TraxeSymbols
{
    /// <summary>
    /// Nearly black, and shared: the shed, the theme and the title picture take it from here.
    /// </summary>
    public static readonly SKColor Oil = Palette.Of(0x14161A);

    /// <summary>
    /// Each metal runs from light to dark. FillDown and Shape spread the colours from top to
    /// bottom, so everything looks lit from above, and a reversed array would look hollow.
    /// </summary>
    static readonly SKColor[] Iron = [Palette.Of(0x7A8494), Palette.Of(0x3C444E), Palette.Of(0x1C2026)],
        Steel = [Palette.Of(0xF4F8FF), Palette.Of(0xA8B4C4), Palette.Of(0x566070)],
        Brass = [Palette.Of(0xFFF0B0), Palette.Of(0xE8A83A), Palette.Of(0x8A5212)],
        Red = [Palette.Of(0xFF7A5A), Palette.Of(0xD02A1E), Palette.Of(0x7A0E14)];

    /// <summary>
    /// TraxeTheme hands this method to its base class as the painter of symbols. An unknown letter
    /// is no error; it falls through to Cast.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Locomotive(canvas);
                // The word comes after the engine, as it lies across the buffers and the plough.
                canvas.LargeText("WILD", 0, 58, 46, Oil, SKColors.White, Palette.Of(0xFFE08A), Palette.Of(0xFF8A1E));
                break;
            case 'S':
                Signal(canvas);
                break;
            case 'D':
                Wheel(canvas);
                break;
            case 'G':
                Gauge(canvas);
                break;
            case 'T':
                Tender(canvas);
                break;
            case 'C':
                Cap(canvas);
                break;
            default:
                Cast(canvas, letter);
                break;
        }
    }

    /// <summary>The engine comes straight on.</summary>
    public static void Locomotive(SKCanvas canvas)
    {
        // The chimney is painted before the boiler, whose top at -50 covers the chimney's foot at
        // -44.
        canvas.Shape("M-13 -70 L13 -70 L9 -44 L-9 -44 Z", Iron);
        canvas.FillDown(SKRect.Create(-17, -74, 34, 9), 4, Brass);
        canvas.FillDown(SKRect.Create(-50, -50, 100, 100), 50, Iron);
        canvas.FillDown(SKRect.Create(-42, -42, 84, 84), 42, Palette.Of(0x2A3038), Palette.Of(0x4A525E));
        // Sixteen bolts, 22.5 degrees apart, on a radius of 46: the middle of the ring between the
        // plate of 42 and the boiler's edge at 50.
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            canvas.Ball(46 * cos, 46 * sin, 2.8f, Palette.Of(0xB8C2D0));
        }

        canvas.FillDown(SKRect.Create(-30, -30, 60, 60), 30, Red);
        canvas.Star(0, 0, 5, 22, 10, Palette.Of(0xFFD76A));
        canvas.Glow(SKRect.Create(-20, -62, 40, 34), 17, Palette.Of(0xFFE08A).WithAlpha(220), 8);
        canvas.FillDown(SKRect.Create(-15, -58, 30, 26), 13, Brass);
        // The middle of this lens is (0, -45). TraxeShed counts on those 45 to put the lamp into
        // its beam, so move the lamp only together with that number.
        canvas.FillDown(SKRect.Create(-10, -54, 20, 18), 9, SKColors.White, Palette.Of(0xFFF0A0));
        canvas.FillDown(SKRect.Create(-66, 34, 132, 18), 4, Red);
        // The buffers have their middle at a height of 42 and are 24 high, so they stand out above
        // and below the red beam, which reaches from 34 to 52.
        foreach (var x in (float[])[-50, 50])
        {
            canvas.FillDown(SKRect.Create(x - 12, 30, 24, 24), 12, Steel);
            canvas.Fill(SKRect.Create(x - 5, 37, 10, 10), 5, Palette.Of(0x3A424C));
        }

        canvas.Shape("M-58 52 L58 52 L34 66 L-34 66 Z", Iron);
    }

    /// <summary>The arm is up: the way is free.</summary>
    static void Signal(SKCanvas canvas)
    {
        canvas.Shape("M-54 -64 L-40 -64 L-36 62 L-58 62 Z", Steel);
        canvas.FillDown(SKRect.Create(-64, 52, 34, 12), 3, Iron);
        canvas.Shape("M-56 -40 L52 -66 L60 -36 L-50 -12 Z", Red);
        // The white band follows the slant of the arm. Its upper edge falls by 26 over 108, so at
        // x = 22 it is at -40 - 78 × 0.24, about -59.
        canvas.Shape("M22 -59 L38 -63 L46 -33 L30 -29 Z", SKColors.White, Palette.Of(0xD0D8E4));
        // Glow, housing and lamp share the middle (-47, -25), for instance -72 + 25 and -64 + 17
        // for x; shift all three or none.
        canvas.Glow(SKRect.Create(-72, -50, 50, 50), 25, Palette.Of(0x5AFF8A).WithAlpha(200), 9);
        canvas.FillDown(SKRect.Create(-64, -42, 34, 34), 17, Iron);
        canvas.Ball(-47, -25, 12, Palette.Of(0x3AE86A));
        canvas.LargeText("FREE", 6, 36, 54, Oil, SKColors.White, Palette.Of(0xD8FFC8), Palette.Of(0x4AD86A));
    }

    public static void Wheel(SKCanvas canvas)
    {
        // A stroke of 14 on a radius of 55 reaches from 48 to 62. The gradient is laid over the
        // same 62 to each side, so its lightest and darkest tones fall on the very edges of the
        // rim.
        using (
            var rim = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 14,
            }
        )
        {
            using var shader = Brushes.Downward(SKRect.Create(-62, -62, 124, 124), Steel);
            rim.Shader = shader;
            canvas.DrawCircle(0, 0, 55, rim);
        }

        // Twelve spokes, 30 degrees apart, run from 8 to 50 and so end 2 inside the rim. The thin
        // second stroke lies 1 to the left and 2 higher, as the light on the spoke.
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            // Path data needs a point as its decimal sign. In a culture that writes 6,9 the comma
            // would split the number in two, hence the invariant format.
            canvas.Stroke(
                FormattableString.Invariant($"M{8 * cos:0.0} {8 * sin:0.0} L{50 * cos:0.0} {50 * sin:0.0}"),
                Palette.Of(0xD8342A),
                8
            );
            canvas.Stroke(
                FormattableString.Invariant($"M{8 * cos - 1:0.0} {8 * sin - 2:0.0} L{48 * cos - 1:0.0} {48 * sin - 2:0.0}"),
                Palette.Of(0xFF8A6A),
                2
            );
        }

        canvas.Shape("M-46 14 C-48 44 -20 52 0 52 C20 52 48 44 46 14 C24 30 -24 30 -46 14 Z", Red);
        canvas.Shape("M-4 -10 L66 -40 L70 -22 L4 12 Z", Steel);
        // The hub comes after spokes and rod and covers the ragged middle where they meet.
        canvas.Ball(0, 0, 17, Palette.Of(0xE8A83A));
        canvas.Ball(60, -30, 11, Palette.Of(0x8A94A4));
    }

    static void Gauge(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-9, 44, 18, 20), 3, Brass);
        // Case, face, red arc and marks all turn around (0, -8), not around the middle of the
        // cell, which leaves room for the pipe below.
        canvas.FillDown(SKRect.Create(-58, -66, 116, 116), 58, Brass);
        canvas.FillDown(SKRect.Create(-46, -54, 92, 92), 46, SKColors.White, Palette.Of(0xE8E0C8));
        using (
            var danger = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 9,
                Color = Palette.Of(0xE8341E),
            }
        )
            canvas.DrawArc(SKRect.Create(-37, -45, 74, 74), -40, 70, false, danger);
        // Angles grow clockwise, as y points down. The marks go from 150 degrees at the lower left
        // to 150 + 10 × 24 = 390, which is 30 at the lower right. Marks 0, 5 and 10 are thick, and
        // the fifth stands at 270, straight up.
        for (var i = 0; i < 11; i++)
        {
            var (sin, cos) = MathF.SinCos((150 + i * 24) * MathF.PI / 180);
            canvas.Stroke(
                FormattableString.Invariant($"M{32 * cos:0.0} {-8 + 32 * sin:0.0} L{42 * cos:0.0} {-8 + 42 * sin:0.0}"),
                Oil,
                i % 5 == 0 ? 4 : 2
            );
        }

        // The tip at (30, -34) lies about 41 degrees above level as seen from the pivot, so the
        // needle points to where the red begins.
        canvas.Shape("M-7 0 L30 -34 L3 -14 Z", Oil, Palette.Of(0x4A525E));
        canvas.Ball(0, -8, 8, Palette.Of(0xC8862A));
        canvas.Stroke("M-40 -30 C-32 -48 -14 -54 0 -54", SKColors.White.WithAlpha(190), 5);
    }

    static void Tender(SKCanvas canvas)
    {
        var chance = new Random(6);
        for (var i = 0; i < 34; i++)
        {
            var x = -50 + chance.NextSingle() * 100;
            // The heap is highest in the middle: at x = 0 a lump can rise to -58, at x = 50 only
            // to -28.
            var y = -14 - chance.NextSingle() * (44 - MathF.Abs(x) * 0.6f);
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - 12:0} {y + 6:0} L{x - 6:0} {y - 8:0} L{x + 9:0} {y - 9:0} L{x + 13:0} {y + 5:0} L{x:0} {y + 11:0} Z"
                ),
                Palette.Of(0x8A94A8).Darker(0.5f + chance.NextSingle() * 0.5f),
                Oil
            );
        }

        // The body starts at -16 and is painted over the coal, so the lower ends of the lumps
        // vanish into it.
        canvas.Shape("M-66 -16 L66 -16 L60 36 L-60 36 Z", Palette.Of(0x4AA08A), Palette.Of(0x1E6A5A), Palette.Of(0x0C3A34));
        canvas.FillDown(SKRect.Create(-68, -20, 136, 10), 3, Brass);
        canvas.Line(SKRect.Create(-50, -2, 100, 28), 4, Palette.Of(0xFFD76A), 2.5f);
        canvas.LargeText("25", 0, 21, 27, Oil, Palette.Of(0xFFF0B0), Palette.Of(0xE8A83A));
        // All three parts of a wheel have their middle at 47: 30 + 17, 36 + 11 and the ball
        // itself.
        foreach (var x in (float[])[-40, 0, 40])
        {
            canvas.FillDown(SKRect.Create(x - 17, 30, 34, 34), 17, Steel);
            canvas.FillDown(SKRect.Create(x - 11, 36, 22, 22), 11, Red);
            canvas.Ball(x, 47, 4, Palette.Of(0xE8A83A));
        }
    }

    static void Cap(SKCanvas canvas)
    {
        canvas.Shape(
            "M-56 18 C-66 -30 -42 -62 0 -62 C42 -62 66 -30 56 18 Z",
            Palette.Of(0x6A8AD8),
            Palette.Of(0x2E4A9A),
            Palette.Of(0x16265A)
        );
        // The seams fan out from the button. The one for -36 starts at -18 and ends at -43.2, and
        // such fractions need the invariant format.
        foreach (var x in (float[])[-36, -12, 12, 36])
            canvas.Stroke(
                FormattableString.Invariant($"M{x * 0.5f} -60 C{x * 1.2f} -40 {x * 1.3f} -10 {x * 1.2f} 12"),
                SKColors.White.WithAlpha(90),
                4
            );
        canvas.Ball(0, -61, 7, Palette.Of(0x2E4A9A));
        canvas.Shape("M-62 14 C-24 2 24 2 62 14 L62 30 C24 20 -24 20 -62 30 Z", Palette.Of(0x3A3028), Oil);
        canvas.Shape("M-60 28 C-24 18 24 18 60 28 C58 56 22 60 0 60 C-22 60 -58 56 -60 28 Z", Palette.Of(0x5A6270), Oil);
        canvas.Stroke("M-46 36 C-20 28 20 28 46 36", SKColors.White.WithAlpha(100), 4);
        // Each glass is 48 wide around 25 to either side, so a gap of 2 stays open between them.
        foreach (var x in (float[])[-25, 25])
        {
            canvas.FillDown(SKRect.Create(x - 24, -22, 48, 36), 17, Brass);
            canvas.FillDown(SKRect.Create(x - 17, -16, 34, 24), 11, Palette.Of(0xD8F8FF), Palette.Of(0x4AA8D0));
            canvas.Stroke($"M{x - 9} 2 L{x + 2} -12", SKColors.White.WithAlpha(210), 4);
        }
    }

    /// <summary>Cast in one piece, and riveted on.</summary>
    static void Cast(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        // Half of each stroke lies outside the letter: 8 of the dark one and 5 of the lighter one,
        // which leaves a dark rim of 3. The fill has to follow, as it hides the halves that lie
        // inside.
        canvas.StrokePath(path, Palette.Of(0x2A3038), 16);
        canvas.StrokePath(path, Palette.Of(0x78828F), 10);
        canvas.FillPath(path, top, foot.Darker(0.8f));
        // The rivets sit on the outline itself, so they come last; the fill would cut them in
        // half.
        foreach (var rivet in path.Along(17))
            canvas.Ball(rivet.X, rivet.Y, 3.1f, Palette.Of(0xD8E0EA));
    }
}
