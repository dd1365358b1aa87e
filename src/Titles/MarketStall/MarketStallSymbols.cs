/*
 * Draws the symbols of the market stall game as vector art around the origin. Paint is the entry:
 * it maps a letter to a drawing, and a letter without a drawing of its own becomes a price tag.
 * Each painter works from back to front, so moving a call changes what covers what. Those that
 * turn or clip the canvas restore it afterwards, because the caller goes on using the same canvas.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What is sold at the stall, and who wakes it.</summary>
static class MarketStallSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x1E3A1E);

    /// <summary>
    /// Ordered from light to dark, since the array is passed whole as the colour run of a fill.
    /// </summary>
    static readonly SKColor[] Brass = [Palette.Of(0xFFF4B8), Palette.Of(0xF2BC42), Palette.Of(0x9A5E10)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        // The scales and the rooster carry their words, WILD and FREE, inside the drawing. A new
        // picture symbol needs a case here, or it is shown as a lettered tag.
        switch (letter)
        {
            case 'W':
                Scales(canvas);
                break;
            case 'S':
                Rooster(canvas);
                break;
            case 'P':
                Pineapple(canvas);
                break;
            case 'G':
                Grapes(canvas);
                break;
            case 'N':
                Bananas(canvas);
                break;
            case 'T':
                Tomato(canvas);
                break;
            default:
                PriceTag(canvas, letter);
                break;
        }
    }

    public static void Pineapple(SKCanvas canvas)
    {
        // The leaves fan out from one point at y -22, the widest first and the upright one last,
        // so it lies in front. The point is below the top of the fruit at -28, and the body drawn
        // next hides their bases.
        foreach (var turn in (float[])[-52, 52, -30, 30, -12, 12, 0])
        {
            canvas.Save();
            canvas.Translate(0, -22);
            canvas.RotateDegrees(turn);
            canvas.Shape("M-8 0 C-12 -24 -6 -40 0 -50 C6 -40 12 -24 8 0 Z", Palette.Of(0xA8E060), Palette.Of(0x2A8A3A));
            canvas.Restore();
        }

        canvas.Shape(
            "M0 -28 C34 -28 44 4 40 28 C36 54 20 66 0 66 C-20 66 -36 54 -40 28 C-44 4 -34 -28 0 -28 Z",
            Palette.Of(0xFFE05A),
            Palette.Of(0xF0A020),
            Palette.Of(0xB0600E)
        );
        // The same outline as the shape above, now as a clip for the pattern. The two texts have
        // to be changed together, or the lines would spill over the edge or stop short of it.
        using var body = SKPath.ParseSvgPathData(
            "M0 -28 C34 -28 44 4 40 28 C36 54 20 66 0 66 C-20 66 -36 54 -40 28 C-44 4 -34 -28 0 -28 Z"
        );
        canvas.Save();
        canvas.ClipPath(body, antialias: true);
        // Two sets of slanting lines, 18 apart, cross into diamonds. Each runs 120 across and 120
        // down, so the line for i = 0 passes x 0 at y 20, near the middle of the body, and the
        // outer ones are cut by the clip.
        for (var i = -6; i < 7; i++)
        {
            canvas.Stroke($"M{i * 18 - 60} -40 l120 120", Palette.Of(0x8A4A0A).WithAlpha(170), 2.6f);
            canvas.Stroke($"M{i * 18 + 60} -40 l-120 120", Palette.Of(0x8A4A0A).WithAlpha(170), 2.6f);
        }

        // Odd rows move by 9, half the spacing of 18, so the dots alternate. What passes the edge
        // on the right is clipped.
        for (var row = 0; row < 6; row++)
        for (var i = -2; i < 3; i++)
            canvas.Ball(i * 18 + row % 2 * 9, -16 + row * 15, 2.6f, Palette.Of(0xFFF4A0));
        // Ends the clip before the highlight, and gives the canvas back as it came.
        canvas.Restore();
        canvas.Stroke("M-28 0 C-32 14 -30 30 -24 42", SKColors.White.WithAlpha(150), 6);
    }

    static void Grapes(SKCanvas canvas)
    {
        canvas.Stroke("M4 -64 C0 -52 2 -44 0 -34", Palette.Of(0x7A5028), 7);
        canvas.Shape("M4 -46 C22 -70 50 -62 60 -44 C50 -30 30 -26 4 -46 Z", Palette.Of(0xA0E070), Palette.Of(0x2E8A3A));
        // Each pair is a row's number of grapes and its height. Subtracting half of count - 1
        // centres the row: four grapes stand at -34.5, -11.5, 11.5 and 34.5. The 2f matters, as
        // whole division would shift the even rows. With 23 between centres and a radius of 13.5,
        // neighbours overlap.
        foreach (var (count, y) in (ReadOnlySpan<(int, int)>)[(5, -28), (4, -8), (5, 4), (4, 22), (3, 38), (2, 52), (1, 64)])
            for (var i = 0; i < count; i++)
                canvas.Ball((i - (count - 1) / 2f) * 23, y, 13.5f, Palette.Of(0x8A3AC8));
    }

    static void Bananas(SKCanvas canvas)
    {
        // Three copies of one banana turn about the same stem point. Translating before scaling
        // keeps that point at (-29, -52), and restoring each time keeps the turns from adding up.
        foreach (var turn in (float[])[34, 12, -10])
        {
            canvas.Save();
            canvas.Translate(-29, -52);
            canvas.Scale(0.9f);
            canvas.RotateDegrees(turn);
            canvas.Shape(
                "M-6 -4 C-18 50 24 104 84 100 C90 98 90 90 84 88 C46 84 16 50 14 -4 Z",
                Palette.Of(0xFFF07A),
                Palette.Of(0xFFC828),
                Palette.Of(0xC88A10)
            );
            canvas.Stroke("M4 4 C4 54 36 90 80 94", Palette.Of(0xB87A10).WithAlpha(170), 2.5f);
            canvas.Ball(86, 94, 6, Palette.Of(0x5A3A10));
            canvas.Restore();
        }

        // Drawn last and centred on x -29, so the cap hides where the three stems meet.
        canvas.FillDown(SKRect.Create(-42, -66, 26, 22), 6, Palette.Of(0x8A6A2A), Palette.Of(0x4A3410));
    }

    static void Tomato(SKCanvas canvas)
    {
        canvas.Shape(
            "M0 -34 C18 -50 60 -40 62 6 C62 46 30 62 0 62 C-30 62 -62 46 -62 6 C-60 -40 -18 -50 0 -34 Z",
            Palette.Of(0xFF8A6A),
            Palette.Of(0xE8302A),
            Palette.Of(0x9A0E1E)
        );
        // The green star goes over the body, covering the dip at its top.
        canvas.Shape(
            "M0 -36 L-34 -44 L-16 -28 L-32 -8 L-4 -22 L4 2 L12 -22 L38 -12 L20 -30 L38 -48 L8 -40 L8 -62 L-2 -60 Z",
            Palette.Of(0x8AD85A),
            Palette.Of(0x2A7A30)
        );
        canvas.Stroke("M-46 -8 C-50 8 -46 24 -38 34", SKColors.White.WithAlpha(180), 8);
    }

    static void Scales(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-5, -62, 10, 96), 4, Brass);
        canvas.Ball(0, -66, 8, Palette.Of(0xFFC84A));
        // The beam is stroked twice, wide and dark, then narrow and light one unit higher, which
        // leaves a darker rim along its lower side.
        canvas.Stroke("M-56 -34 C-30 -54 30 -54 56 -46", Palette.Of(0x9A5E10), 10);
        canvas.Stroke("M-56 -35 C-30 -55 30 -55 56 -47", Palette.Of(0xFFD76A), 5);
        // The cords start 48 above each pan, at -34 on the left and -46 on the right, which are
        // the heights of the beam's ends. To change the tilt, move the pans, the beam and the
        // fruit on them together.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-54, 14), (54, 2)])
        {
            canvas.Stroke(
                FormattableString.Invariant($"M{x} {y - 48} L{x - 24} {y} M{x} {y - 48} L{x + 24} {y}"),
                Palette.Of(0xC89030),
                2.5f
            );
            canvas.Shape(FormattableString.Invariant($"M{x - 28} {y} h56 C{x + 24} {y + 22} {x - 24} {y + 22} {x - 28} {y} Z"), Brass);
        }

        canvas.Ball(-60, 4, 11, Palette.Of(0xE8302A));
        canvas.Ball(-46, 5, 10, Palette.Of(0xFFA02A));
        canvas.Ball(54, -8, 12, Palette.Of(0x8AD05A));
        canvas.LargeText("WILD", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xE8FFC0), Palette.Of(0x8AD84A));
    }

    static void Rooster(SKCanvas canvas)
    {
        // Tail feathers come before the body, from the rearmost to the nearest, so the body covers
        // their roots. One colour per feather gives both ends of its shading.
        foreach (
            var (way, color) in (ReadOnlySpan<(string, uint)>)
                [
                    ("M-22 6 C-70 -4 -76 -54 -50 -66 C-52 -40 -34 -26 -12 -18 Z", 0x1E8A7A),
                    ("M-18 0 C-54 -14 -52 -56 -30 -66 C-34 -42 -18 -30 -4 -22 Z", 0x3A6AD8),
                    ("M-12 -4 C-36 -24 -28 -56 -12 -64 C-16 -44 -4 -34 4 -26 Z", 0xF0A020),
                ]
        )
            canvas.Shape(way, Palette.Of(color).Lighter(0.35f), Palette.Of(color).Darker(0.7f));
        canvas.Shape(
            "M-34 0 C-20 -22 2 -16 12 -34 C16 -58 44 -58 46 -36 C48 -10 40 32 0 34 C-26 34 -40 18 -34 0 Z",
            Palette.Of(0xFFF0D0),
            Palette.Of(0xF09A3A),
            Palette.Of(0xA84A10)
        );
        canvas.Shape(
            "M18 -50 C14 -66 24 -72 28 -62 C32 -76 42 -72 40 -60 C50 -68 54 -56 44 -46 Z",
            Palette.Of(0xFF6A5A),
            Palette.Of(0xC81428)
        );
        canvas.Shape("M44 -42 L66 -34 L45 -28 Z", Palette.Of(0xFFD84A), Palette.Of(0xE08A10));
        canvas.Shape("M42 -28 C52 -22 50 -6 42 -8 C36 -12 36 -22 42 -28 Z", Palette.Of(0xFF5A4A), Palette.Of(0xB01020));
        // The eye, the wing line and the word follow the body, since the body would otherwise
        // paint over them.
        canvas.Ball(34, -38, 4.5f, Palette.Of(0x2A1A10));
        canvas.Stroke("M-18 6 C-8 18 10 16 18 2", Palette.Of(0x9A4A10), 4);
        canvas.LargeText("FREE", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xFFF4B0), Palette.Of(0xFFB02A));
    }

    /// <summary>A painted board on a stick that stands in the crate.</summary>
    static void PriceTag(SKCanvas canvas, char letter)
    {
        // The stick is painted before the plate, so the board covers whatever part of it they
        // share.
        canvas.FillDown(SKRect.Create(-6, 40, 12, 30), 3, Palette.Of(0xE8C080), Palette.Of(0x8A5A28));
        canvas.Plate(letter, Palette.Of(0xE8C080));
    }
}
