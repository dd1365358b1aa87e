using System.Globalization;

public class AnimatorCtrlInfo
{
    public string key = "";
    public int value;
    public bool flag;
}

public class AnimatorCtrlInfoEvent : SceneEvent<AnimatorCtrlInfo>;

public class AnimationClipEvent : SceneEvent<Clip>;

public class AnimatorOverrideControllerEvent : SceneEvent<ClipOverrides>;

/// <summary>Sets parameters of a state machine from records that name them.</summary>
public sealed class AnimatorCtrl : Component
{
    public StateMachine? _animator;

    public StateMachine _animatorInfo => _animator ??= Get<StateMachine>()!;

    public void SetInteger(AnimatorCtrlInfo info) => _animatorInfo.Set(info.key, info.value);

    public void SetBool(AnimatorCtrlInfo info) => _animatorInfo.Set(info.key, info.flag);

    public void SetTrigger(AnimatorCtrlInfo info) => _animatorInfo.Trigger(info.key);
}

/// <summary>Sets one parameter, on one state machine or on a group of them.</summary>
public sealed class AnimatorParameterSetter : Component
{
    public StateMachine? _animator;
    public StateMachine[] _animators = [];
    public string _parameterName = "";

    protected override void Started() => _animator ??= Get<StateMachine>();

    public void SetParameterName(string parameterName) => _parameterName = parameterName;

    public void SetInt(int value) => _animator?.Set(_parameterName, value);

    public void SetFloat(float value) => _animator?.Set(_parameterName, value);

    public void SetBool(bool value) => _animator?.Set(_parameterName, value);

    public void SetIntGroup(int value) => SetGroup(value);

    public void SetFloatGroup(float value) => SetGroup(value);

    public void SetBoolGroup(bool value) => SetGroup(value ? 1 : 0);

    public void SetStringToInt(string? text) => SetInt(ServerNumber.Int(text));

    public void SetStringToIntGroup(string? text) => SetIntGroup(ServerNumber.Int(text));

    public void SetStringToFloat(string? text) => SetFloat(ServerNumber.Float(text));

    public void SetStringToFloatGroup(string? text) => SetFloatGroup(ServerNumber.Float(text));

    public void SetTriggerGroup(string triggerName)
    {
        foreach (var animator in _animators)
            animator.Trigger(triggerName);
    }

    public void SetChildrenTrigger(string triggerName)
    {
        foreach (var animator in Owner.FindAll<StateMachine>())
            animator.Trigger(triggerName);
    }

    void SetGroup(double value)
    {
        foreach (var animator in _animators)
            animator.Set(_parameterName, value);
    }
}

/// <summary>Numbers that come as text from a server are written the same way everywhere.</summary>
static class ServerNumber
{
    public static int Int(string? text) => text is null ? 0 : int.Parse(text, CultureInfo.InvariantCulture);

    public static float Float(string? text) => text is null ? 0 : float.Parse(text, CultureInfo.InvariantCulture);
}

public sealed class AnimatorSetter : Component
{
    public StateMachine? _animator;
    public string eventName = "";

    public void SetValue(int value) => _animator?.Set(eventName, value);

    public void SetValue(string? text) => SetValue(ServerNumber.Int(text));

    public void SetValue(double value) => SetValue((int)Math.Round(value));
}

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

/// <summary>Gives a state machine other clips.</summary>
public sealed class AnimatorOverrider : Component
{
    public Clip? _AnimationClip;

    StateMachine? _Animator;
    ClipOverrides? _OverrideController;

    protected override void Created()
    {
        _Animator = Owner.FindUp<StateMachine>();
        _OverrideController = _Animator?.Controller as ClipOverrides;
    }

    public void SetAnimation()
    {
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

/// <summary>Moves state machines on in real time, also while the game stands still.</summary>
public sealed class AnimatorRealTime : Component, IFrame
{
    public StateMachine[] animators = [];

    float _scale = 1;

    public void SetTimeScale(float scale) => _scale = scale;

    public void EachFrame()
    {
        foreach (var animator in animators)
            animator.Advance(Clock.RealDelta * _scale);
    }
}
