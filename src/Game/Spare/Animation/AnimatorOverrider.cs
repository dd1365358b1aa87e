/// <summary>Gives a state machine other clips.</summary>
public sealed class AnimatorOverrider : Component
{
    public Clip? _AnimationClip;

    StateMachine? _Animator;
    ClipOverrides? _OverrideController;

    protected override void Created()
    {
        _Animator = Owner.FindUp<StateMachine>();
        // Stays null if there is no machine above or its controller is not a ClipOverrides.
        // SetAnimation then does nothing.
        _OverrideController = _Animator?.Controller as ClipOverrides;
    }

    public void SetAnimation()
    {
        // Only the clip under the key "B" is replaced, so the controller must have one by that
        // name. A null clip leaves the earlier one in place.
        if (_OverrideController is not null && _AnimationClip is not null)
            _OverrideController["B"] = _AnimationClip;
    }

    public void SetNewAnimation(Clip animationClip)
    {
        _AnimationClip = animationClip;
        SetAnimation();
    }

    public void SetAnimator(ClipOverrides controller)
    {
        if (_Animator is not null)
            _Animator.Controller = controller;
    }
}
