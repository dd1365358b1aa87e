/*
 * Joins the lake's colours, symbols, background and sounds into one theme. The painters and the
 * sound maker go to the base class as methods, not as finished results, so constructing the theme
 * does not itself run them.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Paper lanterns on a lake at nightfall.</summary>
public sealed class ElsavorTheme()
    : PaintedTheme("Elsavor", ElsavorSymbols.Night, ElsavorSymbols.Paint, ElsavorLake.Picture, ElsavorSounds.Make)
{
    /// <summary>
    /// Set by an initializer, which runs before the base constructor, so the base can already read
    /// it there. Palette.Of still means the type's static method, although the property has the
    /// same name.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x5648A8),
            Sky = Palette.Of(0x1E1640),
            Rays = Palette.Of(0xFFB850),
            Bar = Palette.Of(0x3A2E78),
            DeepBar = Palette.Of(0x140E2A),
            Panel = Palette.Of(0x4A3C96),
            DeepPanel = Palette.Of(0x1C143C),
        };

    /// <summary>Folded paper, lit from within, held by dark hoops.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Elsavor", isFreeGame, size, (canvas, area) =>
        {
            canvas.Save();
            using var round = new SKRoundRect(area, 16);
            // The clip rounds the corners and cuts pleats that run over the right edge.
            canvas.ClipRoundRect(round, antialias: true);
            canvas.FillDown(area, 0, Palette.Of(0xFFE9A8), Palette.Of(0xFF9A3A), Palette.Of(0xE0521E), Palette.Of(0xFFB04A));
            // Each pleat takes 15: a dark stripe of 5, a gap of 1, a light stripe of 4 and 5 left
            // bare.
            for (var x = area.Left; x < area.Right; x += 15)
            {
                canvas.Fill(SKRect.Create(x, area.Top, 5, area.Height), 0, Palette.Of(0x9A2A10).WithAlpha(75));
                canvas.Fill(SKRect.Create(x + 6, area.Top, 4, area.Height), 0, SKColors.White.WithAlpha(60));
            }

            canvas.Restore();
            foreach (var inset in (float[])[2, 20])
                canvas.Line(SKRect.Inflate(area, -inset, -inset), 14, Palette.Of(0x5A1420), 4);
            // 11 is midway between the hoops' insets of 2 and 20.
            canvas.Line(SKRect.Inflate(area, -11, -11), 12, Palette.Of(0xFFF0B0).WithAlpha(170), 2);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x6A2A6E), Palette.Of(0xA8548A), Palette.Of(0xA8548A), Palette.Of(0x4A1E5A)]
            : [Palette.Of(0x2A2262), Palette.Of(0x5E52B0), Palette.Of(0x5E52B0), Palette.Of(0x241A52)];
}
