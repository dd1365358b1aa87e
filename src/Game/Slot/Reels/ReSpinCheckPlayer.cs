namespace SlotModule;

/// <summary>Announces that some reels turn once more. The first turn of a spin needs no announcement.</summary>
public sealed class ReSpinCheckPlayer : SpinStep
{
    readonly Hold _effect = new();

    /// <summary>The reels wait for the announcement's end, which <see cref="EndWait"/> tells.</summary>
    public bool _hasEffect;

    public readonly SlotModule_SlotsResponseEvent _OnPlay = new();

    public void EndWait() => _effect.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex > 0 && response.Has(Scheme.StartRoll) ? Announce(response) : null;

    IEnumerator<Wait> Announce(SlotModule_SlotsResponse response)
    {
        yield return _effect.Reach(_OnPlay, response, _hasEffect);
    }
}
