/*
 * Ties the title's symbol painter, cove picture and sounds to the shared painted theme, and adds
 * its own colours, reel frame and reel backgrounds.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The divers' cove at noon: sun through clear water, and mother-of-pearl around the reels.</summary>
public sealed class EskovalTheme()
    : PaintedTheme("Eskoval", EskovalSymbols.Ink, EskovalSymbols.Paint, EskovalCove.Picture, EskovalSounds.Make)
{
    /// <summary>
    /// Set once per theme object, so whoever reads the property gets the same Palette instance.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x22CCB4),
            Sky = Palette.Of(0x0A5A5E),
            Rays = Palette.Of(0xFFE6F0),
            Bar = Palette.Of(0x12807E),
            DeepBar = Palette.Of(0x063C42),
            Panel = Palette.Of(0x1A9A92),
            DeepPanel = Palette.Of(0x08484E),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Eskoval", isFreeGame, size, EskovalCove.Pearly);

    /// <summary>
    /// Both cases give four colours: sand for free games, water for the base game.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xE8C890), Palette.Of(0xFFF0CC), Palette.Of(0xFCE4B4), Palette.Of(0xD8AC70)]
            : [Palette.Of(0x2AB8C0), Palette.Of(0xB4F4EC), Palette.Of(0x8CE4E0), Palette.Of(0x1A98A4)];
}
