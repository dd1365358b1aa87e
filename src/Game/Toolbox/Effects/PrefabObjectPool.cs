/// <summary>Templates that one view keeps for itself.</summary>
public sealed class PrefabObjectPool : Component
{
    readonly Templates _templates = new();

    protected override void Created() => _templates.Collect(Owner);

    public SceneObject? GetGameObject(string name, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        _templates.Spawn(name, position, rotation, parent);

    public SceneObject? GetGameObject(string name, SceneObject at, SceneObject? parent) => _templates.Spawn(name, at, parent);

    public Effect GetEffect(string name, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        EffectPool.Of(name, GetGameObject(name, position, rotation, parent));

    public Effect GetEffect(string name, SceneObject at, SceneObject? parent) => EffectPool.Of(name, GetGameObject(name, at, parent));

    public void DesGameObject(SceneObject obj, float delayTime) => obj.Despawn(delayTime);
}

public sealed class PoolItemDespawn : Component
{
    public void Despawn() => Owner.Despawn();
}
