using SkiaSharp;

namespace SlotModule;

/// <summary>The wave that washes pebbles away: small over a row, and as high as the window when that has been swept clean.</summary>
static class AzulbeckWave
{
    /// <summary>In which it is painted, whatever size it is wanted in. It rolls to the right.</summary>
    const float Width = 1500,
        Height = 700;

    public static Sprite Picture(float width, float height) =>
        Look.Get($"Azulbeck wave {width} {height}", () => new Sprite(width, height, canvas =>
            {
                canvas.ClipRect(SKRect.Create(width, height)); // its foot is in the brook
                canvas.Scale(width / Width, height / Height);
                canvas.Translate(0, Height - 640);
                Paint(canvas);
            }));

    /// <summary>Over a row it has no brook to stand in: foam runs along under it.</summary>
    public static Sprite Low => Look.Get("Azulbeck low wave", static () => new Sprite(300, 160, static canvas =>
            {
                canvas.Scale(300 / Width, 160 / (Height + 60));
                Paint(canvas);
                using var foot = SKPath.ParseSvgPathData("M60 646 C400 626 700 660 1020 640 C1200 630 1340 650 1470 634");
                canvas.Foam(foot, 92, SKColors.White, Palette.Of(0x8ACCF4), 9);
                canvas.Foam(foot, 56, SKColors.White, Palette.Of(0xB8E4FF), 2);
            }) { Margin = 24 });

    static void Paint(SKCanvas canvas)
    {
        var chance = new Random(5);
        // The back of the wave, from where it rises to the tip that falls over.
        using var body = SKPath.ParseSvgPathData(
            "M0 640 C170 610 330 420 560 270 C760 140 960 56 1150 60 C1300 64 1396 130 1416 236 C1376 172 1296 150 1228 182 C1140 226 1116 320 1148 410 C1184 510 1300 590 1470 622 L1480 640 Z"
        );
        canvas.FillPath(body, Palette.Of(0xA8ECFF), Palette.Of(0x4CB4F4), Palette.Of(0x2278D0), Palette.Of(0x123E8C));
        // The water is drawn up from below and thins out towards the tip.
        for (var i = 0; i < 15; i++)
        {
            var (t, thick) = ((i + chance.NextSingle() * 0.5f) / 15, 10 + chance.NextSingle() * 16);
            var (from, to) = (At(70, 640, 1060, 600), At(1396, 172, 1410, 212));
            var (low, high) = (At(470, 500, 900, 470), At(760, 20, 1010, 60));
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{from.X} {from.Y} C{low.X} {low.Y} {high.X} {high.Y} {to.X} {to.Y} C{high.X + thick} {high.Y + thick} {low.X + thick} {low.Y + thick} {from.X} {from.Y} Z"
                ),
                i % 3 == 1 ? Palette.Of(0x0E4A9A).WithAlpha(110) : SKColors.White.WithAlpha((byte)(i % 3 == 0 ? 190 : 90)),
                i % 3 == 1 ? Palette.Of(0x0E4A9A).WithAlpha(70) : SKColors.White.WithAlpha(20)
            );

            SKPoint At(float x, float y, float lastX, float lastY) => new(x + (lastX - x) * t, y + (lastY - y) * t);
        }

        // Its hollow face: light shines through where the water is thin.
        canvas.Shape(
            "M1416 236 C1350 110 1180 100 1098 200 C1020 300 1040 440 1130 530 C1200 596 1330 630 1480 640 L1470 622 C1300 590 1184 510 1148 410 C1116 320 1140 226 1228 182 C1296 150 1376 172 1416 236 Z",
            Palette.Of(0xC8FFE8),
            Palette.Of(0x4AD0E0),
            Palette.Of(0x1E70C0),
            Palette.Of(0x0E3478)
        );

        canvas.Glow(SKRect.Create(980, 30, 400, 60), 30, SKColors.White.WithAlpha(120), 26);
        foreach (
            var (line, width) in (ReadOnlySpan<(string, float)>)
                [
                    ("M250 500 C350 400 450 330 560 270", 12),
                    ("M540 282 C640 212 760 150 880 112", 22),
                    ("M860 116 C960 78 1050 60 1150 60", 38),
                    ("M1130 58 C1290 56 1392 126 1414 226", 62),
                    ("M1330 120 C1392 160 1410 210 1404 280", 44),
                    (
                        "M1404 250 C1412 290 1402 330 1390 356 M1366 190 C1374 230 1366 260 1356 286 M1322 158 C1330 180 1326 200 1318 216",
                        24
                    ),
                    ("M1010 626 C1160 640 1300 600 1470 626", 52),
                    ("M1130 600 C1200 620 1320 610 1400 606", 34),
                ]
        )
        {
            using var path = SKPath.ParseSvgPathData(line);
            canvas.Foam(path, width, SKColors.White, Palette.Of(0x8ACCF4), (int)width);
        }

        // Spray flies before it and off its back.
        using var drops = new SKPathBuilder();
        for (var i = 0; i < 260; i++)
        {
            var (way, far) = (chance.NextSingle(), MathF.Pow(chance.NextSingle(), 2));
            var (x, y) = (700 + way * 740, 170 - MathF.Sin(way * 2.2f) * 130 + way * way * way * 170);
            drops.AddCircle(x + far * 70, y - far * 110 + 30, 1.2f + (1 - far) * 4 * chance.NextSingle());
        }

        using var spray = drops.Detach();
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(spray, white);
    }
}
