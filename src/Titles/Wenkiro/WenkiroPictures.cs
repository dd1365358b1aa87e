/*
 * Draws the prints of the photo game, their backs, the blank paper and the line they hang on.
 * Paint is the core: it draws a picture around the origin, and Print and the darkroom's wall move
 * the origin to where they want it before calling it. Paper is the ground beneath Print, Blank and
 * Back. The picture number chooses the motif, with 0 for the spoiled one.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What the photographer has brought home. 0 is a print that has seen light: black all over.</summary>
static class WenkiroPictures
{
    const float Width = 150,
        Height = 168;

    /// <summary>A print with its white border, face up.</summary>
    public static Sprite Print(int picture) => Look.Get($"Wenkiro print {picture}", () => new Sprite(Width, Height, canvas =>
            {
                Paper(canvas);
                // Raised by 6, so the border is 10 wide at the top and sides but 22 at the bottom,
                // as on an instant print.
                canvas.Translate(Width / 2, Height / 2 - 6);
                Paint(canvas, picture, hasColors: true);
            }) { Margin = 8 });

    /// <summary>Paper that waits for a picture.</summary>
    public static Sprite Blank => Look.Get("Wenkiro paper", static () => new Sprite(Width, Height, Paper) { Margin = 8 });

    public static Sprite Peg => Look.Get("Wenkiro peg", static () => new Sprite(14, 40, static canvas =>
            {
                canvas.FillDown(SKRect.Create(14, 40), 4, Palette.Of(0xF4C488), Palette.Of(0xE8B070), Palette.Of(0x8A5A2A));
                canvas.Fill(SKRect.Create(0, 15, 14, 4), 1, Palette.Of(0x6A6A74));
            }));

    /// <summary>Its back, with the maker's mark.</summary>
    public static Sprite Back => Look.Get("Wenkiro print back", static () => new Sprite(Width, Height, static canvas =>
            {
                Paper(canvas);
                // Covers the same rectangle as the white paper, so of Paper only the shadow around
                // it still shows.
                canvas.FillDown(SKRect.Create(Width, Height), 5, Palette.Of(0xFFC4B4), Palette.Of(0xE88A7A), Palette.Of(0xB8504A));
                canvas.Translate(Width / 2, Height / 2);
                // The turn is for the repeated mark only; after the restore the question mark
                // stands upright in the middle.
                canvas.Save();
                canvas.RotateDegrees(-28);
                foreach (var y in (int[])[-54, -18, 18, 54])
                    canvas.LargeText(
                        "ZELK",
                        0,
                        y,
                        22,
                        SKColors.Transparent,
                        Palette.Of(0x8A2A2A).WithAlpha(90),
                        Palette.Of(0x8A2A2A).WithAlpha(90)
                    );
                canvas.Restore();
                canvas.LargeText("?", 0, 24, 70, Palette.Of(0x6A1A1A), Palette.Of(0xFF9A88), Palette.Of(0xC0302A));
            }) { Margin = 8 });

    static void Paper(SKCanvas canvas)
    {
        // The shadow lies to the right and below and ends at y = 170, past the sheet's 168. The
        // sprites that use Paper therefore have a margin, which gives it room.
        canvas.Glow(SKRect.Create(6, 10, Width - 8, Height - 8), 6, SKColors.Black.WithAlpha(150), 7);
        canvas.FillDown(SKRect.Create(Width, Height), 5, SKColors.White, Palette.Of(0xFBE8E0), Palette.Of(0xE0C4BC));
    }

    /// <summary>A line with so many pegs on it.</summary>
    public static Sprite Line(int pegs, float step) => Look.Get($"Wenkiro line {pegs}", () => new Sprite(1720, 40, canvas =>
            {
                // The same curve is drawn twice, the lighter and thinner one 2 higher, so the dark
                // one shows as its lower edge.
                canvas.Stroke("M0 4 C540 24 1180 24 1720 4", WenkiroSymbols.Ink, 5);
                canvas.Stroke("M0 2 C540 22 1180 22 1720 2", Palette.Of(0xD8A08A), 2);
                // Pegs are spread around the middle at 860. With six pegs and a step of 172, the
                // first has its middle at 430, which is 430 left of the centre, just where the
                // first print hangs.
                for (var i = 0; i < pegs; i++)
                    canvas.FillDown(
                        SKRect.Create(854 + (i - (pegs - 1) / 2f) * step, 2, 12, 36),
                        4,
                        Palette.Of(0xFFC88A),
                        Palette.Of(0x8A4A1E)
                    );
            }));

    /// <summary>The picture itself, 130 wide and 136 high around the middle.</summary>
    public static void Paint(SKCanvas canvas, int picture, bool hasColors)
    {
        // The origin is the middle of the picture, and y grows downwards. The motifs may reach
        // beyond this area, as the mountain does, because the clip cuts them off.
        var area = SKRect.Create(-65, -68, 130, 136);
        canvas.Save();
        canvas.ClipRect(area);
        switch (picture)
        {
            case 0:
                canvas.FillDown(area, 0, Palette.Of(0x2A2022), Palette.Of(0x0A0606));
                break;
            case 1:
                Boat(canvas, area);
                break;
            case 2:
                Cat(canvas, area);
                break;
            case 3:
                Mountain(canvas, area);
                break;
            // Takes 4 and also every number without a case of its own.
            default:
                Moon(canvas, area);
                break;
        }

        // The red veil goes over the finished motif and before the restore, so the clip keeps it
        // within the picture.
        if (!hasColors)
            canvas.Fill(area, 0, Palette.Of(0x7A0A10).WithAlpha(150));
        canvas.Restore();
    }

    static void Boat(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 0, Palette.Of(0x9ADCFF), Palette.Of(0xFFF0D8));
        canvas.Fill(SKRect.Create(-65, 24, 130, 50), 0, Palette.Of(0x2A7AB8));
        canvas.Shape("M-4 -50 L-4 12 L-44 12 Z", SKColors.White, Palette.Of(0xD8E8F4));
        canvas.Shape("M4 -40 L4 12 L36 12 Z", Palette.Of(0xFF8A6A), Palette.Of(0xD8382A));
        // The hull comes after the water and covers it where the two overlap, so the boat sits in
        // the sea.
        canvas.Shape("M-50 18 L50 18 L34 42 L-34 42 Z", Palette.Of(0xB06A3A), Palette.Of(0x5A2E16));
        // The curves are 32, 32, 32 and 34 wide, together the full 130. Each "t" mirrors the bend
        // before it, which makes crest and trough take turns.
        canvas.Stroke("M-65 50 q16 -8 32 0 t32 0 t32 0 t34 0", SKColors.White.WithAlpha(170), 4);
    }

    static void Cat(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 0, Palette.Of(0xFFD87A), Palette.Of(0xF08A3A));
        canvas.Shape(
            "M-34 -18 L-38 -52 L-14 -36 L14 -36 L38 -52 L34 -18 C44 20 26 34 0 34 C-26 34 -44 20 -34 -18 Z",
            Palette.Of(0x4A4456),
            Palette.Of(0x1E1A26)
        );
        canvas.Shape("M-40 74 C-40 36 40 36 40 74 Z", Palette.Of(0x3A3446), Palette.Of(0x1E1A26));
        // Both eyes share these numbers. The pupil runs from y = -13 to 1, around the ball's
        // middle at -6.
        foreach (var x in (float[])[-15, 15])
        {
            canvas.Ball(x, -6, 9, Palette.Of(0xA8F06A));
            canvas.Fill(SKRect.Create(x - 2, -13, 4, 14), 2, WenkiroSymbols.Ink);
        }

        canvas.Shape("M-5 8 L5 8 L0 14 Z", Palette.Of(0xFF9AA0));
        canvas.Stroke("M-12 12 L-44 6 M-12 16 L-42 20 M12 12 L44 6 M12 16 L42 20", SKColors.White.WithAlpha(190), 2);
    }

    static void Mountain(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 0, Palette.Of(0x5A6AD8), Palette.Of(0xFFB09A), Palette.Of(0xFFE0A0));
        canvas.Ball(34, -34, 15, Palette.Of(0xFFE06A));
        canvas.Shape("M-80 70 L-14 -46 L52 70 Z", Palette.Of(0x7A6AA8), Palette.Of(0x3A2E5A));
        // The snow starts at the peak of the mountain above, -14, -46, and its outer ends follow
        // the slopes, so the two shapes have to be moved together. The green hill comes last
        // because it stands in front.
        canvas.Shape("M-14 -46 L-36 -8 L-22 -16 L-12 -2 L0 -14 L10 -6 Z", SKColors.White, Palette.Of(0xD8E0F4));
        canvas.Shape("M0 70 L40 6 L90 70 Z", Palette.Of(0x4A9A6A), Palette.Of(0x1A4A36));
    }

    static void Moon(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 0, Palette.Of(0x0A0E3A), Palette.Of(0x2A2A7A));
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-46, -44, 3), (40, -52, 4), (52, 6, 3), (-52, 34, 4), (30, 52, 3), (-20, 56, 2)]
        )
            canvas.Star(x, y, 4, size * 2, size * 0.7f, SKColors.White);
        // A square of 84 with corners of 42 is a circle. Its middle is 0, -2, the same as that of
        // the moon drawn over it.
        canvas.Glow(SKRect.Create(-42, -44, 84, 84), 42, Palette.Of(0xFFE89A), 14);
        canvas.Ball(0, -2, 40, Palette.Of(0xFFE08A));
        // Squares again, rounded by half their side into round craters.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-14, -14, 8), (12, 8, 11), (16, -20, 5), (-14, 16, 5)])
            canvas.Fill(SKRect.Create(x - size, y - size, size * 2, size * 2), size, Palette.Of(0xC89A4A).WithAlpha(150));
    }
}
