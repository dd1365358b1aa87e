/// <summary>A list whose rows have heights of their own, and which grows at its end. Only the rows in view exist.</summary>
public sealed class MeasuredRows : Component
{
    /// <summary>Who has scrolled up by more than this is not pulled down by what is new.</summary>
    public float OnePageHeight = 700;

    public required ScrollRectContentTool List { get; init; }

    public required DynamicScrollElementManager Heights { get; init; }

    /// <summary>Seen when there is no record.</summary>
    public required SceneObject Nothing { get; init; }

    /// <summary>How many records there are by now.</summary>
    public required Func<int> Count { get; init; }

    public bool IsAtEnd => List.scrollRect.Range.Y - List.scrollRect.Offset.Y < OnePageHeight;

    /// <summary>Shows a list from its end. Rows that were measured before, by whatever scene, are not measured again.</summary>
    public void Show(List<ScrollElementInfo> heights)
    {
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
        var count = Count();
        Nothing.Active = count == 0;
        while (List.ScrollRectElementToolList.Count < count)
            Heights.Initialize(List.ScrollRectElementToolList.Count);
    }
}

public static partial class Kit
{
    /// <param name="count">How many records there are.</param>
    /// <param name="build">Builds an empty row, and says how it is filled with the record at a place. Filling sets the row's height.</param>
    public static MeasuredRows MeasuredRows(
        this SceneObject parent,
        float x,
        float y,
        float width,
        float height,
        string nothing,
        Func<int> count,
        Func<SceneObject, Action<int>> build
    )
    {
        var view = parent.List(x, y, width, height);
        view.Content.Get<RowLayout>()!.Remove();
        var none = parent.Child("Nothing").At(x, y, width - 60, 60);
        none.Write("", Styles.Text.Colored(Palette.PaleGold)).Speak(nothing);
        var pool = parent
            .Child("Rows")
            .Add(
                new Pool
                {
                    Template = "Row",
                    Build = item =>
                    {
                        item.Size = new Vector2(width - 36, 0);
                        item.Add(new DynamicScrollElement())._gettingIndex.To(build(item));
                    },
                }
            );
        var list = view.Owner.Add(new ScrollRectContentTool { _Prefab = pool });
        return view.Owner.Add(
            new MeasuredRows
            {
                Count = count,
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
