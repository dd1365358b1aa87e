namespace SlotModule;

/// <summary>A win that is worth a show of its own.</summary>
/// <param name="Name">The text of its title.</param>
/// <param name="Times">It begins with so many bets.</param>
/// <param name="Seconds">How long it is counted.</param>
public sealed record BigWinEvent(string Name, double Times, float Seconds);

/// <summary>The last step: tells what the whole spin has won, and celebrates what is large.</summary>
public sealed class ScorePlayer : SpinStep
{
    /// <summary>From the smallest to the largest.</summary>
    public BigWinEvent[] _BigWinEvent = [new("win.big", 10, 3.5f), new("win.mega", 25, 5), new("win.super", 50, 6.5f), new("win.epic", 100, 8)];

    public required HighScoreEffect HighScoreEffect { get; init; }

    /// <summary>With the win in bets, after every spin.</summary>
    public readonly DoubleEvent _OnScoreTimes = new();

    public readonly DoubleEvent _OnGetScore = new();

    /// <summary>A win without a show of its own.</summary>
    public readonly DoubleEvent _OnNormalScore = new();

    public readonly SceneEvent _OnNothing = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var win = response.TotalScore;
        var times = response.Bet > 0 ? win / response.Bet : 0;
        _OnScoreTimes.Raise(times);
        if (win <= 0)
        {
            _OnNothing.Raise();
            return null;
        }

        _OnGetScore.Raise(win);
        if (Array.FindLast(_BigWinEvent, level => level.Times <= times) is { } level) return Celebrate(win, level);
        _OnNormalScore.Raise(win);
        return null;
    }

    IEnumerator<Wait> Celebrate(double win, BigWinEvent level)
    {
        HighScoreEffect.Play(win, level);
        yield return Wait.Until(() => !HighScoreEffect.IsPlaying);
    }
}
