/*
 * Paints the symbols of the reels as vector drawings on a Skia canvas. Paint chooses a picture by
 * letter, and a letter without one is drawn as a brushed character by Stroke. Pictures are built
 * from back to front, later shapes covering earlier ones, so the order of calls is part of the
 * drawing. The two dragons seen from the side share Body and Head, the three plain carps share
 * Scales and Eye, and the colour arrays are shared between pictures. Coordinates are centred on 0
 * with y growing downwards, and the caller sets place and scale beforehand.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// What hangs on the poles above the bonfire: carps and dragons of cloth. Everything is painted around the middle of
/// its cell.
/// </summary>
static class SelquinSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x3A0C1A),
        Fire = Palette.Of(0xFF8A1E);

    /// <summary>
    /// Each array runs from light over middle to dark. Body and Head read them by index, up to 2,
    /// so the order and the three entries must stay.
    /// </summary>
    public static readonly SKColor[] Red = [Palette.Of(0xFF9A7A), Palette.Of(0xE83A2A), Palette.Of(0x8A0E22)],
        Blue = [Palette.Of(0xB4ECFF), Palette.Of(0x2E9AE8), Palette.Of(0x123A9A)],
        Gold = [Palette.Of(0xFFF6B0), Palette.Of(0xFFC02E), Palette.Of(0xB8640A)],
        Bamboo = [Palette.Of(0xF2DC8A), Palette.Of(0xB8A040), Palette.Of(0x5E6A1E)];

    /// <summary>
    /// Two tones only, for hoops and the red dragon's lips. It cannot serve as the colours of Body
    /// or Head, which read a third.
    /// </summary>
    static readonly SKColor[] Ring = [SKColors.White, Palette.Of(0xE8DCC8)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        // The match is on the exact character: a small w would not find the ember and would be
        // brushed as a letter.
        switch (letter)
        {
            case 'W':
                // The word comes second so that it lies over the picture; the torch below keeps
                // the same order.
                Ember(canvas);
                Word(canvas, "WILD");
                break;
            case 'S':
                Torch(canvas);
                Word(canvas, "FREE");
                break;
            case 'D':
                RedDragon(canvas);
                break;
            case 'H':
                BlueDragon(canvas);
                break;
            case 'L':
                canvas.Save();
                // The shift comes before the scale, so it stays a full 3 units. The horn tips, at
                // about -84 in GoldDragon, land near -84 * 0.9 + 3 = -72.
                canvas.Translate(0, 3);
                canvas.Scale(0.9f);
                GoldDragon(canvas);
                canvas.Restore();
                break;
            case 'F':
                RedCarp(canvas);
                break;
            case 'G':
                BlueCarp(canvas);
                break;
            case 'I':
                GoldCarp(canvas);
                break;
            case 'P':
                Coat(canvas);
                break;
            default:
                Stroke(canvas, letter);
                break;
        }
    }

    static void Word(SKCanvas canvas, string word) =>
        canvas.LargeText(word, 0, 64, 48, Ink, SKColors.White, Palette.Of(0xFFF0A0), Palette.Of(0xFF9A1E));

    /// <summary>A coal that has just left the fire.</summary>
    public static void Ember(SKCanvas canvas)
    {
        // Flames first, so that the coal painted next hides their middle and they seem to lick
        // around it.
        canvas.Fire(0, 14, 112, 88, 8);
        const string coal = "M-56 18 L-42 -14 L-12 -26 L22 -22 L50 -4 L58 28 L36 56 L-4 62 L-42 50 Z";
        canvas.Shape(coal, Palette.Of(0x7A2A1E), Palette.Of(0x3A1014), Palette.Of(0x1E080C));
        // The same cracks are drawn three times, each narrower and brighter. The widest must come
        // first or it would bury the others; widths 9 and 5 leave a red edge of 2 on either side.
        foreach (var (color, width) in (ReadOnlySpan<(uint, float)>)[(0xE83A0E, 9), (0xFFA01E, 5), (0xFFF4B0, 2)])
            canvas.Stroke(
                "M-56 18 L-24 6 L-12 -26 M-24 6 L-8 34 L-4 62 M-8 34 L28 26 L58 28 M28 26 L22 -22 M-42 50 L-8 34",
                Palette.Of(color),
                width
            );
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-64, -30, 5), (60, -36, 6), (40, -62, 4), (-38, -62, 4)])
            canvas.Ball(x, y, size, Fire);
    }

    public static void Torch(SKCanvas canvas)
    {
        // From back to front: flames, pole, basket. The basket ends at y = 22 and covers the top
        // of the pole, so the bindings of the pole start below it, at 28.
        canvas.Fire(0, -6, 92, 74, 21);
        canvas.Shape("M-13 8 L13 8 L7 74 L-7 74 Z", Bamboo);
        canvas.Stroke("M-11 28 L11 28 M-10 48 L10 48", Palette.Of(0x5E6A1E), 3.5f);
        canvas.Shape("M-40 -12 L40 -12 L22 22 L-22 22 Z", Palette.Of(0x7A4A2E), Palette.Of(0x3A1A10));
        canvas.Stroke("M-40 -12 L40 -12 M-33 2 L33 2 M-26 15 L26 15 M-18 -12 L-10 22 M18 -12 L10 22 M0 -12 L0 22", Palette.Of(0xD8A468), 4);
    }

    /// <summary>A streamer seen from the front: the wind fills its mouth.</summary>
    public static void RedDragon(SKCanvas canvas)
    {
        // Eleven flaps, 24 degrees apart, run from -120 to 120 with 0 pointing up, so a third of
        // the circle stays open below the chin. Even ones are gold, which puts gold at both ends.
        // The face comes later and hides their roots.
        for (var i = 0; i < 11; i++)
        {
            canvas.Save();
            canvas.Translate(0, 4);
            canvas.RotateDegrees(-120 + i * 24);
            canvas.Shape("M-11 -34 C-16 -56 -4 -66 -8 -76 C10 -70 18 -54 11 -34 Z", i % 2 == 0 ? Gold : Red);
            canvas.Restore();
        }

        // The horns are written with positive x only, for one side of the face; Twice takes care
        // of the pair. The static lambda must draw on the canvas it is handed.
        canvas.Twice(static c => c.Stroke("M20 -34 C22 -56 34 -60 40 -74 M27 -52 C38 -54 46 -52 52 -58", Palette.Of(0xFFE9B8), 8));
        canvas.Shape(
            "M-46 -10 C-50 -46 -22 -48 0 -48 C22 -48 50 -46 46 -10 C54 8 46 34 28 44 C14 54 -14 54 -28 44 C-46 34 -54 8 -46 -10 Z",
            Red
        );
        canvas.Twice(static c =>
        {
            c.Fill(SKRect.Create(9, -36, 32, 32), 16, SKColors.White);
            c.Ball(23, -18, 10.5f, Ink);
            c.Ball(19, -23, 3.5f, SKColors.White);
            c.Stroke("M8 -38 C20 -46 36 -44 44 -32", Palette.Of(0xFFD65A), 6);
            c.Stroke("M36 14 C54 8 58 26 72 16", Palette.Of(0xFFD65A), 5);
        });
        // The throat is set 7 units inside this shape at the top and sides and 6 at the bottom,
        // and what remains visible of it forms the lips. Teeth and tongue have to follow the
        // throat.
        canvas.FillDown(SKRect.Create(-28, 2, 56, 44), 22, Ring);
        canvas.FillDown(SKRect.Create(-21, 9, 42, 31), 15, Palette.Of(0x5A0A1A), Palette.Of(0xC8321E));
        canvas.Shape("M-18 14 L-8 12 L-12 24 Z M18 14 L8 12 L12 24 Z", SKColors.White);
        canvas.Shape("M-12 34 C-8 24 8 24 12 34 C8 41 -8 41 -12 34 Z", Palette.Of(0xFF9A8A), Palette.Of(0xE0503A));
        canvas.Ball(-8, -2, 4, Palette.Of(0x8A0E22));
        canvas.Ball(8, -2, 4, Palette.Of(0x8A0E22));
    }

    /// <summary>It lies along the wind.</summary>
    public static void BlueDragon(SKCanvas canvas)
    {
        // Tail, body, head: the head sits at (30, -24), over the end of the body line at (26,
        // -14), and hides the blunt end of the stroke.
        canvas.Shape("M-58 20 L-82 2 L-70 24 L-80 46 L-56 34 Z", Gold);
        Body(canvas, "M-64 28 C-50 -14 -34 -10 -22 16 C-12 44 8 44 12 12 C14 0 18 -10 26 -14", 36, Blue);
        Head(canvas, 30, -24, 1, Blue, Red[1]);
    }

    /// <summary>It rises from the fire.</summary>
    public static void GoldDragon(SKCanvas canvas)
    {
        canvas.Shape("M-8 56 L-28 76 L0 70 L26 78 L10 54 Z", Red);
        Body(canvas, "M2 62 C-58 58 -52 14 -8 18 C34 22 40 -14 6 -20", 31, Gold);
        canvas.Save();
        canvas.Translate(4, -36);
        // Head looks to the right; the negative x scale turns it to the left. This cannot be done
        // through its size argument, which scales both axes and would also turn it upside down.
        canvas.Scale(-0.92f, 0.92f);
        Head(canvas, 0, 0, 1, Gold, Blue[1]);
        canvas.Restore();
    }

    static void Body(SKCanvas canvas, string line, float width, SKColor[] colors)
    {
        using var path = SKPath.ParseSvgPathData(line);
        // Kept as an array because it is walked twice and the second loop looks at neighbours by
        // index.
        var spine = path.Along(13).ToArray();
        // Beads for the crest, painted before the body so that only their tops show. They are
        // moved straight up, not across the line, so where the body runs steeply they vanish
        // behind it.
        foreach (var place in spine)
            canvas.Ball(place.X, place.Y - width * 0.52f, width * 0.16f, colors[0]);
        // The dark stroke is 7 wider than the one over it, which leaves an outline of 3.5 on
        // either side.
        canvas.StrokePath(path, colors[2], width + 3);
        canvas.StrokePath(path, colors[1], width - 4);
        for (var i = 0; i < spine.Length; i++)
        {
            // The direction at a point is taken from the neighbours on both sides. At the ends the
            // index is clamped, so the first point uses itself and the second. A lone point gives
            // Atan2(0, 0), which is 0, and stays unturned.
            var from = spine[Math.Max(0, i - 1)];
            var to = spine[Math.Min(spine.Length - 1, i + 1)];
            canvas.Save();
            canvas.Translate(spine[i].X, spine[i].Y);
            canvas.RotateRadians(MathF.Atan2(to.Y - from.Y, to.X - from.X));
            // At width 36 this is 14.4, inside the 16 that the inner stroke reaches, so the marks
            // never touch the outline. Invariant formatting below keeps a decimal point in the
            // path data in cultures that write a comma.
            var half = width * 0.4f;
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M3 {-half} C-7 {-half * 0.5f} -7 {-half * 0.3f} 3 0 C-7 {half * 0.3f} -7 {half * 0.5f} 3 {half}"
                ),
                colors[0].WithAlpha(210),
                3
            );
            canvas.Restore();
        }
    }

    /// <summary>From the side, with an open mouth and a mane of ribbons.</summary>
    static void Head(SKCanvas canvas, float x, float y, float size, SKColor[] colors, SKColor mane)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        // Four ribbons fan out 26 degrees apart. They and the horns come before the skull, which
        // covers their roots.
        foreach (var turn in (float[])[-34, -8, 18, 44])
        {
            canvas.Save();
            canvas.RotateDegrees(turn);
            canvas.Shape("M-10 -10 C-30 -18 -40 -8 -56 -16 C-48 2 -30 10 -10 8 Z", mane.Lighter(0.4f), mane, mane.Darker(0.6f));
            canvas.Restore();
        }

        canvas.Stroke("M-8 -20 C-12 -34 -24 -36 -28 -48 M-16 -34 C-8 -38 -6 -44 -8 -52", Palette.Of(0xFFE9B8), 6.5f);
        canvas.Shape(
            "M-26 4 C-28 -24 -2 -32 14 -24 C26 -30 44 -24 46 -10 C48 -2 40 2 30 0 L12 2 L34 12 C38 20 26 28 10 26 C-12 26 -24 20 -26 4 Z",
            colors
        );
        // The skull outline already holds both jaws; this dark wedge opens the mouth between them,
        // and the teeth must come after it.
        canvas.Shape("M12 2 L38 1 L34 12 Z", Palette.Of(0x5A0A1A), Palette.Of(0xC8321E));
        canvas.Shape("M22 0 L30 0 L27 8 Z M34 0 L41 -1 L38 7 Z M18 7 L25 10 L22 2 Z", SKColors.White);
        canvas.Fill(SKRect.Create(-6, -21, 19, 19), 9.5f, SKColors.White);
        canvas.Ball(6, -11, 6, Ink);
        canvas.Ball(4, -14, 2, SKColors.White);
        canvas.Ball(38, -14, 3, colors[2]);
        canvas.Stroke("M42 -6 C54 2 46 14 58 18", Palette.Of(0xFFD65A), 4);
        canvas.Restore();
    }

    /// <summary>The wind holds it straight.</summary>
    public static void RedCarp(SKCanvas canvas)
    {
        const string body = "M-58 -26 C-24 -38 16 -32 40 -12 L68 -34 L58 0 L68 34 L40 12 C16 32 -24 38 -58 26 Z";
        // The scales follow the body at once, so that fins, the white face and the hoop cover
        // them. Body and Scales need the same outline, hence the constant.
        canvas.Shape(body, Red);
        Scales(canvas, body, 0, Palette.Of(0xFFD0B0));
        canvas.Shape("M-4 22 C8 34 6 48 -10 54 C-16 42 -14 32 -8 24 Z M2 -30 C16 -40 28 -46 34 -40 C30 -32 22 -26 14 -24 Z", Gold);
        canvas.Shape(
            "M-58 -26 C-46 -30 -36 -32 -28 -33 C-20 -12 -20 12 -28 33 C-36 32 -46 30 -58 26 Z",
            SKColors.White,
            Palette.Of(0xF4D0BC)
        );
        Eye(canvas, -38, -10, 11);
        canvas.FillDown(SKRect.Create(-66, -28, 16, 56), 8, Ring);
        canvas.Fill(SKRect.Create(-62, -21, 8, 42), 4, Palette.Of(0x7A1020));
    }

    /// <summary>It has begun to change. Painted to be seen over half the window, and from side to side as wide as a rim allows.</summary>
    public static void CarpWithDragonHead(SKCanvas canvas)
    {
        const string body = "M-34 -27 C-6 -38 30 -34 52 -12 C58 -6 64 -3 72 -2 L72 10 C62 12 56 16 50 20 C28 36 -8 40 -34 30 Z";
        // Tail and back fin go first, because the body has to cover the places where they join it.
        canvas.Shape("M64 2 C72 -12 80 -36 96 -42 C91 -24 92 -10 86 3 C92 15 95 30 94 47 C80 41 72 22 64 8 Z", Gold);
        canvas.Stroke("M70 2 C78 -10 82 -22 90 -32 M72 3 H84 M70 6 C78 16 82 28 89 38", Palette.Of(0xB8701A).WithAlpha(170), 1.2f);
        canvas.Shape("M-24 -28 L-12 -52 L-2 -35 L12 -54 L18 -34 L34 -48 L36 -24 L50 -32 L52 -11 C30 -30 0 -34 -24 -28 Z", Gold);
        canvas.Shape(body, Red);
        // The clip holds scales and belly inside the body, so both may be drawn roughly and run
        // over its edge.
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(body))
            canvas.ClipPath(path, antialias: true);
        // Odd columns are shifted by half a scale, 4.5, so that the rows interlock: column 3, row
        // 1 starts at (-9.5, 13.5). The radius 4.6 is just over half the height of 9, which makes
        // each arc nearly a half circle.
        for (var column = 0; column < 15; column++)
        for (var row = -5; row < 5; row++)
            canvas.Stroke(
                FormattableString.Invariant($"M{-32 + column * 7.5f} {row * 9 + column % 2 * 4.5f} a4.6 4.6 0 0 1 0 9"),
                Palette.Of(0xFFC8A0).WithAlpha(200),
                1.5f
            );
        canvas.Shape("M-36 20 C-8 30 26 26 50 14 L76 7 V44 H-36 Z", Palette.Of(0xFFE9A8), Palette.Of(0xF0A83A));
        for (var x = -28; x < 48; x += 8)
            canvas.Stroke($"M{x} 16 q-4 12 2 26", Palette.Of(0xB8601A).WithAlpha(150), 1.4f);
        // The clip has to end here, since the fin that follows reaches y = 57, well below the
        // body.
        canvas.Restore();
        canvas.Shape("M-8 12 C16 18 26 38 14 57 C-4 52 -14 36 -14 18 Z", Gold);
        canvas.Stroke("M-5 18 C8 28 12 40 12 50 M-8 22 C0 34 4 42 6 50", Palette.Of(0xB8701A).WithAlpha(170), 1.2f);

        // Ribbons hide where the cloth ends and the dragon begins.
        foreach (var (y, turn) in (ReadOnlySpan<(float, float)>)[(-22, -34), (24, 30), (-10, -14), (12, 12), (1, -2)])
        {
            canvas.Save();
            // All five hang from x = -34, the straight front edge of the body. The outer ones are
            // drawn first and the middle one last, so it lies on top.
            canvas.Translate(-34, y);
            canvas.RotateDegrees(turn);
            canvas.Shape("M0 -9 C14 -15 22 -6 36 -9 C28 1 18 8 0 8 Z", Gold);
            canvas.Restore();
        }

        const string horns = "M-40 -30 C-38 -42 -26 -46 -24 -57 M-36 -41 C-28 -42 -22 -42 -16 -46 M-52 -32 C-54 -42 -46 -48 -46 -57";
        // The wider, darker stroke leaves a rim of 1.25 around the lighter one. The head comes
        // later and hides the roots.
        canvas.Stroke(horns, Palette.Of(0xC89A4A), 6.5f);
        canvas.Stroke(horns, Palette.Of(0xFFF0C8), 4);
        canvas.Shape("M-64 28 C-62 40 -70 46 -77 54 C-60 54 -50 46 -48 32 Z", Gold);
        // The mouth is stacked from the inside out: hollow, tongue, lower teeth, lower jaw, upper
        // teeth, upper head. Each jaw covers the roots of its own teeth, so swapping a pair would
        // leave them lying on the skin.
        canvas.Shape("M-36 8 L-84 2 L-82 18 L-52 24 Z", Palette.Of(0x4A0414), Palette.Of(0x8A1424));
        canvas.Shape("M-40 17 C-54 6 -70 8 -80 12 C-70 18 -56 24 -44 22 Z", Palette.Of(0xFF9A9A), Palette.Of(0xE04A5A));
        canvas.Shape("M-72 16 l3 -9 l4 9 Z M-83 14 l2 -8 l5 8 Z M-62 18 l3 -8 l4 9 Z", SKColors.White);
        canvas.Shape("M-16 14 L-38 12 C-48 18 -66 14 -84 13 C-91 20 -82 31 -68 32 C-50 38 -30 38 -20 28 C-16 24 -14 18 -16 14 Z", Red);
        canvas.Shape("M-88 0 l4 11 l4 -10 Z M-76 1 l3 8 l4 -7 Z M-65 3 l3 7 l4 -6 Z", SKColors.White);
        canvas.Shape(
            "M-22 -22 C-30 -37 -52 -39 -63 -27 C-70 -24 -74 -26 -80 -28 C-89 -28 -94 -20 -93 -11 C-94 -3 -88 3 -80 3 C-66 2 -52 6 -40 13 L-22 24 C-16 8 -16 -8 -22 -22 Z",
            Red
        );
        canvas.Stroke("M-86 -5 C-74 -3 -60 -3 -48 3", Palette.Of(0x7A0A1E).WithAlpha(120), 1.6f);
        canvas.Stroke("M-84 -25 C-78 -26 -74 -24 -70 -22", SKColors.White.WithAlpha(150), 2.4f);
        canvas.Shape("M-88 -18 c4 -5 10 -3 9 2 c-3 3 -8 2 -9 -2 Z", Palette.Of(0x5A0414));
        canvas.Fill(SKRect.Create(-62, -27, 20, 20), 10, SKColors.White);
        canvas.Ball(-54, -16, 6, Ink);
        canvas.Fill(SKRect.Create(-58, -22, 4.5f, 4.5f), 2.25f, SKColors.White);
        canvas.Shape("M-70 -22 C-64 -34 -46 -38 -34 -26 C-46 -30 -58 -28 -70 -22 Z", Gold);
        canvas.Stroke(
            "M-87 -4 C-96 2 -95 14 -88 20 C-82 26 -84 36 -92 38 M-79 0 C-84 8 -76 18 -72 24 C-68 32 -72 40 -78 42",
            Palette.Of(0xFFD65A),
            2.6f
        );
    }

    /// <summary>No wind: it hangs.</summary>
    public static void BlueCarp(SKCanvas canvas)
    {
        const string body = "M-30 -56 C-40 -18 -32 12 -13 34 L-34 70 L0 58 L34 70 L13 34 C32 12 40 -18 30 -56 Z";
        canvas.Shape(body, Blue);
        // Turned by 90 because this carp hangs with its tail down; the scales then curve downwards
        // as well.
        Scales(canvas, body, 90, Palette.Of(0xC8F0FF));
        canvas.Twice(static c => c.Shape("M26 -2 C44 -2 52 12 46 26 C34 24 26 14 24 6 Z", Gold));
        canvas.Shape(
            "M-30 -56 C-35 -42 -36 -34 -36 -26 C-14 -18 14 -18 36 -26 C36 -34 35 -42 30 -56 Z",
            SKColors.White,
            Palette.Of(0xBCDCF4)
        );
        Eye(canvas, -17, -37, 9.5f);
        Eye(canvas, 17, -37, 9.5f);
        canvas.FillDown(SKRect.Create(-33, -66, 66, 16), 8, Ring);
        canvas.Fill(SKRect.Create(-26, -62, 52, 8), 4, Palette.Of(0x123A7A));
    }

    /// <summary>A gust throws it up.</summary>
    public static void GoldCarp(SKCanvas canvas)
    {
        const string body =
            "M-66 -2 C-62 -46 -20 -68 18 -54 C54 -40 60 2 42 30 L60 58 L28 50 L8 72 L10 38 C28 16 24 -10 2 -16 C-14 -20 -26 -8 -26 8 Z";
        canvas.Shape(body, Gold);
        Scales(canvas, body, 40, Palette.Of(0xFFF8D0));
        canvas.Shape("M4 -56 C10 -74 30 -78 38 -68 C36 -58 28 -50 20 -50 Z", Red);
        canvas.Shape(
            "M-66 -2 C-64 -22 -54 -38 -40 -48 C-28 -40 -18 -28 -14 -14 C-22 -8 -26 0 -26 8 Z",
            SKColors.White,
            Palette.Of(0xF8E0A0)
        );
        Eye(canvas, -41, -22, 10);
        canvas.Save();
        // The hoop has to sit on the open end of the body, which runs from (-66, -2) to (-26, 8).
        // Its middle is about (-46, 3), and a rise of 10 over 40 is a slope of 14 degrees.
        canvas.Translate(-46, 4);
        canvas.RotateDegrees(14);
        canvas.FillDown(SKRect.Create(-23, -7, 46, 15), 7.5f, Ring);
        canvas.Fill(SKRect.Create(-17, -3, 34, 7), 3.5f, Palette.Of(0x8A4A0A));
        canvas.Restore();
    }

    static void Eye(SKCanvas canvas, float x, float y, float radius)
    {
        // Three circles from large to small: radius 10 gives a yellow rim of 12.5, a white of 10
        // and a pupil of 6.
        canvas.Ball(x, y, radius + 2.5f, Palette.Of(0xFFD65A));
        canvas.Fill(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, SKColors.White);
        canvas.Ball(x, y, radius * 0.6f, Ink);
    }

    static void Scales(SKCanvas canvas, string body, float turn, SKColor color)
    {
        using var path = SKPath.ParseSvgPathData(body);
        canvas.Save();
        // Clip before turning: the clip stays on the body as it was drawn, and only the pattern
        // rotates. The other way round, the outline would turn too.
        canvas.ClipPath(path, antialias: true);
        // The turn is the direction from head to tail, as the arcs bulge to the right at 0: red 0,
        // blue 90 for down, gold 40 for down and right.
        canvas.RotateDegrees(turn);
        // The grid runs from -92 to 88 across and from -90 past 90 down, wider than the bodies, so
        // that a turned pattern still fills them.
        for (var column = 0; column < 16; column++)
        for (var row = -6; row < 7; row++)
            canvas.Stroke($"M{-92 + column * 12} {row * 15 + column % 2 * 7.5f} a7.5 7.5 0 0 1 0 15", color.WithAlpha(190), 2.6f);
        canvas.Restore();
    }

    static void Coat(SKCanvas canvas)
    {
        canvas.Shape(
            "M-32 -60 L-12 -64 L0 -36 L12 -64 L32 -60 L76 -32 L62 2 L38 -10 L40 62 L-40 62 L-38 -10 L-62 2 L-76 -32 Z",
            Palette.Of(0x5A6AE0),
            Palette.Of(0x2A3AA8),
            Palette.Of(0x161E6A)
        );
        canvas.Shape(
            "M-40 40 C-30 28 -20 28 -13 40 C-4 28 4 28 13 40 C20 28 30 28 40 40 L40 62 L-40 62 Z",
            SKColors.White,
            Palette.Of(0xD8E4F8)
        );
        // The collar lies over the white waves of the hem, and the sash at the end crosses the
        // collar.
        canvas.Shape("M-12 -64 L0 -36 L12 -64 L20 -62 L9 -20 L9 62 L-9 62 L-9 -20 L-20 -62 Z", Red);
        canvas.Stroke("M0 -30 L0 60", Palette.Of(0x6A0A1A), 2.5f);
        canvas.Stroke("M-64 -26 L-52 -2 M64 -26 L52 -2", SKColors.White, 6);
        canvas.Twice(static c =>
        {
            // Both circles of the crest share the middle (24, 10), and the crest ends at y = 20,
            // just above the sash at 22.
            c.Fill(SKRect.Create(14, 0, 20, 20), 10, SKColors.White);
            c.Fill(SKRect.Create(19, 5, 10, 10), 5, Palette.Of(0xE83A2A));
        });
        canvas.Shape("M-40 22 L40 22 L40 31 L-40 31 Z", Gold);
    }

    /// <summary>Written with a wide brush that ran dry.</summary>
    static void Stroke(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter, 126);
        // The fill covers the inner half of both strokes. Of the widths 13 and 6, a dark line of 3
        // and then a pale band of 3.5 remain around the letter.
        canvas.StrokePath(path, Palette.Of(0xFFF2DC), 13);
        canvas.StrokePath(path, foot.Darker(0.6f), 6);
        canvas.FillPath(path, top.Darker(0.9f), foot);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // The letter is the seed, so a letter gets the same scratches whenever it is painted.
        // Adding, removing or reordering calls of Next changes the whole pattern.
        var chance = new Random(letter);
        for (var i = 0; i < 15; i++)
        {
            // Next leaves out its upper bound: x goes from -60 to 39. The rise below runs from -22
            // to -7, so each scratch climbs to the right.
            var (x, y) = (chance.Next(-60, 40), chance.Next(-46, 50));
            canvas.Stroke(
                $"M{x} {y} l{chance.Next(16, 44)} {chance.Next(-22, -6)}",
                Palette.Of(0xFFF2DC).WithAlpha((byte)chance.Next(70, 150)),
                1.6f
            );
        }

        // The clip must be gone before the specks, which are meant to land beside the letter.
        canvas.Restore();
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(52, -40, 5), (60, -26, 3), (-54, 44, 4)])
            canvas.Ball(x, y, size, foot);
    }
}
