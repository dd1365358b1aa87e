/// <summary>The mark of one page.</summary>
public sealed class PageIndexItem : Component
{
    public readonly IntEvent _OnIndex = new();
    public readonly IntEvent _OnSelect = new();
    public readonly IntEvent _NotSelect = new();
    public readonly StringEvent _OnTitle = new();

    int _index;

    public int Index
    {
        set
        {
            _OnIndex.Raise(value);
            _index = value;
        }
    }

    public void SelectPage() => _OnSelect.Raise(_index);

    public void NotSelect() => _NotSelect.Raise(_index);

    public void SetTitle(string content) => _OnTitle.Raise(content);
}

/// <summary>A mark for each page, of which the chosen one stays lit.</summary>
public sealed class DynamicPageController : Component
{
    public Pool? _pageIndexItemSample;
    public PageIndexItem? _headItem;
    public PageIndexItem? _lastItem;
    public SceneObject? _root;

    readonly List<PageIndexItem> _selectIndexItems = [];

    public void CreatePages(int count) => CreatePages(count, null);

    public void CreatePages(int count, string[]? titles)
    {
        DespawnItems();
        for (var i = 0; i < count; i++)
        {
            var item = _pageIndexItemSample!.Spawn(_root).Get<PageIndexItem>()!;
            item.Index = i;
            _selectIndexItems.Add(item);
        }

        if (_headItem is not null)
            _headItem.Owner.SiblingIndex = 0;
        if (_lastItem is not null)
            _lastItem.Owner.SiblingIndex = int.MaxValue;
        SetPageTitle(titles);
    }

    public void DespawnItems()
    {
        foreach (var item in _selectIndexItems)
            item.Owner.Despawn();
        _selectIndexItems.Clear();
    }

    public void SetPageTitle(string[]? titles)
    {
        for (var i = 0; i < Math.Min(titles?.Length ?? 0, _selectIndexItems.Count); i++)
            _selectIndexItems[i].SetTitle(titles![i]);
    }

    public void SelectFirstPage() => (_headItem ?? _selectIndexItems.FirstOrDefault())?.SelectPage();

    public void SelectPage(int index) => SelectPage(index, true, true);

    /// <summary>Puts out the marks of all other pages; the chosen one has lit itself.</summary>
    public void SelectPage(int index, bool headNotSelect, bool lastNotSelect)
    {
        for (var i = 0; i < _selectIndexItems.Count; i++)
            if (i != index)
                _selectIndexItems[i].NotSelect();
        if (headNotSelect)
            _headItem?.NotSelect();
        if (lastNotSelect)
            _lastItem?.NotSelect();
    }

    public void HeadSelect() => SelectPage(-1, false, true);

    public void LastSelect() => SelectPage(-1, true, false);

    public void IndexItemSelect(int index)
    {
        if (index >= 0 && index < _selectIndexItems.Count)
            _selectIndexItems[index].SelectPage();
    }
}
