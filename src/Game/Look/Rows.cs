/// <summary>A long list of records. Only the rows in view exist, and each is filled when it comes there.</summary>
public sealed class Rows<T> : Component
{
    public required DynamicScrollContent List { get; init; }

    /// <summary>Seen when there is no record.</summary>
    public required SceneObject Nothing { get; init; }

    public required Vector2 RowSize { get; init; }

    public IReadOnlyList<T> Records { get; private set; } = [];

    public void Show(IReadOnlyList<T> records)
    {
        Fill(records);
        List.ReloadItmes();
    }

    /// <summary>Shows other contents of the same list: the player stays where he was.</summary>
    public void Refresh(IReadOnlyList<T> records)
    {
        Fill(records);
        List.ClearAllItems();
        List.ResizeScrollRect();
    }

    /// <summary>Rows of a look of their own, for some of the records.</summary>
    /// <param name="build">Builds an empty row, and says how it is filled with a record.</param>
    public Pool Template(Func<SceneObject, Action<T>> build) =>
        NumberedTemplate(item =>
        {
            var fill = build(item);
            return index => fill(Records[index]);
        });

    /// <summary>For rows that are told their number, and find by it what they show.</summary>
    public Pool NumberedTemplate(Func<SceneObject, Action<int>> build) =>
        Nothing
            .Parent!.Child("Rows")
            .Add(
                new Pool
                {
                    Template = "Row",
                    Build = item =>
                    {
                        item.Size = RowSize;
                        var fill = build(item.Child("Look").Fill(0, 3, 0, 3));
                        item.Add(new DynamicScrollElement())
                            ._gettingIndex.To(index =>
                            {
                                if (index < Records.Count)
                                    fill(index);
                            });
                    },
                }
            );

    void Fill(IReadOnlyList<T> records)
    {
        Records = records;
        List.ElementCount = records.Count;
        Nothing.Active = records.Count == 0;
    }
}

public static partial class Kit
{
    /// <param name="build">Builds an empty row, and says how it is filled with a record; null for lists that have only templates of their own.</param>
    public static Rows<T> Rows<T>(
        this SceneObject parent,
        float x,
        float y,
        float width,
        float height,
        float rowHeight,
        string nothing,
        Func<SceneObject, Action<T>>? build = null
    )
    {
        var view = parent.List(x, y, width, height);
        view.Content.Get<RowLayout>()!.Remove();
        var none = parent.Child("Nothing").At(x, y, width - 60, 60);
        none.Write("", Styles.Text.Colored(Palette.PaleGold)).Speak(nothing);
        // Whether there are any is not known yet.
        none.Active = false;
        var rows = new Rows<T>
        {
            List = new DynamicScrollContent(),
            Nothing = none,
            RowSize = new Vector2(width - 36, rowHeight),
        };
        if (build is not null)
            rows.List.elementPrefab = rows.Template(build);
        view.Owner.Add(rows.List);
        return view.Owner.Add(rows);
    }
}
