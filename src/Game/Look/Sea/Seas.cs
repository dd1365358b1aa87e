/*
 * Paints whole underwater scenes of 1280 by 720 units, from the surface down to the sand. Of finds
 * a sea by its key and wraps the painting in a Sprite, while PaintHarbour paints straight onto the
 * given canvas. Both lead to Paint, which lays layers from far to near and calls the scenery
 * method held in the Water record in between. One seeded Random passes through these steps, so a
 * scene can be repeated, and an extra draw in an early step changes what the later ones get.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>The five seas, each with its own light, ground and plants.</summary>
public static class Seas
{
    const int Wide = 1280,
        High = 720;

    /// <summary>
    /// The first four colours run from the surface to the floor. Corals must not be empty, since
    /// Paint picks from it by a random index.
    /// </summary>
    sealed record Water(uint Top, uint Middle, uint Low, uint Deep, uint Sand, uint[] Corals, Action<SKCanvas, Random> Things);

    /// <summary>In the order of <see cref="FishSea.All"/>.</summary>
    static readonly Water[] Waters =
    [
        new(0x49D3E6, 0x1590CC, 0x0C57A4, 0x08306E, 0xE8CF9A, [0xFF6F91, 0xFF9A5A, 0xB46BFF, 0xFFD15A, 0x4FE0C0], Reef),
        new(0x5AA8C8, 0x2A6A96, 0x163E6A, 0x0A1E42, 0x8A9AA8, [0x5A8AA0, 0x7AA0A8, 0x4A6A8A], Wreck),
        new(0x8A5AD0, 0x4A2AA0, 0x261468, 0x10083A, 0x5A4A8A, [0xFF7AE0, 0x7AE8FF, 0xB8FF7A], Grotto),
        new(0x1A4A5A, 0x0E2C42, 0x081A30, 0x040C1C, 0x22384A, [0x3AE0B0, 0x2A9AC8, 0x7AFFD0], Abyss),
        new(0xFFC27A, 0xE0845A, 0x8A4A7A, 0x3A2250, 0xF0D08A, [0xFFE07A, 0xFF9A8A, 0xFFF4D0], Temple),
    ];

    /// <summary>
    /// The key has to be among FishSea.All: an unknown one gives place -1, for which Waters has no
    /// entry. The place also names the sprite and sets the seed, 49 for the first sea and 53 for
    /// the fifth, so reordering the seas changes their plants too.
    /// </summary>
    public static Sprite Of(string key)
    {
        var place = Array.FindIndex(FishSea.All, sea => sea.Key == key);
        return Look.Get($"sea {place}", () => new Sprite(Wide, High, canvas => Paint(canvas, Waters[place], 49 + place)));
    }

    /// <summary>Below the boats of a harbour, at night.</summary>
    public static void PaintHarbour(SKCanvas canvas) =>
        Paint(canvas, new(0x2A86C4, 0x1A5A9E, 0x103A78, 0x081C44, 0xC8A878, [0xFF6F91, 0xFF9A5A, 0x4FE0C0, 0xFFD15A], Jetty), 61);

    /// <summary>
    /// Near layers hide the feet of far ones. The crest of the near hills stays between 571 and 661
    /// and that of the sand between 666 and 694, so scenery needs no neat end below 661.
    /// </summary>
    static void Paint(SKCanvas canvas, Water water, int seed)
    {
        var chance = new Random(seed);
        canvas.FillDown(
            SKRect.Create(Wide, High),
            0,
            Palette.Of(water.Top),
            Palette.Of(water.Middle),
            Palette.Of(water.Low),
            Palette.Of(water.Deep)
        );
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14))
        using (
            var ray = new SKPaint
            {
                IsAntialias = true,
                MaskFilter = blur,
                BlendMode = SKBlendMode.Plus,
            }
        )
            for (var i = 0; i < 9; i++)
            {
                // The remainders vary width and strength without using chance: ray 1 is 63 wide
                // with alpha 27, ray 2 is 50 wide with alpha 20.
                var (x, wide) = (i * 165 - 60 + chance.Next(-30, 30), 26 + i * 37 % 50);
                ray.Color = SKColors.White.WithAlpha((byte)(14 + i * 13 % 20));
                Shape(canvas, ray, (x, -20), (x + wide, -20), (x + wide * 3 - 190, 620), (x - 230, 620));
            }

        Hills(canvas, 560, 46, Palette.Of(water.Low).Lighter(0.08f), 0.006f, seed);
        water.Things(canvas, chance);
        // The seed doubles as the phase of the waves; 2.1 times as much here keeps these crests
        // from following the far ones.
        Hills(canvas, 616, 30, Palette.Of(water.Deep).Lighter(0.12f), 0.009f, seed * 2.1f);
        // The roots at 706 lie below the lowest crest of the sand, so the ground painted next
        // covers them.
        for (var i = 0; i < 24; i++)
            Weed(
                canvas,
                chance.Next(0, Wide),
                706,
                chance.Next(50, 150),
                Palette.Of(water.Corals[chance.Next(water.Corals.Length)]).Darker(0.45f),
                chance.NextSingle() * 3
            );
        Ground(canvas, Palette.Of(water.Sand), chance);
        foreach (
            var (x, size) in (ReadOnlySpan<(int, float)>)
                [(50, 1.2f), (150, 0.8f), (470, 0.7f), (640, 1), (810, 0.65f), (1130, 0.85f), (1225, 1.25f)]
        )
            Coral(canvas, x, 702, 62 * size, Palette.Of(water.Corals[chance.Next(water.Corals.Length)]), chance);
        canvas.FillDown(SKRect.Create(0, 0, Wide, 90), 0, SKColors.White.WithAlpha(60), SKColors.White.WithAlpha(0));
    }

    static void Reef(SKCanvas canvas, Random chance)
    {
        for (var i = 0; i < 7; i++)
        {
            var (x, high) = (chance.Next(Wide), chance.Next(70, 170));
            // Whatever its height, a block ends at 670, because high cancels out, and so its foot
            // vanishes behind the near hills.
            canvas.FillDown(SKRect.Create(x, 610 - high, chance.Next(70, 150), high + 60), 44, Palette.Of(0x2A86B8), Palette.Of(0x0E4A86));
        }
    }

    /// <summary>Its posts stand on both sides, with the light of the boats between them.</summary>
    static void Jetty(SKCanvas canvas, Random chance)
    {
        foreach (var (x, wide) in (ReadOnlySpan<(int, int)>)[(18, 46), (96, 30), (1152, 30), (1214, 46)])
        {
            canvas.FillDown(SKRect.Create(x, 0, wide, 640), 6, Palette.Of(0x4A5A6A), Palette.Of(0x1E3450), Palette.Of(0x10244A));
            // The step draws a new number each time round, so the gaps vary from 60 to 129.
            for (var y = 20 + chance.Next(60); y < 620; y += 60 + chance.Next(70))
                canvas.Fill(SKRect.Create(x, y, wide, 5), 2, Palette.Of(0x0C1E3A).WithAlpha(150));
        }

        canvas.Glow(SKRect.Create(400, 40, 480, 260), 130, Palette.Of(0xFFD890).WithAlpha(70), 60);
    }

    /// <summary>
    /// Takes nothing from chance, so the weeds and corals of this sea follow directly on the draws
    /// for the rays.
    /// </summary>
    static void Wreck(SKCanvas canvas, Random chance)
    {
        using var wood = new SKPaint { IsAntialias = true, Color = Palette.Of(0x1A3450) };
        Shape(canvas, wood, (360, 610), (420, 430), (900, 400), (1010, 470), (960, 610));
        // The remainder staggers the mast tops: 500 leaves 3 and gives 192, 660 gives 178, 820
        // gives 164. The feet at 430 lie inside the hull, whose upper edge climbs from 430 to 400.
        foreach (var x in (int[])[500, 660, 820])
            Shape(canvas, wood, (x, 430), (x + 34, 150 + x % 7 * 14), (x + 46, 152 + x % 7 * 14), (x + 22, 430));
        using var rope = new SKPaint
        {
            IsAntialias = true,
            Color = Palette.Of(0x1A3450),
            StrokeWidth = 3,
        };
        canvas.DrawLine(540, 170, 900, 410, rope);
        canvas.DrawLine(700, 190, 440, 430, rope);
        // Each window sits 4 higher than the one before, in step with the deck, which rises 30
        // over 480 units.
        for (var i = 0; i < 7; i++)
            canvas.FillDown(
                SKRect.Create(452 + i * 66, 486 - i * 4, 26, 26),
                13,
                Palette.Of(0xFFE0A0).WithAlpha(120),
                Palette.Of(0x6A8AA0).WithAlpha(90)
            );
    }

    static void Grotto(SKCanvas canvas, Random chance)
    {
        using var rock = new SKPaint { IsAntialias = true, Color = Palette.Of(0x1C0E4A) };
        for (var i = 0; i < 15; i++)
        {
            var (x, reach) = (i * 92 + chance.Next(-20, 20), chance.Next(60, 190));
            Shape(canvas, rock, (x - 44, -10), (x, reach), (x + 44, -10));
        }

        foreach (var x in (int[])[180, 520, 900, 1120])
            for (var i = 0; i < 4; i++)
            {
                // Subtracting 1.5 centres the four crystals on x, at -39, -13, 13 and 39. Glow and
                // crystal share dx and high, so the light fits the stone drawn over it.
                var (dx, high) = ((i - 1.5f) * 26, chance.Next(70, 170));
                canvas.Glow(
                    SKRect.Create(x + dx - 8, 610 - high, 16, high),
                    8,
                    Palette.Of(i % 2 == 0 ? 0x7AE8FFU : 0xFF8AF0U).WithAlpha(150),
                    9
                );
                using var crystal = new SKPaint
                {
                    IsAntialias = true,
                    Color = Palette.Of(i % 2 == 0 ? 0xB8F4FFU : 0xFFC0F8U).WithAlpha(210),
                };
                Shape(canvas, crystal, (x + dx - 9, 616), (x + dx - 5, 620 - high), (x + dx + 2, 606 - high), (x + dx + 9, 616));
            }
    }

    static void Abyss(SKCanvas canvas, Random chance)
    {
        for (var i = 0; i < 70; i++)
        {
            var size = 2 + chance.NextSingle() * 4;
            canvas.Glow(
                SKRect.Create(chance.Next(Wide), chance.Next(40, 600), size, size),
                size / 2,
                Palette.Of(i % 3 == 0 ? 0x7AFFD0U : 0x5AC8FF).WithAlpha(200),
                size
            );
        }

        using var rock = new SKPaint { IsAntialias = true, Color = Palette.Of(0x040E1C) };
        foreach (var x in (int[])[90, 330, 760, 1060])
        {
            Shape(canvas, rock, (x - 60, 640), (x - 22, 430), (x + 26, 426), (x + 70, 640));
            // Centred on x + 2, like the flat top of the rock. It reaches down to 440, so it
            // spills a little over the rim and has to come after the rock.
            canvas.Glow(SKRect.Create(x - 16, 330, 36, 110), 18, Palette.Of(0xFF8A4A).WithAlpha(90), 16);
        }
    }

    static void Temple(SKCanvas canvas, Random chance)
    {
        for (var i = 0; i < 8; i++)
        {
            // Pillars 2 and 5, at x 400 and 820, are the broken ones.
            var (x, broken) = (120 + i * 140, i % 3 == 2);
            var top = broken ? 420 : 250;
            canvas.FillDown(SKRect.Create(x, top, 44, 620 - top), 4, Palette.Of(0xF8E0B0), Palette.Of(0xA8746A));
            for (var line = 0; line < 4; line++)
                canvas.Fill(SKRect.Create(x + 6 + line * 10, top + 6, 3, 600 - top), 1, Palette.Of(0x9A6A62).WithAlpha(130));
            // The capital juts out 14 on both sides and begins at 230, where the roof pieces end.
            if (!broken)
                canvas.FillDown(SKRect.Create(x - 14, top - 20, 72, 22), 5, Palette.Of(0xFFF0CC), Palette.Of(0xC08A72));
        }

        using var roof = new SKPaint { IsAntialias = true, Color = Palette.Of(0xE8C090) };
        Shape(canvas, roof, (100, 230), (470, 120), (520, 132), (500, 230));
        Shape(canvas, roof, (560, 230), (700, 168), (1140, 230));
    }

    /// <summary>
    /// The two sines add up to at most 1.5 times reach, so the range at 560 with reach 46 stays
    /// between 491 and 629. The factor 2.7 keeps the crests from repeating evenly.
    /// </summary>
    static void Hills(SKCanvas canvas, float y, float reach, SKColor color, float pace, float phase)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        using var path = FishPainter.Path(b =>
        {
            b.MoveTo(0, High);
            for (var x = 0; x <= Wide; x += 20)
                b.LineTo(x, y - reach * (MathF.Sin(x * pace + phase) + 0.5f * MathF.Sin(x * pace * 2.7f + phase)));
            b.LineTo(Wide, High);
            b.Close();
        });
        canvas.DrawPath(path, paint);
    }

    static void Weed(SKCanvas canvas, float x, float foot, float high, SKColor color, float phase)
    {
        using var paint = FishPainter.Line(7, color);
        using var path = FishPainter.Path(b =>
        {
            b.MoveTo(x, foot);
            // The sway grows with share, so the root holds still while the tip moves at most 12 to
            // either side.
            for (var share = 0.1f; share <= 1; share += 0.1f)
                b.LineTo(x + MathF.Sin(share * 6 + phase) * 12 * share, foot - high * share);
        });
        canvas.DrawPath(path, paint);
    }

    static void Ground(SKCanvas canvas, SKColor sand, Random chance)
    {
        using var path = FishPainter.Path(b =>
        {
            b.MoveTo(0, High);
            for (var x = 0; x <= Wide; x += 20)
                b.LineTo(x, 680 - 9 * MathF.Sin(x * 0.011f) - 5 * MathF.Sin(x * 0.031f));
            b.LineTo(Wide, High);
            b.Close();
        });
        // Without an outline, as it would also run along the borders of the picture.
        FishPainter.Fill(canvas, path, null, sand.Darker(0.82f), sand.Darker(0.55f));
        for (var i = 0; i < 240; i++)
            canvas.Fill(SKRect.Create(chance.Next(Wide), chance.Next(690, High), 3, 2), 1, sand.Lighter(0.4f).WithAlpha(90));
    }

    /// <summary>
    /// Grows a tree by recursion, starting upward, which is a negative angle as y grows downward.
    /// Three branches on each, four times over, make 1 + 3 + 9 + 27 + 81 = 121 branches and take
    /// 120 numbers from chance.
    /// </summary>
    static void Coral(SKCanvas canvas, float x, float foot, float size, SKColor color, Random chance)
    {
        // One paint serves the whole tree, so Grow sets width and colour anew before each line.
        using var paint = FishPainter.Line(0, default);
        Grow(x, foot, -MathF.PI / 2, size * 0.55f, size * 0.24f, 4);

        void Grow(float fromX, float fromY, float angle, float length, float width, int left)
        {
            var (toX, toY) = (fromX + MathF.Cos(angle) * length, fromY + MathF.Sin(angle) * length);
            (paint.StrokeWidth, paint.Color) = (width + 3, color.Darker(0.5f));
            // This dark line is 3 wider than the one drawn over it, which leaves a rim of 1.5 on
            // both sides.
            canvas.DrawLine(fromX, fromY, toX, toY, paint);
            (paint.StrokeWidth, paint.Color) = (width, left % 2 == 0 ? color : color.Lighter(0.2f));
            canvas.DrawLine(fromX, fromY, toX, toY, paint);
            if (left == 0)
                return;
            foreach (var turn in (float[])[-0.55f, 0.1f, 0.6f])
                Grow(toX, toY, angle + turn + (chance.NextSingle() - 0.5f) * 0.3f, length * 0.68f, width * 0.7f, left - 1);
        }
    }

    /// <summary>
    /// Joins the points in order and closes them into a polygon; at least one is needed to start
    /// the path.
    /// </summary>
    static void Shape(SKCanvas canvas, SKPaint paint, params ReadOnlySpan<(float X, float Y)> points)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0].X, points[0].Y);
        foreach (var (x, y) in points[1..])
            builder.LineTo(x, y);
        builder.Close();
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }
}
