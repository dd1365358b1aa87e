namespace BetGameModule;

/// <summary>
/// Pays on the cloth: lost stakes go to the dealer, wins come from him, and everybody draws in what is his. A game's
/// show derives from it.
/// </summary>
public abstract class PayShow : ShowStep
{
    const double FlyTime = 0.45,
        _ToLoseTime = 0.3,
        _LoseToWinTime = 0.15,
        _ToWinTime = 0.35;

    /// <summary>Lost stakes begin to fly, then the wins, and at last both go to whom they belong.</summary>
    public readonly SceneEvent _OnLoseChipFlyAudio = new(),
        _OnChipFlyAudio = new(),
        _OnWinFlyStart = new();

    public required TableParts Parts { get; init; }

    protected static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    /// <summary>Lights every place up, or none.</summary>
    public void SetWinBetButton(bool check)
    {
        if (check)
            Light(Enumerable.Range(0, Parts.Spots.Length));
        else
            Unlight();
    }

    /// <summary>No chips are on their way any more.</summary>
    public void EffectStop() => Parts.Flights.Clear();

    protected void Light(IEnumerable<int> places)
    {
        foreach (var place in places)
            Parts.Spots[place].IsWinner = true;
    }

    protected void Unlight()
    {
        Parts.Bets.StopShineTips();
        foreach (var spot in Parts.Spots)
            if (spot.IsWinner)
                spot.IsWinner = false;
    }

    protected override void Pause()
    {
        base.Pause();
        // What would still arrive would lie on the cloth of the next round.
        EffectStop();
        Unlight();
    }

    /// <param name="lost">Places whose stakes are gone; those of <paramref name="won"/> go back, with what they have
    /// won.</param>
    /// <param name="prizes">By the numbers of the seats.</param>
    protected IEnumerator<Wait> Settle(
        IReadOnlyCollection<int> lost,
        IReadOnlyCollection<int> won,
        TablePrize[] prizes,
        Action? lostAreGone = null
    )
    {
        yield return Wait.Seconds(_ToLoseTime);
        var stakes = Stakes().ToArray();
        (BetGamePlayerItem Seat, BetGameTipsItem Stake)[] gone = [.. stakes.Where(stake => lost.Contains(stake.Stake.TipsIndex))];
        foreach (var (_, stake) in gone)
            Take(stake, Parts.Dealer);
        if (gone.Length > 0)
        {
            _OnLoseChipFlyAudio.Raise();
            Parts.Sounds.PlayCustomizedAudio("chips");
            yield return Wait.Seconds(FlyTime + _LoseToWinTime);
        }

        lostAreGone?.Invoke();
        var isPaid = false;
        foreach (var (seat, stake) in stakes)
        {
            var (place, prize) = (stake.TipsIndex, prizes.ElementAtOrDefault(seat.Number));
            if (!won.Contains(place) || prize.At(place) <= 0 || !prize.IsHit(place))
                continue;
            isPaid = true;
            Parts.Flights.Fly(
                Parts.Dealer,
                stake.Owner,
                prize.At(place) - stake.ShowValue,
                FlyTime,
                () => stake.SetValue(prize.At(place)),
                written: stake
            );
            Seats.ChangePlayerStatusWin(seat.Number);
        }

        if (isPaid)
        {
            _OnChipFlyAudio.Raise();
            // What others have won is only chips that move.
            Parts.Sounds.PlayCustomizedAudio(WonByOwn() > 0 ? "win" : "chips");
            yield return Wait.Seconds(FlyTime + _ToWinTime);
        }

        (BetGamePlayerItem Seat, BetGameTipsItem Stake)[] kept = [.. stakes.Where(stake => won.Contains(stake.Stake.TipsIndex))];
        foreach (var (seat, stake) in kept)
            Take(stake, seat.Owner, isWritten: true);
        if (kept.Length > 0)
        {
            _OnWinFlyStart.Raise();
            yield return Wait.Seconds(FlyTime);
        }

        if (WonByOwn() is not (> 0 and var sum))
            yield break;
        // Where this show is late, the end of the round has told all that he has won already.
        if (Table.Status != TableStatus.celebrate)
            Own.AddPlayerTotalWin(sum);
        Seats.GetSelfBetGamePlayerItem()!.Owner.Rise($"+{sum:N0}");

        double WonByOwn() => won.Sum(prizes.ElementAtOrDefault(Own.GetSelfPlayerData()?.Number ?? -1).At);
    }

    /// <summary>All that lies on the cloth, and whose it is.</summary>
    IEnumerable<(BetGamePlayerItem Seat, BetGameTipsItem Stake)> Stakes() =>
        from layout in Parts.Tips._PlayerTipsLayout.Prepend(Parts.Bets.SelfTipsLayout)
        let seat = Seats.GetBetGamePlayerItem(layout.SeatIndex)
        where seat is { HasPerson: true }
        from stake in layout.BetGameTipsItems
        where stake.ShowValue > 0
        select (seat, stake);

    void Take(BetGameTipsItem stake, SceneObject to, bool isWritten = false)
    {
        Parts.Flights.Fly(stake.Owner, to, stake.ShowValue, FlyTime, written: isWritten ? stake : null);
        stake.SetValue(0);
    }
}
