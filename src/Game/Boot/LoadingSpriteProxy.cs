using SkiaSharp;

/// <summary>A picture that the loading screen shows between two dates.</summary>
public readonly record struct SpriteConfigData(string name, string startDate, string endDate);

/// <summary>
/// The picture on the loading screen: the game that the player goes to, or the next of the season. The one that is shown
/// stays over the change of scene.
/// </summary>
public sealed class LoadingSpriteProxy : MonoSingleton<LoadingSpriteProxy>
{
    static Sprite? _curLoadingSpr;

    public required LoadingControl _loadingControl { get; init; }

    /// <summary>Every title praises itself in turn.</summary>
    public SpriteConfigData[] Table = [.. GameFaces.All.Select(static face => new SpriteConfigData(face.GameId, "2020-01-01", "2999-12-31"))];

    public readonly SceneEvent<Sprite> _OnLoadingSpriteEvent = new();

    /// <summary>Shows pictures out of their season, too.</summary>
    public bool IgnoreTime { get; set; }

    /// <summary>The scene is left.</summary>
    public void ShowLoadingSprite()
    {
        var gameId = _loadingControl.LoadingType != LoadingType.Advert ? PlayerProxy.Instance._PlayerMachineInfo.GameId
            : SharedInformationProxy.Instance.PublicityImage ? CheckNextAdvertise()
            : "";
        _curLoadingSpr = GameFaces.Find(gameId) is { } face ? Of(face) : Look.Logo;
        SetSprite();
    }

    /// <summary>The next scene goes on with the picture of the one before it.</summary>
    public void SetSprite() => _OnLoadingSpriteEvent.Raise(_curLoadingSpr ?? Look.Logo);

    /// <summary>Chooses the picture after the one that was shown last. Empty when none is in season.</summary>
    public string CheckNextAdvertise()
    {
        var data = _loadingControl.LoadInBootData;
        var row = data.curLoadingIndex;
        data.curLoadingSpriteName = "";
        for (var tries = 0; tries < Table.Length && data.curLoadingSpriteName.Length == 0; tries++)
        {
            row = row + 1 < Table.Length && row >= 0 ? row + 1 : 0;
            if (IgnoreTime || UTC.CheckNowInPeriodTime(Table[row].startDate, Table[row].endDate)) data.curLoadingSpriteName = Table[row].name;
        }

        data.curLoadingIndex = row;
        return data.curLoadingSpriteName;
    }

    public static Sprite Of(GameFace face) => Look.Get($"advert {face.GameId}", () => new Sprite(Look.Logo.Size.X, Look.Logo.Size.Y, canvas =>
    {
        var card = SKRect.Create(40, 10, 560, 240);
        canvas.Glow(SKRect.Inflate(card, 6, 6), 30, Palette.Of(0xFFB300).WithAlpha(130), 18);
        canvas.FillDown(card, 28, face.TopColor, face.FootColor);
        canvas.Shine(card, 9, 60);
        canvas.GoldEdge(card, 28, 8);
        canvas.Emoji(face.Emoji, 168, 126, 168);
        canvas.GoldText(face.Title.ToUpperInvariant(), 416, 150, face.Title.Length > 7 ? 60 : 66);
    })
    { Margin = 30 });
}
