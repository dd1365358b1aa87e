/*
 * Gives the shared painted theme its colours and draws the frame round the reels. The base class
 * receives the symbol painter, the background and the sounds through its constructor, while the
 * overrides supply the palette, the reel colours and the frame. Frame lays down the enamel first
 * and then the foam, whose places depend on isFreeGame.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>White enamel under foam, lilac tiles and the yellow of a duck.</summary>
public sealed class FomarelTheme() : PaintedTheme("Fomarel", FomarelSymbols.Ink, Paint, FomarelBath.Picture, FomarelSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xCBB8F4),
            Sky = FomarelSymbols.Violet,
            Rays = FomarelSymbols.Sun,
            Bar = Palette.Of(0x5A4AA8),
            DeepBar = Palette.Of(0x241A58),
            Panel = Palette.Of(0x6A58B8),
            DeepPanel = Palette.Of(0x2A1E66),
        };

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x5A9AE4), Palette.Of(0xB4E4FF), Palette.Of(0xC8ECFF), Palette.Of(0x6AA8EC)]
            : [Palette.Of(0xB4A8DC), Palette.Of(0xF8F5FF), Palette.Of(0xF8F5FF), Palette.Of(0xACA0D8)];

    /// <summary>The rim of the tub, with foam on it; in the free games it has climbed all round.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Fomarel", isFreeGame, size, (canvas, whole) =>
        {
            var area = SKRect.Inflate(whole, -5, -5);
            canvas.FillDown(area, 20, SKColors.White, Palette.Of(0xF2EEFF), Palette.Of(0xB8ACE0));
            canvas.Line(SKRect.Inflate(area, -3, -3), 18, SKColors.White, 4);
            canvas.Line(SKRect.Inflate(area, -13, -13), 10, Palette.Of(0x9A8CD0).WithAlpha(150), 3);
            // Foam draws from this one seeded sequence, so a frame comes out the same each time it
            // is painted. One more call to Foam, or one in another order, changes all the foam
            // after it.
            var chance = new Random(3);
            for (var x = area.Left; x <= area.Right; x += 15)
            {
                Foam(x, area.Bottom - 7, 12);
                if (isFreeGame || x < area.Left + 170 || x > area.Right - 110)
                    Foam(x, area.Top + 8, 11);
            }

            // Outside the free games the sides have foam only in the lowest 110 and the top 40, so
            // the middle stays bare.
            for (var y = area.Top; y <= area.Bottom; y += 15)
                foreach (var x in (float[])[area.Left + 8, area.Right - 8])
                    if (isFreeGame || y > area.Bottom - 110 || y < area.Top + 40)
                        Foam(x, y, 11);

            void Foam(float x, float y, float radius)
            {
                // Scales by 0.7 to 1.3, so a radius of 12 becomes 8.4 to 15.6; the place then
                // shifts by up to 4 across and 5 down or up, which hides the even step of 15.
                radius *= 0.7f + chance.NextSingle() * 0.6f;
                (x, y) = (x + chance.Next(-4, 5), y + chance.Next(-5, 6));
                canvas.FillDown(
                    SKRect.Create(x - radius, y - radius, radius * 2, radius * 2),
                    radius,
                    SKColors.White,
                    Palette.Of(0xF0EAFF),
                    Palette.Of(0xC0B0EC)
                );
                if (chance.Next(3) == 0)
                    FomarelSymbols.Bubble(canvas, x, y, radius * 0.8f);
            }
        });

    static void Paint(SKCanvas canvas, char letter)
    {
        // Moved before it is scaled, so the shift stays a full 4 and is not cut to 3.6.
        canvas.Translate(0, 4);
        canvas.Scale(0.9f);
        FomarelSymbols.Paint(canvas, letter);
    }
}
