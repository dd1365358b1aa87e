/*
 * Paints the slot's symbols as vector drawings round the origin. Paint picks the painter by
 * letter, and the theme, the strip of film and the clapperboard sprite all go through it, while
 * the title picture uses Diva directly. The painters keep no state, and those that move or turn
 * the canvas put it back with Restore. Shapes go from back to front, so the order of the calls is
 * part of the drawing.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The star of the film, and what lies about until she comes.</summary>
static class FilmStudioSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x1E1626);

    /// <summary>
    /// Shared by Reel and Spotlight, so its colours must not be changed in place.
    /// </summary>
    static readonly SKColor[] Steel = [Palette.Of(0xF0F4FA), Palette.Of(0x98A2B4), Palette.Of(0x4A5266)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Clapperboard(canvas);
                break;
            case 'S':
                Reel(canvas);
                break;
            case 'D':
                Diva(canvas);
                break;
            // Upper and lower case are two pictures: FilmStudioTitle puts 'd' in the place of 'D'
            // for the free games.
            case 'd':
                Gala(canvas);
                break;
            case 'L':
                Spotlight(canvas);
                break;
            case 'M':
                Megaphone(canvas);
                break;
            case 'G':
                Chair(canvas);
                break;
            // Letters without a picture of their own become a lit card. A mistyped letter ends up
            // here too and raises no error.
            default:
                Neon(canvas, letter);
                break;
        }
    }

    static void Clapperboard(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(0, 7);
        canvas.Scale(0.85f);
        canvas.FillDown(SKRect.Create(-64, -30, 128, 78), 6, Palette.Of(0x5A5464), Palette.Of(0x26202E));
        canvas.Stroke("M-54 -8 H54 M-18 -8 V18 M20 -8 V18", Palette.Of(0xE8E4F0).WithAlpha(170), 2.5f);
        Stripes(canvas, 0, -38);
        canvas.Save();
        // The origin moves to the hinge before the turn, so the arm opens at its left end. Minus
        // 13 degrees lifts the right end, as y grows downwards. With x = 60 the stripes start at
        // -4, just left of the hinge.
        canvas.Translate(-60, -46);
        canvas.RotateDegrees(-13);
        Stripes(canvas, 60, -6);
        canvas.Restore();
        canvas.Ball(-56, -42, 6, Palette.Of(0xC8CCD8));
        canvas.Restore();
        // Painted after Restore, so the word keeps its full size while the board is scaled to
        // 0.85.
        canvas.LargeText("WILD", 0, 60, 48, Ink, SKColors.White, Palette.Of(0xC8F0FF), Palette.Of(0x4AB8F0));

        static void Stripes(SKCanvas canvas, float x, float y)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(x - 64, y - 8, 128, 17), antialias: true);
            canvas.Fill(SKRect.Create(x - 64, y - 8, 128, 17), 0, SKColors.White);
            // Each stripe is 15 wide, 30 from the next, and leans 12 to the left over the height
            // of 17. The first and the last hang over the ends, where the clip cuts them straight.
            for (var i = 0; i < 5; i++)
                canvas.Shape(FormattableString.Invariant($"M{x - 62 + i * 30} {y - 8} h15 l-12 17 h-15 Z"), Palette.Of(0x26202E));
            canvas.Restore();
        }
    }

    static void Reel(SKCanvas canvas)
    {
        canvas.Shape("M40 16 C62 24 56 44 74 40 L74 54 C46 60 44 40 26 42 Z", Palette.Of(0x5A4A3A), Palette.Of(0x2A2018));
        canvas.FillDown(SKRect.Create(-56, -72, 112, 112), 56, Steel);
        canvas.FillDown(SKRect.Create(-48, -64, 96, 96), 48, Palette.Of(0x8A94A8), Palette.Of(0xD8DEE8));
        for (var i = 0; i < 5; i++)
        {
            // Sine for x and minus cosine for y put the first hole at the top, and the others
            // follow clockwise in steps of 72 degrees. For i = 0 the middle is at (0, -16 - 29) =
            // (0, -45).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            canvas.FillDown(SKRect.Create(sin * 29 - 13, -16 - cos * 29 - 13, 26, 26), 13, Palette.Of(0x2A2030), Palette.Of(0x5A4A6A));
        }

        canvas.Ball(0, -16, 8, Palette.Of(0xFFC83A));
        canvas.LargeText("FREE", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xFFF4B0), Palette.Of(0xFF9A3A));
    }

    public static void Diva(SKCanvas canvas)
    {
        canvas.Shape("M-66 70 C-64 44 -38 38 0 38 C38 38 64 44 66 70 Z", Palette.Of(0xFF5A7A), Palette.Of(0xA81444));
        // The back of the hair lies under the neck and the face. The fringe is a shape of its own,
        // painted after the face so that it covers the forehead.
        canvas.Shape(
            "M0 -68 C52 -68 54 -20 46 8 C42 30 60 36 48 50 C30 62 14 44 0 44 C-14 44 -30 62 -48 50 C-60 36 -42 30 -46 8 C-54 -20 -52 -68 0 -68 Z",
            Palette.Of(0xFFE07A),
            Palette.Of(0xE09A2A),
            Palette.Of(0x9A5410)
        );
        canvas.FillDown(SKRect.Create(-10, 20, 20, 28), 8, Palette.Of(0xF4C0A0), Palette.Of(0xD8906A));
        canvas.Shape(
            "M0 -46 C30 -46 34 -20 30 0 C26 20 12 32 0 34 C-12 32 -26 20 -30 0 C-34 -20 -30 -46 0 -46 Z",
            Palette.Of(0xFFE0C8),
            Palette.Of(0xF0B090)
        );
        canvas.Shape(
            "M-32 -24 C-20 -52 24 -56 34 -20 C16 -26 6 -42 -2 -42 C-10 -34 -22 -28 -32 -24 Z",
            Palette.Of(0xFFE88A),
            Palette.Of(0xE8A838)
        );
        canvas.Shape(
            "M-33 -16 L-3 -14 C-3 4 -30 8 -33 -16 Z M33 -16 L3 -14 C3 4 30 8 33 -16 Z",
            Palette.Of(0x3A2A4A),
            Palette.Of(0x120A1A)
        );
        canvas.Stroke("M-4 -13 L4 -13", Palette.Of(0x120A1A), 4);
        canvas.Stroke("M-26 -10 l9 7 M9 -10 l9 7", SKColors.White.WithAlpha(200), 3);
        canvas.Shape("M-11 17 C-5 12 -2 15 0 16 C2 15 5 12 11 17 C6 26 -6 26 -11 17 Z", Palette.Of(0xF02A4A), Palette.Of(0xA80E2A));
        foreach (var x in (int[])[-34, 34])
            canvas.Star(x, 14, 4, 9, 3, Palette.Of(0xE8FBFF));
        // The pearls hang in a bow: x runs from -27 to 27, and y is 48 in the middle and 48 - 3 *
        // 1.5 = 43.5 at the ends.
        for (var i = -3; i < 4; i++)
            canvas.Ball(i * 9, 44 + 4 - Math.Abs(i) * 1.5f, 5, Palette.Of(0xFFF8F0));
    }

    /// <summary>As she comes to the first night.</summary>
    static void Gala(SKCanvas canvas)
    {
        canvas.Star(0, 2, 5, 76, 40, Palette.Of(0xC8780A));
        canvas.Star(0, 2, 5, 70, 37, Palette.Of(0xFFD84A));
        canvas.Save();
        canvas.Translate(0, 6);
        canvas.Scale(0.84f);
        // The crown shares this moved and scaled space, so its numbers fit Diva's own: its foot at
        // -52 overlaps her hair, which ends at -68. Its highest tip comes to -88 * 0.84 + 6, about
        // -68, still below the star's point at 2 - 76 = -74.
        Diva(canvas);
        canvas.Shape("M-32 -52 L-26 -78 L-13 -60 L0 -88 L13 -60 L26 -78 L32 -52 Z", SKColors.White, Palette.Of(0x9AE0FF));
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-26, -78), (0, -88), (26, -78)])
            canvas.Star(x, y, 4, 12, 3.5f, SKColors.White);
        canvas.Restore();
    }

    static void Spotlight(SKCanvas canvas)
    {
        // The legs stay outside the turned part, so the stand is upright while the lamp and its
        // light tilt up to the right.
        canvas.Stroke("M-4 12 L-40 68 M-4 12 L-2 70 M-4 12 L34 68", Palette.Of(0x3A3448), 8);
        canvas.Save();
        canvas.Translate(-6, -12);
        canvas.RotateDegrees(-20);
        canvas.Scale(0.92f);
        canvas.Shape(
            "M36 -26 L72 -44 C80 -20 80 20 72 44 L36 26 Z",
            Palette.Of(0xFFF8C0).WithAlpha(210),
            Palette.Of(0xFFE88A).WithAlpha(170)
        );
        canvas.FillDown(SKRect.Create(-42, -31, 72, 62), 14, Palette.Of(0x6A6480), Palette.Of(0x3A3450), Palette.Of(0x1C1828));
        foreach (var x in (int[])[-28, -16, -4])
            canvas.Fill(SKRect.Create(x, -20, 5, 40), 2, Palette.Of(0x14101E));
        canvas.FillDown(SKRect.Create(24, -36, 15, 72), 7, Steel);
        canvas.FillDown(SKRect.Create(34, -28, 10, 56), 5, SKColors.White, Palette.Of(0xFFE06A));
        canvas.Restore();
    }

    static void Megaphone(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(-6, 0);
        canvas.RotateDegrees(-16);
        canvas.Scale(0.93f);
        canvas.Stroke("M-20 12 L-14 52 L4 52 L2 16", Palette.Of(0x5A2430), 9);
        canvas.Shape(
            "M-62 -14 L-44 -16 L42 -52 L42 52 L-44 16 L-62 14 Z",
            Palette.Of(0xFFFDF4),
            Palette.Of(0xE8D8C8),
            Palette.Of(0xA89098)
        );
        canvas.Shape("M-20 -26 L6 -37 L6 37 L-20 26 Z", Palette.Of(0xFF6A5A), Palette.Of(0xB81E34));
        canvas.FillDown(SKRect.Create(34, -56, 18, 112), 9, Palette.Of(0xFF7A6A), Palette.Of(0xC8283A), Palette.Of(0x7A1020));
        canvas.Fill(SKRect.Create(40, -44, 7, 88), 3.5f, Palette.Of(0x3A0E1A));
        canvas.Restore();
        // The sound waves come after Restore and so do not turn with the horn. The first runs from
        // -40 down by 42 and the outer one from -45 down by 51.
        foreach (var i in (int[])[0, 1])
            canvas.Stroke($"M{54 + i * 10} {-40 - i * 5} q10 21 4 {42 + i * 9}", Palette.Of(0xFFC83A), 4.5f);
    }

    /// <summary>The director's.</summary>
    static void Chair(SKCanvas canvas)
    {
        // The same path drawn 12 wide and then 7 leaves a dark rim of 2.5 on each side. The seat
        // and the back come later and cover the joints.
        canvas.Stroke("M-44 14 L42 66 M44 14 L-42 66 M-46 -62 V14 M46 -62 V14", Palette.Of(0x5A3A1E), 12);
        canvas.Stroke("M-44 14 L42 66 M44 14 L-42 66 M-46 -62 V14 M46 -62 V14", Palette.Of(0xE8B070), 7);
        canvas.FillDown(SKRect.Create(-54, -60, 108, 36), 5, Palette.Of(0x5AB0F0), Palette.Of(0x1E5AA8));
        canvas.Star(0, -42, 5, 15, 6.5f, Palette.Of(0xFFE06A));
        canvas.Shape("M-52 8 L52 8 C40 24 -40 24 -52 8 Z", Palette.Of(0x5AB0F0), Palette.Of(0x184A90));
        canvas.Stroke("M-60 -8 H-34 M34 -8 H60", Palette.Of(0xF8D0A0), 8);
    }

    /// <summary>Bulbs along the letter, as over a cinema's door.</summary>
    static void Neon(SKCanvas canvas, char letter)
    {
        // The card goes first, since the bulbs lie on top of it. The path is owned here and
        // disposed of when the method ends.
        canvas.Card(letter, Palette.Of(0x6A5A74), Palette.Of(0x2A2234));
        using var path = Painting.Letter(letter);
        foreach (var place in path.Along(15))
            canvas.Ball(place.X, place.Y, 4, Palette.Of(0xFFF4B8));
    }
}
