/*
 * Paints the reel symbols, each around the origin, so the caller has to move the canvas to the
 * middle of the cell first. Paint chooses by letter: some have a picture, partly with a word
 * across it, and any other character is drawn as itself by Swinging. Shoe serves both the single
 * and the double wild, and Lips also appears in the title picture of OstrevyPlusPier. In every
 * painter later calls cover earlier ones, so their order is the depth of the picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What a mambo needs. Everything is painted around the middle of its cell.</summary>
static class OstrevyPlusSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x3A0E36),
        Coral = Palette.Of(0xFF5A6A),
        Cream = Palette.Of(0xFFE4A8);

    /// <summary>
    /// Three tones from light to dark. Strokes and balls that need a single colour take the middle
    /// one by index 1, so that order has to stay.
    /// </summary>
    static readonly SKColor[] Red = [Palette.Of(0xFF9A8A), Palette.Of(0xF0344E), Palette.Of(0x9A1038)],
        Gold = [Palette.Of(0xFFF8C8), Palette.Of(0xFFC83E), Palette.Of(0xC8741A)],
        Wood = [Palette.Of(0xF0B070), Palette.Of(0xB8642E), Palette.Of(0x6A2E14)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Shoe(canvas, Red);
                Word(canvas, "WILD");
                break;
            case 'X':
                Pair(canvas);
                Word(canvas, "WILD ×2");
                break;
            case 'S':
                Lips(canvas);
                canvas.LargeText("FREE", 0, 62, 44, Ink, SKColors.White, Palette.Of(0xFFF0C8), Palette.Of(0xFFB04A));
                break;
            case 'D':
                // The outermost blades reach about 95 to the side, and this brings them in to
                // about 70. The scale stays on the canvas when Paint returns, so whoever calls has
                // to restore it.
                canvas.Scale(0.74f, 0.94f);
                Fan(canvas);
                break;
            case 'H':
                Maracas(canvas);
                break;
            case 'L':
                Conga(canvas);
                break;
            case 'P':
                Rose(canvas);
                break;
            default:
                Swinging(canvas, letter);
                break;
        }
    }

    /// <summary>
    /// More than four characters get the smaller size: "WILD" is set at 46 and "WILD ×2", with
    /// seven, at 36.
    /// </summary>
    static void Word(SKCanvas canvas, string word) =>
        canvas.LargeText(word, 0, 62, word.Length > 4 ? 36 : 46, Ink, SKColors.White, Palette.Of(0xFFF0C8), Palette.Of(0xFF9A7A));

    /// <summary>
    /// The strap takes leather[1], so at least two colours must be given. The heel comes first, and
    /// the shoe then covers the place where they join.
    /// </summary>
    public static void Shoe(SKCanvas canvas, params SKColor[] leather)
    {
        canvas.Shape("M36 -4 L52 -2 L46 50 L38 50 Z", Gold);
        canvas.Shape(
            "M-70 40 C-74 22 -52 18 -36 10 C-10 -4 4 -32 30 -52 L62 -40 C66 -14 54 2 40 8 C14 16 -4 38 -22 46 L-58 48 C-66 48 -69 46 -70 40 Z",
            leather
        );
        // The dark opening lies on the leather and below the strap, so it stays between the two.
        canvas.Shape("M-32 12 C-10 0 4 -22 24 -38 C26 -16 4 10 -18 22 Z", Palette.Of(0x5A0E2E), Palette.Of(0x2E0820));
        canvas.Stroke("M20 -50 C28 -66 58 -62 62 -42", leather[1], 7);
        canvas.Stroke("M-62 38 C-46 32 -36 28 -24 20", SKColors.White.WithAlpha(170), 5);
        canvas.Ball(50, -58, 7, Palette.Of(0xFFE27A));
        canvas.Star(-46, 24, 5, 10, 5, Palette.Of(0xFFF0B0));
    }

    static void Pair(SKCanvas canvas)
    {
        // Saved so that the word Paint sets afterwards is neither moved nor shrunk.
        canvas.Save();
        canvas.Translate(14, -18);
        canvas.Scale(0.84f);
        Shoe(canvas, Palette.Of(0xC8F4FF), Palette.Of(0x3AA8E8), Palette.Of(0x1A4A9A));
        // This move is added to the first and shrunk by the scale as well: the gold shoe sits
        // about 23.5 to the left of the blue one and 28.6 below it, near (-9.5, 10.6).
        canvas.Translate(-28, 34);
        // The rim goes between the shoes and sets the gold one off from the blue one behind it.
        canvas.Rim(Ink, static c => Shoe(c, Gold));
        Shoe(canvas, Gold);
        canvas.Restore();
    }

    public static void Lips(SKCanvas canvas)
    {
        canvas.Shape(
            "M-68 -12 C-48 -30 -30 -50 -14 -46 C-8 -44 -3 -40 0 -36 C3 -40 8 -44 14 -46 C30 -50 48 -30 68 -12 C46 -14 30 -18 0 -12 C-30 -18 -46 -14 -68 -12 Z",
            Red
        );
        // The lower lip shares its corners, 68 to either side at height -12, with the upper one;
        // move them in both paths or the mouth comes apart.
        canvas.Shape(
            "M-68 -12 C-44 -6 -26 -8 0 -4 C26 -8 44 -6 68 -12 C52 22 28 40 0 40 C-28 40 -52 22 -68 -12 Z",
            Palette.Of(0xFF6A7A),
            Palette.Of(0xE02448),
            Palette.Of(0x9A1038)
        );
        // The dark line lies along the edge where the lips meet and overlaps them, so it follows
        // both.
        canvas.Shape("M-58 -11 C-30 -14 30 -14 58 -11 C30 -4 -30 -4 -58 -11 Z", Palette.Of(0x5A0A26), Palette.Of(0x3A0618));
        canvas.Stroke("M-30 14 C-16 24 4 26 18 20", SKColors.White.WithAlpha(170), 7);
        canvas.Stroke("M-34 -28 C-28 -36 -22 -38 -16 -37", SKColors.White.WithAlpha(150), 5);
    }

    static void Fan(SKCanvas canvas)
    {
        // Nine blades turn about (0, 54) in steps of 13 degrees, from -52 to 52, each lying over
        // the one to its left. The count is odd, so both outer blades have the same colour.
        for (var i = 0; i < 9; i++)
        {
            canvas.Save();
            canvas.Translate(0, 54);
            canvas.RotateDegrees(-52 + i * 13);
            canvas.Shape(
                "M0 -8 C-16 -50 -18 -96 -4 -112 C2 -120 8 -118 12 -108 C20 -88 12 -46 0 -8 Z",
                i % 2 == 0
                    ? [Palette.Of(0xFFD0E8), Palette.Of(0xFF5AA8), Palette.Of(0xB01A6A)]
                    : [Palette.Of(0xFFF0C0), Palette.Of(0xFF9A5A), Palette.Of(0xD0443A)]
            );
            canvas.Stroke("M0 -10 C2 -50 4 -80 4 -104", SKColors.White.WithAlpha(170), 2.5f);
            canvas.Restore();
        }

        // The sticks spread evenly from (0, 60): their ends are at (-40, 36), (-20, 30), (0, 24)
        // and the same on the right.
        for (var i = 0; i < 5; i++)
            canvas.Stroke(FormattableString.Invariant($"M0 60 L{(i - 2) * 20} {24 + Math.Abs(i - 2) * 6}"), Gold[1], 6);
        // The ball covers the point where all blades and sticks meet, so it comes last.
        canvas.Ball(0, 58, 11, Palette.Of(0xFFD23A));
    }

    static void Maracas(SKCanvas canvas)
    {
        foreach (
            var (turn, colors) in (ReadOnlySpan<(float, SKColor[])>)
                [(-34, [Palette.Of(0xA8F08A), Palette.Of(0x2AA86A), Palette.Of(0x0E5A4A)]), (34, Red)]
        )
        {
            canvas.Save();
            // The sign of the turn also gives the shift, 6.8 to the side the head leans to. The
            // handles cross below, with the red one on top.
            canvas.Translate(turn * 0.2f, 26);
            canvas.RotateDegrees(turn);
            canvas.FillDown(SKRect.Create(-6, -12, 12, 58), 6, Wood);
            canvas.Ball(0, 46, 8, Wood[1]);
            // The head reaches down to -10 and the handle up to -12, so painting it second hides
            // the joint.
            canvas.Shape("M0 -92 C28 -92 36 -62 30 -38 C24 -18 12 -10 0 -10 C-12 -10 -24 -18 -30 -38 C-36 -62 -28 -92 0 -92 Z", colors);
            canvas.Stroke("M-31 -44 C-12 -34 12 -34 31 -44 M-32 -58 C-12 -48 12 -48 32 -58", Cream, 6);
            canvas.Glow(SKRect.Create(-19, -84, 14, 20), 7, SKColors.White.WithAlpha(190), 4);
            canvas.Restore();
        }
    }

    static void Conga(SKCanvas canvas)
    {
        canvas.Shape(
            "M-34 -46 C-48 0 -34 46 -22 68 L22 68 C34 46 48 0 34 -46 Z",
            Palette.Of(0x6AE0F0),
            Palette.Of(0x1E90C0),
            Palette.Of(0x104A80)
        );
        canvas.Stroke("M-16 -44 C-24 0 -16 46 -10 66 M16 -44 C24 0 16 46 10 66", Palette.Of(0x0E3A6A).WithAlpha(150), 3);
        // Top edge and half width of each hoop: the upper is 82 wide and the lower 60, as the drum
        // narrows towards its foot.
        foreach (var (y, width) in (ReadOnlySpan<(float, float)>)[(-34, 41), (48, 30)])
            canvas.FillDown(SKRect.Create(-width, y, width * 2, 11), 4, Gold);
        // The drumhead reaches from -68 to -38 and hides the body's flat top edge at -46.
        canvas.FillDown(SKRect.Create(-38, -68, 76, 30), 15, SKColors.White, Cream, Palette.Of(0xD8A060));
        canvas.Stroke("M-38 -50 C-36 -38 36 -38 38 -50", Palette.Of(0xB8843A), 4);
        foreach (var x in (float[])[-26, 0, 26])
            canvas.Stroke($"M{x} -36 L{x * 0.95f} -16", SKColors.White, 4);
        canvas.Glow(SKRect.Create(-26, -14, 9, 50), 4, SKColors.White.WithAlpha(120), 4);
    }

    public static void Rose(SKCanvas canvas)
    {
        // Stem and leaves come first, so that the petals cover the stem's upper end.
        canvas.Stroke("M4 20 C0 44 -6 58 -14 72", Palette.Of(0x2E7A4A), 8);
        canvas.Shape(
            "M-2 44 C14 24 36 24 50 34 C40 52 18 56 -2 48 Z M-4 54 C-24 40 -44 46 -52 58 C-38 68 -18 66 -6 60 Z",
            Palette.Of(0xA8E88A),
            Palette.Of(0x2E8A4E)
        );
        SKColor[] paper = [Palette.Of(0xFFF4E0), Palette.Of(0xFFA8B8), Palette.Of(0xF0506A)];
        // The rings have 6, 5 and 4 petals, 60, 72 and 90 degrees apart, at scales 1, 0.7 and 0.4.
        // The large ring is painted first so that the smaller ones lie on it, and the extra 30
        // degrees a ring keep the petals from lining up.
        for (var ring = 0; ring < 3; ring++)
        for (var i = 0; i < 6 - ring; i++)
        {
            // Every petal starts again from the untouched canvas; without this its turn and scale
            // would add to those of the petals before.
            canvas.Save();
            canvas.Translate(2, -18);
            canvas.RotateDegrees(i * 360f / (6 - ring) + ring * 30);
            canvas.Scale(1 - ring * 0.3f);
            canvas.Shape("M0 4 C-28 -4 -32 -40 -14 -50 C-4 -56 6 -56 16 -50 C32 -40 28 -4 0 4 Z", paper);
            canvas.Stroke("M-14 -49 C-4 -55 6 -55 16 -49", SKColors.White, 3);
            canvas.Restore();
        }

        // Hides the middle, where the petals of all rings come together.
        canvas.Ball(2, -18, 9, Palette.Of(0xC81E4A));
    }

    /// <summary>A letter that leans into the music, on a ribbon.</summary>
    static void Swinging(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // The ribbon is one path stroked twice, 9 wide and then 3, which leaves 3 of coral on both
        // sides. It is painted before the canvas is skewed, so only the letter leans.
        canvas.Stroke("M-62 46 C-30 62 10 34 62 48", Coral, 9);
        canvas.Stroke("M-62 46 C-30 62 10 34 62 48", Cream, 3);
        canvas.Save();
        canvas.Skew(-0.24f, 0);
        canvas.RotateDegrees(-7);
        canvas.Translate(0, -4);
        // The path is disposed when the method ends, so it must belong to this call alone.
        using var path = Painting.Letter(letter, 122);
        // A stroke lies half outside the outline: ink reaches out 6.5 and cream 3.5, so a ring of
        // 3 stays dark. The fill comes last and covers the inner halves of both.
        canvas.StrokePath(path, Ink, 13);
        canvas.StrokePath(path, Cream, 7);
        canvas.FillPath(path, top, foot);
        canvas.Restore();
    }
}
