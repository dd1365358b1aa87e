/*
 * Gives the title its look by handing its ink, symbol painter, backdrop and sounds to
 * PaintedTheme, and adding the palette, the frame and the reel colours. Frame and reels each have
 * a second set of colours for the free game, while the palette serves both.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A department store at night: mauve stone, gold, and running bulbs.</summary>
public sealed class MarquelleTheme()
    : PaintedTheme("Marquelle", MarquelleSymbols.Ink, MarquelleSymbols.Paint, MarquelleStore.Picture, MarquelleSounds.Make)
{
    /// <summary>
    /// C# runs this initialiser before the base constructor, so the palette is already set should
    /// PaintedTheme read it while it is being built.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8E5C78),
            Sky = Palette.Of(0x36182C),
            Rays = Palette.Of(0xFFD66E),
            Bar = Palette.Of(0x5E2A4C),
            DeepBar = Palette.Of(0x200C1A),
            Panel = Palette.Of(0x7A3A62),
            DeepPanel = Palette.Of(0x2A1022),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Marquelle", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(
                area,
                16,
                isFreeGame ? [Palette.Of(0x6A3AA0), Palette.Of(0x2E1250)] : [Palette.Of(0x9A2A5E), Palette.Of(0x4A1232)]
            );
            canvas.GoldEdge(area, 16, 5);
            using var path = SKPath.ParseSvgPathData(
                $"M{area.Left + 16} {area.Top + 16} L{area.Right - 16} {area.Top + 16} L{area.Right - 16} {area.Bottom - 16} L{area.Left + 16} {area.Bottom - 16} Z"
            );
            // The path lies 16 inside the frame's edge. Of every three bulbs the first is dark and
            // the next two glow (0 dark, 1 and 2 lit, 3 dark), which looks like a running chain
            // caught at one moment.
            foreach (var (i, place) in path.Along(26).Index())
            {
                if (i % 3 != 0)
                    canvas.Glow(SKRect.Create(place.X - 11, place.Y - 11, 22, 22), 11, Palette.Of(0xFFD05A).WithAlpha(190), 6);
                canvas.Ball(place.X, place.Y, 6.4f, i % 3 != 0 ? Palette.Of(0xFFF0A8) : Palette.Of(0xB8763A));
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xC8B0E8), Palette.Of(0xF8F0FF), Palette.Of(0xF8F0FF), Palette.Of(0xB098E0)]
            : [Palette.Of(0xE8C8D0), Palette.Of(0xFFF8F4), Palette.Of(0xFFF8F4), Palette.Of(0xE0B8C0)];
}
