/*
 * Draws the puppet dragon in two settings: Paint sets it before the sea stage, and Dragon gives
 * the figure alone, with its cross and a pleated body. Both work from back to front, so the order
 * of calls decides what hides what. Body places its pleats along the curve that Spine computes.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The dragon on its strings: for the lobby, and when it flies over the stage.</summary>
static class VelmiraPicture
{
    public static void Paint(SKCanvas canvas, float width, float height)
    {
        // The stage goes first because it fills the whole picture; what follows is drawn in the
        // figure's own coordinates, set up by ToFigure.
        canvas.Cover(VelmiraStage.Picture(true), width, height, 0.05f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -84, 168, 168), 84, Palette.Of(0xFFD080).WithAlpha(200), 28);
        const string strings = "M-66 -240 L-43 -30 M14 -240 L3 -60 M72 -240 L58 -34";
        // The strings are stroked twice: wide and dark behind the dragon, then narrow and light
        // over it. The dark stroke is left as an edge of (8 - 3.4) / 2 = 2.3 on each side.
        canvas.Stroke(strings, VelmiraSymbols.Ink, 8);
        canvas.Save();
        canvas.Scale(1.25f);
        canvas.Rim(VelmiraSymbols.Ink, VelmiraSymbols.Dragon, 2.5f);
        VelmiraSymbols.Dragon(canvas);
        canvas.Restore();
        canvas.Stroke(strings, Palette.Of(0xFFE08A), 3.4f);
        foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(-72, 66, -14), (78, 58, 16)])
            canvas.Thing(x, y, 0.4f, turn, VelmiraSymbols.Ink, VelmiraSymbols.Rosette);
    }

    /// <summary>With its wooden cross above it; 380 wide.</summary>
    public static void Dragon(SKCanvas canvas)
    {
        const string strings = "M157 56 L173 209 M236 48 L229 172 M308 42 L297 218 M76 60 L34 258";
        canvas.Stroke(strings, VelmiraSymbols.Ink, 9);
        canvas.Save();
        // The cross is drawn around the origin, from -134 to 134, so that it tilts about its own
        // middle.
        canvas.Translate(190, 50);
        canvas.RotateDegrees(-5);
        canvas.FillDown(SKRect.Create(-134, -11, 268, 22), 11, Palette.Of(0xF4CC98), Palette.Of(0xC88A50), Palette.Of(0x7A4420));
        canvas.FillDown(SKRect.Create(-12, -38, 24, 76), 11, Palette.Of(0xF4CC98), Palette.Of(0xC88A50), Palette.Of(0x7A4420));
        canvas.Restore();
        // The body comes before the head figure, which then covers the start of the first pleat at
        // (196, 268).
        Body(canvas);
        canvas.Save();
        canvas.Translate(226, 240);
        canvas.Scale(1.55f);
        canvas.Rim(VelmiraSymbols.Ink, VelmiraSymbols.Dragon, 2);
        VelmiraSymbols.Dragon(canvas);
        canvas.Restore();
        canvas.Stroke(strings, Palette.Of(0xFFE08A), 3.4f);
    }

    /// <summary>Of pleated paper, bent up to a tail of ribbons; each pleat lies over the one behind it.</summary>
    static void Body(SKCanvas canvas)
    {
        canvas.Shape("M30 262 C8 246 2 222 10 196 C18 214 24 220 30 224 C28 206 34 190 46 180 C46 204 54 232 46 262 Z", VelmiraSymbols.Red);
        // From the tail to the head, so that a pleat nearer the head covers the one behind it.
        for (var i = Pleats - 1; i >= 0; i--)
        {
            // A pleat reaches a quarter step into the next, which leaves no gap at the bends. For
            // the last one, i = 9, the end is t = 1.025, a little past the curve's end, where the
            // formula still holds.
            var ((x1, y1), (x2, y2)) = (Spine(i / (float)Pleats), Spine((i + 1.25f) / Pleats));
            // Half the width: 44 at the head, 16.1 at the tail. Where the spine runs left, the
            // turn is near 180 degrees, so the spike on the positive side points up.
            var (wide, turn) = (44 - i * 3.1f, MathF.Atan2(y2 - y1, x2 - x1) * 180 / MathF.PI);
            var length = MathF.Sqrt((x2 - x1) * (x2 - x1) + (y2 - y1) * (y2 - y1));
            canvas.Save();
            canvas.Translate(x1, y1);
            canvas.RotateDegrees(turn);
            // Invariant, because a decimal comma from the player's culture would spoil the path's
            // numbers.
            canvas.Shape(
                FormattableString.Invariant($"M2 {wide - 4} L{length * 0.5f} {wide + 15} L{length} {wide - 6} Z"),
                VelmiraSymbols.Red
            );
            var pleat = FormattableString.Invariant(
                $"M0 {-wide} Q{length * 0.5f} {-wide - 5} {length} {-wide + 3} L{length} {wide - 3} Q{length * 0.5f} {wide + 5} 0 {wide} Z"
            );
            canvas.Shape(
                pleat,
                i % 2 == 0
                    ? [Palette.Of(0x0E5A44), Palette.Of(0x2EAA6A), Palette.Of(0x9AF0A0)]
                    : [Palette.Of(0xB0702A), Palette.Of(0xF4C870), Palette.Of(0xFFF0B8)]
            );
            canvas.Stroke(pleat, VelmiraSymbols.Ink.WithAlpha(150), 1.8f);
            canvas.Restore();
        }
    }

    const int Pleats = 10;

    /// <summary>
    /// A cubic Bézier curve from (196, 268) to (38, 252), pulled down by the points (130, 376) and
    /// (36, 400). At t = 0.5 it gives (91.5, 356).
    /// </summary>
    static (float X, float Y) Spine(float t)
    {
        var u = 1 - t;
        return (
            u * u * u * 196 + 3 * u * u * t * 130 + 3 * u * t * t * 36 + t * t * t * 38,
            u * u * u * 268 + 3 * u * u * t * 376 + 3 * u * t * t * 400 + t * t * t * 252
        );
    }
}
