/// <summary>Where the player came from and goes to, and the last picture, kept over the change of scene.</summary>
public sealed class LoadInBootData
{
    public int curLoadingIndex;
    public string curLoadingSpriteName = "";
    public string fromScene = "";
    public string toScene = "";
}

/// <summary>Chooses what the loading screen shows by the change of scene: once when the old scene is left, once when the new one comes.</summary>
public sealed class LoadingControl : RecordKeeper<LoadingControl>
{
    static readonly string[] Kinds = ["bonusgame", "selectgame", "maingame", "freegame"];

    public LoadingRuleParameter _loadingParameter = LoadingTables.Rules;

    /// <summary>What happens by the type that the rules name.</summary>
    public KeyEvent[] _SceneLeaveEvent = [],
        _SceneEntryEvent = [];

    public readonly SceneEvent _OnGoLobbyText = new(),
        _OnGoMachineHallText = new(),
        _OnGoGameText = new(),
        _OnGoLuckyWheelText = new();

    public LoadInBootData LoadInBootData { get; private set; } = new();

    public string FromScene => LoadInBootData.fromScene;

    public string ToScene => LoadInBootData.toScene;

    public void SetSceneData(string from, string to) =>
        (LoadInBootData.fromScene, LoadInBootData.toScene) = (CheckSceneType(from), CheckSceneType(to));

    public static string CheckSceneType(string sceneName)
    {
        var name = sceneName.ToLowerInvariant();
        if (name is "lobby" or "exitroom" or "luckywheel" or "other" or "boot")
            return name;
        return Array.Find(Kinds, name.Contains) ?? "machinehall";
    }

    public void DoLeaveEvent() =>
        _SceneLeaveEvent.First(_loadingParameter.GetLoadingLeaveType(FromScene, ToScene), static e => e.key)?._OnSceneEvent.Raise();

    public void DoEntryEvent() =>
        _SceneEntryEvent.First(_loadingParameter.GetLoadingEntryType(FromScene, ToScene), static e => e.key)?._OnSceneEvent.Raise();

    /// <summary>The new scene goes on with what the old one showed; nothing comes before the first.</summary>
    public void ProcessLoadingPlay()
    {
        if (World.Scenes.ActiveName != "Boot")
            DoEntryEvent();
    }

    /// <summary>The loading screen comes and goes by itself.</summary>
    public void SceneLeave() { }

    public void SceneEntry() { }

    public void SetGoLobbyText() => _OnGoLobbyText.Raise();

    public void SetGoMachineHallText() => _OnGoMachineHallText.Raise();

    public void SetGoGameText() => _OnGoGameText.Raise();

    public void SetGoLuckyWheelText() => _OnGoLuckyWheelText.Raise();

    public override void _LoadData()
    {
        LoadInBootData = new();
        PlayerPrefsUtility.LoadDataOverwrite(LoadInBootData);
    }

    public override void _SaveData() => PlayerPrefsUtility.SaveData(LoadInBootData);
}
