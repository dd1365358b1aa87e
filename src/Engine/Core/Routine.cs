namespace Zelk.Engine;

/// <summary>Steps that run over several frames, written as an iterator that yields a <see cref="Wait"/>.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator<Wait>> _steps = new();
    Wait _wait;
    double _due;
    long _since;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        _steps.Push(steps);
    }

    internal Component Owner { get; }

    public bool IsRunning { get; private set; } = true;

    /// <summary>True when the object was hidden or destroyed under the running routine.</summary>
    public bool WasCutOff { get; private set; }

    /// <summary>Ends the routine at once; harmless on one that has ended.</summary>
    public void Stop()
    {
        IsRunning = false;
        Owner.Routines?.Remove(this);
    }

    internal void CutOff()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        WasCutOff = true;
    }

    internal bool WaitsForEndOfFrame => _wait.Reason == Wait.Kind.EndOfFrame;

    internal bool IsDue(Clock clock)
    {
        if (_since == clock.Frame && _wait.Reason != Wait.Kind.EndOfFrame)
            return false;
        return _wait.Reason switch
        {
            Wait.Kind.Seconds => clock.Now >= _due,
            Wait.Kind.RealSeconds => clock.Real >= _due,
            Wait.Kind.Until or Wait.Kind.NextUntil => ((Func<bool>)_wait.What!)(),
            Wait.Kind.Other => _wait.What is not Routine { IsRunning: true },
            _ => true,
        };
    }

    /// <summary>Ends the steps that failed. Those that they are a part of go on in the next frame.</summary>
    internal void Fail(Clock clock)
    {
        _steps.Pop();
        IsRunning &= _steps.Count > 0;
        (_wait, _since) = (Wait.Frame, clock.Frame);
    }

    /// <summary>Runs on until the next wait that does not hold yet, or to the end.</summary>
    internal void Advance(Clock clock)
    {
        while (IsRunning)
        {
            var current = _steps.Peek();
            if (!current.MoveNext())
            {
                _steps.Pop().Dispose();
                if (_steps.Count > 0)
                    continue;
                IsRunning = false;
                return;
            }

            _wait = current.Current;
            switch (_wait.Reason)
            {
                case Wait.Kind.Inner:
                    _steps.Push((IEnumerator<Wait>)_wait.What!);
                    continue;
                case Wait.Kind.Until when ((Func<bool>)_wait.What!)():
                case Wait.Kind.Other when _wait.What is not Routine { IsRunning: true }:
                    continue;
                case Wait.Kind.Seconds:
                    _due = clock.Now + _wait.Length;
                    break;
                case Wait.Kind.RealSeconds:
                    _due = clock.Real + _wait.Length;
                    break;
            }

            _since = clock.Frame;
            return;
        }
    }
}
