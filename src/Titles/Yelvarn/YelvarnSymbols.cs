/*
 * Paints each symbol from shapes reckoned in code, chosen by a letter. Paint hands the canvas to
 * one painter, which lays its shapes one over another, so the order of the calls decides what is
 * hidden. Coordinates count from the middle of the cell with y growing downwards, and reach about
 * 70 each way. Whatever is turned, scaled or clipped stands between Save and Restore, so the
 * canvas goes back as it came. Hexagon, Bee and Hive can also be painted alone, wherever the
 * caller has moved the canvas.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What flies, flowers and is gathered on the meadow. Everything is painted around the middle of its cell.</summary>
static class YelvarnSymbols
{
    public static readonly SKColor Bark = Palette.Of(0x3A2008);

    /// <summary>
    /// Both run from light to dark and are passed whole as the colours of a shape.
    /// </summary>
    static readonly SKColor[] Honey = [Palette.Of(0xFFF0A0), Palette.Of(0xFFB82A), Palette.Of(0xC86A08)],
        Straw = [Palette.Of(0xFFE9A8), Palette.Of(0xE0AC4A), Palette.Of(0x9A6418)];

    /// <summary>
    /// Only these exact capitals have a picture of their own. Any other character falls through to
    /// Wax, so an unknown letter is still painted and raises no error here.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wild(canvas);
                break;
            case 'S':
                Clover(canvas);
                break;
            case 'T':
                Poppy(canvas);
                break;
            case 'U':
                Cornflower(canvas);
                break;
            case 'H':
                Jar(canvas);
                break;
            case 'B':
                Hat(canvas);
                break;
            case 'V':
                Hive(canvas);
                break;
            case 'L':
                Ladybird(canvas);
                break;
            default:
                Wax(canvas, letter);
                break;
        }
    }

    /// <summary>
    /// The edge goes on after the filling and straddles the outline, so the whole reaches 0.09 of
    /// the radius further out than asked.
    /// </summary>
    public static void Hexagon(SKCanvas canvas, float x, float y, float radius, SKColor edge, SKColor fill)
    {
        using var path = Hexagon(x, y, radius);
        canvas.FillPath(path, fill.Lighter(0.2f), fill.Darker(0.8f));
        canvas.StrokePath(path, edge, radius * 0.18f);
    }

    /// <summary>
    /// Corner 0 is straight above the middle, and the others follow clockwise by 60 degrees. With
    /// radius 66 around 0, 0 the first two are 0, -66 and about 57, -33. The caller owns the path
    /// and must dispose of it.
    /// </summary>
    static SKPath Hexagon(float x, float y, float radius)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(
            [
                .. Enumerable
                    .Range(0, 6)
                    .Select(i => new SKPoint(x + radius * MathF.Sin(i * MathF.PI / 3), y - radius * MathF.Cos(i * MathF.PI / 3))),
            ],
            true
        );
        // Detach hands the path out of the builder, so it outlives the builder that is disposed of
        // here.
        return builder.Detach();
    }

    /// <summary>
    /// The bee shrinks to make room: her lower tip at 72 comes to -6 + 0.88 * 72, about 57. The
    /// word is written after Restore, so it keeps its full size and lies over that tip.
    /// </summary>
    static void Wild(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(0, -6);
        canvas.Scale(0.88f);
        Bee(canvas);
        canvas.Restore();
        canvas.LargeText("WILD", 0, 62, 46, Bark, SKColors.White, Palette.Of(0xFFF4A0), Palette.Of(0xFFB81E));
    }

    /// <summary>The queen, with her crown.</summary>
    public static void Bee(SKCanvas canvas)
    {
        // The side of -1 or 1 mirrors each wing. Wings come first so that the body covers their
        // roots.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Shape(
                $"M{side * 14} -6 C{side * 26} -48 {side * 66} -52 {side * 70} -28 C{side * 70} -6 {side * 40} 8 {side * 14} -6 Z",
                SKColors.White.WithAlpha(240),
                Palette.Of(0xB8E8FF).WithAlpha(230)
            );
            canvas.Shape(
                $"M{side * 14} 2 C{side * 36} -2 {side * 60} 10 {side * 54} 26 C{side * 44} 36 {side * 22} 24 {side * 14} 2 Z",
                SKColors.White.WithAlpha(230),
                Palette.Of(0xA8DCF4).WithAlpha(220)
            );
            canvas.Stroke($"M{side * 18} -8 L{side * 60} -32 M{side * 24} -4 L{side * 56} -14", Palette.Of(0x6AA8C8).WithAlpha(140), 1.8f);
        }

        // The outline serves twice, as the filled body and as the clip for its stripes, so the two
        // cannot come apart.
        const string body = "M-28 0 C-30 36 -12 66 0 72 C12 66 30 36 28 0 C20 -14 -20 -14 -28 0 Z";
        canvas.Shape(body, Palette.Of(0xFFD84A), Palette.Of(0xF09A12));
        // The stripes run from -36 to 36, wider than the body, and the clip trims them to its
        // edge. Without the Restore below, head and crown would be cut to the body as well.
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(body))
            canvas.ClipPath(path, antialias: true);
        foreach (var y in (int[])[8, 28, 48])
            canvas.Stroke($"M-36 {y} q36 12 72 0", Palette.Of(0x2A1A10), 9);
        canvas.Fill(SKRect.Create(-20, -10, 12, 70), 6, SKColors.White.WithAlpha(70));
        canvas.Restore();
        canvas.FillDown(SKRect.Create(-26, -44, 52, 46), 23, Palette.Of(0xFFE27A), Palette.Of(0xF0A020));
        // Eyes and cheeks are mirrored, but the glint sits 5 to the left in both eyes, as if the
        // light came from one side.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Ball(side * 12, -22, 8.5f, Palette.Of(0x201410));
            canvas.Fill(SKRect.Create(side * 12 - 5, -28, 5, 5), 2.5f, SKColors.White);
            canvas.Fill(SKRect.Create(side * 18 - 5, -13, 10, 6), 3, Palette.Of(0xFF8A6A).WithAlpha(170));
        }

        canvas.Stroke("M-6 -10 q6 6 12 0", Palette.Of(0x6A2A10), 3);
        canvas.Shape(
            "M-22 -40 L-26 -68 L-11 -54 L0 -72 L11 -54 L26 -68 L22 -40 Z",
            Palette.Of(0xFFF6C0),
            Palette.Of(0xFFC02A),
            Palette.Of(0xC87A0A)
        );
        // These are the three upper tips of the crown's path, and must move along with it.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-26, -68), (0, -72), (26, -68)])
            canvas.Ball(x, y, 5, Palette.Of(0xFF4A6A));
    }

    static void Clover(SKCanvas canvas)
    {
        canvas.Stroke("M0 14 C4 34 -4 48 2 66", Palette.Of(0x2E8A2A), 6);
        // The turns of -58 and 58 become -87 and 87 degrees, so those leaves lie almost level on
        // either side of the stalk.
        foreach (var turn in (int[])[-58, 58, 180])
        {
            canvas.Save();
            canvas.Translate(0, 40);
            canvas.RotateDegrees(turn == 180 ? 0 : turn * 1.5f);
            canvas.Scale(turn == 180 ? 0.01f : 0.8f);
            canvas.Shape(
                "M0 0 C-26 -8 -30 -36 -12 -42 C-4 -44 0 -38 0 -34 C0 -38 4 -44 12 -42 C30 -36 26 -8 0 0 Z",
                Palette.Of(0x8AE06A),
                Palette.Of(0x2A9A32)
            );
            canvas.Stroke("M-14 -20 Q0 -30 14 -20", SKColors.White.WithAlpha(190), 3);
            canvas.Restore();
        }

        // The rings hold 13, 9 and 5 balls and shrink inwards, so each lies over the one before.
        // Adding ring to the angle turns each by one radian more, which keeps the balls from
        // standing in rows.
        for (var ring = 0; ring < 3; ring++)
        for (var i = 0; i < 13 - ring * 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (13 - ring * 4) + ring);
            canvas.Ball(
                sin * (38 - ring * 13),
                -22 + cos * (34 - ring * 12),
                11,
                ring == 0 ? Palette.Of(0xE85AB0)
                    : ring == 1 ? Palette.Of(0xFF8AD0)
                    : Palette.Of(0xFFC8EA)
            );
        }
    }

    static void Poppy(SKCanvas canvas)
    {
        canvas.Stroke("M0 10 C-6 34 8 48 0 68", Palette.Of(0x3A8A2E), 6);
        canvas.Shape("M0 54 C-20 50 -34 36 -40 24 C-22 26 -6 36 0 54 Z", Palette.Of(0x6AC84A), Palette.Of(0x2A7A2A));
        // Each petal is drawn upwards and turned about 0, -12, where the dark heart later covers
        // the joints. The upright one comes last and a little larger, so it lies in front.
        foreach (var (turn, size) in (ReadOnlySpan<(float, float)>)[(-62, 1), (62, 1), (180, 0.9f), (0, 1.05f)])
        {
            canvas.Save();
            canvas.Translate(0, -12);
            canvas.RotateDegrees(turn);
            canvas.Scale(size);
            canvas.Shape(
                "M0 4 C-40 0 -52 -36 -26 -50 C-10 -58 10 -58 26 -50 C52 -36 40 0 0 4 Z",
                Palette.Of(0xFF8A5A),
                Palette.Of(0xF0301E),
                Palette.Of(0xB01018)
            );
            canvas.Stroke("M0 -6 L-16 -44 M0 -6 L0 -50 M0 -6 L16 -44", Palette.Of(0x8A0A14).WithAlpha(110), 2);
            canvas.Restore();
        }

        canvas.Ball(0, -12, 15, Palette.Of(0x2A1A2A));
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            canvas.Ball(sin * 20, -12 + cos * 20, 3, Palette.Of(0xFFE07A));
        }
    }

    static void Cornflower(SKCanvas canvas)
    {
        canvas.Stroke("M0 14 C6 36 -6 50 0 68", Palette.Of(0x4A8A4A), 6);
        canvas.Shape("M-12 6 L12 6 L8 30 L-8 30 Z", Palette.Of(0x8AC86A), Palette.Of(0x2E6A32));
        // Nine florets by 40 degrees close the circle, so number and angle must change together.
        for (var i = 0; i < 9; i++)
        {
            canvas.Save();
            canvas.Translate(0, -14);
            canvas.RotateDegrees(i * 40);
            canvas.Shape(
                "M0 0 L-15 -40 L-8 -36 L-4 -54 L0 -40 L4 -54 L8 -36 L15 -40 Z",
                Palette.Of(0x8AB8FF),
                Palette.Of(0x2E5AF0),
                Palette.Of(0x1A2EA8)
            );
            canvas.Restore();
        }

        // These balls are counted from below and the florets from above. Half a turn is four and a
        // half steps of 40 degrees, so each ball falls midway between two florets.
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            canvas.Ball(sin * 12, -14 + cos * 12, 5, Palette.Of(0xB04AE0));
        }

        canvas.Ball(0, -14, 7, Palette.Of(0xFFC8FF));
    }

    /// <summary>
    /// The lid goes on after the honey and the pale band, and hides where they begin at the top.
    /// The label runs from 14 to 48, so the hexagon at 31 sits in its middle.
    /// </summary>
    static void Jar(SKCanvas canvas)
    {
        canvas.Shape("M-46 -28 C-60 -8 -60 44 -46 60 L46 60 C60 44 60 -8 46 -28 Z", Honey);
        canvas.Shape(
            "M-46 -28 C-54 -16 -56 -4 -57 6 C-30 16 -14 -4 8 4 C26 12 42 2 57 8 C56 -4 54 -16 46 -28 Z",
            Palette.Of(0xFFFBE0).WithAlpha(220),
            Palette.Of(0xFFE9A8).WithAlpha(180)
        );
        canvas.FillDown(SKRect.Create(-50, -46, 100, 22), 7, Palette.Of(0xFF7A6A), Palette.Of(0xB8202E));
        foreach (var x in (int[])[-40, -20, 0, 20, 40])
            canvas.Ball(x, -35, 4, SKColors.White);
        canvas.FillDown(SKRect.Create(-38, -58, 76, 14), 6, Palette.Of(0xFFB0A0), Palette.Of(0xD84A4A));
        canvas.FillDown(SKRect.Create(-30, 14, 60, 34), 6, Palette.Of(0xFFFDF0), Palette.Of(0xF0DCB0));
        Hexagon(canvas, 0, 31, 13, Palette.Of(0x9A5A08), Palette.Of(0xFFB82A));
        canvas.Stroke("M-44 -14 C-52 6 -52 30 -46 46", SKColors.White.WithAlpha(190), 6);
    }

    /// <summary>
    /// The veil and its mesh come first, so that the brim, which reaches down to about 1 in the
    /// middle, covers the upper ends of the threads.
    /// </summary>
    static void Hat(SKCanvas canvas)
    {
        canvas.Shape(
            "M-52 -12 C-60 30 -46 58 0 62 C46 58 60 30 52 -12 Z",
            Palette.Of(0x5A6A5A).WithAlpha(225),
            Palette.Of(0x24302A).WithAlpha(235)
        );
        // One loop draws both directions: nine threads that draw together from 12 to 10 apart, and
        // nine that sag, from -18 down to 54.
        for (var i = -4; i <= 4; i++)
        {
            canvas.Stroke($"M{i * 12} -10 L{i * 10} 58", SKColors.White.WithAlpha(60), 1.6f);
            canvas.Stroke($"M-54 {18 + i * 9} q54 12 108 0", SKColors.White.WithAlpha(60), 1.6f);
        }

        canvas.Shape("M-34 -22 C-34 -60 -20 -68 0 -68 C20 -68 34 -60 34 -22 Z", Straw);
        canvas.Shape("M-72 -14 C-40 -34 40 -34 72 -14 C48 6 -48 6 -72 -14 Z", Straw);
        canvas.Shape("M-35 -34 C-14 -26 14 -26 35 -34 L35 -21 C14 -13 -14 -13 -35 -21 Z", Palette.Of(0x5AA8FF), Palette.Of(0x1E4EA8));
        canvas.Stroke(
            "M-60 -14 C-34 -26 34 -26 60 -14 M-24 -60 C-10 -66 10 -66 24 -60 M-30 -48 C-10 -55 10 -55 30 -48",
            Palette.Of(0x9A6418).WithAlpha(170),
            2.4f
        );
    }

    /// <summary>
    /// Each ring is 22 high but the next begins 16 to 18 below it, so they overlap and the lower
    /// one lies in front.
    /// </summary>
    public static void Hive(SKCanvas canvas)
    {
        (float Y, float Half)[] rings = [(-54, 20), (-38, 36), (-21, 48), (-3, 56), (15, 60), (33, 60)];
        foreach (var (y, half) in rings)
            canvas.FillDown(SKRect.Create(-half, y, half * 2, 22), 11, Straw);
        // The straw marks need a pass of their own, since they reach 18 down and the next ring
        // would cover their ends. Stopping at half - 6 keeps the slant of 6 inside the ring: with
        // a half of 20 they start at -10 and 3.
        foreach (var (y, half) in rings)
            for (var x = -half + 10; x < half - 6; x += 13)
                canvas.Stroke(FormattableString.Invariant($"M{x} {y + 3} l6 15"), Palette.Of(0x8A5414).WithAlpha(130), 2.2f);
        canvas.Shape("M-17 56 C-17 28 17 28 17 56 Z", Palette.Of(0x2A1608), Palette.Of(0x5A3010));
        canvas.FillDown(SKRect.Create(-68, 53, 136, 11), 4, Palette.Of(0xB87A42), Palette.Of(0x6A3A16));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(52, -48), (-56, -28), (30, 46)])
        {
            canvas.Ball(x - 4, y - 7, 6, SKColors.White);
            canvas.Ball(x + 4, y - 7, 6, SKColors.White);
            canvas.FillDown(SKRect.Create(x - 9, y - 5, 18, 12), 6, Palette.Of(0xFFD23A), Palette.Of(0xE89A12));
            // The numbers are floats, and path data wants a decimal point whatever the culture of
            // the machine, hence Invariant.
            canvas.Stroke(FormattableString.Invariant($"M{x - 2} {y - 4} v10 M{x + 4} {y - 4} v10"), Bark, 3);
        }
    }

    /// <summary>
    /// Legs and feelers come first, then the head, then the shell. The legs start at 40 from the
    /// middle, under the shell, and only their outer ends show.
    /// </summary>
    static void Ladybird(SKCanvas canvas)
    {
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var y in (int[])[-14, 12, 36])
                canvas.Stroke($"M{side * 40} {y} q{side * 18} -4 {side * 24} 8", Palette.Of(0x241A20), 6);
            canvas.Stroke($"M{side * 10} -52 q{side * 6} -16 {side * 20} -14", Palette.Of(0x241A20), 4.5f);
            canvas.Ball(side * 31, -66, 5, Palette.Of(0x241A20));
        }

        canvas.FillDown(SKRect.Create(-30, -60, 60, 46), 22, Palette.Of(0x4A3A48), Palette.Of(0x140E14));
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Ball(side * 15, -44, 8, SKColors.White);
            canvas.Ball(side * 14, -43, 4.5f, Palette.Of(0x140E14));
        }

        // A corner of 48 is half the height of 96, which rounds the sides fully. The shell covers
        // the head from -32 down, and the eyes end at -36, just clear of it.
        canvas.FillDown(SKRect.Create(-52, -32, 104, 96), 48, Palette.Of(0xFF7A5A), Palette.Of(0xE82A1E), Palette.Of(0x9A0A14));
        canvas.Stroke("M0 -30 L0 62", Palette.Of(0x241A20), 4.5f);
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-24, -6, 10), (24, -6, 10), (-34, 22, 8), (34, 22, 8), (-17, 38, 10), (17, 38, 10), (0, -24, 9)]
        )
            canvas.Ball(x, y, size, Palette.Of(0x241A20));
        canvas.Fill(SKRect.Create(-36, -24, 22, 12), 6, SKColors.White.WithAlpha(140));
    }

    /// <summary>A letter pressed into a piece of wax, each of another shape.</summary>
    static void Wax(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // Each arm makes a new path, so it is disposed of here in every case. The round one is
        // drawn as two half circles, because an arc that ends where it starts draws nothing.
        using var shape = letter switch
        {
            'A' => Hexagon(0, 0, 66),
            'K' => SKPath.ParseSvgPathData("M-56 -44 C-56 -56 56 -56 56 -44 L56 44 C56 56 -56 56 -56 44 Z"),
            'Q' => SKPath.ParseSvgPathData("M-58 0 a58 58 0 1 0 116 0 a58 58 0 1 0 -116 0"),
            _ => SKPath.ParseSvgPathData("M0 -64 C20 -40 58 -28 62 0 C58 28 20 40 0 64 C-20 40 -58 28 -62 0 C-58 -28 -20 -40 0 -64 Z"),
        };
        canvas.FillPath(shape, top.Lighter(0.75f), top.Lighter(0.25f), foot.Lighter(0.1f));
        canvas.StrokePath(shape, foot.Lighter(0.35f), 4);
        canvas.Save();
        canvas.Scale(0.74f);
        using var path = Painting.Letter(letter);
        // The pale copy is moved down after the scaling, so it shows about 2.2 lower and leaves a
        // light rim under the dark letter. The move is taken back before the dark one is painted.
        canvas.Translate(0, 3);
        canvas.FillPath(path, SKColors.White.WithAlpha(210));
        canvas.Translate(0, -3);
        canvas.FillPath(path, foot.Darker(0.55f), foot);
        canvas.Restore();
    }
}
