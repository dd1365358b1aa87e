/*
 * Paints the flamingo picture that fills one reel or spans several. Picture sets the size and then
 * works from back to front: lake and sun, birds, reeds, and the gold edge over all. Bird places,
 * mirrors and scales a single drawing, which Paint makes around its own origin. Nothing is kept
 * between calls, and the random numbers have fixed seeds, so the same reel count gives the same
 * picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Flamingos in the shallow water at sunrise, for one reel or for several side by side.</summary>
static class KevranoFlock
{
    const float Height = 450,
        Shore = 322;

    static readonly SKColor Shaded = Palette.Of(0xC82A58),
        Legs = Palette.Of(0xE04A6E);

    /// <summary>
    /// The width fits reels of 162 with gaps of 4: one gives 162, two 328, three 494. The count is
    /// part of the key because both size and birds depend on it.
    /// </summary>
    public static Sprite Picture(int reels) => Look.Get($"Kevrano flock {reels}", () => new Sprite(reels * 166 - 4, Height, canvas =>
            {
                var area = SKRect.Create(reels * 166 - 4, Height);
                canvas.ClipRect(area); // reeds lean in from beside it
                Lake(canvas, area);
                if (reels == 1)
                    Bird(canvas, area.MidX - 6, 404, 0.72f, 0.92f);
                else
                    foreach (var side in (int[])[-1, 1]) // they put their heads together
                    {
                        var size = reels == 2 ? 0.78f : 1.08f;
                        // The minus turns the right bird round to face the left one. Each stands
                        // 97 of its own units from the middle, about where its beak ends, so the
                        // beaks meet there at either size.
                        Bird(canvas, area.MidX + side * 97 * size, 412, -side * size, reels == 2 ? 0.96f : size);
                    }

                Reeds(canvas, area, reels);
                canvas.GoldEdge(SKRect.Create(3, 3, area.Width - 6, Height - 6), 9, 6);
            }));

    static void Lake(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 10, Palette.Of(0xF0608A), Palette.Of(0xFF9A5A), Palette.Of(0xFFE08A), Palette.Of(0xFFE08A));
        // Rays, glow and disc share the centre 214: 86 + 128 for the glow, 98 + 116 for the disc.
        // A change to one has to be made to all three.
        canvas.Rays(area.MidX, 214, 24, 560, 0.06f, SKColors.White.WithAlpha(60));
        canvas.Glow(SKRect.Create(area.MidX - 128, 86, 256, 256), 128, Palette.Of(0xFFF4B0).WithAlpha(200), 22);
        canvas.FillDown(
            SKRect.Create(area.MidX - 116, 98, 232, 232),
            116,
            Palette.Of(0xFFFFF0),
            Palette.Of(0xFFE68A),
            Palette.Of(0xFFB84A)
        );
        // These far birds lie 166 to 214 from the middle. A picture of two reels reaches only 164
        // to each side, so they are left out there and first appear at three.
        foreach (
            var (x, y, size) in area.Width < 460
                ? []
                : (ReadOnlySpan<(float, float, float)>)[(-196, 70, 13), (-166, 54, 11), (-214, 44, 10), (186, 62, 12), (210, 46, 10)]
        )
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{area.MidX + x - size} {y - size * 0.4f} q{size * 0.6f} {-size * 0.3f} {size} {size * 0.5f} q{size * 0.5f} {-size * 0.8f} {size} {-size * 0.6f}"
                ),
                Palette.Of(0x8A1E4A),
                2.6f
            );
        // Comes after the sun, whose disc ends at 330, so the water from 322 down hides its lowest
        // 8.
        canvas.FillDown(
            SKRect.Create(0, Shore, area.Width, Height - Shore),
            0,
            Palette.Of(0xFFC08A),
            Palette.Of(0xF0608A),
            Palette.Of(0x8A1E5A)
        );
        var chance = new Random(9);
        for (var i = 0; i < 34; i++)
        {
            // Despite its name, half is the full length of a glint, 16 to 75; it is halved below
            // to centre it. The last row is at 445.8, just inside the height of 450.
            var (y, half) = (Shore + 5 + i * 3.6f, 16 + chance.Next(60));
            var x = area.MidX + (chance.NextSingle() - 0.5f) * (110 + i * 9);
            // Fades from 170 to 38 towards the front. Beyond 43 glints the alpha would fall under
            // zero and wrap round to a bright value.
            canvas.Fill(SKRect.Create(x - half / 2f, y, half, 2.2f), 1.1f, Palette.Of(0xFFF6C8).WithAlpha((byte)(170 - i * 4)));
        }
    }

    /// <summary>It stands on its foot there, and looks to the right if it is not turned round.</summary>
    static void Bird(SKCanvas canvas, float x, float foot, float across, float up)
    {
        canvas.Save();
        canvas.Translate(x, foot);
        // The ripples are drawn before the scaling, so their lines stay 2 thick and are not
        // mirrored. Each ring is two half arcs, because an arc that ends where it starts draws
        // nothing.
        foreach (var (wide, alpha) in (ReadOnlySpan<(float, byte)>)[(40, 170), (66, 90)])
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{-wide * up} 2 a{wide * up} {7 * up} 0 1 0 {2 * wide * up} 0 a{wide * up} {7 * up} 0 1 0 {-2 * wide * up} 0"
                ),
                Palette.Of(0xFFF0D8).WithAlpha(alpha),
                2
            );
        canvas.Scale(across, up);
        // Paint has the foot at 180, so this lifts the drawing until the foot stands on the given
        // point. It must follow the scaling, so that the 180 shrinks or grows with the bird.
        canvas.Translate(0, -180);
        // Rim is given Paint itself, and the bird is then painted over the result. Paint must
        // therefore draw the same each time and leave the canvas state as it found it.
        canvas.Rim(KevranoSymbols.Ink, Paint, 2.4f, reach: 190);
        Paint(canvas);
        canvas.Restore();
    }

    /// <summary>Its back is in the middle, its foot 180 below.</summary>
    static void Paint(SKCanvas canvas)
    {
        // The folded leg is behind, in the darker colour, and its end at (2, 97) is hidden by the
        // knee of the standing leg at (3, 98).
        canvas.Taper(Shaded, (-14, 30, 14), (-44, 66, 8), (-8, 90, 6), (2, 97, 6));
        canvas.Taper(Legs, (2, 30, 15), (5, 92, 9), (3, 98, 11), (2, 104, 8), (3, 174, 7));
        canvas.Shape("M-4 180 L2 170 L26 178 L24 183 H-4 Z", Legs, Shaded);
        using (
            var neck = Limbs.Taper(
                (40, 8, 44),
                (58, -24, 25),
                (47, -66, 18),
                (36, -104, 16),
                (48, -136, 16),
                (72, -142, 18),
                (84, -130, 23)
            )
        )
        {
            canvas.FillPath(neck, Palette.Of(0xFF9AB0), KevranoSymbols.Pink, Palette.Of(0xF04A78));
            canvas.Save();
            // Keeps the light streak within the neck; the restore below lifts the clip again, or
            // the beak would be cut off by it.
            canvas.ClipPath(neck, antialias: true);
            canvas.Stroke("M40 0 C56 -30 38 -60 32 -98 C30 -126 46 -146 70 -148", SKColors.White.WithAlpha(120), 6);
            canvas.Restore();
        }

        canvas.Shape(
            "M78 -138 C92 -140 102 -128 100 -112 C98 -100 92 -92 86 -90 C88 -102 84 -112 74 -118 Z",
            KevranoSymbols.Cream,
            Palette.Of(0xF0B878)
        );
        canvas.Shape("M100 -114 C99 -100 92 -90 85 -86 C84 -96 86 -104 90 -110 Z", KevranoSymbols.Ink);
        canvas.Fill(SKRect.Create(76, -139, 9, 9), 4.5f, Palette.Of(0xFFE48A));
        canvas.Fill(SKRect.Create(78.5f, -136.5f, 4.5f, 4.5f), 2.2f, KevranoSymbols.Ink);

        // Painted after legs and neck, so that the body covers where they join it.
        canvas.Shape(
            "M-86 30 C-78 -22 -30 -46 18 -36 C54 -28 68 0 54 24 C38 48 -10 48 -40 38 C-56 34 -66 34 -86 30 Z",
            Palette.Of(0xFFC4D0),
            KevranoSymbols.Pink,
            Shaded
        );
        // Three rows of feathers, the longest ones below.
        foreach (
            var (row, count, length, color) in (ReadOnlySpan<(int, int, float, uint)>)
                [(2, 6, 50, 0xE83A6C), (1, 6, 38, 0xFF7094), (0, 5, 28, 0xFFA4BA)]
        )
            for (var i = 0; i < count; i++)
            {
                canvas.Save();
                canvas.Translate(24 - i * 14 + row * 2, -16 + row * 11 + i * 2.2f);
                // A feather is drawn pointing right; 152 degrees turn it to the left and down,
                // towards the tail. Each further one lies 3 degrees flatter, and the higher rows
                // come later and overlap the lower.
                canvas.RotateDegrees(152 + i * 3);
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M0 -8 C{length * 0.5f} -12 {length} -8 {length + 8} 2 C{length * 0.8f} 10 {length * 0.4f} 10 0 8 Z"
                    ),
                    Palette.Of(color),
                    Palette.Of(color).Lighter(0.35f)
                );
                canvas.Restore();
            }
    }

    /// <summary>Dark and near, at both edges.</summary>
    static void Reeds(SKCanvas canvas, SKRect area, int reels)
    {
        var chance = new Random(reels);
        foreach (var side in (int[])[0, 1])
            for (var i = 0; i < 5 + reels; i++)
            {
                // Counts inwards from either edge: 1 - 2 * side is 1 at the left and -1 at the
                // right. The first reed stands 4 outside the picture, the next 3 inside.
                var x = side * area.Width + (1 - 2 * side) * (i * 7 - 4);
                // The lean points inwards by 6 to 21. Heights are 60 to 129, less 6 for each step
                // inwards; with three reels the innermost, i = 7, is still at least 18 high.
                var (lean, high) = ((1 - 2 * side) * (6 + chance.Next(16)), 60 + chance.Next(70) - i * 6);
                canvas.Taper(
                    Palette.Of(0x6A1440),
                    (x, Height + 6, 7),
                    (x + lean * 0.3f, Height - high * 0.5f, 5),
                    (x + lean, Height - high, 1.5f)
                );
            }
    }
}
