using SkiaSharp;

namespace SlotModule;

/// <summary>Arms, legs and whatever else is as round as a tube. They make whole figures of busts.</summary>
static class Limbs
{
    /// <summary>A tube along a line, with light on the side where the light comes from.</summary>
    /// <param name="light">From where: -1 is the left, 1 the right.</param>
    public static void Limb(this SKCanvas canvas, string line, float width, SKColor color, float light = -1)
    {
        using var path = SKPath.ParseSvgPathData(line);
        canvas.StrokePath(path, color.Darker(0.7f), width);
        canvas.Save();
        canvas.Translate(light * width * 0.09f, -width * 0.07f);
        canvas.StrokePath(path, color, width * 0.76f);
        canvas.Translate(light * width * 0.11f, -width * 0.06f);
        canvas.StrokePath(path, color.Lighter(0.3f), width * 0.3f);
        canvas.Restore();
    }
}
