namespace BetModule;

/// <summary>Shows what the player has won in a round of an older table.</summary>
public sealed class ScorePlayer : Component
{
    /// <summary>The show ends only when the scene says so.</summary>
    public bool WaitEffectStop;

    public SceneObject? _EffectRoot;

    /// <summary>The show's name in the pool, and how many seconds it is looked at.</summary>
    public string BigwinEffectName = "";

    public float effectTime;
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new(),
        _OnEffect = new(),
        _OnWaitBigWin = new();
    public readonly IntEvent _OnBigWin = new(),
        _OnScoreWash = new();

    readonly RoutineSlot _show;
    bool _EffectStop;
    Effect? _bigWin;

    public ScorePlayer() => _show = new RoutineSlot(this);

    public bool IsRunning => _show.IsRunning;

    /// <summary>The round's result is there. Whoever sets it takes it back for the next round.</summary>
    public bool GetResult { get; set; }

    public bool HasBigWin { get; private set; }

    static BetGameProxy Table => BetGameProxy.Instance;

    SceneObject Root => _EffectRoot ?? Owner;

    public void Play()
    {
        _EffectStop = !WaitEffectStop;
        _show.Replace(Show(Table.SelfRandResultPrize()?.total_win ?? 0));
    }

    /// <summary>Only the show, where this player stands.</summary>
    public void PlayBigWin() => Run(BigWin(0, Owner));

    public void EffectStop() => _EffectStop = true;

    /// <summary>Where the round's result came late, a large win may still cover the table.</summary>
    public void OnStopScorePlayer()
    {
        _show.Stop();
        BetGameModule.BigWin.Stop(_bigWin);
        _bigWin = null;
    }

    IEnumerator<Wait> Show(int win)
    {
        yield return Wait.Until(() => GetResult);
        _OnStart.Raise();
        HasBigWin = Table.HasBigWin(PlayerProxy.Instance.Id);
        if (HasBigWin)
        {
            _OnBigWin.Raise(win);
            yield return Wait.For(BigWin(win, Root));
        }
        else if (Table.HasPlayerBigWin())
        {
            _OnWaitBigWin.Raise();
            yield return Wait.Seconds(effectTime);
        }

        if (win > 0)
            _OnScoreWash.Raise(win);
        _OnEffect.Raise();
        yield return Wait.Until(() => _EffectStop);
        _OnStop.Raise();
    }

    IEnumerator<Wait> BigWin(int win, SceneObject place)
    {
        _bigWin = BetGameModule.BigWin.Play(BigwinEffectName, Root, win, place);
        yield return Wait.Seconds(effectTime);
        BetGameModule.BigWin.Stop(_bigWin);
        _bigWin = null;
    }
}

/// <summary>Waits for a round's result, and then for its show to end.</summary>
public sealed class SpinPlayer : Component
{
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    readonly RoutineSlot _show;
    bool _EffectStop;

    public SpinPlayer() => _show = new RoutineSlot(this);

    public bool GetGameResult { get; set; }

    public void Play()
    {
        _EffectStop = false;
        _show.Replace(Show());
    }

    public void EffectStop() => _EffectStop = true;

    IEnumerator<Wait> Show()
    {
        yield return Wait.Until(() => GetGameResult);
        _OnStart.Raise();
        yield return Wait.Until(() => _EffectStop);
        _OnStop.Raise();
    }
}
