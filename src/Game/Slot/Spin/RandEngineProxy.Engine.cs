namespace SlotModule;

/// <summary>What an engine on this machine tells of itself.</summary>
public sealed class InitRandomEngine
{
    /// <summary>Below 1 nothing has been told yet.</summary>
    public int prize_toint;

    /// <summary>In so many parts the bet falls.</summary>
    public int max_line_num = 1;

    /// <summary>By reel and mode, the strip as symbols' numbers.</summary>
    public int[][][] reel_data_mg = [],
        reel_data_fg = [];
}

/// <summary>
/// The way to a title's engine on this machine, for developers. It is asked by a function's name, from text to text, and tells a
/// result as the server does. Without an engine nothing of this does anything.
/// </summary>
public sealed partial class RandEngineProxy
{
    /// <summary>Functions by their names.</summary>
    public Dictionary<string, Func<string, string>> Engine { get; init; } = [];

    public InitRandomEngine RandomEngine { get; private set; } = new();

    /// <summary>What every question says besides.</summary>
    public Dictionary<string, object?> CustomizedInputs { get; set; } = [];

    /// <summary>Which of the title's bonus games is played here; -1 in other scenes.</summary>
    public int _gameNo { get; set; } = -1;

    /// <summary>An engine may want to hear its number within a field of that name.</summary>
    public bool isOtherFieldGameNo { get; init; }

    public string _FieldName { get; init; } = "";

    /// <summary>The engine is about to be asked. Titles add here what only they have to say.</summary>
    public readonly SceneEvent RandEngineCostomize = new();

    /// <summary>With each answer as it came.</summary>
    public readonly StringEvent OnRawData = new();

    /// <summary>With all that the engine has told of itself.</summary>
    public readonly DictionaryEvent OnInit = new();

    /// <summary>The same again, for a title that wants to hear it each time it begins.</summary>
    public readonly DictionaryEvent OnCustomInit = new();

    public bool requireInitialize { get; init; }

    /// <summary>The next result was ordered, and whoever listens has its text already.</summary>
    bool _checkHacker;

    string Kept => $"{nameof(RandomEngine)}_{Sheet.GameId}";

    protected override void Created()
    {
        base.Created();
        Load();
    }

    protected override void Started() => Initialize();

    protected override void Destroyed()
    {
        Save();
        base.Destroyed();
    }

    /// <summary>Has the scene's game played. In a bonus game the bet is that of one line.</summary>
    /// <returns>Nothing where another game is due.</returns>
    public Dictionary<string, object?>? GetResult(double bet)
    {
        RandEngineCostomize.Raise();
        var (game, lines) = (GameProxy.Instance, RandomEngine.max_line_num);
        return GameSlotType switch
        {
            SlotType.MainGame => OnlyCallResultByMethodName(
                "Rand_GetMainGameResult",
                bet / lines,
                new() { ["bet_rank"] = PlayerProxy.Instance.ChildBetLevel }
            ),
            SlotType.FreeGame => OnlyCallResultByMethodName(
                "Rand_GetFreeGameResult",
                bet / lines,
                new() { ["fg_times"] = game.FreeGameCurrentCount + 1, ["fg_total_times"] = game.FreeGameTotalCount }
            ),
            SlotType.BonusGame => OnlyCallResultByMethodName("Rand_GetBonusGameResult", bet),
            _ => null,
        };
    }

    /// <summary>Has a round played by a function of the title's own.</summary>
    public Dictionary<string, object?>? GetResultByMethodName(string name, double bet, Dictionary<string, object?>? input = null)
    {
        RandEngineCostomize.Raise();
        return GameSlotType == SlotType.BonusGame ? OnlyCallResultByMethodName(name, bet, input) : null;
    }

    /// <summary>Has the scene's game bring what the developer wants to see.</summary>
    public Dictionary<string, object?>? CheckResult(Dictionary<string, object?> input)
    {
        RandEngineCostomize.Raise();
        var told = GameSlotType switch
        {
            SlotType.MainGame => Ask("Rand_CheckMainGameResult", input),
            SlotType.FreeGame => Ask("Rand_CheckFreeGameResult", input),
            SlotType.BonusGame => Ask("Rand_CheckBonusGameResult", new(input) { ["result_flag"] = 1 }),
            _ => null,
        };
        if (told is not null)
        {
            _checkHacker = true;
            OnGameRawData.Raise(JsonText.Write(told));
        }

        return told;
    }

    /// <summary>Has a round of the bonus game played for the bet that the player has chosen.</summary>
    public Dictionary<string, object?>? CheckBonusGameResult() =>
        OnlyCallResultByMethodName("Rand_GetBonusGameResult", PayTable.Instance.Bet / RandomEngine.max_line_num);

    /// <summary>Writes a round of the bonus game into the log.</summary>
    public void TestBonusGameResult() => Debug.Log(GetJsonString("Rand_GetBonusGameResult", TestInput));

    /// <summary>Plays rounds until four equal pictures have won on an inner wheel, and shows that one. Gives up after many.</summary>
    public bool TestJackpotResult()
    {
        const int most = 10000,
            pictures = 4;
        for (var round = 0; round < most; round++)
        {
            var text = GetJsonString("Rand_GetBonusGameResult", TestInput);
            if (JsonText.ReadMap(text).Map("bg_script") is not { } told)
                return false;
            var ranks = ReelTool.TransFormToSymbolRank(Numbers(told, "inner_obj"));
            if (
                told.Int("inner_win") < 1
                || Numbers(told, "inner_obj_type").Count(static type => type == 1) != pictures
                || ranks.Distinct().Count() != 1
            )
                continue;
            SetBonusRawData(text);
            Debug.Log(text);
            return true;
        }

        return false;
    }

    string TestInput =>
        JsonText.Write(
            new Dictionary<string, object?>
            {
                ["mg_setup_rate"] = 0,
                ["mg_setup_rate_type"] = 0,
                ["bet_lines"] = Sheet.Parts,
                ["bet_per_line"] = 9,
            }
        );

    /// <summary>Asks a function, whatever game the scene plays.</summary>
    /// <param name="bet">That of one line.</param>
    public Dictionary<string, object?>? OnlyCallResultByMethodName(string name, double bet, Dictionary<string, object?>? input = null)
    {
        var player = PlayerProxy.Instance;
        Dictionary<string, object?> all = new(input ?? [])
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_lines"] = RandomEngine.max_line_num,
            ["bet_per_line"] = bet,
            ["hall_idx"] = player.BetLevel,
            ["bet_idx"] = player.ChildBetLevel,
            ["bet_rate"] = 1f,
        };
        if (isOtherFieldGameNo && _FieldName.Length > 0)
            all[_FieldName] = new Dictionary<string, object?> { ["game_no"] = _gameNo };
        else if (!isOtherFieldGameNo && _gameNo >= 0)
            all["game_no"] = _gameNo;
        return Ask(name, all);
    }

    /// <summary>What it says itself goes before what is always said.</summary>
    Dictionary<string, object?>? Ask(string function, Dictionary<string, object?> input)
    {
        var all = new Dictionary<string, object?>(input);
        foreach (var (name, value) in CustomizedInputs)
            all.TryAdd(name, value);
        var text = GetJsonString(function, JsonText.Write(all));
        OnRawData.Raise(text);
        return JsonText.ReadMap(text);
    }

    public string GetJsonString(string functionName, string json) => Engine.TryGetValue(functionName, out var ask) ? ask(json) : "";

    /// <summary>Hears of the engine's tables, where the machine plays by it.</summary>
    public void Initialize()
    {
        if (!SlotsMachine.IsExist() || SlotsMachine.Instance.IsPaid)
            return;
        if (RandomEngine.prize_toint < 1)
            GetInitRandomEngine();
        else if (requireInitialize && JsonText.ReadMap(GetJsonString("Rand_InitRandomEngine", "")) is { } told)
            OnCustomInit.Raise(told);
    }

    public void GetInitRandomEngine()
    {
        if (JsonText.ReadMap(GetJsonString("Rand_InitRandomEngine", "")) is not { } told)
            return;
        RandomEngine = new() { max_line_num = told.Int("max_line_num", 1) };
        TakeTables(told);
        OnInit.Raise(told);
    }

    /// <summary>The same for a title that has asked the engine itself. The lines stay as they are.</summary>
    public void TakeTables(Dictionary<string, object?> told)
    {
        RandomEngine.prize_toint = told.Int("prize_toint");
        if (told.GetValueOrDefault("reel_data_mg") is List<object?> main)
            DimensionalArrayTool.DimensionalArrayData(main, ref RandomEngine.reel_data_mg);
        if (told.GetValueOrDefault("reel_data_fg") is List<object?> free)
            DimensionalArrayTool.DimensionalArrayData(free, ref RandomEngine.reel_data_fg);
    }

    /// <summary>Lets the machine's reels turn through the engine's strips.</summary>
    public void SettingReelRankInfosCheckTable()
    {
        GetInitRandomEngine();
        var machine = SlotsMachine.Instance.SlotModule_SlotMachineParameter;
        machine.SlotModule_MainGame_ReelRankInfos = [.. RandomEngine.reel_data_mg.Select(Read)];
        machine.SlotModule_FreeGame_ReelRankInfos = [.. RandomEngine.reel_data_fg.Select(Read)];

        static SlotModule_ReelRankInfo Read(int[][] modes) =>
            new([.. modes.Select(static strip => new SlotModule_ReelRankMode(ReelTool.TransFormToSymbolRank(strip)))]);
    }

    /// <summary>Lets lines pay where the engine says that they run.</summary>
    public void SettingPayTableCheckTable()
    {
        if (JsonText.ReadMap(GetJsonString("Rand_InitRandomEngine", ""))?.GetValueOrDefault("match_check_table") is not List<object?> lines)
            return;
        int[][] table = [];
        DimensionalArrayTool.DimensionalArrayData(lines, ref table);
        PayTable.Instance.PayLines = [.. table.Select(static line => ReelTool.Transportation(line))];
    }

    /// <summary>The last results are forgotten.</summary>
    public void CleanRandEngineProxy() => (MainGameResult, FreeGameResult) = (new(), new());

    /// <summary>What a machine hears when it is entered. An engine on this machine knows by itself what is still owed there.</summary>
    public void TakeEntry(Dictionary<string, object?> reply)
    {
        if (reply.Map("idle") is { } windows)
            GetInitGameResult(windows);
        if (SlotsMachine.Instance._BackendType == BackendType.Dll)
            reply["lastRoll"] = OnlyCallResultByMethodName("Rand_GetLastRoll", 0, new() { ["seen"] = GameProxyStorage.Instance.Seen });
        else if (!SlotsMachine.Instance.IsPaid)
            reply["lastRoll"] = null;
    }

    /// <summary>The engine goes on where it was in the last scene.</summary>
    public void Load()
    {
        if (Engine.Count == 0)
            return;
        PlayerPrefsUtility.LoadDataOverwrite(MainGameResult, $"MGResult_{Sheet.GameId}");
        PlayerPrefsUtility.LoadDataOverwrite(FreeGameResult, $"FGResult_{Sheet.GameId}");
        GetJsonString("Rand_LoadData", PlayerPrefsUtility.LoadDataString(Kept));
    }

    public void Save()
    {
        if (Engine.Count == 0)
            return;
        PlayerPrefsUtility.SaveData(MainGameResult, $"MGResult_{Sheet.GameId}");
        PlayerPrefsUtility.SaveData(FreeGameResult, $"FGResult_{Sheet.GameId}");
        PlayerPrefsUtility.SaveData(GetJsonString("Rand_SaveData", ""), Kept);
    }

    public void RemoveRandomEngineData()
    {
        foreach (var key in (string[])[Kept, $"MGResult_{Sheet.GameId}", $"FGResult_{Sheet.GameId}"])
            PlayerPrefsUtility.Delete(key);
    }
}
