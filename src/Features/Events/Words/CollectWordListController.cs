/// <summary>The hunts that run side by side, each under a tab of its own.</summary>
public sealed class CollectWordListController : Component
{
    /// <summary>
    /// CheckPageStatus raises the event of the first entry whose Status equals the hunt's. A status
    /// without an entry raises nothing, so the text stays as it was.
    /// </summary>
    public sealed class StatusEvent
    {
        public required int Status { get; init; }

        public readonly SceneEvent _Event = new();
    }

    public readonly SceneEvent _SettedList = new();

    /// <summary>With the address of the page that lists what the words bring.</summary>
    public readonly StringEvent _GotUrlEvent = new();

    public required DynamicPageController _dynamicPageController { get; init; }

    public required StatusEvent[] _statusEvent { get; init; }

    public required Button Rewards { get; init; }

    /// <summary>
    /// The copy that CheckPageStatus and OpenUrl read. It starts empty, so that OpenUrl has an
    /// address without letters, not null, before SetPageTitle has run.
    /// </summary>
    CollectWordProxy.ScrabbleList _scrabbleLists = new([], "");

    /// <summary>The tabs, and below them what the chosen hunt has to tell.</summary>
    public static CollectWordListController Build(SceneObject panel, float left, float y)
    {
        var about = panel.Child("About").At(30, y, 490, 30).Write("", Styles.Text.Colored(Palette.Gold));
        // The tabs want their callback before the controller that holds them can be made. The
        // callback therefore catches this variable, which must be filled before a page is chosen.
        CollectWordListController list = null!;
        var tabs = panel.ChangingTabs(left, y, -2 * left, page =>
        {
            CollectWordProxy.Instance.CallDetail(page);
            list.CheckPageStatus(page);
        });
        // What is said of the hunt has the room between the tabs and the time that is left.
        tabs._root.Resized.To(about.Owner, a =>
        {
            // With left at -480 and tabs 300 wide, the text runs from -168 to 280: 448 wide,
            // around 56. Where 150 or less remains, it is hidden.
            var (from, to) = (left + tabs._root.Size.X + 12, 280);
            a.At((from + to) / 2, y, to - from, 30);
            a.Active = to - from > 150;
        });
        list = panel.Add(
            new CollectWordListController
            {
                _dynamicPageController = tabs,
                _statusEvent = [new() { Status = 1 }, new() { Status = 2 }],
                Rewards = panel.IconButton("📜", -panel.Size.X / 2 + 50, panel.Size.Y / 2 - 48, 34),
            }
        );
        list._statusEvent[0]._Event.To(about, static a => a.Text = Wording.Of("words.about"));
        list._statusEvent[1]._Event.To(about, static a => a.Text = Wording.Of("words.whole"));
        list._SettedList.To(tabs, static t =>
        {
            t._root.Active = CollectWordProxy.Instance.GetScrabbleData.ScrabbleListDatas.Length > 1;
            // The page is chosen even where a single hunt leaves the tabs hidden.
            t.IndexItemSelect(CollectWordProxy.Instance.CurrentPage);
        });
        list.Rewards.OnClick.To(list, static l => l.OpenUrl());
        list._SettedList.To(list.Rewards, static r => r.Owner.Active = CollectWordProxy.Instance.GetScrabbleData.RewardWebUrl.Length > 0);
        list._GotUrlEvent.To(PageReader.Open);
        return list;
    }

    /// <summary>
    /// The copy is taken before the pages are made, and _SettedList comes last, because its
    /// listener picks a page by index.
    /// </summary>
    public void SetPageTitle()
    {
        _scrabbleLists = CollectWordProxy.Instance.GetScrabbleData;
        var hunts = _scrabbleLists.ScrabbleListDatas;
        _dynamicPageController.CreatePages(hunts.Length, [.. hunts.Select(static hunt => hunt.Title)]);
        _SettedList.Raise();
    }

    /// <summary>
    /// The index must lie within the copied list, or the access throws.
    /// </summary>
    public void CheckPageStatus(int pageIndex) =>
        Array.Find(_statusEvent, one => one.Status == _scrabbleLists.ScrabbleListDatas[pageIndex].Status)?._Event.Raise();

    public void OpenUrl() => _GotUrlEvent.Raise(_scrabbleLists.RewardWebUrl);
}
