/*
 * Gathers the look and sound of one title: the primary constructor hands ink, painter, picture and
 * sounds to the painted base, and the overrides add the colours and the frame.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Two dragons in a thunderstorm, and the cabinet that they are caught in.</summary>
public sealed class SuvalricTheme()
    : PaintedTheme("Suvalric", SuvalricSymbols.Ink, SuvalricSymbols.Paint, SuvalricCabinet.Picture, SuvalricSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8C1018),
            Sky = Palette.Of(0x1A0C10),
            Rays = Palette.Of(0xFFCC40),
            Bar = Palette.Of(0x3A1A1C),
            DeepBar = Palette.Of(0x14080A),
            Panel = Palette.Of(0x6A1218),
            DeepPanel = Palette.Of(0x1A0608),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Suvalric", isFreeGame, size, SuvalricCabinet.Frame);

    /// <summary>
    /// The flag is not used: both kinds of game get these four colours, the two in the middle equal
    /// and lightest.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        [Palette.Of(0xE8D8B8), Palette.Of(0xFFFAEC), Palette.Of(0xFFFAEC), Palette.Of(0xE0C8A0)];
}
