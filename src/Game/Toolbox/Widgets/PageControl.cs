/// <summary>Pages of which one is open, each with a tab of its own. A page is built when it is opened for the first time.</summary>
public sealed class PageControl : Component
{
    readonly Dictionary<int, SceneObject> _built = [];

    /// <summary>Whether it opens with its start page.</summary>
    public bool _ResetIndexPage = true;

    /// <summary>What follows from choosing a page, and from leaving it.</summary>
    public SceneEvent[] BunntoClickEvent = [],
        _OnBeforeClickClosePage = [];

    public readonly SceneEvent BeforeBunntoClickEvent = new(),
        _OnUpdatePageEvent = new(),
        _OnPreOpenButtonEvent = new(),
        _OpenButtonEvent = new(),
        _CloseButtonEvent = new();

    /// <summary>With the page's place.</summary>
    public readonly IntEvent _OpenButtonIntEvent = new(),
        _OnOrderId = new();

    public required Toggle[] Tabs { get; set; }

    public required Func<int, SceneObject> Build { get; init; }

    public int StartIndex { get; set; }

    public int CurrentIndex { get; private set; }

    public void OpenButton()
    {
        _OnPreOpenButtonEvent.Raise();
        if (_ResetIndexPage)
            ResetPageIndex();
        _OpenButtonEvent.Raise();
        _OpenButtonIntEvent.Raise(StartIndex);
    }

    public void OpenButtonByIndex(int index)
    {
        _OnPreOpenButtonEvent.Raise();
        ButtonClickAndRunEvent(index);
        _OpenButtonEvent.Raise();
        _OpenButtonIntEvent.Raise(index);
    }

    public void CloseButton()
    {
        _OnBeforeClickClosePage.ElementAtOrDefault(CurrentIndex)?.Raise();
        _CloseButtonEvent.Raise();
    }

    public void ResetPageIndex()
    {
        ButtonClickAndRunEvent(StartIndex);
        ShowPanelInfo(StartIndex);
    }

    public void ShowPanelInfo(int orderIndex) => _OnOrderId.Raise(orderIndex);

    public void ButtonClickAndRunEvent(int index)
    {
        BeforeBunntoClickEvent.Raise();
        _OnBeforeClickClosePage.ElementAtOrDefault(CurrentIndex)?.Raise();
        PageButtonClickForShowHide(index);
        _OnUpdatePageEvent.Raise();
        BunntoClickEvent.ElementAtOrDefault(index)?.Raise();
        PageButtonClick(index);
    }

    /// <summary>Shows the page alone.</summary>
    public void PageButtonClickForShowHide(int index)
    {
        if (index != CurrentIndex || !_built.ContainsKey(index))
            PageButtonInit(index);
    }

    public void PageButtonInit(int index)
    {
        if (_built.TryGetValue(CurrentIndex, out var last))
            last.Active = false;
        CurrentIndex = index;
        if (_built.TryGetValue(index, out var page))
            page.Active = true;
        else
            _built[index] = Build(index);
    }

    /// <summary>Tabs that have been made meanwhile.</summary>
    public void DynamicCreateBtnEvent(Toggle[] objects) => Tabs = objects;

    /// <summary>Pages that have been made meanwhile: they take the places of the former ones.</summary>
    public void DynamicCreateImageEvent(SceneObject[] objects)
    {
        _built.Clear();
        foreach (var (place, page) in objects.Index())
        {
            _built[place] = page;
            page.Active = place == CurrentIndex;
        }
    }

    /// <summary>Marks the page's tab.</summary>
    public void PageButtonClick(int index) => Tabs[index].IsOn = true;
}
