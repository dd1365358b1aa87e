using SlotModule;

/// <summary>
/// Says how a game of picks goes on after each of them: in the same round, in a new one, or not at all.
/// </summary>
public sealed class ClickGameControl : MonoSingleton<ClickGameControl>
{
    public enum ProcessState
    {
        PlayNewRound = 1,
        PlaySameRound = 2,
        FinishGame = 4,
    }

    public float _NewRoundWaitTime = 0.6f,
        _SameRoundWaitTime = 0.2f,
        _FinishGameWaitTime = 0.8f;

    public readonly SceneEvent _OnInit = new();

    public readonly SlotModule_BonusResponseEvent _OnPlayNextRound = new(),
        _OnPlaySameRound = new(),
        _OnEnd = new();

    readonly Dictionary<int, int> _resultCollectDic = [];

    public required ClickGameParameter ClickGameParameter { get; init; }

    static ClickSelectBonusGameData Picks => BonusGameNewProxy.Instance.GetBonusGameData<ClickSelectBonusGameData>();

    public void Init()
    {
        _OnInit.Raise();
        _resultCollectDic.Clear();
        foreach (var item in ClickGameParameter.ItemIdentity)
            _resultCollectDic.TryAdd(item.Index, 0);
    }

    /// <summary>One more of these things was found.</summary>
    public void UpdateData(int result) => _resultCollectDic[result] = CountOf(result) + 1;

    public int CountOf(int result) => _resultCollectDic.GetValueOrDefault(result);

    public ItemIdentity? GetItemIdentity(int key) => ClickGameParameter.GetItemIdentity(key);

    /// <summary>So many equal finds have been counted as the rules ask for.</summary>
    public bool CheckMaxCollectCount() => _resultCollectDic.Values.DefaultIfEmpty().Max() >= ClickGameParameter.Rule.FinishCollectCount;

    public void CheckGame(SlotModule_BonusResponse response) => DoNext(StateAfter(Picks), response);

    /// <summary>What follows when so many picks have been shown.</summary>
    public ProcessState StateAfter(ClickSelectBonusGameData picks)
    {
        var (made, rule) = (picks.nowGameIndex, ClickGameParameter.Rule);
        if (made >= 1 && GetItemIdentity(picks.data[made - 1].result)?.Reflection.Type == ReflectionType.Exit)
            return ProcessState.FinishGame;
        if (rule.PerGameMaxTimes >= 0 && made + 1 >= rule.PerGameMaxTimes || rule.FinishCollectCount >= 0 && CheckMaxCollectCount())
            return ProcessState.FinishGame;
        return made > 0 && rule.PerRoundTimes > 0 && made % rule.PerRoundTimes != 0
            ? ProcessState.PlaySameRound
            : ProcessState.PlayNewRound;
    }

    public static bool IsFinishState(ProcessState state) => state == ProcessState.FinishGame;

    /// <summary>Tells a moment later how it goes on.</summary>
    public void DoNext(ProcessState state, SlotModule_BonusResponse response)
    {
        var (pause, next) = state switch
        {
            ProcessState.FinishGame => (_FinishGameWaitTime, _OnEnd),
            ProcessState.PlaySameRound => (_SameRoundWaitTime, _OnPlaySameRound),
            ProcessState.PlayNewRound => (_NewRoundWaitTime, _OnPlayNextRound),
            _ => default,
        };
        if (next is not null)
            Run(Wait.Seconds(pause).Then(() => next.Raise(response)));
    }
}
