/// <summary>A button that opens a list of words, of which one is chosen.</summary>
public sealed class DropDownController : Component
{
    const float RowHeight = 40;

    public required Label Text { get; init; }

    public required SceneObject Popup { get; init; }

    public required SceneObject root { get; init; }

    /// <summary>With the place of the word that was chosen.</summary>
    public readonly IntEvent OnSendIndex = new();

    public string[] dropDownData { get; private set; } = [];

    public int index { get; private set; }

    /// <summary>A place that is no longer there leaves the first one. What was open to choose from is old by then.</summary>
    public void SetDropDownData(string[] titles, int chosen)
    {
        Popup.Active = false;
        (dropDownData, index) = (titles, chosen < titles.Length ? chosen : 0);
        Text.Text = $"{titles.ElementAtOrDefault(index)}  ▾";
    }

    public void OpenDropDown()
    {
        Popup.Active = !Popup.Active;
        if (!Popup.Active)
            return;
        // One list is open at a time.
        foreach (var other in Owner.Parent!.FindAll<DropDownController>())
            other.Popup.Active = other == this;
        Popup.SiblingIndex = int.MaxValue;
        foreach (var old in root.Children.ToArray())
            old.DestroyNow();
        foreach (var (place, word) in dropDownData.Index())
        {
            var row = root.Child(word).At(0, 0, 0, RowHeight);
            row.Draw(Look.Tab(place == index));
            row.Child("Text").Fill(12, 2, 12, 2).Write(word, Styles.Text.Sized(16));
            row.Add(new Button()).OnClick.To(() => SelectItem(place));
        }
    }

    void SelectItem(int place)
    {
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
        var popup = parent.Child("Options").At(x, y - 26 - high / 2, width + 20, high);
        popup.AsPanel(Palette.Night);
        popup.Active = false;
        var list = button.Owner.Add(
            new DropDownController
            {
                Text = button.TextOf(),
                Popup = popup,
                root = popup.List(0, 0, width - 4, high - 24, 3).Content,
            }
        );
        button.OnClick.To(list, static l => l.OpenDropDown());
        return list;
    }
}
