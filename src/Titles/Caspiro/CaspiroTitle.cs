/*
 * Supplies the shared slot title with the Caspiro sheet, theme and bonus, and paints the title's
 * picture. That picture lays the room over the whole area, then moves to figure coordinates and
 * builds a brass and steel wheel around (0, 0) with eight small cards on it.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the cipher room has: a code, and the wheel of pictures around it.</summary>
sealed class CaspiroTitle : SlotTitle
{
    public override SlotSheet Sheet => CaspiroSheet.Sheet;

    protected override SlotTheme MakeTheme() => new CaspiroTheme();

    /// <summary>
    /// The bonus is the same whatever number is passed.
    /// </summary>
    public override void BuildBonus(BonusParts parts, int number) => CaspiroDesk.Build(parts);

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(CaspiroRoom.Picture(false), width, height, 0.5f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-96, -92, 196, 196), 98, SKColors.Black.WithAlpha(150), 8);
        canvas.FillDown(SKRect.Create(-96, -96, 192, 192), 96, Palette.Of(0xC8D4D0), Palette.Of(0x3E4A48));
        canvas.FillDown(SKRect.Create(-48, -48, 96, 96), 48, Palette.Of(0xFFF4B8), Palette.Of(0x8A5A14));
        canvas.Fill(SKRect.Create(-44, -44, 88, 88), 44, CaspiroSymbols.Ink);
        canvas.LargeText("719", 0, 17, 46, CaspiroSymbols.Ink, SKColors.White, CaspiroSymbols.Light, Palette.Of(0xE0A82A));
        for (var i = 0; i < 8; i++)
        {
            // Sine for x and minus cosine for y start the ring at the top and run clockwise in
            // steps of 45 degrees.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            // The callback reads the loop's own i, so it has to run before the loop moves on.
            canvas.Thing(sin * 71, -cos * 71, 0.33f, 0, CaspiroSymbols.Ink, c =>
            {
                c.Fill(SKRect.Create(-66, -66, 132, 132), 12, i == 0 ? CaspiroSymbols.Light : Palette.Of(0xE8E4CC));
                c.Scale(0.8f);
                if (i % 4 == 3)
                    CaspiroSymbols.Envelope(c);
                else
                    CaspiroSymbols.Paint(c, "DHLP"[i % 4 + (i > 4 ? 1 : 0)]);
            });
        }
    }
}
