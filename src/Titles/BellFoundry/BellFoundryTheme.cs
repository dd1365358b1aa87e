/*
 * Joins the parts of this game into one theme. The base class is given the painters of symbols and
 * hall and the maker of the sounds as methods, to be called when they are needed. What is set here
 * is the rest: the effects of winning symbols, the colours, the frame and the ground of the reels.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A bell foundry at night: bronze, brick, and one glow.</summary>
public sealed class BellFoundryTheme()
    : PaintedTheme("BellFoundry", BellFoundrySymbols.Ink, BellFoundrySymbols.Paint, BellFoundryHall.Picture, BellFoundrySounds.Make)
{
    /// <summary>
    /// The keys are letters that BellFoundrySymbols.Paint draws as pictures, so a letter changed
    /// there has to be changed here too.
    /// </summary>
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['G'] = WinEffects.Leap,
            ['H'] = WinEffects.Dive,
            ['F'] = WinEffects.Shiver,
            ['B'] = WinEffects.Swell,
        };

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x7A3414),
            Sky = Palette.Of(0x1C1420),
            Rays = Palette.Of(0xFFB05A),
            Bar = Palette.Of(0x4A2A20),
            DeepBar = Palette.Of(0x160C10),
            Panel = Palette.Of(0x5A3020),
            DeepPanel = Palette.Of(0x1E1014),
        };

    /// <summary>Cast bronze with raised bands, as they run around a bell.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("BellFoundry", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 12, Palette.Of(0xE8B070), Palette.Of(0x8A5424), Palette.Of(0xC88A48), Palette.Of(0x5A3214));
            // Each band is a broad dark line with a thin light one over it, set 1 further out
            // above and below. That offset is what makes it look raised.
            foreach (var inset in (float[])[3, 10, 17])
            {
                canvas.Line(SKRect.Inflate(area, -inset, -inset), 11, Palette.Of(0x3A1E0C), 3.5f);
                canvas.Line(SKRect.Inflate(area, -inset, -inset + 1), 11, Palette.Of(0xFFDCA0).WithAlpha(190), 1.4f);
            }

            for (var x = area.Left + 40; x < area.Right - 20; x += 42)
                foreach (var y in (float[])[area.Top + 12, area.Bottom - 12])
                    canvas.Star(x, y, 4, 6.5f, 2.5f, isFreeGame ? Palette.Of(0xFFF0A0) : Palette.Of(0xFFD08A));
        });

    /// <summary>
    /// The middle colour stands twice, so it holds across the middle of the reel and darkens only
    /// towards both ends.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x6A1E0A), Palette.Of(0xB8481A), Palette.Of(0xB8481A), Palette.Of(0x5A1608)]
            : [Palette.Of(0x221A2C), Palette.Of(0x43344E), Palette.Of(0x43344E), Palette.Of(0x1C1424)];
}
