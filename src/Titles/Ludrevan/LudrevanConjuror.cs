/*
 * Draws the conjuror as a standing figure and offers him as a sprite of 210 by 320. Picture lays a
 * soft shadow first and then hands Paint to Thing, which sets the figure's own origin at 100, 72.
 * Paint works around x 0 from back to front, so the order of its calls decides what covers what.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The conjuror on his stage: tails, a wand, and shoes that shine.</summary>
static class LudrevanConjuror
{
    static readonly SKColor Coat = Palette.Of(0xC03078),
        Trousers = Palette.Of(0x3A2E50),
        Glove = Palette.Of(0xF4F0FA);

    /// <summary>His shoes are at the lower edge.</summary>
    public static Sprite Picture => Look.Get("Ludrevan conjuror", static () => new Sprite(210, 320, static canvas =>
            {
                // The soles lie at y 240 in Paint, so with the origin at 72 they stand at 312, the
                // middle of this shadow.
                canvas.Glow(SKRect.Create(44, 306, 122, 12), 6, SKColors.Black.WithAlpha(140), 5);
                canvas.Thing(100, 72, 1, 0, LudrevanSymbols.Ink, Paint, reach: 250);
            }));

    static void Paint(SKCanvas canvas)
    {
        canvas.Shape("M-34 110 L-46 196 C-32 190 -18 180 -10 160 L10 160 C18 180 32 190 46 196 L34 110 Z", Coat, Limbs.Shade(Coat));
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Limb($"M{side * 14} 128 L{side * 19} 216", 25, Trousers);
            canvas.Shape(
                FormattableString.Invariant($"M{side * 20 - 15} 240 C{side * 20 - 17} 220 {side * 20 + 14} 220 {side * 20 + 17} 240 Z"),
                Palette.Of(0x6A5E8A),
                LudrevanSymbols.Ink
            );
        }

        // Arm and glove come before the coat's body, which then hides all but a narrow strip of
        // the hand.
        canvas.Limb("M-36 50 C-64 74 -60 100 -34 112", 24, Coat);
        canvas.FillDown(SKRect.Create(-42, 102, 20, 20), 10, Glove, Limbs.Shade(Glove));
        canvas.Shape("M-42 54 C-40 34 40 34 42 54 L36 128 C20 138 -20 138 -36 128 Z", Coat.Lighter(0.28f), Coat, Limbs.Shade(Coat));
        canvas.Shape("M-15 34 L0 62 L15 34 L17 132 H-17 Z", SKColors.White, Palette.Of(0xD0C8E4));
        canvas.Shape("M-17 84 L0 96 L17 84 L18 134 H-18 Z", Palette.Of(0xFFE08A), Palette.Of(0xB8741E));
        foreach (var y in (int[])[104, 118])
            canvas.Ball(0, y, 3, LudrevanSymbols.Ink);
        canvas.Shape("M0 46 L-22 35 L-22 57 Z M0 46 L22 35 L22 57 Z", Palette.Of(0x5A5078), LudrevanSymbols.Ink);
        canvas.Ball(0, 46, 5, Palette.Of(0x7A7498));

        // The wand must come before the sleeve and the glove, so that the hand closes over its
        // lower end.
        canvas.Stroke("M58 30 L84 -26", LudrevanSymbols.Ink, 7);
        canvas.Stroke("M60 26 L62 21 M80 -18 L84 -26", SKColors.White, 7);
        canvas.Star(88, -36, 5, 14, 6, Palette.Of(0xFFD86A));
        canvas.Limb("M37 52 C66 66 74 54 64 30", 24, Coat);
        canvas.FillDown(SKRect.Create(52, 14, 21, 21), 10, Glove, Limbs.Shade(Glove));
        LudrevanSymbols.ConjurorHead(canvas);
    }
}
