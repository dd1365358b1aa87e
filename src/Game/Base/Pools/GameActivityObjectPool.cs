/// <summary>The templates of what activities show, by name.</summary>
public sealed class GameActivityObjectPool : MonoSingleton<GameActivityObjectPool>
{
    readonly Templates _SourceGameObject = new();

    public bool IsInit { get; private set; }

    protected override void Created()
    {
        base.Created();
        _SourceGameObject.Collect(Owner);
        IsInit = true;
    }

    /// <summary>Null where there is no such template.</summary>
    public SceneObject? GetGameObject(string name, SceneObject at, SceneObject parent) => _SourceGameObject.Spawn(name, at, parent);

    public SceneObject? GetGameObject(string name, Vector3 position, Quaternion rotation, SceneObject parent) =>
        _SourceGameObject.Spawn(name, position, rotation, parent);

    public void DesGameObject(SceneObject obj, float delayTime) => obj.Despawn(delayTime);
}
