/*
 * Hands the shared painted theme the ink, backdrop and sounds of Trenquil, and adds its palette,
 * its frame and its reel colours, which are yellower in free games.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Moss, bone and one red umbrella.</summary>
public sealed class TrenquilTheme() : PaintedTheme("Trenquil", TrenquilSymbols.Ink, Paint, TrenquilGarden.Picture, TrenquilSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x88B094),
            Sky = Palette.Of(0x2C4A3A),
            Rays = Palette.Of(0xF8F4E4),
            Bar = Palette.Of(0x3A5E4A),
            DeepBar = Palette.Of(0x16281E),
            Panel = Palette.Of(0x44705A),
            DeepPanel = Palette.Of(0x1E3428),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Trenquil", isFreeGame, size, TrenquilGarden.Frame);

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF8E8B0), Palette.Of(0xFFFCEC), Palette.Of(0xFFFCEC), Palette.Of(0xE8D898)]
            : [Palette.Of(0xD8D4BC), Palette.Of(0xFAF8EC), Palette.Of(0xFAF8EC), Palette.Of(0xC8C8B0)];

    /// <summary>
    /// The scale has to come before the symbol, because Skia applies it only to what is drawn
    /// afterwards: a point at 50 lands on 45.
    /// </summary>
    static void Paint(SKCanvas canvas, char letter)
    {
        canvas.Scale(0.9f); // within the rim of its tile
        TrenquilSymbols.Paint(canvas, letter);
    }
}
