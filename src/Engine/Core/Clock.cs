namespace Zelk.Engine;

/// <summary>The three times of the game: scaled game time, real time since the start, and the calendar.</summary>
public sealed class Clock
{
    /// <summary>Game time in seconds; stands still while <see cref="Scale"/> is 0.</summary>
    public double Now { get; private set; }

    /// <summary>Game time of this frame in seconds.</summary>
    public double Delta { get; private set; }

    /// <summary>Real seconds since the start, whatever the scale.</summary>
    public double Real { get; private set; }

    public double RealDelta { get; private set; }

    public double Scale { get; set; } = 1;

    public long Frame { get; private set; }

    /// <summary>The longest game time one frame may take, so that a stall does not make things jump.</summary>
    public double LongestFrame { get; set; } = double.PositiveInfinity;

    /// <summary>Where the calendar comes from; a <see cref="Stage"/> sets its own.</summary>
    public TimeProvider Calendar { get; set; } = TimeProvider.System;

    public DateTimeOffset Utc => Calendar.GetUtcNow();

    public DateTimeOffset Local => Calendar.GetLocalNow();

    /// <summary>How much of a span of game time has gone, 0 to 1.</summary>
    public float ShareOf(double seconds, double since) => seconds > 0 ? (float)Math.Clamp((Now - since) / seconds, 0, 1) : 1;

    /// <summary>Now, to tell later whether something else belongs to it.</summary>
    internal Moment Moment => new(Real, Frame);

    /// <summary>
    /// Whether what the player does now belongs to what he did then: it follows within so many seconds, or he did it
    /// before he could see what came of the first, in a frame that took long.
    /// </summary>
    internal bool IsSoonAfter(Moment first, double seconds) => Real - first.Real < seconds || Frame - first.Frame < 2;

    internal void Advance(double seconds)
    {
        Frame++;
        RealDelta = seconds;
        Real += seconds;
        Delta = Math.Min(seconds, LongestFrame) * Scale;
        Now += Delta;
    }
}

readonly record struct Moment(double Real, long Frame)
{
    public static readonly Moment Never = new(double.NegativeInfinity, -2);
}
