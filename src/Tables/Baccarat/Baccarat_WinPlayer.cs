using static Zelk.Sheets.BaccaratSheet;

namespace BetGameModule;

/// <summary>
/// Pays on the cloth, first the pairs and then the hands: lost stakes go to the dealer, wins come from him, and
/// everybody draws in what is his.
/// </summary>
public sealed class Baccarat_WinPlayer : ShowStep
{
    const double FlyTime = 0.45, _ToLoseTime = 0.3, _LoseToWinTime = 0.15, _ToWinTime = 0.35, _ToStopDelayTime = 0.5;

    public readonly SceneEvent _OnInit = new();
    public readonly BaccaratResponseEvent _OnPairStop = new(), _OnLoseStop = new(), _OnWinStop = new();

    public required TableParts Parts { get; init; }

    /// <summary>The result has been called.</summary>
    public bool IsAudio { get; set; }

    static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    public void PairPlay(Baccarat_GameResponse response)
    {
        Show.Stop();
        Own.SetPlayerTotalWin(0);
        if (Table.Status == TableStatus.show) Show.Start(PayPairs(response));
    }

    public void ScorePlay(Baccarat_GameResponse response)
    {
        Show.Stop();
        IsAudio = false;
        if (Table.Status == TableStatus.show) Show.Start(PayHands(response));
    }

    public void OnInit() => _OnInit.Raise();

    public void SetWinBetButton(bool check)
    {
        foreach (var spot in Parts.Spots) spot.IsWinner = check;
    }

    public void ShakeLightBetButton(string key) => Parts.Spots[int.Parse(key)].IsWinner = true;

    protected override void Pause()
    {
        base.Pause();
        SetWinBetButton(false);
    }

    protected override void Resume() => OnInit();

    IEnumerator<Wait> PayPairs(Baccarat_GameResponse response)
    {
        foreach (var place in response._PairWinPosition) ShakeLightBetButton($"{place}");
        yield return Wait.For(Settle(response, response._PairLosePosition, response._PairWinPosition));
        SetWinBetButton(false);
        _OnPairStop.Raise(response);
    }

    IEnumerator<Wait> PayHands(Baccarat_GameResponse response)
    {
        var (player, banker) = (response._player_Point, response._banker_Point);
        var key = player > banker ? Player : player < banker ? Banker : Tie;
        Baccarat_AudioPlayer.Instance.PlayWinAudio($"{key}");
        yield return Reach(() => IsAudio);
        ShakeLightBetButton($"{key}");
        if (key != Tie) Baccarat_UIController.Instance.WinIcon(key == Player ? "Player" : "Banker");
        Baccarat_PokerController.Instance.ShowWinner("Normal");
        yield return Wait.For(Settle(response, response._LosePosition, response._WinPosition));
        SetWinBetButton(false);
        yield return Wait.Seconds(_ToStopDelayTime);
        _OnWinStop.Raise(response);
    }

    IEnumerator<Wait> Settle(Baccarat_GameResponse response, List<int> lost, List<int> won)
    {
        yield return Wait.Seconds(_ToLoseTime);
        var stakes = Stakes().ToArray();
        (BetGamePlayerItem Seat, BetGameTipsItem Stake)[] gone =
            [.. stakes.Where(stake => lost.Contains(stake.Stake.TipsIndex))];
        foreach (var (_, stake) in gone) Take(stake, Parts.Dealer);
        if (gone.Length > 0)
        {
            Parts.Sounds.PlayCustomizedAudio("chips");
            yield return Wait.Seconds(FlyTime + _LoseToWinTime);
        }

        _OnLoseStop.Raise(response);
        var isPaid = false;
        foreach (var (seat, stake) in stakes)
        {
            var (place, prize) = (stake.TipsIndex, response.PrizeOf(seat.Number));
            if (!won.Contains(place) || prize.At(place) <= 0 || prize.hitflag.ElementAtOrDefault(place) == 0) continue;
            isPaid = true;
            Parts.Flights.Fly(Parts.Dealer, stake.Owner, prize.At(place) - stake.ShowValue, FlyTime,
                () => stake.SetValue(prize.At(place)));
            Seats.ChangePlayerStatusWin(seat.Number);
        }

        if (isPaid)
        {
            Parts.Sounds.PlayCustomizedAudio("win");
            yield return Wait.Seconds(FlyTime + _ToWinTime);
        }

        var own = won.Sum(place => response.PrizeOf(Own.GetSelfPlayerData()?.Number ?? -1).At(place));
        (BetGamePlayerItem Seat, BetGameTipsItem Stake)[] kept =
            [.. stakes.Where(stake => won.Contains(stake.Stake.TipsIndex))];
        foreach (var (seat, stake) in kept) Take(stake, seat.Owner);
        if (kept.Length > 0) yield return Wait.Seconds(FlyTime);
        if (own <= 0) yield break;
        Own.AddPlayerTotalWin(own);
        this.Rise(Seats.GetSelfBetGamePlayerItem()!.Owner, $"+{own:N0}");
    }

    /// <summary>All that lies on the cloth, and whose it is.</summary>
    IEnumerable<(BetGamePlayerItem Seat, BetGameTipsItem Stake)> Stakes() =>
        from layout in Parts.Tips._PlayerTipsLayout.Prepend(Parts.Bets.SelfTipsLayout)
        let seat = Seats.GetBetGamePlayerItem(layout.SeatIndex)
        where seat is { HasPerson: true }
        from stake in layout.BetGameTipsItems
        where stake.ShowValue > 0
        select (seat, stake);

    void Take(BetGameTipsItem stake, SceneObject to)
    {
        Parts.Flights.Fly(stake.Owner, to, stake.ShowValue, FlyTime);
        stake.SetValue(0);
    }
}
