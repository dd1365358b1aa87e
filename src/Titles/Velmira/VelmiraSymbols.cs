/*
 * Paints the title's symbols with plain canvas calls around the point (0, 0), so a caller moves
 * and scales the canvas before it calls. Paint picks the picture by the symbol's letter, and
 * letters without a picture of their own go to Hanging. Dragon, Rosette, Puppet and Drape can also
 * be called from outside, for pictures larger than a symbol. Within a picture the order of calls
 * is the order of depth: what is painted later covers what came before. Methods that turn, move or
 * scale the canvas do so between Save and Restore, so the caller's position survives.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// What lies in the trunk of a puppet player: wood, paper and strings. Everything is painted around the middle of its
/// cell.
/// </summary>
static class VelmiraSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x3A0A1C);

    /// <summary>
    /// Three tones from light to dark. Whole arrays shade a surface, while single strokes and balls
    /// take one tone by index, such as Gold[1] for the middle one, so both the order and the count
    /// of three must stay.
    /// </summary>
    public static readonly SKColor[] Gold = [Palette.Of(0xFFF0B8), Palette.Of(0xF4C870), Palette.Of(0x9A6418)],
        Red = [Palette.Of(0xF0486A), Palette.Of(0xB01844), Palette.Of(0x5E0A28)];

    static readonly SKColor[] Wood = [Palette.Of(0xF4CC98), Palette.Of(0xC88A50), Palette.Of(0x7A4420)],
        Blue = [Palette.Of(0x7AB0FF), Palette.Of(0x2E5AC8), Palette.Of(0x14286E)];

    static readonly SKColor Thread = Palette.Of(0x8A7A80);

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The dragon comes first because the word lies across its lower half.
                Dragon(canvas);
                canvas.LargeText("WILD", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xFFF0A0), Palette.Of(0xFFB01E));
                break;
            case 'S':
                Curtain(canvas);
                break;
            case 'C':
                Medal(canvas);
                break;
            case 'D':
                Prince(canvas);
                break;
            case 'H':
                Cross(canvas);
                break;
            case 'L':
                Glasses(canvas);
                break;
            case 'P':
                Mask(canvas);
                break;
            default:
                Hanging(canvas, letter);
                break;
        }
    }

    /// <summary>Velvet in so many folds, lit from below.</summary>
    public static void Drape(SKCanvas canvas, SKRect area, int folds)
    {
        // A fold's width follows from the area: a strip 34 wide with 2 folds gets folds of 17.
        // With 0 folds the loop doesn't run and only the light is painted.
        var wide = area.Width / folds;
        for (var i = 0; i < folds; i++)
        {
            // The gradient runs sideways over just this one fold, so it needs a new shader for the
            // next. Its bright tone sits at 0.35, left of the middle, which makes the fold look
            // round.
            using var shader = SKShader.CreateLinearGradient(
                new SKPoint(area.Left + i * wide, 0),
                new SKPoint(area.Left + (i + 1) * wide, 0),
                [Palette.Of(0x5A0A28), Palette.Of(0xD02C58), Palette.Of(0x8A1440), Palette.Of(0x4A0820)],
                [0, 0.35f, 0.7f, 1],
                SKShaderTileMode.Clamp
            );
            using var paint = new SKPaint { Shader = shader };
            // The extra 0.6 hides the seam between neighbours, as the next fold is painted over
            // it. The last fold therefore reaches 0.6 past the right edge of the area.
            canvas.DrawRect(SKRect.Create(area.Left + i * wide, area.Top, wide + 0.6f, area.Height), paint);
        }

        // Dark at the top and orange at the foot. The two middle colours are fully transparent but
        // keep the hue of their own half, so black fades out before orange begins and the two
        // don't mix.
        canvas.FillDown(
            area,
            0,
            SKColors.Black.WithAlpha(70),
            SKColors.Black.WithAlpha(0),
            Palette.Of(0xFFB060).WithAlpha(0),
            Palette.Of(0xFFB060).WithAlpha(70)
        );
    }

    /// <summary>Of paper and lath, its jaw on a string.</summary>
    public static void Dragon(SKCanvas canvas)
    {
        // The strings end at (-34, -20), (2, -44) and (46, -14), the same points at which the gold
        // knots are painted last. Move one and the other must follow.
        canvas.Stroke("M-40 -76 L-34 -20 M4 -76 L2 -44 M50 -76 L46 -14", Thread, 2.2f);
        canvas.Shape("M-74 -4 L-48 -30 L-44 -8 L-66 22 L-40 14 L-46 44 L-16 24 Z", Red);
        canvas.Shape(
            "M-46 6 C-50 -30 -22 -50 8 -48 C34 -48 66 -30 76 -10 C78 2 66 8 54 6 C30 8 8 14 -8 24 C-26 30 -44 24 -46 6 Z",
            Palette.Of(0x9AF0A0),
            Palette.Of(0x2EAA6A),
            Palette.Of(0x0E5A44)
        );
        canvas.Shape("M-10 26 C14 18 44 14 66 18 C60 38 30 48 4 44 C-8 42 -14 34 -10 26 Z", Palette.Of(0x4AC87A), Palette.Of(0x0E5A44));
        // The teeth follow the slant of the jaw. The division is between integers: x of 8, 22, 36
        // and 50 gives y of 15, 13, 11 and 10.
        foreach (var x in (int[])[8, 22, 36, 50])
            canvas.Shape($"M{x} {15 - x / 9} l10 -2 l-5 11 Z", SKColors.White, Palette.Of(0xFFE8C0));
        canvas.Shape("M-20 -42 L-30 -72 L0 -48 Z M4 -47 L6 -74 L26 -44 Z", Gold);
        canvas.Ball(4, -18, 14, SKColors.White);
        canvas.Ball(8, -16, 7, Ink);
        canvas.Ball(10, -19, 2.4f, SKColors.White);
        canvas.Stroke("M-14 -34 Q4 -42 20 -30", Palette.Of(0x0E5A44), 6);
        canvas.Ball(62, -8, 4, Palette.Of(0x0E5A44));
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-34, -20), (2, -44), (46, -14)])
            canvas.Ball(x, y, 5, Gold[1]);
    }

    static void Curtain(SKCanvas canvas)
    {
        // From back to front: gilded frame, lit backdrop, the two curtains, their creases, the
        // valance over their upper ends, and the word.
        canvas.FillDown(SKRect.Create(-66, -58, 132, 116), 8, Gold);
        canvas.FillDown(SKRect.Create(-56, -48, 112, 98), 4, Palette.Of(0x3A5AB0), Palette.Of(0xFFD890));
        canvas.Shape("M-56 -48 L-4 -48 C-10 -8 -36 10 -34 50 L-56 50 Z", Red);
        canvas.Shape("M56 -48 L4 -48 C10 -8 36 10 34 50 L56 50 Z", Red);
        // Creases lie 13 apart at the top but 5 apart at the foot, so the cloth looks gathered: on
        // the left they start at -48, -35 and -22 and end at -50, -45 and -40. The second stroke
        // mirrors the first.
        for (var i = 0; i < 3; i++)
        {
            canvas.Stroke($"M{-48 + i * 13} -46 C{-50 + i * 9} -10 {-52 + i * 5} 10 {-50 + i * 5} 48", Palette.Of(0x5E0A28), 2.5f);
            canvas.Stroke($"M{48 - i * 13} -46 C{50 - i * 9} -10 {52 - i * 5} 10 {50 - i * 5} 48", Palette.Of(0x5E0A28), 2.5f);
        }

        canvas.Shape("M-70 -62 L70 -62 L70 -40 Q52 -24 35 -40 Q17 -24 0 -40 Q-17 -24 -35 -40 Q-52 -24 -70 -40 Z", Red);
        // Runs along the scalloped lower edge of the valance above, point for point, so both paths
        // must change together.
        canvas.Stroke("M-70 -40 Q-52 -24 -35 -40 Q-17 -24 0 -40 Q17 -24 35 -40 Q52 -24 70 -40", Gold[1], 4);
        canvas.LargeText("FREE", 0, 44, 50, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
    }

    /// <summary>With room for its value at the foot.</summary>
    static void Medal(SKCanvas canvas)
    {
        // The rosette is shrunk first and then raised by 20, so its ribbons, which end at 76, now
        // end at 76 * 0.86 - 20, about 45. The plate from 16 to 64 covers those ends.
        canvas.Save();
        canvas.Translate(0, -20);
        canvas.Scale(0.86f);
        Rosette(canvas);
        canvas.Restore();
        canvas.FillDown(SKRect.Create(-70, 16, 140, 48), 8, Red);
        canvas.GoldEdge(SKRect.Create(-69, 17, 138, 46), 7, 3);
    }

    /// <summary>Pleated paper with a star in it.</summary>
    public static void Rosette(SKCanvas canvas)
    {
        canvas.Shape("M-30 20 L-44 74 L-24 64 L-12 76 L-2 26 Z", Blue);
        canvas.Shape("M30 20 L44 74 L24 64 L12 76 L2 26 Z", Blue);
        // 18 pleats of 20 degrees close the circle, and the even number keeps the two colours
        // alternating where the last meets the first. A pleat is about 22 degrees wide, so it
        // overlaps its neighbour and leaves no gap.
        for (var i = 0; i < 18; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 20);
            canvas.Shape(
                "M0 0 L-11 -56 L0 -61 L11 -56 Z",
                i % 2 == 0 ? Palette.Of(0xFFFBEC) : Palette.Of(0xFF9AB0),
                i % 2 == 0 ? Palette.Of(0xE8D8B8) : Palette.Of(0xD84A6A)
            );
            canvas.Restore();
        }

        // A square of 72 with corners of 36 is a disc. It covers the middle, where the pleats'
        // points meet.
        canvas.FillDown(SKRect.Create(-36, -36, 72, 72), 36, Gold);
        canvas.Line(SKRect.Create(-31, -31, 62, 62), 31, Palette.Of(0x9A6418), 2);
        canvas.Star(0, 1, 5, 26, 11, Palette.Of(0xB01844));
    }

    /// <summary>The prince with all that hangs on his strings: his legs reach to 140 below the middle.</summary>
    public static void Puppet(SKCanvas canvas)
    {
        // For either leg, where it hangs and how far its knee is pushed sideways: the left knee
        // lies at -17 - 7 = -24, the right one at 22. The shin comes back to 0.4 of that bend.
        foreach (var (x, bend) in (ReadOnlySpan<(float, float)>)[(-17, -7), (17, 5)])
        {
            // Written with the invariant culture because these are fractions. Under a culture with
            // a decimal comma, -19.8 would become "-19,8", which a path reads as two numbers.
            canvas.Stroke(FormattableString.Invariant($"M{x} 66 L{x + bend} 92"), Blue[1], 17);
            canvas.Ball(x + bend, 96, 7.5f, Wood[0]);
            canvas.Stroke(FormattableString.Invariant($"M{x + bend} 100 L{x + bend * 0.4f} 124"), Palette.Of(0xFFF4E0), 10);
            canvas.Save();
            canvas.Translate(x + bend * 0.4f, 130);
            // Mirrors the shoe for the left leg, so that both toes point outward.
            canvas.Scale(MathF.Sign(x), 1);
            canvas.Shape("M-8 -6 H7 C9 -1 22 0 22 9 H-8 Z", Red);
            canvas.Restore();
        }

        // Who moves it stands above the picture.
        canvas.Stroke("M-55 -132 L-56 -74 M55 -132 L56 -74 M-16 -132 L-14 -74 M16 -132 L14 -74", Thread, 2.2f);
        // Painted after the legs, so that the coat, whose hem is at 70, covers the tops of the
        // thighs at 66. His own strings begin at -76, 2 above the end of the long ones, which
        // joins them.
        Prince(canvas);
    }

    static void Prince(SKCanvas canvas)
    {
        canvas.Stroke("M-56 -76 L-58 8 M56 -76 L58 8 M-14 -76 L-12 -58 M14 -76 L12 -58", Thread, 2.2f);
        canvas.Stroke("M-28 20 L-56 10 M28 20 L56 10", Blue[1], 15);
        canvas.Ball(-60, 8, 9, Wood[0]);
        canvas.Ball(60, 8, 9, Wood[0]);
        canvas.Shape("M-30 14 L30 14 L40 70 L-40 70 Z", Blue);
        canvas.Stroke("M0 18 L0 68 M-16 30 L16 30 M-19 46 L19 46 M-22 62 L22 62", Gold[1], 4);
        // The head goes over the collar, then hair and crown over the head, and the face last.
        canvas.Ball(0, -18, 34, Wood[1].Lighter(0.25f));
        canvas.Shape(
            "M-34 -26 C-40 -4 -36 10 -28 14 C-32 -10 -26 -30 0 -34 C26 -30 32 -10 28 14 C36 10 40 -4 34 -26 C24 -52 -24 -52 -34 -26 Z",
            Palette.Of(0x8A4A1E),
            Palette.Of(0x4A2410)
        );
        canvas.Shape("M-30 -40 L-34 -70 L-16 -54 L0 -76 L16 -54 L34 -70 L30 -40 Z", Gold);
        canvas.Ball(-12, -18, 5, Ink);
        canvas.Ball(12, -18, 5, Ink);
        canvas.Ball(0, -8, 6, Wood[2].Lighter(0.35f));
        canvas.Ball(-20, -6, 6, Palette.Of(0xF08A7A).WithAlpha(190));
        canvas.Ball(20, -6, 6, Palette.Of(0xF08A7A).WithAlpha(190));
        canvas.Stroke("M-12 4 Q0 12 12 4 M-12 4 L-12 14 M12 4 L12 14", Ink, 2.6f);
    }

    static void Cross(SKCanvas canvas)
    {
        // Where a thread starts and how long it is. The starts climb from -20 at the left to -50
        // at the right because they follow the bar, which is tilted by 14 degrees and painted over
        // them.
        foreach (var (x, y, length) in (ReadOnlySpan<(int, int, int)>)[(-60, -20, 84), (-20, -30, 90), (22, -44, 104), (62, -50, 96)])
        {
            canvas.Stroke(
                FormattableString.Invariant($"M{x} {y} C{x + 6} {y + length / 3} {x - 8} {y + length / 2} {x} {y + length}"),
                Thread,
                2.6f
            );
            canvas.Ball(x, y + length, 8, Red[1]);
        }

        canvas.Save();
        canvas.RotateDegrees(-14);
        canvas.FillDown(SKRect.Create(-74, -42, 148, 20), 9, Wood);
        canvas.Restore();
        canvas.Save();
        canvas.RotateDegrees(58);
        canvas.FillDown(SKRect.Create(-64, -4, 100, 20), 9, Wood);
        canvas.Restore();
        canvas.Ball(-6, -32, 10, Gold[1]);
    }

    static void Glasses(SKCanvas canvas)
    {
        // The calls work from the last to the first: the glasses are tilted, then shrunk, then
        // moved to the left.
        canvas.Save();
        canvas.Translate(-8, 0);
        canvas.Scale(0.92f);
        canvas.RotateDegrees(-12);
        // The same line twice, dark and wide below and lighter and narrow above, gives the handle
        // an edge.
        canvas.Stroke("M56 6 L72 66", Gold[2], 12);
        canvas.Stroke("M56 6 L72 66", Gold[1], 7);
        // A tube is built around 32 at the eyepiece and 34 at the lens, on the side given by the
        // sign. On the right it spans 15 to 49 at the top and 5 to 63 at the foot.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Shape($"M{side * 32 - 17} -48 L{side * 32 + 17} -48 L{side * 34 + 29} 24 L{side * 34 - 29} 24 Z", Red);
            canvas.FillDown(SKRect.Create(side * 32 - 20, -56, 40, 14), 6, Gold);
            canvas.FillDown(SKRect.Create(side * 34 - 33, 14, 66, 26), 10, Gold);
            canvas.FillDown(SKRect.Create(side * 34 - 25, 19, 50, 17), 9, Palette.Of(0xE0FFFF), Palette.Of(0x5A9AE0));
            canvas.Star(side * 33, -12, 5, 12, 5, Gold[1]);
        }

        canvas.FillDown(SKRect.Create(-10, -26, 20, 30), 6, Gold);
        canvas.Restore();
    }

    static void Mask(SKCanvas canvas)
    {
        // The ribbons start inside the outline of the face, which is painted next and hides their
        // ends.
        canvas.Stroke("M-54 -30 C-80 -12 -64 36 -70 60 M54 -30 C80 -12 64 36 70 60", Red[1], 8);
        canvas.Shape(
            "M-54 -54 C-30 -66 30 -66 54 -54 C62 -6 44 62 0 68 C-44 62 -62 -6 -54 -54 Z",
            SKColors.White,
            Palette.Of(0xF0ECFC),
            Palette.Of(0xB0A4D0)
        );
        canvas.Shape(
            "M-40 -10 C-34 -30 -14 -28 -8 -16 C-16 -6 -32 -2 -40 -10 Z M40 -10 C34 -30 14 -28 8 -16 C16 -6 32 -2 40 -10 Z",
            Palette.Of(0x2A1030),
            Palette.Of(0x5A2A5A)
        );
        canvas.Stroke("M-44 -24 Q-30 -44 -8 -42 M44 -24 Q30 -44 8 -42", Palette.Of(0x4A2A5A), 5);
        canvas.Shape("M-26 44 C-16 20 16 20 26 44 C12 34 -12 34 -26 44 Z", Palette.Of(0x8A1440), Palette.Of(0x3A0A1C));
        canvas.Shape("M-28 0 C-20 14 -20 24 -28 26 C-36 24 -36 14 -28 0 Z", Palette.Of(0xA0E8FF), Palette.Of(0x2A8AE0));
    }

    /// <summary>Cut out of wood, on two strings.</summary>
    static void Hanging(SKCanvas canvas, char letter)
    {
        canvas.Stroke("M-26 -76 L-24 -34 M26 -76 L22 -34", Thread, 2.6f);
        canvas.Save();
        // K and J lean one way and the other letters the opposite way, so that a row of them
        // doesn't look stiff.
        canvas.RotateDegrees(letter is 'K' or 'J' ? 5 : -5);
        canvas.Translate(0, 6);
        canvas.Card(letter, Wood);
        canvas.Restore();
        // Painted after Restore, thus without the tilt, because the knots belong to the ends of
        // the strings, which aren't tilted either.
        canvas.Ball(-24, -36, 5, Gold[1]);
        canvas.Ball(23, -36, 5, Gold[1]);
    }
}
