using SkiaSharp;

namespace Zelk.Engine;

/// <summary>Multiplies pictures by a colour. What a colour needs for that is made once, so that colours can run.</summary>
static class Tints
{
    public static readonly SKColorF White = new(1, 1, 1, 1);

    const int Most = 4096;

    static readonly Dictionary<(int Red, int Green, int Blue), SKColorFilter> Known = [];

    public static SKColorF Mix(SKColorF a, SKColorF b) =>
        a == White ? b
        : b == White ? a
        : new SKColorF(a.Red * b.Red, a.Green * b.Green, a.Blue * b.Blue, a.Alpha * b.Alpha);

    /// <summary>Null where nothing changes. More than 1 makes brighter. The colour's opacity is not looked at.</summary>
    public static SKColorFilter? For(SKColorF color)
    {
        var steps = (Red: Step(color.Red), Green: Step(color.Green), Blue: Step(color.Blue));
        if (steps == (255, 255, 255))
            return null;
        if (Known.TryGetValue(steps, out var known))
            return known;
        if (Known.Count >= Most)
            Known.Clear();
        return Known[steps] =
            Math.Max(steps.Red, Math.Max(steps.Green, steps.Blue)) > 255
                ? SKColorFilter.CreateColorMatrix([color.Red, 0, 0, 0, 0, 0, color.Green, 0, 0, 0, 0, 0, color.Blue, 0, 0, 0, 0, 0, 1, 0])
                : SKColorFilter.CreateBlendMode((SKColor)color.WithAlpha(1).Clamp(), SKBlendMode.Modulate);

        static int Step(float share) => (int)MathF.Round(Math.Max(0, share) * 255);
    }
}
