using SkiaSharp;

namespace SlotModule;

/// <summary>Leaves, as many as a tree needs: all that have one colour are painted at once.</summary>
static class Foliage
{
    const int Tones = 3;

    /// <summary>A stem that hangs or reaches from one point to another, with leaves on both sides that get smaller towards its tip.</summary>
    /// <param name="bend">So far does its middle lie beside the straight way.</param>
    /// <param name="leaf">How long the first of them is.</param>
    /// <param name="spread">How far they stand off the stem, in degrees.</param>
    /// <param name="colors">Of the leaves, from where it begins to its tip.</param>
    public static void Strand(
        this SKCanvas canvas,
        Random chance,
        Vector2 from,
        Vector2 to,
        float bend,
        float leaf,
        float spread,
        SKColor stem,
        params ReadOnlySpan<SKColor> colors
    )
    {
        var (way, length) = (to - from, Vector2.Distance(from, to));
        var middle = (from + to) / 2 + new Vector2(-way.Y, way.X) * (2 * bend / length);
        using (var line = new SKPathBuilder())
        {
            line.MoveTo((SKPoint)from);
            line.QuadTo((SKPoint)middle, (SKPoint)to);
            using var path = line.Detach();
            canvas.StrokePath(path, stem, MathF.Max(1.2f, leaf * 0.11f));
        }

        // The half of a leaf that is turned to the light is brighter.
        SKPathBuilder[] halves = [.. Enumerable.Range(0, Tones * 2).Select(static _ => new SKPathBuilder())];
        var count = Math.Max(3, (int)(length / (leaf * 0.42f)));
        for (var i = 0; i <= count; i++)
        {
            var share = (i + chance.NextSingle() * 0.5f) / (count + 0.5f);
            var size = leaf * (1 - share * 0.45f) * (0.8f + chance.NextSingle() * 0.4f);
            var at = Vector2.Lerp(Vector2.Lerp(from, middle, share), Vector2.Lerp(middle, to, share), share);
            var along = Vector2.Lerp(middle - from, to - middle, share);
            var side = i == count ? 0 : i % 2 * 2 - 1;
            var angle = MathF.Atan2(along.Y, along.X) + side * (spread + chance.Next(-9, 10)) * MathF.PI / 180;
            var tone = Math.Min((int)(share * Tones), Tones - 1) * 2;
            Leaf(halves[tone], halves[tone + 1], at, angle, size);
        }

        for (var i = 0; i < halves.Length; i++)
        {
            var color = colors[Math.Min(i / 2 * colors.Length / Tones, colors.Length - 1)];
            using var path = halves[i].Detach();
            canvas.FillPath(path, i % 2 == 0 ? color : color.Lighter(0.2f));
            halves[i].Dispose();
        }
    }

    /// <summary>Fir needles all along a way, the dark ones below.</summary>
    /// <param name="colors">From the darkest to the lightest.</param>
    public static void Needles(this SKCanvas canvas, Random chance, SKPath way, float length, params ReadOnlySpan<SKColor> colors)
    {
        using var measure = new SKPathMeasure(way);
        for (var tone = 0; tone < colors.Length; tone++)
        {
            using var builder = new SKPathBuilder();
            var size = length * (1 - tone * 0.22f);
            for (var at = 0f; at < measure.Length; at += length * 0.09f)
            {
                if (!measure.GetPositionAndTangent(at, out var place, out var along))
                    continue;
                var side = chance.Next(2) * 2 - 1;
                var angle = MathF.Atan2(along.Y, along.X) + side * (18 + chance.Next(50)) * MathF.PI / 180;
                var reach = size * (0.7f + chance.NextSingle() * 0.4f);
                builder.MoveTo(place);
                builder.LineTo(place.X + reach * MathF.Cos(angle), place.Y + reach * MathF.Sin(angle) - tone * length * 0.06f);
            }

            using var path = builder.Detach();
            canvas.StrokePath(path, colors[tone], MathF.Max(1.2f, length * 0.085f));
        }
    }

    /// <summary>Broken earth, about 140 wide: for what grows out of the ground, or digs itself out.</summary>
    public static void Mound(SKCanvas canvas)
    {
        canvas.Shape(
            "M-68 20 C-60 2 -46 4 -38 -8 C-28 -18 -18 -8 -8 -14 C4 -24 16 -20 24 -10 C36 -14 46 -2 52 4 C62 6 68 12 68 20 C40 26 -40 26 -68 20 Z",
            Palette.Of(0xB07A4A),
            Palette.Of(0x7A4A28),
            Palette.Of(0x4A2A18)
        );
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-40, 6, 9), (-14, 2, 12), (18, 0, 11), (42, 10, 8), (2, 14, 7)])
            canvas.Shape(
                FormattableString.Invariant($"M{x - size} {y + 3} l{size * 0.6f} {-size * 0.8f} l{size} 1 l{size * 0.4f} {size * 0.7f} Z"),
                Palette.Of(0xD0A070),
                Palette.Of(0x8A5A34)
            );
    }

    /// <summary>One leaf, pointed at both ends. Its half that is turned to the light is painted once more.</summary>
    static void Leaf(SKPathBuilder dark, SKPathBuilder light, Vector2 at, float angle, float length)
    {
        var (sin, cos) = MathF.SinCos(angle);
        var tip = Place(1, 0);
        dark.MoveTo((SKPoint)at);
        dark.CubicTo(Place(0.25f, -0.2f), Place(0.65f, -0.18f), tip);
        dark.CubicTo(Place(0.65f, 0.18f), Place(0.25f, 0.2f), (SKPoint)at);
        var (near, far) = cos > 0 ? (-0.2f, -0.18f) : (0.2f, 0.18f);
        light.MoveTo((SKPoint)at);
        light.CubicTo(Place(0.25f, near), Place(0.65f, far), tip);
        light.Close();

        SKPoint Place(float along, float across) =>
            new(at.X + length * (along * cos - across * sin), at.Y + length * (along * sin + across * cos));
    }
}
