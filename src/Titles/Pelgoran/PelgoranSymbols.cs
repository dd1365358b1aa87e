/*
 * Paints the Pelgoran symbols as vector shapes around the point 0, 0. Paint picks a picture by
 * letter: seven letters have their own, and any other gets a door plate from Plate. Each picture
 * is built from back to front, so later shapes hide the edges of earlier ones and the order of
 * calls matters. Methods that turn, shift or scale the canvas for one part wrap it in Save and
 * Restore so that the next part starts from the centre again. Bellboy is also painted on its own
 * by the effects in PelgoranTitle.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Guests and what they travel with. Everything is painted around the middle of its cell.</summary>
static class PelgoranSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x0A1E26),
        Teal = Palette.Of(0x1F9A90),
        Pink = Palette.Of(0xF8AEC0),
        Cream = Palette.Of(0xFFF4DC);

    public static readonly SKColor[] Brass = [Palette.Of(0xFFF6C8), Palette.Of(0xE8B84A), Palette.Of(0x8A5A14)],
        Rose = [Palette.Of(0xFFD8E2), Palette.Of(0xF08AA8), Palette.Of(0xB03A68)];

    /// <summary>
    /// The words for W, S and B are drawn after their pictures so that they lie on top. The shift
    /// of 4 for H is not undone here, so it is still on the canvas when Paint returns.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Bellboy(canvas);
                canvas.LargeText("WILD", 0, 64, 50, Ink, SKColors.White, Palette.Of(0xFFE0EA), Pink);
                break;
            case 'S':
                Dial(canvas, 62, 0.72f);
                canvas.LargeText("FREE", 0, 60, 50, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
                break;
            case 'B':
                Key(canvas);
                canvas.LargeText("BONUS", 0, 64, 40, Ink, SKColors.White, Palette.Of(0xC8FFF4), Palette.Of(0x3AC8B8));
                break;
            case 'D':
                Lapdog(canvas);
                break;
            case 'H':
                canvas.Translate(0, 4);
                Bucket(canvas);
                break;
            case 'L':
                RevolvingDoor(canvas);
                break;
            case 'P':
                HatBox(canvas);
                break;
            default:
                Plate(canvas, letter);
                break;
        }
    }

    /// <summary>Half a clock over the lift's door.</summary>
    /// <param name="share">How far up the needle points.</param>
    public static void Dial(SKCanvas canvas, float radius, float share)
    {
        // The arc is a half circle centred at 0.5 r below the middle, so its top lies at -0.5 r.
        // With a radius of 62 the case runs from y -31 down to 0.68 * 62, about 42.
        var (r, inner) = (radius, radius * 0.86f);
        canvas.Shape($"M{-r} {r * 0.5f} A{r} {r} 0 0 1 {r} {r * 0.5f} L{r * 0.86f} {r * 0.68f} L{-r * 0.86f} {r * 0.68f} Z", Brass);
        canvas.Shape($"M{-inner} {r * 0.48f} A{inner} {inner} 0 0 1 {inner} {r * 0.48f} Z", Cream, Palette.Of(0xE8D4A8));
        canvas.Save();
        // Moves the origin to the needle's pivot, so the numbers and the needle share one centre.
        canvas.Translate(0, r * 0.42f);
        using (var font = new SKFont(Fonts.Face(FontRole.Display), r * 0.25f))
        using (var paint = new SKPaint { IsAntialias = true, Color = Ink })
            for (var level = 0; level < 7; level++)
            {
                // Spreads 1 to 7 over 0.86 of a half turn, from about -77.4 to 77.4 degrees with 4
                // straight up. The cosine is negated because y grows downwards, and the extra 0.09
                // r lowers the baseline to centre the digits on their spots.
                var (sin, cos) = MathF.SinCos((level / 6f - 0.5f) * MathF.PI * 0.86f);
                canvas.DrawText($"{level + 1}", sin * r * 0.66f, -cos * r * 0.66f + r * 0.09f, SKTextAlign.Center, font, paint);
            }

        // Turned only after the numbers are drawn, so they stay upright. The 155 degrees match the
        // spread of the numbers: a share of 0 points at 1 and a share of 1 at 7, while 0.72 gives
        // 34 degrees, between 5 and 6. The share is not clamped, so values outside 0 to 1 swing
        // past the end numbers.
        canvas.RotateDegrees((share - 0.5f) * 155);
        canvas.Shape($"M0 {-r * 0.74f} L{r * 0.07f} 0 L{-r * 0.07f} 0 Z", Palette.Of(0xFF6A8A), Palette.Of(0xA81A48));
        canvas.Restore();
        // Restore has put the origin back in the middle, so the pivot's offset is given again. The
        // ball covers the needle's foot.
        canvas.Ball(0, r * 0.42f, r * 0.13f, Palette.Of(0xE8B84A));
    }

    /// <summary>
    /// Goes from the body up: the face reaches y 34 and overlaps the collar at 28, and the hat
    /// comes after the face to cover its flat top edge at -22. Shapes inside Twice are written for
    /// the right side only, with x above zero. Changes here show both under the WILD text and in
    /// the free-game effects.
    /// </summary>
    public static void Bellboy(SKCanvas canvas)
    {
        canvas.Shape("M-52 70 C-50 40 -32 32 -16 28 L16 28 C32 32 50 40 52 70 Z", Rose);
        foreach (var y in (float[])[40, 52, 64])
            canvas.Twice(c => c.Ball(9, y, 4, Palette.Of(0xE8B84A)));
        canvas.Shape("M-32 -22 L32 -22 C36 12 22 34 0 34 C-22 34 -36 12 -32 -22 Z", Palette.Of(0xFFE2C4), Palette.Of(0xF0A87A));
        canvas.Twice(static c =>
        {
            c.Shape("M32 -14 C42 -14 42 4 32 6 Z", Palette.Of(0xF0A87A));
            c.Shape("M7 -8 C9 -16 20 -16 22 -8 C21 0 9 0 7 -8 Z", SKColors.White);
            c.Ball(14, -6, 4.5f, Palette.Of(0x1F7A74));
            c.Glow(SKRect.Create(13, 4, 14, 9), 5, Palette.Of(0xFF8AA0).WithAlpha(170), 3);
            c.Stroke("M7 -19 C12 -22 18 -22 23 -18", Palette.Of(0x6A2E14), 3.5f);
        });
        canvas.Shape("M-14 12 C-6 16 6 16 14 12 C10 26 -10 26 -14 12 Z", SKColors.White, Palette.Of(0xF8D8D8));
        canvas.Shape("M-34 -24 L-28 -62 C-14 -70 22 -70 32 -60 L34 -24 C14 -16 -14 -16 -34 -24 Z", Rose);
        canvas.Stroke("M-33 -28 C-14 -20 14 -20 33 -28", Palette.Of(0xFFD65A), 5);
        canvas.Stroke("M34 -26 C34 6 22 24 8 31", Palette.Of(0x7A1E44), 3);
    }

    static void Key(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(-4, -8);
        canvas.RotateDegrees(-36);
        // Two half arcs make the ring, since one arc cannot end where it starts. The 7 wide stroke
        // over the 13 wide one leaves a dark rim of 3 on either side.
        canvas.Stroke("M-40 0 a20 20 0 1 0 40 0 a20 20 0 1 0 -40 0", Palette.Of(0x8A5A14), 13);
        canvas.Stroke("M-40 0 a20 20 0 1 0 40 0 a20 20 0 1 0 -40 0", Palette.Of(0xFFDC7A), 7);
        canvas.Shape("M0 -7 L66 -7 L66 7 L60 7 L60 24 L50 24 L50 14 L42 14 L42 24 L32 24 L32 7 L0 7 Z", Brass);
        canvas.Restore();
        canvas.Save();
        // Placed by hand to hang from the ring. After the key's shift and turn the ring's centre
        // is near -20, 4, and this point is about 23 away from it, within the ring's stroke. If
        // the key's shift or angle changes, this has to follow.
        canvas.Translate(-36, 20);
        canvas.RotateDegrees(12);
        canvas.Stroke("M0 -14 L2 4", Palette.Of(0xE8B84A), 4);
        canvas.Shape("M0 0 L22 14 L22 44 L-22 44 L-22 14 Z", Rose);
        canvas.LargeText("7", 0, 38, 30, SKColors.Transparent, SKColors.White, Cream);
        canvas.Restore();
    }

    public static void Lapdog(SKCanvas canvas)
    {
        SKColor[] fur = [Palette.Of(0xFFF0D4), Palette.Of(0xF0C88A), Palette.Of(0xB8804A)],
            dark = [Palette.Of(0x8A5A3A), Palette.Of(0x3E2014)];
        // The ears come first so that the head covers their inner edges.
        canvas.Twice(c => c.Shape("M18 -46 C40 -62 62 -46 60 -10 C58 10 46 12 38 0 Z", dark));
        canvas.Shape("M0 -54 C34 -54 48 -28 46 0 C46 34 26 52 0 52 C-26 52 -46 34 -46 0 C-48 -28 -34 -54 0 -54 Z", fur);
        canvas.Shape("M0 -4 C22 -6 34 10 32 26 C28 46 14 50 0 50 C-14 50 -28 46 -32 26 C-34 10 -22 -6 0 -4 Z", dark);
        canvas.Twice(static c =>
        {
            c.Ball(22, -12, 12, SKColors.White);
            c.Ball(21, -11, 9, Ink);
            c.Ball(18, -15, 3.2f, SKColors.White);
            c.Stroke("M8 -34 C14 -40 22 -40 28 -34", Palette.Of(0xB8804A), 3.5f);
            c.Stroke("M0 22 C4 34 16 34 22 28", Palette.Of(0xC89A7A), 3);
        });
        canvas.Shape("M-12 6 C-8 0 8 0 12 6 C12 16 5 22 0 22 C-5 22 -12 16 -12 6 Z", Ink);
        canvas.Shape("M-7 33 C-7 50 7 50 7 33 Z", Palette.Of(0xFF8AA0), Palette.Of(0xE0506A));
        canvas.Shape("M0 -56 C-16 -78 -38 -74 -34 -54 C-30 -40 -10 -46 0 -56 C10 -46 30 -40 34 -54 C38 -74 16 -78 0 -56 Z", Rose);
        // The knot hides the point at 0, -56 where both loops of the bow meet.
        canvas.Ball(0, -56, 8, Palette.Of(0xF08AA8));
    }

    static void Bucket(SKCanvas canvas)
    {
        canvas.Save();
        // Tilts the bottle alone, around a point near its own middle line. Its foot ends up behind
        // the bucket, which is painted later.
        canvas.RotateDegrees(16, 10, 0);
        canvas.Shape(
            "M-4 -74 L20 -74 L20 -44 C32 -34 36 -20 36 0 L36 30 L-20 30 L-20 0 C-20 -20 -16 -34 -4 -44 Z",
            Palette.Of(0x5AC87A),
            Palette.Of(0x1E7A4A),
            Palette.Of(0x0A3E2A)
        );
        canvas.Shape("M-6 -76 L22 -76 L22 -52 L-6 -52 Z", Brass);
        canvas.Shape("M-19 -14 L35 -14 L35 14 L-19 14 Z", Cream, Palette.Of(0xE0C88A));
        canvas.Star(8, 0, 5, 11, 5, Palette.Of(0xE0506A));
        canvas.Restore();
        // The cubes lie between bottle and bucket, so the front hides their lower parts. The one
        // at -22, -16 starts at y -25 and shows 11 above the rim at -14.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-38, -8), (-22, -16), (36, -12), (48, -4), (-6, -6)])
            canvas.FillDown(SKRect.Create(x - 10, y - 9, 20, 20), 5, SKColors.White, Palette.Of(0xA8E8F8));
        canvas.Shape("M-58 -8 L58 -8 L44 62 L-44 62 Z", SKColors.White, Palette.Of(0xC8D4E0), Palette.Of(0x6A7E94));
        canvas.Shape("M-62 -14 L62 -14 L60 -1 L-60 -1 Z", Brass);
        canvas.Stroke("M-40 8 L-32 54 M-22 8 L-18 54", SKColors.White.WithAlpha(210), 6);
        canvas.Twice(static c => c.Stroke("M54 10 C74 12 70 32 50 30", Palette.Of(0xE8B84A), 6));
        canvas.LargeText("P", 10, 44, 38, SKColors.Transparent, Palette.Of(0x3A8A9A), Teal);
    }

    static void RevolvingDoor(SKCanvas canvas)
    {
        canvas.Shape("M-60 -52 C-30 -68 30 -68 60 -52 L60 50 C30 66 -30 66 -60 50 Z", Palette.Of(0x12505A), Palette.Of(0x0A2E38));
        SKColor[] glass = [Palette.Of(0xE0FFFA), Palette.Of(0x8AE0DC), Palette.Of(0x3AA8A8)];
        // The panes shrink from 48 to 26 to 17 wide, which makes the door look turned. The gaps
        // around x 0 and 33 are left for the brass bars.
        canvas.Shape("M-52 -42 L-4 -56 L-4 56 L-52 44 Z", glass);
        canvas.Shape("M4 -56 L30 -50 L30 51 L4 56 Z", glass);
        canvas.Shape("M36 -48 L53 -42 L53 44 L36 49 Z", glass);
        canvas.Stroke("M-44 -20 L-20 -46 M-46 10 L-12 -26", SKColors.White.WithAlpha(190), 6);
        foreach (var line in (string[])["M0 -60 L0 60", "M33 -52 L33 53", "M-56 -46 L-56 47", "M56 -46 L56 47"])
            canvas.Stroke(line, Palette.Of(0xE8B84A), 6);
        canvas.Stroke("M-28 -4 L-10 -4 M10 -4 L24 -4", Palette.Of(0xFFF0B0), 7);
        // Painted last to cap the bars: at x 0 the upper rim spans about -71 to -55, which hides
        // the bar's end at -60.
        canvas.Shape(
            "M-66 -56 C-34 -76 34 -76 66 -56 L66 -42 C34 -60 -34 -60 -66 -42 Z M-66 44 C-34 62 34 62 66 44 L66 56 C34 76 -34 76 -66 56 Z",
            Brass
        );
    }

    public static void HatBox(SKCanvas canvas)
    {
        canvas.Shape("M-54 -14 L54 -14 L50 50 C30 64 -30 64 -50 50 Z", Rose);
        // Five stripes, at -42, -21, 0, 21 and 42. The factor 0.93 draws their feet inwards along
        // with the box, which narrows from 54 to 50, so the stripe at 42 ends around 39. Their
        // tops at y -10 vanish under the lid.
        for (var x = -42; x <= 42; x += 21)
            canvas.Shape($"M{x - 5} -10 L{x + 5} -10 L{x * 0.93f + 4.5f} 58 L{x * 0.93f - 4.5f} 58 Z", Cream, Palette.Of(0xF0D0C8));
        canvas.Shape("M-62 -30 C-30 -48 30 -48 62 -30 L60 -6 C30 10 -30 10 -60 -6 Z", Palette.Of(0x5AD8CC), Teal, Palette.Of(0x0E5A58));
        canvas.Stroke("M-60 -8 C-30 8 30 8 60 -8", Palette.Of(0xE8B84A), 4);
        canvas.Twice(static c =>
            c.Shape("M0 -34 C14 -64 48 -66 46 -44 C44 -26 16 -26 0 -34 Z", Palette.Of(0xFFF0C0), Palette.Of(0xF0B84A))
        );
        canvas.Ball(0, -34, 9, Palette.Of(0xF0B84A));
    }

    /// <summary>An enamelled door number.</summary>
    static void Plate(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // A, K and Q have outlines of their own, and every other letter shares the last one. The
        // outlines must stay centred on 0, 0, because the enamel is the same path scaled around
        // that point.
        var shape = letter switch
        {
            'A' => "M0 -60 C40 -60 52 -30 52 0 C52 34 36 58 0 58 C-36 58 -52 34 -52 0 C-52 -30 -40 -60 0 -60 Z",
            'K' => "M-54 -40 L-30 -58 L30 -58 L54 -40 L54 40 L30 58 L-30 58 L-54 40 Z",
            'Q' => "M0 -62 L58 0 L0 62 L-58 0 Z",
            _ =>
                "M-44 -56 L44 -56 C44 -44 50 -38 56 -36 L56 36 C50 38 44 44 44 56 L-44 56 C-44 44 -50 38 -56 36 L-56 -36 C-50 -38 -44 -44 -44 -56 Z",
        };
        canvas.Shape(shape, Brass);
        canvas.Save();
        // Shrinking to 0.87 leaves the brass below showing as a rim, about 7 wide where the
        // outline reaches 52. Restore comes before the letter, so the letter keeps its full size.
        canvas.Scale(0.87f);
        canvas.Shape(shape, top.Darker(0.9f), foot, foot.Darker(0.6f));
        canvas.Restore();
        using var path = Painting.Letter(letter, 82);
        canvas.FillPath(path, SKColors.White, Palette.Of(0xF0E0B8));
        // The diamond of Q tapers towards its sides: at x 41 its enamel reaches only about 10
        // above and below the middle.
        if (letter != 'Q')
            canvas.Twice(static c => c.Ball(41, 0, 3.5f, Palette.Of(0xFFE08A)));
    }
}
