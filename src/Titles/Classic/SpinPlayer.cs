using SlotModule;

/// <summary>
/// Turns the reels of an older machine. It says itself which of them are worth waiting for, and what has come to rest that promises
/// something.
/// </summary>
public sealed class SpinPlayer : SlotModule.SpinPlayer
{
    /// <summary>A reel is waited for.</summary>
    public readonly SceneEvent _ReelListenMusic = new();

    /// <summary>A scatter has come to rest.</summary>
    public readonly SceneEvent _OnHint = new();

    /// <summary>The pause after the stop of a reel that was waited for, before the next one is.</summary>
    public ReelStopAudioPlayer? _ReelStopAudioPlayer;

    public SpinPlayer() => SpinSpeed = 4.4f;

    /// <summary>A promising attachment lies in the window of a reel that has stopped.</summary>
    public SceneEvent _jackpotGetting => _AttachSymbolGet;

    /// <summary>Keeps the player waiting.</summary>
    OlderReelListenPlayer Listen => field ??= Get<OlderReelListenPlayer>()!;

    /// <summary>Off, no reel is waited for.</summary>
    public bool HasListenEffect
    {
        get => Listen.HasListenEffect;
        set => Listen.HasListenEffect = value;
    }

    /// <summary>What makes reels worth waiting for.</summary>
    public ListenSymbolRankData[] ListenSymbolRankdData
    {
        get => Listen.ListenSymbolRankdData;
        set => Listen.ListenSymbolRankdData = value;
    }

    /// <summary>How long each is, how many times as fast it turns meanwhile, and after how long.</summary>
    public float _ListenDuration
    {
        get => Listen._ListenDuration;
        set => Listen._ListenDuration = value;
    }

    public float ReelMulti
    {
        get => Listen.ReelMulti;
        set => Listen.ReelMulti = value;
    }

    public float _speedUpTime
    {
        get => Listen._speedUpTime;
        set => Listen._speedUpTime = value;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        foreach (var rule in ListenSymbolRankdData)
            rule.ScatterCount = 0;
        return base.Steps(response);
    }

    protected override void Land(SlotModule_Symbol symbol)
    {
        base.Land(symbol);
        foreach (var rule in ListenSymbolRankdData)
            if (rule.Counts(symbol.Rank))
                rule.ScatterCount++;
        if (symbol is { HintEffectName.Length: > 0, Rank: SlotModule_SymbolRank.ScatterA or SlotModule_SymbolRank.ScatterB })
            _OnHint.Raise();
    }
}
