using SlotModule;
using Zelk.Sheets;

/// <summary>The board of an older machine: the player's own spins in two graphs, and who has won much here.</summary>
public sealed class GameInformControlPanel : MonoSingleton<GameInformControlPanel>
{
    public readonly record struct HeroValue(string Pic, string Date, string ID, double Chip, string Type, double bet);

    /// <summary>The first chart has so many spins, and a second line that is evened out over so many; the other chart has one value for so many.</summary>
    public int Take500BetCount = 500,
        MAGroup = 10,
        GroupCount = 50;

    /// <summary>From each value to the one before it: in the two lines of that chart, and in the other chart.</summary>
    public float X500BetPosDuration = -1.46f,
        X500BetPosMADuration = -1.46f,
        XReturnPosDuration = -32;

    /// <summary>From so much on a value is written in the first chart, and in the other one.</summary>
    public float Show500BetGate = 500,
        ShowReturnGate = 1.5f;

    /// <summary>How high values stand in the first chart, and in the other one.</summary>
    public Win500MultiGateAndPos[] YGateAndPos = [new(0.5, 15), new(1, 30), new(10, 110), new(100, 200)],
        YReturnGateAndPos = [new(0.5, 50), new(1, 100), new(3, 200)];

    /// <summary>No value stands lower, and none higher.</summary>
    public Win500MultiGateAndPos LowestYGateAndPos,
        HighestYGateAndPos = new(1000, 228),
        LowestYReturnGateAndPos,
        HighestYReturnGateAndPos = new(10, 228);

    /// <summary>The titles of the board's pages, by which the texts know them.</summary>
    const string Wins = "12-02-0004",
        Return = "12-02-0007",
        Mega = "02-03-1001",
        Jackpots = "02-03-2001";

    public required RpcRequester _GameBoardRPC { get; init; }

    /// <summary>The page that is open; -1 while the board is closed.</summary>
    public int OpenIndex { get; private set; } = -1;

    readonly Dictionary<string, Rows<HeroValue>> _lists = [];

    /// <summary>With the hall whose winners are asked for.</summary>
    public readonly IntEvent _BetLevel = new();

    /// <summary>The board, or another page of it, is open; and it is closed.</summary>
    public readonly SceneEvent OpenPanel = new(),
        ClosePanel = new();

    Dialog? _board;
    Action<int>? _pages,
        _halls;
    int _showBetLevel;

    /// <summary>Another hall has been chosen, and its winners are still on their way: the next one can be chosen when they are here.</summary>
    bool _isAwaited;

    /// <summary>Who has won at the machines of that hall; nothing until the server has said it.</summary>
    public Dictionary<string, object?>? Storage { get; private set; }

    /// <summary>Opens the board.</summary>
    public required Button Entrance { get; init; }

    /// <summary>The hall whose winners are seen.</summary>
    public int ShowBetLevel
    {
        get => _showBetLevel;
        set
        {
            value = Math.Clamp(value, 0, Rooms.All.Length - 1);
            if (value == _showBetLevel)
                return;
            (_showBetLevel, Storage, _isAwaited) = (value, null, true);
            // Another hall's winners must not stand below this one's name.
            foreach (var list in _lists.Values)
            {
                list.Show([]);
                list.Nothing.Active = false;
            }

            _halls?.Invoke(value);
            _BetLevel.Raise(value);
            LoadGameBoard();
        }
    }

    /// <summary>With the spins since the last large win, and since the last feature game.</summary>
    public readonly StringEvent LastSuperWin = new(),
        LastFeatureGame = new();

    static GameInformControlDataManager Manager => GameInformControlDataManager.Instance;

    static GameInformationRecord Record => Manager.GetGameInformationRecord;

    public static void Build(SlotParts parts, SlotsMachineBackend backend)
    {
        var score = parts.Score;
        var manager = parts.Machine.Owner.Add(
            new GameInformControlDataManager
            {
                GameId = parts.Sheet.Id,
                SuperWinGate = score.GetScorePlayerKeyTimes("win.super"),
                MEGAWinGate = score.GetScorePlayerKeyTimes("win.mega"),
            }
        );
        if (parts.IsFreeGame)
        {
            // What free games win belongs to the spin that has brought them.
            parts
                .End.Get<FreeGameScorePlayer>()
                ._OnPlay.To(manager, static m => m.AddScoreToLastRecord(GameProxy.Instance.FeatureGameWin));
            return;
        }

        backend._gettedRequest.To(manager, static (m, reply) => m.AddGameSpinRecord(reply));
        parts.Ending._ReadyNext.To(manager, static m => m.TellNews());
    }

    /// <summary>Above the machine, with the other ways that lead from it.</summary>
    public static void Hang(SlotParts parts)
    {
        var (game, shelf) = (parts.Machine.Owner, parts.Scene.FindObject("Shelf")!.Find<Entrances>(hiddenToo: true)!);
        var entrance = shelf.Hang("📰", "board.short", tone: Tone.Gold);
        var panel = game.Add(
            new GameInformControlPanel
            {
                _GameBoardRPC = parts.Managers.Requester,
                Entrance = entrance.Button,
                XReturnPosDuration = -GameInformChart.Width / 10,
            }
        );
        game.Get<GameInformControlDataManager>()!.MainGameControlTip.To(entrance, static (e, isNew) => e.HasNews = isNew);
        entrance.Button.OnClick.To(() => panel.OpenGameInfoPanel(parts.Scene));
        if (DeveloperTools.AreOn)
            game.Add(
                new ToolPage
                {
                    Title = "board.short",
                    Fill = static page =>
                        page.Button("tools.start", Tone.Green, 0, 0, 260, 60).OnClick.To(Manager, static m => m.RandomData()),
                }
            );
    }

    public void BetLevelUp() => ShowBetLevel++;

    public void BetLevelDown() => ShowBetLevel--;

    public void OpenGameInfoPanel(SceneObject scene)
    {
        _lists.Clear();
        _board?.Owner.Destroy(); // its graphs are of another hour
        (_showBetLevel, Storage, _halls, _isAwaited) = (PlayerProxy.Instance.BetLevel, null, null, false);
        var dialog = _board = Dialog.Build(scene, "board.title", 860, 560);
        dialog.AddClose();
        _pages = dialog.Pages(
            (Wins, Tell(0, DrawWin500bet)),
            (Return, Tell(1, DrawReturnbet)),
            (Mega, Tell(2, page => List(page, "mega"))),
            (Jackpots, Tell(3, page => List(page, "jp")))
        );
        dialog.OnClose.To(this, static b =>
        {
            (b.OpenIndex, b.Storage) = (-1, null);
            b._GameBoardRPC._OnReqBackEvent.Raise();
            b.ClosePanel.Raise();
        });
        foreach (
            var (tab, tip, isNew) in (ReadOnlySpan<(string, BoolEvent, bool)>)
                [(Mega, Manager.MegaWinTip, Record.MEGAWINGreenHand), (Jackpots, Manager.JackpotTip, Record.JAPOTWINGreenHand)]
        )
            Mark(dialog.Panel.FindObject(tab)!, new(-8, -3), tip, isNew);
        _BetLevel.Raise(ShowBetLevel);
        OpenPanel.Raise();
        dialog.Open();
    }

    /// <summary>The player's own spins, what they have returned, and who has won much or a jackpot here.</summary>
    /// <param name="index">In this order, from 0 on.</param>
    public void OpenSpecialPanel(int index) => _pages?.Invoke(index);

    public void CloseGameInfoPanel() => _board?.Close();

    /// <summary>Builds a page that says when it is the one which is open.</summary>
    Recipe Tell(int index, Recipe build) =>
        page =>
        {
            build(page);
            page.WhenShown(() =>
            {
                OpenIndex = index;
                OpenPanel.Raise();
            });
        };

    /// <summary>A red dot for as long as there is news.</summary>
    static void Mark(SceneObject where, Vector2 place, BoolEvent told, bool isNew)
    {
        var news = where.Child("News").Corner(1, 1);
        (news.Pivot, news.AnchoredPosition, news.Size) = (new(0.5f), place, new(26, 24));
        news.Add(new LayoutSize { Ignored = true });
        news.Draw(Look.Badge);
        var tip = news.Add(new GreenHandControl());
        tip.ShowCtrl(isNew);
        told.Add(tip.ShowCtrl);
    }

    /// <summary>Each of the last spins by what it has paid for its bet, and how that goes up and down.</summary>
    void DrawWin500bet(SceneObject page)
    {
        GameInformationUnit[] spins = [.. Record.GameRecord.TakeLast(Take500BetCount).Reverse()];
        var chart = new GameInformChart(
            page,
            new(LowestYGateAndPos, HighestYGateAndPos, YGateAndPos),
            -X500BetPosDuration,
            (1, "×1"),
            (10, "×10"),
            (100, "×100")
        );
        chart.Draw(spins.Select(static spin => spin.Times), Palette.Gold, 2);
        chart.Draw(
            Enumerable
                .Range(0, Math.Max(0, spins.Length - 2))
                .Select(first => TimesOf(spins.AsSpan(first, Math.Min(MAGroup, spins.Length - first)))),
            Palette.Of(0x6FD3FF),
            3,
            -X500BetPosMADuration
        );
        foreach (var (place, spin) in spins.Index())
            if (spin.Times >= Show500BetGate)
                chart.Label(place, spin.Times, $"{spin.Times:N0}");
        Count(page, -190, "board.sinceWin", LastSuperWin, Record.LastSuperWinCount);
        Count(page, 190, "board.sinceGame", LastFeatureGame, Record.LastFeatureCount);
    }

    /// <summary>What each fifty spins have returned.</summary>
    void DrawReturnbet(SceneObject page)
    {
        double[] groups =
        [
            .. Record
                .GameRecord.Chunk(GroupCount)
                .Where(group => group.Length == GroupCount)
                .Select(static group => group.Sum(static spin => spin.Bet) < 0 ? 1 : TimesOf(group))
                .Reverse(),
        ];
        var chart = new GameInformChart(
            page,
            new(LowestYReturnGateAndPos, HighestYReturnGateAndPos, YReturnGateAndPos),
            -XReturnPosDuration,
            (0.5, "50%"),
            (1, "100%"),
            (3, "300%")
        );
        chart.Draw(groups, Palette.Gold, 3);
        if (groups.Length > 0)
            chart.Point(groups[0]);
        foreach (var (place, times) in groups.Index())
            if (times >= ShowReturnGate)
                chart.Label(place, times, $"{times:P0}");
    }

    static void Count(SceneObject page, float x, string words, StringEvent told, int spins)
    {
        page.Child("Since").At(x, -194, 370, 30).Write(Wording.Format(words, spins), Styles.Text.Sized(18));
        told.Raise($"{spins}");
    }

    static double TimesOf(ReadOnlySpan<GameInformationUnit> spins)
    {
        var (win, bet) = (0.0, 0.0);
        foreach (var spin in spins)
            (win, bet) = (win + spin.Win, bet + spin.Bet);
        return bet == 0 ? 0 : Math.Max(0, win / bet);
    }

    void List(SceneObject page, string key)
    {
        var (back, on) = (page.Arrow(toLeft: true, -150, 106, 40), page.Arrow(toLeft: false, 150, 106, 40));
        var hall = page.Child("Hall").At(0, 106, 240, 36).Write("", Styles.Golden.Sized(24));
        back.OnClick.To(BetLevelDown);
        on.OnClick.To(BetLevelUp);
        _halls += ShowHall;
        ShowHall(ShowBetLevel);
        _lists[key] = page.Rows<HeroValue>(0, -66, 780, 280, 46, "board.nobody", static row => WinnerSample.Build(row).Show);
        page.WhenShown(() =>
        {
            if (key == "jp")
                Manager.ControlJAPOTWINGreenHand = false;
            else
                Manager.ControlMEGAWINGGreenHand = false;
            if (Storage is null)
                LoadGameBoard();
            else
                ShowWinners(Storage);
        });

        void ShowHall(int level) =>
            (hall.Text, back.Usable, on.Usable) = (
                HallTypeController.GetHallType(level),
                !_isAwaited && level > 0,
                !_isAwaited && level < Rooms.All.Length - 1
            );
    }

    void LoadGameBoard()
    {
        var hall = ShowBetLevel;
        _GameBoardRPC.Request(
            "game.board",
            new() { ["gameId"] = SlotsMachine.Instance.GameId, ["useBet"] = hall },
            reply =>
            {
                if (hall == ShowBetLevel) // else another one has been chosen since
                    ShowWinners(Storage = reply);
            },
            static error => WindowManager.Instance.Alert($"Code: {error.Code} Message{error.Message}"),
            finished: () =>
            {
                if (hall != ShowBetLevel)
                    return;
                _isAwaited = false;
                _halls?.Invoke(hall);
            }
        );
    }

    void ShowWinners(Dictionary<string, object?> board)
    {
        foreach (var (name, list) in _lists)
            if (list.Owner.Exists())
                list.Show([.. board.Maps(name).Select(Read)]);
    }

    static HeroValue Read(Dictionary<string, object?> winner) =>
        new(
            winner.Text("pic"),
            winner.Text("time"),
            winner.Text("nickname"),
            winner.Number("score"),
            winner.Text("style"),
            winner.Number("totalBet")
        );
}
