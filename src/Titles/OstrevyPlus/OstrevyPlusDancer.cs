/*
 * Draws the dancer as vector shapes around the origin and keeps a finished sprite for the day
 * dress and one for the night dress. Picture asks Look for the sprite by a key that holds isNight,
 * and on demand the painter lays a shadow, moves the origin to the middle and runs Paint twice,
 * first through Rim and then plainly. OstrevyPlusPier.PaintPicture calls Paint directly on its own
 * canvas. Within Paint later shapes cover earlier ones, so the order of the calls is the depth of
 * the figure.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The dancer beside the reels. For the night she changes her dress.</summary>
static class OstrevyPlusDancer
{
    static readonly SKColor[] Skin = [Palette.Of(0xE8A878), Palette.Of(0xB8704A)],
        Hair = [Palette.Of(0x4A2430), Palette.Of(0x1E0A18)];

    public static Sprite Picture(bool isNight) => Look.Get($"OstrevyPlus dancer {isNight}", () => new Sprite(190, 400, canvas =>
            {
                // The shadow is laid before the origin moves, so it is in sprite pixels: it spans
                // 380 to 394, and the shoes end at 200 + 96 * 1.96, about 388.
                canvas.Glow(SKRect.Create(34, 380, 122, 14), 7, SKColors.Black.WithAlpha(130), 6);
                canvas.Translate(95, 200);
                // Paint's hundred to either side becomes 196 of the 200 available, which leaves 4
                // at the top and bottom.
                canvas.Scale(1.96f);
                canvas.Rim(OstrevyPlusSymbols.Ink, c => Paint(c, isNight), 1.6f);
                Paint(canvas, isNight);
            }) { Margin = 12 });

    /// <summary>Hundred high to either side of the middle.</summary>
    public static void Paint(SKCanvas canvas, bool isNight)
    {
        SKColor[] silk = isNight
            ? [Palette.Of(0x9AD8FF), Palette.Of(0x3A5AE8), Palette.Of(0x1E1A7A)]
            : [Palette.Of(0xFFC0A0), Palette.Of(0xFF4A5E), Palette.Of(0xB01A4E)];
        var lace = isNight ? Palette.Of(0xE8F0FF) : Palette.Of(0xFFF0D0);
        // Each limb is one path stroked twice, dark and then light. Here 8.5 under 6 leaves an
        // edge of 1.25 on both sides, so the two paths must change together.
        canvas.Stroke("M-8 40 C-10 60 -14 74 -12 90 M10 40 C18 56 22 66 30 76", Skin[1], 8.5f);
        canvas.Stroke("M-8 40 C-10 60 -14 74 -12 90 M10 40 C18 56 22 66 30 76", Skin[0], 6);
        canvas.Shape("M-16 88 L-6 88 L-4 96 L-24 96 Z M26 72 L36 78 L38 88 L24 80 Z", silk);
        canvas.Stroke("M14 -36 C30 -46 36 -62 30 -78", Skin[1], 7.5f);
        canvas.Stroke("M14 -36 C30 -46 36 -62 30 -78", Skin[0], 5.5f);
        canvas.Shape("M-11 -2 C-30 10 -46 34 -46 54 C-30 48 -26 60 -12 54 C0 62 10 52 22 58 C30 50 40 52 46 44 C38 24 24 8 11 -2 Z", silk);
        // Rows climb from the hem: they start at (-44, 50), (-36, 35) and (-28, 20). Invariant
        // formatting keeps the minus signs readable as path data in any culture.
        for (var row = 0; row < 3; row++)
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{-44 + row * 8} {50 - row * 15} C{-26 + row * 4} {42 - row * 14} {-18} {58 - row * 16} 0 {50 - row * 15} C14 {44 - row * 15} 26 {56 - row * 15} {44 - row * 8} {42 - row * 13}"
                ),
                lace,
                3.4f
            );
        canvas.Shape("M-15 -40 C-8 -34 8 -34 15 -40 C17 -22 13 -10 12 0 L-12 0 C-13 -10 -17 -22 -15 -40 Z", silk);
        // This arm comes after the bodice and lies over it; the raised one came before and is
        // tucked behind.
        canvas.Stroke("M-14 -38 C-30 -30 -34 -16 -18 -4", Skin[1], 7);
        canvas.Stroke("M-14 -38 C-30 -30 -34 -16 -18 -4", Skin[0], 5);
        canvas.Shape("M-5 -52 L5 -52 L6 -40 C2 -36 -2 -36 -6 -40 Z", Skin);
        canvas.Shape("M-16 -62 C-22 -84 -6 -94 4 -92 C20 -90 22 -72 16 -58 C14 -50 10 -48 8 -50 L-10 -52 C-14 -54 -15 -58 -16 -62 Z", Hair);
        canvas.Shape("M-12 -74 C-10 -84 12 -84 13 -72 C14 -58 6 -48 0 -48 C-7 -48 -13 -58 -12 -74 Z", Skin);
        // The fringe has to follow the face, while the bulk of the hair went before it.
        canvas.Shape("M-13 -70 C-12 -88 12 -90 15 -70 C8 -78 -4 -80 -13 -70 Z", Hair);
        canvas.Ball(-12, -82, 6, isNight ? Palette.Of(0xFFE27A) : Palette.Of(0xFF3A5E));
        canvas.Stroke("M-7 -68 q3 -3 6 0 M4 -68 q3 -3 6 0", OstrevyPlusSymbols.Ink, 1.8f);
        canvas.Shape("M-3 -57 C0 -59 4 -59 6 -57 C4 -52 -1 -52 -3 -57 Z", Palette.Of(0xF0284A), Palette.Of(0xB01038));
        canvas.Stroke("M-9 -58 l0 7", Palette.Gold, 2.4f);
        if (isNight)
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-28, 36), (-6, 24), (18, 38), (4, -20), (32, 40), (-14, 44)])
                canvas.Star(x, y, 4, 5, 1, SKColors.White);
    }
}
