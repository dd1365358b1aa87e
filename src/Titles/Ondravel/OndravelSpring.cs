/*
 * Draws the scenery in code with SkiaSharp. Picture hands out the backdrop by day or in gold,
 * which Paint builds from far to near, so that what comes later covers what came before.
 * PaintPicture sets the golden backdrop behind the pig and his coins, for a picture of any size,
 * and AddSteam adds moving steam to a scene. Scattered things come from Random with fixed seeds,
 * so a picture looks the same whenever it is painted.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The spring around the machine: at noon, and when the pool has turned to gold.</summary>
static class OndravelSpring
{
    /// <summary>
    /// Water is the height of the waterline, counted from the top; the pool fills the 268 below it.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Water = 452;

    /// <summary>
    /// The name carries the flag, "Ondravel spring True" or "Ondravel spring False", so that the
    /// two pictures are never taken for each other.
    /// </summary>
    public static Sprite Picture(bool isGolden) =>
        Look.Get($"Ondravel spring {isGolden}", () => new Sprite(Width, Height, canvas => Paint(canvas, isGolden)));

    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(true), width, height, 0.05f);
        // The backdrop needs the real width and height, so it comes before this; the numbers that
        // follow are centred on 0 and fit any size.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-86, -86, 172, 172), 86, Palette.Of(0xFFF0B0).WithAlpha(220), 26);
        var chance = new Random(2);
        // The heights grow with i, from about 70 to 120, so nearer coins mostly lie over farther
        // ones.
        for (var i = 0; i < 80; i++)
            OndravelSymbols.Lying(
                canvas,
                chance.NextSingle() * 230 - 115,
                70 + i * 0.5f + chance.NextSingle() * 10,
                14,
                chance.Next(-20, 21)
            );
        // The pig goes between two layers of coins: he hides part of the heap, and the row of 22
        // after him, at heights 100 to 116, covers his lower edge at 102.
        using var paint = new SKPaint();
        OndravelSymbols.Pig(Ondravel_Status.Sing).Draw(canvas, SKRect.Create(-118, -112, 236, 214), paint);
        for (var i = 0; i < 22; i++)
            OndravelSymbols.Lying(canvas, -104 + i * 10, 100 + i * 7 % 5 * 4, 15, i * 37 % 40 - 20);
    }

    /// <summary>It rises behind the machine.</summary>
    public static void AddSteam(SceneObject scene)
    {
        foreach (var side in (int[])[-1, 1])
        {
            var steam = scene.Child("Steam").At(side * 520, -130);
            // Right after the scene's first child, which stays behind the steam. The second cloud
            // takes the same place and moves the first one up, so the scene needs its backdrop
            // before this is called.
            steam.SiblingIndex = 1;
            steam
                .Add(
                    new Burst(
                        new BurstStyle
                        {
                            Sprite = Look.Light,
                            Colors = [SKColors.White.WithAlpha(70)],
                            Size = 150,
                            Life = 5.5f,
                            Speed = 46,
                            Angle = 90,
                            Spread = 26,
                            Gravity = 4,
                            Spin = 0.05f,
                            Area = new(210, 30),
                        }
                    )
                )
                .Stream(3.2f);
        }
    }

    static void Paint(SKCanvas canvas, bool isGolden)
    {
        // One sequence serves glints, coins and mist in turn, so a draw added early moves whatever
        // is scattered after it. The glints come before the golden coins and lie alike in both
        // pictures; the mist does not.
        var chance = new Random(17);
        canvas.FillDown(
            SKRect.Create(Width, Water + 10),
            0,
            Palette.Of(isGolden ? 0xFF8A5Au : 0x7AD8E0u),
            Palette.Of(isGolden ? 0xFFC87Au : 0xFFD8C8u),
            Palette.Of(0xFFF4DC)
        );
        canvas.Glow(SKRect.Create(Width / 2 - 110, 10, 220, 220), 110, Palette.Of(0xFFFBE0), 50);
        canvas.Rays(Width / 2, 110, 22, 900, 0.06f, SKColors.White.WithAlpha(80));

        // Far: wooded slopes.
        foreach (var (row, color) in (ReadOnlySpan<(int, uint)>)[(0, 0xE8B0B4), (1, 0xC87A88), (2, 0xA04E62)])
        {
            // The two waves move a ridge by 60 at most, so even the lowest, around 394, stays
            // above the base at 462. The row also shifts the waves, or the ridges would run
            // parallel.
            using var builder = new SKPathBuilder();
            builder.MoveTo(0, Water + 10);
            for (var x = 0; x <= 1280; x += 40)
                builder.LineTo(x, 290 + row * 52 - MathF.Sin(x * 0.006f + row * 2.1f) * 44 - MathF.Sin(x * 0.017f + row) * 16);
            builder.LineTo(Width, Water + 10);
            builder.Close();
            using var path = builder.Detach();
            using var shader = Brushes.Downward(
                SKRect.Create(0, 240 + row * 50, Width, 200),
                Palette.Of(color),
                Palette.Of(color).Lighter(0.4f)
            );
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            canvas.DrawPath(path, paint);
        }

        foreach (var side in (int[])[1, -1])
        {
            canvas.Save();
            // Mirrors the right-hand house: x becomes 1280 - x, so its origin at 96 lands at 1184.
            // The move must come before the scaling, or it would be mirrored too and the house
            // would leave the picture.
            if (side < 0)
                canvas.Translate(Width, 0);
            canvas.Scale(side, 1);
            Bathhouse(canvas);
            canvas.Restore();
        }

        // Starts 10 above the lower edge of sky, slopes and houses, and so hides where they end.
        canvas.FillDown(
            SKRect.Create(0, Water, Width, Height - Water),
            0,
            Palette.Of(isGolden ? 0xFFE88Au : 0x8AF0E4u),
            Palette.Of(isGolden ? 0xF8B42Au : 0x2EC0B0u),
            Palette.Of(isGolden ? 0xA8600Eu : 0x0E6A70u)
        );
        for (var i = 0; i < 120; i++)
        {
            var y = Water + 8 + chance.NextSingle() * 250;
            // Wider towards the viewer: about 14 near the waterline and 62 at the bottom.
            canvas.Fill(
                SKRect.Create(chance.NextSingle() * Width, y, 12 + (y - Water) * 0.2f, 2.4f),
                1,
                SKColors.White.WithAlpha((byte)chance.Next(50, 170))
            );
        }

        if (isGolden)
            for (var i = 0; i < 150; i++)
            {
                // Only the outer 290 on either side get coins; the middle stays empty.
                var (x, y) = (
                    chance.NextSingle() < 0.5f ? chance.NextSingle() * 290 : Width - chance.NextSingle() * 290,
                    Water + 20 + chance.NextSingle() * 230
                );
                OndravelSymbols.Lying(canvas, x, y, 6 + (y - Water) * 0.05f, chance.Next(-25, 26));
            }

        // Near: the stones at the pool's edge, cut off by the screen's.
        foreach (
            var (x, y, size, color) in (ReadOnlySpan<(float, float, float, uint)>)
                [
                    (-6, 640, 78, 0x6A5A70),
                    (104, 690, 66, 0x8A7484),
                    (206, 716, 54, 0x5E5068),
                    (20, 556, 36, 0x9A8090),
                    (1288, 646, 82, 0x6A5A70),
                    (1176, 696, 64, 0x8A7484),
                    (1072, 720, 54, 0x5E5068),
                    (1262, 556, 38, 0x9A8090),
                ]
        )
            canvas.Rock(SKRect.Create(x - size, y - size * 0.8f, size * 2, size * 1.6f), Palette.Of(color), (int)size + (int)x);
        if (!isGolden) // where the bank stands
        {
            // Reaches 12 beyond the stone on both sides, where it still shows once the stone is
            // drawn over it.
            canvas.Glow(SKRect.Create(1052, 604, 216, 30), 15, SKColors.White.WithAlpha(120), 8);
            canvas.Rock(SKRect.Create(1064, 580, 192, 66), Palette.Of(0x8A7484), 4);
        }

        // Last, because it veils the waterline: the patches start between 382 and 492, around 452.
        for (var i = 0; i < 26; i++)
            canvas.Glow(
                SKRect.Create(chance.NextSingle() * Width - 70, Water - 70 + chance.NextSingle() * 110, 160, 46),
                23,
                SKColors.White.WithAlpha(50),
                20
            );
    }

    /// <summary>Middle: with its curtain at the door, and a lantern.</summary>
    static void Bathhouse(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(96, 318);
        canvas.FillDown(SKRect.Create(-84, 10, 178, 134), 2, Palette.Of(0xFFF0D8), Palette.Of(0xE0B890));
        foreach (var x in (int[])[-84, -20, 40, 86])
            canvas.FillDown(SKRect.Create(x, 10, 9, 134), 1, Palette.Of(0x9A5A3A), Palette.Of(0x5A2A1E));
        canvas.Fill(SKRect.Create(-11, 46, 51, 98), 0, Palette.Of(0x6A3030));
        // Strips 16 wide at steps of 17 let a thin line of the dark doorway through, and end at 84
        // to leave it open below.
        foreach (var i in (int[])[0, 1, 2])
            canvas.FillDown(SKRect.Create(-11 + i * 17, 44, 16, 40), 1, Palette.Of(0x2EC0B0), Palette.Of(0x127A78));
        canvas.Shape(
            "M-116 18 C-80 8 -52 -22 -44 -40 L58 -40 C66 -22 94 8 130 18 L122 28 L-108 28 Z",
            Palette.Of(0xA8586A),
            Palette.Of(0x5E2436)
        );
        // The ribs fan out from the ridge around the roof's middle, 7. The lower end is rounded,
        // -81.2 to -81, so no decimal comma of some culture can get into the path.
        for (var i = -7; i <= 7; i++)
            canvas.Stroke($"M{7 + i * 6} -38 L{7 + i * 12.6f:0} 22", Palette.Of(0x4A1A2A).WithAlpha(120), 2);
        canvas.Fill(SKRect.Create(-50, -46, 114, 9), 4, Palette.Of(0x4A1A2A));
        canvas.FillDown(SKRect.Create(-64, 40, 30, 40), 13, Palette.Of(0xFFF0B0), Palette.Of(0xF07A4A));
        canvas.Fill(SKRect.Create(-58, 36, 18, 5), 1, Palette.Of(0x4A1A2A));
        canvas.Restore();
    }
}
