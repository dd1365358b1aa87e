/// <summary>Puts an animation back to the first picture of a state and leaves it there.</summary>
public sealed class AnimatorReset : Component
{
    public StateMachine? _animator;
    public readonly SceneEvent _OnResetAnimator = new();

    public void ResetAnimator(string aninName)
    {
        if (_animator is null)
            return;
        _animator.Play(aninName);
        _animator.Advance(0);
        _animator.Enabled = false;
        _OnResetAnimator.Raise();
    }
}
