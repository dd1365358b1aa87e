/// <summary>An effect that carries a number, and can carry it to a place.</summary>
public class DynamicEffect : AnimationEffect, IFrame
{
    public readonly SceneEvent _OnMoveStop = new();

    bool _startMove;
    double _startTime,
        _Value;
    Vector3 _startPos,
        _endPos;

    public DoubleEvent OnDouble { get; } = new();

    public FloatEvent OnFloat { get; } = new();

    /// <summary>Back in its pool. Whoever listened is forgotten then.</summary>
    public DoubleEvent OnDoubleDespawn { get; } = new();

    public FloatEvent OnFloatDespawn { get; } = new();

    public float spendTime { get; set; } = 1;

    public void SetEndPosition(SceneObject target) => _endPos = target.Position;

    public void Play(double value)
    {
        _Value = value;
        OnDouble.Raise(value);
        Play();
    }

    public void PlayMove(double value)
    {
        _Value = value;
        PlayMove();
    }

    public void PlayMove()
    {
        Play();
        _startTime = Clock.Now;
        _startPos = Owner.Position;
        _startMove = true;
    }

    /// <summary>The number has arrived: those who waited for it hear it once.</summary>
    public void NextEventStart()
    {
        OnDouble.Raise(_Value);
        OnDouble.RemoveAll();
        OnFloat.Raise((float)_Value);
        OnFloat.RemoveAll();
    }

    public override void OnDespawn()
    {
        OnDoubleDespawn.Raise(_Value);
        OnDoubleDespawn.RemoveAll();
        OnFloatDespawn.Raise((float)_Value);
        OnFloatDespawn.RemoveAll();
        // Nobody waits any more for what never arrived.
        OnDouble.RemoveAll();
        OnFloat.RemoveAll();
        (_Value, _startMove) = (0, false);
        base.OnDespawn();
    }

    public void EachFrame()
    {
        if (!_startMove)
            return;
        var share = Clock.ShareOf(spendTime, _startTime);
        Owner.Position = Vector3.Lerp(_startPos, _endPos, share);
        if (share < 1)
            return;
        _startMove = false;
        _OnMoveStop.Raise();
    }
}
