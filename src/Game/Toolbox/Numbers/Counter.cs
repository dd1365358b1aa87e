using System.Numerics;

/// <summary>
/// A shown number that moves to a new value at once, or counts there. It draws nothing: every change is raised, and
/// whoever listens shows it.
/// </summary>
public abstract class Counter<T, TEvent> : Component
    where T : struct, INumber<T>
    where TEvent : SceneEvent<T>, new()
{
    public bool _JumpDestination = true;
    public readonly IntEvent _OnPlayEffect = new();
    public readonly TEvent _OnPlayValue = new();
    public readonly TEvent _OnValue = new();
    public readonly TEvent _OnStop = new();
    public readonly TEvent _OnClear = new();

    readonly RoutineSlot _count;
    T _Value;

    protected Counter() => _count = new RoutineSlot(this);

    /// <summary>Ends the running count at its next step.</summary>
    public bool Skip { get; set; }

    /// <summary>Seconds of one count.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Told once to those who choose an effect by it, with the next play.</summary>
    public int EffectType { get; set; }

    /// <summary>Reading ends a running count.</summary>
    public T Value
    {
        get
        {
            Stop();
            return _Value;
        }
        set
        {
            Changing(_Value, value);
            _Value = value;
            _OnValue.Raise(value);
        }
    }

    protected T Destination { get; private set; }

    /// <summary>The number as it is shown now; a running count goes on.</summary>
    public T GetCurrentValue() => _Value;

    public void Stop()
    {
        // A count that was cut off by hiding is finished by the next call, too.
        if (_count.State == SlotState.Free)
            return;
        _count.Stop();
        if (_JumpDestination)
            Value = Destination;
        _OnStop.Raise(_Value);
    }

    public void Play(T destination)
    {
        Stop();
        var increase = destination - _Value;
        if (increase > T.Zero)
            _OnPlayValue.Raise(increase);
        TellEffect();
        Destination = destination;
        if (Owner.ActiveInTree)
            _count.Start(Steps());
        else
            Value = destination;
    }

    public void PlayAdd(T delta) => Play(Value + delta);

    public void PlaySub(T delta) => Play(T.Max(Value - delta, T.Zero));

    public void PlayValueToZero() => Play(T.Zero);

    public void AddValue(T delta)
    {
        if (delta > T.Zero)
            _OnPlayValue.Raise(delta);
        TellEffect();
        Value = Value + delta;
        _OnStop.Raise(_Value);
    }

    public void SubValue(T delta)
    {
        Value = T.Max(Value - delta, T.Zero);
        _OnStop.Raise(_Value);
    }

    public void Clear()
    {
        Stop();
        if (_Value <= T.Zero)
            return;
        var cleared = _Value;
        Value = T.Zero;
        _OnClear.Raise(cleared);
    }

    protected virtual void Changing(T from, T to) { }

    /// <summary>The number after a share of the way.</summary>
    protected abstract T Between(T from, T to, float share);

    protected virtual IEnumerator<Wait> Steps()
    {
        var origin = _Value;
        var elapsed = 0f;
        while (origin != Destination && elapsed < Duration && !Skip)
        {
            Value = Between(origin, Destination, elapsed / Duration);
            elapsed += (float)Clock.Delta;
            yield return Wait.Frame;
        }

        Finish();
    }

    protected void Finish()
    {
        Value = Destination;
        _count.Stop();
        Skip = false;
        _OnStop.Raise(_Value);
    }

    void TellEffect()
    {
        _OnPlayEffect.Raise(EffectType);
        EffectType = 0;
    }
}

/// <summary>Money: credits, wins, jackpots, bets.</summary>
public class DoubleCounter : Counter<double, DoubleEvent>
{
    public void SetDuration(float duration) => Duration = duration;

    /// <summary>Counts what is won; what is spent is gone at once.</summary>
    public void PlayUp(double destination)
    {
        if (destination > GetCurrentValue())
        {
            Play(destination);
            return;
        }

        Stop();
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

    public void PlayMulti(double delta) => Play(Value * delta);

    public void ValueToZeroWithDuration(float duration)
    {
        Duration = duration;
        Play(0);
    }

    protected override double Between(double from, double to, float share) => from + (to - from) * share;
}

public class FloatCounter : Counter<float, FloatEvent>
{
    protected override float Between(float from, float to, float share) => from + (to - from) * share;
}

/// <summary>Whole numbers, which can also be counted one by one.</summary>
public class IntCounter : Counter<int, IntEvent>
{
    public readonly SceneEvent _OnPlusValueAudio = new();
    public readonly SceneEvent _OnMinusValueAudio = new();

    /// <summary>Counts the next play one by one, each in the whole duration.</summary>
    public bool IsAverage { get; set; }

    protected override void Changing(int from, int to)
    {
        if (to > from)
            _OnPlusValueAudio.Raise();
        else if (to < from)
            _OnMinusValueAudio.Raise();
    }

    protected override int Between(int from, int to, float share) => (int)MathF.Round(from + ((float)to - from) * share);

    protected override IEnumerator<Wait> Steps() => IsAverage ? OneByOne() : base.Steps();

    IEnumerator<Wait> OneByOne()
    {
        for (var left = Destination - GetCurrentValue(); left > 0; left--)
        {
            Value = GetCurrentValue() + 1;
            yield return Wait.Seconds(Duration);
        }

        IsAverage = false;
        Finish();
    }
}
