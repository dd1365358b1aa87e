/*
 * Paints the symbols of the game, one figure for each letter, with plain vector shapes around the
 * point 0, 0. Paint picks the figure and, for three of them, sets a word over it; letters without
 * a figure become soap. Inside a figure the order of the calls is the depth, since later shapes
 * cover earlier ones. FomarelBath borrows the duck, the boat, the tap, the bubble and the ink for
 * its scenes, so a change to those shows there as well.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The fleet of the bathtub. Everything is painted around the middle of its cell.</summary>
static class FomarelSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x2A1A5E),
        Sun = Palette.Of(0xFFD83E),
        Violet = Palette.Of(0x4A3C90),
        Water = Palette.Of(0x7AC8F0);

    /// <summary>
    /// Gradients shared between figures: Brass by the tap and the frog's key, Card by the boat and
    /// the sailor's hat. A new tone here changes all who use it.
    /// </summary>
    static readonly SKColor[] Brass = [Palette.Of(0xFFF4B8), Palette.Of(0xE8B03A), Palette.Of(0x8A5A18)],
        Chrome = [SKColors.White, Palette.Of(0xB8C4E0), Palette.Of(0x6A78A8)],
        Card = [SKColors.White, Palette.Of(0xF4EEDC), Palette.Of(0xCDBFA6)];

    /// <summary>
    /// The word comes after its figure so that it lies on top. BONUS is set at 43 in place of the
    /// usual 50, having five letters where the others have four. A new letter needs its own case
    /// here, or it falls through to Soap and is painted as a letter.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Duck(canvas);
                Word(canvas, "WILD");
                break;
            case 'S':
                Plug(canvas);
                Word(canvas, "FREE");
                break;
            case 'B':
                Boat(canvas);
                Word(canvas, "BONUS", 43);
                break;
            case 'U':
                Tap(canvas);
                break;
            case 'X':
                Towel(canvas);
                break;
            case 'D':
                Frog(canvas);
                break;
            case 'H':
                Sailor(canvas);
                break;
            case 'L':
                Pistol(canvas);
                break;
            case 'P':
                Brush(canvas);
                break;
            default:
                Soap(canvas, letter);
                break;
        }
    }

    static void Word(SKCanvas canvas, string word, float size = 50) =>
        canvas.LargeText(word, 0, 66, size, Ink, SKColors.White, Palette.Of(0xFFF2A8), Palette.Of(0xFFB81E));

    /// <summary>An admiral: the hat is his own.</summary>
    public static void Duck(SKCanvas canvas)
    {
        // The body is one outline with the head, and wing, beak and eye lie on it. The hat has to
        // follow the head because its brim covers the crown, and the band and the star have to
        // follow the hat.
        canvas.Shape(
            "M-66 2 C-60 -2 -52 4 -44 8 C-32 10 -22 6 -14 0 C-30 -14 -28 -50 8 -52 C40 -52 48 -18 30 -4 C56 4 62 30 46 48 C30 62 -30 62 -46 46 C-56 34 -66 20 -66 2 Z",
            Palette.Of(0xFFF49A),
            Sun,
            Palette.Of(0xF0960E)
        );
        canvas.Shape("M-38 16 C-20 8 10 10 22 22 C18 42 -8 46 -22 38 C-30 34 -36 26 -38 16 Z", Palette.Of(0xFFE870), Palette.Of(0xF4A41E));
        canvas.Stroke("M-22 38 C-8 44 14 40 22 24", Palette.Of(0xB8640A).WithAlpha(170), 3.5f);
        canvas.Shape("M32 -34 C48 -42 66 -36 70 -26 C62 -14 44 -12 30 -18 Z", Palette.Of(0xFF9A3A), Palette.Of(0xD8420E));
        canvas.Stroke("M34 -26 C46 -28 58 -27 68 -26", Palette.Of(0x8A2408).WithAlpha(160), 2.5f);
        canvas.Fill(SKRect.Create(12, -38, 14, 17), 7, SKColors.White);
        canvas.Ball(20, -29, 5.5f, Ink);
        canvas.Glow(SKRect.Create(-40, 22, 16, 8), 4, SKColors.White.WithAlpha(170), 4);
        canvas.Shape(
            "M-36 -42 C-24 -50 -20 -76 8 -82 C36 -80 44 -62 58 -52 C34 -58 -8 -54 -36 -42 Z",
            Palette.Of(0x4A5ABE),
            Palette.Of(0x1E2A78)
        );
        canvas.Stroke("M-32 -44 C-6 -57 34 -60 54 -53", Palette.Of(0xFFD25A), 5);
        canvas.Star(12, -66, 5, 10, 4.5f, Palette.Of(0xFFE27A));
    }

    static void Plug(SKCanvas canvas)
    {
        // The path is only a guide and isn't painted itself: a ball is set at each place that
        // Along yields. The chain comes first so that the ring and the plug cover its lower end.
        using (var chain = SKPath.ParseSvgPathData("M0 -22 C4 -46 34 -34 38 -54 C40 -66 22 -74 4 -72 C-26 -70 -54 -58 -60 -30"))
            foreach (var link in chain.Along(10))
                canvas.Ball(link.X, link.Y, 5.5f, Palette.Of(0xC0CAE4));
        canvas.Stroke("M-9 -16 C-12 -32 12 -32 9 -16", Palette.Of(0x6A78A8), 6);
        canvas.Shape("M-30 4 L30 4 L22 46 C10 52 -10 52 -22 46 Z", Palette.Of(0x5A4AA8), Palette.Of(0x2A1E66));
        // An ellipse out of two half arcs, 92 to the right and 92 back, around 0, -4. It takes two
        // because an arc that ends where it starts draws nothing. The disc hides the upper edge of
        // the stopper painted before it.
        canvas.Shape("M-46 -4 a46 15 0 1 0 92 0 a46 15 0 1 0 -92 0", Palette.Of(0xA89AF0), Palette.Of(0x6656B8), Palette.Of(0x3A2C84));
        canvas.Shape("M-36 -8 a36 9 0 1 0 72 0 a36 9 0 1 0 -72 0", Palette.Of(0x7A6AD0), Palette.Of(0xB4A8F8));
        canvas.Ball(0, -11, 7, Palette.Of(0xB8C4E0));
    }

    /// <summary>Folded from a page of the newspaper.</summary>
    public static void Boat(SKCanvas canvas)
    {
        // The sail is painted whole, and then its right half again in a darker tone, which makes
        // the fold at x = 0. The hull does the same. The corners are repeated in both paths, so
        // they have to be moved in pairs.
        canvas.Shape("M0 -70 L38 6 L-38 6 Z", Card);
        canvas.Shape("M0 -70 L38 6 L0 6 Z", Palette.Of(0xE4DAC4), Palette.Of(0xBFB196));
        canvas.Shape("M-72 -14 L-30 10 L30 10 L72 -14 L44 42 L-44 42 Z", Card);
        canvas.Shape("M0 10 L30 10 L72 -14 L44 42 L0 42 Z", Palette.Of(0xEFE6D2), Palette.Of(0xC4B69C));
        canvas.Stroke(
            "M-46 12 L-34 19 M-40 23 L-14 23 M-36 31 L-10 31 M12 22 L44 20 M12 30 L40 29 M-12 -14 L-4 -14 M-16 -5 L-4 -5",
            Ink.WithAlpha(120),
            3
        );
        canvas.Stroke("M0 -70 L0 -84", Palette.Of(0x8A5A2A), 4);
        canvas.Shape("M1 -86 L26 -79 L1 -71 Z", Palette.Of(0xFF6A5A), Palette.Of(0xC81E3A));
    }

    /// <summary>Brass, with a drop that is about to fall.</summary>
    public static void Tap(SKCanvas canvas)
    {
        // From the wall outwards: the pipe overlaps the flange, the stem stands on the pipe, and
        // the handle hides the top of the stem. The coloured balls come after the handle to cap
        // its ends and its middle.
        canvas.FillDown(SKRect.Create(-72, -24, 18, 52), 5, Brass);
        canvas.Shape("M-56 -14 L12 -14 C40 -14 50 4 50 30 L24 30 C24 18 20 14 8 14 L-56 14 Z", Brass);
        canvas.FillDown(SKRect.Create(18, 26, 38, 11), 4, Brass);
        canvas.FillDown(SKRect.Create(-18, -40, 16, 28), 3, Brass);
        canvas.FillDown(SKRect.Create(-48, -56, 76, 17), 8, Brass);
        canvas.Ball(-46, -48, 11, Palette.Of(0xFF6A6A));
        canvas.Ball(26, -48, 11, Palette.Of(0x5AB4FF));
        canvas.Ball(-10, -48, 9, Palette.Of(0xF4C24A));
        canvas.Glow(SKRect.Create(-48, -9, 50, 5), 2, SKColors.White.WithAlpha(210), 2);
        // The drop hangs from 37, the middle of the mouth, which spans 18 to 56, and starts 3
        // below it.
        canvas.Shape("M37 40 C48 54 52 60 52 66 C52 82 22 82 22 66 C22 60 26 54 37 40 Z", SKColors.White, Water, Palette.Of(0x2A7AC8));
    }

    /// <summary>The battle is over when somebody holds it out.</summary>
    static void Towel(SKCanvas canvas)
    {
        // The rail goes first, so that the towel hangs over it and only the ends with their balls
        // stay in view.
        canvas.FillDown(SKRect.Create(-72, -62, 144, 11), 5, Chrome);
        canvas.Ball(-70, -57, 10, Palette.Of(0xC0CAE4));
        canvas.Ball(70, -57, 10, Palette.Of(0xC0CAE4));
        canvas.Shape(
            "M-48 -66 L48 -66 C54 -30 50 20 52 62 C30 56 -30 68 -52 60 C-48 20 -54 -30 -48 -66 Z",
            Palette.Of(0xFF9AB4),
            Palette.Of(0xE85A86),
            Palette.Of(0xA82A5E)
        );
        canvas.Stroke("M-49 22 C-20 30 20 16 50 24 M-50 36 C-20 44 20 30 51 38", SKColors.White.WithAlpha(230), 6);
        canvas.Stroke("M-24 -58 C-20 -20 -26 0 -22 18 M18 -58 C22 -20 16 0 20 14", Palette.Of(0x8A1E4E).WithAlpha(110), 4);
        // Eleven threads from -46 to 44. The remainder keeps the sign of x, so the thread at -37
        // leans 2 to the left, the one at 17 leans 2 to the right, and those at even places hang
        // straight. That spreads the fringe outwards on both sides.
        for (var x = -46; x <= 48; x += 9)
            canvas.Stroke($"M{x} 60 l{x % 2 * 2} 10", Palette.Of(0xFFC4D2), 4);
    }

    /// <summary>Wound up, and ready to leap.</summary>
    public static void Frog(SKCanvas canvas)
    {
        // The key is painted before the body, which covers the inner end of its shaft and makes it
        // seem to stick in the frog's side.
        canvas.FillDown(SKRect.Create(44, -8, 22, 7), 3, Brass);
        canvas.Shape("M62 -6 C62 -28 86 -26 80 -8 C88 4 70 18 62 -2 Z", Brass);
        canvas.Shape("M-50 30 C-78 34 -76 62 -54 62 L56 62 C76 62 78 34 50 30 Z", Palette.Of(0x5AC050), Palette.Of(0x1E6A34));
        canvas.Shape(
            "M-52 8 C-56 -28 -30 -40 0 -40 C30 -40 56 -28 52 8 C52 40 34 56 0 56 C-34 56 -52 40 -52 8 Z",
            Palette.Of(0xC8F48A),
            Palette.Of(0x5AC450),
            Palette.Of(0x1E7A3A)
        );
        canvas.Shape("M-30 20 C-26 46 26 46 30 20 C16 26 -16 26 -30 20 Z", Palette.Of(0xFFF4B0), Palette.Of(0xF0C860));
        // Only the right side is written out, and Twice supplies the other eye, foot and spot.
        // What should appear once, such as the mouth, belongs outside. The white, the pupil and
        // the glint lie on the green ball in that order, and each would hide the next if they were
        // turned round.
        canvas.Twice(static c =>
        {
            c.Ball(27, -40, 20, Palette.Of(0x7AD85A));
            c.Fill(SKRect.Create(14, -54, 26, 26), 13, SKColors.White);
            c.Ball(25, -41, 8, Ink);
            c.Ball(22, -45, 2.6f, SKColors.White);
            c.Stroke("M38 62 l12 0 M36 54 l18 2", Palette.Of(0x1E6A34), 6);
            c.Ball(44, 4, 3.5f, Palette.Of(0xE8F4D0));
        });
        canvas.Stroke("M-34 8 C-20 20 20 20 34 8", Palette.Of(0x145028), 5);
        canvas.Glow(SKRect.Create(-34, -24, 26, 10), 5, SKColors.White.WithAlpha(190), 5);
        canvas.Stroke("M-50 22 C-20 32 20 32 50 22", Palette.Of(0x145028).WithAlpha(90), 2.5f);
    }

    /// <summary>Cut out of card, with a hat of newspaper.</summary>
    public static void Sailor(SKCanvas canvas)
    {
        const string outline =
            "M-54 70 C-56 40 -42 28 -26 24 C-36 10 -36 -8 -32 -22 L-62 -22 L0 -82 L62 -22 L32 -22 C36 -8 36 10 26 24 C42 28 56 40 54 70 Z";
        // The white line is drawn under the figure, so the fill covers its inner half and the
        // outer half is left as the margin of the card. Both use the same outline and can't drift
        // apart.
        using (var edge = SKPath.ParseSvgPathData(outline))
            canvas.StrokePath(edge, SKColors.White, 9);
        canvas.Shape(outline, SKColors.White, Palette.Of(0xE4E8F8));
        canvas.Shape("M-30 -24 L30 -24 C34 4 24 28 0 28 C-24 28 -34 4 -30 -24 Z", Palette.Of(0xFFE0C4), Palette.Of(0xF4AE86));
        canvas.Shape("M-50 68 C-52 44 -40 32 -24 28 L0 44 L24 28 C40 32 52 44 50 68 Z", SKColors.White, Palette.Of(0xDCE2F4));
        canvas.Stroke("M-44 48 L-18 48 M18 48 L44 48 M-48 60 L48 60", Palette.Of(0x3A5AC8), 7);
        canvas.Shape("M-22 29 L0 48 L22 29 L10 62 L0 50 L-10 62 Z", Palette.Of(0xFF5A4A), Palette.Of(0xB81A34));
        canvas.Twice(static c =>
        {
            c.Ball(12, -5, 5, Ink);
            c.Glow(SKRect.Create(14, 5, 12, 8), 4, Palette.Of(0xFF6A6A).WithAlpha(170), 3);
        });
        canvas.Stroke("M-10 12 C-4 20 6 19 11 10", Palette.Of(0xA83A2A), 4);
        // The hat keeps inside the outline, its tip at -78 against -82, so a rim of card remains
        // around it. Its right half is painted again in a darker tone for the fold, as on the
        // boat.
        canvas.Shape("M-58 -20 L0 -78 L58 -20 C30 -28 -30 -28 -58 -20 Z", Card);
        canvas.Shape("M0 -78 L58 -20 C40 -25 20 -26 0 -26 Z", Palette.Of(0xE4DAC4), Palette.Of(0xC0B298));
        canvas.Stroke("M-16 -48 L-4 -48 M-26 -38 L-4 -38 M6 -48 L16 -48 M6 -38 L26 -38", Ink.WithAlpha(120), 3.2f);
    }

    static void Pistol(SKCanvas canvas)
    {
        // The jet starts at 46, behind the muzzle, and is painted first so that the gun covers its
        // beginning.
        canvas.Stroke("M46 -30 C58 -36 64 -32 74 -40", Water, 7);
        canvas.Ball(74, -22, 5, Water);
        canvas.Ball(66, -54, 4, Water);
        // The grip comes before the barrel, which hides its upper edge at 6 by reaching down to 8.
        canvas.Shape("M-14 6 L20 6 L8 64 C0 70 -22 70 -28 62 Z", Palette.Of(0xFF9A3A), Palette.Of(0xE0560E), Palette.Of(0x98300A));
        canvas.Shape(
            "M-66 -42 L34 -42 L46 -36 L46 -18 L34 -12 L24 8 L-30 8 C-44 8 -50 -4 -66 -8 Z",
            Palette.Of(0xFFC04A),
            Palette.Of(0xFF7A1E),
            Palette.Of(0xC8440A)
        );
        canvas.FillDown(SKRect.Create(-44, -66, 54, 32), 12, SKColors.White.WithAlpha(235), Water, Palette.Of(0x3A8AD8));
        canvas.Glow(SKRect.Create(-36, -60, 24, 7), 3, SKColors.White, 2);
        canvas.FillDown(SKRect.Create(-26, -72, 18, 10), 4, Palette.Of(0x8A6AF0), Violet);
        canvas.FillDown(SKRect.Create(38, -36, 12, 18), 4, Palette.Of(0x8A6AF0), Violet);
        canvas.Stroke("M20 10 C38 16 34 34 16 32", Palette.Of(0x98300A), 5.5f);
        canvas.Stroke("M-50 -22 L20 -22 M-10 24 L6 24 M-14 36 L2 36 M-17 48 L-1 48", Palette.Of(0x8A2A0A).WithAlpha(150), 3.5f);
    }

    static void Brush(SKCanvas canvas)
    {
        // The brush is written lying flat along the x axis and turned by -42 degrees, which lifts
        // its right end. Restore has to come before the bubbles, whose places are given in the
        // upright cell.
        canvas.Save();
        canvas.RotateDegrees(-42);
        canvas.Shape(
            "M-92 -7 C-94 -16 -76 -18 -68 -9 L-4 -12 L-4 10 L-68 7 C-76 16 -94 14 -92 5 Z",
            Palette.Of(0xF4C48A),
            Palette.Of(0xC07A3A),
            Palette.Of(0x74401A)
        );
        canvas.Fill(SKRect.Create(-85, -5, 9, 9), 4.5f, Ink);
        // The thirteen bristles fan out: their roots are 5.6 apart and their tips 6, so the first
        // goes from 4 to 2 and the last from 71.2 to 74. Their ends lie at 30, 32 and 34 in turn,
        // for a ragged edge. The wooden back is painted afterwards and covers the roots.
        for (var i = 0; i < 13; i++)
            canvas.Stroke($"M{4 + i * 5.6f} 8 L{2 + i * 6} {30 + i % 3 * 2}", i % 2 == 0 ? SKColors.White : Palette.Of(0xD8CCF4), 5.5f);
        canvas.Shape(
            "M-10 -16 C16 -28 66 -26 82 -10 C90 2 80 14 66 14 L0 14 C-12 12 -16 -8 -10 -16 Z",
            Palette.Of(0xFFD49A),
            Palette.Of(0xD08A44),
            Palette.Of(0x7E481E)
        );
        canvas.Glow(SKRect.Create(6, -17, 50, 5), 2, SKColors.White.WithAlpha(200), 2);
        canvas.Restore();
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(40, 20, 11), (56, 8, 8), (22, 34, 8)])
            Bubble(canvas, x, y, size);
    }

    public static void Bubble(SKCanvas canvas, float x, float y, float radius)
    {
        // The given point is the centre, and the parts below are measured in radii, so one drawing
        // serves bubbles of different sizes. Its colours are half transparent and let the
        // background through.
        var area = SKRect.Create(x - radius, y - radius, radius * 2, radius * 2);
        canvas.FillDown(
            area,
            radius,
            SKColors.White.WithAlpha(150),
            Palette.Of(0xD8C8FF).WithAlpha(90),
            Palette.Of(0xA8E8FF).WithAlpha(150)
        );
        // The rim is a tenth of the radius but at least 1, so that it doesn't vanish on small
        // bubbles: a radius of 20 gives 2, one of 6 gives 1 and not 0.6.
        canvas.Line(SKRect.Inflate(area, -0.8f, -0.8f), radius, SKColors.White.WithAlpha(220), Math.Max(1, radius * 0.1f));
        canvas.Glow(
            SKRect.Create(x - radius * 0.55f, y - radius * 0.6f, radius * 0.5f, radius * 0.35f),
            radius * 0.2f,
            SKColors.White,
            radius * 0.08f
        );
    }

    /// <summary>Cut from a cake of soap, rounded by the water, with foam at its foot.</summary>
    static void Soap(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter, 130);
        // The dark copy is moved down by 5 and is slightly wider than the light one that follows,
        // 15 against 14, so about 5.5 of it shows below as the thickness of the cake. Each shift
        // sits between Save and Restore, or it would carry over into the next layer.
        canvas.Save();
        canvas.Translate(0, 5);
        canvas.StrokePath(path, foot.Darker(0.72f), 15);
        canvas.Restore();
        canvas.StrokePath(path, top.Lighter(0.35f), 14);
        // The fill covers the inner half of the light line, which leaves its outer half as a
        // rounded edge around the letter.
        canvas.FillPath(path, top.Lighter(0.25f), foot.Lighter(0.12f));
        canvas.Save();
        canvas.Translate(-2, -3);
        canvas.StrokePath(path, SKColors.White.WithAlpha(90), 2.5f);
        canvas.Restore();
        // The foam comes last, over the letter, and outside the shifts above, so its places are
        // counted from the middle of the cell.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-34, 48, 10), (-18, 54, 8), (30, 50, 9), (42, 42, 6)])
            Bubble(canvas, x, y, size);
    }
}
