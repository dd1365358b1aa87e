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
    readonly Dictionary<string, Known> _known;
    readonly List<string> _order = [];
    readonly List<Scene> _on = [];
    readonly List<SceneLoad> _loads = [];
    readonly Scene _kept;

    /// <param name="others">Whose scenes are known here, too.</param>
    internal Scenes(World world, Scenes? others)
    {
        _world = world;
        _known = others?._known ?? new(StringComparer.OrdinalIgnoreCase);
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
    /// <param name="prepare">Runs beside the game before the scene is built.</param>
    public void Add(string name, Recipe build, Action<Preparation>? prepare = null)
    {
        _known.Add(name, new Known(name, build, prepare));
        _order.Add(name);
    }

    public bool Knows(string name) => _known.ContainsKey(name);

    /// <summary>Begins with what the scene needs, so that a load soon after finds it done.</summary>
    public Preparation Prepare(string name)
    {
        if (!_known.TryGetValue(name, out var known) || known.Prepare is null)
            return Preparation.None;
        if (known.Running is not { IsDone: false })
            known.Running = new Preparation(known.Prepare, _world.MainThread);
        return known.Running;
    }

    /// <summary>Paints beside the game what the scenes that are on are about to show.</summary>
    public Preparation PreparePictures()
    {
        if (!Sprite.ArePrepared)
            return Preparation.None;
        Sprite[] waiting =
        [
            .. FindAll<Image>()
                .Where(static image => image.Owner.ActiveInTree)
                .Select(static image => image.Override ?? image.Sprite)
                .OfType<Sprite>()
                .Where(static sprite => !sprite.IsPainted)
                .Distinct(),
        ];
        return waiting.Length == 0 ? Preparation.None : new Preparation(_ => Sprite.Prepare(waiting), _world.MainThread);
    }

    /// <summary>Loads a scene from the next frame on.</summary>
    public SceneLoad Load(string name, LoadMode mode = LoadMode.Single)
    {
        var load = new SceneLoad(name, mode, Prepare(name));
        _loads.Add(load);
        return load;
    }

    /// <summary>Ends a scene that was added to others.</summary>
    public void Unload(string name)
    {
        if (_on.Find(scene => string.Equals(scene.Name, name, StringComparison.OrdinalIgnoreCase)) is { } scene)
            End(scene);
    }

    /// <summary>Takes an object with all below it out of its scene, so that it outlives scene changes.</summary>
    public void Keep(SceneObject item) => item.SetParent(_kept.Root);

    /// <summary>All components of a kind in every scene that is on and among the kept objects, hidden ones too.</summary>
    public List<T> FindAll<T>()
        where T : class
    {
        var found = new List<T>();
        _kept.Root.FindAll(found, hiddenToo: true);
        foreach (var scene in _on)
            scene.Root.FindAll(found, hiddenToo: true);
        return found;
    }

    /// <summary>The first object of exactly that name.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var scene in _on)
            if (scene.Root.FindObject(name) is { } found)
                return found;
        return _kept.Root.FindObject(name);
    }

    internal SceneObject KeptRoot => _kept.Root;

    internal void Begin() => _kept.Root.SwitchOn();

    /// <summary>Loads end in their order; only one that waits to be let in holds up no other.</summary>
    /// <returns>Whether any has got further.</returns>
    internal bool Advance()
    {
        var advances = false;
        for (var i = 0; i < _loads.Count; )
        {
            var load = _loads[i];
            if (!load.IsCancelled)
            {
                if (!load.Preparation.IsDone)
                    return advances;
                if (load is { Built: null, Fault: null })
                {
                    Build(load);
                    advances = true;
                }

                if (load is { Fault: null, MayActivate: false })
                {
                    i++;
                    continue;
                }
            }

            _loads.RemoveAt(i);
            if (load.IsCancelled)
                load.Built?.Root.DestroyNow();
            else if (load.Fault is null)
                Activate(load.Built!, load.Mode);
            load.Built = null;
            load.IsDone = advances = true;
        }

        return advances;
    }

    internal void Resize(Vector2 size)
    {
        _kept.Root.Size = size;
        foreach (var scene in _on)
            scene.Root.Size = size;
    }

    internal void End()
    {
        foreach (var scene in _on.ToArray())
            End(scene);
        _kept.Root.DestroyNow();
    }

    /// <summary>Has the scene stand in place of the one before it, and tells nobody.</summary>
    internal void Rehearse(string name)
    {
        var scene = new Scene(name, _world.Size);
        try
        {
            _world.Life.Build(scene.Root, _known[name].Build);
        }
        catch (BuildException fault)
        {
            _world.Log.Exception(fault, $"Scene '{name}' can't be rehearsed");
            return;
        }

        ActiveName = name;
        foreach (var old in _on)
            old.Root.DestroyNow();
        _on.Clear();
        _on.Add(scene);
        scene.Root.SwitchOn();
    }

    void Build(SceneLoad load)
    {
        if (!_known.TryGetValue(load.Name, out var known))
        {
            load.Fault = new KeyNotFoundException($"there is no scene '{load.Name}'");
            _world.Log.Error($"Scene '{load.Name}' can't be loaded: there is none of that name");
            return;
        }

        if (load.Preparation.Fault is { } unprepared)
        {
            load.Fault = unprepared;
            _world.Log.Exception(unprepared, $"Scene '{known.Name}' can't be prepared");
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
            foreach (var old in _on.ToArray())
                End(old);
        }

        _on.Add(scene);
        scene.Root.SwitchOn();
        Loaded.Raise(scene, mode);
    }

    void End(Scene scene)
    {
        if (!_on.Remove(scene))
            return;
        scene.Root.DestroyNow();
        Unloaded.Raise(scene);
    }

    sealed class Known(string name, Recipe build, Action<Preparation>? prepare)
    {
        public string Name => name;

        public Recipe Build => build;

        public Action<Preparation>? Prepare => prepare;

        public Preparation? Running;
    }
}
