using SkiaSharp;

namespace SlotModule;

/// <summary>Arms, legs and whatever else is as round as a tube. They make whole figures of busts.</summary>
static class Limbs
{
    /// <summary>A tube along a line, with light from above and from one side, and a cool shade on the other.</summary>
    /// <param name="light">From where: -1 is the left, 1 the right.</param>
    public static void Limb(this SKCanvas canvas, string line, float width, SKColor color, float light = -1)
    {
        using var path = SKPath.ParseSvgPathData(line);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * 0.06f);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        (paint.Color, paint.StrokeWidth) = (Shade(color), width);
        canvas.DrawPath(path, paint);
        canvas.Save();
        canvas.Translate(light * width * 0.09f, -width * 0.08f);
        (paint.Color, paint.StrokeWidth, paint.MaskFilter) = (color, width * 0.68f, soft);
        canvas.DrawPath(path, paint);
        canvas.Translate(light * width * 0.11f, -width * 0.08f);
        (paint.Color, paint.StrokeWidth) = (color.Lighter(0.35f), width * 0.2f);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <summary>How a colour looks where the light doesn't reach it: darker, and a little bluer.</summary>
    public static SKColor Shade(SKColor color) =>
        new((byte)(color.Red * 0.62f), (byte)(color.Green * 0.65f), (byte)(color.Blue * 0.78f), color.Alpha);

    /// <summary>
    /// What gets thinner on its way: a branch, a trunk, an animal's leg. It bends softly through all points, and each says how
    /// wide it is there.
    /// </summary>
    public static SKPath Taper(params ReadOnlySpan<(float X, float Y, float Width)> points)
    {
        const int steps = 8;
        var count = (points.Length - 1) * steps + 1;
        Span<Vector3> line = stackalloc Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var (from, share) = (
                Math.Min(i / steps, points.Length - 2),
                (i - Math.Min(i / steps, points.Length - 2) * steps) / (float)steps
            );
            Vector3 before = At(points, from - 1),
                first = At(points, from),
                second = At(points, from + 1),
                after = At(points, from + 2);
            line[i] =
                0.5f
                * (
                    2 * first
                    + (second - before) * share
                    + (2 * before - 5 * first + 4 * second - after) * share * share
                    + (3 * (first - second) + after - before) * share * share * share
                );
        }

        using var builder = new SKPathBuilder();
        builder.MoveTo(Edge(line, 0, 1));
        for (var i = 1; i < count; i++)
            builder.LineTo(Edge(line, i, 1));
        Round(builder, line, count - 1, -1);
        for (var i = count - 2; i >= 0; i--)
            builder.LineTo(Edge(line, i, -1));
        Round(builder, line, 0, 1);
        builder.Close();
        return builder.Detach();

        static SKPoint Edge(Span<Vector3> line, int place, int side)
        {
            var way = line[Math.Min(place + 1, line.Length - 1)] - line[Math.Max(place - 1, 0)];
            var away = Vector2.Normalize(new Vector2(-way.Y, way.X)) * (side * line[place].Z / 2);
            return new(line[place].X + away.X, line[place].Y + away.Y);
        }

        static void Round(SKPathBuilder builder, Span<Vector3> line, int place, int side)
        {
            var radius = line[place].Z / 2;
            builder.ArcTo(new SKPoint(radius, radius), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, Edge(line, place, side));
        }

        static Vector3 At(ReadOnlySpan<(float X, float Y, float Width)> points, int place)
        {
            var (x, y, width) = points[Math.Clamp(place, 0, points.Length - 1)];
            return new(x, y, width);
        }
    }

    public static void Taper(this SKCanvas canvas, SKColor color, params ReadOnlySpan<(float X, float Y, float Width)> points)
    {
        using var path = Taper(points);
        canvas.FillPath(path, color, color);
    }
}
