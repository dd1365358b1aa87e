/*
 * Paints the symbols of one title with vector shapes, in coordinates whose zero point is the
 * middle of the cell and whose y grows downwards. Paint picks the painter by letter, first
 * shifting or shrinking the canvas for some, and leaves any letter without a picture to Wire. The
 * painters work from back to front, so the order of their calls decides what covers what. Those
 * that turn or clip the canvas put it back themselves; Paint does not undo its own shift or scale,
 * so its caller has to save and restore around it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// What lies in the boat, and what swims below it. Everything is painted around the middle of its cell.
/// </summary>
static class OberluxSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x05181B),
        Flame = Palette.Of(0xFFBE50);

    /// <summary>
    /// Each set runs from light to dark. The painters also pick single shades by index, mostly [2]
    /// for a dark edge, so the order must stay.
    /// </summary>
    static readonly SKColor[] Brass = [Palette.Of(0xFFE8A8), Palette.Of(0xD89A3A), Palette.Of(0x7A4A12)],
        Gold = [Palette.Of(0xFFF6B8), Palette.Of(0xFFC83A), Palette.Of(0xC87A12)],
        Wood = [Palette.Of(0xD8A468), Palette.Of(0x8A5A30), Palette.Of(0x4A2A14)],
        Foam = [SKColors.White, Palette.Of(0xA8F0E8), Palette.Of(0x4AB0B0)];

    /// <summary>
    /// A shift or scale works only on what is drawn after it, so it comes before the painter.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // Moves lamp and word together: the word given at 62 lands at 67.
                canvas.Translate(0, 5);
                Lamp(canvas);
                canvas.LargeText("WILD", 0, 62, 46, Ink, SKColors.White, Palette.Of(0xFFF0B8), Flame);
                break;
            case 'S':
                Net(canvas);
                canvas.LargeText("FREE", 0, 62, 46, Ink, SKColors.White, Palette.Of(0xD8FFF0), Palette.Of(0x5AE0C0));
                break;
            case 'B':
                Water(canvas);
                break;
            case 'D':
                // Shrinks the fish for the cell only; whoever calls Pike directly gets it at full
                // size.
                canvas.Scale(0.92f);
                Pike(canvas);
                break;
            case 'H':
                Perch(canvas);
                break;
            case 'L':
                canvas.Scale(0.88f);
                Crayfish(canvas);
                break;
            case 'P':
                canvas.Scale(0.92f);
                Float(canvas);
                break;
            default:
                Wire(canvas, letter);
                break;
        }
    }

    /// <summary>
    /// The flame is painted over the glass and the bars over the flame, so that it seems to burn
    /// inside.
    /// </summary>
    public static void Lamp(SKCanvas canvas)
    {
        canvas.Stroke("M-26 -46 C-26 -84 26 -84 26 -46", Brass[1], 7);
        canvas.Glow(SKRect.Create(-44, -36, 88, 76), 40, Flame.WithAlpha(180), 8);
        canvas.Shape("M-24 -54 L24 -54 L38 -36 L-38 -36 Z", Brass);
        canvas.FillDown(SKRect.Create(-34, -36, 68, 66), 10, Palette.Of(0xFFFBE0), Palette.Of(0xFFDC7A), Palette.Of(0xF09A2A));
        canvas.Shape("M0 -28 C18 -6 16 18 0 22 C-16 18 -18 -2 0 -28 Z", SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFF9A1E));
        canvas.Stroke("M-34 -34 V28 M34 -34 V28 M-14 -34 V28 M14 -34 V28", Brass[2], 4);
        canvas.Shape("M-42 30 L42 30 L34 52 L-34 52 Z", Brass);
    }

    static void Net(SKCanvas canvas)
    {
        // A broad dark stroke under a narrow light one leaves a rim of 3.5 on either side. The
        // hoop below is drawn in the same way.
        canvas.Stroke("M24 -22 L66 -68", Wood[2], 15);
        canvas.Stroke("M24 -22 L66 -68", Wood[0], 8);
        canvas.Shape(
            "M-64 -24 C-60 40 -30 62 -8 60 C22 56 36 20 34 -16 Z",
            Palette.Of(0x9AE8D8).WithAlpha(150),
            Palette.Of(0x2A8A88).WithAlpha(190)
        );
        // The mesh is clipped to the outline of the bag, so this path must stay equal to the one
        // just filled. Without the restore afterwards, the hoop would be cut off at that outline,
        // too.
        canvas.Save();
        using (var bag = SKPath.ParseSvgPathData("M-64 -24 C-60 40 -30 62 -8 60 C22 56 36 20 34 -16 Z"))
            canvas.ClipPath(bag, antialias: true);
        // Sixteen pairs of slanting threads, 16 apart, start well outside the bag on both sides,
        // so that they cross it from edge to edge.
        for (var i = -7; i < 9; i++)
            canvas.Stroke(
                $"M{i * 16 - 60} -50 L{i * 16 + 50} 70 M{i * 16 + 60} -50 L{i * 16 - 50} 70",
                SKColors.White.WithAlpha(220),
                2.6f
            );
        canvas.Restore();
        canvas.Stroke("M-64 -24 C-58 -52 30 -50 34 -16 C28 4 -56 0 -64 -24 Z", Wood[2], 11);
        canvas.Stroke("M-64 -24 C-58 -52 30 -50 34 -16 C28 4 -56 0 -64 -24 Z", Wood[0], 6);
    }

    /// <summary>A tail goes down in rings of water.</summary>
    public static void Water(SKCanvas canvas)
    {
        // From the widest ring to the narrowest, each more opaque. A ring is 0.34 times as high as
        // it is wide, to look flat: the one with reach 70 goes from about 16 to 64 in height.
        foreach (var (reach, alpha) in (ReadOnlySpan<(float, byte)>)[(70, 120), (54, 190), (36, 255)])
        {
            using var builder = new SKPathBuilder();
            builder.AddOval(new SKRect(-reach, 40 - reach * 0.34f, reach, 40 + reach * 0.34f));
            using var ring = builder.Detach();
            canvas.StrokePath(ring, Foam[1].WithAlpha(alpha), 6);
        }

        canvas.Shape(
            "M-10 42 C-8 14 -12 -2 -18 -14 C-34 -22 -56 -44 -52 -70 C-30 -68 -10 -54 0 -34 C10 -54 34 -70 56 -68 C56 -42 36 -22 18 -14 C12 0 10 16 12 42 Z",
            Gold
        );
        canvas.Stroke("M-40 -58 C-28 -48 -16 -34 -6 -18 M44 -56 C30 -46 18 -34 8 -18", Gold[2].WithAlpha(170), 4);
        // Drawn after the tail, to hide its cut end at 42 in foam.
        canvas.Shape("M-34 44 C-30 26 -20 20 -12 34 C-4 20 8 22 14 34 C22 20 32 28 34 44 C16 54 -16 54 -34 44 Z", Foam);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-48, 8, 7), (46, 4, 8), (-30, -4, 4), (34, -12, 4)])
            canvas.Ball(x, y, size, Foam[1]);
    }

    public static void Pike(SKCanvas canvas)
    {
        canvas.Save();
        // A negative angle turns against the clock, which lowers the snout on the left: its tip at
        // (-84, 2) comes to about (-76, 36), while the tail rises.
        canvas.RotateDegrees(-24);
        // Tail and fins come before the body, which covers their roots.
        canvas.Shape("M44 -8 L78 -34 C72 -12 72 14 80 34 L44 10 Z", Gold);
        canvas.Shape("M18 -18 C24 -46 44 -44 52 -16 Z M14 18 C20 44 38 42 46 14 Z M-24 18 C-20 36 -4 36 4 18 Z", Gold[1], Gold[2]);
        canvas.Shape("M-84 2 C-66 -8 -52 -24 -20 -26 C16 -28 40 -14 56 0 C38 16 12 26 -20 24 C-48 22 -64 12 -84 8 Z", Gold);
        canvas.Shape("M-84 8 C-50 14 0 24 44 8 C20 26 -30 28 -52 18 Z", SKColors.White.WithAlpha(210), Palette.Of(0xFFE8A8));
        canvas.Stroke("M-84 5 C-70 6 -60 6 -50 2", Ink, 3.5f);
        // These are floats, but all whole, so the path text holds no decimal sign that could vary
        // with the culture.
        foreach (var x in (float[])[-22, -6, 10, 26])
            canvas.Stroke($"M{x} -20 C{x + 9} -8 {x + 6} 0 {x + 2} 6", Gold[2], 5);
        canvas.Stroke("M-38 -18 C-30 -8 -30 8 -38 18", Gold[2], 4);
        canvas.Ball(-50, -9, 8, SKColors.White);
        // The pupil sits two units nearer to the snout than the white, so the fish looks ahead.
        canvas.Ball(-52, -9, 4.5f, Ink);
        canvas.Restore();
    }

    static void Perch(SKCanvas canvas)
    {
        SKColor[] body = [Palette.Of(0xB8F08A), Palette.Of(0x4AAE5A), Palette.Of(0x1E6A4A)],
            fin = [Palette.Of(0xFF9A6A), Palette.Of(0xE0442A)];
        canvas.Shape("M-26 -36 L-20 -66 L-6 -52 L4 -70 L14 -50 L28 -62 L34 -26 Z", fin);
        canvas.Shape("M46 -2 L74 -34 C66 -10 66 10 74 36 Z M-8 34 C-2 60 18 58 22 32 Z", fin);
        canvas.Shape("M-70 2 C-56 -34 -24 -46 6 -42 C36 -36 50 -14 54 0 C50 18 34 38 4 42 C-28 44 -56 32 -70 2 Z", body);
        canvas.Shape("M-66 8 C-30 30 20 30 48 10 C34 36 4 44 -14 42 C-42 38 -58 26 -66 8 Z", Palette.Of(0xFFF8D0), Palette.Of(0xC8E8A0));
        // Stripes start lower the further they are from the middle, to follow the back: at 2 from
        // -39.2, at 38 from -24.8. Such fractions need the invariant culture, because a decimal
        // comma would spoil the path.
        foreach (var x in (float[])[-18, 2, 22, 38])
            canvas.Stroke(
                FormattableString.Invariant($"M{x} {-40 + Math.Abs(x) * 0.4f} C{x + 7} -16 {x + 5} 0 {x} 14"),
                Palette.Of(0x164A34),
                8
            );
        canvas.Stroke("M-36 -26 C-26 -10 -26 14 -36 26", Palette.Of(0x1E6A4A), 4);
        canvas.Ball(-48, -8, 10, SKColors.White);
        canvas.Ball(-50, -8, 5.5f, Ink);
        canvas.Stroke("M-68 6 C-62 12 -56 12 -52 10", Ink, 3);
    }

    static void Crayfish(SKCanvas canvas)
    {
        SKColor[] shell = [Palette.Of(0xFF9A7A), Palette.Of(0xE2442E), Palette.Of(0x8A1A1E)];
        // Claw, legs and feeler are given for one side only, all at positive x, and must be drawn
        // on the canvas handed in. They come first, so that the shell covers their roots.
        canvas.Twice(c =>
        {
            c.Stroke("M12 -16 C34 -18 44 -30 44 -42", shell[2], 12);
            c.Stroke("M12 -16 C34 -18 44 -30 44 -42", shell[1], 8);
            c.Shape("M30 -40 C26 -66 40 -80 52 -76 L46 -58 L62 -70 C70 -56 62 -34 46 -32 Z", shell);
            for (var i = 0; i < 3; i++)
                c.Stroke($"M14 {2 + i * 11} C32 {i * 12} 42 {8 + i * 13} 48 {20 + i * 12}", shell[2], 5);
            c.Stroke("M6 -38 C10 -60 22 -68 18 -82", shell[0], 3);
        });
        canvas.Shape("M-16 52 L-38 74 C-20 78 -8 76 0 70 C8 76 20 78 38 74 L16 52 Z", shell);
        // From the last ring up to the first, so that each overlaps the one below by 5. They
        // narrow from 40 to 30.4 and stay centred, as the left edge moves in by half of what the
        // width loses.
        for (var i = 3; i >= 0; i--)
            canvas.FillDown(SKRect.Create(-20 + i * 1.6f, 12 + i * 12, 40 - i * 3.2f, 17), 8, shell);
        canvas.Shape("M0 -48 C24 -44 28 -4 20 22 L-20 22 C-28 -4 -24 -44 0 -48 Z", shell);
        canvas.Ball(-10, -36, 6, Ink);
        canvas.Ball(10, -36, 6, Ink);
        canvas.Glow(SKRect.Create(-12, -24, 9, 26), 4, SKColors.White.WithAlpha(150), 3);
    }

    public static void Float(SKCanvas canvas)
    {
        canvas.Save();
        // Turns with the clock, so the top of the rod leans to the right. The rod is drawn first
        // and shows only above and below the body.
        canvas.RotateDegrees(16);
        canvas.Stroke("M0 -76 L0 74", Wood[2], 8);
        canvas.Stroke("M0 -76 L0 74", Wood[0], 4);
        canvas.Shape(
            "M0 -52 C34 -46 36 -10 24 12 C16 30 8 40 0 50 C-8 40 -16 30 -24 12 C-36 -10 -34 -46 0 -52 Z",
            Palette.Of(0xF0C890),
            Palette.Of(0xB87A44),
            Palette.Of(0x7A4A24)
        );
        canvas.Shape("M0 -52 C30 -47 35 -18 29 -2 L-29 -2 C-35 -18 -30 -47 0 -52 Z", Palette.Of(0xFF8A7A), Palette.Of(0xD8303A));
        // Covers the seam where the red cap ends, at -2, on the cork.
        canvas.Stroke("M-29 0 L29 0", SKColors.White, 6);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-10, 14), (8, 20), (-2, 30), (12, 8)])
            canvas.Ball(x, y, 2.5f, Wood[2]);
        canvas.Glow(SKRect.Create(-19, -38, 8, 24), 4, SKColors.White.WithAlpha(210), 3);
        canvas.Restore();
    }

    /// <summary>A letter bent from wire, with the eye and the barb of a hook.</summary>
    static void Wire(SKCanvas canvas, char letter)
    {
        // The path belongs to this method, which disposes of it at the end. Its light stroke of 4
        // on a dark one of 8 makes the wire look round.
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter, 122);
        canvas.FillPath(path, top.WithAlpha(170), foot.WithAlpha(210));
        canvas.StrokePath(path, Palette.Of(0x4A6468), 8);
        canvas.StrokePath(path, Palette.Of(0xD8ECEC), 4);
        // The tight bounds follow the curve itself, not its control points, so eye and barb touch
        // the letter. The eye is a circle of radius 6 centred 9 above the top; the barb begins 4
        // inside the right edge, at the foot.
        var edge = path.TightBounds;
        canvas.Stroke(
            FormattableString.Invariant(
                $"M{edge.MidX} {edge.Top - 2} m-6 -7 a6 6 0 1 0 12 0 a6 6 0 1 0 -12 0 M{edge.Right - 4} {edge.Bottom} l14 -10 l-3 12"
            ),
            Palette.Of(0xD8ECEC),
            4
        );
    }
}
