/// <summary>An event's board, as the server lays it out: any number of columns, and the player's own row at its foot.</summary>
public sealed class Competition_EventRankPanel : Component
{
    /// <summary>The line below the board, which it shares with the way to take part.</summary>
    const float Foot = -221;

    public required CompetitonBoardRankItem Head { get; init; }

    public required CompetitonBoardRankItem Self { get; init; }

    /// <summary>Read where the player's own row would be.</summary>
    public required Label Without { get; init; }

    public required Rows<GameRankDataBody> Rows { get; init; }

    public required DrolListControl Boards { get; init; }

    /// <summary>What the only board of an event is called.</summary>
    public required Label Name { get; init; }

    /// <summary>From when the board is.</summary>
    public required Label Fresh { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>Nobody is on the board that has come; or it is one of four columns or fewer, or of five.</summary>
    public readonly SceneEvent _OnNoData = new(),
        _OpenPanelFour = new(),
        _OpenPanelFive = new();

    /// <summary>There are several boards to choose from.</summary>
    public readonly BoolEvent _getManyDetail = new();

    /// <summary>With the event whose boards they are.</summary>
    public readonly StringEvent _OnSetData = new();

    /// <summary>With the board that the player wants to see.</summary>
    public readonly GameEventDataSelectEvent _OnSelect = new();

    public GameEventData GameEventData { get; private set; }

    public static Competition_EventRankPanel Build(SceneObject panel, float x, float y, float width, float height)
    {
        var item = panel.Child("Board").At(x, y, width, height);
        var head = CompetitonBoardRankItem.Build(item.Child("Head").At(-8, height / 2 - 12, width - 34, 24), width - 34, Styles.Small);
        var rows = item.Rows<GameRankDataBody>(0, 2, width, height - 74, 40, "rank.none", row =>
        {
            var (cells, player) = (
                CompetitonBoardRankItem.Build(row, width - 34, Styles.Text.Sized(18)),
                row.Add(new CompetitonBoardRankPlayerInfo())
            );
            row.Add(new Button()).OnClick.To(player, static p => p.OpenPlayerInfo());
            player._OnPlayerInfoEvent.To(static uid => OtherProfileWindow.Open(uid));
            return line =>
            {
                cells.SetItem(line);
                player.Uid = line._gamDataBodyDetail.ElementAtOrDefault(CompetitonBoardRankItem.Columns) ?? "";
            };
        });
        var own = item.Child("Own").At(0, -height / 2 + 16, width, 36);
        own.Draw(Look.Tab(true));
        var board = item.Add(
            new Competition_EventRankPanel
            {
                Head = head,
                Rows = rows,
                Self = CompetitonBoardRankItem.Build(
                    own.Child("Row").At(-8, 0, width - 34, 30),
                    width - 34,
                    Styles.Text.Sized(18) with
                    {
                        Outline = 2,
                    }
                ),
                Boards = DrolListControl.Build(item, width / 2 - 96, Foot, 180),
                Name = item.Child("Name")
                    .At(-width / 2 + 112, Foot + 12, 216, 22)
                    .Write("", Styles.Left.Sized(16).Colored(Palette.PaleGold)),
                Fresh = item.Child("Fresh").At(-width / 2 + 112, Foot - 10, 216, 22).Write("", Styles.Left.Sized(14)),
                Without = item.Child("Without").At(0, -height / 2 + 16, width, 36).Write("", Styles.Text.Colored(Palette.PaleGold)),
            }
        );
        board._OpenPanel.To(board, static b =>
        {
            b.Owner.Active = true;
            b.Boards.Close();
            (b.Name.Text, b.Fresh.Text) = ("", "");
        });
        board._ClosePanel.To(item, static i => i.Active = false);
        board._OnSetData.To(board.Boards, static (list, eventId) => list.EventId = eventId);
        board._getManyDetail.To(board.Boards.Owner, static (list, areMany) => list.Active = areMany);
        board._OnNoData.To(rows, static r => r.Show([]));
        // The rows have as many columns as the head.
        foreach (var filled in (SceneEvent[])[board._OpenPanelFour, board._OpenPanelFive])
            filled.To(rows, static r => r.Show(GameEventProxy.Instance.GameRankDataLists._gameRankDataBody));
        var events = GameEventProxy.Instance;
        events._Root = board.Boards;
        board._OnSelect.To(events, static (e, order) => e.GetEventBoardRank(order));
        own.Active = false;
        board.Boards.OnClickSelect.To(board, static (b, place) => b.Open(place));
        events._OnSetNewSelectTitle.To(board, static (b, title) =>
        {
            b.Name.Text = b.Boards.Owner.Active ? "" : title;
            b.Boards.SetSelectText(title);
        });
        events._SetUpdateTime.To(board.Fresh, static (label, time) => label.Text = Wording.Format("competition.at", time));
        events._OnAvtivityFeqSet.To(board.Fresh, static (label, text) => label.Text = text);
        events._OnSelfSet.To(board, (b, row) =>
        {
            own.Active = row._gamDataBodyDetail.Exists(static cell => cell != "--");
            b.Without.Text = own.Active ? "" : Wording.Of(b.GameEventData.status == "close" ? "competition.without" : "rank.notYet");
            b.Self.SetItem(row);
        });
        events._OnHeadSet.To(head, static (h, titles) => h.SetItem(titles));
        events._OnGetBoardRankEnd.To(board, static b => b.OpenRankDataPanel());
        // Another competition's board must not stand below this one's name.
        events._OnGetBoardRankStart.To(board, b =>
        {
            b.Rows.Show([]);
            (own.Active, b.Rows.Nothing.Active, b.Without.Text) = (false, false, "");
        });
        events.OnNoBoard.To(board, static b => b.Without.Text = Wording.Of("notHere"));
        return board;
    }

    /// <summary>An event without a board leaves it closed.</summary>
    public void OpenRankPanel(GameEventData data)
    {
        GameEventData = data;
        if (data._GameRankDetailList is not [var first, ..])
            return;
        _OnSetData.Raise(data.eventId);
        _OpenPanel.Raise();
        _getManyDetail.Raise(data._GameRankDetailList.Length > 1);
        if (first.title.Length > 0)
            Boards.ClickSelect(0);
    }

    public void CloseRankPanel() => _ClosePanel.Raise();

    void Open(int place)
    {
        var board = GameEventData._GameRankDetailList[place];
        Boards.SetSelectText(board.title);
        _OnSelect.Raise(
            new()
            {
                eventId = GameEventData.eventId,
                title = board.title,
                endPoint = board.endPont,
                activityTitle = GameEventData.title,
                updateFeq = GameEventData.rankFeqInfo,
            }
        );
    }

    /// <summary>Whose a row is stands behind its columns.</summary>
    public void OpenRankDataPanel() =>
        (
            GameEventProxy.Instance.GameRankDataLists._gameRankDataBody switch
            {
                [] => _OnNoData,
                [{ _gamDataBodyDetail.Count: 6 }, ..] => _OpenPanelFive,
                _ => _OpenPanelFour,
            }
        ).Raise();
}
