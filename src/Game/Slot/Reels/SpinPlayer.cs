namespace SlotModule;

/// <summary>Lets the reels turn that turn in this script, and waits until all of them lie still. The others stay as they are.</summary>
public partial class SpinPlayer : SpinStep
{
    /// <summary>Nobody is so quick that the reels don't move at all.</summary>
    const float ShortestLoop = 0.1f;

    /// <summary>No spin waits for ever for its hints.</summary>
    const float LongestHint = 8;

    /// <summary>Between the starts of two reels.</summary>
    public float _StartSpinDuration = 0.05f;

    /// <summary>Between the stops of two reels.</summary>
    public float _StopSpinDuration = 0.22f;

    /// <summary>By reel, where the pauses differ.</summary>
    public float[] _OutOfSyncStopSpinDuration = [];

    /// <summary>How long the reels turn before the first one stops.</summary>
    public float _LoopDuration = 0.45f;

    /// <summary>After the last reel; it swings a little until then.</summary>
    public float _FinalDuration = 0.3f;

    /// <summary>So many reels stop together; hints reckon by it what is still within reach.</summary>
    public int ListenReelStopCount = 1;

    /// <summary>So many cells at the top of each reel promise nothing.</summary>
    public int _invalidCount;

    /// <summary>The spin goes on when the hints' effects have ended.</summary>
    public bool WaitScatterHintEnd;

    /// <summary>With <see cref="WaitScatterHintEnd"/>, these effects show the symbols in their place.</summary>
    public bool _isSymbolImageEnable;

    /// <summary>With the place of each reel that starts.</summary>
    public readonly IntEvent _OutReelStartSpin = new();

    /// <summary>The reels are about to turn. Players that are to be heard as one can share it.</summary>
    public SlotModule_SlotsResponseEvent OnStart
    {
        get => _OnStart;
        set => _OnStart = value;
    }

    /// <summary>Off, the reels wait for the end of another show: <see cref="StopStartEffect"/>.</summary>
    public bool StartEffectStop { get; set; } = true;

    /// <summary>All reels turn. With the flag, they go on when <see cref="StopLoopBeforeSpecailEffectStop"/> is called.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnPlayLoopBeforeSpecialEffect = new();

    public bool WaitLoopBeforeSpecialEffect;

    /// <summary>The reels are about to stop. With the flag, they do when <see cref="StopSpecailEffectStop"/> is called.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnPlaySpecialEffect = new();

    public bool WaitSpecialEffect;

    /// <summary>The reels did not turn their full time, because the player is in a hurry or they have stopped by themselves.</summary>
    public readonly SceneEvent _OnLoopDurationStop = new();

    /// <summary>Whoever listens stops the reels; when nobody does, they stop in their order.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnListen = new();

    /// <summary>For each promising attachment in the window of a reel that has stopped.</summary>
    public readonly SceneEvent _AttachSymbolGet = new();

    /// <summary>All reels lie still. With the flag, the spin goes on when <see cref="StopStopBeforeStop"/> is called.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnStopBefore = new();

    public bool WaitOnStopBefore;

    /// <summary>In which order the reels stop, where that isn't their own.</summary>
    public Func<SlotModule_SlotsResponse, SlotModule_Reel[]>? StopOrder;

    /// <summary>Which reels turn on until somebody else stops them.</summary>
    public Func<SlotModule_SlotsResponse, SlotModule_Reel, bool>? Keeps;

    readonly Hold _LoopBeforeSpecailEffectIsStop = new(),
        _SpecailEffectIsStop = new(),
        _OnStopBeforeIsStop = new();
    readonly List<SlotModule_Reel> _curStopReel = [];

    /// <summary>The player does not want to wait.</summary>
    public bool Skip { get; set; }

    public float SpinSpeed { get; set; } = 4;

    /// <summary>A reel that has raced slows down to stop.</summary>
    public bool IsListenResetSpeed { get; set; } = true;

    /// <summary>How fast the reels of this spin were started.</summary>
    public float InitialReelSpeed { get; private set; } = 4;

    /// <summary>How many reels have stopped.</summary>
    public int ReelStopCount { get; private set; }

    public void StopStartEffect() => StartEffectStop = true;

    public void StopSpecailEffectStop() => _SpecailEffectIsStop.Release();

    public void StopStopBeforeStop() => _OnStopBeforeIsStop.Release();

    public float GetStopSpinDuration(int reelIndex) =>
        reelIndex < _OutOfSyncStopSpinDuration.Length ? _OutOfSyncStopSpinDuration[reelIndex] : _StopSpinDuration;

    /// <summary>Stops the reels one after the other.</summary>
    public void NormalStop(SlotModule_SlotsResponse response) => Run(StopInOrder(ReelsToStop(response)));

    /// <summary>The reels as they are to be stopped one after the other.</summary>
    public SlotModule_Reel[] ReelsToStop(SlotModule_SlotsResponse response)
    {
        var reels = StopOrder?.Invoke(response) ?? Machine.ReelsInOrder;
        return Keeps is null ? reels : Array.FindAll(reels, reel => !Keeps(response, reel));
    }

    /// <summary>No hint is being played.</summary>
    public static bool GetAnimationEffect() =>
        !Array.Exists(Machine.SlotModule_Reels, static reel => Array.Exists(reel.Symbols, static symbol => symbol.IsHinting));

    protected override bool IsSkipped => Skip;

    protected override bool BeginsAtOnce => StartEffectStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.StartRoll) ? Spin(response, isLate: !StartEffectStop) : null;

    IEnumerator<Wait> Spin(SlotModule_SlotsResponse response, bool isLate)
    {
        yield return Wait.Until(() => StartEffectStop);
        if (isLate)
            _OnStart.Raise(response);
        ReelStopCount = 0;
        InitialReelSpeed = SpinSpeed;
        _curStopReel.Clear();
        foreach (var reel in Machine.SlotModule_Reels)
        {
            if (!Turns(response, reel))
                continue;
            _curStopReel.Add(reel);
            reel._OnFeatureEvent.Remove(CountStop);
            reel._OnFeatureEvent.Add(CountStop);
            reel.Boost = SpinSpeed;
            _OutReelStartSpin.Raise(reel.Place);
            reel.ReelStopHint = false;
            reel.StartSpin();
            if (_StartSpinDuration > 0 && !Skip)
                yield return Wait.Seconds(_StartSpinDuration);
        }

        yield return _LoopBeforeSpecailEffectIsStop.Reach(_OnPlayLoopBeforeSpecialEffect, response, WaitLoopBeforeSpecialEffect);
        var time = 0.0;
        while (time < _LoopDuration && !IsLoopOver(time))
        {
            time += Clock.Delta;
            yield return Wait.Frame;
        }

        if (IsLoopOver(time))
            _OnLoopDurationStop.Raise();
        // Whoever stops some of them from here on finds none that has only just started.
        yield return Wait.Until(() => _curStopReel.TrueForAll(static reel => reel.IsKeep || !reel.IsSpin));
        yield return _SpecailEffectIsStop.Reach(_OnPlaySpecialEffect, response, WaitSpecialEffect);
        _OnListen.Raise(response);
        if (_OnListen.StoredCount == 0)
            NormalStop(response);
        yield return Wait.Until(() => ReelStopCount >= _curStopReel.Count);
        foreach (var reel in Machine.SlotModule_Reels)
        {
            reel.Boost = InitialReelSpeed;
            reel._OnFeatureEvent.Remove(CountStop);
        }

        if (WaitScatterHintEnd)
        {
            var latest = Clock.Now + LongestHint;
            yield return Wait.NextUntil(() => GetAnimationEffect() || Clock.Now >= latest);
            if (_isSymbolImageEnable)
                Machine.SlotModule_AllSymbolTransparent(false);
        }

        yield return _OnStopBeforeIsStop.Reach(_OnStopBefore, response, WaitOnStopBefore);
        yield return Wait.Seconds(_FinalDuration);
    }

    /// <summary>The reel turns in this script; also one of which the script says nothing any more.</summary>
    static bool Turns(SlotModule_SlotsResponse response, SlotModule_Reel reel) =>
        response.Fills(Scheme.StartRoll, reel)
        || response.GetCurSCRIPT_DATA_ST().scheme is { Length: > 1 and var told } && reel.Place * reel.ReelSymbolCount >= told;

    bool IsLoopOver(double time) => (Skip && time >= ShortestLoop) || ReelStopCount >= _curStopReel.Count;

    void CountStop(int orderIndex)
    {
        ReelStopCount++;
        foreach (var symbol in Machine.ReelsInOrder[orderIndex].GetWindowSymbols())
            Land(symbol);
    }

    /// <summary>A symbol has come to rest in the window.</summary>
    protected virtual void Land(SlotModule_Symbol symbol)
    {
        if (symbol.Attachement is { HintEffectName.Length: > 0 })
            _AttachSymbolGet.Raise();
    }

    IEnumerator<Wait> StopInOrder(SlotModule_Reel[] reels)
    {
        foreach (var reel in reels)
        {
            yield return Wait.Until(() => reel.IsKeep || !reel.IsSpin);
            if (!reel.IsSpin)
                continue;
            // Others know themselves where they stop.
            if (reel.StopType == ReelStopType.NormalStop)
                reel.StopSpin();
            yield return Pause(_StopSpinDuration);
        }
    }
}
