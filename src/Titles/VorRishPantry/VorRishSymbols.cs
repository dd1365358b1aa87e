/*
 * Paints this theme's reel symbols as vector shapes around the canvas origin, with y growing
 * downwards. Paint is the entry: it picks a picture by letter, shifts or scales the canvas where
 * needed, adds a word to three of them, and hands a letter without a picture of its own to
 * Biscuit. Several painters are public, so other scenes can draw them with arguments that Paint
 * fixes, such as an open box on a door. Shapes are layered back to front, so the order of the
 * drawing calls is part of each picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// What a small thief finds in a giant's pantry. Everything is painted around the middle of its cell.
/// </summary>
static class VorRishSymbols
{
    public static readonly SKColor Dark = Palette.Of(0x2A2238),
        Gold = Palette.Of(0xFFD24A),
        Red = Palette.Of(0xD8424A);

    /// <summary>
    /// Brass reads Gold, and static fields are initialised in the order of the text. Placed above
    /// Gold, it would pick up a transparent default colour instead.
    /// </summary>
    static readonly SKColor[] Silver = [SKColors.White, Palette.Of(0xC0C8E0), Palette.Of(0x6A7498)],
        Wood = [Palette.Of(0xD89A5A), Palette.Of(0x94562A), Palette.Of(0x4A2814)],
        Brass = [Palette.Of(0xFFF4B8), Gold, Palette.Of(0xA86A14)];

    /// <summary>
    /// Picks the picture for a letter. Some cases leave their shift on the canvas, and Biscuit
    /// leaves its scale, so a caller who goes on drawing has to save before this call and restore
    /// after it.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // Saved so that the shift and the 0.88 scale reach the spoon only; WILD is then
                // drawn in the caller's own coordinates.
                canvas.Save();
                canvas.Translate(4, -3);
                canvas.Scale(0.88f);
                Spoon(canvas);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 62, 48, Dark, SKColors.White, Palette.Of(0xE8F0FF), Palette.Of(0x8AA0E0));
                break;
            case 'S':
                // This shift carries the word along too: FREE, placed at 64, lands at 66.
                canvas.Translate(0, 2);
                Candle(canvas, isLit: true);
                canvas.LargeText("FREE", 0, 64, 50, Dark, SKColors.White, Palette.Of(0xFFF8C0), Palette.Of(0xFFB82E));
                break;
            case 'B':
                canvas.Translate(0, 5);
                Bean(canvas);
                canvas.LargeText("BONUS", 0, 62, 42, Dark, SKColors.White, Palette.Of(0xFFF8C0), Palette.Of(0xFFA82E));
                break;
            case 'T':
                canvas.Translate(0, 8);
                Jack(canvas);
                break;
            case 'C':
                Cheese(canvas);
                break;
            case 'X':
                Box(canvas, isOpen: false);
                break;
            case 'N':
                Napkin(canvas, Red);
                break;
            default:
                Biscuit(canvas, letter);
                break;
        }
    }

    public static void Spoon(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(38);
        // The handle comes first because its upper end, at -14, has to vanish under the bowl,
        // which reaches down to -8.
        canvas.Shape("M-8 -14 C-6 20 -10 44 -12 66 C-12 76 12 76 12 66 C10 44 6 20 8 -14 Z", Silver);
        canvas.Shape("M0 -86 C26 -86 34 -56 30 -38 C26 -20 12 -10 0 -8 C-12 -10 -26 -20 -30 -38 C-34 -56 -26 -86 0 -86 Z", Silver);
        // The hollow of the bowl runs from dark to light, against the white-to-dark silver around
        // it, and that makes it look sunken.
        canvas.Shape(
            "M0 -76 C18 -76 24 -54 21 -40 C18 -26 8 -19 0 -18 C-8 -19 -18 -26 -21 -40 C-24 -54 -18 -76 0 -76 Z",
            Palette.Of(0x8A96B8),
            Palette.Of(0xDCE4F8)
        );
        canvas.Stroke("M-12 -62 C-8 -70 0 -72 6 -70", SKColors.White, 5);
        canvas.Stroke("M-2 0 C-2 24 -4 44 -5 62", SKColors.White.WithAlpha(200), 3);
        canvas.Restore();
    }

    /// <summary>As long as candles burn, the giant sleeps lightly.</summary>
    public static void Candle(SKCanvas canvas, bool isLit)
    {
        canvas.FillDown(SKRect.Create(-52, 40, 104, 14), 7, Brass);
        canvas.FillDown(SKRect.Create(-24, 24, 48, 18), 5, Brass);
        canvas.FillDown(SKRect.Create(-18, -22, 36, 50), 6, SKColors.White, Palette.Of(0xFFF0D0), Palette.Of(0xD8B890));
        canvas.Shape(
            "M-18 -20 C-10 -28 10 -28 18 -20 L18 -6 C12 -2 12 8 8 8 C4 8 6 -6 0 -8 C-6 -8 -6 2 -11 2 C-16 2 -14 -8 -18 -10 Z",
            SKColors.White,
            Palette.Of(0xF0E0C0)
        );
        // The wick is drawn lit or not. A flame reaches down to -30 and so covers its tip at -32.
        canvas.Stroke("M0 -24 V-32", Dark, 4);
        if (isLit)
        {
            canvas.Shape(
                "M0 -78 C20 -56 18 -32 0 -30 C-18 -32 -18 -54 0 -78 Z",
                Palette.Of(0xFFF8B0),
                Palette.Of(0xFFB01E),
                Palette.Of(0xF0601E)
            );
            canvas.Shape("M0 -56 C8 -46 8 -36 0 -34 C-8 -36 -8 -46 0 -56 Z", SKColors.White, Palette.Of(0xFFF0A0));
        }
    }

    /// <summary>It never lies still.</summary>
    public static void Bean(SKCanvas canvas)
    {
        canvas.Stroke("M-40 30 C-20 38 -16 32 -10 26 M40 30 C20 38 16 32 10 26", Palette.Of(0x3E8A2E), 8);
        canvas.Save();
        // Points pass through these three in reverse: scaled first, then lifted by 16, then
        // tilted. The middle of the bean therefore lands near (-4.4, -15.4), not straight above
        // the origin.
        canvas.RotateDegrees(-16);
        canvas.Translate(0, -16);
        canvas.Scale(1.35f);
        canvas.Shape(
            "M-38 2 C-42 -26 -16 -36 -3 -21 C3 -14 9 -14 15 -21 C28 -35 47 -20 42 4 C36 27 16 32 0 32 C-18 32 -34 24 -38 2 Z",
            Palette.Of(0xC8F87A),
            Palette.Of(0x5AC03A),
            Palette.Of(0x1E6A2A)
        );
        canvas.Stroke("M-29 -2 C-30 -14 -24 -21 -16 -22", SKColors.White.WithAlpha(210), 5);
        // For x = -13 the white spans -20 to -6 and the pupil -16 to -9, so the pupil sits half a
        // unit right of the eye's middle.
        foreach (var x in (float[])[-13, 13])
        {
            canvas.Fill(SKRect.Create(x - 7, -6, 14, 16), 7, SKColors.White);
            canvas.Fill(SKRect.Create(x - 3, -2, 7, 9), 3.5f, Dark);
        }

        canvas.Stroke("M-8 17 C-3 22 5 22 10 17", Dark, 3.5f);
        canvas.Restore();
        // Drawn after the restore, so these strokes keep their place and width whatever tilt or
        // scale the bean gets.
        canvas.Stroke("M-66 -40 l-8 -16 M-58 -56 l-2 -16 M66 -46 l9 -14 M58 -62 l3 -14", Gold, 5);
    }

    /// <summary>The boy from the cellar: a cap, a lantern's light on his nose.</summary>
    public static void Jack(SKCanvas canvas)
    {
        canvas.Shape("M-58 68 C-58 38 -34 28 0 28 C34 28 58 38 58 68 Z", Palette.Of(0x6A8AD8), Palette.Of(0x2E4A94));
        canvas.Shape("M-22 30 L0 44 L22 30 L28 68 H-28 Z", SKColors.White, Palette.Of(0xD0D8E8));
        // The head comes last because its chin, at 36, overlaps the collar that starts at 30.
        JackHead(canvas);
    }

    public static void JackHead(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-35, -38, 70, 74), 32, Palette.Of(0xFFE0BE), Palette.Of(0xF0AC84));
        // A side of -1 or 1 mirrors ear, eye and brow about the middle; only the offsets that are
        // not multiplied by it stay the same on both sides.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.FillDown(SKRect.Create(side * 36 - 8, -8, 16, 20), 8, Palette.Of(0xFFD4AC), Palette.Of(0xE8A078));
            canvas.FillDown(SKRect.Create(side * 14 - 9, -12, 18, 20), 9, SKColors.White, Palette.Of(0xE8E8F4));
            // The +3 is not mirrored, so both pupils sit 3.5 right of their eye's middle and look
            // the same way: -15 to -6 on the left, 13 to 22 on the right.
            canvas.Fill(SKRect.Create(side * 14 - 4 + 3, -8, 9, 12), 4.5f, Dark);
            canvas.Fill(SKRect.Create(side * 14 + 1, -6, 4, 4), 2, SKColors.White);
            canvas.Stroke(FormattableString.Invariant($"M{side * 8} -20 L{side * 22} -17"), Palette.Of(0x5A3014), 5);
        }

        canvas.Ball(0, 8, 6, Palette.Of(0xFF9A7A));
        canvas.Stroke("M-10 20 C-2 26 8 24 14 17", Palette.Of(0x8A3A2A), 4);
        // Hair, cap, brim and button follow in this order, each hiding the edge of the one before.
        // The brim covers the seam where the cap meets the hair.
        canvas.Shape(
            "M-40 -14 C-44 -34 -34 -44 -20 -46 L30 -46 C42 -40 42 -26 38 -14 C32 -28 -30 -30 -40 -14 Z",
            Palette.Of(0x9A5A2E),
            Palette.Of(0x5A2E14)
        );
        canvas.Shape(
            "M-46 -32 C-48 -74 44 -78 46 -34 C20 -44 -20 -44 -46 -32 Z",
            Palette.Of(0xFF8A5A),
            Palette.Of(0xC83A2E),
            Palette.Of(0x7A1E2A)
        );
        canvas.Shape(
            "M-50 -30 C-24 -44 28 -44 62 -26 C64 -16 46 -20 34 -22 C4 -30 -24 -30 -46 -20 C-54 -18 -56 -26 -50 -30 Z",
            Palette.Of(0xE85A42),
            Palette.Of(0x8A1E2A)
        );
        canvas.Ball(0, -66, 6, Gold);
    }

    static void Cheese(SKCanvas canvas)
    {
        canvas.Shape("M-70 14 L34 -50 C60 -40 72 -18 72 2 L72 10 Z", Palette.Of(0xFFF8B8), Palette.Of(0xFFD84A));
        canvas.Shape("M-70 14 L72 6 V50 C40 60 -40 60 -70 54 Z", Palette.Of(0xFFCC3A), Palette.Of(0xE09A1E));
        canvas.Stroke("M-70 14 L72 6", Palette.Of(0xFFF6C0), 4);
        // Middle and half width of the holes, which are 0.8 times as high as wide: (0, 28, 14)
        // gives an oval 28 wide and 22.4 high.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-38, 34, 11), (0, 28, 14), (38, 36, 10), (58, 20, 7), (-14, 50, 6), (24, -18, 9), (46, -14, 6), (-8, -2, 7)]
        )
        {
            canvas.FillDown(
                SKRect.Create(x - size, y - size * 0.8f, size * 2, size * 1.6f),
                size * 0.8f,
                Palette.Of(0xA86A0E),
                Palette.Of(0xE8A82E)
            );
            // A light lower rim, for size 14 starting 9.8 left of the middle and ending 19.6
            // further right. The text has to be invariant: with a decimal comma, 9,8 would be read
            // as two coordinates.
            canvas.Stroke(
                FormattableString.Invariant($"M{x - size * 0.7f} {y + size * 0.6f} q{size * 0.7f} {size * 0.5f} {size * 1.4f} 0"),
                Palette.Of(0xFFF0A0).WithAlpha(190),
                2.5f
            );
        }
    }

    public static void Box(SKCanvas canvas, bool isOpen)
    {
        // Lid and coins come before the front of the box, which starts at -4 and hides their lower
        // parts, so the coins seem to lie inside.
        if (isOpen)
        {
            canvas.Shape("M-62 -18 L-52 -66 H52 L62 -18 Z", Wood[1], Wood[2]);
            canvas.Stroke("M-62 -18 L-52 -66 H52 L62 -18", Gold, 7);
            canvas.Glow(SKRect.Create(-50, -34, 100, 34), 16, Palette.Of(0xFFF0A0), 10);
            foreach (
                var (x, y) in (ReadOnlySpan<(float, float)>)[(-36, -10), (-12, -18), (14, -16), (38, -10), (0, -6), (26, -2), (-26, -2)]
            )
                canvas.Ball(x, y, 13, Gold);
        }
        else
        {
            canvas.Shape("M-64 0 C-64 -46 -44 -56 0 -56 C44 -56 64 -46 64 0 Z", Wood);
            canvas.Stroke("M-64 -2 C-64 -46 -44 -55 0 -55 C44 -55 64 -46 64 -2", Gold, 7);
            // Straps 8 wide at -30 and 30, in line with the two inner brass bands on the front
            // below.
            foreach (var x in (float[])[-30, 30])
                canvas.Stroke(FormattableString.Invariant($"M{x} 0 V-52"), Palette.Of(0xF0B83A), 8);
        }

        canvas.FillDown(SKRect.Create(-66, -4, 132, 62), 8, Wood);
        // Grooves at 14, 29 and 44. These are positive whole numbers, so plain interpolation
        // writes the same path in every culture.
        for (var y = 14; y < 56; y += 15)
            canvas.Stroke($"M-62 {y} H62", Wood[2].WithAlpha(160), 2.5f);
        foreach (var x in (float[])[-60, -30, 30, 60])
            canvas.FillDown(SKRect.Create(x - 4, -4, 8, 62), 2, Brass);
        canvas.FillDown(SKRect.Create(-68, -8, 136, 11), 4, Brass);
        canvas.FillDown(SKRect.Create(-17, -8, 34, 36), 7, Brass);
        canvas.Ball(0, 6, 6, Dark);
        canvas.Fill(SKRect.Create(-2.5f, 6, 5, 14), 2, Dark);
    }

    /// <summary>Folded, with something under it.</summary>
    public static void Napkin(SKCanvas canvas, SKColor color)
    {
        const string cloth =
            "M-66 44 C-58 10 -52 -22 -20 -42 C-8 -54 10 -54 22 -42 C52 -20 58 10 66 44 C50 54 44 40 30 48 C18 56 10 42 0 50 C-12 56 -20 42 -32 48 C-44 54 -54 42 -66 44 Z";
        canvas.Shape(cloth, SKColors.White, Palette.Of(0xE0D8E8));
        // The clip below holds the checks and folds inside the cloth. The restore lifts it again,
        // since the knot at the top sticks out over the edge.
        canvas.Save();
        using var path = SKPath.ParseSvgPathData(cloth);
        canvas.ClipPath(path, antialias: true);
        // Eleven stripes each way. Upright ones fan out towards the hem: for i = 5 from 35 at the
        // top to 85 at the bottom. Level ones hang at their ends, for i = 0 from 22 at the sides
        // to 5.5 in the middle. Where two cross, the half-clear colour doubles and darkens, as in
        // woven checks.
        for (var i = -5; i < 6; i++)
        {
            canvas.Stroke(FormattableString.Invariant($"M{i * 7} -60 C{i * 12} -20 {i * 15} 20 {i * 17} 60"), color.WithAlpha(150), 7);
            canvas.Stroke(
                FormattableString.Invariant($"M-80 {i * 17 + 22} C-30 {i * 17} 30 {i * 17} 80 {i * 17 + 22}"),
                color.WithAlpha(150),
                7
            );
        }

        canvas.Stroke("M-18 -40 C-34 0 -40 30 -42 50 M20 -40 C34 -4 40 26 44 50", Dark.WithAlpha(70), 5);
        canvas.Restore();
        canvas.Stroke("M-14 -38 C-26 -22 -34 -4 -40 14", SKColors.White.WithAlpha(170), 5);
        canvas.Ball(1, -50, 10, color);
    }

    /// <summary>Baked, pricked and iced.</summary>
    static void Biscuit(SKCanvas canvas, char letter)
    {
        // The path is disposed when this method ends, so it has to belong to this call and not be
        // kept elsewhere.
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Scale(0.92f);
        // Strokes lie half outside the outline: 9.5 of the dark one and 7 of the dough, which
        // leaves a dark rim of 2.5 before the scale. The icing then covers their inner halves.
        canvas.StrokePath(path, Palette.Of(0x6A3A14), 19);
        canvas.StrokePath(path, Palette.Of(0xF0BC74), 14);
        canvas.FillPath(path, top.Lighter(0.25f), foot);
        foreach (var place in path.Along(17))
            canvas.Ball(place.X, place.Y, 2.6f, Palette.Of(0xFFF4E0));
        canvas.Save();
        // Clipped to the letter, only the inner 4 of this 8 wide stroke remain, as a pale edge on
        // the icing.
        canvas.ClipPath(path, antialias: true);
        canvas.StrokePath(path, SKColors.White.WithAlpha(70), 8);
        canvas.Restore();
    }
}
