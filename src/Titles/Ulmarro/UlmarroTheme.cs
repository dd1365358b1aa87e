/*
 * Ties the title's painters, sounds and colours together for the base theme. Symbols, sea and
 * sounds are handed over as methods, not as finished results.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A diving boat in the deep sea: bronze, dark water and things that glow.</summary>
public sealed class UlmarroTheme()
    : PaintedTheme("Ulmarro", UlmarroSymbols.Ink, UlmarroSymbols.Paint, UlmarroSea.Picture, UlmarroSounds.Make)
{
    /// <summary>
    /// Keyed by the letters that UlmarroSymbols.Paint knows; W, S and the plain letters have no
    /// entry. The initialiser runs before the base constructor, so the base finds the table filled.
    /// </summary>
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['D'] = WinEffects.Dive,
            ['H'] = WinEffects.Roll,
            ['L'] = WinEffects.Rise,
            ['P'] = WinEffects.Turn,
        };

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x0A5E78),
            Sky = Palette.Of(0x031A26),
            Rays = Palette.Of(0x8AE8F0),
            Bar = Palette.Of(0x0A3A4C),
            DeepBar = Palette.Of(0x03151E),
            Panel = Palette.Of(0x10607A),
            DeepPanel = Palette.Of(0x05222E),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => UlmarroHull.Picture(size, isFreeGame);

    /// <summary>
    /// Free games get the darker water, to match the dark sea.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x0A4A66), Palette.Of(0x062C44), Palette.Of(0x041C30), Palette.Of(0x02101E)]
            : [Palette.Of(0x9AE0E0), Palette.Of(0x5ABCC8), Palette.Of(0x2E8EA4), Palette.Of(0x14607A)];
}
