/*
 * Paints the still room behind the reels on a 1280 by 720 canvas, by day or by night, and supplies
 * the striped sprite for the wall poles. Picture hands its flag to Paint, which works from back to
 * front: wall, tiles and floor, then either window, mirror and sunbeam or two gas lamps, and after
 * them the pole mounts. The stripes are not part of that picture. GlavinTitle hangs them at the
 * same Poles with the same PoleSize, which keeps the moving stripes between their painted mounts.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The barber's shop around the machine: in the morning sun, and at night with the gas lit for the quartet.</summary>
static class GlavinShop
{
    /// <summary>Where poles turn on the wall, from the middle of the screen.</summary>
    public static readonly Vector2[] Poles = [new(-590, 66), new(590, 66)];

    /// <summary>
    /// The opening through which stripes show. Mounts, stripes and the scene objects in
    /// GlavinTitle.Build all take their measure from it.
    /// </summary>
    public static readonly Vector2 PoleSize = new(44, 225);

    const float Width = 1280,
        Height = 720;

    static readonly SKColor Gold = Palette.Of(0xE8A83A);

    /// <summary>
    /// Free games mean night. The flag is part of the name, so the two pictures are kept apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Glavin shop {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>Stripes that run up a pole; one turn longer than it, so that they can run.</summary>
    public static Sprite Stripes =>
        Look.Get("Glavin stripes", static () =>
            new Sprite(PoleSize.X, PoleSize.Y + GlavinSymbols.Turn, static canvas =>
                GlavinSymbols.Pole(canvas, SKRect.Create(PoleSize.X, PoleSize.Y + GlavinSymbols.Turn), isGold: false)
            )
        );

    /// <summary>A wall of white tiles with dark joints.</summary>
    public static void Tiles(SKCanvas canvas, SKRect area, float size, SKColor glaze)
    {
        canvas.Fill(area, 0, Palette.Of(0x9AA4B4));
        // The fixed seed gives the same scatter of shades at each painting; the factor runs from
        // 0.93 to just under 1.
        var chance = new Random(8);
        for (var y = area.Top; y < area.Bottom; y += size)
        for (var x = area.Left; x < area.Right; x += size)
        {
            var color = glaze.Darker(0.93f + chance.NextSingle() * 0.07f);
            // Leaves 0.7 of joint on each side, so 1.4 between neighbours. The last column and row
            // are cut to the area: at width 1280 and size 34, the 38th tile starts at 1258 and is
            // 22 - 1.4 = 20.6 wide.
            var tile = SKRect.Create(x + 0.7f, y + 0.7f, Math.Min(size, area.Right - x) - 1.4f, Math.Min(size, area.Bottom - y) - 1.4f);
            canvas.FillDown(tile, 2, color.Lighter(0.5f), color, color.Darker(0.88f));
        }
    }

    static void Paint(SKCanvas canvas, bool isNight)
    {
        var wall = isNight ? Palette.Of(0x2A4A82) : Palette.Of(0x9AB4D0);
        canvas.FillDown(SKRect.Create(Width, Height), 0, wall.Darker(0.55f), wall, wall.Lighter(0.12f));
        for (var x = 0; x < Width; x += 40)
            canvas.FillDown(
                SKRect.Create(x, 0, 18, 430),
                0,
                SKColors.White.WithAlpha(isNight ? (byte)10 : (byte)34),
                SKColors.White.WithAlpha(isNight ? (byte)14 : (byte)50)
            );
        Tiles(canvas, SKRect.Create(0, 430, Width, 170), 34, isNight ? Palette.Of(0xB8A898) : Palette.Of(0xF0EAE0));
        canvas.FillDown(SKRect.Create(0, 420, Width, 12), 0, SKColors.White, Palette.Of(0x8A9AB0));
        // x / 34 is the number of the tile column, so the colours change at the joints. The band
        // ends at 464, just where the first row of tiles (430 to 464) does.
        for (var x = 0; x < Width; x += 34)
            canvas.Fill(SKRect.Create(x, 452, 34, 12), 0, x / 34 % 2 == 0 ? GlavinSymbols.Red : GlavinSymbols.Navy);
        Floor(canvas);
        if (isNight)
            foreach (var x in (float[])[120, Width - 120])
                Gas(canvas, x);
        else
        {
            Window(canvas);
            Mirror(canvas);
            // The beam comes after the window so that its light lies over it. It fades out towards
            // the lower right, and the blur takes the hard edge off the slanted shape.
            using var beam = SKShader.CreateLinearGradient(
                new SKPoint(0, 100),
                new SKPoint(760, 560),
                [Palette.Of(0xFFE8A8).WithAlpha(95), Palette.Of(0xFFE8A8).WithAlpha(0)],
                SKShaderTileMode.Clamp
            );
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 16);
            using var paint = new SKPaint { Shader = beam, MaskFilter = soft };
            using var path = SKPath.ParseSvgPathData("M0 120 L200 120 L900 720 L300 720 Z");
            canvas.DrawPath(path, paint);
        }

        // Poles count from the middle with y upwards, the canvas from the top left with y
        // downwards, hence the minus before pole.Y. The left one becomes x = 640 - 590 - 22 = 28
        // and y = 360 - 66 - 112.5 = 181.5.
        foreach (var pole in Poles)
            GlavinSymbols.Mount(
                canvas,
                SKRect.Create(Width / 2 + pole.X - PoleSize.X / 2, Height / 2 - pole.Y - PoleSize.Y / 2, PoleSize.X, PoleSize.Y)
            );
        canvas.FillDown(
            SKRect.Create(Width, 140),
            0,
            GlavinSymbols.Navy,
            GlavinSymbols.Navy.WithAlpha(210),
            GlavinSymbols.Navy.WithAlpha(0)
        );
    }

    /// <summary>Black and white, running away from the player.</summary>
    static void Floor(SKCanvas canvas)
    {
        canvas.Fill(SKRect.Create(0, 596, Width, 130), 0, Palette.Of(0xF0ECE4));
        for (var row = 0; row < 4; row++)
        {
            // Rows grow towards the player: 596 to 617, 617 to 656, 656 to 713, 713 to 788, the
            // last running off the picture. One row's foot equals the next one's top, so no gap
            // opens between them.
            float top = 596 + row * row * 9 + row * 12,
                foot = 596 + (row + 1) * (row + 1) * 9 + (row + 1) * 12;
            for (var column = -14; column < 14; column++)
                if ((column + row) % 2 == 0)
                {
                    // The x of a column's edge at height y. Edges spread from the middle as y
                    // grows; at the back, edge -14 lies at 640 - 14 * 56 = -144, already outside
                    // the picture, so the columns fill its whole width.
                    float At(int edge, float y) => Width / 2 + edge * (56 + (y - 596) * 0.5f);
                    // Path data needs a point in its decimals, whatever the culture of the
                    // machine.
                    canvas.Shape(
                        FormattableString.Invariant(
                            $"M{At(column, top)} {top} L{At(column + 1, top)} {top} L{At(column + 1, foot)} {foot} L{At(column, foot)} {foot} Z"
                        ),
                        GlavinSymbols.Navy,
                        Palette.Of(0x0C1830)
                    );
                }
        }
    }

    static void Window(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(88, 122, 150, 300), 8, Palette.Of(0x2A4A7A), GlavinSymbols.Navy);
        canvas.FillDown(SKRect.Create(98, 132, 130, 280), 4, Palette.Of(0xCDE8FF), Palette.Of(0xFFF8E0), Palette.Of(0xFFE0A8));
        // Roofs outside, closed along the lower edge of the glass: the steps add up to x = 228 and
        // y = 412, its lower right corner, and h-130 leads back to x = 98.
        canvas.Shape("M98 300 h30 v-40 h26 v22 h30 v-52 h44 v182 h-130 Z", Palette.Of(0xB8C8DC).WithAlpha(200), Palette.Of(0xE0C8A8));
        canvas.Stroke("M163 132 V412 M98 270 H228", GlavinSymbols.Navy, 7);
        canvas.GoldText("CUT", 129, 204, 25);
    }

    static void Mirror(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(1052, 128, 132, 216), 62, Palette.Of(0xFFF0B0), Gold, Palette.Of(0x8A5412));
        canvas.FillDown(SKRect.Create(1062, 138, 112, 196), 54, Palette.Of(0xF8FCFF), Palette.Of(0xA8C8E4), Palette.Of(0x7A9AC0));
        canvas.Shape("M1080 300 L1150 160 L1166 172 L1100 320 Z", SKColors.White.WithAlpha(130), SKColors.White.WithAlpha(60));
        canvas.FillDown(SKRect.Create(1040, 392, 156, 12), 3, Palette.Of(0xC88A4A), Palette.Of(0x6A3A18));
        foreach (
            var (x, high, color) in (ReadOnlySpan<(float, float, uint)>)
                [(1086, 42, 0x3AA86A), (1112, 54, 0xD8323A), (1140, 36, 0xE8A83A), (1164, 48, 0x3A7AD8)]
        )
        {
            // The neck is painted first and reaches 4 into the body, which then covers the join.
            // Bodies end at 392, the top of the shelf, whatever their height.
            canvas.FillDown(SKRect.Create(x - 4, 392 - high - 12, 8, 16), 2, Palette.Of(0xE8D0A0), Palette.Of(0x8A6030));
            canvas.FillDown(
                SKRect.Create(x - 10, 392 - high, 20, high),
                6,
                Palette.Of(color).Lighter(0.5f),
                Palette.Of(color),
                Palette.Of(color).Darker(0.5f)
            );
        }
    }

    static void Gas(SKCanvas canvas, float x)
    {
        new Lamp(x, 210, 330, Palette.Of(0xFFB85A)).Paint(canvas, 150, isDark: true);
        // The pipe ends at 250, the lower edge of the collar that is painted last and hides where
        // pipe and flame meet.
        canvas.Stroke($"M{x} 290 V250", Gold, 7);
        canvas.Glow(SKRect.Create(x - 26, 176, 52, 70), 26, Palette.Of(0xFFE8A0), 10);
        canvas.FillDown(SKRect.Create(x - 20, 180, 40, 62), 19, SKColors.White, Palette.Of(0xFFE8A0), Palette.Of(0xFFA83A));
        canvas.FillDown(SKRect.Create(x - 16, 238, 32, 12), 4, Palette.Of(0xFFF0B0), Palette.Of(0x8A5412));
    }
}
