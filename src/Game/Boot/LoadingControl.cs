/// <summary>Where the player came from and goes to, kept over the change of scene.</summary>
public sealed class LoadInBootData
{
    public int curLoadingIndex;
    public string curLoadingSpriteName = "";
    public string fromScene = "";
    public string toScene = "";
}

public readonly record struct LoadingRuleParameterInformation(string FromScene, string ToScene, string LoadingLeaveType, string LoadingEntryType);

/// <summary>Which loading screen belongs to which change of scene.</summary>
public sealed class LoadingRuleParameter
{
    public LoadingRuleParameterInformation[] _loadingRuleParameterInformation = [];

    public string? GetLoadingLeaveType(string fromGame, string toGame) => Find(fromGame, toGame).LoadingLeaveType;

    public string? GetLoadingEntryType(string fromGame, string toGame) => Find(fromGame, toGame).LoadingEntryType;

    LoadingRuleParameterInformation Find(string from, string to)
    {
        if (from == "exitroom") to = "other";
        else if (to == "exitroom") from = "other";
        return Array.Find(_loadingRuleParameterInformation, row => row.FromScene == from && row.ToScene == to);
    }
}

/// <summary>Chooses the loading screen by the scene that is left and the one that comes.</summary>
public sealed class LoadingControl : RecordKeeper<LoadingControl>
{
    static readonly string[] Kinds = ["bonusgame", "selectgame", "maingame", "freegame"];

    public LoadingRuleParameter _loadingParameter = new();
    public List<KeyEvent> _SceneLeaveEvent = [];
    public List<KeyEvent> _SceneEntryEvent = [];

    public LoadInBootData LoadInBootData { get; private set; } = new();

    public string FromScene => LoadInBootData.fromScene;

    public string ToScene => LoadInBootData.toScene;

    public void SetSceneData(string from, string to) => (LoadInBootData.fromScene, LoadInBootData.toScene) = (CheckSceneType(from), CheckSceneType(to));

    public static string CheckSceneType(string sceneName)
    {
        var name = sceneName.ToLowerInvariant();
        if (name is "lobby" or "exitroom" or "luckywheel" or "other" or "boot") return name;
        return Array.Find(Kinds, name.Contains) ?? "machinehall";
    }

    public void DoLeaveEvent() => Raise(_SceneLeaveEvent, _loadingParameter.GetLoadingLeaveType(FromScene, ToScene));

    public void DoEntryEvent() => Raise(_SceneEntryEvent, _loadingParameter.GetLoadingEntryType(FromScene, ToScene));

    public void ProcessLoadingPlay()
    {
        if (World.Scenes.ActiveName != "Boot") DoEntryEvent();
    }

    public override void _LoadData()
    {
        LoadInBootData = new();
        PlayerPrefsUtility.LoadDataOverwrite(LoadInBootData);
    }

    public override void _SaveData() => PlayerPrefsUtility.SaveData(LoadInBootData);

    static void Raise(List<KeyEvent> events, string? key) => events.Find(e => e.key == key)?._OnSceneEvent.Raise();
}
