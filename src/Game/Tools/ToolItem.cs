/// <summary>Something that can be ordered. It lies in the light while it is in force.</summary>
public abstract class ToolItem : Component
{
    public SlotToolData _toolData { get; private set; } = new();

    /// <summary>With what it is called.</summary>
    public readonly StringEvent _OnMemoEvent = new();

    public required Toggle Light { get; init; }

    public void Initialize(SlotToolData data)
    {
        // Kept before Mark, which asks whether this very data is in force.
        _toolData = data;
        _OnMemoEvent.Raise(data.memo);
        Mark();
    }

    public abstract void Setting();

    public virtual void CloseConsole() { }

    public void Mark() => Light.SetQuietly(GameToolProxy.IsInForce(_toolData));
}

/// <summary>Lists what can be ordered, and marks what is in force.</summary>
public abstract class ToolList : Component
{
    static readonly Vector2 Cell = new(250, 54);

    public required SceneObject Rect { get; init; }

    protected override void Shown() => Mark();

    /// <summary>Below what is listed already.</summary>
    /// <param name="take">Takes a row out of its pool.</param>
    protected void Show(IEnumerable<SlotToolData> datas, Func<SceneObject?> take)
    {
        // When take gives null, that entry is left out and the loop goes on with the next.
        foreach (var data in datas)
            take()?.Get<ToolItem>()!.Initialize(data);
    }

    protected void Mark()
    {
        // Hidden rows are marked too, so that their lights are right when they come into view.
        foreach (var item in Rect.FindAll<ToolItem>(hiddenToo: true))
            item.Mark();
    }

    protected static SceneObject BuildRect(SceneObject page, float width, float height)
    {
        var rows = page.List(0, 0, width, height).Content;
        // The list brings a layout of its own, which has to go before the grid arranges the same
        // rows.
        rows.Get<RowLayout>()!.Remove();
        // A width of 1150 gives 1100 / 258, cut to 4 columns, and Left = (1150 - 32 - 4 * 258 + 8)
        // / 2 = 47. Below a width of 308 there would be no column.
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
        return rows;
    }

    /// <param name="make">From the row's light.</param>
    protected void AddTemplate<T>(SceneObject page, string name, Func<Toggle, ToolItem> make)
        where T : TemplatePool<T>, new()
    {
        var templates = page.Child("Templates");
        templates.Add(new Pool { Template = name, Build = Build });
        templates.Add(new T());

        void Build(SceneObject row)
        {
            row.Size = Cell;
            var light = row.Choosable(Look.Tab(false), Look.Tab(true));
            var item = row.Add(make(light));
            // The text follows the item's event, so a row has to be built before Initialize raises
            // the memo.
            row.Child("Text").Fill(14, 4, 14, 4).Write("", Styles.Text.Sized(20)).Follow(item._OnMemoEvent);
            // The order is given first and the lights are set last, from what is then in force.
            // The whole list is marked, since one order may change whether another still holds.
            item.Light.OnClick.To(this, list =>
            {
                item.Setting();
                item.CloseConsole();
                list.Mark();
            });
        }
    }
}
