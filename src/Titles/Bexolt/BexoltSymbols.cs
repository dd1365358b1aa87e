/*
 * Paints the symbols of the reels as vector drawings. Paint is the entry, handed to the theme's
 * base class by BexoltTheme; it picks a drawing by letter and leaves the letters without one to
 * Chopped. The drawings share the canvas and layer from back to front, so the order of calls
 * decides what covers what. Where a clip or a turn is needed for only a part, it stands between
 * Save and Restore.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What stands about in the training yard. Everything is painted around the middle of its cell.</summary>
static class BexoltSymbols
{
    /// <summary>
    /// Bark and Red are also used by BexoltTheme for its frame, so a change here shows there too.
    /// </summary>
    public static readonly SKColor Bark = Palette.Of(0x3A2418),
        Red = Palette.Of(0xD8342A);

    /// <summary>
    /// Both run from light to dark; Gong and Chopped pick single shades by index and rely on that
    /// order.
    /// </summary>
    static readonly SKColor[] Wood = [Palette.Of(0xE8BC84), Palette.Of(0xA8703E), Palette.Of(0x5E3A1E)],
        Bronze = [Palette.Of(0xFFE8A0), Palette.Of(0xD8963A), Palette.Of(0x7A4414)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The clip is set before moving and scaling, so it counts in units of the cell and
                // ends at -100 + 148 = 48.
                canvas.Save();
                // His beard ends behind the word, which stands high enough to be read above the horns of the next one.
                canvas.ClipRect(SKRect.Create(-100, -100, 200, 148));
                // Moved before it is scaled, so the head rises by a full 8 units and not by 8 *
                // 0.86.
                canvas.Translate(0, -8);
                canvas.Scale(0.86f);
                GoatMaster.Head(canvas);
                // Lifts clip and scale before the word is written, which would otherwise be shrunk
                // and cut as well.
                canvas.Restore();
                canvas.LargeText("WILD", 0, 46, 42, Bark, SKColors.White, Palette.Of(0xFFD8C8), Red);
                break;
            case 'S':
                Gong(canvas);
                break;
            case 'B':
                canvas.Scale(0.92f);
                Brick(canvas);
                break;
            case 'R':
                Rice(canvas);
                break;
            case 'T':
                Sandal(canvas);
                break;
            case 'M':
                Jar(canvas);
                break;
            default:
                Chopped(canvas, letter);
                break;
        }
    }

    public static void Gong(SKCanvas canvas)
    {
        canvas.Stroke("M-58 66 V-56 M58 66 V-56", Palette.Of(0xB8322A), 11);
        canvas.Shape("M-76 -66 C-40 -56 40 -56 76 -66 L68 -48 H-68 Z", Palette.Of(0xE85A4A), Palette.Of(0x8A1A18));
        // A square with a corner radius of half its side becomes a disc: 92 / 2 = 46. The two
        // below share its middle at (0, 2).
        canvas.FillDown(SKRect.Create(-46, -44, 92, 92), 46, Bronze);
        // Shades in reverse, dark at the top, so that the ring of 4 units left between radius 37
        // and 33 looks like a groove.
        canvas.FillDown(SKRect.Create(-37, -35, 74, 74), 37, Bronze[2], Bronze[0]);
        canvas.FillDown(SKRect.Create(-33, -31, 66, 66), 33, Bronze);
        canvas.Ball(0, 0, 13, Palette.Of(0xFFD87A));
        canvas.LargeText("FREE", 0, 68, 40, Bark, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xF0A83A));
    }

    static void Brick(SKCanvas canvas)
    {
        // Two halves, turned away from each other; the sign of x picks the outline whose jagged
        // edge faces the middle.
        foreach (var (turn, x) in (ReadOnlySpan<(float, float)>)[(-16, -36), (16, 36)])
        {
            canvas.Save();
            canvas.Translate(x, 12);
            canvas.RotateDegrees(turn);
            canvas.Shape(
                x < 0 ? "M-38 -24 H30 L18 -8 L34 4 L22 26 H-38 Z" : "M38 -24 H-22 L-34 -8 L-18 4 L-30 26 H38 Z",
                Palette.Of(0xF0906A),
                Palette.Of(0xC8502E),
                Palette.Of(0x7A2814)
            );
            canvas.Fill(SKRect.Create(-32, -20, 50, 6), 3, SKColors.White.WithAlpha(90));
            canvas.Restore();
        }

        // Comes last, to lie over the break between the halves.
        canvas.Shape("M0 -72 L9 -40 L30 -54 L16 -28 L0 -16 L-16 -28 L-30 -54 L-9 -40 Z", Palette.Of(0xFFF4C0), Palette.Of(0xFFC23A));
    }

    static void Rice(SKCanvas canvas)
    {
        // Drawn first, so that the heap hides the lower ends of the sticks.
        canvas.Stroke("M20 -20 L66 -64 M30 -16 L74 -52", Palette.Of(0xA8503A), 6);
        // The fixed seed puts the grains in the same places at each painting.
        var chance = new Random(4);
        const string heap = "M-52 -12 C-54 -30 -36 -50 -12 -54 C14 -58 50 -40 52 -12 Z";
        canvas.Shape(heap, SKColors.White, Palette.Of(0xF4EEDC), Palette.Of(0xC8BCA0));
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(heap))
            canvas.ClipPath(path, antialias: true);
        // The last grain lies at -56 + 189 * 0.23, about -12.5, just above the foot of the heap at
        // -12. Later grains overlap the ones above them.
        for (var i = 0; i < 190; i++)
        {
            // Grain by grain, from the top down.
            var (x, y) = (-52 + chance.NextSingle() * 104, -56 + i * 0.23f);
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(chance.Next(180));
            canvas.Fill(SKRect.Create(-6.6f, -2.4f, 13.2f, 6.4f), 3.2f, Palette.Of(0xA89C80).WithAlpha(110));
            canvas.FillDown(SKRect.Create(-6, -3, 12, 5.6f), 2.8f, SKColors.White, Palette.Of(0xF0E8D4));
            canvas.Restore();
        }

        // Ends the clip to the heap, or the bowl would be cut off by it. The bowl's rim at -16
        // then covers the heap's lower edge.
        canvas.Restore();
        canvas.Shape(
            "M-62 -16 H62 C58 28 36 52 18 54 H-18 C-36 52 -58 28 -62 -16 Z",
            Palette.Of(0x8AC8E8),
            Palette.Of(0x2A6AA8),
            Palette.Of(0x123A68)
        );
        canvas.Stroke("M-56 0 C-30 12 30 12 56 0", SKColors.White.WithAlpha(200), 5);
        canvas.FillDown(SKRect.Create(-24, 52, 48, 13), 4, Palette.Of(0x4A8AC0), Palette.Of(0x123A68));
    }

    static void Sandal(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(28);
        canvas.Shape(
            "M-26 -62 C-10 -78 20 -76 28 -56 C36 -30 22 0 26 30 C28 62 -24 68 -30 36 C-32 6 -40 -32 -26 -62 Z",
            Palette.Of(0xF8E29A),
            Palette.Of(0xD0A04A),
            Palette.Of(0x8A5E22)
        );
        // Eleven rows of straw, from -56 to 54, each sagging by up to 7 in its control points. The
        // invariant format keeps the minus signs readable as path data in any culture.
        for (var y = -56; y < 56; y += 11)
            canvas.Stroke(FormattableString.Invariant($"M-28 {y} C-10 {y + 7} 10 {y + 7} 26 {y}"), Palette.Of(0x9A6A2A).WithAlpha(190), 3);
        canvas.Stroke("M0 -44 C-16 -26 -28 -12 -30 10 M0 -44 C14 -28 24 -12 26 8", Red, 9);
        canvas.Restore();
    }

    static void Jar(SKCanvas canvas)
    {
        canvas.Shape(
            "M-26 -50 C-30 -34 -60 -20 -60 14 C-60 48 -36 66 0 66 C36 66 60 48 60 14 C60 -20 30 -34 26 -50 Z",
            Palette.Of(0x9AB88A),
            Palette.Of(0x4E7A5A),
            Palette.Of(0x1E3E30)
        );
        canvas.FillDown(SKRect.Create(-34, -64, 68, 16), 7, Palette.Of(0xC0D8A8), Palette.Of(0x4E7A5A));
        canvas.FillDown(SKRect.Create(-26, -60, 52, 8), 4, Palette.Of(0x1A4A6A), Palette.Of(0x5AB0D8));
        canvas.Stroke("M-56 4 C-30 16 30 16 56 4 M-50 34 C-26 46 26 46 50 34", Palette.Of(0xD8E8C0), 5);
        canvas.Stroke("M-44 -2 C-42 -18 -34 -26 -24 -32", SKColors.White.WithAlpha(180), 7);
    }

    /// <summary>With three blows of an axe.</summary>
    static void Chopped(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        // Strokes lie half outside the outline, and the fill then covers the inner half. Of 15 and
        // 10 there remain 7.5 and 5, so a dark edge 2.5 wide around light wood.
        canvas.StrokePath(path, Wood[2], 15);
        canvas.StrokePath(path, Wood[0], 10);
        canvas.FillPath(path, top.Lighter(0.08f), foot.Darker(0.88f));
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // Twelve strokes, 14 apart, dark and light in turn, starting at three heights. For i = 4
        // that is x = -24 and y = -64 + 12 = -52, in black. The clip keeps them inside the letter.
        for (var i = 0; i < 12; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{-80 + i * 14} {-64 + i % 3 * 12} l16 40 l-6 30"),
                (i % 2 == 0 ? SKColors.Black : SKColors.White).WithAlpha(60),
                3
            );
        canvas.Restore();
    }
}
