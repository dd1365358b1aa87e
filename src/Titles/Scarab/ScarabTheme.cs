/*
 * Gives the desert title its look: the constructor hands the ink, the symbol painter, the picture
 * and the sounds to PaintedTheme, and the overrides add the colours, the reels and the stone
 * frame.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A desert by starlight: violet sand, stone that the wind has worn, and a little teal.</summary>
public sealed class ScarabTheme() : PaintedTheme("Scarab", ScarabSymbols.Ink, ScarabSymbols.Paint, ScarabDesert.Picture, ScarabSounds.Make)
{
    /// <summary>
    /// The property bears the name of its type; Palette.Of still means the type's static method.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x5A4470),
            Sky = Palette.Of(0x1E1430),
            Rays = ScarabSymbols.Teal,
            Bar = Palette.Of(0x3A2A56),
            DeepBar = Palette.Of(0x150C24),
            Panel = Palette.Of(0x5A4470),
            DeepPanel = Palette.Of(0x1E1430),
        };

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x5A3A80), Palette.Of(0x9A78C0), Palette.Of(0xA884C0), Palette.Of(0x6A3E70)]
            : [Palette.Of(0x2E2250), Palette.Of(0x5A4A88), Palette.Of(0x66528C), Palette.Of(0x3A2A54)];

    /// <summary>
    /// The painter is static and sees only canvas and area; the kind of game goes to Painting.Frame
    /// alone.
    /// </summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Scarab", isFreeGame, size, static (canvas, whole) =>
        {
            // Negative amounts shrink the area, by 7 on each side.
            var area = SKRect.Inflate(whole, -7, -7);
            canvas.FillDown(area, 20, Palette.Of(0xF6DCC0), Palette.Of(0xC8987E), Palette.Of(0x8A5E68), Palette.Of(0x5A3A54));
            // A fixed seed keeps the veins of the stone alike at each painting of the same size.
            var chance = new Random(2);
            for (var y = area.Top + 8; y < area.Bottom; y += 9)
                canvas.Stroke(
                    $"M{area.Left + 3} {y} C{area.Left + area.Width * 0.3f} {y + chance.Next(-9, 9)} {area.Left + area.Width * 0.7f} {y + chance.Next(-9, 9)} {area.Right - 3} {y}",
                    (chance.Next(2) == 0 ? Palette.Of(0x5A3444) : Palette.Of(0xFFF0DC)).WithAlpha(60),
                    2.5f
                );
            canvas.Line(SKRect.Inflate(area, -2, -2), 19, Palette.Of(0xFFF2DC).WithAlpha(170), 2.5f);
            // Every third star from the second is large and teal, seven of 21. Number 10 is one of
            // them and stands at 10.5 / 21, the exact middle, so the row is symmetrical.
            for (var i = 0; i < 21; i++)
            {
                var x = area.Left + area.Width * (i + 0.5f) / 21;
                foreach (var y in (float[])[area.Top + 12, area.Bottom - 12])
                    canvas.Star(
                        x,
                        y,
                        4,
                        i % 3 == 1 ? 9 : 5,
                        i % 3 == 1 ? 2.6f : 1.6f,
                        i % 3 == 1 ? ScarabSymbols.Teal : Palette.Of(0x5A3444).WithAlpha(150)
                    );
            }
        });
}
