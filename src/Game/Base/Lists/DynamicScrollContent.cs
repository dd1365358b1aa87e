/// <summary>A long list of which only the rows in view exist. Its templates are pools of rows.</summary>
public sealed class DynamicScrollContent : Component
{
    /// <summary>
    /// The first choice for measuring a row's height, but the last for filling one, after
    /// _constPrefabs and _otherPrefabs.
    /// </summary>
    public Pool? elementPrefab;

    /// <summary>Templates of the first rows, one each.</summary>
    public Pool[] _constPrefabs = [];

    /// <summary>Templates of the rows after them, in turn by the row's number.</summary>
    public Pool[] _otherPrefabs = [];

    /// <summary>
    /// Holds the rows that are spawned now, in no fixed order; a row's Index, not its place here,
    /// says which row of the list it is.
    /// </summary>
    readonly List<DynamicScrollElement> _rows = [];
    ScrollView? scrollRect;
    /// <summary>
    /// Stays 0 until Measure has found a template, and RowWindow.Fixed then asks for no rows at
    /// all.
    /// </summary>
    float elementHeight;

    /// <summary>
    /// Setting it moves nothing by itself: ReloadItmes or ResizeScrollRect has to follow, to size
    /// the content and spawn rows.
    /// </summary>
    public int ElementCount { get; set; }

    public ScrollView ScrollRect
    {
        get => scrollRect ??= Get<ScrollView>()!;
        set => scrollRect = value;
    }

    /// <summary>
    /// The scroll view counts 1 at the top and 0 at the bottom, RowWindow.Fixed the other way
    /// round, hence the turn here and in Scrolled.
    /// </summary>
    float Position => 1 - ScrollRect.DownPosition;

    protected override void Created() => ScrollRect.OnScroll.Add(Scrolled);

    public void Scrolled(Vector2 value) => SpawnElements(1 - value.Y);

    protected override void Shown()
    {
        // Comes before spawning, since the window of rows is reckoned from elementHeight.
        Measure();
        SpawnElements(Position);
    }

    protected override void Hidden() => ClearAllItems();

    public void SetSampleObject(Pool template) => elementPrefab = template;

    public void SetGameObjects(Pool[] constPrefabs, Pool[] otherPrefabs) => (_constPrefabs, _otherPrefabs) = (constPrefabs, otherPrefabs);

    public void ReloadItmes()
    {
        // SpawnElements passes over rows that already exist, so only emptying the list first gets
        // them filled again or made from new templates.
        ClearAllItems();
        Measure();
        ScrollRect.DownPosition = 1;
        SpawnElements(Position);
    }

    /// <summary>Takes a new number of rows and keeps those that are shown.</summary>
    public void ResizeScrollRect()
    {
        SetContentHeight();
        SpawnElements(Position);
    }

    public void ClearAllItems()
    {
        foreach (var row in _rows)
            row.Owner.Despawn();
        _rows.Clear();
    }

    public void SpawnElements(float position)
    {
        if (ElementCount == 0 || !Owner.ActiveInTree)
            return;
        // With 20 rows of 100, a view of 450 and position 0.5, 775 lies above the view: first is 8
        // - 1 = 7, and count grows from 5 to 6, as row 11 ends at 1200 and the view at 1225. Rows
        // 7 to 12 are spawned.
        var (first, count) = RowWindow.Fixed(ElementCount, elementHeight, ScrollRect.Owner.Size.Y, position);
        for (var i = first; i < Math.Min(first + count, ElementCount); i++)
        {
            if (Has(i))
                continue;
            var row = TemplateOf(i).Spawn(ScrollRect.Content).Get<DynamicScrollElement>()!;
            _rows.Add(row);
            // Raises the row's event with its number, then places it by its own height.
            row.Index = i;
        }

        // Runs backwards because RemoveAt shifts the rows behind the removed one.
        for (var i = _rows.Count - 1; i >= 0; i--)
        {
            // The bound is inclusive, so a row just past the window's foot is kept if it exists,
            // though the loop above does not spawn it. A count of 0 lets no row stay.
            if (_rows[i].Index >= first && _rows[i].Index <= first + count && count > 0)
                continue;
            _rows[i].Owner.Despawn();
            _rows.RemoveAt(i);
        }
    }

    bool Has(int index)
    {
        foreach (var row in _rows)
            if (row.Index == index)
                return true;
        return false;
    }

    /// <summary>
    /// The turn goes by the row's whole number, not by its distance from the first rows: with two
    /// first templates and three others, row 2 takes _otherPrefabs[2] and row 3 takes
    /// _otherPrefabs[0].
    /// </summary>
    Pool TemplateOf(int index) =>
        index < _constPrefabs.Length ? _constPrefabs[index]
        : _otherPrefabs.Length > 0 ? _otherPrefabs[index % _otherPrefabs.Length]
        : elementPrefab!;

    /// <summary>All rows are as high as the template's.</summary>
    void Measure()
    {
        // Spawns one row just to read its height and gives it back at once. Without a template the
        // former height stays.
        if ((elementPrefab ?? _constPrefabs.FirstOrDefault() ?? _otherPrefabs.FirstOrDefault()) is { } template)
        {
            var row = template.Spawn(ScrollRect.Content);
            elementHeight = row.Size.Y;
            row.Despawn();
        }

        SetContentHeight();
    }

    void SetContentHeight() => ScrollRect.Content.Size = new Vector2(ScrollRect.Owner.Size.X, elementHeight * ElementCount);
}

/// <summary>Gives a list other rows, by the name of their group. They are seen when it is filled anew.</summary>
public sealed class DynamicScrollPrefabSwitcher : Component
{
    public sealed record DynamicScrollPrefab(string GroupName, Pool elementPrefab, Pool[] _constPrefabs, Pool[] _otherPrefabs);

    public required DynamicScrollContent _dynamicScrollContent { get; init; }

    public required DynamicScrollPrefab[] _dynamicScrollPrefabs { get; init; }

    public void SetPrefab(string groupName)
    {
        // An unknown name leaves the list's templates as they are.
        if (_dynamicScrollPrefabs.First(groupName, static g => g.GroupName) is not { } group)
            return;
        _dynamicScrollContent.SetSampleObject(group.elementPrefab);
        _dynamicScrollContent.SetGameObjects(group._constPrefabs, group._otherPrefabs);
    }
}
