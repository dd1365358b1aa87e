using SlotModule;

/// <summary>Jackpot symbols that are too few to win are struck all the same; the spin does not wait for that.</summary>
public sealed class JackpotPlayer : SlotModule_AttachPlayer
{
    public JackpotPlayer() => _OnStop.To(this, static (p, _) => p.CleanJackpotEffect());

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var award = base.Steps(response);
        if (response is { DllIndex: 0, JackpotPayResult.Score: <= 0 })
            Strike(response);
        return award;
    }
}
