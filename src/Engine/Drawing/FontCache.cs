using System.Collections.Concurrent;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>One font object for each face and size in use.</summary>
static class FontCache
{
    static readonly ConcurrentDictionary<(SKTypeface Face, float Size), SKFont> Known = [];

    public static SKFont Get(SKTypeface face, float size)
    {
        // Fitting a text asks for odd sizes; quarters are as good to the eye and keep the cache small.
        size = MathF.Max(1, MathF.Round(size * 4) / 4);
        return Known.GetOrAdd((face, size), static key => new SKFont(key.Face, key.Size)
        {
            Edging = SKFontEdging.Antialias,
            Subpixel = true,
        });
    }
}
