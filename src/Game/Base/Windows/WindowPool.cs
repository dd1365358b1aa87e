/// <summary>The templates of windows, toasts and achievement pictures by name.</summary>
public sealed class WindowPool : MonoSingleton<WindowPool>
{
    readonly Templates _SourceGameObject = new();

    protected override void Created()
    {
        base.Created();
        // Spawning by name draws on what is collected here from the owner, so this has to happen
        // before the first request.
        _SourceGameObject.Collect(Owner);
    }

    /// <exception cref="KeyNotFoundException">There is no such template.</exception>
    public SceneObject GetGameObject(string name, SceneObject rectTransform, SceneObject? parent) =>
        Found(name, _SourceGameObject.Spawn(name, rectTransform, parent));

    /// <exception cref="KeyNotFoundException">There is no such template.</exception>
    public SceneObject GetGameObject(string name, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        Found(name, _SourceGameObject.Spawn(name, position, rotation, parent));

    public void DesGameObject(SceneObject obj, float delayTime) => obj.Despawn(delayTime);

    /// <summary>
    /// Lets a caller ask beforehand, where GetGameObject would throw.
    /// </summary>
    public bool Has(string name) => _SourceGameObject.Has(name);

    /// <summary>
    /// Turns a failed spawn into a log entry and an exception, so both GetGameObject overloads
    /// return an object or throw, and their callers need no null check.
    /// </summary>
    static SceneObject Found(string name, SceneObject? item)
    {
        if (item is not null)
            return item;
        Debug.LogFormat("[LOG] WindowPool is null, sourceGameObject name: {0}", name);
        throw new KeyNotFoundException($"there is no window '{name}'");
    }
}
