/// <summary>The mark of one page.</summary>
public sealed class PageIndexItem : Component
{
    public readonly IntEvent _OnSelect = new();
    public readonly StringEvent _OnTitle = new();

    public int Index { get; set; }

    public void SelectPage() => _OnSelect.Raise(Index);

    public void SetTitle(string content) => _OnTitle.Raise(content);
}

/// <summary>A mark for each page, as many as there are now.</summary>
public sealed class DynamicPageController : Component
{
    public required Pool _pageIndexItemSample { get; init; }

    public required SceneObject _root { get; init; }

    readonly List<PageIndexItem> _selectIndexItems = [];

    public void CreatePages(IReadOnlyList<string> titles)
    {
        foreach (var item in _selectIndexItems)
            item.Owner.Despawn();
        _selectIndexItems.Clear();
        foreach (var (page, title) in titles.Index())
        {
            var item = _pageIndexItemSample.Spawn(_root).Get<PageIndexItem>()!;
            item.Index = page;
            item.SetTitle(title);
            _selectIndexItems.Add(item);
        }
    }

    public void IndexItemSelect(int index)
    {
        if (index >= 0 && index < _selectIndexItems.Count)
            _selectIndexItems[index].SelectPage();
    }
}
