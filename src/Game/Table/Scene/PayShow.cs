namespace BetGameModule;

/// <summary>
/// Pays on the cloth: lost stakes go to the dealer, wins come from him, and everybody draws in what is his. A game's
/// show derives from it.
/// </summary>
public abstract class PayShow : ShowStep
{
    protected const double _ToLoseTime = 0.3,
        _LoseToWinTime = 0.15,
        _BetChipFlyLoseTime = 0.45,
        _BetChipFlyWinTime = 0.45;

    /// <summary>Lost stakes begin to fly, then the wins, and at last both go to whom they belong.</summary>
    public readonly SceneEvent _OnLoseChipFlyAudio = new(),
        _OnChipFlyAudio = new(),
        _OnWinFlyStart = new();

    public required TableParts Parts { get; init; }

    /// <summary>The player himself comes first.</summary>
    public SeatStakes[] _TipsData =>
        field ??= [
            .. Parts
                .Tips._PlayerTipsLayout.Prepend(Parts.Bets.SelfTipsLayout)
                .Select(stakes => new SeatStakes
                {
                    BetTipsLayout = stakes,
                    WinTipsLayout = Parts.Seats.Owner.Get<BetGameSeatOrder>()!.LayoutOf(stakes.SeatIndex)!.Layout,
                    LoseTipsLayout = Parts.Dealer,
                }),
        ];

    protected static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    /// <summary>What flies is above the cards.</summary>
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

    /// <summary>All stakes lie on their places again.</summary>
    public void ResetPosition()
    {
        ClothLayer = null;
        foreach (var seat in _TipsData)
            seat.ResetPosition();
    }

    public static void ResetFlyObjDespawnGameObject(List<BetGameTipsItem> winTips)
    {
        foreach (var tip in winTips)
            tip.Owner.Despawn();
        winTips.Clear();
    }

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

    /// <summary>The stakes on those places go to whom they belong now.</summary>
    protected IEnumerator<Wait> BetFlyProcess(IReadOnlyCollection<int> positions, bool isWin)
    {
        (BetGameTipsItem Tip, SceneObject Goal)[] flying = [.. _TipsData.SelectMany(seat => seat.Lift(positions, isWin))];
        if (flying.Length == 0)
            yield break;
        (isWin ? _OnWinFlyStart : _OnLoseChipFlyAudio).Raise();
        if (!isWin)
            Parts.Sounds.PlayCustomizedAudio("chips");
        ClothLayer = ChipFlights.Layer;
        yield return Wait.For(
            Flight.Move(
                [.. flying.Select(static one => (one.Tip.Owner, one.Goal))],
                isWin ? _BetChipFlyWinTime : _BetChipFlyLoseTime,
                ChipFlights.Arc
            )
        );
        foreach (var (tip, _) in flying)
            tip.SetValue(0);
        ResetPosition();
        if (!isWin)
            yield return Wait.Seconds(_LoseToWinTime);
    }

    protected IEnumerator<Wait> Fly(List<BetGameTipsItem> winTips, List<SceneObject> targets, Vector3 beside = default) =>
        Flight.Move([.. winTips.Select(static tip => tip.Owner).Zip(targets)], _BetChipFlyWinTime, ChipFlights.Arc, beside);

    /// <summary>Where the player sits to whom that belongs.</summary>
    protected SceneObject PlaceOf(BetGameTipsItem winTip) =>
        Array.Find(_TipsData, seat => seat.SeatIndex == winTip.TipsIndex)!.WinTipsLayout;

    /// <summary>What the player himself has won on those places.</summary>
    protected static double OwnWin(IEnumerable<int> places, TablePrize[] prizes) =>
        places.Sum(prizes.ElementAtOrDefault(Own.GetSelfPlayerData()?.Number ?? -1).At);

    protected static void TellOwn(double sum)
    {
        if (sum <= 0)
            return;
        // Where this show is late, the end of the round has told all that he has won already.
        if (Table.Status != TableStatus.celebrate)
            Own.AddPlayerTotalWin(sum);
        Seats.GetSelfBetGamePlayerItem()!.Owner.Rise($"+{sum:N0}");
    }

    /// <summary>What others have won is only chips that move.</summary>
    protected void PlayPayout(bool isOwn) => Parts.Sounds.PlayCustomizedAudio(isOwn ? "win" : "chips");
}
