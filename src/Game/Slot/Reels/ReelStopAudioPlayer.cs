namespace SlotModule;

/// <summary>Tells by which sound its reel stops. Switched off, it stops without one.</summary>
public sealed class ReelStopAudioPlayer : Component
{
    public required SpinPlayer _spinPlayer { get; init; }

    /// <summary>Between the stop and the sound; at least a frame.</summary>
    public float delaySec;

    /// <summary>A reel that was waited for, the stop of a player in a hurry, and any other; with the reel's place.</summary>
    public readonly IntEvent ReelIndexIsListen = new(),
        ReelIndexSkip = new(),
        ReelIndexNotSkip = new();

    /// <summary>Every stop counts as one in a hurry.</summary>
    public bool forcePlaySkip { get; set; }

    public void Play()
    {
        if (Enabled)
            Run(Stop(Get<SlotModule_Reel>()!));
    }

    IEnumerator<Wait> Stop(SlotModule_Reel reel)
    {
        yield return delaySec > 0 ? Wait.Seconds(delaySec) : Wait.Frame;
        (
            reel.IsListen ? ReelIndexIsListen
            : _spinPlayer.Skip || forcePlaySkip ? ReelIndexSkip
            : ReelIndexNotSkip
        ).Raise(reel.OrderIndex);
        reel.IsListen = false;
    }
}
