using SkiaSharp;

namespace SlotModule;

/// <summary>The lake at nightfall: lanterns on the water, and later all over the sky.</summary>
static class ElsavorLake
{
    const float Width = 1280,
        Height = 720,
        Shore = 452;

    static readonly SKColor Fire = Palette.Of(0xFFB850);

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Elsavor lake {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>A lantern that has left the water, and its light.</summary>
    public static Sprite Flying => Look.Get("Elsavor flying lantern", static () => new Sprite(240, 240, static canvas =>
            {
                new Lamp(120, 120, 120, Fire).Paint(canvas, 110);
                canvas.Thing(120, 120, 0.6f, 0, ElsavorSymbols.Night, ElsavorSymbols.Lantern);
            }));

    static void Paint(SKCanvas canvas, bool isFestive)
    {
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
        canvas.FillDown(SKRect.Create(112, Shore, 56, 200), 20, Palette.Of(0xFFF0D0).WithAlpha(150), Palette.Of(0xFFF0D0).WithAlpha(10));
        for (var i = 0; i < 90; i++)
        {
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
        foreach (var (x, depth) in lanterns)
        {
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

        Willow(canvas, chance, -6, 1);
        Willow(canvas, chance, Width + 6, -1);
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
        for (var floor = 0; floor < 4; floor++)
        {
            var (y, half) = (foot - floor * 46, 46 - floor * 8f);
            canvas.FillDown(SKRect.Create(x - half * 0.7f, y - 40, half * 1.4f, 42), 2, Palette.Of(0x8A3A4A), Palette.Of(0x3A1A3A));
            canvas.FillDown(SKRect.Create(x - half * 0.36f, y - 30, half * 0.72f, 24), 2, Palette.Of(0xFFE08A), Palette.Of(0xFF9A3A));
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - half - 12} {y - 34} C{x - half * 0.6f} {y - 42} {x - half * 0.5f} {y - 52} {x} {y - 58} C{x + half * 0.5f} {y - 52} {x + half * 0.6f} {y - 42} {x + half + 12} {y - 34} L{x + half} {y - 30} L{x - half} {y - 30} Z"
                ),
                Palette.Of(0x5A5AA8),
                Palette.Of(0x221A4A)
            );
        }

        canvas.Stroke(FormattableString.Invariant($"M{x} {foot - 196} V{foot - 232}"), Palette.Gold, 4);
    }

    static void Willow(SKCanvas canvas, Random chance, float x, int side)
    {
        canvas.Stroke(FormattableString.Invariant($"M{x} 250 q{side * 60} -60 {side * 150} -30"), Palette.Of(0x1A1230), 13);
        for (var i = 0; i < 26; i++)
        {
            var (start, length) = (x + side * i * 6.5f, 130 + chance.NextSingle() * 210);
            canvas.Stroke(
                FormattableString.Invariant($"M{start} {232 - i} q{side * 14} {length * 0.5f} {side * chance.Next(-4, 12)} {length}"),
                i % 3 == 0 ? Palette.Of(0x4A6A8A) : Palette.Of(0x241C46),
                3
            );
        }
    }
}
