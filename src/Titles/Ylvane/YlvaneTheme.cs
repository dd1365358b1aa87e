/*
 * Joins the title's look and sound: the base class is handed the ink, the symbol painter, the
 * pictures of the hills and the maker of the sounds. The overrides add the palette, the woven
 * frame and the reel colours, which turn from pale straw to violet in the free games.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Hill farms in an autumn gale; the sun has found a gap under the clouds.</summary>
public sealed class YlvaneTheme() : PaintedTheme("Ylvane", YlvaneSymbols.Ink, YlvaneSymbols.Paint, YlvaneHills.Picture, YlvaneSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xB48AA6),
            Sky = Palette.Of(0x3E2438),
            Rays = Palette.Of(0xFFC07A),
            Bar = Palette.Of(0x6A4058),
            DeepBar = Palette.Of(0x2A1626),
            Panel = Palette.Of(0x8A5A70),
            DeepPanel = Palette.Of(0x3A2032),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Ylvane", isFreeGame, size, YlvaneHills.Wattle);

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x4A3A5E), Palette.Of(0x9A84AA), Palette.Of(0x86708E), Palette.Of(0x36284A)]
            : [Palette.Of(0xC8B49A), Palette.Of(0xFCF0DA), Palette.Of(0xF4E4C8), Palette.Of(0xB89A80)];
}
