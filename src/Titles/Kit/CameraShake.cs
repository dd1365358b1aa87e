/// <summary>Shakes something until it is told to stop.</summary>
public sealed class CameraShake : Component
{
    /// <summary>Between two moves.</summary>
    public float _waitTime = 0.1f;

    /// <summary>How far it goes.</summary>
    public float _quake = 0.2f;

    readonly RoutineSlot _shake;
    bool _end;

    public CameraShake() => _shake = new RoutineSlot(this);

    public required SceneObject _targetTransform { get; init; }

    public void StartShack()
    {
        _end = false;
        // While it still shakes, clearing the flag is enough; a second routine would take a shaken
        // position for the resting place.
        if (!_shake.IsRunning)
            _shake.Start(Shake());
    }

    /// <summary>
    /// The routine sees this only after its current wait, and then puts the target back.
    /// </summary>
    public void EndShack() => _end = true;

    IEnumerator<Wait> Shake()
    {
        var place = _targetTransform.LocalPosition;
        while (!_end)
        {
            var (sin, cos) = MathF.SinCos(World.Chance.Range(0, MathF.Tau));
            var far = World.Chance.Range(0, _quake);
            // Counted from the resting place, not the last position, so the moves never add up
            // beyond _quake.
            _targetTransform.LocalPosition = new Vector3(place.X + cos * far, place.Y + sin * far, 0);
            yield return Wait.Seconds(_waitTime);
        }

        _targetTransform.LocalPosition = place;
    }
}
