using SlotModule;

/// <summary>Something that the game can be told to bring.</summary>
public sealed class GameToolData
{
    /// <summary>For which game it is: "mg", "fg", and at tables "game", "jp" or "clear".</summary>
    public string slottype = "";

    public string key = "", memo = "";

    /// <summary>What the server is told, as text.</summary>
    public string info = "";

    /// <summary>Stands for a list of results, one for each spin.</summary>
    public bool script;
}

/// <summary>Lists what the player's game can be told to bring. The server has a list for each game.</summary>
public sealed class GameToolProxy : MonoSingleton<GameToolProxy>
{
    public readonly SceneEvent<GameToolData[]> _OnToolDatasEvent = new();

    /// <summary>Where the lists lie. Without a word they are the server's own.</summary>
    public string GateUrl { get => field.Length > 0 ? field : $"{SharedInformationProxy.Instance.SpecificUri.TrimEnd('/')}/tools/lists/"; set; } = "";

    static SlotType Phase => RandEngineProxy.IsExist() ? RandEngineProxy.Instance.GameSlotType : SlotType.MainGame;

    public void ReadToolList(string gameId)
    {
        if (gameId.Length > 0) World.Http.Send(new($"{GateUrl}{gameId}.json"), transfer =>
        {
            if (!IsDestroyed && !transfer.IsConnectionError && JsonText.ReadMap(System.Text.Encoding.UTF8.GetString(transfer.Bytes)) is { } lists) _OnToolDatasEvent.Raise([.. Read(lists)]);
        });
    }

    /// <summary>A table has its lists under other names than a machine. Of those, the present game's are read.</summary>
    static IEnumerable<GameToolData> Read(Dictionary<string, object?> lists) => (GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType switch
    {
        GameTypeSwitch.GameType.TableGame => [.. List(lists, "game", "game"), .. List(lists, "jp", "jp"), .. List(lists, "clear", "clear")],
        _ when Phase == SlotType.FreeGame => List(lists, "fg"),
        _ when Phase == SlotType.BonusGame => List(lists, "bg"),
        _ => [.. List(lists, "script").Select(static item => new GameToolData { slottype = "mg", key = item.key, memo = item.memo, info = item.info, script = true }), .. List(lists, "mg")],
    };

    /// <param name="part">What of each row the server is told. Without it, that is the whole row.</param>
    static IEnumerable<GameToolData> List(Dictionary<string, object?> lists, string name, string part = "") => lists.Maps(name).Select(item => new GameToolData
    {
        slottype = name, key = item.Text("debug_key"), memo = item.Text("memo"), info = JsonText.Write(part.Length > 0 ? item.GetValueOrDefault(part) : item),
    });
}
