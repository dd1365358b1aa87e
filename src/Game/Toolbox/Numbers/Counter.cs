/// <summary>
/// A shown number that moves to a new value at once, or counts there. It draws nothing: every change is raised, and
/// whoever listens shows it.
/// </summary>
public abstract class Counter<T, TEvent> : Component
    where T : struct, INumber<T>
    where TEvent : SceneEvent<T>, new()
{
    /// <summary>A count that is cut off has got there; otherwise it stays where it was.</summary>
    public bool _JumpDestination = true;

    /// <summary>With the kind of effect that was wished for this play.</summary>
    public readonly IntEvent _OnPlayEffect = new();

    /// <summary>With what comes, before it is counted.</summary>
    public readonly TEvent _OnPlayValue = new();
    public readonly TEvent _OnValue = new(),
        _OnStop = new();

    /// <summary>With what was there.</summary>
    public readonly TEvent _OnClear = new();

    readonly RoutineSlot _count;
    T _Value,
        _Destination;
    double _arrival;

    protected Counter() => _count = new RoutineSlot(this);

    /// <summary>Ends the running count at its next step, and no other one.</summary>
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
            _OnValue.Raise(_Value = value);
        }
    }

    /// <summary>The number as it is shown now; a running count goes on.</summary>
    public T GetCurrentValue() => _Value;

    /// <summary>It has not arrived yet.</summary>
    public bool IsCounting => _count.State == SlotState.Running;

    /// <summary>The seconds until then.</summary>
    public double Left => IsCounting ? Math.Max(0, _arrival - Clock.Now) : 0;

    /// <summary>As <see cref="Play(T)"/>, but a count that leads there already goes on.</summary>
    public void PlayOn(T destination)
    {
        if (!IsCounting || destination != _Destination)
            Play(destination);
    }

    public void Stop()
    {
        // One that was cut off by hiding is finished by the next call, too.
        if (_count.State == SlotState.Free)
            return;
        _count.Stop();
        if (_JumpDestination)
            Value = _Destination;
        _OnStop.Raise(_Value);
    }

    public void Play(T destination) => Play(destination, 0);

    public void PlayAdd(T delta) => Play(Value + delta);

    /// <summary>Counts when what brings it has arrived.</summary>
    public void PlayAdd(T delta, double seconds) => Play(Value + delta, seconds);

    /// <summary>A count that has just been asked for begins here: what was seen before is not taken back.</summary>
    public void BeginAt(T value)
    {
        if (IsCounting && value > _Value && value <= _Destination)
            Value = value;
    }

    public void PlaySub(T delta) => Play(T.Max(Value - delta, T.Zero));

    public void PlayValueToZero() => Play(T.Zero);

    /// <summary>It is there at once.</summary>
    public void AddValue(T delta)
    {
        TellPlay(delta);
        Value += delta;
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

    protected virtual void Changing(T from, T to) { }

    /// <summary>The number after a share of the way.</summary>
    protected abstract T Between(T from, T to, float share);

    protected virtual IEnumerator<Wait> Count(T destination)
    {
        var origin = _Value;
        for (var elapsed = 0f; origin != destination && elapsed < Duration && !Skip; elapsed += (float)Clock.Delta)
        {
            Value = Between(origin, destination, elapsed / Duration);
            yield return Wait.Frame;
        }
    }

    void Play(T destination, double wait)
    {
        Stop();
        Skip = false; // it may have come too late for the last one
        TellPlay(destination - _Value);
        (_Destination, _arrival) = (destination, Clock.Now + wait + Duration);
        if (Owner.ActiveInTree)
            _count.Start(Steps(wait));
        else
            Value = destination;
    }

    IEnumerator<Wait> Steps(double wait)
    {
        if (wait > 0)
            yield return Wait.Seconds(wait);
        yield return Wait.For(Count(_Destination));
        Arrive();
    }

    void Arrive()
    {
        _count.Stop();
        Value = _Destination;
        Skip = false;
        _OnStop.Raise(_Value);
    }

    void TellPlay(T increase)
    {
        if (increase > T.Zero)
            _OnPlayValue.Raise(increase);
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

    public void PlayMulti(double delta) => Play(Value * delta);

    public void ValueToZeroWithDuration(float duration)
    {
        Duration = duration;
        Play(0);
    }

    protected override double Between(double from, double to, float share) => from + (to - from) * share;
}

public sealed class FloatCounter : Counter<float, FloatEvent>
{
    protected override float Between(float from, float to, float share) => from + (to - from) * share;
}

/// <summary>Whole numbers, which can also be counted one by one.</summary>
public sealed class IntCounter : Counter<int, IntEvent>
{
    public readonly SceneEvent _OnPlusValueAudio = new(),
        _OnMinusValueAudio = new();

    /// <summary>Counts the next play that is not cut short one by one, each in the whole duration.</summary>
    public bool IsAverage { get; set; }

    protected override void Changing(int from, int to)
    {
        if (to > from)
            _OnPlusValueAudio.Raise();
        else if (to < from)
            _OnMinusValueAudio.Raise();
    }

    protected override int Between(int from, int to, float share) => (int)MathF.Round(from + ((float)to - from) * share);

    protected override IEnumerator<Wait> Count(int destination) => IsAverage ? OneByOne(destination) : base.Count(destination);

    IEnumerator<Wait> OneByOne(int destination)
    {
        while (GetCurrentValue() < destination)
        {
            Value = GetCurrentValue() + 1;
            yield return Wait.Seconds(Duration);
        }

        IsAverage = false;
    }
}
