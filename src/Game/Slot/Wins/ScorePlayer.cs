namespace SlotModule;

/// <summary>A win that is worth a show of its own.</summary>
/// <param name="Name">The text of its title.</param>
/// <param name="Times">It begins with so many bets.</param>
/// <param name="Seconds">How long it is counted.</param>
/// <param name="Rank">How greatly it is celebrated in music, light and gold, from 1 to 4; 0 leaves the music to others.</param>
public sealed record BigWinEvent(string Name = "", double Times = 0, float Seconds = 0, int Rank = 1)
{
    /// <summary>The names of great wins at all machines that have none of their own, from the smallest to the largest.</summary>
    public static BigWinEvent[] Levels =>
        [new("win.big", 10, 3.5f), new("win.super", 25, 5, Rank: 2), new("win.mega", 50, 6.5f, Rank: 3), new("win.epic", 100, 8, Rank: 4)];

    /// <summary>With the win.</summary>
    public DoubleEvent Event { get; } = new();
}

/// <summary>
/// Tells what the whole spin has won, waits while a large win is celebrated, and pays it. Where a win can be staked, the player chooses
/// first.
/// </summary>
public abstract class CommonScorePlayer : SpinStep
{
    /// <summary>From the smallest to the largest.</summary>
    public BigWinEvent[] _BigWinEvent = [];

    /// <summary>Off, no win is a large one.</summary>
    public bool WaitBigEffect;

    /// <summary>The show of a large win pays it, so that nothing is left to pay after it.</summary>
    public bool BigWinEffectGetDirectly = true;

    /// <summary>The player is asked, and nobody waits for his answer.</summary>
    public bool SkipSettlement;

    /// <summary>Set, the spin waits at <see cref="OnPlaySpecialEffect"/> for <see cref="StopSpecailEffectStop"/>.</summary>
    public bool WaitSpecialEffect;

    /// <summary>The spin begins to be paid; what is set by now holds for it.</summary>
    public readonly SlotModule_SlotsResponseEvent Start = new();

    /// <summary>With the win in bets, after every spin.</summary>
    public readonly DoubleEvent OnScoreTimes = new();

    public readonly DoubleEvent _OnGetScore = new();

    /// <summary>With a large win, and whether the machine plays by itself.</summary>
    public readonly HighScoreAutoEvent HighScoreAutoEvent = new();

    /// <summary>A win without a show of its own.</summary>
    public readonly DoubleEvent _OnNormalScore = new();

    public readonly SceneEvent _OnNormal = new();

    /// <summary>The spin has won nothing.</summary>
    protected readonly SceneEvent Nothing = new();

    /// <summary>The player may stake the win or take it.</summary>
    public readonly DoubleEvent _OnGamState = new();

    /// <summary>The win is paid: with what the player has now.</summary>
    public readonly DoubleEvent OnPlayerChip = new();

    public readonly SlotModule_SlotsResponseEvent OnPlaySpecialEffect = new();

    /// <summary>The spin is paid, or was before: with its win.</summary>
    public readonly DoubleEvent OnStop = new();

    /// <summary>Raised when the next spin may come: by hand, and by itself.</summary>
    public readonly SceneEvent ReadyNext = new(),
        AutoNext = new();

    readonly Hold _special = new();
    bool _BigWinEffectIsStop = true;

    protected CommonScorePlayer()
    {
        foreach (var end in (SlotModule_SlotsResponseEvent[])[_OnStop, _OnPass])
            end.To(response => OnStop.Raise(response.Won));
    }

    /// <summary>A win is offered to be staked before it is paid, unless the machine plays by itself.</summary>
    public bool WaitGambleOrGetScoreState { get; set; }

    /// <summary>Seconds before the win is paid, and after it. The latter hold for one spin.</summary>
    public float DelayStartTime { get; set; }

    public float DelayEndTime { get; set; }

    /// <summary>The player stakes this win; it is not paid yet.</summary>
    public bool PlayerPressGamble { get; private set; }

    /// <summary>No choice is awaited.</summary>
    public bool WaitGambleOrGetScoreStateStop { get; set; } = true;

    /// <summary>The spin waits for the player's choice.</summary>
    public bool IsOffered => !WaitGambleOrGetScoreStateStop;

    protected static bool IsAuto => AutoSpiner.IsExist() && AutoSpiner.Instance.CurrentCount > 0;

    /// <summary>Pays the spin of the game in play.</summary>
    public void Play() => Play(GameProxy.Instance.ShownResponse ?? new());

    /// <summary>From how many bets on a win has that name; 0 where none has it.</summary>
    public double GetScorePlayerKeyTimes(string key) => Array.Find(_BigWinEvent, level => level.Name == key)?.Times ?? 0;

    /// <summary>The show of the large win is over.</summary>
    public void StopBigWinEffect() => _BigWinEffectIsStop = true;

    /// <summary>The player stakes the win.</summary>
    public void StopWaitGambleState() => WaitGambleOrGetScoreStateStop = PlayerPressGamble = true;

    /// <summary>The player takes the win.</summary>
    public void StopGetScoreState() => (WaitGambleOrGetScoreStateStop, PlayerPressGamble) = (true, false);

    public void StopSpecailEffectStop() => _special.Release();

    /// <summary>The next spin may come.</summary>
    public void TellNext() => (IsAuto ? AutoNext : ReadyNext).Raise();

    /// <summary>Tells of a large win before it is paid.</summary>
    protected virtual void Celebrate(BigWinEvent level, double win)
    {
        level.Event.Raise(win);
        HighScoreAutoEvent.Raise(win, IsAuto);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        (DelayEndTime, PlayerPressGamble, WaitGambleOrGetScoreStateStop) = (0, false, true);
        Start.Raise(response);
        var win = response.Won;
        var credit = response._ResponseType switch
        {
            BackendType.Clinet => 0,
            BackendType.Dll when PlayerProxy.IsExist() => PlayerProxy.Instance.PlayerScoreCredit + win,
            _ => response.PlayerScore,
        };
        // A jackpot has been celebrated before.
        var other = win - response.JackpotPayResult.Score;
        OnScoreTimes.Raise(response.Bet > 0 ? win / response.Bet : 0);
        if (win > 0)
            _OnGetScore.Raise(win);
        var level =
            WaitBigEffect && win > 0 && response.Bet > 0
                ? Array.FindLast(_BigWinEvent, level => level.Times <= other / response.Bet)
                : null;
        _BigWinEffectIsStop = level is not { Event.IsHeard: true };
        if (level is not null)
            Celebrate(level, other);
        if (win > 0 && (SkipSettlement || WaitGambleOrGetScoreState) && !IsAuto)
        {
            WaitGambleOrGetScoreStateStop = !_OnGamState.IsHeard;
            _OnGamState.Raise(win);
        }

        if (level is null && win > 0)
        {
            _OnNormal.Raise();
            _OnNormalScore.Raise(win);
        }
        else if (level is null)
        {
            Nothing.Raise();
        }

        var settling = Settle(response, win, credit, isPaid: level is not null && BigWinEffectGetDirectly);
        // Where there is nothing to wait for, the next step begins in this moment.
        return settling.MoveNext() ? Go(settling) : null;
    }

    static IEnumerator<Wait> Go(IEnumerator<Wait> steps)
    {
        do yield return steps.Current;
        while (steps.MoveNext());
    }

    IEnumerator<Wait> Settle(SlotModule_SlotsResponse response, double win, double credit, bool isPaid)
    {
        if (!IsSettled())
            yield return Wait.Until(IsSettled);
        WaitGambleOrGetScoreStateStop = true;
        if (!isPaid && !PlayerPressGamble)
        {
            if (win > 0 && DelayStartTime > 0)
                yield return Wait.Seconds(DelayStartTime);
            OnPlayerChip.Raise(credit);
            if (win > 0 && DelayEndTime > 0)
                yield return Wait.Seconds(DelayEndTime);
        }

        if (WaitSpecialEffect)
            yield return _special.Reach(OnPlaySpecialEffect, response, waits: true);
        else
            OnPlaySpecialEffect.Raise(response);
    }

    bool IsSettled() => _BigWinEffectIsStop && (SkipSettlement || WaitGambleOrGetScoreStateStop);
}

public sealed class ScorePlayer : CommonScorePlayer
{
    public SceneEvent _OnNothing => Nothing;
}
