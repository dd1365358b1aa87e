/// <summary>Finds the pool of a template by its name. The first one of a name counts.</summary>
sealed class Templates
{
    readonly Dictionary<string, Pool> _byName = [];

    /// <summary>Takes in every pool on the object and what is active below it.</summary>
    public void Collect(SceneObject root)
    {
        foreach (var pool in root.FindAll<Pool>(hiddenToo: !root.ActiveInTree))
            _byName.TryAdd(pool.Template, pool);
    }

    public bool Has(string name) => _byName.ContainsKey(name);

    /// <summary>Takes an object out, placed relative to its parent; without one, in the scene.</summary>
    public SceneObject? Spawn(string name, Vector3 position, Quaternion rotation, SceneObject? parent)
    {
        if (!_byName.TryGetValue(name, out var pool))
            return null;
        var item = pool.Spawn(parent, position, rotation);
        if (parent is null)
            (item.Position, item.Rotation) = (position, rotation);
        return item;
    }

    /// <summary>Takes an object out and puts it where another one is, whatever its parent.</summary>
    public SceneObject? Spawn(string name, SceneObject at, SceneObject? parent)
    {
        if (Spawn(name, Vector3.Zero, Quaternion.Identity, parent) is not { } item)
            return null;
        item.Position = at.Position;
        item.Rotation = at.Rotation;
        return item;
    }
}
