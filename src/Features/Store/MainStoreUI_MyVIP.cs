/// <summary>A week's VIP points, by where they came from.</summary>
public readonly record struct VipDetailData(int Buy, int Event, int Bet, long Date, bool IsLast);

/// <summary>What the player has bet on his way to the next point.</summary>
public readonly record struct VipBetInfo(double VipBetGold, double VipBetGoldTreshold, double VipBetGoldSubtraction);

public readonly record struct VipBarConfig(int Vip, int MinExp);

/// <param name="UseVipMonth">The player has a month card.</param>
/// <param name="VipDetailDatas">The current week first.</param>
public readonly record struct MyVipDetail(
    bool UseVipMonth,
    int Total,
    VipDetailData[] VipDetailDatas,
    VipBetInfo VipBetInfo,
    VipBarConfig[] VipBarConfigs
);

public class MyVipDetailEvent : SceneEvent<MyVipDetail>;

public class VipDetailDataEvent : SceneEvent<VipDetailData>;

/// <summary>How the player's VIP points came together, week by week.</summary>
public sealed class MainStoreUI_MyVIP : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    /// <summary>With a month card there are always as many earlier weeks, also empty ones.</summary>
    public int FixedWeeks { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>With a month card all levels are shown on one bar.</summary>
    public readonly SceneEvent _OnOriginalLayout = new(),
        _OnNewLayout = new();

    public readonly VipDetailDataEvent _ThisWeek = new();
    public readonly MyVipDetailEvent _OnBetVipInfo = new(),
        _OnVipBar = new();

    /// <summary>With the weeks before this one.</summary>
    public readonly SceneEvent<VipDetailData[]> OnWeeks = new();

    Ask Detail =>
        field ??= new(_RpcRequester, "/api/vip/detail", "GET")
        {
            Refusing = Refusing.InPassing,
            IsRenewed = true,
            Sign = LoadingWaitPanel,
        };

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        Detail.Send(answered: Take, refused: static _ => Debug.LogError("vip/detail Get Error!"));
    }

    public void ClosePanel()
    {
        DespawnObject();
        StopGetMyVIPList();
        _ClosePanel.Raise();
    }

    /// <summary>An answer that is still on its way comes too late.</summary>
    public void StopGetMyVIPList() => Detail.Forget();

    /// <summary>Takes the weeks away.</summary>
    public void DespawnObject() => OnWeeks.Raise([]);

    /// <summary>For developers: a player with many points, and eight weeks of them.</summary>
    public void Test()
    {
        PlayerProxy.Instance.VipExp = 200_000;
        OnWeeks.Raise([.. Enumerable.Range(1, 8).Select(SampleItem_MyVIPItem.AddFake)]);
    }

    void Take(Dictionary<string, object?> reply)
    {
        var (bet, hasCard) = (reply.Map("vipBetInfo"), reply.Flag("useVipMonth"));
        var detail = new MyVipDetail(
            hasCard,
            reply.Whole("total"),
            [
                .. reply
                    .Maps("data")
                    .Select(static week => new VipDetailData(
                        week.Whole("buy"),
                        week.Whole("event"),
                        week.Whole("bet"),
                        week.Long("date"),
                        week.Flag("isLast")
                    )),
            ],
            new(bet.Number("vipBetGold"), bet.Number("vipBetGoldTreshold"), bet.Number("vipBetGoldSubtraction")),
            hasCard ? [.. reply.Maps("vipBarConfig").Select(static level => new VipBarConfig(level.Int("vip"), level.Int("minExp")))] : []
        );
        PlayerProxy.Instance.VipExp = detail.Total;
        if (detail.VipDetailDatas is [var now, ..])
            _ThisWeek.Raise(now);
        _OnBetVipInfo.Raise(detail);
        if (hasCard)
            _OnVipBar.Raise(detail);
        (hasCard ? _OnNewLayout : _OnOriginalLayout).Raise();
        var earlier = detail.VipDetailDatas.Skip(1);
        OnWeeks.Raise([.. hasCard ? earlier.Concat(new VipDetailData[FixedWeeks]).Take(FixedWeeks) : earlier]);
    }
}

/// <summary>A row of it: one week. What was 0 is not told.</summary>
public sealed class SampleItem_MyVIPItem : Component
{
    public readonly StringEvent _indexEvent = new(),
        _dateEvent = new();
    public readonly IntEvent _buyEvent = new(),
        _eventVipEvent = new(),
        _betEvent = new(),
        _TotalEvent = new();

    /// <summary>These points will not count for much longer.</summary>
    public readonly SceneEvent _OnClear = new(),
        _timeLimitEvent = new();

    public string _dateFormat = "{0:yyyy/MM/dd}";

    /// <summary>How many weeks ago it was.</summary>
    public int Index
    {
        set => _indexEvent.Raise($"{value}");
    }

    /// <summary>For developers: a week that never was.</summary>
    public static VipDetailData AddFake(int week) => new(week * 100, week * 10, week, 0, week == 8);

    public void IsLimitDate() => _timeLimitEvent.Raise();

    public void SetMyVip(VipDetailData data)
    {
        _OnClear.Raise();
        _dateEvent.Raise(data.Date < 1 ? "" : UTC.GetDate(data.Date, _dateFormat));
        foreach (
            var (told, points) in (ReadOnlySpan<(IntEvent, int)>)
                [
                    (_buyEvent, data.Buy),
                    (_eventVipEvent, data.Event),
                    (_betEvent, data.Bet),
                    (_TotalEvent, data.Buy + data.Event + data.Bet),
                ]
        )
            if (points > 0)
                told.Raise(points);
        if (data.IsLast)
            IsLimitDate();
    }
}

/// <summary>The week that is under way, and what betting can still bring.</summary>
public sealed class ThisWeekVip : Component
{
    /// <summary>The most points that betting brings in a week.</summary>
    public int _maxBetCount = 500;

    /// <summary>Betting has brought all that it can; the player has paid before, or not.</summary>
    public readonly SceneEvent _maxBetEvent = new(),
        _haveVIP = new(),
        _noVIP = new();

    public readonly StringEvent _weeklyDate = new(),
        _OnVipBetTipEvent = new(),
        _OnRemainingEvent = new();
    public readonly IntEvent _totleBet = new(),
        _buyEvent = new(),
        _eventVipEvent = new(),
        _betEvent = new(),
        _TotalEvent = new(),
        _OnProgressBarEvent = new(),
        _OnCurVipBetEvent = new();

    public bool IsMost { get; private set; }

    public void SetThisWeekVip(VipDetailData data)
    {
        IsMost = data.Bet >= _maxBetCount;
        if (data.Date > 0)
            _weeklyDate.Raise(Wording.Of("060281"));
        (PlayerProxy.Instance.isPaid ? _haveVIP : _noVIP).Raise();
        if (IsMost)
            _maxBetEvent.Raise();
        _totleBet.Raise(_maxBetCount);
        _buyEvent.Raise(data.Buy);
        _eventVipEvent.Raise(data.Event);
        _betEvent.Raise(Math.Min(data.Bet, _maxBetCount));
    }

    public void SetVipBetInfo(MyVipDetail detail)
    {
        _OnVipBetTipEvent.Raise(Wording.Format("060322", detail.VipBetInfo.VipBetGoldTreshold));
        _OnRemainingEvent.Raise(Wording.Format("06029", detail.VipBetInfo.VipBetGoldSubtraction));
        _OnProgressBarEvent.Raise((int)detail.VipBetInfo.VipBetGoldTreshold);
        _OnCurVipBetEvent.Raise((int)detail.VipBetInfo.VipBetGold);
        _TotalEvent.Raise(detail.Total);
    }
}

/// <summary>All levels on one bar, a piece for each.</summary>
public sealed class VipBarView : Component
{
    public required ProgressBarManager[] _progressBarManagers { get; init; }

    public void SetVipBar(MyVipDetail detail)
    {
        VipBarConfig[] levels = [.. detail.VipBarConfigs.OrderBy(static level => level.Vip)];
        var left = detail.Total;
        foreach (var ((from, to), bar) in levels.Zip(levels.Skip(1)).Zip(_progressBarManagers))
        {
            bar.MaxValue = to.MinExp - from.MinExp;
            bar.ProgressBarPercentProcessing(left);
            left -= (int)bar.MaxValue;
        }
    }
}
