using Zelk.Sheets;

namespace SlotModule;

/// <summary>What an engine on this machine tells of itself.</summary>
public sealed class InitRandomEngine
{
    /// <summary>Below 1 nothing has been told yet.</summary>
    public int prize_toint;

    /// <summary>In so many parts the bet falls.</summary>
    public int max_line_num;

    /// <summary>What lines and whole windows pay, in the main game and in free games.</summary>
    public int[][] prize_weight_table_mg = [],
        prize_weight_table_fg = [];
    public int[] all_plate_przie_table_mg = [],
        all_plate_przie_table_fg = [];

    /// <summary>By reel and mode, the strip as symbols' numbers, and how many of these count.</summary>
    public int[][][] reel_data_mg = [],
        reel_data_fg = [];
    public int[][] reel_data_count_mg = [],
        reel_data_count_fg = [];

    /// <summary>Kept with the tables for an engine's own code. What it tells of itself doesn't have them.</summary>
    public int[] fg_multi = [],
        fg_times = [];
    public int column_count_max,
        row_count_max,
        roll_count_max;
}

/// <summary>
/// The way to a title's engine on this machine, for developers. It is asked by a function's name, from text to text, and tells a
/// result as the server does. Without an engine nothing of this does anything.
/// </summary>
public sealed partial class RandEngineProxy
{
    /// <summary>Functions by their names.</summary>
    public Dictionary<string, Func<string, string>> Engine { get; init; } = [];

    public InitRandomEngine RandomEngine { get; } = new();

    /// <summary>What every question says besides.</summary>
    public Dictionary<string, object?> CustomizedInputs { get; set; } = [];

    /// <summary>Which of the title's bonus games is played here; -1 in other scenes.</summary>
    public int _gameNo { get; set; } = -1;

    /// <summary>An engine may want to hear its number within a field of that name.</summary>
    public bool isOtherFieldGameNo { get; set; }

    public string _FieldName { get; set; } = "";

    /// <summary>The engine is about to be asked, and the title has said that it wants to hear so. It adds here what only it has to say.</summary>
    public readonly SceneEvent RandEngineCostomize = new();

    public bool hasRandEngineCostomize { get; set; }

    /// <summary>With each result of the main game as it came.</summary>
    public readonly StringEvent OnRawData = new();

    /// <summary>With all that the engine has told of itself.</summary>
    public readonly DictionaryEvent OnInit = new();

    /// <summary>With what the engine tells of itself, for a title that wants to hear it each time it begins.</summary>
    public readonly DictionaryEvent OnCustomInit = new();

    public bool requireInitialize { get; set; }

    /// <summary>The next result was ordered, and whoever listens has its text already.</summary>
    bool _checkHacker;

    string[] Kept => [$"MGResult_{Sheet.GameId}", $"FGResult_{Sheet.GameId}", $"{nameof(RandomEngine)}_{Sheet.GameId}"];

    /// <summary>What the engine keeps itself.</summary>
    string EngineData => $"Rand_SaveData_{Sheet.GameId}";

    protected override void Created()
    {
        base.Created();
        Load();
        World.Notices.Paused.Add(Save);
    }

    protected override void Started() => Initialize();

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Save);
        Save();
        base.Destroyed();
    }

    /// <summary>Has the scene's game played. In a bonus game the bet is that of one line.</summary>
    /// <returns>Nothing where another game is due.</returns>
    public Dictionary<string, object?>? GetResult(double bet)
    {
        Costomize();
        var (game, lines) = (GameProxy.Instance, Math.Max(1, RandomEngine.max_line_num));
        return GameSlotType switch
        {
            SlotType.MainGame => CallWithSeat(
                "Rand_GetMainGameResult",
                bet / lines,
                new() { ["bet_rank"] = PlayerProxy.Instance.ChildBetLevel }
            ),
            SlotType.FreeGame => CallWithSeat(
                "Rand_GetFreeGameResult",
                bet / lines,
                new() { ["fg_times"] = game.FreeGameCurrentCount + 1, ["fg_total_times"] = game.FreeGameTotalCount }
            ),
            SlotType.BonusGame => CallWithSeat("Rand_GetBonusGameResult", bet),
            _ => null,
        };
    }

    /// <summary>Has a round played by a function of the title's own.</summary>
    public Dictionary<string, object?>? GetResultByMethodName(string name, double bet, Dictionary<string, object?>? input = null)
    {
        Costomize();
        return GameSlotType == SlotType.BonusGame ? CallWithSeat(name, bet, input) : null;
    }

    /// <summary>Has the scene's game bring what the developer wants to see.</summary>
    public Dictionary<string, object?>? CheckResult(Dictionary<string, object?> input)
    {
        Costomize();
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

    void Costomize()
    {
        if (hasRandEngineCostomize)
            RandEngineCostomize.Raise();
    }

    /// <summary>Asks a function, whatever game the scene plays, and says nothing but the bet besides.</summary>
    /// <param name="bet">That of one line.</param>
    public Dictionary<string, object?>? OnlyCallResultByMethodName(string name, double bet, Dictionary<string, object?>? input = null) =>
        Call(name, WithBet(bet, input));

    /// <summary>Asks a function, and says where the player sits and all that every question says.</summary>
    public Dictionary<string, object?>? CallWithSeat(string name, double bet, Dictionary<string, object?>? input = null)
    {
        var (all, player) = (WithBet(bet, input), PlayerProxy.Instance);
        (all["hall_idx"], all["bet_idx"], all["bet_rate"]) = (player.BetLevel, player.ChildBetLevel, 1f);
        // Some titles play no lines. What a round of a bonus game is played for is said all the same.
        if (RandomEngine.max_line_num < 1 && GameSlotType != SlotType.BonusGame && all.Remove("bet_lines"))
            all.Remove("bet_per_line");
        return Ask(name, GameSlotType == SlotType.BonusGame ? WithNumber(all) : all);
    }

    Dictionary<string, object?> WithBet(double bet, Dictionary<string, object?>? input) =>
        new(input ?? [])
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_lines"] = RandomEngine.max_line_num,
            ["bet_per_line"] = bet,
        };

    /// <summary>Says which of the title's bonus games is meant.</summary>
    Dictionary<string, object?> WithNumber(Dictionary<string, object?> input)
    {
        if (isOtherFieldGameNo && _FieldName.Length > 0)
            input[_FieldName] = new Dictionary<string, object?> { ["game_no"] = _gameNo };
        else if (!isOtherFieldGameNo && _gameNo >= 0)
            input["game_no"] = _gameNo;
        return input;
    }

    /// <summary>What it says itself goes before what is always said.</summary>
    Dictionary<string, object?>? Ask(string function, Dictionary<string, object?> input)
    {
        var all = new Dictionary<string, object?>(input);
        foreach (var (name, value) in CustomizedInputs)
            all.TryAdd(name, value);
        return Call(function, all);
    }

    Dictionary<string, object?>? Call(string function, Dictionary<string, object?> input)
    {
        var text = GetJsonString(function, JsonText.Write(input));
        if (text.Length > 0 && function is ("Rand_GetMainGameResult" or "Rand_CheckMainGameResult"))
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
        RandomEngine.max_line_num = told.Int("max_line_num", RandomEngine.max_line_num);
        TakeTables(told);
        OnInit.Raise(told);
    }

    /// <summary>Takes over the tables that an engine has told a title. The lines stay as they are.</summary>
    public void TakeTables(Dictionary<string, object?> told)
    {
        var tables = RandomEngine;
        tables.prize_toint = told.Int("prize_toint");
        Take(told, "prize_weight_table_mg", ref tables.prize_weight_table_mg);
        Take(told, "prize_weight_table_fg", ref tables.prize_weight_table_fg);
        Take(told, "reel_data_count_mg", ref tables.reel_data_count_mg);
        Take(told, "reel_data_count_fg", ref tables.reel_data_count_fg);
        if (told.ContainsKey("all_plate_przie_table_mg"))
            tables.all_plate_przie_table_mg = Numbers(told, "all_plate_przie_table_mg");
        if (told.ContainsKey("all_plate_przie_table_fg"))
            tables.all_plate_przie_table_fg = Numbers(told, "all_plate_przie_table_fg");
        if (told.GetValueOrDefault("reel_data_mg") is List<object?> main)
            DimensionalArrayTool.DimensionalArrayData(main, ref tables.reel_data_mg);
        if (told.GetValueOrDefault("reel_data_fg") is List<object?> free)
            DimensionalArrayTool.DimensionalArrayData(free, ref tables.reel_data_fg);
    }

    static void Take(Dictionary<string, object?> told, string key, ref int[][] table)
    {
        if (told.GetValueOrDefault(key) is List<object?> rows)
            DimensionalArrayTool.DimensionalArrayData(rows, ref table);
    }

    /// <summary>The last results are forgotten.</summary>
    public void CleanRandEngineProxy()
    {
        (MainGameResult, FreeGameResult) = (new(), new());
        PlayerPrefsUtility.SaveData(new InitRandomEngine(), Kept[2]);
    }

    /// <summary>What a machine hears when it is entered. An engine on this machine knows by itself what is still owed there.</summary>
    public void TakeEntry(Dictionary<string, object?> reply)
    {
        if (reply.Map("idle") is { } windows)
            GetInitGameResult(windows);
        GameEntryProxy.AddBets(reply, Sheet);
        if (SlotsMachine.Instance._BackendType == BackendType.Dll)
            reply["lastRoll"] = CallWithSeat("Rand_GetLastRoll", 0, new() { ["seen"] = GameProxyStorage.Instance.Seen });
        else if (!SlotsMachine.Instance.IsPaid)
            reply["lastRoll"] = null;
    }

    /// <summary>Where the server doesn't say for which bet the last spin was played, it is known here, or is the one that the player has chosen.</summary>
    public static void TakeLastRoll(Dictionary<string, object?>? lastRoll)
    {
        if (lastRoll is not null && !lastRoll.Has("bet"))
            lastRoll["bet"] = GameProxy.Instance.SpinBet is > 0 and var known ? known : PayTable.Instance.Bet;
    }

    /// <summary>The engine goes on where it was in the last scene.</summary>
    public void Load()
    {
        if (Engine.Count == 0)
            return;
        PlayerPrefsUtility.LoadDataOverwrite(MainGameResult, Kept[0]);
        PlayerPrefsUtility.LoadDataOverwrite(FreeGameResult, Kept[1]);
        PlayerPrefsUtility.LoadDataOverwrite(RandomEngine, Kept[2]);
        GetJsonString("Rand_LoadData", PlayerPrefsUtility.LoadDataString(EngineData));
    }

    public void Save()
    {
        if (Engine.Count == 0)
            return;
        PlayerPrefsUtility.SaveData(MainGameResult, Kept[0]);
        PlayerPrefsUtility.SaveData(FreeGameResult, Kept[1]);
        PlayerPrefsUtility.SaveData(RandomEngine, Kept[2]);
        PlayerPrefsUtility.SaveData(GetJsonString("Rand_SaveData", ""), EngineData);
    }
}
