/*
 * Paints the reel symbols and the planes as vector shapes, in coordinates around (0, 0) with y
 * growing downward. KorviTheme hands Paint to its base class; Paint maps a letter to one picture
 * and sends every letter without a case of its own to Fin. Within a picture, shapes are laid from
 * back to front, so the order of the calls decides what hides what. Methods that turn, shift or
 * clip the canvas wrap this in Save and Restore, except for the small shifts in Paint itself.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What belongs to an airfield of wood, canvas and fog. Everything is painted around the middle of its cell.</summary>
static class KorviSymbols
{
    /// <summary>
    /// KorviTheme uses these two as well, for its base class and for the rays of its palette.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x1E282C),
        Amber = Palette.Of(0xFFB02E);

    /// <summary>
    /// Each array runs from light over middle to dark. The painters rely on that order when they
    /// take [0] for a highlight and [2] for a shadow, and the arrays are shared, so they must not
    /// be written to.
    /// </summary>
    public static readonly SKColor[] Red = [Palette.Of(0xFF8A6A), Palette.Of(0xD8322A), Palette.Of(0x8A1420)],
        Canvas = [Palette.Of(0xFFF8E4), Palette.Of(0xEAD8AE), Palette.Of(0xB89A66)],
        Wood = [Palette.Of(0xF4C88A), Palette.Of(0xC07E3C), Palette.Of(0x6E3E1A)],
        Metal = [Palette.Of(0xF2F8FA), Palette.Of(0x9AAEB4), Palette.Of(0x4A5E66)];

    /// <summary>
    /// The shifts for W and S are still on the canvas when this returns, so a caller that goes on
    /// drawing needs its own Save and Restore around the call.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                canvas.Translate(0, 2);
                Wild(canvas);
                break;
            case 'S':
                canvas.Translate(0, 4);
                // The lettering comes after the picture so that it lies over the blades; the same
                // order holds for the sack and the wild.
                Propeller(canvas, 0);
                canvas.LargeText("FREE", 0, 62, 50, Ink, SKColors.White, Palette.Of(0xFFF08A), Amber);
                break;
            case 'B':
                Sack(canvas);
                canvas.LargeText("BONUS", 0, 62, 42, Ink, SKColors.White, Palette.Of(0xC8F0FF), Palette.Of(0x5AB4E0));
                break;
            case 'D':
                Windsock(canvas);
                break;
            case 'H':
                Cap(canvas);
                break;
            case 'L':
                Parachute(canvas);
                break;
            case 'P':
                Crow(canvas);
                break;
            default:
                // A, K and Q have outlines of their own in Fin, and any other letter gets its
                // fallback shape, so an unknown letter still paints something.
                Fin(canvas, letter);
                break;
        }
    }

    /// <summary>From the side, on its way up.</summary>
    public static void Biplane(SKCanvas canvas)
    {
        canvas.Shape("M-70 -6 L-74 -40 C-66 -44 -56 -42 -52 -34 L-42 -10 Z", Red);
        canvas.Shape("M-74 -8 C-40 -22 10 -26 44 -20 C56 -16 58 14 46 18 C6 26 -46 14 -74 -2 Z", Red);
        canvas.Shape("M-72 -6 C-40 -4 0 2 50 2 L48 14 C6 24 -46 12 -74 -2 Z", Canvas[0], Canvas[1]);
        canvas.Shape("M-88 -12 H-54 C-50 -8 -52 -4 -58 -4 H-86 C-92 -6 -92 -10 -88 -12 Z", Canvas);
        canvas.FillDown(SKRect.Create(42, -22, 16, 42), 6, Metal);
        canvas.Ball(-12, -30, 11, Palette.Of(0x8A5A34));
        canvas.Shape("M-18 -34 H4 V-26 H-18 Z", Ink);
        canvas.Ball(-1, -30, 5, Palette.Of(0x9AE0F0));
        // The struts come before the wings, which then cover both ends: they run from y -54 to 20,
        // inside the upper wing at -66 to -50 and the lower one at 14 to 30.
        foreach (var x in (float[])[-2, 30])
        {
            // A dark line of 6 under a light one of 3 leaves an edge of 1.5 on either side, which
            // makes the strut look round. The two paths must stay the same.
            canvas.Stroke($"M{x} -54 L{x - 8} 20", Wood[2], 6);
            canvas.Stroke($"M{x} -54 L{x - 8} 20", Wood[0], 3);
        }

        canvas.Shape("M-22 -66 H52 C62 -64 62 -52 52 -50 H-24 C-34 -54 -32 -64 -22 -66 Z", Red);
        canvas.Shape("M-34 14 H44 C54 16 54 28 44 30 H-36 C-46 26 -44 16 -34 14 Z", Red);
        canvas.Fill(SKRect.Create(-4, -64, 12, 12), 0, SKColors.White);
        canvas.Fill(SKRect.Create(-12, 16, 12, 12), 0, SKColors.White);
        canvas.Stroke("M14 30 L20 46 M30 30 L22 46", Metal[2], 5);
        canvas.Ball(21, 48, 11, Ink);
        canvas.Ball(21, 48, 5, Metal[0]);
        // The spinning propeller is a translucent disc, with alpha 170 fading to 120, so it has to
        // come after the nose that shines through it. The hub follows, to stay solid.
        canvas.Shape(
            "M58 -46 C72 -40 72 38 58 44 C52 20 52 -22 58 -46 Z",
            SKColors.White.WithAlpha(170),
            Palette.Of(0xC8DCE0).WithAlpha(120)
        );
        canvas.Ball(61, -1, 7, Amber);
    }

    /// <summary>From above, its nose up.</summary>
    public static void FromAbove(SKCanvas canvas)
    {
        canvas.Shape("M-32 58 H32 C38 62 38 72 32 74 H-32 C-38 72 -38 62 -32 58 Z", Canvas);
        canvas.Shape("M-12 -56 C-14 -66 14 -66 12 -56 L14 0 L6 78 H-6 L-14 0 Z", Red);
        canvas.Shape("M-76 -34 C-60 -44 60 -44 76 -34 C82 -26 80 -12 72 -8 H-72 C-80 -12 -82 -26 -76 -34 Z", Red);
        // Only the right wing is given here, with x above zero; Twice supplies the other side. The
        // lambda is static, so it can draw only with its argument and static members.
        canvas.Twice(static c =>
        {
            c.Ball(50, -23, 13, SKColors.White);
            c.Ball(50, -23, 7, Palette.Of(0x2A5A9A));
            c.Stroke("M24 -38 V-9 M66 -36 V-9", Red[2].WithAlpha(130), 2.5f);
        });
        canvas.Ball(0, 12, 9, Palette.Of(0x8A5A34));
        canvas.Fill(SKRect.Create(-8, 4, 16, 5), 2, Palette.Of(0x9AE0F0));
        // The propeller is a translucent bar across the nose, since a turning disc is seen edge-on
        // from above.
        canvas.Fill(SKRect.Create(-40, -74, 80, 7), 4, SKColors.White.WithAlpha(190));
        canvas.Ball(0, -70, 7, Amber);
        canvas.Stroke("M0 30 V74", Canvas[0], 3);
    }

    /// <summary>From the front: it comes straight out of the sun.</summary>
    public static void FromAhead(SKCanvas canvas)
    {
        // Struts first: the wings painted next hide their ends at y -34 and 26.
        foreach (var x in (float[])[-58, -26, 26, 58])
        {
            canvas.Stroke($"M{x} -34 V26", Wood[2], 5);
            canvas.Stroke($"M{x} -34 V26", Wood[0], 2.5f);
        }

        canvas.Stroke("M-58 -34 L-26 26 M58 -34 L26 26", Metal[1], 1.5f);
        canvas.Shape("M-92 -44 C-60 -50 60 -50 92 -44 C98 -42 98 -36 92 -34 C60 -30 -60 -30 -92 -34 C-98 -36 -98 -42 -92 -44 Z", Red);
        canvas.Shape("M-84 20 C-50 26 50 26 84 20 C90 22 90 28 84 30 C50 36 -50 36 -84 30 C-90 28 -90 22 -84 20 Z", Red);
        canvas.Twice(static c =>
        {
            c.Stroke("M10 26 L30 52", Metal[2], 5);
            c.Fill(SKRect.Create(25, 42, 12, 26), 6, Ink);
        });
        canvas.Stroke("M-30 54 H30", Metal[1], 4);
        canvas.Ball(0, 0, 31, Red[1]);
        canvas.Ball(0, 0, 24, Metal[2]);
        // Nine cylinders stand 40 degrees apart on a circle of radius 16. Sine goes to x and
        // cosine to y, so the first sits at (0, 16), straight below the hub, and the second near
        // (10.3, 12.3). With their radius of 5 they reach 21 and stay inside the dark ball of 24.
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            canvas.Ball(16 * sin, 16 * cos, 5, Metal[1]);
        }

        canvas.Ball(0, -34, 10, Palette.Of(0x8A5A34));
        canvas.Fill(SKRect.Create(-9, -38, 18, 7), 3, Palette.Of(0x9AE0F0));
    }

    /// <summary>Three blades of laminated wood.</summary>
    public static void Propeller(SKCanvas canvas, float turn)
    {
        canvas.Save();
        canvas.Translate(0, -8);
        canvas.RotateDegrees(turn);
        for (var i = 0; i < 3; i++)
        {
            // Each blade starts again from the common turn, giving 0, 120 and 240 degrees. Without
            // this Save the rotations would add up to 0, 120 and 360, and the third blade would
            // cover the first.
            canvas.Save();
            canvas.RotateDegrees(i * 120);
            canvas.Shape("M-5 0 C-20 -18 -20 -56 -6 -68 C6 -72 16 -58 14 -40 C12 -20 8 -8 5 0 Z", Wood);
            canvas.Shape("M-13 -52 C-12 -62 -8 -67 -4 -68 C6 -71 14 -60 14 -50 Z", Amber, Palette.Of(0xD8780E));
            canvas.Stroke("M-8 -14 C-14 -28 -13 -40 -10 -50", Wood[2].WithAlpha(160), 2.5f);
            canvas.Restore();
        }

        // The hub is painted after the blades to hide where their roots meet. Its six bolts reach
        // 10.5 + 2.6 = 13.1 from the centre, within the radius of 17.
        canvas.Ball(0, 0, 17, Metal[1]);
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            canvas.Ball(10.5f * sin, 10.5f * cos, 2.6f, Ink);
        }

        canvas.Restore();
    }

    /// <summary>A mail sack with the stripes of an airmail letter.</summary>
    public static void Sack(SKCanvas canvas)
    {
        canvas.Shape("M-22 -46 C-34 -62 -26 -72 -10 -64 C-4 -74 6 -74 10 -64 C26 -72 34 -62 22 -46 Z", Canvas);
        canvas.Shape("M-20 -44 C-58 -22 -66 30 -50 54 C-30 66 30 66 50 54 C66 30 58 -22 20 -44 Z", Canvas);
        canvas.Save();
        // This is the outline of the body painted above, and the two strings must change together,
        // or the stripes would spill over the edge or stop short of it.
        using (var sack = SKPath.ParseSvgPathData("M-20 -44 C-58 -22 -66 30 -50 54 C-30 66 30 66 50 54 C66 30 58 -22 20 -44 Z"))
            canvas.ClipPath(sack, antialias: true);
        // Eleven slanted stripes, 16 apart, run past both sides of the sack and are cut by the
        // clip. For i = 0 the corners are (0, -18), (10, -18), (2, 0) and (-8, 0).
        for (var i = -5; i < 6; i++)
        {
            // Comparing with 0 also works left of the middle, where an odd i such as -3 gives a
            // remainder of -1 and still turns blue.
            var color = i % 2 == 0 ? Palette.Of(0xD8322A) : Palette.Of(0x2A5AA8);
            canvas.Shape($"M{i * 16} -18 H{i * 16 + 10} L{i * 16 + 2} 0 H{i * 16 - 8} Z", color);
        }

        // The clip has to end here, because the rope reaches out to x -24 and 24, past the neck of
        // the sack.
        canvas.Restore();
        canvas.Stroke("M-24 -46 C-8 -38 8 -38 24 -46", Wood[2], 8);
        canvas.Stroke("M-24 -46 C-8 -38 8 -38 24 -46", Wood[0], 4);
        canvas.Ball(0, -40, 9, Palette.Of(0xC8202A));
        canvas.Stroke("M-38 14 C-40 30 -34 44 -26 52 M36 10 C40 28 36 42 30 50", Canvas[2].WithAlpha(170), 3);
    }

    static void Wild(SKCanvas canvas)
    {
        canvas.Save();
        // The plane is scaled first, then tilted, then moved, as the last transform set acts first
        // on the shapes. Minus 14 degrees lifts the nose, which points to the right.
        canvas.Translate(6, -10);
        canvas.RotateDegrees(-14);
        canvas.Scale(0.86f);
        Biplane(canvas);
        // Restoring before the text keeps the word level and at full size.
        canvas.Restore();
        canvas.LargeText("WILD", 0, 64, 50, Ink, SKColors.White, Palette.Of(0xFFF0A0), Amber);
    }

    static void Windsock(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-58, -66, 9, 134), 4, Metal);
        canvas.Ball(-53.5f, -68, 7, Amber);
        canvas.Shape(
            "M-48 -58 C-20 -62 20 -50 66 -16 C70 -8 66 0 58 2 C20 -4 -14 -6 -48 -8 Z",
            Palette.Of(0xFF9A4A),
            Palette.Of(0xF0601A),
            Palette.Of(0xA83A0E)
        );
        // Two separate bands in one path. Their upper and lower edges follow the curve of the sock
        // by hand, so a new outline above needs new bands.
        canvas.Shape(
            "M-26 -59 C-14 -58 -4 -56 6 -52 L0 -5 C-10 -6 -18 -7 -28 -7 Z M28 -42 C38 -37 46 -32 54 -25 L44 0 C36 -2 28 -3 20 -4 Z",
            SKColors.White,
            Palette.Of(0xD8E0E0)
        );
        // The hoop comes last to cover the raw edge of the mouth, whose two corners it joins.
        canvas.Stroke("M-48 -58 C-40 -46 -40 -20 -48 -8", Ink, 5);
    }

    static void Cap(SKCanvas canvas)
    {
        SKColor[] leather = [Palette.Of(0xC88450), Palette.Of(0x8A4E26), Palette.Of(0x4A2612)];
        canvas.Shape(
            "M-50 0 C-56 -84 56 -84 50 0 C54 30 46 56 34 62 C22 62 24 34 26 10 C10 -2 -10 -2 -26 10 C-24 34 -22 62 -34 62 C-46 56 -54 30 -50 0 Z",
            leather
        );
        canvas.Stroke("M0 -62 V-40", leather[2], 3);
        canvas.Stroke("M-36 -40 C-20 -54 20 -54 36 -40", leather[0], 3);
        canvas.Fill(SKRect.Create(-54, -26, 108, 15), 5, Ink);
        // Centred at 23 with a radius of 23, the right lens just touches the middle line and so
        // its twin. The glass of 17 leaves a metal rim of 6.
        canvas.Twice(static c =>
        {
            c.Ball(23, -18, 23, Metal[1]);
            c.Ball(23, -18, 17, Palette.Of(0x5AC0D8));
            c.Shape("M12 -26 L24 -32 L18 -8 L11 -12 Z", SKColors.White.WithAlpha(190));
            c.Ball(34, 46, 5, Amber);
        });
        // Bridges the point at x 0 where the two rims meet, so it must follow them.
        canvas.Fill(SKRect.Create(-6, -23, 12, 8), 3, Metal[2]);
    }

    static void Parachute(SKCanvas canvas)
    {
        // The lines are painted first; the canopy covers their upper ends and the crate, which
        // begins at y 36, their lower ends at 40.
        canvas.Stroke("M-62 -18 L-8 40 M-26 -14 L-4 40 M26 -14 L4 40 M62 -18 L8 40", Canvas[2], 2.5f);
        canvas.Shape(
            "M-66 -14 C-66 -88 66 -88 66 -14 C54 -22 40 -22 30 -12 C18 -22 -18 -22 -30 -12 C-40 -22 -54 -22 -66 -14 Z",
            Palette.Of(0x8AE0F0),
            Palette.Of(0x2A9ABA),
            Palette.Of(0x0E5A7A)
        );
        canvas.Shape(
            "M-30 -12 C-32 -46 -18 -66 0 -69 C18 -66 32 -46 30 -12 C18 -22 -18 -22 -30 -12 Z",
            SKColors.White,
            Palette.Of(0xC8DCE0)
        );
        canvas.FillDown(SKRect.Create(-20, 36, 40, 30), 4, Wood);
        canvas.Stroke("M0 36 V66 M-20 51 H20", Wood[2], 3.5f);
    }

    /// <summary>It sits where the planes should land.</summary>
    static void Crow(SKCanvas canvas)
    {
        SKColor[] feathers = [Palette.Of(0x7A8AB0), Palette.Of(0x36405E), Palette.Of(0x161C30)];
        // The legs and then the tail go under the body, while the wing further down lies over it.
        canvas.Stroke("M-6 44 L-10 66 M8 44 L10 66 M-20 67 H0 M0 67 H20", Palette.Of(0xC87A2A), 5);
        canvas.Shape("M-20 8 C-44 26 -60 46 -70 62 C-50 60 -30 54 -10 44 Z", feathers[1], feathers[2]);
        canvas.Shape("M14 -34 C40 -20 42 24 18 44 C0 56 -30 46 -34 22 C-36 -4 -16 -22 -8 -40 Z", feathers);
        canvas.Ball(10, -44, 23, feathers[1]);
        canvas.Shape("M26 -56 C44 -56 60 -46 66 -36 C52 -36 40 -32 28 -34 Z", Palette.Of(0xFFC85A), Palette.Of(0xB8740E));
        canvas.Stroke("M30 -44 L62 -37", Palette.Of(0x6A3E08), 2);
        canvas.Ball(16, -50, 6.5f, SKColors.White);
        // The pupil sits 2 to the right of the eye's centre, so the crow looks along its beak.
        canvas.Ball(18, -50, 3.2f, Ink);
        canvas.Shape("M-16 -8 C6 -6 14 16 -2 40 C-22 46 -42 48 -56 56 C-44 32 -32 8 -16 -8 Z", feathers[0], feathers[2]);
        canvas.Stroke("M-8 8 L-36 40 M-2 20 L-24 44", feathers[0].WithAlpha(150), 2.5f);
    }

    /// <summary>A letter on a plane's fin; each squadron has its own shape.</summary>
    static void Fin(SKCanvas canvas, char letter)
    {
        var fin = letter switch
        {
            'A' => "M-58 56 C-54 10 -30 -58 12 -60 C44 -58 54 -20 54 56 Z",
            'K' => "M-60 56 L-46 -50 C-20 -62 30 -62 52 -52 L58 56 Z",
            'Q' => "M-62 50 C-72 -20 -40 -62 0 -62 C44 -62 70 -20 60 50 C20 62 -20 62 -62 50 Z",
            _ => "M-46 58 L-16 -54 C0 -64 30 -60 44 -44 L36 58 Z",
        };
        // The letter and the band on the fin share these two colours, which ties them together.
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Shape(fin, Canvas);
        canvas.Save();
        // The band and the seams are drawn from x -80 to 80, wider than the fin, and this clip
        // trims them to its outline.
        using (var path = SKPath.ParseSvgPathData(fin))
            canvas.ClipPath(path, antialias: true);
        canvas.FillDown(SKRect.Create(-80, 36, 160, 11), 0, top, foot);
        // Gives seams at y -50, -29, -8 and 13. The next would be 34, which the limit shuts out,
        // just above the band that starts at 36.
        for (var y = -50; y < 34; y += 21)
            canvas.Stroke($"M-80 {y} H80", Canvas[2].WithAlpha(90), 2);
        canvas.Restore();
        using var text = Painting.Letter(letter, 96);
        canvas.Save();
        canvas.Translate(0, -8);
        // The white outline goes under the fill, so of its width of 7 only the outer half stays
        // visible around the letter.
        canvas.StrokePath(text, SKColors.White, 7);
        canvas.FillPath(text, top, foot);
        canvas.Restore();
    }
}
