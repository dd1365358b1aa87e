namespace Zelk.Engine;

/// <summary>What a routine yields to say when it goes on.</summary>
public readonly struct Wait
{
    internal enum Kind : byte
    {
        Frame,
        Seconds,
        RealSeconds,
        Until,
        NextUntil,
        EndOfFrame,
        Inner,
        Other,
    }

    internal readonly Kind Reason;
    internal readonly double Length;
    internal readonly object? What;

    Wait(Kind kind, double length = 0, object? what = null)
    {
        Reason = kind;
        Length = length;
        What = what;
    }

    /// <summary>The next frame; also <c>default</c>.</summary>
    public static Wait Frame => default;

    /// <summary>After the frame has been drawn.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Game time, which stands still while the clock's scale is 0. No time at all is still a later frame.</summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);

    /// <summary>Real time, whatever the clock's scale.</summary>
    public static Wait RealSeconds(double seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Goes on at once when the condition holds already, else in the first frame in which it does.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);

    /// <summary>Like <see cref="Until"/>, but first asks in the next frame.</summary>
    public static Wait NextUntil(Func<bool> condition) => new(Kind.NextUntil, 0, condition);

    /// <summary>Runs the inner steps, now, to their end, or until they fail.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kind.Inner, 0, steps);

    /// <summary>Until a routine that runs by itself has ended, in whatever way.</summary>
    public static Wait For(Routine? other) => new(Kind.Other, 0, other);

    /// <summary>Steps of their own: they wait, and do one thing.</summary>
    public IEnumerator<Wait> Then(Action next)
    {
        yield return this;
        next();
    }
}
