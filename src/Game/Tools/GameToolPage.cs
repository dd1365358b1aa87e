/// <summary>Lists what can be ordered. What was ordered last is marked, and the first row takes it back.</summary>
public sealed class GameToolPage : Component
{
    sealed class Chosen
    {
        public string Memo = Clear;
    }

    const string Clear = "Clear";

    static readonly Vector2 Cell = new(250, 54);

    public required SceneObject Rect { get; init; }

    /// <summary>With what is to come from now on. Without a key, chance decides.</summary>
    public readonly SceneEvent<GameToolData> _OnSetting = new();

    /// <summary>It holds in the next scene, too.</summary>
    static string Ordered { get => World.Of<Chosen>().Memo; set => World.Of<Chosen>().Memo = value; }

    public static GameToolPage Build(SceneObject page, float width, float height)
    {
        var rows = page.List(0, 0, width, height).Content;
        rows.Get<RowLayout>()!.Remove();
        var columns = (int)((width - 50) / (Cell.X + 8));
        rows.Add(new GridLayout { Cell = Cell, Columns = columns, FitsHeight = true, Spacing = new(8), Top = 8, Left = (width - 32 - columns * (Cell.X + 8) + 8) / 2 });
        return page.Add(new GameToolPage { Rect = rows });
    }

    protected override void Shown() => Mark();

    /// <summary>In place of what was listed before.</summary>
    public void ShowGameToolItem(GameToolData[] datas)
    {
        foreach (var old in Rect.Children.ToArray()) old.DestroyNow();
        foreach (var data in (GameToolData[])[new() { memo = Clear }, .. datas]) Add(data);
        Mark();
    }

    /// <summary>Something was ordered that stands in no list, or nothing any more.</summary>
    public static void Forget(bool isOrdered) => Ordered = isOrdered ? "" : Clear;

    void Add(GameToolData data)
    {
        var item = Rect.Child(data.memo);
        item.Size = Cell;
        var (off, on) = (item.Child("Off").Fill(), item.Child("On").Fill());
        off.Draw(Look.Tab(false));
        on.Draw(Look.Tab(true));
        item.Child("Text").Fill(14, 4, 14, 4).Write(data.memo, Styles.Text.Sized(20));
        item.Add(new Toggle { OffLook = off, OnLook = on }).OnClick.To(() =>
        {
            Ordered = data.memo;
            Mark();
            _OnSetting.Raise(data);
        });
    }

    void Mark()
    {
        foreach (var item in Rect.Children) item.Get<Toggle>()!.SetQuietly(item.Name == Ordered);
    }
}
