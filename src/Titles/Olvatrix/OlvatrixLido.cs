/*
 * Draws the scenery of this title in code: the whole lido by day or by night, the diver, the water
 * that fills a reel, the pane over a reel and the drops of a splash. Each sprite is asked of
 * Look.Get by a name and a recipe, so whatever changes a picture belongs in its name. Picture
 * leads to Paint, which lays the scene from back to front with Trees, Parasols, Pool, Tower and
 * Beam; their order decides what covers what. Random numbers start from fixed seeds, so the scene
 * comes out alike each time.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The pool and its tower: at noon, and in the evening under floodlights.</summary>
static class OlvatrixLido
{
    /// <summary>
    /// Edge is the height of the pool's far rim, with y growing downwards. Some sizes are written
    /// out as numbers, such as 1280 and the pool's depth of 200 (720 - 520), and have to change
    /// along with these.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Edge = 520;

    /// <summary>
    /// Drop is a property, so it can be read here although it is declared further down; a static
    /// field below would still be null.
    /// </summary>
    public static readonly BurstStyle Splash = new()
    {
        Sprite = Drop,
        Size = 20,
        Life = 0.9f,
        Speed = 420,
        Spread = 60,
        Gravity = -1100,
        Spin = 0.2f,
        Colors = [SKColors.White, Palette.Of(0xBFE9FF), Palette.Of(0x8AD4FA)],
    };

    static Sprite Drop => Look.Get("Olvatrix drop", static () => new Sprite(28, 28, static canvas =>
            {
                canvas.Ball(14, 16, 10, Palette.Of(0x8AD4FA));
                canvas.Fill(SKRect.Create(9, 9, 6, 5), 3, SKColors.White);
            }));

    /// <summary>
    /// A free game gets the evening. The flag is part of the name, which keeps the two pictures
    /// apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Olvatrix lido {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>
    /// The rim takes the diver's own drawing for its outline and goes first, so that the figure
    /// lies on top of it.
    /// </summary>
    public static Sprite Jumper => Look.Get("Olvatrix diver", static () => Painting.Small(150, static canvas =>
            {
                canvas.Rim(OlvatrixSymbols.Deep, OlvatrixSymbols.Diver);
                OlvatrixSymbols.Diver(canvas);
            }));

    /// <summary>As tall as a reel, with its surface on top.</summary>
    public static Sprite Column =>
        Look.Get("Olvatrix water", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3.3f, static canvas =>
            {
                // Worked out again because a static lambda can't capture; it has to match the size
                // given to the sprite.
                var (width, height) = (SlotTheme.Cell.X, SlotTheme.Cell.Y * 3.3f);
                // Bubbles may start right at the side and be 12 wide, so they are cut off at the
                // sprite's border.
                canvas.ClipRect(SKRect.Create(width, height));
                // A wave from 34 on the left to 26 on the right, closed down to the bottom.
                // Invariant text matters in the paths: under a culture with decimal commas, 12.5
                // would be read as two numbers.
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M0 34 C{width * 0.2f} 4 {width * 0.3f} 4 {width * 0.5f} 30 C{width * 0.7f} 54 {width * 0.8f} 10 {width} 26 V{height} H0 Z"
                    ),
                    Palette.Of(0xD8F6FF).WithAlpha(245),
                    Palette.Of(0x5AC8F8).WithAlpha(240),
                    Palette.Of(0x1A7AC8).WithAlpha(245)
                );
                var chance = new Random(3);
                for (var i = 0; i < 34; i++)
                {
                    // No control point of the wave lies lower than 54, so bubbles from 60 on stay
                    // under the surface.
                    var (x, y, size) = (chance.NextSingle() * width, 60 + chance.NextSingle() * (height - 70), 3 + chance.NextSingle() * 9);
                    // The size serves as the corner radius too, which is more than half the side
                    // and makes a circle.
                    canvas.Line(SKRect.Create(x, y, size, size), size, SKColors.White.WithAlpha(170), 2);
                }
            }));

    /// <summary>Lies over a reel that is wild.</summary>
    public static Sprite Pane => Look.Get("Olvatrix pane", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, static canvas =>
            {
                // Set in by 3, half of the widest plain line, so that its outer side ends just at
                // the border.
                var area = SKRect.Create(3, 3, SlotTheme.Cell.X - 6, SlotTheme.Cell.Y * 3 - 6);
                canvas.FillDown(area, 12, Palette.Of(0x2AA8E8).WithAlpha(0), Palette.Of(0x2AA8E8).WithAlpha(70));
                canvas.LineGlow(area, 12, Palette.Of(0x1A8AF0), 10, 5);
                canvas.Line(area, 12, Palette.Of(0x1A8AF0), 6);
                canvas.Line(area, 12, Palette.Of(0xBFEFFF), 2);
            }));

    static void Paint(SKCanvas canvas, bool isNight)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            isNight
                ? [Palette.Of(0x0A1E4A), Palette.Of(0x2A3A7A), Palette.Of(0xE0705A), Palette.Of(0xF8B06A)]
                : [Palette.Of(0x2A9AE8), Palette.Of(0x66CCF8), Palette.Of(0xD0F2FF), SKColors.White]
        );
        // Lamp and disc share a centre: 146 + 50 = 196 across, and 160 + 50 = 210 down by day or
        // 420 + 50 = 470 by night. The evening disc is partly hidden by the band that Trees draws
        // from 446 down.
        var sun = isNight ? Palette.Of(0xFFB060) : Palette.Of(0xFFF6C8);
        new Lamp(196, isNight ? 470 : 210, 520, sun).Paint(canvas, isNight ? (byte)150 : (byte)200);
        canvas.Glow(SKRect.Create(146, isNight ? 420 : 160, 100, 100), 50, sun, 12);
        // The rays start from the day's sun, so the evening goes without.
        if (!isNight)
            canvas.Rays(196, 210, 20, 1500, 0.05f, SKColors.White.WithAlpha(46));
        // Trees goes on drawing from this same sequence. Another number of clouds, or of draws for
        // each, would change the trees' sizes as well. Day and night draw equally often and so
        // share their shapes.
        var chance = new Random(5);
        for (var i = 0; i < 12; i++)
            canvas.Glow(
                SKRect.Create(chance.Next(1280), 190 + chance.Next(140), 90 + chance.Next(130), 16 + chance.Next(16)),
                14,
                SKColors.White.WithAlpha(isNight ? (byte)40 : (byte)150),
                9
            );
        Trees(canvas, chance, isNight);
        Parasols(canvas, isNight);
        Pool(canvas, isNight);
        Tower(canvas, isNight);
        if (isNight)
            foreach (var (x, to) in (ReadOnlySpan<(float, float)>)[(360, 60), (930, 1240), (700, 1010), (560, 260)])
                Beam(canvas, x, to);
        // The machine's name and number are written on it.
        canvas.FillDown(
            SKRect.Create(Width, 170),
            0,
            OlvatrixSymbols.Deep.WithAlpha(220),
            OlvatrixSymbols.Deep.WithAlpha(110),
            OlvatrixSymbols.Deep.WithAlpha(0)
        );
    }

    static void Trees(SKCanvas canvas, Random chance, bool isNight)
    {
        // Begins and ends outside the picture, so no gap shows at its sides.
        for (var x = -30; x < Width + 40; x += 44)
        {
            var size = 30 + chance.Next(26);
            // Larger crowns sit higher: size 30 is centred at 442, size 55 at 432. The band drawn
            // afterwards hides what hangs below 446.
            canvas.Crown(x, Edge - 66 - size * 0.4f, size, isNight ? Palette.Of(0x1E5650) : Palette.Of(0x5AB86A), x + 40);
        }

        canvas.FillDown(
            SKRect.Create(0, Edge - 74, Width, 80),
            0,
            isNight ? Palette.Of(0x3A4A6A) : Palette.Of(0xF4F8F8),
            isNight ? Palette.Of(0x5A6A8A) : Palette.Of(0xD0E0E8)
        );
    }

    static void Parasols(SKCanvas canvas, bool isNight)
    {
        foreach (var (x, color) in (ReadOnlySpan<(float, uint)>)[(1010, 0xFF7A3A), (1120, 0xFFD23A), (1232, 0x3AA8E8)])
        {
            var shade = Palette.Of(color).Darker(isNight ? 0.6f : 1);
            canvas.Stroke(FormattableString.Invariant($"M{x} 410 V{Edge}"), Palette.Of(0xE8F0F4), 5);
            // The canopy peaks at 430 - 0.75 * 50 = 392.5, so it covers the pole's top at 410.
            canvas.Shape(
                FormattableString.Invariant($"M{x - 62} 430 C{x - 50} 380 {x + 50} 380 {x + 62} 430 Z"),
                shade.Lighter(0.25f),
                shade
            );
            canvas.Shape(
                FormattableString.Invariant($"M{x - 22} 430 C{x - 18} 384 {x + 18} 384 {x + 22} 430 Z"),
                SKColors.White.WithAlpha(200),
                SKColors.White.WithAlpha(150)
            );
            canvas.FillDown(SKRect.Create(x - 46, Edge - 24, 92, 12), 5, shade.Lighter(0.4f), shade);
        }
    }

    static void Pool(SKCanvas canvas, bool isNight)
    {
        canvas.FillDown(
            SKRect.Create(0, Edge, Width, 200),
            0,
            isNight ? Palette.Of(0x2AB8D8) : Palette.Of(0x5AD0F8),
            isNight ? Palette.Of(0x0A4A8A) : Palette.Of(0x1A88D0)
        );
        // Lanes are 280 apart at the front and 147 at the rim, which gives depth. The outer ones
        // begin outside the picture, at -200 and 1480.
        for (var lane = 0; lane < 7; lane++)
            canvas.Stroke(
                FormattableString.Invariant($"M{-200 + lane * 280} {Height} L{200 + lane * 147} {Edge}"),
                Palette.Of(0xBFEFFF).WithAlpha(110),
                5
            );
        // A sequence of its own, so the ripples don't depend on clouds or trees.
        var chance = new Random(8);
        for (var i = 0; i < 90; i++)
        {
            var (x, y) = (chance.Next(1280), Edge + 8 + chance.Next(190));
            canvas.Stroke(FormattableString.Invariant($"M{x} {y} q12 -7 24 0 t24 0"), SKColors.White.WithAlpha(110), 2.5f);
        }

        // Spans 512 to 526 and comes after the water, to hide the seam where it meets the band
        // behind.
        canvas.FillDown(SKRect.Create(0, Edge - 8, Width, 14), 3, SKColors.White, Palette.Of(0xA8C0CC));
        for (var x = 0; x < Width; x += 26)
            canvas.Fill(SKRect.Create(x, Edge - 4, 13, 7), 1, Palette.Of(0x2A7AC8));
    }

    /// <summary>White concrete with a blue rail; its boards reach towards the machine.</summary>
    static void Tower(SKCanvas canvas, bool isNight)
    {
        // Light first, shade second; the rear pillar and the reflections use the second alone.
        SKColor[] concrete = isNight ? [Palette.Of(0xC8D0E8), Palette.Of(0x7A88B0)] : [SKColors.White, Palette.Of(0xC4D4DE)];
        // Reflections start at 544, and the pillars drawn next reach down to 550, so no gap is
        // left between them.
        foreach (var (x, width) in (ReadOnlySpan<(float, float)>)[(34, 34), (96, 20)])
            canvas.FillDown(SKRect.Create(x, 544, width, 70), 4, concrete[1].WithAlpha(150), concrete[1].WithAlpha(0));
        canvas.FillDown(SKRect.Create(34, 176, 34, 374), 3, concrete);
        canvas.FillDown(SKRect.Create(96, 176, 20, 374), 3, concrete[1], concrete[1].Darker(0.8f));
        // Where they stand in the water, it laps at them.
        foreach (var (x, wide) in (ReadOnlySpan<(float, float)>)[(51, 27), (106, 19)])
        {
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - wide} 549 q{wide * 0.5f} -8 {wide} -3 t{wide} 3 q{-wide * 0.5f} 9 {-wide} 7 t{-wide} -7 Z"
                ),
                SKColors.White.WithAlpha(230),
                Palette.Of(0xBFEFFF).WithAlpha(220)
            );
            canvas.Stroke(
                FormattableString.Invariant($"M{x - wide - 9} 560 q{wide * 0.5f + 5} 8 {wide + 9} 7 t{wide + 9} -7"),
                SKColors.White.WithAlpha(150),
                2.5f
            );
        }

        // The rungs run from 66 to 98 and so overlap both pillars, whose inner sides are at 68 and
        // 96, by 2.
        for (var y = 196; y < 520; y += 20)
            canvas.FillDown(SKRect.Create(66, y, 32, 5), 2, Palette.Of(0x2A7AC8), Palette.Of(0x124A8A));
        foreach (var (y, reach) in (ReadOnlySpan<(float, float)>)[(180, 214), (286, 190), (396, 168)])
        {
            canvas.FillDown(SKRect.Create(10, y, reach, 15), 4, concrete);
            canvas.FillDown(
                SKRect.Create(10, y + 13, reach, 7),
                2,
                Palette.Of(0x5A7A92).WithAlpha(170),
                Palette.Of(0x5A7A92).WithAlpha(60)
            );
            // The rail stops 44 short of the board's tip, leaving it free: with a reach of 214 the
            // board ends at 224 and the rail at 180.
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M14 {y - 36} H{reach - 34} M14 {y - 19} H{reach - 34} M16 {y} v-38 M{reach / 2} {y} v-38 M{reach - 36} {y} v-38"
                ),
                Palette.Of(0x2A7AC8),
                4.5f
            );
        }
    }

    /// <summary>
    /// Widens from 12 at the lamp to 240 at the foot, while its colour fades out along the middle
    /// line. Plus adds the light to what is already painted, so this has to come after the scenery.
    /// </summary>
    static void Beam(SKCanvas canvas, float from, float to)
    {
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(from, 150),
            new SKPoint(to, 560),
            [Palette.Of(0xFFF6D8).WithAlpha(120), Palette.Of(0xFFF6D8).WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9);
        using var paint = new SKPaint
        {
            Shader = shader,
            BlendMode = SKBlendMode.Plus,
            MaskFilter = soft,
        };
        using var path = SKPath.ParseSvgPathData(FormattableString.Invariant($"M{from - 6} 150 H{from + 6} L{to + 120} 570 H{to - 120} Z"));
        canvas.DrawPath(path, paint);
    }
}
