/// <summary>The scene's templates of plain objects by name.</summary>
public sealed class GameObjectPool : MonoSingleton<GameObjectPool>
{
    readonly Templates _SourceGameObject = new();

    public bool IsInit { get; private set; }

    protected override void Created()
    {
        base.Created();
        _SourceGameObject.Collect(Owner);
        foreach (var sub in World.Scenes.FindAll<GameObjectSubPool>())
        foreach (var root in sub.SubPools)
            _SourceGameObject.Collect(root);
        IsInit = true;
    }

    /// <summary>Null, and a line in the log, when the scene has no such template.</summary>
    public SceneObject? GetGameObject(string name, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        Found(name, _SourceGameObject.Spawn(name, position, rotation, parent));

    public SceneObject? GetGameObject(string name, SceneObject at, SceneObject? parent) =>
        Found(name, _SourceGameObject.Spawn(name, at, parent));

    public void DesGameObject(SceneObject obj, float delayTime) => obj.Despawn(delayTime);

    static SceneObject? Found(string name, SceneObject? item)
    {
        if (item is null)
            Debug.LogErrorFormat("GameObject {0} not found", name);
        return item;
    }
}

/// <summary>Brings further pools to the scene's <see cref="GameObjectPool"/>.</summary>
public sealed class GameObjectSubPool : Component
{
    public SceneObject[] SubPools { get; set; } = [];
}
