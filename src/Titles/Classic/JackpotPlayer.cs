using SlotModule;

/// <summary>Jackpot symbols that are too few to win are struck all the same; the spin does not wait for that.</summary>
public sealed class JackpotPlayer : SlotModule_AttachPlayer
{
    /// <summary>What was struck finds its way out before the jackpot is told.</summary>
    public JackpotPlayer() => _OnJackpotEvent.To(this, static (p, _) => p.CleanJackpotEffect());

    /// <inheritdoc cref="ClassicLineStep.Unseen"/>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var award = base.Steps(response);
        if (response is { DllIndex: 0, JackpotPayResult.Score: <= 0 })
            Strike(CellsOf(response, SymbolRank.Jackpot));
        return award;
    }
}
