/*
 * Paints the game's symbols from vector paths, with no image files. Paint picks a drawing by
 * letter, and whatever has no picture of its own becomes a letter cut in ice. Later shapes cover
 * earlier ones, so the order of calls within a drawing is its depth. Drawings that move, turn or
 * clip the canvas put it back with Save and Restore, so the next one starts from the same middle.
 * Arrow serves both the bow and the target, and Target is also the face of the plates that hang
 * above the reels.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Who lives in the frozen forest, and what the archer carries. Everything is painted around the middle of its cell.</summary>
static class AravostSymbols
{
    /// <summary>
    /// Ink is the dark of outlines and eyes; green and violet also tell the kinds of hanging
    /// targets apart.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x14263A),
        Green = Palette.Of(0x5CF0A0),
        Violet = Palette.Of(0xB88AFF);

    /// <summary>
    /// Each list runs from light to dark. Most are handed over whole as the shades of a shape, but
    /// single places are used too, such as Wood[2] for the bow's edge, Ice[2] for the rings and
    /// Hair[1] for the brows, so a list can't be shortened or reordered freely. The arrays are
    /// shared by all drawings and must not be written to.
    /// </summary>
    public static readonly SKColor[] Ice = [SKColors.White, Palette.Of(0xB8E4F6), Palette.Of(0x5A9EC8)],
        Wood = [Palette.Of(0xE8B478), Palette.Of(0xA8683A), Palette.Of(0x5A3220)],
        Fur = [SKColors.White, Palette.Of(0xDCE6EE), Palette.Of(0x9AB0C4)],
        Skin = [Palette.Of(0xFFE4CC), Palette.Of(0xF2B896)],
        Hair = [Palette.Of(0xFFC070), Palette.Of(0xC8642A)],
        Coat = [Palette.Of(0x3AA6A0), Palette.Of(0x1A6A78), Palette.Of(0x0E3A50)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The bow goes first so that the word lies across it and stays readable.
                Bow(canvas);
                canvas.LargeText("WILD", 0, 64, 50, Ink, SKColors.White, Palette.Of(0xC8FFE0), Green);
                break;
            case 'S':
                Target(canvas, Green, hasArrow: true);
                break;
            case 'D':
                Archer(canvas);
                break;
            case 'H':
                Elk(canvas);
                break;
            case 'L':
                // The ears reach up to -78, higher than the other animals' heads. A height y ends
                // at 4 + 0.93 * y, so the tips come down to about -68.5 while the feet stay near
                // 65.
                canvas.Save();
                canvas.Translate(0, 4);
                canvas.Scale(0.93f);
                Hare(canvas);
                canvas.Restore();
                break;
            case 'P':
                Quiver(canvas);
                break;
            default:
                // Any other letter ends up here, so an unknown one is still painted instead of
                // failing.
                Scratched(canvas, letter);
                break;
        }
    }

    /// <summary>Drawn, with an arrow that shines.</summary>
    public static void Bow(SKCanvas canvas)
    {
        // Bow and arrow are laid out pointing right, then turned 34 degrees anticlockwise, so that
        // they aim up and to the right.
        canvas.Save();
        canvas.Translate(0, -10);
        canvas.RotateDegrees(-34);
        // The string goes from tip to tip by way of -44, where it is pulled back; the notch of the
        // arrow's tail lies beside it at -42.
        canvas.Stroke("M-8 -66 L-44 0 L-8 66", SKColors.White, 2.5f);
        // The same curve is drawn twice, 13 wide in dark wood and then 6 wide in light, which
        // leaves a dark edge of 3.5 on either side. Change both paths together.
        canvas.Stroke("M-8 -66 C8 -60 4 -48 18 -36 C38 -18 38 18 18 36 C4 48 8 60 -8 66", Wood[2], 13);
        canvas.Stroke("M-8 -66 C8 -60 4 -48 18 -36 C38 -18 38 18 18 36 C4 48 8 60 -8 66", Wood[0], 6);
        canvas.FillDown(SKRect.Create(24, -13, 14, 26), 5, Coat);
        Arrow(canvas, -46, 70);
        canvas.Restore();
    }

    /// <summary>Flies to the right, from one place of its line to the other.</summary>
    public static void Arrow(SKCanvas canvas, float from, float to)
    {
        // The shaft stops 8 short of "to", and the head, painted over it, reaches 6 beyond. For
        // the bow, from -46 to 70, the shaft ends at 62, the head spans 50 to 76 and the feathers
        // -50 to -26.
        canvas.Fill(SKRect.Create(from, -2.5f, to - from - 8, 5), 2, Wood[1]);
        canvas.Shape($"M{to - 20} -11 L{to + 6} 0 L{to - 20} 11 L{to - 13} 0 Z", Ice);
        canvas.Shape(
            $"M{from - 4} -11 H{from + 12} L{from + 20} 0 L{from + 12} 11 H{from - 4} L{from + 4} 0 Z",
            Palette.Of(0xC8FFE0),
            Green
        );
    }

    /// <summary>A disc of ice with rings.</summary>
    public static void Target(SKCanvas canvas, SKColor ring, bool hasArrow = false)
    {
        // Whoever wants another ring color passes it in; the rest of the disc stays the same.
        canvas.Ball(0, 0, 66, Palette.Of(0x8AC8E8));
        foreach (
            var (radius, color) in (ReadOnlySpan<(float, SKColor)>)
                [(55, SKColors.White), (43, ring), (31, SKColors.White), (18, Palette.Of(0xF05A6E))]
        )
        {
            // A square whose corners are rounded by half its side is a circle. The rings go from
            // 55 down to 18, since a larger one painted later would hide those inside it. At 225
            // of 255 a little of the ice shows through.
            canvas.Fill(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, color.WithAlpha(225));
            canvas.Line(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, Ice[2].WithAlpha(120), 2);
        }

        canvas.Stroke("M-58 -22 L-30 -10 L-36 14 M20 56 L26 32 L50 26", SKColors.White.WithAlpha(210), 3);
        canvas.Glow(SKRect.Create(-44, -48, 36, 18), 9, SKColors.White.WithAlpha(200), 5);
        // The hanging plates leave here, with a bare disc.
        if (!hasArrow)
            return;
        canvas.Save();
        // The arrow is pushed back by 62 along its own line, which puts its tip at 6, and that
        // line is turned by 148 degrees. The tip so lands near (-5, 3), inside the red middle of
        // radius 18, and the tail near (68, -42), at the upper right.
        canvas.RotateDegrees(148);
        canvas.Translate(-62, 0);
        // The dark rim has to come before the arrow, which then covers all but its edge.
        canvas.Rim(Ink, static c => Arrow(c, -14, 62), 2.5f);
        Arrow(canvas, -14, 62);
        canvas.Restore();
    }

    /// <summary>Her face, in a hood of white fur.</summary>
    public static void Archer(SKCanvas canvas)
    {
        // Coat, hood, face and hair are stacked from back to front. The hood reaches about 54 to
        // each side and the face only 36, so a border of fur stays visible.
        canvas.Shape("M-58 70 C-60 40 -36 30 0 30 C36 30 60 40 58 70 Z", Coat);
        canvas.Shape("M0 -70 C44 -70 60 -34 54 4 C50 36 30 48 0 48 C-30 48 -50 36 -54 4 C-60 -34 -44 -70 0 -70 Z", Fur);
        canvas.Shape("M0 -52 C30 -52 40 -26 36 4 C32 30 16 40 0 40 C-16 40 -32 30 -36 4 C-40 -26 -30 -52 0 -52 Z", Skin);
        canvas.Shape("M-38 0 C-44 -40 -26 -56 0 -56 C26 -56 44 -40 38 0 C32 -18 22 -30 4 -34 C-8 -22 -28 -18 -38 0 Z", Hair);
        // The braid falls on one side only and over the coat, so it is kept out of the mirrored
        // part below.
        canvas.Shape("M30 14 C44 24 48 50 38 72 L24 72 C32 52 28 32 24 24 Z", Hair);
        canvas.Stroke("M26 40 L42 36 M26 54 L42 50", Hair[1].Darker(0.7f), 3);
        // Only the half right of the middle is described, and Twice paints it for both sides.
        // Anything placed here must therefore suit both halves of the face.
        canvas.Twice(static c =>
        {
            c.Shape("M8 2 C12 -7 24 -7 28 1 C24 9 12 9 8 2 Z", SKColors.White);
            c.Ball(18, 2, 6, Palette.Of(0x2AA87A));
            c.Ball(16.5f, 0, 2, SKColors.White);
            c.Stroke("M6 -1 C12 -9 24 -9 30 -2", Ink, 3);
            c.Stroke("M8 -12 C14 -17 24 -16 29 -12", Hair[1].Darker(0.7f), 3.5f);
            c.Glow(SKRect.Create(17, 12, 14, 8), 4, Palette.Of(0xFF8A8A).WithAlpha(150), 3);
        });
        canvas.Stroke("M-3 12 q4 5 7 0", Palette.Of(0xC87A5A), 2.5f);
        canvas.Shape("M-9 22 C-4 20 4 20 9 22 C5 29 -5 29 -9 22 Z", Palette.Of(0xE0566A));
    }

    static void Elk(SKCanvas canvas)
    {
        // The elk has browns of its own; the shared Coat is the archer's cloth.
        SKColor[] coat = [Palette.Of(0xC89A72), Palette.Of(0x7E5236), Palette.Of(0x3E261C)];
        // Antlers and ears come before the head, which hides their roots.
        canvas.Twice(static c =>
        {
            c.Shape(
                "M10 -30 C22 -36 26 -44 24 -58 C22 -68 30 -70 32 -60 L34 -48 C40 -52 42 -60 42 -70 C44 -78 52 -76 50 -66 L47 -50 C54 -50 60 -56 64 -64 C70 -70 76 -64 70 -54 C62 -36 40 -22 14 -20 Z",
                Palette.Of(0xFFF0D0),
                Palette.Of(0xC8A070)
            );
            c.Shape("M14 -18 C28 -28 46 -26 52 -16 C42 -6 26 -4 14 -8 Z", Palette.Of(0xA87A56), Palette.Of(0x5A3824));
        });
        canvas.Shape(
            "M0 -32 C20 -32 28 -20 26 -2 C25 18 27 40 20 56 C14 68 -14 68 -20 56 C-27 40 -25 18 -26 -2 C-28 -20 -20 -32 0 -32 Z",
            coat
        );
        canvas.Shape("M-21 38 C-16 28 16 28 21 38 C24 62 12 68 0 68 C-12 68 -24 62 -21 38 Z", Palette.Of(0xE0C0A0), Palette.Of(0x9A7050));
        // The nostrils, at height 50, lie on the muzzle and so must follow it.
        canvas.Twice(static c =>
        {
            c.Ball(14, -4, 5.5f, Ink);
            c.Ball(12.5f, -6, 2, SKColors.White);
            c.Ball(9, 50, 4, Ink);
        });
    }

    /// <summary>It sits up and listens.</summary>
    static void Hare(SKCanvas canvas)
    {
        // Both ears are in one path and differ in shape, so they are not mirrored.
        canvas.Shape(
            "M-26 -24 C-44 -56 -42 -78 -30 -78 C-14 -74 -10 -48 -8 -28 Z M2 -28 C2 -54 12 -78 26 -76 C38 -70 30 -44 16 -22 Z",
            Fur
        );
        canvas.Shape(
            "M-24 -34 C-36 -56 -34 -70 -29 -71 C-20 -66 -16 -48 -14 -32 Z M8 -32 C9 -50 16 -68 25 -69 C31 -62 24 -44 14 -28 Z",
            Palette.Of(0xFFC0CC),
            Palette.Of(0xD8809A)
        );
        canvas.Shape("M-2 8 C40 6 56 34 48 56 C40 70 -36 70 -44 56 C-52 34 -40 8 -2 8 Z", Fur);
        canvas.Ball(50, 46, 13, SKColors.White);
        canvas.Shape("M-4 -40 C22 -40 34 -24 32 -6 C30 12 14 22 -4 22 C-22 22 -38 12 -40 -6 C-42 -24 -28 -40 -4 -40 Z", Fur);
        // The head is centred on -4, not 0, so the eyes stand at -20 and 12, 16 to either side.
        // This is why Twice would not fit here.
        foreach (var x in (float[])[-20, 12])
        {
            canvas.Ball(x, -10, 7, Ink);
            canvas.Ball(x - 2, -13, 2.6f, SKColors.White);
        }

        canvas.Shape("M-10 2 H2 L-4 9 Z", Palette.Of(0xF07A94));
        canvas.Stroke("M-4 9 V13 M-12 14 C-8 18 -4 16 -4 13 C-4 16 0 18 4 14", Fur[2], 2.5f);
        canvas.Stroke("M-34 4 L-54 0 M-34 9 L-52 12 M26 4 L46 0 M26 9 L44 12", Fur[2], 1.8f);
        // The paws come last, in front of the body.
        canvas.Shape("M-30 66 C-34 50 -12 48 -10 66 Z M6 66 C6 50 28 48 26 66 Z", SKColors.White, Fur[1]);
    }

    static void Quiver(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(32);
        // The strap goes before the quiver, whose body then hides both of its ends.
        canvas.Stroke("M-18 -6 C-52 10 -48 50 -14 64", Coat[2], 8);
        canvas.Stroke("M-18 -6 C-52 10 -48 50 -14 64", Coat[0], 3.5f);
        // The middle arrow stands 12 higher and comes last, so its feathers lie over those of its
        // neighbours.
        foreach (
            var (x, y, color) in (ReadOnlySpan<(float, float, SKColor)>)[(-14, 0, Green), (14, 2, Green), (0, -12, Palette.Of(0xFF6A6A))]
        )
        {
            // Each shaft covers the 40 above y. With y at 0, 2 and -12 all three end below -20,
            // where the quiver's mouth begins, so the body painted later swallows the lower ends.
            canvas.Fill(SKRect.Create(x - 2.5f, y - 40, 5, 40), 1, Wood[0]);
            canvas.Shape($"M{x} {y - 72} L{x + 9} {y - 62} V{y - 34} L{x} {y - 42} L{x - 9} {y - 34} V{y - 62} Z", SKColors.White, color);
            canvas.Stroke($"M{x} {y - 70} V{y - 42}", Ink.WithAlpha(150), 2);
        }

        canvas.Shape("M-24 -20 H24 L15 70 C10 78 -10 78 -15 70 Z", Wood);
        canvas.FillDown(SKRect.Create(-28, -26, 56, 15), 7, Fur);
        canvas.FillDown(SKRect.Create(-19, 44, 38, 9), 2, Coat);
        canvas.Stroke("M-12 4 L12 16 M12 4 L-12 16 M-11 20 L11 32 M11 20 L-11 32", Wood[2], 3);
        canvas.Restore();
    }

    /// <summary>A letter that a knife has scratched into a broken plate of ice.</summary>
    static void Scratched(SKCanvas canvas, char letter)
    {
        // A, K and Q have a plate each, and all other letters share the last one.
        var plate = letter switch
        {
            'A' => "M-12 -64 L26 -56 L60 40 L42 60 L-46 56 L-62 34 Z",
            'K' => "M-52 -50 L-8 -62 L54 -52 L48 4 L62 52 L-10 60 L-58 50 L-50 0 Z",
            'Q' => "M-28 -60 L30 -62 L62 -26 L60 26 L34 60 L-32 58 L-62 24 L-60 -30 Z",
            _ => "M-8 -60 L46 -58 L40 32 L14 62 L-36 56 L-48 18 L-14 10 Z",
        };
        canvas.Shape(plate, SKColors.White, Palette.Of(0xC0E4F4), Palette.Of(0x86B4CC));
        // The band of light runs past the plate on both sides, so it is clipped to it. The clip
        // outlives the path, which is disposed at once, and has to be lifted before the letter is
        // drawn.
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(plate))
            canvas.ClipPath(path, antialias: true);
        canvas.Shape("M-70 20 L70 -50 L70 -24 L-70 46 Z", SKColors.White.WithAlpha(110));
        canvas.Restore();
        using var text = Painting.Letter(letter, 104);
        var (top, foot) = Painting.ColorsOf(letter);
        // The stroke is centred on the outline, and the fill that follows hides its inner half,
        // leaving a dim edge 4 wide around the letter.
        canvas.StrokePath(text, foot.Darker(0.6f).WithAlpha(120), 8);
        canvas.FillPath(text, top, foot);
        canvas.Save();
        canvas.ClipPath(text, antialias: true);
        // Seeded with the letter itself, so a letter gets the same scratches whenever it is
        // painted.
        var chance = new Random(letter);
        // Each scratch takes four numbers in a fixed order: x, y, run and rise. Another draw in
        // between would change all that follow. The upper bounds are exclusive and the small l is
        // relative, so 10, 5, 20 and 7 give a line from (10, 5) up to (30, -2).
        for (var i = 0; i < 26; i++)
            canvas.Stroke(
                $"M{chance.Next(-60, 60)} {chance.Next(-46, 46)} l{chance.Next(14, 34)} {-chance.Next(4, 12)}",
                SKColors.White.WithAlpha(90),
                2
            );
        canvas.Restore();
    }
}
