/*
 * Paints the reel symbols of the title as vector drawings, with the origin at the middle of the
 * cell and y growing downwards. Paint picks a drawing by its letter, and letters without a picture
 * of their own become polished shell letters. Pearl, Closed and Open are also used outside Paint,
 * for effects and the map. Both shells are put together from Half, which is moved, flattened and
 * flipped by canvas transforms. Later strokes cover earlier ones, so the order of the drawing
 * calls is part of each picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// Who dives here, and what lives on the ground. Everything is painted around the middle of its cell.
/// </summary>
static class EskovalSymbols
{
    /// <summary>
    /// Ink is also handed to the theme and to the title's own symbol pictures, so a change here
    /// reaches further than the strokes below.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x043238),
        Coral = Palette.Of(0xFF6A7E);

    /// <summary>What the inside of a shell shines in.</summary>
    public static readonly SKColor[] Nacre = [SKColors.White, Palette.Of(0xFFE0F0), Palette.Of(0xC8E8FF), Palette.Of(0xB8A8E0)];

    /// <summary>
    /// Half draws its ribs in the last colour of the array it is given, so the order matters here
    /// and in Nacre.
    /// </summary>
    static readonly SKColor[] Shell = [Palette.Of(0xC8B0D8), Palette.Of(0x7A5A94), Palette.Of(0x3E2A56)];

    /// <summary>
    /// The scales set for D, H, L and P are still on the canvas when this returns. The pearl of W
    /// is painted before its word so that the letters lie on top.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Pearl(canvas, 0, -8, 58);
                canvas.LargeText("WILD", 0, 62, 46, Ink, SKColors.White, Palette.Of(0xFFE6F0), Palette.Of(0xFF8AB0));
                break;
            case 'S':
                Closed(canvas);
                break;
            case 'D':
                canvas.Scale(0.92f);
                Girl(canvas);
                break;
            case 'H':
                canvas.Scale(0.92f);
                Octopus(canvas);
                break;
            case 'L':
                canvas.Scale(0.94f);
                Starfish(canvas);
                break;
            case 'P':
                canvas.Scale(0.92f);
                Fan(canvas);
                break;
            default:
                Polished(canvas, letter);
                break;
        }
    }

    /// <summary>
    /// The light sits up and to the left, half a radius from the centre (0.3 across, 0.4 up). The
    /// far rim is therefore 1.5 radii away, which is the reach of the gradient, and the darkest
    /// colour falls exactly there. For radius 58 the offset is 17.4 and 23.2, and the reach 87.
    /// </summary>
    public static void Pearl(SKCanvas canvas, float x, float y, float radius)
    {
        using (
            var shader = SKShader.CreateRadialGradient(
                new SKPoint(x - radius * 0.3f, y - radius * 0.4f),
                radius * 1.5f,
                [SKColors.White, Palette.Of(0xFFD8EC), Palette.Of(0xE898D0), Palette.Of(0x7A58B0)],
                [0, 0.3f, 0.68f, 1],
                SKShaderTileMode.Clamp
            )
        )
        using (var paint = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawCircle(x, y, radius, paint);
        canvas.Glow(
            SKRect.Create(x - radius * 0.55f, y - radius * 0.66f, radius * 0.5f, radius * 0.34f),
            radius * 0.17f,
            SKColors.White,
            radius * 0.06f
        );
        canvas.Glow(
            SKRect.Create(x - radius * 0.2f, y + radius * 0.45f, radius * 0.8f, radius * 0.26f),
            radius * 0.13f,
            Palette.Of(0x9AF0E0).WithAlpha(170),
            radius * 0.09f
        );
    }

    /// <summary>Half a shell with its hinge below; 140 wide.</summary>
    static void Half(SKCanvas canvas, params SKColor[] colors)
    {
        const string outline =
            "M0 34 C-14 32 -40 30 -56 14 C-74 -2 -74 -26 -60 -36 C-58 -52 -38 -60 -26 -54 C-18 -66 18 -66 26 -54 C38 -60 58 -52 60 -36 C74 -26 74 -2 56 14 C40 30 14 32 0 34 Z";
        canvas.Shape(outline, colors);
        // Five ribs fan out from just above the hinge at y 34 to the scallops of the rim.
        // Invariant formatting keeps a point as the decimal sign; a comma from the user's culture
        // would change the path data. At least one colour is needed for colors[^1].
        foreach (
            var (x, y, lean) in (ReadOnlySpan<(float, float, float)>)
                [(-56, -18, -30), (-32, -44, -14), (0, -54, 0), (32, -44, 14), (56, -18, 30)]
        )
            canvas.Stroke(
                FormattableString.Invariant($"M0 30 C{lean * 0.5f} 8 {x * 0.8f} {y * 0.5f} {x} {y}"),
                colors[^1].WithAlpha(150),
                5
            );
    }

    public static void Closed(SKCanvas canvas)
    {
        // The lower half is the same drawing upside down and flattened: y becomes (66 - y) * 0.42
        // + 14, so the hinge at 34 lands near 27 and the rim at -54 near 64. It comes first
        // because the upper half has to cover its top edge.
        canvas.Save();
        canvas.Translate(0, 14);
        canvas.Scale(1, 0.42f);
        canvas.Translate(0, 66);
        canvas.Scale(1, -1);
        Half(canvas, Shell);
        canvas.Restore();
        canvas.Save();
        canvas.Translate(0, 2);
        Half(canvas, Shell);
        canvas.Restore();
        canvas.Stroke("M-62 22 C-40 34 -24 26 0 38 C24 26 40 34 62 22", Palette.Of(0xFFF0C8), 5);
        canvas.Glow(SKRect.Create(-34, -40, 34, 18), 9, SKColors.White.WithAlpha(130), 6);
    }

    /// <summary>Wide open; what lies in it is painted between its halves.</summary>
    public static void Open(SKCanvas canvas, Action<SKCanvas>? inside = null)
    {
        // Three halves are stacked: the shining lid, the dark bowl turned over below it, and a
        // smaller shining bowl that leaves a dark rim. Their hinges meet between about y 4 and 8.
        canvas.Save();
        canvas.Translate(0, -26);
        Half(canvas, Nacre);
        canvas.Restore();
        canvas.Save();
        canvas.Translate(0, 26);
        canvas.Scale(1, -0.62f);
        Half(canvas, Shell);
        canvas.Restore();
        canvas.Save();
        canvas.Translate(0, 18);
        canvas.Scale(0.86f, -0.4f);
        Half(canvas, Nacre);
        canvas.Restore();
        // Runs after all three halves and with the transform the canvas had on entry, so its
        // painting lies over the whole shell in plain cell coordinates.
        inside?.Invoke(canvas);
    }

    public static void Girl(SKCanvas canvas)
    {
        SKColor[] hair = [Palette.Of(0x5A3A6A), Palette.Of(0x241430)],
            skin = [Palette.Of(0xFFD8B0), Palette.Of(0xE89A6A)];
        // The back of the hair comes first and the fringe only after the face, so the head sits
        // between the two.
        canvas.Shape(
            "M-34 4 C-66 12 -74 -16 -62 -34 C-70 -56 -40 -78 -18 -68 C4 -84 44 -74 50 -50 C74 -44 76 -12 58 0 C66 22 44 30 30 22 L-20 20 C-30 26 -40 18 -34 4 Z",
            hair
        );
        canvas.Shape("M-52 76 C-50 46 -24 42 -11 36 L11 36 C24 42 50 46 52 76 Z", Coral, Palette.Of(0xB82A5A));
        canvas.Shape("M-11 24 L11 24 L12 44 C6 52 -6 52 -12 44 Z", skin);
        canvas.Shape("M-33 -26 C-30 -52 30 -52 33 -26 C36 10 18 34 0 34 C-18 34 -36 10 -33 -26 Z", skin);
        canvas.Shape("M-36 -20 C-34 -62 34 -62 36 -20 C26 -40 6 -44 -10 -42 C-22 -40 -32 -32 -36 -20 Z", hair);
        canvas.Stroke("M-40 -10 L40 -10", Palette.Of(0x0A5A5E), 9);
        // Pupils and glints are shifted to the same side in both glasses, so that she looks one
        // way; a mirrored pair would squint.
        foreach (var x in (float[])[-15, 15])
        {
            canvas.FillDown(SKRect.Create(x - 16, -25, 32, 28), 12, Palette.Of(0x0E7A7E), Palette.Of(0x064A50));
            canvas.FillDown(SKRect.Create(x - 12, -21, 24, 20), 9, SKColors.White, Palette.Of(0xA8F0F4));
            canvas.Ball(x + 1, -10, 5.5f, Ink);
            canvas.Ball(x + 3, -12, 2, SKColors.White);
        }

        canvas.Shape("M-11 14 C-4 11 4 11 11 14 C7 24 -7 24 -11 14 Z", SKColors.White, Palette.Of(0xFFC8C8));
        canvas.Ball(-26, 10, 5, Palette.Of(0xFF9A8A).WithAlpha(160));
        canvas.Ball(26, 10, 5, Palette.Of(0xFF9A8A).WithAlpha(160));
        Pearl(canvas, 0, 56, 7);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(58, -66, 7), (70, -50, 4), (-68, -60, 5)])
            canvas.Ball(x, y, size, Palette.Of(0xC8FFFA));
    }

    static void Octopus(SKCanvas canvas)
    {
        SKColor[] body = [Palette.Of(0xFFB08A), Palette.Of(0xF0603A), Palette.Of(0xA0281E)];
        // Arms are stroked twice along one path, dark at 17 and lighter at 12, which leaves a dark
        // edge of 2.5 on either side. The body follows later and hides where they begin.
        canvas.Twice(c =>
        {
            c.Stroke("M8 20 C12 50 4 62 18 68 C30 72 34 60 26 56", body[2], 17);
            c.Stroke("M8 20 C12 50 4 62 18 68 C30 72 34 60 26 56", body[1], 12);
            c.Stroke("M22 14 C34 44 50 52 58 38 C64 28 54 22 50 30", body[2], 17);
            c.Stroke("M22 14 C34 44 50 52 58 38 C64 28 54 22 50 30", body[1], 12);
            c.Stroke("M28 2 C52 16 70 6 70 -12 C68 -24 56 -20 58 -10", body[2], 15);
            c.Stroke("M28 2 C52 16 70 6 70 -12 C68 -24 56 -20 58 -10", body[1], 10);
        });
        canvas.Shape("M0 -74 C42 -74 52 -38 40 -12 C46 12 34 32 0 32 C-34 32 -46 12 -40 -12 C-52 -38 -42 -74 0 -74 Z", body);
        canvas.Twice(static c =>
        {
            c.Ball(16, -8, 13, SKColors.White);
            c.Ball(14, -6, 7, Ink);
            c.Ball(12, -9, 2.5f, SKColors.White);
            c.Ball(26, -50, 4, Palette.Of(0xFFD8B8));
        });
        canvas.Ball(-4, -60, 5, Palette.Of(0xFFD8B8));
        canvas.Stroke("M-9 14 C-4 20 4 20 9 14", Ink, 4);
    }

    static void Starfish(SKCanvas canvas)
    {
        const string way =
            "M0 -72 C10 -66 12 -34 20 -26 C32 -24 64 -34 70 -22 C72 -10 42 8 36 16 C36 28 54 56 44 64 C32 70 10 44 0 42 C-10 44 -32 70 -44 64 C-54 56 -36 28 -36 16 C-42 8 -72 -10 -70 -22 C-64 -34 -32 -24 -20 -26 C-12 -34 -10 -66 0 -72 Z";
        canvas.Shape(way, Palette.Of(0xFFE88A), Palette.Of(0xFFB02E), Palette.Of(0xD86A1E));
        // Five turns of 72 degrees complete the circle. Restoring after each arm keeps the angle
        // absolute instead of adding up. The dots shrink outwards, from radius 4.6 at y -14 to 2.2
        // at y -54.
        for (var arm = 0; arm < 5; arm++)
        {
            canvas.Save();
            canvas.RotateDegrees(arm * 72);
            for (var i = 0; i < 5; i++)
                canvas.Ball(0, -14 - i * 10, 4.6f - i * 0.6f, Palette.Of(0xFFF8D0));
            canvas.Restore();
        }

        canvas.Ball(-9, 0, 5, Ink);
        canvas.Ball(9, 0, 5, Ink);
        canvas.Stroke("M-6 10 C-2 14 2 14 6 10", Ink, 3);
    }

    static void Fan(SKCanvas canvas)
    {
        canvas.Shape("M-24 68 C-16 52 16 52 24 68 Z", Palette.Of(0xE8C890), Palette.Of(0x9A7A4A));
        foreach (var (width, color) in (ReadOnlySpan<(float, SKColor)>)[(9, Palette.Of(0x8A1E5A)), (5, Palette.Of(0xFF6AA8))])
        {
            // The generator is seeded anew for both passes, so the thin bright coral follows the
            // same twigs as the wide dark one beneath. One generator for both would send the
            // bright twigs elsewhere.
            var chance = new Random(6);
            for (var i = -5; i <= 5; i++)
            {
                // Tips lie on a parabola: the middle branch ends at (0, -70), the outermost at
                // (±67.5, -15).
                var (x, y) = (i * 13.5f, -70 + i * i * 2.2f);
                canvas.Stroke(FormattableString.Invariant($"M0 58 C{i * 3} 20 {x * 0.7f} 0 {x} {y}"), color, width);
                for (var twig = 0; twig < 3; twig++)
                {
                    var share = 0.35f + twig * 0.2f;
                    var (tx, ty) = (x * share, 40 + (y - 40) * share);
                    canvas.Stroke(
                        FormattableString.Invariant($"M{tx} {ty} l{(chance.NextSingle() - 0.5f) * 34} {-14 - chance.NextSingle() * 10}"),
                        color,
                        width * 0.7f
                    );
                }
            }
        }
    }

    /// <summary>A letter cut out of a shell and polished.</summary>
    static void Polished(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        // Strokes are centred on the outline and the fill covers their inner part, so a white rim
        // of 3.5 and a darker one of 2 beyond it remain. The path is disposed here, so it must
        // belong to this call.
        canvas.StrokePath(path, Palette.Of(0x9A86B8), 11);
        canvas.StrokePath(path, SKColors.White, 7);
        canvas.FillPath(path, top.Lighter(0.35f), top, foot.Lighter(0.15f));
        canvas.Save();
        // The clip keeps the seven shimmering bands inside the letter, and Restore lifts it again.
        // The band coordinates are whole numbers, so no decimal sign can get into the path.
        canvas.ClipPath(path, antialias: true);
        for (var i = 0; i < 7; i++)
            canvas.Stroke($"M-70 {-70 + i * 22} C-30 {-90 + i * 22} 20 {-50 + i * 22} 70 {-76 + i * 22}", SKColors.White.WithAlpha(85), 5);
        canvas.Restore();
    }
}
