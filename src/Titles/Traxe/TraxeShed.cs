/*
 * Paints the two backdrops of the express, one for the base game and one for free games, and the
 * strip of land that slides across the second. Picture chooses between Inside and Outside, and
 * each of these lays its scene down from back to front, so the order of the calls decides what
 * covers what. Inside gives one set of lamps to the wall, which tints its bricks by them, and then
 * paints the same lamps as light. Beam and Engine both start from the point Light, which keeps the
 * glow on the engine's lamp. The random numbers have fixed seeds, so a picture comes out alike
 * each time it is painted.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The engine shed around the machine at night, with an engine under steam; and the land that races past once its doors
/// are open.
/// </summary>
static class TraxeShed
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Fire = Palette.Of(0xFF7A1E),
        Moon = Palette.Of(0x8AA8D8);

    /// <summary>The lamp of the engine beside the machine.</summary>
    static readonly SKPoint Light = new(1184, 430);

    /// <summary>
    /// The name given to Look.Get holds the flag, so that the two scenes do not go by the same
    /// name.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Traxe shed {isFreeGame}", () => new Sprite(Width, Height, isFreeGame ? Outside : Inside));

    /// <summary>Hills, poles and lights, as wide as the screen; it runs past again and again.</summary>
    public static Sprite Land => Look.Get("Traxe land", static () => new Sprite(Width, 420, static canvas =>
            {
                var chance = new Random(9);
                // The far ridge comes first and the near one covers its foot. The waves reach 0.7
                // of the second number, so the first ridge stays between 78 and 162 and the second
                // between 155 and 225. The first number also shifts the phase, which keeps the two
                // from rising together.
                foreach (var (y, high, color) in (ReadOnlySpan<(float, float, uint)>)[(120, 60, 0x24304A), (190, 50, 0x1A2238)])
                {
                    using var builder = new SKPathBuilder();
                    // The outline starts and ends at the bottom edge, 420, so that closing it
                    // fills the hill downwards. Steps of 8 meet the width exactly (160 × 8 =
                    // 1280), which puts the last point on the seam.
                    builder.MoveTo(0, 420);
                    // Whole waves only, so that one end fits the other.
                    for (var x = 0f; x <= Width; x += 8)
                        builder.LineTo(
                            x,
                            y + high * (MathF.Sin(x / Width * MathF.Tau * 3 + y) * 0.5f + MathF.Sin(x / Width * MathF.Tau * 7) * 0.2f)
                        );
                    builder.LineTo(Width, 420);
                    builder.Close();
                    using var path = builder.Detach();
                    canvas.FillPath(path, Palette.Of(color).Lighter(0.12f), Palette.Of(color), Palette.Of(0x0C1018));
                }

                // The middle of a light lies between 40 and 1240, so its 28 wide glow stays clear
                // of both ends and is not cut at the seam.
                for (var i = 0; i < 26; i++)
                {
                    var (x, y) = (40 + chance.NextSingle() * 1200, 200 + chance.NextSingle() * 130);
                    canvas.Glow(SKRect.Create(x - 14, y - 2, 28, 5), 2, Palette.Of(0xFFC46A).WithAlpha(200), 3);
                }

                // The poles stand at 80, 400, 720 and 1040. As 1280 is four times 320, the spacing
                // goes on unbroken from one strip to the next.
                for (var x = 80f; x < Width; x += 320)
                {
                    canvas.FillDown(SKRect.Create(x - 4, 20, 8, 400), 0, Palette.Of(0x3A3430), Palette.Of(0x14120E));
                    canvas.Fill(SKRect.Create(x - 26, 40, 52, 6), 2, Palette.Of(0x2E2824));
                    // Each pole hangs its wire to both sides, even past the edges: the first
                    // starts at -240 and the last ends at 1360. So the wire leaves one end at the
                    // height at which it enters the other.
                    canvas.Stroke($"M{x - 320} 44 Q{x - 160} 84 {x} 44 Q{x + 160} 84 {x + 320} 44", Palette.Of(0x0A0C10), 2);
                }
            }));

    static void Inside(SKCanvas canvas)
    {
        Lamp[] lamps = [new(96, 424, 520, Fire), new(1206, 300, 360, Palette.Of(0x8A6E40)), new(640, 60, 640, Moon)];
        // The wall must come first because it clears the whole canvas. The floor comes after the
        // boiler and hides what hangs below 590, and the engine stands in front of its own glow.
        Wall(canvas, lamps);
        Roof(canvas);
        foreach (var lamp in lamps)
            lamp.Paint(canvas, 66, isDark: true);
        Boiler(canvas);
        Floor(canvas, Palette.Of(0x4A423C));
        Beam(canvas);
        Engine(canvas);
    }

    static void Outside(SKCanvas canvas)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            Palette.Of(0x0E1630),
            Palette.Of(0x2A3C70),
            Palette.Of(0xC86A3A),
            Palette.Of(0x3A2430)
        );
        // Each star takes three numbers in a fixed order, for x, y and alpha. One draw more or
        // less would move the stars that follow.
        var chance = new Random(4);
        for (var i = 0; i < 150; i++)
            canvas.Fill(
                SKRect.Create(chance.NextSingle() * Width, 60 + chance.NextSingle() * 280, 2, 2),
                1,
                SKColors.White.WithAlpha((byte)chance.Next(60, 230))
            );
        new Lamp(1180, 176, 260, Moon).Paint(canvas, 160);
        // The disc has its middle at 1142 + 38 = 1180 and 138 + 38 = 176, the same point as the
        // lamp above; move both together.
        canvas.FillDown(SKRect.Create(1142, 138, 76, 76), 38, SKColors.White, Palette.Of(0xD8E4FF));
        new Lamp(640, 620, 900, Fire).Paint(canvas, 80);
        // The land covers it in the middle; where the screen goes on, it is all there is of it.
        canvas.FillDown(SKRect.Create(0, 440, Width, Height - 440), 0, Palette.Of(0x1A2238), Palette.Of(0x0C1018), Palette.Of(0x0C1018));
    }

    /// <summary>Bricks up to the windows, and the night behind them.</summary>
    static void Wall(SKCanvas canvas, Lamp[] lamps)
    {
        var chance = new Random(2);
        // This colour stays visible as the mortar: a brick is 50 by 20 in a space of 52 by 22.
        canvas.Clear(Palette.Of(0x0C0E12));
        // Odd rows start at -26, half a brick to the left, so the joints are staggered and the
        // left edge has no gap.
        for (var row = 0; row * 22 < Height; row++)
        for (var x = row % 2 * -26f; x < Width; x += 52)
        {
            // The light is taken once, at the middle of the brick, so a brick has one tone and the
            // falloff goes in steps from brick to brick.
            var color = Lamp.Light(Palette.Of(0x6A707C).Darker(0.8f + chance.NextSingle() * 0.2f), x + 26, row * 22 + 11, 0.28f, lamps);
            canvas.FillDown(SKRect.Create(x + 1, row * 22 + 1, 50, 20), 2, color.Lighter(0.05f), color.Darker(0.75f));
        }

        foreach (var x in (float[])[34, 1090, 1180])
        {
            canvas.Shape($"M{x} 300 V166 C{x} 120 {x + 72} 120 {x + 72} 166 V300 Z", Palette.Of(0x3A5690), Palette.Of(0x1A2648));
            // The bars stand at 0, 24, 48 and 72, so the first and last form the sides of the
            // window, which is 72 wide.
            for (var bar = 0; bar < 4; bar++)
                canvas.Stroke($"M{x + bar * 24} 132 V300", TraxeSymbols.Oil, 4);
            for (var y = 170; y < 300; y += 40)
                canvas.Stroke($"M{x} {y} h72", TraxeSymbols.Oil, 4);
        }
    }

    static void Roof(SKCanvas canvas)
    {
        // The last colour has no alpha, so the dark of the roof runs out into the wall without an
        // edge at 136.
        canvas.FillDown(SKRect.Create(Width, 136), 0, Palette.Of(0x0A0B0E), Palette.Of(0x16181E), Palette.Of(0x16181E).WithAlpha(0));
        canvas.FillDown(SKRect.Create(0, 116, Width, 9), 0, Palette.Of(0x4A525E), TraxeSymbols.Oil);
        // A strut goes 30 up and 30 down again, 60 in all, which is the step of the loop; the
        // struts therefore join into one zigzag.
        for (var x = 0; x < Width; x += 60)
            canvas.Stroke($"M{x} 118 l30 -40 l30 40", Palette.Of(0x363C46), 5);
    }

    /// <summary>The side of an engine, cut off by the screen, with its fire door open.</summary>
    static void Boiler(SKCanvas canvas)
    {
        canvas.Shape(
            "M-60 190 H96 C190 200 214 320 214 424 C214 530 190 640 96 650 H-60 Z",
            Palette.Of(0x8A94A4),
            Palette.Of(0x3C444E),
            Palette.Of(0x14161A)
        );
        // The rivets follow the right half of an ellipse around (88, 420), from -78 degrees to -78
        // + 14 × 11.2 = 78.8. The left half would lie off the screen or under the fire door.
        for (var i = 0; i < 15; i++)
        {
            var (sin, cos) = MathF.SinCos((-78 + i * 11.2f) * MathF.PI / 180);
            canvas.Ball(88 + 110 * cos, 420 + 212 * sin, 5, Palette.Of(0xA8B2C0));
        }

        canvas.Glow(SKRect.Create(6, 336, 180, 180), 90, Fire.WithAlpha(220), 26);
        canvas.FillDown(SKRect.Create(16, 346, 160, 160), 80, Palette.Of(0xB8C2D0), Palette.Of(0x3A424C));
        canvas.FillDown(SKRect.Create(30, 360, 132, 132), 66, Palette.Of(0x5A0E08), Palette.Of(0xFF8A1E), Palette.Of(0xFFD84A));
        // The clip holds the flames inside the round opening, whose radius of 66 is half its 132.
        // It has to be lifted again before the coal, which lies outside the door.
        canvas.Save();
        using (var door = new SKRoundRect(SKRect.Create(30, 360, 132, 132), 66))
            canvas.ClipRoundRect(door, antialias: true);
        canvas.Fire(96, 498, 140, 118, 3);
        canvas.Restore();
        // The product is taken modulo 130 before 14 is added, so i = 3 gives 159 % 130 + 14 = 43.
        // The lumps are thus scattered between 14 and 143, and each lies a little lower than the
        // one before and over it.
        for (var i = 0; i < 15; i++)
            canvas.Rock(SKRect.Create(14 + i * 53 % 130, 540 + i * 2.4f, 34, 25), Palette.Of(0x3A404C), i, sun: 1);
    }

    /// <summary>It has come head on out of the dark, and stands across the rails of the others.</summary>
    static void Engine(SKCanvas canvas)
    {
        const float size = 1.3f;
        canvas.Glow(SKRect.Create(Light.X - 104, 584, 208, 26), 13, SKColors.Black.WithAlpha(170), 9);
        // Locomotive paints its lamp 45 above its own middle. At this size that is 58.5, so the
        // middle goes to 430 + 58.5 = 488.5 and the lamp lands on Light.
        canvas.Thing(Light.X, Light.Y + 45 * size, size, 0, TraxeSymbols.Oil, static c =>
        {
            // The driver's cab behind the boiler, and the wheels below the buffers.
            c.Shape("M-62 44 V-52 C-60 -72 -30 -80 0 -80 C30 -80 60 -72 62 -52 V44 Z", Palette.Of(0x4A5460), Palette.Of(0x1A1E24));
            c.Shape(
                "M-70 -50 C-62 -78 -30 -88 0 -88 C30 -88 62 -78 70 -50 C40 -66 -40 -66 -70 -50 Z",
                Palette.Of(0x8A94A4),
                Palette.Of(0x3C444E)
            );
            c.Twice(static s =>
            {
                s.FillDown(SKRect.Create(37, -46, 18, 24), 4, Palette.Of(0xFFE9A0), Palette.Of(0xF08A2E));
                s.FillDown(SKRect.Create(36, 46, 17, 34), 5, Palette.Of(0x8A94A4), Palette.Of(0x2A3038));
                s.FillDown(SKRect.Create(33, 46, 5, 36), 2, Palette.Of(0xE0E8F4), Palette.Of(0x6A7480));
            });
            // The engine goes on last, because its beam and buffers have to hide the tops of the
            // wheels, which start at 46.
            TraxeSymbols.Locomotive(c);
        });
    }

    static void Beam(SKCanvas canvas)
    {
        // The gradient reaches zero alpha at 210, the radius of the circle drawn below, so the
        // light has no rim. Plus adds it to what is there instead of covering it.
        using var shader = SKShader.CreateRadialGradient(
            Light,
            210,
            [Palette.Of(0xFFF0B0).WithAlpha(120), Palette.Of(0xFFD88A).WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Plus };
        canvas.DrawCircle(Light, 210, paint);
    }

    static void Floor(SKCanvas canvas, SKColor gravel)
    {
        canvas.FillDown(SKRect.Create(0, 590, Width, 130), 0, gravel, gravel.Darker(0.4f));
        for (var x = -20; x < Width; x += 46)
            canvas.FillDown(SKRect.Create(x, 598, 28, 12), 2, Palette.Of(0x6A4A30), Palette.Of(0x2E1E12));
        // The rail is painted after the sleepers, whose upper edge at 598 it crosses, so it lies
        // on top of them.
        canvas.FillDown(SKRect.Create(0, 594, Width, 6), 0, Palette.Of(0xE0E8F4), Palette.Of(0x5A6470));
    }
}
