/// <summary>All boards of the house in one window, a page each: the server's rankings first, then who has most and who has won the jackpots.</summary>
public sealed class RankListUIController : Component
{
    const float Wide = 980,
        High = 650;

    public required Dialog Dialog { get; init; }

    public required RpcRequester Requester { get; init; }

    readonly List<RankDetail> _rankDetails = [];

    string[] _names = [];
    SceneObject[] _fixed = [];
    Action<int> _open = static _ => { };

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
        if (!Dialog.OpenAnswer() || _names.SequenceEqual(names))
            return;
        if (_fixed.Length == 0)
            _fixed = [.. Dialog.Panel.Children];
        ResetItems();
        _names = names;
        _open = Dialog.Pages([
            .. items.Select(item => (item.ShowName, (Recipe)(page => page.Add(Detail(page, item))))),
            ("rank.richest", static page => LeaderBoardPage.Build(page, LeaderBoardManager.LeaderBoardState.GloabalRegal)),
            ("rank.country", static page => LeaderBoardPage.Build(page, LeaderBoardManager.LeaderBoardState.LocalRegal)),
            ("rank.heroes", static page => LeaderBoardPage.Build(page, LeaderBoardManager.LeaderBoardState.JackpotHero)),
        ]);
    }

    public void ClickRankItem(int index) => _open(index);

    /// <summary>A line of the ranking that is seen; an empty one beyond its end.</summary>
    public RankDetailItem GetRankDetail(int index) =>
        _rankDetails.Find(static detail => detail.Owner.ActiveInTree)?.RankDetailItems is { } rows && (uint)index < rows.Length
            ? rows[index]
            : new();

    public void ResetItems()
    {
        foreach (var item in Dialog.Panel.Children.Except(_fixed).ToArray())
            item.DestroyNow();
        _rankDetails.Clear();
        _names = [];
    }

    /// <summary>A board that fills a page of this window.</summary>
    public static RankBoard Board(SceneObject page, Func<RankRow>? row = null)
    {
        var board = RankBoard.Build(page, 0, -62, Wide - 92, High - 200, row);
        board.OnPlayer.To(static uid => OtherProfileWindow.Open(uid));
        return board;
    }

    RankDetail Detail(SceneObject page, RankItem item)
    {
        var board = Board(page);
        var view = new RankDetailUIController
        {
            Board = board,
            Others = page.Add(new RankDetailItemManager { Board = board, Controller = this }),
            Own = page.Add(new RankDetailItemManager { Board = board, _isSelf = true }),
        };
        var detail = new RankDetail
        {
            _rpcRequester = Requester,
            _rankDetailUiController = view,
            _rankUpdateInfos =
            [
                new() { RankName = "weekWin", MultiLanguageKey = "rank.weekly" },
                new() { RankName = "daySpins", MultiLanguageKey = "rank.daily" },
            ],
        };
        _rankDetails.Add(detail);
        detail.SetRankItem(item);
        view._OnSelect.To(detail, static (d, isSelected) =>
        {
            if (isSelected)
                d.GetRankDetail();
        });
        page.Add(view);
        var renewed = page.Child("Renewed").At(-326, 273, 260, 38).Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold));
        detail._rankDataUpdateInfoEvent.To(renewed, static (label, key) => label.Text = key.Length > 0 ? Refusals.Text(key) : "");
        NewDay.Watch(page, detail.GetRankDetail);
        return detail;
    }
}
