/// <summary>All boards of the house in one window, a page each: the server's rankings first, then who has most and who has won the jackpots.</summary>
public sealed class RankListUIController : Component
{
    /// <summary>Lines that one ranking has for itself.</summary>
    public sealed record DetailItemsByListName(string ListName, Func<RankDetailItemManager> NormalRankDetailItems)
    {
        /// <summary>With that ranking's name, when it gets them.</summary>
        public readonly StringEvent _OnGetListName = new();
    }

    /// <summary>
    /// Board takes its own measures from these: 980 − 92 = 888 wide and 650 − 200 = 450 high. A
    /// change here resizes the lines' area on each page as well.
    /// </summary>
    const float Wide = 980,
        High = 650;

    public required Dialog Dialog { get; init; }

    public required RpcRequester Requester { get; init; }

    /// <summary>Spins are no chips.</summary>
    public DetailItemsByListName[] _detailItemsByListNames { get; init; } = [new("daySpins", static () => new() { GoldIcon = "🎰" })];

    RankDetail[] _rankDetails = [];

    /// <summary>
    /// A ranking's View is null until its page has been filled, so one never opened can't match.
    /// Null also means that no ranking's page is active, and GetRankDetail then hands out an empty
    /// line.
    /// </summary>
    public RankDetail? Seen => Array.Find(_rankDetails, static detail => detail._rankDetailUiController.View?.ActiveInTree == true);

    /// <summary>
    /// Names of the rankings that the pages now stand for, in order. Null means nothing is built;
    /// an empty array means that only the house's own three boards are.
    /// </summary>
    string[]? _names;
    /// <summary>
    /// What stood in the panel before the first tabs came; ResetItems spares it.
    /// </summary>
    SceneObject[] _fixed = [];
    Action<int> _open = static _ => { };

    /// <summary>
    /// The button doesn't open the window itself. It sends the request, and the reply reaches
    /// InitRankLists, which opens the dialog and builds the tabs.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        var requester = places.Managers.Requester;
        var dialog = Dialog.Build(places.Scene, "rank.title", Wide, High, static d => d.AddClose());
        var boards = dialog.Owner.Add(new RankListUIController { Dialog = dialog, Requester = requester });
        var list = places.Scene.Child("Ranks").Add(new RankList { _rpcRequest = requester, _rankListUiController = boards });
        LeaderBoardPage.Follow(list.Owner.Add(new LeaderBoardManager { _rpcRequester = requester }));
        places.Board!.Hang("🏆", "rank.short", tone: Tone.Blue).Button.OnClick.To(list, static l => l.OpenNormalLeaderBoard());
    }

    /// <summary>The pages are built anew only when there are others. Each asks anew when it is opened.</summary>
    public void InitRankLists(RankItem[] items)
    {
        string[] names = [.. items.Select(static item => item.Name)];
        // OpenAnswer stands first so that it is called even when the pages can stay. Only Name is
        // compared, in order.
        if (!Dialog.OpenAnswer() || _names?.SequenceEqual(names) == true)
            return;
        // Must be taken before any tab or page exists, or ResetItems would later keep old pages as
        // if they belonged to the frame.
        if (_fixed.Length == 0)
            _fixed = [.. Dialog.Panel.Children];
        // Sets _names to null, so the new names can be stored only afterwards.
        ResetItems();
        _names = names;
        // Rankings get blank titles here, as Detail fills them with ShowName. Tabs and the pages
        // below must keep the same order: with two rankings, 0 and 1 are theirs and 2 to 4 the
        // house's boards.
        var tabs = Dialog.PageTabs([.. names.Select(static _ => ""), "rank.richest", "rank.country", "rank.heroes"]);
        // Zip ends with the shorter side, so the last three tabs get no RankDetail.
        _rankDetails = [.. items.Zip(tabs, Detail)];
        _open = Dialog.Pages(
            tabs,
            [
                .. _rankDetails.Select(static detail => (Recipe)(page => Fill(page, detail))),
                static page => LeaderBoardPage.Build(page, LeaderBoardManager.LeaderBoardState.GloabalRegal),
                static page => LeaderBoardPage.Build(page, LeaderBoardManager.LeaderBoardState.LocalRegal),
                static page => LeaderBoardPage.Build(page, LeaderBoardManager.LeaderBoardState.JackpotHero),
            ]
        );
    }

    /// <summary>The one that is seen already asks anew.</summary>
    public void ClickRankItem(int index)
    {
        // Opening a page asks by way of its enabling, which doesn't happen again for one already
        // active. That one is therefore asked directly.
        if (Seen is { } seen && Array.IndexOf(_rankDetails, seen) == index)
            seen.GetRankDetail();
        else
            _open(index);
    }

    /// <summary>A line of the ranking that is seen; an empty one beyond its end.</summary>
    public RankDetailItem GetRankDetail(int index) => Seen?.RankDetailItems is { } rows && (uint)index < rows.Length ? rows[index] : new();

    public void ResetItems()
    {
        // Copied first, because destroying changes the children being walked through.
        foreach (var item in Dialog.Panel.Children.Except(_fixed).ToArray())
            item.DestroyNow();
        (_rankDetails, _names) = ([], null);
    }

    /// <summary>A board that fills a page of this window.</summary>
    public static RankBoard Board(SceneObject page, Func<RankRow>? row = null, Func<RankRow>? ownRow = null)
    {
        var board = RankBoard.Build(page, 0, -62, Wide - 92, High - 200, row, ownRow);
        board.OnPlayer.To(static uid => OtherProfileWindow.Open(uid));
        return board;
    }

    RankDetail Detail(RankItem item, Toggle tab)
    {
        // Matched by Name, not ShowName. A ranking without an entry gets plain lines with the
        // default icon.
        var lines = Array.Find(_detailItemsByListNames, lines => lines.ListName == item.Name);
        var view = tab.Owner.Add(
            new RankDetailUIController
            {
                DetailButton = tab,
                OtherRankDetailItems = lines?.NormalRankDetailItems ?? (static () => new()),
                _rankListUIController = this,
            }
        );
        lines?._OnGetListName.Raise(lines.ListName);
        var detail = tab.Owner.Add(
            new RankDetail
            {
                _rpcRequester = Requester,
                _rankDetailUiController = view,
                _rankUpdateInfos =
                [
                    new() { RankName = "weekWin", MultiLanguageKey = "rank.weekly" },
                    new() { RankName = "daySpins", MultiLanguageKey = "rank.daily" },
                ],
            }
        );
        // Has to follow before SetRankItem below, which raises the show name at once.
        tab.Owner.FindAll<Label>(hiddenToo: true)[0].Follow(view._settingShowName);
        view._OnSelect.To(detail, static (d, isSelected) =>
        {
            // Turning away raises false and asks nothing.
            if (isSelected)
                d.GetRankDetail();
        });
        detail.SetRankItem(item);
        return detail;
    }

    static void Fill(SceneObject page, RankDetail detail)
    {
        // Sets the Board that RankDetailUIController.Show relies on when a reply comes, so it has
        // to run before the ranking is asked for.
        detail._rankDetailUiController.Open(page);
        var renewed = page.Child("Renewed").At(-326, 273, 260, 38).Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold));
        // Rankings missing from _rankUpdateInfos send an empty key, which leaves this line blank.
        renewed.Follow(detail._rankDataUpdateInfoEvent, static key => key.Length > 0 ? Wording.Of(key) : "");
        NewDay.Watch(page, detail.GetRankDetail);
    }
}
