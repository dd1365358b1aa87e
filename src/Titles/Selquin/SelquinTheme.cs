/*
 * Ties the look and sound of the game together for PaintedTheme. The constructor passes on the ink
 * colour, the symbol painter, the background picture and the maker of sounds as arguments, while
 * palette, reel colours and frame are overrides. Symbols go through Paint here, which fits them to
 * the cell and leaves the drawing to SelquinSymbols.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Dusk and fire: cloth, bamboo and burning wood.</summary>
public sealed class SelquinTheme() : PaintedTheme("Selquin", SelquinSymbols.Ink, Paint, SelquinFestival.Picture, SelquinSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xEA5A34),
            Sky = Palette.Of(0x4C1220),
            Rays = Palette.Of(0xFFC05A),
            Bar = Palette.Of(0x5A1A2A),
            DeepBar = Palette.Of(0x22080F),
            Panel = Palette.Of(0x7A2432),
            DeepPanel = Palette.Of(0x2E0A14),
        };

    /// <summary>
    /// Free games turn the reels from pale cloth to night purple; both lists have four colours.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x2A1040), Palette.Of(0x6A2450), Palette.Of(0x8A2E48), Palette.Of(0x3A1034)]
            : [Palette.Of(0xE0B484), Palette.Of(0xFFF4DC), Palette.Of(0xFFF0D2), Palette.Of(0xE0A470)];

    /// <summary>Four canes of bamboo, tied at the corners.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Selquin", isFreeGame, size, static (canvas, whole) =>
        {
            // The drawing does not look at isFreeGame, so the bamboo is the same in both modes.
            var area = SKRect.Inflate(whole, -4, -4);
            canvas.Fill(area, 12, Palette.Of(0x3A1218));
            const float thick = 23;
            foreach (var y in (float[])[area.Top, area.Bottom - thick])
                Cane(SKRect.Create(area.Left - 8, y, area.Width + 16, thick));
            foreach (var x in (float[])[area.Left, area.Right - thick])
            {
                canvas.Save();
                // Cane only draws lying down, so the canvas is turned about the middle of the post
                // and the height is passed as width.
                canvas.Translate(x + thick / 2, area.MidY);
                canvas.RotateDegrees(90);
                Cane(SKRect.Create(-area.Height / 2 - 8, -thick / 2, area.Height + 16, thick));
                canvas.Restore();
            }

            // Lashings come last to hide the crossings. Three cords, 6 thick and 7 apart, span -10
            // to 10 and are laid both ways as a cross.
            foreach (var x in (float[])[area.Left + thick / 2, area.Right - thick / 2])
            foreach (var y in (float[])[area.Top + thick / 2, area.Bottom - thick / 2])
            foreach (var turn in (float[])[45, -45])
            {
                canvas.Save();
                canvas.Translate(x, y);
                canvas.RotateDegrees(turn);
                for (var i = -1; i <= 1; i++)
                    canvas.FillDown(SKRect.Create(-19, i * 7 - 3, 38, 6), 3, SelquinSymbols.Red);
                canvas.Restore();
            }

            void Cane(SKRect cane)
            {
                canvas.FillDown(cane, thick / 2, Palette.Of(0xF8EAA8), Palette.Of(0xC8B04A), Palette.Of(0x6E7428));
                // A width of 500 gives 5 parts of 100 and so 4 joints; below 176 there are none.
                var joints = (int)(cane.Width / 88);
                for (var i = 1; i < joints; i++)
                {
                    var x = cane.Left + cane.Width * i / joints;
                    canvas.Fill(SKRect.Create(x - 4, cane.Top - 1, 4, thick + 2), 2, Palette.Of(0x5A5A1E));
                    canvas.Fill(SKRect.Create(x, cane.Top - 1, 3.5f, thick + 2), 2, Palette.Of(0xFFF8CC));
                }
            }
        });

    static void Paint(SKCanvas canvas, char letter)
    {
        // Shift before scale keeps the 2 units whole: y = 78 lands near 73. The canvas is left
        // changed, so a caller drawing on afterwards must restore it.
        canvas.Translate(0, 2);
        canvas.Scale(0.91f);
        SelquinSymbols.Paint(canvas, letter);
    }
}
