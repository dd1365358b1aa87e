/*
 * Gives the title its look by handing the base theme the symbol painter, room picture and sounds,
 * and by overriding the palette, the frame and the reel colours. The frame is drawn as a tape
 * measure, whose ribbon and ink change between the ordinary and the free game.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A tailor's workroom: rose light, silk and a tape measure.</summary>
public sealed class TuvessaTheme()
    : PaintedTheme("Tuvessa", TuvessaSymbols.Ink, TuvessaSymbols.Paint, TuvessaRoom.Picture, TuvessaSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xE88AA4),
            Sky = Palette.Of(0x7A2A50),
            Rays = Palette.Of(0xFFE8D0),
            Bar = Palette.Of(0x8A3460),
            DeepBar = Palette.Of(0x3E1028),
            Panel = Palette.Of(0x9A3E6A),
            DeepPanel = Palette.Of(0x4A1430),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Tuvessa", isFreeGame, size, (canvas, area) =>
        {
            SKColor[] ribbon = isFreeGame
                ? [Palette.Of(0x7AF0E0), Palette.Of(0x1F9A92), Palette.Of(0x0A5A5E)]
                : [Palette.Of(0xFFF08A), Palette.Of(0xFFD23A), Palette.Of(0xE0980E)];
            canvas.FillDown(area, 14, ribbon);
            var ink = isFreeGame ? Palette.Of(0xE8FFFA) : TuvessaSymbols.Ink;
            // Marks stand 9 apart and each fifth is long, beginning with the first at 16. The loop
            // stops 12 short of the edge to leave room for the corner pin.
            for (var (i, x) = (0, area.Left + 16); x < area.Right - 12; i++, x += 9)
            {
                var length = i % 5 == 0 ? 14 : 7;
                canvas.Fill(SKRect.Create(x, area.Top + 3, 1.8f, length), 0, ink);
                canvas.Fill(SKRect.Create(x, area.Bottom - 3 - length, 1.8f, length), 0, ink);
            }

            for (var (i, y) = (0, area.Top + 16); y < area.Bottom - 12; i++, y += 9)
            {
                var length = i % 5 == 0 ? 14 : 7;
                canvas.Fill(SKRect.Create(area.Left + 3, y, length, 1.8f), 0, ink);
                canvas.Fill(SKRect.Create(area.Right - 3 - length, y, length, 1.8f), 0, ink);
            }

            using var font = new SKFont(Fonts.Face(FontRole.Display), 13);
            using var paint = new SKPaint { IsAntialias = true, Color = ink };
            // The step of 45 is five marks of 9, so numbers keep beside long marks: 1 belongs to
            // the one at 16 + 45 = 61. Changing either step means changing both.
            for (var (number, x) = (1, area.Left + 61); x < area.Right - 30; number++, x += 45)
            {
                canvas.DrawText($"{number}", x + 4, area.Top + 24, SKTextAlign.Left, font, paint);
                canvas.DrawText($"{number}", x + 4, area.Bottom - 12, SKTextAlign.Left, font, paint);
            }

            canvas.Line(SKRect.Inflate(area, -1, -1), 14, ribbon[2].Darker(0.7f), 2.5f);
            // The pins go on last, over the corners where the marks of two sides would meet.
            foreach (var x in (float[])[area.Left + 15, area.Right - 15])
            foreach (var y in (float[])[area.Top + 15, area.Bottom - 15])
                canvas.Ball(x, y, 9, Palette.Of(0xC8D4E0));
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xE8B8F0), Palette.Of(0xFFECFF), Palette.Of(0xFFECFF), Palette.Of(0xD890D8)]
            : [Palette.Of(0xF0D8C8), Palette.Of(0xFFFAF2), Palette.Of(0xFFFAF2), Palette.Of(0xF0C8D0)];
}
