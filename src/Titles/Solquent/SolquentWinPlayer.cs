using SlotModule;

/// <summary>What each line finds, how that is multiplied, and how it digs.</summary>
public readonly record struct PerformanceData(double[] prize, int[] multi, PathData[] path);

/// <summary>
/// Shows three lines that dig side by side. Each step of the chosen one pays, and what lies at its end multiplies that.
/// </summary>
public sealed class SolquentWinPlayer : Component
{
    public const int Lines = 3;

    public required DoubleCounter[] _TmpScoreCounter { get; init; }

    /// <summary>What is played at each step of a line, the chosen one's and another's; and how a find looks, the player's own and another's.</summary>
    public required PerformanceGameParameter _Parameter { get; init; }

    /// <summary>By line, what digs there.</summary>
    public required SceneObject[] _effectRoot { get; init; }

    /// <summary>By line, what lies at its end, and what that looks like where the line was chosen.</summary>
    public required Image[] _additionNum { get; init; }

    public required Image[] _additionNumLight { get; init; }

    public float _startWait = 0.7f,
        _eachTimeWait = 0.03f,
        _eachBlockWait = 0.14f;

    /// <summary>With a line that gets one step further, and with each line's find at the end.</summary>
    public readonly IntEvent _OnStep = new();

    public readonly SceneEvent _OnPlay = new();

    /// <summary>
    /// All lines have come to their ends. The finds are shown now, and then <see cref="MultiScoreInTmp"/> is called.
    /// </summary>
    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    public readonly DoubleEvent _OnWinPrize = new();

    public readonly SlotModule_BonusResponseEvent _OnFinish = new();

    /// <summary>By line.</summary>
    PerformanceData _performanceData = new([], [], []);

    readonly RoutineSlot _coroutine;

    public SolquentWinPlayer() => _coroutine = new RoutineSlot(this);

    /// <summary>The line that the player has chosen.</summary>
    public int SelectIndex { get; set; }

    public bool IsFinishGame { get; private set; }

    static PerformanceBonusGameData Data => BonusGameNewProxy.Instance.GetBonusGameData<PerformanceBonusGameData>();

    public int MultiOf(int line) => _performanceData.multi[line];

    public void Play(SlotModule_BonusResponse response)
    {
        if (_coroutine.IsRunning)
            return;
        if (Data.path.Length > 0)
        {
            SetPerformanceData();
            SetFinalAddition();
        }

        _coroutine.Start(Dig(response));
    }

    /// <summary>The first data are the chosen line's, the others follow in their order.</summary>
    public void SetPerformanceData()
    {
        var (data, lines) = (Data, Enumerable.Range(0, Lines).Select(Place).ToArray());
        _performanceData = new(
            [.. lines.Select(line => data.prize.ElementAtOrDefault(line))],
            [.. lines.Select(line => data.multi[line])],
            [.. lines.Select(line => data.path[line])]
        );

        int Place(int line) =>
            line == SelectIndex ? 0
            : line < SelectIndex ? line + 1
            : line;
    }

    /// <summary>Lays the finds at the ends of the lines; nobody sees them yet.</summary>
    public void SetFinalAddition()
    {
        for (var line = 0; line < Lines; line++)
            if (_Parameter.GetAdditionItemObject(MultiOf(line)) is { } find)
                (_additionNum[line].Sprite, _additionNumLight[line].Sprite) = (find.AdditionSprite, find.AdditionSpriteHighlight);
    }

    /// <summary>A line has got one step further.</summary>
    public void AddScoreInTmp(int line) => _TmpScoreCounter[line].PlayAdd(Data.worth);

    /// <summary>Lets the player's own find stand out from the others.</summary>
    public void PlayStopEffect()
    {
        foreach (var (line, find) in _additionNum.Index())
            find.Get<StateMachine>()?.Trigger(line == SelectIndex ? "Select" : "NoSelect");
    }

    public void PlayEffect(string effectName, int line) =>
        EffectPool.Instance.GetEffect(effectName, Vector3.Zero, Quaternion.Identity, _effectRoot[line]).Play();

    public void MultiScoreInTmp()
    {
        if (IsFinishGame)
            return;
        for (var line = 0; line < Lines; line++)
            _TmpScoreCounter[line].PlayMulti(MultiOf(line));
        IsFinishGame = true;
    }

    IEnumerator<Wait> Dig(SlotModule_BonusResponse response)
    {
        var (data, score) = (Data, 0.0);
        // It was paid with the spin; what it would have shown is lost.
        if (data.path.Length == 0)
        {
            _OnFinish.Raise(response);
            yield break;
        }

        IsFinishGame = false;
        _OnPlay.Raise();
        yield return Wait.Seconds(_startWait);
        for (var block = 0; block < data.path[0].pathdata.Length; block++)
        {
            for (var step = 0; step < Zelk.Sheets.SolquentSheet.Steps; step++)
            {
                for (var line = 0; line < Lines; line++)
                {
                    if (step >= _performanceData.path[line].pathdata[block])
                        continue;
                    _OnStep.Raise(line);
                    if (_Parameter.GetEffectItemObject(line) is { } digs)
                        PlayEffect(line == SelectIndex ? digs.EffectName : digs.ItemName, line);
                    AddScoreInTmp(line);
                    if (line == SelectIndex)
                        score += data.worth;
                }

                yield return Wait.Seconds(_eachTimeWait);
            }

            yield return Wait.Seconds(_eachBlockWait);
        }

        score *= MultiOf(SelectIndex);
        (response.CurrentScore, response.TotalScore) = (score, response.TotalScore + data.win);
        _OnStop.Raise(response);
        yield return Wait.Until(() => IsFinishGame);
        _OnWinPrize.Raise(score);
        yield return Wait.Seconds(1.5);
        SelectIndex = 0;
        _OnFinish.Raise(response);
    }
}
