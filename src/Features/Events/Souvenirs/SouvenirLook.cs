/*
 * Paints the souvenir pictures in code, as vector shapes on a 120 by 120 canvas. A request to
 * Picture goes through Look.Get with a key made of the kind and the standing flag, the two inputs
 * that change the drawing. The painter comes from a table by kind, with the parcel for kinds that
 * the table lacks. Picture lays down the shadow and the rim, then lets the painter draw over them,
 * in coordinates whose origin is the middle of the canvas.
 */
using SkiaSharp;

/// <summary>The souvenirs, as they stand on the shelf or lie on a wheel.</summary>
static class SouvenirLook
{
    /// <summary>
    /// A new kind needs its painter and an entry here; Kinds reads the keys, so the rows of the
    /// souvenir window then learn of it too.
    /// </summary>
    static readonly Dictionary<string, Action<SKCanvas>> Painters = new()
    {
        ["mug"] = Mug,
        ["cap"] = Cap,
        ["lamp"] = Lamp,
        ["globe"] = Globe,
    };

    /// <summary>
    /// Parcel has no key and so is not among these: it is the fallback, not a kind.
    /// </summary>
    public static IEnumerable<string> Kinds => Painters.Keys;

    /// <param name="kind">One that this version does not know is shown as a parcel.</param>
    /// <param name="stands">On the ground, with a shadow at its foot. Whatever turns has none.</param>
    public static Sprite Picture(string kind, bool stands = true) =>
        Look.Get($"souvenir {kind} {stands}", () => new Sprite(120, 120, canvas =>
            {
                var paint = Painters.GetValueOrDefault(kind, Parcel);
                // The shadow is drawn before the origin moves, so it counts from the top left
                // corner: it spans y 98 to 112, where a foot at y 48 from the middle lands at 108.
                if (stands)
                    canvas.Glow(SKRect.Create(18, 98, 84, 14), 7, SKColors.Black.WithAlpha(150), 5);
                canvas.Translate(60, 60);
                // The rim gets the painter itself, to follow the same shapes. It has to come
                // before the painter's own call, which covers its inside.
                canvas.Rim(Palette.Of(0x2A0E3E), paint);
                paint(canvas);
            }) { Margin = 4 });

    static void Mug(SKCanvas canvas)
    {
        // The handle goes first, so that the body, which reaches to x 28, hides the ends at x 24
        // and 22.
        canvas.Stroke("M24 -14C56 -20 56 26 22 22", Palette.Of(0xB4262E), 11);
        canvas.Shape(
            "M-40 -32H28V30C28 42 20 46 10 46H-22C-32 46 -40 42 -40 30Z",
            Palette.Of(0xFF6A5A),
            Palette.Of(0xC4202E),
            Palette.Of(0x7A0E1C)
        );
        canvas.FillDown(SKRect.Create(-40, -38, 68, 12), 6, Palette.Of(0x5A2A18), Palette.Of(0x3A1408));
        canvas.GoldText("Z", -6, 26, 44);
        canvas.Stroke("M-18 -44C-24 -50 -12 -52 -18 -58M6 -44C0 -50 12 -52 6 -58", SKColors.White.WithAlpha(170), 4);
    }

    static void Cap(SKCanvas canvas)
    {
        canvas.Shape("M-44 22C-48 -34 34 -48 42 14L42 24H-44Z", Palette.Of(0x9A6BFF), Palette.Of(0x4A1EA8));
        canvas.Stroke("M-8 -28C-20 -12 -22 6 -20 22M4 -28C18 -14 20 4 20 20", Palette.Of(0x35127A), 3);
        // Drawn after the seams, whose lower ends at y 20 and 22 vanish under the peak.
        canvas.Shape("M10 14C44 10 60 22 57 32C36 26 0 28 -46 30V18Z", Palette.Of(0xFFE27A), Palette.Of(0xE8901A));
        canvas.Ball(-2, -29, 5, Palette.Of(0xFFD23A));
        canvas.Star(0, 2, 5, 15, 7, Palette.PaleGold);
    }

    static void Lamp(SKCanvas canvas)
    {
        canvas.Shape("M-20 22L-26 -26C-20 -60 20 -60 26 -26L20 22Z", Palette.Of(0xFFB4F0), Palette.Of(0xC83AC8), Palette.Of(0x5A1490));
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-5, -30, 11), (8, -8, 8), (-7, 8, 9)])
            canvas.Ball(x, y, size, Palette.Of(0xFFD23A));
        canvas.Stroke("M-17 -32L-13 14", SKColors.White.WithAlpha(150), 4);
        canvas.Shape("M-21 20H21L30 48H-30Z", Palette.PaleGold, Palette.Of(0xC07A12));
    }

    static void Globe(SKCanvas canvas)
    {
        canvas.Ball(0, -10, 41, Palette.Of(0x5AA8F0));
        // The corners of the snow at (-32, 14) and (32, 14) lie 40 from the ball's middle at (0,
        // -10), just within its size of 41.
        canvas.Shape("M-32 14C-16 2 16 2 32 14C20 30 -20 30 -32 14Z", SKColors.White, Palette.Of(0xC8DCF8));
        canvas.Shape("M-18 12V-14H-8V-26L0 -36L8 -26V-14H18V12Z", Palette.Of(0xFFE27A), Palette.Of(0xE8703A));
        canvas.Fill(SKRect.Create(-5, -2, 10, 14), 5, Palette.Of(0x7A1E3A));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-24, -20), (22, -26), (-12, -38), (26, -4), (-28, 0)])
            canvas.Fill(SKRect.Create(x, y, 4, 4), 2, SKColors.White);
        canvas.Stroke("M-30 -24C-26 -36 -18 -42 -8 -45", SKColors.White.WithAlpha(190), 5);
        canvas.Shape("M-34 22H34L40 48H-40Z", Palette.Of(0xC88A4A), Palette.Of(0x5A2A10));
        canvas.FillDown(SKRect.Create(-20, 30, 40, 10), 4, Palette.PaleGold, Palette.Of(0xC07A12));
    }

    static void Parcel(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-38, -18, 76, 64), 6, Palette.Of(0xE0A868), Palette.Of(0x9A6230));
        canvas.FillDown(SKRect.Create(-42, -30, 84, 18), 5, Palette.Of(0xF0C088), Palette.Of(0xB47A40));
        // The ribbon runs over lid and box alike: from the lid's top at -30 down 76 to the box's
        // bottom at 46.
        canvas.Fill(SKRect.Create(-7, -30, 14, 76), 2, Palette.Of(0xC4202E));
    }
}
