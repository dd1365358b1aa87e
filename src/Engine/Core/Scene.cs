namespace Zelk.Engine;

public enum LoadMode
{
    Single,
    Added,
}

/// <summary>A set of objects that come and go together.</summary>
public sealed class Scene
{
    internal Scene(string name, System.Numerics.Vector2 size)
    {
        Name = name;
        Root = new SceneObject(name) { Pivot = System.Numerics.Vector2.Zero, Size = size };
    }

    public string Name { get; }

    /// <summary>Holds every object of the scene; its rectangle is the screen.</summary>
    public SceneObject Root { get; }

    public override string ToString() => Name;
}

/// <summary>A scene on its way: prepared, built, and switched on in place of the old one when <see cref="MayActivate"/>.</summary>
public sealed class SceneLoad(string name, LoadMode mode, Preparation preparation)
{
    public string Name { get; } = name;

    public LoadMode Mode { get; } = mode;

    public Preparation Preparation { get; } = preparation;

    /// <summary>While false, the built scene waits.</summary>
    public bool MayActivate { get; set; } = true;

    public bool IsBuilt { get; private set; }

    public bool IsDone { get; internal set; }

    public bool IsCancelled { get; private set; }

    /// <summary>Set when the scene is unknown or could not be built; the old scene then stays.</summary>
    public Exception? Fault { get; internal set; }

    public float Progress =>
        IsDone ? 1
        : IsBuilt ? 0.9f
        : 0.9f * Preparation.Progress;

    /// <summary>Until it is on: who keeps the load must not keep the scene.</summary>
    internal Scene? Built
    {
        get;
        set
        {
            field = value;
            IsBuilt |= value is not null;
        }
    }

    /// <summary>The scene is no longer wanted; harmless once it is on.</summary>
    public void Cancel() => IsCancelled = true;
}
