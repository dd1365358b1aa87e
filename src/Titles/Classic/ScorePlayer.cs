using SlotModule;

/// <summary>Pays a spin of an older machine. Its large wins begin later than elsewhere, and each kind is told by itself.</summary>
public sealed class ScorePlayer : CommonScorePlayer
{
    /// <summary>From so many bets on a win is of that kind.</summary>
    public const double BigThreshold = 10,
        SuperThreshold = 50,
        MegaThreshold = 100,
        GigaThreshold = 1000;

    static readonly (string Name, double Times)[] Kinds =
    [
        ("win.big", BigThreshold),
        ("win.super", SuperThreshold),
        ("win.mega", MegaThreshold),
        ("win.giga", GigaThreshold),
    ];

    /// <summary>With the win, and whether the machine plays by itself.</summary>
    public readonly HighScoreAutoEvent _OnBig = new(),
        _OnSuper = new(),
        _OnMega = new(),
        _OnGiga = new();

    /// <summary>With the win, also where there is none.</summary>
    public readonly DoubleEvent _OnPlay = new();

    /// <summary>With the same in bets.</summary>
    public DoubleEvent _OnScoreTimes => OnScoreTimes;

    /// <summary>With the win, where there is none.</summary>
    public readonly DoubleEvent _OnNothing = new();

    /// <summary>A win without a show of its own.</summary>
    public SceneEvent _OnAudio => _OnNormal;

    /// <summary>The next spin may come: by hand, and by itself.</summary>
    public SceneEvent _ReadyNext => ReadyNext;

    public SceneEvent _AutoNext => AutoNext;

    /// <summary>With what the player has after a win that had no show of its own.</summary>
    public readonly DoubleEvent _OnPlayChipFrame = new();

    /// <summary>A large win has been seen and paid.</summary>
    public readonly SceneEvent _OnLuckyTImeBigWin = new();

    double _times;
    bool _IsGetBigWinEffect;

    public ScorePlayer()
    {
        ProcessState = SlotsResponse.ProcessState.Score;
        _BigWinEvent = [.. BigWinEvent.Levels.Zip(Kinds, static (level, kind) => level with { Name = kind.Name, Times = kind.Times })];
        Start.To(this, static (p, response) =>
        {
            p._IsGetBigWinEffect = false;
            p._OnPlay.Raise(response.Won);
        });
        Nothing.To(() => _OnNothing.Raise(0));
        OnScoreTimes.To(times => _times = times);
        OnPlayerChip.To(credit =>
        {
            if (_times > 0 && !_IsGetBigWinEffect)
                _OnPlayChipFrame.Raise(credit);
        });
        _OnStop.To(this, static (p, response) => p.TellMore(response));
    }

    /// <summary>The show of a large win is over.</summary>
    public void Stop() => StopBigWinEffect();

    /// <summary>Where nothing had to be waited for, the spin is paid as well.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override void Celebrate(BigWinEvent level, double win)
    {
        _IsGetBigWinEffect = true;
        var kinds = (HighScoreAutoEvent[])[_OnBig, _OnSuper, _OnMega, _OnGiga];
        kinds[Array.IndexOf(_BigWinEvent, level)].Raise(win, IsAuto);
        base.Celebrate(level, win);
    }

    /// <summary>The win is paid, and now the player may hear what the spin has reached besides.</summary>
    void TellMore(SlotModule_SlotsResponse response)
    {
        if (response is SlotsResponse { NotificationInfos: { Count: > 0 } reached })
            NotificationProxy.Instance.Enqueue([.. reached]);
        if (_times >= BigThreshold)
            _OnLuckyTImeBigWin.Raise();
    }
}
