/*
 * Paints the title's symbols as vector drawings, in coordinates whose origin is the middle of the
 * cell and whose y grows downward. Paint picks a drawing by letter and is handed to the theme in
 * ZELKStarTheme; Star also serves as the head of the comet in ZELKStarTitle. Nothing is kept
 * between calls but shared colours. Later strokes cover earlier ones, so the order of calls inside
 * a method is part of its picture, and each Save has its Restore so that the caller's canvas keeps
 * its transform and clip.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What belongs to the station, and what grows there. Everything is painted around the middle of its cell.</summary>
static class ZELKStarSymbols
{
    /// <summary>
    /// Ink is the theme's ink as well, and ZELKStarTitle uses Pink for lamps, flare, lit hatches
    /// and comet, so a change here reaches beyond the symbols.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x0E0E2A),
        Pink = Palette.Of(0xFF5FA2);

    /// <summary>
    /// Runs from light to dark because the fills that take it go from top to foot. The array is
    /// shared with the painters in ZELKStarTitle, so its entries must not be written to.
    /// </summary>
    public static readonly SKColor[] Hull = [SKColors.White, Palette.Of(0xD4DAEC), Palette.Of(0x8C96B8)];

    /// <summary>
    /// A letter without a case of its own falls to Stencil. The match is exact, so a small 'w'
    /// would be stencilled, not painted as a star. Words come after their picture to lie on top of
    /// it.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Star(canvas);
                Word(canvas, "WILD");
                break;
            case 'S':
                Dish(canvas);
                Word(canvas, "FREE");
                break;
            case 'D':
                Helmet(canvas);
                break;
            case 'H':
                Rover(canvas);
                break;
            case 'L':
                Satellite(canvas);
                break;
            case 'P':
                Radish(canvas);
                break;
            case 'X':
                Asteroid(canvas);
                break;
            case 'B':
                Rocket(canvas);
                // Five letters have to fit where Word sets four, hence 40 in place of its 46, and
                // blue tones in place of its pink ones.
                canvas.LargeText("BONUS", 0, 62, 40, Ink, SKColors.White, Palette.Of(0xD8FBFF), Palette.Of(0x5AD0F0));
                break;
            default:
                Stencil(canvas, letter);
                break;
        }
    }

    static void Word(SKCanvas canvas, string word) =>
        canvas.LargeText(word, 0, 60, 46, Ink, SKColors.White, Palette.Of(0xFFE8F4), Palette.Of(0xFF8AC0));

    public static void Star(SKCanvas canvas)
    {
        // One closed outline serves both layers, so rim and core keep the same shape when it is
        // edited.
        const string way =
            "M0 -66 L18 -26 C20 -21 24 -19 29 -18 L68 -14 L38 14 C34 18 33 22 34 27 L42 62 L8 42 C3 39 -3 39 -8 42 L-42 62 L-34 27 C-33 22 -34 18 -38 14 L-68 -14 L-29 -18 C-24 -19 -20 -21 -18 -26 Z";
        canvas.Shape(way, Palette.Of(0xFFE0F0), Pink, Palette.Of(0xB01E78));
        canvas.Save();
        // The core shrinks around the middle: the upper tip moves from -66 to about -45, which
        // leaves the pink layer showing as a rim. The glow comes after Restore and is therefore
        // not scaled.
        canvas.Scale(0.68f);
        canvas.Shape(way, Palette.Of(0xFFFBE0), Palette.Of(0xFFE27A), Palette.Of(0xFFB02E));
        canvas.Restore();
        canvas.Glow(SKRect.Create(-12, -34, 12, 22), 6, SKColors.White, 4);
    }

    static void Rocket(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(24);
        canvas.Save();
        // Turns the flame upside down: what is drawn at y -30 lands at 30, just above the hull's
        // foot at 34. The inner Save keeps the flip away from the parts that follow, while the
        // outer one holds the tilt.
        canvas.Scale(1, -1);
        canvas.Fire(0, -30, 40, 42, 7);
        canvas.Restore();
        // Only the fin on the right is spelled out. It comes before the hull, whose edge at that
        // height is at about x 21 and so covers the fin's root at 18.
        canvas.Twice(static c => c.Shape("M18 4 L42 34 L20 32 Z", Pink, Palette.Of(0xB01E78)));
        canvas.Shape("M0 -76 C22 -56 26 -18 18 34 L-18 34 C-26 -18 -22 -56 0 -76 Z", Hull);
        canvas.Shape("M0 -76 C12 -65 18 -52 20 -40 L-20 -40 C-18 -52 -12 -65 0 -76 Z", Pink, Palette.Of(0xD83A8A));
        canvas.Ball(0, -16, 13, Palette.Of(0x8C96B8));
        canvas.Ball(0, -16, 9, Palette.Of(0x5AD0F0));
        canvas.Stroke("M-17 24 L17 24", Palette.Of(0x8C96B8), 4);
        canvas.Restore();
    }

    /// <summary>In the way.</summary>
    static void Asteroid(SKCanvas canvas)
    {
        canvas.Shape(
            "M-60 -8 L-40 -46 L-6 -56 L30 -50 L58 -20 L62 16 L36 50 L-2 58 L-38 46 L-62 20 Z",
            Palette.Of(0xC8B4A8),
            Palette.Of(0x8A7488),
            Palette.Of(0x4A3A5E)
        );
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-22, -18, 15), (24, 10, 19), (-18, 28, 10), (18, -34, 8), (-44, 8, 7)]
        )
        {
            // A corner radius of half the side makes a disc. For (-22, -18, 15) the dark one spans
            // y -33 to -3 and the lighter one -28 to -4, so the shadow is 5 deep at the top and 1
            // at the foot. A size must stay above 3, or the lighter disc has no height left.
            canvas.Fill(SKRect.Create(x - size, y - size, size * 2, size * 2), size, Palette.Of(0x5E4C68));
            canvas.Fill(SKRect.Create(x - size + 2, y - size + 5, size * 2 - 3, size * 2 - 6), size, Palette.Of(0x7E6A80));
        }
    }

    static void Dish(SKCanvas canvas)
    {
        canvas.Shape("M-10 20 L10 20 L26 64 L-26 64 Z", Hull);
        // The foot is already painted and stays upright; only bowl, struts and receiver lean.
        canvas.Save();
        canvas.RotateDegrees(-28);
        canvas.Shape("M-62 -14 C-56 44 56 44 62 -14 Z", Hull);
        canvas.Shape("M-62 -14 a62 17 0 1 0 124 0 a62 17 0 1 0 -124 0", Palette.Of(0x9AA8D8), Palette.Of(0x4A5490));
        canvas.Stroke("M-30 -12 L0 -48 L30 -12 M0 -48 L0 -6", SKColors.White, 4);
        canvas.Ball(0, -50, 9, Pink);
        canvas.Restore();
        // These arcs are placed in upright coordinates, after Restore. Reach 16 begins at (-40,
        // -47.2) and ends at (-14, -65.6); reach 28 lies further out. The fractions need the
        // invariant format, since a decimal comma would spoil the path.
        foreach (var reach in (float[])[16, 28])
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{-24 - reach} {-52 + reach * 0.3f} C{-26 - reach * 0.8f} {-58 - reach * 0.4f} {-18 - reach * 0.3f} {-62 - reach * 0.2f} {-14} {-60 - reach * 0.35f}"
                ),
                Palette.Of(0x7AF0FF),
                4
            );
    }

    public static void Helmet(SKCanvas canvas)
    {
        canvas.Shape("M-46 40 L46 40 L54 62 C30 70 -30 70 -54 62 Z", Hull);
        canvas.FillDown(SKRect.Create(-50, 36, 100, 12), 6, Pink, Palette.Of(0xA01E6A));
        // A side of 112 with radius 56 gives a full disc. It reaches down to 46 and so covers most
        // of the pink collar, painted before it from 36 to 48.
        canvas.FillDown(SKRect.Create(-56, -66, 112, 112), 56, Hull);
        canvas.FillDown(SKRect.Create(-64, -22, 16, 34), 7, Pink, Palette.Of(0xA01E6A));
        canvas.FillDown(SKRect.Create(48, -22, 16, 34), 7, Pink, Palette.Of(0xA01E6A));
        canvas.FillDown(SKRect.Create(-43, -40, 86, 66), 32, Palette.Of(0xFFE8A0), Palette.Of(0xF0922E), Palette.Of(0x6A2A5A));
        // Repeats the visor's rectangle and radius from the line before; change both together.
        canvas.Line(SKRect.Create(-43, -40, 86, 66), 32, Palette.Of(0x5A6490), 4);
        canvas.Star(14, -8, 5, 16, 7, SKColors.White.WithAlpha(210));
        canvas.Stroke("M-32 -8 C-32 -22 -24 -30 -12 -32", SKColors.White, 6);
    }

    static void Rover(SKCanvas canvas)
    {
        canvas.Stroke("M22 -14 L22 -52", Palette.Of(0x8C96B8), 7);
        canvas.FillDown(SKRect.Create(4, -66, 40, 20), 6, Hull);
        canvas.Ball(14, -56, 6, Palette.Of(0x3AC0F0));
        canvas.Ball(33, -56, 6, Palette.Of(0x3AC0F0));
        canvas.Shape("M-64 -26 L-6 -34 L-2 -22 L-60 -14 Z", Palette.Of(0x5A9AF0), Palette.Of(0x1E3A98));
        canvas.Stroke("M-45 -29 L-42 -17 M-26 -31 L-22 -19", SKColors.White.WithAlpha(160), 2);
        canvas.Shape("M-54 -10 L50 -10 L58 14 C58 24 50 26 44 26 L-48 26 C-56 26 -60 20 -58 12 Z", Hull);
        canvas.Fill(SKRect.Create(-40, 2, 34, 10), 4, Pink);
        canvas.Star(30, 8, 5, 11, 5, Pink);
        // The wheels reach up to 22 while the body ends at 26, so they have to come after it to
        // overlap its edge.
        foreach (var x in (float[])[-42, 0, 42])
        {
            canvas.Ball(x, 42, 20, Palette.Of(0x4A4A6A));
            canvas.Ball(x, 42, 9, Palette.Of(0xD4DAEC));
        }
    }

    static void Satellite(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-24);
        canvas.Stroke("M-40 0 L40 0", Palette.Of(0xB0B8D0), 6);
        foreach (var side in (float[])[-1, 1])
        {
            // Mirrors the panel: side 1 spans 30 to 76, side -1 spans -76 to -30.
            var panel = SKRect.Create(side > 0 ? 30 : -76, -26, 46, 52);
            canvas.FillDown(panel, 4, Palette.Of(0x7AC0FF), Palette.Of(0x2A5AE0), Palette.Of(0x12246E));
            // Two ribs divide the 46 wide panel into near thirds: at 45 and 60 on the right, at
            // -61 and -46 on the left. All these numbers are whole, so they print without a
            // decimal separator.
            for (var i = 1; i < 3; i++)
                canvas.Stroke(
                    $"M{panel.Left + i * 15} {panel.Top} L{panel.Left + i * 15} {panel.Bottom}",
                    SKColors.White.WithAlpha(190),
                    2
                );
            canvas.Stroke($"M{panel.Left} 0 L{panel.Right} 0", SKColors.White.WithAlpha(190), 2);
        }

        // Painted after arm and panels, so that the body hides the middle of the arm.
        canvas.FillDown(SKRect.Create(-24, -34, 48, 68), 10, Palette.Of(0xFFF0B0), Palette.Of(0xF0B02E), Palette.Of(0x9A5A12));
        canvas.Stroke("M-22 -12 L22 -12 M-22 12 L22 12", Palette.Of(0x9A5A12), 3);
        canvas.Shape("M-22 -36 C-18 -62 18 -62 22 -36 Z", Hull);
        canvas.Stroke("M0 -54 L0 -68", Palette.Of(0xD4DAEC), 4);
        canvas.Ball(0, -70, 6, Pink);
        canvas.Restore();
    }

    static void Radish(SKCanvas canvas)
    {
        // Built from back to front: jar, blue filling, leaves, root, then the lid over the jar's
        // upper edge and the shine on the left side of the glass.
        canvas.FillDown(SKRect.Create(-46, -44, 92, 108), 24, Palette.Of(0xE8FCFF), Palette.Of(0x9AE0F0), Palette.Of(0x5A9ACC));
        canvas.Fill(SKRect.Create(-40, -4, 80, 62), 18, Palette.Of(0x5AC0E8).WithAlpha(150));
        canvas.Shape(
            "M-4 -10 C-30 -44 -36 -30 -30 -14 C-20 -6 -10 -6 -2 -4 Z M4 -10 C30 -44 36 -30 30 -14 C20 -6 10 -6 2 -4 Z M0 -6 C-12 -36 -4 -42 0 -42 C4 -42 12 -36 0 -6 Z",
            Palette.Of(0xA0F07A),
            Palette.Of(0x2E9A4A)
        );
        canvas.Shape(
            "M0 -8 C26 -10 34 10 26 24 C20 36 8 40 2 54 L-2 54 C-8 40 -20 36 -26 24 C-34 10 -26 -10 0 -8 Z",
            Palette.Of(0xFF9AC8),
            Pink,
            Palette.Of(0xC02A7A)
        );
        canvas.Glow(SKRect.Create(-16, 0, 10, 16), 5, SKColors.White.WithAlpha(200), 4);
        canvas.FillDown(SKRect.Create(-40, -64, 80, 24), 8, Hull);
        canvas.Stroke("M-36 -34 L-36 44", SKColors.White.WithAlpha(220), 7);
    }

    /// <summary>A letter as it is sprayed on the hull: with the bridges of its stencil.</summary>
    static void Stencil(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        // Stroked before the fill, which then covers the inner half: of the 10 wide line about 5
        // stay visible around the letter.
        canvas.StrokePath(path, Palette.Of(0xF0F4FF), 10);
        using (var shader = Brushes.Downward(SKRect.Create(-60, -50, 120, 96), top, foot))
        using (var fill = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawPath(path, fill);
        canvas.Save();
        // The clip keeps the two bars inside the letter, where they cut it in the colour of its
        // outline. Restore lifts the clip again.
        canvas.ClipPath(path, antialias: true);
        canvas.Stroke("M-70 -22 L70 -22 M-70 20 L70 20", Palette.Of(0xF0F4FF), 6);
        canvas.Restore();
    }
}
