/// <summary>Templates that one view keeps for itself.</summary>
public sealed class PrefabObjectPool : Component
{
    /// <summary>Its templates are effects, and no plain objects.</summary>
    public bool isEffect;

    readonly Templates _templates = new();

    protected override void Created() => _templates.Collect(Owner);

    /// <summary>
    /// With isEffect set, this gives null without spawning anything, so the caller must check the
    /// result.
    /// </summary>
    public SceneObject? GetGameObject(string name, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        isEffect ? null : _templates.Spawn(name, position, rotation, parent);

    public SceneObject? GetGameObject(string name, SceneObject at, SceneObject? parent) =>
        isEffect ? null : _templates.Spawn(name, at, parent);

    /// <summary>
    /// Without isEffect, null goes to EffectPool.Of, which throws KeyNotFoundException even if a
    /// template of that name exists. Plain objects answer a wrong kind with null, effects with an
    /// exception.
    /// </summary>
    public Effect GetEffect(string name, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        EffectPool.Of(name, isEffect ? _templates.Spawn(name, position, rotation, parent) : null);

    public Effect GetEffect(string name, SceneObject at, SceneObject? parent) =>
        EffectPool.Of(name, isEffect ? _templates.Spawn(name, at, parent) : null);

    /// <summary>
    /// Uses no template, so the object need not come from this pool.
    /// </summary>
    public void DesGameObject(SceneObject obj, float delayTime) => obj.Despawn(delayTime);
}
