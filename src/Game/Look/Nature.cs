using SkiaSharp;

/// <summary>What has no straight edge and yet a form of its own: rock, smoke, clouds, leaves, foam and fire.</summary>
public static class Nature
{
    /// <summary>A boulder of a few broken faces, standing on the foot of the area.</summary>
    /// <param name="sun">From where light falls on it: -1 from the left, 1 from the right.</param>
    public static void Rock(this SKCanvas canvas, SKRect area, SKColor stone, int seed, float sun = -1)
    {
        const int corners = 9;
        var chance = new Random(seed);
        Span<Vector3> rim = stackalloc Vector3[corners];
        Span<Vector3> crest = stackalloc Vector3[corners];
        var lean = (chance.NextSingle() - 0.5f) * 0.3f;
        for (var i = 0; i < corners; i++)
        {
            // From the left foot over the top to the right one, rather square than round. Heights are shares of the area's own.
            var isFoot = i is 0 or corners - 1;
            var (y, x) = MathF.SinCos(MathF.PI * (i + (isFoot ? 0 : (chance.NextSingle() - 0.5f) * 0.7f)) / (corners - 1));
            (x, y) = (-MathF.CopySign(MathF.Pow(MathF.Abs(x), 0.7f), x), MathF.Pow(MathF.Abs(y), 0.7f));
            var size = isFoot ? 1 : 0.86f + chance.NextSingle() * 0.14f;
            rim[i] = new(x * size, y * size, 0);
            // Neighbours share a corner of the crest, so that faces are of many sizes.
            crest[i] =
                i % 3 == 2
                    ? crest[i - 1]
                    : new(
                        x * (0.3f + chance.NextSingle() * 0.3f) + lean,
                        0.12f + y * (0.35f + chance.NextSingle() * 0.3f),
                        0.5f + chance.NextSingle() * 0.3f
                    );
        }

        // Below, it comes towards the viewer and is broken once more.
        var foot = new Vector3(0.2f - chance.NextSingle() * 0.4f, 0, 0.75f);
        for (var i = 0; i < corners - 1; i++)
            Face(rim[i], rim[i + 1], crest[i + 1], crest[i]);
        Face([.. crest]);
        Face(rim[0], crest[0], foot);
        Face(foot, crest[0], crest[^1]);
        Face(foot, crest[^1], rim[^1]);

        void Face(params ReadOnlySpan<Vector3> points)
        {
            // The sum over its edges tells what a face looks at, also where it is not quite flat.
            var (normal, middle) = (Vector3.Zero, Vector3.Zero);
            using var builder = new SKPathBuilder();
            for (var i = 0; i < points.Length; i++)
            {
                var size = new Vector3(area.Width / 2, area.Height, area.Height);
                normal += Vector3.Cross(points[i] * size, points[(i + 1) % points.Length] * size);
                middle += points[i] / points.Length;
                var (x, y) = (area.MidX + points[i].X * size.X, area.Bottom - points[i].Y * size.Y);
                if (i == 0)
                    builder.MoveTo(x, y);
                else
                    builder.LineTo(x, y);
            }

            builder.Close();
            normal = Vector3.Normalize(normal.Z < 0 ? -normal : normal);
            var light = Vector3.Dot(normal, Vector3.Normalize(new(sun * 0.6f, 0.9f, 0.55f))) - 0.35f - 0.5f * MathF.Max(0, 0.4f - middle.Y);
            using var path = builder.Detach();
            using var paint = new SKPaint
            {
                IsAntialias = true,
                // A little wider than it is, or the ground shines through between two.
                Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = 0.6f,
                Color = light < 0 ? stone.Darker(MathF.Max(0.42f, 1 + light * 0.85f)) : Lit(stone, light),
            };
            canvas.DrawPath(path, paint);
        }
    }

    /// <summary>Stone stays as dark as it is, and as colourful, also where light falls on it.</summary>
    static SKColor Lit(SKColor stone, float light)
    {
        return new SKColor(Channel(stone.Red), Channel(stone.Green), Channel(stone.Blue)).Lighter(light * 0.25f);

        byte Channel(byte value) => (byte)MathF.Min(255, value * (1 + light * 0.8f));
    }

    /// <summary>
    /// A billow of smoke, steam or cloud: lit from above, and thin where it begins, so that many of them melt into one.
    /// </summary>
    public static void Puff(this SKCanvas canvas, float x, float y, float radius, SKColor color, int seed)
    {
        const int lobes = 7;
        var chance = new Random(seed);
        var turn = chance.NextSingle() * MathF.Tau;
        using var builder = new SKPathBuilder();
        builder.AddCircle(x, y, radius * 0.66f);
        for (var i = 0; i < lobes; i++)
        {
            var (sin, cos) = MathF.SinCos(turn + i * MathF.Tau / lobes);
            builder.AddCircle(x + cos * radius * 0.58f, y + sin * radius * 0.5f, radius * (0.28f + chance.NextSingle() * 0.16f));
        }

        using var path = builder.Detach();
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(x - radius * 0.15f, y - radius * 0.7f),
            radius * 1.75f,
            [color.Lighter(0.6f), color.Lighter(0.2f), color.Darker(0.85f), color.Darker(0.7f).WithAlpha(0)],
            [0, 0.3f, 0.65f, 1],
            SKShaderTileMode.Clamp
        );
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, radius * 0.06f);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            MaskFilter = blur,
            IsDither = true,
        };
        canvas.DrawPath(path, paint);
    }

    /// <summary>Long banks of cloud, the nearest lowest.</summary>
    /// <param name="below">Light that reaches them from the horizon.</param>
    /// <param name="dims">How much darker the nearest are.</param>
    public static void Clouds(
        this SKCanvas canvas,
        SKRect area,
        SKColor cloud,
        int count,
        int seed,
        SKColor? below = null,
        float dims = 0.35f
    )
    {
        var chance = new Random(seed);
        canvas.Save();
        canvas.Scale(2, 1);
        for (var i = 0; i < count; i++)
        {
            var near = i / (float)count;
            var (x, y) = ((area.Left + chance.NextSingle() * area.Width) / 2, area.Top + near * area.Height + chance.Next(-20, 20));
            var size = 16 + chance.NextSingle() * 30;
            if (below is { } light && near > 0.5f) // those above them lie in their shade
                canvas.Puff(x, y + size * 0.2f, size * 0.94f, light, i);
            canvas.Puff(x, y, size, cloud.Darker(1 - near * dims), i);
        }

        canvas.Restore();
    }

    /// <summary>The crown of a leafy tree: light on top, and dark where no light gets in.</summary>
    public static void Crown(this SKCanvas canvas, float x, float y, float radius, SKColor leaf, int seed)
    {
        var (chance, leaves) = (new Random(seed), 60 + (int)(radius * 1.8f));
        using var shape = SKPath.ParseSvgPathData("M0 -1.2 C1.1 -0.6 1 0.7 0 1.2 C-1 0.7 -1.1 -0.6 0 -1.2 Z");
        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < leaves; i++)
        {
            // From the foot to the top, so that the light ones lie above the others.
            var high = 1 - 2 * i / (float)leaves;
            var wide = MathF.Sqrt(1 - high * high) * (0.86f + 0.14f * MathF.Sin(high * 9 + seed));
            var (side, size) = (
                (chance.NextSingle() * 2 - 1) * wide,
                radius * (0.15f + chance.NextSingle() * 0.09f) * MathF.Sqrt(210f / leaves)
            );
            var light = 0.5f - high * 0.42f - side * 0.16f + (chance.NextSingle() - 0.5f) * 0.3f;
            paint.Color = light < 0.5f ? leaf.Darker(0.5f + light) : leaf.Lighter((light - 0.5f) * 0.6f);
            canvas.Save();
            canvas.Translate(x + side * radius, y + high * radius * 0.84f);
            canvas.RotateDegrees(side * 70 + chance.Next(-40, 40));
            canvas.Scale(size);
            canvas.DrawPath(shape, paint);
            canvas.Restore();
        }
    }

    /// <summary>Foam along a line: lumps before each other's shade, and drops that have come loose.</summary>
    public static void Foam(this SKCanvas canvas, SKPath line, float width, SKColor foam, SKColor shade, int seed)
    {
        var chance = new Random(seed);
        using var paint = new SKPaint { IsAntialias = true };
        for (var layer = 0; layer < 3; layer++)
        {
            using var below = new SKPathBuilder();
            using var above = new SKPathBuilder();
            using var measure = new SKPathMeasure(line);
            do for (var at = width * 0.1f * layer; at <= measure.Length; at += width * 0.26f)
            {
                measure.GetPosition(at, out var place);
                // Small ones lie further out.
                var size = 0.09f + 0.2f * chance.NextSingle();
                var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
                var (x, y) = (place.X + cos * width * (0.45f - size), place.Y + sin * width * (0.45f - size));
                below.AddCircle(x, y + size * width * 0.35f, size * width);
                above.AddCircle(x, y, size * width * 0.94f);
                var far = width * (0.45f + MathF.Pow(chance.NextSingle(), 3));
                above.AddCircle(place.X + sin * far, place.Y + cos * far * 0.8f, width * (0.02f + 0.05f * chance.NextSingle()));
            }
            while (measure.NextContour());

            paint.Color = shade;
            using (var path = below.Detach())
                canvas.DrawPath(path, paint);
            paint.Color = foam;
            using (var path = above.Detach())
                canvas.DrawPath(path, paint);
        }
    }

    /// <summary>Flames that stand on a line beside each other and burn as one.</summary>
    /// <param name="reach">How far, and where to, the highest of them may blaze.</param>
    public static void Flames(this SKCanvas canvas, SKPoint from, SKPoint to, SKPoint reach, int tongues, int seed)
    {
        foreach (
            var (share, tip, foot) in (ReadOnlySpan<(float, uint, uint)>)
                [(1, 0xD8280E, 0xFF6A10), (0.74f, 0xFF7A10, 0xFFB02A), (0.46f, 0xFFD84A, 0xFFF8C0)]
        )
        {
            // The same chance for each colour: each burns within the one before.
            var chance = new Random(seed);
            var (root, along, up) = (
                new Vector2(from.X, from.Y),
                new Vector2(to.X - from.X, to.Y - from.Y) / tongues,
                new Vector2(reach.X, reach.Y)
            );
            using var builder = new SKPathBuilder();
            for (var i = 0; i < tongues; i++)
            {
                var middle = root + along * (i + 0.5f + (chance.NextSingle() - 0.5f) * 0.5f);
                var high = up * share * (i % 2 == 0 ? 0.75f + chance.NextSingle() * 0.25f : 0.4f + chance.NextSingle() * 0.3f);
                var (half, bend) = (along * (0.5f + 0.4f * share), along * (chance.NextSingle() < 0.5f ? -0.7f : 0.7f));
                builder.MoveTo(Point(middle - half));
                builder.CubicTo(
                    Point(middle - half * 1.4f + high * 0.4f),
                    Point(middle + bend + high * 0.55f),
                    Point(middle + bend * 0.3f + high)
                );
                builder.CubicTo(
                    Point(middle + half * 0.5f + bend + high * 0.55f),
                    Point(middle + half * 1.5f + high * 0.35f),
                    Point(middle + half)
                );
                builder.Close();
            }

            // Colours change with the distance from the line, also where the flames lean.
            using var path = builder.Detach();
            var away = up - along * Vector2.Dot(up, along) / along.LengthSquared();
            using var shader = SKShader.CreateLinearGradient(
                from,
                Point(root + away * share),
                [Palette.Of(foot), Palette.Of(tip)],
                SKShaderTileMode.Clamp
            );
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            canvas.DrawPath(path, paint);
        }

        static SKPoint Point(Vector2 place) => new(place.X, place.Y);
    }
}
