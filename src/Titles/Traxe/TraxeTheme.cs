/*
 * Joins the symbols, the shed and the sounds of the express into one theme by handing their
 * methods to PaintedTheme. What remains here are the colours of the surroundings, the riveted
 * frame and the reel strips, the last two with a warmer version for free games.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>An engine shed at night: iron, steam and fire.</summary>
public sealed class TraxeTheme() : PaintedTheme("Traxe", TraxeSymbols.Oil, TraxeSymbols.Paint, TraxeShed.Picture, TraxeSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x5A4A44),
            Sky = Palette.Of(0x14161A),
            Rays = Palette.Of(0xFF9A3A),
            Bar = Palette.Of(0x30363E),
            DeepBar = Palette.Of(0x101216),
            Panel = Palette.Of(0x4A525C),
            DeepPanel = Palette.Of(0x14161A),
        };

    /// <summary>Boiler plate.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Traxe", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 14, Palette.Of(0x9AA4B2), Palette.Of(0x525A66), Palette.Of(0x343A44), Palette.Of(0x525A66));
            canvas.Line(SKRect.Inflate(area, -1.5f, -1.5f), 13, TraxeSymbols.Oil, 3);
            canvas.Line(SKRect.Inflate(area, -4, -4), 11, SKColors.White.WithAlpha(60), 1.5f);
            var (glow, count) = (isFreeGame ? Palette.Of(0xFFB05A) : Palette.Of(0xC8D2DE), 30);
            // Counting up to and including 30 gives 31 rivets, the first and last of them in the
            // corners, 13 from each edge.
            for (var i = 0; i <= count; i++)
            {
                var x = area.Left + 13 + i * (area.Width - 26) / count;
                canvas.Ball(x, area.Top + 13, 4.6f, glow);
                canvas.Ball(x, area.Bottom - 13, 4.6f, glow);
            }

            // Starts at 1 and stops at 16, because places 0 and 17 are the corners that the rows
            // above have already filled.
            for (var i = 1; i < 17; i++)
            {
                var y = area.Top + 13 + i * (area.Height - 26) / 17;
                canvas.Ball(area.Left + 13, y, 4.6f, glow);
                canvas.Ball(area.Right - 13, y, 4.6f, glow);
            }
        });

    /// <summary>
    /// The two middle colours are the same, so the strip stays even behind the symbols and shades
    /// only towards its ends.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF0B890), Palette.Of(0xFFF0E0), Palette.Of(0xFFF0E0), Palette.Of(0xE89A68)]
            : [Palette.Of(0xB8C0CC), Palette.Of(0xEEF2F6), Palette.Of(0xEEF2F6), Palette.Of(0xD8B8A0)];
}
