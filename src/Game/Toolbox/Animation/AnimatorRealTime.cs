/// <summary>Moves state machines on in real time, also while the game stands still.</summary>
public sealed class AnimatorRealTime : Component, IFrame
{
    float _scale = 1;

    public required StateMachine[] animators { get; init; }

    public void SetTimeScale(float scale) => _scale = scale;

    public void EachFrame()
    {
        foreach (var animator in animators)
            if (animator.Enabled)
                animator.Advance(Clock.RealDelta * _scale);
    }
}
