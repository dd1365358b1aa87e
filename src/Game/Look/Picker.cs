/// <summary>A button that opens a list of words, of which one is chosen.</summary>
public sealed class Picker : Component
{
    const float RowHeight = 40;

    /// <summary>
    /// Replaced as a whole by SetOptions, and read again whenever the list opens.
    /// </summary>
    string[] _options = [];

    public required Label Text { get; init; }

    public required SceneObject Popup { get; init; }

    public required SceneObject Rows { get; init; }

    /// <summary>With the place of the word.</summary>
    public readonly IntEvent OnPick = new();

    public int Index { get; private set; }

    /// <summary>A place that is no longer there leaves the first one.</summary>
    public void SetOptions(string[] options, int index)
    {
        (_options, Index) = (options, index < options.Length ? index : 0);
        // There must be at least one word, and the index must not be negative: a place past the
        // end falls back to 0, and that word is read at once.
        Text.Text = $"{_options[Index]}  ▾";
    }

    public void Switch()
    {
        // Closing ends here. The old rows stay until the next opening, which builds them anew so
        // that the mark follows Index.
        Popup.Active = !Popup.Active;
        if (!Popup.Active)
            return;
        // Moved behind its siblings in order, so that what was added later does not cover the open
        // list.
        Popup.SiblingIndex = int.MaxValue;
        // Walks a copy, as destroying a row changes the children.
        foreach (var old in Rows.Children.ToArray())
            old.DestroyNow();
        foreach (var (place, word) in _options.Index())
        {
            var row = Rows.Child(word).At(0, 0, 0, RowHeight);
            row.Draw(Look.Tab(place == Index));
            row.Child("Text").Fill(12, 2, 12, 2).Write(word, Styles.Text.Sized(16));
            row.Add(new Button()).OnClick.To(() => Pick(place));
        }
    }

    void Pick(int place)
    {
        // The new Index and text are set before the event, so listeners already read the new
        // choice. SetOptions alone raises nothing.
        Popup.Active = false;
        SetOptions(_options, place);
        OnPick.Raise(place);
    }
}

public static partial class Kit
{
    public static Picker Picker(this SceneObject parent, float x, float y, float width)
    {
        // The popup's top lies at y - 26. The button is 40 high and ends at y - 20, which leaves a
        // gap of 6.
        const float high = 270;
        var button = parent.Button("", Tone.Indigo, x, y, width, 40, 16);
        var popup = parent.Child("Options").At(x, y - 26 - high / 2, width + 20, high);
        popup.AsPanel(Palette.Night);
        popup.Active = false;
        var picker = button.Owner.Add(
            new Picker
            {
                Text = button.TextOf(),
                Popup = popup,
                Rows = popup.List(0, 0, width - 4, high - 24, 3).Content,
            }
        );
        button.OnClick.To(picker, static p => p.Switch());
        return picker;
    }
}
