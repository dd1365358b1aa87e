namespace BetGameModule;

/// <summary>
/// Tells every round's result, wherever it comes from. For developers it can be an engine of functions by their names,
/// each from text to text.
/// </summary>
public sealed class BetRandEngineProxy : MonoSingleton<BetRandEngineProxy>
{
    /// <summary>What the engine says of itself; 0 until it has been asked.</summary>
    public readonly record struct InitRandomEngine(int prize_toint);

    public readonly DictionaryEvent OnMainGameResult = new();

    /// <summary>All that the engine has answered, before the result in it is told.</summary>
    public readonly DictionaryEvent OnEngineAnswer = new();

    public BetBackendType _BetBackendType { get; init; } = BetBackendType.Server;

    /// <summary>Empty as long as there is no such engine.</summary>
    public Dictionary<string, Func<string, string>> Engine { get; init; } = [];

    /// <summary>The name under which the engine reads the bets of the game itself.</summary>
    public string FirstBetConditionName { get; init; } = "main_bet_condition";

    public BetModulePayTableParameter _PayTableParameter { get; } = new();

    public InitRandomEngine RandomEngine { get; private set; }

    /// <summary>What the engine was asked last.</summary>
    public Dictionary<string, object?> CurrentInputData { get; private set; } = [];

    static string Kept => $"BetEngine_{PlayerProxy.Instance._PlayerMachineInfo.GameId}";

    /// <summary>The chips of each bet level, as the entry brings them.</summary>
    public void SetData(IEnumerable<double[]> result) => _PayTableParameter.Bets = [.. result.Select(static chips => new BetArray(chips))];

    /// <summary>Null where no chips are known for that bet level.</summary>
    public double[]? ChipsOf(int level) => _PayTableParameter.Bets.ElementAtOrDefault(level).SubBet;

    public void Initialize()
    {
        if (_BetBackendType != BetBackendType.Server && RandomEngine.prize_toint < 1)
            RandomEngine = new(JsonText.ReadMap(GetJsonString("Rand_InitRandomEngine", "")).Int("prize_toint", 0));
    }

    /// <summary>What the engine remembers, such as a shoe that has been begun.</summary>
    public void Save()
    {
        if (Engine.Count > 0)
            PlayerPrefsUtility.SaveData(GetJsonString("Rand_SaveData", ""), Kept);
    }

    public void Load()
    {
        if (Engine.Count > 0)
            GetJsonString("Rand_LoadData", PlayerPrefsUtility.LoadDataString(Kept));
    }

    public string GetJsonString(string FuctionName, string InputData) => Engine.TryGetValue(FuctionName, out var ask) ? ask(InputData) : "";

    public void GetResult(int[] mainBetArray, int[] baccaratBetArray)
    {
        CurrentInputData = new()
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_rate"] = 1,
            ["platform_game_rtp"] = 0,
            ["total_bet"] = mainBetArray.Concat(baccaratBetArray).Sum(static bet => (double)bet),
            [FirstBetConditionName] = ListOf(mainBetArray),
            ["baccarat_bet_condition"] = ListOf(baccaratBetArray),
        };
        GetResult(CurrentInputData);
    }

    public void GetResult(Dictionary<string, object?> InputData) => Ask("Rand_GetMainGameResult", InputData);

    /// <summary>A result that a developer wants to see.</summary>
    public void CheckResult(int[] mainBetArray, int[] baccaratBetArray, Dictionary<string, object?> InputData)
    {
        CurrentInputData = InputData;
        (InputData[FirstBetConditionName], InputData["baccarat_bet_condition"]) = (ListOf(mainBetArray), ListOf(baccaratBetArray));
        CheckResult(InputData);
    }

    public void CheckResult(Dictionary<string, object?> InputData) => Ask("Rand_CheckMainGameResult", InputData);

    public void SetMainGameResult(Dictionary<string, object?>? transmit) => OnMainGameResult.Raise(transmit!);

    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(Save);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Save);
        base.Destroyed();
    }

    /// <summary>Each round is asked for with all that it needs: nothing is left of the last one.</summary>
    public void CleanRandEngineProxy() { }

    static List<object?> ListOf(int[] amounts) => [.. amounts.Select(static amount => (object?)amount)];

    void Ask(string function, Dictionary<string, object?> input)
    {
        var answer = JsonText.ReadMap(GetJsonString(function, JsonText.Write(input)));
        if (answer is not null)
            OnEngineAnswer.Raise(answer);
        SetMainGameResult(answer.Map("transmit"));
    }
}

/// <summary>Plays with the developer's engine. It answers at once.</summary>
public sealed class DllBetGameBackend : Component
{
    /// <summary>What the engine has to bring while a result is tried out.</summary>
    public Dictionary<string, object?> InputData { get; set; } = [];

    public bool OpenTestMode { get; set; }

    public void CallDll(int[] mainBetCondition, int[] baccaratBetCondition, Action<bool> handler)
    {
        if (!OpenTestMode)
            BetRandEngineProxy.Instance.GetResult(mainBetCondition, baccaratBetCondition);
        else if (InputData.Count > 0)
            BetRandEngineProxy.Instance.CheckResult(mainBetCondition, baccaratBetCondition, InputData);
        handler(true);
        if (BetMachine.IsExist())
            BetMachine.Instance.IsSpin = false;
    }

    public void Request(int[] mainBetCondition, int[] baccaratBetCondition, Action<bool> handler) =>
        CallDll(mainBetCondition, baccaratBetCondition, handler);
}
