/*
 * Builds the niu-niu table and joins its parts by events; the rules of play lie in the components
 * it creates. Build makes the hands, the deck and the panel for choosing, and then has the helpers
 * wire them. Listen passes the server's messages on, and Rounds starts the steps of a round as the
 * table's status changes. When the show of the hands stops, the payment begins, and Settle lets
 * payment, dealer and closing view wait for one another through flags. The components must exist
 * before they are wired, and some are found through Instance or on the shared rules object.
 */
using static Zelk.Sheets.NiuNiuSheet;

namespace BetGameModule;

/// <summary>Five hands around the stakes, and a place in which the player looks for his niu.</summary>
static class NiuNiuScene
{
    public static void Build(TableParts parts)
    {
        var (stage, door) = (parts.Stage, parts.Door!);
        var rules = parts.Scene.Child("Niu-niu").Fill();
        rules.Add(new NiuNiuGameProbability { bankerToDealDataNum = NiuNiuSeatInfoControl.Dealer });
        // Must be added before Group is called, which looks it up on the same object for the
        // countdown.
        var line = rules.Add(new NiuNiuSocketIOProcessor { Door = door });
        // Beside his own cards, over the tray with the chips of the house.
        var dealer = NiuNiuDealer.Build(stage.Child("Dealer of the house").At(264, 194, 124, 128));
        parts.Dealer.AnchoredPosition = new Vector2(264, 146);
        var deck = stage.Child("Deck").At(152, 142, Cards.Wide * 0.56f, Cards.High * 0.56f);
        // The place in the layout is the seat's index, and the dealer comes last; hence Dealer + 1
        // areas, and five cards in the stack for each of them.
        var show = rules.Add(
            new NiuNiuShowPlayer
            {
                _PlayerPokerLayout = [.. Enumerable.Range(0, NiuNiuSeatInfoControl.Dealer + 1).Select(seat => Area(stage, seat))],
                _DealOriginEffectRoot = deck,
                Stack =
                [
                    .. Enumerable
                        .Range(0, Hand * (NiuNiuSeatInfoControl.Dealer + 1))
                        .Select(i =>
                        {
                            // Each card is shifted a little against the one before, so the deck
                            // looks thick: card 10 lies 4 across and 11 up.
                            var card = deck.Child($"Card {i}").At(i * 0.4f, i * 1.1f, deck.Size.X, deck.Size.Y);
                            card.Draw(Cards.Back);
                            return card;
                        }),
                ],
                Sounds = parts.Sounds,
                _ProcessDelayTime = 0.3,
                _CardDealDelayTime = 0.09,
                _SpNiuNiuDelayTime = 0.4,
                _NiuNiuShowTime = 1.2,
            }
        );
        var group = Group(parts, rules);
        var pay = rules.Add(
            new NiuNiuWinPlayer
            {
                Parts = parts,
                _LoseToWinDelayTime = 0.15,
                _ChipFinDelayTime = 0.2,
            }
        );
        var calls = rules.Add(
            new NiuNiuAudioPlayer
            {
                audioSource = rules.Child("Calls").Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                _betStopDelay = 0.3,
                _WinAudioDelay = 0.55,
                _WinSpDelay = 0.35,
            }
        );

        Listen(parts, door, line, show, group);
        line._gameBetMini.To(parts.Entry.gameBetMini.Raise);
        // His own chips have flown when he put them down; those that are repeated have not.
        var thrown = 0.0;
        // Adds up what the player has thrown himself in this round, for OnStake to set against the
        // stake that the line reports.
        parts.Bets._BetChipListEvent.To(chips => thrown += chips.Sum(static chip => chip.Value));
        parts.On(TableStatus.bet).EnterEvent.To(() => thrown = 0);
        line.OnStake.To(
            (seat, amount) =>
            {
                if (seat.IsMySelf)
                {
                    // With 50 thrown and 80 reported, 30 still fly and thrown becomes 0. With 100
                    // thrown and 80 reported, nothing flies and 20 stay for the next report.
                    var seen = Math.Min(thrown, amount);
                    (thrown, amount) = (thrown - seen, amount - seen);
                }

                if (amount <= 0)
                    return;
                parts.Sounds.PlayCustomizedAudio("chip");
                parts.Flights.Fly(seat.Owner, parts.Spots[0].Owner, amount, 0.28);
            }
        );
        line._gameBetList.To(parts.Bar.Find<BetGameBetCoinGroup>(hiddenToo: true)!, static (chips, values) =>
            chips.SetBetCoinGroup(values)
        );
        // A question and its answer: the show asks for the call of a hand, and the audio player
        // reports its end through WinAudioDone. CanPlayShow is set in the same way when the call
        // that ends the betting is over.
        show._OnWinAudio.To(calls, static (c, type) => c.PlayWinAudio(type));
        calls._WinAudioStopEvent.To(show, static s => s.WinAudioDone = true);
        calls._BetStopEvent.To(show, static s => s.CanPlayShow = true);
        // The payment begins only when the show has stopped, and it sends each seat's result back
        // to the show to be displayed.
        show._OnStop.To(pay, static (p, round) => p.Play(round));
        pay._WinInfoEvent.To(show, static (s, seat, win, isWin) => s.SetPlayerWinInfo(seat, win, isWin));
        line._OnPrizeResultDone.To(line, static l => l.SetSpinId());
        // Whoever loses his line before he has read it hears of it when he is back.
        line._OnPrizeResultDone.To(() =>
            pay.Run(Wait.Until(() => !show.IsRunning && (pay.HasTold || !pay.IsRunning)).Then(NiuNiuWinPlayer.PrizeGameReady))
        );
        Settle(parts.Scene, pay, show, dealer);
        Celebrate(parts, show);
        Rounds(parts, show, group, calls);
        NiuNiuTools.Build(parts, line, show);
    }

    /// <summary>The dealer collects and pays, and at the end the player reads what the round was to him.</summary>
    static void Settle(SceneObject scene, NiuNiuWinPlayer pay, NiuNiuShowPlayer show, NiuNiuDealer dealer)
    {
        // The payment goes in turns: it asks the dealer to collect and hears of it through
        // IsDealerBackFin, then has him pay, and at last shows the closing view, whose end sets
        // IsDealerShowFin. Without these answers the payment is not told that a step is over.
        var closing = NiuNiuResultView.Build(scene);
        pay._OnBackEvent.To(dealer, static d => d.Collect());
        dealer.OnCollected.To(pay, static p => p.IsDealerBackFin = true);
        pay._OnGiveEvent.To(dealer, static d => d.Pay());
        pay._OnShowEvent.To(closing, static (c, isWin) => c.Play(isWin));
        // The result is a number, and only 1 counts as a win for the dealer's reaction.
        pay._OnShowEvent.To(dealer, static (d, isWin) => d.React(isWin == 1));
        closing.OnEnd.To(pay, static p => p.IsDealerShowFin = true);
        show._OnRebind.To(dealer, static d => d.Rest());
        show._OnRebind.To(closing, static c => c.Hide());
        // Nothing of it may hold up the next round.
        show._OnRebind.To(pay, static p => p.StopCoro());
    }

    /// <summary>Five pictures are rare: the whole table sees them.</summary>
    static void Celebrate(TableParts parts, NiuNiuShowPlayer show)
    {
        var banner = parts.Scene.Child("Five pictures").At(0, 26, 700, 110);
        banner.Add(new Group { Layer = 12, Touchable = false });
        banner.Draw(TableLook.Plate);
        var shower = banner.Add(new Burst(BurstStyles.Confetti));
        // The words are looked up by the number of the rank, so a change of that number in the
        // enum needs a new key in the texts.
        banner.Child("Words").Fill(30, 6, 30, 6).Write("", Styles.Title.Sized(50)).Speak($"niu.{(int)NiuNiuWinType.SpNiuNiu}");
        banner.Active = false;
        show._OnSpNiuNiuStart.To(() =>
        {
            // The banner is switched on before the shower and the motion are started on it.
            banner.Active = true;
            shower.Emit(90);
            shower.Run(Motions.Pop().Over(banner, 0.3));
            parts.Sounds.PlayCustomizedAudio("bigWin");
        });
        show._OnSpNiuNiuStop.To(() => show.Run(Close()));
        // Where the table was faster, the next bets have begun.
        foreach (var cut in (SceneEvent[])[show._OnPause, show._OnRebind])
            cut.To(banner, static b => b.Active = false);

        IEnumerator<Wait> Close()
        {
            // The flag comes last: the show is told that it may go on only after the banner has
            // shrunk and is switched off.
            yield return Wait.For(Motions.Scale(1, 0, Eases.In).Over(banner, 0.2));
            banner.Active = false;
            show.CanPlaySpNiuNiu = true;
        }
    }

    /// <summary>Who hears of what the line says.</summary>
    static void Listen(
        TableParts parts,
        BetGameSocketIOProxy door,
        NiuNiuSocketIOProcessor line,
        NiuNiuShowPlayer show,
        NiuNiuGroupCardProcessor group
    )
    {
        door.On(
            "table_entry",
            entry =>
            {
                (parts.Table.IsEntryReady, parts.Table.IsTableReady) = (true, true);
                // Clears the hands before anything of the entry is laid, so that cards from before
                // a lost connection do not remain.
                show.OnInit();
                // Before the table is known: it may be the round that lies there.
                if (entry.Map("lastWin") is { } missed)
                    parts.Info.SetGameRecord(missed);
                // The status asked for next must be that of this entry, so the entry is taken in
                // first.
                line.SetTableEntry(entry);
                if (parts.Table.Status == TableStatus.sort)
                    group.Return();
                // Once the hands are compared, everybody may see them, and the dealer's, too.
                if (entry.Map("round") is { } round)
                {
                    // The response must be stored before the hands are laid from it.
                    NiuNiuGameProbability.Instance.SetGameResponse(round);
                    show.Lay();
                }

                parts.Table.IsFirstGetTableInfo = true;
                parts.Managers.Curtain.Open();
                parts.History.GameBetGetTableHistory();
            },
            refused: error =>
            {
                // An error without a message leads to the lobby at once. One that comes through
                // _OnEntryError is shown first, and the alert is given the way to the lobby.
                line.ReceivedSeatEntryError(error);
                if (!error.Has("message"))
                    parts.Managers.Caller.OnOpenLobby();
            }
        );
        line._OnEntryError.To(parts.Managers.Caller, static (c, why) => WindowManager.Instance.Alert(why, c.OnOpenLobby));
        door.On("arrival", line.AddNewPlayer);
        door.On("leave", NiuNiuSocketIOProcessor.PlayerInterrupt);
        door.On("round", static round => NiuNiuGameProbability.Instance.SetGameResponse(round));
        door.On("settlement", line.SetPrizeResult);
        door.On("stage", stage =>
        {
            // Where nobody has bet, one round follows on the other, and each of them must begin.
            if (stage.Text("stage") == $"{TableStatus.bet}" && stage.Text("spinId") != parts.Table.SpinId)
                parts.Table.ChangeStatus($"{TableStatus.idle}");
            // SpinId must still be the old one up to here, since the check above compares with it.
            // A repeated "bet" with the same spinId skips the step through idle and so does not
            // begin the round anew.
            door.ResultTableStageChange(stage);
            // Only now: what lay there before is the same bet of this round.
            if (parts.Table.Status == TableStatus.bet)
                parts.Table.SpinId = stage.Text("spinId");
            line.SetCountDown(stage.Int("sec"));
        });
        door.On(
            "bet",
            purse =>
            {
                // The purse is taken before the door is told of the result, so whoever hears of it
                // finds the new balance.
                PlayerProxy.Instance.TakePurse(purse);
                door.ResultGameBet();
            },
            door.RefuseGameBet
        );
        door.On("clear_bet", purse =>
        {
            PlayerProxy.Instance.TakePurse(purse);
            door.ResultGameBetClean();
        });
        door.On("ready", answer => line.ReadyResult(answer.Flag("cancel")));
        var clock = parts.Scene.Find<TableClock>(hiddenToo: true)!;
        // The seconds go in a circle: the clock tells the line, the line tells LastSeconds while
        // bets are open, and that makes the clock call the last ones. The "stage" message feeds
        // the same SetCountDown.
        clock.OnTime.To(line, static (l, seconds) => l.SetCountDown(seconds));
        line._OnBetCountDown.To(clock.LastSeconds, static (l, seconds) => l.ConditionEvent(seconds));
        clock.LastSeconds._OnConditionEvent.To(clock, static c => c.CallLast());
        line._OnReadyResult.To(door, static d => d.OnReady.Raise(true));
        line._OnCancelReadyResult.To(door, static d => d.OnReady.Raise(false));
        door.On("chat", door.ResultCannedMsg);
        // Numbers of seats begin at 1 and the lists at 0: seat 3 is index 2. A uid that is not
        // found gives -1.
        door.On("sorted", told =>
            show.SetPlayerReady((BetGamePlayerController.Instance.GetBetGamePlayerItem(told.Text("uid"))?.Number ?? 0) - 1, true)
        );
        // Accepted without any effect; that a hand is laid is shown through "sorted" and the
        // group's own events.
        door.On("sort", static _ => { });
    }

    /// <summary>
    /// Ties the statuses to the components in the order of a round: bet clears, deal shows the
    /// cards, sort lets the player choose, compare opens the hands, and leaving prize ends the
    /// show.
    /// </summary>
    static void Rounds(TableParts parts, NiuNiuShowPlayer show, NiuNiuGroupCardProcessor group, NiuNiuAudioPlayer calls)
    {
        // The cards of the last round are nobody's any more.
        parts.On(TableStatus.bet).EnterEvent.To(static () => NiuNiuGameProbability.Instance.ClearGameResponse());
        parts.On(TableStatus.bet).EnterEvent.To(show, static s => s.OnInit());
        parts.On(TableStatus.bet).EnterEvent.To(show, static s => s.DealerRebind());
        parts.On(TableStatus.bet).EnterEvent.To(static () => TipsManager.Instance.StartTipsStatusEvent("bet"));
        parts.On(TableStatus.bet).EnterEvent.To(static () => NiuNiuSocketIOProcessor.Instance.IsReconnectGame = false);
        // The call and the dealing start together; the end of the call sets CanPlayShow on the
        // show.
        parts.On(TableStatus.deal).EnterEvent.To(calls, static c => c.PlayBetStopAudio());
        parts.On(TableStatus.deal).EnterEvent.To(show, static s => s.Play());
        parts.On(TableStatus.sort).EnterEvent.To(group, static g => g.Play());
        group._OnStart.To(show, static s => s.GroupCardStart());
        // Raised whenever the group comes to its end, for onlookers too, and not only after a lost
        // connection.
        group._OnReconnect.To(show, static s => s.CardInit());
        // The group reports true even when time has run out. By then the status is no longer sort,
        // so the seat is not marked as ready by a hand the player did not lay in time.
        group._OnGroupIconFinish.To(show, static (s, seat, isDone) =>
            s.SetPlayerReady(seat, isDone && BetGameTableProxy.Instance.Status == TableStatus.sort)
        );
        // Only closes the choice on this side and sends no cards. After it GroupFin returns at
        // once, so a late automatic laying has no effect.
        parts.On(TableStatus.sort).ExitEvent.To(group, static g => g.TimeOutGroupFin());
        parts.On(TableStatus.compare).EnterEvent.To(show, static s => s.PrizePlay());
        parts.On(TableStatus.prize).ExitEvent.To(show, static s => s.PrizeExit());
        parts.Table.TableResumeEvent.To(parts.TellMissed);
    }

    static NiuNiuShowPlayer.NiuNiuPlayerPokerLayout Area(SceneObject stage, int seat)
    {
        var isDealer = seat == NiuNiuSeatInfoControl.Dealer;
        var area = stage.Child($"Hand {seat}").At(0, 130, 300, 110);
        if (isDealer)
            area.LocalScale = new Vector3(0.86f);
        // The five cards lie 44 apart around the middle, from -88 to 88. The first three are
        // marked as shown up, which fits the order of a laid hand: the chosen cards first.
        var cards = Enumerable
            .Range(0, Hand)
            .Select(i =>
                NiuNiuPokerItem.Build(
                    area.Child($"Card {i}").At((i - 2) * 44, 6, Cards.Wide * 0.82f, Cards.High * 0.82f),
                    isShownUp: i < Niu
                )
            )
            .ToArray();
        var info = NiuNiuSeatInfoControl.Build(area, seat);
        info.OnInit();
        area.Active = false;
        return new(area, cards, info);
    }

    static NiuNiuGroupCardProcessor Group(TableParts parts, SceneObject rules)
    {
        var panel = parts.Scene.Child("Group").At(0, -28, 640, 392);
        panel.Add(new Group { Layer = 9 });
        panel.AsPanel(Palette.Wine);
        var hint = panel.Child("Hint").At(0, 160, 590, 32).Write("", Styles.Text.Sized(19));
        var left = panel.Bar(Tone.Gold, 0, 136, 560, 8);
        var cards = Enumerable
            .Range(0, Hand)
            .Select(i => NiuNiuPokerItem.Build(panel.Child($"Card {i}").At((i - 2) * 110, 54, Cards.Wide * 1.2f, Cards.High * 1.2f)))
            .ToArray();
        // Three wells at -216, -132 and -48, and the total at 36. The signs at -174, -90 and -6
        // stand midway between them, so they must move along if the spacing changes.
        var sums = Enumerable.Range(0, Niu).Select(i => Well(panel, $"Point {i}", -216 + i * 84)).ToArray();
        foreach (var (sign, x) in new[] { ("+", -174f), ("+", -90f), ("=", -6f) })
            panel.Child($"Sign {x}").At(x, -66, 24, 34).Write(sign, Styles.Golden.Sized(26));
        var total = Well(panel, "Total", 36);
        var type = panel.Child("Type").At(186, -66, 230, 40).Write("", Styles.Golden.Sized(28));
        var (auto, have, none) = (
            panel.Button("niu.auto", Tone.Blue, -196, -148, 186, 50, 17),
            panel.Button("niu.have", Tone.Gold, 0, -148, 186, 50),
            panel.Button("niu.none", Tone.Violet, 196, -148, 186, 50)
        );
        have.Key = Key.Space;
        var group = rules.Add(
            new NiuNiuGroupCardProcessor
            {
                _PokerItemList = cards,
                _PlusValues = sums,
                _TotalValue = total,
                _AutoBtn = auto,
                _HaveBtn = have,
                _NoneBtn = none,
                _SetDataToRotateCardDelayTime = 0.3,
                _AutoSortCardTime = 2,
                _AutoBestSortTime = 2,
            }
        );
        foreach (var card in cards)
        {
            // A click goes to the card first, which asks the group whether there is room, and only
            // a change that was accepted reaches group.Click. The group's list and the raised
            // cards stay in step this way.
            card.Owner.Add(new Button { Sound = TableSounds.Turn }).OnClick.To(card, static c => c.Click());
            card._OnClick.To(group, static (g, info, isChosen) => g.Click(info, isChosen));
        }

        // Shows the best hand and lays it after _AutoBestSortTime; another click starts that wait
        // again.
        auto.OnClick.To(group, static g => g.AutoBestGroup());
        // Refused unless three cards are chosen and make a niu; then the panel shakes and the hint
        // tells why. The button for no niu skips this check, and without a full choice the best
        // hand is laid.
        have.OnClick.To(group, static g => g.GroupFin(true));
        none.OnClick.To(group, static g => g.GroupFin(false));
        group._OnErrorMsg.To(panel, p => group.Run(Motions.Shake(8).Over(p, 0.35)));
        group._OnMsg.To(hint, static (label, words) => label.Text = words);
        group._OnWinType.To(type, static (label, words) => label.Text = words);
        // Whoever looks at his cards does not look at the table's clock.
        rules
            .Get<NiuNiuSocketIOProcessor>()!
            ._OnSortCountDown.To(group, (g, seconds) => g.Run(Motions.Over(Math.Max(1, seconds), share => left.FillAmount = 1 - share)));
        panel.Active = false;
        // Raised before the cards get their faces, and only for a player who holds a full hand;
        // for an onlooker the panel stays closed.
        group._OnStart.To(panel, static p => p.Active = true);
        group._OnGroupFinish.To(panel, static p => p.Active = false);
        return group;
    }

    /// <summary>
    /// Returns the label and not the box, since the group later writes only the text.
    /// </summary>
    static Label Well(SceneObject panel, string name, float x)
    {
        var box = panel.Child(name).At(x, -66, 58, 44);
        box.Draw(Look.Well);
        return box.Child("Value").Fill(2, 2, 2, 2).Write("", Styles.Text.Sized(25));
    }
}
