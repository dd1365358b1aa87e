/// <summary>A long list of records. Only the rows in view exist, and each is filled when it comes there.</summary>
public sealed class Rows<T> : Component
{
    public required DynamicScrollContent List { get; init; }

    /// <summary>Seen when there is no record.</summary>
    public required SceneObject Nothing { get; init; }

    public IReadOnlyList<T> Records { get; private set; } = [];

    public void Show(IReadOnlyList<T> records)
    {
        Fill(records);
        List.ReloadItmes();
    }

    /// <summary>The same list with other contents: the player stays where he was.</summary>
    public void Refresh(IReadOnlyList<T> records)
    {
        Fill(records);
        List.ClearAllItems();
        List.ResizeScrollRect();
    }

    void Fill(IReadOnlyList<T> records)
    {
        Records = records;
        List.ElementCount = records.Count;
        Nothing.Active = records.Count == 0;
    }
}

public static partial class Kit
{
    /// <param name="build">Builds an empty row, and says how it is filled with a record.</param>
    public static Rows<T> Rows<T>(
        this SceneObject parent,
        float x,
        float y,
        float width,
        float height,
        float rowHeight,
        string nothing,
        Func<SceneObject, Action<T>> build
    )
    {
        var view = parent.List(x, y, width, height);
        view.Content.Get<RowLayout>()!.Remove();
        var none = parent.Child("Nothing").At(x, y, width - 60, 60);
        none.Write("", Styles.Text.Colored(Palette.PaleGold)).Speak(nothing);
        // Whether there are any is not known yet.
        none.Active = false;
        Rows<T> rows = null!;
        var pool = parent
            .Child("Rows")
            .Add(
                new Pool
                {
                    Template = "Row",
                    Build = item =>
                    {
                        item.Size = new Vector2(width - 36, rowHeight);
                        var fill = build(item.Child("Look").Fill(0, 3, 0, 3));
                        item.Add(new DynamicScrollElement())
                            ._gettingIndex.To(index =>
                            {
                                if (index < rows.Records.Count)
                                    fill(rows.Records[index]);
                            });
                    },
                }
            );
        return rows = view.Owner.Add(
            new Rows<T> { List = view.Owner.Add(new DynamicScrollContent { elementPrefab = pool }), Nothing = none }
        );
    }
}
