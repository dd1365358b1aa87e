using SkiaSharp;

namespace SlotModule;

/// <summary>The street around the machine: as grey as it was, or as the painters leave it.</summary>
static class VompeStreet
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor[] Colors =
    [
        Palette.Of(0xF0563A),
        Palette.Of(0xF8D42E),
        Palette.Of(0x3CB8A0),
        Palette.Of(0xE86AA8),
        Palette.Of(0x4A8AE0),
        Palette.Of(0xFF9A3A),
        Palette.Of(0x8AC83A),
        Palette.Of(0x9A6AE0),
    ];

    public static Sprite Picture(bool isPainted) =>
        Look.Get($"Vompe street {isPainted}", () => new Sprite(Width, Height, canvas => Paint(canvas, isPainted)));

    static void Paint(SKCanvas canvas, bool isPainted)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x2E86DC), Palette.Of(0x8ACBF4), Palette.Of(0xE8F6FF));
        canvas.Glow(SKRect.Create(1120, 76, 130, 130), 65, Palette.Of(0xFFF0A0), 30);
        canvas.Rays(1186, 142, 18, 1400, 0.05f, Palette.Of(0xFFF0A0).WithAlpha(44));
        canvas.FillDown(SKRect.Create(1146, 102, 80, 80), 40, SKColors.White, Palette.Of(0xFFE46A));
        var chance = new Random(6);
        for (var (x, place) = (-70f, 0); x < Width; place++)
        {
            var (width, top) = (128f + chance.Next(40), 176f + chance.Next(90));
            House(
                canvas,
                SKRect.Create(x, top, width, Height - top),
                isPainted ? Colors[place % Colors.Length] : Palette.Of(0xA4A8B0).Darker(0.84f + chance.NextSingle() * 0.16f),
                place,
                isPainted
            );
            x += width;
        }

        canvas.FillDown(SKRect.Create(0, 604, Width, 116), 0, Palette.Of(0xB0AAA4), Palette.Of(0x6A6870));
        canvas.FillDown(SKRect.Create(0, 598, Width, 10), 0, SKColors.White, Palette.Of(0x9A9AA0));
        foreach (var side in (float[])[0, Width])
            Scaffold(canvas, side);
        canvas.FillDown(
            SKRect.Create(Width, 134),
            0,
            VompeSymbols.Blue.Darker(0.7f),
            VompeSymbols.Blue.Darker(0.8f).WithAlpha(190),
            VompeSymbols.Blue.WithAlpha(0)
        );
    }

    static void House(SKCanvas canvas, SKRect area, SKColor wall, int place, bool isPainted)
    {
        SKColor trim = isPainted ? SKColors.White : Palette.Of(0xC8CCD4),
            roof = isPainted ? wall.Darker(0.6f) : Palette.Of(0x74788A);
        canvas.FillDown(area, 0, wall.Lighter(0.22f), wall, wall.Darker(0.82f));
        canvas.Fill(SKRect.Create(area.Left, area.Top, 5, area.Height), 0, SKColors.Black.WithAlpha(40));
        switch (place % 3)
        {
            case 0:
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M{area.Left - 4} {area.Top + 4} L{area.MidX} {area.Top - 62} L{area.Right + 4} {area.Top + 4} Z"
                    ),
                    roof.Lighter(0.25f),
                    roof
                );
                break;
            case 1:
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M{area.Left} {area.Top + 2} v-22 h{area.Width / 4} v-20 h{area.Width / 2} v20 h{area.Width / 4} v22 Z"
                    ),
                    wall.Lighter(0.2f),
                    wall
                );
                break;
            default:
                canvas.FillDown(SKRect.Create(area.Left - 3, area.Top - 16, area.Width + 6, 20), 3, trim, roof);
                break;
        }

        for (var y = area.Top + 34; y < 560; y += 84)
            foreach (var x in (float[])[area.Left + area.Width * 0.27f, area.Left + area.Width * 0.73f])
            {
                canvas.FillDown(SKRect.Create(x - 19, y - 4, 38, 56), 4, trim, trim.Darker(0.8f));
                canvas.FillDown(SKRect.Create(x - 14, y, 28, 47), 2, Palette.Of(0x4A6A9A), Palette.Of(0xBCE0F8));
                canvas.Stroke($"M{x} {y} v47 M{x - 14} {y + 20} h28", trim, 3);
                if (isPainted)
                    foreach (var pot in (float[])[-12, 0, 12])
                        canvas.Ball(x + pot, y + 54, 6, pot == 0 ? VompeSymbols.Red : VompeSymbols.Green);
            }
    }

    /// <summary>Poles and planks, with pots on them.</summary>
    static void Scaffold(SKCanvas canvas, float edge)
    {
        canvas.Save();
        canvas.Translate(edge, 0);
        if (edge > 0)
            canvas.Scale(-1, 1);
        foreach (var x in (float[])[14, 176])
        {
            canvas.FillDown(SKRect.Create(x - 5, 140, 10, 480), 3, Palette.Of(0xC8D0DC), Palette.Of(0x6A7488));
            canvas.Fill(SKRect.Create(x - 3, 140, 2.5f, 480), 1, SKColors.White.WithAlpha(170));
        }

        canvas.Stroke("M14 330 L176 470 M176 330 L14 470", Palette.Of(0x8A94A8), 5);
        foreach (var y in (float[])[316, 484])
        {
            Plank(canvas, SKRect.Create(-20, y, 226, 15), (int)y);
            foreach (
                var (x, color) in (ReadOnlySpan<(float, SKColor)>)
                    [(34, VompeSymbols.Yellow), (150, y > 400 ? VompeSymbols.Red : VompeSymbols.Green)]
            )
            {
                canvas.FillDown(SKRect.Create(x - 13, y - 27, 26, 28), 3, SKColors.White, Palette.Of(0x8A98AC));
                canvas.FillDown(SKRect.Create(x - 14, y - 30, 28, 9), 4, color.Lighter(0.3f), color);
                canvas.Fill(SKRect.Create(x - 9, y - 24, 6, 15), 3, color);
            }
        }

        canvas.Restore();
    }

    public static void Plank(SKCanvas canvas, SKRect area, int seed)
    {
        var chance = new Random(seed);
        canvas.FillDown(area, 3, Palette.Of(0xF0C88A), Palette.Of(0xC8904A), Palette.Of(0x8A5624));
        var along = area.Width > area.Height;
        for (var i = 0; i < 4; i++)
        {
            var at = (i + 0.5f + chance.NextSingle() * 0.4f) / 4.5f;
            canvas.Stroke(
                along
                    ? FormattableString.Invariant($"M{area.Left + 4} {area.Top + at * area.Height} H{area.Right - 4}")
                    : FormattableString.Invariant($"M{area.Left + at * area.Width} {area.Top + 4} V{area.Bottom - 4}"),
                Palette.Of(0x6A3E18).WithAlpha(80),
                1.3f
            );
        }
    }
}
