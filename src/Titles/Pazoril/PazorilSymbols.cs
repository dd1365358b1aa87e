/*
 * Paints the machine's symbols as vector drawings around the origin, each chosen by its letter on
 * the reel sheet. Paint is the way in: it sends six letters to figures, the digits 1 to 4 to prize
 * balloons, and any other letter to a foil balloon in that letter's shape. The snail, the drum
 * major and the prize colours can also be asked for from outside. The figures have no outlines of
 * their own; they get depth from layers, with a wide dark stroke under a narrower light one, so
 * the order of the calls matters.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>Who marches, and what is sold by the road. Everything is painted around the middle of its cell.</summary>
static class PazorilSymbols
{
    public static readonly SKColor Plum = Palette.Of(0x34105E),
        Pink = Palette.Of(0xFA5E92),
        Cyan = Palette.Of(0x66E8F4),
        Sun = Palette.Of(0xFFD23A);

    static readonly SKColor[] Brass = [Palette.Of(0xFFF4B8), Palette.Of(0xF4B82E), Palette.Of(0x9A5A10)],
        Scarlet = [Palette.Of(0xFF8A8A), Palette.Of(0xE0283E), Palette.Of(0x8A0E28)];

    static readonly SKColor Skin = Palette.Of(0xF8CCA4);

    /// <summary>
    /// Whoever calls must keep the canvas's state, because T and H leave it moved or scaled when
    /// they return.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The figure is shrunk inside Save and Restore, so the word below it is still
                // written at full size and in the cell's own coordinates.
                canvas.Save();
                canvas.Translate(4, -9);
                canvas.Scale(0.8f);
                Snail(canvas);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 64, 44, Plum, SKColors.White, Palette.Of(0xD8FCFF), Cyan);
                break;
            case 'S':
                canvas.Save();
                canvas.Translate(0, -2);
                canvas.Scale(0.82f);
                Major(canvas);
                canvas.Restore();
                canvas.LargeText("FREE", 0, 66, 40, Plum, SKColors.White, Palette.Of(0xFFF0B0), Sun);
                break;
            case 'T':
                canvas.Translate(-6, 4);
                canvas.Scale(0.9f);
                Tuba(canvas);
                break;
            case 'P':
                Popcorn(canvas);
                break;
            case 'H':
                canvas.Scale(0.92f);
                Horn(canvas);
                break;
            case 'M':
                Windmill(canvas);
                break;
            // Taking '0' away turns the digit into its number: '3' is 51, less 48 makes kind 3.
            case >= '1' and <= '4':
                Gift(canvas, letter - '0');
                break;
            default:
                Foil(canvas, letter);
                break;
        }
    }

    /// <summary>Made of one long balloon, with a knot at its tail.</summary>
    public static void Snail(SKCanvas canvas)
    {
        canvas.Stroke("M-78 42 C-50 52 20 54 50 42 C66 34 68 6 60 -12", Palette.Of(0x3ACBE0), 27);
        canvas.Stroke("M-70 36 C-40 44 20 46 46 34 C58 26 60 6 54 -10", Palette.Of(0xC8FBFF), 8);
        canvas.Ball(56, -20, 21, Palette.Of(0x4ADCEE));
        canvas.Stroke("M48 -36 L36 -62 M64 -38 L74 -62", Palette.Of(0x3ACBE0), 7);
        canvas.Ball(35, -64, 9, Pink);
        canvas.Ball(75, -64, 9, Pink);
        canvas.Ball(50, -23, 5.5f, Plum);
        canvas.Ball(65, -23, 5.5f, Plum);
        canvas.Stroke("M50 -11 C56 -6 62 -7 66 -12", Plum, 3.5f);
        // The shell comes after the body and the head, so it rests on the balloon's back and hides
        // the stretch beneath.
        canvas.Ball(-14, -8, 46, Pink);
        canvas.Stroke("M-14 -8 C-6 -18 8 -8 2 6 C-6 22 -36 16 -38 -8 C-38 -38 8 -46 22 -14", Palette.Of(0xFFD0E0), 8);
        canvas.Stroke("M-46 -30 C-40 -42 -30 -48 -18 -50", SKColors.White.WithAlpha(200), 6);
        canvas.Ball(-86, 40, 6, Palette.Of(0x3ACBE0));
    }

    public static void Major(SKCanvas canvas)
    {
        // The mace goes first, behind the coat. At y 10 its shaft passes x 41, which is why the
        // hand, painted later at 42, 10, seems to hold it; move one and the other must follow.
        canvas.Stroke("M52 -72 L34 62", Palette.Of(0xE8C890), 7);
        canvas.Ball(54, -74, 13, Sun);
        canvas.Shape("M-40 26 C-34 10 34 10 40 26 L44 74 H-44 Z", Scarlet);
        // Gives four rows of braid, at y 28, 41, 54 and 67, with a button at either end.
        for (var y = 28; y < 70; y += 13)
        {
            canvas.Stroke(FormattableString.Invariant($"M-20 {y} H20"), Palette.Of(0xFFE27A), 5);
            foreach (var side in (int[])[-1, 1])
                canvas.Ball(side * 21, y, 4.5f, Palette.Of(0xFFF4B8));
        }

        foreach (var side in (int[])[-1, 1])
            canvas.FillDown(SKRect.Create(side * 38 - 16, 16, 32, 12), 6, Brass);
        canvas.Stroke("M36 32 C50 34 52 22 44 14", Scarlet[1], 14);
        canvas.Ball(42, 10, 9, SKColors.White);
        canvas.Ball(0, -6, 26, Skin);
        // The hat is painted over the head and hides its upper part; its band, plume and badge
        // must follow it.
        canvas.Shape(
            "M-34 -16 C-46 -78 46 -78 34 -16 C16 -26 -16 -26 -34 -16 Z",
            Palette.Of(0x5A4A8A),
            Palette.Of(0x2A1A4A),
            Palette.Of(0x120A26)
        );
        canvas.FillDown(SKRect.Create(-33, -24, 66, 9), 4, Brass);
        canvas.Shape("M0 -58 C14 -84 30 -78 26 -64 C24 -54 10 -52 0 -52 Z", Cyan, Palette.Of(0x2A9AC8));
        canvas.Ball(0, -44, 8, Sun);
        canvas.Stroke("M-9 -8 v5 M9 -8 v5", Plum, 4.5f);
        canvas.Shape(
            "M0 4 C-8 -2 -20 2 -22 10 C-14 10 -6 12 0 8 C6 12 14 10 22 10 C20 2 8 -2 0 4 Z",
            Palette.Of(0x7A4420),
            Palette.Of(0x4A2410)
        );
    }

    static void Tuba(SKCanvas canvas)
    {
        // The same tube three times: 25 wide in dark brass, then 18 in gold, which leaves a rim of
        // 3.5 on each side, then a thin light on a path of its own. A change to the tube's shape
        // belongs in both of the first two lines.
        canvas.Stroke("M6 -40 V30 C6 62 -44 62 -44 28 V0 C-44 -18 -20 -18 -20 2 V26", Palette.Of(0x8A5210), 25);
        canvas.Stroke("M6 -40 V30 C6 62 -44 62 -44 28 V0 C-44 -18 -20 -18 -20 2 V26", Palette.Of(0xF4B82E), 18);
        canvas.Stroke("M1 -36 V28 C1 52 -38 54 -39 28", Palette.Of(0xFFF4B8), 5);
        canvas.Shape("M-6 -34 C-14 -56 -30 -66 -44 -72 H60 C44 -62 24 -54 20 -34 Z", Brass);
        canvas.FillDown(SKRect.Create(-50, -78, 116, 14), 7, Palette.Of(0xFFF8D0), Palette.Of(0xC8861E));
        canvas.Stroke("M14 18 H40 V44 C40 58 60 58 62 44 V28", Palette.Of(0xF4B82E), 9);
        foreach (var x in (float[])[24, 38, 52])
        {
            canvas.FillDown(SKRect.Create(x - 6, -16, 12, 34), 4, Palette.Of(0xF8FCFF), Palette.Of(0x8A98A8));
            canvas.Ball(x, -19, 7, Pink);
        }
    }

    static void Popcorn(SKCanvas canvas)
    {
        var chance = new Random(6);
        // Each row is centred: with 4 grains the offsets are -24, -8, 8 and 24, then up to 3 is
        // added or taken away. Rows go from the top down, so the lower grains lie in front, and
        // the tub painted next hides the feet of the heap.
        foreach (var (y, count) in (ReadOnlySpan<(float, int)>)[(-56, 2), (-47, 4), (-36, 5), (-25, 6)])
            for (var i = 0; i < count; i++)
                Popped(
                    canvas,
                    (i - (count - 1) / 2f) * 16 + chance.Next(-3, 4),
                    y + chance.Next(-3, 4),
                    1 + chance.NextSingle() * 0.25f,
                    chance.Next(360)
                );

        canvas.Shape("M-50 -20 H50 L36 70 H-36 Z", SKColors.White, Palette.Of(0xDCE4F4));
        for (var i = -2; i <= 2; i++)
            canvas.Shape(
                FormattableString.Invariant($"M{i * 21 - 6} -20 h12 L{i * 15 + 4} 70 h-8 Z"),
                Palette.Of(0xFF7A9A),
                Palette.Of(0xD81E4E)
            );
        canvas.Stroke(
            "M-50 -20 L-40 -12 L-30 -20 L-20 -12 L-10 -20 L0 -12 L10 -20 L20 -12 L30 -20 L40 -12 L50 -20",
            Palette.Of(0xFFF4F8),
            5
        );
    }

    /// <summary>A grain that has burst into folds, around what is left of its husk.</summary>
    static void Popped(SKCanvas canvas, float x, float y, float size, float turn)
    {
        // The same outline is stroked first and filled afterwards. The filling hides the inner
        // half of the 2.4 stroke, and about 1.2 of it remains as an edge.
        const string folds = "M-2 -12 C5 -16 12 -10 9 -4 C16 -4 16 7 9 8 C8 14 -3 15 -5 9 C-13 12 -17 2 -10 -2 C-14 -9 -7 -15 -2 -12 Z";
        canvas.Save();
        // In this order the grain is scaled and turned about its own middle and only then put in
        // its place; moving it last would swing it around the tub.
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.Stroke(folds, Palette.Of(0xC89A50), 2.4f);
        canvas.Shape(folds, SKColors.White, Palette.Of(0xFFF4D0), Palette.Of(0xF4D898));
        canvas.Stroke("M-2 -12 C1 -8 0 -5 -2 -3 M9 -4 C6 -4 4 -2 4 1 M-5 9 C-4 6 -2 4 1 4", Palette.Of(0xD8B068), 1.6f);
        canvas.Shape("M-4 -1 C-1 -5 5 -2 4 2 C2 5 -4 4 -4 -1 Z", Palette.Of(0xF0B040), Palette.Of(0xB86A1A));
        canvas.Restore();
    }

    /// <summary>Somebody blows into it.</summary>
    static void Horn(SKCanvas canvas)
    {
        canvas.Save();
        // A negative angle turns it anticlockwise, which lifts the wide end on the right.
        canvas.RotateDegrees(-24);
        canvas.Shape("M-72 -8 L26 -30 V30 L-72 8 Z", Palette.Of(0xC890FF), Palette.Of(0x8A3AE0), Palette.Of(0x4A1290));
        for (var i = 0; i < 4; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{-48 + i * 19} {-12 - i * 4} L{-40 + i * 19} {14 + i * 4}"),
                i % 2 == 0 ? Sun : Cyan,
                7
            );
        canvas.FillDown(SKRect.Create(-84, -9, 20, 18), 5, SKColors.White, Palette.Of(0xB8C0D8));
        canvas.FillDown(SKRect.Create(20, -34, 14, 68), 7, Brass);
        // The streamers and the scraps of paper are placed in upright coordinates, so the turn
        // must end before them.
        canvas.Restore();
        canvas.Stroke("M40 -32 C56 -46 48 -62 66 -68 M48 -16 C64 -22 62 -38 78 -38 M46 0 C60 4 66 -10 78 -4", Pink, 6);
        foreach (
            var (x, y, color) in (ReadOnlySpan<(float, float, uint)>)
                [(30, -58, 0xFFD23A), (66, 16, 0x66E8F4), (44, 26, 0xFA5E92), (14, -66, 0x8AE85A)]
        )
            canvas.Fill(SKRect.Create(x - 5, y - 5, 10, 10), 3, Palette.Of(color));
    }

    static void Windmill(SKCanvas canvas)
    {
        canvas.Stroke("M0 -8 L-8 76", Palette.Of(0xF0D8A8), 8);
        SKColor[] colors = [Pink, Sun, Cyan, Palette.Of(0x8AE85A)];
        for (var i = 0; i < 4; i++)
        {
            canvas.Save();
            // Each vane is the same drawing, turned about the hub at 0, -12 by 12, 102, 192 and
            // 282 degrees. The darker triangle over it is the folded half.
            canvas.Translate(0, -12);
            canvas.RotateDegrees(i * 90 + 12);
            canvas.Shape("M0 0 L0 -58 C34 -58 52 -34 50 -10 Z", colors[i].Lighter(0.35f), colors[i]);
            canvas.Shape("M0 0 L0 -58 L22 -26 Z", colors[i].Darker(0.72f), colors[i].Darker(0.6f));
            canvas.Restore();
        }

        // Painted last, to cover the point where all four vanes meet.
        canvas.Ball(0, -12, 10, SKColors.White);
    }

    /// <summary>A small balloon with a prize in it: one of the jackpots, or chips.</summary>
    static void Gift(SKCanvas canvas, int kind)
    {
        var color = ColorOf(kind);
        canvas.Stroke("M0 52 C-10 62 10 66 0 76", SKColors.White, 5);
        canvas.Shape("M-9 58 H9 L0 44 Z", color.Darker(0.7f));
        canvas.Ball(0, -8, 60, color);
        canvas.Stroke("M-38 -26 C-32 -42 -20 -50 -6 -52", SKColors.White.WithAlpha(210), 8);
        // The star gets smaller as the kind's number grows: 37 and 17 for kind 1, but 31 and 15
        // for kind 3.
        if (kind == PazorilSheet.Chips)
            Coin(canvas);
        else
            canvas.Star(0, -6, 5, 40 - kind * 3, 18 - kind, Palette.Of(0xFFF4B8));
    }

    static void Coin(SKCanvas canvas)
    {
        // A corner radius of half the side makes a circle. Both discs and the star have their
        // middle at 0, -7, so they must be moved together.
        canvas.FillDown(SKRect.Create(-29, -36, 58, 58), 29, Brass);
        canvas.FillDown(SKRect.Create(-21, -28, 42, 42), 21, Palette.Of(0xF4B82E), Palette.Of(0xFFE27A));
        canvas.Star(0, -7, 5, 16, 7, Palette.Of(0x9A5A10));
    }

    /// <summary>
    /// Kinds other than 1 to 3 fall through to green, with no error for an unknown number.
    /// </summary>
    public static SKColor ColorOf(int kind) =>
        kind switch
        {
            1 => Palette.Of(0xE0204A),
            2 => Palette.Of(0x8A3AE0),
            3 => Palette.Of(0x1E9AE0),
            _ => Palette.Of(0x3AB85A),
        };

    /// <summary>Blown up, with a seam along the edge.</summary>
    static void Foil(SKCanvas canvas, char letter)
    {
        // One path serves for the strokes, the filling and the shine, and is disposed of at the
        // end. Widths of 22 and 17 leave a dark edge of 2.5 around the seam.
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter, 124);
        canvas.StrokePath(path, foot.Darker(0.72f), 22);
        canvas.StrokePath(path, foot, 17);
        canvas.FillPath(path, top.Lighter(0.3f), top, foot);
        canvas.Save();
        // The shine is the letter's own outline again, moved up and to the left, as if the light
        // came from there.
        canvas.Translate(-3.5f, -4);
        canvas.StrokePath(path, SKColors.White.WithAlpha(120), 3.5f);
        canvas.Restore();
        canvas.Stroke("M0 52 C-6 62 8 64 2 74", SKColors.White.WithAlpha(210), 3.5f);
    }
}
