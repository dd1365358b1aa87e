/// <summary>A panel of pages of which one is open, each with a button of its own.</summary>
public abstract class PagePanel : Component
{
    /// <summary>Whether the panel opens with its start page's click.</summary>
    public bool _ResetIndexPage = true;

    public readonly SceneEvent _OnPreOpenButtonEvent = new();
    public readonly SceneEvent _OpenButtonEvent = new();
    public readonly IntEvent _OpenButtonIntEvent = new();
    public readonly SceneEvent _CloseButtonEvent = new();
    public readonly SceneEvent _OnUpdatePageEvent = new();

    /// <summary>What follows from choosing a page, and from leaving it.</summary>
    public SceneEvent[] BunntoClickEvent = [];

    /// <summary>
    /// Lined up with the pages by index, like the click events. Either array may be shorter than
    /// the number of pages, since RaiseOf skips a place that isn't there.
    /// </summary>
    public SceneEvent[] _OnBeforeClickClosePage = [];

    public int StartIndex { get; set; }

    public int CurrentIndex { get; set; }

    public abstract void OpenButton();

    /// <summary>
    /// The order matters: the leave event is looked up by CurrentIndex, which Open overwrites.
    /// Going from page 2 to page 0 raises leave event 2, shows page 0, raises the update event,
    /// then click event 0. Choosing the open page again still raises its events, but shows nothing
    /// anew.
    /// </summary>
    public virtual void ButtonClickAndRunEvent(int index)
    {
        RaiseOf(_OnBeforeClickClosePage, CurrentIndex);
        Open(index);
        _OnUpdatePageEvent.Raise();
        RaiseOf(BunntoClickEvent, index);
    }

    public void OpenButtonByIndex(int index)
    {
        _OnPreOpenButtonEvent.Raise();
        _OpenButtonEvent.Raise();
        _OpenButtonIntEvent.Raise(index);
    }

    public void CloseButton()
    {
        RaiseOf(_OnBeforeClickClosePage, CurrentIndex);
        _CloseButtonEvent.Raise();
    }

    /// <summary>
    /// Unlike Open, this shows the page even if it is already current. CurrentIndex is set first,
    /// so it already names the new page while Show runs.
    /// </summary>
    public void PageButtonInit(int index)
    {
        CurrentIndex = index;
        Show(index);
    }

    protected void Open(int index)
    {
        if (index != CurrentIndex)
            PageButtonInit(index);
    }

    protected abstract void Show(int index);

    static void RaiseOf(SceneEvent[] events, int index)
    {
        if (index >= 0 && index < events.Length)
            events[index].Raise();
    }
}

/// <summary>Pages whose buttons can be pressed, but for the open page's.</summary>
public sealed class NewPageControl : PagePanel
{
    public Button[] _button = [];

    public override void OpenButton()
    {
        // With CurrentIndex already at the start page, the reset below finds nothing to open and
        // skips Show, which is why Show is called directly here. The leave event raised by that
        // reset is then the start page's own.
        CurrentIndex = StartIndex;
        _OpenButtonEvent.Raise();
        Show(CurrentIndex);
        _OnPreOpenButtonEvent.Raise();
        if (_ResetIndexPage)
            ResetPageIndex();
        _OpenButtonIntEvent.Raise(StartIndex);
    }

    public void ResetPageIndex() => ButtonClickAndRunEvent(StartIndex);

    protected override void Show(int index)
    {
        // With three buttons and page 1 open, buttons 0 and 2 can be pressed and 1 can't. An index
        // outside the array leaves them all usable.
        for (var i = 0; i < _button.Length; i++)
            _button[i].Usable = i != index;
    }
}

/// <summary>Pages with an object each, whose buttons change their pictures.</summary>
public sealed class PageControl : PagePanel
{
    public string _origianlPicName = "OriginalButton";
    public string _ClickPicName = "ClickButton";
    public string _PanelBGPicName = "Bg";
    public Image?[] _pageInfo = [];
    public Image? _ContentBg;

    /// <summary>What is pressed to open a page, hidden while it is open; and the pages.</summary>
    public SceneObject[] _ButtonClickPanel = [];

    public SceneObject[] _ButtonInfoPanel = [];
    public SpriteParameter ButtonBGParameter = new();
    public readonly SceneEvent BeforeBunntoClickEvent = new();
    public readonly IntEvent _OnOrderId = new();

    public override void OpenButton()
    {
        _OnPreOpenButtonEvent.Raise();
        if (_ResetIndexPage)
            ResetPageIndex();
        _OpenButtonEvent.Raise();
        _OpenButtonIntEvent.Raise(StartIndex);
    }

    public void ResetPageIndex()
    {
        ButtonClickAndRunEvent(StartIndex);
        ShowPanelInfo(StartIndex);
    }

    /// <summary>
    /// Wraps the shared sequence: the extra event comes before the old page's leave event, and the
    /// pictures change last, after the listeners of the click event have run.
    /// </summary>
    public override void ButtonClickAndRunEvent(int index)
    {
        BeforeBunntoClickEvent.Raise();
        base.ButtonClickAndRunEvent(index);
        PageButtonClick(index);
    }

    public void PageButtonClickForShowHide(int index) => Open(index);

    public void PageButtonClick(int index)
    {
        // With page 2 open and the default names, button 2 gets "ClickButton2" and button 0 gets
        // "OriginalButton0". An empty place is skipped but still counts, so the numbers stay in
        // step with the pages.
        for (var i = 0; i < _pageInfo.Length; i++)
            if (_pageInfo[i] is { } button)
                button.Sprite = Picture(i == index ? _ClickPicName : _origianlPicName, i);
        // The background follows the open page, such as "Bg2" for page 2.
        if (_ContentBg is not null)
            _ContentBg.Sprite = Picture(_PanelBGPicName, index);
    }

    public void ShowPanelInfo(int orderIndex) => _OnOrderId.Raise(orderIndex);

    public void DynamicCreateBtnEvent(SceneObject[] objects) => _ButtonClickPanel = objects;

    /// <summary>
    /// Only swaps the array. The new objects keep their visibility until the next Show, which
    /// choosing the current page again doesn't bring about.
    /// </summary>
    public void DynamicCreateImageEvent(SceneObject[] objects) => _ButtonInfoPanel = objects;

    protected override void Show(int index)
    {
        // The two arrays are walked separately, so they may differ in length.
        for (var i = 0; i < _ButtonClickPanel.Length; i++)
            _ButtonClickPanel[i].Active = i != index;
        for (var i = 0; i < _ButtonInfoPanel.Length; i++)
            _ButtonInfoPanel[i].Active = i == index;
    }

    Sprite? Picture(string name, int index) => ButtonBGParameter.GetSpriteFromSpriteList($"{name}{index}");
}
