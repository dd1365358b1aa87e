/*
 * Paints two separate pictures from the title's own parts. Paint lays the open dome over the whole
 * area, moves to figure coordinates around the middle, and sets a glow, a planet, a moon and stars
 * on it. Comet stands alone and works in plain canvas coordinates.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The title's picture for the lobby: a ringed planet in the night above the open dome.</summary>
static class OrbiselPicture
{
    public static void Paint(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(OrbiselDome.Picture(true), width, height, 0.5f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, Palette.Of(0xFFB050).WithAlpha(150), 34);
        canvas.Save();
        canvas.Translate(0, -14);
        canvas.Scale(1.22f);
        // The rim uses the same painter as the planet to get its outline, and goes first so that
        // the planet covers its inner part.
        canvas.Rim(OrbiselSymbols.Ink, Planet, 2.5f);
        Planet(canvas);
        canvas.Restore();
        canvas.Thing(72, -70, 0.32f, 0, OrbiselSymbols.Ink, OrbiselSymbols.Moon);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-78, -66, 16), (84, 18, 12), (-66, 52, 11), (30, -92, 9)])
            canvas.Star(x, y, 4, size, size / 6, SKColors.White);

        static void Planet(SKCanvas c) => OrbiselSymbols.Planet(c, Palette.Of(0xFF7A4A), Palette.Of(0xFFD0A0));
    }

    /// <summary>It flies to the right; 460 wide.</summary>
    public static void Comet(SKCanvas canvas)
    {
        // Each streak is narrower at the head than the one before, from 60 to 150 down to 92 to
        // 126, so the paler ones lie on top. Their tails fan out instead. The ball drawn
        // afterwards hides where they end at x 370.
        for (var i = 0; i < 5; i++)
            canvas.Shape(
                FormattableString.Invariant(
                    $"M370 {60 + i * 8} C250 {40 + i * 12} 120 {70 + i * 12} {10 + i * 26} {30 + i * 34} C130 {100 + i * 9} 260 {130 + i * 4} 370 {150 - i * 6} Z"
                ),
                Palette.Of(new[] { 0x3A4AF0u, 0x4A8AFFu, 0x6AC8FFu, 0xA8F0FFu, 0xFFFFFFu }[i]).WithAlpha(170),
                Palette.Of(0x6A4AF0).WithAlpha(110)
            );
        canvas.Glow(SKRect.Create(316, 50, 112, 112), 56, Palette.Of(0xFFE07A).WithAlpha(190), 12);
        canvas.Ball(372, 106, 54, Palette.Of(0xFFE07A));
        canvas.Glow(SKRect.Create(344, 70, 68, 68), 34, Palette.Of(0xFFFBE0), 10);
        canvas.Star(384, 100, 4, 76, 8, SKColors.White.WithAlpha(210));
    }
}
