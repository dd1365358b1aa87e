using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>
/// A game at tables. Whoever derives from it in the project of the tables has put it into the casino: lobby, hall,
/// seats, bets and money are there already.
/// </summary>
public abstract class TableGame
{
    public abstract TableSheet Sheet { get; }

    public abstract TableTheme Theme { get; }

    /// <summary>Adds what only this game has. All that tables share stands by then.</summary>
    public abstract void Build(TableParts parts);

    /// <summary>Pictures and sounds that must be there when the scene is first seen.</summary>
    public virtual void Prepare() { }

    /// <summary>Off where the game has a table of pays of its own.</summary>
    protected virtual bool HasPlainRules => true;

    protected abstract Vector2 HistorySize { get; }

    /// <summary>Builds the view of what was drawn at a table, and returns what takes the table's history.</summary>
    protected abstract Action<Dictionary<string, object?>> BuildHistory(SceneObject panel);

    /// <summary>Paints what stands on the table, for the lobby's tiles: 200 wide around the middle.</summary>
    protected abstract void PaintFigure(SKCanvas canvas);

    public void AddTo(World world)
    {
        GamePictures.Give(Sheet.Id, PaintPicture);
        TableHistories.All[Sheet.Id] = (place, gameId) =>
        {
            var entry = new TableRoomHistoryController.TableRoomEvent { GameID = gameId, HistoryObject = place };
            Action<Dictionary<string, object?>>? take = null;
            entry._SendHistory.To(history => (take ??= Fitted())(history));
            return entry;

            Action<Dictionary<string, object?>> Fitted()
            {
                var panel = place.Child("History").At(0, 0, HistorySize.X, HistorySize.Y);
                panel.LocalScale = new Vector3(Math.Min(1, place.Size.Y / HistorySize.Y));
                return BuildHistory(panel);
            }
        };
        world.Scenes.Add(
            GameTables.Games.Find(Sheet.Id)!.BundleName,
            scene => TableScene.Build(scene, this),
            _ =>
            {
                Sprite.Prepare([TableLook.Room(Theme.Colors), TableLook.Table(Theme.Colors)]);
                TableSounds.Prepare();
                Theme.Music.Prepare();
                Prepare();
            }
        );
    }

    /// <summary>A button at the table opens the same view. It is built when it is first wanted.</summary>
    internal void AddHistory(TableParts parts)
    {
        Action<Dictionary<string, object?>>? take = null;
        Dictionary<string, object?>? last = null;
        var paper = TablePaper.Build(parts.Scene, "History", "📊", 0, 84, HistorySize);
        parts.History.OnGetTableHistory.To(history =>
        {
            last = history;
            take?.Invoke(history);
        });
        // What has just been shown belongs to it when the next round begins.
        parts.On(TableStatus.bet).EnterEvent.To(parts.History, static h => h.GameBetGetTableHistory());
        // Nobody shall miss a show for it.
        var show = parts.On(BetGameTableProxy.GetStatus(Sheet.DrawsIn)).EnterEvent;
        show.To(paper, static p => p.Close());
        if (HasPlainRules)
            show.To(RulesPaper.Build(parts.Scene, Sheet.Id, Sheet.Spots, place: 1), static p => p.Close());
        paper.OnOpen.To(() =>
        {
            if (take is not null)
                return;
            take = BuildHistory(paper.Owner);
            if (last is not null)
                take(last);
        });
    }

    void PaintPicture(SKCanvas canvas, float width, float height)
    {
        var cloth = Palette.Of(Theme.Colors.Cloth);
        canvas.FillDown(SKRect.Create(width, height), 0, Palette.Of(Theme.Colors.Wall), Palette.Of(Theme.Colors.Wall).Darker(0.5f));
        using (
            var shader = SKShader.CreateRadialGradient(
                new SKPoint(width / 2, height * 0.32f),
                Math.Max(width, height) * 0.7f,
                [Palette.Of(Theme.Colors.Lamp).WithAlpha(170), Palette.Of(Theme.Colors.Lamp).WithAlpha(0)],
                SKShaderTileMode.Clamp
            )
        )
        using (var paint = new SKPaint { Shader = shader })
            canvas.DrawRect(0, 0, width, height, paint);
        var table = SKRect.Create(-width * 0.2f, height * 0.3f, width * 1.4f, height * 1.2f);
        canvas.FillDown(
            SKRect.Inflate(table, 10, 10),
            width * 0.7f,
            Palette.Of(Theme.Colors.Wood).Lighter(0.3f),
            Palette.Of(Theme.Colors.Wood).Darker(0.5f)
        );
        canvas.FillDown(table, width * 0.7f, cloth.Lighter(0.2f), cloth.Darker(0.6f));
        canvas.ToFigure(width, height);
        PaintFigure(canvas);
    }
}
