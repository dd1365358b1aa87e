using SkiaSharp;

namespace BetGameModule;

/// <summary>
/// The racecourse as a real place: a straight, a bend to the left, and the home straight. A place on it is how far along
/// it lies, and how far out from the inner rail.
/// </summary>
public static class Course
{
    public const float Straight = 62,
        Radius = 17,
        Bend = MathF.PI * Radius,
        Home = Straight + Bend;

    /// <summary>How wide it is, and where the horses stand at first.</summary>
    public const float Width = 3.1f,
        Start = 6;

    /// <summary>What a horse must run to the line.</summary>
    public const float Length = 170.2f;

    /// <summary>The nose is in front of the saddle.</summary>
    public const float Line = Start + Length + 0.42f;

    public static Vector3 At(float along, float outward, float height = 0)
    {
        if (along < Straight)
            return new(along, height, -outward);
        if (along >= Home)
            return new(Straight - (along - Home), height, 2 * Radius + outward);
        var (sin, cos) = MathF.SinCos((along - Straight) / Radius);
        return new(Straight + sin * (Radius + outward), height, Radius - cos * (Radius + outward));
    }

    /// <summary>The way in which one runs there.</summary>
    public static Vector3 Ahead(float along)
    {
        var (sin, cos) = MathF.SinCos(Math.Clamp((along - Straight) / Radius, 0, MathF.PI));
        return new(cos, 0, sin);
    }

    /// <summary>A strip of ground, drawn on the ground's own plane.</summary>
    public static void Strip(SKCanvas ground, float from, float to, float inner, float outer, SKPaint fill, SKPaint stroke)
    {
        if (from < Straight)
            ground.DrawRect(from, -outer, MathF.Min(to, Straight) - from, outer - inner, fill);
        if (to > Home)
            ground.DrawRect(Straight - (to - Home), 2 * Radius + inner, to - MathF.Max(from, Home), outer - inner, fill);
        var (enter, leave) = (MathF.Max(from, Straight), MathF.Min(to, Home));
        if (enter >= leave)
            return;
        var middle = Radius + (inner + outer) / 2;
        (stroke.Color, stroke.StrokeWidth) = (fill.Color, outer - inner);
        ground.DrawArc(
            new SKRect(Straight - middle, Radius - middle, Straight + middle, Radius + middle),
            Degrees(enter) - 90,
            Degrees(leave) - Degrees(enter),
            false,
            stroke
        );

        static float Degrees(float along) => (along - Straight) / Radius * 180 / MathF.PI;
    }
}
