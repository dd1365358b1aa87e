namespace Zelk.Engine;

/// <summary>How a movement goes from 0 to 1.</summary>
public delegate float Ease(float share);

public static class Eases
{
    public static readonly Ease Linear = static t => t;
    public static readonly Ease In = static t => t * t;
    public static readonly Ease Out = static t => 1 - (1 - t) * (1 - t);
    public static readonly Ease InOut = static t => t * t * (3 - 2 * t);

    /// <summary>Shoots a little past its end and comes back.</summary>
    public static readonly Ease Back = static t => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2);

    public static readonly Ease Bounce = static t =>
        t switch
        {
            < 0.3636f => 7.5625f * t * t,
            < 0.7273f => 7.5625f * (t - 0.5455f) * (t - 0.5455f) + 0.75f,
            < 0.9091f => 7.5625f * (t - 0.8182f) * (t - 0.8182f) + 0.9375f,
            _ => 7.5625f * (t - 0.9545f) * (t - 0.9545f) + 0.984375f,
        };

    /// <summary>Up and down again: 0 at both ends, 1 in the middle.</summary>
    public static readonly Ease Hump = static t => MathF.Sin(t * MathF.PI);
}
