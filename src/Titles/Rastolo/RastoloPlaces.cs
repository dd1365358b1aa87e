/*
 * Paints three destinations and offers each twice, as a whole screen and as a small poster cut
 * from the same painter. The trip, 0 to 2, is the index into Paints, and any other number throws
 * once the painter is looked up. The painters work from far to near, and each layer hides the
 * lower ends of those behind it. Chance is seeded with fixed numbers, so poster and screen show
 * the same peaks, houses and glints.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Where the trips lead: each place is a poster first, and then the whole screen.</summary>
static class RastoloPlaces
{
    public const float Width = 1280,
        Height = 720;

    static readonly Action<SKCanvas>[] Paints = [Lake, Town, Lagoon];

    /// <param name="trip">The shortest first.</param>
    public static Sprite Picture(int trip) => Look.Get($"Rastolo place {trip}", () => new Sprite(Width, Height, Paints[trip]));

    /// <summary>The middle of the place on paper, with a white edge.</summary>
    public static Sprite Poster(int trip) => Look.Get($"Rastolo poster {trip}", () => new Sprite(280, 380, canvas =>
            {
                canvas.Fill(SKRect.Create(280, 380), 6, RastoloSymbols.Cream);
                var area = SKRect.Create(12, 12, 256, 356);
                canvas.Save();
                canvas.ClipRect(area);
                canvas.Translate(140, 12);
                // The scale of 356 / 720 fits the full height into the frame, and the shift after
                // it brings the place's sun to the middle of the paper. About 259 of the place
                // shows on either side: the lake from 671 to 1189. A centre below 259 or above
                // 1021 would leave a bare strip.
                canvas.Scale(356 / Height);
                canvas.Translate(
                    trip switch
                    {
                        0 => -930,
                        1 => -330,
                        _ => -960,
                    },
                    0
                );
                Paints[trip](canvas);
                canvas.Restore();
                canvas.Line(area, 2, RastoloSymbols.Ink.WithAlpha(110), 2);
            }) { Margin = 8 });

    /// <summary>A steamer on a lake below white peaks.</summary>
    static void Lake(SKCanvas canvas)
    {
        Sky(canvas, 930, 170, 74, Palette.Of(0xFFF6D8), 0x3A9AC8, 0xA8E4F0, 0xF4F0D0);
        Ridge(canvas, 400, 250, 5, 0x9ACCE0, 0x6AA8C8, snow: true);
        Ridge(canvas, 450, 200, 11, 0x4A86AC, 0x2E5E86, snow: true);
        Ridge(canvas, 486, 70, 3, 0x3A8A6A, 0x1E5A4A, snow: false);
        // The water starts at 480, a little above the nearest ridge's foot at 486, and covers the
        // lower ends of all three ridges.
        Water(canvas, 480, 0x4AB8D8, 0x145A86, 930);
        Ship(canvas, 1010, 540, 0.95f);
        foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(34, 1.5f), (116, 1.1f), (186, 0.8f), (1250, 1.5f), (1176, 0.95f)])
            Fir(canvas, x, 726, size);
    }

    /// <summary>White houses and domes on the way up from a harbour.</summary>
    static void Town(SKCanvas canvas)
    {
        Sky(canvas, 330, 190, 96, Palette.Of(0xFFF0B8), 0xE0583A, 0xFF9A4A, 0xFFE0A0);
        Ridge(canvas, 450, 120, 7, 0xD8744A, 0xA8482E, snow: false);
        // One generator serves all the houses, so the order of the draws is part of the picture:
        // width, height, dome, then the step to the next house. One call more would change
        // everything after it.
        var chance = new Random(12);
        for (var row = 0; row < 4; row++)
        for (var x = -40f + row * 23; x < Width + 40; x += 86 + chance.Next(20))
        {
            var (width, height) = (66 + chance.Next(34), 70 + chance.Next(70));
            House(canvas, x, 470 + row * 62, width, height, chance, 0.8f + row * 0.066f);
        }

        // The water comes after the houses here, because the front row's walls reach down to 656 +
        // 70 = 726 and would otherwise stand in the harbour.
        Water(canvas, 664, 0x2E8AA8, 0x104A6A, 330);
    }

    /// <summary>Palms around still, green water.</summary>
    static void Lagoon(SKCanvas canvas)
    {
        Sky(canvas, 960, 230, 110, Palette.Of(0xFFF6C0), 0x1E8AB8, 0x6AE0D0, 0xFFF0B0);
        Ridge(canvas, 430, 170, 21, 0x5AB0A0, 0x2E7A7A, snow: false);
        Water(canvas, 420, 0x5AF0D0, 0x0E6A8A, 960);
        canvas.Shape("M0 600 C200 560 420 640 640 630 C900 620 1080 560 1280 590 V720 H0 Z", Palette.Of(0xFFF0BE), Palette.Of(0xE0A85A));
        foreach (
            var (x, y, size, turn) in (ReadOnlySpan<(float, float, float, float)>)
                [(88, 470, 2.6f, 12), (196, 560, 1.5f, -6), (1184, 460, 2.7f, -10), (1072, 566, 1.4f, 8)]
        )
            canvas.Thing(x, y, size, turn, Palette.Of(0x0E4A4A), RastoloSymbols.Palm);
    }

    static void Sky(SKCanvas canvas, float x, float y, float radius, SKColor sun, params uint[] colors)
    {
        canvas.FillDown(SKRect.Create(Width, 520), 0, [.. colors.Select(Palette.Of)]);
        canvas.Rays(x, y, 22, 1500, 0.07f, SKColors.White.WithAlpha(46));
        canvas.Glow(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, sun.WithAlpha(190), 40);
        canvas.Fill(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, sun);
    }

    /// <summary>Flat peaks, each with a lit side and a dark one.</summary>
    static void Ridge(SKCanvas canvas, float foot, float height, int seed, uint lit, uint dark, bool snow)
    {
        var chance = new Random(seed);
        for (var x = -60f; x < Width + 100; x += 90 + chance.Next(80))
        {
            // A peak is at least 260 wide and the next one at most 169 further on, so the ridge
            // has no gaps. The height varies between 60 and 100 percent: 250 gives peaks from 150
            // to 250.
            var (high, wide) = (height * (0.6f + chance.NextSingle() * 0.4f), 130 + chance.Next(90));
            canvas.Save();
            canvas.Translate(x, foot);
            // All three shapes are drawn for a peak 200 wide and 100 high and stretched together,
            // so shade and snow keep to the outline.
            canvas.Scale(wide / 100f, high / 100);
            canvas.Shape("M-100 0 L0 -100 L100 0 V60 H-100 Z", Palette.Of(lit));
            canvas.Shape("M0 -100 L-100 0 V60 H10 L20 -40 L-6 -65 Z", Palette.Of(dark));
            if (snow)
                canvas.Shape("M0 -100 L30 -70 L12 -76 L0 -64 L-12 -76 L-30 -70 Z", SKColors.White.WithAlpha(235));
            canvas.Restore();
        }
    }

    static void Water(SKCanvas canvas, float top, uint near, uint deep, float sun)
    {
        canvas.FillDown(SKRect.Create(0, top, Width, Height - top), 0, Palette.Of(near), Palette.Of(deep));
        var chance = new Random(4);
        for (var y = top + 8; y < Height; y += 13)
        for (var i = 0; i < 9; i++)
        {
            // The first four glints of a row start within 70 of the sun and are brighter, which
            // makes its reflection; the other five may start anywhere across the picture.
            var x = i < 4 ? sun - 70 + chance.Next(140) : chance.Next((int)Width);
            canvas.Fill(SKRect.Create(x, y, 20 + chance.Next(70), 4), 2, SKColors.White.WithAlpha(i < 4 ? (byte)150 : (byte)46));
        }
    }

    static void House(SKCanvas canvas, float x, float foot, float width, float height, Random chance, float light)
    {
        SKColor wall = Palette.Of(0xFFF4DE).Darker(light),
            shade = Palette.Of(0xD8946A).Darker(light);
        // The wall goes on for 70 below the foot, while the next row of the town stands only 62
        // lower, so the rows overlap.
        canvas.FillDown(SKRect.Create(x, foot - height, width, height + 70), 2, wall, wall.Darker(0.82f));
        canvas.FillDown(SKRect.Create(x, foot - height, width * 0.28f, height + 70), 2, shade, shade.Darker(0.8f));
        if (chance.Next(3) == 0)
        {
            var dome = Palette.Of(0x2E7AA8).Darker(light + 0.1f);
            canvas.Ball(x + width * 0.55f, foot - height, width * 0.36f, dome);
            canvas.FillDown(SKRect.Create(x + 1, foot - height, width - 2, 22), 0, wall, wall);
        }

        // The remainder picks the column and the whole quotient the row: two windows above, the
        // third below the left one.
        for (var window = 0; window < 3; window++)
            canvas.Fill(
                SKRect.Create(x + width * 0.4f + window % 2 * width * 0.28f, foot - height + 26 + window / 2 * 30, 9, 15),
                4,
                Palette.Of(0x7A3A2E).Darker(light)
            );
    }

    static void Fir(SKCanvas canvas, float x, float foot, float size)
    {
        for (var i = 0; i < 4; i++)
        {
            // Tiers rise by 40 times the size but are 62 tall, so each overlaps the one below.
            // With a foot of 726 and a size of 1.5, the lowest edge is at 666 and the tip at 393.
            var (y, wide) = (foot - (40 + i * 40) * size, (62 - i * 13) * size);
            // These numbers can have fractions, and a culture with a decimal comma would spoil the
            // path.
            canvas.Shape(
                FormattableString.Invariant($"M{x} {y - 62 * size} L{x + wide} {y} H{x - wide} Z"),
                Palette.Of(0x2E7A5A).Lighter(i * 0.05f),
                Palette.Of(0x0E3A34)
            );
        }
    }

    /// <summary>
    /// The point (x, y) lies inside the hull, which reaches 126 to the left and 122 to the right
    /// before scaling. Smoke, funnels, cabin, deck and hull follow in this order, each hiding the
    /// lower edge of the one before.
    /// </summary>
    public static void Ship(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        foreach (var (at, high, radius) in (ReadOnlySpan<(float, float, float)>)[(52, -128, 26), (22, -116, 20), (0, -104, 14)])
            canvas.Fill(SKRect.Create(at - radius, high - radius, radius * 2, radius * 2), radius, SKColors.White.WithAlpha(200));
        foreach (var at in (float[])[-34, 6])
        {
            canvas.FillDown(SKRect.Create(at, -94, 24, 46), 1, Palette.Of(0xF06A4A), Palette.Of(0xA82A2A));
            canvas.Fill(SKRect.Create(at - 1, -96, 26, 13), 1, RastoloSymbols.Ink);
        }

        canvas.FillDown(SKRect.Create(-74, -52, 140, 24), 3, SKColors.White, Palette.Of(0xD0DCE4));
        canvas.FillDown(SKRect.Create(-100, -30, 190, 18), 3, SKColors.White, Palette.Of(0xC0CED8));
        for (var i = 0; i < 9; i++)
            canvas.Fill(SKRect.Create(-88 + i * 19, -24, 8, 8), 4, Palette.Of(0x2A5A7E));
        canvas.Shape("M-126 -14 H122 L98 30 H-104 Z", Palette.Of(0x2E4A6E), Palette.Of(0x0E2036));
        canvas.Shape("M-110 18 H106 L98 30 H-104 Z", RastoloSymbols.Red);
        canvas.Restore();
    }
}
