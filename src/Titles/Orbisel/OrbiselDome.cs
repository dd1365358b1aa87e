/*
 * Builds the hall in two states, closed or open, and the planets that turn around its centre.
 * Picture passes Paint to Look.Get under one key per state. Paint works from far to near: sky,
 * stars, stone, lamplight, the two sides, ribs, then Desk and Globe, so moving a call changes what
 * hides what. The painters share a canvas of 1280 by 720 with y growing downwards. AddPlanets
 * stands apart and adds scene children around the same Heart that Paint lights.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The hall under the dome: closed, with the brass planets on their rods, and open to the night.</summary>
static class OrbiselDome
{
    const float Width = 1280,
        Height = 720,
        Middle = 640,
        Heart = 330;

    static readonly SKColor[] Stone = [Palette.Of(0x3A2C6A), Palette.Of(0x6A4E90), Palette.Of(0x2A1C50)];

    /// <summary>
    /// One loop is a whole turn, so its last pose equals its first and the repeat shows no jump.
    /// </summary>
    static readonly Controller Turning = new Controller().State("Turn", new Clip(80, loops: true).Move(Motions.Spin(360)));

    public static Sprite Picture(bool isOpen) =>
        Look.Get($"Orbisel dome {isOpen}", () => new Sprite(Width, Height, canvas => Paint(canvas, isOpen)));

    /// <summary>They circle behind the machine, each on its arm.</summary>
    public static void AddPlanets(SceneObject scene)
    {
        // Heart is measured down from the top, while the scene offset is taken from the middle:
        // 360 - 330 = 30.
        var model = scene.Child("Planets").At(0, Height / 2 - Heart, 10, 10);
        model.SiblingIndex = 1;
        model.Add(new StateMachine { Controller = Turning });
        foreach (
            var (turn, reach, size, color) in (ReadOnlySpan<(float, float, float, uint)>)
                [(10, 545, 120, 0xFF7A4A), (100, 500, 76, 0x4AC8E8), (172, 560, 96, 0x7AE08A), (265, 520, 70, 0xE88AF0)]
        )
        {
            // The arm is centred on the pivot and turned as a whole, so its children need only a
            // distance along it. With reach 545 the rod is centred at 272.5 and spans 0 to 545,
            // and the planet sits at 545.
            var arm = model.Child("Arm").At(0, 0, 2 * reach, 9);
            arm.Angle = turn;
            arm.Child("Rod")
                .At(reach / 2, 0, reach, 7)
                .Draw(
                    Look.Get("Orbisel rod", static () =>
                        new Sprite(600, 7, static canvas => canvas.FillDown(SKRect.Create(600, 7), 3, OrbiselSymbols.Brass))
                    )
                );
            arm.Child("Planet")
                .At(reach, 0, size, size)
                .Draw(Look.Get($"Orbisel planet {color}", () => Painting.Small(170, c =>
                        {
                            c.Scale(0.92f);
                            OrbiselSymbols.Planet(c, Palette.Of(color), SKColors.White);
                        })));
        }
    }

    static void Paint(SKCanvas canvas, bool isOpen)
    {
        // The fixed seed gives the same sky on every painting. The draws form one sequence, so
        // adding or removing a call in Night moves every star after it.
        var chance = new Random(21);
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            Palette.Of(0x0A0624),
            Palette.Of(isOpen ? 0x2A2A8Au : 0x1E1656u),
            Palette.Of(isOpen ? 0x8A4AA8u : 0x4A3490u)
        );
        Night(canvas, chance, isOpen ? 900 : 520, isOpen);

        // Middle: the ribs of the dome, lit from the brass sun behind the machine.
        if (!isOpen)
            canvas.FillDown(SKRect.Create(229, 0, Width - 458, Height), 0, Stone);
        new Lamp(Middle, Heart, isOpen ? 700 : 410, Palette.Of(0xE8A040)).Paint(canvas, (byte)(isOpen ? 70 : 120));
        foreach (var side in (int[])[1, -1])
        {
            // Both sides are painted with left-hand coordinates. For side -1 the shift and the
            // negative scale turn x into 1280 - x, so a wall edge at 230 lands at 1050. Restore
            // ends the mirroring before the next pass.
            canvas.Save();
            if (side < 0)
                canvas.Translate(Width, 0);
            canvas.Scale(side, 1);
            if (isOpen)
                Shutter(canvas);
            else
                Windows(canvas);
            Wall(canvas);
            canvas.Restore();
        }

        if (!isOpen)
            for (var i = -3; i <= 3; i++)
                canvas.Stroke($"M{Middle + i * 190} 130 Q{Middle + i * 120} 40 {Middle + i * 16} -30", Palette.Of(0x8A6230), 7);
        Desk(canvas, 92, 0);
        canvas.Save();
        canvas.Translate(Width - 96, 566);
        Globe(canvas);
        canvas.Restore();
    }

    static void Night(SKCanvas canvas, Random chance, int stars, bool hasGalaxy)
    {
        if (hasGalaxy)
            for (var i = 0; i < 60; i++)
            {
                // The divisor 59f makes the last of the 60 lamps land exactly on the right edge.
                // The band climbs from y 560 at the left to about 22 at the right, give or take
                // 40.
                var x = i / 59f * Width;
                new Lamp(
                    x,
                    560 - x * 0.42f + chance.Next(-40, 40),
                    60 + chance.Next(90),
                    Palette.Of(
                        i % 3 == 0 ? 0x5AB0FFu
                        : i % 3 == 1 ? 0xFF7AD0u
                        : 0x9A7AFFu
                    )
                ).Paint(canvas, 40);
            }

        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < stars; i++)
        {
            paint.Color = (i % 9 == 0 ? Palette.Of(0xFFE8B0) : SKColors.White).WithAlpha((byte)chance.Next(60, 255));
            canvas.DrawCircle(
                chance.NextSingle() * Width,
                chance.NextSingle() * 640,
                0.5f + MathF.Pow(chance.NextSingle(), 5) * 2.6f,
                paint
            );
        }

        for (var i = 0; i < 14; i++)
            canvas.Star(
                chance.Next(2) == 0 ? chance.Next(200) : Width - chance.Next(200),
                90 + chance.Next(400),
                4,
                6 + chance.Next(9),
                1.4f,
                SKColors.White.WithAlpha(220)
            );
    }

    /// <summary>Tall windows on the stars.</summary>
    static void Windows(SKCanvas canvas)
    {
        canvas.Save();
        using (var builder = new SKPathBuilder())
        {
            builder.AddRect(SKRect.Create(0, 0, 230, 660));
            using var window = SKPath.ParseSvgPathData("M36 520 L36 230 C36 160 168 160 168 230 L168 520 Z");
            using var wall = builder.Detach();
            // Cuts the window out of the stone so that the night already on the canvas shows
            // through. The frame strokes below repeat the same outline, so a change to the window
            // must be made in all three strings. The middle bar starts at 178 because the arch's
            // curve peaks at 177.5.
            using var stone = wall.Op(window, SKPathOp.Difference);
            using var shader = Brushes.Downward(SKRect.Create(0, 0, 230, 660), Stone);
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            canvas.DrawPath(stone, paint);
        }

        canvas.Restore();
        canvas.Stroke("M36 520 L36 230 C36 160 168 160 168 230 L168 520 Z", Palette.Of(0x6A4212), 10);
        canvas.Stroke(
            "M36 520 L36 230 C36 160 168 160 168 230 L168 520 Z M102 178 L102 520 M36 300 L168 300 M36 410 L168 410",
            Palette.Of(0xE8B050),
            4
        );
    }

    /// <summary>The halves of the dome have slid apart.</summary>
    static void Shutter(SKCanvas canvas)
    {
        canvas.Shape("M0 0 L94 0 L74 60 C40 160 26 300 30 520 L0 520 Z", Palette.Of(0x8A6AB8), Palette.Of(0x3A2668));
        canvas.Stroke("M94 0 L74 60 C40 160 26 300 30 520", Palette.Of(0xE8B050), 7);
        for (var i = 0; i < 7; i++)
            canvas.Ball(60 - i * 5.4f, 104 + i * 58, 5, Palette.Of(0xFFE09A));
    }

    static void Wall(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(0, 520, 240, 200), 0, Palette.Of(0x6A3E2A), Palette.Of(0x2A1420));
        canvas.FillDown(SKRect.Create(0, 512, 240, 14), 3, OrbiselSymbols.Brass);
        uint[] books = [0xA83A4A, 0x3A6AB8, 0xD8A040, 0x4A8A5A, 0x7A4AA8, 0xC8684A];
        for (var row = 0; row < 2; row++)
        for (var i = 0; i < 16; i++)
        {
            // Heights run from 44 to 58 without drawing on chance, so both mirrored sides match.
            // Row 1, book 1 gives 44 + 12 = 56. The height is taken off the row's floor, 592 or
            // 666, so the books stand level at the foot.
            var height = 44 + (i * 7 + row * 5) % 15;
            canvas.FillDown(
                SKRect.Create(6 + i * 14.4f, 592 + row * 74 - height, 12.5f, height),
                2,
                Palette.Of(books[(i + row * 2) % 6]),
                Palette.Of(books[(i + row * 2) % 6]).Darker(0.5f)
            );
        }

        canvas.Fill(SKRect.Create(0, 592, 240, 7), 0, Palette.Of(0x8A5A3A));
    }

    /// <summary>Near: dark, and cut off by the edge.</summary>
    static void Desk(SKCanvas canvas, float x, float y)
    {
        canvas.Save();
        canvas.Translate(x, y + 590);
        canvas.Scale(1.5f);
        // The legs are drawn before the rotation, which tilts only the tubes. Scaled by 1.5 they
        // reach y 590 + 135 = 725, just past the canvas.
        canvas.Stroke("M0 0 L-26 90 M0 0 L26 90", Palette.Of(0x140A20), 9);
        canvas.RotateDegrees(-34);
        canvas.FillDown(SKRect.Create(-60, -13, 80, 22), 6, Palette.Of(0x7A5420), Palette.Of(0x1E1020));
        canvas.FillDown(SKRect.Create(14, -19, 52, 34), 7, Palette.Of(0x9A6A28), Palette.Of(0x241224));
        canvas.Restore();
    }

    static void Globe(SKCanvas canvas)
    {
        canvas.Stroke("M-44 140 L44 140 M0 80 L0 140", Palette.Of(0x1A0E20), 14);
        // Reaches down to y 84 and so covers the top of the post, which starts at 80.
        canvas.Ball(0, 22, 62, Palette.Of(0x2A4A8A));
        canvas.Shape(
            "M-34 -10 C-20 -30 6 -24 2 -6 C-6 8 -26 14 -34 -10 Z M10 20 C30 8 46 20 40 44 C28 60 6 46 10 20 Z",
            Palette.Of(0x5A9A6A),
            Palette.Of(0x1E4A3A)
        );
        canvas.Stroke("M-50 -46 A84 84 0 0 0 50 92", Palette.Of(0xA87830), 7);
    }
}
