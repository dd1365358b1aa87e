/// <summary>
/// Chooses what is seen on the way out of the start: whoever still sits at a game goes back to that one, all others see what the server
/// wants to be seen.
/// </summary>
public sealed class LoadingInBoot : MonoSingleton<LoadingInBoot>
{
    /// <summary>Stands for the player's own game, and never for anything of a season.</summary>
    public const string ReConnect = "Img_ReConnect";

    public required LoadingControl _loadingControl { get; init; }

    public LoadingConfigSpriteParameter _loadingConfigParameter = LoadingTables.Pictures;

    /// <summary>Shows pictures out of their season, too.</summary>
    public bool IgnoreTime { get; set; }

    LoadInBootData Data => _loadingControl.LoadInBootData;

    /// <summary>For developers: as if a picture had been seen last that is no more.</summary>
    public void TestSetEmptySprite() => Data.curLoadingSpriteName = "testtesttest";

    /// <summary>One picture is seen until the first scene stands, and the loading screen shows it.</summary>
    public void LoadNextLoadingPage() { }

    public void SetSprite() { }

    /// <summary>The common picture; nothing where another one is to be loaded by the name that is kept.</summary>
    public Sprite? GetCurLoadingSprite()
    {
        var table = _loadingConfigParameter.Table;
        if (table.Length > 0)
            return GetShowConfigSpriteData(Math.Max(0, Array.FindIndex(table, row => row.name == Data.curLoadingSpriteName)));
        Debug.LogError("[ERROR] _loadingConfigParameter is null , check LoadingCanvas!");
        return null;
    }

    /// <param name="startIndex">The picture that was shown last. The next one in season follows.</param>
    public Sprite? GetShowConfigSpriteData(int startIndex)
    {
        var table = _loadingConfigParameter.Table;
        if (World.Scenes.ActiveName == "Boot")
        {
            Data.curLoadingSpriteName = Array.Find(table, static row => row.name == ReConnect).name ?? "";
            return null;
        }

        var first = Data.curLoadingSpriteName == ReConnect ? 0 : startIndex + 1;
        for (var i = 0; SharedInformationProxy.Instance.PublicityImage && i < table.Length; i++)
        {
            var row = table[(first + i) % table.Length];
            if (row.name == ReConnect || (!IgnoreTime && !UTC.CheckNowInPeriodTime(row.startDate, row.endDate)))
                continue;
            Data.curLoadingSpriteName = row.name;
            return null;
        }

        Data.curLoadingSpriteName = _loadingConfigParameter.DefaultTable.name;
        return _loadingConfigParameter.DefaultTable.sprite;
    }
}
