using SkiaSharp;

namespace SlotModule;

/// <summary>The hall of the exchange: forenoon sun through tall windows, and the same hall when all lines are open.</summary>
static class TelquisaExchange
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor[] Cords = [Palette.Of(0xE4472E), Palette.Of(0xF0B02A), Palette.Of(0x3CB45A), Palette.Of(0x2E8AE0)];

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Telquisa exchange {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isBusy)
    {
        if (isBusy)
            canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x2A3420), Palette.Of(0x4A5A2E), Palette.Of(0x1A2012));
        else
            canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0xE0E4A8), Palette.Of(0xBCC47C), Palette.Of(0x6A7040));
        for (var i = 0; i < 6; i++)
            Window(canvas, 92 + i * 219, isBusy);
        // The light falls in from the left.
        if (!isBusy)
            for (var i = 0; i < 6; i++)
                canvas.Shape(
                    $"M{30 + i * 219} 60 h126 L{470 + i * 219} 720 h-190 Z",
                    SKColors.White.WithAlpha(90),
                    Palette.Of(0xFFF6C0).WithAlpha(14)
                );
        canvas.FillDown(SKRect.Create(0, 560, Width, 160), 0, Palette.Of(isBusy ? 0x4A3418u : 0x9A7038u), Palette.Of(0x3A2610));
        for (var i = 0; i < 26; i++)
            canvas.Stroke($"M{i * 52} 560 L{i * 74 - 290} 720", SKColors.Black.WithAlpha(60), 2);
        Board(canvas, isBusy);
        canvas.Save();
        canvas.Translate(Width, 0);
        canvas.Scale(-1, 1);
        Board(canvas, isBusy);
        canvas.Restore();
        canvas.FillDown(
            SKRect.Create(Width, 150),
            0,
            TelquisaSymbols.Ink.WithAlpha(220),
            TelquisaSymbols.Ink.WithAlpha(120),
            TelquisaSymbols.Ink.WithAlpha(0)
        );
    }

    static void Window(SKCanvas canvas, float x, bool isBusy)
    {
        var (width, top) = (126f, 64f);
        canvas.Fill(SKRect.Create(x - width / 2 - 8, top - 8, width + 16, 440), 64, Palette.Of(isBusy ? 0x2E2A16u : 0x8A8A50u));
        canvas.FillDown(
            SKRect.Create(x - width / 2, top, width, 424),
            60,
            isBusy
                ? [Palette.Of(0x16204A), Palette.Of(0x3A4A8A), Palette.Of(0xE08A5A)]
                : [Palette.Of(0xF8FCFF), Palette.Of(0xFFF8DC), Palette.Of(0xE8F0C0)]
        );
        var bar = Palette.Of(isBusy ? 0x2E2A16u : 0x7A7A48u);
        canvas.Fill(SKRect.Create(x - 3, top, 6, 424), 0, bar);
        for (var row = 1; row < 6; row++)
            canvas.Fill(SKRect.Create(x - width / 2, top + row * 72, width, 5), 0, bar);
    }

    /// <summary>The switchboard on the left, seen a little from the side.</summary>
    static void Board(SKCanvas canvas, bool isBusy)
    {
        canvas.Shape("M0 128 L186 156 L186 640 L0 700 Z", Palette.Of(0x9A6430), Palette.Of(0x6A3E1A), Palette.Of(0x33190A));
        canvas.Shape("M0 146 L172 172 L172 560 L0 596 Z", Palette.Of(0x4A443C), Palette.Of(0x1E1A16));
        canvas.Shape("M0 596 L172 560 L206 590 L206 612 L0 668 Z", Palette.Of(0xC88A4A), Palette.Of(0x5A3214));
        var chance = new Random(4);
        for (var row = 0; row < 9; row++)
        for (var column = 0; column < 5; column++)
        {
            var x = 20f + column * 34;
            var y = 176f + row * 44 + (column - 2) * (4 - row) * 0.7f;
            var color = Cords[chance.Next(4)];
            var isLit = isBusy || chance.Next(5) == 0;
            if (isLit)
                canvas.Glow(SKRect.Create(x - 11, y - 11, 22, 22), 11, color.WithAlpha(200), 6);
            canvas.Ball(x, y, 8, isLit ? color.Lighter(0.4f) : color.Darker(0.35f));
            canvas.Ball(x, y + 20, 6, Palette.Of(0xC89A3A));
            canvas.Fill(SKRect.Create(x - 2.5f, y + 17.5f, 5, 5), 2.5f, TelquisaSymbols.Ink);
        }

        for (var i = 0; i < 7; i++)
        {
            var (from, to, color) = (20 + chance.Next(5) * 34, 24 + i * 24, Cords[i % 4]);
            var (y, foot) = (196 + chance.Next(6) * 44, 590 - i * 3);
            var way = $"M{from} {y} C{from + 50} {y + 210} {to - 40} {foot - 130} {to} {foot}";
            if (isBusy)
                canvas.Neon(way, color, 4);
            else
            {
                canvas.Stroke(way, color.Darker(0.4f), 8);
                canvas.Stroke(way, color, 5);
            }

            canvas.FillDown(SKRect.Create(to - 5, foot - 18, 10, 24), 3, Palette.Of(0xFFF2B8), Palette.Of(0x9A6A1A));
        }
    }

    /// <summary>The large board of the bonus game.</summary>
    public static Sprite Desk => Look.Get("Telquisa desk", () => new Sprite(980, 560, canvas =>
            {
                canvas.Glow(SKRect.Create(14, 22, 952, 530), 30, SKColors.Black.WithAlpha(170), 14);
                canvas.FillDown(SKRect.Create(8, 8, 964, 540), 34, Palette.Of(0xC88A4A), Palette.Of(0x8A5224), Palette.Of(0x4A260E));
                for (var y = 22; y < 540; y += 9)
                    canvas.Stroke($"M20 {y} q240 {y % 7 - 3} 470 0 t470 0", Palette.Of(0x3A1C08).WithAlpha(50), 2);
                canvas.GoldEdge(SKRect.Create(26, 26, 928, 504), 24, 5);
                canvas.FillDown(SKRect.Create(30, 30, 920, 496), 22, Palette.Of(0x4E483E), Palette.Of(0x241F1A), Palette.Of(0x14110E));
            }));
}
