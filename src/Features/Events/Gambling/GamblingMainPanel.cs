/// <summary>The question of the evening, on which tickets are bet, and the player's tickets, bets and the best wins behind it.</summary>
public sealed class GamblingMainPanel : Component
{
    const float Wide = 1080,
        High = 640;

    public required Label Tickets { get; init; }

    public required Button Next { get; init; }

    public required GamblingReissueKeyItem Keys { get; init; }

    /// <summary>
    /// Place in Questions of the one wanted, where 0 is today's. It moves as soon as a question is
    /// asked for, before the answer comes, so Stay has to set it right after a failure.
    /// </summary>
    int _detailIndex;

    static GamblingProxy Proxy => GamblingProxy.Instance;

    /// <summary>
    /// The proxy is added first, because the pages reach it through Instance. The entrance's mark
    /// is set by the visit's news or by a new day, and opening the dialog clears it.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        var proxy = places.Scene.Child("Evening question").Add(new GamblingProxy { _rpcRequester = places.Managers.Requester });
        proxy._OnOpenProfile.To(static uid => OtherProfileWindow.Open(uid));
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

    /// <summary>With how many questions there are, and with the place of the one that is looked at.</summary>
    public readonly IntEvent _OnListCount = new(),
        _OnDetailIndex = new();

    /// <summary>With all tickets that the player holds, and with their number.</summary>
    public readonly GamblingTicketArrayEvent _OnTicketArray = new();

    public readonly IntEvent _OnTotalTicketCount = new();

    /// <summary>With the id of the question that is to be looked at.</summary>
    public readonly StringEvent _OnOpenDetail = new();

    static GamblingProxy.List[] Questions => Proxy.GetGamblingListData.Lists;

    /// <summary>
    /// The count goes out first: its listener pulls _detailIndex back into range and opens that
    /// question, so the index raised last is already the corrected one. The ticket total runs over
    /// all types: 2 of one and 3 of another give 5.
    /// </summary>
    public void SetData()
    {
        var tickets = Proxy.GetGamblingListData.Me.Tickets;
        _OnListCount.Raise(Questions.Length);
        _OnTicketArray.Raise(tickets);
        _OnTotalTicketCount.Raise(tickets.Sum(static ticket => ticket.Count));
        _OnDetailIndex.Raise(_detailIndex);
    }

    /// <summary>
    /// The index must be a valid place in Questions, as it is used unchecked to find the id.
    /// Raising that id is what makes the proxy ask for the detail.
    /// </summary>
    public void OpenDetail(int index)
    {
        _detailIndex = index;
        _OnDetailIndex.Raise(index);
        _OnOpenDetail.Raise(Questions[index].Id);
    }

    public void AddDetailIndex()
    {
        // On the last question, or with an empty list, nothing happens.
        if (_detailIndex + 1 < Questions.Length)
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
        // Only place 0 leads forward; each other place leads one back. Someone who picked place 2
        // from the list therefore goes 2, 1, 0, and then to and fro between 0 and 1. With a single
        // question the button changes nothing.
        if (Questions.Length == 0)
            Proxy.GetList();
        else if (_detailIndex == 0)
            AddDetailIndex();
        else
            MinusDetailIndex();
    }

    /// <summary>The button leads on from the question that is seen.</summary>
    void Stay()
    {
        // After a failed request the proxy still holds the previous detail, so its id tells which
        // question is in sight. FindIndex gives -1 when that id is not in the list, and Max turns
        // this into 0. Only the index is raised: going through OpenDetail would send another
        // request after each failure.
        _detailIndex = Math.Max(0, Array.FindIndex(Questions, static question => question.Id == Proxy.GetGamblingDetailData.Id));
        _OnDetailIndex.Raise(_detailIndex);
    }

    /// <summary>
    /// Also called directly on a new day and after a bet, as the way to load everything again.
    /// </summary>
    protected override void Shown() => Proxy.GetList();

    /// <summary>Whoever comes back wants today's question.</summary>
    protected override void Hidden() => _detailIndex = 0;

    /// <summary>
    /// One load runs through these links: Shown asks for the list, its answer calls SetData, the
    /// count opens a question, the id asks for the detail, and that answer fills the detail panel.
    /// Breaking one link leaves the later ones without fresh data.
    /// </summary>
    static void Fill(Dialog dialog, SceneObject page)
    {
        var detail = GamblingDetailPanel.Build(page, GamblingBetController.Build(dialog.Owner.Parent!), Wide, High);
        var next = page.Button("bet.yesterday", Tone.Indigo, 384, -High / 2 + 50, 230, 48, 17);
        var all = page.IconButton("📋", 240, -High / 2 + 50, 30);
        var main = page.Add(
            new GamblingMainPanel
            {
                Tickets = page.Child("Tickets")
                    .At(330, 201, 300, 30)
                    .Write("", Styles.Text.Colored(Palette.PaleGold) with { Across = Align.End }),
                Next = next,
                Keys = GamblingReissueKeyItem.Build(page, 0, -High / 2 + 50),
            }
        );
        var list = GamblingItem.BuildList(dialog.Owner.Parent!, main);
        all.OnClick.To(list, static l => l.Open());
        NewDay.Watch(dialog, main.Shown);
        main._OnTotalTicketCount.To(main.Tickets, static (label, count) => label.Text = Wording.Format("bet.own", count));
        main._OnListCount.To(main, static (m, count) =>
        {
            // The list may have become shorter: with place 1 wanted and one question left, Min(1,
            // 0) opens place 0. An empty list opens nothing.
            if (count > 0)
                m.OpenDetail(Math.Min(m._detailIndex, count - 1));
        });
        // The button names where it leads, not what is seen: at place 0 it offers yesterday,
        // elsewhere today.
        main._OnDetailIndex.To(next.TextOf(), static (label, place) => label.Text = Wording.Of(place == 0 ? "bet.yesterday" : "bet.today"));
        main._OnOpenDetail.To(Proxy, static (p, id) => p.GetDetail(id));
        next.OnClick.To(main, static m => m.Turn());
        Proxy.Answered("list").To(main, static m => m.SetData());
        Proxy.Answered("list").To(main, static m => m.Keys.SetData());
        Proxy.Answered("detail").To(detail, static d => d.SetDetail());
        Proxy.OnNotTurned.To(main, static m => m.Stay());
        // The answer to a bet brings neither tickets nor totals into the proxy's data, so the list
        // is asked for again, and the detail with it. A refused bet does the same.
        Proxy.Answered("bet").To(main, static m => m.Shown());
        Proxy.OnNotBet.To(main, static m => m.Shown());
        Proxy.Answered("collectreissueKey").To(main, static m => m.Keys.SetData());
    }

    static void MyTickets(SceneObject page)
    {
        var none = page.Child("Held").At(0, 148, Wide - 120, 34).Write("", Styles.Golden.Sized(21)).Speak("bet.noTicket").Owner;
        var held = page.Across(0, 148, Wide - 110, 34, 8, static (item, _) => GamblingMeTicketItem.Build(item));
        // Hidden until a count has come, so that the player is not told he has no tickets while
        // the answer is on its way.
        none.Active = false;
        Proxy._OnMeTicketCount.To(none, static (n, count) => n.Active = count == 0);
        Proxy._OnMeTicketCount.To(held, static (h, count) =>
            h.Show([.. Enumerable.Range(0, count)], static (batch, place) => batch.SetIndex(place))
        );
        // Leaves 50 for the strip of tickets above: the table moves from -50 to -75 and its height
        // shrinks from 400 to 350.
        Table<GamblingMeQuantityItem>(page, Proxy._OnMeQuantityCount, 50);
        NewDay.Fill(page, static () =>
        {
            Proxy.GetMeTicket();
            Proxy.GetMeQuantity();
        });
    }

    static void MyBets(SceneObject page)
    {
        Table<GamblingMeHistoryItem>(page, Proxy._OnMeHistoryCount);
        NewDay.Fill(page, static () => Proxy.GetMeHistory());
    }

    static void BigWins(SceneObject page)
    {
        Table<GamblingLeaderboardBigWinItem>(page, Proxy._OnLeaderboardBigWinCount);
        NewDay.Fill(page, static () => Proxy.GetLeaderboardBigWin());
    }

    /// <summary>
    /// A count for Table that clears the rows without claiming that there are none: -1 becomes zero
    /// rows, yet it is not 0, so the text for an empty table stays hidden.
    /// </summary>
    internal const int NotKnown = -1;

    /// <summary>As many rows as are told to have come.</summary>
    internal static void Table<T>(SceneObject page, IntEvent come, float lower = 0, float width = Wide - 110, float height = 400)
        where T : GamblingRow, new() =>
        come.To(
            page.Rows<int>(0, -50 - lower / 2, width, height - lower, 48, "bet.nothing", row => GamblingRow.Build<T>(row, width).SetIndex),
            static (rows, count) =>
            {
                // Range throws on a negative count, which NotKnown is, hence the Max.
                rows.Show([.. Enumerable.Range(0, Math.Max(0, count))]);
                rows.Nothing.Active = count == 0;
            }
        );
}
