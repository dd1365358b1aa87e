namespace SlotModule;

/// <summary>
/// The trombone says whether more is chosen now, or less: of the bets, or of the lines among which a bet is divided. An engine on this
/// machine hears of the lines, too.
/// </summary>
public sealed class Hulmaze_CustomizedRandEngine : Component
{
    public sealed record IndexAndSound(int CurrentIndex, int NextIndex)
    {
        public readonly SceneEvent OnChange = new();
    }

    /// <summary>Changes that have a sound of their own.</summary>
    public IndexAndSound[] _indexAndSounds = [];

    /// <summary>So many lines belong to each choice.</summary>
    public int[] _betLines = [];

    public readonly SceneEvent _OnDefaultChange = new();

    /// <summary>With what an engine on this machine tells of itself.</summary>
    public readonly DictionaryEvent _OnInit = new();

    int _currentIndex = -1;

    /// <summary>All steps down have a sound of their own.</summary>
    public static IndexAndSound[] StepsDown(int choices) =>
        [
            .. Enumerable
                .Range(1, choices - 1)
                .SelectMany(static choice => Enumerable.Range(0, choice).Select(lower => new IndexAndSound(choice, lower))),
        ];

    /// <summary>So many lines were chosen.</summary>
    public void InitRandEngine(int betLinesIndex)
    {
        if (SlotsMachine.Instance._BackendType == BackendType.Dll)
        {
            var engine = RandEngineProxy.Instance;
            engine.RandomEngine.max_line_num = _betLines[betLinesIndex];
            if (engine.OnlyCallResultByMethodName("Rand_InitRandomEngine", PayTable.Instance.Bet / _betLines[betLinesIndex]) is { } told)
            {
                engine.TakeTables(told);
                _OnInit.Raise(told);
            }
        }

        SoundCheck(betLinesIndex);
    }

    public void SoundCheck(int index)
    {
        var before = _currentIndex;
        _currentIndex = index;
        if (before < 0 || before == index)
            return;
        var own = Array.Find(_indexAndSounds, entry => entry.CurrentIndex == before && entry.NextIndex == index);
        (own?.OnChange ?? _OnDefaultChange).Raise();
    }
}
