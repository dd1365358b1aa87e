/*
 * Gives the title its look: the colours of the interface, the frame around the reels and the
 * shades behind them. The constructor hands the painters of symbols, lane and sounds to
 * PaintedTheme, and the overrides add what is particular to this title. Frame and ReelColors take
 * isFreeGame, so the free games get other colours from the same drawing.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A dyers' quarter: clay, hot light, and every colour there is.</summary>
public sealed class BrinsadaTheme()
    : PaintedTheme("Brinsada", BrinsadaSymbols.Plum, BrinsadaSymbols.Paint, BrinsadaLane.Picture, BrinsadaSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xA83A6A),
            Sky = Palette.Of(0x4A1238),
            Rays = Palette.Of(0xFFD06A),
            Bar = Palette.Of(0x7A1E5A),
            DeepBar = Palette.Of(0x320A26),
            Panel = Palette.Of(0x8E2A6A),
            DeepPanel = Palette.Of(0x3E0E30),
        };

    /// <summary>Clay, with wet cloths over its upper edge.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Brinsada", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 16, Palette.Of(0xF4AC7C), Palette.Of(0xC8683E), Palette.Of(0x9A4428), Palette.Of(0x7A3420));
            canvas.Line(SKRect.Inflate(area, -2, -2), 14, Palette.Of(0x4A1A10), 3);
            // The side studs begin 44 below the top, clear of the cloths, and stop short of the
            // lower corners, where the bottom row takes over.
            for (var y = area.Top + 44; y < area.Bottom - 20; y += 34)
                foreach (var x in (float[])[area.Left + 12, area.Right - 12])
                    canvas.Star(x, y, 4, 9, 4, Palette.Of(0xFFE0A8));
            for (var x = area.Left + 30; x < area.Right - 20; x += 34)
                canvas.Star(x, area.Bottom - 12, 4, 9, 4, Palette.Of(0xFFE0A8));
            SKColor[] colors =
            [
                BrinsadaSymbols.Madder,
                BrinsadaSymbols.Saffron,
                BrinsadaSymbols.Indigo,
                Palette.Of(0x9A3AC8),
                Palette.Of(0x2AA87A),
                Palette.Of(0xE86AA8),
            ];
            var count = 12;
            for (var i = 0; i < count; i++)
            {
                // Twelve cloths share the width less 20 at each side. Six colours go round twice,
                // and the free games start three further on, with violet instead of madder.
                var (width, color) = ((area.Width - 40) / count, colors[(i + (isFreeGame ? 3 : 0)) % colors.Length]);
                var x = area.Left + 20 + i * width;
                // The three curves of the hem go back by 0.36, 0.30 and 0.34 of the width, and by
                // 8, -2 and -6 in height. That adds up to one full width and no height, so the
                // last edge closes upright; changed numbers must keep these sums.
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M{x} {area.Top - 2} h{width} v14 c{-width * 0.1f} 14 {-width * 0.24f} 4 {-width * 0.36f} 8 c{-width * 0.1f} 8 {-width * 0.2f} 2 {-width * 0.3f} -2 c{-width * 0.12f} 6 {-width * 0.28f} 4 {-width * 0.34f} -6 Z"
                    ),
                    color.Lighter(0.3f),
                    color,
                    color.Darker(0.7f)
                );
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF0C0C8), Palette.Of(0xFFF2EC), Palette.Of(0xFFF2EC), Palette.Of(0xE8A890)]
            : [Palette.Of(0xF0DCB8), Palette.Of(0xFFFBF0), Palette.Of(0xFFFBF0), Palette.Of(0xF0CC98)];
}
