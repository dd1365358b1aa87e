/// <summary>Lists what can be ordered. What is in force is marked, and the first row takes it back.</summary>
public sealed class GameToolPage : Component
{
    static readonly Vector2 Cell = new(250, 54);

    public required SceneObject Rect { get; init; }

    /// <summary>With what is to come from now on. Without a key, chance decides.</summary>
    public readonly SceneEvent<GameToolData> _OnSetting = new();

    public static GameToolPage Build(SceneObject page, float width, float height)
    {
        var rows = page.List(0, 0, width, height).Content;
        rows.Get<RowLayout>()!.Remove();
        var columns = (int)((width - 50) / (Cell.X + 8));
        rows.Add(
            new GridLayout
            {
                Cell = Cell,
                Columns = columns,
                FitsHeight = true,
                Spacing = new(8),
                Top = 8,
                Left = (width - 32 - columns * (Cell.X + 8) + 8) / 2,
            }
        );
        return page.Add(new GameToolPage { Rect = rows });
    }

    protected override void Shown() => Mark();

    /// <summary>In place of what was listed before.</summary>
    public void ShowGameToolItem(GameToolData[] datas)
    {
        foreach (var old in Rect.Children.ToArray())
            old.DestroyNow();
        foreach (var data in (GameToolData[])[new() { memo = "Clear" }, .. datas])
        {
            GameToolItem
                .Build(Rect, Cell, data)
                ._OnSetting.To(this, static (page, chosen) =>
                {
                    page.Mark();
                    page._OnSetting.Raise(chosen);
                });
        }

        Mark();
    }

    void Mark()
    {
        foreach (var item in Rect.FindAll<GameToolItem>(hiddenToo: true))
            item.Mark();
    }
}
