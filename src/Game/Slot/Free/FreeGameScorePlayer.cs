namespace SlotModule;

/// <summary>Adds what a free game has won to the spin of the main game that had brought it.</summary>
public sealed class FreeGameScorePlayer : SpinStep
{
    /// <summary>With the win of the free game: of each, and only where there is one.</summary>
    public readonly DoubleEvent _OnPlay = new(),
        _OnGetScore = new();

    /// <summary>Set, each win is shown at <see cref="_OnScoreEffect"/> until <see cref="StopEffect"/>.</summary>
    public bool _scoreEffect;

    public readonly DoubleEvent _OnScoreEffect = new();

    /// <summary>After this time the next step begins, where no win is shown by itself.</summary>
    public float _DelayTime = 0.05f;

    readonly Hold _isEffect = new();

    public void StopEffect() => _isEffect.Release();

    protected override IEnumerator<Wait> Steps(SlotModule_SlotsResponse response)
    {
        // The window of an older machine pays what it has shown, whoever has drawn it.
        var win = response is SlotsResponse ? response.TotalScore : response.Won;
        (GameProxy.Instance.SlotModule_Response ??= new()).CurrentScore += win;
        _OnPlay.Raise(win);
        if (win > 0)
            _OnGetScore.Raise(win);
        yield return _scoreEffect ? _isEffect.Reach(_OnScoreEffect, win) : Wait.Seconds(_DelayTime);
    }
}

/// <summary>Adds what a bonus game has won in the end to the spin that had brought it, and closes it.</summary>
public sealed class BonusGameScorePlayer : Component
{
    /// <summary>With what all games of the spin have won until now.</summary>
    public readonly DoubleEvent _OnGetScore = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    /// <summary>Silent: every bonus game is closed here.</summary>
    public readonly SlotModule_BonusResponseEvent _OnPass = new();

    public void Play(SlotModule_BonusResponse bonus)
    {
        var game = GameProxy.Instance;
        var response = game.SlotModule_Response ??= new();
        var win = bonus._ResponseType == BackendType.Clinet ? 0 : bonus.TotalScore;
        response.CurrentScore += win;
        if (win > 0)
            _OnGetScore.Raise(response.CurrentScore);
        game.BonusGameTotalCount = game.BonusGameCurrentCount = 0;
        game.SlotModule_CleanBonusGameResponse();
        bonus.TotalScore = 0;
        _OnStop.Raise(bonus);
    }
}
