/*
 * Plays the cards of a round with two coroutines that share Show. Play clears the table through
 * OnInit and starts Deal, which flies the cards out and then waits; PrizePlay puts Compare in its
 * place, which opens the hands by rising seat index. Both halt at flags such as CanPlayShow and
 * WinAudioDone until these are set from outside the coroutine. One index joins a round's lists
 * with _PlayerPokerLayout, so their order must agree. While IsReconnectGame is set, Play and
 * PrizePlay give a tip instead. NiuNiuSeatInfoControl is a seat's plate, wired by Build and driven
 * through its events.
 */
using static Zelk.Sheets.NiuNiuSheet;

namespace BetGameModule;

/// <summary>
/// Deals to everybody who has bet and to the dealer, and turns the hands one after the other in the end.
/// </summary>
public sealed class NiuNiuShowPlayer : ShowStep
{
    /// <summary>Where a seat's cards lie.</summary>
    public sealed record NiuNiuPlayerPokerLayout(SceneObject Layout, NiuNiuPokerItem[] _PlayerPokerItemList, NiuNiuSeatInfoControl Info);

    /// <summary>Cards that are still on their way, and where each belongs.</summary>
    readonly Dictionary<SceneObject, Vector2> _dealt = [];

    /// <summary>
    /// Seconds that one card flies. With the default 0.3 from card to card, a card has landed 0.04
    /// seconds before the next one leaves.
    /// </summary>
    const double FlyTime = 0.26;

    /// <summary>Seconds before and after the deal, from card to card, after a hand was turned, and for five pictures.</summary>
    public double _ProcessDelayTime = 0.5,
        _CardDealDelayTime = 0.3,
        _SpNiuNiuDelayTime = 0.3,
        _NiuNiuShowTime = 3;

    /// <summary>
    /// Set when Compare takes over Show, cleared by OnInit. It stays true after Compare has run
    /// out, so PrizePlay asks Show.IsRunning as well; a running Deal leaves it false and may be
    /// replaced.
    /// </summary>
    bool _isComparing;

    /// <summary>
    /// _OnStart comes before the deal waits for CanPlayShow, _OnStop after the last hand of
    /// Compare. A round that is cut short has a start without a stop.
    /// </summary>
    public readonly NiuNiuGameResponseEvent _OnStart = new(),
        _OnStop = new();
    public readonly SceneEvent _OnDealStart = new(),
        _OnDealStop = new(),
        _OnSpNiuNiuStart = new(),
        _OnSpNiuNiuStop = new(),
        _OnPause = new(),
        _OnRebind = new(),
        _OnStartScoreWash = new();
    /// <summary>
    /// Carries the round's own _curTypeRank. Compare goes on to the next hand by way of
    /// WinAudioDone, so whoever plays the call has to set it.
    /// </summary>
    public readonly NiuNiuWinTypeEvent _OnWinAudio = new();

    /// <summary>By the seats, the dealer last.</summary>
    public required NiuNiuPlayerPokerLayout[] _PlayerPokerLayout { get; init; }

    /// <summary>
    /// Flights begin at its position, which Fly converts into the space of the card's parent.
    /// </summary>
    public required SceneObject _DealOriginEffectRoot { get; init; }

    /// <summary>The cards that lie there to be dealt, the lowest first.</summary>
    public required SceneObject[] Stack { get; init; }

    /// <summary>The bets are closed for all to hear: now the cards may come.</summary>
    public bool CanPlayShow { get; set; }

    /// <summary>Five pictures have been admired enough.</summary>
    public bool CanPlaySpNiuNiu { get; set; }

    public required BetAudioManager Sounds { get; init; }

    /// <summary>A hand's call has ended.</summary>
    public bool WinAudioDone { get; set; }

    static NiuNiuSocketIOProcessor Line => NiuNiuSocketIOProcessor.Instance;

    static NiuNiuGameResponse? Round => NiuNiuGameProbability.Instance.GameResponse;

    /// <summary>
    /// A round without hands counts as an empty list, so the loops over it simply do nothing.
    /// </summary>
    static NiuNiuPlayersHandInfo?[] HandsOf(NiuNiuGameResponse round) => round._PlayersHandInfo ?? [];

    public void Play() => Play(Round);

    public void Play(NiuNiuGameResponse? response)
    {
        // Comes before Show.Start, because it calls StopCoro and takes back CanPlayShow, for which
        // the new deal has to wait. It also clears the table when there is nothing to deal.
        OnInit();
        if (Line.IsReconnectGame)
            TipsManager.Instance.StartTipsStatusEvent("gameReady");
        else if (response is not null)
            Show.Start(Deal(response));
        // The mark is used up here, so the next Play deals. PrizePlay leaves it standing, since
        // PrizeExit acts on it.
        Line.IsReconnectGame = false;
    }

    /// <summary>Takes the place of a deal that still waits for the player.</summary>
    public void PrizePlay()
    {
        if (_isComparing && Show.IsRunning)
            Debug.LogError("[NiuNiu] ShowPlayer PrizePlay coroutine != null");
        else if (Line.IsReconnectGame)
            TipsManager.Instance.StartTipsStatusEvent("gameReady");
        else
            _isComparing = Show.Replace(Compare());
    }

    /// <summary>Who came in the middle sees only what it has come to.</summary>
    public void PrizeExit()
    {
        if (!Line.IsReconnectGame)
            return;
        Seats.ClearAllPlayerTotalBet();
        _OnStartScoreWash.Raise();
        Seats.StartScoreWash();
        Line.IsReconnectGame = false;
    }

    /// <summary>Whoever comes when the hands are compared finds them open.</summary>
    public void Lay()
    {
        if (Round is not { } round)
            return;
        // CardInit puts the hands in their places, then Turn opens them at once, without calls or
        // pauses.
        CardInit();
        for (var seat = 0; seat < HandsOf(round).Length; seat++)
            Turn(round, seat);
    }

    public void OnInit()
    {
        StopCoro();
        _isComparing = false;
        // Has to come before the next deal: Fly takes a card's present position for its target, so
        // a card left halfway would make that point its new place.
        StopDealEffect();
        Pile(0);
        (CanPlayShow, NiuNiuGroupCardProcessor.Instance.IsGroupCardProcess) = (false, false);
        foreach (var area in _PlayerPokerLayout)
        {
            area.Layout.Active = false;
            foreach (var card in area._PlayerPokerItemList)
                card.Init();
            area.Info.OnInit();
        }
    }

    /// <summary>Whoever has cards in this round has them before him.</summary>
    public void CardInit()
    {
        if (Round is not { } round)
            return;
        Arrange();
        // Only switches hands on. Those of an earlier round are switched off by OnInit. The dealer
        // is let in by _isBanker, whatever CheckPlayerHasPlay says of him.
        foreach (var (seat, hand) in HandsOf(round).Index())
            if (hand is { _isBanker: true } || NiuNiuGameProbability.CheckPlayerHasPlay(hand))
                _PlayerPokerLayout[seat].Layout.Active = true;
    }

    /// <summary>The player holds his cards in his hands now.</summary>
    public void GroupCardStart()
    {
        CardInit();
        StopDealEffect();
        // Must follow CardInit, which may just have switched the player's own hand on.
        ShowOwn(false);
    }

    /// <summary>What still flies lies where it belongs.</summary>
    public void StopDealEffect()
    {
        foreach (var (card, place) in _dealt)
            (card.Active, card.AnchoredPosition) = (true, place);
        // A flight that still runs no longer finds its card here and leaves it where it was put.
        _dealt.Clear();
    }

    public void DealerRebind() => _OnRebind.Raise();

    /// <summary>Deals once more what is known of the round.</summary>
    public void TestPlay() => Play();

    /// <summary>
    /// A number that no seat bears is passed over.
    /// </summary>
    public void SetPlayerReady(int player, bool active) => InfoOf(player)?.PlayerReady(active);

    /// <summary>
    /// A number that no seat bears goes to the dealer's plate, so one layout must carry SeatNumber
    /// 4.
    /// </summary>
    public void SetPlayerWinInfo(int player, double win, bool winOrLose) =>
        (InfoOf(player) ?? InfoOf(NiuNiuSeatInfoControl.Dealer))!.PlayWinValue(win, winOrLose);

    protected override void Pause()
    {
        // Comes before the event, so that listeners find the table already cleared.
        OnInit();
        _OnPause.Raise();
    }

    protected override void Resume()
    {
        // Nothing of the stopped show is taken up again here. The table's state is asked for anew,
        // and only if the socket is ready.
        if (BetGameSocketIOManager.Instance.IsSocketIOReady)
            BetGameSocketIOProxy.Instance.SendDataTableEntry();
    }

    /// <summary>
    /// Looks for the SeatNumber given in Build, not for the place in the array.
    /// </summary>
    NiuNiuSeatInfoControl? InfoOf(int player) => Array.Find(_PlayerPokerLayout, area => area.Info.SeatNumber == player)?.Info;

    /// <summary>Every hand lies before its player, wherever he sits.</summary>
    void Arrange()
    {
        foreach (var seat in Seats.BetGamePlayerDatas)
        {
            // Seats count from 1 and layouts from 0: seat 1 has layout 0. Empty seats and numbers
            // outside the layouts are passed over.
            if (!seat.HasPerson || seat.Number < 1 || seat.Number > _PlayerPokerLayout.Length)
                continue;
            var area = _PlayerPokerLayout[seat.Number - 1].Layout;
            var at = area.Parent!.ToLocal(seat.Owner.Position);
            // The player's own hand has a fixed place and full size. The others are drawn towards
            // the middle: a seat at (300, 100) in the parent's space puts its hand at (207, 108),
            // at 0.72 of the size.
            area.AnchoredPosition = seat.IsMySelf ? new Vector2(0, -134) : new Vector2(at.X * 0.69f, at.Y + 8);
            area.LocalScale = new Vector3(seat.IsMySelf ? 1 : 0.72f);
        }
    }

    IEnumerator<Wait> Deal(NiuNiuGameResponse round)
    {
        _OnStart.Raise(round);
        yield return Reach(() => CanPlayShow);
        Arrange();
        _OnDealStart.Raise();
        var dealt = round._PlayersDealInfo ?? [];
        // Keeps the indices, not the entries, since they lead to the layouts. If places 0, 2 and 4
        // have played, the pile needs three times Hand cards.
        int[] seats = [.. Enumerable.Range(0, dealt.Length).Where(seat => NiuNiuGameProbability.CheckPlayerHasPlay(dealt[seat]))];
        var left = seats.Length * Hand;
        Pile(left);
        yield return Wait.Seconds(_ProcessDelayTime);
        // The areas are switched on with their cards off, so that each card appears only when its
        // flight begins.
        foreach (var seat in seats)
        {
            _PlayerPokerLayout[seat].Layout.Active = true;
            foreach (var card in _PlayerPokerLayout[seat]._PlayerPokerItemList)
                card.Owner.Active = false;
        }

        // One card to every seat, then the next round of cards: with seats 0 and 2, the first card
        // goes to 0, the first to 2, the second to 0.
        for (var card = 0; card < Hand; card++)
            foreach (var seat in seats)
            {
                Pile(--left);
                // Is not waited for. The flight runs beside this loop, which keeps its own time.
                Run(Fly(_PlayerPokerLayout[seat]._PlayerPokerItemList[card].Owner));
                Sounds.PlayCustomizedAudio("deal");
                yield return Wait.Seconds(_CardDealDelayTime);
            }

        // Gives the last card time to land before the deal is called finished and "ready" is sent.
        yield return Wait.Seconds(FlyTime);
        _OnDealStop.Raise();
        BetGameSocketIOProxy.Instance.SendDataSocketIOKey("ready");
        yield return Wait.Seconds(_ProcessDelayTime);
        // Who has no bet has no cards to arrange, so the step that follows the deal is taken for
        // him at once.
        if (BetGameSelfProxy.Instance.PlayerTotalBet <= 0)
            GroupCardStart();
        // OnInit has set this to false, so a value from the round before cannot let it through.
        // PrizePlay may replace the coroutine while it waits here.
        yield return Wait.Until(static () => NiuNiuGroupCardProcessor.Instance.IsGroupCardProcess);
        if (HandsOf(round).ElementAtOrDefault(NiuNiuGroupCardProcessor.SelfSeatIndex) is { _isWatch: false })
            ShowOwn(true);
    }

    /// <summary>
    /// A SelfSeatIndex outside the layouts changes nothing.
    /// </summary>
    void ShowOwn(bool isShown) => _PlayerPokerLayout.ElementAtOrDefault(NiuNiuGroupCardProcessor.SelfSeatIndex)?.Layout.Active = isShown;

    /// <summary>
    /// Shows the first count cards and hides the rest, so the pile shrinks from the top. A count
    /// above Stack.Length shows them all.
    /// </summary>
    void Pile(int count)
    {
        for (var i = 0; i < Stack.Length; i++)
            Stack[i].Active = i < count;
    }

    IEnumerator<Wait> Fly(SceneObject card)
    {
        card.Active = true;
        // The card must rest in its place when this runs, for that position is the target.
        var (to, from) = (card.AnchoredPosition, card.Parent!.ToLocal(_DealOriginEffectRoot.Position));
        _dealt[card] = to;
        yield return Wait.For(Motions.Over(FlyTime, share =>
            {
                // StopDealEffect may have settled the card while the motion still runs; without
                // this question the motion would pull it away again.
                if (_dealt.ContainsKey(card))
                    card.AnchoredPosition = Vector2.Lerp(new(from.X, from.Y), to, Eases.Out(share));
            }));
        _dealt.Remove(card);
    }

    /// <returns>Null for a seat without a hand.</returns>
    NiuNiuPlayersHandInfo? Turn(NiuNiuGameResponse round, int seat)
    {
        // A hand is opened only if it is there, is not a watcher's and has exactly Hand cards. The
        // seat must lie within both the hands and the layouts.
        if (HandsOf(round)[seat] is not { _isWatch: false, _CurrentHandPokerInfo: { Length: Hand } cards } hand)
            return null;
        var area = _PlayerPokerLayout[seat];
        area.Layout.Active = true;
        for (var i = 0; i < Hand; i++)
        {
            var card = area._PlayerPokerItemList[i];
            card.Owner.Active = true;
            card.SetView(cards[i], init: true);
            // No card is raised in a hand of type None, even if it has IsShowCardUp.
            card.IsSelected = hand._curTypeRank != NiuNiuWinType.None && card.IsShowCardUp;
            card.RotateCard();
        }

        area.Info.SetView(hand);
        return hand;
    }

    IEnumerator<Wait> Compare()
    {
        if (Round is not { } round)
            yield break;
        // Deal may have been cut off with cards in the air and a pile on the table, so both are
        // settled before the hands are opened.
        StopDealEffect();
        Pile(0);
        CardInit();
        for (var seat = 0; seat < HandsOf(round).Length; seat++)
            SetPlayerReady(seat, false);
        for (var seat = 0; seat < HandsOf(round).Length; seat++)
        {
            if (Turn(round, seat) is not { } hand)
                continue;
            // Taken back before the event, because a listener may set it during Raise; afterwards
            // that answer would be lost.
            WinAudioDone = false;
            _OnWinAudio.Raise(hand._curTypeRank);
            if (!hand._isBanker)
                yield return Wait.Seconds(_SpNiuNiuDelayTime);
            yield return Reach(() => WinAudioDone);
            // Taken back before the five pictures are shown, so an answer that comes during
            // _NiuNiuShowTime still counts at the wait below.
            CanPlaySpNiuNiu = false;
            if (hand._curTypeRank != NiuNiuWinType.SpNiuNiu)
                continue;
            // His is the last hand: nothing but five pictures is worth another pause.
            if (hand._isBanker)
                yield return Wait.Seconds(_SpNiuNiuDelayTime);
            _OnSpNiuNiuStart.Raise();
            yield return Wait.Seconds(_NiuNiuShowTime);
            _OnSpNiuNiuStop.Raise();
            yield return Reach(() => CanPlaySpNiuNiu);
        }

        _OnStop.Raise(round);
    }
}

/// <summary>What a hand is called, what it has won, and whether its player has laid it.</summary>
public sealed class NiuNiuSeatInfoControl : Component
{
    /// <summary>The dealer sits behind the last player.</summary>
    public const int Dealer = 4;

    public readonly SceneEvent _OnInit = new(),
        _OnStart = new();
    public readonly StringEvent _OnType = new();
    public readonly DoubleEvent _OnWinValue = new();
    public readonly BoolEvent _FinishIconEvent = new();

    /// <summary>The seat's place in the lists of a round.</summary>
    public int SeatNumber { get; init; } = Dealer;

    public required SceneObject Plate { get; init; }

    public required Label Type { get; init; }

    /// <summary>The outer edge of its letters.</summary>
    public required Label Rim { get; init; }

    public static NiuNiuSeatInfoControl Build(SceneObject area, int seat)
    {
        var plate = area.Child("Type").At(0, -50, 190, 36);
        plate.Add(new Group { Layer = 4, Touchable = false });
        plate.Draw(TableLook.Plate);
        var done = area.Emoji("✅", 0, 0, 44, shadow: true);
        done.Add(new Group { Layer = 5, Touchable = false });
        var rim = plate.Child("Rim").Fill(8, 2, 8, 2).Write("", Styles.Golden.Sized(23));
        var info = area.Add(
            new NiuNiuSeatInfoControl
            {
                SeatNumber = seat,
                Plate = plate,
                Rim = rim,
                Type = plate.Child("Name").Fill(8, 2, 8, 2).Write("", Styles.Golden.Sized(23)),
            }
        );
        // Both labels carry the same text, or the rim would not fit the letters.
        foreach (var label in (Label[])[info.Rim, info.Type])
        {
            info._OnType.To(label, static (l, name) => l.Text = name);
            // Adds to the text that _OnType has set, so the name has to come first. A win of 1200
            // adds +1,200 and a loss of -500 adds −500, grouped as the culture has it.
            info._OnWinValue.To(label, static (l, win) => l.Text += win > 0 ? $" · +{win:N0}" : $" · −{-win:N0}");
        }

        info._FinishIconEvent.To(done, static (mark, isDone) => mark.Active = isDone);
        return info;
    }

    public void OnInit()
    {
        Plate.Active = false;
        PlayerReady(false);
        _OnInit.Raise();
    }

    public void SetView(NiuNiuPlayersHandInfo info)
    {
        _OnStart.Raise();
        // The name is worked out from the cards themselves, not taken from _curTypeRank. Without
        // cards it is None.
        var type = info._CurrentHandPokerInfo is { } cards ? NiuNiuGameProbability.GetAllCardWinType(cards) : NiuNiuWinType.None;
        var look = NiuNiuGroupCardProcessor.Instance.GameParameter;
        _OnType.Raise(look.GetWinType(type));
        Type.Style = Type.Style with
        {
            Color = look.GetFirstColor(type),
            LowerColor = look.GetSecondColor(type),
            OutlineColor = look.GetOutlineColor(type),
        };
        var edge = look.GetBetterOutlineColor(type);
        // One flat colour and a wide outline, so that an edge stands out around the letters of
        // Type.
        Rim.Style = Rim.Style with { Color = edge, LowerColor = null, OutlineColor = edge, Outline = 4 };
        Plate.Active = true;
        Run(Motions.Pop().Over(Plate, 0.25));
    }

    /// <summary>
    /// The label takes its sign from win, the rising text from winOrLose. A loss must therefore
    /// come as a negative number: -500 with false rises as −500.
    /// </summary>
    public void PlayWinValue(double win, bool winOrLose)
    {
        _OnWinValue.Raise(win);
        Owner.Rise(winOrLose ? $"+{win:N0}" : $"−{-win:N0}", winOrLose ? 32 : 24);
    }

    public void PlayerReady(bool finish) => _FinishIconEvent.Raise(finish);
}
