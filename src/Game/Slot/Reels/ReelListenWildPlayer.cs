namespace SlotModule;

/// <summary>Lets all reels race for a moment when enough of them are about to turn wild. It stops none.</summary>
public sealed class ReelListenWildPlayer : SpinStep
{
    /// <summary>What marks a reel in the script.</summary>
    public Scheme SchemeType = Scheme.Wild_Row;

    public int _wildReelCount = 1;
    public float _ListenDuration = 1.5f;
    public float _reelMulti = 1.6f;

    protected override bool IsAlone => true;

    /// <summary>With too few of them it is over at once.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Machine.IsSpin && response.Columns(SchemeType).Length >= _wildReelCount ? Race() : null;

    /// <summary>The reels slow down when they are stopped.</summary>
    IEnumerator<Wait> Race()
    {
        var speed = Get<SpinPlayer>()!.InitialReelSpeed;
        foreach (var reel in Machine.SlotModule_Reels)
            if (reel.Boost == speed)
                reel.Boost *= _reelMulti;
        var end = Clock.Real + _ListenDuration;
        yield return Wait.Until(() => Clock.Real >= end || IsSkipped);
    }
}
