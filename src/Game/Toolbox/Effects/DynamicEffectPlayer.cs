/// <summary>
/// Takes effects by name from the EffectPool and adds its own listeners before starting them, so
/// that nothing they tell is missed. An effect from Play stays in _EffectsList until it despawns,
/// and its number is passed on then. One from PlayMoveEffect is not listed, and its number is
/// passed on when NextEventStart is called on it. Effects forget their listeners on despawn, so
/// these are added anew at each play.
/// </summary>
public class DynamicEffectEvent : SceneEvent<DynamicEffect>;

/// <summary>Plays effects that carry a number, in place, or sends them from elsewhere to their goal.</summary>
public sealed class DynamicEffectPlayer : Component
{
    public SceneObject? _Transform;

    /// <summary>Where moving effects go; by default to the player's own place.</summary>
    public SceneObject? _EndTransform;
    public bool _AttachChild;

    public readonly DoubleEvent _Play = new();
    public readonly DynamicEffectEvent _OnEffectStop = new();

    /// <summary>With the number of an effect that is over, or has arrived.</summary>
    public readonly DoubleEvent _OnEffectDespawn = new();
    public readonly FloatEvent _OnFloatEffectDespawn = new();

    readonly List<DynamicEffect> _EffectsList = [];

    public float Speed { get; set; } = 1;

    public float SpeedTime { get; set; } = 1;

    public string EffectName { get; set; } = "";

    SceneObject Place => _Transform ?? Owner;

    /// <summary>
    /// An effect of another kind gives null, while an unknown name throws in the pool.
    /// </summary>
    public static DynamicEffect? GetEffect(string effectName, SceneObject transform, bool attachChild) =>
        (
            attachChild
                ? EffectPool.Instance.GetEffect(effectName, Vector3.Zero, Quaternion.Identity, transform)
                : EffectPool.Instance.GetEffect(effectName, transform, null)
        ) as DynamicEffect;

    public void Play(double value)
    {
        if (GetEffect(EffectName, Place, _AttachChild) is not { } effect)
            return;
        effect.Boost = Speed;
        _Play.Raise(value);
        effect.OnStop.Add(() => _OnEffectStop.Raise(effect));
        // OnDouble would be too early here, because effect.Play raises it at the start.
        effect.OnDoubleDespawn.Add(told =>
        {
            _EffectsList.Remove(effect);
            _OnEffectDespawn.Raise(told);
        });
        _EffectsList.Add(effect);
        effect.Play(value);
    }

    public void PlayMoveEffect(SceneObject trans, double value = 0)
    {
        if (GetEffect(EffectName, trans, _AttachChild) is not { } effect)
            return;
        effect.spendTime = SpeedTime;
        // The goal's position is read now, so a goal that moves later is not followed.
        effect.SetEndPosition(_EndTransform ?? Owner);
        effect.OnStop.Add(() => _OnEffectStop.Raise(effect));
        effect.OnDouble.Add(_OnEffectDespawn.Raise);
        effect.OnFloat.Add(_OnFloatEffectDespawn.Raise);
        effect.PlayMove(value);
    }

    public void DespawnAllEffect()
    {
        // Goes through a copy, because an effect that despawns takes itself out of the list.
        foreach (var effect in _EffectsList.ToArray())
            effect.End();
    }

    public void clearEffect()
    {
        // Searches below Place, so it also ends effects that this player did not start; End does
        // nothing to those not playing.
        foreach (var effect in Place.FindAll<AnimationEffect>())
            effect.End();
    }
}
