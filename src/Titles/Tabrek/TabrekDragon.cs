/*
 * Paints the great dragon as a single sprite, from back to front: rear clouds, his rim and body at
 * double size, front clouds, and the claws on top. Body draws the neck and then calls Head, each
 * in its own shifted coordinates. The colour ramps are shared by all these shapes, so changing one
 * recolours him in several places.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The dragon that leans out of his storm cloud and burns what he pleases. He breathes to the lower left.</summary>
static class TabrekDragon
{
    /// <summary>
    /// Mouth is a fixed offset from the middle of this size. With y counted upward it falls at (74,
    /// 214) of the picture, between the jaws, so it must move along when the size or the placing of
    /// the body changes.
    /// </summary>
    public static readonly Vector2 Size = new(500, 380);

    /// <summary>Where his fire comes from, from the middle of the picture.</summary>
    public static readonly Vector2 Mouth = new(-176, -24);

    static readonly SKColor[] Skin = [Palette.Of(0xFF9A4A), Palette.Of(0xE0401E), Palette.Of(0x8A1226)];

    /// <summary>
    /// The first colour is also used alone, as the end of the white in the teeth.
    /// </summary>
    static readonly SKColor[] Bone = [Palette.Of(0xFFF8E0), Palette.Of(0xD8A878)];

    static readonly SKColor[] Fire = [Palette.Of(0xFFD24A), Palette.Of(0xFF7A1E), Palette.Of(0xC8281E)];

    public static Sprite Picture => Look.Get("Tabrek great dragon", static () => new Sprite(Size.X, Size.Y, static canvas =>
            {
                Cloud(canvas, [(350, 110, 66), (412, 150, 62), (300, 130, 46), (340, 200, 80), (400, 230, 80)]);
                canvas.Save();
                canvas.Scale(2);
                // Comes after the scale and is doubled by it: the body's (0, 0) lies at (216, 176)
                // of the picture.
                canvas.Translate(108, 88);
                canvas.Rim(TabrekSymbols.Storm, Body, 1.6f);
                Body(canvas);
                canvas.Restore();
                // The neck breaks off between (396, 188) and (364, 296) of the picture; these
                // puffs come after it and cover the edge.
                Cloud(canvas, [(420, 216, 58), (404, 276, 70), (330, 284, 60), (268, 292, 46), (440, 290, 44), (360, 310, 46)]);
                foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(262, 274, 10), (352, 262, -4)])
                    canvas.Thing(x, y, 0.6f, turn, TabrekSymbols.Storm, Claw);
            }));

    /// <summary>Dark with rain, and lit by fire from below.</summary>
    static void Cloud(SKCanvas canvas, ReadOnlySpan<(float X, float Y, float Size)> puffs)
    {
        foreach (var (x, y, size) in puffs)
        {
            // The glow goes first, lower and smaller: a puff of 60 gets one of 54, set 18 lower,
            // which shows under the grey. Later puffs lie over earlier ones, so their order
            // counts.
            canvas.Puff(x, y + size * 0.3f, size * 0.9f, Palette.Of(0xC8503A), (int)x);
            canvas.Puff(x, y, size, Palette.Of(0x5A648C), (int)y);
        }
    }

    /// <summary>Neck and head, from (-100, -84) on.</summary>
    static void Body(SKCanvas canvas)
    {
        canvas.Shape("M-18 -30 L-4 -52 L6 -36 L22 -56 L32 -35 L50 -48 L54 -26 L74 -32 L72 -6 C50 -34 10 -40 -18 -24 Z", Fire);
        const string neck = "M-30 -20 C0 -44 54 -42 90 6 L74 60 C56 26 24 16 -8 26 Z";
        canvas.Shape(neck, Skin);
        canvas.Save();
        // The same outline fills the neck and clips it, so scales and folds may run past the edge.
        // The clip lasts until Restore.
        using (var path = SKPath.ParseSvgPathData(neck))
            canvas.ClipPath(path, antialias: true);
        // Columns sink with their square to follow the bend, and odd ones sit half a row lower:
        // column 3, row 0 starts at (14, 8.1). Invariant keeps the decimal point that path data
        // needs.
        for (var column = 0; column < 12; column++)
        for (var row = -5; row < 6; row++)
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{-10 + column * 8} {row * 9 + column * column * 0.4f + column % 2 * 4.5f} a4.6 4.6 0 0 1 0 9"
                ),
                Palette.Of(0xFFB070).WithAlpha(110),
                1.4f
            );
        canvas.Shape("M-12 20 C20 2 58 12 82 50 L70 64 C56 30 26 22 -8 32 Z", Palette.Of(0xFFE0A0), Palette.Of(0xE89A4A));
        for (var i = 0; i < 8; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{4 + i * 10} {10 + i * i * 0.6f} l-6 16"),
                Palette.Of(0x9A4A1E).WithAlpha(170),
                1.6f
            );
        // Ends the clip, or the head would be cut off at the outline of the neck.
        canvas.Restore();
        canvas.Save();
        canvas.Translate(-38, 0);
        Head(canvas);
        canvas.Restore();
    }

    static void Head(SKCanvas canvas)
    {
        canvas.Shape("M30 0 L58 -8 L46 6 L66 14 L46 18 L56 34 L34 28 Z", Fire);
        canvas.Shape("M14 -30 C24 -52 44 -62 66 -60 C52 -52 44 -38 38 -20 Z", Bone);
        canvas.Shape("M2 -32 C4 -50 16 -62 32 -68 C26 -54 26 -44 24 -30 Z", Bone);
        canvas.Shape("M16 10 L-50 0 L-46 32 L-8 26 Z", Palette.Of(0xFFE27A), Palette.Of(0xFFFBD0), Palette.Of(0xFF8A1E));
        // The teeth are painted before the jaw, which then covers their roots; the upper row and
        // the skull follow in the same way.
        canvas.Shape("M-42 34 l3 -11 l6 9 Z M-28 32 l2 -9 l6 7 Z M-14 28 l2 -8 l6 6 Z", SKColors.White, Bone[0]);
        canvas.Shape("M42 18 L14 14 C6 24 -10 28 -22 32 C-34 36 -44 32 -50 32 C-52 44 -36 50 -18 47 C8 45 30 40 44 30 Z", Skin);
        canvas.Shape("M-52 0 l4 13 l6 -12 Z M-38 2 l4 10 l5 -9 Z M-24 4 l4 9 l4 -8 Z M-10 6 l4 7 l4 -6 Z", SKColors.White, Bone[0]);
        canvas.Shape(
            "M42 -16 C34 -38 6 -44 -10 -30 C-24 -28 -34 -34 -46 -30 C-60 -26 -66 -10 -56 0 C-44 6 -20 2 -4 8 L18 16 L42 22 C46 8 46 -4 42 -16 Z",
            Skin
        );
        canvas.Stroke("M-54 -4 C-38 -1 -20 -4 0 4", Palette.Of(0x7A0E26).WithAlpha(150), 1.6f);
        canvas.Shape("M-54 -18 c4 -6 11 -4 10 1 c-3 4 -8 3 -10 -1 Z", Palette.Of(0x4A0818));
        canvas.Shape("M-10 -16 C-2 -28 14 -28 20 -16 C12 -8 -2 -8 -10 -16 Z", Palette.Of(0xFFFCC0), Palette.Of(0xFFC02E));
        canvas.Fill(SKRect.Create(2, -24, 4, 14), 2, TabrekSymbols.Storm);
        // Comes last, so that the brow lies over the top of the eye and its pupil.
        canvas.Shape("M-16 -18 C-10 -34 14 -38 26 -22 C12 -28 0 -26 -16 -18 Z", Palette.Of(0x8A1226), Palette.Of(0x5A0A1E));
    }

    static void Claw(SKCanvas canvas)
    {
        canvas.Shape("M-36 -70 C-10 -86 34 -74 40 -40 C44 -14 30 4 0 6 C-30 6 -46 -10 -44 -34 C-44 -50 -42 -62 -36 -70 Z", Skin);
        // The toes stand 28 apart and are 29 wide, so they overlap by 1 and leave no gap.
        foreach (var x in (float[])[-32, -4, 24])
        {
            canvas.FillDown(SKRect.Create(x - 14, -26, 29, 46), 14, Skin);
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - 9} 10 C{x - 4} 4 {x + 6} 4 {x + 10} 10 C{x + 8} 30 {x} 42 {x - 10} 48 C{x - 4} 34 {x - 8} 22 {x - 9} 10 Z"
                ),
                Bone
            );
        }
    }
}
