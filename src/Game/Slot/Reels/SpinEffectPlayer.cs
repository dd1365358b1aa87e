namespace SlotModule;

/// <summary>Lets the scene play an effect between two steps of a spin.</summary>
public sealed class SpinEffectPlayer : SpinStep
{
    readonly Hold _effect = new();

    /// <summary>The scene has an effect to play, which ends with <see cref="EffectStop"/>.</summary>
    public bool HasEffect { get; set; }

    public readonly SlotModule_SlotsResponseEvent _OnPlay = new();

    public void EffectStop() => _effect.Release();

    /// <summary>Without an effect it is over at once.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => HasEffect ? Show(response) : null;

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response)
    {
        yield return _effect.Reach(_OnPlay, response, waits: true);
    }
}
