/*
 * Gives the robot works their colours: a palette, a painted metal frame for the reels and the
 * shades of the reel strips. Symbols, hall picture and sounds come from other Krudo classes, whose
 * methods are handed to the base constructor. The free games keep the same palette, but turn the
 * frame's rivets to the alarm colour and the strips to red, which is why both methods ask for
 * isFreeGame.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A robot works at night: drab steel, hazard stripes and one red eye.</summary>
public sealed class KrudoTheme() : PaintedTheme("Krudo", KrudoSymbols.Grease, KrudoSymbols.Paint, KrudoHall.Picture, KrudoSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x5E6430),
            Sky = Palette.Of(0x1E200E),
            Rays = Palette.Of(0xFF5A6A),
            Bar = Palette.Of(0x4A5026),
            DeepBar = Palette.Of(0x181A0C),
            Panel = Palette.Of(0x5E6430),
            DeepPanel = Palette.Of(0x22260F),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Krudo", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 8, Palette.Of(0xB0B884), Palette.Of(0x6A7046), Palette.Of(0x4A5030), Palette.Of(0x6A7046));
            // Both stripes are 14 high and keep 5 from their edge: the lower one starts at Bottom
            // - 19 and ends at Bottom - 5.
            foreach (var y in (float[])[area.Top + 5, area.Bottom - 19])
                KrudoHall.Hazard(canvas, SKRect.Create(area.Left + 40, y, area.Width - 80, 14), 18);
            foreach (var x in (float[])[area.Left + 20, area.Right - 20])
            foreach (var y in (float[])[area.Top + 12, area.Bottom - 12])
                KrudoSymbols.Gear(canvas, x, y, 9, 6, Palette.Of(0xF0F4E0), Palette.Of(0x7A8070));
            // The rivets start 50 down, clear of the corner gears. In an area 200 high they sit at
            // 50, 90 and 130.
            for (var y = area.Top + 50; y < area.Bottom - 30; y += 40)
                foreach (var x in (float[])[area.Left + 12, area.Right - 12])
                    canvas.Ball(x, y, 4.5f, isFreeGame ? KrudoSymbols.Alarm : Palette.Of(0xC8CEA8));
            canvas.Line(SKRect.Inflate(area, -1.5f, -1.5f), 7, KrudoSymbols.Grease, 3);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xE8A8A0), Palette.Of(0xFFF0EA), Palette.Of(0xFFF0EA), Palette.Of(0xE09A8A)]
            : [Palette.Of(0xC4C8A8), Palette.Of(0xF4F6E8), Palette.Of(0xF4F6E8), Palette.Of(0xC8CCA4)];
}
