/// <summary>
/// Keeps a scroll list whose rows differ in height, spawning from a pool only the rows near the
/// view. The heights must come first: UpdateElement with AddContentRect adds a single row, while
/// UpdateElementList takes over a whole list and sums it. On a scroll or a reload, SpawnElements
/// has RowWindow.Measured turn the heights, CurContentSize and the position into a range of rows,
/// then spawns, moves or despawns rows to match. CurContentSize has to equal the sum of the
/// heights, because that range is counted from the last row upwards.
/// </summary>
public sealed class ScrollElementInfo
{
    public float height;
}

public class ScrollElementInfoListEvent : SceneEvent<List<ScrollElementInfo>>;

/// <summary>A long list of rows of different heights, of which only those in view exist.</summary>
public sealed class ScrollRectContentTool : Component
{
    /// <summary>Where a reload leaves the view: 1 at the top, 0 at the bottom.</summary>
    public float _InitPosition;

    public Pool? _Prefab;

    readonly List<DynamicScrollElement> _rows = [];

    public List<ScrollElementInfo> ScrollRectElementToolList { get; private set; } = [];

    public ScrollView scrollRect => field ??= Get<ScrollView>()!;

    public float CurContentSize { get; private set; }

    /// <summary>For whoever fills the list.</summary>
    public int ElementCount { get; set; }

    protected override void Created() => scrollRect.OnScroll.Add(Scrolled);

    public void Scrolled(Vector2 value) => SpawnElements(value.Y);

    public void ReloadItmes()
    {
        ClearAllItems();
        SpawnElements(_InitPosition);
        // The rows for _InitPosition are spawned above at once; the view itself is moved there
        // only at the end of the frame.
        UpdateScroll();
    }

    /// <summary>Fills the list anew and leaves the view where it is.</summary>
    public void ReloadItmesWithOldPosition()
    {
        ClearAllItems();
        SpawnElements(scrollRect.DownPosition);
    }

    public void UpdateScroll() => Run(ScrollToBottom());

    public void ClearAllItems()
    {
        foreach (var row in _rows)
            row.Owner.Despawn();
        _rows.Clear();
    }

    /// <summary>
    /// Notes the height only; AddContentRect has to be called with the same height, as
    /// DynamicScrollElementManager does.
    /// </summary>
    public void UpdateElement(ScrollElementInfo info) => ScrollRectElementToolList.Add(info);

    public void AddContentRect(float height) => UpdateContentRect(CurContentSize + height);

    public void UpdateContentRect(float height)
    {
        CurContentSize = height;
        scrollRect.Content.Size = new Vector2(scrollRect.Owner.Size.X, height);
    }

    /// <summary>Shares the list from now on.</summary>
    public void UpdateElementList(List<ScrollElementInfo> list)
    {
        ScrollRectElementToolList = list;
        UpdateContentRect(list.Sum(static row => row.height));
    }

    /// <summary>Whoever shares the list finds it empty, too.</summary>
    public void ClearScrollRectElementToolList()
    {
        ScrollRectElementToolList.Clear();
        UpdateContentRect(0);
    }

    public void SpawnElements(float position)
    {
        var heights = ScrollRectElementToolList;
        if (heights.Count == 0)
            return;
        // With ten rows of 100, a view of 300 and position 0, the foot is row 9 and the view's top
        // row 7, less three to spare: rows 4 to 9.
        var (low, bottom) = RowWindow.Measured(heights, CurContentSize, scrollRect.Owner.Size.Y, position);
        var offset = 0f;
        // Starts at row 0 even when low is further down, since offset must gather the heights of
        // all rows before i.
        for (var i = 0; i <= bottom; offset += heights[i++].height)
        {
            if (i < low)
                continue;
            if (RowAt(i) is { } known)
            {
                // Heights above a row may have changed since it was placed, so it is moved but not
                // told its number again.
                known.UpdateElementHeight(offset);
                continue;
            }

            var row = _Prefab!.Spawn(scrollRect.Content).Get<DynamicScrollElement>()!;
            _rows.Add(row);
            row.InitElement(i, offset);
        }

        for (var i = _rows.Count - 1; i >= 0; i--)
        {
            // Both ends belong to the range, as in the loop above.
            if (_rows[i].Index >= low && _rows[i].Index <= bottom)
                continue;
            _rows[i].Owner.Despawn();
            _rows.RemoveAt(i);
        }
    }

    DynamicScrollElement? RowAt(int index)
    {
        foreach (var row in _rows)
            if (row.Index == index)
                return row;
        return null;
    }

    IEnumerator<Wait> ScrollToBottom()
    {
        yield return Wait.EndOfFrame;
        scrollRect.DownPosition = _InitPosition;
    }
}
