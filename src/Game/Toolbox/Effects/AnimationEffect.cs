/// <summary>An effect that a state machine plays. Its states tell when it begins and ends.</summary>
public class AnimationEffect : Effect, IPooled
{
    public StateMachine Animator => field ??= Get<StateMachine>()!;

    public float Boost
    {
        get => Animator.GetFloat("Boost");
        set => Animator.Set("Boost", value);
    }

    /// <summary>Nobody waits for it. Hidden in the middle, it is over once its place is seen again, and does not begin anew.</summary>
    public bool IsOrnament { get; init; }

    public override void Play() => Animator.Enabled = true;

    public void Begin() => TellBegin();

    public void End() => TellEnd();

    public void AnimationEnd() => OnAnimationEnd.Raise();

    /// <summary>The player has no time for the rest of it.</summary>
    public void Hurry() => Animator.Speed = 2.5f;

    protected override void Shown()
    {
        if (IsOrnament && Status == EffectStatus.Play)
            End();
    }

    /// <summary>What comes from the pool waits for <see cref="Play"/>, and has its own pace again.</summary>
    public void OnSpawn() => (Animator.Enabled, Animator.Speed) = (false, 1);

    public virtual void OnDespawn()
    {
        OnAnimationEnd.RemoveAll();
        Forget();
    }
}
