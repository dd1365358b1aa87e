/*
 * Dresses the machine: the constructor hands PaintedTheme the name, the dark base colour and the
 * methods for symbols, picture and sounds, and the overrides add palette, frame and reel colours.
 * Free games differ here in one tile colour of the frame and in the reels, which turn from blue to
 * orange.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The lido at noon: white concrete, a blue rail, and water with the sun in it.</summary>
public sealed class OlvatrixTheme()
    : PaintedTheme("Olvatrix", OlvatrixSymbols.Deep, OlvatrixSymbols.Paint, OlvatrixLido.Picture, OlvatrixSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x2A9AE8),
            Sky = Palette.Of(0x0C4C8C),
            Rays = SKColors.White,
            Bar = Palette.Of(0x1E6AB4),
            DeepBar = Palette.Of(0x082A54),
            Panel = Palette.Of(0x2A7AC0),
            DeepPanel = Palette.Of(0x0A305E),
        };

    /// <summary>Concrete with a row of blue tiles, and the pool's rail around it.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Olvatrix", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 14, SKColors.White, Palette.Of(0xE4EEF2), Palette.Of(0xB8CAD4));
            using var ring = new SKPathBuilder();
            ring.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -15, -15), 8));
            using var path = ring.Detach();
            foreach (var (place, point) in path.Along(14).Index())
            {
                // The pattern repeats after four tiles: blue, dark, light, dark. Free games swap
                // the light one for orange, so dark tiles still part the colours.
                var color = (place % 4) switch
                {
                    0 => Palette.Of(0x2A7AC8),
                    2 => isFreeGame ? OlvatrixSymbols.Accent : Palette.Of(0x5AC8F8),
                    _ => Palette.Of(0x124A8A),
                };
                // The point is the tile's middle, so 6 is taken off both ways for a 12 by 12 tile.
                canvas.FillDown(SKRect.Create(point.X - 6, point.Y - 6, 12, 12), 2, color.Lighter(0.25f), color);
            }

            canvas.Line(SKRect.Inflate(area, -3, -3), 13, Palette.Of(0x2A7AC8), 5);
            canvas.Line(SKRect.Inflate(area, -3, -4.5f), 13, SKColors.White.WithAlpha(150), 1.5f);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFFD0A8), Palette.Of(0xFFF8EC), Palette.Of(0xFFF8EC), Palette.Of(0xF8B888)]
            : [Palette.Of(0xA8E2FA), Palette.Of(0xF2FCFF), Palette.Of(0xF2FCFF), Palette.Of(0x9AD8F4)];
}
