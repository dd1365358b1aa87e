/*
 * Assembles the dice table: it builds the visible parts, adds the components that run a round, and
 * ties them together through events. Build makes everything first and then calls the Join methods,
 * one for each phase of a round and one for its sounds. From then on control passes from event to
 * event: entering the bet status leads to the shaking, entering show to the timeline and its
 * results, and celebrate to the payout. PersimolManager is the hub through which the components
 * reach each other, so it is created early and its properties are filled in one by one. The list
 * of throws and the result pages are each shared by two components.
 */
using BetGame;
using BetGameModule;
using Zelk.Sheets;

/// <summary>Who hears whom at the dice table.</summary>
static class PersimolScene
{
    /// <summary>
    /// The names under which AddEffects registers the effects. The components get the same
    /// constants, so a name changed here stays the same on both sides.
    /// </summary>
    const string ShakeEffect = "DiceShake",
        SpecialEffect = "DiceSpecial",
        ChainEffect = "DiceChain",
        JackpotEffect = "DiceJackpot",
        BigWinEffect = "DiceBigWin";

    public static void Build(TableParts parts)
    {
        // Holds the components that steer the game; what can be seen hangs on the stage.
        var rules = parts.Scene.Child("ScriptsControl").Fill();
        MarkPlaces(parts);
        var stall = DiceStall.Build(parts.Stage);
        var list = PersimolPanels.BuildList(parts.Stage);
        var pages = PersimolPanels.BuildResults(parts.Stage);
        var tips = PassingTips.Build(parts, layer: 12, "table.bet", "table.show", "dice.closing");
        // The pool must already be in the scene, though it may be inactive. The effects are
        // registered before any component that plays them by name is built.
        AddEffects(parts.Scene.Find<EffectPool>(hiddenToo: true)!.Owner);

        var clock = PersimolPanels.BuildClock(parts.Stage);
        // Comes before nearly all other components because they take the manager when they are
        // created. What it needs from them can therefore only be set on it afterwards.
        var manager = rules.Add(
            new PersimolManager
            {
                GameSynchronizeEvents = [new(BetModule.TableStatus.jp), new(BetModule.TableStatus.celebrate)],
                TimeObject = clock,
                _Font = clock.Find<Label>(hiddenToo: true)!,
            }
        );
        // The clock is hidden only after the manager has taken hold of it and of its label.
        clock.Active = false;
        var effects = parts.Stage.Child("Effects").Fill();
        // Effects play over the cloth, so their group is not touchable and clicks are not caught
        // by it.
        effects.Add(new Group { Layer = 9, Touchable = false });
        manager.ManControl = rules.Add(new ManControl { WQMan = stall.Cats });
        manager.ScreenControl = rules.Add(new ScreenControl { ScreenAnimator = stall.Screen });
        manager.TipsController = tips;
        // The place in the array is what counts: Layouts puts the player's own layout first, so
        // PlayerBet[0] holds his own stakes, and Settle relies on that.
        manager.BetManager = rules.Add(
            new BetManager
            {
                BetButton = parts.Spots,
                PlayerBet = [.. Layouts(parts).Select((layout, seat) => new BetManager.BetInformationGroup(layout, parts.Spots, seat))],
                BetColorSprite = [.. Enumerable.Range(0, PersimolData.Seats).Select(static seat => Chips.Mark(TableLook.ColorOf(seat)))],
            }
        );
        manager.ShakeDice = rules.Add(
            new ShakeDice
            {
                PersimolManager = manager,
                EffectRoot = effects,
                WQManShakeName = ShakeEffect,
            }
        );
        // Without the developer tools the list of engine functions stays empty.
        manager.WQProbability = rules.Add(
            new WQProbability { PersimolManager = manager, Engine = DeveloperTools.AreOn ? DiceEngine.Functions : [] }
        );
        manager.PersimolAward = DiceStall.BuildAwards(stall.Above, manager);
        // Shares the list and the pages with the record and the result table built below, so both
        // sides write to the same labels. The dice sets and their areas go to PersimolDiceRandom
        // as well.
        manager.ShowDice = rules.Add(
            new ShowDice
            {
                PersimolManager = manager,
                DiceGroup = stall.Sets,
                Dice3DShowImage = stall.Cover,
                Dice3DTableImage = stall.Dish,
                DiceRandomValue2 = DiceThrow.Areas,
                EffectRoot = effects,
                WQEffectName = SpecialEffect,
                FaEffectName = ChainEffect,
                List = list,
                Pages = pages,
                ResultWaitTime = PersimolPace.ResultTime,
            }
        );
        manager.ShowResult = rules.Add(
            new ShowResult
            {
                PersimolManager = manager,
                EffectRoot = effects,
                BigEffectJackpotName = JackpotEffect,
                BigEffectJackpotWinName = TableEffects.JackpotNotice,
                BigEffectBigWinName = BigWinEffect,
            }
        );
        var dice = rules.Add(new PersimolDiceRandom { DiceGroup = stall.Sets, DiceRandomValue = DiceThrow.Areas });
        var record = rules.Add(new PersimolRecord { List = list });
        var table = rules.Add(
            new PersimolResultTable
            {
                PersimolManager = manager,
                Pages = pages,
                ResultWaitTime = PersimolPace.ResultTime,
            }
        );

        // Added before its cues are set, because the cues themselves refer to the timeline, and
        // also to the dice and the record, which must exist by now.
        var timeline = rules.Add(new PersimolTimeline());
        timeline.TimelineDatas = PersimolCues.Build(rules, timeline, manager, dice, record, stall, effects);
        // The wiring comes last: it reads the manager's properties, such as ShakeDice and
        // PersimolAward, at once and would find nothing there if it ran earlier.
        JoinBetting(parts, manager, timeline, record, pages, stall);
        JoinShow(parts, manager, timeline, dice, record, table);
        JoinPayout(parts, manager, timeline, table);
        JoinSounds(parts, rules, dice, record, manager, stall);
        stall.Cover.Add(new UniversalSupport { PersimolManager = manager });
        if (DeveloperTools.AreOn)
            PersimolTools.Build(parts, manager, dice);
    }

    /// <summary>
    /// The player's own layout first, then those of the others. Bets and payout both go through
    /// this order.
    /// </summary>
    static IEnumerable<PlayerTips> Layouts(TableParts parts) => parts.Tips._PlayerTipsLayout.Prepend(parts.Bets.SelfTipsLayout);

    /// <summary>A face is seen on its place, and what one, two and three dice with it pay.</summary>
    static void MarkPlaces(TableParts parts)
    {
        for (var face = 0; face < 6; face++)
        {
            // A face has one place to bet on but three awards. For the third face, number 2, the
            // place is FirstFace + 2 and the awards are FirstFace + 6 to FirstFace + 8.
            var spot = parts.Spots[PersimolSheet.FirstFace + face].Owner;
            spot.FindObject("Name")!.Active = false;
            spot.Child("Die").At(0, 31, 40, 40).Draw(DiceLook.Faces[face]);
            // Turns awards in hundredths into odds without the stake, as the pay table does: 300
            // is shown as 2.
            spot.FindObject("Pays")!.Get<Label>()!.Text =
                string.Join(
                    " · ",
                    Enumerable
                        .Range(0, 3)
                        .Select(count =>
                            ((PersimolSheet.Awards[PersimolSheet.FirstFace + face * 3 + count] - 100) / 100f).ToString(
                                System.Globalization.CultureInfo.InvariantCulture
                            )
                        )
                ) + " : 1";
        }

        var paper = PersimolPanels.BuildPayTable(parts);
        var show = parts.On(TableStatus.show);
        var controller = parts
            .Scene.Child("Pay rules")
            .Add(new PersimolGameController { _PayTable = paper.Owner, _TableStatusEvents = [show] });
        // Nobody shall miss the dice for it.
        show.EnterEvent.To(paper, static p => p.Close());
        // The limits arrive by event at some later time, so the controller passes them on to the
        // pay table then and nothing is filled in here.
        parts.Bets._GameBetPosLimitEvent.To(controller, static (c, limits) => c.SetPayTableBetPosLimit(limits));
    }

    static void AddEffects(SceneObject pool)
    {
        // Nothing moves in this effect: the clip is empty and just lasts its two seconds.
        Effects.Add(pool, ShakeEffect, static item => item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(2))));
        Effects.Add(pool, SpecialEffect, static item => Announce(item, BurstStyles.Sparks));
        Effects.Add(pool, ChainEffect, static item => Announce(item, BurstStyles.Confetti));
        // Its end lets the show go on.
        Effects.Add(pool, JackpotEffect, static item =>
            Shout(item, static clip => clip.At(1.7f, static _ => PersimolManager.Instance.ShowResult.JPShow = true))
        );
        Effects.Add(pool, BigWinEffect, static item =>
        {
            // The burst must be on the item, because the clip looks for a component of this type
            // when it emits after 0.1 seconds.
            item.Add(new Burst(BurstStyles.Confetti));
            Shout(item, static clip => clip.At<Burst>(0.1f, static burst => burst.Emit(60)));
        });
    }

    /// <summary>One word, as large as can be. Whoever plays it says which.</summary>
    static void Shout(SceneObject item, Func<Clip, Clip> more)
    {
        item.Child("Words").At(0, 0, 720, 110).Write("", Styles.Title.Sized(84));
        // Pops up in 0.4 seconds, stands, and fades from 1.5 to the end at 1.8. The caller adds
        // its own marks to the clip before it is wrapped up; they must lie within 1.8, as the
        // jackpot's at 1.7 does.
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(more(new Clip(1.8f).Move(Motions.Pop(0.2f), length: 0.4f).Move(Motions.Fade(1, 0), 1.5f, 0.3f)))
        );
    }

    /// <summary>Large words over the dice: what is special about this round.</summary>
    static void Announce(SceneObject item, BurstStyle style)
    {
        item.Add(new Burst(style));
        // The name is used again by the clip below, which lets this light grow; both must be the
        // same.
        item.Glow("Light", 900, 420, Palette.Of(0xFF9A30));
        item.Child("Plate").At(0, 0, 760, 92).Draw(TableLook.Plate);
        var words = item.Child("Words").At(0, 0, 720, 80).Write("", Styles.Title.Sized(44));
        // The clip is 2.1 seconds long, so that the fade beginning at 1.8 has its full 0.3
        // seconds.
        item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(2.1f)
                        .Move(Motions.Pop(0.2f), length: 0.35f)
                        .Move("Light", Motions.Scale(0.4f, 1.1f), length: 0.8f)
                        .Move(Motions.Fade(1, 0), 1.8f, 0.3f)
                        .At<Burst>(0.1f, static burst => burst.Emit(60))
                )
            )
            .OnPlay.To(words, static label =>
            {
                // The words are read from the current round each time the effect plays, as a
                // pooled item serves many rounds. A multiplier of 3 with several throws gives the
                // title of the golden chain; a multiplier of 1 gives that of a plain chain.
                var round = PersimolManager.Instance.Round;
                label.Text = round.Multi > 1 ? ResultPages.TitleOf(round.Multi, round.ResultCount > 1) : Wording.Of("dice.chain");
            });
    }

    /// <summary>A new round: the cats shake the dice, then the cloth comes into view and bets are taken.</summary>
    static void JoinBetting(
        TableParts parts,
        PersimolManager manager,
        PersimolTimeline timeline,
        PersimolRecord record,
        ResultPages pages,
        DiceStall stall
    )
    {
        // The flag is captured by the two listeners below: entering the bet status sets it, and
        // the first snapshot after that uses it up.
        var (shake, isNew) = (manager.ShakeDice, false);
        parts.Table.CountTimesEvent.To(shake, static (s, seconds) => s.CountDownTime = seconds);
        parts.Table.MaxCountTimesEvent.To(shake, static (s, seconds) => s.MaxCountDownTime = seconds);
        parts.On(TableStatus.bet).EnterEvent.To(() => isNew = true);
        // Only a snapshot tells how much time there is.
        parts.Info.OnGetTableInfoEndEvent.To(() =>
        {
            // Later snapshots in the same betting time must not start the shaking again, and one
            // that comes when betting is over must not start it at all.
            if (!isNew || parts.Table.Status != TableStatus.bet)
                return;
            isNew = false;
            shake.StartBetGame();
        });
        // From here on the last round is cleared away: its awards are stopped, reset and then
        // hidden until Settle shows them again, and the listed chain, the timeline, the pages and
        // the stall go back to rest.
        shake._OnInitializationGame.To(manager, static m => m.Initialization());
        shake._OnInitializationGame.To(manager.PersimolAward, static a => a.UIAwardStopAll());
        shake._OnInitializationGame.To(manager.PersimolAward, static a => a.UIAwardReset());
        shake._OnInitializationGame.To(manager.PersimolAward, static a => a.Owner.Active = false);
        shake._OnInitializationGame.To(record, static r => r.FaFaFaRecordClear());
        shake._OnInitializationGame.To(record, static r => r.List.CurrentRecord.Owner.Active = false);
        shake._OnInitializationGame.To(timeline, static t => t.StopPlay());
        shake._OnInitializationGame.To(pages, static p => p.Close());
        shake._OnInitializationGame.To(stall, static s => s.Close());

        // Two supports with separate events: this one opens the cloth for betting, the next one
        // hears when the screen has finished moving.
        var open = manager.Owner.Add(new UniversalSupport { Mode = 1, PersimolManager = manager });
        var screen = stall.Screen.Owner.Add(new UniversalSupport { PersimolManager = manager });
        // Notes that the coming movement of the screen belongs to the shaking. The listener on the
        // screen's end asks for this flag.
        shake._ShakeDicePlay.To(manager, static m => m.ScreenMoveSet(true));
        shake._ShakeDicePlay.To(manager.BetManager, static b => b.BetButtonEnabled(false));
        shake._ShakeDicePlay.To(manager.ScreenControl, static s => s.ReSetIdle());
        shake._ShakeDicePlay.To(manager.ManControl, static m => m.StartAnimation());
        shake._ShakeDicePlay.To(stall, static s => s.Shake());
        shake._ShakeDicePlay.To(parts.Sounds, static s => s.PlayCustomizedAudio("shake"));
        // Without shaking there is no movement to wait for, so the screen goes idle and the
        // opening starts at once.
        shake._ShakeDiceDontPlay.To(manager.ScreenControl, static s => s.ScreenIdle(1));
        shake._ShakeDiceDontPlay.To(open, static o => o.CaseSet(1));
        shake._OnTips1Play.To(manager.TipsController, static t => t.PlayTips(1));
        screen
            ._OnEnd[1]
            .To(() =>
            {
                // It comes down again for the payout.
                if (!manager.ScreenMove)
                    return;
                // Taken back right away, so that one shaking opens the cloth only once.
                manager.ScreenMoveSet(false);
                open.CaseSet(6);
            });
        var clock = parts.Scene.Find<TableClock>(hiddenToo: true)!;
        // The same tick serves the manager's display and the check for the last seconds, which in
        // turn makes the clock call them out.
        clock.OnTime.To(manager, static (m, seconds) => m.Tell(seconds));
        clock.OnTime.To(clock.LastSeconds, static (l, seconds) => l.ConditionEvent(seconds));
        clock.LastSeconds._OnConditionEvent.To(clock, static c => c.CallLast());
        // Nobody can bet while the cup still covers the cloth.
        var isCovered = false;
        // Covers both on entering the status and when the shaking starts, so the clock already
        // speaks of shaking while the snapshot is still awaited.
        parts.On(TableStatus.bet).EnterEvent.To(Cover);
        shake._ShakeDicePlay.To(Cover);
        open._OnEnd[0]
            .To(() =>
            {
                // Announces the betting only if the cloth was covered before; a second end without
                // a new cover says nothing.
                if (isCovered)
                    clock.Say("table.bet");
                isCovered = false;
            });
        // The end of betting goes through ShakeDice, whose own event then stops the manager's
        // countdown.
        parts.On(TableStatus.bet).ExitEvent.To(shake, static s => s.BetTimeFinishInvoke());
        shake._OnBetTimeFinish.To(manager, static m => m.StopCD());

        // Whoever comes when all has been seen hears that he has to wait.
        parts.Managers.Starter.OnStart.To(manager, static m => m.TheWorld());
        // The status is handed over as text, the name of the enum value, after every snapshot of
        // the table.
        parts.Info.OnGetTableInfoEndEvent.To(manager, static m => m.CheckTableStatus($"{BetGameTableProxy.Instance.Status}"));
        foreach (var entry in manager.GameSynchronizeEvents)
            entry.OnStatus.To(static () => TipsManager.Instance.StartTipsStatusEvent("gameReady"));

        void Cover()
        {
            isCovered = true;
            clock.Say("dice.shake");
        }
    }

    static void JoinShow(
        TableParts parts,
        PersimolManager manager,
        PersimolTimeline timeline,
        PersimolDiceRandom dice,
        PersimolRecord record,
        PersimolResultTable table
    )
    {
        var (shake, result) = (manager.ShakeDice, manager.WQProbability);
        // How far the table's phase has run is kept on WQProbability, which starts the timeline
        // from the beginning or in its reconnecting form. The second event sets it back to zero.
        parts.Table.ThroughTimeEvent.To(result, static (r, seconds) => r.ThroughTime = seconds);
        parts.Table.ThroughTimeZeroEvent.To(result, static (r, _) => r.ThroughTime = 0);
        parts.ResultIn(TableStatus.show).To(result, static (r, told) => r.GetPersimolResult(told));
        // Clears the flag of the shaking, so that a screen ending its movement during the show
        // does not open the cloth again.
        parts.On(TableStatus.show).EnterEvent.To(manager, static m => m.ScreenMoveSet(false));
        parts.On(TableStatus.show).EnterEvent.To(shake, static s => s.PlayBetFinish());
        parts.On(TableStatus.show).ExitEvent.To(timeline, static t => t.StopPlay());
        parts.On(TableStatus.show).ExitEvent.To(manager.ScreenControl, static s => s.ScreenMovePlayer(1));

        shake._OnTips2Play.To(manager.TipsController, static t => t.PlayTips(2));
        // The show starts in steps: PlayBetFinish on entering, then this event, then
        // StartTimeline, and then one of the two plays below.
        shake._OnNext.To(result, static r => r.StartTimeline());
        result.NormalTimelinePlay.To(timeline, static (t, round) => t.Play(round));
        result.ReconnectTimelinePlay.To(timeline, static (t, round) => t.ReconnectPlay(round));
        timeline.SendWQD.To(dice, static (d, round) => d.ResultGet(round));
        // Setting the round also puts the record's index back to -1, so the round has to arrive
        // before the first throw is signalled; otherwise throws would be listed from the round
        // before.
        timeline.SendWQD.To(record, static (r, round) => r.GetResult = round);
        timeline.SendWQD.To(_ => Settle(manager));
        // The round may be sent when the table has already left the show; the screen is then left
        // where it is.
        timeline.SendWQD.To(_ =>
        {
            if (parts.Table.Status == TableStatus.show)
                manager.ScreenControl.ScreenMovePlayer(0);
        });
        // SignalSet lists the throws before this index that were missed and then this one, and
        // does nothing for an index already listed.
        timeline.OnReconnectSignalIndex.To(record, static (r, index) => r.SignalSet(index));
        // The dice get a number one higher than the record: for index 2 the record lists throws 0,
        // 1 and 2 while the dice are set with 3.
        timeline.OnReconnectSignalIndex.To(dice, static (d, index) => d.ResultSet(index + 1));
        timeline.SendRT1.To(table, static (t, round) => t.ResultShowT1(round));
        timeline.SendRT2.To(table, static (t, round) => t.ResultShowT2(round));
        // Nothing of the new show is listed yet. This lets a history that arrives before its first
        // throw still fill the strip.
        parts.On(TableStatus.show).EnterEvent.To(record, static r => r.CurrentSignalIndex = -1);
        // Whoever looks away in a show is told again what was before it. Its own throws are listed already, and won.
        parts.History.OnGetTableHistory.To(record, (r, history) =>
        {
            // Once a throw of this show is listed, the history is ignored: loading it would write
            // over the rows and set the index back to -1, and the same wins would be raised again.
            if (parts.Table.Status != TableStatus.show || r.CurrentSignalIndex < 0)
                r.InitialHistoryList(history);
        });
    }

    /// <summary>The board below the dice shows what the player has bet on, and later what of it has won.</summary>
    public static void Settle(PersimolManager manager)
    {
        // Entry 0 is the player's own, as Layouts puts it first. The place of a stake is also the
        // number by which the board knows the award.
        var (board, stakes) = (manager.PersimolAward, manager.BetManager.PlayerBet[0].BetInformation);
        board.Owner.Active = true;
        // The marks of the last round go first, then each place with a stake above zero is marked,
        // and the board is fitted only when all of them are known.
        board.UIAwardReset();
        Array.Clear(board.UIFaFaFaAwardState);
        for (var place = 0; place < stakes.Length; place++)
            if (stakes[place].BetValue > 0)
                board.UIAwardStateGet(place);
        board.UISwitch(true);
        DiceStall.FitAwards(board);
    }

    static void JoinPayout(TableParts parts, PersimolManager manager, PersimolTimeline timeline, PersimolResultTable table)
    {
        // One blinker serves both the result table and the payout, so whatever either of them
        // starts is ended by the same stop.
        var blink = manager.Owner.Add(new BetButtonTwinkle { BetButton = parts.Spots });
        var pay = manager.Owner.Add(
            new PersimolBetFly
            {
                PersimolManager = manager,
                Flights = parts.Flights,
                WinBetFlySpeed = 16,
                LoseBetFlySpeed = 16,
                _BetTipsDatas =
                [
                    .. Layouts(parts).Select(layout => new PersimolBetFly.BetTipsData(layout.SeatIndex, layout, parts.Dealer)),
                ],
            }
        );
        // When the timeline stops, the pages close and the payout takes over with the same round.
        timeline._OnStop.To(table.Pages, static (p, _) => p.Close());
        timeline._OnStop.To(pay, static (p, round) => p.Play(round));
        table._OnShineTipsEvent.To(blink, static (b, places) => b.PlayButtonTwinkle(places));
        pay._OnButtonTwinkleStart.To(blink, static (b, places) => b.PlayButtonTwinkle(places));
        // The winning chips wait for the celebrate status, and the end of their flight stops the
        // blinking.
        parts.On(TableStatus.celebrate).EnterEvent.To(pay, static p => p.WinBetFly());
        // Everybody draws in what is his: a last word, and the dealer waits for the next round.
        parts.On(TableStatus.celebrate).EnterEvent.To(manager.ShowResult, static r => r.PlayFinal());
        pay._OnWinBetFlyEnd.To(blink, static b => b.StopButtonTwinkle());
        // The closing words are left out while the player's own win is being celebrated.
        manager.ShowResult._OnTips3Play.To(manager.TipsController, static (t, tip) =>
        {
            if (!BetCelebratePlayer.IsOwn)
                t.PlayTips(tip + 1);
        });
        // A new round cuts off whatever remains of the payout: the final words, the flying chips
        // and the blinking.
        parts.On(TableStatus.bet).EnterEvent.To(manager.ShowResult, static r => r.StopCoro());
        parts.On(TableStatus.bet).EnterEvent.To(pay, static p => p.StopPlay());
        parts.On(TableStatus.bet).EnterEvent.To(blink, static b => b.StopAllButtonTwinkle());
    }

    static void JoinSounds(
        TableParts parts,
        SceneObject rules,
        PersimolDiceRandom dice,
        PersimolRecord record,
        PersimolManager manager,
        DiceStall stall
    )
    {
        // The knocks have a source apart from the caller's, because PersimolPointsAudio replaces
        // the clip of its source for each throw.
        var source = rules.Child("Dice").Add(new AudioSource { Group = HouseSounds.SoundGroup, Heaps = true });
        var voice = rules.Child("Caller").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var caller = rules.Add(new PersimolPointsAudio { AS = voice, AudioData = PersimolSounds.Points });
        // The pips may come in any order: the caller sorts them into a key, so 5, 1, 3 asks for
        // the clip "135".
        record._OnPointAudio.To(caller, static (c, pips) => c.PlayAudio(pips));
        // Three alike are a feast for the whole table.
        record._OnPointAudio.To(pips =>
        {
            // The record also reads out throws when it catches up, so the status is checked to
            // keep the confetti within the show.
            if (ThrowMark.Of(pips) == ThrowMark.Triple && parts.Table.Status == TableStatus.show)
                EffectPool.Instance.GetEffect(Effects.Confetti, parts.Stage, parts.Stage).Play();
        });
        record._OnScoreSent.To(won =>
        {
            // The record raises the player's result for each listed throw, also when it is zero.
            // In a long round each throw brings its own part, and the parts add up here.
            if (won <= 0)
                return;
            BetGameSelfProxy.Instance.AddPlayerTotalWin(won);
            manager.PersimolAward.Owner.Rise($"+{won:N0}", 34);
            // Waits 0.4 seconds after the sum has begun to rise. The manager runs the wait, as
            // this class is static and has no component of its own.
            manager.Run(Wait.Seconds(0.4).Then(() => parts.Sounds.PlayCustomizedAudio("win")));
        });
        dice.OnKnock.To(force =>
        {
            // One threshold decides both the shaking of the stall and the heavier sound; below it
            // one of the knocks is picked by chance.
            if (force >= DiceThrow.Jolt)
                stall.Jolt();
            // The loudness follows the force but stays between 0.15 and 1, so a force of 1 can
            // still be heard and one of 20 is no louder than one of 16.
            source.PlayOnce(
                force >= DiceThrow.Jolt ? PersimolSounds.Jolt : Component.World.Chance.Pick(PersimolSounds.Knocks),
                Math.Clamp(force / 16, 0.15f, 1)
            );
        });
    }
}
