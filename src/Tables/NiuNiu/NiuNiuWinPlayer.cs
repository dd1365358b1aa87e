namespace BetGameModule;

/// <summary>The dealer takes from the weaker hands and pays the stronger ones.</summary>
public sealed class NiuNiuWinPlayer : ShowStep
{
    const int Paid = 1,
        Pays = 2,
        Settled = 3;

    const double FlyTime = 0.5;

    /// <summary>Seconds after the dealer has collected, and after he has paid.</summary>
    public double _LoseToWinDelayTime,
        _ChipFinDelayTime;

    public readonly SceneEvent<int, double, bool> _WinInfoEvent = new();

    /// <summary>The dealer begins to collect, and to pay.</summary>
    public readonly SceneEvent _OnBackEvent = new(),
        _OnGiveEvent = new();

    /// <summary>1 when the player has won; who only watches is glad when the dealer loses.</summary>
    public readonly IntEvent _OnShowEvent = new();

    public readonly NiuNiuGameResponseEvent _OnStop = new();

    int _flying;

    public required TableParts Parts { get; init; }

    /// <summary>The dealer has all that was lost.</summary>
    public bool IsDealerBackFin { get; set; }

    /// <summary>What everybody has won or lost is seen.</summary>
    public bool HasTold { get; private set; }

    /// <summary>The player has read how the round has ended.</summary>
    public bool IsDealerShowFin { get; set; }

    public void Play(NiuNiuGameResponse? response)
    {
        if (response is not null)
            Show.Start(Pay(response));
    }

    /// <summary>No chips are on their way any more.</summary>
    public void Init()
    {
        Parts.Flights.Clear();
        _flying = 0;
    }

    /// <summary>The player has seen what the round brought.</summary>
    public static void PrizeGameReady()
    {
        // Said while bets are taken, it would end them.
        if (Table.Status == TableStatus.prize)
            BetGameSocketIOProxy.Instance.SendDataSocketIOKey("ready");
    }

    protected override void Pause()
    {
        StopCoro();
        Init();
    }

    IEnumerator<Wait> Pay(NiuNiuGameResponse response)
    {
        Init();
        IsDealerBackFin = IsDealerShowFin = HasTold = false;
        var prizes = response._PlayersPrizeInfo;
        Parts.Tips.ClearAllPlayerAllTips();
        Parts.Bets.SelfTipsLayout.Clear();
        var collects = prizes.Exists(static prize => prize.type < Settled);
        if (collects)
        {
            _OnBackEvent.Raise();
            Fly(prizes, Pays);
            yield return Reach(() => _flying == 0);
            yield return Wait.Seconds(_LoseToWinDelayTime);
        }

        if (prizes.Exists(static prize => prize.type == Paid))
        {
            _OnGiveEvent.Raise();
            Fly(prizes, Paid);
            yield return Reach(() => _flying == 0);
            yield return Wait.Seconds(_ChipFinDelayTime);
        }

        if (collects)
            yield return Reach(() => IsDealerBackFin);
        for (var seat = 0; seat < prizes.Count; seat++)
        {
            if (prizes[seat].total_win == 0)
                continue;
            _WinInfoEvent.Raise(seat, prizes[seat].total_win, prizes[seat].total_win > 0);
            if (prizes[seat].total_win > 0)
                Seats.ChangePlayerStatusWin(seat + 1);
        }

        if (response._BankerWin != 0)
            _WinInfoEvent.Raise(NiuNiuSeatInfoControl.Dealer, response._BankerWin, response._BankerWin > 0);
        var own = prizes.ElementAtOrDefault(NiuNiuGroupCardProcessor.SelfSeatIndex)?.total_win ?? 0;
        if (own != 0)
            BetGameSelfProxy.Instance.SetPlayerTotalWin(own);
        var isWin = BetGameSelfProxy.Instance.PlayerTotalBet > 0 ? own > 0 : response._BankerWin < 1;
        HasTold = true;
        _OnShowEvent.Raise(isWin ? 1 : 0);
        NiuNiuAudioPlayer.Instance.PlayNiuNiuAudio(isWin ? 1 : 0);
        yield return Reach(() => IsDealerShowFin);
        _OnStop.Raise(response);
    }

    void Fly(List<NiuNiuPrizeInfo> prizes, int type)
    {
        for (var i = 0; i < prizes.Count; i++)
        {
            if (prizes[i].type != type || Seats.GetBetGamePlayerItemByNumber(i + 1) is not { } seat)
                continue;
            _flying++;
            var (from, to) = type == Pays ? (seat.Owner, Parts.Dealer) : (Parts.Dealer, seat.Owner);
            Parts.Flights.Fly(from, to, Math.Abs(prizes[i].total_win), FlyTime, () => _flying--);
        }

        if (_flying > 0)
            Parts.Sounds.PlayCustomizedAudio("chips");
    }
}
