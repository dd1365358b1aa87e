/*
 * Gives the circus game its looks: the constructor hands PaintedTheme the symbols, backdrop and
 * sounds kept in other Hulmaze classes, while the colours and the reel frame are settled here.
 * Palette is built once per theme and stays the same in free games; Frame and ReelColors choose by
 * isFreeGame. The frame is painted in layers, first cloth, then hem, then lamps, so that each lies
 * on the one before.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A travelling circus in the evening: striped canvas, brass and lanterns.</summary>
public sealed class HulmazeTheme()
    : PaintedTheme("Hulmaze", HulmazeSymbols.Night, HulmazeSymbols.Paint, HulmazeTent.Picture, HulmazeSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x2C5CC4),
            Sky = Palette.Of(0x5A0E1E),
            Rays = Palette.Of(0xFFF0C0),
            Bar = Palette.Of(0x8A1830),
            DeepBar = Palette.Of(0x30060F),
            Panel = Palette.Of(0x2C4E9E),
            DeepPanel = Palette.Of(0x14244E),
        };

    /// <summary>Striped canvas with a hem, and lamps along it.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Hulmaze", isFreeGame, size, (canvas, area) =>
        {
            canvas.Save();
            using var round = new SKRoundRect(area, 14);
            canvas.ClipRoundRect(round, antialias: true);
            canvas.FillDown(area, 0, Palette.Of(0xFFFBEA), Palette.Of(0xE8D0A0));
            var stripe = isFreeGame ? Palette.Of(0xD8283E) : HulmazeSymbols.Blue;
            // Each stripe is a parallelogram 26 wide that leans right by the area's height, with
            // 26 of plain cloth before the next. Starting one height left of the area lets the
            // first stripe reach the top left corner; the clip cuts off what hangs over.
            for (var x = area.Left - area.Height; x < area.Right; x += 52)
                canvas.Shape(
                    FormattableString.Invariant($"M{x} {area.Bottom} l{area.Height} {-area.Height} h26 l{-area.Height} {area.Height} Z"),
                    stripe.Lighter(0.16f),
                    stripe.Darker(0.76f)
                );
            canvas.Restore();
            canvas.Line(SKRect.Inflate(area, -2, -2), 13, Palette.Of(0xF0B43A), 4);
            canvas.Line(SKRect.Inflate(area, -21, -21), 11, Palette.Of(0x8A5210), 4);
            // The lamps' rail runs 12 inside the edge, between the hem lines at 2 and 21.
            using var rail = new SKPathBuilder();
            rail.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -12, -12), 12));
            using var path = rail.Detach();
            foreach (var place in path.Along(44))
            {
                canvas.Glow(SKRect.Create(place.X - 9, place.Y - 9, 18, 18), 9, Palette.Of(0xFFE27A).WithAlpha(190), 5);
                canvas.Ball(place.X, place.Y, 5.5f, Palette.Of(0xFFF0B0));
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF8C0A8), Palette.Of(0xFFF6E8), Palette.Of(0xFFF6E8), Palette.Of(0xF0A890)]
            : [Palette.Of(0xC0D0F0), Palette.Of(0xFFF8E6), Palette.Of(0xFFF8E6), Palette.Of(0xF0DCB0)];
}
