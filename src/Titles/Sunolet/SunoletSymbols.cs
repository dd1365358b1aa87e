/*
 * Paints the title's symbols as vector art, one for each letter that Paint is given. Each painter
 * draws around 0, 0, reaching about 80 to either side, and works from back to front, so the order
 * of the calls decides what covers what. Those that move, turn or clip the canvas restore it
 * before they return. Bow also serves the larger pictures in SunoletPicture, and the theme hands
 * Paint on to its base.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What belongs to a race of dragon boats. Everything is painted around the middle of its cell.</summary>
static class SunoletSymbols
{
    /// <summary>
    /// Outlines the lettering here and the bow's rim in SunoletPicture, and is also the ink that
    /// the theme passes to its base.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x3A1408);

    /// <summary>The drum among the respins, where it brings one more and no free games.</summary>
    public const char OneMore = '+';

    /// <summary>
    /// Each runs from light to dark and is given whole for a shaded surface; a single entry, often
    /// the middle one, serves for flat strokes and balls. The arrays are shared by all painters, so
    /// none may write to them.
    /// </summary>
    static readonly SKColor[] Gold = [Palette.Of(0xFFF4B8), Palette.Of(0xFFC83A), Palette.Of(0xB06A0E)],
        Red = [Palette.Of(0xFF7A4A), Palette.Of(0xD8281A), Palette.Of(0x7A0C14)],
        Jade = [Palette.Of(0xA8F4CC), Palette.Of(0x2EAA7C), Palette.Of(0x0A5A46)],
        Wood = [Palette.Of(0xF0C080), Palette.Of(0xB87838), Palette.Of(0x6A3C16)];

    /// <summary>
    /// A letter without a case of its own is painted as a plank, so a new symbol shows up as a
    /// letter until it gets its case here.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Prow(canvas);
                break;
            case 'S':
                Drum(canvas, "FREE");
                break;
            case OneMore:
                Drum(canvas, "+1");
                break;
            case 'C':
                Sun(canvas);
                break;
            case 'D':
                Kingfisher(canvas);
                break;
            case 'H':
                Hat(canvas);
                break;
            case 'L':
                Flag(canvas);
                break;
            case 'P':
                Paddle(canvas);
                break;
            default:
                Plank(canvas, letter);
                break;
        }
    }

    /// <summary>The dragon that cuts through the spray.</summary>
    static void Prow(SKCanvas canvas)
    {
        Bow(canvas);
        // Comes after the bow, so the word lies over the neck.
        canvas.LargeText("WILD", 4, 62, 44, Ink, SKColors.White, Palette.Of(0xFFF0A0), Palette.Of(0xFFB01E));
    }

    /// <summary>The dragon that the boat carries before it.</summary>
    public static void Bow(SKCanvas canvas)
    {
        // The neck comes first, as mane and jaws have to cover its upper end.
        canvas.Shape("M-66 66 C-70 30 -58 0 -30 -18 L20 8 C-2 20 -8 44 -4 66 Z", Jade);
        // Three rows of three scales; each row lies 17 lower and 4 further left, along the slope
        // of the neck. Scale 5, for example, is the last of the second row and starts at -22, 31.
        for (var i = 0; i < 9; i++)
            canvas.Stroke($"M{-52 + i % 3 * 17 - i / 3 * 4} {14 + i / 3 * 17} q8 10 16 0", Palette.Of(0x0A5A46), 2.5f);
        canvas.Shape(
            "M-28 -8 C-52 -6 -76 -20 -74 -44 C-66 -34 -58 -34 -52 -38 C-66 -48 -64 -66 -48 -72 C-46 -60 -38 -54 -28 -56 C-32 -66 -24 -76 -12 -74 C-14 -62 -6 -54 4 -50 Z",
            Red
        );
        canvas.Shape("M-10 2 C10 10 36 14 60 6 C66 14 58 26 42 30 C20 36 -6 30 -18 14 Z", Gold);
        canvas.Shape(
            "M-34 -20 C-34 -48 -8 -60 16 -54 C30 -62 44 -50 42 -40 C58 -42 74 -34 74 -22 C74 -12 62 -6 50 -6 C34 -2 18 4 -2 6 C-22 6 -34 -4 -34 -20 Z",
            Gold
        );
        // The teeth follow both jaws, so that they hang from the upper lip over the lower one.
        foreach (var x in (int[])[14, 28, 42, 56])
            canvas.Shape($"M{x} -4 l9 -1 l-4 11 Z", SKColors.White, Palette.Of(0xFFE8C0));
        canvas.Ball(10, -32, 10, SKColors.White);
        // Set off by 3 and 1 from the white, which makes the dragon look ahead.
        canvas.Ball(13, -31, 5.5f, Palette.Of(0xC0181A));
        canvas.Stroke("M-4 -44 C6 -50 18 -48 24 -40", Red[1], 5);
        canvas.Ball(62, -26, 4, Palette.Of(0x7A3A08));
        canvas.Stroke("M66 -14 C78 -6 72 8 62 4", Palette.Gold, 3);
    }

    static void Drum(SKCanvas canvas, string word)
    {
        canvas.Shape("M-60 -24 C-72 10 -66 40 -46 56 L46 56 C66 40 72 10 60 -24 Z", Red);
        // The skin is an ellipse made of two half arcs, since a single arc that ends where it
        // starts draws nothing. The stroke below repeats the path as its rim.
        canvas.Shape("M-62 -26 a62 24 0 1 0 124 0 a62 24 0 1 0 -124 0", Palette.Of(0xFFFCF0), Palette.Of(0xE8CFA0));
        canvas.Stroke("M-62 -26 a62 24 0 1 0 124 0 a62 24 0 1 0 -124 0", Palette.Of(0xB06A0E), 5);
        // The studs follow the curve of the skin's front: 15 down in the middle, about 6.8 at both
        // ends. The divisor 4.4 lies just above the largest distance of 4; Max keeps the root from
        // a negative number should that change.
        for (var i = 0; i < 9; i++)
            canvas.Ball(-56 + i * 14, 1 + 14 * MathF.Sqrt(Math.Max(0, 1 - MathF.Pow((i - 4) / 4.4f, 2))), 4, Gold[1]);
        canvas.Stroke("M-34 -40 L30 -72", Wood[2], 8);
        canvas.Stroke("M34 -40 L-30 -72", Wood[1], 8);
        canvas.Ball(-36, -38, 9, Red[1]);
        canvas.Ball(36, -38, 9, Red[1]);
        // The word goes last, over the body of the drum.
        canvas.LargeText(word, 0, 50, 42, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
    }

    /// <summary>With room for its value at the foot.</summary>
    static void Sun(SKCanvas canvas)
    {
        canvas.Save();
        // Moved up and made smaller, the face keeps its mouth at about 0, clear of the plate that
        // starts at 16. The plate is drawn after Restore and so in the cell's own measure, over
        // the lower rays.
        canvas.Translate(0, -10);
        canvas.Scale(0.88f);
        Face(canvas);
        canvas.Restore();
        canvas.FillDown(SKRect.Create(-70, 16, 140, 48), 18, Red);
        canvas.GoldEdge(SKRect.Create(-69, 17, 138, 46), 17, 3);
    }

    /// <summary>
    /// The sun without its plate, for use wherever no value is shown. The darker star lies beneath
    /// and is larger by 6 at the tips and 2 in the notches, which leaves an edge around the lighter
    /// one.
    /// </summary>
    public static void Face(SKCanvas canvas)
    {
        canvas.Star(0, 0, 16, 68, 48, Palette.Of(0xF07A10));
        canvas.Star(0, 0, 16, 62, 46, Palette.Of(0xFFB82A));
        canvas.Ball(0, 0, 44, Palette.Of(0xFFD84A));
        canvas.Stroke("M-20 -10 q7 -8 14 0 M6 -10 q7 -8 14 0 M-14 6 q14 12 28 0", Palette.Of(0xA84A08), 4);
    }

    static void Kingfisher(SKCanvas canvas)
    {
        // From back to front: branch, tail, breast, wing, cap, beak and eye. The wing has to
        // follow the breast, as it covers its left side.
        canvas.Stroke("M-66 44 C-30 34 20 40 66 58", Wood[2], 9);
        canvas.Shape("M-30 30 L-58 66 L-36 62 L-14 40 Z", Palette.Of(0x2A8AF0), Palette.Of(0x0A3A90));
        canvas.Shape(
            "M-34 36 C-44 0 -28 -44 8 -56 C30 -60 44 -48 44 -32 C42 -8 34 30 6 44 C-8 50 -28 48 -34 36 Z",
            Palette.Of(0xFFB04A),
            Palette.Of(0xF0701E),
            Palette.Of(0xA83A0A)
        );
        canvas.Shape(
            "M-38 40 C-52 0 -34 -40 -4 -56 C-8 -30 -2 0 -10 28 C-16 40 -30 46 -38 40 Z",
            Palette.Of(0x5AE0F0),
            Palette.Of(0x1A8AE0),
            Palette.Of(0x0A3A98)
        );
        canvas.Shape("M-8 -54 C6 -72 36 -70 44 -46 C34 -34 12 -34 -2 -42 Z", Palette.Of(0x6AE8F4), Palette.Of(0x1070D0));
        canvas.Shape("M38 -50 L78 -34 L40 -34 Z", Palette.Of(0x4A4A5A), Palette.Of(0x14141E));
        canvas.Shape("M14 -36 C24 -38 32 -34 34 -26 C26 -20 14 -24 14 -36 Z", SKColors.White, Palette.Of(0xE0E8F0));
        canvas.Ball(24, -48, 6, Palette.Of(0x14141E));
        canvas.Ball(26, -50, 2, SKColors.White);
        // Each feather mark starts 6 further right and 10 lower than the one before.
        foreach (var i in (int[])[0, 1, 2])
            canvas.Stroke($"M{-30 + i * 6} {6 + i * 10} q10 -6 16 -2", Palette.Of(0xA0F4FF), 2.5f);
    }

    static void Hat(SKCanvas canvas)
    {
        canvas.Shape(
            "M0 -58 C14 -40 50 8 76 30 C40 54 -40 54 -76 30 C-50 8 -14 -40 0 -58 Z",
            Palette.Of(0xFFF0B8),
            Palette.Of(0xECC060),
            Palette.Of(0xA87020)
        );
        canvas.Shape("M-76 30 C-40 44 40 44 76 30 C66 56 -66 56 -76 30 Z", Palette.Of(0xB8802A), Palette.Of(0x6A4210));
        // Nine ribs fan out from the peak. Their ends rise with the square of the distance, from
        // 40 in the middle to 30.4 at the outer ones, and so keep to the curve of the brim.
        for (var i = -4; i <= 4; i++)
            canvas.Stroke($"M0 -54 Q{i * 8} -10 {i * 16} {40 - i * i * 0.6f}", Palette.Of(0xA87020).WithAlpha(140), 2);
        // Each ring is as wide as the cone at its height. The control point lies a third of the
        // half width lower, and the curve sags by half of that: 9.5 for the lowest.
        foreach (var (y, width) in (ReadOnlySpan<(int, int)>)[(-24, 19), (-4, 37), (16, 57)])
            canvas.Stroke($"M{-width} {y} q{width} {width / 3} {width * 2} 0", Palette.Of(0xA87020).WithAlpha(170), 2.5f);
        canvas.Stroke("M-46 44 C-30 70 30 70 46 44", Red[1], 5);
        canvas.Ball(0, 64, 6, Red[1]);
    }

    static void Flag(SKCanvas canvas)
    {
        canvas.Stroke("M-50 -66 L-50 66", Wood[2], 9);
        canvas.Stroke("M-52 -64 L-52 64", Wood[0], 3);
        canvas.Ball(-50, -66, 8, Gold[1]);
        // One outline serves for the fill, the clip and the edge, so the three cannot drift apart.
        const string cloth = "M-46 -56 C-20 -70 10 -40 66 -56 L60 12 C10 28 -16 0 -46 14 Z";
        canvas.Shape(cloth, SKColors.White, Palette.Of(0xD8E8E0));
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(cloth))
            canvas.ClipPath(path, antialias: true);
        // Only squares whose row and column add up to an even number are painted; the white cloth
        // shows as the others. The sine moves whole columns by up to 5, so the pattern waves with
        // the cloth.
        for (var row = 0; row < 5; row++)
        for (var column = row % 2; column < 7; column += 2)
            canvas.Fill(SKRect.Create(-48 + column * 17, -64 + row * 17 + MathF.Sin(column * 0.9f) * 5, 17, 17), 0, Palette.Of(0xC01E1E));
        canvas.Restore();
        // Drawn after Restore, as the clip would cut away the outer half of the line.
        canvas.Stroke(cloth, Ink, 2.5f);
    }

    static void Paddle(SKCanvas canvas)
    {
        canvas.Save();
        // The paddle is drawn upright and turned as a whole. The blade begins at 0 and the shaft
        // ends at 12, so the blade covers the join.
        canvas.RotateDegrees(38);
        canvas.FillDown(SKRect.Create(-6, -78, 12, 90), 6, Wood);
        canvas.FillDown(SKRect.Create(-17, -84, 34, 13), 6, Red);
        canvas.Shape("M-9 0 L9 0 C26 14 30 50 20 78 L-20 78 C-30 50 -26 14 -9 0 Z", Jade);
        canvas.Stroke("M0 12 L0 70 M-14 34 q14 14 28 0 M-16 52 q16 14 32 0", Gold[1], 4);
        canvas.Restore();
    }

    /// <summary>Letters on the boards of a boat, each in its own lacquer.</summary>
    static void Plank(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        for (var i = 0; i < 3; i++)
        {
            // Boards are 33 high and 35 apart, which leaves a seam of 2. The middle one is shifted
            // 6 to the right, and its nails take the same shift.
            canvas.FillDown(SKRect.Create(-60 + i % 2 * 6, -52 + i * 35, 114, 33), 6, top, foot);
            canvas.Stroke($"M-48 {-38 + i * 35} q40 -6 90 2", SKColors.Black.WithAlpha(60), 1.6f);
            canvas.Ball(-51 + i % 2 * 6, -36 + i * 35, 3.4f, Gold[1]);
            canvas.Ball(45 + i % 2 * 6, -36 + i * 35, 3.4f, Gold[1]);
        }

        using var path = Painting.Letter(letter);
        using var shader = Brushes.Downward(path.Bounds, SKColors.White, Palette.Of(0xFFF0C0), Palette.Of(0xF0C870));
        using var fill = new SKPaint { IsAntialias = true, Shader = shader };
        // The stroke comes before the fill, which covers its inner half and leaves an edge of 4
        // around the letter.
        canvas.StrokePath(path, foot.Darker(0.35f), 8);
        canvas.DrawPath(path, fill);
    }
}
