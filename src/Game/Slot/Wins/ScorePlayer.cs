namespace SlotModule;

/// <summary>A win that is worth a show of its own.</summary>
/// <param name="Name">The text of its title.</param>
/// <param name="Times">It begins with so many bets.</param>
/// <param name="Seconds">How long it is counted.</param>
/// <param name="Rank">How greatly it is celebrated in music, light and gold, from 1 to 4; 0 leaves the music to others.</param>
public sealed record BigWinEvent(string Name, double Times, float Seconds, int Rank = 1)
{
    /// <summary>With the win.</summary>
    public DoubleEvent Event { get; } = new();
}

/// <summary>Tells what the whole spin has won, and waits while a large win is celebrated.</summary>
public sealed class ScorePlayer : SpinStep
{
    /// <summary>From the smallest to the largest.</summary>
    public BigWinEvent[] _BigWinEvent =
    [
        new("win.big", 10, 3.5f),
        new("win.super", 25, 5, Rank: 2),
        new("win.mega", 50, 6.5f, Rank: 3),
        new("win.epic", 100, 8, Rank: 4),
    ];

    /// <summary>Off, no win is a large one.</summary>
    public bool WaitBigEffect = true;

    /// <summary>With the win in bets, after every spin.</summary>
    public readonly DoubleEvent _OnScoreTimes = new();

    public readonly DoubleEvent _OnGetScore = new();

    /// <summary>A win without a show of its own.</summary>
    public readonly DoubleEvent _OnNormalScore = new();

    public readonly SceneEvent _OnNothing = new();

    bool _BigWinEffectIsStop;

    /// <summary>From how many bets on a win has that name; 0 where none has it.</summary>
    public double GetScorePlayerKeyTimes(string key) => Array.Find(_BigWinEvent, level => level.Name == key)?.Times ?? 0;

    /// <summary>The show of the large win is over.</summary>
    public void StopBigWinEffect() => _BigWinEffectIsStop = true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var win = response.TotalScore;
        // A jackpot has been celebrated before.
        var (times, other) = response.Bet > 0 ? (win / response.Bet, (win - response.JackpotPayResult.Score) / response.Bet) : (0, 0);
        _OnScoreTimes.Raise(times);
        if (win <= 0)
        {
            _OnNothing.Raise();
            return null;
        }

        _OnGetScore.Raise(win);
        if (WaitBigEffect && Array.FindLast(_BigWinEvent, level => level.Times <= other) is { } level)
            return Celebrate(win - response.JackpotPayResult.Score, level);
        _OnNormalScore.Raise(win);
        return null;
    }

    IEnumerator<Wait> Celebrate(double win, BigWinEvent level)
    {
        _BigWinEffectIsStop = !level.Event.IsHeard;
        level.Event.Raise(win);
        yield return Wait.Until(() => _BigWinEffectIsStop);
    }
}
