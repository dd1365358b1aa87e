namespace SlotModule;

/// <summary>Shows one round: the shell that was turned over, its place among those of its colour, and what it has won.</summary>
public sealed class ScarabPayResultPlayer : Component
{
    /// <summary>Before the player may pick again.</summary>
    public float _nextRoundShowWait = 0.2f;

    public readonly SlotModule_BonusResponseEvent _OnPlay = new(),
        _OnStop = new();

    /// <summary>With the colour of the shell, and then with how many of it were found.</summary>
    public readonly IntEvent _OnResult = new(),
        _OnItemCollect = new();

    public readonly DoubleEvent _OnWinPrize = new();

    /// <summary>
    /// The shell may be turned over; another one will follow. Both wait for <see cref="EndWait"/>, and so does the end.
    /// </summary>
    public readonly SceneEvent _OnWaitSelect = new(),
        _OnNextRound = new();

    readonly RoutineSlot _show;
    int _ended,
        _awaited;

    public ScarabPayResultPlayer() => _show = new RoutineSlot(this);

    public void Play(SlotModule_BonusResponse response) => _show.Replace(Show(response));

    /// <summary>Something that was shown has ended. It is counted, so that none is lost that ends early.</summary>
    public void EndWait() => _ended++;

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        (_ended, _awaited) = (0, 0);
        _OnPlay.Raise(response);
        var round = response.BonusChooseData;
        _OnResult.Raise(round.Result);
        _OnWaitSelect.Raise();
        yield return NextEnd();

        if (round.ItemCollect.Length > 0)
            _OnItemCollect.Raise(round.ItemCollect[0]);
        if (round.Win > 0)
            _OnWinPrize.Raise(round.Win);
        if (round.Next == 1)
        {
            yield return Wait.Seconds(_nextRoundShowWait);
            _OnNextRound.Raise();
            yield return NextEnd();
        }

        yield return NextEnd();
        _OnStop.Raise(response);
    }

    Wait NextEnd()
    {
        var wanted = ++_awaited;
        return Wait.Until(() => _ended >= wanted);
    }
}
