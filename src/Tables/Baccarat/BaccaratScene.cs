/*
 * Builds the baccarat table out of its parts and joins them by events; the rules themselves lie in
 * the components that it creates. Build makes the hands, the shoe, the cards, the squeeze panel
 * and the controllers, and then calls three methods that tie them together. JoinResult spreads the
 * table's answers, JoinShow links the steps of turning cards and paying, and JoinRound starts and
 * stops all this as the table's status changes. Everything must exist before these joins, since
 * they only subscribe one component to another.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>Two hands over the cloth, the shoe beside them, and the roads of what has been.</summary>
static class BaccaratScene
{
    /// <summary>
    /// The common height of both hands. Points, cards, cut card, pair places, winner signs and shoe
    /// are all placed from it, so they move together.
    /// </summary>
    const float HandY = 100;

    /// <summary>The hand goes with the corner of the card.</summary>
    static readonly Controller Showing = new Controller().State(
        "Show",
        new Clip(2.6f, loops: true)
            .At<Baccarat_AnimationPlayer>(0.2f, static hand => hand.Event1())
            .Move("👆", Motions.Slide(0, 0, Cards.Wide * 0.5f, Cards.High * 0.5f, Eases.InOut), 0.2f, 1)
            .Move("👆", Motions.Fade(1, 0), 1.45f, 0.2f)
    );

    /// <summary>
    /// One controller serves both winner signs, while each sign has a state machine of its own.
    /// </summary>
    static readonly Controller Winning = SignController.Build("Win", "Stop", "End");

    /// <summary>
    /// Where the two large cards of the squeeze lie, the one with index 0 on the left.
    /// </summary>
    static readonly Vector2[] Own = [new(-126, -6), new(126, -6)];

    public static void Prepare() => Sprite.Prepare([Cards.Back, Cards.Cut, ShoeBox, Points(0), Points(1), ShoeShow.Pack]);

    /// <summary>
    /// The order follows what each piece needs: the shoe needs the display, the card controller
    /// needs the cards, the shoe and both squeeze places, and the joins need them all.
    /// </summary>
    public static void Build(TableParts parts)
    {
        var stage = parts.Stage;
        var rules = parts.Scene.Child("Baccarat").Fill();
        var (result, game) = (rules.Add(new Baccarat_GameProbability()), rules.Add(new Baccarat_GameController()));
        // The sign on the player's side comes first in the array, the banker's second.
        var display = rules.Add(new Baccarat_UIController { animators = [Winner(stage, -1), Winner(stage, 1)] });
        var shoe = Shoe(stage, display);
        // Side 0 is the player, at -42, and side 1 the banker, at 42.
        for (var side = 0; side < 2; side++)
        {
            var points = stage.Child($"Points {side}").At(side * 84 - 42, HandY, 70, 70);
            points.Draw(Points(side));
            (side == 0 ? display._PlayerPoint : display._BankerPoint).To(
                points.Child("Value").Fill().Write("0", Styles.Golden.Sized(40)),
                static (label, value) => label.Text = $"{value}"
            );
        }

        var cut = stage.Child("Cut card").At(-452, HandY, Cards.Wide * 0.8f, Cards.High * 0.8f);
        cut.Draw(Cards.Cut);
        // Stays hidden until the card controller, which gets it as _WhiteCard, has a use for it.
        cut.Active = false;
        // The sides take turns: i from 0 to 5 gives the sides 0, 1, 0, 1, 0, 1 and the indexes 0,
        // 0, 1, 1, 2, 2. The third cards are therefore the last two in the array.
        Baccarat_PokerItem[] cards = [.. Enumerable.Range(0, 6).Select(i => Card(stage, (Baccarat_PokerGamblerType)(i % 2), i / 2))];
        var (watch, ownPlace, squeeze) = Squeeze(parts, stage);
        var (others, otherPlace) = Others(stage);
        var timeline = rules.Add(new Baccarat_TimelineManager { _PlayableDirector = rules.Add(new CueTrack()) });
        var pokers = rules.Add(
            new Baccarat_PokerController
            {
                ShowPokers = cards,
                Shoe = shoe,
                _WhiteCard = cut,
                OwnPlace = ownPlace,
                OtherPlace = otherPlace,
                _OtherPokerInfo = others,
                PairPlaces = [stage.Child("Player pair").At(-182, HandY + 48), stage.Child("Banker pair").At(182, HandY + 48)],
                Sounds = parts.Sounds,
            }
        );
        // Open cards go back to their hand, and who looks away from his cards finds the table without them.
        pokers._PlayerEnd.To(squeeze, static (s, _) => s.Active = false);
        // Any of these four closes the squeeze as well. They carry no value, unlike _PlayerEnd,
        // which is why that one is joined by itself.
        foreach (var end in (SceneEvent[])[pokers._BankerEnd, pokers._PlayerOutEnd, pokers._BankerOutEnd, pokers._OnInit])
            end.To(squeeze, static s => s.Active = false);
        // The card controller hears twice of each small card: when it is opened and when it has
        // come to rest.
        foreach (var paper in others)
        {
            paper._OnOpen.To(pokers, static (p, _) => p.PlusRotateStart());
            paper._OnStop.To(pokers, static p => p.PlusRotateCard());
        }

        var calls = rules.Add(
            new Baccarat_AudioPlayer { audioSource = rules.Child("Calls").Add(new AudioSource { Group = HouseSounds.SoundGroup }) }
        );
        var pay = rules.Add(new Baccarat_WinPlayer { Parts = parts });
        var begin = Begin(parts, stage, shoe);
        // Marks are added only here, once, so seats that are hidden at this moment must be found
        // too, or they would have none when they appear.
        foreach (var seat in parts.Seats.Owner.FindAll<BetGamePlayerItem>(hiddenToo: true))
            Mark(parts, seat);

        JoinResult(parts, result, timeline, begin, game, pokers);
        JoinShow(timeline, pokers, watch, pay, calls, parts);
        JoinRound(parts, display, game, timeline, pokers, pay, calls, begin);
    }

    /// <summary>
    /// The answer goes first to the probability component, which hands it on in pieces: what was
    /// burnt goes to the opening of the shoe, the whole response to the timeline. The other
    /// handlers wait until the table's information is complete and then catch up with the status
    /// that they find.
    /// </summary>
    static void JoinResult(
        TableParts parts,
        Baccarat_GameProbability result,
        Baccarat_TimelineManager timeline,
        Baccarat_BeginPlayer begin,
        Baccarat_GameController game,
        Baccarat_PokerController pokers
    )
    {
        // The same method takes the answer of each of these statuses, so the response gets through
        // whichever of them brings it.
        foreach (var status in (TableStatus[])[TableStatus.begin, TableStatus.bet, TableStatus.show, TableStatus.jp, TableStatus.celebrate])
            parts.ResultIn(status).To(result, static (r, told) => r.SetGameResponse(told));
        result._OnBurnNumEvent.To(begin, static (b, count) => b.BurnNum = count);
        result._OnBurnSeqEvent.To(begin, static (b, cards) => b.BurnSeq = cards);
        // This copy is what Lay reads later, both here and when the show is left early.
        result._OnGameResponseEvent.To(timeline, static (t, response) => t.GameResponse = response);
        // Whoever comes in the middle sees how the cards have fallen. One whose line was cut for a moment still sees them turned.
        parts.Info.OnGetTableInfoEndEvent.To(() =>
        {
            // Goes on only if the flag is false and the status is one of these three. In bet or
            // begin there are no fallen cards to lay out.
            if (parts.Table is not { IsFirstGetTableInfo: false, Status: TableStatus.show or TableStatus.jp or TableStatus.celebrate })
                return;
            // A timeline that is playing turns the cards itself, and laying them open now would
            // run ahead of it.
            if (timeline.IsPlaying)
                return;
            // What is still waiting in the timeline is stopped first, so that it does not act on
            // cards that already lie open.
            timeline.StopCoro();
            pokers.Lay(timeline.GameResponse);
        });
        // What was burnt of a new shoe is told after its status. Whoever comes in the middle of that reads what is left.
        parts.Info.OnGetTableInfoEndEvent.To(begin, static b =>
        {
            // IsRunning keeps a second table information from starting the opening again. When the
            // flag is true, entering the status starts it instead, in JoinRound.
            if (!b.IsRunning && BetGameTableProxy.Instance is { IsFirstGetTableInfo: false, Status: TableStatus.begin })
                b.Play();
        });
        // Only now everybody's stakes are known for certain.
        parts.Info.OnGetTableInfoEndEvent.To(game, static g =>
        {
            // Who comes back when it is known need not wait for the end of the round to read what he has won.
            if (BetGameTableProxy.Instance is { IsFirstGetTableInfo: false, Status: TableStatus.show or TableStatus.jp })
                g.SetSelfTotalWinPoint();
            // As long as there are bets, somebody may still put down more.
            if (BetGameTableProxy.Instance.Status != TableStatus.bet)
                g.CheckPlayerBanker();
            // Set to true or false by the status at this moment. JoinRound sets it back to false
            // when betting begins.
            g.CanPlayShow = BetGameTableProxy.Instance.Status == TableStatus.show;
        });
    }

    /// <summary>
    /// A chain that goes round until all cards are open: the timeline asks for a squeeze, the watch
    /// player reports its end to the card controller, and that one sends the timeline on to its
    /// next step. After the last step the timeline's stop event starts the payment.
    /// </summary>
    static void JoinShow(
        Baccarat_TimelineManager timeline,
        Baccarat_PokerController pokers,
        Baccarat_WatchPlayer watch,
        Baccarat_WinPlayer pay,
        Baccarat_AudioPlayer calls,
        TableParts parts
    )
    {
        // Four steps, each with its own method: the first two cards of the player and of the
        // banker, then the third card of either.
        timeline._OnPlayerWatch.To(watch, static (w, response) => w.PlayAllWatchPlayer(response));
        timeline._OnBankerWatch.To(watch, static (w, response) => w.PlayAllWatchBank(response));
        timeline._OnPlayerOut.To(watch, static (w, response) => w.PlayFinalWatchPlayer(response));
        timeline._OnBankerOut.To(watch, static (w, response) => w.PlayFinalWatchBank(response));
        watch._OnStopNormalPlayer.To(pokers, static (p, _) => p.IsPlayerEnd = true);
        watch._OnStopNormalBank.To(pokers, static (p, _) => p.IsBankerEnd = true);
        // Both third cards set the same flag. They come one after the other, as the banker's step
        // is started by the end of the player's.
        watch._OnStopFinalPlayer.To(pokers, static (p, _) => p.IsOutEnd = true);
        watch._OnStopFinalBank.To(pokers, static (p, _) => p.IsOutEnd = true);
        parts.Pushes.OnSqueezedCard.To(watch, static (w, card) => w.SetSqueezedCard(card));
        // The first cards lead to AllWatchEnd, the player's third card to the banker's third, and
        // the banker's third to the end of the timeline. If one of these links is missing, the
        // show stays where it is.
        pokers._StopShowCard.To(timeline, static t => t.AllWatchEnd());
        pokers._StopShowPlayerOutCard.To(timeline, static t => t.PlayTimelineBankerOut());
        pokers._StopShowBankerOutCard.To(timeline, static t => t.Stop());
        // Pairs are paid while the timeline runs, and IsPairEnd tells it that this is done. The
        // score is paid only on the timeline's stop.
        timeline._OnPairChipWin.To(pay, static (p, response) => p.PairPlay(response));
        pay._OnPairStop.To(timeline, static (t, _) => t.IsPairEnd = true);
        timeline._OnStop.To(pay, static (p, response) => p.ScorePlay(response));
        // Tells the payment that the spoken call is over.
        calls._AudioStopEvent.To(pay, static p => p.IsAudio = true);
    }

    /// <summary>
    /// Here the table's status drives the round: begin and bet clear the last one, bet opens the
    /// betting, show closes it and starts the timeline.
    /// </summary>
    static void JoinRound(
        TableParts parts,
        Baccarat_UIController display,
        Baccarat_GameController game,
        Baccarat_TimelineManager timeline,
        Baccarat_PokerController pokers,
        Baccarat_WinPlayer pay,
        Baccarat_AudioPlayer calls,
        Baccarat_BeginPlayer begin
    )
    {
        game.Follow(parts);
        parts.Table.RefreshSpinIdEvent.To(game, static g => g.OnSpinIdInit());
        var (start, bet, show) = (parts.On(TableStatus.begin), parts.On(TableStatus.bet), parts.On(TableStatus.show));
        // Both statuses clear the table, so the last round is gone whichever of the two is entered
        // first.
        foreach (var status in (TableStatusEvent[])[start, bet])
        {
            status.EnterEvent.To(timeline, static t => t.TimelineEnd());
            status.EnterEvent.To(pokers, static p => p.CloseCard());
            status.EnterEvent.To(pay, static p => p.StopPlayCoro());
        }

        start.EnterEvent.To(begin, static b =>
        {
            // Starts the opening at once only if the flag is true. Otherwise the handler in
            // JoinResult starts it, when the table's information has come.
            if (BetGameTableProxy.Instance.IsFirstGetTableInfo)
                b.Play();
        });
        start.ExitEvent.To(begin, static b => b.Init());
        bet.EnterEvent.To(game, static g => g.CanPlayShow = false);
        bet.EnterEvent.To(static () => Baccarat_UIController.SetBetCanClick(true));
        bet.EnterEvent.To(Baccarat_GameController.ShowBetTip);
        // Bets can be clicked from the moment bet is entered until show is entered. The two calls
        // belong together.
        show.EnterEvent.To(static () => Baccarat_UIController.SetBetCanClick(false));
        show.EnterEvent.To(Baccarat_GameController.ShowShowTip);
        show.EnterEvent.To(calls, static c => c.PlayBetStopAudio());
        // The start of the chain in JoinShow.
        show.EnterEvent.To(timeline, static t => t.Play());
        // A house may end its show before all cards have been turned. It pays by them all the same: they lie open.
        show.ExitEvent.To(() =>
        {
            // The card controller is stopped in any case. If the timeline has already ended,
            // nothing more is needed; if not, it is ended before the cards are laid open, so that
            // it cannot go on turning them.
            pokers.StopCoro();
            if (!timeline.IsPlaying)
                return;
            timeline.TimelineEnd();
            pokers.Lay(timeline.GameResponse);
        });
        foreach (var missed in (SceneEvent[])[timeline._OnResume, timeline._OnPass])
            missed.To(parts.TellMissed);
        // The bet controls are looked at again after a change of the player's own total and after
        // a change of the chips, since either can alter them.
        parts.Own.PlayerTotalBetEvent.To(display, static (d, _) => d.ShowBetControl());
        parts.Bets._BetChipListEvent.To(Baccarat_UIController.ShowBetControl);
        parts.Bets._GameBetPosLimitEvent.To(game, static (g, limits) => g.SetPayTableBetPosLimit(limits));
        // The pay table counts the places in another order than the spots: its entries 0 to 4
        // write on the spots 1, 0, 2, 4 and 3. A change in either order must be made here too, or
        // limits appear on the wrong spots.
        game._PayTableFormator = [.. ((int[])[1, 0, 2, 4, 3]).Select(place => Limit(parts.Spots[place].Owner))];
        parts.Bets._TotalMaxValueEvnet.To(display._RedLimit.Raise);
    }

    /// <summary>
    /// Puts a label of 62 by 18 into a corner of the spot, whatever its size. On a spot of 200 by
    /// 100 its centre is at 66 and -37, which leaves 3 to the side and 4 to the other edge.
    /// </summary>
    static Label Limit(SceneObject spot) =>
        spot.Child("Limit")
            .At(spot.Size.X / 2 - 34, 13 - spot.Size.Y / 2, 62, 18)
            .Write("", Styles.Small.Sized(12).Colored(SKColors.White.WithAlpha(170)));

    /// <summary>The player's cards lie to the left, a third one across on the outside. The first two lie as they are squeezed, from left to right.</summary>
    static Baccarat_PokerItem Card(SceneObject stage, Baccarat_PokerGamblerType side, int index)
    {
        var isPlayer = side == Baccarat_PokerGamblerType.Player;
        // The distance from the middle. The player's first card is at 136 + 92 = 228 and his
        // second at 136, both then made negative; the banker's are at 136 and 228. So on either
        // side the first card is the left one, and a third lies outside at 334.
        var outwards = index == 2 ? 334 : 136 + 92 * (isPlayer ? 1 - index : index);
        var place = new Vector2(isPlayer ? -outwards : outwards, HandY);
        var item = stage.Child($"{side} {index}").At(place.X, place.Y, Cards.Wide, Cards.High);
        var glow = item.Child("Glow").At(0, 0, 170, 200).Draw(Look.Light);
        (glow.IsLight, glow.Color) = (true, Palette.Of(0xFFC040));
        var face = item.Child("Face").Fill().Draw(Cards.Back);
        // Cards are made once, face down and hidden, and the card controller brings them out.
        item.Active = false;
        return item.Add(
            new Baccarat_PokerItem
            {
                PokerInfo = new(side, $"{index}"),
                CardImage = face,
                Glow = glow.Owner,
                Place = place,
            }
        );
    }

    /// <summary>
    /// Returns the box itself, because the card controller and the opening of the shoe both work
    /// with it. The two labels below it listen to the display and are empty until it tells them
    /// something.
    /// </summary>
    static SceneObject Shoe(SceneObject stage, Baccarat_UIController display)
    {
        var shoe = stage.Child("Shoe").At(456, HandY + 14, 120, 100);
        shoe.Draw(ShoeBox);
        display._CardCount.To(
            stage.Child("Cards left").At(456, HandY - 48, 110, 24).Write("", Styles.Text.Sized(16).Colored(Palette.PaleGold)),
            static (label, left) => label.Text = $"🂠 {left}"
        );
        display._RedLimit.To(
            stage.Child("Table limit").At(456, HandY - 70, 130, 20).Write("", Styles.Small.Sized(13)),
            static (label, most) => label.Text = Wording.Format("table.limit", BetGameTipsItem.UnitConversion(most))
        );
        return shoe;
    }

    /// <summary>
    /// The side is -1 for the player and 1 for the banker; it gives both the place and the word.
    /// </summary>
    static StateMachine Winner(SceneObject stage, int side)
    {
        var item = stage.Child($"Winner {side}").At(side * 182, HandY + 78, 130, 34);
        // The sign lies above the cards and must not take presses meant for what is under it.
        item.Add(new Group { Layer = 3, Touchable = false });
        item.Draw(Look.Button(Tone.Gold, 34));
        item.Child("Text").Fill().Write("", Styles.Text.Sized(19).Colored(Palette.Ink)).Speak(side < 0 ? "table.player" : "table.banker");
        return item.Add(new StateMachine { Controller = Winning });
    }

    /// <summary>The player's own cards, large, with the time that he has for them.</summary>
    static (Baccarat_WatchPlayer Watch, SceneObject Place, SceneObject Panel) Squeeze(TableParts parts, SceneObject stage)
    {
        // An empty object apart from the panel. It is returned for the card controller, which gets
        // it as OwnPlace, while the panel is returned so that Build can close it.
        var place = stage.Child("Own place").At(0, 0);
        var panel = parts.Scene.Child("Squeeze").Fill();
        panel.Add(new Group { Layer = 9 });
        panel.Draw(Look.Shade);
        panel.Child("Title").At(0, 214, 700, 44).Write("", Styles.Golden.Sized(32)).Speak("table.squeeze");
        // The first two cards have a parent of their own, so that they can be hidden together when
        // the third is squeezed.
        var pair = panel.Child("Pair").Fill();
        Paper[] first =
        [
            .. Own.Select(
                (at, i) => Peel(pair.Child($"Card {i}").At(at.X, at.Y, Cards.Wide * 2.1f, Cards.High * 2.1f), i, parts.Broadcast)
            ),
        ];
        // Its index 2 follows 0 and 1 of the pair. The small cards in Others are numbered alike,
        // so an index means the same card in both.
        var third = Peel(panel.Child("Third").At(0, -6, Cards.Wide * 2.1f, Cards.High * 2.1f), 2, parts.Broadcast);
        // Sits beside the panel and not inside it, so hiding the panel does not switch off the
        // object that runs the squeeze.
        var watch = parts.Scene.Child("Watch").Add(new Baccarat_WatchPlayer { _normalWatchPokers = first, _finalWatchPoker = third });
        // Each of the two cards counts down by one when it stops, so the wait ends only after
        // both. The third card is alone and ends it directly.
        foreach (var paper in first)
            paper._OnStop.To(watch, static w => w.NormalWatchCountMinus());
        third._OnStop.To(watch, static w => w.EndWait());
        foreach (var paper in first.Append(third))
            paper._OnOpen.To(parts.Sounds, static (s, _) => s.PlayCustomizedAudio("turn"));

        var clock = panel.Child("Clock").At(0, 170, 80, 36).Write("", Styles.Golden.Sized(28));
        var timer = panel.Add(new CountDownTimerManager());
        timer.TimerFormat.To(clock, static (label, left) => label.Text = $"{left}");
        // When the time is up, the current card is opened in the same way as by the button.
        timer._OnTimeEnd.To(watch, static w => w.OpenCurrentCard());
        watch._CountDownTimerEvent.To(timer, static (t, seconds) =>
        {
            // The new time is set before the clock starts, or it would run on from the old one.
            t.TimeReset(seconds);
            t.Play();
        });
        watch._CountDownTimerStopEvent.To(timer, static t => t.TimerKill());
        var open = panel.Button("table.open", Tone.Gold, 0, -190, 170, 52);
        open.Key = Key.Space;
        open.OnClick.To(watch, static w => w.OpenCurrentCard());
        var hint = Hint(panel);
        open.OnClick.To(hint, static h => h.Active = false);
        // Once hidden, the hint stays hidden: false combined with anything is false. A click
        // counts only if the paper has MouseHasClick set.
        foreach (var paper in first.Append(third))
            paper._OnClick.To(hint, (h, _) => h.Active &= !paper.MouseHasClick);
        // The panel is hidden only after all is built, and one of the four events below shows it.
        panel.Active = false;
        // The flag says whether it is a third card. With false the pair is shown and the third
        // card hidden, with true the other way round; the panel itself is shown in both cases.
        foreach (
            var (begin, isOut) in new[]
            {
                (watch._OnPlayNormalPlayer, false),
                (watch._OnPlayNormalBank, false),
                (watch._OnPlayFinalPlayer, true),
                (watch._OnPlayFinalBank, true),
            }
        )
            begin.To(_ => (pair.Active, third.Owner.Active, panel.Active) = (!isOut, isOut, true));

        // Leaving show ends a squeeze even if no card was opened. All three papers are restored,
        // so the next round does not begin with cards half turned.
        parts
            .Table.TableStatusEvents[TableStatus.show]
            .ExitEvent.To(() =>
            {
                watch.StopCoro();
                foreach (var paper in first.Append(third))
                    paper.Restoring();
                panel.Active = false;
            });
        return (watch, place, panel);
    }

    /// <summary>Until the player has opened a card himself, a small one shows him how it is done.</summary>
    static SceneObject Hint(SceneObject panel)
    {
        // The hand and the demo card run on one looping clip of 2.6 seconds. At 0.2 the hand
        // starts to move and its event starts the card, so they go together; the hand fades from
        // 1.45 to 1.65, and the rest is a pause.
        var hint = panel.Child("Hint").At(-330, -16, Cards.Wide, Cards.High);
        var card = hint.Child("Card").Fill().Add(new Demo());
        card.Owner.Add(new Demo.XEventTriggerListener());
        // The clip in Showing finds the hand by this very sign, so both must be changed together.
        hint.Emoji("👆", -Cards.Wide / 2 + 8, -Cards.High / 2 - 14, 34);
        hint.Add(new StateMachine { Controller = Showing });
        hint.Add(new Baccarat_AnimationPlayer())._OnEvent1.To(card, static c => c.Play());
        return hint;
    }

    /// <summary>
    /// Makes a card that the player can bend: presses and releases go to the paper, and what it
    /// reports on a click or on opening is sent to the other players.
    /// </summary>
    static Paper Peel(SceneObject item, int index, BetGameBroadcastMsg others)
    {
        item.Child("Finger").At(0, 0).Add(new Pin());
        var paper = item.Add(
            new Paper
            {
                CardIndex = index,
                Player = true,
                _isEndEffect = true,
            }
        );
        var touch = item.Add(new TouchEvents());
        touch.OnDown.To(paper, static (p, point) => p.Press(point));
        touch.OnUp.To(paper, static (p, _) => p.Release());
        paper._OnClick.To(others, static (o, told) => o.GameBetBroadcastMsg(told));
        paper._OnOpen.To(others, static (o, told) => o.GameBetBroadcastMsg(told));
        return paper;
    }

    /// <summary>What another player does with his cards, small and beside his seat.</summary>
    static (Paper[] Papers, SceneObject Place) Others(SceneObject stage)
    {
        // These cards take no touches, for they only repeat what somebody else does. The pair lies
        // at -48 and 48, and the third card at 0, in the middle.
        var place = stage.Child("Other place").At(0, 0);
        Paper[] papers =
        [
            .. ((float[])[-48, 48, 0]).Select(
                (x, i) =>
                    place
                        .Child($"Card {i}")
                        .At(x, 0, Cards.Wide, Cards.High)
                        .Add(
                            new Paper
                            {
                                CardIndex = i,
                                Small = true,
                                _isEndEffect = true,
                            }
                        )
            ),
        ];
        // Hidden until the card controller, which gets it as OtherPlace, shows it beside a seat.
        place.Active = false;
        return (papers, place);
    }

    /// <summary>
    /// Ties the steps of a new shoe to what is seen of them. Open, Turn, PutAway and End are given
    /// the player of these steps, so that the show can answer to it; that is why their lambdas
    /// capture begin.
    /// </summary>
    static Baccarat_BeginPlayer Begin(TableParts parts, SceneObject stage, SceneObject shoe)
    {
        var show = ShoeShow.Build(parts, stage, shoe);
        var begin = parts.Scene.Child("Begin").Add(new Baccarat_BeginPlayer());
        begin._OnStart.To(show, s => s.Open(begin));
        begin._OnDestroySprite.To(show, static (s, face) => s.Face = face);
        begin._OnDestroyStart.To(show, s => s.Turn(begin));
        begin._OnDestroyCardsStart.To(show, (s, count) => s.PutAway(begin, count));
        begin._OnDestroyOut.To(show, s => s.End(begin));
        begin._OnInit.To(show, static s => s.Clear());
        // Clears the show when the status is left, even if the opening has not come to its end.
        parts.On(TableStatus.begin).ExitEvent.To(show, static s => s.Clear());
        return begin;
    }

    /// <summary>A seat that squeezes has the hand's colour beside it.</summary>
    static void Mark(TableParts parts, BetGamePlayerItem seat)
    {
        // The mark learns the seat's number by event, so it hears of a change as well. Entering
        // bet calls the check with -1 for both sides, as the stakes of the new round are not yet
        // known.
        var mark = seat.Owner.Add(new Baccarat_PlayerMarkController());
        parts.On(TableStatus.bet).EnterEvent.To(mark, static m => m.CheckPlayerBanker(-1, -1));
        seat._NumberEvent.To(mark, static (m, number) => m.Number = number);
        // The player's mark stands to the left and the banker's to the right, in the same colours
        // as the points of the two hands.
        foreach (
            var (told, key, x, color) in new[]
            {
                (mark._Player, "table.playerMark", -46f, 0x2F6FE0u),
                (mark._Banker, "table.bankerMark", 46f, 0xD0303Eu),
            }
        )
        {
            var item = seat.Owner.Child($"Squeezes {key}").At(x, 44, 28, 28);
            item.Draw(Letter(Wording.Of(key), color));
            // Hidden at first; from then on the event's value alone shows or hides it.
            item.Active = false;
            told.To(item, static (i, isSo) => i.Active = isSo);
        }
    }

    static Sprite Letter(string letter, uint color) => Look.Get($"squeezer {letter}", () => new Sprite(28, 28, canvas =>
            {
                // A square of 26 with a corner radius of 13 is a circle. The 1 left free on each
                // side keeps the gold edge, 2 wide, inside the 28 of the sprite.
                canvas.FillDown(SKRect.Create(1, 1, 26, 26), 13, Palette.Of(color).Lighter(0.3f), Palette.Of(color));
                canvas.GoldEdge(SKRect.Create(1, 1, 26, 26), 13, 2);
                canvas.LargeText(letter, 14, 19.5f, 15, Palette.Of(0x101018), SKColors.White);
            }));

    static Sprite Points(int side) => Look.Get($"baccarat points {side}", () => new Sprite(70, 70, canvas =>
            {
                var color = Palette.Of(side == 0 ? 0x2F6FE0u : 0xD0303Eu);
                // The shadow is drawn first, under the plate. Its rectangle ends at 8 + 62 = 70,
                // the sprite's own edge, so its soft rim needs the margin given below.
                canvas.Glow(SKRect.Create(4, 8, 62, 62), 16, SKColors.Black.WithAlpha(150), 5);
                canvas.FillDown(SKRect.Create(3, 3, 64, 64), 16, color.Darker(0.35f), color.Darker(0.75f));
                canvas.GoldEdge(SKRect.Create(3, 3, 64, 64), 16, 2.5f);
            }) { Margin = 8 });

    static Sprite ShoeBox => Look.Get("card shoe", static () => new Sprite(120, 100, static canvas =>
            {
                canvas.Glow(SKRect.Create(10, 20, 104, 78), 14, SKColors.Black.WithAlpha(170), 8);
                canvas.FillDown(SKRect.Create(12, 8, 100, 76), 12, Palette.Of(0x5A3A2A), Palette.Of(0x24120C));
                canvas.GoldEdge(SKRect.Create(12, 8, 100, 76), 12, 2.5f);
                canvas.FillDown(SKRect.Create(22, 18, 80, 30), 6, Palette.Of(0x8A6248), Palette.Of(0x4A2C1C));
                // Each card is drawn over the one before, 5 further down and 4 narrower. Moving it
                // in by 2 keeps all four centred on 61: the first goes from 24 to 98, the last
                // from 30 to 92.
                for (var i = 0; i < 4; i++)
                    canvas.FillDown(SKRect.Create(24 + i * 2, 56 + i * 5, 74 - i * 4, 18), 3, SKColors.White, Palette.Of(0xC8B8A8));
                // Drawn last, so that the back of the front card lies over the white ones.
                canvas.Cover(Cards.Back, SKRect.Create(30, 74, 60, 22));
            }) { Margin = 10 });
}
