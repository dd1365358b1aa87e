using SlotModule;

/// <summary>Something that the game can be told to bring.</summary>
public class SlotToolData
{
    /// <summary>For which game it is: "mg", "fg", "bg", and at tables "game", "jp" or "clear".</summary>
    public string slottype = "";

    public string key = "",
        memo = "";

    /// <summary>What is told, as text.</summary>
    public string info = "";
}

/// <summary>Something that the game can be told to bring, as the server lists it.</summary>
public sealed class GameToolData : SlotToolData
{
    /// <summary>Stands for a list of results, one for each spin.</summary>
    public bool script;
}

public sealed class SlotToolDatasEvent : SceneEvent<SlotToolData[]>;

public sealed class GameToolDatasEvent : SceneEvent<GameToolData[]>;

/// <summary>Lists what the player's game can be told to bring, and knows what of that is in force. The server has a list for each game.</summary>
public sealed class GameToolProxy : MonoSingleton<GameToolProxy>
{
    /// <summary>What is in force, over all changes of scene.</summary>
    sealed class Chosen
    {
        public readonly List<string> Steps = [];
        public string Mg = "",
            Fg = "",
            Bg = "";
        public int Next;
        public List<int> BonusRow = [],
            ScatterRow = [],
            AutoScatterRow = [];
        public bool IsHackerBonus,
            IsSpServer,
            IsBonusRow;
    }

    public readonly GameToolDatasEvent _OnToolDatasEvent = new();

    /// <summary>What was chosen for the game itself, as text; nothing when chance decides.</summary>
    public static string MgTargetKey
    {
        get => Now.Mg;
        set => Now.Mg = value;
    }

    /// <summary>What was chosen for the game's free games, and for its bonus game.</summary>
    public static string FgTargetKey
    {
        get => Now.Fg;
        set => Now.Fg = value;
    }

    public static string BgTargetKey
    {
        get => Now.Bg;
        set => Now.Bg = value;
    }

    /// <summary>The results of a script, as text.</summary>
    public static List<string> ScriptDataList => Now.Steps;

    public static bool IsMultipleMode => ScriptDataList.Count > 0;

    /// <summary>Which of them comes next. After the last one the script begins anew.</summary>
    public static int IsMultipleSpinIndex
    {
        get => Now.Next;
        set => Now.Next = value < ScriptDataList.Count ? value : 0;
    }

    /// <summary>On which row of each reel a bonus symbol lies, and then a scatter, counted from 1.</summary>
    public static List<int> BonusRow
    {
        get => Now.BonusRow;
        set => Now.BonusRow = value;
    }

    public static List<int> ScatterRow
    {
        get => Now.ScatterRow;
        set => Now.ScatterRow = value;
    }

    /// <summary>A 1 for each reel that has one of these scatters.</summary>
    public static List<int> AutoScatterRow
    {
        get => Now.AutoScatterRow;
        set => Now.AutoScatterRow = value;
    }

    /// <summary>These rows are in force.</summary>
    public static bool IsHackerBonus
    {
        get => Now.IsHackerBonus;
        set => Now.IsHackerBonus = value;
    }

    /// <summary>The server reads them from orders, and those of bonus symbols, too.</summary>
    public static bool IsSpServer
    {
        get => Now.IsSpServer;
        set => Now.IsSpServer = value;
    }

    public static bool IsBonusRow
    {
        get => Now.IsBonusRow;
        set => Now.IsBonusRow = value;
    }

    public string GateUrl = Servers.TestLists;

    readonly List<GameToolData> _gameToolDatas = [];

    static Chosen Now => World.Of<Chosen>();

    static SlotType Phase => RandEngineProxy.IsExist() ? RandEngineProxy.Instance.GameSlotType : SlotType.MainGame;

    /// <summary>A game's list is read when its tools are opened.</summary>
    public void Initialize() { }

    public void ReadToolList(string gameId)
    {
        if (gameId.Length > 0)
            GetRequest($"{GateUrl}{gameId}.json", text =>
            {
                if (IsDestroyed || JsonText.ReadMap(text) is not { } lists)
                    return;
                _gameToolDatas.AddRange(Read(lists));
                _OnToolDatasEvent.Raise([.. _gameToolDatas]);
            });
    }

    /// <summary>All that has been read so far.</summary>
    public IReadOnlyList<GameToolData> GetGameToolDatas() => _gameToolDatas;

    /// <param name="back">With what the file holds, whatever the server thinks of it. Without a line nothing comes.</param>
    public static void GetRequest(string uri, Action<string> back) => World.Http.Send(new(uri), transfer =>
        {
            if (transfer.IsConnectionError)
                Debug.Log($"{uri[(uri.LastIndexOf('/') + 1)..]}: Error: {transfer.Error}");
            else
                back(System.Text.Encoding.UTF8.GetString(transfer.Bytes));
        });

    /// <summary>An order that has room for the chosen rows tells them, too.</summary>
    public static string WithRows(string info)
    {
        if (!IsSpServer || !IsHackerBonus || info.Length == 0 || JsonText.ReadMap(info) is not { } entry)
            return info;
        // An empty one is enough.
        if (entry.GetValueOrDefault("special") is Dictionary<string, object?> special && IsBonusRow)
        {
            special["autoBonusRow"] = BonusRow.Count > 0 ? 1 : 0;
            if (BonusRow.Count > 0)
                special["bonusRow"] = BonusRow;
            if (ScatterRow.Count > 0)
                special["scatterColumn"] = ScatterRow;
            special["autoScatter"] = AutoScatterRow;
        }

        return JsonText.Write(entry);
    }

    /// <summary>What is told for a game from now on; of a script, the step that comes next.</summary>
    public static string KeyOf(string slottype) =>
        slottype switch
        {
            "fg" => FgTargetKey,
            "bg" => BgTargetKey,
            _ => IsMultipleMode ? ScriptDataList[IsMultipleSpinIndex] : MgTargetKey,
        };

    /// <param name="info">The entry's own text, with whatever was added to it. Bonus games have nothing to add.</param>
    public static void Setting(SlotToolData data, string info)
    {
        if (info.Length == 0)
            ClearDebugKey();
        else if (data.slottype == "fg")
            FgTargetKey = info;
        else if (data.slottype == "bg")
            BgTargetKey = data.info;
        else
        {
            MgTargetKey = info;
            ScriptDataList.Clear();
            if (data is GameToolData { script: true })
                ScriptDataList.AddRange(
                    JsonText
                        .ReadMap(data.info)
                        .Maps("list")
                        .Select(step =>
                            JsonText.Write(new Dictionary<string, object?>(step) { ["memo"] = data.memo, ["debug_key"] = data.key })
                        )
                );
            IsMultipleSpinIndex = 0;
        }
    }

    public static void ClearDebugKey()
    {
        MgTargetKey = FgTargetKey = BgTargetKey = "";
        ScriptDataList.Clear();
    }

    public static bool IsInForce(SlotToolData data)
    {
        return data.slottype switch
        {
            "" => (MgTargetKey + FgTargetKey + BgTargetKey).Length == 0,
            "fg" => IsOf(FgTargetKey),
            "bg" => IsOf(BgTargetKey),
            _ => IsOf(MgTargetKey),
        };

        bool IsOf(string key) => key == data.info || key.Length > 0 && key == WithRows(data.info);
    }

    /// <summary>A table has its lists under other names than a machine. Of those, the present game's are read.</summary>
    public static IEnumerable<GameToolData> Read(Dictionary<string, object?> lists) =>
        (GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType switch
        {
            GameTypeSwitch.GameType.TableGame =>
            [
                .. List(lists, "game", "game"),
                .. List(lists, "jp", "jp"),
                .. lists
                    .Maps("clear")
                    .Select(static item => new GameToolData
                    {
                        slottype = "clear",
                        key = item.Text("debug_key"),
                        memo = item.Text("memo"),
                        info = $"{item.Int("clear", -1)}",
                    }),
            ],
            GameTypeSwitch.GameType.SingleGame =>
            [
                .. List(lists, "play", key: "bg_flag", kind: "mg"),
                .. List(lists, "init", key: "map", kind: "mg"),
            ],
            _ when Phase == SlotType.FreeGame => List(lists, "fg"),
            _ when Phase == SlotType.BonusGame => List(lists, "bg"),
            _ =>
            [
                .. List(lists, "script")
                    .Select(static item => new GameToolData
                    {
                        slottype = "mg",
                        key = item.key,
                        memo = item.memo,
                        info = item.info,
                        script = true,
                    }),
                .. List(lists, "mg"),
            ],
        };

    /// <param name="part">What of each row the server is told. Without it, that is the whole row.</param>
    /// <param name="key">Where each row has its key.</param>
    /// <param name="kind">For which game they are, where the list is not called by it.</param>
    static IEnumerable<GameToolData> List(
        Dictionary<string, object?> lists,
        string name,
        string part = "",
        string key = "debug_key",
        string kind = ""
    ) =>
        lists
            .Maps(name)
            .Select(item => new GameToolData
            {
                slottype = kind.Length > 0 ? kind : name,
                key = item.Text(key),
                memo = item.Text("memo"),
                info = JsonText.Write(part.Length > 0 ? item.GetValueOrDefault(part) : item),
            });
}
