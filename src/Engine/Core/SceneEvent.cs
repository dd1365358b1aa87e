namespace Zelk.Engine;

/// <summary>When a stored listener is called.</summary>
public enum WireState
{
    Off,
    On,
    OnOutsideEditor,
}

/// <summary>A listener that the scene's author joined to an event; kept so that it can be switched off.</summary>
public sealed class Wire
{
    static readonly object Nobody = new();

    /// <summary>Stands where a destroyed target's listener was.</summary>
    internal static readonly Wire Loose = new(Nobody, static () => { });

    internal Wire(object? target, Delegate call)
    {
        Target = target;
        Call = call;
    }

    internal object? Target { get; }

    internal Delegate Call { get; }

    public WireState State { get; set; } = WireState.On;

    /// <summary>A hidden target is called; a destroyed one counts as absent.</summary>
    internal bool IsOn => State != WireState.Off && IsThere(Target);

    internal static bool IsThere(object? target) =>
        target switch
        {
            Component component => !component.IsDestroyed,
            SceneObject item => !item.IsDestroyed,
            _ => target != Nobody,
        };
}

/// <summary>
/// What every event has: stored listeners, joined with <c>To</c> by the scene's author, and run-time ones, added by
/// code. Stored ones are called first, each kind in the order of joining. A fault in one does not keep the others
/// from being called, and listeners may come and go during a raise.
/// </summary>
public abstract class SceneEventBase
{
    private protected Wire[] Stored = [];
    private protected Delegate[] Running = [];

    /// <summary>How many listeners the scene joined; some components choose by it what they do themselves.</summary>
    public int StoredCount => Stored.Length;

    /// <summary>Somebody listens, whoever joined him.</summary>
    public bool IsHeard => Stored.Length + Running.Length > 0;

    /// <summary>Removes the listeners added by code; stored ones stay.</summary>
    public void RemoveAll() => Running = [];

    /// <summary>
    /// Lets go of destroyed listeners, so that an event which outlives their scene does not keep it. They count as before.
    /// </summary>
    public void LetGo() => Stored = Array.ConvertAll(Stored, static wire => Wire.IsThere(wire.Target) ? wire : Wire.Loose);

    /// <summary>Passes every raise on to another event of the same kind, asked for anew each time.</summary>
    public abstract void Forward(Func<SceneEventBase?> next);

    private protected Wire Join(object? target, Delegate call)
    {
        var wire = new Wire(target, call);
        // An event may outlive many who have listened to it. A new one takes the place of one who is gone.
        var free = Array.FindIndex(Stored, static known => !Wire.IsThere(known.Target));
        if (free < 0)
            Stored = [.. Stored, wire];
        else
            (Stored = [.. Stored])[free] = wire;
        return wire;
    }

    private protected void Append(Delegate listener) => Running = [.. Running, listener];

    private protected void Drop(Delegate listener)
    {
        var place = Array.IndexOf(Running, listener);
        if (place >= 0)
            Running = [.. Running[..place], .. Running[(place + 1)..]];
    }

    private protected void Fault(Exception fault, object? target) =>
        World.Current.Log.Exception(fault, $"a listener of {GetType().Name}{(target is null ? "" : $" on {target}")} failed");
}

/// <summary>An event without arguments.</summary>
public class SceneEvent : SceneEventBase
{
    /// <summary>Joins a call of the target, for example <c>button.OnClick.To(board, static b => b.Open(2))</c>.</summary>
    public Wire To<T>(T target, Action<T> call)
        where T : class => Join(target, () => call(target));

    public Wire To(Action call) => Join(call.Target, call);

    public void Add(Action listener) => Append(listener);

    public override void Forward(Func<SceneEventBase?> next) => Add(() => (next() as SceneEvent)?.Raise());

    public void Remove(Action listener) => Drop(listener);

    public void Raise()
    {
        var stored = Stored;
        var running = Running;
        foreach (var wire in stored)
        {
            if (!wire.IsOn)
                continue;
            try
            {
                ((Action)wire.Call)();
            }
            catch (Exception fault)
            {
                Fault(fault, wire.Target);
            }
        }

        foreach (var listener in running)
        {
            if (!Wire.IsThere(listener.Target))
                continue;
            try
            {
                ((Action)listener)();
            }
            catch (Exception fault)
            {
                Fault(fault, listener.Target);
            }
        }
    }
}

/// <summary>An event with one argument.</summary>
public class SceneEvent<A> : SceneEventBase
{
    /// <summary>Joins a call that takes what is raised, for example <c>spin.OnStop.To(score, static (s, value) => s.Play(value))</c>.</summary>
    public Wire To<T>(T target, Action<T, A> call)
        where T : class => Join(target, (A a) => call(target, a));

    /// <summary>Joins a call with arguments of its own.</summary>
    public Wire To<T>(T target, Action<T> call)
        where T : class => Join(target, (A _) => call(target));

    public Wire To(Action<A> call) => Join(call.Target, call);

    public void Add(Action<A> listener) => Append(listener);

    public override void Forward(Func<SceneEventBase?> next) => Add((a) => (next() as SceneEvent<A>)?.Raise(a));

    public void Remove(Action<A> listener) => Drop(listener);

    public void Raise(A a)
    {
        var stored = Stored;
        var running = Running;
        foreach (var wire in stored)
        {
            if (!wire.IsOn)
                continue;
            try
            {
                ((Action<A>)wire.Call)(a);
            }
            catch (Exception fault)
            {
                Fault(fault, wire.Target);
            }
        }

        foreach (var listener in running)
        {
            if (!Wire.IsThere(listener.Target))
                continue;
            try
            {
                ((Action<A>)listener)(a);
            }
            catch (Exception fault)
            {
                Fault(fault, listener.Target);
            }
        }
    }
}

/// <summary>An event with two arguments.</summary>
public class SceneEvent<A, B> : SceneEventBase
{
    /// <summary>Joins a call that takes what is raised, for example <c>spin.OnStop.To(score, static (s, value) => s.Play(value))</c>.</summary>
    public Wire To<T>(T target, Action<T, A, B> call)
        where T : class => Join(target, (A a, B b) => call(target, a, b));

    /// <summary>Joins a call with arguments of its own.</summary>
    public Wire To<T>(T target, Action<T> call)
        where T : class => Join(target, (A _, B _) => call(target));

    public Wire To(Action<A, B> call) => Join(call.Target, call);

    public void Add(Action<A, B> listener) => Append(listener);

    public override void Forward(Func<SceneEventBase?> next) => Add((a, b) => (next() as SceneEvent<A, B>)?.Raise(a, b));

    public void Remove(Action<A, B> listener) => Drop(listener);

    public void Raise(A a, B b)
    {
        var stored = Stored;
        var running = Running;
        foreach (var wire in stored)
        {
            if (!wire.IsOn)
                continue;
            try
            {
                ((Action<A, B>)wire.Call)(a, b);
            }
            catch (Exception fault)
            {
                Fault(fault, wire.Target);
            }
        }

        foreach (var listener in running)
        {
            if (!Wire.IsThere(listener.Target))
                continue;
            try
            {
                ((Action<A, B>)listener)(a, b);
            }
            catch (Exception fault)
            {
                Fault(fault, listener.Target);
            }
        }
    }
}

/// <summary>An event with three arguments.</summary>
public class SceneEvent<A, B, C> : SceneEventBase
{
    /// <summary>Joins a call that takes what is raised, for example <c>spin.OnStop.To(score, static (s, value) => s.Play(value))</c>.</summary>
    public Wire To<T>(T target, Action<T, A, B, C> call)
        where T : class => Join(target, (A a, B b, C c) => call(target, a, b, c));

    /// <summary>Joins a call with arguments of its own.</summary>
    public Wire To<T>(T target, Action<T> call)
        where T : class => Join(target, (A _, B _, C _) => call(target));

    public Wire To(Action<A, B, C> call) => Join(call.Target, call);

    public void Add(Action<A, B, C> listener) => Append(listener);

    public override void Forward(Func<SceneEventBase?> next) => Add((a, b, c) => (next() as SceneEvent<A, B, C>)?.Raise(a, b, c));

    public void Remove(Action<A, B, C> listener) => Drop(listener);

    public void Raise(A a, B b, C c)
    {
        var stored = Stored;
        var running = Running;
        foreach (var wire in stored)
        {
            if (!wire.IsOn)
                continue;
            try
            {
                ((Action<A, B, C>)wire.Call)(a, b, c);
            }
            catch (Exception fault)
            {
                Fault(fault, wire.Target);
            }
        }

        foreach (var listener in running)
        {
            if (!Wire.IsThere(listener.Target))
                continue;
            try
            {
                ((Action<A, B, C>)listener)(a, b, c);
            }
            catch (Exception fault)
            {
                Fault(fault, listener.Target);
            }
        }
    }
}

/// <summary>An event with four arguments.</summary>
public class SceneEvent<A, B, C, D> : SceneEventBase
{
    /// <summary>Joins a call that takes what is raised, for example <c>spin.OnStop.To(score, static (s, value) => s.Play(value))</c>.</summary>
    public Wire To<T>(T target, Action<T, A, B, C, D> call)
        where T : class => Join(target, (A a, B b, C c, D d) => call(target, a, b, c, d));

    /// <summary>Joins a call with arguments of its own.</summary>
    public Wire To<T>(T target, Action<T> call)
        where T : class => Join(target, (A _, B _, C _, D _) => call(target));

    public Wire To(Action<A, B, C, D> call) => Join(call.Target, call);

    public void Add(Action<A, B, C, D> listener) => Append(listener);

    public override void Forward(Func<SceneEventBase?> next) => Add((a, b, c, d) => (next() as SceneEvent<A, B, C, D>)?.Raise(a, b, c, d));

    public void Remove(Action<A, B, C, D> listener) => Drop(listener);

    public void Raise(A a, B b, C c, D d)
    {
        var stored = Stored;
        var running = Running;
        foreach (var wire in stored)
        {
            if (!wire.IsOn)
                continue;
            try
            {
                ((Action<A, B, C, D>)wire.Call)(a, b, c, d);
            }
            catch (Exception fault)
            {
                Fault(fault, wire.Target);
            }
        }

        foreach (var listener in running)
        {
            if (!Wire.IsThere(listener.Target))
                continue;
            try
            {
                ((Action<A, B, C, D>)listener)(a, b, c, d);
            }
            catch (Exception fault)
            {
                Fault(fault, listener.Target);
            }
        }
    }
}
