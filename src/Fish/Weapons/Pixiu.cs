/// <summary>The card game's opening.</summary>
public sealed class PixiuBeginPlayer : Component
{
    public readonly DrawResultResponseEvent _InitEvent = new(),
        _StartEvent = new(),
        _EndEvent = new();
    public readonly SceneEvent _ForceDespawnEvent = new();

    /// <summary>
    /// All three events come within this one call, without a wait between them; a handler that
    /// needs time must run its own routine.
    /// </summary>
    public void Play(DrawResultResponse response)
    {
        _InitEvent.Raise(response);
        _StartEvent.Raise(response);
        _EndEvent.Raise(response);
    }

    public void Stop() => StopRoutines();

    public void ForceDespawn()
    {
        // Routines are stopped first, so that none of them goes on while the handlers clear up.
        Stop();
        _ForceDespawnEvent.Raise();
    }
}

/// <summary>
/// The player turns over some of the cards. Whichever he touches, they show the best values in turn, and the others what he
/// might have had.
/// </summary>
public sealed class PixiuChoosePlayer : Component
{
    /// <summary>
    /// The index is the place in the server's lists, bgScore decides the order, and scriptInfo is
    /// the value shown.
    /// </summary>
    public readonly record struct PixiuData(int index, int bgScore, double scriptInfo);

    public readonly DrawResultResponseEvent _InitEvent = new(),
        _StartEvent = new(),
        _EndEvent = new();
    public ButtonSelectItem[] _ButtonSelectItems = [];

    /// <summary>Seconds for each card.</summary>
    public int _TimerDuration = 5;

    /// <summary>How many cards are turned over, and how many seconds all of them stay.</summary>
    public int _TotalCount = 3;

    public float _LastEndTimer = 5;
    /// <summary>
    /// The countdown gets _TimerDuration at each new turn; _ChooseIndex gets the place of the
    /// touched card.
    /// </summary>
    public readonly IntEvent _CountDownTimer = new(),
        _ChooseIndex = new();
    public readonly DoubleEvent _ShowValueEvent = new();

    readonly RoutineSlot _end;
    /// <summary>
    /// Counts the cards turned over, and so is also the place in PixiuDatas of the next value to
    /// show.
    /// </summary>
    int _CurrentCount;
    DrawResultResponse _response = new();

    public PixiuChoosePlayer() => _end = new RoutineSlot(this);

    /// <summary>
    /// Set by ForceDespawn and cleared by Initial; until then ChooseIndex and CheckNext do nothing.
    /// </summary>
    public bool isSkip { get; private set; }

    /// <summary>
    /// After Initial the highest bgScore comes first. Chosen cards take values from the front, and
    /// ShowRest those from _TotalCount on.
    /// </summary>
    public List<PixiuData> PixiuDatas { get; } = [];

    public void Play(DrawResultResponse response)
    {
        // Nothing is dealt here: Initial must run before the first CheckNext or ChooseIndex.
        _response = response;
        _InitEvent.Raise(response);
    }

    public void Initial(DrawResultResponse response)
    {
        (_CurrentCount, isSkip) = (0, false);
        PixiuDatas.Clear();
        foreach (var card in _ButtonSelectItems)
            card.Initial();
        var cards = response.result.Map("bg");
        var (ranks, values) = (cards.List<int>("bgScore"), cards.List<double>("scriptInfo"));
        // Each pair goes in at a random place, and the sort below keeps the order of equals. With
        // ranks 3, 7, 7 the two sevens lead, but which of them is first is chance. Values without
        // a partner in the other list are dropped.
        for (var i = 0; i < Math.Min(ranks.Length, values.Length); i++)
            PixiuDatas.Insert(World.Chance.Range(0, PixiuDatas.Count + 1), new(i, ranks[i], values[i]));
        // The array is needed: the sort is lazy and would find an empty list after Clear.
        var order = PixiuDatas.OrderByDescending(static card => card.bgScore).ToArray();
        PixiuDatas.Clear();
        PixiuDatas.AddRange(order);
    }

    public void ChooseIndex(int index)
    {
        // The limit also keeps the lookup below within PixiuDatas: with _TotalCount 3 but two
        // pairs, a third touch is ignored.
        if (isSkip || index < 0 || index >= _ButtonSelectItems.Length || _CurrentCount >= Math.Min(_TotalCount, PixiuDatas.Count))
            return;
        var card = _ButtonSelectItems[index];
        if (card.isSelected)
            return;
        _CurrentCount++;
        _ChooseIndex.Raise(index);
        // The value follows the order of touching, not the card's place: the second card touched
        // shows PixiuDatas[1], wherever it lies.
        card.ShowValue = PixiuDatas[_CurrentCount - 1].scriptInfo;
        card.isSelected = true;
        // The sum so far is sent, not the single value: cards worth 5 and then 3 raise 5 and then
        // 8.
        _ShowValueEvent.Raise(PixiuDatas.Take(_CurrentCount).Sum(static one => one.scriptInfo));
    }

    public void CheckNext()
    {
        if (isSkip)
            return;
        // With _TotalCount 3, counts 0 to 2 open another turn, and 3 shows the rest and ends.
        if (_CurrentCount < _TotalCount)
        {
            _StartEvent.Raise(_response);
            _CountDownTimer.Raise(_TimerDuration);
        }
        else
            _end.Start(ShowRest());
    }

    /// <summary>For who thinks too long.</summary>
    public void RandomSelect()
    {
        // Only cards not yet turned are drawn from, since ChooseIndex would ignore a turned one
        // and the turn would be lost.
        int[] closed = [.. Enumerable.Range(0, _ButtonSelectItems.Length).Where(i => !_ButtonSelectItems[i].isSelected)];
        if (closed.Length > 0)
            ChooseIndex(World.Chance.Pick(closed));
    }

    public void SetButtonGroupEnabled(bool enabled)
    {
        foreach (var card in _ButtonSelectItems)
            card.ButtonEnabled(enabled);
    }

    public void Stop() => _end.Stop();

    public void ForceDespawn()
    {
        Stop();
        isSkip = true;
    }

    IEnumerator<Wait> ShowRest()
    {
        // Untouched cards take the remaining values in their order on the table: after 3 of 5
        // pairs, the first two get PixiuDatas[3] and PixiuDatas[4]. Further cards stay as they
        // are.
        var next = _TotalCount;
        foreach (var card in _ButtonSelectItems)
        {
            if (card.isSelected || next >= PixiuDatas.Count)
                continue;
            card.ShowValue = PixiuDatas[next++].scriptInfo;
            card.SetState(ButtonSelectItem.ButtonStatus.NOTSELECTED);
        }

        yield return Wait.Seconds(_LastEndTimer);
        _EndEvent.Raise(_response);
    }
}

/// <summary>Counts the card game's win, and closes it.</summary>
public sealed class PixiuEndPlayer : Component
{
    public readonly DrawResultResponseEvent _InitEvent = new(),
        _StartEvent = new(),
        _EndEvent = new(),
        _ShowEndEffect = new();
    public readonly DoubleEvent _ScoreInEvent = new();
    public float _LastEndTimer = 3;

    readonly RoutineSlot _play;
    DrawResultResponse _response = new();
    bool _isScoreEnd,
        _isHeld;

    public PixiuEndPlayer() => _play = new RoutineSlot(this);

    public void Play(DrawResultResponse response)
    {
        _response = response;
        _InitEvent.Raise(response);
        // A second Play during a count renews the response and raises _InitEvent, but does not
        // start the count over.
        if (_isHeld)
            return;
        _isHeld = true;
        _play.Replace(Count());
    }

    public void PlayScoreIn() => _ScoreInEvent.Raise(_response.totalWinGold);

    /// <summary>The whole win has been counted.</summary>
    public void isScoreEnd() => _isScoreEnd = true;

    public void End()
    {
        // Count does not do this itself when it is through, so until End or Stop is called a new
        // Play starts no count.
        _isHeld = false;
        _EndEvent.Raise(_response);
    }

    public void Stop()
    {
        _isHeld = false;
        _play.Stop();
    }

    public void ForceDespawn()
    {
        // Stopped first, so that _ShowEndEffect cannot follow after _EndEvent.
        Stop();
        End();
    }

    IEnumerator<Wait> Count()
    {
        // Reset before _StartEvent: a handler may report the score as counted at once, and a later
        // reset would lose that and leave the wait below without end.
        _isScoreEnd = false;
        _StartEvent.Raise(_response);
        yield return Wait.Until(() => _isScoreEnd);
        yield return Wait.Seconds(_LastEndTimer);
        _ShowEndEffect.Raise(_response);
    }
}
