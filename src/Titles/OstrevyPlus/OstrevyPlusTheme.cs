using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The ballroom at the end of the pier: the sun stands on the horizon, and sinks when the free games begin.
/// </summary>
public sealed class OstrevyPlusTheme()
    : PaintedTheme("OstrevyPlus", OstrevyPlusSymbols.Ink, OstrevyPlusSymbols.Paint, OstrevyPlusPier.Picture, OstrevyPlusSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xFF7C6A),
            Sky = Palette.Of(0x5C1E5C),
            Rays = Palette.Of(0xFFE4A8),
            Bar = Palette.Of(0x7A2A6A),
            DeepBar = Palette.Of(0x36103C),
            Panel = Palette.Of(0x9A3A74),
            DeepPanel = Palette.Of(0x42164A),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("OstrevyPlus", isFreeGame, size, OstrevyPlusPier.Awning);

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x3A2A78), Palette.Of(0x7A5AC0), Palette.Of(0x6A4AB0), Palette.Of(0x2A1A5C)]
            : [Palette.Of(0xF0A878), Palette.Of(0xFFF0D4), Palette.Of(0xFFE8C4), Palette.Of(0xE8907A)];
}
