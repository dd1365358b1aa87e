/*
 * Paints the symbols of this title, each chosen by a letter. Paint sews what Figure draws into
 * cross-stitch and then sets the words on the special symbols; Figure sends each letter to its own
 * method, or draws it as a plain letter. The figures are built from back to front around 0, 0, so
 * the order of shapes within a method decides what hides what. The colours and the unicorn are
 * also used for the backdrop.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Figures of a joust, sewn in cross-stitch. They are painted first, around the middle of their cell.</summary>
static class LotraviSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x3A1A14),
        Linen = Palette.Of(0xF4E8C8),
        Teal = Palette.Of(0x2F8A88),
        Red = Palette.Of(0xC03A34),
        Gold = Palette.Of(0xF4C04A);

    static readonly SKRect Cell = SKRect.Create(-78, -74, 156, 148);

    /// <summary>
    /// Static fields are set from top to bottom, and Golden takes Gold, so it must stay below the
    /// line where Gold is set.
    /// </summary>
    static readonly SKColor[] Silver = [SKColors.White, Palette.Of(0xB8C4D0), Palette.Of(0x6A7A8E)],
        Golden = [Palette.Of(0xFFF0A8), Gold, Palette.Of(0xA86A1A)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        // A, K, Q and J get coarser stitches than the other letters. The words follow only after
        // the sewing, which keeps them smooth and easy to read.
        canvas.Stitch(Cell, letter is 'A' or 'K' or 'Q' or 'J' ? 5.2f : 3.6f, c => Figure(c, letter));
        switch (letter)
        {
            case 'W':
                canvas.LargeText("WILD", 0, 62, 52, Ink, SKColors.White, Palette.Of(0xC8F4EC), Palette.Of(0x4AC0B4));
                break;
            case 'S':
                canvas.LargeText("FREE", 0, 60, 52, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
                break;
            case 'B':
                canvas.LargeText("BONUS", 0, 64, 40, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
                break;
        }
    }

    /// <summary>As it was before it was sewn.</summary>
    public static void Figure(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Unicorn(canvas);
                break;
            case 'S':
                Banner(canvas);
                break;
            case 'B':
                Spindle(canvas);
                break;
            case 'X':
                Scissors(canvas);
                break;
            case 'D':
                Knight(canvas);
                break;
            case 'H':
                Lady(canvas);
                break;
            case 'L':
                Lance(canvas);
                break;
            case 'P':
                Shield(canvas);
                break;
            default:
                // Any letter without a figure of its own ends up here, not only A, K, Q and J.
                var (top, foot) = Painting.ColorsOf(letter);
                using (var path = Painting.Letter(letter, 150))
                {
                    // The fill goes over the middle of this stroke, so about 8 of its 16 remain as
                    // a pale rim around the letter.
                    canvas.StrokePath(path, Linen, 16);
                    canvas.FillPath(path, top, foot);
                }

                break;
        }
    }

    /// <summary>
    /// The horn is painted first and the head covers its root; the mane comes after the body, and
    /// the eye goes on top. It looks to the left, so a caller who wants it to look right has to
    /// mirror the canvas.
    /// </summary>
    public static void Unicorn(SKCanvas canvas)
    {
        canvas.Shape("M-24 -30 L-56 -76 L-8 -44 Z", Golden);
        canvas.Shape(
            "M4 -46 C30 -58 66 -30 66 10 C68 40 60 60 60 74 L-10 74 C2 50 0 40 -2 28 C-22 34 -44 44 -56 40 C-70 34 -68 18 -58 10 C-44 0 -34 -10 -26 -28 C-18 -42 -8 -46 4 -46 Z",
            SKColors.White,
            Palette.Of(0xF4F0FF),
            Palette.Of(0xC8C0E4)
        );
        canvas.Shape("M-6 -44 L0 -72 L14 -46 Z", SKColors.White, Palette.Of(0xE0B8D0));
        canvas.Shape(
            "M10 -52 C44 -66 78 -34 76 8 C76 40 70 60 72 74 L44 74 C52 56 46 44 50 30 C36 28 44 8 34 2 C22 -4 30 -22 18 -28 C8 -32 12 -44 10 -52 Z",
            Palette.Of(0x5AC8C0),
            Teal,
            Palette.Of(0x1A4A5E)
        );
        canvas.Ball(-12, -14, 7, Ink);
        canvas.Stroke("M-60 28 C-52 30 -44 28 -40 24", Palette.Of(0xA898C8), 5);
    }

    static void Banner(SKCanvas canvas)
    {
        canvas.Stroke("M-50 -74 L-50 74", Palette.Of(0x8A5A2A), 9);
        canvas.Ball(-50, -70, 9, Gold);
        // The cloth starts at -46, on top of the pole at -50, so no gap shows between them.
        canvas.Shape("M-46 -60 L66 -54 L40 -22 L68 12 L-46 10 Z", Palette.Of(0xF06A5A), Red, Palette.Of(0x8A1A24));
        canvas.Shape("M-46 -42 L50 -38 L40 -22 L50 -6 L-46 -8 Z", Linen);
        canvas.Star(-4, -25, 5, 17, 8, Gold);
    }

    static void Spindle(SKCanvas canvas)
    {
        canvas.Stroke("M-44 52 L48 -70", Palette.Of(0x8A4A22), 11);
        canvas.Save();
        // The rod runs 92 across and 122 up, which is 37 degrees from upright. The same turn lets
        // the wound thread be drawn as if it stood straight.
        canvas.RotateDegrees(37);
        canvas.Shape("M0 -54 C26 -44 40 -14 34 12 C28 34 14 42 0 44 C-14 42 -28 34 -34 12 C-40 -14 -26 -44 0 -54 Z", Golden);
        // Six windings, going down 12 at the left end and 13 at the right, so they flatten: the
        // first rises by 10, the last by 5.
        for (var i = 0; i < 6; i++)
            canvas.Stroke($"M{-30 + i} {-26 + i * 12} L{30 - i} {-36 + i * 13}", Palette.Of(0xA86A1A), 4);
        canvas.Restore();
        // The loose end hangs free, so it is drawn after Restore, without the turn.
        canvas.Stroke("M30 22 C60 30 66 4 50 0 C36 -2 40 20 62 18", Gold, 5);
    }

    /// <summary>They cut the thread.</summary>
    static void Scissors(SKCanvas canvas)
    {
        // The two blades are the same shape with the sign of x turned, and the second lies over
        // the first.
        canvas.Shape("M-10 8 L34 -72 C44 -66 42 -56 38 -48 L8 18 Z", Silver);
        canvas.Shape("M10 8 L-34 -72 C-44 -66 -42 -56 -38 -48 L-8 18 Z", Silver);
        canvas.Twice(static c =>
        {
            c.Stroke("M6 14 L22 30", Red, 12);
            // The grip is an oval around 35, 46, made of two half arcs, since a single arc cannot
            // end where it began.
            c.Stroke("M18 46 a17 19 0 1 0 34 0 a17 19 0 1 0 -34 0", Red, 11);
        });
        // The rivet comes last, to cover the place where the blades cross.
        canvas.Ball(0, 8, 7, Gold);
    }

    static void Knight(SKCanvas canvas)
    {
        // The plume goes first, so that the helmet hides where it is fastened.
        canvas.Shape(
            "M-6 -50 C-30 -84 20 -92 50 -62 C66 -44 62 -14 46 4 C48 -22 34 -46 6 -48 Z",
            Palette.Of(0xF87A6A),
            Red,
            Palette.Of(0x7A1420)
        );
        canvas.Shape("M-4 -54 C30 -54 46 -28 46 4 L42 46 C26 62 -26 62 -42 46 L-46 4 C-46 -28 -30 -54 -4 -54 Z", Silver);
        canvas.Shape("M-54 50 C-26 70 26 70 54 50 L60 74 L-60 74 Z", Palette.Of(0x5AC8C0), Teal, Palette.Of(0x1A4A5E));
        canvas.Shape("M-50 -12 L50 -12 L48 8 L0 22 L-48 8 Z", Golden);
        // Two outlines in one path, one eye slit to each side of the middle. They lie on the
        // golden band and must follow it.
        canvas.Shape("M-38 -5 L-7 -5 L-8 6 L-34 3 Z M38 -5 L7 -5 L8 6 L34 3 Z", Ink);
        canvas.Stroke("M0 20 L0 56", Gold, 7);
        // Breathing holes, two on either side of the golden ridge at 0.
        foreach (var x in (float[])[-26, -14, 14, 26])
            canvas.Ball(x, 34, 3.6f, Ink);
    }

    static void Lady(SKCanvas canvas)
    {
        canvas.Shape("M-18 -34 L-46 -80 L10 -46 Z", Palette.Of(0x7AD8D0), Teal);
        canvas.Shape("M-46 -78 C-74 -50 -70 0 -62 30 C-54 10 -50 -30 -38 -62 Z", SKColors.White, Palette.Of(0xE0D0F0));
        canvas.Shape("M-52 74 C-52 44 -30 34 -12 32 C8 34 26 44 28 74 Z", Palette.Of(0xF06A5A), Red, Palette.Of(0x8A1A24));
        // The hair is larger than the face painted over it, so what is left shows as a frame
        // around it.
        canvas.Shape(
            "M-40 -26 C-48 10 -40 34 -34 42 L12 42 C20 26 20 -6 12 -30 C-2 -46 -28 -46 -40 -26 Z",
            Palette.Of(0xF0A84A),
            Palette.Of(0xA85A1E)
        );
        canvas.Shape("M-32 -24 L6 -24 C12 4 0 28 -13 28 C-28 28 -38 4 -32 -24 Z", Palette.Of(0xFFE4CC), Palette.Of(0xF0B890));
        canvas.Ball(-22, -6, 4, Ink);
        canvas.Ball(-3, -6, 4, Ink);
        canvas.Stroke("M-19 14 L-7 14", Red, 5);
        canvas.Stroke("M-38 -28 L12 -30", Gold, 8);
        // The falcon on her hand.
        canvas.Shape(
            "M48 -34 C64 -32 70 -14 66 8 L56 50 C44 42 34 20 36 -4 C36 -22 40 -32 48 -34 Z",
            Palette.Of(0xC88A5A),
            Palette.Of(0x7A4420),
            Palette.Of(0x3E1E0E)
        );
        canvas.Shape("M38 -22 L26 -14 L38 -10 Z", Golden);
        canvas.Ball(47, -20, 4, Gold);
        // The arm is painted after the falcon and covers its lower end, so the bird seems to sit
        // on it.
        canvas.Stroke("M14 60 L56 50", Palette.Of(0x8A5A2A), 11);
    }

    static void Lance(SKCanvas canvas)
    {
        canvas.Save();
        // From here to Restore the lance is drawn upright, with its point at the top, and the
        // canvas leans it to the right by 40 degrees.
        canvas.RotateDegrees(40);
        canvas.Shape("M-6 -64 L6 -64 L12 88 L-12 88 Z", Linen, Palette.Of(0xD0B080));
        // Seven slanted bands, 20 apart. Each is 0.8 wider per side than the one above, as the
        // shaft widens from 6 to 12 on either side of its middle. Band 0 is 7 to each side at its
        // top, band 6 is 11.8.
        for (var i = 0; i < 7; i++)
            canvas.Shape(
                $"M{-7 - i * 0.8f} {-44 + i * 20} L{7 + i * 0.8f} {-56 + i * 20} L{7.5f + i * 0.8f} {-46 + i * 20} L{-7.5f - i * 0.8f} {-34 + i * 20} Z",
                Red,
                Red
            );
        canvas.Shape("M0 -94 L11 -62 L-11 -62 Z", Silver);
        // The hand guard is painted over the lower bands.
        canvas.Shape("M-9 34 L9 34 C16 44 26 52 30 62 L-30 62 C-26 52 -16 44 -9 34 Z", Golden);
        canvas.Restore();
        // The pennant flies level, so it is drawn after Restore, in the upright space of the cell.
        canvas.Shape("M30 -40 C50 -44 56 -24 74 -26 C66 -14 66 -6 70 4 C52 6 44 -10 22 -16 Z", Palette.Of(0x7AD8D0), Teal);
    }

    static void Shield(SKCanvas canvas)
    {
        canvas.Shape("M-58 -60 C-36 -54 -16 -58 0 -68 C16 -58 36 -54 58 -60 C64 0 46 48 0 74 C-46 48 -64 0 -58 -60 Z", Golden);
        // A clip stays in force until the canvas is restored, so Save has to come before it.
        // Without the pair the stars and crosses below would be cut as well.
        canvas.Save();
        using (
            var inside = SKPath.ParseSvgPathData(
                "M-48 -48 C-30 -44 -14 -48 0 -56 C14 -48 30 -44 48 -48 C52 0 38 40 0 61 C-38 40 -52 0 -48 -48 Z"
            )
        )
            canvas.ClipPath(inside, antialias: true);
        // Four plain rectangles that meet at 0, 2. They reach beyond the inner outline, and the
        // clip gives them their curved edge.
        canvas.Fill(SKRect.Create(-60, -70, 60, 72), 0, Teal);
        canvas.Fill(SKRect.Create(0, -70, 60, 72), 0, Linen);
        canvas.Fill(SKRect.Create(-60, 2, 60, 72), 0, Linen);
        canvas.Fill(SKRect.Create(0, 2, 60, 72), 0, Red);
        canvas.Restore();
        // One sign for each quarter: gold stars on teal and red, a red cross on the upper linen
        // and a teal one on the lower.
        canvas.Star(-24, -24, 5, 17, 8, Gold);
        canvas.Star(19, 22, 5, 16, 7.5f, Gold);
        canvas.Stroke("M14 -38 L34 -14 M34 -38 L14 -14", Red, 8);
        canvas.Stroke("M-30 14 L-12 38 M-12 14 L-30 36", Teal, 8);
    }
}
