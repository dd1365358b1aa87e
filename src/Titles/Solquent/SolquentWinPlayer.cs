using SlotModule;

/// <summary>
/// Shows three lines that dig side by side. Each step of the chosen one pays, and what lies at its end multiplies that.
/// </summary>
public sealed class SolquentWinPlayer : Component
{
    public const int Lines = 3;

    public required DoubleCounter[] _TmpScoreCounter { get; init; }

    public float _startWait = 0.7f,
        _eachTimeWait = 0.03f,
        _eachBlockWait = 0.14f;

    /// <summary>With a line that gets one step further, and with each line's find at the end.</summary>
    public readonly IntEvent _OnStep = new();

    public readonly SceneEvent _OnPlay = new();

    /// <summary>
    /// All lines have come to their ends. The finds are shown now, and then <see cref="MultiScoreInTmp"/> is called.
    /// </summary>
    public readonly SceneEvent _OnStop = new();

    public readonly DoubleEvent _OnWinPrize = new();

    public readonly SceneEvent _OnFinish = new();

    readonly RoutineSlot _coroutine;

    public SolquentWinPlayer() => _coroutine = new RoutineSlot(this);

    /// <summary>The line that the player has chosen.</summary>
    public int SelectIndex { get; set; }

    public bool IsFinishGame { get; private set; }

    static PerformanceBonusGameData Data => BonusGameNewProxy.Instance.GetBonusGameData<PerformanceBonusGameData>();

    /// <summary>The first data are the chosen line's, the others follow in their order.</summary>
    public int DataOf(int line) =>
        line == SelectIndex ? 0
        : line < SelectIndex ? line + 1
        : line;

    public int MultiOf(int line) => Data.multi[DataOf(line)];

    public void Play()
    {
        if (!_coroutine.IsRunning)
            _coroutine.Start(Dig());
    }

    public void MultiScoreInTmp()
    {
        if (IsFinishGame)
            return;
        for (var line = 0; line < Lines; line++)
            _TmpScoreCounter[line].PlayMulti(MultiOf(line));
        IsFinishGame = true;
    }

    IEnumerator<Wait> Dig()
    {
        var (data, score) = (Data, 0.0);
        // It was paid with the spin; what it would have shown is lost.
        if (data.path.Length == 0)
        {
            _OnFinish.Raise();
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
                    if (step >= data.path[DataOf(line)].pathdata[block])
                        continue;
                    _OnStep.Raise(line);
                    _TmpScoreCounter[line].Value += data.worth;
                    if (line == SelectIndex)
                        score += data.worth;
                }

                yield return Wait.Seconds(_eachTimeWait);
            }

            yield return Wait.Seconds(_eachBlockWait);
        }

        score *= MultiOf(SelectIndex);
        _OnStop.Raise();
        yield return Wait.Until(() => IsFinishGame);
        _OnWinPrize.Raise(score);
        yield return Wait.Seconds(1.5);
        _OnFinish.Raise();
    }
}
