namespace Zelk.Engine;

/// <summary>Visited once a frame while the component is shown.</summary>
public interface IFrame
{
    void EachFrame();
}

/// <summary>Visited once a frame after every <see cref="IFrame"/>, routine and animation.</summary>
public interface ILateFrame
{
    void LateFrame();
}

/// <summary>Visited in the animation phase of each frame.</summary>
public interface IAnimated
{
    void Animate(double seconds);
}

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. Its life: <see cref="Created"/> once, <see cref="Shown"/>,
/// <see cref="Started"/> once before its first frame, then frames, <see cref="Hidden"/> and <see cref="Destroyed"/>.
/// A component on a hidden object is created when the object is first shown; its methods can be called before that.
/// </summary>
public abstract class Component
{
    internal Life.Stage Stage;
    internal bool IsShown;
    internal List<Routine>? Routines;

    /// <summary>The number of the component's type.</summary>
    internal readonly int KindNumber;

    bool _enabled = true;

    protected Component() => KindNumber = Kinds.NumberOf(GetType());

    public SceneObject Owner { get; internal set; } = null!;

    public static World World => World.Current;

    protected static Clock Clock => World.Current.Clock;

    /// <summary>Components that wake together are created in this order, lowest first, then in scene order.</summary>
    public virtual int Order => 0;

    public bool IsDestroyed => Stage == Life.Stage.Destroyed;

    /// <summary>Off: no frames reach the component. Calls to it, and its routines, go on.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (Owner is null || !Owner.ActiveInTree || IsDestroyed)
                return;
            if (value)
                World.Life.Wake(this);
            else
                World.Life.Sleep(this);
        }
    }

    protected internal virtual void Created() { }

    protected internal virtual void Shown() { }

    protected internal virtual void Started() { }

    protected internal virtual void Hidden() { }

    protected internal virtual void Destroyed() { }

    /// <summary>
    /// Runs the steps up to their first wait now and the rest over the coming frames. On a hidden object nothing
    /// starts. Keep a <see cref="RoutineSlot"/> where it matters whether one is still running.
    /// </summary>
    public Routine? Run(IEnumerator<Wait> steps) => World.Routines.Start(this, steps);

    public void StopRoutines() => World.Routines.StopAll(this);

    public T? Get<T>()
        where T : class => Owner.Get<T>();

    /// <summary>Takes the component off its object at once; the object stays.</summary>
    public void Remove() => World.Life.Remove(this);

    public override string ToString() => $"{GetType().Name} on {Owner?.Path ?? "nothing"}";
}

public static class Liveness
{
    /// <summary>True for a reference that is set and whose object has not been destroyed.</summary>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Component? component) =>
        component is { IsDestroyed: false };

    /// <inheritdoc cref="Exists(Component?)"/>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this SceneObject? item) => item is { IsDestroyed: false };
}
