/// <summary>The scene's templates of plain objects. One that is missing is told in the log.</summary>
public sealed class GameObjectPool : TemplatePool<GameObjectPool>
{
    private protected override void Collect()
    {
        base.Collect();
        foreach (var sub in World.Scenes.FindAll<GameObjectSubPool>())
        foreach (var root in sub.SubPools)
            _SourceGameObject.Collect(root);
    }

    private protected override SceneObject? Found(string name, SceneObject? item)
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
