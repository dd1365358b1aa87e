/// <summary>Plays effects that show a number, in place, or sends them here from elsewhere.</summary>
public sealed class DynamicEffectPlayer : Component
{
    public SceneObject? _Transform;
    public bool _AttachChild;

    readonly List<DynamicEffect> _EffectsList = [];

    public float Speed { get; set; } = 1;

    public float SpeedTime { get; set; } = 1;

    public string EffectName { get; set; } = "";

    SceneObject Place => _Transform ?? Owner;

    public void Play(double value)
    {
        if (GetEffect(Place) is not { } effect)
            return;
        effect.Boost = Speed;
        effect.OnGone.Add(() => _EffectsList.Remove(effect));
        _EffectsList.Add(effect);
        effect.Play(value);
    }

    public void PlayMoveEffect(SceneObject trans)
    {
        if (GetEffect(trans) is not { } effect)
            return;
        effect.spendTime = SpeedTime;
        effect.SetEndPosition(Owner);
        effect.PlayMove();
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

    DynamicEffect? GetEffect(SceneObject place) =>
        (
            _AttachChild
                ? EffectPool.Instance.GetEffect(EffectName, Vector3.Zero, Quaternion.Identity, place)
                : EffectPool.Instance.GetEffect(EffectName, place, null)
        ) as DynamicEffect;
}
