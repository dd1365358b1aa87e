namespace SlotModule;

/// <summary>Carries the game at the table from its first step to its last.</summary>
public sealed class LudrevanController : Component
{
    /// <summary>What the next step is for: a card is drawn, or it is kept or swapped.</summary>
    public enum CurrentType
    {
        Select,
        Swap,
    }

    readonly Hold _wait = new();

    /// <summary>The table is laid out before the first step, until <see cref="EndWait"/>.</summary>
    public bool _waitInitEffect;

    /// <summary>The server plays each step. Off, those that have come with the spin are taken one by one.</summary>
    public bool _inBonusGameCallAPI;

    public readonly SceneEvent _OnInit = new();

    /// <summary>The next step is to be played.</summary>
    public readonly SceneEvent _GetBonusSpinAPI = new();

    /// <summary>With what the board has paid.</summary>
    public readonly DoubleEvent _OnFinalScore = new();

    public readonly SceneEvent _OnFinish = new();

    CurrentType _currentType;

    /// <summary>Who plays the steps: whoever has played the spin that brought them.</summary>
    public BackendType BackendType { get; set; } = BackendType.Dll;

    /// <summary>A developer says before each card what it is to be.</summary>
    public bool TestResult { get; set; }

    public readonly SceneEvent _OnTestResult = new();

    /// <summary>1 where the player swaps his card.</summary>
    public int Select { get; set; }

    public void Initialize() => Initialize(GameProxy.Instance.SlotModule_Response ?? new());

    /// <summary>Begins, or goes on with the steps that are left.</summary>
    public void Initialize(SlotModule_SlotsResponse response) => Run(Begin(response));

    public void EndWait() => _wait.Release();

    /// <summary>Has an engine on this machine play the step: a card, or what becomes of it.</summary>
    /// <param name="bet">That of one line.</param>
    public Dictionary<string, object?>? CallDll(double bet)
    {
        var (engine, game) = (RandEngineProxy.Instance, GameProxy.Instance);
        return _currentType == CurrentType.Select
            ? engine.GetResultByMethodName("Rand_GetBG3RoundResult", bet)
            : engine.GetResultByMethodName(
                "Rand_GetBG3SwapResult",
                bet,
                new() { ["swap_flag"] = game.BonusGameCurrentCount == game.BonusGameTotalCount ? false : Select }
            );
    }

    /// <summary>A step has been shown.</summary>
    public void Next(LudrevanData data)
    {
        if (GameProxy.Instance.BonusGameCurrentCount > 0)
        {
            _currentType = data.IsRound ? CurrentType.Swap : CurrentType.Select;
            if (TestResult && _currentType == CurrentType.Select)
                _OnTestResult.Raise();
            if (BackendType == BackendType.Server && !_inBonusGameCallAPI)
                GameProxyStorage.Instance.CallBonusGameData();
            else
                _GetBonusSpinAPI.Raise();
            return;
        }

        _OnFinalScore.Raise(data.TotalWin);
        _OnFinish.Raise();
    }

    IEnumerator<Wait> Begin(SlotModule_SlotsResponse response)
    {
        _wait.Close(_waitInitEffect);
        _OnInit.Raise();
        // Whoever comes back goes on with the steps that are left.
        if (BonusGameController.CountRounds(response) && GameProxy.Instance.BonusGameCurrentCount == 0)
            GameProxy.Instance.BonusGameCurrentCount = response.FeatureGameResult[response.FeatureGameResultIndex].PlayTimes;
        BackendType = response._ResponseType;
        yield return _wait.Passed;
        Next(default);
    }
}

/// <summary>Reads what the server has told of a step.</summary>
public sealed class LudrevanPayTableProducer : Component
{
    /// <summary>Where in the round it stands, if not on top.</summary>
    public string _dataObjectName = "";

    public readonly LudrevanDataEvent _OnStop = new();

    public void GenerateRawData(string text)
    {
        JsonText.TryRead(text, out var told);
        var script = (told as Dictionary<string, object?>).Map("bg_script");
        if (script is null)
            Debug.LogErrorFormat("A step at the table has no script: {0}", text);
        _OnStop.Raise(LudrevanData.Read(script.Map(_dataObjectName) ?? script ?? []));
    }
}
