using SkiaSharp;

/// <summary>A picture that the loading screen shows between two dates.</summary>
public readonly record struct SpriteConfigData(string name, string startDate, string endDate);

/// <summary>Lets each change of scene show the next picture of the season. The one that is shown stays over the change.</summary>
public sealed class LoadingSpriteProxy : MonoSingleton<LoadingSpriteProxy>
{
    static Sprite? _curLoadingSpr;

    public required LoadingControl _loadingControl { get; init; }

    /// <summary>Every title praises itself in turn.</summary>
    public SpriteConfigData[] Table = [.. GameFaces.All.Select(static face => new SpriteConfigData(face.GameId, "2020-01-01", "2999-12-31"))];

    public readonly SceneEvent<Sprite> _OnLoadingSpriteEvent = new();

    /// <summary>What the next change will show.</summary>
    public Sprite LoadingSpr { get; private set; } = Look.Logo;

    /// <summary>Shows pictures out of their season, too.</summary>
    public bool IgnoreTime { get; set; }

    /// <summary>Chooses the picture after the one that was shown last.</summary>
    public void CheckNextAdvertise()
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
        LoadingSpr = GameFaces.Find(data.curLoadingSpriteName) is { } face ? Advert(face) : Look.Logo;
    }

    /// <summary>The scene is left.</summary>
    public void ShowLoadingSprite()
    {
        CheckNextAdvertise();
        _curLoadingSpr = LoadingSpr;
        SetSprite();
    }

    /// <summary>The next scene goes on with the picture of the one before it.</summary>
    public void SetSprite() => _OnLoadingSpriteEvent.Raise(_curLoadingSpr ?? Look.Logo);

    static Sprite Advert(GameFace face) => Look.Get($"advert {face.GameId}", () => new Sprite(Look.Logo.Size.X, Look.Logo.Size.Y, canvas =>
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
