using SlotModule;

/// <summary>What the scatters of an older machine pay, wherever they lie.</summary>
public sealed class ScatterPayResultsPlayer : SlotModule.ScatterPayResultsPlayer
{
    /// <inheritdoc cref="ClassicLineStep.Unseen"/>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;
}
