namespace SlotModule;

/// <summary>Lets all reels race for a moment when enough of them are about to turn wild. It stops none.</summary>
public sealed class ReelListenWildPlayer : SpinStep
{
    /// <summary>What marks a reel in the script.</summary>
    public Scheme SchemeType = Scheme.Wild_Row;

    public int _wildReelCount = 1;
    public float _ListenDuration = 1.5f;
    public float _reelMulti = 1.6f;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(Machine.SlotModule_Reels, static reel => reel.IsSpin) && Machine.SlotModule_Reels.Count(reel => IsMarked(response, reel.OrderIndex)) >= _wildReelCount ? Race() : null;

    IEnumerator<Wait> Race()
    {
        foreach (var reel in Machine.SlotModule_Reels) reel.Boost *= _reelMulti;
        yield return Wait.Seconds(_ListenDuration);
        foreach (var reel in Machine.SlotModule_Reels) reel.Boost /= _reelMulti;
    }

    bool IsMarked(SlotModule_SlotsResponse response, int reel) =>
        Enumerable.Range(reel * Machine.SlotModule_WindowRowCount, Machine.SlotModule_WindowRowCount).All(cell => response.Has(SchemeType, cell));
}
