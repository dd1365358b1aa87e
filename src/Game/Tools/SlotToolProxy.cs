using SlotModule;

/// <summary>How a member of a listed result is ordered.</summary>
/// <param name="key">Its name in the list.</param>
/// <param name="inkey">That by which the machine's rules know it; the same without one.</param>
public readonly record struct VariablesManager(
    string key,
    string inkey = "",
    VariablesManager.Type variableType = VariablesManager.Type.Object
)
{
    public enum Type
    {
        Int,
        String,
        Object,
        IntArray,
    }

    public object? GetValue(Dictionary<string, object?> entry) =>
        variableType switch
        {
            Type.Int => entry.Int(key),
            Type.String => entry.Text(key),
            Type.IntArray when entry[key] is List<object?> => entry.List<int>(key),
            _ => entry[key],
        };
}

/// <summary>Makes an order for the machine from what was chosen: a moment, a window, or one after the other.</summary>
public sealed class SlotToolProxy : MonoSingleton<SlotToolProxy>
{
    /// <summary>By what names the engine knows what all lists of spins have.</summary>
    static readonly Dictionary<string, string> Known = new()
    {
        ["rollType"] = "roll_type",
        ["typeIndex"] = "type_index",
        ["roll"] = "roll",
        ["freeRoll"] = "roll",
    };

    /// <summary>What only this machine's list has, and calls by another name, or writes otherwise, than the engine.</summary>
    public VariablesManager[] Variables { get; set; } = [];

    /// <summary>The chosen rows, as the engine on this machine is told: of bonus symbols, of scatters, and on which reels these lie.</summary>
    public List<int> BonusRow { get; set; } = [];

    public List<int> ScatterRow { get; set; } = [];

    public List<int> AutoScatterRow { get; set; } = [];

    /// <summary>Where it is not 0, the engine turns that way by itself.</summary>
    public int _IsAutoRollValue { get; init; }

    /// <summary>Where the lists of results lie, and the name of this machine's own.</summary>
    public string _gateUrl { get; init; } = Servers.TestLists;

    public string _toolId { get; set; } = "";

    public readonly SlotToolDatasEvent _OnToolDatasEvent = new();

    /// <summary>The list of results is wanted, or the rows to choose.</summary>
    public readonly BoolEvent _OnLayoutEvent = new(),
        _OnSpecialLayoutEvent = new();

    /// <summary>This machine's symbols can be settled by rows.</summary>
    public bool IsBonusRow { get; set; }

    readonly List<SlotToolData> _gameToolDatas = [];

    /// <summary>As the server lists them.</summary>
    static readonly string[] Jackpots = ["grand jackpot", "major jackpot", "minor jackpot"];

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>The engine on this machine, where there is one. The server has orders of its own.</summary>
    static DllSlotMachineBackend? Dll => SlotsMachine.IsExist() ? SlotsMachine.Instance._DllBackend : null;

    public static bool IsLocal => Dll is not null && SlotsMachine.Instance._BackendType == BackendType.Dll;

    public static SlotToolProxy Build(SceneObject item, RpcRequester requester) => item.Add(new SlotToolProxy { RpcRequester = requester });

    /// <summary>What was ordered holds over all changes of scene. The server knows it; the engine here is told again.</summary>
    protected override void Started()
    {
        if (IsLocal)
            Bring(
                RandEngineProxy.Instance.GameSlotType switch
                {
                    SlotType.FreeGame => "fg",
                    SlotType.BonusGame => "bg",
                    _ => "mg",
                },
                isAwaited: false
            );
    }

    /// <summary>The list is read once.</summary>
    public void Initialize()
    {
        if (_gameToolDatas.Count == 0)
            ReadToolList();
    }

    public void ReadToolList()
    {
        if (_toolId.Length == 0)
            Debug.LogError("[Log] SlotTool toolId is empty . Please check toolId .");
        GetRequest($"{_gateUrl}{_toolId}.json", text =>
        {
            if (IsDestroyed || JsonText.ReadMap(text) is not { } lists)
                return;
            _gameToolDatas.AddRange(GameToolProxy.Read(lists));
            _OnToolDatasEvent.Raise([.. _gameToolDatas]);
        });
    }

    /// <inheritdoc cref="GameToolProxy.GetRequest"/>
    public static void GetRequest(string uri, Action<string> back) => GameToolProxy.GetRequest(uri, back);

    /// <summary>All that has been read so far.</summary>
    public IReadOnlyList<SlotToolData> GetGameToolDatas() => _gameToolDatas;

    public void ShowLayout(bool show) => _OnLayoutEvent.Raise(show);

    /// <summary>The rows, where this machine has them to choose.</summary>
    public void ShowSpecialLayout(bool show) => (IsBonusRow ? _OnSpecialLayoutEvent : _OnLayoutEvent).Raise(show);

    /// <summary>Orders what stands in no list, as text; without any, chance decides.</summary>
    public void Bring(string info) => OrderOf(GameProxy.Instance.IsInMainGame ? "mg" : "fg", info);

    /// <param name="type">The greatest is 1; none is 0.</param>
    public void BringJackpot(int type) =>
        Bring(type < 1 ? "" : JsonText.Write(new Dictionary<string, object?> { ["wish"] = Jackpots[type - 1] }));

    /// <summary>Orders a round of a bonus game that tells all this.</summary>
    public void BringRound(Dictionary<string, object?> round) =>
        OrderOf("bg", JsonText.Write(new Dictionary<string, object?> { ["round"] = round }));

    void OrderOf(string game, string info)
    {
        GameToolProxy.Setting(new() { slottype = game, info = info }, info);
        Setting(game);
    }

    /// <summary>Tells what has been chosen for a game.</summary>
    /// <param name="package">The member of the text in which the order stands; without one, that is the whole.</param>
    /// <param name="inside">The member under which the engine looks for it.</param>
    public void Setting(string game, string package = "", string inside = "") => Bring(game, isAwaited: true, package, inside);

    /// <summary>A spin has come as it was ordered. Free games are none.</summary>
    public void NextStep()
    {
        if (!GameToolProxy.IsMultipleMode || !GameProxy.Instance.IsInMainGame)
            return;
        GameToolProxy.IsMultipleSpinIndex++;
        Bring("mg", isAwaited: false);
    }

    /// <param name="isAwaited">The developer waits for a word. The steps of a script need none.</param>
    void Bring(string game, bool isAwaited, string package = "", string inside = "")
    {
        var info = GameToolProxy.KeyOf(game);
        var input = info.Length > 0 ? InputOf(game, info, package, inside) : null;
        if (input is not null)
            Debug.Log(JsonText.Write(input));
        if (Dll is { } dll)
            (dll.OpenTestMode, dll.InputData) = (input is not null, input ?? []);
        if (IsLocal)
        {
            Confirm();
            return;
        }

        RpcRequester.Request(
            "/hacker/slot/result",
            new() { ["game"] = game, ["input"] = input },
            _ => Confirm(),
            static error =>
            {
                GameToolProxy.ClearDebugKey();
                WindowManager.Instance.Alert(error.Message);
            }
        );

        void Confirm()
        {
            if (isAwaited)
                Refusals.Prompt(input is not null ? "tools.ordered" : "tools.chance");
        }
    }

    /// <summary>Chance decides over them again.</summary>
    public void ForgetRows() => (BonusRow, ScatterRow, AutoScatterRow) = ([], [], []);

    /// <summary>An order of nothing but these rows.</summary>
    public Dictionary<string, object?> RowsInput()
    {
        var lines = SlotsMachine.Instance.Sheet.Parts;
        var input = new Dictionary<string, object?>
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_lines"] = lines,
            ["bet_per_line"] = lines > 0 ? 200 / lines : 0,
        };
        if (_IsAutoRollValue != 0)
            input["auto_roll"] = 0;
        AddRows(input);
        return input;
    }

    void AddRows(Dictionary<string, object?> input)
    {
        if (!IsBonusRow)
            return;
        input["auto_bonus_row"] = BonusRow.Count > 0 ? 1 : 0;
        if (BonusRow.Count > 0)
            input["bonus_row"] = BonusRow;
        if (ScatterRow.Count > 0)
            input["scatter_column"] = ScatterRow;
        input["auto_scatter"] = AutoScatterRow;
    }

    /// <summary>What every order says of the bet. Machines without reels say nothing of it.</summary>
    public static Dictionary<string, object?> BetInput()
    {
        if (!SlotsMachine.IsExist())
            return [];
        var (lines, player) = (SlotsMachine.Instance.Sheet.Parts, PlayerProxy.Instance);
        return new()
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_lines"] = lines,
            ["bet_per_line"] = PayTable.Instance.Bet / lines,
            ["bet_rate"] = 1f,
            ["hall_idx"] = player.BetLevel,
            ["bet_idx"] = player.ChildBetLevel,
        };
    }

    /// <summary>What is to come, and then the bet.</summary>
    Dictionary<string, object?> InputOf(string game, string info, string package, string inside)
    {
        var (entry, told) = (JsonText.ReadMap(info)!, new Dictionary<string, object?>());
        // Lists of bonus games have it in a place of its own.
        entry = entry.Map(game == "bg" ? "special" : package) ?? entry;
        foreach (var name in entry.Keys)
            if (name is not ("memo" or "debug_key"))
                SetVariablesInput(told, name, entry);

        var input = inside.Length > 0 ? new() { [inside] = told } : told;
        foreach (var (name, value) in BetInput())
            input[name] = value;
        if (game == "bg")
            return input;
        if (SlotsMachine.IsExist())
            input["bet_rank"] = PlayerProxy.Instance.ChildBetLevel;
        if (_IsAutoRollValue != 0)
            input["auto_roll"] = _IsAutoRollValue;
        // Rows that were chosen for the engine here come with whatever else is wanted.
        AddRows(input);
        return input;
    }

    /// <summary>A member of a listed result as the rules know it, under all names that it has there.</summary>
    void SetVariablesInput(Dictionary<string, object?> input, string name, Dictionary<string, object?> entry)
    {
        var own = Array.FindAll(Variables, variable => variable.key == name);
        if (own.Length == 0 || Known.ContainsKey(name))
            input[Known.GetValueOrDefault(name, name)] = entry[name];
        foreach (var variable in own)
            input[variable.inkey.Length > 0 ? variable.inkey : name] = variable.GetValue(entry);
    }
}
