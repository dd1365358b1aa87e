/*
 * Paints the symbols of the reels as vector drawings around the origin of the canvas. Paint
 * chooses by letter, and a letter without a figure of its own goes to InSand. Beetle is the shared
 * figure: Roller and Shells draw it smaller, and Wild places Roller in turn. Later calls paint
 * over earlier ones, so the order of statements is the order of depth. Whoever moves, turns,
 * scales or clips the canvas does it between Save and Restore, because the caller goes on with the
 * same canvas.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What is awake in the desert at night. Everything is painted around the middle of its cell.</summary>
static class ScarabSymbols
{
    /// <summary>
    /// The theme and the title picture read these too, so a change also reaches the rays, the stars
    /// on the frame and the glow behind the picture.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x1E1430),
        Teal = Palette.Of(0x30E8B8);

    /// <summary>The colours that are collected: bright and dark.</summary>
    public static readonly (SKColor Bright, SKColor Dark)[] Colours =
    [
        (Palette.Of(0xFFD23A), Palette.Of(0xB8580A)),
        (Palette.Of(0xFF5A6E), Palette.Of(0x9A0A3A)),
        (Palette.Of(0x5AB4FF), Palette.Of(0x1434A8)),
    ];

    /// <summary>
    /// Runs from light to dark, like the other gradients here.
    /// </summary>
    static readonly SKColor[] Stone = [Palette.Of(0xF2D4AE), Palette.Of(0xC08E6C), Palette.Of(0x7A4E52)];

    /// <summary>
    /// The theme hands this on as its symbol painter. Letters are compared exactly, so a small 'w'
    /// is no wild and ends in the sand.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wild(canvas);
                break;
            case 'S':
                FallingStar(canvas);
                break;
            case 'B':
                Shells(canvas);
                break;
            case 'D':
                Fennec(canvas);
                break;
            case 'H':
                Scorpion(canvas);
                break;
            case 'L':
                Viper(canvas);
                break;
            case 'P':
                Jerboa(canvas);
                break;
            default:
                InSand(canvas, letter);
                break;
        }
    }

    /// <summary>A beetle from above, its head up.</summary>
    public static void Beetle(SKCanvas canvas, SKColor bright, SKColor dark)
    {
        canvas.Twice(c =>
        {
            // Each leg begins inside the body, which is painted later and hides the joint: at y
            // -22 the body reaches to nearly x 30, and the first leg starts at 26.
            foreach (var leg in (string[])["M26 -22 L50 -36 L56 -54", "M32 4 L60 2 L70 14", "M28 28 L50 42 L52 62"])
                c.Stroke(leg, dark.Darker(0.55f), 8);
            c.Shape("M6 -50 C16 -58 26 -62 28 -72 C12 -74 2 -66 0 -58 L0 -46 Z", dark.Darker(0.7f), dark.Darker(0.5f));
        });
        // Its base at y -30 lies lower than the top of the next shape at y -34, so the body
        // overlaps it in the middle.
        canvas.Shape("M-27 -30 C-26 -52 -14 -60 0 -60 C14 -60 26 -52 27 -30 Z", bright, dark);
        canvas.Shape(
            "M0 -34 C26 -34 40 -16 40 10 C40 40 20 60 0 60 C-20 60 -40 40 -40 10 C-40 -16 -26 -34 0 -34 Z",
            bright.Lighter(0.3f),
            bright,
            dark,
            dark.Darker(0.7f)
        );
        canvas.Stroke("M-36 -14 C-20 -26 20 -26 36 -14", dark.Darker(0.5f), 4);
        canvas.Stroke("M0 -20 L0 58", dark.Darker(0.5f), 4);
        canvas.Twice(c =>
        {
            foreach (var groove in (string[])["M13 -16 C18 10 16 36 9 52", "M25 -12 C31 8 29 28 22 42"])
                c.Stroke(groove, dark.Darker(0.7f).WithAlpha(150), 2.5f);
        });
        // The gloss lies left of the middle only. That is why it stands outside Twice, and it
        // comes last to lie over the grooves.
        canvas.Glow(SKRect.Create(-28, -12, 16, 34), 8, SKColors.White.WithAlpha(170), 4);
        canvas.Glow(SKRect.Create(-12, -54, 14, 10), 5, SKColors.White.WithAlpha(130), 3);
    }

    /// <summary>A shut shell, as it lies in the sand.</summary>
    public static void Closed(SKCanvas canvas)
    {
        canvas.Shape("M0 -58 C36 -58 56 -30 56 6 C56 40 30 58 0 58 C-30 58 -56 40 -56 6 C-56 -30 -36 -58 0 -58 Z", Stone);
        canvas.Stroke("M-50 -16 C-26 -32 26 -32 50 -16 M0 -26 L0 56", Palette.Of(0x5A3444), 4);
        canvas.Twice(static c =>
            c.Stroke("M20 -22 C28 6 24 34 14 50 M38 -16 C44 6 40 26 30 42", Palette.Of(0x5A3444).WithAlpha(130), 2.5f)
        );
        canvas.Star(0, -40, 4, 11, 3.5f, Teal);
        canvas.Glow(SKRect.Create(-40, -30, 22, 42), 11, SKColors.White.WithAlpha(90), 6);
    }

    static void Wild(SKCanvas canvas)
    {
        canvas.Save();
        // The shift comes before the scale and so is not shrunk itself: the right edge of the
        // ball, 16 + 54 = 70, lands at 5 + 0.92 × 70 = 69.4. The word is written after Restore, at
        // full size.
        canvas.Translate(5, 0);
        canvas.Scale(0.92f);
        Roller(canvas);
        canvas.Restore();
        canvas.LargeText("WILD", 2, 62, 50, Ink, SKColors.White, Palette.Of(0xB8FFE8), Teal);
    }

    /// <summary>A beetle with its ball, in which the sky is mirrored.</summary>
    public static void Roller(SKCanvas canvas)
    {
        canvas.Ball(16, -12, 54, Palette.Of(0x8A5AD0));
        canvas.Stroke(
            "M-26 -34 C-4 -8 30 6 66 -2 M-18 18 C10 26 40 26 58 14 M-6 -56 C20 -34 44 -30 62 -34",
            Palette.Of(0x3A1A70).WithAlpha(130),
            5
        );
        // The inner radius is a quarter of the outer one, 2.25 for the size 9, which makes the
        // points thin. All five stars lie within the ball's radius of 54.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(6, -38, 9), (38, -20, 7), (22, 12, 6), (48, 8, 4), (-14, -8, 5)]
        )
            canvas.Star(x, y, 4, size, size / 4, SKColors.White);
        canvas.Save();
        // A point is scaled first, then turned, then moved. The top of the head at (0, -60) thus
        // comes to about (-6, -7), on the ball, while the beetle's middle lies at (-34, 18).
        canvas.Translate(-34, 18);
        canvas.RotateDegrees(48);
        canvas.Scale(0.62f);
        // Rim gets the same figure first, and the beetle is then painted over it. Change figure or
        // colours in both calls, or the two no longer match.
        canvas.Rim(Ink, static c => Beetle(c, Teal, Palette.Of(0x0A6A6E)));
        Beetle(canvas, Teal, Palette.Of(0x0A6A6E));
        canvas.Restore();
    }

    static void FallingStar(SKCanvas canvas)
    {
        // Both trails come before the star, so that it lies over their near ends.
        canvas.Shape("M66 -68 C34 -44 14 -26 2 -2 L-26 -30 C-4 -34 30 -50 66 -68 Z", SKColors.White.WithAlpha(60), Teal);
        canvas.Shape("M70 -38 C48 -22 34 -8 24 14 L2 -2 C22 -12 46 -26 70 -38 Z", SKColors.White.WithAlpha(60), Palette.Of(0xB88AFF));
        canvas.Save();
        canvas.Translate(-14, 4);
        canvas.RotateDegrees(-18);
        // Three stars, each smaller than the last, leave a border of the colour beneath: the tips
        // of 54 and 45 differ by 9.
        canvas.Star(0, 0, 5, 54, 25, Palette.Of(0xFFB01E));
        canvas.Star(0, -1, 5, 45, 20, Palette.Of(0xFFF0A0));
        canvas.Star(-4, -5, 5, 22, 10, SKColors.White);
        canvas.Restore();
        canvas.LargeText("FREE", 0, 58, 52, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
    }

    static void Shells(SKCanvas canvas)
    {
        // The last number is an index into Colours and must stay within it. The middle beetle
        // comes last to lie in front: scaled by 0.62 a body reaches about 25 to each side, and its
        // neighbours are only 34 away in x.
        foreach (var (x, y, turn, colour) in (ReadOnlySpan<(float, float, float, int)>)[(-34, -8, -24, 0), (34, -8, 24, 2), (0, -22, 0, 1)])
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.Scale(0.62f);
            canvas.Rim(Ink, c => Beetle(c, Colours[colour].Bright, Colours[colour].Dark));
            Beetle(canvas, Colours[colour].Bright, Colours[colour].Dark);
            canvas.Restore();
        }

        canvas.LargeText("BONUS", 0, 56, 42, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
    }

    public static void Fennec(SKCanvas canvas)
    {
        SKColor[] fur = [Palette.Of(0xFFE2AE), Palette.Of(0xF0A85A), Palette.Of(0xB0602E)];
        // Ears come before the head, whose outline then covers their roots.
        canvas.Twice(c =>
        {
            c.Shape("M6 -14 C12 -46 40 -74 64 -72 C70 -44 50 -8 30 4 Z", fur);
            c.Shape("M17 -18 C24 -42 42 -60 57 -62 C58 -42 44 -16 31 -6 Z", Palette.Of(0x8A3A5A), Palette.Of(0xFFB0A0));
        });
        canvas.Shape("M0 -26 C30 -28 50 -6 50 12 C46 30 24 34 13 52 C8 62 -8 62 -13 52 C-24 34 -46 30 -50 12 C-50 -6 -30 -28 0 -26 Z", fur);
        canvas.Twice(static c =>
        {
            // The first curve repeats the lower edge of the head from (50, 12) to (13, 52). If one
            // is reshaped, the other must follow, or the white leaves the face. The straight side
            // at x 0 is the middle of the face.
            c.Shape(
                "M50 12 C46 30 24 34 13 52 C10 58 5 60 0 60 L0 34 C10 32 14 20 28 14 C36 11 44 10 50 12 Z",
                SKColors.White,
                Palette.Of(0xFFE6D0)
            );
            c.Shape("M8 8 C12 -6 28 -8 33 2 C28 14 14 16 8 8 Z", Ink);
            c.Ball(20, 3, 6.5f, Palette.Of(0x2AB890));
            c.Ball(17.5f, 0, 2.6f, SKColors.White);
        });
        canvas.Shape("M-9 42 C-6 37 6 37 9 42 C7 50 3 53 0 53 C-3 53 -7 50 -9 42 Z", Ink);
    }

    static void Scorpion(SKCanvas canvas)
    {
        SKColor bright = Palette.Of(0x3AF0C0),
            dark = Palette.Of(0x06605E);
        // Legs and arms come first, since the body painted near the end has to cover where they
        // begin.
        foreach (var leg in (string[])["M-12 22 L-40 26 L-50 44", "M-2 30 L-24 42 L-30 60", "M12 32 L10 50 L0 66", "M24 28 L34 46 L30 64"])
            canvas.Stroke(leg, dark, 6);
        canvas.Stroke("M-16 8 C-34 6 -44 -6 -42 -20 M-6 0 C-12 -14 -14 -24 -8 -36", dark, 9);
        canvas.Shape(
            "M-46 -12 C-66 -22 -68 -50 -50 -62 C-50 -50 -48 -44 -42 -40 C-40 -46 -36 -52 -30 -56 C-24 -40 -28 -18 -46 -12 Z",
            bright,
            dark
        );
        canvas.Shape("M-12 -30 C-24 -42 -20 -62 -4 -70 C-5 -60 -3 -54 1 -50 C4 -54 8 -58 14 -60 C16 -44 6 -28 -12 -30 Z", bright, dark);
        (float X, float Y, float Radius)[] tail = [(34, 24, 15), (50, 14, 14), (60, -2, 13), (62, -20, 12), (55, -37, 11), (42, -48, 10)];
        // Goes from the body up to the sting, each ball smaller and over the one before.
        // Neighbours must stay closer than their radii together: the first two are about 19 apart,
        // with radii of 15 + 14 = 29.
        foreach (var (x, y, radius) in tail)
            canvas.Ball(x, y, radius, Palette.Of(0x1CC49A));
        canvas.Shape("M46 -56 C30 -70 20 -52 24 -34 C28 -42 36 -44 44 -42 Z", Palette.Of(0xFF8AB0), Palette.Of(0xC01A5A));
        canvas.Shape(
            "M36 10 C40 28 22 42 2 38 C-18 36 -30 20 -24 4 C-18 -8 0 -10 12 -6 C24 -4 34 0 36 10 Z",
            bright.Lighter(0.25f),
            bright,
            dark
        );
        canvas.Stroke("M22 -2 C26 10 22 26 12 36 M6 -7 C12 8 8 26 -2 37", dark.WithAlpha(170), 3);
        canvas.Ball(-15, 6, 4.5f, Ink);
        canvas.Ball(-5, 0, 4.5f, Ink);
    }

    static void Viper(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(2, 6);
        canvas.Scale(0.86f);
        // One path serves four strokes, so the bands and the dashes follow each other exactly when
        // the coil is reshaped.
        const string coil = "M-56 34 C-40 64 44 66 54 40 C62 14 -8 22 -34 8 C-58 -8 -30 -28 2 -22 C30 -16 44 -22 40 -40";
        // From wide to narrow: the 23 over the 29 leaves a dark border of 3 on either side.
        canvas.Stroke(coil, Palette.Of(0x7A1E2A), 29);
        canvas.Stroke(coil, Palette.Of(0xE86A3A), 23);
        canvas.Stroke(coil, Palette.Of(0xFFA86A), 9);
        // The pattern repeats every 9 + 17 = 26 units along the coil. At a width of 16 the marks
        // stay inside the band of 23, with 3.5 free on either side.
        using (var path = SKPath.ParseSvgPathData(coil))
        using (var dashes = SKPathEffect.CreateDash([9, 17], 0))
        using (
            var paint = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 16,
                PathEffect = dashes,
                Color = Palette.Of(0x9A1E3A).WithAlpha(200),
            }
        )
            canvas.DrawPath(path, paint);
        canvas.Shape("M30 -66 L24 -78 L36 -70 Z M52 -66 L60 -78 L46 -70 Z", Palette.Of(0xFFD0A0), Palette.Of(0x9A1E3A));
        // Painted after the coil, whose end at (40, -40) disappears beneath the head.
        canvas.Shape(
            "M40 -72 C58 -72 64 -56 58 -42 C54 -32 46 -28 40 -28 C34 -28 26 -32 22 -42 C16 -56 22 -72 40 -72 Z",
            Palette.Of(0xFFB87A),
            Palette.Of(0xE0602E),
            Palette.Of(0xA0303A)
        );
        foreach (var x in (float[])[30, 50])
        {
            canvas.Ball(x, -54, 6, Palette.Of(0xE8FF5A));
            // The slit is centred on the eye: 1.2 to either side of x, and from y -59 to -49
            // around -54.
            canvas.Fill(SKRect.Create(x - 1.2f, -59, 2.4f, 10), 1, Ink);
        }

        canvas.Stroke("M40 -30 L40 -18 L35 -10 M40 -18 L45 -10", Palette.Of(0xFF2A5A), 2.5f);
        canvas.Restore();
    }

    static void Jerboa(SKCanvas canvas)
    {
        SKColor[] fur = [Palette.Of(0xE6DCFF), Palette.Of(0xA898E0), Palette.Of(0x5A4AA0)];
        canvas.Stroke("M26 44 C64 54 72 20 54 4 C44 -6 48 -22 60 -26", Palette.Of(0x8A7AC8), 6);
        // Covers the end of the tail at (60, -26), so the two have to move together.
        canvas.Shape("M52 -22 C52 -40 66 -46 74 -38 C76 -26 66 -16 56 -18 Z", SKColors.White, Ink);
        canvas.Shape("M-6 -28 C-22 -50 -22 -72 -10 -76 C2 -70 6 -48 4 -28 Z M16 -28 C16 -52 26 -70 38 -70 C46 -60 38 -38 24 -22 Z", fur);
        canvas.Shape(
            "M-6 -34 C-15 -50 -15 -64 -9 -68 C-2 -62 0 -48 -1 -34 Z M19 -32 C21 -48 28 -60 36 -62 C39 -54 32 -40 24 -30 Z",
            Palette.Of(0xFFB8D0),
            Palette.Of(0xB05A90)
        );
        canvas.Shape("M2 0 C32 -2 44 22 38 42 C32 58 2 60 -8 46 C-18 30 -18 4 2 0 Z", fur);
        canvas.Shape("M-4 10 C8 8 14 26 10 40 C4 50 -6 48 -10 38 C-14 26 -12 12 -4 10 Z", SKColors.White, Palette.Of(0xE0D4F8));
        // The head follows ears and body, as it hides the roots of the ears and the neck.
        canvas.Shape("M8 -40 C30 -40 38 -20 30 -4 C22 12 -8 14 -26 4 C-38 -2 -44 -12 -38 -18 C-26 -26 -12 -40 8 -40 Z", fur);
        canvas.Ball(2, -16, 9, Ink);
        canvas.Ball(-1, -19, 3.2f, SKColors.White);
        canvas.Ball(-40, -14, 5, Palette.Of(0xFF7AA0));
        canvas.Stroke("M-26 -6 L-50 -2 M-26 -2 L-46 8", SKColors.White.WithAlpha(200), 2);
        canvas.Stroke("M-10 22 L-22 28 M0 24 L-12 34", Palette.Of(0x8A7AC8), 6);
        canvas.Shape("M30 40 C36 54 20 62 -16 62 C-30 62 -36 56 -28 52 C-8 50 8 50 18 40 Z", fur);
    }

    /// <summary>A letter that a finger has drawn into a heap of sand.</summary>
    static void InSand(SKCanvas canvas, char letter)
    {
        var (bright, dark) = Painting.ColorsOf(letter);
        // A, K and Q have a heap of their own; each other letter shares the last one. The outline
        // is used again below to clip the grains.
        var heap = letter switch
        {
            'A' => "M-64 52 C-52 22 -30 -60 0 -60 C30 -60 52 22 64 52 C40 60 -40 60 -64 52 Z",
            'K' => "M-60 44 C-66 4 -62 -46 -36 -54 C-10 -44 14 -60 44 -52 C66 -34 62 14 60 46 C40 60 -42 60 -60 44 Z",
            'Q' => "M-62 0 C-62 -36 -36 -58 0 -58 C36 -58 62 -36 62 0 C62 36 36 58 0 58 C-36 58 -62 36 -62 0 Z",
            _ => "M-46 40 C-52 10 -40 -50 -4 -58 C30 -62 46 -30 42 10 C40 40 30 58 -2 58 C-30 58 -44 54 -46 40 Z",
        };
        canvas.Shape(heap, bright.Lighter(0.75f), bright.Lighter(0.5f), bright.Lighter(0.2f).Darker(0.75f));
        using var path = Painting.Letter(letter, 122);
        using (
            var edge = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 7,
                StrokeJoin = SKStrokeJoin.Round,
                Color = Palette.Of(0xFFF6E0),
            }
        )
        {
            canvas.Save();
            // The light edge is shifted so that it shows mostly below and to the right. Its stroke
            // reaches 3.5 beyond the letter, which leaves 6.5 below but only 0.5 above; the fill
            // then covers its inner half.
            canvas.Translate(1.5f, 3);
            canvas.DrawPath(path, edge);
            canvas.Restore();
        }

        using var shader = Brushes.Downward(SKRect.Create(-50, -44, 100, 84), dark.Darker(0.7f), dark, dark.Lighter(0.2f));
        using var fill = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(path, fill);
        // Seeded with the letter's code, 65 for 'A', so a letter has its grains in the same places
        // whenever it is painted.
        var chance = new Random(letter);
        canvas.Save();
        // Grains are strewn over a rectangle, and the clip cuts off what falls beside the heap.
        // Restore must follow, or the clip would stay for whatever is painted next.
        using (var edge = SKPath.ParseSvgPathData(heap))
            canvas.ClipPath(edge, antialias: true);
        // Next leaves out its upper bound, so x runs from -50 to 51 and y from -44 to 49.
        for (var i = 0; i < 26; i++)
            canvas.Ball(chance.Next(-50, 52), chance.Next(-44, 50), 1.4f, Palette.Of(0xFFF6E0));
        canvas.Restore();
    }
}
