using SkiaSharp;

namespace Zelk.Engine;

/// <summary>Multiplies pictures by a colour. What a colour needs for that is made once, so that colours can run.</summary>
static class Tints
{
    public static readonly SKColorF White = new(1, 1, 1, 1);

    const int Most = 4096;

    static readonly Dictionary<SKColor, SKColorFilter> Known = [];

    public static SKColorF Mix(SKColorF a, SKColorF b) =>
        a == White ? b
        : b == White ? a
        : new SKColorF(a.Red * b.Red, a.Green * b.Green, a.Blue * b.Blue, a.Alpha * b.Alpha);

    /// <summary>Null where nothing changes. The colour's opacity is not looked at.</summary>
    public static SKColorFilter? For(SKColorF color)
    {
        var opaque = (SKColor)color.WithAlpha(1).Clamp();
        if (opaque == SKColors.White)
            return null;
        if (Known.TryGetValue(opaque, out var known))
            return known;
        if (Known.Count >= Most)
            Known.Clear();
        return Known[opaque] = SKColorFilter.CreateBlendMode(opaque, SKBlendMode.Modulate);
    }
}
