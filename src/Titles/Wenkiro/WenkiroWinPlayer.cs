using SlotModule;

/// <summary>Leads from a thing that was picked to the bonus game of its name.</summary>
public sealed class WenkiroShortCut : Component
{
    public required ClickGameParameter _parameter { get; init; }

    /// <summary>With the name of its scene.</summary>
    public readonly StringEvent _OnGoto = new();

    public void GotoNextBonusGame(int index) => _OnGoto.Raise(_parameter.ItemObject[index].Name);
}

/// <summary>Shows what a pick has won, and at the end what the whole set brings.</summary>
public sealed class WenkiroWinPlayer : Component
{
    public float _getPrizeWait = 0.5f,
        _getPrizeFirstTimeWait = 0.7f,
        _endWait = 0.7f;

    /// <summary>With the pick's result.</summary>
    public readonly IntEvent _OnPlay = new();

    /// <summary>With what it wins; then, by its kind, once more.</summary>
    public readonly DoubleEvent _OnScore = new(),
        _OnWinPrize = new(),
        _OnBigWinPrize = new();

    /// <summary>With what has gathered for whoever finds it.</summary>
    public readonly DoubleEvent _OnJPUpdate = new();

    /// <summary>With what a whole set brings.</summary>
    public readonly DoubleEvent OnMaxPlayTime = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    readonly RoutineSlot _coroutine;

    public WenkiroWinPlayer() => _coroutine = new RoutineSlot(this);

    public void Play(SlotModule_BonusResponse response)
    {
        if (!_coroutine.IsRunning)
            _coroutine.Start(Show(response));
    }

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        var picks = BonusGameNewProxy.Instance.GetBonusGameData<ClickSelectBonusGameData>();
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
            _OnPlay.Raise(pick.result);
            _OnScore.Raise(score);
            yield return Wait.Seconds(picks.nowGameIndex == 0 ? _getPrizeFirstTimeWait : _getPrizeWait);
            if (kind is not null)
                _OnJPUpdate.Raise(pick.jpTotal);
            if (score > 0)
                (kind == ReflectionType.Lucky ? _OnBigWinPrize : _OnWinPrize).Raise(score);
            if (ClickGameControl.Instance.CheckMaxCollectCount())
            {
                yield return Wait.Seconds(_endWait);
                OnMaxPlayTime.Raise(pick.endWin);
            }

            yield return Wait.Seconds(_endWait);
        }

        _OnStop.Raise(response);
    }
}
