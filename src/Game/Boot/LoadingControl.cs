/// <summary>Where the player came from and goes to, kept over the change of scene.</summary>
public sealed class LoadInBootData
{
    public int curLoadingIndex;
    public string curLoadingSpriteName = "";
    public string fromScene = "";
    public string toScene = "";
}

/// <summary>What the player sees between two scenes.</summary>
public enum LoadingType
{
    /// <summary>A picture of the season.</summary>
    Advert,

    /// <summary>The game that he goes to.</summary>
    Game,

    /// <summary>The same, with a word about the free games that wait there.</summary>
    FreeGames,
}

/// <summary>Chooses the loading screen by the change of scene.</summary>
public sealed class LoadingControl : RecordKeeper<LoadingControl>
{
    static readonly string[] Kinds = ["bonusgame", "selectgame", "maingame", "freegame"];

    public LoadInBootData LoadInBootData { get; private set; } = new();

    public string FromScene => LoadInBootData.fromScene;

    public string ToScene => LoadInBootData.toScene;

    public LoadingType LoadingType => ToScene switch
    {
        "freegame" => LoadingType.FreeGames,
        "machinehall" or "maingame" or "selectgame" or "bonusgame" => LoadingType.Game,
        _ => LoadingType.Advert,
    };

    public void SetSceneData(string from, string to) => (LoadInBootData.fromScene, LoadInBootData.toScene) = (CheckSceneType(from), CheckSceneType(to));

    public static string CheckSceneType(string sceneName)
    {
        var name = sceneName.ToLowerInvariant();
        if (name is "lobby" or "exitroom" or "luckywheel" or "other" or "boot") return name;
        return Array.Find(Kinds, name.Contains) ?? "machinehall";
    }

    public override void _LoadData()
    {
        LoadInBootData = new();
        PlayerPrefsUtility.LoadDataOverwrite(LoadInBootData);
    }

    public override void _SaveData() => PlayerPrefsUtility.SaveData(LoadInBootData);
}
