/// <summary>An effect that a state machine plays.</summary>
public abstract class MachineEffect : Effect, IPooled
{
    public StateMachine Animator => field ??= Get<StateMachine>()!;

    public float Boost
    {
        get => Animator.GetFloat("Boost");
        set => Animator.Set("Boost", value);
    }

    public override void Play() => Animator.Enabled = true;

    /// <summary>Stands still where it is.</summary>
    public override void Stop() => Animator.Enabled = false;

    /// <summary>What comes from the pool waits for <see cref="Play"/>, and has its own pace again.</summary>
    public void OnSpawn() => (Animator.Enabled, Animator.Speed) = (false, 1);

    public virtual void OnDespawn() => Forget();
}

/// <summary>Its states tell when it begins and ends.</summary>
public class AnimationEffect : MachineEffect
{
    /// <summary>So much faster it runs for whoever hurries.</summary>
    public const float Haste = 2.5f;

    /// <summary>Faster than that, nobody sees what it shows.</summary>
    const float Rush = 6;

    /// <summary>Nobody waits for it. Hidden in the middle, it is over once its place is seen again, and does not begin anew.</summary>
    public bool IsOrnament { get; init; }

    public void Begin() => TellBegin();

    public void End() => TellEnd();

    public void AnimationEnd() => OnAnimationEnd.Raise();

    /// <summary>The player has no time for the rest of it.</summary>
    public void Hurry() => Animator.Speed = Haste;

    /// <summary>He sees all of it within so many seconds, unless it is much too long for that.</summary>
    public void HurryWithin(double seconds)
    {
        var (_, _, _, share, length) = Animator.State();
        var needed = length * (1 - share) / Math.Max(seconds, 0.01);
        Animator.Speed = Math.Max(Animator.Speed, (float)Math.Min(needed, Rush));
    }

    protected override void Created() => RememberScale();

    protected override void Shown()
    {
        if (IsOrnament && Status == EffectStatus.Play)
            End();
    }

    public override void OnDespawn()
    {
        OnAnimationEnd.RemoveAll();
        base.OnDespawn();
    }
}
