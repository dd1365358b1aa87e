/// <summary>Where a move begins.</summary>
public sealed class ObjectMoveData
{
    public SceneObject? _startObj;
}

/// <summary>Moves its object from one place to another, timed from when it was shown.</summary>
public sealed class ObjectMove : Component, IFrame
{
    public bool _immediatelyStart = true;
    public SceneObject? _startPosObj;
    public SceneObject? _endPosObj;
    public Vector3 _startPos;
    public Vector3 _endPos;
    public float _spendTime = 1;

    double _startTime;
    bool _startMove;

    protected override void Shown()
    {
        // Comes first, so that the position set below is the one of the start object, if there is
        // one.
        SetStartEnd(_startPosObj, _endPosObj);
        // The clock starts here and not in StartMove, so a move that is started late joins at the
        // share of time already gone.
        _startTime = Clock.Now;
        Owner.Position = _startPos;
        _startMove = _immediatelyStart;
    }

    public void StartMove() => _startMove = true;

    public void SetStartEnd(SceneObject? startObj, SceneObject? endObj)
    {
        // A null object leaves the vector that was set before.
        if (startObj is not null)
            _startPos = startObj.Position;
        if (endObj is not null)
            _endPos = endObj.Position;
    }

    public void SetStartEnd(Vector3 startPos, Vector3 endPos) => (_startPos, _endPos) = (startPos, endPos);

    public void EachFrame()
    {
        // The flag is not cleared at the end, so the object is still held at its place in later
        // frames.
        if (_startMove)
            Owner.Position = Vector3.Lerp(_startPos, _endPos, Clock.ShareOf(_spendTime, _startTime));
    }
}
