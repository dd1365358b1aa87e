/// <summary>All boards of the house in one window, a page each: the server's rankings first, then who has most and who has won the jackpots.</summary>
public sealed class RankListUIController : Component
{
    const float Wide = 980,
        High = 650;

    public required Dialog Dialog { get; init; }

    public required RpcRequester Requester { get; init; }

    bool _isBuilt;

    public static void Build(ScenePlaces places)
    {
        var requester = places.Managers.Requester;
        var dialog = Dialog.Build(places.Scene, "rank.title", Wide, High, static d => d.AddClose());
        var boards = dialog.Owner.Add(new RankListUIController { Dialog = dialog, Requester = requester });
        var list = places.Scene.Child("Ranks").Add(new RankList { _rpcRequest = requester, _rankListUiController = boards });
        places.Board!.Hang("🏆", "rank.short", tone: Tone.Blue).Button.OnClick.To(list, static l => l.OpenNormalLeaderBoard());
    }

    /// <summary>The pages are built once. Each asks anew when it is opened.</summary>
    public void InitRankLists(RankItem[] items)
    {
        if (!Dialog.OpenAnswer() || _isBuilt)
            return;
        _isBuilt = true;
        Dialog.Pages([
            .. items.Select(item => (item.ShowName, (Recipe)(page => page.Add(Detail(page, item))))),
            ("rank.richest", page => LeaderBoardManager.Build(page, Requester, LeaderBoardManager.LeaderBoardState.GloabalRegal)),
            ("rank.country", page => LeaderBoardManager.Build(page, Requester, LeaderBoardManager.LeaderBoardState.LocalRegal)),
            ("rank.heroes", page => LeaderBoardManager.Build(page, Requester, LeaderBoardManager.LeaderBoardState.JackpotHero)),
        ]);
    }

    /// <summary>A board that fills a page of this window.</summary>
    public static RankBoard Board(SceneObject page)
    {
        var board = RankBoard.Build(page, 0, -62, Wide - 92, High - 200);
        board.OnPlayer.To(static uid => OtherProfileWindow.Open(uid));
        return board;
    }

    RankDetail Detail(SceneObject page, RankItem item)
    {
        var detail = new RankDetail { _rpcRequester = Requester, Board = Board(page) };
        detail.SetRankItem(item);
        var renewed = page.Child("Renewed").At(-326, 273, 260, 38).Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold));
        detail._rankDataUpdateInfoEvent.To(renewed, static (label, key) => label.Text = key.Length > 0 ? Refusals.Text(key) : "");
        NewDay.Watch(page, detail.GetRankDetail);
        return detail;
    }
}
