/// <summary>A row of three texts, which follow what it tells.</summary>
public abstract class GamblingRow : Component
{
    protected static GamblingProxy Proxy => GamblingProxy.Instance;

    public abstract void SetIndex(int index);

    protected abstract void Show(Label left, Label middle, Label right);

    public static T Build<T>(SceneObject row, float width, bool isOwn = false)
        where T : GamblingRow, new()
    {
        row.Draw(Look.Tab(isOwn));
        var third = (width - 70) / 3;
        var item = row.Add(new T());
        item.Show(Cell(-1, Styles.Left), Cell(0, Styles.Text), Cell(1, Styles.Amount));
        return item;

        Label Cell(int column, TextStyle style) => row.Child("Cell").At(column * third, 0, third - 10, 34).Write("", style);
    }
}

/// <summary>One that tells of a player, and leads to him.</summary>
public abstract class GamblingPlayerRow : GamblingRow
{
    /// <summary>With his name, after his place; and with his uid, when his profile is wanted.</summary>
    public readonly StringEvent _OnNickName = new(),
        _OnUid = new();

    Button _way = null!;
    string _uid = "";

    /// <summary>The player's own rows lead nowhere.</summary>
    protected string Uid
    {
        set => _way.Enabled = (_uid = value).Length > 0 && value != PlayerProxy.Instance.Id;
    }

    public void OpenProfile()
    {
        if (_way.Enabled)
            _OnUid.Raise(_uid);
    }

    protected override void Show(Label left, Label middle, Label right)
    {
        _way = Owner.Add(new Button());
        _way.OnClick.To(this, static r => r.OpenProfile());
        _OnNickName.To(left, static (l, name) => l.Text += name);
        _OnUid.To(Proxy, static (p, uid) => p.OpenProfile(uid));
    }
}

/// <summary>Tickets of one type, which can be chosen for a bet.</summary>
public sealed class GamblingTicketItem : Component
{
    public readonly IntEvent _OnType = new(),
        _OnCount = new();

    GamblingProxy.Ticket _ticket;

    public static GamblingTicketItem Build(SceneObject item, GamblingBetController form)
    {
        item.Size = new Vector2(164, 38);
        var ticket = item.Add(new GamblingTicketItem());
        item.Child("Words")
            .Fill(10, 0, 10, 0)
            .Write("", Styles.Text.Sized(17))
            .Follow(ticket._OnCount, count => Wording.Format("bet.type", ticket._ticket.Type, count));
        form.OnType.To(item.Draw(Look.Tab(false)), (ground, chosen) => ground.Sprite = Look.Tab(chosen == ticket._ticket.Type));
        item.Add(new Button()).OnClick.To(form, f => f.Choose(ticket._ticket.Type));
        return ticket;
    }

    public void SetIndex(int index)
    {
        _ticket = GamblingProxy.Instance.GetGamblingDetailData.Me.Tickets[index];
        _OnType.Raise(_ticket.Type);
        _OnCount.Raise(_ticket.Count);
    }
}

/// <summary>Tickets that the player holds, and until when.</summary>
public sealed class GamblingMeTicketItem : Component
{
    public readonly IntEvent _OnType = new(),
        _OnHolded = new();

    public readonly LongEvent _OnEndTime = new();

    GamblingProxy.MeTicket _batch;

    public static GamblingMeTicketItem Build(SceneObject item)
    {
        item.Size = new Vector2(290, 34);
        var batch = item.Add(new GamblingMeTicketItem());
        var words = item.Child("Words").Fill().Write("", Styles.Golden.Sized(19));
        batch._OnHolded.To(words, (w, count) => w.Text = Count(batch._batch.Type, $"{count}", $"🎟️ {count}"));
        batch._OnEndTime.To(words, static (w, end) => w.Text += $"  →  {UTC.GetDate(end)}");
        return batch;
    }

    public void SetIndex(int index)
    {
        _batch = GamblingProxy.Instance.GetMeTicketsData[index];
        _OnType.Raise(_batch.Type);
        _OnHolded.Raise(_batch.Holded);
        _OnEndTime.Raise(_batch.EndTime);
    }

    /// <summary>Tickets of another type than the usual one say so.</summary>
    public static string Count(int type, string count, string usual) => type > 1 ? Wording.Format("bet.type", type, count) : usual;
}

/// <summary>Tickets that have come or gone.</summary>
public sealed class GamblingMeQuantityItem : GamblingRow
{
    public readonly IntEvent _OnType = new(),
        _OnInput = new(),
        _OnOutput = new();

    /// <summary>Whether some have come, and whether some have gone.</summary>
    public readonly BoolEvent _OnInputShow = new(),
        _OnOutputShow = new();

    /// <summary>What it was for.</summary>
    public readonly StringEvent _OnCaused = new();

    public readonly LongEvent _OnTradeDate = new();

    GamblingProxy.MeQuantity _shown;

    public override void SetIndex(int index)
    {
        var one = _shown = Proxy.GetMeQuantitiesData[index];
        _OnType.Raise(one.Type);
        _OnCaused.Raise(one.Caused);
        _OnInput.Raise(one.Input);
        _OnInputShow.Raise(one.Input != 0);
        _OnOutput.Raise(one.Output);
        _OnOutputShow.Raise(one.Output != 0);
        _OnTradeDate.Raise(one.TradeDate);
    }

    protected override void Show(Label left, Label middle, Label right)
    {
        middle.Follow(_OnCaused);
        _OnInputShow.To(right, (r, isShown) => r.Text = isShown ? Say($"+{_shown.Input}") : "");
        _OnOutputShow.To(right, (r, isShown) => r.Text += isShown ? Say($"−{_shown.Output}") : "");
        left.Follow(_OnTradeDate, static date => UTC.GetDate(date));

        string Say(string count) => GamblingMeTicketItem.Count(_shown.Type, count, count);
    }
}

/// <summary>A bet of the player's, and what became of it.</summary>
public sealed class GamblingMeHistoryItem : GamblingRow
{
    /// <summary>The question, and the answer that was bet on.</summary>
    public readonly StringEvent _OnName = new(),
        _OnBetName = new();

    /// <summary>With the tickets, what they were worth, and what they have won.</summary>
    public readonly IntEvent _OnCount = new();

    public readonly DoubleEvent _OnAmount = new(),
        _OnWin = new();

    public readonly LongEvent _OnStartTime = new(),
        _OnEndTime = new();

    GamblingProxy.MeHistory _shown;

    public override void SetIndex(int index)
    {
        var one = _shown = Proxy.GetMeHistoriesData[index];
        _OnName.Raise(one.Name);
        _OnBetName.Raise(one.BetName);
        _OnCount.Raise(one.Count);
        _OnAmount.Raise(one.Amount);
        _OnWin.Raise(one.Win);
        _OnStartTime.Raise(one.StartTime);
        _OnEndTime.Raise(one.EndTime);
    }

    protected override void Show(Label left, Label middle, Label right)
    {
        left.Follow(_OnName);
        middle.Follow(_OnBetName);
        _OnCount.To(middle, static (m, tickets) => m.Text += $"  🎟️ {tickets}");
        _OnAmount.To(middle, static (m, amount) => m.Text += $" · 🪙 {amount:N0}");
        right.Follow(_OnStartTime, static start => UTC.GetDate(start, $"{{0:{Wording.Of("monthAndDay")}}}"));
        _OnEndTime.To(right, (r, end) =>
            r.Text += $"   {(_shown.Win > 0 ? $"🪙 {_shown.Win:N0}" : UTC.GetRemainTime(end) > 0 ? "…" : "–")}"
        );
    }
}

/// <summary>One of the best wins, its day, and the way to whose it was.</summary>
public sealed class GamblingLeaderboardBigWinItem : GamblingPlayerRow
{
    public readonly StringEvent _OnSeqNo = new(),
        _OnTitle = new();

    public readonly DoubleEvent _OnWin = new();

    public readonly LongEvent _OnAwardTime = new();

    public override void SetIndex(int index)
    {
        var one = Proxy.GetLeaderboardBigWinData[index];
        Uid = one.Uid;
        _OnSeqNo.Raise(one.SeqNo);
        _OnTitle.Raise(one.Title);
        _OnNickName.Raise(one.NickName);
        _OnWin.Raise(one.Win);
        _OnAwardTime.Raise(one.AwardTime);
    }

    protected override void Show(Label left, Label middle, Label right)
    {
        base.Show(left, middle, right);
        left.Follow(_OnSeqNo, static place => $"{place}.  ");
        middle.Follow(_OnTitle);
        right.Follow(_OnWin, static chips => $"🪙 {chips:N0}");
        _OnAwardTime.To(right, static (r, time) => r.Text = $"{UTC.GetDate(time, $"{{0:{Wording.Of("monthAndDay")}}}")}   {r.Text}");
    }
}

/// <summary>One who has bet on an answer, and how much.</summary>
public sealed class GamblingLeaderboardBetItem : GamblingPlayerRow
{
    public readonly StringEvent _OnRank = new();

    public readonly IntEvent _OnCount = new();

    public readonly DoubleEvent _OnAmount = new();

    public override void SetIndex(int index) => SetData(Proxy.GetLeaderboardBetData[index]);

    public void SetData(GamblingProxy.LeaderboardBet one)
    {
        Uid = one.Uid;
        _OnRank.Raise(one.Rank);
        _OnNickName.Raise(one.NickName);
        _OnCount.Raise(one.Count);
        _OnAmount.Raise(one.Amount);
    }

    protected override void Show(Label left, Label middle, Label right)
    {
        base.Show(left, middle, right);
        left.Follow(_OnRank, static place => $"{place}.  ");
        middle.Follow(_OnCount, static count => $"🎟️ {count}");
        right.Follow(_OnAmount, static amount => $"{amount:N0}");
    }
}
