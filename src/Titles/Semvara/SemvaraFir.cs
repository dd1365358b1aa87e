/*
 * Draws fir decorations on a Skia canvas: a round wreath, a ribbon bow and a branch along a given
 * SVG path. Wreath and branch lay needles in shared greens first and then put baubles over them
 * through one helper, so the order of drawing decides what covers what. The random sources have
 * fixed seeds, which keeps the needles from being reseeded differently at each call.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What is hung up and wound of fir branches, with baubles in it.</summary>
static class SemvaraFir
{
    static readonly SKColor[] Greens = [Palette.Of(0x0E3E2A), Palette.Of(0x1E6A44), Palette.Of(0x3A9A5E), Palette.Of(0x7ACC8A)];

    /// <param name="thick">From the inner to the outer edge.</param>
    public static void Wreath(SKCanvas canvas, float x, float y, float radius, float thick)
    {
        var chance = new Random(7);
        // Each number shifts a ring by that share of the thickness: at 50 they lie 13 inside, 12
        // outside and on the radius itself. The middle one comes last and overlaps both others.
        foreach (var ring in (ReadOnlySpan<float>)[-0.26f, 0.24f, 0])
        {
            using var builder = new SKPathBuilder();
            builder.AddCircle(x, y, radius + ring * thick);
            using var way = builder.Detach();
            canvas.Needles(chance, way, thick * 0.52f, Greens);
        }

        for (var i = 0; i < 9; i++)
        {
            // The half step keeps the very top free: the first bauble sits 20 degrees clockwise
            // from it, the fifth at 180, the bottom.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 9);
            Bauble(canvas, x + sin * radius, y - cos * radius, thick * 0.2f, i % 3 == 1 ? 0xFFC83Au : 0xE83A48u);
        }
    }

    public static void Bow(SKCanvas canvas, float x, float y, float size) => canvas.Thing(x, y, size, 0, SemvaraSymbols.Ink, static c =>
        {
            c.Shape(
                "M-6 2 L-26 54 L-10 45 L2 10 Z M6 2 L26 54 L10 45 L-2 10 Z M0 0 C-14 -26 -42 -28 -46 -12 C-50 8 -42 26 -28 22 C-14 18 -6 8 0 0 Z M0 0 C14 -26 42 -28 46 -12 C50 8 42 26 28 22 C14 18 6 8 0 0 Z",
                Palette.Of(0xFF6A74),
                Palette.Of(0xD82A3A),
                Palette.Of(0xA81828)
            );
            c.Ball(0, 0, 11, Palette.Of(0xE83A48));
        });

    /// <summary>A branch along that way, with baubles on threads.</summary>
    public static void Branch(SKCanvas canvas, string way, float needle, ReadOnlySpan<(float X, float Y, float Thread, uint Color)> baubles)
    {
        using var path = SKPath.ParseSvgPathData(way);
        canvas.StrokePath(path, Palette.Of(0x4A2E1C), needle * 0.2f);
        canvas.Needles(new Random(5), path, needle, Greens);
        foreach (var (x, y, thread, color) in baubles)
        {
            // The thread ends 0.4 needles above the centre, inside the ball's 0.44, so the bauble
            // drawn next hides its end. Invariant formatting keeps decimal commas out of the path
            // data.
            canvas.Stroke(FormattableString.Invariant($"M{x} {y - thread} V{y - needle * 0.4f}"), Palette.Of(0xFFE8B0), 1.8f);
            Bauble(canvas, x, y, needle * 0.44f, color);
        }
    }

    static void Bauble(SKCanvas canvas, float x, float y, float radius, uint color)
    {
        // The cap's lower edge is 0.8 radii above the centre, so the ball has to follow to cover
        // it.
        canvas.FillDown(
            SKRect.Create(x - radius * 0.3f, y - radius * 1.3f, radius * 0.6f, radius * 0.5f),
            radius * 0.1f,
            Palette.Of(0xFFF0B0),
            Palette.Of(0xA87820)
        );
        canvas.Ball(x, y, radius, Palette.Of(color));
    }
}
