/*
 * Paints the symbols of the reels as vector shapes around the middle of the canvas. Paint picks
 * the painter by letter, and a letter without a picture of its own becomes a bronze card in Cast.
 * Within a painter the order counts, since later shapes cover earlier ones. Those that tilt or
 * shrink their picture save the canvas first and restore it, so that whatever follows stands
 * straight. Bell and Ink are also used for the bells in the hall.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The founder, his tools, and what he pours.</summary>
static class BellFoundrySymbols
{
    public static readonly SKColor Ink = Palette.Of(0x1A0C10);

    /// <summary>
    /// Each goes from light to dark in the order the gradients take them; turned around, the light
    /// would seem to come from below.
    /// </summary>
    static readonly SKColor[] Bronze = [Palette.Of(0xFFE8B0), Palette.Of(0xD89A48), Palette.Of(0x7A4418)],
        Iron = [Palette.Of(0xC8D0DC), Palette.Of(0x7A8494), Palette.Of(0x3A4250)],
        Fire = [Palette.Of(0xFFFFE0), Palette.Of(0xFFC83A), Palette.Of(0xFF6A1A)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The bell is shrunk and raised to make room for the word, which must be painted
                // after the canvas is restored to keep its own size and place.
                canvas.Save();
                canvas.Translate(0, -4);
                canvas.Scale(0.9f);
                Bell(canvas);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xFFE6A0), Palette.Of(0xFF9A2A));
                break;
            case 'S':
                canvas.Translate(0, 4);
                Crucible(canvas);
                break;
            case 'G':
                Founder(canvas);
                break;
            case 'H':
                Hammer(canvas);
                break;
            case 'F':
                TuningFork(canvas);
                break;
            case 'B':
                Bellows(canvas);
                break;
            default:
                Cast(canvas, letter);
                break;
        }
    }

    /// <summary>120 wide around the middle.</summary>
    public static void Bell(SKCanvas canvas)
    {
        canvas.Shape("M-16 -62 C-16 -76 16 -76 16 -62 L8 -58 C8 -64 -8 -64 -8 -58 Z", Bronze);
        // The clapper comes before the body, which ends at 50 and hides its upper part; only what
        // hangs below, down to 63, is seen.
        canvas.Ball(0, 52, 11, Palette.Of(0x8A5A28));
        canvas.Shape(
            "M0 -60 C28 -60 34 -38 36 -10 C38 16 48 30 62 42 L62 50 L-62 50 L-62 42 C-48 30 -38 16 -36 -10 C-34 -38 -28 -60 0 -60 Z",
            Bronze
        );
        canvas.Stroke("M-34 -26 L34 -26 M-35 -18 L35 -18 M-48 30 L48 30", Palette.Of(0x6A3A14).WithAlpha(190), 3);
        for (var x = -22; x <= 22; x += 11)
            canvas.Star(x, -2, 4, 6, 2.4f, Palette.Of(0xFFF0C8).WithAlpha(220));
        canvas.Stroke("M-20 -46 C-26 -28 -26 0 -34 20", SKColors.White.WithAlpha(170), 7);
    }

    static void Crucible(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(-54, -60, 108, 60), 30, Palette.Of(0xFF9A2A).WithAlpha(190), 12);
        canvas.Shape("M-50 -34 L50 -34 C50 8 34 34 0 34 C-34 34 -50 8 -50 -34 Z", Iron);
        canvas.FillDown(SKRect.Create(-54, -46, 108, 20), 10, Palette.Of(0xDCE2EA), Palette.Of(0x5A6474));
        canvas.FillDown(SKRect.Create(-44, -43, 88, 13), 6, Fire);
        // Bronze running over on the right: it comes after the rim and the surface, so that it
        // lies across both.
        canvas.Shape("M36 -36 C62 -34 58 0 62 40 C56 46 50 44 48 38 C46 4 46 -20 30 -30 Z", Fire);
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-24, -62), (4, -70), (28, -58)])
            canvas.Star(x, y, 4, 9, 3, Palette.Of(0xFFF0A0));
        canvas.LargeText("FREE", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xFFF4B0), Palette.Of(0xFF8A1A));
    }

    /// <summary>
    /// Built up from the back: shoulders, face, beard, mouth, moustache, cap and goggles. The mouth
    /// has to lie on the beard and under the moustache, and the brim hides the lower edge of the
    /// cap.
    /// </summary>
    public static void Founder(SKCanvas canvas)
    {
        canvas.Shape("M-62 68 C-60 40 -36 32 0 32 C36 32 60 40 62 68 Z", Palette.Of(0x9A6A40), Palette.Of(0x4A2C18));
        canvas.FillDown(SKRect.Create(-36, -46, 72, 80), 32, Palette.Of(0xF8C8A0), Palette.Of(0xD08A5A));
        canvas.Shape(
            "M-38 0 C-30 12 -18 6 0 8 C18 6 30 12 38 0 C42 36 24 62 0 64 C-24 62 -42 36 -38 0 Z",
            Palette.Of(0xE8E4DC),
            Palette.Of(0x9A9AA4)
        );
        canvas.Shape("M-16 16 C-8 24 8 24 16 16 C10 32 -10 32 -16 16 Z", Palette.Of(0x7A2420));
        canvas.Shape(
            "M0 2 C-12 -2 -24 4 -30 12 C-18 18 -8 14 0 10 C8 14 18 18 30 12 C24 4 12 -2 0 2 Z",
            Palette.Of(0xFFFFFF),
            Palette.Of(0xC8C8D0)
        );
        canvas.Shape("M-42 -30 C-42 -76 42 -76 42 -30 Z", Palette.Of(0x8A5A34), Palette.Of(0x3E2414));
        canvas.FillDown(SKRect.Create(-44, -36, 88, 12), 5, Palette.Of(0x5A3A22), Palette.Of(0x2A180C));
        // The rims are 34 wide around -18 and 18, so they leave a gap of 2 at the nose. Whole
        // numbers need no invariant formatting in the path.
        foreach (var x in (int[])[-18, 18])
        {
            canvas.FillDown(SKRect.Create(x - 17, -28, 34, 28), 14, Bronze);
            canvas.FillDown(SKRect.Create(x - 12, -23, 24, 18), 9, Palette.Of(0xFFF0A0), Palette.Of(0xFF7A1E), Palette.Of(0x8A1E0E));
            canvas.Stroke($"M{x - 6} -18 l5 -3", SKColors.White, 3);
        }
    }

    /// <summary>
    /// Painted upright and tilted as a whole by the canvas, so the shapes below can be changed
    /// without thinking of the angle. The head covers the top of the handle.
    /// </summary>
    static void Hammer(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(-3, 7);
        canvas.Scale(0.88f);
        canvas.RotateDegrees(38);
        canvas.FillDown(SKRect.Create(-8, -34, 16, 110), 7, Palette.Of(0xE8B878), Palette.Of(0x9A6430), Palette.Of(0x5A3616));
        canvas.FillDown(SKRect.Create(-46, -66, 92, 44), 9, Iron);
        canvas.FillDown(SKRect.Create(-52, -69, 20, 50), 6, Palette.Of(0xF0F4FA), Palette.Of(0x5A6474));
        canvas.Shape("M46 -64 L66 -46 L46 -26 Z", Iron);
        canvas.Fill(SKRect.Create(-28, -60, 66, 7), 3, SKColors.White.WithAlpha(140));
        canvas.Restore();
    }

    static void TuningFork(SKCanvas canvas)
    {
        // The same line twice: 19 wide in dark and then 13 in bronze, which leaves an edge of 3 on
        // either side. Both paths must be changed together.
        canvas.Stroke("M-22 -62 L-22 -8 C-22 18 22 18 22 -8 L22 -62 M0 12 L0 60", Palette.Of(0x5A3010), 19);
        canvas.Stroke("M-22 -62 L-22 -8 C-22 18 22 18 22 -8 L22 -62 M0 12 L0 60", Palette.Of(0xE8A850), 13);
        canvas.Stroke("M-25 -60 L-25 -8 M19 -60 L19 -8 M-3 18 L-3 56", Palette.Of(0xFFF0C0), 4);
        canvas.Ball(0, 62, 10, Palette.Of(0xE8A850));
        // Three arcs on either side, mirrored by the sign of side. They start at 38, 49 and 60
        // from the middle and fade from 230 over 170 to 110, like sound that dies away.
        foreach (var side in (int[])[-1, 1])
            for (var i = 0; i < 3; i++)
                canvas.Stroke(
                    $"M{side * (38 + i * 11)} {-56 + i * 3} q{side * (8 + i * 2)} {20 - i} 0 {40 - i * 3}",
                    Palette.Of(0xFFD88A).WithAlpha((byte)(230 - i * 60)),
                    4
                );
    }

    /// <summary>
    /// The bellows are tilted so that the nozzle points down to the left: its tip at -64 ends up
    /// near -57, 23, just above the fire painted at -58.
    /// </summary>
    static void Bellows(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(-6, 0);
        canvas.RotateDegrees(-24);
        canvas.Scale(0.88f);
        canvas.Shape("M-64 -6 L-34 -5 L-34 7 L-64 6 Z", Iron);
        canvas.Shape(
            "M-38 0 C-20 -40 30 -52 58 -30 L58 30 C30 52 -20 40 -38 0 Z",
            Palette.Of(0xC8603A),
            Palette.Of(0x7A2A1E),
            Palette.Of(0x3E120E)
        );
        // The folds grow with the leather, in whole numbers: at -14 a fold runs from -30 to 30, at
        // 44 from -37 to 37.
        foreach (var x in (int[])[-14, 6, 26, 44])
            canvas.Stroke(
                $"M{x} {-30 - (x + 14) / 8} q-9 {30 + (x + 14) / 8} 0 {60 + (x + 14) / 4}",
                Palette.Of(0x2E0C0A).WithAlpha(190),
                4
            );
        // The two boards are one shape, mirrored by side and opened around the hinge at -36 by
        // 19.2 degrees each. Every board saves and restores the canvas, or the second would be
        // turned on top of the first.
        foreach (var (side, turn) in (ReadOnlySpan<(int, int)>)[(-1, -12), (1, 12)])
        {
            canvas.Save();
            canvas.Translate(-36, 0);
            canvas.RotateDegrees(turn * 1.6f);
            canvas.Shape(
                $"M0 {side * 4} C30 {side * 26} 70 {side * 26} 92 {side * 12} L116 {side * 10} L116 {side * 2} L92 0 L0 {side * -4} Z",
                Palette.Of(0xF0C080),
                Palette.Of(0x9A6430)
            );
            canvas.Restore();
        }

        canvas.Restore();
        // After the restore, so that the flames rise straight up instead of leaning with the
        // bellows. The coals come last and cover their foot.
        canvas.Fire(-58, 56, 34, 40, 5);
        canvas.Shape(
            "M-80 59 L-76 50 L-68 53 L-61 48 L-53 53 L-45 49 L-37 52 L-33 60 C-42 66 -72 66 -80 59 Z",
            Palette.Of(0xFF9A3A),
            Palette.Of(0x6A2A1A),
            Palette.Of(0x2E1210)
        );
    }

    /// <summary>Still hot at its foot.</summary>
    static void Cast(SKCanvas canvas, char letter)
    {
        canvas.Card(letter, Palette.Of(0xFFE0A8), Palette.Of(0xA86A30), Palette.Of(0x5A3010));
        using var path = Painting.Letter(letter);
        canvas.Save();
        // The outline of the letter becomes the clip, which keeps the glow off the card around it.
        // Only a restore lifts it again.
        canvas.ClipPath(path, antialias: true);
        // As far down as the tail of the Q.
        var heat = Palette.Of(0xFFD060);
        // It begins with no opacity at 14, so the heat shows no upper edge, and gets denser
        // towards the foot.
        canvas.FillDown(SKRect.Create(-70, 14, 140, 60), 0, Palette.Of(0xFFB03A).WithAlpha(0), heat.WithAlpha(150), heat.WithAlpha(220));
        canvas.Restore();
    }
}
