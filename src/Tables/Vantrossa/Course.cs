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

    /// <summary>Straight pieces that turn by so much each look round. They overlap a little, so that nothing shines through.</summary>
    const float Turn = 0.035f,
        Overlap = 1.06f;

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
        // Seen at a slant, a true curve would be cut into thousands of pieces in each frame, and a long shape painted by the processor.
        var count = (int)MathF.Ceiling((leave - enter) / Radius / Turn);
        var half = (leave - enter) / Radius / count / 2;
        for (var i = 0; i < count; i++)
        {
            ground.Save();
            var piece = Piece((enter - Straight) / Radius + (2 * i + 1) * half, half, Radius + inner, Radius + outer);
            ground.Concat(in piece);
            ground.DrawRect(-Overlap, 0, 2 * Overlap, 1, fill);
            ground.Restore();
        }
    }

    /// <summary>Makes a rectangle, 2 wide and 1 high, a piece of the bend that gets wider outwards.</summary>
    /// <param name="turn">Where its middle lies in the bend, and <paramref name="half"/> of its own angle.</param>
    static SKMatrix Piece(float turn, float half, float inner, float outer)
    {
        var ((sin, cos), (wide, deep)) = (MathF.SinCos(turn), MathF.SinCos(half));
        var (x, y, taper) = (Straight + inner * deep * sin, Radius - inner * deep * cos, inner / outer);
        var far = (outer - inner) * deep * taper;
        return new(
            inner * wide * cos,
            far * sin + (taper - 1) * x,
            x,
            inner * wide * sin,
            -far * cos + (taper - 1) * y,
            y,
            0,
            taper - 1,
            1
        );
    }
}
