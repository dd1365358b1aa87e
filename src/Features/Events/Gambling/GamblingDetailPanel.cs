/// <summary>One question: its answers, its pot, and what came of it.</summary>
public sealed class GamblingDetailPanel : Component
{
    const int Open = 1;

    /// <summary>Which question it is, and what becomes of all tickets and of every tenth.</summary>
    public readonly StringEvent _OnTitle = new(),
        _OnContent = new(),
        _OnDescription = new(),
        _OnPeriod = new();

    /// <summary>With all that the pot holds, and with what it holds at least.</summary>
    public readonly DoubleEvent _OnTotalAmount = new(),
        _OnBottom = new();

    /// <summary>From when to when it can be bet on.</summary>
    public readonly LongEvent _OnStartTime = new(),
        _OnEndTime = new();

    /// <summary>With what a ticket is worth, with how the question stands, and with how many answers there are.</summary>
    public readonly IntEvent _OnSingle = new(),
        _OnStatus = new(),
        _OnBetListCount = new();

    /// <summary>Whether a ticket is worth something, and whether there is a least pot.</summary>
    public readonly BoolEvent _OnSingleShow = new(),
        _OnBottomShow = new();

    /// <summary>The answer, empty until it is known; what each of its tickets has won, and what the player has.</summary>
    public readonly StringEvent _OnAnswer = new();

    public readonly DoubleEvent _OnSingleWin = new(),
        _OnOwnWin = new();

    public Views<GamblingBetListItem> Options { get; private set; } = null!;

    /// <summary>With the answer that the player bets on, and with the one whose bettors he wants to see.</summary>
    public readonly StringEvent _OnBetId = new(),
        _OnLeaderboardBetId = new();

    static GamblingProxy Proxy => GamblingProxy.Instance;

    public static GamblingDetailPanel Build(SceneObject page, GamblingBetController bet, float wide, float high)
    {
        var panel = page.Add(new GamblingDetailPanel());
        page.Child("Question").At(0, 150, wide - 120, 40).Write("", Styles.Golden.Sized(28)).Follow(panel._OnTitle);
        page.Child("Rules")
            .At(0, -214, wide - 110, 46)
            .Write("", Styles.Reading.Sized(16).Colored(Palette.PaleGold))
            .Follow(panel._OnDescription);
        page.Child("Pot")
            .At(-350, -high / 2 + 50, 300, 34)
            .Write("", Styles.Golden.Sized(22))
            .Follow(panel._OnTotalAmount, static chips => Wording.Format("bet.pot", chips));
        panel.ShowAnswer(page.Child("About").At(-100, 108, 720, 48).Write("", Styles.Reading.Sized(17)));
        panel.ShowFacts(page.Child("Facts").At(0, -243, wide - 110, 16).Write("", Styles.Small.Sized(13)));
        panel.CountDown(
            page.Child("Clock").At(280, 108, 400, 26).Write("", Styles.Text.Sized(17).Colored(Palette.Gold) with { Across = Align.End })
        );
        // Two stand side by side.
        var pairs = new GridLayout
        {
            Cell = new(476, 130),
            Columns = 2,
            Spacing = new(16, 12),
        };
        panel.Options = page.Shelf("Options", 0, -49, 976, 274, pairs).Views((item, _) => BuildOption(item));
        panel._OnBetId.To(Proxy, static (p, id) => p.NowBetId = id);
        panel._OnLeaderboardBetId.To(GamblingLeaderboardBetPanel.Build(bet.Owner.Parent!), static (b, id) => b.Open(id));
        panel._OnBetListCount.To(panel.Options, static (options, count) =>
            options.Show([.. Enumerable.Range(0, count)], static (option, place) => option.SetData(place))
        );
        return panel;

        GamblingBetListItem BuildOption(SceneObject item)
        {
            var option = GamblingBetListItem.Build(item, 476, 130, panel);
            option._OnNowBetName.To(bet.BetName, static (label, name) => label.Text = name);
            option._OnBetIdIndex.To(panel, static (p, place) => p.OpenBet(place));
            option._OnOpenBet.To(bet, static b => b.Open());
            return option;
        }
    }

    public void SetDetail()
    {
        var detail = Proxy.GetGamblingDetailData;
        _OnTitle.Raise(detail.Title);
        _OnContent.Raise(detail.Content);
        _OnDescription.Raise(detail.Description);
        _OnTotalAmount.Raise(detail.TotalAmount);
        _OnStartTime.Raise(detail.StartTime);
        _OnEndTime.Raise(detail.EndTime);
        _OnPeriod.Raise(detail.Period);
        _OnSingle.Raise(detail.Single);
        _OnSingleShow.Raise(detail.Single != 0);
        _OnBottom.Raise(detail.Bottom);
        _OnBottomShow.Raise(detail.Bottom != 0);
        _OnStatus.Raise(detail.Status);
        _OnBetListCount.Raise(detail.BetLists.Length);
        _OnAnswer.Raise(detail.Result.Answer);
        _OnSingleWin.Raise(detail.Result.SingleWin);
        _OnOwnWin.Raise(detail.Result.OwnWin);
    }

    /// <summary>Once the answer is known, it and what it has won stand in the place of what was said before.</summary>
    void ShowAnswer(Label about)
    {
        about.Follow(_OnContent);
        _OnOwnWin.To(about, static (a, own) =>
        {
            if (Proxy.GetGamblingDetailData.Result is { Answer.Length: > 0 } result)
                a.Text = Wording.Format("bet.answer", result.Answer, result.SingleWin, own);
        });
    }

    void ShowFacts(Label facts)
    {
        _OnBottomShow.To(facts, static (f, hasLeast) =>
        {
            var detail = Proxy.GetGamblingDetailData;
            string[] all =
            [
                detail.Period.Length > 0 ? $"№ {detail.Period}" : "",
                detail.StartTime > 0 ? UTC.GetDate(detail.StartTime) : "",
                hasLeast ? Wording.Format("bet.least", detail.Bottom) : "",
            ];
            f.Text = string.Join("  ·  ", all.Where(static fact => fact.Length > 0));
        });
    }

    void CountDown(Label clock)
    {
        var timer = clock.Owner.CountDown(clock, CountDownTimerManager.CountDownType.TransformToFormat, "bet.closes");
        timer._OnTimeEnd.To(Proxy, static p => p.ReloadDetail());
        _OnEndTime.To(timer, static (t, end) =>
        {
            // Only what is seen counts; an answer hides it again.
            t.Owner.Active = true;
            t.RestartUntil(end);
        });
        _OnStatus.To(clock, static (c, status) =>
        {
            if (status != Open)
                c.Text = Wording.Of("bet.over");
        });
        _OnAnswer.To(clock.Owner, static (c, answer) => c.Active = answer.Length == 0);
    }

    public void OpenBet(int index) => _OnBetId.Raise(GetBetList()[index].BetId);

    public void OpenLeaderboardBet(int index = 0)
    {
        if (index < GetBetList().Length)
            _OnLeaderboardBetId.Raise(GetBetList()[index].BetId);
    }

    public GamblingProxy.BetList[] GetBetList() => Proxy.GetGamblingDetailData.BetLists;

    public GamblingProxy.Ticket[] GetTicket() => Proxy.GetGamblingDetailData.Me.Tickets;
}
