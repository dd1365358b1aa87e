/*
 * Gives the lake its look: the base constructor gets the symbols, picture and sounds, and the
 * members here add the palette, the plank frame and the reel colours.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Lamp fishing on a mountain lake, in the last hour of the night.</summary>
public sealed class OberluxTheme()
    : PaintedTheme("Oberlux", OberluxSymbols.Ink, OberluxSymbols.Paint, OberluxLake.Picture, OberluxSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x2A6A6C),
            Sky = Palette.Of(0x0A2024),
            Rays = Palette.Of(0xFFCE7A),
            Bar = Palette.Of(0x1C4C50),
            DeepBar = Palette.Of(0x07181B),
            Panel = Palette.Of(0x2A5C5E),
            DeepPanel = Palette.Of(0x0C262A),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Oberlux", isFreeGame, size, OberluxLake.Planks);

    /// <summary>
    /// Gold tones for the free game and teal ones otherwise; either way the base class gets four
    /// colours.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xE89A3A), Palette.Of(0xFFDC8A), Palette.Of(0xFFCE70), Palette.Of(0xB86A2A)]
            : [Palette.Of(0x0E3A40), Palette.Of(0x2A7074), Palette.Of(0x226066), Palette.Of(0x0A2A30)];
}
