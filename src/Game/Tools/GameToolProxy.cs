using SlotModule;

/// <summary>Something that the game can be told to bring.</summary>
public sealed class GameToolData
{
    /// <summary>For which game it is: "mg", "fg", and at tables "game", "jp" or "clear".</summary>
    public string slottype = "";

    public string key = "",
        memo = "";

    /// <summary>What the server is told, as text.</summary>
    public string info = "";

    /// <summary>Stands for a list of results, one for each spin.</summary>
    public bool script;
}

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
    }

    public readonly SceneEvent<GameToolData[]> _OnToolDatasEvent = new();

    /// <summary>What was chosen for the game itself, as text; nothing when chance decides.</summary>
    public static string MgTargetKey => Now.Mg;

    /// <summary>The same for its free games, and for its bonus game.</summary>
    public static string FgTargetKey => Now.Fg;

    public static string BgTargetKey => Now.Bg;

    /// <summary>The results of a script, as text.</summary>
    public static List<string> ScriptDataList => Now.Steps;

    public static bool IsMultipleMode => ScriptDataList.Count > 0;

    /// <summary>Which of them comes next. After the last one the script begins anew.</summary>
    public static int IsMultipleSpinIndex
    {
        get => Now.Next;
        set => Now.Next = value < ScriptDataList.Count ? value : 0;
    }

    public string GateUrl = Servers.TestLists;

    static Chosen Now => World.Of<Chosen>();

    static SlotType Phase => RandEngineProxy.IsExist() ? RandEngineProxy.Instance.GameSlotType : SlotType.MainGame;

    public void ReadToolList(string gameId)
    {
        if (gameId.Length > 0)
            World.Http.Send(new($"{GateUrl}{gameId}.json"), transfer =>
            {
                if (
                    !IsDestroyed
                    && !transfer.IsConnectionError
                    && JsonText.ReadMap(System.Text.Encoding.UTF8.GetString(transfer.Bytes)) is { } lists
                )
                    _OnToolDatasEvent.Raise([.. Read(lists)]);
            });
    }

    public static void Setting(GameToolData data)
    {
        if (data.info.Length == 0)
            ClearDebugKey();
        else if (data.slottype == "fg")
            Now.Fg = data.info;
        else if (data.slottype == "bg")
            Now.Bg = data.info;
        else
        {
            Now.Mg = data.info;
            ScriptDataList.Clear();
            if (data.script)
                ScriptDataList.AddRange(JsonText.ReadMap(data.info).Maps("list").Select(JsonText.Write));
            IsMultipleSpinIndex = 0;
        }
    }

    public static void ClearDebugKey()
    {
        (Now.Mg, Now.Fg, Now.Bg) = ("", "", "");
        ScriptDataList.Clear();
    }

    public static bool IsInForce(GameToolData data) =>
        data.slottype switch
        {
            "" => (MgTargetKey + FgTargetKey + BgTargetKey).Length == 0,
            "fg" => FgTargetKey == data.info,
            "bg" => BgTargetKey == data.info,
            _ => MgTargetKey == data.info,
        };

    /// <summary>A table has its lists under other names than a machine. Of those, the present game's are read.</summary>
    static IEnumerable<GameToolData> Read(Dictionary<string, object?> lists) =>
        (GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType switch
        {
            GameTypeSwitch.GameType.TableGame =>
            [
                .. List(lists, "game", "game"),
                .. List(lists, "jp", "jp"),
                .. List(lists, "clear", "clear"),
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
    static IEnumerable<GameToolData> List(Dictionary<string, object?> lists, string name, string part = "") =>
        lists
            .Maps(name)
            .Select(item => new GameToolData
            {
                slottype = name,
                key = item.Text("debug_key"),
                memo = item.Text("memo"),
                info = JsonText.Write(part.Length > 0 ? item.GetValueOrDefault(part) : item),
            });
}
