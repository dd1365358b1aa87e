namespace BetGameModule;

/// <summary>
/// Pays on the cloth: lost stakes go to the dealer, wins come from him, and everybody draws in what is his. A game's
/// show derives from it.
/// </summary>
public abstract class PayShow : StakeShow
{
    /// <summary>Seconds until lost stakes fly.</summary>
    public double _ToLoseTime = 0.3;

    protected PayShow() => _LoseToWinTime = 0.15;

    public required TableParts Parts { get; init; }

    protected override float Arc => ChipFlights.Arc;

    protected static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    int? ClothLayer
    {
        set => Parts.Bets.SelfTipsLayout.Layout!.Get<Group>()!.Layer = value;
    }

    /// <summary>What would still arrive would lie on the cloth of the next round.</summary>
    public override void StopCoro()
    {
        if (!Show.IsRunning)
            return;
        base.StopCoro();
        StopRoutines();
        EffectStop();
        ResetPosition();
        Unlight();
    }

    /// <summary>No chips are on their way any more.</summary>
    public void EffectStop() => Parts.Flights.Clear();

    public override void ResetPosition()
    {
        ClothLayer = null;
        base.ResetPosition();
    }

    /// <summary>The next snapshot knows what everybody has won.</summary>
    protected override void Pause() => StopCoro();

    protected override void Created()
    {
        base.Created();
        foreach (var flight in (SceneEvent[])[_OnLoseChipFlyAudio, _OnWinFlyStart])
            flight.To(Parts.Sounds, static s => s.PlayCustomizedAudio("chips"));
    }

    protected override void LiftStakes() => ClothLayer = ChipFlights.Layer;

    protected override SeatStakes[] FindStakes() =>
        [
            .. Parts
                .Tips._PlayerTipsLayout.Prepend(Parts.Bets.SelfTipsLayout)
                .Select(stakes => new SeatStakes
                {
                    BetTipsLayout = stakes,
                    WinTipsLayout = Parts.Seats.Owner.Get<BetGameSeatOrder>()!.LayoutOf(stakes.SeatIndex)!.Layout,
                    LoseTipsLayout = Parts.Dealer,
                }),
        ];

    protected void Unlight()
    {
        Parts.Bets.StopShineTips();
        foreach (var spot in Parts.Spots)
            if (spot.IsWinner)
                spot.IsWinner = false;
    }

    /// <summary>All that somebody has won, with the stake that it was won by.</summary>
    /// <param name="prizes">By the numbers of the seats.</param>
    protected IEnumerable<(SeatStakes Seat, BetGameTipsItem Stake, double Win)> Won(TablePrize[] prizes) =>
        from seat in _TipsData
        let person = Seats.GetBetGamePlayerItem(seat.SeatIndex)
        where person is { HasPerson: true }
        let prize = prizes.ElementAtOrDefault(person.Number)
        from stake in seat.BetGameTipsItems
        where stake.ShowValue > 0 && prize.At(stake.TipsIndex) > 0 && prize.IsHit(stake.TipsIndex)
        select (seat, stake, prize.At(stake.TipsIndex));

    /// <summary>Chips that the house pays, written and as large as the stake.</summary>
    protected BetGameTipsItem Pay(SeatStakes seat, BetGameTipsItem stake, SceneObject from, double amount)
    {
        var tip = Parts.Flights.Take(from.Position, amount, stake);
        tip.Owner.LocalScale = stake.Owner.LocalScale;
        tip.TipsIndex = seat.SeatIndex;
        return tip;
    }

    protected void MarkWinners(IEnumerable<BetGameTipsItem> winTips)
    {
        foreach (var place in winTips.Select(static tip => tip.TipsIndex).Distinct())
            if (Seats.GetBetGamePlayerItem(place) is { } seat)
                Seats.ChangePlayerStatusWin(seat.Number);
    }

    /// <summary>What the player himself has won on those places.</summary>
    protected static double OwnWin(IEnumerable<int> places, TablePrize[] prizes) =>
        places.Sum(prizes.ElementAtOrDefault(Own.GetSelfPlayerData()?.Number ?? -1).At);

    /// <summary>Where this show is late, the end of the round has told all that he has won already.</summary>
    protected static void AddOwn(double sum)
    {
        if (sum > 0 && Table.Status != TableStatus.celebrate)
            Own.AddPlayerTotalWin(sum);
    }

    /// <summary>It has come to his seat.</summary>
    protected static void TellOwn(double sum)
    {
        if (sum > 0)
            Seats.GetSelfBetGamePlayerItem()!.Owner.Rise($"+{sum:N0}");
    }

    /// <summary>What others have won is only chips that move.</summary>
    protected void PlayPayout(bool isOwn) => Parts.Sounds.PlayCustomizedAudio(isOwn ? "win" : "chips");
}
