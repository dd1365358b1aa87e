namespace SlotModule;

/// <summary>How a reel's column moves: it is drawn back a little, turns cell by cell, and swings into rest. The reel hears of each cell.</summary>
public sealed class ReelState(SlotModule_Reel reel)
{
    enum Phase
    {
        Resting,
        Starting,
        Turning,
        Stopping,
        Settling,
    }

    /// <summary>Cells a second at a boost of one.</summary>
    const float Pace = 7;

    const float JerkTime = 0.13f,
        SettleTime = 0.26f,
        Pull = 12;

    Phase _phase;
    float _slide,
        _speed,
        _time;

    public bool IsSpin => _phase is Phase.Starting or Phase.Turning or Phase.Stopping;

    /// <summary>Turning freely.</summary>
    public bool IsKeep => _phase == Phase.Turning;

    /// <summary>The result enters.</summary>
    public bool IsStopping => _phase == Phase.Stopping;

    public void Start() => (_phase, _time, _slide, _speed) = (Phase.Starting, 0, 0, 0);

    public void Loop()
    {
        _phase = Phase.Turning;
        reel._InternalOnLoopStart();
    }

    public void Stop() => _phase = Phase.Stopping;

    /// <summary>The result is in its place, and swings a little.</summary>
    public void Settle() => (_phase, _time, _slide) = (Phase.Settling, 0, 0);

    /// <summary>The column lies still at once.</summary>
    public void Rest()
    {
        (_phase, _slide) = (Phase.Resting, 0);
        reel.Column.LocalPosition = Vector3.Zero;
    }

    public void Update(float seconds)
    {
        if (_phase == Phase.Resting)
            return;
        _time += seconds;
        switch (_phase)
        {
            case Phase.Starting:
                // Drawn back a little before it lets go.
                if (_time < JerkTime)
                    _slide = -reel.Jerk * MathF.Sin(MathF.PI * _time / JerkTime);
                else
                {
                    _slide = 0;
                    Loop();
                }

                break;
            case Phase.Settling:
                if (_time < SettleTime)
                    _slide = reel.Overshoot * MathF.Sin(MathF.PI * _time / SettleTime) * (1 - _time / SettleTime);
                else
                    (_phase, _slide) = (Phase.Resting, 0);
                break;
            default:
                Turn(seconds);
                break;
        }

        reel.Column.LocalPosition = new Vector3(0, -_slide * reel.CellHeight, 0);
    }

    void Turn(float seconds)
    {
        _speed += (Pace * reel.Boost - _speed) * Math.Min(1, seconds * Pull);
        _slide += _speed * seconds;
        while (_slide >= 1 && _phase is Phase.Turning or Phase.Stopping)
        {
            _slide -= 1;
            if (_phase == Phase.Stopping)
                reel.Land();
            else
                reel.TurnSymbol();
        }
    }
}
