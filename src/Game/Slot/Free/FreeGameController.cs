namespace SlotModule;

/// <summary>Tells whoever shows new games how long he is to take.</summary>
public sealed record FreeGameAddTimeInfo(float _addTimesAverageTime = 0)
{
    public FloatEvent _OnSetDuration { get; } = new();
}

/// <summary>Plays the games that a feature has brought, one after the other, and those that they bring in their turn.</summary>
public partial class FreeGameController : Component
{
    readonly RoutineSlot _step;
    readonly Hold _isSpinBefore = new();
    bool _isAverageStop,
        isStart;

    public FreeGameController() => _step = new RoutineSlot(this);

    /// <summary>The feature whose games are counted: free games, or bonus games. Those of any other are only told.</summary>
    public int _featureId = SlotModule_FeatureGameResult.FreeGame;

    /// <summary>Between two games.</summary>
    public float PauseTime;

    /// <summary>New games are shown until <see cref="StopAverageTime"/>, not for <see cref="AddTimesDuration"/>.</summary>
    public bool _isAddTimesAverageTime;

    public FreeGameAddTimeInfo _addTimesInfo { get; init; } = new();

    /// <summary>A series begins, or goes on.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnInit = new();

    /// <summary>With the number of new games.</summary>
    public readonly FloatEvent _OnAddTimes = new();

    public readonly SlotModule_SlotsResponseEvent _OnSpinBefore = new(),
        _OnSpin = new();

    /// <summary>The last game has been played and paid.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnFinish = new();

    /// <summary>How long new games are shown.</summary>
    public float AddTimesDuration { get; set; } = 3;

    /// <summary>Set, each game waits at <see cref="_OnSpinBefore"/> for <see cref="StopSpinBefore"/>.</summary>
    public bool IsSpinBeforeStop { get; set; }

    static GameProxy Game => GameProxy.Instance;

    bool CountsFreeGames => _featureId == SlotModule_FeatureGameResult.FreeGame;

    bool CountsBonusGames => _featureId == SlotModule_FeatureGameResult.BonusGame;

    /// <summary>There is a series to play.</summary>
    bool HasGames => CountsFreeGames ? Game.FreeGameTotalCount > 0 : !CountsBonusGames || Game.BonusGameTotalCount > 0;

    int CurrentCount =>
        CountsFreeGames ? Game.FreeGameCurrentCount
        : CountsBonusGames ? Game.BonusGameCurrentCount
        : 0;

    /// <summary>Begins with the games that the main game's spin has brought.</summary>
    public void Initialize() => Begin(Game.SlotModule_Response ?? new());

    /// <summary>Goes on with the games that are left. Those that the player has just chosen are counted already, and only told of.</summary>
    public void InitializeNull()
    {
        var areNew = CountsFreeGames && Game.FreeGameCurrentCount == Game.FreeGameTotalCount;
        _OnInit.Raise(new());
        _step.Replace(areNew ? TellOf(Game.FreeGameTotalCount) : Step(new()));
    }

    /// <summary>The last game has been shown.</summary>
    public void Next()
    {
        isStart = true;
        Play(Game.SlotModule_FreeGameResponse ?? new());
    }

    public void Play(SlotModule_SlotsResponse response) => _step.Replace(Step(response));

    public void StopSpinBefore() => _isSpinBefore.Release();

    /// <summary>The games that a spin has brought to this series. A series of bonus games takes its free games, too.</summary>
    public int GetFreeGamePlayTimes(SlotModule_SlotsResponse response) =>
        response
            .FeatureGameResult.Where(result => !CountsFreeGames || result.FeatureID == _featureId)
            .Sum(static result => result.PlayTimes);

    void Begin(SlotModule_SlotsResponse response)
    {
        _OnInit.Raise(response);
        Play(response);
    }

    IEnumerator<Wait> Step(SlotModule_SlotsResponse response)
    {
        if (GetFreeGamePlayTimes(response) is > 0 and var count)
        {
            _isAverageStop = false;
            if (_isAddTimesAverageTime)
                _addTimesInfo._OnSetDuration.Raise(_addTimesInfo._addTimesAverageTime);
            AddTimes(count);
            yield return _isAddTimesAverageTime ? Wait.Until(() => _isAverageStop) : Wait.Seconds(AddTimesDuration);
        }
        else if (PauseTime > 0)
            yield return Wait.Seconds(PauseTime);

        if (!HasGames)
        {
            WindowManager.Instance.Alert(Wording.Of("NetworkReboot"), static () =>
            {
                GameProxy.Instance.ClearAll();
                CallerProxy.Instance.Analysis("/");
            });
            yield break;
        }

        yield return _isSpinBefore.Reach(_OnSpinBefore, response, IsSpinBeforeStop);
        if (CurrentCount < 1)
        {
            // A bonus game may wait for its turn where no game of this series was played.
            if (isStart)
                Game.FreeGameCurrentCount = Game.BonusGameCurrentCount = 0;
            _OnFinish.Raise(response);
            yield break;
        }

        if (CountsFreeGames)
            Game.FreeGameCurrentCount--;
        else
            Game.BonusGameCurrentCount--;
        _OnSpin.Raise(response);
    }

    IEnumerator<Wait> TellOf(int chosen)
    {
        _OnAddTimes.Raise(chosen);
        yield return Wait.Seconds(AddTimesDuration);
        yield return Wait.For(Step(new()));
    }

    IEnumerator<Wait> Count(SlotModule_SlotsResponse response)
    {
        if (GetFreeGamePlayTimes(response) is > 0 and var count)
        {
            AddTimes(count);
            yield return Wait.Seconds(AddTimesDuration);
        }

        _OnOnlyAddPlayTimes.Raise(response);
    }

    /// <summary>Counts new games, and tells of them.</summary>
    void AddTimes(int count)
    {
        if (CountsFreeGames)
            (Game.FreeGameTotalCount, Game.FreeGameCurrentCount) = (Game.FreeGameTotalCount + count, Game.FreeGameCurrentCount + count);
        else if (CountsBonusGames)
            (Game.BonusGameTotalCount, Game.BonusGameCurrentCount) = (Game.BonusGameTotalCount + count, Game.BonusGameCurrentCount + count);
        Game.SaveData();
        _OnAddTimes.Raise(count);
    }
}
