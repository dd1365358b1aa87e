public class DynamicEffectEvent : SceneEvent<DynamicEffect>;

/// <summary>Plays effects that carry a number, in place or on their way to a target.</summary>
public sealed class DynamicEffectPlayer : Component
{
    public SceneObject? _Transform;
    public SceneObject? _EndTransform;
    public bool _AttachChild;
    public readonly DoubleEvent _Play = new();
    public readonly DynamicEffectEvent _OnEffectStop = new();
    public readonly DoubleEvent _OnEffectDespawn = new();
    public readonly FloatEvent _OnFloatEffectDespawn = new();

    readonly List<DynamicEffect> _EffectsList = [];

    public float Speed { get; set; } = 1;

    public float SpeedTime { get; set; } = 1;

    public string EffectName { get; set; } = "";

    SceneObject Place => _Transform ?? Owner;

    public static DynamicEffect? GetEffect(string effectName, SceneObject transform, bool attachChild) =>
        (
            attachChild
                ? EffectPool.Instance.GetEffect(effectName, Vector3.Zero, Quaternion.Identity, transform)
                : EffectPool.Instance.GetEffect(effectName, transform, null)
        ) as DynamicEffect;

    public void Play(float value) => Play((double)value);

    public void Play(double value)
    {
        if (GetEffect(EffectName, Place, _AttachChild) is not { } effect)
            return;
        effect.Boost = Speed;
        _Play.Raise(value);
        effect.OnStop.Add(() =>
        {
            _EffectsList.Remove(effect);
            _OnEffectStop.Raise(effect);
        });
        effect.OnDoubleDespawn.Add(_ => _EffectsList.Remove(effect));
        effect.OnDoubleDespawn.Add(_OnEffectDespawn.Raise);
        _EffectsList.Add(effect);
        effect.Play(value);
    }

    public void PlayMoveEffect(SceneObject trans, float value) => PlayMoveEffect(trans, (double)value);

    public void PlayMoveEffect(SceneObject trans, double value)
    {
        if (GetEffect(EffectName, trans, _AttachChild) is not { } effect)
            return;
        effect.spendTime = SpeedTime;
        effect.SetEndPosition(_EndTransform ?? Owner);
        effect.OnStop.Add(() => _OnEffectStop.Raise(effect));
        effect.OnDouble.Add(_OnEffectDespawn.Raise);
        effect.OnFloat.Add(_OnFloatEffectDespawn.Raise);
        effect.PlayMove(value);
    }

    public void DespawnAllEffect()
    {
        foreach (var effect in _EffectsList.ToArray())
            effect.End();
    }

    public void clearEffect()
    {
        foreach (var effect in Place.FindAll<AnimationEffect>())
            effect.End();
    }
}
