/// <summary>The mark of one page.</summary>
public sealed class PageIndexItem : Component
{
    public readonly IntEvent _OnIndex = new(),
        _OnSelect = new(),
        _NotSelect = new();
    public readonly StringEvent _OnTitle = new();

    public int Index
    {
        get;
        // Listeners hear the new number before it is stored, so one that reads Index back still
        // gets the former value.
        set
        {
            _OnIndex.Raise(value);
            field = value;
        }
    }

    public void SelectPage() => _OnSelect.Raise(Index);

    public void NotSelect() => _NotSelect.Raise(Index);

    public void SetTitle(string content) => _OnTitle.Raise(content);
}

/// <summary>A mark for each page, as many as there are now.</summary>
public sealed partial class DynamicPageController : Component
{
    public required Pool _pageIndexItemSample { get; init; }

    public required SceneObject _root { get; init; }

    /// <summary>Stand before and after all others, and stay.</summary>
    public PageIndexItem? _headItem,
        _lastItem;

    readonly List<PageIndexItem> _selectIndexItems = [];

    /// <summary>
    /// Replaces whatever marks there were; a count of zero leaves none between the head and the
    /// last.
    /// </summary>
    public void CreatePages(int count, IReadOnlyList<string>? titles)
    {
        DespawnItems();
        for (var page = 0; page < count; page++)
        {
            var item = _pageIndexItemSample.Spawn(_root).Get<PageIndexItem>()!;
            item.Index = page;
            _selectIndexItems.Add(item);
        }

        // The order is set after spawning, because the new marks have just joined the same root.
        _headItem?.Owner.SiblingIndex = 0;
        _lastItem?.Owner.SiblingIndex = int.MaxValue;
        SetPageTitle(titles);
    }

    public void DespawnItems()
    {
        // The list is emptied afterwards, so that no later title or selection reaches a mark that
        // was given back.
        foreach (var item in _selectIndexItems)
            item.Owner.Despawn();
        _selectIndexItems.Clear();
    }

    public void SetPageTitle(IReadOnlyList<string>? titles)
    {
        // Pairing ends with the shorter side: with five pages and three titles, pages 3 and 4 are
        // not told any title. Null titles tell nobody.
        foreach (var (item, title) in _selectIndexItems.Zip(titles ?? []))
            item.SetTitle(title);
    }

    public void IndexItemSelect(int index)
    {
        // An index outside the list is ignored.
        if (index >= 0 && index < _selectIndexItems.Count)
            _selectIndexItems[index].SelectPage();
    }
}
