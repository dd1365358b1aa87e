/// <summary>The question of the evening, on which tickets are bet, and the player's tickets, bets and the best wins behind it.</summary>
public sealed class GamblingMainPanel : Component
{
    const float Wide = 1080,
        High = 640;

    const int Open = 1;

    public required Label Title { get; init; }

    public required Label Content { get; init; }

    /// <summary>What becomes of all tickets, and of every tenth.</summary>
    public required Label Rules { get; init; }

    public required Label Pot { get; init; }

    public required Label Tickets { get; init; }

    public required CountDownTimerManager Closing { get; init; }

    /// <summary>Which question it is, since when it can be bet on, and what the pot holds at least.</summary>
    public required Label Facts { get; init; }

    public required Views<GamblingBetListItem> Options { get; init; }

    public required Button Next { get; init; }

    public required GamblingReissueKeyItem Keys { get; init; }

    int _detailIndex;

    static GamblingProxy Proxy => GamblingProxy.Instance;

    public static void Build(ScenePlaces places)
    {
        var proxy = places.Scene.Child("Evening question").Add(new GamblingProxy { _rpcRequester = places.Managers.Requester });
        var dialog = Dialog.Build(places.Scene, "bet.title", Wide, High, static d =>
        {
            d.AddClose();
            d.Pages(("bet.page", page => Fill(d, page)), ("bet.tickets", MyTickets), ("bet.history", MyBets), ("bet.wins", BigWins));
        });
        var entrance = places.Board!.Hang("🎟️", "bet.short", tone: Tone.Indigo);
        entrance.Button.OnClick.To(dialog, static d => d.Open());
        places.Managers.Visit.OnGamblingNew.To(entrance, static (e, isNew) => e.HasNews = isNew);
        NewDay.Watch(entrance.Owner, () => entrance.HasNews = true);
        dialog.OnOpen.To(entrance, static e => e.HasNews = false);
        places.Managers.Caller.OnGoToGamblingEvent.To(dialog, static d => d.Open());
    }

    public void SetData()
    {
        Tickets.Text = Refusals.Format("bet.own", Proxy.Tickets.Sum(static ticket => ticket.Count));
        Keys.SetData();
        if (Proxy.GetGamblingListData.Length > 0)
            OpenDetail(Math.Min(_detailIndex, Proxy.GetGamblingListData.Length - 1));
    }

    public void OpenDetail(int index)
    {
        _detailIndex = index;
        Proxy.GetDetail(Proxy.GetGamblingListData[index].Id);
    }

    public void AddDetailIndex()
    {
        if (_detailIndex + 1 < Proxy.GetGamblingListData.Length)
            OpenDetail(_detailIndex + 1);
    }

    public void MinusDetailIndex()
    {
        if (_detailIndex > 0)
            OpenDetail(_detailIndex - 1);
    }

    /// <summary>From today's question to yesterday's answer and back. A list that has not come is asked for again.</summary>
    void Turn()
    {
        if (Proxy.GetGamblingListData.Length == 0)
            Proxy.GetList();
        else if (_detailIndex == 0)
            AddDetailIndex();
        else
            MinusDetailIndex();
    }

    protected override void Shown() => Proxy.GetList();

    /// <summary>Whoever comes back wants today's question.</summary>
    protected override void Hidden() => _detailIndex = 0;

    void SetDetail()
    {
        var detail = Proxy.GetGamblingDetailData;
        Title.Text = detail.Title;
        Content.Text =
            detail.Result.Answer.Length == 0
                ? detail.Content
                : Refusals.Format("bet.answer", detail.Result.Answer, detail.Result.SingleWin, detail.Result.OwnWin);
        Rules.Text = detail.Description;
        Pot.Text = Refusals.Format("bet.pot", detail.TotalAmount);
        Closing.Owner.Active = detail.Result.Answer.Length == 0;
        Closing.RestartUntil(detail.EndTime);
        if (detail.Status != Open)
            Closing.Owner.Get<Label>()!.Text = Refusals.Text("bet.over");
        Facts.Text = string.Join(
            "  ·  ",
            new[]
            {
                detail.Period.Length > 0 ? $"№ {detail.Period}" : "",
                detail.StartTime > 0 ? UTC.GetDate(detail.StartTime) : "",
                detail.Bottom > 0 ? Refusals.Format("bet.least", detail.Bottom) : "",
            }.Where(static fact => fact.Length > 0)
        );
        Options.Show([.. Enumerable.Range(0, detail.BetLists.Length)], static (option, place) => option.SetData(place));
        Next.TextOf().Text = Refusals.Text(_detailIndex == 0 ? "bet.yesterday" : "bet.today");
    }

    static void Fill(Dialog dialog, SceneObject page)
    {
        var bet = GamblingBetController.Build(dialog.Owner.Parent!);
        var clock = page.Child("Clock")
            .At(280, 108, 400, 26)
            .Write("", Styles.Text.Sized(17).Colored(Palette.Gold) with { Across = Align.End });
        var timer = clock.Owner.Add(new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.TransformToFormat });
        timer.TimerStringFormat.To(clock, static (label, left) => label.Text = Refusals.Format("bet.closes", left));
        var next = page.Button("bet.yesterday", Tone.Indigo, 384, -High / 2 + 50, 230, 48, 17);
        var all = page.IconButton("📋", 240, -High / 2 + 50, 30);
        var main = page.Add(
            new GamblingMainPanel
            {
                Title = page.Child("Question").At(0, 150, Wide - 120, 40).Write("", Styles.Golden.Sized(28)),
                Content = page.Child("About").At(-100, 108, 720, 48).Write("", Styles.Reading.Sized(17)),
                Rules = page.Child("Rules").At(0, -214, Wide - 110, 46).Write("", Styles.Reading.Sized(16).Colored(Palette.PaleGold)),
                Pot = page.Child("Pot").At(-350, -High / 2 + 50, 300, 34).Write("", Styles.Golden.Sized(22)),
                Tickets = page.Child("Tickets")
                    .At(330, 201, 300, 30)
                    .Write("", Styles.Text.Colored(Palette.PaleGold) with { Across = Align.End }),
                Closing = timer,
                Next = next,
                Keys = GamblingReissueKeyItem.Build(page, 0, -High / 2 + 50),
                Facts = page.Child("Facts").At(0, -243, Wide - 110, 16).Write("", Styles.Small.Sized(13)),
                Options = page.Down(0, -49, 976, 274, 12, (item, _) => GamblingBetListItem.Build(item, 476, 130, bet)),
            }
        );
        // Two stand side by side.
        main.Options.Content.Get<RowLayout>()!.Remove();
        main.Options.Content.Add(
            new GridLayout
            {
                Cell = new(476, 130),
                Columns = 2,
                FitsHeight = true,
                Spacing = new(16, 12),
            }
        );
        var list = GamblingItem.BuildList(dialog.Owner.Parent!, main);
        all.OnClick.To(list, static l => l.Open());
        timer._OnTimeEnd.To(Proxy, static p => p.ReloadDetail());
        NewDay.Watch(dialog, main.Shown);
        next.OnClick.To(main, static m => m.Turn());
        Proxy.Answered("list").To(main, static m => m.SetData());
        Proxy.Answered("detail").To(main, static m => m.SetDetail());
        Proxy.Answered("bet").To(main, static m => m.Shown());
        Proxy.OnNotBet.To(main, static m => m.Shown());
        Proxy.Answered("collectreissueKey").To(main, static m => m.Keys.SetData());
    }

    static void MyTickets(SceneObject page)
    {
        var held = page.Child("Held").At(0, 148, Wide - 120, 34).Write("", Styles.Golden.Sized(21));
        var rows = Table<GamblingProxy.MeQuantity>(page, 50, static one =>
            [UTC.GetDate(one.TradeDate), one.Caused, one.Input > 0 ? $"+{one.Input}" : $"−{one.Output}"]
        );
        Proxy
            .Answered("me/ticket")
            .To(held, static label =>
                label.Text =
                    Proxy.GetMeTicketsData.Length == 0
                        ? Refusals.Text("bet.noTicket")
                        : string.Join(
                            "     ",
                            Proxy.GetMeTicketsData.Select(static batch => $"🎟️ {batch.Holded}  →  {UTC.GetDate(batch.EndTime)}")
                        )
            );
        Proxy.Answered("me/quantity").To(rows, static r => r.Show(Proxy.GetMeQuantitiesData));
        page.WhenShown(static () =>
        {
            Proxy.GetMeTicket();
            Proxy.GetMeQuantity();
        });
    }

    static void MyBets(SceneObject page)
    {
        var rows = Table<GamblingProxy.MeHistory>(page, 0, static one => [
                one.Name,
                $"{one.BetName}  🎟️ {one.Count}",
                one.Win > 0 ? $"🪙 {one.Win:N0}"
                : UTC.GetRemainTime(one.EndTime) > 0 ? "…"
                : "–",
            ]);
        Proxy.Answered("me/history").To(rows, static r => r.Show(Proxy.GetMeHistoriesData));
        page.WhenShown(static () => Proxy.GetMeHistory());
    }

    static void BigWins(SceneObject page)
    {
        var rows = Table<GamblingProxy.LeaderboardBigWin>(
            page,
            0,
            static one => [$"{one.SeqNo}.  {one.NickName}", one.Title, $"🪙 {one.Win:N0}"],
            static one => OtherProfileWindow.Open(one.Uid)
        );
        Proxy.Answered("leaderboard/bigwin").To(rows, static r => r.Show(Proxy.GetLeaderboardBigWinData));
        page.WhenShown(static () => Proxy.GetLeaderboardBigWin());
    }

    /// <summary>Rows of three texts.</summary>
    internal static Rows<T> Table<T>(
        SceneObject page,
        float lower,
        Func<T, string[]> texts,
        Action<T>? press = null,
        float width = Wide - 110,
        float height = 400
    ) => page.Rows<T>(0, -50 - lower / 2, width, height - lower, 48, "bet.nothing", row => BuildRow(row, texts, press, width));

    internal static Action<T> BuildRow<T>(SceneObject row, Func<T, string[]> texts, Action<T>? press, float width, bool isOwn = false)
    {
        row.Draw(Look.Tab(isOwn));
        var third = (width - 70) / 3;
        var cells = Enumerable
            .Range(0, 3)
            .Select(column =>
                row.Child("Cell")
                    .At((column - 1) * third, 0, third - 10, 34)
                    .Write(
                        "",
                        column == 0 ? Styles.Left
                            : column == 1 ? Styles.Text
                            : Styles.Amount
                    )
            )
            .ToArray();
        T shown = default!;
        if (press is not null)
            row.Add(new Button()).OnClick.To(() => press(shown));
        return one =>
        {
            shown = one;
            foreach (var (cell, text) in cells.Zip(texts(one)))
                cell.Text = text;
        };
    }
}
