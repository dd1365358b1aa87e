/*
 * Gives the title its look by handing the ink, the symbol painter, the garden picture and the
 * maker of sounds to PaintedTheme, and by overriding the palette, the frame and the reel colours.
 * The frame is painted in layers: an earth gradient, then stones scattered along the border, then
 * roots over them. Free games change the colour of the roots and the reels.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Below a kitchen garden: packed earth, roots and the light of a mole's lamp.</summary>
public sealed class SolquentTheme()
    : PaintedTheme("Solquent", SolquentSymbols.Ink, SolquentSymbols.Paint, SolquentGarden.Picture, SolquentSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x9A6A3E),
            Sky = Palette.Of(0x3A2212),
            Rays = Palette.Of(0xE8FFB0),
            Bar = Palette.Of(0x6A4426),
            DeepBar = Palette.Of(0x24140A),
            Panel = Palette.Of(0x7E5430),
            DeepPanel = Palette.Of(0x2E1A0E),
        };

    /// <summary>Earth that roots hold together.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Solquent", isFreeGame, size, (canvas, area) =>
        {
            // A fixed seed, so that stones and roots come out the same for the same size.
            var chance = new Random(4);
            canvas.FillDown(area, 26, Palette.Of(0xA87444), Palette.Of(0x6E4524), Palette.Of(0x3E2412));
            for (var i = 0; i < 260; i++)
            {
                var along = chance.NextSingle() * 2 * (area.Width + area.Height);
                // Unrolls the border into one line: top, right, bottom, left. In an area of 1000
                // by 600, along = 1200 gives (1000, 200), 2000 gives (400, 600) and 2800 gives (0,
                // 200).
                var (x, y) =
                    along < area.Width ? (along, 0f)
                    : along < area.Width + area.Height ? (area.Width, along - area.Width)
                    : along < 2 * area.Width + area.Height ? (along - area.Width - area.Height, area.Height)
                    : (0, along - 2 * area.Width - area.Height);
                var (wide, color) = (4 + chance.Next(12), Palette.Of(i % 3 == 0 ? 0xC89A64u : 0x7A4E2Au));
                // Clamping draws the stones 14 inwards before the random shift of -12 to 5.
                // Math.Clamp throws if the area is narrower or lower than 28.
                canvas.Rock(
                    SKRect.Create(
                        area.Left + Math.Clamp(x, 14, area.Width - 14) + chance.Next(-12, 6),
                        area.Top + Math.Clamp(y, 14, area.Height - 14) + chance.Next(-12, 6),
                        wide,
                        wide * 0.8f
                    ),
                    color,
                    i
                );
            }

            var root = isFreeGame ? Palette.Of(0xC8A8FF) : Palette.Of(0xF0DCB0);
            // A root is 40 + 44 = 84 long and the next starts 78 further on, so they overlap by 6
            // and look like one.
            for (var x = area.Left + 6; x < area.Right - 60; x += 78)
            {
                canvas.Stroke(FormattableString.Invariant($"M{x:0} {area.Top + 20:0} q20 {-14 + chance.Next(6)} 40 0 t44 -4"), root, 6);
                canvas.Stroke(
                    FormattableString.Invariant($"M{x + 10:0} {area.Bottom - 18:0} q20 {12 - chance.Next(6)} 40 0 t44 2"),
                    root.Darker(0.8f),
                    6
                );
            }

            // The stretches add up to 30 + 120 + 120 + (height - 320), so the side roots end 50
            // above the bottom edge. This needs an area higher than 320 to run downwards
            // throughout.
            foreach (var x in (float[])[area.Left + 17, area.Right - 17])
                canvas.Stroke(
                    FormattableString.Invariant($"M{x:0} {area.Top + 30:0} q-14 60 0 120 t0 120 t0 {area.Height - 320:0}"),
                    root.Darker(0.9f),
                    6
                );
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xB8A0D8), Palette.Of(0xEEE4FA), Palette.Of(0xEEE4FA), Palette.Of(0x8E76B8)]
            : [Palette.Of(0xE0C090), Palette.Of(0xFBF2DC), Palette.Of(0xFBF2DC), Palette.Of(0xC09A64)];
}
