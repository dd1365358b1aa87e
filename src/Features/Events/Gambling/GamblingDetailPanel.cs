/// <summary>One question: its answers, its pot, and what came of it.</summary>
public sealed class GamblingDetailPanel : Component
{
    const int Open = 1;

    public required Label Title { get; init; }

    public required Label Content { get; init; }

    /// <summary>What becomes of all tickets, and of every tenth.</summary>
    public required Label Rules { get; init; }

    public required Label Pot { get; init; }

    public required CountDownTimerManager Closing { get; init; }

    /// <summary>Which question it is, since when it can be bet on, and what the pot holds at least.</summary>
    public required Label Facts { get; init; }

    public Views<GamblingBetListItem> Options { get; private set; } = null!;

    /// <summary>With the answer that the player bets on, and with the one whose bettors he wants to see.</summary>
    public readonly StringEvent _OnBetId = new(),
        _OnLeaderboardBetId = new();

    static GamblingProxy Proxy => GamblingProxy.Instance;

    public static GamblingDetailPanel Build(SceneObject page, GamblingBetController bet, float wide, float high)
    {
        var clock = page.Child("Clock")
            .At(280, 108, 400, 26)
            .Write("", Styles.Text.Sized(17).Colored(Palette.Gold) with { Across = Align.End });
        var timer = clock.Owner.CountDown(clock, CountDownTimerManager.CountDownType.TransformToFormat, "bet.closes");
        var panel = page.Add(
            new GamblingDetailPanel
            {
                Title = page.Child("Question").At(0, 150, wide - 120, 40).Write("", Styles.Golden.Sized(28)),
                Content = page.Child("About").At(-100, 108, 720, 48).Write("", Styles.Reading.Sized(17)),
                Rules = page.Child("Rules").At(0, -214, wide - 110, 46).Write("", Styles.Reading.Sized(16).Colored(Palette.PaleGold)),
                Pot = page.Child("Pot").At(-350, -high / 2 + 50, 300, 34).Write("", Styles.Golden.Sized(22)),
                Closing = timer,
                Facts = page.Child("Facts").At(0, -243, wide - 110, 16).Write("", Styles.Small.Sized(13)),
            }
        );
        panel.Options = page.Down(0, -49, 976, 274, 12, (item, _) => BuildOption(item));
        panel._OnBetId.To(Proxy, static (p, id) => p.NowBetId = id);
        panel._OnLeaderboardBetId.To(bet.Owner.Parent!, static (scene, id) => GamblingLeaderboardBetPanel.Open(scene, id));
        // Two stand side by side.
        panel.Options.Content.Get<RowLayout>()!.Remove();
        panel.Options.Content.Add(
            new GridLayout
            {
                Cell = new(476, 130),
                Columns = 2,
                FitsHeight = true,
                Spacing = new(16, 12),
            }
        );
        timer._OnTimeEnd.To(Proxy, static p => p.ReloadDetail());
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
