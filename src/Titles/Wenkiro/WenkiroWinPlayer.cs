using SlotModule;

/// <summary>Leads from a thing that was picked to the bonus game of its name.</summary>
public sealed class WenkiroShortCut : Component
{
    public required ClickGameParameter _parameter { get; init; }

    /// <summary>With the name of its scene.</summary>
    public readonly StringEvent _OnGoto = new();

    /// <summary>To that of the thing which the player has picked.</summary>
    public void GotoNextBonusGame() => GotoNextBonusGame(BonusGameNewProxy.Instance.BonusGameSelect);

    public void GotoNextBonusGame(int index) => _OnGoto.Raise(_parameter.ItemObject[index].Name);
}

/// <summary>Shows what a pick has won, and at the end what the whole set brings.</summary>
public sealed class WenkiroWinPlayer : Component
{
    /// <summary>So long is a prize seen.</summary>
    const float Rest = 1.5f;

    public float _getPrizeWait = 1,
        _getPrizeFirstTimeWait = 1;

    /// <summary>With the pick's result.</summary>
    public readonly IntEvent _OnPlay = new();

    /// <summary>With what it wins; then, by its kind, once more.</summary>
    public readonly DoubleEvent _OnScore = new(),
        _OnWinPrize = new(),
        _OnBigWinPrize = new();

    /// <summary>What gathers for whoever finds it has changed: with what is left of it, or with the prize that it has grown by.</summary>
    public readonly DoubleEvent _OnJPUpdate = new();

    /// <summary>By the pick's result, with what it wins.</summary>
    public DoubleEvent[] _OnEachWinPrizePlay { get; init; } = [];

    /// <summary>With what a whole set brings.</summary>
    public readonly DoubleEvent OnMaxPlayTime = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    readonly RoutineSlot _coroutine;

    /// <summary>The prizes that were shown in this scene.</summary>
    public int WinPrizeCount { get; set; }

    static ClickSelectBonusGameData Picks => BonusGameNewProxy.Instance.GetBonusGameData<ClickSelectBonusGameData>();

    public WenkiroWinPlayer() => _coroutine = new RoutineSlot(this);

    public void Play(SlotModule_BonusResponse response)
    {
        if (!_coroutine.IsRunning)
            _coroutine.Start(Show(response));
    }

    public void OnEachWinPrizePlay(double score) =>
        _OnEachWinPrizePlay.ElementAtOrDefault(Picks.data[Picks.nowGameIndex].result)?.Raise(score);

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        var picks = Picks;
        if (picks.nowGameIndex < picks.data.Length)
        {
            var pick = picks.data[picks.nowGameIndex];
            var kind = ClickGameControl.Instance.GetItemIdentity(pick.result)?.Reflection.Type;
            var score = kind switch
            {
                ReflectionType.WinPrize or ReflectionType.Exit => pick.win,
                ReflectionType.Lucky => pick.jpwin,
                _ => 0,
            };
            yield return Wait.Frame;
            _OnPlay.Raise(pick.result);
            yield return Wait.Frame;
            _OnScore.Raise(score);
            yield return Wait.Seconds(picks.nowGameIndex == 0 ? _getPrizeFirstTimeWait : _getPrizeWait);
            if (kind == ReflectionType.Lucky)
            {
                _OnBigWinPrize.Raise(score);
                _OnJPUpdate.Raise(pick.jpTotal);
            }
            else if (kind is ReflectionType.WinPrize or ReflectionType.Exit)
                _OnWinPrize.Raise(score);
            if (kind == ReflectionType.WinPrize)
            {
                WinPrizeCount++;
                _OnJPUpdate.Raise(score);
            }

            yield return Wait.Seconds(Rest);
            if (ClickGameControl.Instance.CheckMaxCollectCount())
                OnMaxPlayTime.Raise(pick.endWin);
        }

        _OnStop.Raise(response);
    }
}
