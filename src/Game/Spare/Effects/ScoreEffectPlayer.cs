/// <summary>Lets a score fly from here to a target.</summary>
public sealed class ScoreEffectPlayer : Component
{
    public SceneObject? _Target;
    public string _EffectName = "";

    public void Play(float score)
    {
        if (EffectPool.Instance.GetEffect(_EffectName, Vector3.Zero, Quaternion.Identity, Owner) is not ScoreEffect effect)
            return;
        effect.RectTransform.SetParent(_Target);
        effect.Play(score);
    }
}
