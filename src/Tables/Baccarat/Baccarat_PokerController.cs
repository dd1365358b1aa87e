namespace BetGameModule;

/// <summary>
/// The cards on the table, and how they are turned: by who bets most on a hand, in his own time, or by themselves.
/// </summary>
public sealed class Baccarat_PokerController : MonoSingleton<Baccarat_PokerController>
{
    /// <summary>When another player has first touched a card, by his own clock.</summary>
    public readonly record struct BaccaratOtherCardInfo(int index, int processTime);

    const double FlyTime = 0.4,
        ReadTime = 0.3;

    /// <summary>So long others may take; then the cards open by themselves.</summary>
    public double _WaitOtherPlayerSecond = 8.5;

    /// <summary>So long the player still sees his open cards large, and everybody a hand that lies open.</summary>
    public double _CardWaitTime = 0.4,
        _CardProcessWaitTime = 0.5;

    /// <summary>What is seen of a card until it has been turned.</summary>
    public Sprite _defultSprite = Cards.Back;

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

    /// <summary>The cards that are with whoever squeezes them.</summary>
    Baccarat_PokerItem[] _away = [];

    public Baccarat_PokerController() => _squeeze = new RoutineSlot(this);

    public Baccarat_PokerRankParameter _PokerRankParameter => Paper.Faces;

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

    /// <summary>Cards have left the table, and have come to where they fly: to the player himself or back, to another one or back.</summary>
    public bool IsFlyStart { get; set; }

    public bool IsFlyEnd { get; set; }

    public bool IsOtherFlyEnd { get; set; }

    /// <summary>How many cards another player has begun to open, and how many of them lie open.</summary>
    public int IsOtherRotateStart { get; private set; }

    public int IsOtherRotateEnd { get; private set; }

    /// <summary>Another player holds a card that does not turn yet.</summary>
    public bool IsCardRotate => otherOpenCardIndexList.Count > IsOtherRotateStart;

    /// <summary>Whose cards are being turned, as long as it is another player.</summary>
    public string SqueezerId { get; private set; } = "";

    /// <summary>Another player's hand has moved.</summary>
    public bool IsOtherBroadcast { get; set; }

    static Baccarat_TimelineManager Timeline => Baccarat_TimelineManager.Instance;

    static Baccarat_WatchPlayer Watch => Baccarat_WatchPlayer.Instance;

    static BetGamePlayerController Seats => BetGamePlayerController.Instance;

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

    /// <summary>Whoever comes when the round is known finds its cards open, and reads who has won.</summary>
    public void Lay(Baccarat_GameResponse response)
    {
        StopCoro();
        Dispose();
        var display = Baccarat_UIController.Instance;
        display.OnInit();
        foreach (var card in ShowPokers)
            card.Lie(
                (
                    card.PokerInfo._GamerType == Baccarat_PokerGamblerType.Player ? response._player_Result : response._banker_Result
                ).ElementAtOrDefault(card.Index)
            );
        _WhiteCard.Active = response._GameInfo.isWhiteCardIndex > 0;
        if (response._player_Point != response._banker_Point)
            display.WinIcon(response._player_Point > response._banker_Point ? "Player" : "Banker");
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
                PairPlaces[side].Rise(Wording.Of("table.pair"), 34);
    }

    /// <summary>A table without cards. What is paid now stays in sight.</summary>
    public void InitialCardState()
    {
        if (BetGameTableProxy.Instance.Status is not (TableStatus.jp or TableStatus.celebrate))
        {
            ResetWhiteCard();
            Seats.ResetAllPlayerStatus();
            foreach (var card in ShowPokers)
                card.Hide();
            Baccarat_UIController.Instance.OnInit();
        }

        _OnInit.Raise();
        Dispose();
    }

    public void Dispose()
    {
        (IsOtherBroadcast, IsFlyStart, IsFlyEnd, IsOtherFlyEnd) = (false, false, false, false);
        (IsOtherRotateStart, IsOtherRotateEnd) = (0, 0);
        beforeSecondList.Clear();
        otherOpenCardIndexList.Clear();
        Watch.CurrentCardStatus = [];
        ResetOtherPoker();
    }

    /// <summary>Nobody sees any more what another player does with his cards.</summary>
    public void ResetOtherPoker() => OtherPlace.Active = false;

    /// <summary>What has not been turned yet flies face down.</summary>
    public void InitFlyCardSprite()
    {
        foreach (var card in ShowPokers)
            if (!card.IsPlus)
                card.CardImage.Sprite = _defultSprite;
    }

    /// <summary>Another player's card begins to turn, and lies open.</summary>
    public void PlusRotateStart() => IsOtherRotateStart++;

    public void PlusRotateCard() => IsOtherRotateEnd++;

    public void ResetWhiteCard() => _WhiteCard.Active = false;

    /// <summary>After this round comes a new shoe.</summary>
    public void ShowWhiteCard()
    {
        _WhiteCard.Active = true;
        this.Run(Motions.Pop().Over(_WhiteCard, 0.35));
        _WhiteCard.Rise(Wording.Of("table.lastRound"), 24, _WhiteCard.Size.Y / 2 + 14);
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
                OtherCardsAnimatorSetTrigger(state.index, state.turnPos);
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

    /// <summary>Another player opens a card from that place on.</summary>
    public void OtherCardsAnimatorSetTrigger(int cardIndex, int direction) => _OtherPokerInfo[cardIndex].Follow(direction);

    /// <summary>It opens by itself.</summary>
    public void OtherCardsAnimatorDefaultSetTrigger(int cardIndex) => _OtherPokerInfo[cardIndex].OpenCard(1);

    /// <summary>A hand's cards fly to the player himself, or back.</summary>
    /// <param name="playerType">"Player" or "Banker".</param>
    /// <param name="gameType">"Normal" for the first two cards, "Out" for the third.</param>
    /// <param name="goReturn">"Go" or "Return".</param>
    public void SelfAnimatorSetTrigger(string playerType, string gameType, string goReturn)
    {
        if (goReturn == "Return")
            Return(() => IsFlyEnd = true);
        else
            Go(playerType, gameType, OwnPlace, () => IsFlyEnd = true);
    }

    /// <summary>A hand's cards fly to another player, whose place is told as it lies on the screen.</summary>
    public void OtherAnimatorSetTrigger(int seatIndex, string playerType, string gameType)
    {
        if (gameType is not ("Normal" or "Out") || Seats.GetBetGamePlayerItem(seatIndex) is not { } seat)
            return;
        // Between his seat and the middle of the table.
        var at = OtherPlace.Parent!.ToLocal(seat.Owner.Position);
        OtherPlace.AnchoredPosition = new Vector2(at.X * 0.72f, Math.Clamp(at.Y, -60, 90));
        Go(playerType, gameType, OtherPlace, () => IsOtherFlyEnd = true);
    }

    public void OtherAnimatorReturnSetTrigger(string gameType)
    {
        if (gameType is "Normal" or "Out")
            Return(() => IsOtherFlyEnd = true);
    }

    public void StopCoro()
    {
        if (!_squeeze.IsRunning)
            return;
        _squeeze.Stop();
        StopRoutines();
    }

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

    void Go(string playerType, string gameType, SceneObject to, Action then)
    {
        _away = [.. ShowPokers.Where(card => card.PokerInfo._GamerType == CheckType(playerType) && card.IsOut == (gameType == "Out"))];
        foreach (var card in _away)
            card.FlyTo(to, FlyTime);
        IsFlyStart = true;
        Run(Wait.Seconds(FlyTime).Then(then));
    }

    void Return(Action then)
    {
        foreach (var card in _away)
            card.Open(FlyTime);
        Run(Wait.Seconds(FlyTime).Then(then));
    }

    IEnumerator<Wait> Show(SceneEvent end, bool isOut, params Baccarat_PokerGamblerType[] sides)
    {
        foreach (var side in sides)
        {
            Dispose();
            InitFlyCardSprite();
            (IsPlayerEnd, IsBankerEnd, IsOutEnd) = (false, false, false);
            var number =
                side == Baccarat_PokerGamblerType.Player
                    ? Baccarat_GameController.Instance.PlayerIndex
                    : Baccarat_GameController.Instance.BankerIndex;
            var seat = number < 0 ? null : Seats.GetBetGamePlayerItemByNumber(number);
            SqueezerId = seat?.Id ?? "";
            if (seat is { IsMySelf: true })
                yield return Wait.For(Own(side, isOut));
            else if (seat is { HasPerson: true })
                yield return Wait.For(OfOther(seat.SeatIndex, side, isOut));
            else
            {
                foreach (var card in ShowPokers)
                    if (card.PokerInfo._GamerType == side && card.IsOut == isOut)
                        card.Rotation();
                Sounds.PlayCustomizedAudio("turn");
            }

            yield return Wait.Seconds(_CardProcessWaitTime);
        }

        end.Raise();
    }

    static string KindOf(bool isOut) => isOut ? "Out" : "Normal";

    IEnumerator<Wait> Own(Baccarat_PokerGamblerType side, bool isOut)
    {
        var isPlayer = side == Baccarat_PokerGamblerType.Player;
        SelfAnimatorSetTrigger($"{side}", KindOf(isOut), "Go");
        yield return Wait.Until(() => IsFlyEnd);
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
        IsFlyEnd = IsOtherFlyEnd = false;
        SelfAnimatorSetTrigger($"{side}", KindOf(isOut), "Return");
        yield return Wait.Until(() => IsFlyEnd);
    }

    IEnumerator<Wait> OfOther(int seatIndex, Baccarat_PokerGamblerType side, bool isOut)
    {
        OtherAnimatorSetTrigger(seatIndex, $"{side}", KindOf(isOut));
        yield return Wait.Until(() => IsOtherFlyEnd);
        OtherPlace.Active = true;
        foreach (var paper in _OtherPokerInfo)
            paper.Owner.Active = false;
        foreach (var card in _away)
        {
            var paper = _OtherPokerInfo[card.Index];
            paper.Owner.Active = true;
            paper.Initialization(false);
            paper.CardChange($"{card.PokerData.suit}{card.PokerData.value}");
        }

        IsOtherBroadcast = Watch.CurrentCardStatus.Count > 0;
        for (var start = Clock.Now; Clock.Now - start < _WaitOtherPlayerSecond && IsOtherRotateEnd < _away.Length; )
        {
            if (IsOtherBroadcast)
                OverTimeOtherOpenCard();
            IsOtherBroadcast = false;
            yield return Wait.Frame;
        }

        if (IsOtherRotateStart < _away.Length)
            foreach (var card in _away)
                OtherCardsAnimatorDefaultSetTrigger(card.Index);
        Sounds.PlayCustomizedAudio("turn");
        yield return Wait.Until(() => IsOtherRotateEnd >= _away.Length);
        yield return Wait.Seconds(ReadTime);
        ResetOtherPoker();
        IsFlyEnd = IsOtherFlyEnd = false;
        OtherAnimatorReturnSetTrigger(KindOf(isOut));
        yield return Wait.Until(() => IsOtherFlyEnd);
    }
}
