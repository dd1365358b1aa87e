/*
 * Paints the symbols with the middle of the cell at 0, 0. Paint picks the painter by letter, and
 * letters without a picture of their own become flags. Later shapes cover earlier ones, so the
 * order of calls in a painter is its layering, and clips and moves are enclosed in Save and
 * Restore to keep them from the next painter. Tower also serves the harbour pictures, and Lantern
 * calls Paint again to hang a small symbol in its glass.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What belongs to a harbour by night. Everything is painted around the middle of its cell.</summary>
static class ZelkSymbols
{
    /// <summary>
    /// Ink is also the outline colour of the harbour and the theme. Beam has the same value as
    /// Light in ZelkHarbour, and the two should change together.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x081828),
        Beam = Palette.Of(0xFFE08A);

    /// <summary>
    /// Each runs from light to dark and is handed to the fills as it is. The painters share these
    /// arrays, so none may write to them.
    /// </summary>
    static readonly SKColor[] White = [SKColors.White, Palette.Of(0xDCE8F4), Palette.Of(0x8FA8C4)],
        Red = [Palette.Of(0xFF8A6A), Palette.Of(0xE0303A), Palette.Of(0x8A1028)],
        Brass = [Palette.Of(0xFFF6C8), Palette.Of(0xF0B83A), Palette.Of(0x8A5210)],
        Steel = [Palette.Of(0xC8DCF0), Palette.Of(0x6E90B4), Palette.Of(0x2A4464)];

    /// <summary>
    /// Leaves the canvas as it was, which Lantern relies on when it paints a symbol within its own
    /// scale.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The smaller scale is for the lighthouse alone. It is undone before the word,
                // which lies over the tower's foot.
                canvas.Save();
                canvas.Scale(0.98f);
                Lighthouse(canvas);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 58, 46, Ink, SKColors.White, Palette.Of(0xFFF2B8), Palette.Of(0xF0B83A));
                break;
            case 'B':
                Bell(canvas);
                break;
            case 'S':
                Signal(canvas);
                break;
            case 'D':
                Anchor(canvas);
                break;
            case 'H':
                Buoy(canvas);
                break;
            case 'L':
                Tug(canvas);
                break;
            case 'P':
                Gull(canvas);
                break;
            default:
                Flag(canvas, letter);
                break;
        }
    }

    public static void Lighthouse(SKCanvas canvas)
    {
        // The beams start at x = 6 and -6, behind a lantern that reaches 13 to either side, so the
        // tower hides where they begin.
        canvas.Shape("M6 -44 L78 -66 L78 -14 Z", Beam, Beam.WithAlpha(210));
        canvas.Shape("M-6 -44 L-78 -66 L-78 -14 Z", Beam, Beam.WithAlpha(210));
        Tower(canvas);
    }

    /// <summary>
    /// Without beams, because the harbour pictures paint their own light behind it.
    /// </summary>
    public static void Tower(SKCanvas canvas)
    {
        const string tower = "M-15 -30 L15 -30 L26 62 L-26 62 Z";
        canvas.Shape(tower, White);
        canvas.Save();
        // The clip has the outline of the tower, so bands and shade can be plain rectangles and
        // still end at its slanting sides.
        using (var path = SKPath.ParseSvgPathData(tower))
            canvas.ClipPath(path, antialias: true);
        // Bands 17 high with 17 of white between them. The last would reach to 67 and is cut off
        // at the foot, at 62.
        foreach (var y in (float[])[-18, 16, 50])
            canvas.FillDown(SKRect.Create(-40, y, 80, 17), 0, Red);
        canvas.Fill(SKRect.Create(8, -40, 30, 120), 0, Ink.WithAlpha(70));
        canvas.Restore();
        canvas.FillDown(SKRect.Create(-24, -34, 48, 8), 3, Steel);
        canvas.Fill(SKRect.Create(-13, -56, 26, 24), 4, Ink);
        // Glow, then pane, then roof: the pane stays sharp and the roof covers the top of the
        // glow.
        canvas.Glow(SKRect.Create(-16, -60, 32, 30), 14, SKColors.White, 5);
        canvas.FillDown(SKRect.Create(-9, -54, 18, 20), 5, SKColors.White, Beam);
        canvas.Shape("M-18 -55 L18 -55 L0 -73 Z", Red);
        canvas.Fill(SKRect.Create(-4, 0, 8, 11), 4, Ink);
    }

    static void Bell(SKCanvas canvas)
    {
        // The same bar twice. The light one is narrower and 2 higher, which leaves 1.5 of dark
        // above it and 5.5 below, as if lit from above.
        canvas.Stroke("M-44 -58 L44 -58", Palette.Of(0x5A3414), 13);
        canvas.Stroke("M-44 -60 L44 -60", Palette.Of(0xC88A4A), 6);
        canvas.Line(SKRect.Create(-10, -62, 20, 22), 10, Palette.Of(0x8A5210), 7);
        canvas.Shape("M-16 -42 C-40 -36 -36 10 -54 34 L54 34 C36 10 40 -36 16 -42 Z", Brass);
        canvas.FillDown(SKRect.Create(-60, 30, 120, 13), 6, Brass);
        canvas.Ball(0, 51, 12, Palette.Of(0xA86A18));
        canvas.Stroke("M-26 -24 C-34 0 -32 12 -40 26", SKColors.White.WithAlpha(170), 7);
        canvas.Stroke("M-40 16 L40 16 M-37 9 L37 9", Palette.Of(0x8A5210).WithAlpha(170), 3);
        canvas.Stroke("M0 62 C-4 66 4 66 0 70", Palette.Of(0xF4E4C0), 5);
    }

    /// <summary>A ship's lamp with shutters that talks in flashes.</summary>
    static void Signal(SKCanvas canvas)
    {
        canvas.Stroke("M-46 8 C-60 70 60 70 46 8", Palette.Of(0x2A4464), 11);
        canvas.Stroke("M-46 8 C-60 70 60 70 46 8", Palette.Of(0x8FB0D0), 5);
        canvas.FillDown(SKRect.Create(-20, 50, 40, 14), 5, Steel);
        // A radius of half the side makes a circle. Red and glass share the middle 0, -10, as do
        // the rays, which leaves a red ring 11 wide.
        canvas.FillDown(SKRect.Create(-55, -65, 110, 110), 55, Red);
        canvas.FillDown(SKRect.Create(-44, -54, 88, 88), 44, SKColors.White, Beam, Palette.Of(0xFFA82E));
        canvas.Rays(0, -10, 12, 41, 0.1f, SKColors.White.WithAlpha(200));
        // The shutters are a little wider than the glass at their height, so their ends run into
        // the ring of the same red.
        foreach (var y in (float[])[-34, 16])
            canvas.FillDown(SKRect.Create(-42, y, 84, 5), 2, Red);
        canvas.LargeText("FREE", 0, 10, 50, Ink, SKColors.White, Palette.Of(0xFFF2B8), Palette.Of(0xF0A02A));
    }

    public static void Anchor(SKCanvas canvas)
    {
        const string iron = "M0 -34 L0 54 M-32 -24 L32 -24 M-50 12 C-48 44 -26 56 0 56 C26 56 48 44 50 12";
        // One path three wide and dark, then bright: 18 under 12 leaves an edge of 3 on both
        // sides. The ring and the rope below get their edges in the same way.
        canvas.Stroke(iron, Palette.Of(0x7A4A0C), 18);
        canvas.Stroke(iron, Palette.Of(0xF0B83A), 12);
        canvas.Stroke("M-2 -32 L-2 48 M-30 -26 L28 -26 M-48 16 C-46 40 -26 52 -4 53", Palette.Of(0xFFF6C8), 4);
        canvas.Line(SKRect.Create(-14, -66, 28, 28), 14, Palette.Of(0x7A4A0C), 12);
        canvas.Line(SKRect.Create(-14, -66, 28, 28), 14, Palette.Of(0xF0B83A), 7);
        // The sign mirrors the fluke: its outer point is at -66, then at 66.
        foreach (var side in (int[])[-1, 1])
            canvas.Shape($"M{side * 66} 18 L{side * 48} -8 L{side * 32} 20 Z", Brass);
        // The rope is painted last, so it passes in front of the shank.
        canvas.Stroke("M12 -50 C44 -48 30 -8 8 0 C-20 10 -22 30 10 34 C34 38 34 54 22 62", Palette.Of(0x8A6A40), 9);
        canvas.Stroke("M12 -50 C44 -48 30 -8 8 0 C-20 10 -22 30 10 34 C34 38 34 54 22 62", Palette.Of(0xF4E4C0), 5.5f);
    }

    static void Buoy(SKCanvas canvas)
    {
        canvas.Shape("M-12 -40 L12 -40 L34 26 L-34 26 Z", Palette.Of(0x9AF0B0), Palette.Of(0x1FA85A), Palette.Of(0x0A5236));
        canvas.Save();
        // The clip repeats the outline of the body above, and the two have to be changed together,
        // or the white band no longer ends at its edge.
        using (var path = SKPath.ParseSvgPathData("M-12 -40 L12 -40 L34 26 L-34 26 Z"))
            canvas.ClipPath(path, antialias: true);
        canvas.FillDown(SKRect.Create(-40, -16, 80, 18), 0, White);
        canvas.Restore();
        canvas.Shape(
            "M-56 24 L56 24 C56 48 30 58 0 58 C-30 58 -56 48 -56 24 Z",
            Palette.Of(0x5AD08A),
            Palette.Of(0x0E7A48),
            Palette.Of(0x06381F)
        );
        canvas.Glow(SKRect.Create(-18, -70, 36, 36), 17, Palette.Of(0x7AFFB0), 7);
        canvas.Ball(0, -52, 13, Palette.Of(0xA8FFD0));
        // The water covers the foot of the float. Each t mirrors the curve before it, so crests
        // and troughs take turns, and the steps add up to 136, from -68 to 68.
        canvas.Stroke("M-68 52 q12 -10 24 0 t24 0 t24 0 t24 0 t24 0 t16 0", Palette.Of(0x1E5A88), 10);
        canvas.Stroke("M-68 50 q12 -10 24 0 t24 0 t24 0 t24 0 t24 0 t16 0", Palette.Of(0xA8DCF8), 5);
    }

    static void Tug(SKCanvas canvas)
    {
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-2, -56, 11), (-20, -62, 8), (-36, -60, 6)])
            canvas.Ball(x, y, size, Palette.Of(0xB8C8D8));
        // Funnel, cabin, hull: each covers the lower end of the one before, so none needs a fitted
        // edge.
        canvas.FillDown(SKRect.Create(4, -46, 22, 40), 3, Red);
        canvas.FillDown(SKRect.Create(4, -40, 22, 9), 0, White);
        canvas.FillDown(SKRect.Create(-40, -26, 62, 34), 5, White);
        foreach (var x in (float[])[-33, -14, 5])
            canvas.FillDown(SKRect.Create(x, -18, 13, 13), 3, Beam, Palette.Of(0xF0A02A));
        canvas.Shape(
            "M-68 -2 L-44 8 L70 4 C68 34 52 50 36 52 L-40 52 C-58 44 -66 20 -68 -2 Z",
            Palette.Of(0x4AA0D8),
            Palette.Of(0x1A5A94),
            Palette.Of(0x0A2444)
        );
        canvas.Stroke("M-66 6 L-42 16 L68 12", SKColors.White, 5);
        foreach (var x in (float[])[-34, -2, 30])
        {
            canvas.Ball(x, 32, 11, Ink);
            canvas.Ball(x, 32, 5, Palette.Of(0x4A6A8A));
        }

        canvas.Stroke("M-72 56 q12 -9 24 0 t24 0 t24 0 t24 0 t24 0 t24 0", Palette.Of(0xA8DCF8), 6);
    }

    public static void Gull(SKCanvas canvas)
    {
        canvas.Shape("M8 -2 C-10 -50 -50 -58 -74 -40 C-52 -36 -40 -16 -30 8 Z", White);
        // The dark tip starts at the wing's own outermost point, here and on the other wing.
        // Moving a wing means moving its tip.
        canvas.Shape("M-74 -40 C-62 -48 -46 -50 -34 -45 L-52 -32 Z", Palette.Of(0x3A4A5E), Ink);
        canvas.Shape("M-6 0 C8 -44 40 -62 72 -52 C56 -40 44 -16 26 10 Z", SKColors.White, Palette.Of(0xC0D4E8));
        canvas.Shape("M72 -52 C60 -56 46 -54 36 -48 L52 -36 Z", Palette.Of(0x3A4A5E), Ink);
        // The body comes after both wings and covers their roots.
        canvas.Shape("M-58 34 C-40 8 -6 -8 26 -6 C46 -4 52 14 40 24 C18 42 -20 36 -58 34 Z", White);
        canvas.Ball(38, 4, 17, Palette.Of(0xF4FAFF));
        canvas.Fill(SKRect.Create(41, -3, 7, 8), 3.5f, Ink);
        canvas.Shape("M52 0 L74 10 L52 14 Z", Palette.Of(0xFFC23A), Palette.Of(0xE07A1A));
        canvas.Stroke("M-8 32 L-14 50 M6 32 L4 52", Palette.Of(0xF0902A), 5);
    }

    /// <summary>A signal flag that flies from its line, with the letter sewn on.</summary>
    static void Flag(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Stroke("M-56 -66 L-56 66", Palette.Of(0xF4E4C0), 6);
        const string cloth = "M-52 -54 C-24 -66 4 -42 30 -52 C42 -56 52 -56 60 -52 L60 44 C40 36 22 54 -4 46 C-24 40 -38 40 -52 46 Z";
        canvas.Shape(cloth, top, foot, foot.Darker(0.6f));
        canvas.Save();
        // The pattern is cut to the waving cloth, so the stripes below may be larger than the
        // flag.
        using (var path = SKPath.ParseSvgPathData(cloth))
            canvas.ClipPath(path, antialias: true);
        switch (letter)
        {
            case 'A':
                canvas.Fill(SKRect.Create(-60, -70, 34, 140), 0, SKColors.White);
                break;
            case 'K':
                canvas.Fill(SKRect.Create(-60, -70, 26, 140), 0, Palette.Of(0xFFD23A));
                break;
            case 'Q':
                canvas.Shape("M-60 -70 L-10 -70 L-60 0 Z", Palette.Of(0xFFD23A));
                break;
            // Letters other than A, K and Q share the white band at the foot and are told apart by
            // their colours and the letter itself.
            default:
                canvas.Fill(SKRect.Create(-60, 22, 130, 40), 0, SKColors.White);
                break;
        }

        // A fold in the cloth, still inside the clip and faint enough for the pattern to show
        // through.
        canvas.Shape("M-20 -70 C-2 -40 -6 20 -16 70 L6 70 C14 20 16 -40 2 -70 Z", SKColors.White.WithAlpha(46));
        canvas.Restore();
        using var text = Painting.Letter(letter, 104);
        canvas.Save();
        canvas.Translate(6, -11);
        // The stroke runs along the middle of the letter's edge. The fill then covers its inner
        // half, which leaves 5.5 of ink outside.
        canvas.StrokePath(text, Ink, 11);
        canvas.FillPath(text, SKColors.White, Palette.Of(0xFFF2D0));
        canvas.Restore();
    }

    /// <summary>A lantern on a pole at the quay; what hangs in it is what it brings.</summary>
    public static void Lantern(SKCanvas canvas, char letter, int pays, bool isLit)
    {
        // The glow has to lie under the glass, and an unlit lantern has none.
        if (isLit)
            canvas.Glow(SKRect.Create(-42, -40, 84, 80), 40, Beam, 14);
        canvas.Shape("M-26 -32 L26 -32 L14 -46 L-14 -46 Z", Steel);
        canvas.FillDown(
            SKRect.Create(-32, -32, 64, 64),
            12,
            isLit ? [SKColors.White, Beam, Palette.Of(0xFFB03A)] : [Palette.Of(0x3A5A7A), Palette.Of(0x16304C)]
        );
        canvas.Line(SKRect.Create(-32, -32, 64, 64), 12, Palette.Of(0x8FB0D0), 5);
        canvas.FillDown(SKRect.Create(-24, 32, 48, 9), 3, Steel);
        canvas.Save();
        // '1' and '2' stand for no symbol: the glass shows just the number, large and in the
        // middle. Other letters get their symbol, moved up by 6 to make room for a smaller number
        // below it.
        canvas.Translate(0, letter is '1' or '2' ? 0 : -6);
        // A symbol about 150 wide becomes 54 and fits the glass of 64.
        canvas.Scale(0.36f);
        if (letter is not ('1' or '2'))
        {
            // The same painter runs twice, first for the rim and then for the symbol on top of it.
            canvas.Rim(Ink, c => Paint(c, letter), 5);
            Paint(canvas, letter);
        }

        canvas.Restore();
        // After Restore, so that the number is not shrunk with the symbol.
        canvas.LargeText(
            $"×{pays}",
            0,
            letter is '1' or '2' ? 13 : 31,
            letter is '1' or '2' ? 38 : 24,
            Ink,
            SKColors.White,
            isLit ? SKColors.White : Palette.Of(0xB8D0E8)
        );
    }
}
