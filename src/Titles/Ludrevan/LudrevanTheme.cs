/*
 * Gives the game its look by handing its name, symbol painter, backdrop and sounds to the shared
 * painted theme, and by choosing the colours and the frame.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A conjuror's wagon at the fair, in the light of two torches.</summary>
public sealed class LudrevanTheme()
    : PaintedTheme("Ludrevan", LudrevanSymbols.Ink, LudrevanSymbols.Paint, LudrevanFair.Picture, LudrevanSounds.Make)
{
    /// <summary>
    /// Initializers run before the base constructor in C#, so these colours are already there if it
    /// reads them.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xBE3474),
            Sky = Palette.Of(0x3A0A28),
            Rays = Palette.Of(0x9CF2E8),
            Bar = Palette.Of(0x6A1642),
            DeepBar = Palette.Of(0x260618),
            Panel = Palette.Of(0x8A2456),
            DeepPanel = Palette.Of(0x320A24),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Ludrevan", isFreeGame, size, LudrevanFair.Boards);

    /// <summary>
    /// Free games get blue reels and the others magenta, with four colours in each case.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x1E4A6A), Palette.Of(0x5AB8C8), Palette.Of(0x3E90B0), Palette.Of(0x142E54)]
            : [Palette.Of(0x6A1442), Palette.Of(0xC04A80), Palette.Of(0xA83468), Palette.Of(0x4A0A30)];
}
