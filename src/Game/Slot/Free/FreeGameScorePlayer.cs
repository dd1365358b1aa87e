namespace SlotModule;

/// <summary>Adds what a free game has won to the spin of the main game that had brought it.</summary>
public sealed class FreeGameScorePlayer : SpinStep
{
    /// <summary>With the win of the free game.</summary>
    public readonly DoubleEvent _OnGetScore = new();

    /// <summary>Set, each win is shown at <see cref="_OnScoreEffect"/> until <see cref="StopEffect"/>.</summary>
    public bool _scoreEffect;

    public readonly DoubleEvent _OnScoreEffect = new();

    readonly Hold _isEffect = new();

    public void StopEffect() => _isEffect.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        (GameProxy.Instance.SlotModule_Response ??= new()).CurrentScore += response.TotalScore;
        if (response.TotalScore > 0)
            _OnGetScore.Raise(response.TotalScore);
        return _scoreEffect ? Show(response.TotalScore) : null;
    }

    IEnumerator<Wait> Show(double win)
    {
        yield return _isEffect.Reach(_OnScoreEffect, win);
    }
}

/// <summary>Adds what a bonus game has won in the end to the spin that had brought it, and closes it.</summary>
public sealed class BonusGameScorePlayer : Component
{
    /// <summary>With the win of the spin and its games until now.</summary>
    public readonly DoubleEvent _OnGetScore = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    public void Play(SlotModule_BonusResponse bonus)
    {
        var game = GameProxy.Instance;
        var response = game.SlotModule_Response ??= new();
        response.CurrentScore += bonus.TotalScore;
        if (bonus.TotalScore > 0)
            _OnGetScore.Raise(response.CurrentScore);
        game.SlotModule_CleanBonusGameResponse();
        bonus.TotalScore = 0;
        _OnStop.Raise(bonus);
    }
}
