namespace BetGameModule;

/// <summary>
/// The cards on the table, and how they are turned: by who bets most on a hand, in his own time, or by themselves.
/// </summary>
public sealed class Baccarat_PokerController : MonoSingleton<Baccarat_PokerController>
{
    readonly record struct BaccaratOtherCardInfo(int index, int processTime);

    const double _CardWaitTime = 0.1,
        _CardProcessWaitTime = 0.5,
        FlyTime = 0.4;

    /// <summary>So long others may take; then the cards open by themselves.</summary>
    public double _WaitOtherPlayerSecond = 8.5;

    public float _BoostInitTime,
        _BoostMagnification = 1.6f;

    /// <summary>The cards of that hand lie open, after the player himself has squeezed them.</summary>
    public readonly BaccaratResponseEvent _PlayerEnd = new();

    public readonly SceneEvent _OnInit = new(),
        _BankerEnd = new(),
        _PlayerOutEnd = new(),
        _BankerOutEnd = new(),
        _StopShowCard = new(),
        _StopShowPlayerOutCard = new(),
        _StopShowBankerOutCard = new();

    readonly RoutineSlot _squeeze;
    readonly List<BaccaratOtherCardInfo> beforeSecondList = [];
    readonly HashSet<int> otherOpenCardIndexList = [];

    public Baccarat_PokerController() => _squeeze = new RoutineSlot(this);

    public Baccarat_PokerRankParameter _PokerRankParameter { get; } = new();

    public required Baccarat_PokerItem[] ShowPokers { get; init; }

    public required BetAudioManager Sounds { get; init; }

    public required SceneObject Shoe { get; init; }

    public required SceneObject _WhiteCard { get; init; }

    /// <summary>Where the player squeezes.</summary>
    public required SceneObject OwnPlace { get; init; }

    /// <summary>Stands beside the seat of another player who squeezes, with his cards in it.</summary>
    public required SceneObject OtherPlace { get; init; }

    /// <summary>By the card's place in its hand.</summary>
    public required Paper[] _OtherPokerInfo { get; init; }

    /// <summary>Above each hand.</summary>
    public required SceneObject[] PairPlaces { get; init; }

    /// <summary>The player himself has opened all that he was to squeeze.</summary>
    public bool IsPlayerEnd { get; set; }

    public bool IsBankerEnd { get; set; }

    public bool IsOutEnd { get; set; }

    /// <summary>Whose cards are being turned, as long as it is another player.</summary>
    public string SqueezerId { get; private set; } = "";

    /// <summary>Another player's hand has moved.</summary>
    public bool IsOtherBroadcast { get; set; }

    static Baccarat_TimelineManager Timeline => Baccarat_TimelineManager.Instance;

    static Baccarat_WatchPlayer Watch => Baccarat_WatchPlayer.Instance;

    public static void ShowPokerPoint(int point, string type) => Baccarat_UIController.Instance.ShowPokerPoint(point, type);

    public static Baccarat_PokerGamblerType CheckType(string gamerType) =>
        gamerType == "Banker" ? Baccarat_PokerGamblerType.Banker : Baccarat_PokerGamblerType.Player;

    public void SetCardData(Baccarat_GamePlayerInfo cardData, Baccarat_PokerGamblerType playerType, string index)
    {
        Array.Find(ShowPokers, card => card.PokerInfo == new Baccarat_PokerGamerType(playerType, index))?.Deal(cardData, Shoe);
        Sounds.PlayCustomizedAudio("deal");
    }

    /// <summary>The first cards of both hands are turned.</summary>
    public void ShowCard()
    {
        StopCoro();
        if (Timeline.GameType != BaccaratGameType.AllWatch)
            return;
        CheckWhiteCard(true);
        _squeeze.Start(Show(_StopShowCard, isOut: false, Baccarat_PokerGamblerType.Player, Baccarat_PokerGamblerType.Banker));
    }

    public void ShowOutCard()
    {
        StopCoro();
        var (end, sides) = Timeline.GameType switch
        {
            BaccaratGameType.PlayerWatch => (_StopShowPlayerOutCard, new[] { Baccarat_PokerGamblerType.Player }),
            BaccaratGameType.BankerWatch => (_StopShowBankerOutCard, [Baccarat_PokerGamblerType.Banker]),
            BaccaratGameType.AllOutWatch => (_StopShowBankerOutCard, [Baccarat_PokerGamblerType.Player, Baccarat_PokerGamblerType.Banker]),
            _ => default,
        };
        if (end is null)
            return;
        CheckWhiteCard(false);
        _squeeze.Start(Show(end, isOut: true, sides));
    }

    public void ShowWinner(string type)
    {
        var (player, banker) = (Timeline.GameResponse._player_Point, Timeline.GameResponse._banker_Point);
        if (type == "Natural" ? player >= 8 : player >= banker)
            ShowPokerWin("Player", type);
        if (type == "Natural" ? banker >= 8 : banker >= player)
            ShowPokerWin("Banker", type);
    }

    public void ShowPokerWin(string gamerType, string WinType)
    {
        foreach (var card in ShowPokers)
        {
            if (card.PokerInfo._GamerType != CheckType(gamerType) || !card.Owner.Active)
                continue;
            switch (WinType)
            {
                case "Natural":
                    card.PlayNaturalWin();
                    break;
                case "Normal":
                    card.PlayNormalWin();
                    break;
                case "End":
                    card.PlayEnd();
                    break;
            }
        }
    }

    /// <param name="way">Whose first cards are alike: "Both", "Player" or "Banker".</param>
    public void ShowPair(string way)
    {
        Sounds.PlayCustomizedAudio("pair");
        for (var side = 0; side < 2; side++)
            if (way == "Both" || way == $"{(Baccarat_PokerGamblerType)side}")
                PairPlaces[side].Rise(Refusals.Text("table.pair"), 34);
    }

    /// <summary>A table without cards. What is paid now stays in sight.</summary>
    public void InitialCardState()
    {
        if (BetGameTableProxy.Instance.Status is not (TableStatus.jp or TableStatus.celebrate))
        {
            ResetWhiteCard();
            foreach (var card in ShowPokers)
                card.Hide();
            Baccarat_UIController.Instance.OnInit();
        }

        _OnInit.Raise();
        Dispose();
    }

    public void Dispose()
    {
        IsOtherBroadcast = false;
        beforeSecondList.Clear();
        otherOpenCardIndexList.Clear();
        Watch.CurrentCardStatus = [];
        OtherPlace.Active = false;
    }

    public void ResetWhiteCard() => _WhiteCard.Active = false;

    /// <summary>After this round comes a new shoe.</summary>
    public void ShowWhiteCard()
    {
        _WhiteCard.Active = true;
        this.Run(Motions.Pop().Over(_WhiteCard, 0.35));
        _WhiteCard.Rise(Refusals.Text("table.lastRound"), 24);
        Sounds.PlayCustomizedAudio("turn");
    }

    public void CheckWhiteCard(bool isNormal)
    {
        var place = Timeline.GameResponse._GameInfo.isWhiteCardIndex;
        if (isNormal)
            _WhiteCard.Active = place is >= 1 and <= 4;
        else if (place is 5 or 6)
            _WhiteCard.Active = true;
    }

    public void CloseCard()
    {
        foreach (var card in ShowPokers)
            if (card.Owner.Active)
                card.PlayEnd();
        Baccarat_UIController.Instance.OnInit();
        ResetWhiteCard();
    }

    /// <summary>What another player has done with the cards so far. What is known already changes nothing.</summary>
    public void OverTimeOtherOpenCard()
    {
        foreach (var state in Watch.CurrentCardStatus)
        {
            if (state.index >= _OtherPokerInfo.Length)
                continue;
            if (otherOpenCardIndexList.Add(state.index))
            {
                _OtherPokerInfo[state.index].Follow(state.turnPos);
                beforeSecondList.Add(new(state.index, state.processTime));
            }
            else if (state.isOpen)
                OtherCardsAnimatorBoost(
                    state.index,
                    Math.Abs(beforeSecondList.Find(card => card.index == state.index).processTime - state.processTime)
                );
        }
    }

    public void OtherCardsAnimatorBoost(int cardIndex, int second) =>
        _OtherPokerInfo[cardIndex].Boost = _BoostMagnification + Math.Abs(_BoostInitTime - second);

    public void StopCoro() => _squeeze.Stop();

    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(Pause);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Pause);
        base.Destroyed();
    }

    void Pause()
    {
        StopCoro();
        InitialCardState();
    }

    IEnumerator<Wait> Show(SceneEvent end, bool isOut, params Baccarat_PokerGamblerType[] sides)
    {
        foreach (var side in sides)
        {
            Dispose();
            (IsPlayerEnd, IsBankerEnd, IsOutEnd) = (false, false, false);
            Baccarat_PokerItem[] cards = [.. ShowPokers.Where(card => card.PokerInfo._GamerType == side && card.IsOut == isOut)];
            var number =
                side == Baccarat_PokerGamblerType.Player
                    ? Baccarat_GameController.Instance.PlayerIndex
                    : Baccarat_GameController.Instance.BankerIndex;
            var seat = number < 0 ? null : BetGamePlayerController.Instance.GetBetGamePlayerItemByNumber(number);
            SqueezerId = seat?.Id ?? "";
            if (seat is { IsMySelf: true })
                yield return Wait.For(Own(cards, side, isOut));
            else if (seat is { HasPerson: true })
                yield return Wait.For(OfOther(cards, seat.Owner));
            else
            {
                foreach (var card in cards)
                    card.Rotation();
                Sounds.PlayCustomizedAudio("turn");
            }

            yield return Wait.Seconds(_CardProcessWaitTime);
        }

        end.Raise();
    }

    IEnumerator<Wait> Own(Baccarat_PokerItem[] cards, Baccarat_PokerGamblerType side, bool isOut)
    {
        var isPlayer = side == Baccarat_PokerGamblerType.Player;
        foreach (var card in cards)
            card.FlyTo(OwnPlace, FlyTime);
        yield return Wait.Seconds(FlyTime);
        (
            isOut
                ? isPlayer
                    ? Timeline._OnPlayerOut
                    : Timeline._OnBankerOut
                : isPlayer
                    ? Timeline._OnPlayerWatch
                    : Timeline._OnBankerWatch
        ).Raise(Timeline.GameResponse);
        yield return Wait.Until(() =>
            isOut ? IsOutEnd
            : isPlayer ? IsPlayerEnd
            : IsBankerEnd
        );
        yield return Wait.Seconds(_CardWaitTime);
        if (isOut)
            (isPlayer ? _PlayerOutEnd : _BankerOutEnd).Raise();
        else if (isPlayer)
            _PlayerEnd.Raise(Timeline.GameResponse);
        else
            _BankerEnd.Raise();
        foreach (var card in cards)
            card.Open(FlyTime);
        yield return Wait.Seconds(FlyTime);
    }

    IEnumerator<Wait> OfOther(Baccarat_PokerItem[] cards, SceneObject seat)
    {
        // Between his seat and the middle of the table.
        var at = OtherPlace.Parent!.ToLocal(seat.Position);
        OtherPlace.AnchoredPosition = new Vector2(at.X * 0.72f, Math.Clamp(at.Y, -60, 90));
        foreach (var card in cards)
            card.FlyTo(OtherPlace, FlyTime);
        yield return Wait.Seconds(FlyTime);
        Paper[] papers = [.. cards.Select(card => _OtherPokerInfo[int.Parse(card.PokerInfo._PokerIndex)])];
        OtherPlace.Active = true;
        foreach (var paper in _OtherPokerInfo)
            paper.Owner.Active = papers.Contains(paper);
        for (var i = 0; i < cards.Length; i++)
        {
            papers[i].Initialization(false);
            papers[i].CardChange($"{cards[i].PokerData.suit}{cards[i].PokerData.value}");
        }

        IsOtherBroadcast = Watch.CurrentCardStatus.Count > 0;
        for (var start = Clock.Now; Clock.Now - start < _WaitOtherPlayerSecond && !Array.TrueForAll(papers, static paper => paper.IsOpen); )
        {
            if (IsOtherBroadcast)
                OverTimeOtherOpenCard();
            IsOtherBroadcast = false;
            yield return Wait.Frame;
        }

        foreach (var paper in papers)
            paper.OpenCard(1);
        Sounds.PlayCustomizedAudio("turn");
        yield return Wait.Seconds(0.5);
        OtherPlace.Active = false;
        foreach (var card in cards)
            card.Open(FlyTime);
        yield return Wait.Seconds(FlyTime);
    }
}
