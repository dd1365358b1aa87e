/// <summary>
/// Carries a parameter's name with both a number and a flag, of which SetInteger reads only the
/// number, SetBool only the flag and SetTrigger neither.
/// </summary>
public class AnimatorCtrlInfo
{
    public string key = "";
    public int value;
    public bool flag;
}

public class AnimatorCtrlInfoEvent : SceneEvent<AnimatorCtrlInfo>;

/// <summary>Sets parameters of a state machine from records that name them.</summary>
public sealed class AnimatorCtrl : Component
{
    public StateMachine? _animator;

    /// <summary>
    /// Looked up at first use and then kept, unless _animator was already set.
    /// </summary>
    public StateMachine _animatorInfo => _animator ??= Get<StateMachine>()!;

    public void SetInteger(AnimatorCtrlInfo info) => _animatorInfo.Set(info.key, info.value);

    public void SetBool(AnimatorCtrlInfo info) => _animatorInfo.Set(info.key, info.flag);

    public void SetTrigger(AnimatorCtrlInfo info) => _animatorInfo.Trigger(info.key);
}
