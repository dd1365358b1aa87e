/// <summary>One answer that can be bet on.</summary>
public sealed class GamblingBetListItem : Component
{
    public required Button Bet { get; init; }

    public required GamblingDetailPanel Question { get; init; }

    public readonly StringEvent _OnBetName = new();

    /// <summary>With all tickets that are on it and with the player's own, each followed by what they are worth.</summary>
    public readonly IntEvent _OnBetTotalCount = new(),
        _OnMeCount = new();

    public readonly DoubleEvent _OnBetTotalAmount = new(),
        _OnMeAmount = new();

    /// <summary>Whether it can be bet on, and whether it was right.</summary>
    public readonly IntEvent _OnBetStatus = new(),
        _OnDetailStatus = new();

    /// <summary>It is to be bet on: with its name and its id, and with its place among the answers.</summary>
    public readonly StringEvent _OnNowBetName = new(),
        _OnBetId = new();

    public readonly IntEvent _OnBetIdIndex = new();

    /// <summary>All of that has been told.</summary>
    public readonly SceneEvent _OnOpenBet = new();

    int _index;

    GamblingProxy.BetList Answer => Question.GetBetList()[_index];

    public static GamblingBetListItem Build(SceneObject item, float width, float height, GamblingDetailPanel question)
    {
        item.Size = new Vector2(width, height);
        var option = item.Add(
            new GamblingBetListItem { Bet = item.Button("bet.bet", Tone.Green, width / 2 - 72, 14, 118, 50), Question = question }
        );
        option.Show(item, width);
        option.Bet.OnClick.To(option, static o => o.OpenBet());
        item.Button("bet.who", Tone.Grey, width / 2 - 72, -40, 118, 34, 14)
            .OnClick.To(option, static o => o.Question.OpenLeaderboardBet(o._index));
        return option;
    }

    public void SetData(int index)
    {
        _index = index;
        var bet = Answer;
        _OnBetName.Raise(bet.BetName);
        _OnBetTotalCount.Raise(bet.BetTotalCount);
        _OnBetTotalAmount.Raise(bet.BetTotalAmount);
        _OnMeCount.Raise(bet.MeCount);
        _OnMeAmount.Raise(bet.MeAmount);
        _OnBetStatus.Raise(bet.BetStatus);
        _OnDetailStatus.Raise(bet.DetailStatus);
    }

    void Show(SceneObject item, float width)
    {
        item.Child("Name").At(-60, 36, width - 170, 32).Write("", Styles.Left.Sized(21)).Follow(_OnBetName);
        _OnBetTotalCount.To(item.Bar(Tone.Gold, -60, 2, width - 170, 16), (share, count) =>
            share.FillAmount = count / (float)Math.Max(1, Question.GetBetList().Sum(static one => one.BetTotalCount))
        );
        item.Child("Total")
            .At(-60, -22, width - 170, 24)
            .Write("", Styles.Left.Sized(15))
            .Follow(_OnBetTotalAmount, chips => $"🎟️ {Answer.BetTotalCount:N0}  ·  🪙 {chips:N0}");
        item.Child("Own")
            .At(-60, -46, width - 170, 24)
            .Write("", Styles.Left.Sized(15))
            .Follow(_OnMeAmount, chips => Answer.MeCount > 0 ? $"{Wording.Format("bet.yours", Answer.MeCount)}  ·  🪙 {chips:N0}" : "");
        _OnBetStatus.To(Bet.Owner, static (b, status) => b.Active = status == 1);
        _OnDetailStatus.To(item.Draw(Look.Well), static (ground, status) => ground.Sprite = status == 1 ? Look.Tab(true) : Look.Well);
    }

    public void OpenBet()
    {
        var bet = Answer;
        _OnNowBetName.Raise(bet.BetName);
        _OnBetIdIndex.Raise(_index);
        _OnBetId.Raise(bet.BetId);
        _OnOpenBet.Raise();
    }
}

/// <summary>How many tickets it shall be.</summary>
public sealed class GamblingBetController : Component
{
    /// <summary>So many are proposed.</summary>
    public int _defaultCount;

    public required Dialog Dialog { get; init; }

    public required Label BetName { get; init; }

    public required Button Plus { get; init; }

    /// <summary>With the gold that the player has.</summary>
    public readonly DoubleEvent _OnGoldEvent = new();

    /// <summary>With the number of tickets, in words and as it is.</summary>
    public readonly StringEvent _OnCountEvent = new();

    public readonly IntEvent _OnCount = new();

    /// <summary>There are no more tickets of this type.</summary>
    public readonly SceneEvent _OnTicketNotEnough = new();

    /// <summary>With what is bet.</summary>
    public readonly GamblingTicketArrayEvent _OnSendBet = new();

    /// <summary>With the type that has been chosen.</summary>
    public readonly IntEvent OnType = new();

    /// <summary>There for whoever holds tickets of several types.</summary>
    public Views<GamblingTicketItem> Types { get; private set; } = null!;

    int _count;

    static GamblingProxy Proxy => GamblingProxy.Instance;

    static GamblingProxy.Ticket[] Tickets => Proxy.GetGamblingDetailData.Me.Tickets;

    /// <summary>The type that is bet.</summary>
    public int Type { get; set; }

    int Held => Tickets.FirstOrDefault(ticket => ticket.Type == Type).Count;

    public static GamblingBetController Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "bet.howMany", 600, 360);
        dialog.AddClose();
        var panel = dialog.Panel;
        var form = dialog.Owner.Add(
            new GamblingBetController
            {
                _defaultCount = 1,
                Dialog = dialog,
                BetName = panel.Child("Name").At(0, 70, 500, 34).Write("", Styles.Golden.Sized(24)),
                Plus = panel.Button("+", Tone.Blue, 220, 4, 68, 56),
            }
        );
        panel
            .Child("Gold")
            .At(-205, -104, 160, 28)
            .Write("", Styles.Left.Sized(17).Colored(Palette.PaleGold))
            .Follow(form._OnGoldEvent, static gold => $"🥇 {gold:N0}");
        panel.Child("Count").At(0, 4, 330, 54).Write("", Styles.Text.Sized(20)).Follow(form._OnCountEvent);
        form.Types = panel.Across(0, -46, 516, 38, 8, (item, _) => GamblingTicketItem.Build(item, form));
        panel.Button("−", Tone.Blue, -220, 4, 68, 56).OnClick.To(form, static f => f.Minus());
        form.Plus.OnClick.To(form, static f => f.Add());
        form._OnTicketNotEnough.To(static () => Refusals.Prompt("bet.noTicket"));
        form._OnSendBet.To(static tickets => Proxy.SendBet(tickets));
        panel.Button("bet.bet", Tone.Green, 0, -104, 230, 60).OnClick.To(form, static f => f.SendBet());
        return form;
    }

    public void Open()
    {
        Dialog.Open();
        Init();
    }

    public void Init()
    {
        _OnGoldEvent.Raise(PlayerProxy.Instance.Gold);
        var place = Math.Max(0, Array.FindIndex(Tickets, ticket => ticket.Type == Type));
        Types.Owner.Active = Tickets.Length > 1;
        Types.Show([.. Enumerable.Range(0, Tickets.Length)], static (item, index) => item.SetIndex(index));
        Choose(Tickets.ElementAtOrDefault(place).Type);
    }

    public void Choose(int type)
    {
        Type = type;
        OnType.Raise(type);
        Plus.Usable = Held > 0;
        CountChange(Math.Min(_defaultCount, Held));
    }

    public void CountChange(int count)
    {
        _count = count;
        _OnCountEvent.Raise(Wording.Format("16001", count * Proxy.GetGamblingDetailData.Single, count));
        _OnCount.Raise(count);
    }

    public void Add()
    {
        if (Held == 0)
            return;
        if (_count < Held)
            CountChange(_count + 1);
        else
            _OnTicketNotEnough.Raise();
    }

    public void Minus() => CountChange(Math.Max(0, _count - 1));

    public void SendBet()
    {
        if (_count == 0)
        {
            _OnTicketNotEnough.Raise();
            return;
        }

        _OnSendBet.Raise([new(Type, _count)]);
        Dialog.Close();
    }
}

/// <summary>Who has bet on an answer, and on the others.</summary>
public sealed class GamblingLeaderboardBetPanel : Component
{
    const float Wide = 610;

    public required Dialog Dialog { get; init; }

    public required DropDownController Answers { get; init; }

    /// <summary>The player's own row stands above the others.</summary>
    public required SceneObject Own { get; init; }

    /// <summary>The answers begin to be listed, and are.</summary>
    public readonly SceneEvent _OnInitStart = new(),
        _OnInitEnd = new();

    public readonly IntEvent _OnLeaderboardBetItemCount = new();

    /// <summary>With the answer whose bettors are wanted.</summary>
    public readonly StringEvent _OnLeaderboardBetId = new();

    /// <summary>With what the player himself has bet on it.</summary>
    public readonly GamblingLeaderboardBetEvent _OnLeaderboardBetMe = new();

    /// <summary>Another answer is to be chosen; with the place of this one.</summary>
    public readonly IntEvent _OnLeaderboardBetIndex = new();

    int _nowIndex;

    static GamblingProxy Proxy => GamblingProxy.Instance;

    static GamblingProxy.BetList[] Bets => Proxy.GetGamblingDetailData.BetLists;

    public static GamblingLeaderboardBetPanel Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "bet.who", 700, 560);
        dialog.AddClose();
        var own = dialog.Panel.Child("Own").At(0, 124, 574, 42);
        var panel = dialog.Owner.Add(
            new GamblingLeaderboardBetPanel
            {
                Dialog = dialog,
                Answers = dialog.Panel.DropDown(0, 172, 360),
                Own = own,
            }
        );
        GamblingMainPanel.Table<GamblingLeaderboardBetItem>(dialog.Panel, panel._OnLeaderboardBetItemCount, 44, Wide, 380);
        panel._OnLeaderboardBetMe.To(GamblingRow.Build<GamblingLeaderboardBetItem>(own, Wide, isOwn: true), static (row, me) =>
            row.SetData(me)
        );
        panel.Answers.OnSendIndex.To(panel, static (p, place) => p.SendBetId(place));
        panel._OnLeaderboardBetIndex.To(panel.Answers, static (answers, place) => answers.OpenDropDown(place));
        panel._OnLeaderboardBetId.To(static id => Proxy.GetLeaderboardBet(id));
        Proxy.Answered("leaderboard/bet").To(panel, static p => p.SetData());
        return panel;
    }

    public void Open(string betId)
    {
        // Who has bet on another answer is not read below this one.
        _OnLeaderboardBetItemCount.Raise(GamblingMainPanel.NotKnown);
        Own.Active = false;
        Dialog.Open();
        Init(Math.Max(0, Array.FindIndex(Bets, bet => bet.BetId == betId)));
        SendBetId(_nowIndex);
    }

    /// <summary>All answers of the question, of which one is chosen.</summary>
    public void Init(int chosen = 0)
    {
        _OnInitStart.Raise();
        _nowIndex = chosen;
        Answers.SetDropDownData([.. Bets.Select(static bet => bet.BetName)], chosen);
        _OnInitEnd.Raise();
    }

    public void SetData()
    {
        _OnLeaderboardBetItemCount.Raise(Proxy.GetLeaderboardBetData.Length);
        Own.Active = Proxy.GetLeaderboardBetMeData is not null;
        if (Proxy.GetLeaderboardBetMeData is { } me)
            _OnLeaderboardBetMe.Raise(me);
    }

    public void SendBetId(int index)
    {
        if (index >= Bets.Length)
            return;
        _nowIndex = index;
        _OnLeaderboardBetId.Raise(Bets[index].BetId);
    }

    public void OpenDropDown() => _OnLeaderboardBetIndex.Raise(_nowIndex);
}

/// <summary>Every tenth ticket that is bet brings a key for the calendar.</summary>
public sealed class GamblingReissueKeyItem : Component
{
    /// <summary>With so many tickets on the way to the next key, of how many.</summary>
    public readonly FloatEvent _OnThreshold = new(),
        _OnValue = new();

    /// <summary>With the keys that can be taken.</summary>
    public readonly IntEvent _OnCount = new();

    public static GamblingReissueKeyItem Build(SceneObject page, float x, float y)
    {
        var item = page.Child("Keys").At(x, y, 380, 50);
        item.Child("Key").At(-160, 0, 44, 44).Draw(Look.KeyOfChest);
        var bar = item.Bar(Tone.Green, -30, 0, 190, 24).Numbered(Styles.Text.Sized(15) with { Outline = 2 });
        var take = item.Button("task.collect", Tone.Green, 130, 0, 116, 42, 16);
        take.OnClick.To(static () => GamblingProxy.Instance.CollectReissueKey());
        take.Owner.Active = false;
        var keys = item.Add(new GamblingReissueKeyItem());
        keys._OnValue.To(bar, static (b, tickets) =>
            b.Show("keys of the calendar", (int)tickets, GamblingProxy.Instance.GetReissueKey.Threshold)
        );
        keys._OnCount.To(take.Owner, static (t, count) => t.Active = count > 0);
        return keys;
    }

    public void SetData()
    {
        var key = GamblingProxy.Instance.GetReissueKey;
        _OnThreshold.Raise(key.Threshold);
        _OnValue.Raise(key.Value);
        _OnCount.Raise(key.Count);
    }
}
