/*
 * Paints the symbols of the game, each around the point 0, 0, so the caller has to move and scale
 * the canvas first. Paint picks the painter by letter, and letters without a case of their own
 * become jelly. Plum, Jar, Gingham and the two shared colours also serve the kitchen scenery, so a
 * change to them shows there as well. Shapes are layered from back to front, and each clip or turn
 * is enclosed by Save and Restore so that it doesn't leak into what follows.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What stands, lies and buzzes in the jam kitchen. Everything is painted around the middle of its cell.</summary>
static class PruvelleSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x2A0A26),
        Gold = Palette.Of(0xF8C03E);

    /// <summary>
    /// Both run from light to dark. Jam colours the spoon and the drips of the kettle; the filling
    /// of the jar has colours of its own, so the two have to be matched by hand.
    /// </summary>
    static readonly SKColor[] Copper = [Palette.Of(0xFFD8A8), Palette.Of(0xE88A4A), Palette.Of(0x9A4420), Palette.Of(0x5A2210)],
        Jam = [Palette.Of(0xE86AC8), Palette.Of(0x9A2A86), Palette.Of(0x4A0E46)];

    /// <summary>
    /// The plum has to come before its lettering, which lies across its lower half.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Plum(canvas);
                canvas.LargeText("WILD", 0, 60, 48, Ink, SKColors.White, Palette.Of(0xFFF0A8), Gold);
                break;
            case 'S':
                Kettle(canvas);
                break;
            case 'D':
                Jar(canvas, 3);
                break;
            case 'H':
                Spoon(canvas);
                break;
            case 'L':
                Wasp(canvas);
                break;
            case 'P':
                Cinnamon(canvas);
                break;
            case 'U':
                Filling(canvas);
                break;
            case 'X':
                Lid(canvas);
                break;
            // A new letter without a case gets here too and is drawn as a plain glyph.
            default:
                Jelly(canvas, letter);
                break;
        }
    }

    /// <summary>What the sixth reel shows, for the pay table.</summary>
    static void Filling(SKCanvas canvas)
    {
        // The middle of the row is level 2, so the spacing suits three jars; with more, the row
        // would grow to the right only.
        for (var level = 1; level <= PruvelleSheet.FullJar; level++)
        {
            canvas.Save();
            // Moving before scaling keeps the 43 between jars in units of the cell. The lift of 5
            // a level makes up for the growth, since 62 * 0.08 is about 5: level 1 ends at 17 + 62
            // * 0.34 and level 3 at 7 + 62 * 0.5, both about 38, so all stand on one line.
            canvas.Translate((level - 2) * 43 - 2, 22 - level * 5);
            canvas.Scale(0.26f + level * 0.08f);
            Jar(canvas, level);
            canvas.Restore();
        }
    }

    public static void Plum(SKCanvas canvas)
    {
        // Stem and leaf come first, so that the fruit covers the lower end of the stem.
        canvas.Stroke("M2 -40 C2 -54 8 -62 16 -66", Palette.Of(0x6A4420), 7);
        canvas.Shape("M8 -50 C24 -76 56 -72 66 -54 C48 -38 26 -36 8 -50 Z", Palette.Of(0xB8E86A), Palette.Of(0x3A8A2E));
        canvas.Stroke("M12 -50 C28 -58 44 -58 58 -54", Palette.Of(0x2A6A20), 2.5f);
        canvas.Shape(
            "M0 -42 C34 -52 60 -26 56 8 C52 42 26 58 0 58 C-28 58 -54 40 -56 6 C-58 -28 -32 -52 0 -42 Z",
            Palette.Of(0xD88AF0),
            Palette.Of(0x8A2AA0),
            Palette.Of(0x4A0E62)
        );
        canvas.Stroke("M0 -42 C-14 -12 -12 26 4 56", Palette.Of(0x3A0850).WithAlpha(170), 5);
        // A white gleam at the upper left and a faint pink one at the lower right make the flat
        // shape look round.
        canvas.Glow(SKRect.Create(-42, -26, 26, 40), 13, SKColors.White.WithAlpha(150), 5);
        canvas.Glow(SKRect.Create(20, 16, 24, 26), 12, Palette.Of(0xFFA8E8).WithAlpha(90), 7);
    }

    /// <summary>It boils over.</summary>
    static void Kettle(SKCanvas canvas)
    {
        canvas.Stroke("M-52 -14 C-56 -62 56 -62 52 -14", Palette.Of(0x5A2210), 8);
        // The same curve at half the width leaves 2 of the dark stroke on either side as an
        // outline. The pot, painted next, hides the ends of the handle.
        canvas.Stroke("M-52 -14 C-56 -62 56 -62 52 -14", Palette.Of(0xE8A06A), 4);
        canvas.Shape("M-62 -16 L62 -16 C62 24 46 54 0 56 C-46 54 -62 24 -62 -16 Z", Copper);
        canvas.Shape("M-66 -20 C-40 -8 40 -8 66 -20 L64 -6 C40 6 -40 6 -64 -6 Z", Palette.Of(0xFFE0B8), Palette.Of(0xB85A2A));
        // These bubbles sit around the rim at y -20 and are painted after it, so the jam seems to
        // well over the edge.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-42, -22, 13), (-20, -30, 16), (6, -34, 18), (30, -28, 15), (48, -20, 11), (-6, -18, 14), (22, -14, 12)]
        )
            canvas.Ball(x, y, size, Palette.Of(0xB83AA0));
        // Two drips in one path, one down each side of the pot.
        canvas.Shape(
            "M36 -18 C52 -16 54 4 48 22 C44 30 38 24 38 14 C38 0 32 -6 36 -18 Z M-50 -14 C-42 -6 -44 12 -48 16 C-56 16 -56 -2 -50 -14 Z",
            Jam
        );
        canvas.Stroke("M-44 6 C-40 28 -30 40 -18 46", SKColors.White.WithAlpha(120), 6);
        canvas.LargeText("FREE", 0, 42, 46, Ink, SKColors.White, Palette.Of(0xFFF0A8), Gold);
    }

    /// <param name="level">How full it is, from 0 to 3.</param>
    public static void Jar(SKCanvas canvas, int level)
    {
        // The outline is used twice, to paint the glass and to clip the jam, so the filling
        // follows the glass when the shape changes. It ends at y 62, which the shelves of the
        // kitchen and Filling rely on to stand jars on a line.
        const string glass =
            "M-40 -30 C-50 -22 -52 -12 -52 0 L-50 48 C-50 58 -42 62 -32 62 L32 62 C42 62 50 58 50 48 L52 0 C52 -12 50 -22 40 -30 Z";
        canvas.Shape(glass, Palette.Of(0xF8FCFF).WithAlpha(230), Palette.Of(0xB8C8DC).WithAlpha(220));
        // Level 0 leaves the glass empty, with no jam and no surface.
        if (level > 0)
        {
            canvas.Save();
            using (var path = SKPath.ParseSvgPathData(glass))
                canvas.ClipPath(path, antialias: true);
            // Each level raises the jam by 30 from the foot at 62: the surface is at 32, 2 and
            // -28. Level 3 stays just under the glass's upper edge at -30.
            var top = 62 - level * 30f;
            // The height is 120 at each level and the clip cuts off what is below the foot. The
            // shades are thus spread over the same length, and a low jar shows only the lighter,
            // upper part of them.
            canvas.FillDown(SKRect.Create(-56, top, 112, 120), 0, Palette.Of(0xF070D0), Palette.Of(0xA82A90), Palette.Of(0x5A0E52));
            // Only fruit more than 8 below the surface is drawn, since a ball has a radius of 9
            // and would otherwise stick out. Level 1 asks for y above 40 and gets two, as the one
            // at exactly 40 is left out; level 2 gets five and level 3 all eight.
            foreach (
                var (x, y) in (ReadOnlySpan<(float, float)>)
                    [(-30, 48), (4, 40), (30, 50), (-14, 18), (22, 14), (-34, 4), (4, -8), (36, -12)]
            )
                if (y > top + 8)
                    canvas.Ball(x, y, 9, Palette.Of(0x7A1A6A));
            // The bright surface goes over the fruit and hides the tips that touch it.
            canvas.Fill(SKRect.Create(-56, top, 112, 6), 3, Palette.Of(0xFFB8EC));
            canvas.Restore();
        }

        canvas.Stroke("M-40 -16 C-44 4 -42 30 -40 44", SKColors.White.WithAlpha(220), 7);
        // A cloth over the lid, tied with a ribbon.
        using (
            var cloth = SKPath.ParseSvgPathData(
                "M-46 -34 C-44 -62 44 -62 46 -34 L58 -18 L40 -24 L28 -14 L12 -24 L0 -14 L-14 -24 L-28 -14 L-42 -24 L-58 -18 Z"
            )
        )
        {
            canvas.FillPath(cloth, SKColors.White, Palette.Of(0xE8D0E8));
            // The checks are laid as a rectangle larger than the cloth, and the clip gives them
            // its zigzag hem.
            canvas.Save();
            canvas.ClipPath(cloth, antialias: true);
            Gingham(canvas, SKRect.Create(-60, -64, 120, 52), 11, Palette.Of(0xB83A8A));
            canvas.Restore();
        }

        // Ribbon and bow come last, because they cover the line where cloth and glass meet.
        canvas.Stroke("M-44 -31 C-20 -24 20 -24 44 -31", Gold, 6);
        canvas.Shape("M2 -28 C-16 -44 -26 -28 2 -24 C30 -28 18 -44 2 -28 Z", Palette.Of(0xFFF0A8), Gold);
    }

    /// <summary>Woven squares: light, half and full.</summary>
    public static void Gingham(SKCanvas canvas, SKRect area, float size, SKColor color)
    {
        // Stripes and gaps are equally wide, starting with a stripe at the left and top edge. One
        // stripe covers with 125 of 255, about 49%, and a crossing with about 74%, which gives the
        // three tones. The size must be above zero, or the loop never moves on. The last stripe
        // may pass the edge: 1280 wide at size 30 ends at 1290, so callers clip where that would
        // show.
        for (var x = area.Left; x < area.Right; x += size * 2)
            canvas.Fill(SKRect.Create(x, area.Top, size, area.Height), 0, color.WithAlpha(125));
        for (var y = area.Top; y < area.Bottom; y += size * 2)
            canvas.Fill(SKRect.Create(area.Left, y, area.Width, size), 0, color.WithAlpha(125));
    }

    static void Spoon(SKCanvas canvas)
    {
        canvas.Save();
        // A positive angle turns clockwise, so the bowl, drawn at the top, leans to the right: its
        // tip at 0, -74 comes to about 46, -58.
        canvas.RotateDegrees(38);
        SKColor[] wood = [Palette.Of(0xFFDCA0), Palette.Of(0xD8964A), Palette.Of(0x8A5220)];
        canvas.Shape("M-7 -10 L7 -10 L9 66 C9 74 -9 74 -9 66 Z", wood);
        canvas.Shape("M0 -74 C24 -74 32 -48 26 -26 C20 -8 -20 -8 -26 -26 C-32 -48 -24 -74 0 -74 Z", wood);
        canvas.Shape("M0 -68 C18 -68 24 -48 20 -32 C14 -18 -14 -18 -20 -32 C-24 -48 -18 -68 0 -68 Z", Jam);
        canvas.Fill(SKRect.Create(-14, -60, 9, 18), 4.5f, SKColors.White.WithAlpha(180));
        canvas.Restore();
        // Painted after Restore, in upright coordinates, so the drop hangs straight down from the
        // tilted bowl.
        canvas.Shape("M54 -30 C64 -12 66 0 58 6 C48 8 44 -6 54 -30 Z", Jam);
        canvas.Fill(SKRect.Create(53, -10, 4, 9), 2, SKColors.White.WithAlpha(180));
    }

    public static void Wasp(SKCanvas canvas)
    {
        foreach (
            var (wing, alpha) in (ReadOnlySpan<(string, byte)>)
                [
                    ("M-2 -10 C-34 -66 -70 -60 -66 -40 C-62 -20 -26 -8 -2 -10 Z", 235),
                    ("M6 -10 C0 -66 38 -78 46 -60 C52 -42 26 -14 6 -10 Z", 235),
                ]
        )
        {
            canvas.Shape(wing, SKColors.White.WithAlpha(alpha), Palette.Of(0xA8D8F0).WithAlpha(alpha));
            canvas.Stroke(wing, Palette.Of(0x5A88A8), 2);
        }

        const string body = "M-66 20 C-56 -10 -16 -18 10 -6 C26 2 26 28 8 36 C-16 46 -50 42 -66 20 Z";
        // The sting comes before the body, which covers its broad end.
        canvas.Shape("M-60 16 L-80 26 L-58 26 Z", Ink);
        canvas.Shape(body, Palette.Of(0xFFF08A), Palette.Of(0xF8B81E), Palette.Of(0xB8700A));
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(body))
            canvas.ClipPath(path, antialias: true);
        // The stripes run from y -20 to 46, beyond the body, so they need the clip. Each bows 8 to
        // the right in the middle, which makes the body look round.
        foreach (var x in (float[])[-52, -32, -12])
            canvas.Stroke($"M{x} -20 C{x + 8} 0 {x + 8} 24 {x} 46", Ink, 10);
        canvas.Restore();
        // Chest and head are painted after the clip is lifted, since they reach past the outline
        // of the body.
        canvas.Ball(22, 8, 21, Palette.Of(0xF8B81E));
        canvas.Ball(46, 4, 18, Palette.Of(0x4A3040));
        canvas.Fill(SKRect.Create(44, -10, 14, 17), 7, SKColors.White);
        canvas.Fill(SKRect.Create(50, -6, 7, 10), 3.5f, Ink);
        canvas.Stroke("M46 -12 C50 -26 58 -30 66 -28 M38 -12 C38 -26 44 -34 52 -36", Ink, 3.5f);
        canvas.Stroke("M50 12 C56 16 60 14 62 10", SKColors.White, 3);
        canvas.Stroke("M10 34 L16 52 M-4 38 L-4 56 M24 28 L34 44", Ink, 3.5f);
    }

    static void Cinnamon(SKCanvas canvas)
    {
        // The upright stick is last in the list so that it lies on top of the two slanting ones.
        foreach (var (x, turn) in (ReadOnlySpan<(float, float)>)[(-25, -17), (25, 17), (0, 0)])
        {
            canvas.Save();
            // Moving first and turning second makes each stick turn about its own middle. The left
            // one's top swings to about -43 and its foot to about -7, so the bundle opens upwards.
            canvas.Translate(x, 0);
            canvas.RotateDegrees(turn);
            canvas.FillDown(SKRect.Create(-15, -62, 30, 122), 12, Palette.Of(0xF0B078), Palette.Of(0xB8683A), Palette.Of(0x7A3A1A));
            canvas.Stroke("M-2 -54 L-2 56", Palette.Of(0x5A2610), 4);
            canvas.Stroke("M-10 -50 L-10 50", Palette.Of(0xFFD0A0).WithAlpha(160), 3);
            canvas.Stroke("M-10 -56 C-10 -64 -2 -64 -2 -56 C-2 -64 10 -64 10 -56", Palette.Of(0x5A2610), 3.5f);
            canvas.Restore();
        }

        canvas.Stroke("M-42 6 C-16 14 16 14 42 6", Palette.Of(0xB83A8A), 13);
        canvas.Stroke("M-42 3 C-16 11 16 11 42 3", Palette.Of(0xF08AC8), 3);
        // The dark star is larger than the light one, 25 against 18, and remains as its edge.
        canvas.Star(0, 10, 8, 25, 9, Palette.Of(0x6A3214));
        canvas.Star(0, 10, 8, 18, 5, Palette.Of(0xC8783A));
        canvas.Ball(0, 10, 6, Palette.Of(0xFFC83A));
    }

    /// <summary>Closed for today.</summary>
    static void Lid(SKCanvas canvas)
    {
        canvas.Ball(0, 0, 54, Gold);
        canvas.Line(SKRect.Create(-44, -44, 88, 88), 44, Palette.Of(0x9A6410), 5);
        canvas.Stroke("M-20 -20 L20 20 M20 -20 L-20 20", Palette.Of(0x8A1A3A), 15);
        // The narrower stroke leaves 4 of the dark red on either side of the cross.
        canvas.Stroke("M-20 -20 L20 20 M20 -20 L-20 20", Palette.Of(0xFF6A8A), 7);
    }

    /// <summary>A letter of red jelly: clear, soft and full of light.</summary>
    static void Jelly(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter);
        // Only the colours depend on the letter here; the ones not named share the violet pair.
        var (top, foot) = letter switch
        {
            'A' => (0xFF9AA8u, 0xD81838u),
            'K' => (0xFF9AE8u, 0xB01890u),
            'Q' => (0xFFC08Au, 0xE0521Au),
            _ => (0xF0A0FFu, 0x7A2AC0u),
        };
        // Half of each stroke lies outside the letter, and the fill then covers the inner half.
        // What remains is a light band up to 3 out and a dark one from 3 to 6.
        canvas.StrokePath(path, Palette.Of(foot).Darker(0.55f), 12);
        canvas.StrokePath(path, Palette.Of(foot).Lighter(0.25f), 6);
        canvas.FillPath(path, Palette.Of(top), Palette.Of(foot), Palette.Of(foot).Lighter(0.2f));
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // The gloss is a plain bar down to y -26, and the clip keeps it and the seeds within the
        // letter.
        canvas.Fill(SKRect.Create(-70, -70, 140, 44), 22, SKColors.White.WithAlpha(90));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-30, 20), (-14, -6), (20, 26), (34, 2), (4, 34), (-38, -18)])
            canvas.Ball(x, y, 4.5f, Palette.Of(foot).Darker(0.7f));
        canvas.Restore();
    }
}
