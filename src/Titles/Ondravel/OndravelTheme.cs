/*
 * Gives the Ondravel title its colours, reel shades and stone frame. The painters of symbols and
 * backdrop and the maker of sounds go to the base class as delegates, while Frame lays its stones
 * with OndravelSymbols.Pebble.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A hot spring at noon: coral, rose and teal, in the sun through steam.</summary>
public sealed class OndravelTheme()
    : PaintedTheme("Ondravel", OndravelSymbols.Ink, OndravelSymbols.Paint, OndravelSpring.Picture, OndravelSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xF49A90),
            Sky = Palette.Of(0x8A3C4A),
            Rays = Palette.Of(0xFFE6B8),
            Bar = Palette.Of(0x8A3C4A),
            DeepBar = Palette.Of(0x34101C),
            Panel = Palette.Of(0x1E8A84),
            DeepPanel = Palette.Of(0x0C4448),
        };

    /// <summary>
    /// The second and third colours are equal, so shading through the four stays flat in the middle
    /// and darkens towards the ends.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFFDC8A), Palette.Of(0xFFF8DC), Palette.Of(0xFFF8DC), Palette.Of(0xF0C060)]
            : [Palette.Of(0xA8E4DC), Palette.Of(0xF0FFFC), Palette.Of(0xF0FFFC), Palette.Of(0x7ACCC4)];

    /// <summary>River stones, wet and round, laid edge to edge.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Ondravel", isFreeGame, size, static (canvas, area) =>
        {
            canvas.Fill(area, 18, Palette.Of(0x4A3A44));
            // One generator with a fixed seed serves the stones of all sides, so an equal area
            // gives equal stones, and a change to one loop alters those laid after it.
            var chance = new Random(8);
            var middle = SKRect.Inflate(area, -15, -15);
            for (var x = middle.Left; x < middle.Right; x += 35)
                foreach (var y in (float[])[middle.Top, middle.Bottom])
                    Stone(x + 17, y);
            for (var y = middle.Top + 30; y < middle.Bottom - 10; y += 33)
                foreach (var x in (float[])[middle.Left, middle.Right])
                    Stone(x, y);
            // The corners come last and cover the ends of the rows. Their seed comes from their
            // place: corners at 15 and 615 across and 15 down give 60 and 660.
            foreach (
                var (x, y) in (ReadOnlySpan<(float, float)>)
                    [(middle.Left, middle.Top), (middle.Right, middle.Top), (middle.Left, middle.Bottom), (middle.Right, middle.Bottom)]
            )
                OndravelSymbols.Pebble(canvas, x, y, 26, 22, Palette.Of(0xA898A8), (int)(x + 3 * y));

            // Each stone gets a seed of its own, so the draws inside Pebble do not disturb this
            // sequence.
            void Stone(float x, float y)
            {
                SKColor[] colors = [Palette.Of(0x9A8A98), Palette.Of(0xC0A8A8), Palette.Of(0x7A7288), Palette.Of(0xB08C90)];
                OndravelSymbols.Pebble(
                    canvas,
                    x + chance.Next(-2, 3),
                    y + chance.Next(-2, 3),
                    20 + chance.Next(4),
                    16 + chance.Next(4),
                    colors[chance.Next(4)],
                    chance.Next()
                );
            }
        });
}
