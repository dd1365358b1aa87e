/*
 * Gives the game its look and sound by passing the ink, the symbol painter, the background picture
 * and the sound maker to PaintedTheme. What it adds itself are the palette, the reel colors and
 * the frame, the last two with a variant for free games. Frame paints in layers: steel, file
 * marks, a light edge, then keyhole plates and rivets on top.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A locksmith's workshop in the afternoon: filed steel, and the gold of new keys.</summary>
public sealed class DrustelTheme()
    : PaintedTheme("Drustel", DrustelSymbols.Ink, DrustelSymbols.Paint, DrustelWorkshop.Picture, DrustelSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8E9EA4),
            Sky = Palette.Of(0x2A343C),
            Rays = DrustelSymbols.Amber,
            Bar = Palette.Of(0x46565F),
            DeepBar = Palette.Of(0x161D24),
            Panel = Palette.Of(0x52626C),
            DeepPanel = Palette.Of(0x1E272F),
        };

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xE8B060), Palette.Of(0xFFF2D0), Palette.Of(0xFFF2D0), Palette.Of(0xD89A48)]
            : [Palette.Of(0xA8B8C0), Palette.Of(0xF2F6F6), Palette.Of(0xF2F6F6), Palette.Of(0x98A8B0)];

    /// <summary>Plates of steel with the marks of the file on them, and a keyhole in each.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Drustel", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 10, DrustelSymbols.Steel[0], DrustelSymbols.Steel[1], Palette.Of(0x6E808C), DrustelSymbols.Steel[2]);
            // The fixed seed puts the marks in the same places each time the frame is painted.
            var chance = new Random(3);
            // A mark starts inside the area but runs 16 right and 5 up, so it can cross the edge.
            // The clip cuts it off at the rounded corners, and Restore lifts the clip before the
            // rest is painted.
            canvas.Save();
            using (var round = new SKRoundRect(area, 10))
                canvas.ClipRoundRect(round, antialias: true);
            using (var paint = new SKPaint { IsAntialias = true, StrokeWidth = 1 })
                for (var i = 0; i < 1500; i++)
                {
                    var (x, y) = (area.Left + chance.NextSingle() * area.Width, area.Top + chance.NextSingle() * area.Height);
                    paint.Color = (i % 2 == 0 ? SKColors.White : DrustelSymbols.Ink).WithAlpha(46);
                    canvas.DrawLine(x, y, x + 16, y - 5, paint);
                }

            canvas.Restore();
            canvas.Line(SKRect.Inflate(area, -2, -2), 9, SKColors.White.WithAlpha(170), 2.5f);
            var middle = SKRect.Inflate(area, -14, -14);
            // 13 places along top and bottom. Corners are 0 and 12, both even, so each gets a
            // keyhole plate.
            for (var i = 0; i <= 12; i++)
                foreach (var y in (float[])[middle.Top, middle.Bottom])
                    Hole(middle.Left + middle.Width * i / 12, y, i);
            // Starts at 1 and stops at 6, because 0 and 7 would be the corners that are already
            // painted.
            for (var i = 1; i < 7; i++)
                foreach (var x in (float[])[middle.Left, middle.Right])
                    Hole(x, middle.Top + middle.Height * i / 7, i);

            void Hole(float x, float y, int place)
            {
                // Odd places get a plain rivet, even ones a plate with a keyhole.
                if (place % 2 == 1)
                {
                    canvas.Ball(x, y, 5, DrustelSymbols.Steel[1]);
                    return;
                }

                canvas.Ball(x, y, 12, Palette.Of(0xE0A830));
                if (isFreeGame)
                    canvas.Glow(SKRect.Create(x - 8, y - 9, 16, 18), 8, Palette.Of(0xFFF4B0), 5);
                // Raised by 2 because a keyhole reaches further down than up: at 0.46 it spans y -
                // 8 to y + 9.5, inside the plate of radius 12.
                DrustelSymbols.Keyhole(canvas, x, y - 2, 0.46f, isFreeGame ? SKColors.White : DrustelSymbols.Ink);
            }
        });
}
