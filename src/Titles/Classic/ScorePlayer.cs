using SlotModule;

/// <summary>Pays a spin of an older machine. Its large wins begin later than elsewhere, and each kind is told by itself.</summary>
public sealed class ScorePlayer : SlotModule.ScorePlayer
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

    /// <summary>A win without a show of its own.</summary>
    public SceneEvent _OnAudio => _OnNormal;

    /// <summary>With what the player has after a win that had no show of its own.</summary>
    public readonly DoubleEvent _OnPlayChipFrame = new();

    /// <summary>A large win has been seen and paid.</summary>
    public readonly SceneEvent _OnLuckyTImeBigWin = new();

    double _times;

    public ScorePlayer()
    {
        ProcessState = SlotsResponse.ProcessState.Score;
        _BigWinEvent = [.. _BigWinEvent.Zip(Kinds, static (level, kind) => level with { Name = kind.Name, Times = kind.Times })];
        Start.To(_OnPlay, static (told, response) => told.Raise(response._ResponseType == BackendType.Clinet ? 0 : response.TotalScore));
        OnScoreTimes.To(times => _times = times);
        OnPlayerChip.To(credit =>
        {
            if (_times is > 0 and < BigThreshold)
                _OnPlayChipFrame.Raise(credit);
        });
        _OnStop.To(this, static (p, _) => p.TellLarge());
        _OnPass.To(this, static (p, _) => p.TellLarge());
    }

    /// <summary>The show of a large win is over.</summary>
    public void Stop() => StopBigWinEffect();

    protected override void Celebrate(BigWinEvent level, double win)
    {
        var kinds = (HighScoreAutoEvent[])[_OnBig, _OnSuper, _OnMega, _OnGiga];
        kinds[Array.IndexOf(_BigWinEvent, level)].Raise(win, IsAuto);
        base.Celebrate(level, win);
    }

    void TellLarge()
    {
        if (_times >= BigThreshold)
            _OnLuckyTImeBigWin.Raise();
    }
}
