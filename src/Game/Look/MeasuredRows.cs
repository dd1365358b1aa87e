/// <summary>A list whose rows have heights of their own, and which grows at its end. Only the rows in view exist.</summary>
public sealed class MeasuredRows<T> : Component
{
    /// <summary>Who has scrolled up by more than this is not pulled down by what is new.</summary>
    public float Near = 60;

    public required ScrollRectContentTool List { get; init; }

    public required DynamicScrollElementManager Heights { get; init; }

    /// <summary>Seen when there is no record.</summary>
    public required SceneObject Nothing { get; init; }

    public IReadOnlyList<T> Records { get; private set; } = [];

    public bool IsAtEnd => List.scrollRect.Range.Y - List.scrollRect.Offset.Y < Near;

    /// <summary>Shows a list from its end. Rows that were measured before, by whatever scene, are not measured again.</summary>
    public void Show(IReadOnlyList<T> records, List<ScrollElementInfo> heights)
    {
        Records = records;
        List.ClearAllItems();
        List.UpdateElementList(heights);
        Measure();
        GoToEnd();
    }

    /// <summary>The last record is new.</summary>
    public void Grow(bool follows)
    {
        var wasAtEnd = IsAtEnd;
        Measure();
        if (follows || wasAtEnd)
            GoToEnd();
        else
            List.SpawnElements(List.scrollRect.DownPosition);
    }

    public void GoToEnd()
    {
        List.scrollRect.DownPosition = 0;
        List.SpawnElements(0);
    }

    /// <summary>Rows are filled once before they are seen, to learn how high they are.</summary>
    void Measure()
    {
        Nothing.Active = Records.Count == 0;
        while (List.ScrollRectElementToolList.Count < Records.Count)
            Heights.Initialize(List.ScrollRectElementToolList.Count);
    }
}

public static partial class Kit
{
    /// <param name="build">Builds an empty row, and says how it is filled with a record. Filling sets the row's height.</param>
    public static MeasuredRows<T> MeasuredRows<T>(
        this SceneObject parent,
        float x,
        float y,
        float width,
        float height,
        string nothing,
        Func<SceneObject, Action<T>> build
    )
    {
        var view = parent.List(x, y, width, height);
        view.Content.Get<RowLayout>()!.Remove();
        var none = parent.Child("Nothing").At(x, y, width - 60, 60);
        none.Write("", Styles.Text.Colored(Palette.PaleGold)).Speak(nothing);
        MeasuredRows<T> rows = null!;
        var pool = parent
            .Child("Rows")
            .Add(
                new Pool
                {
                    Template = "Row",
                    Build = item =>
                    {
                        item.Size = new Vector2(width - 36, 0);
                        var fill = build(item);
                        item.Add(new DynamicScrollElement())._gettingIndex.To(index => fill(rows.Records[index]));
                    },
                }
            );
        var list = view.Owner.Add(new ScrollRectContentTool { _Prefab = pool });
        return rows = view.Owner.Add(
            new MeasuredRows<T>
            {
                List = list,
                Heights = view.Owner.Add(
                    new DynamicScrollElementManager
                    {
                        _elementPrefab = pool,
                        _root = view.Content,
                        ScrollRectContentTool = list,
                    }
                ),
                Nothing = none,
            }
        );
    }
}
