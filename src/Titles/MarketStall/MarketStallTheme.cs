/*
 * Supplies PaintedTheme with the look of the stall: ink, symbol painter, picture and sound maker
 * go to its constructor, and the overrides add win effects, palette, reel frame and reel colours.
 * The frame is drawn by a callback handed to Painting.Frame, in layers that must keep their order:
 * straw, then slats, then nails. Free games get other reel colours, while the drawing of the frame
 * is the same for both.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A fruit stall in the early morning: crates, a striped awning, and painted price boards.</summary>
public sealed class MarketStallTheme()
    : PaintedTheme("MarketStall", MarketStallSymbols.Ink, MarketStallSymbols.Paint, MarketStallSquare.Picture, MarketStallSounds.Make)
{
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['P'] = WinEffects.Leap,
            ['G'] = WinEffects.Swing,
            ['N'] = WinEffects.Turn,
            ['T'] = WinEffects.Roll,
        };

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xE8A85A),
            Sky = Palette.Of(0x2E6A4A),
            Rays = Palette.Of(0xFFE6A8),
            Bar = Palette.Of(0x3A7A52),
            DeepBar = Palette.Of(0x12301F),
            Panel = Palette.Of(0x2E6A4A),
            DeepPanel = Palette.Of(0x12301F),
        };

    /// <summary>Slats of a crate, held by nails, with straw between them.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("MarketStall", isFreeGame, size, (canvas, area) =>
        {
            canvas.Fill(area, 4, Palette.Of(0x5A3A1A));
            // The fixed seed lays the same 260 straws at each drawing, so a frame of one size
            // comes out alike every time.
            var chance = new Random(4);
            for (var i = 0; i < 260; i++)
            {
                // A straw starts inside the area but may run out of it, by up to 16 to the left
                // and 15 to the right, as Next leaves out its upper bound. Invariant formatting
                // keeps the decimal point that the path needs; a culture's comma would break it.
                var (x, y) = (area.Left + chance.NextSingle() * area.Width, area.Top + chance.NextSingle() * area.Height);
                canvas.Stroke(
                    FormattableString.Invariant($"M{x} {y} l{chance.Next(-16, 16)} {chance.Next(-8, 8)}"),
                    Palette.Of(i % 2 == 0 ? 0xF0D070U : 0xC89A40U),
                    1.8f
                );
            }

            // The upright slats come last and lie over the ends of the other two.
            foreach (
                var slat in (SKRect[])
                    [
                        SKRect.Create(area.Left, area.Top, area.Width, 13),
                        SKRect.Create(area.Left, area.Bottom - 13, area.Width, 13),
                        SKRect.Create(area.Left, area.Top, 14, area.Height),
                        SKRect.Create(area.Right - 14, area.Top, 14, area.Height),
                    ]
            )
            {
                canvas.FillDown(slat, 3, Palette.Of(0xF0C88A), Palette.Of(0xC08A4A));
                canvas.Line(slat, 3, Palette.Of(0x6A4420), 1.5f);
            }

            // Six nails, two on each of three uprights; 7 is half the width of a 14 wide slat.
            foreach (var x in (float[])[area.Left + 7, area.MidX, area.Right - 7])
            foreach (var y in (float[])[area.Top + 7, area.Bottom - 7])
                canvas.Ball(x, y, 3.5f, Palette.Of(0xB8B8C0));
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFFE08A), Palette.Of(0xFFF8DC), Palette.Of(0xFFF8DC), Palette.Of(0xF4C060)]
            : [Palette.Of(0xC8DCA8), Palette.Of(0xF8F6DC), Palette.Of(0xF8F6DC), Palette.Of(0xB4CC8A)];
}
