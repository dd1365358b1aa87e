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
}
