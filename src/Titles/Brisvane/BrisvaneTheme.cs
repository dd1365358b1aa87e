/*
 * Gives the kitchen title its look: a palette, a frame that differs between main and free games,
 * and four reel colours for either mode. Ink, symbols, background picture and sounds are handed to
 * the PaintedTheme base as they are.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The kitchen of an inn, in the heat of the evening: copper, fire and flour.</summary>
public sealed class BrisvaneTheme()
    : PaintedTheme("Brisvane", BrisvaneSymbols.Ink, BrisvaneSymbols.Paint, BrisvaneKitchen.Picture, BrisvaneSounds.Make)
{
    /// <summary>
    /// Initialised once for each theme object, so reading it does not build another palette.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xC8683A),
            Sky = Palette.Of(0x46190E),
            Rays = Palette.Of(0xFFE0A0),
            Bar = Palette.Of(0x6A2A16),
            DeepBar = Palette.Of(0x240C06),
            Panel = Palette.Of(0x8A3E20),
            DeepPanel = Palette.Of(0x46190E),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Brisvane", isFreeGame, size, BrisvaneKitchen.Copper);

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFFD890), Palette.Of(0xFFF4D8), Palette.Of(0xFFECC0), Palette.Of(0xF0A858)]
            : [Palette.Of(0xE8D0A4), Palette.Of(0xFFF8E8), Palette.Of(0xF6E8CC), Palette.Of(0xD0AC78)];
}
