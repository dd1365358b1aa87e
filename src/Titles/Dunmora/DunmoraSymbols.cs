/*
 * Draws a title's slot symbols as vector shapes, in coordinates whose origin is the middle of the
 * cell and whose y grows downward. Paint picks a painter by letter and leaves the other letters to
 * the shared card drawing. The painters work from back to front, so the order of their calls is
 * the layering of the picture. Fire is built on Flames and Chest on Coin, and nothing is kept from
 * one call to the next.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What lies in the dragon's cave. Everything is painted around the middle of its cell.</summary>
static class DunmoraSymbols
{
    /// <summary>
    /// DunmoraTheme hands this method to its base class as a delegate, so the signature must stay
    /// as that class expects. The canvas has to be moved to the middle of the cell beforehand,
    /// since nothing here does it.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Fire(canvas);
                break;
            case 'S':
                Chest(canvas);
                break;
            case 'D':
                Dragon(canvas);
                break;
            case 'H':
                Crown(canvas);
                break;
            case 'L':
                Egg(canvas);
                break;
            case 'P':
                Gem(canvas);
                break;
            default:
                // A letter without a case ends here, so a new picture symbol needs its own case
                // above or it is drawn as a card.
                canvas.Card(letter, Palette.PaleGold, Palette.Gold, Palette.Of(0xC07A14));
                break;
        }
    }

    static void Fire(SKCanvas canvas)
    {
        Flames(canvas);
        canvas.LargeText("WILD", 0, 44, 54, Palette.Ink, SKColors.White, Palette.Of(0xFFE27A), Palette.Of(0xFF9A10));
    }

    /// <summary>
    /// Three closed outlines, one inside the other, from red to a pale core. Their tips step down
    /// from y -68 to -38 and -4 while their feet stay close together at 64, 60 and 58, so the
    /// layers seem to burn from one place.
    /// </summary>
    public static void Flames(SKCanvas canvas)
    {
        canvas.Shape(
            "M4 -68 C14 -44 46 -34 52 4 C58 42 34 64 0 64 C-34 64 -58 42 -52 6 C-50 -10 -40 -18 -36 -38 C-24 -32 -18 -22 -17 -12 C-8 -26 -8 -50 4 -68 Z",
            Palette.Of(0xFF5A1E),
            Palette.Of(0xE0201A),
            Palette.Of(0xA80A1E)
        );
        canvas.Shape(
            "M4 -38 C10 -18 34 -10 37 18 C40 46 22 60 0 60 C-22 60 -40 46 -36 18 C-34 6 -28 0 -26 -12 C-18 -8 -14 0 -13 6 C-4 -6 -4 -24 4 -38 Z",
            Palette.Of(0xFFC23A),
            Palette.Of(0xFF8A14)
        );
        canvas.Shape(
            "M2 -4 C8 10 20 18 20 36 C20 52 12 58 0 58 C-12 58 -20 50 -20 36 C-20 24 -4 14 2 -4 Z",
            Palette.Of(0xFFF6C0),
            Palette.Of(0xFFD84A)
        );
    }

    static void Dragon(SKCanvas canvas)
    {
        // A square of 124 with corners of 62, half its side, comes out as a disc around (0, -1).
        // The gold edge repeats these numbers, and the two must change together.
        canvas.FillDown(SKRect.Create(-62, -63, 124, 124), 62, Palette.Of(0xFF8A2A), Palette.Of(0xC0181E), Palette.Of(0x5A0616));
        canvas.Rays(0, -2, 12, 58, 0.12f, Palette.Of(0xFFD05A).WithAlpha(90));
        canvas.GoldEdge(SKRect.Create(-62, -63, 124, 124), 62, 8);
        // The rim uses the same glyph, place and size as the figure after it; if one is changed
        // alone, the outline no longer fits.
        canvas.Rim(Palette.Ink, static c => c.Emoji("🐉", 0, -1, 106), 2);
        canvas.Figure("🐉", 0, -1, 106);
    }

    static void Chest(SKCanvas canvas)
    {
        SKColor[] wood = [Palette.Of(0xB4622A), Palette.Of(0x6E2E12)],
            gold = [Palette.PaleGold, Palette.Gold, Palette.Of(0xB87414)];
        canvas.Shape("M-60 -22 C-60 -58 -40 -66 0 -66 C40 -66 60 -58 60 -22 Z", wood);
        canvas.Shape("M-50 -22 C-50 -50 -34 -56 0 -56 C34 -56 50 -50 50 -22 Z", Palette.Of(0x3A1208), Palette.Of(0x7A3410));
        canvas.Stroke("M-58 -22 C-58 -56 -40 -64 0 -64 C40 -64 58 -56 58 -22", Palette.Gold, 5);
        canvas.Glow(SKRect.Create(-44, -46, 88, 30), 15, Palette.Of(0xFFD04A), 6);
        (float X, float Y)[] coins = [(-36, -28), (34, -28), (-20, -36), (20, -37), (0, -40), (-30, -18), (30, -18), (-11, -26), (12, -26)];
        foreach (var (x, y) in coins)
            Coin(canvas, x, y, 12);
        // The cast gives the list its type and makes the sizes floats, so that size / 5 is 2.6 for
        // 13 and not 2.
        foreach (var (x, y, size) in ((float, float, float)[])[(-24, -44, 13), (26, -34, 10)])
            canvas.Star(x, y, 4, size, size / 5, SKColors.White);
        // Drawn after the coins to cover their lower parts: a coin at y -18 with radius 12 reaches
        // down to -6, and so seems to lie inside the chest.
        canvas.Shape("M-62 -18 L62 -18 L56 58 L-56 58 Z", wood);
        canvas.Shape("M-64 -22 L64 -22 L63 -8 L-63 -8 Z", gold);
        // After an absolute start the path goes on in relative steps, so one text serves both
        // straps: from -58 to -40 and from 40 to 58 at the top, narrowing from 18 to 14 at the
        // foot.
        foreach (var x in (float[])[-58, 40])
            canvas.Shape($"M{x} -8 h18 l-2 66 h-14 Z", gold);
        canvas.Shape("M-57 50 L57 50 L56 60 L-56 60 Z", gold);
        canvas.LargeText("FREE", 0, 40, 54, Palette.Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
    }

    public static void Coin(SKCanvas canvas, float x, float y, float radius)
    {
        canvas.Ball(x, y, radius, Palette.Of(0xFFC22E));
        canvas.Line(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, Palette.Of(0x9A5A08), 1.2f);
        canvas.Line(
            SKRect.Create(x - radius * 0.65f, y - radius * 0.65f, radius * 1.3f, radius * 1.3f),
            radius,
            Palette.Of(0xB06A0C).WithAlpha(180),
            1.2f
        );
    }

    static void Crown(SKCanvas canvas)
    {
        SKColor red = Palette.Of(0xE5243E),
            blue = Palette.Of(0x2A7AF0),
            green = Palette.Of(0x22B060);
        canvas.Shape("M-48 34 C-50 0 -30 -22 0 -26 C30 -22 50 0 48 34 Z", Palette.Of(0xD01C3A), Palette.Of(0x6E0A20));
        canvas.Shape("M-50 40 L-59 -28 L-32 4 L0 -48 L32 4 L59 -28 L50 40 Z", Palette.PaleGold, Palette.Gold, Palette.Of(0xE89A1A));
        // Retraces the right half of the gold outline above in half-clear colours to shade that
        // side; a corner moved there must be moved here too.
        canvas.Shape("M0 -48 L32 4 L59 -28 L50 40 L0 40 Z", Palette.Of(0xE08A10).WithAlpha(110), Palette.Of(0xC06A08).WithAlpha(110));
        canvas.Shape("M-52 34 C-20 44 20 44 52 34 L50 56 C20 64 -20 64 -50 56 Z", Palette.PaleGold, Palette.Gold, Palette.Of(0xB87414));
        canvas.Ball(-59, -32, 8, blue);
        canvas.Ball(0, -51, 10, red);
        canvas.Ball(59, -32, 8, blue);
        canvas.Ball(0, 18, 10, green);
        canvas.Ball(0, 51, 7, red);
        foreach (var x in (float[])[-34, 34])
            canvas.Ball(x, 47, 6, x < 0 ? green : blue);
    }

    static void Egg(SKCanvas canvas)
    {
        const string shell = "M0 -66 C30 -66 50 -18 50 14 C50 44 28 62 0 62 C-28 62 -50 44 -50 14 C-50 -18 -30 -66 0 -66 Z";
        canvas.Shape(shell, Palette.Of(0x5A1090), Palette.Of(0x2A0650));
        // The clip holds until Restore. Without that pair the highlight, and whatever is painted
        // on this canvas later, would be cut to the egg as well.
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(shell))
            canvas.ClipPath(path, antialias: true);
        // Rows go from the bottom up, so each scale overlaps the row below it: they are 28 high
        // but only 15 apart.
        for (var row = 8; row >= 0; row--)
        for (var column = -3; column <= 3; column++)
        {
            // Odd rows are shifted by half a step: column -3 lies at x -63 in row 0 and at -52.5
            // in row 1. What sticks out of the shell is clipped.
            float x = (column + row % 2 * 0.5f) * 21,
                y = -70 + row * 15;
            // Light is 1 at (-14, -28) and falls to 0 at a distance of 100. The clamp keeps the
            // colour parts within a byte: at 50 units light is 0.5, which gives (162, 65, 197).
            var light = Math.Clamp(1 - Vector2.Distance(new(x, y), new(-14, -28)) / 100, 0, 1);
            var color = new SKColor((byte)(70 + 185 * light), (byte)(10 + 110 * light), (byte)(140 + 115 * light));
            canvas.Fill(SKRect.Create(x - 12, y - 6, 24, 28), 12, Palette.Of(0x2A0650));
            canvas.FillDown(SKRect.Create(x - 10.5f, y - 6, 21, 26), 10.5f, color, color.Darker(0.72f));
        }

        canvas.Restore();
        canvas.Glow(SKRect.Create(-28, -44, 22, 34), 11, SKColors.White.WithAlpha(130), 5);
    }

    /// <summary>
    /// Five triangles above y -14 and four below it, which meet at (0, 60), fill the gem without
    /// gaps because they share corners. To move one, change it wherever it occurs: (-30, -14)
    /// stands in five of them.
    /// </summary>
    static void Gem(SKCanvas canvas)
    {
        (string Facet, uint Color)[] facets =
        [
            ("M-66 -14 L-36 -52 L-30 -14 Z", 0x3AA8FF),
            ("M-36 -52 L0 -52 L-30 -14 Z", 0xA8E4FF),
            ("M0 -52 L30 -14 L-30 -14 Z", 0x62C4FF),
            ("M0 -52 L36 -52 L30 -14 Z", 0xD8F4FF),
            ("M36 -52 L66 -14 L30 -14 Z", 0x2A8CF0),
            ("M-66 -14 L-30 -14 L0 60 Z", 0x1468D8),
            ("M-30 -14 L0 -14 L0 60 Z", 0x4AB0FF),
            ("M0 -14 L30 -14 L0 60 Z", 0x1E80EC),
            ("M30 -14 L66 -14 L0 60 Z", 0x0A48A8),
        ];
        foreach (var (facet, color) in facets)
        {
            canvas.Shape(facet, Palette.Of(color).Lighter(0.15f), Palette.Of(color));
            canvas.Stroke(facet, SKColors.White.WithAlpha(70), 1);
        }

        canvas.Star(-34, -30, 4, 18, 3.5f, SKColors.White);
    }
}
