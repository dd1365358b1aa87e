/// <summary>The scene's effects by name.</summary>
public sealed class EffectPool : MonoSingleton<EffectPool>
{
    readonly Templates _SourceEffects = new();

    protected override void Created()
    {
        base.Created();
        // GetEffect finds only what was collected here, so no effect can be asked for before
        // creation.
        _SourceEffects.Collect(Owner);
    }

    public bool Has(string name) => _SourceEffects.Has(name);

    /// <exception cref="KeyNotFoundException">The scene has no such effect.</exception>
    public Effect GetEffect(string name, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        Of(name, _SourceEffects.Spawn(name, position, rotation, parent));

    public Effect GetEffect(string name, SceneObject at, SceneObject? parent) => Of(name, _SourceEffects.Spawn(name, at, parent));

    public Effect GetEffect3D(string name, Vector3 position, Quaternion rotation, SceneObject? parent)
    {
        // Spawned with neutral values under its parent first, and only then given its position and
        // rotation through Owner, so the parent is already set when they are applied.
        var effect = GetEffect(name, Vector3.Zero, Quaternion.Identity, parent);
        effect.Owner.Position = position;
        effect.Owner.Rotation = rotation;
        return effect;
    }

    public void PlayEffect(Effect effect, float DelaySecond, int Zorder)
    {
        // Delay and number are set before Play, so whoever hears of the start can read them
        // already.
        effect.DelaySecend = DelaySecond;
        effect.Zorder = Zorder;
        effect.Play();
    }

    /// <summary>
    /// A missing object and an object without an Effect end in the same exception, so callers never
    /// get null.
    /// </summary>
    internal static Effect Of(string name, SceneObject? item) =>
        item?.Get<Effect>() ?? throw new KeyNotFoundException($"there is no effect '{name}'");
}
