using SlotModule;

/// <summary>
/// Lets the player turn over one of several things to find by how many times his wins are multiplied. The number is known before;
/// he only chooses where it is seen, and then sees what the others would have been.
/// </summary>
public sealed class ScoreTimesSelectPlayer : Component
{
    /// <summary>The number comes with the main game's spin. Otherwise <see cref="SetScoreTimes"/> tells it.</summary>
    public bool _getMultiByResponse;

    /// <summary>Between the last thing that is seen and the end.</summary>
    public float _endDelay = 2;

    /// <summary>So many bets each thing pays, all different.</summary>
    public required int[] _scoreTimes { get; init; }

    /// <summary>For each thing: it shows a number. Whoever turns it over calls <see cref="EndWait"/>.</summary>
    public IntEvent[] _OnTimesEvents => field ??= [.. _scoreTimes.Select(static _ => new IntEvent())];

    /// <summary>With what was won: when it is picked, and when it is to stay in view.</summary>
    public readonly StringEvent _OnGetScoreTimes = new(),
        _OnScoreTimes = new();

    public readonly SceneEvent _OnPlay = new(),
        _OnWaitSelect = new(),
        _OnStop = new();

    /// <summary>The player has come back in the middle of the games, and the number is known again.</summary>
    public readonly SceneEvent _ReconnectScoreExit = new();

    readonly RoutineSlot _pick;
    readonly Hold _show = new();
    int _times,
        _select = -1;

    public ScoreTimesSelectPlayer() => _pick = new RoutineSlot(this);

    /// <summary>The thing that the player has picked.</summary>
    public int Select
    {
        set => _select = value;
    }

    public void SetScoreTimes(int times) => _times = times;

    public void EndWait() => _show.Release();

    public void Play() => _pick.Replace(Pick());

    /// <summary>Takes the number from the last game that was played.</summary>
    public void ReconnectScoreExit(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Map("reel") is not { } reel || !reel.Has("script"))
            return;
        var times = reel.Maps("script") is [.., var last] ? last.Int("multi") : 0;
        var game = GameProxy.Instance;
        (game.SlotModule_Response ??= new()).SCRIPT_DATA_ST = [new() { multi = times }];
        if (game.FreeGameCurrentCount >= game.FreeGameTotalCount)
            return;
        _OnScoreTimes.Raise($"{times}");
        _ReconnectScoreExit.Raise();
    }

    IEnumerator<Wait> Pick()
    {
        if (_getMultiByResponse)
            _times = GameProxy.Instance.SlotModule_Response!.SCRIPT_DATA_ST[0].multi;
        _OnPlay.Raise();
        _select = -1;
        _OnWaitSelect.Raise();
        yield return Wait.Until(() => _select >= 0);

        _show.Close(waits: true);
        _OnTimesEvents[_select].Raise(_times);
        _OnGetScoreTimes.Raise($"{_times}");
        yield return _show.Passed;

        _show.Close(waits: true);
        _OnScoreTimes.Raise($"{_times}");
        int[] others = [.. _scoreTimes.Where(times => times != _times)];
        World.Chance.Shuffle<int>(others);
        foreach (var (thing, times) in _OnTimesEvents.Where((_, place) => place != _select).Zip(others))
            thing.Raise(times);
        yield return _show.Passed;
        yield return Wait.Seconds(_endDelay);
        _OnStop.Raise();
    }
}
