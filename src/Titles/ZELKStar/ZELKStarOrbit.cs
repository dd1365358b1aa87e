/*
 * Paints the backdrops of the title in a space of 1280 by 720, together with a panel and the lobby
 * picture. Picture and Rings hand Look.Get a text key and a function that paints the sprite. Paint
 * lays the sky from back to front: gradient, coloured light, stars, planet, then two station
 * modules, which Module places and Station draws. Hull fills whatever area its caller gives, and
 * PaintPicture sets a figure before the night sky. The stars come from fixed seeds, so a repainted
 * sky has them in the same places.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The sky around the station: behind the planet, and when it turns into sunlight and the rings glitter.</summary>
static class ZELKStarOrbit
{
    /// <summary>
    /// Many coordinates below are plain numbers fitted to this size, so changing it alone would
    /// leave the figures where they are.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    static SKColor Ink => ZELKStarSymbols.Ink;

    /// <summary>
    /// The flag is part of the key, so the two skies have different ones; Paint takes the same flag
    /// as isDay.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"ZELKStar orbit {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>The planet from above, with the rings round which the rocket flies.</summary>
    public static Sprite Rings => Look.Get("ZELKStar rings", static () => new Sprite(Width, Height, static canvas =>
            {
                canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x0A0A20), Palette.Of(0x1C1C48), Palette.Of(0x141434));
                // Each star draws x, y, size and alpha in this order; one more draw in between
                // would move all the stars after it.
                var chance = new Random(21);
                for (var i = 0; i < 260; i++)
                    canvas.Star(
                        chance.Next(1280),
                        chance.Next(720),
                        4,
                        1 + chance.NextSingle() * 4,
                        0.8f,
                        SKColors.White.WithAlpha((byte)chance.Next(70, 230))
                    );
                foreach (var (x, y, color) in (ReadOnlySpan<(float, float, uint)>)[(120, 620, 0x7A3AC8), (1180, 90, 0x2A6AD8)])
                    new Lamp(x, y, 420, Palette.Of(color)).Paint(canvas, 80);
                // Each ring is the same rectangle grown by its reach on all sides, and the radius
                // grows with it, so the ends stay half circles: reach 98 gives a height of 616 and
                // a radius of 308. The broadest ring comes first, so that the narrower ones are
                // painted over it.
                foreach (
                    var (reach, width, color, alpha) in (ReadOnlySpan<(float, float, uint, byte)>)
                        [
                            (64, 78, 0x5A4AA0, 150),
                            (78, 8, 0xB4A4FF, 150),
                            (40, 14, 0x8A7AD8, 120),
                            (8, 5, 0xFF9AC8, 130),
                            (98, 4, 0xD8CCFF, 170),
                        ]
                )
                    canvas.Line(
                        SKRect.Create(302 - reach, 150 - reach, 676 + 2 * reach, 420 + 2 * reach),
                        210 + reach,
                        Palette.Of(color).WithAlpha(alpha),
                        width
                    );
                // Centred on 640, 360 like the rings; the radius of 192 is half the height, and
                // the glow adds 6 to both.
                var planet = SKRect.Create(322, 168, 636, 384);
                canvas.Glow(SKRect.Inflate(planet, 6, 6), 198, Palette.Of(0x8A9AFF), 20);
                canvas.FillDown(planet, 192, Palette.Of(0xB4A4FF), Palette.Of(0x6A58C0), Palette.Of(0x2C2870));
                // Six bands, 54 apart and thinner towards the bottom. The remainders shift their
                // ends unevenly: the left ones start at 380, 393, 406, 419, 392 and 405.
                for (var i = 0; i < 6; i++)
                    canvas.Stroke(
                        FormattableString.Invariant(
                            $"M{380 + i * 13 % 40} {220 + i * 54} C540 {200 + i * 54} 740 {246 + i * 54} {900 - i * 17 % 40} {222 + i * 54}"
                        ),
                        SKColors.White.WithAlpha(34),
                        13 - i
                    );
            }));

    static void Paint(SKCanvas canvas, bool isDay)
    {
        if (isDay)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x2A1A5A),
                Palette.Of(0x8A3A8A),
                Palette.Of(0xFF8A7A),
                Palette.Of(0xFFD890)
            );
        else
            canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x0A0A20), Palette.Of(0x1C1C48), Palette.Of(0x34307A));
        // Nothing before the stars draws from this sequence, in either branch, so day and night
        // have the same stars.
        var chance = new Random(12);
        foreach (
            var (x, y, reach, color) in (ReadOnlySpan<(float, float, float, uint)>)
                [(180, 200, 360, 0x7A3AC8), (1080, 130, 320, 0x2A6AD8), (700, 60, 300, 0xC83A8A)]
        )
            new Lamp(x, y, reach, Palette.Of(color)).Paint(canvas, 70);
        for (var i = 0; i < 320; i++)
        {
            // Squaring makes small stars frequent and large ones rare: 0.5 gives a size of 2.5,
            // and only values near 1 come close to 7.
            var (x, y, size) = (chance.NextSingle() * Width, chance.NextSingle() * 560, chance.NextSingle());
            canvas.Star(x, y, 4, 1 + size * size * 6, 0.8f, SKColors.White.WithAlpha((byte)chance.Next(70, 240)));
        }

        // Comes after the stars, so that it hides those behind it.
        Planet(canvas, isDay);
        // The sun is painted over the planet, so its light falls on that too.
        if (isDay)
            new Lamp(1180, 470, 620, Palette.Of(0xFFE8A0)).Paint(canvas, 190);
        Module(canvas, 74, 330, -6);
        canvas.Save();
        // Mirrors what follows, x becoming 1280 - x: the module at 78 stands at 1202 and reaches
        // in from the right, and its turn is reversed as well.
        canvas.Translate(Width, 0);
        canvas.Scale(-1, 1);
        Module(canvas, 78, 270, 5);
        canvas.Restore();
    }

    /// <summary>Its edge is the light of the place.</summary>
    static void Planet(SKCanvas canvas, bool isDay)
    {
        // The glow is 10 wider on each side than the planet and starts 14 higher, so it shows as a
        // rim of light. Of the planet's height of 1900 only the top 186 lie within the picture.
        canvas.Glow(SKRect.Create(-330, 520, 1940, 1900), 970, isDay ? Palette.Of(0xFFE0A0) : Palette.Of(0x8A9AFF), 34);
        canvas.FillDown(
            SKRect.Create(-320, 534, 1920, 1900),
            960,
            isDay ? Palette.Of(0xFFC88A) : Palette.Of(0xB4A4FF),
            isDay ? Palette.Of(0xD86A8A) : Palette.Of(0x34307E),
            Palette.Of(0x0C0C24),
            Palette.Of(0x0C0C24)
        );
        // One curve, raised by each lift, makes the rings that cross in front of the planet. It
        // runs from -40 to 1320, so its ends stay out of sight.
        foreach (var (lift, width, alpha) in (ReadOnlySpan<(float, float, byte)>)[(0, 26, 120), (34, 9, 170), (58, 16, 90), (88, 5, 150)])
            canvas.Stroke(
                FormattableString.Invariant($"M-40 {664 - lift} C320 {566 - lift} 960 {526 - lift} 1320 {606 - lift}"),
                (isDay ? Palette.Of(0xFFF0C8) : Palette.Of(0xD8CCFF)).WithAlpha(alpha),
                width
            );
    }

    /// <summary>A part of the station: it reaches in from the left edge of the picture, with its wings above and a dish below.</summary>
    static void Module(SKCanvas canvas, float x, float y, float turn)
    {
        // Moving comes before turning and scaling, so the station turns about its own origin and x
        // and y remain picture units. Rim gets Station as a function and goes first, so that the
        // station itself lies on top.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(1.6f);
        canvas.Rim(Ink, Station, 1.6f);
        Station(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// Draws in its own units around the origin, which Module enlarges by 1.6. The tube begins at
    /// -110, which at x = 74 is about 74 - 176 = -102, so its blunt end stays outside the picture.
    /// Wings, mast and dish come first, and the hull then covers their feet.
    /// </summary>
    static void Station(SKCanvas canvas)
    {
        var steel = Palette.Of(0xB0B8D0);
        // The wings hang on a boom, and the boom on a lattice mast.
        canvas.Stroke("M-90 -58 H88", steel, 4);
        // Two uprights and two mirrored zigzags that cross halfway between them.
        canvas.Stroke("M2 -58 V10 M14 -58 V10 M2 -46 L14 -34 L2 -22 L14 -10 L2 2 M14 -46 L2 -34 L14 -22 L2 -10 L14 2", steel, 2.2f);
        // The panels are 25 wide in steps of 28; the wider gap from -3 to 20 leaves room for the
        // mast at 2 to 14.
        foreach (var left in (float[])[-84, -56, -28, 20, 48])
        {
            var panel = SKRect.Create(left, -96, 25, 76);
            canvas.FillDown(panel, 2, Palette.Of(0x7AC0FF), Palette.Of(0x2A5AE0), Palette.Of(0x12246E));
            // Five lines cut the 76 of height into six nearly equal cells.
            for (var line = 1; line < 6; line++)
                canvas.Fill(SKRect.Create(left, panel.Top + line * 12.6f, 25, 0.9f), 0, SKColors.White.WithAlpha(150));
            canvas.Fill(SKRect.Create(left + 12, panel.Top, 0.9f, 76), 0, SKColors.White.WithAlpha(150));
            canvas.Shape(
                FormattableString.Invariant($"M{left} -96 h14 l-14 30 Z"),
                SKColors.White.WithAlpha(70),
                SKColors.White.WithAlpha(20)
            );
        }

        // A dish looks down at the planet.
        canvas.Stroke("M-12 62 L-5 74 M2 62 L-5 74 M-5 84 V99", steel, 3);
        canvas.Shape("M-37 88 C-32 62 22 62 27 88 Z", ZELKStarSymbols.Hull);
        canvas.Shape("M-37 88 C-30 80 20 80 27 88 C18 95 -28 95 -37 88 Z", Palette.Of(0x4A5480), Palette.Of(0x8A8AD0));
        canvas.Ball(-5, 98, 3.5f, ZELKStarSymbols.Pink);

        // The hull is a tube: bright where the light meets it, and with a thin light from the planet below.
        SKColor[] tube =
        [
            Palette.Of(0xB8C0DC),
            SKColors.White,
            Palette.Of(0xD4DAEC),
            Palette.Of(0x8A92B8),
            Palette.Of(0x545C8A),
            Palette.Of(0x8A8AD0),
        ];
        // The same colours run down each piece whatever its height, so all of them seem lit from
        // one side.
        canvas.FillDown(SKRect.Create(-4, 0, 24, 14), 3, tube);
        canvas.FillDown(SKRect.Create(-110, 10, 158, 54), 5, tube);
        canvas.Shape("M46 11 L62 20 V54 L46 63 Z", tube);
        // Starts one unit inside the cone, as the next piece does inside this one, so that no gap
        // shows between them.
        canvas.FillDown(SKRect.Create(61, 23, 9, 28), 2, Palette.Of(0x6A7498), Palette.Of(0xB0B8D0), Palette.Of(0x3A4268));
        canvas.FillDown(SKRect.Create(69, 20, 5, 34), 2, tube);
        // One unit taller than the tube at top and bottom, so the bands stand out as collars.
        foreach (var left in (float[])[-50, 34])
            canvas.FillDown(SKRect.Create(left, 9, 8, 56), 2, Palette.Of(0xFF9AD0), ZELKStarSymbols.Pink, Palette.Of(0x8A1A5E));
        canvas.Stroke("M-26 11 V63 M10 11 V63", Palette.Of(0x5E688E).WithAlpha(120), 1);
        canvas.Stroke("M-40 19 H28", SKColors.White.WithAlpha(200), 1.6f);
        foreach (var window in (float[])[-33, -8, 18])
        {
            // Frame and pane share the centre at y = 36; the smaller pane leaves 2.5 of the frame
            // visible all round.
            canvas.Fill(SKRect.Create(window - 9, 27, 18, 18), 9, Palette.Of(0x4A5480));
            canvas.FillDown(SKRect.Create(window - 6.5f, 29.5f, 13, 13), 6.5f, Palette.Of(0xFFF8D8), Palette.Of(0xFFB04A));
            canvas.Stroke(FormattableString.Invariant($"M{window - 4} 36 a5 5 0 0 1 4 -4"), SKColors.White, 1.4f);
        }
    }

    /// <summary>White panels with rivets, and a pink stripe.</summary>
    public static void Hull(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 30, SKColors.White, Palette.Of(0xDCE2F2), Palette.Of(0x8C96B8));
        canvas.Line(SKRect.Inflate(area, -2, -2), 28, SKColors.White, 3);
        canvas.Line(SKRect.Inflate(area, -13, -13), 20, ZELKStarSymbols.Pink, 5);
        // Seams start 90 from the left and keep more than 40 from the right: a width of 1000 gets
        // eight, and one of 130 or less gets none. Each has a short mark and a rivet at both the
        // top and the bottom edge.
        for (var x = area.Left + 90; x < area.Right - 40; x += 118)
        {
            foreach (var y in (float[])[area.Top, area.Bottom - 31])
                canvas.Stroke($"M{x} {y + 3} L{x} {y + 29}", Palette.Of(0x6A7498).WithAlpha(190), 2);
            foreach (var y in (float[])[area.Top + 6, area.Bottom - 6])
                canvas.Ball(x + 12, y, 3, Palette.Of(0xB0B8D0));
        }

        foreach (var corner in area.Corners(17))
        {
            // The larger ball must come first, or it would hide the bright one.
            canvas.Ball(corner.X, corner.Y, 13, Palette.Of(0x6A7498));
            canvas.Ball(corner.X, corner.Y, 9, Palette.Of(0x7AF0FF));
        }
    }

    /// <summary>The title's picture for the lobby: an astronaut with a star in her arms.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.05f);
        // From here on the figure has its own coordinates around 0, whatever the width and height.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -70, 168, 160), 80, ZELKStarSymbols.Pink.WithAlpha(200), 26);
        canvas.Thing(0, 62, 1, 0, Ink, static c =>
        {
            c.Shape("M-50 -22 C-30 -40 30 -40 50 -22 L60 44 L-60 44 Z", ZELKStarSymbols.Hull);
            // The arms are stroked twice along one path; the white one is 7 narrower, which leaves
            // a darker edge of 3.5 on each side.
            c.Stroke("M-46 -12 C-74 10 -60 34 -26 26 M46 -12 C74 10 60 34 26 26", Palette.Of(0xB4BEDC), 24);
            c.Stroke("M-46 -12 C-74 10 -60 34 -26 26 M46 -12 C74 10 60 34 26 26", SKColors.White, 17);
        });
        canvas.Thing(0, -30, 1.04f, 0, Ink, ZELKStarSymbols.Helmet);
        // Between body and star: the moon hides the lower body, while the star stays in front of
        // it.
        Moon(canvas);
        canvas.Thing(0, 64, 0.78f, -8, Ink, ZELKStarSymbols.Star);
    }

    /// <summary>Its edge, from behind which somebody looks.</summary>
    static void Moon(SKCanvas canvas)
    {
        canvas.Shape(
            "M-400 190 C-220 104 -100 80 0 80 C100 80 220 104 400 190 V500 H-400 Z",
            Palette.Of(0xE4DCF8),
            Palette.Of(0x8A7AB8),
            Palette.Of(0x3A2E6A)
        );
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-62, 112, 34), (58, 104, 22), (84, 138, 40), (-8, 146, 46), (-98, 158, 30), (30, 196, 30)]
        )
        {
            // The light hollow is wider and lower than the dark one over it, so it shows at the
            // sides and below: for a size of 34 it reaches 2.8 further down, but not above.
            Hollow(canvas, x, y + 2, size + 4, Palette.Of(0xF4F0FF).WithAlpha(170));
            Hollow(canvas, x, y, size, Palette.Of(0x5A4A8A), Palette.Of(0xA89AD0));
        }

        static void Hollow(SKCanvas canvas, float x, float y, float width, params SKColor[] colors)
        {
            // Two half arcs, there and back, close an ellipse. A width of 34 gives 17 and 6.8, and
            // the invariant format keeps the point in 6.8 where a culture would write a comma.
            var (half, high) = (width / 2, width / 5);
            canvas.Shape(
                FormattableString.Invariant($"M{x - half} {y} a{half} {high} 0 1 0 {width} 0 a{half} {high} 0 1 0 {-width} 0 Z"),
                colors
            );
        }
    }
}
