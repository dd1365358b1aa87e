using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>
/// A game at tables. Whoever derives from it in the project of the tables has put it into the casino: lobby, hall,
/// seats, bets and
/// money are there already.
/// </summary>
public abstract class TableGame
{
    public abstract TableSheet Sheet { get; }

    public abstract TableTheme Theme { get; }

    /// <summary>Adds what only this game has. All that tables share stands by then.</summary>
    public abstract void Build(TableParts parts);

    /// <summary>Shows in the hall what was drawn at a table, from the table's own history.</summary>
    public abstract void BuildHistory(SceneObject panel, DictionaryEvent history);

    /// <summary>Pictures and sounds that must be there when the scene is first seen.</summary>
    public virtual void Prepare()
    {
    }

    /// <summary>Paints what stands on the table, for the lobby's tiles: 200 wide around the middle.</summary>
    protected abstract void PaintFigure(SKCanvas canvas);

    public void AddTo(World world)
    {
        GamePictures.Give(Sheet.Id, PaintPicture);
        TableHistories.All[Sheet.Id] = (panel, gameId) =>
        {
            var entry = new TableRoomHistoryController.TableRoomEvent { GameID = gameId, HistoryObject = panel };
            BuildHistory(panel, entry._SendHistory);
            return entry;
        };
        world.Scenes.Add(GameTables.Games.Find(Sheet.Id)!.BundleName, scene => TableScene.Build(scene, this), _ =>
        {
            Sprite.Prepare([TableLook.Room(Theme.Colors), TableLook.Table(Theme.Colors)]);
            TableSounds.Prepare();
            Theme.Music.Prepare();
            Prepare();
        });
    }

    void PaintPicture(SKCanvas canvas, float width, float height)
    {
        var cloth = Palette.Of(Theme.Colors.Cloth);
        canvas.FillDown(SKRect.Create(width, height), 0, Palette.Of(Theme.Colors.Wall), Palette.Of(Theme.Colors.Wall)
            .Darker(0.5f));
        using (var shader = SKShader.CreateRadialGradient(new SKPoint(width / 2, height * 0.32f),
            Math.Max(width, height) * 0.7f, [Palette.Of(Theme.Colors.Lamp).WithAlpha(170), SKColors.Transparent],
            SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = shader })
            canvas.DrawRect(0, 0, width, height, paint);
        var table = SKRect.Create(-width * 0.2f, height * 0.3f, width * 1.4f, height * 1.2f);
        canvas.FillDown(SKRect.Inflate(table, 10, 10), width * 0.7f, Palette.Of(Theme.Colors.Wood).Lighter(0.3f),
            Palette.Of(Theme.Colors.Wood).Darker(0.5f));
        canvas.FillDown(table, width * 0.7f, cloth.Lighter(0.2f), cloth.Darker(0.6f));
        canvas.ToFigure(width, height);
        PaintFigure(canvas);
    }
}
