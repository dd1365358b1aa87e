using SkiaSharp;

namespace Zelk.Engine;

/// <summary>One font object for each face and size in use.</summary>
static class FontCache
{
    static readonly Dictionary<(SKTypeface Face, float Size), SKFont> Known = [];

    public static SKFont Get(SKTypeface face, float size)
    {
        // Fitting a text asks for odd sizes; quarters are as good to the eye and keep the cache small.
        size = MathF.Max(1, MathF.Round(size * 4) / 4);
        if (Known.TryGetValue((face, size), out var font)) return font;
        font = new SKFont(face, size) { Edging = SKFontEdging.Antialias, Subpixel = true };
        return Known[(face, size)] = font;
    }
}
