/*
 * Paints the running sweep as two sprites, one for each phase of the stride, which the run effect
 * shows by turns. Steps builds both through Look.Get, and each runs the same Paint with 0 or 1 to
 * pick legs, arm and scarf. The head and the brush come from IvokantSymbols, so a change there
 * shows here too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The sweep at a run, brush on his shoulder.</summary>
static class IvokantSweep
{
    static readonly SKColor Cloth = Palette.Of(0x3E3A54),
        Boot = Palette.Of(0x4A3428),
        Skin = Palette.Of(0xF6BE94);

    /// <summary>His steps, one after the other; he runs to the right, with his boots at the lower edge.</summary>
    public static readonly Sprite[] Steps = [Step(0), Step(1)];

    static Sprite Step(int leg) =>
        Look.Get($"Ivokant sweep {leg}", () =>
            new Sprite(220, 250, canvas => canvas.Thing(104, 92, 1, 4, IvokantSymbols.Soot, c => Paint(c, leg), reach: 160))
        );

    /// <summary>
    /// Painted from back to front: brush, scarf, legs, rear arm, jacket, front arm, and the head
    /// last. Moving a call changes what covers what.
    /// </summary>
    static void Paint(SKCanvas canvas, int step)
    {
        canvas.Stroke("M-62 78 L66 -34", Palette.Of(0x5A3A1E), 8);
        canvas.Stroke("M-62 76 L66 -36", Palette.Of(0xC89858), 3.5f);
        IvokantSymbols.Bristles(canvas, 70, -38, 24, 8);
        canvas.Taper(Palette.Of(0xD8303A), (-14, 22, 16), (-40, 16, 15), (-62, 26 - step * 12, 13), (-84, 16 + step * 10, 6));
        var (back, front) =
            step == 0 ? ("M-10 84 L-34 104 L-62 98", "M10 84 L34 100 L34 132") : ("M-8 84 L-12 112 L-34 126", "M10 84 L20 108 L4 130");
        // The boot's place is written apart from the leg's line and must follow its end: in step 0
        // the line stops at (-62, 98) and the boot sits at (-68, 96).
        Leg(canvas, back, step == 0 ? -68 : -40, step == 0 ? 96 : 130, step == 0 ? 74 : 34);
        Leg(canvas, front, step == 0 ? 37 : 5, 138, step == 0 ? -14 : 8);
        canvas.Limb(step == 0 ? "M-26 36 L-52 52 L-36 72" : "M-26 36 L-44 60 L-22 72", 20, Cloth);
        canvas.Shape("M-34 36 C-30 14 30 14 34 36 L35 84 C22 96 -22 96 -35 84 Z", Cloth.Lighter(0.3f), Cloth, Limbs.Shade(Cloth));
        canvas.Shape("M-13 14 L13 14 L0 46 Z", Palette.Of(0xF4F0E8), Palette.Of(0xB8B4C4));
        foreach (var y in (int[])[54, 68, 82])
        foreach (var side in (int[])[-1, 1])
            canvas.Ball(side * 11, y, 3.6f, Palette.Of(0xFFD86A));
        canvas.Limb("M28 36 L46 52 L38 18", 20, Cloth);
        canvas.FillDown(SKRect.Create(27, 2, 19, 19), 9, Skin.Lighter(0.3f), Skin.Darker(0.85f));
        IvokantSymbols.SweepHead(canvas);
    }

    static void Leg(SKCanvas canvas, string line, float x, float y, float turn)
    {
        canvas.Limb(line, 23, Cloth.Darker(0.85f));
        canvas.Save();
        // Moves first and turns second, so the boot turns about the ankle and not about the
        // figure's middle.
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Shape("M-13 -12 H10 L11 -3 C22 -3 25 5 22 12 H-13 Z", Boot.Lighter(0.35f), Boot.Darker(0.6f));
        canvas.Restore();
    }
}
