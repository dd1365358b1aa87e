/// <summary>Pages of which one is open; the buttons of all others can be pressed.</summary>
public sealed class NewPageControl : Component
{
    /// <summary>Whether it opens with its start page's click.</summary>
    public bool _ResetIndexPage = true;
    /// <summary>
    /// The place in this array is the page's index, which also picks its events in BunntoClickEvent
    /// and _OnBeforeClickClosePage. Those two may be shorter: a page without an entry there raises
    /// nothing.
    /// </summary>
    public Button[] _button = [];

    /// <summary>What follows from choosing a page, and from leaving it.</summary>
    public SceneEvent[] BunntoClickEvent = [],
        _OnBeforeClickClosePage = [];

    public readonly SceneEvent _OnPreOpenButtonEvent = new(),
        _OpenButtonEvent = new(),
        _CloseButtonEvent = new(),
        _OnUpdatePageEvent = new();
    public readonly IntEvent _OpenButtonIntEvent = new();

    public int StartIndex { get; set; }

    public int CurrentIndex { get; set; }

    public void OpenButton()
    {
        // Makes the start page current first, so that the click in ResetPageIndex raises the
        // leaving event of the start page and not of the page that was open last.
        PageButtonInit(StartIndex);
        _OpenButtonEvent.Raise();
        _OnPreOpenButtonEvent.Raise();
        if (_ResetIndexPage)
            ResetPageIndex();
        _OpenButtonIntEvent.Raise(StartIndex);
    }

    /// <summary>
    /// Only raises the opening events: CurrentIndex and the buttons stay as they are.
    /// </summary>
    public void OpenButtonByIndex(int index)
    {
        _OnPreOpenButtonEvent.Raise();
        _OpenButtonEvent.Raise();
        _OpenButtonIntEvent.Raise(index);
    }

    public void CloseButton()
    {
        _OnBeforeClickClosePage.ElementAtOrDefault(CurrentIndex)?.Raise();
        _CloseButtonEvent.Raise();
    }

    public void ResetPageIndex() => ButtonClickAndRunEvent(StartIndex);

    public void ButtonClickAndRunEvent(int index)
    {
        // Has to come before PageButtonInit, which overwrites CurrentIndex; afterwards the page
        // being left would no longer be known. Listeners to the two later events already find the
        // new index.
        _OnBeforeClickClosePage.ElementAtOrDefault(CurrentIndex)?.Raise();
        PageButtonInit(index);
        _OnUpdatePageEvent.Raise();
        BunntoClickEvent.ElementAtOrDefault(index)?.Raise();
    }

    public void PageButtonInit(int index)
    {
        CurrentIndex = index;
        // With 3 buttons and index 1, buttons 0 and 2 can be pressed. An index that fits no button
        // leaves all of them usable.
        for (var i = 0; i < _button.Length; i++)
            _button[i].Usable = i != index;
    }
}
