/// <summary>A scene's templates of one sort, by name. The pools on this object and below it hold them.</summary>
public abstract class TemplatePool<T> : MonoSingleton<T>
    where T : TemplatePool<T>
{
    private protected Templates _SourceGameObject { get; } = new();

    public bool IsInit { get; private set; }

    protected override void Created()
    {
        base.Created();
        Collect();
        IsInit = true;
    }

    private protected virtual void Collect() => _SourceGameObject.Collect(Owner);

    /// <summary>Null where there is no such template.</summary>
    public SceneObject? GetGameObject(string name, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        Found(name, _SourceGameObject.Spawn(name, position, rotation, parent));

    /// <summary>Puts it where another object is, whatever its parent.</summary>
    public SceneObject? GetGameObject(string name, SceneObject at, SceneObject? parent) =>
        Found(name, _SourceGameObject.Spawn(name, at, parent));

    public void DesGameObject(SceneObject obj, float delayTime) => obj.Despawn(delayTime);

    private protected virtual SceneObject? Found(string name, SceneObject? item) => item;
}
