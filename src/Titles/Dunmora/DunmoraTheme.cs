/*
 * Binds the title's name to its painters and sounds, which go to the base class as delegates, and
 * overrides the palette and reel colours.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A dragon's cave: fire, gold and treasure.</summary>
public sealed class DunmoraTheme() : PaintedTheme("Dunmora", Palette.Ink, DunmoraSymbols.Paint, DunmoraCave.Picture, DunmoraSounds.Make)
{
    /// <summary>
    /// The property is named like its type; Palette.Of still reaches the static method of the type.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8A2410),
            Sky = Palette.Of(0x2C0A10),
            Rays = Palette.Of(0xFFB050),
            Bar = Palette.Of(0x3A1012),
            DeepBar = Palette.Of(0x170508),
            Panel = Palette.Of(0x6A1E18),
            DeepPanel = Palette.Of(0x24080C),
        };

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFFD2A0), Palette.Of(0xFFEBCB), Palette.Of(0xFFEBCB), Palette.Of(0xF0A868)]
            : [Palette.Of(0xF7E3C3), Palette.Of(0xFFF9EC), Palette.Of(0xFFF9EC), Palette.Of(0xE4C79A)];
}
