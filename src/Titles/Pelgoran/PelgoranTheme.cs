/*
 * Joins the Pelgoran painters and sounds to PaintedTheme and adds the game's colours and reel
 * frame. The base class receives the painters and PelgoranSounds.Make as methods to call, not as
 * finished pictures or clips. ReelColors depends on the kind of game, while the drawing code in
 * Frame is the same for both.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Teal and brass under a chandelier, and a little pink.</summary>
public sealed class PelgoranTheme()
    : PaintedTheme("Pelgoran", PelgoranSymbols.Ink, PelgoranSymbols.Paint, PelgoranHotel.Picture, PelgoranSounds.Make)
{
    /// <summary>
    /// Filled in once per theme, before the base constructor runs. Inside the braces Palette.Of
    /// still means the type, although the property has the same name.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x1F7A74),
            Sky = Palette.Of(0x0A2E34),
            Rays = PelgoranSymbols.Pink,
            Bar = Palette.Of(0x14555A),
            DeepBar = Palette.Of(0x061C22),
            Panel = Palette.Of(0x1F7A74),
            DeepPanel = Palette.Of(0x0A2E34),
        };

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x6A3A78), Palette.Of(0xD888A8), Palette.Of(0xE098A8), Palette.Of(0x7A3A60)]
            : [Palette.Of(0xE0C0B4), Palette.Of(0xFFF4EC), Palette.Of(0xFFF4EC), Palette.Of(0xD8B0A8)];

    /// <summary>The cage of a lift: brass bars crossed by a lattice.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Pelgoran", isFreeGame, size, static (canvas, whole) =>
        {
            var area = SKRect.Inflate(whole, -5, -5);
            canvas.FillDown(area, 14, Palette.Of(0x14444A), Palette.Of(0x0A2A32));
            canvas.Save();
            canvas.ClipRect(area);
            // Each diamond is 30 wide, the same as the step, so neighbours touch at their points.
            // The last one can overshoot: a width of 100 starts diamonds at 0, 30, 60 and 90, and
            // the clip cuts the last at 100.
            for (var x = area.Left; x < area.Right; x += 30)
                foreach (var y in (float[])[area.Top + 3, area.Bottom - 27])
                    canvas.Stroke($"M{x} {y + 12} L{x + 15} {y} L{x + 30} {y + 12} L{x + 15} {y + 24} Z", Palette.Of(0xE8B84A), 2.6f);
            for (var y = area.Top; y < area.Bottom; y += 30)
                foreach (var x in (float[])[area.Left + 3, area.Right - 27])
                    canvas.Stroke($"M{x + 12} {y} L{x + 24} {y + 15} L{x + 12} {y + 30} L{x} {y + 15} Z", Palette.Of(0xE8B84A), 2.6f);
            canvas.Restore();
            canvas.GoldEdge(SKRect.Inflate(area, -2, -2), 13, 6);
            canvas.GoldEdge(SKRect.Inflate(area, -25, -25), 10, 5);
            // Painted last, after the clip is lifted, to cover the corners where the rows and
            // columns of lattice cross.
            foreach (var x in (float[])[area.Left + 14, area.Right - 14])
            foreach (var y in (float[])[area.Top + 14, area.Bottom - 14])
                canvas.Ball(x, y, 12, PelgoranSymbols.Pink);
        });
}
