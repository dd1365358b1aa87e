using SkiaSharp;

/// <summary>Painting along outlines: for things and creatures that no picture character stands for.</summary>
public static class Shapes
{
    /// <summary>Where things stand around a rectangle, clockwise from its upper left; its middle is (0, 0).</summary>
    /// <param name="across">Things above, and as many below.</param>
    /// <param name="down">Things at each side between them.</param>
    public static Vector2 OnFrame(int place, int across, int down, Vector2 step)
    {
        var corner = new Vector2(across - 1, down + 1) / 2;
        return step
            * (
                place < across ? new Vector2(place - corner.X, corner.Y)
                : place < across + down ? new Vector2(corner.X, corner.Y - (place - across + 1))
                : place < 2 * across + down ? new Vector2(corner.X - (place - across - down), -corner.Y)
                : new Vector2(-corner.X, place - 2 * across - down + 1 - corner.Y)
            );
    }

    /// <summary>Fills an outline; the colours run from its top to its foot.</summary>
    public static void FillPath(this SKCanvas canvas, SKPath path, params SKColor[] colors)
    {
        using var shader = Brushes.Downward(path.Bounds, colors);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            IsDither = true,
        };
        canvas.DrawPath(path, paint);
    }

    public static void StrokePath(this SKCanvas canvas, SKPath path, SKColor color, float width)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            Color = color,
        };
        canvas.DrawPath(path, paint);
    }

    /// <summary>Paints the right half, and once more as the left one.</summary>
    public static void Twice(this SKCanvas canvas, Action<SKCanvas> half)
    {
        half(canvas);
        canvas.Save();
        canvas.Scale(-1, 1);
        half(canvas);
        canvas.Restore();
    }

    /// <summary>An edge is being painted, and light has none.</summary>
    [field: ThreadStatic]
    public static bool IsRim { get; private set; }

    /// <summary>A thick edge around whatever is painted, but not around light.</summary>
    /// <param name="reach">So far from the middle may it be painted.</param>
    public static void Rim(this SKCanvas canvas, SKColor color, Action<SKCanvas> paint, float width = 3, float reach = 100)
    {
        // A blurred copy, cut off where it has grown faint, is the same shape a little larger.
        using var blur = SKImageFilter.CreateBlur(width / 1.2f, width / 1.2f);
        using var cut = SKColorFilter.CreateColorMatrix([
            0,
            0,
            0,
            0,
            color.Red / 255f,
            0,
            0,
            0,
            0,
            color.Green / 255f,
            0,
            0,
            0,
            0,
            color.Blue / 255f,
            0,
            0,
            0,
            13,
            -1,
        ]);
        using var filter = SKImageFilter.CreateColorFilter(cut, blur);
        using var layer = new SKPaint { ImageFilter = filter };
        canvas.SaveLayer(SKRect.Create(-reach, -reach, 2 * reach, 2 * reach), layer);
        var wasRim = IsRim;
        IsRim = true;
        try
        {
            paint(canvas);
        }
        finally
        {
            IsRim = wasRim;
        }

        canvas.Restore();
    }

    /// <summary>A shape given by its outline, as SVG writes it. The colours run from its top to its foot.</summary>
    public static void Shape(this SKCanvas canvas, string outline, params SKColor[] colors)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        canvas.FillPath(path, colors);
    }

    public static void Stroke(this SKCanvas canvas, string outline, SKColor color, float width)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        canvas.StrokePath(path, color, width);
    }

    public static void Ball(this SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(x - radius * 0.35f, y - radius * 0.4f),
            radius * 1.5f,
            [color.Lighter(0.75f), color, color.Darker(0.45f)],
            [0, 0.4f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>A tube of light.</summary>
    public static void Neon(this SKCanvas canvas, SKPath path, SKColor color, float width)
    {
        using var wide = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * 2.4f);
        using var near = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * 0.7f);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        (paint.Color, paint.StrokeWidth, paint.MaskFilter) = (color.WithAlpha(150), width * 3, wide);
        canvas.DrawPath(path, paint);
        (paint.Color, paint.StrokeWidth, paint.MaskFilter) = (color, width * 1.5f, near);
        canvas.DrawPath(path, paint);
        (paint.Color, paint.StrokeWidth, paint.MaskFilter) = (color.Lighter(0.75f), width * 0.7f, null);
        canvas.DrawPath(path, paint);
    }

    public static void Neon(this SKCanvas canvas, string outline, SKColor color, float width)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        canvas.Neon(path, color, width);
    }

    public static void NeonText(this SKCanvas canvas, string text, float x, float y, float size, SKColor color, float width)
    {
        using var font = new SKFont(Fonts.Face(FontRole.Display), size);
        using var path = font.GetTextPath(text, new SKPoint(x - font.MeasureText(text) / 2, y));
        canvas.Neon(path, color, width);
    }

    /// <summary>Something that stands or lies in a background.</summary>
    public static void Thing(
        this SKCanvas canvas,
        float x,
        float y,
        float size,
        float turn,
        SKColor rim,
        Action<SKCanvas> paint,
        float reach = 100
    )
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.Rim(rim, paint, reach: reach);
        paint(canvas);
        canvas.Restore();
    }
}
