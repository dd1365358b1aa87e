using SkiaSharp;

namespace SlotModule;

/// <summary>The savanna when the sun comes up, and those who dance before it.</summary>
static class KevranoSavanna
{
    const float Width = 1280,
        Height = 720,
        Horizon = 470;

    static readonly SKColor Dark = Palette.Of(0x2A0C08);

    public static Sprite Picture(bool isFreeGame) => Look.Get($"Kevrano savanna {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                Sky(canvas, isFreeGame);
                foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(250, 0.32f), (330, 0.26f), (900, 0.3f), (1010, 0.34f)])
                    Acacia(canvas, x, Horizon + 6, size, Palette.Of(isFreeGame ? 0x7A1A10u : 0xA8481Au));
                Grass(canvas, isFreeGame);
                Acacia(canvas, 66, 616, 1.15f, isFreeGame ? Dark : Palette.Of(0x4A1A0A));
                Acacia(canvas, 1216, 610, 1.3f, isFreeGame ? Dark : Palette.Of(0x4A1A0A));
                Blades(canvas, isFreeGame ? Dark : Palette.Of(0x5A220E));
            }));

    /// <summary>A dancer as a shadow, seen from the side.</summary>
    /// <param name="letter">Whose, by the symbols.</param>
    public static Sprite Shadow(char letter) => Look.Get($"Kevrano shadow {letter}", () => new Sprite(220, 220, canvas =>
            {
                canvas.Translate(110, 122);
                canvas.Rim(Palette.Of(0xFFC86A), c => Body(c, letter), 2.4f);
                Body(canvas, letter);
            }) { Margin = 8 });

    static void Sky(SKCanvas canvas, bool isFreeGame)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            [
                .. (isFreeGame ? (uint[])[0x7A0E2A, 0xD8381E, 0xFF8A1E, 0xFFD04A] : [0x5A6AB8, 0xE88A8A, 0xFFB04A, 0xFFE69A]).Select(
                    Palette.Of
                ),
            ]
        );
        var radius = isFreeGame ? 520f : 350f;
        canvas.Rays(640, 400, 26, 1200, 0.06f, SKColors.White.WithAlpha(isFreeGame ? (byte)40 : (byte)60));
        canvas.Glow(SKRect.Create(640 - radius, 400 - radius, radius * 2, radius * 2), radius, Palette.Of(0xFFE08A).WithAlpha(200), 50);
        canvas.FillDown(
            SKRect.Create(640 - radius, 400 - radius, radius * 2, radius * 2),
            radius,
            Palette.Of(0xFFF6C8),
            Palette.Of(0xFFC83A),
            Palette.Of(0xFF7A1E)
        );
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(60, 130, 90), (190, 190, 130), (1080, 150, 140), (1200, 220, 90)]
        )
            canvas.Fill(SKRect.Create(x - size, y, size * 2, 14), 7, Palette.Of(0xFFE8C8).WithAlpha(isFreeGame ? (byte)60 : (byte)130));
    }

    static void Grass(SKCanvas canvas, bool isFreeGame)
    {
        canvas.Shape(
            "M0 480 C240 456 460 476 640 470 C860 462 1060 480 1280 460 V720 H0 Z",
            Palette.Of(isFreeGame ? 0xB8340Eu : 0xE89A2Eu),
            Palette.Of(isFreeGame ? 0x4A0E08u : 0x8A4014u)
        );
        canvas.Shape(
            "M0 560 C200 530 420 570 640 556 C880 540 1080 576 1280 540 V720 H0 Z",
            Palette.Of(isFreeGame ? 0x7A1A0Cu : 0xB86A1Eu),
            Palette.Of(isFreeGame ? 0x2A0806u : 0x5A2A0Eu)
        );
    }

    /// <summary>A flat crown on a crooked trunk.</summary>
    static void Acacia(SKCanvas canvas, float x, float foot, float size, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, foot);
        canvas.Scale(size);
        canvas.Stroke(
            "M0 0 C-6 -50 12 -90 0 -140 C-10 -180 -50 -200 -80 -216 M2 -120 C20 -160 50 -190 86 -214 M0 -150 C4 -180 6 -200 8 -222",
            color,
            15
        );
        foreach (
            var (at, high, wide) in (ReadOnlySpan<(float, float, float)>)
                [(-76, -226, 72), (4, -246, 88), (84, -228, 74), (-30, -214, 60), (50, -216, 58)]
        )
        {
            canvas.Save();
            canvas.Translate(at, high);
            canvas.Scale(1, 0.34f);
            canvas.Fill(SKRect.Create(-wide, -wide, wide * 2, wide * 2), wide, color);
            canvas.Restore();
        }

        canvas.Restore();
    }

    static void Blades(SKCanvas canvas, SKColor color)
    {
        var chance = new Random(6);
        for (var x = -10f; x < Width; x += 7)
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{x} 720 q{chance.Next(-14, 15)} {-60 - chance.Next(40)} {chance.Next(-20, 21)} {-90 - chance.Next(50)}"
                ),
                color.Lighter(chance.NextSingle() * 0.12f),
                3.4f
            );
    }

    static void Body(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'E':
                Round(canvas, -8, 6, 58, 40);
                Round(canvas, 54, -20, 28, 28);
                Round(canvas, 36, -18, 22, 30);
                canvas.Stroke("M76 -14 C98 -6 104 -34 96 -58", Dark, 13);
                canvas.Stroke("M-48 24 L-54 78 M-20 34 L-16 78 M16 34 L10 78 M38 24 L52 62", Dark, 20);
                canvas.Stroke("M-64 -4 C-80 -2 -82 14 -76 26", Dark, 5);
                break;
            case 'Z':
                Round(canvas, -8, 8, 46, 25);
                canvas.Stroke("M26 0 C42 -20 48 -36 52 -52", Dark, 24);
                canvas.Shape("M40 -66 L72 -62 L92 -34 L82 -28 L56 -38 Z M44 -62 L40 -82 L56 -66 Z", Dark);
                canvas.Stroke("M-42 18 L-58 50 L-46 76 M-26 24 L-24 78 M18 24 L30 52 L20 78 M32 16 L58 34 L54 60", Dark, 10);
                canvas.Stroke("M-52 -2 C-70 4 -72 24 -64 38", Dark, 7);
                canvas.Stroke("M16 -22 C26 -44 34 -62 44 -72", Dark, 9);
                break;
            case 'G':
                Round(canvas, -14, 12, 38, 21);
                canvas.Stroke("M10 4 C26 -30 34 -60 42 -88", Dark, 17);
                canvas.Shape("M32 -100 L60 -98 L78 -80 L70 -74 L40 -82 Z M40 -98 L38 -114 L44 -98 Z M50 -98 L52 -113 L56 -97 Z", Dark);
                canvas.Stroke("M-42 18 L-54 50 L-44 80 M-28 26 L-28 80 M8 24 L16 54 L8 80 M16 16 L34 42 L32 70", Dark, 9);
                canvas.Stroke("M-50 6 C-62 14 -60 28 -58 40", Dark, 5);
                break;
            case 'M':
                canvas.Shape("M-22 76 C-34 20 -22 -16 0 -18 C22 -16 34 20 22 76 Z", Dark);
                Round(canvas, 4, -42, 25, 23);
                canvas.Shape("M20 -50 L42 -38 L20 -32 Z", Dark);
                canvas.Stroke("M-16 0 L-46 -28 M16 0 L46 -22", Dark, 10);
                canvas.Stroke("M-16 66 C-50 74 -62 50 -56 24", Dark, 9);
                break;
            default:
                canvas.Stroke("M0 18 L4 78 M4 78 H20 M4 48 L-20 42 L-10 26", Dark, 6);
                canvas.Shape("M-66 -6 C-48 -34 -4 -34 24 -16 C38 -4 32 22 6 28 C-20 32 -48 18 -66 -6 Z", Dark);
                canvas.Stroke("M16 -6 C54 -4 60 -32 38 -46 C20 -58 22 -78 40 -76", Dark, 13);
                canvas.Shape("M40 -84 L62 -74 L58 -52 L48 -64 Z", Dark);
                break;
        }
    }

    static void Round(SKCanvas canvas, float x, float y, float wide, float high)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(wide, high);
        canvas.Fill(SKRect.Create(-1, -1, 2, 2), 1, Dark);
        canvas.Restore();
    }
}
