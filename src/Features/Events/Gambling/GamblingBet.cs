/// <summary>One answer that can be bet on.</summary>
public sealed class GamblingBetListItem : Component
{
    public required Image Ground { get; init; }

    public required Label BetName { get; init; }

    public required Label Total { get; init; }

    public required Label Own { get; init; }

    public required Button Bet { get; init; }

    public required Image Share { get; init; }

    GamblingProxy.BetList _bet;

    public static GamblingBetListItem Build(SceneObject item, float width, float height, GamblingBetController form)
    {
        item.Size = new Vector2(width, height);
        var option = item.Add(
            new GamblingBetListItem
            {
                Ground = item.Draw(Look.Well),
                BetName = item.Child("Name").At(-60, 36, width - 170, 32).Write("", Styles.Left.Sized(21)),
                Share = item.Bar(Tone.Gold, -60, 2, width - 170, 16),
                Total = item.Child("Total").At(-60, -22, width - 170, 24).Write("", Styles.Left.Sized(15)),
                Own = item.Child("Own").At(-60, -46, width - 170, 24).Write("", Styles.Left.Sized(15)),
                Bet = item.Button("bet.bet", Tone.Green, width / 2 - 72, 14, 118, 50),
            }
        );
        option.Bet.OnClick.To(() => form.Open(option._bet));
        var who = item.Button("bet.who", Tone.Grey, width / 2 - 72, -40, 118, 34, 14);
        who.OnClick.To(() => GamblingLeaderboardBetPanel.Open(form.Owner.Parent!, option._bet));
        return option;
    }

    public void SetData(int index)
    {
        var detail = GamblingProxy.Instance.GetGamblingDetailData;
        _bet = detail.BetLists[index];
        BetName.Text = _bet.BetName;
        Share.FillAmount = _bet.BetTotalCount / (float)Math.Max(1, detail.BetLists.Sum(static bet => bet.BetTotalCount));
        Total.Text = $"🎟️ {_bet.BetTotalCount:N0}";
        Own.Text = _bet.MeCount > 0 ? Refusals.Format("bet.yours", _bet.MeCount) : "";
        Bet.Owner.Active = _bet.BetStatus == 1;
        Ground.Sprite = _bet.DetailStatus == 1 ? Look.Tab(true) : Look.Well;
    }
}

/// <summary>How many tickets it shall be.</summary>
public sealed class GamblingBetController : Component
{
    const int _defaultCount = 1;

    public required Dialog Dialog { get; init; }

    public required Label BetName { get; init; }

    public required Label CountText { get; init; }

    /// <summary>With the gold that the player has.</summary>
    public readonly DoubleEvent _OnGoldEvent = new();

    /// <summary>There for whoever holds tickets of several types.</summary>
    public required DropDownController Types { get; init; }

    int _count;

    static GamblingProxy Proxy => GamblingProxy.Instance;

    static GamblingProxy.Ticket[] Tickets => Proxy.GetGamblingDetailData.Me;

    /// <summary>The type that is bet.</summary>
    public int Type { get; private set; }

    int Held => Tickets.FirstOrDefault(ticket => ticket.Type == Type).Count;

    public static GamblingBetController Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "bet.howMany", 600, 360);
        dialog.AddClose();
        var panel = dialog.Panel;
        var form = dialog.Owner.Add(
            new GamblingBetController
            {
                Dialog = dialog,
                BetName = panel.Child("Name").At(0, 70, 500, 34).Write("", Styles.Golden.Sized(24)),
                CountText = panel.Child("Count").At(0, 4, 330, 54).Write("", Styles.Text.Sized(20)),
                Types = panel.DropDown(0, -44, 300),
            }
        );
        panel
            .Child("Gold")
            .At(-200, 124, 160, 28)
            .Write("", Styles.Left.Sized(17).Colored(Palette.PaleGold))
            .Follow(form._OnGoldEvent, static gold => $"🥇 {gold:N0}");
        form.Types.OnSendIndex.To(form, static (f, place) => f.Choose(Tickets[place].Type));
        panel.Button("−", Tone.Blue, -220, 4, 68, 56).OnClick.To(form, static f => f.Minus());
        panel.Button("+", Tone.Blue, 220, 4, 68, 56).OnClick.To(form, static f => f.Add());
        panel.Button("bet.bet", Tone.Green, 0, -104, 230, 60).OnClick.To(form, static f => f.SendBet());
        return form;
    }

    public void Open(GamblingProxy.BetList bet)
    {
        Proxy.NowBetId = bet.BetId;
        BetName.Text = bet.BetName;
        Dialog.Open();
        _OnGoldEvent.Raise(PlayerProxy.Instance.Gold);
        var place = Math.Max(0, Array.FindIndex(Tickets, ticket => ticket.Type == Type));
        Types.Owner.Active = Tickets.Length > 1;
        Types.SetDropDownData([.. Tickets.Select(static ticket => Refusals.Format("bet.type", ticket.Type, ticket.Count))], place);
        Choose(Tickets.ElementAtOrDefault(place).Type);
    }

    void Choose(int type)
    {
        Type = type;
        CountChange(Math.Min(_defaultCount, Held));
    }

    public void CountChange(int count)
    {
        _count = count;
        CountText.Text = Refusals.Format("16001", count * Proxy.GetGamblingDetailData.Single, count);
    }

    public void Add()
    {
        if (_count < Held)
            CountChange(_count + 1);
        else
            Refusals.Prompt("bet.noTicket");
    }

    public void Minus() => CountChange(Math.Max(0, _count - 1));

    public void SendBet()
    {
        if (_count == 0)
        {
            Refusals.Prompt("bet.noTicket");
            return;
        }

        Proxy.SendBet([new(Type, _count)]);
        Dialog.Close();
    }
}

/// <summary>Who has bet on an answer, and on the others.</summary>
static class GamblingLeaderboardBetPanel
{
    /// <summary>The answers, of which one is chosen.</summary>
    static DropDown[] Init(GamblingProxy.BetList[] answers, int chosen) =>
        [
            .. answers.Select(
                (answer, place) =>
                    new DropDown
                    {
                        Index = place,
                        Selected = place == chosen,
                        Title = answer.BetName,
                    }
            ),
        ];

    public static void Open(SceneObject scene, GamblingProxy.BetList bet)
    {
        var proxy = GamblingProxy.Instance;
        var dialog = Dialog.Build(scene, "bet.who", 700, 560);
        dialog.AddClose();
        var answers = proxy.GetGamblingDetailData.BetLists;
        var chosen = Math.Max(0, Array.FindIndex(answers, answer => answer.BetId == bet.BetId));
        var picker = dialog.Panel.DropDown(0, 172, 360);
        picker.SetDropDownData([.. Init(answers, chosen).Select(static answer => answer.Title)], chosen);
        picker.OnSendIndex.To(place => proxy.GetLeaderboardBet(answers[place].BetId));
        var rows = GamblingMainPanel.Table<GamblingProxy.LeaderboardBet>(
            dialog.Panel,
            44,
            Texts,
            static one => OtherProfileWindow.Open(one.Uid),
            610,
            380
        );
        // The player's own row stands above the others.
        var own = dialog.Panel.Child("Own").At(0, 124, 574, 42);
        own.Active = false;
        var fill = GamblingMainPanel.BuildRow<GamblingProxy.LeaderboardBet>(own, Texts, null, 610, isOwn: true);
        proxy
            .Answered("leaderboard/bet")
            .To(rows, r =>
            {
                r.Show(proxy.GetLeaderboardBetData);
                own.Active = proxy.GetLeaderboardBetMeData is not null;
                if (proxy.GetLeaderboardBetMeData is { } me)
                    fill(me);
            });
        dialog.OnClose.To(dialog.Owner, static o => o.Destroy());
        dialog.Open();
        proxy.GetLeaderboardBet(bet.BetId);

        static string[] Texts(GamblingProxy.LeaderboardBet one) => [$"{one.Rank}.  {one.NickName}", $"🎟️ {one.Count}", $"{one.Amount:N0}"];
    }
}

/// <summary>Every tenth ticket that is bet brings a key for the calendar.</summary>
public sealed class GamblingReissueKeyItem : Component
{
    public required ProgressBarManager Bar { get; init; }

    public required Button Take { get; init; }

    public static GamblingReissueKeyItem Build(SceneObject page, float x, float y)
    {
        var item = page.Child("Keys").At(x, y, 380, 50);
        item.Child("Key").At(-160, 0, 44, 44).Draw(Look.KeyOfChest(isHeld: true));
        var bar = item.Bar(Tone.Green, -30, 0, 190, 24);
        var trough = bar.Owner.Parent!;
        var keys = item.Add(
            new GamblingReissueKeyItem
            {
                Bar = trough.Add(
                    new ProgressBarManager
                    {
                        _progressBar = bar,
                        Text = trough.Child("Text").Fill().Write("", Styles.Text.Sized(15) with { Outline = 2 }),
                    }
                ),
                Take = item.Button("task.collect", Tone.Green, 130, 0, 116, 42, 16),
            }
        );
        keys.Take.OnClick.To(static () => GamblingProxy.Instance.CollectReissueKey());
        keys.Take.Owner.Active = false;
        return keys;
    }

    public void SetData()
    {
        var key = GamblingProxy.Instance.GetReissueKey;
        Bar.Show("keys of the calendar", key.Value, key.Threshold);
        Take.Owner.Active = key.Count > 0;
    }
}
