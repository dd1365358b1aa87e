namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public partial class SpinPlayer
{
    /// <summary>What is shown while all reels turn is over, or there was nothing.</summary>
    public bool LoopBeforeSpecailEffectIsStop => _LoopBeforeSpecailEffectIsStop.IsOver;

    public virtual int ReelSymbolCount => Machine.SlotModule_ReelSymbolCount;

    public virtual int ReelCount => Machine.SlotModule_ReelCount;

    public virtual int WindowRowCount => Machine.SlotModule_WindowRowCount;

    public virtual int WindowColumnCount => Machine.SlotModule_WindowColumnCount;

    public void StopLoopBeforeSpecailEffectStop() => _LoopBeforeSpecailEffectIsStop.Release();

    /// <summary>All reels turn so many times as fast.</summary>
    public void AllReelListen(float speed)
    {
        foreach (var reel in Machine.SlotModule_Reels)
            reel.Boost *= speed;
    }
}
