/*
 * Gives the Darvesk game its colours and its reel frame. The constructor hands the base class the
 * symbol, picture and sound makers, while Palette, ReelColors and Frame supply what this theme
 * decides itself. The free games keep the same shapes, with greener reel colours and green knobs
 * in the posts.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>An old library, late at night: carved wood, leather, and one green lamp.</summary>
public sealed class DarveskTheme()
    : PaintedTheme("Darvesk", DarveskSymbols.Ink, DarveskSymbols.Paint, DarveskLibrary.Picture, DarveskSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x6A3A22),
            Sky = Palette.Of(0x22100A),
            Rays = DarveskSymbols.Green,
            Bar = Palette.Of(0x5A3220),
            DeepBar = Palette.Of(0x1A0C08),
            Panel = Palette.Of(0x6E4028),
            DeepPanel = Palette.Of(0x22100A),
        };

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xB8C088), Palette.Of(0xF4F4D0), Palette.Of(0xF0E8B8), Palette.Of(0xA8985A)]
            : [Palette.Of(0xB08A5A), Palette.Of(0xEED8AE), Palette.Of(0xF2E2BC), Palette.Of(0xA87A4A)];

    /// <summary>A bookcase: carved posts at the sides, leather backs above and below.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Darvesk", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 12, DarveskSymbols.Wood);
            foreach (var x in (float[])[area.Left + 4, area.Right - 26])
                for (var y = area.Top + 30; y < area.Bottom - 40; y += 34)
                {
                    // Blocks are 31 high at a step of 34, which leaves a gap of 3. As y stays
                    // below area.Bottom - 40, the last one ends above area.Bottom - 9.
                    canvas.FillDown(
                        SKRect.Create(x, y, 22, 31),
                        10,
                        DarveskSymbols.Wood[0].Lighter(0.2f),
                        DarveskSymbols.Wood[1],
                        DarveskSymbols.Wood[2]
                    );
                    canvas.Ball(x + 11, y + 15, 6, isFreeGame ? DarveskSymbols.Green : DarveskSymbols.Brass[1]);
                }

            foreach (var y in (float[])[area.Top + 3, area.Bottom - 25])
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(area.Left + 28, y, area.Width - 56, 22));
                // The shelf is 34 high but the clip lets 22 through, so 8 are cut off its top and
                // 4 off its foot.
                DarveskSymbols.Shelf(canvas, SKRect.Create(area.Left + 28, y - 8, area.Width - 56, 34), 4);
                canvas.Restore();
            }

            // Drawn last, so that the brass edge lies over the wood and the shelves.
            canvas.Line(SKRect.Inflate(area, -1.5f, -1.5f), 11, DarveskSymbols.Brass[1], 4);
        });
}
