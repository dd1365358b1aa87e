/// <summary>One stage: how many taps it takes, and what it brings.</summary>
public readonly record struct SeventyTwoTransClickData(int click, double win, int multi);

/// <summary>
/// What a response tells of this game, taken out of its weapon's "extra" part. Both players below
/// read it anew in their Init and keep nothing from an earlier response.
/// </summary>
public sealed class SeventyTwoTransData
{
    public double normalWin,
        bonusWin;
    public int stage;
    public List<SeventyTwoTransClickData> clickData = [];

    public static SeventyTwoTransData Read(DrawResultResponse response)
    {
        // The game's data lies two maps deep, as result.weapon.extra.
        var extra = response.result.Map("weapon").Map("extra");
        // A response without "extra" gives an empty object, with wins and stage 0 and no stages,
        // so callers need no check for null.
        return extra is null
            ? new()
            : new()
            {
                normalWin = extra.Number("normalWin"),
                bonusWin = extra.Number("bonusWin"),
                stage = extra.Int("stage"),
                clickData =
                [
                    .. extra
                        .Maps("script")
                        .Select(static stage => new SeventyTwoTransClickData(stage.Int("click"), stage.Number("win"), stage.Int("multi"))),
                ],
            };
    }
}

/// <summary>Counts the first win up while something turns into something else.</summary>
public sealed class SeventyTwoTransBeginPlayer : DrawGamePlayer
{
    /// <summary>Steps of the count, and how many changes there are to see.</summary>
    public int _playCount = 20,
        _scriptMaxCount;

    /// <summary>
    /// Raised by Play after both numbers have been set to 0, so whoever starts a show here starts
    /// from a clean count.
    /// </summary>
    public readonly SceneEvent _OnPlay = new();

    /// <summary>What to show now, and what to count to.</summary>
    public readonly DoubleEvent[] _OnScorePlay = [new(), new()];

    public readonly DoubleEvent _OnTotalScorePlay = new();
    public readonly IntEvent _OnScriptPlay = new();
    public readonly DrawResultResponseEvent _playEndEvent = new();

    /// <summary>
    /// Writes into the two events of _OnScorePlay. It is made in the constructor because a field
    /// initializer can't use another field of the same object.
    /// </summary>
    readonly ScoreSteps _listPlayScore;
    DrawResultResponse _response = new();
    SeventyTwoTransData _PlayData = new();

    public SeventyTwoTransBeginPlayer() => _listPlayScore = new ScoreSteps(_OnScorePlay);

    /// <summary>Which of the changes is seen first, counted from 1.</summary>
    public int Script { get; private set; } = 1;

    /// <summary>
    /// Adds up the stages alone; normalWin and bonusWin are not part of it. Stages of 10, 20 and 30
    /// give 60, and no stages give 0.
    /// </summary>
    public double TotalScore => _PlayData.clickData.Sum(static stage => stage.win);

    /// <summary>
    /// Must run before Play and ScorePlay, which work with the data and the count that are set
    /// here.
    /// </summary>
    public void Init(DrawResultResponse response)
    {
        (_response, _PlayData) = (response, SeventyTwoTransData.Read(response));
        // Script is assigned inside the call, so a listener that reads the property finds the same
        // number it was handed.
        _OnScriptPlay.Raise(Script = World.Chance.Range(1, _scriptMaxCount + 1));
        // Only prepares the count, from normalWin and the present _playCount; ScorePlay sets it
        // going. A later change of _playCount needs another Init.
        _listPlayScore.Set(_PlayData.normalWin, _playCount);
        _OnTotalScorePlay.Raise(_PlayData.normalWin);
    }

    public override void Play(DrawResultResponse response)
    {
        // Both numbers go back to 0 before _OnPlay, or the last game's win would still stand there
        // when the show begins.
        _OnScorePlay[0].Raise(0);
        _OnScorePlay[1].Raise(0);
        _OnPlay.Raise();
    }

    public void ScorePlay() => _listPlayScore.Go();

    public void NormalPlay(double score) => _listPlayScore.Begin();

    /// <summary>For developers: it begins with what the first stage brings.</summary>
    public void TestPlay()
    {
        _OnScorePlay[0].Raise(0);
        _OnPlay.Raise();
        // The pattern matches only if there is a first stage; with an empty list the second number
        // is left as it was.
        if (_PlayData.clickData is [var first, ..])
            _OnScorePlay[1].Raise(first.win);
    }

    /// <summary>
    /// Replaces the response that FinishPlay hands on, so it has to come before FinishPlay to have
    /// an effect.
    /// </summary>
    public void FinalResponseUpdate(DrawResultResponse response) => _response = DrawResultProxy.UpdateNewTotalScore(response);

    public void FinishPlay() => _playEndEvent.Raise(_response);

    public override void Stop() { }
}

/// <summary>Counts the taps, and tells the server of each stage that is reached.</summary>
public sealed class SeventyTwoTransClickPlayer : DrawGamePlayer
{
    /// <summary>
    /// These carry different numbers: taps over all stages, the index from 0 of the stage just
    /// filled, and at the end how many stages there were.
    /// </summary>
    public readonly IntEvent _OnClickEvent = new(),
        _OnClickUpToStandardEvent = new(),
        _OnClickFinishEvent = new();

    /// <summary>A stage and what it brought.</summary>
    public readonly IntDoubleEvent _OnCriticalPlay = new();

    /// <summary>
    /// Taps needed for each stage by itself, not added up: [3, 5] takes eight taps in all.
    /// </summary>
    readonly List<int> _listClickCount = [];
    DrawResultResponse _response = new();
    /// <summary>
    /// Taps in the present stage, taps over all stages, and the index of the present stage. _state
    /// equals the list's length once nothing is left to tap.
    /// </summary>
    int _curentCount,
        _totalCount,
        _state;

    /// <summary>Taps are counted now.</summary>
    public bool _countDownTimerStart { get; private set; } = true;

    /// <summary>The share of the present stage that has been tapped.</summary>
    public float Share => _state < _listClickCount.Count ? (float)_curentCount / _listClickCount[_state] : 1;

    public void SetResponseData(DrawResultResponse response) => Init(response);

    public void Init(DrawResultResponse response)
    {
        // The list is only added to below, so without this the stages of the last game would stay
        // in front of the new ones.
        Reset();
        _response = response;
        var data = SeventyTwoTransData.Read(response);
        // A stage with a negative count is dropped, and the indices follow the shortened list:
        // clicks of 5, -1 and 8 become [5, 8].
        _listClickCount.AddRange(data.clickData.Where(static stage => stage.click >= 0).Select(static stage => stage.click));
        // Who comes back in the middle goes on there.
        _state = Math.Clamp(data.stage, 0, _listClickCount.Count);
    }

    /// <summary>
    /// Until Init adds stages the list is empty, so Share is 1 and CheckClickCount returns at once.
    /// </summary>
    public void Reset()
    {
        (_countDownTimerStart, _curentCount, _totalCount, _state) = (true, 0, 0, 0);
        _listClickCount.Clear();
    }

    public void ClickButton()
    {
        _curentCount++;
        // Raised before the check, so listeners hear of the tap itself before they hear that it
        // filled a stage.
        _OnClickEvent.Raise(++_totalCount);
        CheckClickCount();
    }

    /// <summary>
    /// With [3, 5] the third tap raises _OnClickUpToStandardEvent with 0 and starts the second
    /// stage at no taps. The fifth tap after that raises it with 1, and then _OnClickFinishEvent
    /// with 2.
    /// </summary>
    public void CheckClickCount()
    {
        if (!_countDownTimerStart || _state >= _listClickCount.Count || _curentCount < _listClickCount[_state])
            return;
        // Raised before _state moves on, so listeners get the stage that was filled and Share
        // still tells of that one.
        _OnClickUpToStandardEvent.Raise(_state);
        _curentCount = 0;
        if (++_state < _listClickCount.Count)
            return;
        (_totalCount, _countDownTimerStart) = (0, false);
        _OnClickFinishEvent.Raise(_listClickCount.Count);
    }

    public void SendCritical() => Send(isOver: false);

    public void CheckSendTimeUp()
    {
        // Only the player's own game is reported from here. After the last stage the flag is
        // already false, so a finished game sends no time-up.
        if (_response.id != FishMachineProxy.Instance.OwnerFortIndex || !_countDownTimerStart)
            return;
        // Closed before sending: later taps fill no more stages, and a second call returns above.
        _countDownTimerStart = false;
        SendTimesUp();
    }

    public void SendTimesUp()
    {
        if (_state < _listClickCount.Count)
            Send(isOver: true);
    }

    /// <summary>
    /// The stage comes from the weapon's "extra", the coins from the result itself. What is missing
    /// counts as 0.
    /// </summary>
    public void ReceiveCriticalResult(DrawResultResponse response) =>
        _OnCriticalPlay.Raise(response.result.Map("weapon").Map("extra").Int("stage", 0), response.result.Number("fishCoins", 0));

    public override void Play(DrawResultResponse response) { }

    public override void Stop() { }

    /// <summary>
    /// Both messages are a "draw" for the same target with the response's uk; only the one for
    /// time-up sets "action" to 0.
    /// </summary>
    void Send(bool isOver)
    {
        var body = FishMachineProxy.Instance.BodyOf(_response.id, isNamed: false);
        if (isOver)
            body["action"] = 0;
        (body["targetId"], body["uk"]) = ("paipai", _response.uk);
        SocketIOManager.Instance.SendData("draw", body);
    }
}

/// <summary>Shows what each stage has brought.</summary>
public sealed class SeventyTwoTransCritControl : Component
{
    public int _mapCount = 5;
    public StateMachine? _criMapAnimator,
        _criAnimator;
    public DoubleEvent[] _critScoreList = [];
    public readonly SceneEvent _OnCritEvent = new();

    public void Reset()
    {
        foreach (var text in _critScoreList)
            text.Raise(0);
    }

    public void PlayCritScore(int index, double score)
    {
        // A stage without a text of its own is passed over, with no animation and no event.
        if (index < 0 || index >= _critScoreList.Length)
            return;
        _critScoreList[index].Raise(score);
        _criAnimator?.Trigger("Crit");
        _OnCritEvent.Raise();
    }

    public void SetRandMapIndex() => _criMapAnimator?.Set("CritMap", World.Chance.Range(1, _mapCount + 1));

    /// <summary>
    /// Stages are counted from 1 here and texts from 0, so stage 1 fills the first text. Stage 0,
    /// which stands for a missing one, becomes -1 and is ignored.
    /// </summary>
    public void ReceiveCriticalPlay(int stage, double score) => PlayCritScore(stage - 1, score);

    /// <summary>What all stages have brought is shown by <see cref="SeventyTwoTransEndPlayer"/>.</summary>
    public void ReceiveFinalScore() { }
}

/// <summary>Shows what the whole game has brought.</summary>
public sealed class SeventyTwoTransEndPlayer : DrawGamePlayer
{
    public readonly DoubleEvent _OnTotalWinEvent = new();

    /// <summary>
    /// Only opens the show; the amount comes separately, through SetTotalWin.
    /// </summary>
    public override void Play(DrawResultResponse response)
    {
        _InitEvent.Raise(response);
        _StartEvent.Raise(response);
    }

    public override void Stop() => _EndEvent.Raise();

    public void SetTotalWin(DrawResultResponse response) =>
        _OnTotalWinEvent.Raise(response.result.Map("weapon").Number("totalWinFishCoins", 0));
}
