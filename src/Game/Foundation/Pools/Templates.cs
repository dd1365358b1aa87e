/// <summary>Finds the pool of a template by its name. The first one of a name counts.</summary>
sealed class Templates
{
    readonly Dictionary<string, Pool> _byName = [];

    /// <summary>Takes in every pool on the object and what is active below it.</summary>
    public void Collect(SceneObject root)
    {
        foreach (var pool in root.FindAll<Pool>(hiddenToo: !root.ActiveInTree)) _byName.TryAdd(pool.Template, pool);
    }

    public bool Has(string name) => _byName.ContainsKey(name);

    /// <summary>Takes an object out, placed relative to its parent.</summary>
    public SceneObject? Spawn(string name, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        _byName.TryGetValue(name, out var pool) ? pool.Spawn(parent, position, rotation) : null;

    /// <summary>Takes an object out and puts it where another one is, whatever its parent.</summary>
    public SceneObject? Spawn(string name, SceneObject at, SceneObject? parent)
    {
        if (Spawn(name, Vector3.Zero, Quaternion.Identity, parent) is not { } item) return null;
        item.Position = at.Position;
        item.Rotation = at.Rotation;
        return item;
    }
}
