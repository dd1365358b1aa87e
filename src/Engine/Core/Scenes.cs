using System.Numerics;

namespace Zelk.Engine;

/// <summary>
/// The scenes that are known by name and those that are on. A change runs in a fixed order: the new name becomes the
/// active one, the old objects end, <see cref="Unloaded"/>, the new objects are created and shown, <see cref="Loaded"/>,
/// and their start hooks run before the next frame.
/// </summary>
public sealed class Scenes
{
    readonly World _world;
    readonly Dictionary<string, (string Name, Recipe Build)> _known = new(StringComparer.OrdinalIgnoreCase);
    readonly List<string> _order = [];
    readonly List<Scene> _on = [];
    readonly List<SceneLoad> _loads = [];
    readonly Scene _kept;

    internal Scenes(World world)
    {
        _world = world;
        _kept = new Scene("Kept", world.Size);
    }

    /// <summary>Raised after the new scene's objects were created and before they start.</summary>
    public SceneEvent<Scene, LoadMode> Loaded { get; } = new();

    /// <summary>Raised after the old scene's objects have ended.</summary>
    public SceneEvent<Scene> Unloaded { get; } = new();

    /// <summary>The name of the scene loaded last in place of the others.</summary>
    public string ActiveName { get; private set; } = "";

    /// <summary>Every scene's name, in the order in which they were added.</summary>
    public IReadOnlyList<string> Names => _order;

    public IReadOnlyList<Scene> On => _on;

    /// <summary>Makes a scene known. Its name is found without regard to case, and keeps its capitals.</summary>
    public void Add(string name, Recipe build)
    {
        _known.Add(name, (name, build));
        _order.Add(name);
    }

    public bool Knows(string name) => _known.ContainsKey(name);

    /// <summary>Loads a scene from the next frame on.</summary>
    public SceneLoad Load(string name, LoadMode mode = LoadMode.Single)
    {
        var load = new SceneLoad(name, mode);
        _loads.Add(load);
        return load;
    }

    /// <summary>Takes one added scene away at the end of this frame.</summary>
    public void Unload(string name)
    {
        if (_on.Find(s => s.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is not { } scene) return;
        _world.MainThread.Post(() => End(scene));
    }

    /// <summary>Takes an object with all below it out of its scene, so that it outlives scene changes.</summary>
    public void Keep(SceneObject item) => item.SetParent(_kept.Root);

    /// <summary>All components of a kind in every scene that is on and among the kept objects, hidden ones too.</summary>
    public List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        _kept.Root.FindAll(found, hiddenToo: true);
        foreach (var scene in _on) scene.Root.FindAll(found, hiddenToo: true);
        return found;
    }

    /// <summary>The first object of exactly that name.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var scene in _on)
            if (scene.Root.FindObject(name) is { } found) return found;
        return _kept.Root.FindObject(name);
    }

    internal SceneObject KeptRoot => _kept.Root;

    internal void Begin() => _kept.Root.SwitchOn();

    internal void Advance()
    {
        while (_loads.Count > 0)
        {
            var load = _loads[0];
            if (load is { Built: null, Fault: null }) Build(load);
            if (load.Fault is null)
            {
                if (!load.MayActivate) return;
                Activate(load.Built!, load.Mode);
            }

            load.IsDone = true;
            _loads.Remove(load);
        }
    }

    internal void Resize(Vector2 size)
    {
        _kept.Root.Size = size;
        foreach (var scene in _on) scene.Root.Size = size;
    }

    internal void End()
    {
        foreach (var scene in _on.ToArray()) End(scene);
        _kept.Root.DestroyNow();
    }

    void Build(SceneLoad load)
    {
        if (!_known.TryGetValue(load.Name, out var known))
        {
            load.Fault = new KeyNotFoundException($"there is no scene '{load.Name}'");
            _world.Log.Error($"Scene '{load.Name}' can't be loaded: there is none of that name");
            return;
        }

        var scene = new Scene(known.Name, _world.Size);
        try
        {
            _world.Life.Build(scene.Root, known.Build);
            load.Built = scene;
        }
        catch (BuildException fault)
        {
            load.Fault = fault;
            _world.Log.Exception(fault, $"Scene '{known.Name}' can't be loaded");
            scene.Root.DestroyNow();
        }
    }

    void Activate(Scene scene, LoadMode mode)
    {
        if (mode == LoadMode.Single)
        {
            ActiveName = scene.Name;
            foreach (var old in _on.ToArray()) End(old);
        }

        _on.Add(scene);
        scene.Root.SwitchOn();
        Loaded.Raise(scene, mode);
    }

    void End(Scene scene)
    {
        if (!_on.Remove(scene)) return;
        scene.Root.DestroyNow();
        Unloaded.Raise(scene);
    }
}
