/*
 * Shakes the giant, plays an effect over him, has him changed to small symbols, and then holds the
 * spin for a short pause.
 */
namespace SlotModule;

/// <summary>A giant that has won nothing bursts, and small symbols lie in its place.</summary>
sealed class PazorilBurst : SpinStep
{
    const double PauseTime = 0.5;

    readonly CellEffects _effects = new();

    public required PazorilBigReelEffect Giant { get; init; }

    public required string EffectName { get; init; }

    public required SceneObject Root
    {
        init => _effects.Root = value;
    }

    /// <summary>
    /// Null means no step. The first window, with index 0, is left out: the change reads its marks
    /// from the window before.
    /// </summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex > 0 && Giant.Block.Owner.Active ? Burst(response) : null;

    IEnumerator<Wait> Burst(SlotModule_SlotsResponse response)
    {
        yield return Wait.For(Motions.Shake(9).Over(Giant.Block.Figure, Machine.Skip ? 0.1 : 0.45));
        if (_effects.Take(EffectName, Giant.Block.Owner, null) is { } effect)
            _effects.Play(effect);
        Giant.ChangeBigToSmall(response);
        yield return Wait.Seconds(PauseTime);
    }
}
