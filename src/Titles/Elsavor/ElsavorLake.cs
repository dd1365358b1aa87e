/*
 * Paints the night lake behind the reels and a sprite of a single flying lantern, both fetched
 * through Look.Get by a text key. Paint goes from far to near: sky, stars and moon, hills, pagoda,
 * water, lanterns and willows, with a dark veil at the end. One Random with a fixed seed runs
 * through the whole picture, so an added or removed draw shifts whatever is scattered after it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The lake at nightfall: lanterns on the water, and later all over the sky.</summary>
static class ElsavorLake
{
    /// <summary>
    /// Shore is the y where the water begins. The hill outlines don't follow these constants: they
    /// are written for a width of 1280 and reach down to 470, so that the water overlaps their
    /// feet.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Shore = 452;

    static readonly SKColor Fire = Palette.Of(0xFFB850);

    /// <summary>
    /// The flag is part of the key, which keeps the normal and the free game picture apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Elsavor lake {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>A lantern that has left the water, and its light.</summary>
    public static Sprite Flying => Look.Get("Elsavor flying lantern", static () => new Sprite(240, 240, static canvas =>
            {
                // Light first, then the lantern over it, both at 120, the middle of the 240
                // sprite.
                new Lamp(120, 120, 120, Fire).Paint(canvas, 110);
                canvas.Thing(120, 120, 0.6f, 0, ElsavorSymbols.Night, ElsavorSymbols.Lantern);
            }));

    static void Paint(SKCanvas canvas, bool isFestive)
    {
        // Up to the lanterns both pictures take the same numbers, so their stars and ripples
        // agree. After that 16 or 30 lanterns use up different amounts, and the willow strands
        // differ.
        var chance = new Random(31);
        if (isFestive)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x1A1244),
                Palette.Of(0x4A2A7A),
                Palette.Of(0x9A4A7A),
                Palette.Of(0x2A1A4E)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x14102E),
                Palette.Of(0x3A2E78),
                Palette.Of(0x8A62A8),
                Palette.Of(0x1E1640)
            );
        for (var i = 0; i < 130; i++)
            canvas.Fill(
                SKRect.Create(chance.NextSingle() * Width, chance.NextSingle() * 360, 1.6f, 1.6f),
                0.8f,
                SKColors.White.WithAlpha((byte)chance.Next(60, 230))
            );
        // Halo and disc share the centre (140, 160). The reflection in the water is laid around
        // the same x of 140, so move them together.
        canvas.Glow(SKRect.Create(92, 112, 96, 96), 48, Palette.Of(0xFFF0D0).WithAlpha(180), 26);
        canvas.FillDown(SKRect.Create(98, 118, 84, 84), 42, SKColors.White, Palette.Of(0xFFE9C0));
        Hills(
            canvas,
            "M0 400 C80 300 150 290 220 350 C300 280 420 330 500 390 C620 340 720 360 800 400 C900 300 1000 280 1080 340 C1160 270 1240 300 1280 350 V470 H0 Z",
            Palette.Of(0x5A4898)
        );
        Hills(
            canvas,
            "M0 440 C120 380 240 400 330 430 C520 400 760 420 900 434 C1040 372 1180 390 1280 410 V470 H0 Z",
            Palette.Of(0x3A2C70)
        );
        Pagoda(canvas, 1130, 430);
        canvas.FillDown(
            SKRect.Create(0, Shore, Width, Height - Shore),
            0,
            Palette.Of(0x7A58A0),
            Palette.Of(0x32266E),
            Palette.Of(0x120C28)
        );
        for (var i = 0; i < 20; i++)
        {
            // The strips get narrower and fainter toward the viewer: alpha falls from 200 to 29
            // over the 20 strips. It would drop below zero from i = 23, where the cast to byte no
            // longer holds.
            var half = 10 + chance.NextSingle() * (32 - i * 0.6f);
            canvas.Fill(
                SKRect.Create(140 + chance.Next(-14, 15) - half, Shore + 3 + i * 8.5f + chance.Next(4), half * 2, 3),
                1.5f,
                Palette.Of(0xFFF0D0).WithAlpha((byte)(200 - i * 9))
            );
        }

        for (var i = 0; i < 90; i++)
        {
            // Drawn before the rest because the width depends on it: ripples are at most about 23
            // wide near the shore and 79 wide 120 below it.
            var y = Shore + 6 + chance.NextSingle() * 250;
            canvas.Fill(
                SKRect.Create(chance.NextSingle() * Width, y, 20 + chance.Next(60) * (y - Shore) / 120, 2),
                1,
                SKColors.White.WithAlpha((byte)chance.Next(20, 80))
            );
        }

        // Far ones first. In the free games the others fly.
        var lanterns = Enumerable
            .Range(0, isFestive ? 16 : 30)
            .Select(_ => (X: chance.NextSingle() * Width, Depth: chance.NextSingle()))
            .OrderBy(static lantern => lantern.Depth);
        // The query runs here, and OrderBy reads all pairs before it yields the first, so every
        // place is drawn from chance before any tilt. Enumerating it again would give other
        // lanterns.
        foreach (var (x, depth) in lanterns)
        {
            // Depth sets both size and height, so nearer lanterns are larger and lower: 0.5 gives
            // size 0.39 at y 545.
            var (size, y) = (0.14f + depth * 0.5f, Shore + 8 + depth * 170);
            new Lamp(x, y, 150 * size + 20, Fire).Paint(canvas, 150);
            canvas.FillDown(
                SKRect.Create(x - 26 * size, y + 46 * size, 52 * size, 110 * size),
                10 * size,
                Fire.WithAlpha(170),
                Fire.WithAlpha(0)
            );
            canvas.Thing(x, y, size, chance.Next(-9, 10), ElsavorSymbols.Night, ElsavorSymbols.Lantern);
        }

        Willow(canvas, chance, -6, 1, 184);
        Willow(canvas, chance, Width + 6, -1, 118);
        // Fades out at y 150, above the willows' highest point near 170, so it darkens the sky and
        // the top of the moon.
        canvas.FillDown(
            SKRect.Create(Width, 150),
            0,
            ElsavorSymbols.Night.WithAlpha(200),
            ElsavorSymbols.Night.WithAlpha(90),
            ElsavorSymbols.Night.WithAlpha(0)
        );
    }

    static void Hills(SKCanvas canvas, string outline, SKColor color) =>
        canvas.Shape(outline, color.Lighter(0.25f), color, color.Darker(0.6f));

    static void Pagoda(SKCanvas canvas, float x, float foot)
    {
        // Built from the ground up, so each wall covers the peak of the roof below it. With a foot
        // of 430 the lowest floor stands at 430 with half width 46, the top one at 292 with 22.
        for (var floor = 0; floor < 4; floor++)
        {
            var (y, half) = (foot - floor * 46, 46 - floor * 8f);
            canvas.FillDown(SKRect.Create(x - half * 0.7f, y - 40, half * 1.4f, 42), 2, Palette.Of(0x8A3A4A), Palette.Of(0x3A1A3A));
            canvas.FillDown(SKRect.Create(x - half * 0.36f, y - 30, half * 0.72f, 24), 2, Palette.Of(0xFFE08A), Palette.Of(0xFF9A3A));
            // Path data needs a point in its fractions. Under a culture with decimal commas, 27.6
            // would be read as two numbers, hence the invariant format.
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - half - 12} {y - 34} C{x - half * 0.6f} {y - 42} {x - half * 0.5f} {y - 52} {x} {y - 58} C{x + half * 0.5f} {y - 52} {x + half * 0.6f} {y - 42} {x + half + 12} {y - 34} L{x + half} {y - 30} L{x - half} {y - 30} Z"
                ),
                Palette.Of(0x5A5AA8),
                Palette.Of(0x221A4A)
            );
        }

        // The mast starts at the peak of the top roof: three floors of 46 plus 58 make 196.
        // Another number of floors needs another value here.
        canvas.Stroke(FormattableString.Invariant($"M{x} {foot - 196} V{foot - 232}"), Palette.Gold, 4);
    }

    /// <summary>It leans in from the edge, and its strands hang down to the light of the lanterns.</summary>
    static void Willow(SKCanvas canvas, Random chance, float x, int side, float reach)
    {
        SKColor bark = Palette.Of(0x181030),
            lit = Palette.Of(0x4A3A78);
        canvas.Save();
        // Moving first and mirroring second lets one set of coordinates serve both edges: with x
        // 1286 and side -1, a local x of 100 lands at 1186.
        canvas.Translate(x, 0);
        canvas.Scale(side, 1);
        canvas.Taper(bark, (-8, 650, 64), (6, 560, 40), (4, 420, 32), (18, 320, 26), (10, 236, 18), (-30, 170, 10));
        // The bough's x values follow reach while the trunk above is fixed, so a larger reach
        // lengthens the bough alone.
        canvas.Taper(bark, (14, 330, 20), (reach * 0.24f, 240, 14), (reach * 0.5f, 208, 9), (reach * 0.76f, 214, 6), (reach, 246, 2));
        canvas.Taper(lit, (14, 604, 3), (20, 540, 5), (16, 430, 4), (28, 330, 4), (reach * 0.26f, 244, 2));
        // Long ones hang down to the light, and short ones fall over the boughs like a fountain.
        var count = (int)(reach / 4);
        // The first count strands are long, the second count short. A reach of 184 gives 46 of
        // each, 118 gives 29.
        for (var i = 0; i < count * 2; i++)
        {
            // Each strand gets its own slot along the bough and a random place within it, which
            // avoids gaps and clumps: i = 23 of 46 with a draw of 0.5 gives a share of 0.51.
            var (share, isLong) = ((i % count + chance.NextSingle()) / count, i < count);
            // The curve follows the bough: highest at a share of 0.55 with y 206, and about 251 at
            // the trunk, before the random offset.
            var at = new Vector2(
                share * reach - 8,
                206 + 150 * (share - 0.55f) * (share - 0.55f) + (isLong ? chance.Next(30) : chance.Next(-14, 8))
            );
            // Long strands shorten outward: up to 340 at the trunk, but 240 at the tip. Short ones
            // measure 50 to 99.
            var length = isLong ? 120 + chance.NextSingle() * 200 * (1.1f - share * 0.5f) : 50 + chance.Next(50);
            canvas.Strand(
                chance,
                at,
                at + new Vector2(isLong ? chance.Next(-4, 14) : 6 + share * 26, length),
                isLong ? chance.Next(-9, 3) : -14,
                14 + chance.Next(5),
                24,
                bark,
                i % 3 == 0
                    ? [Palette.Of(0x322C66), Palette.Of(0x4A569A), Palette.Of(0x9AA8DC)]
                    : [Palette.Of(0x241E4A), Palette.Of(0x363070), Palette.Of(0x6470B0)]
            );
        }

        canvas.Restore();
    }
}
