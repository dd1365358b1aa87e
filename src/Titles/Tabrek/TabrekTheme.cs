using SkiaSharp;

namespace SlotModule;

/// <summary>A weather station on a summit: slate, copper and lightning.</summary>
public sealed class TabrekTheme()
    : PaintedTheme("Tabrek", TabrekSymbols.Storm, TabrekSymbols.Paint, TabrekSummit.Picture, TabrekSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x5C6A90),
            Sky = Palette.Of(0x1C2238),
            Rays = Palette.Of(0xFFB07A),
            Bar = Palette.Of(0x3A4468),
            DeepBar = Palette.Of(0x12162A),
            Panel = Palette.Of(0x4A5680),
            DeepPanel = Palette.Of(0x161B30),
        };

    /// <summary>Copper rods between white insulators.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Tabrek", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 12, Palette.Of(0x4A5478), Palette.Of(0x20263E));
            foreach (var (y, high) in (ReadOnlySpan<(float, float)>)[(area.Top + 2, 13), (area.Bottom - 15, 13)])
                canvas.FillDown(
                    SKRect.Create(area.Left + 12, y, area.Width - 24, high),
                    6,
                    Palette.Of(0xFFDAB4),
                    Palette.Of(0xD0793E),
                    Palette.Of(0x6A2E16)
                );
            foreach (var x in (float[])[area.Left + 2, area.Right - 15])
            {
                using var shader = SKShader.CreateLinearGradient(
                    new SKPoint(x, 0),
                    new SKPoint(x + 13, 0),
                    [Palette.Of(0xFFDAB4), Palette.Of(0xD0793E), Palette.Of(0x6A2E16)],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { IsAntialias = true, Shader = shader };
                canvas.DrawRoundRect(SKRect.Create(x, area.Top + 12, 13, area.Height - 24), 6, 6, paint);
            }

            for (var i = 0; i <= 8; i++)
                foreach (var y in (float[])[area.Top + 9, area.Bottom - 9])
                    Insulator(area.Left + 11 + i * (area.Width - 22) / 8, y);
            for (var i = 1; i < 4; i++)
                foreach (var x in (float[])[area.Left + 9, area.Right - 9])
                    Insulator(x, area.Top + i * area.Height / 4);

            void Insulator(float x, float y)
            {
                if (isFreeGame)
                    canvas.Glow(SKRect.Create(x - 13, y - 13, 26, 26), 13, Palette.Of(0x8AC0FF), 5);
                canvas.FillDown(SKRect.Create(x - 11, y - 11, 22, 22), 11, SKColors.White, Palette.Of(0xC4D0E4), Palette.Of(0x7A88A8));
                canvas.FillDown(SKRect.Create(x - 5.5f, y - 5.5f, 11, 11), 5.5f, Palette.Of(0xFFE0B8), Palette.Of(0xB0602E));
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xB8A8E0), Palette.Of(0xF0ECFF), Palette.Of(0xF0ECFF), Palette.Of(0xA898D4)]
            : [Palette.Of(0xA8B4D4), Palette.Of(0xECF0FA), Palette.Of(0xECF0FA), Palette.Of(0xE8BCA0)];
}
