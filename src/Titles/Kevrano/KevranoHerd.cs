/*
 * Draws one of five animals in side view, chosen by a letter, as a dark silhouette with light
 * details. Paint is the way in: it picks a private method, which draws straight onto the given
 * canvas in fixed coordinates around the origin, so the caller sets the place beforehand. Nothing
 * is kept between calls but two fixed colours. Within each drawing the order of the calls is the
 * depth: what comes later lies over what came before.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Those who dance, as the low sun shows them: dark, from the side, with light on what tells them apart.</summary>
static class KevranoHerd
{
    /// <summary>
    /// Light marks show only on top of Dark shapes, so in each drawing they have to follow the
    /// shape they lie on.
    /// </summary>
    static readonly SKColor Dark = Palette.Of(0x2A0C08),
        Light = Palette.Of(0xFFB04A);

    /// <summary>Around the middle; all stand on a line 78 below it.</summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        // The animal letters match KevranoSymbols.Paint, but the fallback differs: there an
        // unknown letter is painted as a letter, here it becomes the flamingo. That is how 'W'
        // gets here without a case of its own.
        switch (letter)
        {
            case 'E':
                Elephant(canvas);
                break;
            case 'Z':
                Zebra(canvas);
                break;
            case 'G':
                Giraffe(canvas);
                break;
            case 'M':
                Meerkat(canvas);
                break;
            default:
                Flamingo(canvas);
                break;
        }
    }

    static void Elephant(SKCanvas canvas)
    {
        // The third number of a point acts as a thickness and decides where a foot ends: 67 + 22 /
        // 2 gives 78, the common ground line. A thicker foot needs a smaller last y, by half of
        // what was added. The next leg ends at 54 + 20 / 2 = 64 and so hangs in the air.
        canvas.Taper(Dark, (-24, 26, 32), (-20, 52, 23), (-26, 67, 22));
        canvas.Taper(Dark, (38, 16, 30), (58, 34, 22), (54, 54, 20));
        canvas.Taper(Dark, (-46, 16, 40), (-52, 48, 26), (-48, 66, 25));
        canvas.Taper(Dark, (18, 20, 36), (18, 48, 25), (14, 66, 24));
        canvas.Taper(Dark, (-64, -8, 7), (-80, 8, 5), (-78, 30, 3), (-81, 38, 7));
        canvas.Shape(
            "M-67 -2 C-66 -32 -36 -45 -6 -42 C10 -41 20 -48 34 -52 C54 -58 74 -48 76 -28 C77 -18 74 -8 66 -2 C58 6 50 8 44 6 C42 22 36 34 24 38 C0 46 -30 46 -48 38 C-62 30 -68 16 -67 -2 Z",
            Dark
        );
        canvas.Taper(Dark, (62, -22, 28), (82, -8, 18), (95, -24, 14), (91, -48, 11), (97, -66, 9), (107, -68, 8));
        canvas.Taper(Light, (60, 5, 8), (76, 13, 6), (90, 4, 2));
        canvas.Stroke("M34 -42 C14 -52 -2 -30 6 -8 C12 8 30 10 36 -4 C40 -16 40 -30 34 -42", Light, 2.6f);
        canvas.Fill(SKRect.Create(54, -34, 5, 5), 2.5f, Light);
    }

    static void Zebra(SKCanvas canvas)
    {
        // These two legs and the tail go in before the body and its stripes; the other two legs
        // come after the clip is lifted and lie in front of the stripes.
        canvas.Taper(Dark, (-28, 10, 22), (-32, 36, 11), (-23, 53, 8), (-25, 75, 7));
        canvas.Taper(Dark, (22, 10, 20), (24, 40, 10), (22, 75, 7));
        canvas.Taper(Dark, (-52, -8, 7), (-67, 4, 5), (-69, 26, 4), (-66, 38, 9));
        // Eight tufts climb the neck, from (18, -22) to (43.2, -66.8) at i = 7. The fractions need
        // the invariant format: a culture with a decimal comma would split one number of the path
        // data into two.
        for (var i = 0; i < 8; i++)
            canvas.Shape(FormattableString.Invariant($"M{18 + i * 3.6f} {-22 - i * 6.4f} l-9 -7 l13 -3 Z"), Dark);
        // Used twice, as the filled shape and as the clip for the stripes, so that both keep the
        // same outline when it changes.
        const string body =
            "M-53 -6 C-51 -27 -20 -24 4 -25 C14 -26 22 -31 28 -40 L42 -70 C46 -77 55 -75 60 -68 L84 -42 C88 -35 84 -27 75 -29 L59 -36 C55 -20 49 -6 41 6 C35 20 10 25 -14 23 C-36 26 -55 18 -53 -6 Z";
        canvas.Shape(body, Dark);
        canvas.Shape("M42 -69 L37 -90 L51 -74 Z M50 -73 L52 -91 L59 -70 Z", Dark);
        using (var path = SKPath.ParseSvgPathData(body))
        {
            // The clip lets stripes overshoot the body and still end at its edge. Without Restore
            // the near legs drawn afterwards would be cut off at the same outline.
            canvas.Save();
            canvas.ClipPath(path, antialias: true);
            // Seven stripes stand 13 apart, from x = -50 to 28, each running from y = -30 down to
            // 26.
            for (var i = 0; i < 7; i++)
                canvas.Shape(FormattableString.Invariant($"M{-50 + i * 13} -30 q7 24 1 56 q-9 -28 -1 -56 Z"), Light);
            // Five more cross the neck, each 6 further right and 9 higher than the last, from (20,
            // -26) to (44, -62).
            for (var i = 0; i < 5; i++)
                canvas.Shape(FormattableString.Invariant($"M{20 + i * 6} {-26 - i * 9} q16 4 26 16 q-18 -4 -26 -16 Z"), Light);
            canvas.Restore();
        }

        canvas.Taper(Dark, (-42, 6, 25), (-54, 34, 11), (-44, 52, 8), (-49, 75, 7));
        canvas.Taper(Dark, (33, 6, 19), (57, 22, 10), (50, 44, 7), (56, 51, 8));
        canvas.Fill(SKRect.Create(60, -58, 4.5f, 4.5f), 2.2f, Light);
    }

    static void Giraffe(SKCanvas canvas)
    {
        canvas.Taper(Dark, (-18, 12, 16), (-18, 44, 8), (-20, 75, 7));
        canvas.Taper(Dark, (10, 8, 16), (13, 42, 8), (9, 75, 7));
        canvas.Taper(Dark, (-41, -4, 5), (-54, 12, 4), (-53, 32, 3), (-55, 41, 7));
        const string body =
            "M-43 2 C-40 -18 -16 -13 0 -22 C9 -28 13 -36 17 -46 L35 -92 C38 -101 46 -103 53 -99 L76 -84 C80 -79 75 -73 68 -74 L50 -79 C46 -72 44 -60 40 -44 C36 -26 34 -8 26 8 C16 22 -8 21 -22 22 C-39 24 -45 14 -43 2 Z";
        canvas.Shape(body, Dark);
        canvas.Shape("M39 -93 L22 -100 L34 -87 Z", Dark);
        canvas.Stroke("M43 -99 L41 -112 M50 -99 L51 -112", Dark, 4);
        // The horn tips are the highest point of the herd, at y = -117. KevranoSavanna.Shadow puts
        // the origin 122 below the top of its sprite, so only 5 are left above them.
        canvas.Fill(SKRect.Create(37.5f, -117, 7, 7), 3.5f, Dark);
        canvas.Fill(SKRect.Create(47.5f, -117, 7, 7), 3.5f, Dark);
        using (var path = SKPath.ParseSvgPathData(body))
        {
            // The net is trimmed to the body in the same way as the zebra's stripes, so its lines
            // may start outside, as the first does at x = -44.
            canvas.Save();
            canvas.ClipPath(path, antialias: true);
            // The net between its patches.
            canvas.Stroke(
                "M-44 2 L-28 6 L-22 -16 M-28 6 L-24 24 M-28 6 L-6 2 L0 -24 M-6 2 L-4 24 M-6 2 L12 -4 L14 20 M12 -4 L18 -24 L6 -28 M18 -24 L36 -20 M18 -24 L24 -44 L14 -48 M24 -44 L42 -42 M24 -44 L32 -64 L22 -66 M32 -64 L46 -62 M32 -64 L40 -82",
                Light,
                2.2f
            );
            canvas.Restore();
        }

        canvas.Taper(Dark, (-31, 8, 20), (-41, 40, 9), (-31, 57, 7), (-36, 75, 7));
        canvas.Taper(Dark, (21, 4, 16), (42, 24, 8), (35, 48, 7), (40, 55, 7));
        canvas.Fill(SKRect.Create(52, -92, 4.5f, 4.5f), 2.2f, Light);
    }

    /// <summary>Upright on his hind legs, and with both hands in the air.</summary>
    static void Meerkat(SKCanvas canvas)
    {
        canvas.Taper(Dark, (-10, 46, 14), (-32, 66, 9), (-58, 66, 7), (-76, 54, 5));
        canvas.Taper(Dark, (-7, 40, 26), (-16, 58, 13), (-10, 73, 9), (4, 75, 7));
        canvas.Taper(Dark, (8, 40, 26), (28, 50, 13), (24, 64, 9), (37, 65, 7));
        canvas.Taper(Dark, (-9, -28, 12), (-29, -24, 9), (-38, -46, 7), (-35, -58, 9));
        canvas.Taper(Dark, (11, -28, 12), (32, -30, 9), (44, -50, 7), (45, -62, 9));
        canvas.Shape("M-13 -50 C-17 -30 -15 -10 -19 14 C-24 38 -18 56 -4 56 H8 C21 54 24 36 18 14 C14 -10 17 -30 13 -50 Z", Dark);
        // An alpha of 120 out of 255 lets the dark body show through, which keeps the belly dimmer
        // than the stripes.
        canvas.Shape("M6 -38 C-1 -18 -4 20 1 42 C6 50 16 44 15 22 C14 0 14 -22 6 -38 Z", Light.WithAlpha(120));
        for (var i = 0; i < 5; i++)
            canvas.Stroke(FormattableString.Invariant($"M{-11 - i * 0.9f} {-16 + i * 11} l8 -3"), Light, 2.6f);
        // A round head with a short, blunt snout; the ear lies at its side.
        canvas.Shape("M-20 -66 C-21 -90 12 -94 20 -76 C24 -70 32 -68 33 -62 C34 -54 26 -52 20 -51 C12 -42 -18 -42 -20 -66 Z", Dark);
        // The face is built in layers: a light mask on the dark head, a dark patch on the mask, a
        // light eye on the patch. In another order the larger shape would hide the smaller one.
        canvas.Shape("M-2 -62 C-4 -82 10 -86 17 -76 C21 -69 29 -67 30 -62 C30 -56 24 -55 18 -54 C10 -48 -1 -50 -2 -62 Z", Light);
        canvas.Shape("M1 -68 C2 -78 14 -78 15 -69 C14 -61 3 -58 1 -68 Z", Dark);
        canvas.Fill(SKRect.Create(8, -71, 4, 4), 2, Light);
        canvas.Fill(SKRect.Create(27, -67, 8, 7), 3.5f, Dark);
        canvas.Stroke("M-14 -60 C-18 -68 -10 -74 -7 -66", Light, 2.4f);
    }

    static void Flamingo(SKCanvas canvas)
    {
        // The standing foot ends at 76 + 4 / 2 = 78, on the ground line; the folded leg below
        // stops at 62 + 4 / 2 = 64, above it.
        canvas.Taper(Dark, (2, 18, 8), (6, 46, 5), (4, 74, 5), (20, 76, 4));
        canvas.Taper(Dark, (-6, 18, 8), (-26, 40, 5), (-2, 52, 4), (4, 62, 4));
        canvas.Shape("M-70 -4 C-48 -34 -4 -32 22 -16 C40 -2 32 24 6 29 C-16 32 -42 22 -52 10 L-74 14 L-60 2 Z", Dark);
        canvas.Shape(
            "M8 -14 C-10 -22 -30 -18 -44 -34 C-58 -52 -56 -76 -46 -88 C-44 -74 -36 -70 -30 -74 C-28 -62 -20 -58 -14 -62 C-12 -50 -4 -46 2 -50 C4 -38 14 -26 8 -14 Z",
            Dark
        );
        canvas.Stroke("M-42 -72 C-40 -52 -26 -36 -8 -28 M-26 -62 C-22 -48 -12 -38 -2 -34", Light, 2.4f);
        canvas.Taper(Dark, (14, 0, 24), (42, -8, 14), (50, -30, 11), (34, -50, 10), (34, -72, 10), (48, -80, 15));
        canvas.Shape("M48 -88 C60 -88 70 -78 66 -64 C64 -58 60 -55 56 -54 C58 -64 54 -70 46 -73 Z", Dark);
        canvas.Fill(SKRect.Create(46, -84, 4.5f, 4.5f), 2.2f, Light);
    }
}
