using SlotModule;
using Zelk.Sheets;

/// <summary>The board of an older machine: the player's own spins in two graphs, and who has won much here.</summary>
public sealed class GameInformControlPanel : MonoSingleton<GameInformControlPanel>
{
    public readonly record struct HeroValue(string Date, string ID, double Chip, double bet);

    const float Width = 720, Height = 250;
    const int Take500BetCount = 500;

    public required RpcRequester _GameBoardRPC { get; init; }

    readonly Dictionary<string, Rows<HeroValue>> _lists = [];

    /// <summary>With the hall whose winners are asked for.</summary>
    readonly IntEvent _BetLevel = new();
    Dialog? _board;

    /// <summary>Opens the board.</summary>
    public required Button Entrance { get; init; }

    /// <summary>The hall whose winners are seen.</summary>
    public int ShowBetLevel { get; private set; }

    static GameInformationRecord Record => GameInformControlDataManager.Instance.GetGameInformationRecord;

    public static void Build(SlotParts parts, SlotsMachineBackend backend)
    {
        if (parts.IsFreeGame) return;
        var (scene, game) = (parts.Scene, parts.Machine.Owner);
        var manager = game.Add(new GameInformControlDataManager { GameId = parts.Sheet.Id });
        backend._gettedRequest.To(manager, static (m, reply) => m.AddGameSpinRecord(reply));
        parts.Ending._ReadyNext.To(manager, static m => m.CheckMainGameGreenHandPrepare());
        var corner = scene.Child("Board").At(586, 168, 84, 84);
        corner.Add(new Group { Layer = 3 });
        var open = corner.IconButton("📰", 0, 0, 56);
        var panel = game.Add(new GameInformControlPanel { _GameBoardRPC = parts.Managers.Requester, Entrance = open });
        var news = corner.Child("News").At(26, 26, 26, 24);
        news.Draw(Look.Badge);
        manager.OnNews.To(news, static (n, isNew) => n.Active = isNew);
        parts.Managers.Starter.OnStart.To(() => news.Active = Record.MainGameControlGreenHand);
        open.OnClick.To(() => panel.Open(scene));
    }

    public void BetLevelUp() => Ask(ShowBetLevel + 1);

    public void BetLevelDown() => Ask(ShowBetLevel - 1);

    void Open(SceneObject scene)
    {
        _lists.Clear();
        _BetLevel.RemoveAll();
        _board?.Owner.Destroy(); // its graphs are of another hour
        ShowBetLevel = PlayerProxy.Instance.BetLevel;
        var dialog = _board = Dialog.Build(scene, "board.title", 860, 560);
        dialog.AddClose();
        dialog.Pages(("board.wins", WinChart), ("board.return", ReturnChart),
            ("board.mega", page => List(page, "mega")), ("board.jp", page => List(page, "jp")));
        dialog.Open();
    }

    /// <summary>Each of the last spins by what it has paid for its bet.</summary>
    void WinChart(SceneObject page)
    {
        var spins = Record.GameRecord.TakeLast(Take500BetCount)
            .Select(static spin => HeightOf(spin.Win / spin.Bet)).ToArray();
        Chart(page, spins, (1, "×1"), (10, "×10"), (100, "×100"));
        page.Child("Since").At(0, -186, 760, 30).Write("", Styles.Text.Sized(18)).Text =
            Refusals.Format("board.since", Record.LastSuperWinCount, Record.LastFeatureCount);
    }

    /// <summary>What each fifty spins have returned.</summary>
    void ReturnChart(SceneObject page)
    {
        var groups = Record.GameRecord.Chunk(GameInformControlDataManager.GroupCount)
            .Where(static group => group.Length == GameInformControlDataManager.GroupCount);
        Chart(page, [.. groups.Select(static group =>
            HeightOf(group.Sum(static spin => spin.Win) / group.Sum(static spin => spin.Bet)))], (0.5, "50%"),
            (1, "100%"), (3, "300%"));
    }

    /// <summary>Small differences are seen as well as large ones: 0 at the foot, a thousand bets at the top.</summary>
    static float HeightOf(double times) => (float)(Math.Log10(1 + 9 * Math.Clamp(times, 0, 1000)) / Math.Log10(9001));

    static void Chart(SceneObject page, float[] values, params ReadOnlySpan<(double Times, string Text)> marks)
    {
        page.Child("Ground").At(0, -30, Width + 80, Height + 30).Draw(Look.Well);
        foreach (var (times, text) in marks)
        {
            var y = (HeightOf(times) - 0.5f) * Height - 30;
            page.Child("Line").At(24, y, Width - 10, 2).Draw(Look.BarTrough);
            page.Child("Mark").At(-Width / 2 - 6, y, 60, 22).Write(text, Styles.Small);
        }

        if (values.Length < 2)
        {
            page.Child("None").At(0, -30, 600, 60).Write("", Styles.Reading).Speak("board.none");
            return;
        }

        var line = page.Child("Graph").At(24, -30, Width - 10, Height)
            .Add(new Polyline { Color = Palette.Gold, Width = 3, Glow = 6 });
        line.Points = [.. values.Select((value, place) => new Vector2(place / (values.Length - 1f), value))];
    }

    void List(SceneObject page, string key)
    {
        GameInformControlDataManager.Instance.Seen(jackpots: key == "jp");
        var (back, on) = (page.Arrow(toLeft: true, -150, 106, 40), page.Arrow(toLeft: false, 150, 106, 40));
        var hall = page.Child("Hall").At(0, 106, 240, 36).Write("", Styles.Golden.Sized(24));
        back.OnClick.To(BetLevelDown);
        on.OnClick.To(BetLevelUp);
        _BetLevel.Add(level =>
            (hall.Text, back.Usable, on.Usable) = (HallTypeController.GetHallType(level), level > 0,
            level < Rooms.All.Length - 1));
        _lists[key] = page.Rows<HeroValue>(0, -66, 780, 280, 46, "board.nobody",
            static row => WinnerSample.Build(row).SetVipValueItem);
        Ask(ShowBetLevel);
    }

    void Ask(int hall)
    {
        hall = ShowBetLevel = Math.Clamp(hall, 0, Rooms.All.Length - 1);
        _BetLevel.Raise(ShowBetLevel);
        _GameBoardRPC.Request("game.board",
            new() { ["gameId"] = SlotsMachine.Instance.GameId, ["useBet"] = ShowBetLevel }, reply =>
        {
            if (hall != ShowBetLevel) return; // another hall has been chosen since
            foreach (var (name, list) in _lists) if (list.Owner.Exists()) list.Show([.. reply.Maps(name).Select(Read)]);
        }, static error => WindowManager.Instance.Alert(error.Message));
    }

    static HeroValue Read(Dictionary<string, object?> winner) =>
        new(DateTimeOffset.FromUnixTimeSeconds(winner.Long("time")).ToLocalTime().ToString("MM/dd HH:mm"),
            winner.Text("nickname"), winner.Number("score"), winner.Number("totalBet"));
}
