using SkiaSharp;

namespace SlotModule;

/// <summary>A light in a background, which colours what is around it.</summary>
readonly record struct Lamp(float X, float Y, float Reach, SKColor Color)
{
    /// <summary>How a surface looks at a place, in the light of all lamps and a little of its own.</summary>
    public static SKColor Light(SKColor surface, float x, float y, float own, params ReadOnlySpan<Lamp> lamps)
    {
        float red = own,
            green = own,
            blue = own;
        foreach (var lamp in lamps)
        {
            var near = Math.Max(0, 1 - Vector2.Distance(new(x, y), new(lamp.X, lamp.Y)) / lamp.Reach);
            near *= near * 2 / 255;
            red += near * lamp.Color.Red;
            green += near * lamp.Color.Green;
            blue += near * lamp.Color.Blue;
        }

        return new SKColor(Shade(surface.Red, red), Shade(surface.Green, green), Shade(surface.Blue, blue));

        static byte Shade(byte color, float light) => (byte)Math.Min(255, color * light);
    }

    /// <summary>The haze around the lamp itself.</summary>
    /// <param name="isDark">Whether it shines in a room or at night: there light adds up and colours glow. A bright sky would turn white.</param>
    public void Paint(SKCanvas canvas, byte strength, bool isDark = false)
    {
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(X, Y),
            Reach,
            [Color.WithAlpha(strength), Color.WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint
        {
            Shader = shader,
            BlendMode = isDark ? SKBlendMode.Plus : SKBlendMode.Screen,
            IsDither = true,
        };
        canvas.DrawCircle(X, Y, Reach, paint);
    }
}
