/*
 * Draws two standing figures from shapes given in numbers, back to front, so that each shape hides
 * the joints of those before it. Zero is the ground and negative heights go up. Both methods end
 * by moving the canvas and letting HulmazeSymbols draw there; neither restores it, so the caller
 * must save it if more is to be drawn.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Those who wait beside the ring for their turn. Each stands with his feet at the middle.</summary>
static class HulmazeArtists
{
    static readonly SKColor Skin = Palette.Of(0xF4B48C),
        Curls = Palette.Of(0xF6E4F4);

    public static void StrongWoman(SKCanvas canvas)
    {
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Limb($"M{side * 13} -74 L{side * 19} -30", 21, Skin);
            // Reaches from -38 to -6, over the leg's end at -30; the foot, from -10 down to 0,
            // then covers its lower edge.
            canvas.FillDown(SKRect.Create(side * 19 - 12, -38, 24, 32), 6, Palette.Of(0xFFE08A), Palette.Of(0xB8741E));
            canvas.Shape(
                $"M{side * 19 - 13} -10 H{side * 19 + 13} C{side * 19 + 15} -4 {side * 19 + 15} 0 {side * 19 + 13} 0 H{side * 19 - 13} C{side * 19 - 15} 0 {side * 19 - 15} -4 {side * 19 - 13} -10 Z",
                Palette.Of(0x8A3A24),
                Palette.Of(0x4A1C14)
            );
        }

        canvas.Shape("M-26 -88 H26 L29 -62 C16 -56 6 -58 0 -66 C-6 -58 -16 -56 -29 -62 Z", Palette.Of(0xE83A4A), Palette.Of(0x9A1428));
        canvas.Translate(0, -144);
        HulmazeSymbols.StrongWoman(canvas);
    }

    /// <summary>On its hind legs, as it has learned.</summary>
    public static void Poodle(SKCanvas canvas)
    {
        // Comes before the body, which hides its thick end at (26, -34).
        canvas.Taper(Curls.Darker(0.8f), (26, -34, 8), (50, -52, 7), (58, -70, 6));
        canvas.Ball(60, -76, 13, Curls);
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Limb($"M{side * 14} -34 V-6", 13, Curls.Darker(0.9f));
            canvas.Ball(side * 14, -13, 12, Curls);
            canvas.FillDown(SKRect.Create(side * 15 - 11, -7, 22, 8), 4, SKColors.White, Palette.Of(0xD0B0CC));
        }

        canvas.Shape("M-24 -92 C-34 -64 -32 -40 -24 -28 H24 C32 -40 34 -64 24 -92 Z", SKColors.White, Palette.Of(0xE4C4E0));
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-18, -82, 17), (18, -82, 17), (0, -74, 18), (-20, -62, 15), (20, -62, 15), (0, -54, 15)]
        )
            canvas.Ball(x, y, size, Curls);
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Limb($"M{side * 20} -78 L{side * 38} -64", 12, Curls.Darker(0.9f));
            canvas.Ball(side * 42, -61, 11, Curls);
        }

        canvas.Translate(0, -136);
        // Scaling after the move keeps the origin at -136; the other way round, it would rise only
        // about 101.
        canvas.Scale(0.74f);
        HulmazeSymbols.Poodle(canvas);
    }
}
