/*
 * Ties the pantry together as a theme: it hands the symbol painter, the room's picture and the
 * sounds to PaintedTheme, and supplies the colours and the frame itself. Frame paints from back to
 * front, with lace first, then linen, checks and an inner line. The free game swaps the colours of
 * frame and reels but keeps their shapes.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A giant's pantry: slate-blue walls, and light through a keyhole.</summary>
public sealed class VorRishTheme()
    : PaintedTheme("VorRish", VorRishSymbols.Dark, VorRishSymbols.Paint, VorRishPantryRoom.Picture, VorRishSounds.Make)
{
    /// <summary>
    /// An initialiser of a derived class runs before the base constructor, so the palette is
    /// already there should that constructor read it.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8C9CC8),
            Sky = Palette.Of(0x3A3048),
            Rays = VorRishSymbols.Gold,
            Bar = Palette.Of(0x5A5A88),
            DeepBar = Palette.Of(0x221C30),
            Panel = Palette.Of(0x5E6496),
            DeepPanel = Palette.Of(0x2E2640),
        };

    /// <summary>The hem of a tablecloth: red squares, and lace that hangs over the edge.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("VorRish", isFreeGame, size, (canvas, area) =>
        {
            var linen = isFreeGame ? Palette.Of(0xB8BCE8) : Palette.Of(0xFFFAF0);
            var red = isFreeGame ? Palette.Of(0x6A4A9A) : VorRishSymbols.Red;
            // Circles 24 wide every 21 overlap by 3, which leaves no gap in the lace. Their
            // middles lie 4 inside the edge, so they reach 8 beyond the area.
            for (var x = area.Left + 12; x < area.Right - 4; x += 21)
                foreach (var y in (float[])[area.Top + 4, area.Bottom - 4])
                    Scallop(x, y);
            for (var y = area.Top + 14; y < area.Bottom - 4; y += 21)
                foreach (var x in (float[])[area.Left + 4, area.Right - 4])
                    Scallop(x, y);
            canvas.FillDown(SKRect.Inflate(area, -2, -2), 12, linen, linen.Darker(0.86f));
            canvas.Save();
            // The checks are square-cornered and fill the whole area; this clip trims them to the
            // rounded linen.
            using var round = new SKRoundRect(SKRect.Inflate(area, -2, -2), 12);
            canvas.ClipRoundRect(round, antialias: true);
            // Stripes fill half of each 23. One layer covers about 47 percent and two crossing
            // layers about 72, which gives the three tones of a checked cloth.
            for (var x = area.Left; x < area.Right; x += 23)
                canvas.Fill(SKRect.Create(x, area.Top, 11.5f, area.Height), 0, red.WithAlpha(120));
            for (var y = area.Top; y < area.Bottom; y += 23)
                canvas.Fill(SKRect.Create(area.Left, y, area.Width, 11.5f), 0, red.WithAlpha(120));
            canvas.Restore();
            canvas.Line(SKRect.Inflate(area, -20, -20), 10, linen, 4);

            void Scallop(float x, float y)
            {
                canvas.FillDown(SKRect.Create(x - 12, y - 12, 24, 24), 12, SKColors.White, linen.Darker(0.84f));
                canvas.Fill(SKRect.Create(x - 3, y - 3, 6, 6), 3, red.WithAlpha(150));
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x8A88C0), Palette.Of(0xDCDCF8), Palette.Of(0xDCDCF8), Palette.Of(0x807AB4)]
            : [Palette.Of(0xB0B8DC), Palette.Of(0xF8F8FF), Palette.Of(0xFFFAE8), Palette.Of(0xE8CC98)];
}
