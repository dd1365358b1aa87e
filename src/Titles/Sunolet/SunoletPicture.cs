/*
 * Draws the two dragon boat pictures of the title as vector art. Paint fills a canvas of any size
 * with the race river, then sets the dragon's bow on a sun between two layers of foam. Boat paints
 * the whole vessel in fixed coordinates and is handed to a sprite by SunoletRiver. Both borrow the
 * bow from SunoletSymbols and end in Spray, and both restore the canvas before the last foam.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The boat itself: for the lobby, and for the race.</summary>
static class SunoletPicture
{
    static readonly SKColor[] Hull = [Palette.Of(0x6AE0B0), Palette.Of(0x1E9A70), Palette.Of(0x084A3A)];

    public static void Paint(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(SunoletRiver.Picture(true), width, height, 0.06f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -90, 168, 168), 84, Palette.Of(0xFFE890).WithAlpha(230), 24);
        canvas.Save();
        // The rays are cut off at 84, so that none shine below the foam; the clip must be undone
        // before the spray is drawn.
        canvas.ClipRect(new SKRect(-400, -400, 400, 84));
        canvas.Rays(0, -10, 18, 150, 0.09f, SKColors.White.WithAlpha(90));
        canvas.Restore();
        Spray(canvas, 5, 110, 46, 60);
        canvas.Save();
        canvas.Scale(1.22f);
        // The rim goes first, as the bow painted over it leaves only the outer edge to be seen.
        canvas.Rim(SunoletSymbols.Ink, SunoletSymbols.Bow, 2.5f);
        SunoletSymbols.Bow(canvas);
        canvas.Restore();
        Spray(canvas, 9, 120, 84, 40);
    }

    /// <summary>From the side, with its crew; 520 wide.</summary>
    public static void Boat(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(0, 24);
        for (var i = 0; i < 7; i++)
        {
            // Rowers sit 42 apart, from 96 to 348. They and their oars come before the hull, which
            // then hides their lower parts.
            var x = 96 + i * 42;
            canvas.Stroke($"M{x + 12} 96 L{x - 22} 168", Palette.Of(0x8A4A1E), 6);
            canvas.Shape($"M{x - 28} 160 l12 -2 l-4 28 l-14 -2 Z", Palette.Of(0xFF6A3A), Palette.Of(0xA81E14));
            canvas.FillDown(
                SKRect.Create(x - 12, 78, 28, 42),
                10,
                Palette.Of(i % 2 == 0 ? 0xF0482Au : 0xFFC83Au),
                Palette.Of(i % 2 == 0 ? 0x9A1414u : 0xC07A10u)
            );
            canvas.Ball(x + 4, 66, 12, Palette.Of(0xE8B080));
            canvas.Shape($"M{x + 4} 44 L{x + 26} 62 L{x - 18} 62 Z", Palette.Of(0xFFF0B8), Palette.Of(0xC89030));
        }

        canvas.Shape("M12 96 C60 118 360 122 420 96 L452 96 C440 140 400 160 340 162 L110 162 C60 160 24 140 12 96 Z", Hull);
        canvas.Stroke("M18 104 C70 124 350 128 424 104", Palette.Of(0xFFC83A), 5);
        for (var i = 0; i < 13; i++)
            canvas.Stroke($"M{70 + i * 26} 132 q9 12 18 0", Palette.Of(0x084A3A), 3);
        canvas.Shape("M14 100 C-4 70 6 40 30 30 C22 48 34 52 44 50 C34 66 40 84 52 98 Z", Palette.Of(0xFF8A4A), Palette.Of(0xB01E14));
        // This adds to the shift of 24 above, so the bow stands at 440, 88. The one Restore below
        // undoes both shifts and the scale.
        canvas.Translate(440, 64);
        canvas.Scale(0.95f);
        canvas.Rim(SunoletSymbols.Ink, SunoletSymbols.Bow, 2);
        SunoletSymbols.Bow(canvas);
        canvas.Restore();
        Spray(canvas, 3, 60, 205, 60, 250, 250);
    }

    /// <summary>Foam: many drops over each other, and a few that fly.</summary>
    static void Spray(SKCanvas canvas, int seed, int count, float y, float height, float reach = 105, float x = 0)
    {
        // A fixed seed gives the same foam at each painting.
        var chance = new Random(seed);
        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < count * 2; i++)
        {
            // The power crowds the drops near the foot: a draw of 0.5 rises only 0.22 of the
            // height. Drops also shrink as they rise, from just under 10 at most for a height of
            // 60 down to 1 at the top.
            var up = MathF.Pow(chance.NextSingle(), 2.2f);
            paint.Color = (i % 4 == 0 ? Palette.Of(0xBCF0E4) : SKColors.White).WithAlpha((byte)chance.Next(70, 210));
            canvas.DrawCircle(
                x + (chance.NextSingle() * 2 - 1) * reach,
                y - up * height,
                (1 - up) * (2 + chance.NextSingle() * MathF.Sqrt(height) * 0.9f) + 1,
                paint
            );
        }
    }
}
