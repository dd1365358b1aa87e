/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class DynamicPageController
{
    public void CreatePages(int count) => CreatePages(count, null);

    public void SelectFirstPage() => (_headItem ?? _selectIndexItems.FirstOrDefault())?.SelectPage();

    public void SelectPage(int index) => SelectPage(index, true, true);

    /// <summary>Puts out the marks of all other pages; the chosen one has lit itself.</summary>
    public void SelectPage(int index, bool headNotSelect, bool lastNotSelect)
    {
        foreach (var (place, item) in _selectIndexItems.Index())
            if (place != index)
                item.NotSelect();
        if (headNotSelect)
            _headItem?.NotSelect();
        if (lastNotSelect)
            _lastItem?.NotSelect();
    }

    public void HeadSelect() => SelectPage(-1, false, true);

    public void LastSelect() => SelectPage(-1, true, false);
}
