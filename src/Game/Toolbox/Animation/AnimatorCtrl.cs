public class AnimatorCtrlInfo
{
    public string key = "";
    public int value;
}

public class AnimatorCtrlInfoEvent : SceneEvent<AnimatorCtrlInfo>;

/// <summary>Sets parameters of a state machine from records that name them.</summary>
public sealed class AnimatorCtrl : Component
{
    public StateMachine? _animator;

    public StateMachine _animatorInfo => _animator ??= Get<StateMachine>()!;

    public void SetInteger(AnimatorCtrlInfo info) => _animatorInfo.Set(info.key, info.value);
}

/// <summary>Tells several state machines the same.</summary>
public static class AnimatorParameterSetter
{
    public static void SetTriggerGroup(this IEnumerable<StateMachine> animators, string triggerName)
    {
        foreach (var animator in animators)
            animator.Trigger(triggerName);
    }
}

/// <summary>Moves state machines on in real time, also while the game stands still.</summary>
public sealed class AnimatorRealTime : Component, IFrame
{
    public required StateMachine[] animators { get; init; }

    public void EachFrame()
    {
        foreach (var animator in animators)
            if (animator.Enabled)
                animator.Advance(Clock.RealDelta);
    }
}
