/*
 * Gives the Mapesco game its colours and reel frame on top of PaintedTheme, whose constructor is
 * handed the ink, the symbol painter, the background picture and the sound maker. The surroundings
 * keep one palette, while the reel strip has a second set of colours for free games. The frame is
 * drawn in code as stacked layers, so the order of calls in Frame decides what stays visible.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Old paper and brass by lamplight, and a sea that is nearly real.</summary>
public sealed class MapescoTheme()
    : PaintedTheme("Mapesco", MapescoSymbols.Ink, MapescoSymbols.Paint, MapescoChart.Picture, MapescoSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x9C8450),
            Sky = Palette.Of(0x342814),
            Rays = MapescoSymbols.Sea,
            Bar = Palette.Of(0x5A4020),
            DeepBar = Palette.Of(0x1E140A),
            Panel = Palette.Of(0x6A5228),
            DeepPanel = Palette.Of(0x2A1E0E),
        };

    /// <summary>
    /// The two middle stops are equal, so the strip is darker at both ends and even in its centre.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x1A6A78), Palette.Of(0x4AB8B8), Palette.Of(0x4AB8B8), Palette.Of(0x145468)]
            : [Palette.Of(0xC8A868), Palette.Of(0xF4E4B8), Palette.Of(0xF4E4B8), Palette.Of(0xBC985A)];

    /// <summary>The edge of a chart, with its scale of miles.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Mapesco", isFreeGame, size, static (canvas, whole) =>
        {
            var area = SKRect.Inflate(whole, -6, -6);
            canvas.FillDown(area, 8, Palette.Of(0xF8E8BC), Palette.Of(0xDCC088), Palette.Of(0xB08C50));
            canvas.Line(SKRect.Inflate(area, -2, -2), 6, MapescoSymbols.Ink, 2.5f);
            const float band = 9;
            var scale = SKRect.Inflate(area, -7, -7);
            // A stroke of 12 centred in the 9 wide band reaches 1.5 past it on either side, which
            // leaves a thin ink rule around the light cells painted next.
            canvas.Line(SKRect.Inflate(scale, -band / 2, -band / 2), 1, MapescoSymbols.Ink, band + 3);
            Miles(scale.Width, (from, length) =>
            {
                foreach (var y in (float[])[scale.Top, scale.Bottom - band])
                    canvas.Fill(SKRect.Create(scale.Left + from, y, length, band), 0, Palette.Of(0xF8E8BC));
            });
            Miles(scale.Height, (from, length) =>
            {
                foreach (var x in (float[])[scale.Left, scale.Right - band])
                    canvas.Fill(SKRect.Create(x, scale.Top + from, band, length), 0, Palette.Of(0xF8E8BC));
            });
            foreach (var x in (float[])[scale.Left + 9, scale.Right - 9])
            foreach (var y in (float[])[scale.Top + 9, scale.Bottom - 9])
            {
                // Rose draws around the origin, so each corner is moved there and the move undone,
                // or the four shifts would add up.
                canvas.Save();
                canvas.Translate(x, y);
                MapescoSymbols.Rose(canvas, 19);
                canvas.Restore();
            }

            static void Miles(float way, Action<float, float> paint)
            {
                // The count is odd and light cells take the odd places, so both ends stay ink. A
                // way of 520 gives 21 cells, ten of them light and about 24.8 long.
                var count = MathF.Round(way / 52) * 2 + 1;
                for (var i = 1; i < count; i += 2)
                    paint(way * i / count, way / count);
            }
        });
}
