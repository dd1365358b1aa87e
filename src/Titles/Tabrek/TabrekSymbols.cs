/*
 * Paints the symbols of the reels as vector shapes, with the origin in the middle of the cell and
 * y growing downwards. Paint picks a painter by letter: seven letters have pictures of their own,
 * and any other is drawn as a letter by Isobars. Within a painter the order of calls is the order
 * of layers, from back to front, so moving a line can hide a part. Storm, Ember and Bolt are also
 * used for the summit, so a change to them shows there too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The station's instruments, its keeper, and what they warn of. Everything is painted around the middle of its cell.
/// </summary>
static class TabrekSymbols
{
    /// <summary>
    /// Storm is the dark tone for outlines, pupils and shadows; Ember is the orange of fire and of
    /// the lit lantern.
    /// </summary>
    public static readonly SKColor Storm = Palette.Of(0x161B30),
        Ember = Palette.Of(0xFF6A22);

    /// <summary>
    /// Stops of a gradient, from light to dark. The arrays are shared by the painters and must not
    /// be written to, since a changed colour would stay for later paintings.
    /// </summary>
    static readonly SKColor[] Copper = [Palette.Of(0xFFD0A0), Palette.Of(0xD0793E), Palette.Of(0x74341A)],
        Brass = [Palette.Of(0xFFF2B8), Palette.Of(0xE4AC44), Palette.Of(0x845414)],
        Steel = [Palette.Of(0xF0F4FF), Palette.Of(0xA0ACC8), Palette.Of(0x505C7A)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The word comes after the bolt and lies across its foot, which ends at about 59.
                Bolt(canvas, 0, -5, 0.94f);
                canvas.LargeText("WILD", 0, 60, 46, Storm, SKColors.White, Palette.Of(0xFFFBD0), Palette.Of(0xFFC82E));
                break;
            case 'S':
                canvas.Save();
                // Smaller and higher, the dragon ends at about 52 instead of 68, which leaves room
                // for the word. The scaling is undone before the word, so that it has the same
                // size as on the wild symbol.
                canvas.Translate(0, -9);
                canvas.Scale(0.9f);
                Dragon(canvas);
                canvas.Restore();
                canvas.LargeText("FREE", 0, 62, 46, Storm, SKColors.White, Palette.Of(0xFFE8B0), Ember);
                break;
            case 'F':
                Cloud(canvas);
                break;
            case 'H':
                Keeper(canvas);
                break;
            case 'C':
                Cock(canvas);
                break;
            case 'B':
                Barometer(canvas);
                break;
            case 'U':
                Cups(canvas);
                break;
            default:
                // Takes the letter itself, because its outline and its colours are looked up by
                // it.
                Isobars(canvas, letter);
                break;
        }
    }

    public static void Bolt(SKCanvas canvas, float x, float y, float size)
    {
        // Moving before scaling keeps x and y in the caller's units, whatever the size. At size 1
        // the bolt reaches from -70 to 68 in height. The canvas is restored at the end, since
        // callers go on painting.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Shape("M16 -70 L-42 6 L-8 6 L-26 68 L44 -18 L10 -18 L38 -70 Z", SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFA81E));
        // A translucent gleam inside the upper half, which has to lie over the body.
        canvas.Shape("M22 -62 L-26 0 L-4 0 L18 -26 Z", SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(40));
        canvas.Restore();
    }

    /// <summary>Made of the same cloud as his fire.</summary>
    public static void Dragon(SKCanvas canvas)
    {
        // Puffs of cloud in mirrored pairs, with two on the middle line. The radius equals half
        // the side, so each is a circle. They come first, as a mane behind the head.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [
                    (-56, 14, 22),
                    (56, 14, 22),
                    (-44, -24, 24),
                    (44, -24, 24),
                    (-24, -44, 22),
                    (24, -44, 22),
                    (0, -50, 22),
                    (-36, 36, 22),
                    (36, 36, 22),
                    (0, 42, 26),
                ]
        )
            canvas.FillDown(SKRect.Create(x - size, y - size, size * 2, size * 2), size, Palette.Of(0xFFD27A), Ember, Palette.Of(0x9A1E2E));
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Save();
            // One half of the face is described and painted twice, the first time mirrored. The
            // horn comes before the head, which covers its root.
            canvas.Scale(side, 1);
            canvas.Shape("M16 -34 C22 -58 44 -62 60 -70 C58 -48 46 -32 30 -24 Z", Palette.Of(0xFFF4D8), Palette.Of(0xC89A70));
            // The half begins at -1 and not at 0, so the two overlap by 2 units and no seam shows
            // down the middle.
            canvas.Shape(
                "M-1 -38 C30 -42 46 -18 42 4 C38 30 26 46 -1 48 Z",
                Palette.Of(0xFF9A4A),
                Palette.Of(0xD8321E),
                Palette.Of(0x7A0E26)
            );
            canvas.Shape("M8 -14 C16 -28 32 -28 36 -18 C30 -6 16 -4 8 -14 Z", Palette.Of(0xFFFCC0), Palette.Of(0xFFD02E));
            canvas.Fill(SKRect.Create(20, -23, 5, 15), 2.5f, Storm);
            canvas.Stroke("M6 -24 C16 -36 32 -34 40 -24", Palette.Of(0x7A0E26), 5);
            canvas.Fill(SKRect.Create(7, 12, 9, 7), 3.5f, Palette.Of(0x4A0818));
            canvas.Shape("M10 30 L20 28 L16 42 Z", SKColors.White, Palette.Of(0xFFE8C8));
            canvas.Restore();
        }

        // The mouth crosses the middle line, so it is painted once after both halves, over the
        // roots of the fangs.
        canvas.Stroke("M-28 28 C-12 34 12 34 28 28", Palette.Of(0x4A0818), 4);
    }

    static void Cloud(SKCanvas canvas)
    {
        // The flames lie behind the cloud, which hides where they start.
        canvas.Fire(0, 66, 96, 62, 6);
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-42, 6, 24), (42, 6, 25), (-18, -22, 30), (20, -16, 28), (0, 10, 30)]
        )
            canvas.FillDown(
                SKRect.Create(x - size, y - size, size * 2, size * 2),
                size,
                Palette.Of(0x8A94BC),
                Palette.Of(0x4A5480),
                Palette.Of(0x7A2A3A)
            );
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-18, -28, 20), (20, -22, 18), (-42, 0, 14)])
            canvas.Glow(SKRect.Create(x - size, y - size, size * 2, size), size, SKColors.White.WithAlpha(90), 6);
        // A broad ember stroke with a thin bright one over it makes the underside seem to burn.
        canvas.Stroke("M-56 24 C-30 36 30 36 58 24", Ember, 7);
        canvas.Stroke("M-40 27 C-20 34 20 34 42 27", Palette.Of(0xFFE08A), 3);
    }

    static void Keeper(SKCanvas canvas)
    {
        canvas.Shape("M-62 64 C-60 34 -34 24 0 24 C34 24 60 34 62 64 Z", Palette.Of(0xFFE25A), Palette.Of(0xE8A41E), Palette.Of(0x9A5E0E));
        canvas.FillDown(SKRect.Create(-30, -36, 60, 62), 28, Palette.Of(0xFFD8B4), Palette.Of(0xE8A07A));
        // The beard covers the lower face from -4 down, and the moustache then lies over the
        // beard.
        canvas.Shape(
            "M-34 -4 C-40 34 -18 56 0 58 C18 56 40 34 34 -4 C24 8 12 4 0 4 C-12 4 -24 8 -34 -4 Z",
            SKColors.White,
            Palette.Of(0xD4DCEC),
            Palette.Of(0x9AA6C0)
        );
        canvas.Shape("M0 6 C8 0 20 2 26 10 C14 14 6 14 0 10 C-6 14 -14 14 -26 10 C-20 2 -8 0 0 6 Z", SKColors.White, Palette.Of(0xC8D2E4));
        foreach (var x in (float[])[-13, 13])
        {
            canvas.Fill(SKRect.Create(x - 4.5f, -20, 9, 11), 4.5f, Storm);
            // The glint sits at the same place in both eyes and is not mirrored, as if one light
            // fell on both.
            canvas.Fill(SKRect.Create(x - 1, -18, 3, 3), 1.5f, SKColors.White);
            // The eyes are at whole numbers, so the brow begins at -22 and 4 and no decimal
            // separator gets into the path.
            canvas.Stroke($"M{x - 9} -26 q9 -7 18 0", SKColors.White, 6);
        }

        canvas.Ball(0, -4, 8, Palette.Of(0xF08A6A));
        // Crown and brim come last of the large shapes: they hide the top of the head, and the
        // brim hides the lower edge of the crown.
        canvas.Shape("M-38 -30 C-40 -72 40 -72 38 -30 Z", Palette.Of(0xFFE86A), Palette.Of(0xE8A41E));
        canvas.Shape(
            "M-54 -24 C-30 -42 30 -42 54 -24 C60 -10 44 -22 30 -26 C10 -32 -10 -32 -30 -26 C-44 -22 -60 -10 -54 -24 Z",
            Palette.Of(0xFFD83A),
            Palette.Of(0xB8760E)
        );
        canvas.Stroke("M-24 -56 C-14 -64 0 -64 8 -62", SKColors.White.WithAlpha(180), 5);
    }

    /// <summary>On his arrow, with the four winds below.</summary>
    public static void Cock(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-4, 14, 8, 52), 2, Copper);
        // A dark stroke with a thin light one 2 units higher makes a flat line look like a round
        // bar lit from above.
        canvas.Stroke("M-58 22 H58", Palette.Of(0x74341A), 9);
        canvas.Stroke("M-58 20 H58", Palette.Of(0xF0A868), 3);
        // Two closed outlines in one path, the head of the arrow and its tail, so both share a
        // single gradient.
        canvas.Shape("M58 6 L78 21 L58 36 Z M-76 8 L-54 22 L-76 36 L-68 22 Z", Copper);
        canvas.Shape(
            "M-20 14 C-62 8 -70 -34 -52 -60 C-50 -40 -38 -32 -26 -30 C-36 -44 -34 -58 -26 -66 C-24 -44 -10 -30 8 -26 C14 -34 12 -50 26 -56 C44 -62 56 -48 52 -36 C48 -26 44 -18 42 -8 C38 8 16 18 -20 14 Z",
            Copper
        );
        // The comb follows the body, because its foot lies over the top of the head.
        canvas.Shape(
            "M20 -56 C14 -70 26 -74 28 -64 C32 -76 42 -74 40 -64 C50 -70 54 -60 46 -52 Z",
            Palette.Of(0xFF7A5A),
            Palette.Of(0xC0261E)
        );
        canvas.Shape("M52 -46 L70 -38 L52 -34 Z", Brass);
        canvas.Shape("M46 -32 C54 -26 50 -12 42 -18 Z", Palette.Of(0xFF7A5A), Palette.Of(0xC0261E));
        canvas.Fill(SKRect.Create(36, -48, 7, 7), 3.5f, Storm);
        canvas.Stroke("M-22 -8 C-10 6 14 4 24 -10 M-14 -14 C-4 -4 10 -4 18 -14", Palette.Of(0x74341A).WithAlpha(190), 3);
        // A small cross on the post, 12 wide against the 8 of the post, so that its arms stick
        // out.
        canvas.Stroke("M-6 56 h12 M0 50 v12", Palette.Of(0xFFE0B0), 3);
    }

    static void Barometer(SKCanvas canvas)
    {
        // The scale stays in force on the canvas after the return.
        canvas.Scale(0.92f);
        SKColor[] wood = [Palette.Of(0xC87A4A), Palette.Of(0x7E3E1E), Palette.Of(0x401A0C)];
        canvas.Shape(
            "M-16 -72 C-6 -78 6 -78 16 -72 C22 -40 18 -26 30 -14 C56 -4 60 30 44 50 C22 72 -22 72 -44 50 C-60 30 -56 -4 -30 -14 C-18 -26 -22 -40 -16 -72 Z",
            wood
        );
        // Rim and face are circles around the same point, 24 below the middle. The ticks, the
        // needle and its pin all count from there.
        canvas.FillDown(SKRect.Create(-38, -14, 76, 76), 38, Brass);
        canvas.FillDown(SKRect.Create(-30, -6, 60, 60), 30, SKColors.White, Palette.Of(0xDCE4F4));
        for (var i = 0; i < 9; i++)
        {
            // The angles run from 140 to 400 degrees in nine steps of 32.5, clockwise because y
            // grows downwards. The fifth tick, at 270, is at the top, and the gap is at the
            // bottom. Each tick runs from radius 21 to 27 within a face of 30.
            var (sin, cos) = MathF.SinCos((140 + i * 32.5f) * MathF.PI / 180);
            // The invariant format keeps the decimal point. In a culture with a decimal comma,
            // 16.1 would be written as 16,1 and read as two numbers.
            canvas.Stroke(
                FormattableString.Invariant($"M{21 * cos:0.0} {24 + 21 * sin:0.0} L{27 * cos:0.0} {24 + 27 * sin:0.0}"),
                i < 3 ? Ember : Storm,
                3
            );
        }

        // The line passes through the centre at 24 and points to about 214 degrees, closest to the
        // third tick at 205, the last in ember. The pin then covers the crossing.
        canvas.Stroke("M6 28 L-18 12", Storm, 4.5f);
        canvas.Ball(0, 24, 5, Palette.Of(0xE4AC44));
        canvas.FillDown(SKRect.Create(-6, -64, 12, 46), 6, SKColors.White, Palette.Of(0xC8D4E8));
        canvas.Fill(SKRect.Create(-2.5f, -44, 5, 24), 2.5f, Palette.Of(0xE02A2A));
        // The bulb joins the lower end of the red column, so both need the same red.
        canvas.Ball(0, -20, 6, Palette.Of(0xE02A2A));
    }

    public static void Cups(SKCanvas canvas)
    {
        canvas.Scale(0.86f);
        canvas.FillDown(SKRect.Create(-5, -10, 10, 76), 3, Steel);
        canvas.FillDown(SKRect.Create(-22, 56, 44, 10), 4, Steel);
        canvas.Stroke("M-50 -30 L50 -4 M-6 -20 L6 -56", Palette.Of(0x505C7A), 7);
        canvas.Stroke("M-50 -32 L50 -6", Palette.Of(0xE8EEFF), 2.5f);
        // The cups cover the ends of the arms, and the hub, painted last, covers their crossing.
        // The upper cup is the smallest and so looks farther away.
        Cup(-54, -28, 27);
        Cup(56, -2, 29);
        Cup(8, -54, 20);
        canvas.Ball(0, -18, 12, Palette.Of(0xE4AC44));

        void Cup(float x, float y, float size)
        {
            canvas.FillDown(
                SKRect.Create(x - size, y - size, size * 2, size * 2),
                size,
                Palette.Of(0xFF9A7A),
                Palette.Of(0xD8322A),
                Palette.Of(0x7A0E1E)
            );
            // The hollow takes up the left side of the cup only, from 0.9 of its size to the
            // middle, so each cup seems to open to the left.
            canvas.FillDown(
                SKRect.Create(x - size * 0.9f, y - size * 0.8f, size * 0.9f, size * 1.6f),
                size * 0.45f,
                Palette.Of(0x5A0A18),
                Palette.Of(0xA8201E)
            );
            // The factors give fractions, such as -54 + 27 * 0.3 = -45.9, so this path also needs
            // the invariant format.
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{x + size * 0.3f} {y - size * 0.7f} q{size * 0.4f} {size * 0.3f} {size * 0.4f} {size * 0.8f}"
                ),
                SKColors.White.WithAlpha(170),
                4
            );
        }
    }

    /// <summary>The lines of a weather map run through it.</summary>
    static void Isobars(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        // The wider stroke must come first. Half of each stroke falls outside the letter, 6.5 and
        // 3.5, so a light rim of 3.5 stays visible with a dark one of 3 around it; the fill covers
        // the inner halves.
        canvas.StrokePath(path, Storm, 13);
        canvas.StrokePath(path, Palette.Of(0xE8F0FF), 7);
        canvas.FillPath(path, top.Lighter(0.2f), foot);
        canvas.Save();
        // Keeps the curves inside the letter. It has to follow the outlines, which would otherwise
        // lose their outer halves, and lasts until Restore.
        canvas.ClipPath(path, antialias: true);
        // Seventeen curves, 13 apart, start well above and below the cell because they bend by up
        // to 34 on the way. Those with i divisible by 3, such as -6, 0 and 9, are brighter and
        // thicker; the remainder of a negative number is 0 there too.
        for (var i = -7; i < 10; i++)
            canvas.Stroke(
                $"M-80 {i * 13} C-40 {i * 13 - 34} 0 {i * 13 + 30} 80 {i * 13 - 12}",
                i % 3 == 0 ? SKColors.White.WithAlpha(220) : SKColors.White.WithAlpha(110),
                i % 3 == 0 ? 4 : 2.4f
            );
        canvas.Restore();
    }
}
