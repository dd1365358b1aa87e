using System.Numerics;

/// <summary>
/// A shown number that moves to a new value at once, or counts there. It draws nothing: every change is raised, and
/// whoever listens shows it.
/// </summary>
public abstract class Counter<T, TEvent> : Component
    where T : struct, INumber<T>
    where TEvent : SceneEvent<T>, new()
{
    public readonly TEvent _OnValue = new();
    public readonly TEvent _OnStop = new();

    readonly RoutineSlot _count;
    T _Value,
        _Destination;

    protected Counter() => _count = new RoutineSlot(this);

    /// <summary>Seconds of one count.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Reading ends a running count.</summary>
    public T Value
    {
        get
        {
            Stop();
            return _Value;
        }
        set => _OnValue.Raise(_Value = value);
    }

    /// <summary>The number as it is shown now; a running count goes on.</summary>
    public T GetCurrentValue() => _Value;

    /// <summary>It has not arrived yet.</summary>
    public bool IsCounting => _count.State == SlotState.Running;

    /// <summary>As <see cref="Play(T)"/>, but a count that leads there already goes on.</summary>
    public void PlayOn(T destination)
    {
        if (!IsCounting || destination != _Destination)
            Play(destination);
    }

    /// <summary>A count that is cut off has got there.</summary>
    public void Stop()
    {
        // One that was cut off by hiding is finished by the next call, too.
        if (_count.State != SlotState.Free)
            Arrive();
    }

    public void Play(T destination) => Play(destination, 0);

    public void PlayAdd(T delta) => Play(Value + delta);

    /// <summary>Counts when what brings it has arrived.</summary>
    public void PlayAdd(T delta, double seconds) => Play(Value + delta, seconds);

    /// <summary>Goes back to nothing after a moment, or with the next count that begins before.</summary>
    public void Clear(double seconds)
    {
        Stop();
        _Destination = T.Zero;
        if (!_count.Start(Steps()))
            Value = T.Zero;

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(seconds);
            Arrive();
        }
    }

    /// <summary>The number after a share of the way.</summary>
    protected abstract T Between(T from, T to, float share);

    void Play(T destination, double wait)
    {
        Stop();
        _Destination = destination;
        if (Owner.ActiveInTree)
            _count.Start(Steps(wait));
        else
            Value = destination;
    }

    IEnumerator<Wait> Steps(double wait)
    {
        if (wait > 0)
            yield return Wait.Seconds(wait);
        var origin = _Value;
        for (var elapsed = 0f; origin != _Destination && elapsed < Duration; elapsed += (float)Clock.Delta)
        {
            Value = Between(origin, _Destination, elapsed / Duration);
            yield return Wait.Frame;
        }

        Arrive();
    }

    void Arrive()
    {
        _count.Stop();
        Value = _Destination;
        _OnStop.Raise(_Value);
    }
}

/// <summary>Money: credits, wins, jackpots, bets.</summary>
public class DoubleCounter : Counter<double, DoubleEvent>
{
    public void SetDuration(float duration) => Duration = duration;

    /// <summary>Counts what is won; what is spent is gone at once.</summary>
    public void PlayUp(double destination)
    {
        if (destination > Value)
            Play(destination);
        else
            Value = destination;
    }

    /// <summary>A purse counts on from what was in it. Where none was seen yet, as in a new scene, it is there at once.</summary>
    public void PlayPurse(double purse)
    {
        if (GetCurrentValue() == 0)
            Value = purse;
        else
            PlayUp(purse);
    }

    public void ValueToZeroWithDuration(float duration)
    {
        Duration = duration;
        Play(0);
    }

    protected override double Between(double from, double to, float share) => from + (to - from) * share;
}

/// <summary>Whole numbers.</summary>
public sealed class IntCounter : Counter<int, IntEvent>
{
    protected override int Between(int from, int to, float share) => (int)MathF.Round(from + ((float)to - from) * share);
}
