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

    /// <summary>So many straight pieces look round.</summary>
    const int Chords = 48;

    /// <summary>A strip of the bend, out along its far side and back along the near one.</summary>
    static readonly SKPoint[] Edge = new SKPoint[2 * (Chords + 1)];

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
    public static void Strip(SKCanvas ground, float from, float to, float inner, float outer, SKPaint fill)
    {
        if (from < Straight)
            ground.DrawRect(from, -outer, MathF.Min(to, Straight) - from, outer - inner, fill);
        if (to > Home)
            ground.DrawRect(Straight - (to - Home), 2 * Radius + inner, to - MathF.Max(from, Home), outer - inner, fill);
        var (enter, leave) = (MathF.Max(from, Straight), MathF.Min(to, Home));
        if (enter >= leave)
            return;
        // Seen at a slant, a true curve would be cut into thousands of pieces in each frame.
        for (var i = 0; i <= Chords; i++)
        {
            var (sin, cos) = MathF.SinCos((enter + (leave - enter) * i / Chords - Straight) / Radius);
            Edge[i] = new(Straight + (Radius + outer) * sin, Radius - (Radius + outer) * cos);
            Edge[^(i + 1)] = new(Straight + (Radius + inner) * sin, Radius - (Radius + inner) * cos);
        }

        using var builder = new SKPathBuilder();
        builder.AddPoly(Edge, true);
        using var path = builder.Detach();
        ground.DrawPath(path, fill);
    }
}
