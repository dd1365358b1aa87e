/*
 * Paints the reel symbols, the floating lantern sprite and the large lantern with vector shapes
 * around the origin. Paint picks a painter by the symbol's letter, and a letter without a picture
 * of its own goes to CutPaper. Later calls cover earlier ones, so the order of calls within a
 * painter is its depth order, from back to front. Painters that move or turn the canvas save it
 * first and restore it afterwards, so that what follows still starts from the middle of the cell.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What belongs to the evening on the lake. Everything is painted around the middle of its cell.</summary>
static class ElsavorSymbols
{
    public static readonly SKColor Night = Palette.Of(0x17102E);

    /// <summary>
    /// Light, middle and dark tone, in that order. Float picks the second and third by index, so
    /// Paper must keep at least three.
    /// </summary>
    static readonly SKColor[] Paper = [Palette.Of(0xFFE9A0), Palette.Of(0xFF9A2E), Palette.Of(0xD8401E)],
        Rose = [Palette.Of(0xFFF0F8), Palette.Of(0xFF9AC8), Palette.Of(0xD8408A)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wild(canvas);
                break;
            case 'S':
                Scatter(canvas);
                break;
            case 'B':
                Boatwoman(canvas);
                break;
            case 'L':
                Lotus(canvas);
                break;
            case 'C':
                Mooncake(canvas);
                break;
            case 'G':
                Bridge(canvas);
                break;
            // Letters without a case land here, so a new picture symbol needs a case above or it
            // is drawn as a card letter.
            default:
                CutPaper(canvas, letter);
                break;
        }
    }

    /// <summary>A lantern on the water, 78 by 96; that with games in it burns blue.</summary>
    public static Sprite Float(bool hasGames) => Look.Get($"Elsavor float {hasGames}", () => new Sprite(78, 96, canvas =>
            {
                // Moves the origin to the middle of the 78 wide sprite and two above the middle of
                // its height, as the tassel hangs down to 46, which is 92 of 96.
                canvas.Translate(39, 46);
                // The glow reads paper[1] and the ribs paper[2], so either set needs three
                // colours. The choice is also part of the sprite's name, which keeps the blue and
                // the orange lantern apart in the cache.
                SKColor[] paper = hasGames ? [Palette.Of(0xE8F0FF), Palette.Of(0x7A8CFF), Palette.Of(0x4A2AC0)] : Paper;
                canvas.Glow(SKRect.Create(-28, -30, 56, 60), 22, paper[1].WithAlpha(220), 8);
                canvas.Shape("M-30 -26 C-40 -8 -40 10 -28 28 L28 28 C40 10 40 -8 30 -26 Z", paper);
                // Each rib starts and ends at 0.8 of x and bends toward 1.35 of x, which follows
                // the belly of the paper: -20 runs from -16 out toward -27 and back to -16.
                foreach (var x in (int[])[-20, -7, 7, 20])
                    canvas.Stroke(
                        $"M{x * 0.8f:0} -26 C{x * 1.35f:0} -6 {x * 1.35f:0} 8 {x * 0.8f:0} 28".Replace(',', '.'),
                        paper[2].WithAlpha(110),
                        1.6f
                    );
                canvas.FillDown(SKRect.Create(-24, -34, 48, 9), 3, Palette.Of(0x8A2A1E), Palette.Of(0x4A1010));
                canvas.FillDown(SKRect.Create(-24, 26, 48, 8), 3, Palette.Of(0x8A2A1E), Palette.Of(0x4A1010));
                canvas.Stroke("M0 34 L0 46", Palette.Gold, 4);
            }) { Margin = 10 });

    /// <summary>The large lantern: folded paper on hoops.</summary>
    public static void Lantern(SKCanvas canvas)
    {
        // The cord goes first, in two pieces that end at the caps, which are painted last.
        canvas.Stroke("M0 -70 L0 -56 M0 52 L0 70", Palette.Gold, 5);
        canvas.Shape("M-40 -46 C-66 -18 -66 14 -40 44 L40 44 C66 14 66 -18 40 -46 Z", Paper);
        canvas.Glow(SKRect.Create(-26, -28, 52, 52), 26, Palette.Of(0xFFF6C0).WithAlpha(230), 12);
        // Seven hoops, at -34, -23, -12, -1, 10, 21 and 32.
        for (var y = -34; y <= 34; y += 11)
        {
            // Half the hoop's width follows a cosine over the height: about 57 at y = -1 and about
            // 46 at y = -34, to fit the paper as it narrows. These are fractions, so the path is
            // formatted invariantly; a decimal comma would be read as a separator between two
            // numbers.
            var half = 40 + 17 * MathF.Cos(y / 44f * MathF.PI / 2);
            canvas.Stroke(FormattableString.Invariant($"M{-half} {y} q{half} 7 {half * 2} 0"), Palette.Of(0xB8301A).WithAlpha(120), 2);
        }

        // The caps span -54 to -42 and 42 to 54, and so hide the cut ends of the paper at -46 and
        // 44.
        foreach (var y in (int[])[-54, 42])
            canvas.FillDown(SKRect.Create(-32, y, 64, 12), 4, Palette.Of(0xFFD86A), Palette.Of(0xA8640E));
    }

    static void Wild(SKCanvas canvas)
    {
        // Raises the swan by 10 to make room for the word; the restore keeps that shift from
        // moving the text.
        canvas.Save();
        canvas.Translate(0, -10);
        Swan(canvas);
        canvas.Restore();
        canvas.LargeText("WILD", 0, 60, 48, Night, SKColors.White, Palette.Of(0xFFE9B0), Palette.Of(0xFFB850));
    }

    public static void Swan(SKCanvas canvas)
    {
        canvas.Shape("M-66 44 C-30 58 34 58 68 42 C40 66 -40 68 -66 44 Z", Palette.Of(0x8AA0F0), Palette.Of(0x3A2E86));
        canvas.Shape(
            "M-56 34 C-62 2 -30 -16 6 -10 C26 -6 48 -18 66 -34 C66 10 44 46 4 48 C-26 50 -50 46 -56 34 Z",
            SKColors.White,
            Palette.Of(0xD8DCFA),
            Palette.Of(0x9A9AD8)
        );
        canvas.Shape("M-24 20 C-8 -8 26 -8 56 -20 C46 10 24 30 -4 32 C-18 32 -26 28 -24 20 Z", SKColors.White, Palette.Of(0xC0C4F0));
        canvas.Stroke("M-14 22 C4 10 24 8 42 -4 M-8 28 C10 22 26 18 38 8", Palette.Of(0x8A8CD0), 2.5f);
        // The neck is one curve stroked twice, 19 wide in violet and then 15 wide in white and
        // slightly higher, so a thin rim of the first shows as its edge. Change both paths
        // together.
        canvas.Stroke("M-38 20 C-66 -4 -26 -26 -30 -46 C-32 -60 -50 -58 -54 -48", Palette.Of(0x9A9AD8), 19);
        canvas.Stroke("M-38 18 C-66 -6 -26 -28 -30 -47 C-32 -60 -50 -58 -54 -49", SKColors.White, 15);
        canvas.Shape("M-60 -56 L-78 -38 L-54 -40 Z", Palette.Of(0xFFA04A), Palette.Of(0xE0561E));
        canvas.Ball(-50, -50, 4.5f, Night);
        canvas.Shape("M-62 -54 C-56 -62 -50 -58 -54 -50 Z", Night, Night);
    }

    static void Scatter(SKCanvas canvas)
    {
        Lantern(canvas);
        canvas.LargeText("FREE", 0, 30, 46, Night, SKColors.White, Palette.Of(0xFFF6C0), Palette.Of(0xFFC03E));
    }

    static void Boatwoman(SKCanvas canvas)
    {
        // The pole comes first so that the body, and further down the hull, cover it.
        canvas.Stroke("M50 -62 L26 58", Palette.Of(0xB8884A), 6);
        canvas.Shape("M-24 40 C-30 6 -18 -16 0 -16 C18 -16 30 6 24 40 Z", Palette.Of(0x5A7AF0), Palette.Of(0x3A2E9A), Palette.Of(0x241A62));
        canvas.Shape("M-16 -14 L16 -14 L0 14 Z", Palette.Of(0xFFE9D0), Palette.Of(0xE0A888));
        canvas.Stroke("M12 0 C24 8 32 4 36 -4", Palette.Of(0x4A52C8), 12);
        canvas.Ball(36, -6, 6.5f, Palette.Of(0xFFDDB8));
        canvas.FillDown(SKRect.Create(-17, -46, 34, 38), 17, Palette.Of(0xFFE6CC), Palette.Of(0xF0B088));
        // Two mirrored locks, painted after the face so that they frame it; the hat then covers
        // their upper ends.
        canvas.Shape(
            "M-17 -34 C-22 -10 -18 4 -24 14 C-12 10 -12 -10 -13 -28 Z M17 -34 C22 -10 18 4 24 14 C12 10 12 -10 13 -28 Z",
            Palette.Of(0x3A2A4A),
            Night
        );
        canvas.Stroke("M-9 -26 q4 -4 7 0 M3 -26 q4 -4 7 0", Night, 2.6f);
        canvas.Stroke("M-5 -15 q5 5 10 0", Palette.Of(0xD8304A), 3.4f);
        canvas.Shape("M-50 -34 L0 -70 L50 -34 C24 -26 -24 -26 -50 -34 Z", Palette.Of(0xFFE9A8), Palette.Of(0xE0A040), Palette.Of(0x9A5A1E));
        canvas.Stroke("M0 -68 L-32 -32 M0 -68 L-10 -30 M0 -68 L12 -30 M0 -68 L34 -33", Palette.Of(0x9A5A1E).WithAlpha(160), 2);
        // The hull comes after the dress, whose lower edge at 40 it hides, so that she stands in
        // the boat and not in front of it.
        canvas.Shape("M-72 30 C-40 44 40 44 72 28 C62 60 40 66 0 66 C-40 66 -62 60 -72 30 Z", Palette.Of(0xC8804A), Palette.Of(0x6A3418));
        canvas.Stroke("M-66 38 C-36 50 36 50 66 36", Palette.Of(0xFFD08A), 3);
    }

    static void Lotus(SKCanvas canvas)
    {
        canvas.Shape("M-70 40 C-40 22 40 22 70 40 C44 64 -44 64 -70 40 Z", Palette.Of(0x5AC8A0), Palette.Of(0x1E6A6A));
        // Petals go in from the outermost pair to the upright one, growing from 0.86 to 1.12, so
        // that the middle petal lies in front.
        foreach (
            var (turn, size) in (ReadOnlySpan<(float, float)>)
                [(-74, 0.86f), (74, 0.86f), (-48, 1), (48, 1), (-22, 1.08f), (22, 1.08f), (0, 1.12f)]
        )
        {
            canvas.Save();
            // The petal is drawn with its foot at the origin, so moving first and turning second
            // makes it swing about the foot at (0, 42). The upright one reaches 88 * 1.12, about
            // 99, above that point, to y = -57.
            canvas.Translate(0, 42);
            canvas.RotateDegrees(turn);
            canvas.Scale(size);
            canvas.Shape("M0 0 C-28 -26 -20 -66 0 -88 C20 -66 28 -26 0 0 Z", Rose);
            canvas.Stroke("M0 -8 L0 -70", SKColors.White.WithAlpha(130), 2);
            canvas.Restore();
        }

        canvas.Glow(SKRect.Create(-13, 6, 26, 22), 11, Palette.Of(0xFFE070), 6);
        canvas.Ball(0, 20, 10, Palette.Of(0xFFD23A));
    }

    static void Mooncake(SKCanvas canvas)
    {
        // Twelve balls, 30 degrees apart, form the scalloped rim: i = 0 lies at (0, 54) and i = 3
        // at (50, 8). This darker ring is centred 10 lower than the next one, and what shows
        // beneath it reads as the cake's thickness.
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
            canvas.Ball(sin * 50, 8 + cos * 46, 17, Palette.Of(0xB8641E));
        }

        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
            canvas.Ball(sin * 49, -2 + cos * 45, 16, Palette.Of(0xF0A848));
        }

        // The top, its line and the petals share the centre (0, -2) of the upper ring; move them
        // together.
        canvas.FillDown(SKRect.Create(-52, -50, 104, 96), 48, Palette.Of(0xFFDC8A), Palette.Of(0xE8963A));
        canvas.Line(SKRect.Create(-44, -43, 88, 82), 41, Palette.Of(0xA8561A), 3.5f);
        // One petal turned in steps of 60 degrees. Its inner point lies 6 from the centre, under
        // the ball of radius 8 painted last.
        foreach (var turn in (int[])[0, 60, 120, 180, 240, 300])
        {
            canvas.Save();
            canvas.Translate(0, -2);
            canvas.RotateDegrees(turn);
            canvas.Shape("M0 -6 C-14 -16 -10 -30 0 -34 C10 -30 14 -16 0 -6 Z", Palette.Of(0xC8702A), Palette.Of(0x9A4A16));
            canvas.Restore();
        }

        canvas.Ball(0, -2, 8, Palette.Of(0xFFE9A8));
    }

    static void Bridge(SKCanvas canvas)
    {
        // The moon, a square of 54 with a corner radius of 27 and so a circle, goes behind the
        // bridge.
        canvas.FillDown(SKRect.Create(-34, -66, 54, 54), 27, Palette.Of(0xFFFBE0), Palette.Of(0xF4D890));
        canvas.Shape(
            "M-72 38 C-44 -26 44 -26 72 38 L52 38 C34 -2 -34 -2 -52 38 Z",
            Palette.Of(0xFF7A5A),
            Palette.Of(0xC82A2E),
            Palette.Of(0x7A1424)
        );
        canvas.Stroke("M-70 22 C-44 -42 44 -42 70 22", Palette.Of(0xFFB08A), 5);
        // The pairs are the middles of the posts, hence half the width and half the height are
        // taken off. Their heights climb from 6 to -24 and back to follow the rail, so a change to
        // its curve needs new pairs.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-58, 6), (-36, -14), (-12, -24), (12, -24), (36, -14), (58, 6)])
            canvas.FillDown(SKRect.Create(x - 3, y - 12, 6, 24), 2, Palette.Of(0xFFC29A), Palette.Of(0xA82028));
        // Water is laid over the foot of the bridge, and the red arc on it bends downward as the
        // bridge's reflection.
        canvas.Shape("M-74 40 C-40 32 40 32 74 40 L64 62 C30 70 -30 70 -64 62 Z", Palette.Of(0x7A8CF0), Palette.Of(0x2A2070));
        canvas.Stroke("M-50 48 C-34 70 34 70 50 48", Palette.Of(0xE0607A).WithAlpha(190), 7);
        canvas.Stroke("M-60 44 h26 M20 46 h30 M-20 58 h34", SKColors.White.WithAlpha(150), 2.5f);
    }

    /// <summary>A letter cut out of dark card, with a lantern behind it.</summary>
    static void CutPaper(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // A, K and Q have a card shape of their own, a triangle, a square and an oval; any other
        // letter gets the hexagon.
        var outline = letter switch
        {
            'A' => "M0 -64 L62 50 L-62 50 Z",
            'K' => "M-56 -52 L56 -52 L56 52 L-56 52 Z",
            'Q' => "M-60 0 a60 58 0 1 0 120 0 a60 58 0 1 0 -120 0",
            _ => "M-34 -58 L34 -58 L62 0 L34 58 L-34 58 L-62 0 Z",
        };
        canvas.Shape(outline, foot.Darker(0.75f), foot.Darker(0.4f));
        // The oval's outline has no closing Z, so one is added for the stroke. On the outlines
        // that already end in Z it adds nothing.
        canvas.Stroke(outline + " Z", top.Lighter(0.3f), 4);
        // The path is disposed here when the method ends, so it has to be one that belongs to this
        // call.
        using var path = Painting.Letter(letter);
        canvas.Save();
        // The triangle is widest at its foot, so A sits lower and smaller than the letters on the
        // other cards.
        canvas.Translate(0, letter == 'A' ? 16 : 2);
        canvas.Scale(letter == 'A' ? 0.62f : 0.78f);
        // A blurred copy in the letter's own colour goes under the sharp one as lantern light. The
        // filter is released only after the paint that uses it, as usings are undone in reverse
        // order.
        using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9))
        using (
            var glow = new SKPaint
            {
                IsAntialias = true,
                Color = top,
                MaskFilter = soft,
            }
        )
            canvas.DrawPath(path, glow);
        canvas.FillPath(path, SKColors.White, Palette.Of(0xFFF4C8), top.Lighter(0.4f));
        canvas.Restore();
    }
}
