/*
 * Gives PaintedTheme the club's ink and, as functions, the painters of symbols and background and
 * the maker of the sounds; only the colours are set here.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A jazz club at night: blue, neon and brass.</summary>
public sealed class OstrevyTheme()
    : PaintedTheme("Ostrevy", OstrevySymbols.Ink, OstrevySymbols.Paint, OstrevyClub.Picture, OstrevySounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x2448A8),
            Sky = Palette.Of(0x0C1446),
            Rays = Palette.Of(0x9FD0FF),
            Bar = Palette.Of(0x16245E),
            DeepBar = Palette.Of(0x080C28),
            Panel = Palette.Of(0x26409A),
            DeepPanel = Palette.Of(0x0C1440),
        };

    /// <summary>
    /// From edge to edge, with both middle colours alike: violet in the free games, blue otherwise.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xE8C8F8), Palette.Of(0xFBF0FF), Palette.Of(0xFBF0FF), Palette.Of(0xC8A0E8)]
            : [Palette.Of(0xC0D4F4), Palette.Of(0xF0F6FF), Palette.Of(0xF0F6FF), Palette.Of(0x98B4E4)];
}
