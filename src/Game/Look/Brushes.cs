/*
 * Extension methods that draw filled, stroked, blurred and lettered shapes on a Skia canvas, and
 * two that shade a colour. The simple strokes Fill, Line and Downward carry the richer ones:
 * GoldEdge, Shine and the large letters are put together from them. Nothing is kept between calls;
 * each stroke makes its paints, shaders and fonts and disposes of them before it returns. Only the
 * shader from Downward outlives its call, and its caller has to dispose of it. Coordinates follow
 * the canvas, with y growing downward, and text is placed by its baseline.
 */
using SkiaSharp;

/// <summary>The strokes that every picture of the kit is made of. They draw into a picture once, never into a frame.</summary>
public static class Brushes
{
    /// <summary>
    /// Only the height of the area matters, as the gradient runs straight down its left edge. The
    /// colours are spread evenly, and Clamp carries the first and the last on beyond the ends.
    /// </summary>
    public static SKShader Downward(SKRect area, params SKColor[] colors) =>
        SKShader.CreateLinearGradient(
            new SKPoint(area.Left, area.Top),
            new SKPoint(area.Left, area.Bottom),
            colors,
            SKShaderTileMode.Clamp
        );

    public static void Fill(this SKCanvas canvas, SKRect area, float rounding, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawRoundRect(area, rounding, rounding, paint);
    }

    /// <summary>
    /// Dithering breaks up the bands that a slow change of colour would otherwise show.
    /// </summary>
    public static void FillDown(this SKCanvas canvas, SKRect area, float rounding, params SKColor[] colors)
    {
        using var shader = Downward(area, colors);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            IsDither = true,
        };
        canvas.DrawRoundRect(area, rounding, rounding, paint);
    }

    /// <summary>
    /// The stroke is centred on the outline, so half its width lies outside the area. Callers that
    /// must stay within a picture have to draw the area in by that much.
    /// </summary>
    public static void Line(this SKCanvas canvas, SKRect area, float rounding, SKColor color, float width)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            Color = color,
        };
        canvas.DrawRoundRect(area, rounding, rounding, paint);
    }

    public static void Glow(this SKCanvas canvas, SKRect area, float rounding, SKColor color, float softness)
    {
        // While Shapes.IsRim holds, no glow is laid at all; LineGlow has no such condition.
        if (Shapes.IsRim)
            return;
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = color,
            MaskFilter = blur,
        };
        canvas.DrawRoundRect(area, rounding, rounding, paint);
    }

    /// <summary>Light along an outline.</summary>
    public static void LineGlow(this SKCanvas canvas, SKRect area, float rounding, SKColor color, float width, float softness)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            Color = color,
            MaskFilter = blur,
        };
        canvas.DrawRoundRect(area, rounding, rounding, paint);
    }

    /// <summary>A raised golden edge, centred on the outline of the area.</summary>
    public static void GoldEdge(this SKCanvas canvas, SKRect area, float rounding, float width)
    {
        using (var shader = Downward(area, Palette.PaleGold, Palette.Gold, Palette.DeepGold, Palette.Gold, Palette.PaleGold))
        using (
            var paint = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = width,
                Shader = shader,
            }
        )
            canvas.DrawRoundRect(area, rounding, rounding, paint);
        var dark = Palette.Of(0x4A2C05);
        // Two thin dark lines follow the outer and inner rims of the gold, with the rounding moved
        // along to keep the curves parallel. With width 6 and rounding 10 they have roundings 13
        // and 7. The inner one stops at 0, since a wide edge on a sharp corner would make it
        // negative.
        canvas.Line(SKRect.Inflate(area, width / 2, width / 2), rounding + width / 2, dark, 1.5f);
        canvas.Line(SKRect.Inflate(area, -width / 2, -width / 2), Math.Max(0, rounding - width / 2), dark, 1.5f);
    }

    /// <summary>The bright upper half that makes a surface look like glass.</summary>
    public static void Shine(this SKCanvas canvas, SKRect area, float inset, byte strength = 45)
    {
        // The strip ends at the middle of the area. With height 40 and inset 5 it runs from 4 to
        // 20 and is 16 high, which gives a rounding of 10. That is more than half its height, and
        // Skia scales such a rounding down to fit, so a wide strip gets fully round ends.
        var top = new SKRect(area.Left + inset, area.Top + inset * 0.8f, area.Right - inset, area.MidY);
        canvas.Fill(top, top.Height / 1.6f, SKColors.White.WithAlpha(strength));
    }

    /// <summary>A picture character, centred on a point and as tall as its size.</summary>
    public static void Emoji(this SKCanvas canvas, string character, float x, float y, float size)
    {
        character = Fonts.Drawable(character, Fonts.EmojiFace);
        using var font = new SKFont(Fonts.EmojiFace, size);
        // The box is measured from the drawing origin. Taking off its middle centres the visible
        // ink, not the advance width: if the box runs from 2 to 42, its middle is 22, and a
        // picture meant for x = 100 is drawn from 78.
        font.MeasureText(character, out var box);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.DrawText(character, x - box.MidX, y - box.MidY, SKTextAlign.Left, font, paint);
    }

    /// <summary>Large golden letters with a dark edge, on a line and around a middle.</summary>
    public static void GoldText(this SKCanvas canvas, string text, float x, float y, float size) =>
        canvas.LargeText(text, x, y, size, Palette.Ink, Palette.PaleGold, Palette.Gold, Palette.Of(0xF08A10));

    /// <summary>Large letters with a thick edge, on a line and around a middle. The colours run from top to foot.</summary>
    public static void LargeText(this SKCanvas canvas, string text, float x, float y, float size, SKColor edge, params SKColor[] colors)
    {
        // Without this, taking the last character for the choice of font would throw on an empty
        // text.
        if (text.Length == 0)
            return;
        // A Chinese word has another face; what ends a multiplier is a digit.
        using var font = new SKFont(Fonts.For(text[^1], FontRole.Display), size);
        var left = x - font.MeasureText(text) / 2;
        using var outline = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = size * 0.14f,
            StrokeJoin = SKStrokeJoin.Round,
            Color = edge,
        };
        // The edge goes first, and the letters then cover the inner half of its stroke. At size
        // 100 the stroke is 14 wide, so 7 shows around the letters; drawn 3 lower, it leaves about
        // 10 below and 4 above.
        canvas.DrawText(text, left, y + size * 0.03f, SKTextAlign.Left, font, outline);
        // Only top and bottom count for the gradient, so a width of 1 will do. It runs from 0.72
        // of the size above the baseline down to the baseline, and what hangs lower keeps the last
        // colour.
        using var shader = Downward(new SKRect(0, y - size * 0.72f, 1, y), colors);
        using var fill = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawText(text, left, y, SKTextAlign.Left, font, fill);
    }

    /// <summary>That size, or a smaller one in which these large letters, with their edge, are no wider than that.</summary>
    public static float SizeWithin(float width, string text, float size)
    {
        if (text.Length == 0)
            return size;
        using var font = new SKFont(Fonts.For(text[^1], FontRole.Display), size);
        // Letters and edge both grow in step with the size, so one division finds it. At size 50,
        // letters of 393 and an edge of 7 make 400; for a width of 300 the result is 37.5. A text
        // that fits already keeps its size.
        return Math.Min(size, size * width / (font.MeasureText(text) + size * 0.14f));
    }

    /// <summary>Rays of light from a point.</summary>
    /// <param name="fades">They get lost on their way, as in a wide sky.</param>
    public static void Rays(this SKCanvas canvas, float x, float y, int count, float reach, float spread, SKColor color, bool fades = false)
    {
        using var shader = fades
            ? SKShader.CreateRadialGradient(new SKPoint(x, y), reach, [color, color.WithAlpha(0)], SKShaderTileMode.Clamp)
            : null;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = color,
            Shader = shader,
        };
        using var builder = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            // Each ray is a triangle from the centre, and spread is half its opening in radians.
            // Twelve rays stand 30 degrees apart and would touch at a spread of 15 degrees.
            var angle = i * MathF.Tau / count;
            builder.MoveTo(x, y);
            builder.LineTo(x + reach * MathF.Cos(angle - spread), y + reach * MathF.Sin(angle - spread));
            builder.LineTo(x + reach * MathF.Cos(angle + spread), y + reach * MathF.Sin(angle + spread));
            builder.Close();
        }

        using var path = builder.Detach();
        // All rays are one path, so a translucent colour is laid only once where they meet.
        canvas.DrawPath(path, paint);
    }

    /// <summary>A star with its first point up.</summary>
    public static void Star(this SKCanvas canvas, float x, float y, int points, float outer, float inner, SKColor color)
    {
        using var builder = new SKPathBuilder();
        for (var i = 0; i < points * 2; i++)
        {
            // Corners alternate between the outer and inner reach. Five points make ten corners,
            // 36 degrees apart; sine for x and minus cosine for y start at the top and go
            // clockwise.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
            var reach = i % 2 == 0 ? outer : inner;
            if (i == 0)
                builder.MoveTo(x, y - outer);
            else
                builder.LineTo(x + reach * sin, y - reach * cos);
        }

        builder.Close();
        using var path = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// The share is what remains of each channel, from 0 for black to 1 for no change: 200 at 0.8
    /// gives 160. Alpha is kept.
    /// </summary>
    public static SKColor Darker(this SKColor color, float share) =>
        new((byte)(color.Red * share), (byte)(color.Green * share), (byte)(color.Blue * share), color.Alpha);

    /// <summary>
    /// The share is how far each channel moves towards 255: 200 at 0.5 gives 227, as the cast drops
    /// the fraction. At 1 the colour is white, with its alpha kept.
    /// </summary>
    public static SKColor Lighter(this SKColor color, float share) =>
        new(
            (byte)(color.Red + (255 - color.Red) * share),
            (byte)(color.Green + (255 - color.Green) * share),
            (byte)(color.Blue + (255 - color.Blue) * share),
            color.Alpha
        );
}
