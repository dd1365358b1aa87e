/// <summary>An effect that shows a number, or moves to a place.</summary>
public class DynamicEffect : AnimationEffect, IFrame
{
    public readonly SceneEvent _OnMoveStop = new();

    bool _startMove;
    double _startTime;
    Vector3 _startPos,
        _endPos;

    /// <summary>Back in its pool. Whoever listened is forgotten then.</summary>
    public SceneEvent OnGone { get; } = new();

    public DoubleEvent OnDouble { get; } = new();

    public float spendTime { get; set; } = 1;

    public void SetEndPosition(SceneObject target) => _endPos = target.Position;

    public void Play(double value)
    {
        OnDouble.Raise(value);
        Play();
    }

    public void PlayMove()
    {
        Play();
        _startTime = Clock.Now;
        _startPos = Owner.Position;
        _startMove = true;
    }

    public override void OnDespawn()
    {
        _startMove = false;
        OnGone.Raise();
        OnGone.RemoveAll();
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
