/*
 * Ties this title's painters, room and sounds to the common PaintedTheme and adds its colours, its
 * tiled reel frame and the movements of winning symbols. Free games switch frame and reels from
 * cool to warm shades.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A barber's shop around 1900: white tiles, nickel, and red and blue stripes.</summary>
public sealed class GlavinTheme() : PaintedTheme("Glavin", GlavinSymbols.Navy, GlavinSymbols.Paint, GlavinShop.Picture, GlavinSounds.Make)
{
    /// <summary>
    /// The keys are letters that GlavinSymbols.Paint knows: scissors, comb, brush and towel.
    /// </summary>
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['C'] = WinEffects.Shiver,
            ['M'] = WinEffects.Swing,
            ['B'] = WinEffects.Swell,
            ['T'] = WinEffects.Rise,
        };

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x3A5A8E),
            Sky = Palette.Of(0x14284A),
            Rays = Palette.Of(0xFFE8C8),
            Bar = Palette.Of(0x2A4A7E),
            DeepBar = Palette.Of(0x101E3A),
            Panel = Palette.Of(0x34558C),
            DeepPanel = Palette.Of(0x14284A),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Glavin", isFreeGame, size, (canvas, area) =>
        {
            // The clip rounds the corners of the square tiles. It is lifted before the border is
            // drawn, as the outer line, 6 wide and only 2.5 inside the edge, reaches 0.5 beyond
            // the area. The bright line runs along its middle and leaves 1.75 of dark on either
            // side.
            canvas.Save();
            using var round = new SKRoundRect(area, 14);
            canvas.ClipRoundRect(round, antialias: true);
            GlavinShop.Tiles(canvas, area, 22.6f, isFreeGame ? Palette.Of(0xFFE0A8) : Palette.Of(0xF4F0EA));
            canvas.Restore();
            canvas.Line(SKRect.Inflate(area, -2.5f, -2.5f), 12, Palette.Of(0x5A6C84), 6);
            canvas.Line(SKRect.Inflate(area, -2.5f, -2.5f), 12, Palette.Of(0xF4F8FF), 2.5f);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF0D0A0), Palette.Of(0xFFF6E4), Palette.Of(0xFFF6E4), Palette.Of(0xE8BC80)]
            : [Palette.Of(0xC8D6E8), Palette.Of(0xFBFCFF), Palette.Of(0xFBFCFF), Palette.Of(0xE8DACA)];
}
