/// <summary>
/// The picture on the loading screen: each change of scene shows the next of the season. The one that is shown stays over
/// the change.
/// </summary>
public sealed class LoadingSpriteProxy : MonoSingleton<LoadingSpriteProxy>
{
    /// <summary>Where the packages say what is to be seen beside the games.</summary>
    const string Adverts = "loading";

    sealed class Picture
    {
        public Sprite? Shown;
        public string Name = "";
    }

    static Sprite? _curLoadingSpr
    {
        get => World.Of<Picture>().Shown;
        set => World.Of<Picture>().Shown = value;
    }

    public required LoadingControl _loadingControl { get; init; }

    public LoadingConfigSpriteParameter _loadingConfigParameter = LoadingTables.Pictures;

    public LoadingConfigSpriteParameter LoadingConfigSpriteParameter => _loadingConfigParameter;

    readonly AddressableDownloadCtrl<Dictionary<string, object?>> _adverts = new();

    /// <summary>Asks for the picture of that name as <see cref="LoadingSpr"/>.</summary>
    public readonly StringEvent _OnDownloadSprite = new();

    /// <summary>The picture of the scene that is left, and of the one that comes.</summary>
    public readonly SpriteEvent _OnLoadingSpriteEvent = new(),
        _OnSpriteEvent = new();

    /// <summary>Shows pictures out of their season, too.</summary>
    public bool IgnoreTime { get; set; }

    /// <summary>What the next loading screen shows.</summary>
    public Sprite? LoadingSpr { get; set; }

    public Sprite? GetCurLoadingSprite() => LoadingSpr;

    Sprite Current => _curLoadingSpr ?? _loadingConfigParameter.DefaultTable.sprite;

    protected override void Started()
    {
        _loadingControl.ProcessLoadingPlay();
        LoadingSpr = _loadingConfigParameter.DefaultTable.sprite;
        World.Assets.Bring(Adverts, static () => new Dictionary<string, object?>());
        _adverts.DownloadObject(Adverts, TakeAdverts, release: true);
    }

    protected override void Destroyed()
    {
        _adverts.Release();
        base.Destroyed();
    }

    void TakeAdverts(Dictionary<string, object?> adverts)
    {
        _loadingConfigParameter = LoadingTables.With([
            .. adverts
                .Maps("pictures")
                .Select(static row => new SpriteConfigData(row.Text("name"), row.Text("startDate"), row.Text("endDate"))),
        ]);
        CheckNextAdvertise();
    }

    /// <summary>Only at the start is there a picture to forget: <see cref="LoadingInBoot.TestSetEmptySprite"/>.</summary>
    public void TestSetEmptySprite() { }

    /// <summary>The scene is left.</summary>
    public void ShowLoadingSprite()
    {
        _curLoadingSpr = LoadingSpr;
        World.Of<Picture>().Name = _loadingControl.LoadInBootData.curLoadingSpriteName;
        _OnLoadingSpriteEvent.Raise(Current);
    }

    /// <summary>The next scene goes on with the picture of the one before it.</summary>
    public void SetSprite() => _OnSpriteEvent.Raise(Current);

    /// <summary>The loading screen has gone. The picture for the way back into a game belongs to the game itself, and stays.</summary>
    public void ReleaseLoadingSprite()
    {
        if (World.Of<Picture>().Name != LoadingInBoot.ReConnect)
            _curLoadingSpr = null;
    }

    /// <summary>Chooses the picture after the one that was shown last, where the server wants any to be seen.</summary>
    public void CheckNextAdvertise()
    {
        var data = _loadingControl.LoadInBootData;
        data.curLoadingSpriteName = _loadingConfigParameter.DefaultTable.name;
        if (World.Scenes.ActiveName == "Boot" || !SharedInformationProxy.Instance.PublicityImage)
            return;
        var table = _loadingConfigParameter.Table;
        var isFound = false;
        for (var tries = 0; tries < table.Length && !isFound; tries++)
        {
            data.curLoadingIndex = data.curLoadingIndex + 1 < table.Length && data.curLoadingIndex >= 0 ? data.curLoadingIndex + 1 : 0;
            var row = table[data.curLoadingIndex];
            isFound = IgnoreTime || UTC.CheckNowInPeriodTime(row.startDate, row.endDate);
            if (isFound)
                data.curLoadingSpriteName = row.name;
        }

        // The next search begins with another one.
        if (!isFound && table.Length > 0)
            data.curLoadingIndex++;
        _OnDownloadSprite.Raise(data.curLoadingSpriteName);
    }
}
