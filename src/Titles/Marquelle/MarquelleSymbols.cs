/*
 * Draws the symbols of one slot title as vector pictures, and holds the ink and gold that they
 * share with the title's other art. Paint is the way in: it picks a drawing by letter, and a
 * letter without a picture of its own becomes a lettered price tag. No drawing keeps state; each
 * is built from back to front around the point 0, 0 with y growing downwards, so the order of
 * calls decides what covers what. Parcel and Register leave out the words WILD and FREE, which
 * Paint adds, so both can also be drawn bare.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What is on offer tonight.</summary>
static class MarquelleSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x2E1026);

    /// <summary>
    /// Runs from light to dark, and fills take the colours in that order. The array is shared with
    /// the title's sprites, so writing to an element would recolour those too.
    /// </summary>
    public static readonly SKColor[] Gold = [Palette.Of(0xFFF8C8), Palette.Of(0xFFD04A), Palette.Of(0xD8901A), Palette.Of(0x8A500A)];

    /// <summary>
    /// The default case shifts the canvas down by 6 and leaves it shifted, so a caller that goes on
    /// drawing must save and restore around this call.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Parcel(canvas);
                canvas.LargeText("WILD", 0, 60, 48, Ink, SKColors.White, Palette.Of(0xFFE0F0), Palette.Of(0xFF8AC0));
                break;
            case 'S':
                Register(canvas);
                canvas.LargeText("FREE", 0, 58, 50, Ink, SKColors.White, Palette.Of(0xFFF4B0), Palette.Of(0xFFC03A));
                break;
            case 'D':
                Hat(canvas);
                break;
            case 'H':
                Bear(canvas);
                break;
            case 'L':
                Glove(canvas);
                break;
            case 'P':
                Lampshade(canvas);
                break;
            default:
                canvas.Translate(0, 6);
                Tag(canvas, letter);
                break;
        }
    }

    public static void Parcel(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-50, -14, 100, 76), 6, Gold);
        canvas.FillDown(SKRect.Create(-58, -34, 116, 26), 5, Gold);
        canvas.Shape("M-40 -8 L-20 -8 L-34 60 L-48 60 Z M18 -8 L28 -8 L20 60 L12 60 Z", SKColors.White.WithAlpha(110));
        canvas.FillDown(SKRect.Create(-10, -34, 20, 96), 0, Palette.Of(0xFF9AC8), Palette.Of(0xC02A70));
        // One loop of the bow is drawn twice, mirrored by a scale of -1 and then 1. Save and
        // Restore keep the passes apart: without them the second would still be under the first
        // one's -1, and both loops would land on the left.
        foreach (var side in (float[])[-1, 1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.Shape(
                "M2 -34 C4 -66 40 -78 48 -60 C54 -46 28 -36 2 -34 Z",
                Palette.Of(0xFFB0D4),
                Palette.Of(0xD8387E),
                Palette.Of(0x8A144A)
            );
            canvas.Shape("M12 -40 C18 -56 34 -62 38 -56 C38 -48 26 -42 12 -40 Z", Palette.Of(0x7A1040));
            canvas.Restore();
        }

        // The knot comes last because it hides the inner ends of both loops, which stop 2 short of
        // the middle.
        canvas.Ball(0, -38, 11, Palette.Of(0xF04A90));
    }

    public static void Register(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-58, 20, 116, 42), 6, Palette.Of(0xB8845A), Palette.Of(0x5A3420));
        canvas.Shape(
            "M-50 20 C-50 -10 -40 -26 -34 -34 L34 -34 C40 -26 50 -10 50 20 Z",
            Palette.Of(0xFFE8B0),
            Palette.Of(0xD89A3A),
            Palette.Of(0x7A4A10)
        );
        canvas.FillDown(SKRect.Create(-40, -66, 80, 30), 6, Gold);
        canvas.FillDown(SKRect.Create(-33, -60, 66, 19), 3, Palette.Of(0x1A2A20), Palette.Of(0x0E4A2A));
        canvas.LargeText("777", 0, -45, 19, Palette.Of(0x0A2A14), Palette.Of(0xB8FFB0), Palette.Of(0x5AF07A));
        // Fifteen keys in three rows, each row 0.6 further left than the one above. A key is red
        // where row + column divides by 3: columns 0 and 3 of the first row, 2 of the second, 1
        // and 4 of the third.
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 5; column++)
            canvas.Ball(-30 + column * 15 - row * 0.6f, -20 + row * 14, 5.4f, Palette.Of((row + column) % 3 == 0 ? 0xE83A5Au : 0xFFFAF0u));
        canvas.Stroke("M54 10 L66 -30", Palette.Of(0xC8D0DC), 6);
        canvas.Ball(67, -34, 8, Palette.Of(0x3A1A2A));
    }

    static void Hat(SKCanvas canvas)
    {
        canvas.Shape("M-70 32 C-56 4 56 -2 70 24 C60 52 -54 62 -70 32 Z", Palette.Of(0xA86AE0), Palette.Of(0x5A2A9A), Palette.Of(0x2A0E5A));
        canvas.Shape(
            "M-38 24 C-42 -18 -26 -34 2 -34 C30 -34 42 -18 38 20 C20 32 -20 34 -38 24 Z",
            Palette.Of(0xC890FF),
            Palette.Of(0x7A3AC0),
            Palette.Of(0x3A147A)
        );
        // The band ends in the same lower curve as the crown above (from 38 20 to -38 24), so the
        // two edges coincide. Change one and the other must follow.
        canvas.Shape("M-39 8 C-18 20 20 18 39 4 L38 20 C20 32 -20 34 -38 24 Z", Palette.Of(0xFFE07A), Palette.Of(0xC8801A));
        canvas.Shape(
            "M26 14 C14 -30 30 -72 62 -70 C76 -50 62 -10 30 14 Z",
            Palette.Of(0xFFFFFF),
            Palette.Of(0xFFB0D0),
            Palette.Of(0xE04A8A)
        );
        canvas.Stroke("M28 12 C30 -20 42 -50 60 -66", Palette.Of(0xA8205A), 2.6f);
        // Barbs climb the feather along its quill: the first runs from 31, -4 to 45, -12, the last
        // from 51, -54 to 60, -62, each one shorter across than the last.
        for (var i = 0; i < 6; i++)
            canvas.Stroke($"M{31 + i * 4} {-4 - i * 10} l{14 - i} {-8}", Palette.Of(0xE04A8A).WithAlpha(170), 2);
        canvas.Ball(28, 14, 9, Palette.Of(0x3AD8E8));
    }

    static void Bear(SKCanvas canvas)
    {
        SKColor fur = Palette.Of(0xC8813E),
            light = Palette.Of(0xF0C890);
        // Ears, arms and feet hang on the same x, scaled per pair: 30 for the ears, 45 for the
        // arms, 31.5 for the feet. They come before body and head, which cover their inner halves.
        foreach (var x in (float[])[-30, 30])
        {
            canvas.Ball(x, -48, 17, fur);
            canvas.Ball(x, -46, 9, light);
            canvas.Ball(x * 1.5f, 16, 17, fur);
            canvas.Ball(x * 1.05f, 50, 18, fur);
            canvas.Ball(x * 1.05f, 53, 10, light);
        }

        canvas.Ball(0, 28, 37, fur);
        canvas.Ball(0, 32, 24, light);
        canvas.Ball(0, -26, 38, fur);
        canvas.Ball(0, -14, 18, light);
        // The glint is shifted left by 1.5 in both eyes rather than mirrored, so the light seems
        // to come from one side.
        foreach (var x in (float[])[-14, 14])
        {
            canvas.Ball(x, -34, 5.5f, Ink);
            canvas.Ball(x - 1.5f, -36, 1.8f, SKColors.White);
        }

        canvas.Shape("M-8 -22 L8 -22 L0 -13 Z", Ink);
        canvas.Stroke("M0 -13 C-2 -4 -10 -4 -12 -8 M0 -13 C2 -4 10 -4 12 -8", Ink, 2.6f);
        canvas.Shape("M0 10 L-26 -2 L-26 22 Z M0 10 L26 -2 L26 22 Z", Palette.Of(0xFF6A9A), Palette.Of(0xB8205A));
        canvas.Ball(0, 10, 7, Palette.Of(0xF04A80));
    }

    static void Glove(SKCanvas canvas)
    {
        // The whole glove, cuff and buttons included, is drawn upright and tilted by this one
        // turn, so its coordinates are those of a straight hand.
        canvas.Save();
        canvas.RotateDegrees(14);
        canvas.Shape(
            "M-26 66 L-22 10 C-46 0 -58 -20 -50 -30 C-40 -38 -30 -18 -20 -14 L-22 -52 C-22 -64 -10 -64 -9 -52 L-6 -20 L-4 -62 C-3 -74 10 -74 10 -62 L9 -20 L16 -54 C18 -66 30 -62 29 -52 L24 -14 L34 -36 C40 -46 50 -40 46 -30 L30 12 L28 66 Z",
            Palette.Of(0xA8FFF4),
            Palette.Of(0x2EC0C0),
            Palette.Of(0x0E5A6E)
        );
        canvas.FillDown(SKRect.Create(-31, 44, 64, 24), 9, SKColors.White, Palette.Of(0xD0D8E8));
        foreach (var y in (float[])[20, 32])
            canvas.Ball(2, y, 4.6f, Palette.Of(0xFFF6DC));
        canvas.Stroke("M-16 -46 L-14 -8 M2 -56 L3 -10", SKColors.White.WithAlpha(170), 4);
        canvas.Restore();
    }

    static void Lampshade(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(-60, 0, 120, 50), 25, Palette.Of(0xFFE07A).WithAlpha(190), 12);
        canvas.FillDown(SKRect.Create(-5, 10, 10, 42), 3, Gold);
        canvas.Shape("M-28 64 C-24 48 24 48 28 64 Z", Gold);
        // Used twice, once to fill the shade and once to clip its stripes, so that both keep the
        // same outline.
        const string shade = "M-26 -64 L26 -64 L62 16 C40 26 -40 26 -62 16 Z";
        canvas.Shape(shade, Palette.Of(0xFFB05A), Palette.Of(0xF0603A), Palette.Of(0xA8243A));
        // The stripes fan out from 26 to 62 on either side, as the shade does, but run down to y =
        // 24, below its curved hem at the sides. The clip cuts them there, and must be lifted
        // before the fringe, which hangs outside the shade.
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(shade))
            canvas.ClipPath(path, antialias: true);
        for (var i = -4; i <= 4; i++)
            canvas.Stroke($"M{i * 6.5f} -64 L{i * 15.5f} 24", Palette.Of(0xFFE8A0).WithAlpha(130), 3);
        canvas.Restore();
        // The square of i bends the fringe along the hem: a thread starts at y = 22 in the middle
        // and at 15.88 at the ends, where i is 6. Each bead sits 15 below its thread's start, over
        // the tip.
        for (var i = -6; i <= 6; i++)
        {
            canvas.Stroke($"M{i * 10} {22 - i * i * 0.17f} l0 13", Palette.Of(0xFFD04A), 3);
            canvas.Ball(i * 10, 37 - i * i * 0.17f, 3, Palette.Of(0xFFE890));
        }
    }

    /// <summary>A price tag on its string.</summary>
    static void Tag(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Save();
        // The tilt holds for string, card and eyelet; the letter is drawn after Restore and stays
        // upright on the leaning card.
        canvas.RotateDegrees(letter is 'A' or 'Q' ? -6 : 6);
        canvas.Stroke("M0 -46 C-10 -72 -34 -66 -30 -76", Palette.Of(0xD8B070), 3.5f);
        canvas.Shape("M-24 -58 L24 -58 L48 -34 L48 58 L-48 58 L-48 -34 Z", top.Lighter(0.35f), top, foot);
        canvas.Stroke("M-20 -50 L20 -50 L40 -30 L40 50 L-40 50 L-40 -30 Z", SKColors.White.WithAlpha(180), 2.4f);
        canvas.Ball(0, -43, 7, Palette.Of(0xFFE8A0));
        canvas.Ball(0, -43, 3.4f, Ink);
        canvas.Restore();
        canvas.LargeText($"{letter}", 0, 42, 92, foot.Darker(0.6f), SKColors.White, Palette.Of(0xFFF4D8));
    }
}
