/*
 * Gives the title its look: colours, the wooden frame around the reels and the tints behind them.
 * The constructor hands the painters of ExampleSymbols and ExampleRoom and the maker of
 * ExampleSounds to PaintedTheme as methods, so none of them runs at that point.
 * ExampleTitle.MakeTheme creates the theme.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A schoolroom: a green board, wood, and chalk in five colours.</summary>
public sealed class ExampleTheme()
    : PaintedTheme("Example", ExampleSymbols.Ink, ExampleSymbols.Paint, ExampleRoom.Picture, ExampleSounds.Make)
{
    /// <summary>
    /// Property and type share one name; C# still takes Palette.Of as the static method of the
    /// type.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x2F6A4C),
            Sky = Palette.Of(0x5A3A1E),
            Rays = Palette.Of(0xFFF0A0),
            Bar = Palette.Of(0x6A4624),
            DeepBar = Palette.Of(0x2A1A0C),
            Panel = Palette.Of(0x7A5228),
            DeepPanel = Palette.Of(0x2E1E0E),
        };

    /// <summary>
    /// Everything is placed from the edges of the area, so it follows the size. The flag goes to
    /// Painting.Frame alone: the painting is the same in both modes.
    /// </summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Example", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 6, Palette.Of(0xE8B070), Palette.Of(0xB8803E), Palette.Of(0x8A5A28));
            // The number of grain lines grows with the height, one for every 9.
            for (var y = area.Top + 6; y < area.Bottom; y += 9)
                canvas.Stroke(
                    $"M{area.Left} {y} C{area.Left + 200} {y - 4} {area.Right - 240} {y + 5} {area.Right} {y - 1}",
                    Palette.Of(0x6A4018).WithAlpha(70),
                    1.8f
                );
            foreach (var x in (float[])[area.Left + 15, area.Right - 15])
            foreach (var y in (float[])[area.Top + 15, area.Bottom - 15])
                canvas.Ball(x, y, 6, Palette.Of(0xD8C8A0));
            canvas.Line(SKRect.Inflate(area, -1, -1), 6, Palette.Of(0x4A2C10), 3);
            // The ledge, with what is left of the chalk, and the sponge.
            canvas.FillDown(SKRect.Create(area.Left, area.Bottom - 15, area.Width, 15), 3, Palette.Of(0xF8C888), Palette.Of(0x8A5A28));
            uint[] chalks = [0xFFFFFF, 0xFFD04A, 0xFF8AA0, 0x8AE0FF, 0x9AF0A0];
            // The sticks start 46 apart and the last ends 308 from the left. They reach one unit
            // into the ledge, so they seem to lie on it.
            foreach (var (place, color) in chalks.Index())
                canvas.FillDown(
                    SKRect.Create(area.Left + 90 + place * 46, area.Bottom - 23, 34, 9),
                    4,
                    Palette.Of(color),
                    Palette.Of(color).Darker(0.7f)
                );
            canvas.FillDown(SKRect.Create(area.Right - 170, area.Bottom - 29, 74, 16), 5, Palette.Of(0xFFE07A), Palette.Of(0xD89A2A));
        });

    /// <summary>
    /// The two middle colours are equal, so a fade through the four stays even in the centre and
    /// darkens towards the ends.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x1E3A5A), Palette.Of(0x2E5A84), Palette.Of(0x2E5A84), Palette.Of(0x1A3450)]
            : [Palette.Of(0x24523A), Palette.Of(0x3A7A5A), Palette.Of(0x3A7A5A), Palette.Of(0x1E4630)];
}
