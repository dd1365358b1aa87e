/// <summary>An effect that a state machine plays. Its states tell when it begins and ends.</summary>
public class AnimationEffect : Effect, IPooled
{
    public StateMachine Animator => field ??= Get<StateMachine>()!;

    public float Boost
    {
        get => Animator.GetFloat("Boost");
        set => Animator.Set("Boost", value);
    }

    /// <summary>It never begins anew: hidden in the middle, it is over once its place is seen again.</summary>
    public bool PlaysOnce { get; set; }

    public override void Play() => Animator.Enabled = true;

    public void Begin() => TellBegin();

    public void End() => TellEnd();

    public void AnimationEnd() => OnAnimationEnd.Raise();

    protected override void Shown()
    {
        if (PlaysOnce && Status == EffectStatus.Play)
            End();
    }

    /// <summary>What comes from the pool waits for <see cref="Play"/>.</summary>
    public void OnSpawn() => Animator.Enabled = false;

    public virtual void OnDespawn()
    {
        OnAnimationEnd.RemoveAll();
        Forget();
    }
}
