/// <summary>A row of a drop-down list.</summary>
public sealed class DropDown
{
    /// <summary>
    /// Compared with the chosen index, so it need not match the row's place in the array.
    /// </summary>
    public int Index;
    public bool Selected;
    public string Title = "";
}

/// <summary>Lists its rows whenever it is opened, and marks the chosen one.</summary>
public sealed class DropDownController : Component
{
    public DropDown[] dropDownData = [];

    /// <summary>Makes the rows; each has a <see cref="DropDownItem"/>.</summary>
    public Pool? dropDownItemSample;

    public SceneObject? root;
    public int index;
    public readonly StringEvent OnInitTitle = new();

    /// <summary>
    /// Makes no rows yet; that waits for OpenDropDown. The first row's title is announced, and an
    /// empty array announces none.
    /// </summary>
    public void SetDropDownData(DropDown[] rows)
    {
        dropDownData = rows;
        if (rows.Length > 0)
            OnInitTitle.Raise(rows[0].Title);
    }

    public void OpenDropDown(int index)
    {
        this.index = index;
        // Rows of the last opening go first, hidden ones too, or they would stand beside the new
        // ones.
        foreach (var item in root!.FindAll<DropDownItem>(hiddenToo: true))
            item.Owner.Despawn();
        foreach (var row in dropDownData)
        {
            // Written into the caller's own row objects; an index that no row bears leaves all
            // unmarked.
            row.Selected = row.Index == index;
            dropDownItemSample!.Spawn(root).Get<DropDownItem>()!.SetData(row);
        }
    }
}

public sealed class DropDownItem : Component
{
    public readonly BoolEvent OnSelected = new();
    public readonly StringEvent OnTitle = new();
    public readonly IntEvent OnSendIndex = new();

    public DropDown dropDown { get; private set; } = new();

    public void SetData(DropDown row)
    {
        // Stored before the events, so listeners already find the new row in dropDown.
        dropDown = row;
        OnSelected.Raise(row.Selected);
        OnTitle.Raise(row.Title);
    }

    /// <summary>
    /// Only sends the index; the marks change when the list is opened with it.
    /// </summary>
    public void SelectItem() => OnSendIndex.Raise(dropDown.Index);
}
