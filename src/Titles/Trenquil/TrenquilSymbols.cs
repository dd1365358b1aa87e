/*
 * Paints the symbols of the tiles on a canvas whose origin the caller has put at the middle of the
 * cell. Paint picks a picture by its letter and falls back to Engraved for letters without one.
 * The pictures are layered from back to front, so later shapes cover the loose ends of earlier
 * ones. Petals is shared by the plum, the orchid and the chrysanthemum, and the garden borrows
 * Heron and some of the colours.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// What is cut into the tiles: tea, rain, and who lives in the garden. Everything is painted around the middle of its
/// cell.
/// </summary>
static class TrenquilSymbols
{
    /// <summary>The flowers of the second reel to the last: plum, orchid, chrysanthemum and bamboo.</summary>
    public const string Flowers = "1234";

    public static readonly SKColor Ink = Palette.Of(0x14241C),
        Red = Palette.Of(0xE45A4A),
        Moss = Palette.Of(0x3E7A54),
        Bone = Palette.Of(0xF8F4E4);

    static readonly SKColor[] Clay = [Palette.Of(0xF0A88A), Palette.Of(0xB8543E), Palette.Of(0x6A241A)],
        Jade = [Palette.Of(0xC8F0C8), Palette.Of(0x5AA878), Palette.Of(0x1E5A3E)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Pot(canvas);
                canvas.LargeText("WILD", 0, 60, 46, Ink, SKColors.White, Palette.Of(0xFFE0C8), Red);
                break;
            // S shows the same plum as 1, so a change to Plum is seen in both symbols.
            case 'S' or '1':
                Plum(canvas);
                break;
            case '2':
                Orchid(canvas);
                break;
            case '3':
                Chrysanthemum(canvas);
                break;
            case '4':
                Bamboo(canvas);
                break;
            case 'D':
                Heron(canvas);
                break;
            case 'H':
                Umbrella(canvas);
                break;
            case 'L':
                Bowl(canvas);
                break;
            case 'P':
                Turtle(canvas);
                break;
            // A letter without a case ends here, so a new picture needs its own case above or the
            // symbol is drawn as a plain letter.
            default:
                Engraved(canvas, letter);
                break;
        }
    }

    public static void Pot(SKCanvas canvas)
    {
        canvas.Stroke("M-30 -34 C-28 -74 30 -74 32 -34", Palette.Of(0x8A5A2A), 8);
        canvas.Stroke("M-30 -34 C-28 -74 30 -74 32 -34", Palette.Of(0xE0B070), 3);
        canvas.Shape("M44 -2 C64 -6 62 -28 80 -36 L84 -28 C74 -14 74 16 42 24 Z", Clay);
        canvas.Shape("M-50 -8 C-80 -20 -82 26 -44 30 L-44 20 C-68 16 -66 -6 -48 4 Z", Clay);
        // The body has to follow spout and grip: it spans -54 to 54 and hides their inner ends,
        // which reach in to about 42 and -44.
        canvas.Shape("M-54 6 C-54 -40 54 -40 54 6 C54 40 34 54 0 54 C-34 54 -54 40 -54 6 Z", Clay);
        canvas.Shape("M-30 -28 C-20 -40 20 -40 30 -28 C18 -22 -18 -22 -30 -28 Z", Palette.Of(0xF0B89A), Palette.Of(0x9A3E2A));
        canvas.Ball(0, -42, 8, Red);
        canvas.Stroke("M-38 -2 C-36 -18 -24 -26 -10 -28", SKColors.White.WithAlpha(150), 6);
        canvas.Stroke("M72 -46 C66 -54 80 -60 74 -70", SKColors.White.WithAlpha(190), 4);
    }

    /// <summary>
    /// Draws count copies of one petal around the origin, from radius from out to reach. Both
    /// control points of a side sit at width, and such a cubic curve gets to three quarters of
    /// that: 25 makes a petal 37.5 across. A count of 0 paints nothing.
    /// </summary>
    static void Petals(SKCanvas canvas, int count, float from, float reach, float width, params SKColor[] colors)
    {
        for (var i = 0; i < count; i++)
        {
            // Save and Restore in each turn keep the angles from adding up, so each is measured
            // from the rotation the caller has set.
            canvas.Save();
            canvas.RotateDegrees(i * 360f / count);
            canvas.Shape(
                FormattableString.Invariant(
                    $"M0 {-from} C{-width} {-from - (reach - from) * 0.35f} {-width} {-reach} 0 {-reach} C{width} {-reach} {width} {-from - (reach - from) * 0.35f} 0 {-from} Z"
                ),
                colors
            );
            canvas.Restore();
        }
    }

    static void Plum(SKCanvas canvas)
    {
        canvas.Stroke("M-62 56 C-30 40 -20 30 -8 6 M-30 42 C-40 28 -52 22 -62 22", Palette.Of(0x5A3A2A), 8);
        Petals(canvas, 5, 4, 56, 25, Palette.Of(0xFFF0F0), Palette.Of(0xFF9AA8), Palette.Of(0xE0506A));
        // Stamens stand 36 degrees apart, and the ball at 21 covers the end of its thread at 20.
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            canvas.Stroke(FormattableString.Invariant($"M0 0 L{cos * 20} {sin * 20}"), Palette.Of(0xB82A3E), 2);
            canvas.Ball(cos * 21, sin * 21, 3.5f, Palette.Of(0xFFD23A));
        }
    }

    static void Orchid(SKCanvas canvas)
    {
        canvas.Stroke("M-6 62 C-16 40 -54 16 -66 -18 M0 62 C10 36 44 26 66 -2 M-2 62 C-4 40 -2 20 0 0", Moss, 8);
        canvas.Stroke("M-6 62 C-16 40 -54 16 -66 -18 M0 62 C10 36 44 26 66 -2", Palette.Of(0x8AD09A), 3);
        canvas.Save();
        canvas.Translate(0, -14);
        Petals(canvas, 3, 2, 50, 17, Palette.Of(0xF8F0FF), Palette.Of(0xB088F0), Palette.Of(0x6A3AC0));
        // The first three petals stand 120 degrees apart, so a turn by 60 puts the shorter three
        // into the gaps, at 60, 180 and 300.
        canvas.RotateDegrees(60);
        Petals(canvas, 3, 2, 38, 20, Palette.Of(0xE8D8FF), Palette.Of(0x8A5AE0));
        canvas.Restore();
        canvas.Shape("M-12 -12 C-14 12 14 12 12 -12 C6 -18 -6 -18 -12 -12 Z", Palette.Of(0xFFF08A), Palette.Of(0xE8903A));
    }

    static void Chrysanthemum(SKCanvas canvas)
    {
        canvas.Shape("M-56 60 C-60 34 -34 22 -10 40 C10 22 46 28 56 56 C30 66 -20 68 -56 60 Z", Jade);
        canvas.Save();
        canvas.Translate(0, -8);
        Petals(canvas, 16, 6, 56, 8, Palette.Of(0xFFF4B0), Palette.Of(0xF8B82A), Palette.Of(0xC86A0E));
        // Sixteen petals stand 22.5 degrees apart, so 11 is about half a step and moves the second
        // ring into the gaps of the first. Reach falls from 56 to 40 to 24, which leaves the tips
        // of each outer ring in view.
        canvas.RotateDegrees(11);
        Petals(canvas, 16, 4, 40, 7, Palette.Of(0xFFFAD8), Palette.Of(0xFFC83A), Palette.Of(0xE08A14));
        Petals(canvas, 10, 2, 24, 6, Palette.Of(0xFFFFF0), Palette.Of(0xFFD85A));
        canvas.Restore();
        // Restore has undone the shift, so the flower's middle is given as -8 again.
        canvas.Ball(0, -8, 8, Palette.Of(0xE08A14));
    }

    static void Bamboo(SKCanvas canvas)
    {
        foreach (var (x, lean) in (ReadOnlySpan<(float, float)>)[(-24, -8), (14, 6)])
            for (var joint = 0; joint < 4; joint++)
            {
                // Here left is the middle of the segment, which the rectangle widens by 9 to both
                // sides. The lean fades from joint 0 at the top to nothing at joint 3: x = -24
                // with lean = -8 gives -32, -29.3, -26.7, -24. Dividing by 3f matters, as whole
                // division would give 0 for the first three.
                var (left, y) = (x + lean * (1 - joint / 3f), -62 + joint * 32f);
                canvas.FillDown(SKRect.Create(left - 9, y, 18, 30), 6, Palette.Of(0xD0F09A), Palette.Of(0x6AA83A), Palette.Of(0x2E6A24));
                canvas.Fill(SKRect.Create(left - 6, y + 4, 4, 20), 2, SKColors.White.WithAlpha(130));
            }

        foreach (
            var leaf in (string[])
                [
                    "M20 -34 C36 -58 60 -58 74 -50 C62 -34 40 -26 20 -34 Z",
                    "M22 -4 C42 -18 64 -12 74 0 C56 10 36 8 22 -4 Z",
                    "M-34 -22 C-46 -46 -66 -46 -78 -38 C-70 -22 -50 -14 -34 -22 Z",
                    "M-30 18 C-48 8 -68 14 -76 28 C-58 36 -40 32 -30 18 Z",
                ]
        )
            canvas.Shape(leaf, Palette.Of(0xA8E86A), Palette.Of(0x3A8A3A));
    }

    public static void Heron(SKCanvas canvas)
    {
        canvas.Stroke("M-4 30 L-10 64 L-22 66 M12 30 L20 48 L8 64", Palette.Of(0xE08A3A), 5);
        canvas.Shape("M-62 18 C-40 -20 10 -22 34 0 C30 28 -6 42 -28 34 C-42 30 -52 30 -62 18 Z", SKColors.White, Palette.Of(0xB8CCD8));
        canvas.Shape("M-76 30 C-50 0 -16 -4 12 10 C-8 30 -44 36 -76 30 Z", Palette.Of(0x8AA8BC), Palette.Of(0x3E5A70));
        canvas.Stroke("M26 4 C54 -10 8 -34 30 -56", SKColors.White, 14);
        canvas.Stroke("M31 0 C54 -14 16 -34 34 -52", Palette.Of(0xA8C0CC), 4);
        // The head covers the upper end of the neck at 30, -56, so beak, plume and eye come after
        // it.
        canvas.Ball(32, -56, 13, SKColors.White);
        canvas.Shape("M40 -64 L84 -50 L42 -50 Z", Palette.Of(0xFFD05A), Palette.Of(0xD8782A));
        canvas.Stroke("M30 -64 C14 -72 -4 -66 -16 -54", Palette.Of(0x2A3A4A), 5);
        canvas.Fill(SKRect.Create(35, -62, 6, 6), 3, Ink);
    }

    public static void Umbrella(SKCanvas canvas)
    {
        canvas.Stroke("M0 -50 L0 48 C0 66 24 66 24 50", Palette.Of(0x8A5A2A), 7);
        // The canopy hides the upper part of the stick. Its inner points at -36, 0 and 36 are
        // where the ribs painted next come down, so change them together.
        canvas.Shape(
            "M-72 4 C-66 -46 -30 -64 0 -64 C30 -64 66 -46 72 4 C58 -6 46 -6 36 4 C26 -6 12 -6 0 4 C-12 -6 -26 -6 -36 4 C-46 -6 -58 -6 -72 4 Z",
            Palette.Of(0xFFA88A),
            Red,
            Palette.Of(0x9A2A24)
        );
        canvas.Stroke("M0 -64 L0 2 M0 -64 C-24 -44 -34 -20 -36 2 M0 -64 C24 -44 34 -20 36 2", Palette.Of(0x7A1E1A).WithAlpha(190), 3);
        canvas.Stroke("M-58 -14 C-40 -28 40 -28 58 -14", Palette.Of(0xFFE8C8).WithAlpha(210), 4);
        canvas.Ball(0, -66, 6, Palette.Of(0xE0B070));
    }

    static void Bowl(SKCanvas canvas)
    {
        foreach (var x in (float[])[-20, 2, 24])
            canvas.Stroke($"M{x} -26 C{x - 10} -38 {x + 10} -46 {x} -62", Palette.Of(0x9AB8A8), 5);
        canvas.Shape(
            "M-62 -14 C-60 34 -34 50 0 50 C34 50 60 34 62 -14 Z",
            Palette.Of(0xE0F0F8),
            Palette.Of(0x6A9AB8),
            Palette.Of(0x24506E)
        );
        // Tea and white rim follow the same path, and the rim goes second to cover the seam
        // between tea and bowl. Keep the two strings alike.
        canvas.Shape("M-62 -14 C-40 -28 40 -28 62 -14 C40 0 -40 0 -62 -14 Z", Palette.Of(0x9AC85A), Palette.Of(0x5A8A2A));
        canvas.Stroke("M-62 -14 C-40 -28 40 -28 62 -14 C40 0 -40 0 -62 -14 Z", SKColors.White, 4);
        canvas.Shape("M-22 50 L22 50 L26 60 L-26 60 Z", Palette.Of(0x8AB0C8), Palette.Of(0x24506E));
        canvas.Stroke("M-46 16 C-30 8 -22 26 -6 18 C10 10 18 28 34 18 C40 14 46 16 50 14", SKColors.White.WithAlpha(210), 4);
    }

    static void Turtle(SKCanvas canvas)
    {
        SKColor[] stone = [Palette.Of(0xD8DCD0), Palette.Of(0x8A9488), Palette.Of(0x4A544A)];
        foreach (var foot in (string[])["M-46 30 L-30 30 L-28 56 L-52 56 Z", "M22 30 L40 30 L46 56 L22 56 Z"])
            canvas.Shape(foot, stone);
        canvas.Shape("M40 16 C54 -14 82 -14 80 6 C78 22 60 28 44 28 Z", stone);
        canvas.Shape("M-60 26 L-80 36 L-58 38 Z", stone);
        // The shell comes after legs, head and tail to cover the places where they join it.
        canvas.Shape(
            "M-62 32 C-62 -34 -20 -52 -4 -52 C22 -52 54 -30 54 32 C20 40 -30 40 -62 32 Z",
            Palette.Of(0xA8C89A),
            Palette.Of(0x5A7A58),
            Palette.Of(0x2A4430)
        );
        // Neighbouring plates share corners, such as -6 -18 and -16 10, so a corner that moves has
        // to be changed in each part of the path that names it.
        canvas.Stroke(
            "M-24 -34 L-6 -18 L-16 10 L-40 8 L-46 -12 Z M-6 -18 L20 -20 L32 2 L16 18 L-16 10 M20 -20 L26 -38 M32 2 L52 4 M-16 10 L-20 36 M16 18 L18 36",
            Palette.Of(0x1E3424).WithAlpha(200),
            3.5f
        );
        canvas.Fill(SKRect.Create(62, -4, 6, 7), 3, Ink);
        canvas.Stroke("M-44 -10 C-36 -30 -20 -40 -8 -42", SKColors.White.WithAlpha(110), 5);
    }

    /// <summary>A letter of strokes and dots, as they are cut into bone.</summary>
    static void Engraved(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        // Half of each stroke falls outside the letter, 6 of this one and 3 of the narrow one, so
        // a dark band of 3 remains around it. The fill has to come between them: it covers the
        // inner half of the wide stroke and would cover that of the narrow one too.
        canvas.StrokePath(path, foot.Darker(0.5f), 12);
        canvas.FillPath(path, Bone, Palette.Of(0xD8D0B0));
        canvas.StrokePath(path, foot, 6);
        foreach (var place in path.Along(17))
            canvas.Ball(place.X, place.Y, 6.5f, top.Darker(0.9f));
    }
}
