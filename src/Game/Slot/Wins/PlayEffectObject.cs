/*
 * Raises the event that matches the kind of the response's current feature result, and separately
 * plays a named effect and tells when it has ended. The two paths share no state; whoever listens
 * to the events does the rest.
 */
using SlotModule;

/// <summary>Leads from a spin into the free game or bonus game that it brought.</summary>
public sealed class PlayEffectObject : Component
{
    public SceneObject? _EffectRoot;
    public readonly SceneEvent _OnPass = new();
    public readonly SceneEvent OnPlayFreeGameTrans = new();
    public readonly SceneEvent OnPlayBonusGameTrans = new();
    public readonly SceneEvent _StopBonusGameEffect = new();
    public readonly SceneEvent _StopFreeGameEffect = new();

    /// <summary>How many rounds the game has that it has led to last.</summary>
    public int PlayTimes { get; private set; }

    public void Play() => Play(GameProxy.Instance.ShownResponse!);

    public void Play(SlotModule_SlotsResponse response)
    {
        // The index must lie within the results, so a spin without any must not come here.
        var feature = response.FeatureGameResult[response.FeatureGameResultIndex];
        // Set before any event is raised, so that listeners already read the new count.
        PlayTimes = feature.PlayTimes;
        switch (feature.FeatureID)
        {
            case SlotModule_FeatureGameResult.BonusGame:
                OnPlayBonusGameTrans.Raise();
                break;
            case SlotModule_FeatureGameResult.FreeGame:
                OnPlayFreeGameTrans.Raise();
                // Follows at once, whereas the bonus game's counterpart comes only when a named
                // effect ends.
                _StopFreeGameEffect.Raise();
                break;
            default:
                _OnPass.Raise();
                break;
        }
    }

    public void PlayEffectName(string effectName) => Run(PlayToEnd(effectName));

    IEnumerator<Wait> PlayToEnd(string effectName)
    {
        var effect = EffectPool.Instance.GetEffect(effectName, Owner, _EffectRoot);
        var hasEnded = false;
        // Added before the effect plays, so that even an immediate end is noticed.
        effect.OnAnimationEnd.Add(() => hasEnded = true);
        effect.Play();
        yield return Wait.NextUntil(() => hasEnded);
        _StopBonusGameEffect.Raise();
    }
}
