/// <summary>A word to choose.</summary>
public sealed class DropDown
{
    /// <summary>
    /// This number, not the row's position, is compared when the list opens and sent when the row
    /// is chosen.
    /// </summary>
    public int Index;
    /// <summary>
    /// Written anew for each row whenever the list opens, so a value set beforehand does not last.
    /// </summary>
    public bool Selected;
    public string Title = "";
}

/// <summary>A row of the open list.</summary>
public sealed class DropDownItem : Component
{
    /// <summary>
    /// The OnSet events, OnSelected and OnTitle carry data into the row's looks; the OnSend events
    /// carry the player's choice out.
    /// </summary>
    public readonly IntEvent OnSetIndex = new(),
        OnSendIndex = new();
    public readonly BoolEvent OnSelected = new();
    public readonly StringEvent OnTitle = new(),
        OnSendTitle = new();

    /// <summary>
    /// An empty row stands in until SetData, so a click before then sends 0 and an empty title and
    /// does not fail.
    /// </summary>
    DropDown _row = new();

    public static DropDownItem Build(SceneObject row, float height)
    {
        var item = row.At(0, 0, 0, height).Add(new DropDownItem());
        item.OnSelected.To(row.Draw(Look.Tab(false)), static (image, isChosen) => image.Sprite = Look.Tab(isChosen));
        item.OnTitle.To(row.Child("Text").Fill(12, 2, 12, 2).Write("", Styles.Text.Sized(16)), static (label, title) => label.Text = title);
        row.Add(new Button()).OnClick.To(item, static i => i.SelectItem());
        return item;
    }

    /// <summary>
    /// The events are raised at once, so whatever shows the row has to listen before this is
    /// called; Build sees to that for the picture and the label.
    /// </summary>
    public void SetData(DropDown row)
    {
        _row = row;
        OnSetIndex.Raise(row.Index);
        OnSelected.Raise(row.Selected);
        OnTitle.Raise(row.Title);
    }

    public void SelectItem()
    {
        OnSendIndex.Raise(_row.Index);
        OnSendTitle.Raise(_row.Title);
    }
}

/// <summary>A button that opens a list of words, of which one is chosen.</summary>
public sealed class DropDownController : Component
{
    const float RowHeight = 40;

    public required SceneObject Popup { get; init; }

    public required SceneObject root { get; init; }

    /// <summary>With the word that is chosen.</summary>
    public readonly StringEvent OnInitTitle = new();

    /// <summary>The list is being filled, and is there.</summary>
    public readonly SceneEvent OnStart = new(),
        OnEnd = new();

    /// <summary>With the place of the word that was chosen.</summary>
    public readonly IntEvent OnSendIndex = new();

    public DropDown[] dropDownData { get; private set; } = [];

    /// <summary>
    /// The title is looked up by position, but the mark in the open list goes by DropDown.Index.
    /// The two agree when each row's Index is its place in the array, as the overload for plain
    /// titles makes it.
    /// </summary>
    public int index { get; private set; }

    public void SetDropDownData(DropDown[] rows) => SetDropDownData(rows, 0);

    /// <summary>A place that is no longer there leaves the first one.</summary>
    public void SetDropDownData(string[] titles, int chosen) =>
        SetDropDownData([.. titles.Select(static (title, place) => new DropDown { Index = place, Title = title })], chosen);

    /// <summary>Opens the list, or closes it again.</summary>
    public void OpenDropDown()
    {
        if (Popup.Active)
            Popup.Active = false;
        else
            OpenDropDown(index);
    }

    /// <summary>
    /// OnStart comes before the rows are read, so a listener can still hand over new words there;
    /// OnEnd comes when all rows stand.
    /// </summary>
    public void OpenDropDown(int chosen)
    {
        OnStart.Raise();
        index = chosen;
        // One list is open at a time.
        foreach (var other in Owner.Parent!.FindAll<DropDownController>())
            other.Popup.Active = other == this;
        Popup.Active = true;
        Popup.SiblingIndex = int.MaxValue;
        // The copy is needed because destroying a child changes the collection that is being
        // walked.
        foreach (var old in root.Children.ToArray())
            old.DestroyNow();
        foreach (var row in dropDownData)
        {
            row.Selected = row.Index == chosen;
            var item = DropDownItem.Build(root.Child(row.Title), RowHeight);
            item.SetData(row);
            item.OnSendIndex.To(this, static (list, place) => list.SelectItem(place));
        }

        OnEnd.Raise();
    }

    /// <summary>What was open to choose from is old by then.</summary>
    void SetDropDownData(DropDown[] rows, int chosen)
    {
        // This also is what closes the list after a choice, since SelectItem comes through here.
        Popup.Active = false;
        (dropDownData, index) = (rows, chosen < rows.Length ? chosen : 0);
        // With three rows, a chosen place of 5 becomes 0. With no rows the place is 0 as well,
        // nothing is found there, and the title told is empty.
        OnInitTitle.Raise(rows.ElementAtOrDefault(index)?.Title ?? "");
    }

    void SelectItem(int place)
    {
        // The new word is shown and the list closed before anyone is told, so a listener that sets
        // other words has the last say.
        SetDropDownData(dropDownData, place);
        OnSendIndex.Raise(place);
    }
}

public static partial class Kit
{
    public static DropDownController DropDown(this SceneObject parent, float x, float y, float width)
    {
        const float high = 270;
        var button = parent.Button("", Tone.Indigo, x, y, width, 40, 16);
        // The panel is placed by its middle: 26 + 135 below y puts its upper edge at y - 26, which
        // is 6 under the button, whose lower edge is at y - 20.
        var popup = parent.Child("Options").At(x, y - 26 - high / 2, width + 20, high);
        popup.AsPanel(Palette.Night);
        popup.Active = false;
        // The controller sits on the button itself, so lists with the same parent find one another
        // through Owner.Parent and can close each other.
        var list = button.Owner.Add(new DropDownController { Popup = popup, root = popup.List(0, 0, width - 4, high - 24, 3).Content });
        list.OnInitTitle.To(button.TextOf(), static (label, title) => label.Text = $"{title}  ▾");
        button.OnClick.To(list, static l => l.OpenDropDown());
        return list;
    }
}
