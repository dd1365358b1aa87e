public enum EffectStatus
{
    None,
    Play,
    Stop,
}

public class EffectEvent : SceneEvent<Effect>;

/// <summary>A short piece of show that is taken from a pool, played and given back.</summary>
public abstract class Effect : Component
{
    /// <summary>Gives the object its first scale back when it returns.</summary>
    public bool _ReturnRect;

    Vector3? _initialScale;

    /// <summary>Seconds between <see cref="Despawn"/> and the return.</summary>
    public float DelaySecend { get; set; }

    /// <summary>A number by which whoever played the effect finds it again.</summary>
    public int Zorder { get; set; } = -1;

    public EffectStatus Status { get; set; }

    public SceneEvent OnPlay { get; } = new();

    public EffectEvent OnPlayEffect { get; } = new();

    public SceneEvent OnStop { get; } = new();

    public EffectEvent OnStopEffect { get; } = new();

    public SceneEvent OnAnimationEnd { get; } = new();

    public abstract void Play();

    public abstract void Stop();

    public void Despawn()
    {
        if (_ReturnRect && _initialScale is { } scale)
            Owner.LocalScale = scale;
        Owner.Despawn(DelaySecend);
    }

    protected void RememberScale() => _initialScale = Owner.LocalScale;

    protected void TellBegin()
    {
        Status = EffectStatus.Play;
        OnPlay.Raise();
        OnPlayEffect.Raise(this);
    }

    /// <summary>Only what has begun can end, and only once.</summary>
    protected void TellEnd()
    {
        if (Status != EffectStatus.Play)
            return;
        Status = EffectStatus.Stop;
        OnStop.Raise();
        OnStopEffect.Raise(this);
    }

    protected void Forget()
    {
        OnPlay.RemoveAll();
        OnPlayEffect.RemoveAll();
        OnStop.RemoveAll();
        OnStopEffect.RemoveAll();
        Status = EffectStatus.None;
    }
}
