/// <summary>
/// Ties the states of an animation to phases that others can listen to. StateMachineEffectState
/// sends Begin and End with its key to the machine's object, where AnimationEffectEvent looks up
/// the phase with that key, changes its status and raises its events. Play and Stop only switch the
/// machine on and off, and the phases follow from the states it then passes through. The object is
/// pooled: it is spawned switched off and loses its phase listeners on despawning, so subscribe
/// after each spawn and before Play.
/// </summary>
public class EffectBaseEvent : SceneEvent<EffectBase>;

public class AnimationEffectEventEvent : SceneEvent<AnimationEffectEvent>;

/// <summary>One phase of a keyed effect.</summary>
public sealed class EffectEventStatus
{
    public string key = "";
    public EffectStatus Status;
    public readonly AnimationEffectEventEvent OnPlay = new();
    public readonly EffectBaseEvent OnPlayEffect = new();
    public readonly AnimationEffectEventEvent OnStop = new();
    public readonly EffectBaseEvent OnStopEffect = new();
}

/// <summary>An effect whose phases are told apart by a key.</summary>
public abstract class EffectBase : Component
{
    public EffectEventStatus[] effectEventStatus = [];
    public bool _ReturnRect;

    /// <summary>
    /// Null until a subclass stores a scale. Despawn then leaves the object's scale alone, even
    /// with _ReturnRect set.
    /// </summary>
    protected Vector3? InitialScale;

    public float DelaySecend { get; set; }

    public abstract void Play();

    public abstract void Stop();

    public void Despawn()
    {
        // Put back before the object is given up, so that its next user does not inherit a changed
        // scale.
        if (_ReturnRect && InitialScale is { } scale)
            Owner.LocalScale = scale;
        Owner.Despawn(DelaySecend);
    }
}

public class AnimationEffectEvent : EffectBase, IPooled
{
    /// <summary>
    /// Looked up at first use and then kept. The object must have a StateMachine.
    /// </summary>
    public StateMachine Animator => field ??= Get<StateMachine>()!;

    public float Boost
    {
        get => Animator.GetFloat("Boost");
        set => Animator.Set("Boost", value);
    }

    /// <summary>
    /// Taken once at creation and not at each spawn, so it is the scale from before any use.
    /// </summary>
    protected override void Created() => InitialScale = Owner.LocalScale;

    public override void Play() => Animator.Enabled = true;

    public override void Stop() => Animator.Enabled = false;

    public void OnSpawn() => Animator.Enabled = false;

    public void Begin(string value)
    {
        // A key without a phase is ignored, so states may be marked that this effect has no entry
        // for.
        if (effectEventStatus.First(value, static e => e.key) is not { } phase)
            return;
        // Changed before the events, so a listener sees the phase as playing and may already end
        // it.
        phase.Status = EffectStatus.Play;
        phase.OnPlay.Raise(this);
        phase.OnPlayEffect.Raise(this);
    }

    public void End(string value)
    {
        // Only a playing phase can end. An End without its Begin, or a second End, raises nothing.
        if (effectEventStatus.First(value, static e => e.key) is not { Status: EffectStatus.Play } phase)
            return;
        phase.Status = EffectStatus.Stop;
        phase.OnStop.Raise(this);
        phase.OnStopEffect.Raise(this);
    }

    /// <summary>
    /// The phases live as long as the pooled object, so listeners left here would also hear its
    /// next use. An override has to call this one to keep that from happening.
    /// </summary>
    public virtual void OnDespawn()
    {
        foreach (var phase in effectEventStatus)
        {
            phase.OnPlay.RemoveAll();
            phase.OnPlayEffect.RemoveAll();
            phase.OnStop.RemoveAll();
            phase.OnStopEffect.RemoveAll();
            // With the status back at None, a late End is ignored until the next Begin.
            phase.Status = EffectStatus.None;
        }
    }
}

/// <summary>When a state tells of itself.</summary>
public enum StateMachineKey
{
    None,
    OnStateEnter,
    OnStateExit,
}

public sealed class StateMachineEffectMessageInfo
{
    public StateMachineKey stateKey;
}

/// <summary>Marks an animation state as a phase of the keyed effect on its object.</summary>
public sealed class StateMachineEffectState(string key) : StateBehaviour
{
    /// <summary>
    /// Reaches AnimationEffectEvent.Begin by its name as text, and Exit reaches End likewise, so
    /// rename them together.
    /// </summary>
    public override void Enter(StateMachine machine, StateInfo state) => machine.Owner.Send("Begin", key);

    public override void Exit(StateMachine machine, StateInfo state) => machine.Owner.Send("End", key);
}
