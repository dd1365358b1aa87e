/*
 * Ties the title's look and sound together: it gives the base class the symbol painter, the
 * backdrop and the sound factory, and overrides the palette, the reel colours and the frame. The
 * frame is painted in code from the colours of KorviSymbols.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A grass airfield of the thirties, in the fog of the morning: plywood, canvas, and the lamps of the runway.</summary>
public sealed class KorviTheme() : PaintedTheme("Korvi", KorviSymbols.Ink, KorviSymbols.Paint, KorviField.Picture, KorviSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xB0BEB8),
            Sky = Palette.Of(0x2C3A3E),
            Rays = KorviSymbols.Amber,
            Bar = Palette.Of(0x4E6266),
            DeepBar = Palette.Of(0x18222A),
            Panel = Palette.Of(0x5A7074),
            DeepPanel = Palette.Of(0x1E2A2E),
        };

    /// <summary>
    /// Both modes return four colours: fog grey and green for the base game, blue into gold for the
    /// free games.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x8AC4E8), Palette.Of(0xE8F6FF), Palette.Of(0xFFF4DC), Palette.Of(0xFFD89A)]
            : [Palette.Of(0x9AAEAC), Palette.Of(0xE6EEEA), Palette.Of(0xF0F2E8), Palette.Of(0xA4B49A)];

    /// <summary>Canvas stretched over plywood, sewn at its edges, with room for the lamps.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Korvi", isFreeGame, size, static (canvas, area) =>
        {
            canvas.FillDown(area, 14, KorviSymbols.Wood[0], KorviSymbols.Wood[1], Palette.Of(0x9A5E2A), KorviSymbols.Wood[2]);
            // The fixed seed gives the same grain each time the frame is painted. Next leaves out
            // its upper bound, so the bends run from -4 to 4 and the alpha from 20 to 69.
            var chance = new Random(9);
            for (var y = area.Top + 3; y < area.Bottom; y += 5)
                canvas.Stroke(
                    $"M{area.Left + 3} {y} C{area.Left + area.Width * 0.3f} {y + chance.Next(-4, 5)} {area.Left + area.Width * 0.7f} {y + chance.Next(-4, 5)} {area.Right - 3} {y}",
                    Palette.Of(0x5A3214).WithAlpha((byte)chance.Next(20, 70)),
                    1.6f
                );
            canvas.Line(SKRect.Inflate(area, -2, -2), 13, SKColors.White.WithAlpha(120), 2.5f);
            // Each strip is 20 high and keeps 4 from its edge, hence 24 at the bottom. The
            // stitching sits 3 inside it on every side.
            foreach (var y in (float[])[area.Top + 4, area.Bottom - 24])
            {
                canvas.FillDown(SKRect.Create(area.Left + 30, y, area.Width - 60, 20), 5, KorviSymbols.Canvas);
                using var dashes = SKPathEffect.CreateDash([9, 7], 0);
                using var thread = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 1.6f,
                    Color = KorviSymbols.Red[1],
                    PathEffect = dashes,
                };
                canvas.DrawRoundRect(SKRect.Create(area.Left + 33, y + 3, area.Width - 66, 14), 3, 3, thread);
            }

            // Metal studs run down both sides, 46 apart. They reach 19 inward, clear of the
            // strips, which begin at 30.
            foreach (var x in (float[])[area.Left + 14, area.Right - 14])
                for (var y = area.Top + 14; y < area.Bottom; y += 46)
                    canvas.Ball(x, y, 5, KorviSymbols.Metal[1]);
        });
}
