namespace SlotModule;

/// <summary>Announces that some reels turn once more. The first turn of a spin needs no announcement.</summary>
public sealed class ReSpinCheckPlayer : SpinStep
{
    /// <summary>Where a title may show something before they do.</summary>
    public readonly Hold Effect = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex > 0 && response.Has(Scheme.StartRoll) ? Announce(response) : null;

    IEnumerator<Wait> Announce(SlotModule_SlotsResponse response)
    {
        yield return Effect.Reach(response);
    }
}
