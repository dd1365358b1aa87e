/*
 * Paints the symbols of a slot game as vector pictures on a Skia canvas, with the origin in the
 * middle of the cell and y growing downwards. Paint picks a picture by letter and writes a word
 * over some of them; a letter without a picture is drawn as ornamented type. Rose and Ship can
 * also be painted on their own. In each picture the order of the calls is the depth: what is
 * painted later covers what came before, and many shapes rely on that to hide their joints.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What old mapmakers drew where they knew nothing. Everything is painted around the middle of its cell.</summary>
static class MapescoSymbols
{
    /// <summary>
    /// Shared between pictures: a change to Sea, for instance, recolours the words WILD and BONUS,
    /// the small compass points, the waves, the bottle's glass and the jewel in the crown.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x2A1C10),
        Sea = Palette.Of(0x5ED0C0),
        DeepSea = Palette.Of(0x0E5A66),
        Paper = Palette.Of(0xF6E6BC);

    /// <summary>
    /// Runs from light to dark and is passed whole as the list of shades, so the order matters to
    /// each brass part.
    /// </summary>
    static readonly SKColor[] Brass = [Palette.Of(0xFFF0B0), Palette.Of(0xE0A83A), Palette.Of(0x8A5414)];

    /// <summary>
    /// The cases S and H move the canvas and leave it moved, so a caller that goes on drawing has
    /// to save before and restore after.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Rose(canvas, 68);
                canvas.LargeText("WILD", 0, 20, 52, Ink, SKColors.White, Palette.Of(0xC8FFF4), Sea);
                break;
            case 'S':
                // The shift comes before the scaling and so stays 5 full units: the ship's top
                // flag at -88 lands at 5 - 88 * 0.93, about -76.8. The word FREE is shrunk and
                // moved along with the ship.
                canvas.Translate(0, 5);
                canvas.Scale(0.93f);
                Ship(canvas);
                canvas.LargeText("FREE", 0, 62, 46, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
                break;
            case 'B':
                Bottle(canvas);
                canvas.LargeText("BONUS", 0, 62, 40, Ink, SKColors.White, Palette.Of(0xC8FFF4), Sea);
                break;
            case 'X':
                Whirlpool(canvas);
                break;
            case 'D':
                Captain(canvas);
                break;
            case 'H':
                // Centres the figure: with its pearls it reaches from -79.5 to 68, and the shift
                // makes that -74.5 to 73.
                canvas.Translate(0, 5);
                SeaKing(canvas);
                break;
            case 'L':
                Harpoon(canvas);
                break;
            case 'P':
                Trident(canvas);
                break;
            // Takes each letter without a case of its own, so an unexpected one is drawn as type
            // and raises no error here.
            default:
                Lettering(canvas, letter);
                break;
        }
    }

    /// <summary>Thirty-two winds: four great points, four lesser ones, and a ring of degrees.</summary>
    public static void Rose(SKCanvas canvas, float radius)
    {
        // A square whose corners are rounded by half its side is a disc. The paper disc over it is
        // 0.88 as wide, which leaves a brass rim of 0.12 of the radius.
        canvas.FillDown(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, Brass);
        canvas.FillDown(
            SKRect.Create(-radius * 0.88f, -radius * 0.88f, radius * 1.76f, radius * 1.76f),
            radius,
            Paper,
            Palette.Of(0xE0C48A)
        );
        for (var i = 0; i < 32; i++)
        {
            // Sine for x and negated cosine for y make step 0 point up and the count run
            // clockwise: step 8 is (1, 0), to the right.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 32);
            // Each fourth mark starts further in, so the eight directions that carry a point get
            // marks twice as long, 0.12 of the radius against 0.06.
            var far = radius * (i % 4 == 0 ? 0.74f : 0.8f);
            canvas.Stroke(
                $"M{sin * far} {-cos * far} L{sin * radius * 0.86f} {-cos * radius * 0.86f}",
                Ink.WithAlpha(190),
                radius * 0.025f
            );
        }

        // The angles are 405, 495, 585 and 675 degrees, the same as 45, 135, 225 and 315. These
        // lesser points go first so that the great ones cover their shoulders.
        for (var i = 4; i < 8; i++)
            Point(canvas, i * 90 + 45, radius * 0.66f, radius * 0.17f, Sea, DeepSea);
        for (var i = 0; i < 4; i++)
            Point(canvas, i * 90, radius * 0.98f, radius * 0.22f, Palette.Of(0xE0483A), Palette.Of(0x7A1420));
        canvas.Ball(0, 0, radius * 0.13f, Palette.Of(0xE0A83A));
    }

    /// <summary>With all sails set; its middle is the mainmast.</summary>
    public static void Ship(SKCanvas canvas)
    {
        SKColor[] sail = [SKColors.White, Palette.Of(0xFFF0D0), Palette.Of(0xD8B480)];
        // The masts go first: the sails cover their length and the hull their feet, which reach
        // below the deck at y 20.
        foreach (var mast in (string[])["M-30 24 L-30 -52", "M0 26 L0 -72", "M30 22 L30 -50"])
            canvas.Stroke(mast, Palette.Of(0x6A4018), 5);
        canvas.Stroke("M44 20 L70 -2", Palette.Of(0x6A4018), 4.5f);
        canvas.Shape("M44 -30 C54 -22 62 -10 67 2 L46 14 Z", sail);
        // Each entry is a mast's x, the sail's top edge, half its width, and its height: (0, -16,
        // 24, 29) spans -24 to 24 and ends at 13. Both side edges curve to the right, as if filled
        // by one wind. The main sails come last because they overlap those of the other masts.
        foreach (
            var (x, y, width, height) in (ReadOnlySpan<(float, float, float, float)>)
                [
                    (-30, -48, 13, 20),
                    (-30, -24, 17, 26),
                    (30, -46, 12, 19),
                    (30, -24, 16, 24),
                    (0, -68, 15, 20),
                    (0, -44, 20, 25),
                    (0, -16, 24, 29),
                ]
        )
            canvas.Shape(
                $"M{x - width} {y} L{x + width} {y} C{x + width + 7} {y + height * 0.5f} {x + width + 4} {y + height * 0.9f} {x + width} {y + height} C{x + width * 0.4f} {y + height - 5} {x - width * 0.4f} {y + height - 5} {x - width} {y + height} C{x - width + 5} {y + height * 0.6f} {x - width + 4} {y + height * 0.4f} {x - width} {y} Z",
                sail
            );
        // The pennants stream to the right, the way the sails bulge; turn one and the other has to
        // follow.
        canvas.Shape(
            "M-30 -54 L-12 -60 L-30 -66 Z M0 -74 L22 -80 L0 -88 Z M30 -52 L46 -58 L30 -64 Z",
            Palette.Of(0xFF5A4A),
            Palette.Of(0xB01A2A)
        );
        canvas.Shape(
            "M-56 8 L-46 6 L-44 20 L48 20 L60 12 C56 34 48 46 38 50 L-36 50 C-46 42 -54 26 -56 8 Z",
            Palette.Of(0xC07A34),
            Palette.Of(0x7A3E14),
            Palette.Of(0x3E1C0A)
        );
        canvas.Stroke("M-50 27 L54 27", Palette.Of(0xFFC23A), 3.5f);
        // Six gun ports, the last from 34.5 to 40.5, which keeps them within the hull.
        for (var i = 0; i < 6; i++)
            canvas.Fill(SKRect.Create(-38 + i * 14.5f, 32, 6, 6), 1, Ink);
        // Painted last, so the keel at y 50 sinks behind the crests.
        canvas.Shape(
            "M-70 48 C-54 38 -44 38 -32 47 C-20 38 -8 38 4 47 C16 38 28 38 40 47 C50 40 60 40 70 48 C64 60 -64 60 -70 48 Z",
            SKColors.White,
            Sea,
            DeepSea
        );
    }

    /// <summary>Swallows the light.</summary>
    static void Whirlpool(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-66, -50, 132, 104), 60, Sea, Palette.Of(0x1A8A94), DeepSea);
        foreach (
            var (path, width, alpha) in (ReadOnlySpan<(string, float, byte)>)
                [
                    ("M-54 -6 C-50 -40 44 -44 52 -4 C54 34 -36 38 -38 6 C-38 -16 24 -20 26 2 C26 18 -12 20 -12 6", 7, 255),
                    ("M-60 12 C-48 44 40 50 58 14", 5, 170),
                    ("M-46 -28 C-20 -48 30 -46 50 -24", 4, 150),
                ]
        )
            canvas.Stroke(path, SKColors.White.WithAlpha(alpha), width);
        // The dark eye comes after the foam, to hide the spiral's inner end at (-12, 6).
        canvas.FillDown(SKRect.Create(-13, -5, 26, 18), 12, Ink, DeepSea);
        canvas.Shape("M-20 -58 L-8 -62 L4 -26 L-6 -22 Z M16 -50 L26 -46 L12 -20 L4 -24 Z", Palette.Of(0xC07A34), Palette.Of(0x5A2A0E));
    }

    static void Bottle(SKCanvas canvas)
    {
        // Only the bottle leans, its neck to the right; the restore at the end lets Paint write
        // BONUS upright.
        canvas.Save();
        canvas.RotateDegrees(28);
        canvas.Shape(
            "M-11 -52 L11 -52 L12 -30 C30 -20 32 -4 32 14 L32 46 C32 58 22 62 0 62 C-22 62 -32 58 -32 46 L-32 14 C-32 -4 -30 -20 -12 -30 Z",
            Palette.Of(0xC8FFF0),
            Sea,
            Palette.Of(0x1A8A80)
        );
        canvas.Shape("M-18 -4 L16 -8 L20 44 L-16 48 Z", Paper, Palette.Of(0xD0A868));
        canvas.Stroke("M-10 8 L12 5 M-9 18 L13 15 M-8 28 L8 26", Ink.WithAlpha(170), 3);
        canvas.Ball(9, 38, 7, Palette.Of(0xE0483A));
        canvas.Shape("M-10 -70 L10 -70 L12 -50 L-12 -50 Z", Palette.Of(0xE8B070), Palette.Of(0x8A5020));
        canvas.Glow(SKRect.Create(-27, -6, 9, 46), 5, SKColors.White.WithAlpha(200), 2);
        canvas.Restore();
    }

    static void Captain(SKCanvas canvas)
    {
        canvas.Shape("M-40 -2 C-42 40 -22 66 0 66 C22 66 42 40 40 -2 Z", Palette.Of(0xA85A2A), Palette.Of(0x6A2E12), Palette.Of(0x3E1808));
        canvas.Shape("M-34 -18 L34 -18 C38 12 26 30 0 32 C-26 30 -38 12 -34 -18 Z", Palette.Of(0xFFD8B0), Palette.Of(0xE89A6A));
        // Holds the right half only, and Twice adds its mirror image. What differs between the
        // sides, the eye patch, its strap and the single open eye, has to stay outside.
        canvas.Twice(static c =>
        {
            c.Shape("M0 16 C10 8 30 12 36 26 C24 32 10 28 0 22 Z", Palette.Of(0xC87A3A), Palette.Of(0x7A3A14));
            c.Stroke("M9 -13 C16 -18 24 -17 30 -12", Palette.Of(0x5A2A10), 5);
            c.Stroke("M30 40 C28 48 22 56 14 61 M20 36 C18 46 12 54 6 58", Palette.Of(0x3E1808).WithAlpha(150), 3);
        });
        canvas.Shape("M7 -8 C18 -12 32 -10 32 0 C32 10 10 10 7 -2 Z", Ink);
        canvas.Stroke("M-34 -22 L34 2", Ink, 3.5f);
        canvas.Ball(-17, -3, 5.5f, Palette.Of(0x2A8A9A));
        canvas.Shape("M-5 2 C-6 12 6 12 6 2 Z", Palette.Of(0xF0A070), Palette.Of(0xC06A40));
        canvas.Shape(
            "M-74 -14 C-66 -34 -44 -42 -30 -62 C-10 -72 10 -72 30 -62 C44 -42 66 -34 74 -14 C40 -26 -40 -26 -74 -14 Z",
            Palette.Of(0x3E5A78),
            Palette.Of(0x1A2A44),
            Palette.Of(0x0E1628)
        );
        canvas.Stroke("M-72 -15 C-40 -28 40 -28 72 -15", Palette.Of(0xFFC23A), 5);
        canvas.Star(0, -44, 8, 13, 5, Palette.Of(0xFFD65A));
    }

    static void SeaKing(SKCanvas canvas)
    {
        // The fins go first, because the beard and face cover their inner ends.
        canvas.Twice(static c => c.Shape("M28 -6 L66 -24 L58 0 L70 14 L50 16 L54 34 L26 20 Z", Palette.Of(0xFFA870), Palette.Of(0xE05A5A)));
        canvas.Shape(
            "M-38 -16 L38 -16 C40 6 46 30 34 50 C26 46 20 54 12 68 C8 58 -8 58 -12 68 C-20 54 -26 46 -34 50 C-46 30 -40 6 -38 -16 Z",
            Palette.Of(0xE8FFFA),
            Palette.Of(0x8AE0DC),
            Palette.Of(0x2A8A9A)
        );
        canvas.Shape("M-32 -20 L32 -20 C36 8 22 22 0 22 C-22 22 -36 8 -32 -20 Z", Palette.Of(0x7AE8C0), Palette.Of(0x2AA08A));
        canvas.Twice(static c =>
        {
            c.Shape("M6 -2 C10 -12 24 -12 28 -4 C24 4 12 5 6 -2 Z", SKColors.White);
            c.Ball(16, -3, 5, Palette.Of(0xE0702A));
            c.Stroke("M5 -10 C14 -18 26 -16 32 -9", SKColors.White, 5);
            c.Shape("M0 10 C10 4 26 8 32 22 C20 26 8 22 0 18 Z", SKColors.White, Palette.Of(0xA8E8E4));
            c.Stroke("M24 30 C24 40 18 48 12 54 M10 28 C10 38 6 46 3 52", Palette.Of(0x2A8A9A).WithAlpha(150), 3);
        });
        canvas.Shape(
            "M-40 -20 L-50 -56 L-28 -40 L-20 -68 L-6 -44 L0 -74 L6 -44 L20 -68 L28 -40 L50 -56 L40 -20 C16 -28 -16 -28 -40 -20 Z",
            Brass
        );
        // One pearl for each tip of the crown above; the places are copied from that path by hand,
        // so both have to change together.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-50, -57), (-20, -69), (0, -74), (20, -69), (50, -57)])
            canvas.Ball(x, y, 5.5f, Palette.Of(0xFF7A7A));
        canvas.Ball(0, -32, 6, Sea);
    }

    static void Harpoon(SKCanvas canvas)
    {
        // The rope is stroked twice along the same path, 9 wide in dark and then 4.5 in light,
        // which leaves a dark edge of 2.25 on either side. The two path strings have to stay
        // equal.
        canvas.Stroke("M-46 30 C-66 6 -40 -18 -20 -4 C0 12 -22 38 -40 28 C-60 14 -34 -14 -14 2 C4 18 24 60 54 40", Palette.Of(0x8A5A24), 9);
        canvas.Stroke(
            "M-46 30 C-66 6 -40 -18 -20 -4 C0 12 -22 38 -40 28 C-60 14 -34 -14 -14 2 C4 18 24 60 54 40",
            Palette.Of(0xF0C880),
            4.5f
        );
        canvas.Save();
        // Drawn upright and then turned, the harpoon lies along the diagonal: its tip at (0, -84)
        // lands near (56, -62), so 164 units of length fit the cell. The rope was painted before
        // the turn and is not affected.
        canvas.RotateDegrees(42);
        canvas.Shape("M-5 -26 L5 -26 L6 80 L-6 80 Z", Palette.Of(0xD8904A), Palette.Of(0x7A3E14));
        canvas.Shape("M-8 -34 L8 -34 L9 -16 L-9 -16 Z", Brass);
        canvas.Shape("M0 -84 L20 -42 L7 -48 L7 -32 L-7 -32 L-7 -48 L-20 -42 Z", SKColors.White, Palette.Of(0xB8D0E0), Palette.Of(0x5A7A94));
        canvas.Stroke("M0 -76 L0 -36", Palette.Of(0x4A6A84), 2.5f);
        canvas.Restore();
    }

    static void Trident(SKCanvas canvas)
    {
        canvas.Save();
        // Brings the reach of 76 above and below the middle down to about 65.
        canvas.Scale(0.86f);
        // The shaft goes first; the brass head and the foot cap hide its two ends.
        canvas.Shape("M-5 -10 L5 -10 L6 68 L-6 68 Z", Palette.Of(0x8AF0E0), DeepSea);
        canvas.Shape(
            "M0 -76 L13 -46 L6 -48 L6 -10 C24 -12 34 -24 33 -38 L26 -36 L42 -66 L54 -34 L47 -37 C48 -6 28 10 6 10 L6 18 L-6 18 L-6 10 C-28 10 -48 -6 -47 -37 L-54 -34 L-42 -66 L-26 -36 L-33 -38 C-34 -24 -24 -12 -6 -10 L-6 -48 L-13 -46 Z",
            Brass
        );
        canvas.Ball(0, 8, 9, Palette.Of(0xFF6A6A));
        canvas.Shape("M-12 20 L12 20 L10 28 L-10 28 Z M-9 60 L9 60 L0 76 Z", Brass);
        canvas.Restore();
    }

    /// <summary>As a mapmaker writes the name of a sea: large, hatched, and with a flourish.</summary>
    static void Lettering(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter, 122);
        // The outline is centred on the letter's edge, and the fill then covers its inner half, so
        // 4.5 of the 9 units remain as a paper border.
        canvas.StrokePath(path, Paper, 9);
        canvas.FillPath(path, top, foot);
        canvas.Save();
        // Keeps the hatching inside the letter. The clip has to be lifted before the flourish,
        // which runs outside it.
        canvas.ClipPath(path, antialias: true);
        // Seventeen strokes, from y -50 to 46, each rising 12 units to the right.
        for (var y = -50; y < 50; y += 6)
            canvas.Stroke($"M-60 {y} L60 {y - 12}", Ink.WithAlpha(60), 1.6f);
        canvas.Restore();
        canvas.Stroke(
            "M-58 56 C-30 44 -12 66 0 55 C12 66 30 44 58 56 C50 62 44 60 42 54 M-58 56 C-50 62 -44 60 -42 54",
            foot.Darker(0.7f),
            4
        );
    }

    /// <summary>A point of the rose, one half in the light.</summary>
    static void Point(SKCanvas canvas, float degrees, float length, float width, SKColor light, SKColor dark)
    {
        // The point is built facing up and then turned, shading included, so the light half is the
        // left one as seen from the middle; in the point at 180 degrees it lies on the right.
        canvas.Save();
        canvas.RotateDegrees(degrees);
        // The shoulder at (-width, -width) lies on the diagonal, so after a quarter turn it meets
        // the neighbour's shoulder and four points close without a gap.
        canvas.Shape($"M0 {-length} L0 0 L{-width} {-width} Z", light, light);
        canvas.Shape($"M0 {-length} L0 0 L{width} {-width} Z", dark, dark);
        canvas.Restore();
    }
}
