/*
 * Paints the lobby picture in layers: the burning cave as a backdrop, a glow, three flames, and
 * the dragon's head with its rim. The head is built around x = 0, with middle parts drawn once and
 * side parts described for the right half only and drawn through Twice. Behind runs before the
 * skull, which hides the roots of horns and frills, and Before runs last, so that eyes, mouth and
 * teeth lie on top.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The title's picture for the lobby: the dragon itself, before its burning cave.</summary>
static class DunmoraPicture
{
    /// <summary>
    /// Each array is one gradient, from its light end to its dark one, for use over a whole shape.
    /// </summary>
    static readonly SKColor[] Scales = [Palette.Of(0x7CF08A), Palette.Of(0x1FA85A), Palette.Of(0x0A5A3C)],
        Bone = [Palette.Of(0xFFF6D0), Palette.Of(0xF0B848), Palette.Of(0x8A4A10)],
        Wing = [Palette.Of(0xFFB040), Palette.Of(0xE0381A), Palette.Of(0x7A0C1E)];

    public static void Paint(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(DunmoraCave.Picture(true), width, height, 0.08f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -84, 168, 168), 84, Palette.Of(0xFFB03A).WithAlpha(220), 26);
        // The outer flames mirror each other in place and turn. The upright one comes last and
        // stands before them.
        foreach (
            var (x, y, size, turn) in (ReadOnlySpan<(float, float, float, float)>)
                [(-62, -6, 0.95f, -24), (62, -6, 0.95f, 24), (0, -38, 1.05f, 0)]
        )
            canvas.Thing(x, y, size, turn, Palette.Of(0x7A0C1E), DunmoraSymbols.Flames);
        // Dragon runs twice, once for the rim and once for the picture itself, so it has to draw
        // the same both times and keep no state.
        canvas.Rim(Palette.Ink, Dragon, 2.5f);
        Dragon(canvas);
    }

    static void Dragon(SKCanvas canvas)
    {
        canvas.Twice(Behind);
        canvas.Shape("M0 -98 L13 -58 L0 -40 L-13 -58 Z", Bone);
        canvas.Shape(
            "M0 -62 C22 -64 44 -50 50 -26 C55 -8 46 10 35 22 C35 44 32 62 22 74 C15 82 6 84 0 84 C-6 84 -15 82 -22 74 C-32 62 -35 44 -35 22 C-46 10 -55 -8 -50 -26 C-44 -50 -22 -64 0 -62 Z",
            Scales
        );
        // A triangle of 1, 2, 3 and 4 scales. Each arc is 14 wide and i goes in twos, 14 units, so
        // arcs in a row touch; the next row is shifted by half an arc. Row 1 starts its arcs at
        // -14 and 0.
        for (var row = 0; row < 4; row++)
        for (var i = -row; i <= row; i += 2)
            canvas.Stroke($"M{i * 7 - 7} {-52 + row * 10} q7 9 14 0", Palette.Of(0x0A5A3C).WithAlpha(150), 2);
        canvas.Shape(
            "M0 4 C16 4 27 20 30 40 C32 60 18 72 0 72 C-18 72 -32 60 -30 40 C-27 20 -16 4 0 4 Z",
            Palette.Of(0xB8FFA0),
            Palette.Of(0x3CC46A),
            Palette.Of(0x148048)
        );
        canvas.Glow(SKRect.Create(-10, 10, 20, 18), 9, SKColors.White.WithAlpha(120), 5);
        canvas.Twice(Before);
    }

    /// <summary>Horns and frills of the right side.</summary>
    static void Behind(SKCanvas canvas)
    {
        canvas.Shape("M38 -26 L90 -44 L70 -16 L97 -4 L68 8 L84 32 L54 28 L58 52 L28 44 Z", Wing);
        // The ribs end in the three tips of the wing shape above, so a tip that moves must be
        // changed in both places.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(90, -44), (97, -4), (84, 32)])
            canvas.Stroke($"M36 0 L{x} {y}", Palette.Of(0x7A0C1E), 2.5f);
        canvas.Shape("M14 -50 C24 -74 50 -74 60 -98 C76 -76 66 -46 40 -28 Z", Bone);
        foreach (var way in (float[])[0, 9, 18])
            canvas.Stroke($"M{30 + way} {-66 - way * 0.3f} l{16 - way * 0.2f} 12", Palette.Of(0x8A4A10).WithAlpha(170), 2);
    }

    /// <summary>The right half of the face.</summary>
    static void Before(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(12, -24, 28, 16), 8, Palette.Of(0xFFE040), 5);
        canvas.Shape("M9 -8 C16 -24 34 -28 43 -21 C38 -8 22 -1 9 -8 Z", Palette.Of(0xFFF8A0), Palette.Of(0xFFC21E), Palette.Of(0xE8600A));
        canvas.Shape("M25 -23 C29 -18 29 -9 25 -5 C21 -9 21 -18 25 -23 Z", Palette.Ink);
        canvas.Ball(22, -18, 2.4f, SKColors.White);
        // The brow is laid over the finished eye and cuts off its upper edge, which gives the
        // stern look.
        canvas.Shape("M3 -14 C16 -34 36 -40 54 -30 C42 -27 24 -20 8 -6 Z", Palette.Of(0x2CB868), Palette.Of(0x07452E));
        canvas.Shape("M9 34 C15 28 23 32 22 40 C18 44 11 42 9 34 Z", Palette.Of(0x06301F));
        // Starts at x = 0, where the two halves of the mouth meet without a gap. The teeth follow
        // and so cover the line.
        canvas.Stroke("M0 58 C12 62 24 58 33 44", Palette.Of(0x06301F), 3);
        canvas.Shape("M14 58 L25 53 L22 78 Z", SKColors.White, Palette.Of(0xFFE8B8));
        canvas.Shape("M4 60 L11 60 L8 70 Z", SKColors.White, Palette.Of(0xFFE8B8));
    }
}
