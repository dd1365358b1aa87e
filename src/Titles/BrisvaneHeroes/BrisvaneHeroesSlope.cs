using SkiaSharp;

namespace SlotModule;

/// <summary>The slope with the hut: on a bright morning, and when an avalanche comes down and the peaks turn pink.</summary>
static class BrisvaneHeroesSlope
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Rock = Palette.Of(0x5A7EA4);

    /// <summary>What rolls down in the avalanche.</summary>
    public static readonly BurstStyle Rolling = new()
    {
        Sprite = Look.Get("BrisvaneHeroes powder", static () => new Sprite(100, 100, static canvas =>
            {
                canvas.Glow(SKRect.Create(14, 20, 74, 70), 36, Palette.Of(0xB07AA8).WithAlpha(150), 8);
                canvas.Glow(SKRect.Create(12, 10, 72, 66), 34, Palette.Of(0xFFF4F4), 6);
            })),
        Size = 92,
        Life = 4.2f,
        Speed = 80,
        Angle = -104,
        Spread = 24,
        Gravity = -9,
        Spin = 0.04f,
        Area = new Vector2(80, 30),
    };

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"BrisvaneHeroes slope {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>The same slope by night, with a trodden path on which the searchlight goes round.</summary>
    public static Sprite ByNight => Look.Get("BrisvaneHeroes night", static () => new Sprite(Width, Height, static canvas =>
            {
                Paint(canvas, isPink: false);
                canvas.FillDown(
                    SKRect.Create(Width, Height),
                    0,
                    BrisvaneHeroesSymbols.Night.WithAlpha(245),
                    Palette.Of(0x1A3A66).WithAlpha(215),
                    BrisvaneHeroesSymbols.Night.WithAlpha(225)
                );
                var chance = new Random(17);
                for (var i = 0; i < 130; i++)
                    canvas.Star(
                        chance.Next(1280),
                        chance.Next(300),
                        4,
                        1 + chance.NextSingle() * 3,
                        0.8f,
                        SKColors.White.WithAlpha((byte)chance.Next(60, 220))
                    );
                var path = SKRect.Create(235, 75, 810, 570);
                canvas.Line(path, 285, Palette.Of(0xD4E8F8).WithAlpha(70), 96);
                canvas.Line(path, 285, Palette.Of(0xF4FAFF).WithAlpha(60), 70);
                new Lamp(640, 380, 380, Palette.Of(0xFFE9A8)).Paint(canvas, 70);
            }));

    static void Paint(SKCanvas canvas, bool isPink)
    {
        var chance = new Random(71);
        if (isPink)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x4A4A9A),
                Palette.Of(0xC87AB0),
                Palette.Of(0xFFC0A0),
                Palette.Of(0xF4D8E8)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x2E82D0),
                Palette.Of(0x8AC8F4),
                Palette.Of(0xFFF4DC),
                Palette.Of(0xE0F0FC)
            );
        var (x, y) = (96f, 262f);
        new Lamp(x, y, 640, Palette.Of(isPink ? 0xFFA87Au : 0xFFE9A8u)).Paint(canvas, 210);
        canvas.Rays(x, y, 18, 1500, 0.05f, Palette.Of(0xFFF6D8).WithAlpha(70));
        canvas.FillDown(SKRect.Create(x - 36, y - 36, 72, 72), 36, SKColors.White, Palette.Of(0xFFF0B0));
        Peaks(
            canvas,
            chance,
            9,
            330,
            190,
            isPink ? Palette.Of(0xFFB0B8) : Palette.Of(0xF0F8FF),
            isPink ? Palette.Of(0x9A6AA8) : Palette.Of(0x9CC0E0)
        );
        Peaks(canvas, chance, 6, 440, 250, isPink ? Palette.Of(0xFF8AA0) : SKColors.White, isPink ? Palette.Of(0x6A4A90) : Rock);
        if (isPink)
            Avalanche(canvas, chance);
        Slope(canvas, "M0 470 C240 400 520 500 760 470 C980 440 1120 450 1280 410 V720 H0 Z", isPink);
        for (var i = 0; i < 44; i++)
            Fir(canvas, chance, chance.NextSingle() * Width, 500 + chance.NextSingle() * 50, 17 + chance.NextSingle() * 12);
        Slope(canvas, "M0 560 C260 500 480 590 760 560 C1000 530 1120 560 1280 520 V720 H0 Z", isPink);
        Hut(canvas);
        foreach (
            var (left, foot, size) in (ReadOnlySpan<(float, float, float)>)
                [(1216, 640, 74), (1150, 610, 50), (1270, 700, 92), (240, 600, 40), (12, 700, 66)]
        )
            Fir(canvas, chance, left, foot, size);
        Slope(canvas, "M0 660 C300 620 520 690 800 664 C1040 640 1160 670 1280 640 V720 H0 Z", isPink);
        for (var i = 0; i < 120; i++)
            canvas.Fill(
                SKRect.Create(chance.NextSingle() * Width, 100 + chance.NextSingle() * 600, 3, 3),
                1.5f,
                SKColors.White.WithAlpha((byte)chance.Next(60, 200))
            );
        canvas.FillDown(
            SKRect.Create(Width, 160),
            0,
            BrisvaneHeroesSymbols.Night.WithAlpha(200),
            BrisvaneHeroesSymbols.Night.WithAlpha(110),
            BrisvaneHeroesSymbols.Night.WithAlpha(0)
        );
    }

    /// <summary>The sun stands on their left, so that their right sides are blue.</summary>
    static void Peaks(SKCanvas canvas, Random chance, int count, float foot, float high, SKColor light, SKColor dark)
    {
        for (var i = 0; i <= count; i++)
        {
            var (x, top, half) = (
                i * Width / count + chance.Next(-40, 40),
                foot - high * (0.6f + chance.NextSingle() * 0.5f),
                Width / count * (0.75f + chance.NextSingle() * 0.3f)
            );
            canvas.Shape(
                FormattableString.Invariant($"M{x} {top} L{x + half} {foot + 80} L{x - half} {foot + 80} Z"),
                light,
                light.Darker(0.85f)
            );
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x} {top} L{x + half} {foot + 80} L{x + half * 0.16f} {foot + 80} L{x + half * 0.3f} {foot - 20} L{x + half * 0.04f} {(top + foot) / 2} L{x + half * 0.16f} {top + 46} Z"
                ),
                dark,
                dark.Lighter(0.2f)
            );
        }
    }

    static void Slope(SKCanvas canvas, string outline, bool isPink)
    {
        if (isPink)
            canvas.Shape(outline, Palette.Of(0xFFF0F0), Palette.Of(0xE8B8D0), Palette.Of(0x9A7AB8));
        else
            canvas.Shape(outline, SKColors.White, Palette.Of(0xD4E8F8), Palette.Of(0x8AB4D8));
    }

    static void Fir(SKCanvas canvas, Random chance, float x, float foot, float size)
    {
        for (var floor = 0; floor < 4; floor++)
        {
            var (half, y) = (size * (0.62f - floor * 0.12f), foot - floor * size * 0.42f);
            canvas.Shape(
                FormattableString.Invariant($"M{x} {y - size * 0.8f} L{x + half} {y} L{x - half} {y} Z"),
                Palette.Of(0x3A7A6A),
                Palette.Of(0x143A44)
            );
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x} {y - size * 0.8f} L{x - half} {y} L{x - half * 0.3f} {y - size * 0.1f} L{x - half * 0.1f} {y - size * (0.2f + chance.NextSingle() * 0.2f)} Z"
                ),
                SKColors.White,
                Palette.Of(0xD0E8F8)
            );
        }
    }

    static void Hut(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(104, 556);
        for (var i = 0; i < 6; i++)
            canvas.FillDown(SKRect.Create(-74, -78 + i * 16, 148, 15), 7, Palette.Of(0xC88A50), Palette.Of(0x6A3C1C));
        canvas.FillDown(SKRect.Create(-18, -46, 34, 64), 4, Palette.Of(0xF2542D), Palette.Of(0x9A2410));
        foreach (var x in (int[])[-60, 30])
            canvas.FillDown(SKRect.Create(x, -52, 28, 26), 3, Palette.Of(0xFFF0B0), Palette.Of(0xFFB84A));
        canvas.Shape("M-100 -70 L0 -150 L100 -70 L84 -62 L0 -128 L-84 -62 Z", SKColors.White, Palette.Of(0xB8D4EC));
        canvas.Shape("M-72 -76 L0 -130 L72 -76 Z", Palette.Of(0xB0743E), Palette.Of(0x7A4822));
        canvas.FillDown(SKRect.Create(-15, -112, 30, 30), 5, SKColors.White, Palette.Of(0xE4ECF4));
        canvas.FillDown(SKRect.Create(-4, -108, 8, 22), 0, Palette.Of(0xF2542D), Palette.Of(0xD83A1E));
        canvas.FillDown(SKRect.Create(-11, -101, 22, 8), 0, Palette.Of(0xF2542D), Palette.Of(0xD83A1E));
        canvas.FillDown(SKRect.Create(-92, 12, 184, 18), 9, SKColors.White, Palette.Of(0xC4DCF0));
        canvas.Restore();
    }

    static void Avalanche(SKCanvas canvas, Random chance)
    {
        for (var i = 0; i < 150; i++)
        {
            var (fall, side) = (i / 150f, chance.NextSingle() - 0.5f);
            var (x, y, size) = (1130 - fall * 70 + side * (70 + fall * 380), 190 + fall * 300, 22 + fall * 60);
            canvas.Glow(
                SKRect.Create(x - size * 0.8f, y - size * 0.5f + 8, size * 1.7f, size * 1.3f),
                size * 0.6f,
                Palette.Of(0xB07AA8).WithAlpha(110),
                6
            );
            canvas.Glow(
                SKRect.Create(x - size * 0.8f, y - size * 0.6f, size * 1.5f, size * 1.1f),
                size * 0.5f,
                Palette.Of(0xFFF4F4).WithAlpha(235),
                5
            );
        }
    }
}
