/// <summary>Moves an object straight to a target, a fixed step each frame.</summary>
public sealed class GameObjectMove : Component
{
    public SceneObject? _object;
    /// <summary>
    /// Distance for each frame, not for each second, so the pace follows the frame rate.
    /// </summary>
    public float _speed = 1;
    public readonly SceneEvent _OnPlay = new(),
        _OnStop = new();

    readonly RoutineSlot _move;
    Vector3 _targetPos;

    public GameObjectMove() => _move = new RoutineSlot(this);

    public void SetTargetPos(SceneObject target) => SetTargetPos(target.Position);

    /// <summary>
    /// Read anew in each frame, so a target set during a move bends the path at once.
    /// </summary>
    public void SetTargetPos(Vector3 target) => _targetPos = target;

    public void SetCurrentPos(SceneObject position) => SetCurrentPos(position.Position);

    public void SetCurrentPos(Vector3 position) => _object!.Position = position;

    public void Play() => _move.Replace(Move());

    IEnumerator<Wait> Move()
    {
        _OnPlay.Raise();
        while (true)
        {
            var left = _targetPos - _object!.Position;
            // The last step lands on the target instead of passing it: 2.5 away at speed 1 leaves
            // 1.5, then 0.5, then 0.
            if (left.Length() > _speed)
                _object.Position += Vector3.Normalize(left) * _speed;
            else
                _object.Position = _targetPos;
            if (Vector3.Distance(_object.Position, _targetPos) <= 0.1f)
                break;
            yield return Wait.EndOfFrame;
        }

        _object.Position = _targetPos;
        // The slot is freed before listeners hear of the end, so a Play called by one of them is
        // not stopped here.
        _move.Stop();
        _OnStop.Raise();
    }
}
