/*
 * Draws a goat with canvas calls around the origin, later shapes lying over earlier ones. Head
 * stands alone as a picture, and Paint draws legs, clothes and arm before it calls Head, shifted
 * and shrunk, on top.
 */
using SkiaSharp;

/// <summary>The goat master of Bexolt. He trains in his yard, and casts bells at night.</summary>
public static class GoatMaster
{
    static readonly SKColor Bark = Palette.Of(0x3A2418),
        Red = Palette.Of(0xD8342A);

    static readonly SKColor[] Wool = [SKColors.White, Palette.Of(0xE4DCCC), Palette.Of(0xA89A86)];

    public static void Head(SKCanvas canvas)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // Scale(-1, 1) mirrors what follows, so horn and ear are written once. Without the
            // restore the first pass's -1 would still hold in the second, and both pairs would
            // land on one side.
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.Shape("M12 -34 C16 -66 44 -82 64 -70 C48 -66 38 -48 34 -26 Z", Palette.Of(0xD8C8A0), Palette.Of(0x7A6240));
            canvas.Shape("M26 -14 C44 -26 66 -20 70 -6 C54 0 38 2 26 0 Z", Wool[1], Palette.Of(0xD89A8A));
            canvas.Restore();
        }

        canvas.Shape("M-34 -18 C-36 -46 36 -46 34 -18 C34 10 24 36 0 38 C-24 36 -34 10 -34 -18 Z", Wool);
        canvas.Shape("M-14 30 C-16 58 -6 74 0 80 C6 74 16 58 14 30 Z", SKColors.White, Palette.Of(0xC8BCA8));
        canvas.FillDown(SKRect.Create(-35, -34, 70, 13), 4, Palette.Of(0xFF6A5A), Red);
        canvas.Stroke("M-26 -12 L-10 -6 M26 -12 L10 -6", Bark, 6);
        canvas.Ball(-15, 0, 5, Bark);
        canvas.Ball(15, 0, 5, Bark);
        canvas.Shape("M-9 14 C-6 10 6 10 9 14 L0 23 Z", Palette.Of(0xD8867A), Palette.Of(0x9A4A44));
        canvas.Stroke("M-22 22 C-34 30 -40 42 -38 52 M22 22 C34 30 40 42 38 52", SKColors.White, 6);
    }

    /// <summary>On one leg, in red and white.</summary>
    public static void Paint(SKCanvas canvas)
    {
        // Both legs start at 40, above the jacket's hem at 52, so the jacket drawn next covers
        // their upper ends.
        canvas.Stroke("M-6 40 L-8 92", Wool[1], 15);
        canvas.Stroke("M10 40 L34 56 L14 74", Wool[1], 15);
        canvas.Shape("M-32 -12 C-20 -22 20 -22 32 -12 L26 52 H-26 Z", Palette.Of(0xFF7A6A), Red, Palette.Of(0x8A1A18));
        canvas.Stroke("M-10 -16 L4 10 L-2 50", SKColors.White, 6);
        canvas.FillDown(SKRect.Create(-29, 26, 58, 10), 3, Palette.Of(0x5A3A28), Bark);
        canvas.Stroke("M-28 -4 C-56 4 -58 -18 -46 -30", Red, 15);
        canvas.Ball(-45, -34, 10, Wool[1]);
        canvas.Save();
        // Moved before it is shrunk, so the 48 counts in full: the beard's tip at 80 lands at 80 *
        // 0.66 - 48 = 4.8, over the jacket.
        canvas.Translate(0, -48);
        canvas.Scale(0.66f);
        Head(canvas);
        canvas.Restore();
    }
}
