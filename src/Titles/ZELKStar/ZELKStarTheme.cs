/*
 * Gives PaintedTheme the ink, symbol painter, picture and sounds of this title, and adds the
 * colours of its bars, panels, frame and reels. ZELKStarTitle.MakeTheme creates it, and it holds
 * no state beyond its palette.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A small space station on the night side of a ringed planet: white hull, dark sky, one pink star.</summary>
public sealed class ZELKStarTheme()
    : PaintedTheme("ZELKStar", ZELKStarSymbols.Ink, ZELKStarSymbols.Paint, ZELKStarOrbit.Picture, ZELKStarSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x3A3A80),
            Sky = Palette.Of(0x141432),
            Rays = Palette.Of(0xFF9AC8),
            Bar = Palette.Of(0x2C2C5C),
            DeepBar = Palette.Of(0x0C0C22),
            Panel = Palette.Of(0x44448A),
            DeepPanel = Palette.Of(0x1A1A40),
        };

    /// <summary>
    /// The frame takes its hull colours from ZELKStarOrbit, not from ZELKStarSymbols.Hull, which
    /// colours the symbols.
    /// </summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("ZELKStar", isFreeGame, size, ZELKStarOrbit.Hull);

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFFD0B0), Palette.Of(0xFFF4E4), Palette.Of(0xFFE4D0), Palette.Of(0xE8A890)]
            : [Palette.Of(0x34346E), Palette.Of(0x5454A0), Palette.Of(0x44448C), Palette.Of(0x22224E)];
}
