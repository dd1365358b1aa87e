/*
 * Builds a button with a popup list that is filled anew at each opening. OpenList has
 * GameEventProxy go through the boards of the event named by EventId, and the proxy calls back Add
 * for each of them. A press on a row closes the list and hands a fresh order to
 * GameEventProxy.GetEventBoardRank. The button's label also serves as the memory of the choice,
 * because Add compares titles with it. Rows come only if the proxy holds this control as its _Root
 * and knows the event.
 */
using SkiaSharp;

/// <summary>A competition's boards to choose from, in a list that opens above its button.</summary>
public sealed class DrolListControl : Component
{
    /// <summary>
    /// Rim is both the layout's padding and part of the height that OpenList sets, so the two stay
    /// in step: three boards make 2 * 12 + 3 * 42 = 150.
    /// </summary>
    const float RowHigh = 42,
        Rim = 12;

    /// <summary>Shows which board is seen.</summary>
    public required Label curTitleText { get; init; }

    public required SceneObject root { get; init; }

    public required Pool Rows { get; init; }

    /// <summary>The list is being filled, and is there.</summary>
    public readonly SceneEvent OnStart = new(),
        OnEnd = new();

    public readonly IntEvent OnClickSelect = new();
    public readonly StringEvent OnSelectText = new();

    /// <summary>The competition whose boards are listed.</summary>
    public string EventId { get; set; } = "";

    public static DrolListControl Build(SceneObject panel, float x, float y, float width)
    {
        var button = panel.Button("", Tone.Blue, x, y, width, 44, 17);
        button.TextOf().Owner.Fill(10, 2, 28, 2);
        button.Owner.Child("Arrow").At(width / 2 - 18, 0, 20, 30).Write("▴", Styles.Small.Sized(15));
        var popup = panel.Child("Boards").At(x, y + 26, width, RowHigh);
        // With the pivot on its lower edge the list grows upward as Add raises its height.
        popup.Pivot = new(0.5f, 0);
        popup.AsPanel(Palette.Night);
        popup.Add(
            new RowLayout
            {
                Upright = true,
                FillsOtherSide = true,
                Top = Rim,
                Bottom = Rim,
                Left = Rim,
                Right = Rim,
            }
        );
        popup.Active = false;
        // The row builder below captures this variable, not its value, so it must not run before
        // the assignment is done.
        DrolListControl list = null!;
        list = button.Owner.Add(
            new DrolListControl
            {
                curTitleText = button.TextOf(),
                root = popup,
                Rows = panel
                    .Child("Templates")
                    .Add(new Pool { Template = "Img_ChangeHall", Build = row => DropListItem.Build(row, list, RowHigh) }),
            }
        );
        list.OnSelectText.To(list.curTitleText, static (label, title) => label.Text = title);
        button.OnClick.To(list, static l =>
        {
            if (l.root.Active)
                l.Close();
            else
                l.OpenList();
        });
        return list;
    }

    public void OpenList()
    {
        // Rows of an earlier opening would otherwise stay and stand beside the new ones.
        Close();
        OnStart.Raise();
        // Add only ever adds to the height, so it has to start from the bare rims.
        root.Size = new(root.Size.X, 2 * Rim);
        GameEventProxy.Instance.CreateCompetitionBoardItem();
        root.SiblingIndex = int.MaxValue;
        root.Active = true;
        OnEnd.Raise();
    }

    public void Add(GameRankDetail board)
    {
        Rows.Spawn(root).Get<DropListItem>()!.SetData(board, board.title == curTitleText.Text);
        root.Size += new Vector2(0, RowHigh);
    }

    public void Close()
    {
        foreach (var row in root.FindAll<DropListItem>(hiddenToo: true))
            row.Owner.Despawn();
        root.Active = false;
    }

    public void ClickSelect(int index) => OnClickSelect.Raise(index);

    /// <summary>
    /// Through the label this also decides which row Add marks as chosen at the next opening.
    /// </summary>
    public void SetSelectText(string text) => OnSelectText.Raise(text);
}

/// <summary>One board of the list.</summary>
public sealed class DropListItem : Component
{
    public readonly GameEventDataSelectEvent OnClickSelect = new();
    public readonly StringEvent OnTitleSet = new();

    GameRankDetail _board;

    /// <summary>
    /// The listeners are attached here and not in SetData, so a row that is used again doesn't
    /// answer twice.
    /// </summary>
    public static void Build(SceneObject row, DrolListControl list, float height)
    {
        var item = row.At(0, 0, 0, height).Add(new DropListItem());
        item.OnTitleSet.To(row.Child("Text").Fill(8, 2, 8, 2).Write("", Styles.Text.Sized(16)), static (label, title) =>
            label.Text = title
        );
        row.Draw(Look.Tab(false));
        // The chosen row is unusable, and white keeps its picture from being tinted; Look.Tab
        // alone shows the choice.
        row.Add(new Button { Style = new ButtonStyle { UnusableColor = SKColors.White } }).OnClick.To(item, static i => i.ClickSelect());
        item.OnClickSelect.To(list, static (l, board) =>
        {
            l.Close();
            GameEventProxy.Instance.GetEventBoardRank(board);
        });
    }

    /// <param name="isSelect">It is the one that is seen, and can't be chosen.</param>
    public void SetData(GameRankDetail data, bool isSelect)
    {
        _board = data;
        Get<Button>()!.Usable = !isSelect;
        Get<Image>()!.Sprite = Look.Tab(isSelect);
        OnTitleSet.Raise(data.title);
    }

    /// <summary>
    /// Each press makes a new order object, which GameEventProxy tells from earlier ones by
    /// reference. A row without a title sends nothing.
    /// </summary>
    public void ClickSelect()
    {
        if (_board.title is { Length: > 0 })
            OnClickSelect.Raise(
                new()
                {
                    eventId = _board.eventId,
                    endPoint = _board.endPont,
                    title = _board.title,
                    activityTitle = GameEventProxy.NotGiven,
                    updateFeq = GameEventProxy.NotGiven,
                }
            );
    }
}
