/// <summary>The games that some weapons end in: cards to turn over, and a creature to tap into other shapes.</summary>
static class DrawGames
{
    /// <summary>
    /// The two game lengths go to the draw triggers as their longest showing time. TapSeconds is
    /// the shorter clock for the tapping itself, which Wake starts after the opening part.
    /// </summary>
    const int Cards = 8,
        CardGameSeconds = 45,
        TapGameSeconds = 40,
        TapSeconds = 14;

    /// <summary>
    /// The width follows the size of a cosine: 1 at the start, 0 half way and 1 again at the end,
    /// which looks like a card turning about its upright axis.
    /// </summary>
    static readonly Controller Turning = new Controller()
        .State("Back")
        .State("Turn", new Clip(0.35f).Move(static (pose, share) => pose.Scale(MathF.Abs(MathF.Cos(share * MathF.PI)), 1)))
        .On("Turn", to: "Turn");

    /// <summary>
    /// This clip is the motor of the opening count: each round of 0.09 seconds calls ScorePlay on
    /// the begin player, which must sit on the same object. It goes on until "Rest" is triggered.
    /// </summary>
    static readonly Controller Counting = new Controller()
        .State("Rest")
        .State(
            "Count",
            new Clip(0.09f, loops: true)
                .Move("Creature", Motions.Pulse(0.1f))
                .At<SeventyTwoTransBeginPlayer>(0, static begin => begin.ScorePlay())
        )
        .On("Count", to: "Count")
        .On("Rest", to: "Rest");

    static readonly Controller Hitting = new Controller()
        .State("Rest")
        .State(
            "Crit",
            new Clip(0.6f).Move("Creature", Motions.Scale(1.5f, 1, Eases.Bounce)).Move("Creature", Motions.Spin(360), length: 0.35f)
        )
        .On("Crit", to: "Crit")
        .AtEnd(from: "Crit", to: "Rest");

    /// <summary>Each critical hit is struck in another sea.</summary>
    static readonly Controller Travelling = Travel();

    /// <summary>
    /// Makes one state for each sea and one for none, chosen by the number in CritMap: 0 is
    /// "Nowhere", 1 the first sea, and so on.
    /// </summary>
    static Controller Travel()
    {
        var plan = new Controller().Parameter("CritMap").State("Nowhere", new Clip(0.1f).At(0, static maps => ShowSea(maps, 0)));
        for (var sea = 1; sea <= FishSea.All.Length; sea++)
        {
            // The clip's action runs long after the loop. The loop variable is shared by all
            // rounds, so without this copy each state would show the number it ended on.
            var number = sea;
            plan.State(
                $"Sea {sea}",
                new Clip(0.5f).Move(Motions.Scale(1.25f, 1, Eases.Out)).Move(Motions.Fade(0.2f, 1)).At(0, maps => ShowSea(maps, number))
            );
        }

        for (var sea = 0; sea <= FishSea.All.Length; sea++)
            plan.When("CritMap", Compare.Equal, sea, to: sea == 0 ? "Nowhere" : $"Sea {sea}");
        return plan;
    }

    static void ShowSea(SceneObject maps, int number)
    {
        // Sea numbers start at 1 and children at 0, so number 2 shows child 1, and number 0 hides
        // them all. The children must therefore stand in the order of FishSea.All, with nothing
        // else among them.
        for (var i = 0; i < maps.Children.Count; i++)
            maps.Children[i].Active = i == number - 1;
    }

    /// <summary>What the creature turns into, one after the other.</summary>
    static readonly string[] Shapes = ["FISH_01", "FISH_06", "FISH_09", "FISH_10"];

    public static void Build(FishParts parts)
    {
        var draws = parts.Scene.Add(
            new DrawResultProxy
            {
                _prefabNameParameter = FishBook.Weapons,
                _PlayersGroupControl = parts.Players,
                _DrawTriggerDatas =
                [
                    new() { specId = FishWeapons.Pixiu, _MaxShowTimer = CardGameSeconds },
                    new() { specId = FishWeapons.Transformations, _MaxShowTimer = TapGameSeconds },
                ],
            }
        );
        // Relies on the order in which the two triggers are listed above.
        var (cards, taps) = (draws._DrawTriggerDatas[0], draws._DrawTriggerDatas[1]);
        foreach (var trigger in draws._DrawTriggerDatas)
        {
            // The seat may have no cannon at this moment; then there is nothing to set.
            trigger._startUpdateEvent.To(draw =>
                parts.Players.PlayControlListData[draw.clientSeatNumber]._fortShoot.CurCannonControl?.SetCannonTile()
            );
            // The sum is shown on a board, and is the player's after that.
            trigger._endUpdateEvent.To(parts.Players, static (p, draw) => FishWires.CountBets(p, draw));
            trigger._endUpdateEvent.To(parts.Players, static (p, draw) => p.RemoveSpecicalIcon(draw));
            trigger._endUpdateEvent.To(parts.Boards, static (b, draw) => b.CreateScoreBoard(draw));
            trigger._playingDataUpdateEvent.To(parts.Players, static (p, draw) => p.TmpScoreUpdate(draw));
            trigger._endUpdateActivityEvent.To(parts.Machine, static (m, draw) => m.ProcessingShootExtraResult(draw));
        }

        // The cards' win is put on its way as soon as the game starts. That of the tapping game
        // waits for its end, at the player's own seat as at others.
        cards._startUpdateEvent.To(draw => Keep(parts, draw));
        foreach (var told in (DrawResultResponseEvent[])[taps._receiveResultEndEvent, taps._receiveOtherResultEndEvent])
            told.To(draw => Keep(parts, draws.CreateShotResultResponse(draw)));
        taps._receiveOtherResultEndEvent.To(parts.Players, static (p, draw) => p.OtherBonusTitlePlayEnd(draw));
        taps._receiveOtherResultEndEvent.To(draws, static (d, draw) => d.ReceiveOtherPlayFinish(draw));
        TurnCards(parts.Scene, draws, cards, parts.Sounds);
        Tap(parts, draws, taps);
    }

    /// <summary>The server has paid already, but the player has not seen it.</summary>
    static void Keep(FishParts parts, ShotResultResponse draw)
    {
        // First among the wins on their way, then to the machine, so that the kept total already
        // holds this sum when the machine takes in the result.
        parts.Scores.AddKeepScoreItem(draw);
        parts.Machine.SetScoreByShotResultResponse(draw);
    }

    /// <summary>
    /// Three players hand the draw on by events: begin opens the dialog, choose lets cards be
    /// picked, end counts the total, closes the dialog and reports to draws. The clock, the sum and
    /// the cards hang on the same events.
    /// </summary>
    static void TurnCards(SceneObject scene, DrawResultProxy draws, DrawTriggerData trigger, FishSounds sounds)
    {
        var dialog = Dialog.Build(scene, $"fish.{FishWeapons.Pixiu}", 860, 580);
        var panel = dialog.Panel;
        var (begin, choose, end) = (
            panel.Add(new PixiuBeginPlayer()),
            panel.Add(new PixiuChoosePlayer()),
            panel.Add(new PixiuEndPlayer { _LastEndTimer = 1.5f })
        );
        var hint = panel.Child("Hint").At(-150, -222, 420, 40).Write("", Styles.Text.Sized(20)).Speak("fish.turnCards");
        var clock = panel.Child("Clock").At(-330, 202, 70, 50).Write("", Styles.Golden.Sized(34));
        var time = clock.Owner.CountDown(clock);
        var sum = panel.Child("Sum").At(190, -222, 300, 60).Write("0", Styles.Golden.Sized(46));
        var counted = sum.Counted(0.8f);
        choose._ButtonSelectItems = [.. Enumerable.Range(0, Cards).Select(i => Card(panel, i, choose, sounds))];
        panel.Add(new SkeletonGraphicReload1 { _skeletonGraphic = panel });
        begin._InitEvent.To(dialog, static (d, _) => d.Open());
        begin._EndEvent.To(choose, static (c, draw) => c.Play(draw));
        choose._InitEvent.To(counted, static (c, _) => c.Value = 0);
        choose._InitEvent.To(choose, static (c, draw) => c.Initial(draw));
        // CheckNext is asked once at the start and again after each choice.
        choose._InitEvent.To(choose, static (c, _) => c.CheckNext());
        choose._StartEvent.To(choose, static (c, _) => c.SetButtonGroupEnabled(true));
        choose._CountDownTimer.To(time, Restart);
        // If the player lets the time run out, a card is picked at random, so the game moves on
        // without him.
        time._OnTimeEnd.To(choose, static c => c.RandomSelect());
        begin._ForceDespawnEvent.To(time, static t => t.TimerKill());
        // Stops the clock as soon as a card is chosen, or its end would pick another one.
        choose._ChooseIndex.To(time, static (t, _) => t.TimerKill());
        choose._ChooseIndex.To(clock, static (label, _) => label.Text = "");
        choose._ChooseIndex.To(choose, static (c, _) =>
        {
            // The cards are locked at once, so that no second one can be chosen during the pause.
            // The 0.7 seconds leave room for the turn, which takes 0.35; _StartEvent unlocks the
            // cards again.
            c.SetButtonGroupEnabled(false);
            c.Run(Wait.Seconds(0.7).Then(c.CheckNext));
        });
        choose._ShowValueEvent.To(counted, static (c, value) => c.PlayUp(value));
        choose._EndEvent.To(end, static (e, draw) => e.Play(draw));
        end._StartEvent.To(end, static (e, _) => e.PlayScoreIn());
        end._ScoreInEvent.To(counted, static (c, value) => c.PlayUp(value));
        end._ScoreInEvent.To(end, static (e, _) => e.isScoreEnd());
        end._ShowEndEffect.To(end, static (e, _) => e.End());
        end._EndEvent.To(dialog, static (d, _) => d.Close());
        end._EndEvent.To(draws, static (d, draw) => d.SendDrawResultFinish(draw));
        end._EndEvent.To(draws, static (d, draw) => d.SetResultEndTrigger(draw));
        hint.Owner.Active = true;

        trigger._resultStartEvent.To(begin, static (b, draw) => b.Play(draw));
        // The total is known from the start, so it is noted here, and forgotten when the result
        // ends.
        trigger._resultStartEvent.To(static draw =>
            UnseenPrize.Keep($"{draw.totalWinGold:N0} · {Wording.Of($"fish.{FishWeapons.Pixiu}")}")
        );
        trigger._resultEndEvent.To(static _ => UnseenPrize.Forget());
        trigger._resultDoEndEvent.To(draws, (d, draw) =>
        {
            // The three players are cleared away when the draw is the owner's and his dialog still
            // stands open. The end itself is passed on in either case.
            if (draw.id == FishMachineProxy.Instance.OwnerFortIndex && dialog.Owner.Active)
            {
                begin.ForceDespawn();
                choose.ForceDespawn();
                end.ForceDespawn();
            }

            // The first to end it counts.
            d.SetResultEndTrigger(draw);
        });
    }

    static void Restart(CountDownTimerManager time, int seconds)
    {
        // Reset before Play, so that a clock used earlier starts with the full time.
        time.TimeReset(seconds);
        time.Play();
    }

    static ButtonSelectItem Card(SceneObject panel, int number, PixiuChoosePlayer choose, FishSounds sounds)
    {
        // Two rows of four around the middle: the columns lie at -276, -92, 92 and 276, cards 0 to
        // 3 above and 4 to 7 below.
        var item = panel.Child($"Card {number}").At((number % 4 - 1.5f) * 184, number < 4 ? 92 : -92, 160, 170);
        var picture = item.Draw(FishLook.Card(isOpen: false));
        var value = item.Child("Value").Fill(18, 8, 18, 8).Write("", Styles.Golden.Sized(34));
        var turn = item.Add(new StateMachine { Controller = Turning });
        var button = item.Add(new Button());
        // One event for each status, in the order of the enum's values. The lines below use the
        // status as an index, so the values must run from 0 without gaps.
        var card = item.Add(
            new ButtonSelectItem
            {
                ClickIndex = number,
                _ButtonEvents =
                [
                    .. Enum.GetValues<ButtonSelectItem.ButtonStatus>()
                        .Select(static status => new ButtonSelectItem.ButtonEvent { Status = status }),
                ],
            }
        );
        // An amount above 0 opens the card and turns it; 0 or less lays it face down again without
        // a number and without a turn.
        card._ShowValueEvent.To(amount =>
        {
            value.Text = amount > 0 ? amount.ToString("N0") : "";
            (picture.Sprite, picture.Alpha) = (FishLook.Card(isOpen: amount > 0), 1);
            if (amount > 0)
                turn.Trigger("Turn");
        });
        card._ButtonEvents[(int)ButtonSelectItem.ButtonStatus.INIT]._DoEvent.To(() => picture.Alpha = 1);
        card._ButtonEvents[(int)ButtonSelectItem.ButtonStatus.SELECTED]._DoEvent.To(() => sounds.Play(FishSounds.Catches[1]));
        // What he might have had is only seen through a veil.
        card._ButtonEvents[(int)ButtonSelectItem.ButtonStatus.NOTSELECTED]._DoEvent.To(() => picture.Alpha = 0.45f);
        card._ButtonEnabledEvent.To(button, static (b, isUsable) => b.Enabled = isUsable);
        button.OnClick.To(card, static c => c.OnClickIndex());
        card._ClickIndexEvent.To(choose, static (c, index) => c.ChooseIndex(index));
        return card;
    }

    /// <summary>
    /// The opening part counts by itself, then Wake gives the player the button and the clock. Taps
    /// fill the bar, a full bar asks for a critical hit, and the answers return through the
    /// trigger's events. The end player shows the total and hands back to begin, whose end event
    /// closes the dialog.
    /// </summary>
    static void Tap(FishParts parts, DrawResultProxy draws, DrawTriggerData trigger)
    {
        var sounds = parts.Sounds;
        var dialog = Dialog.Build(parts.Scene, $"fish.{FishWeapons.Transformations}", 760, 580);
        var panel = dialog.Panel;
        var maps = panel.Child("Maps").At(0, 44, 330, 256);
        maps.Add(new Group { Clips = true, Rounding = 40 });
        // The pictures reach past the frame on two sides and are clipped by the group. They are
        // added in the order by which ShowSea counts.
        foreach (var sea in FishSea.All)
            maps.Child(sea.Key).Fill(-62, 0, -62, 0).Draw(Seas.Of(sea.Key));
        var travelling = maps.Add(new StateMachine { Controller = Travelling });
        var creature = panel.Child("Creature").At(0, 40, 250, 250);
        var picture = creature.Add(new Image { KeepsShape = true });
        panel.Add(new SkeletonGraphicReloadFish { _skeletonGraphic = panel });
        var sum = panel.Child("Sum").At(0, -116, 400, 60).Write("0", Styles.Golden.Sized(46)).Counted(0.4f);
        var bar = panel.Bar(Tone.Green, 0, -164, 460, 22);
        var clock = panel.Child("Clock").At(-300, 192, 70, 50).Write("", Styles.Golden.Sized(34));
        var time = clock.Owner.CountDown(clock);
        var tap = panel.Button("fish.tap", Tone.Red, 0, -222, 320, 72, 34);
        tap.Key = Key.Space;

        var begin = panel.Add(new SeventyTwoTransBeginPlayer { _scriptMaxCount = Shapes.Length });
        var click = panel.Add(new SeventyTwoTransClickPlayer());
        var counting = panel.Add(new StateMachine { Controller = Counting });
        var crit = creature.Add(
            new SeventyTwoTransCritControl
            {
                _mapCount = FishSea.All.Length,
                _criMapAnimator = travelling,
                _criAnimator = panel.Add(new StateMachine { Controller = Hitting }),
            }
        );
        var end = panel.Add(new SeventyTwoTransEndPlayer());
        crit._OnCritEvent.To(() => sounds.Play(FishSounds.Catches[2]));
        crit._OnCritEvent.To(crit, static c => c.SetRandMapIndex());
        var stages = panel.Down(268, 46, 170, 208, 14, (stage, _) =>
        {
            var told = new DoubleEvent();
            stage.Size = new Vector2(170, 60);
            var ground = stage.Draw(Look.Pill);
            told.To(stage.Child("Text").Fill().Write("?", Styles.Golden.Sized(24)), static (label, value) =>
                label.Text = value > 0 ? $"+{value:N0}" : "?"
            );
            // Runs when a row is built and puts its event at the end of the list, so the events
            // stand in the order in which the rows were made.
            crit._critScoreList = [.. crit._critScoreList, told];
            return ground;
        });

        // Each game begins with another creature, which tries all shapes while the first part is counted. Each stage brings the next.
        var step = 0;
        begin._OnScriptPlay.To(_ => step = 0);
        begin._OnPlay.To(counting, static c => c.Trigger("Count"));
        begin._OnScorePlay[0].To(sum, static (c, value) => c.Value = value);
        // Spreads the four shapes over the count. With a _playCount of 8, steps 0 and 1 show the
        // first, 2 and 3 the second, and 6 and 7 the last. Multiplying before the whole-number
        // division keeps it from staying at 0.
        begin._OnScorePlay[0].To(_ => Show(step++ * Shapes.Length / begin._playCount));
        begin._playEndEvent.To(draws, static (d, draw) => d.SendDrawResultCritial(draw));
        begin._playEndEvent.To(draws, static (d, draw) => d.SetResultEndTrigger(draw));
        begin._playEndEvent.To(dialog, static (d, _) => d.Close());
        // What the last one has left there.
        panel
            .Add(new ChangeControlManager())
            ._OnChangeScene.To(crit, c =>
            {
                c.Reset();
                // CritMap 0 leads to "Nowhere", which hides the last game's sea.
                travelling.Set("CritMap", 0);
            });
        trigger._resultStartEvent.To(panel, (_, draw) =>
        {
            // Brings up one row for each stage in the draw. The callback is empty because the rows
            // are filled by their own events.
            stages.Show(SeventyTwoTransData.Read(draw).clickData, static (_, _) => { });
            dialog.Open();
            // Stays locked through the opening part; Wake unlocks it once the click player has its
            // data.
            tap.Usable = false;
            (bar.FillAmount, clock.Text) = (0, "");
            begin.Init(draw);
            begin.Play(draw);
            begin.Run(Wake(draw));
        });
        tap.OnClick.To(click, static c => c.ClickButton());
        click._OnClickEvent.To(bar, (image, _) => image.FillAmount = click.Share);
        click._OnClickUpToStandardEvent.To(click, static (c, _) => c.SendCritical());
        click._OnClickFinishEvent.To(tap, static (button, _) => button.Usable = false);
        click._OnCriticalPlay.To(crit, static (c, stage, win) => c.ReceiveCriticalPlay(stage, win));
        // Live hits and those replayed by Wake come through this one event, so sum, creature and
        // rows follow both in the same way.
        click._OnCriticalPlay.To(
            (stage, win) =>
            {
                sum.PlayAdd(win);
                Show(stage);
            }
        );
        time._OnTimeEnd.To(click, static c => c.CheckSendTimeUp());
        trigger._playingUpdateEvent.To(click, static (c, draw) => c.ReceiveCriticalResult(draw));
        trigger._receiveResultEndEvent.To(begin, (b, draw) =>
        {
            tap.Usable = false;
            // With the result here the clock must not run out any more, or it would still call
            // CheckSendTimeUp.
            time.TimerKill();
            b.FinalResponseUpdate(draw);
            end.Play(draw);
        });
        end._InitEvent.To(end, static (e, draw) => e.SetTotalWin(draw));
        end._StartEvent.To(end, static (e, _) => e.Run(Wait.Seconds(2.5).Then(e.Stop)));
        end._OnTotalWinEvent.To(sum, static (c, value) => c.PlayUp(value));
        // Closes the circle: begin ends the game that it opened, after the total has stood for 2.5
        // seconds.
        end._EndEvent.To(begin, static b => b.FinishPlay());
        trigger._resultDoEndEvent.To(draws, (d, draw) =>
        {
            // Another player's game has no window here, so its end is simply passed on.
            if (draw.id != FishMachineProxy.Instance.OwnerFortIndex)
            {
                d.SetResultEndTrigger(draw);
                return;
            }

            // The window stood still for so long. The server has not ended it, and says at the seat how far it is.
            dialog.Close();
            d.StopPlayerBonusCountDownTimer();
            parts.Entry.LoginInit();
        });

        // Script counts from 1 and shifts the first shape, and the remainder wraps round: script 2
        // at stage 3 gives (1 + 3) % 4 = 0, the first shape again. Each name in Shapes must be a
        // known kind, as the result of Find is used unchecked.
        void Show(int stage) => picture.Sprite = FishLook.Swim(FishKinds.Find(Shapes[(begin.Script - 1 + stage) % Shapes.Length])!)[0];

        // First the part that comes by itself, then it is the player's turn.
        IEnumerator<Wait> Wake(DrawResultResponse draw)
        {
            yield return Wait.Seconds(2.2);
            // Ends the loop that calls ScorePlay before the player's own part begins.
            counting.Trigger("Rest");
            click.SetResponseData(draw);
            // Who comes back in the middle has what he had reached.
            var data = SeventyTwoTransData.Read(draw);
            // Hits already made are raised again in order: with stage 2, first (1, win of entry
            // 0), then (2, win of entry 1). A new game at stage 0 replays nothing, and the smaller
            // bound guards against a stage beyond the list.
            for (var stage = 0; stage < Math.Min(data.stage, data.clickData.Count); stage++)
                click._OnCriticalPlay.Raise(stage + 1, data.clickData[stage].win);
            tap.Usable = true;
            // Starts last, so the waiting and the replay cost no tapping time; whoever comes back
            // also gets the full 14 seconds.
            Restart(time, TapSeconds);
        }
    }
}
