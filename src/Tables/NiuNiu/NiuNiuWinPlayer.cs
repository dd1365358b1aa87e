namespace BetGameModule;

/// <summary>The dealer takes from the weaker hands and pays the stronger ones.</summary>
public sealed class NiuNiuWinPlayer : ShowStep
{
    const int Paid = 1,
        Pays = 2;

    const double FlyTime = 0.5,
        _LoseToWinDelayTime = 0.15,
        _ChipFinDelayTime = 0.2;

    public readonly SceneEvent<int, double, bool> _WinInfoEvent = new();
    public readonly SceneEvent _OnBackEvent = new(),
        _OnGiveEvent = new();

    /// <summary>1 when the player has won; who only watches is glad when the dealer loses.</summary>
    public readonly IntEvent _OnShowEvent = new();

    public readonly NiuNiuGameResponseEvent _OnStop = new();

    public required TableParts Parts { get; init; }

    public void Play(NiuNiuGameResponse response) => Show.Start(Pay(response));

    /// <summary>The player has seen what the round brought.</summary>
    public static void PrizeGameReady() => BetGameSocketIOProxy.Instance.SendDataSocketIOKey("ready");

    IEnumerator<Wait> Pay(NiuNiuGameResponse response)
    {
        var prizes = response._PlayersPrizeInfo;
        Parts.Tips.ClearAllPlayerAllTips();
        Parts.Bets.SelfTipsLayout.Clear();
        if (Fly(prizes, Pays))
        {
            _OnBackEvent.Raise();
            yield return Wait.Seconds(FlyTime + _LoseToWinDelayTime);
        }

        if (Fly(prizes, Paid))
        {
            _OnGiveEvent.Raise();
            yield return Wait.Seconds(FlyTime + _ChipFinDelayTime);
        }

        for (var seat = 0; seat < prizes.Count; seat++)
        {
            if (prizes[seat].total_win == 0)
                continue;
            _WinInfoEvent.Raise(seat, prizes[seat].total_win, prizes[seat].total_win > 0);
            if (prizes[seat].total_win > 0)
                Seats.ChangePlayerStatusWin(seat + 1);
        }

        if (response._BankerWin != 0)
            _WinInfoEvent.Raise(NiuNiuGameProbability.bankerToDealDataNum, response._BankerWin, response._BankerWin > 0);
        var own = prizes.ElementAtOrDefault(NiuNiuGroupCardProcessor.SelfSeatIndex)?.total_win ?? 0;
        if (own != 0)
            BetGameSelfProxy.Instance.SetPlayerTotalWin(own);
        var isWin = BetGameSelfProxy.Instance.PlayerTotalBet > 0 ? own > 0 : response._BankerWin < 1;
        _OnShowEvent.Raise(isWin ? 1 : 0);
        NiuNiuAudioPlayer.Instance.PlayNiuNiuAudio(isWin ? 1 : 0);
        _OnStop.Raise(response);
    }

    bool Fly(List<NiuNiuPrizeInfo> prizes, int type)
    {
        var any = false;
        for (var i = 0; i < prizes.Count; i++)
        {
            if (prizes[i].type != type || Seats.GetBetGamePlayerItemByNumber(i + 1) is not { } seat)
                continue;
            any = true;
            var (from, to) = type == Pays ? (seat.Owner, Parts.Dealer) : (Parts.Dealer, seat.Owner);
            Parts.Flights.Fly(from, to, Math.Abs(prizes[i].total_win), FlyTime);
        }

        if (any)
            Parts.Sounds.PlayCustomizedAudio("chips");
        return any;
    }
}
