/*
 * Puts together the parts of a lucky time phase on the machine's object and shows their state in a
 * panel. One of the two public builds must run first, since Hang looks up the finished panel to
 * add the offer. Server replies go through Listen into the meter, the proxy and the timer's
 * backend; the meter's Show turns them into events once a spin has been seen, and ShowPrizes turns
 * those into motion. The timer's events open the panel, name its kind and close it. While the bar
 * moves, WaitGoalTime and ProgressBarFull on the timer keep a filling, a celebration and the check
 * for the end from crossing.
 */
using SlotModule;
using Zelk.Sheets;

/// <summary>The small panel beside the machine, which shows how a phase goes.</summary>
public sealed class LuckyTimePanelManager : Component
{
    /// <summary>
    /// The flight's picture is registered under this name in Build and played by it in Throw, so
    /// both have to use the same one.
    /// </summary>
    const string Diamonds = "Lucky diamonds";

    /// <summary>
    /// Folding and filling have a slot each, so that a click on the edge does not cut off the bar's
    /// motion.
    /// </summary>
    readonly RoutineSlot _fill,
        _slide;

    /// <summary>What of it is still seen of a folded panel is its edge.</summary>
    const float Fold = 92;

    /// <summary>The kind of phase that it is about.</summary>
    public readonly LuckyTimeTypeEvent _OnType = new();

    /// <summary>It was folded or unfolded: what is still to be said of a phase may be said now.</summary>
    public readonly SceneEvent _OnChkTimeOutEvent = new();

    /// <summary>
    /// Changed in SetLuckyTimeType alone; ShowSum, ShowLuckyTimePanel and TitleActiveInGame choose
    /// by it what is seen.
    /// </summary>
    LuckyTimeType _type;
    bool _isFolded;
    /// <summary>
    /// The X of the unfolded panel, read once in Build. Both ends of the slide are reckoned from
    /// it, so folding in the middle of a slide does not let the panel drift.
    /// </summary>
    float _place;

    /// <summary>
    /// Private, because a panel works only with the listeners that Build attaches. The slots need
    /// this object and so cannot be set where they are declared.
    /// </summary>
    LuckyTimePanelManager() => (_fill, _slide) = (new RoutineSlot(this), new RoutineSlot(this));

    /// <summary>
    /// Has to carry a StateMachine and an AnimatorControllerChange; TitleActiveInGame relies on the
    /// second being there.
    /// </summary>
    public required SceneObject Clover { get; init; }

    public required LuckyTimeTimer Timer { get; init; }

    public required LuckyTimeController Meter { get; init; }

    /// <summary>Says at the end what the phase has brought.</summary>
    public required LuckyTimeResult Result { get; init; }

    /// <summary>What counts in this phase.</summary>
    public required Image Kind { get; init; }

    /// <summary>The time that is left, around the clover.</summary>
    public required Image Life { get; init; }

    public required Label Time { get; init; }

    /// <summary>
    /// The part that fills. Its parent is what gets shown, hidden and pulsed, so it must have one.
    /// </summary>
    public required Image Bar { get; init; }

    /// <summary>The diamonds that a full bar brings.</summary>
    public required Label Prize { get; init; }

    /// <summary>What is reached: of the goal, or as experience and how it came to be so much.</summary>
    public required Label Sum { get; init; }

    /// <summary>At the panel's edge; folds it away, and back.</summary>
    public required Button Edge { get; init; }

    /// <summary>For a machine, and for its free games.</summary>
    public static void Build(SlotParts parts, SlotsMachineBackend backend)
    {
        var panel = Build(parts.Scene, parts.Managers, parts.Machine, backend);
        // Show judges the last BigWinTicketTimes and sets it back to 0. The times of a spin must
        // therefore come before its stop, or they count for the next one.
        parts.Score.OnStop.To(panel.Meter, static (m, _) => m.Show());
        parts.Score.OnScoreTimes.To(panel.Meter, static (m, times) => m.BigWinTicketTimes = times);
    }

    /// <summary>A phase is offered above the machine, with the other ways that lead from it.</summary>
    public static void Hang(SlotParts parts)
    {
        // Hidden objects are searched too, as the panel may be out of sight; without an earlier
        // Build there is none to find.
        var panel = parts.Scene.Find<LuckyTimePanelManager>(hiddenToo: true)!;
        panel.Offer(
            parts.Scene,
            parts.Scene.FindObject("Shelf")!.Find<Entrances>(hiddenToo: true)!.Hang("🍀", "lucky.entrance", tone: Tone.Green)
        );
        panel.Timer._luckySpin.To(parts.Scene.Find<SpinButton>(hiddenToo: true)!, static button =>
        {
            // Pressed only when the button would start a spin and no automatic spins run, since in
            // another state the same press would mean something else.
            if (button.State == SpinButton.Spin && !AutoSpiner.Instance.isInAutoSpinState)
                button.Press();
        });
        panel.Timer._luckySpinPanelControl.To(panel, static p => p.ControlLuckyTimePanel(true));
    }

    /// <summary>For a bonus game in which the server is asked for each pick.</summary>
    public static void Build(BonusParts parts)
    {
        // The cast throws for any other backend, so this build is only for games that have this
        // one.
        var backend = (BonusSlotMachineBackend)parts.Backend;
        var panel = Build(parts.Scene, parts.Managers, parts.Machine, backend);
        // SetWinScore replaces the win and does not add to it, so the last value before Show is
        // the one that counts.
        backend._LuckyTimeTotalWin.To(panel.Meter, static (m, win) => m.SetWinScore(win));
        parts.Rounds._OnPlay.To(panel.Meter, static (m, _) => m.Show());
    }

    public void ShowPanelControl()
    {
        // Being folded is passed as the wish to show, which turns the state round. The event
        // follows afterwards, so its listeners meet the new state.
        ControlLuckyTimePanel(_isFolded);
        _OnChkTimeOutEvent.Raise();
    }

    public void ControlLuckyTimePanel(bool isShow)
    {
        // Already as wanted, so a running slide is not begun anew: with isShow true and _isFolded
        // false, both sides are false.
        if (_isFolded == !isShow)
            return;
        _isFolded = !isShow;
        Edge.TextOf().Text = _isFolded ? "›" : "‹";
        _slide.Replace(Slide(_isFolded ? _place - Fold : _place));
    }

    public void SetLuckyTimeTypeByInt(int iType) => SetLuckyTimeType((LuckyTimeType)iType);

    public void SetLuckyTimeType(LuckyTimeResponse response) => SetLuckyTimeType(response.Type);

    public void SetLuckyTimeType(LuckyTimeType iType)
    {
        // Must come before ShowSum, which decides by the kind whether a goal is written.
        _type = iType;
        ShowSum(Meter.NowScore);
        _OnType.Raise(iType);
    }

    /// <summary>Writes the title for the phase that is kept.</summary>
    public void SetTitleInfo() => SetTitleActiveInGame(LuckyTimeProxy.Instance.LuckyTimeKeepData);

    /// <summary>The panel is there, with what this kind needs; nothing comes for none.</summary>
    public void SetTitleActiveInGame(LuckyTimeResponse response)
    {
        if (response.Type == LuckyTimeType.None)
            return;
        // The same kind is not set again, which spares the listeners of _OnType, but the panel is
        // shown in either case.
        if (response.Type != _type)
            SetLuckyTimeType(response);
        ShowLuckyTimePanel();
    }

    public void ShowLuckyTimePanel()
    {
        ShowCountdownTime();
        // Only these two kinds have a goal to fill. The others use the sum's text alone, which
        // lies where the bar would be.
        Prize.Owner.Active = Bar.Owner.Parent!.Active = _type is LuckyTimeType.GoalTime or LuckyTimeType.RollingTime;
        Sum.Owner.Active = true;
    }

    /// <summary>The clover moves as this kind has it.</summary>
    public void TitleActiveInGame()
    {
        var moves = Clover.Get<AnimatorControllerChange>()!;
        // Only stores the list; the next call takes its first controller and gives it to the state
        // machine. The other way round, the clover would keep the moves of the kind before.
        moves.SetControllerParameter(LuckyTimeLooks.MovesOf(_type));
        moves.SetNewAnimatorController();
    }

    /// <summary>Says what counts now.</summary>
    public void SetCurrentTitleActive(bool active)
    {
        // False hides nothing. Build calls this and SetFirstCurrentTitleActive with opposite
        // values, so just one of them acts.
        if (!active)
            return;
        TitleActiveInGame();
        Run(Motions.Pop(0.5f).Over(Kind.Owner, 0.4));
        WindowManager.Instance.Prompt(Timer._Parameter.Describe(_type));
    }

    /// <summary>Shows the phase without a word: in the games that a spin has brought, the player knows it already.</summary>
    public void SetFirstCurrentTitleActive(bool active)
    {
        if (active)
            TitleActiveInGame();
    }

    /// <summary>A phase has just begun.</summary>
    public void SetPanelAction() => Run(Motions.Pop(0.5f).Over(Owner, 0.4));

    public void ShowTimeUp() => CloseCountdownTime();

    /// <summary>Says what the phase that is kept has brought until now.</summary>
    public void SetTimeUpWin()
    {
        var proxy = LuckyTimeProxy.Instance;
        SetTimeUpWin(proxy.LuckyTimeKeepData, proxy.accumulateNum._totalGetExpOnceGame, proxy.TotalPrizeTicketOnceGame);
    }

    /// <summary>
    /// Only whether something was won is handed on, not how much. Experience decides for
    /// LevelUpTime and diamonds for the rest, so a GoalTime with 0 experience and 55 diamonds is
    /// won; None counts as won without either.
    /// </summary>
    public void SetTimeUpWin(LuckyTimeResponse response, float totalExp, float totalTicket) =>
        Result.Show(
            response.Type,
            hasWon: response.Type switch
            {
                LuckyTimeType.None => true,
                LuckyTimeType.LevelUpTime => totalExp > 0,
                _ => totalTicket > 0,
            }
        );

    /// <summary>For developers: how a great phase ends.</summary>
    public void TestAnimator()
    {
        // Written by hand, because the 55 below only decides that the phase is won and brings no
        // text.
        Result.Won.Text = "💎 55";
        SetTimeUpWin(new() { Type = LuckyTimeType.GoalTime }, 0, 55);
    }

    /// <summary>
    /// Leaves out the bar, the prize and the sum, which ShowLuckyTimePanel sets by the kind.
    /// </summary>
    public void ShowCountdownTime() => Clover.Active = Kind.Owner.Active = Life.Owner.Active = Time.Owner.Active = Edge.Owner.Active = true;

    public void CloseCountdownTime()
    {
        // Only the parts go out of sight. The panel's own object stays active, and whether it is
        // folded is kept for the next phase.
        Clover.Active = Kind.Owner.Active = Life.Owner.Active = Time.Owner.Active = Prize.Owner.Active = Bar.Owner.Parent!.Active = false;
        Sum.Owner.Active = Edge.Owner.Active = false;
    }

    static LuckyTimePanelManager Build(SceneObject scene, Managers managers, SlotsMachine machine, SlotsMachineBackend backend)
    {
        var (game, panel) = (machine.Owner, scene.Child("LuckyTime").At(-586, -198, 96, 104));
        var proxy = game.Add(new LuckyTimeProxy());
        var timer = backend.LuckyTimeTimer = game.Add(
            new LuckyTimeTimer { _Parameter = new(), _Backend = game.Add(new LuckyTimeBackend { _rpcRequester = managers.Requester }) }
        );
        var meter = game.Add(new LuckyTimeController { _objStart = panel });
        var life = panel.Child("Life").At(0, 16, 76, 76).Draw(Ring);
        life.Fill = FillKind.Round;
        life.Owner.Child("Name").At(0, 49, 110, 24).Write("", Styles.Golden.Sized(18) with { Outline = 3 }).Speak("lucky.entrance");
        var clover = panel.Emoji("🍀", 0, 16, 54);
        clover.Add(new StateMachine { Controller = LuckyTimeLooks.MovesOf(LuckyTimeType.None).GetAnimatorController(0)! });
        clover.Add(new AnimatorControllerChange());
        var manager = panel.Add(
            new LuckyTimePanelManager
            {
                Clover = clover,
                Kind = panel.Child("Kind").At(30, -10, 32, 32).Add(new Image()),
                Timer = timer,
                Meter = meter,
                Result = LuckyTimeResult.Build(scene, meter),
                Life = life,
                Time = panel.Child("Time").At(0, -30, 96, 28).Write("", Styles.Golden.Sized(22)),
                Bar = panel.Bar(Tone.Green, 0, -52, 104, 22),
                Prize = panel.Child("Prize").At(70, -50, 52, 24).Write($"💎{LuckyTimePrizes.Gift}", Styles.Golden.Sized(17)),
                Sum = panel.Child("Sum").At(0, -52, 112, 22).Write("", Styles.Text.Sized(14) with { Outline = 2 }),
                Edge = panel.Button("‹", Tone.Green, 60, 16, 24, 48, 24),
            }
        );
        // Has to be read before any slide, while the panel still stands unfolded.
        manager._place = panel.AnchoredPosition.X;
        manager.Edge.OnClick.To(manager, static m => m.ShowPanelControl());
        manager._OnChkTimeOutEvent.To(timer, static t =>
        {
            // During a spin or while the bar moves, folding does not check for the end, so a
            // result does not cut into what is still being shown.
            if (!GameProxy.IsInSloting && !t.WaitGoalTime)
                t.CheckTimeOut();
        });
        manager._OnType.To(manager.Kind, static (image, type) => image.Sprite = LuckyTimeLooks.PictureOf(type, 32));
        var order = panel.Add(new Group());
        timer._OnPushOrderUp.To(order, static o => o.Layer = SlotWindow.ShowLayer);
        timer._OnPushOrderDown.To(order, static o => o.Layer = null);
        // ShowPrizes and Empty look this burst up and count on it, so it has to be there before
        // ShowPrizes is called.
        panel.Child("Sparks").At(0, 16).Add(new Burst(BurstStyles.Sparks));
        Flight.Add(scene.FindObject("Effects")!, Diamonds, Look.Emoji("💎", 52));
        manager.CloseCountdownTime();

        // Tied to the start and not called here, because whatever it raised now would miss the
        // listeners attached below.
        managers.Starter.OnStart.To(timer, static t => t.Load());
        // What has run out in another scene is told in this one.
        timer._OnAction.To(static (goOn, end) => (LuckyTimeTimer.IsLuckyTime ? goOn : end)());
        manager.Meter.SetNormalSpriteParameter(LuckyTimeLooks.Pictures(timer._Parameter));
        timer._OnReset.To(LuckyTimeController.ResetAccumulateNum);
        foreach (var told in (LuckyTimeEvent[])[timer._OnResponse, timer._OnSetLuckyTimeType])
            told.To(manager.Meter, static (m, phase) => m.Initialize(phase));
        timer._OnSetLuckyTimeType.To(manager, static (m, phase) => m.SetLuckyTimeType(phase));
        timer._OnFirsetSetBarInfoCurrentScore.To(manager, static (m, score) => m.ShowSum(score));
        // The goal that comes with the event is not used; the meter's share is, which is 0 as long
        // as there is no goal.
        timer._OnFirsetSetBarInfoTargetScore.To(manager, static (m, _) => m.Bar.FillAmount = m.Meter.Share);
        timer._OnShowLuckyInfoPage.To(manager, static m => m.SetTitleInfo());
        timer._OnPlay.To(manager, static (m, _) =>
        {
            m.SetCurrentTitleActive(GameProxy.Instance.IsInMainGame);
            m.SetFirstCurrentTitleActive(!GameProxy.Instance.IsInMainGame);
        });
        timer._OnResponse.To(manager, static (m, phase) =>
        {
            // One that is only offered has no panel yet.
            if (phase.TimeStamp != 0)
                m.SetPanelAction();
        });
        timer._OnResponse.To(manager.Meter, static (m, _) => m.InitLuckyTimeProgressBar());
        timer._Backend._ticketPrize.To(manager.Prize, static (label, count) => label.Text = $"💎{count:0}");
        timer._OnTimeChanged.To(manager.Time, static (label, text) => label.Text = text);
        // The limit is taken as at least 1, so that a limit of 0 does not divide by zero. With 150
        // left of 300 the ring is half full.
        proxy._OnLife.To(life, static (image, left) => image.FillAmount = left / Math.Max(1f, LuckyTimeProxy.Instance.LimitLife));
        manager.Listen(backend);
        manager.ShowPrizes();
        // Raises the totals through the meter's events, which the next listener needs beside it,
        // as SetTimeUpWin passes on no amounts.
        timer._OnTimeOutSet.To(meter, static (m, _, _, _) => m.SetLuckyTimeFinalAccumulateValue());
        timer._OnTimeOutSet.To(manager.SetTimeUpWin);
        timer._OnShowTimeOut.To(manager, static m => m.ShowTimeUp());
        machine._OnAsked.To(manager.Result, static r => r.Leave());
        if (DeveloperTools.AreOn)
            game.Add(
                new ToolPage
                {
                    Title = "lucky.entrance",
                    Fill = page =>
                    {
                        page.Button("lucky.over", Tone.Violet, 0, 40, 320, 60).OnClick.To(timer, static t => t.TestTimeUp());
                        page.Button("tools.start", Tone.Green, 0, -40, 320, 60).OnClick.To(manager, static m => m.TestAnimator());
                    },
                }
            );
        return manager;
    }

    /// <summary>What the replies tell of the phase.</summary>
    void Listen(SlotsMachineBackend backend)
    {
        var data = Timer.Owner.Add(new LuckyTimeGetData());
        backend._GetSpinTotalScore.To(Meter, static (m, win) => m.SetWinScore(win));
        backend._LuckyTimeGoal.To(Meter, static (m, goal) =>
        {
            // The goal told is the one after the present, and waits until the bar is full. Only
            // without a present goal is it taken at once: from Goal 0, a reply of 5000 gives 0 of
            // 5000 while a phase runs.
            m.NextTargetScore = goal;
            if (m.Goal > 0)
                return;
            // The first goal is set by the first bet.
            m.UpdateNewTarget();
            m.InitLuckyTimeProgressBar();
        });
        backend._LuckyTimeNowScore.To(Timer, static (t, score) => t.LuckyTimeNowScore = score);
        backend._LuckyTimeGift.To(Timer._Backend, static (b, gift) => b.UpdateInfo(gift));
        backend._LuckyTimeLvPoint.To(Meter, static (m, exp) =>
        {
            // Exp is this spin's share, which Show sets back to 0; CountGetExp adds the same
            // amount to the phase's total.
            m.Exp = exp;
            m.CountGetExp(exp);
        });
        // Each prize is used twice: the list hands it out when it is to be seen, and the total
        // below counts it as soon as the reply is there.
        backend._LuckyTimeTicket.To(data, static (d, count) => d.AddTicketList(count));
        backend._LuckyTimeTicket.To(Meter, static (m, count) => m.CountPrizeTicket(count));
        backend._LuckyTimeRollTime.To(Meter, static (m, bet) =>
        {
            // The bet is added, up to the goal, before the bar moves, since the motion reads the
            // share from the meter.
            m.AddBetScoreToNowScore(bet);
            m.DoProgressEffectForRolling();
        });
        // What this spin has brought is told at the end of the phase, also after a power cut.
        backend._LuckyTimeRollTime.To(static _ => LuckyTimeProxy.Instance.SaveDate());
    }

    void ShowPrizes()
    {
        var sparks = Owner.Find<Burst>(hiddenToo: true)!;
        Meter._OnDoBarEffect.To(this, static (m, score) =>
        {
            m.ShowSum(score);
            // In Show a full bar raises its prize first and this event later, when the score is
            // already 0 of the new goal. Filling to that share would replace the celebration;
            // Empty gets there by itself at its end.
            if (!m.Timer.ProgressBarFull)
                m._fill.Replace(m.Fill(m.Meter.Share));
        });
        Meter._OnProgressFullPrize.To(this, static (m, prize) =>
        {
            if (prize <= 0)
                return;
            // Set before the routine starts, so that the bar event in the same Show already finds
            // it.
            m.Timer.ProgressBarFull = true;
            m._fill.Replace(m.Empty());
        });
        Meter._OnBigWinShow.To(sparks, static (s, _) => s.Emit(60));
        Meter._OnExp.To(sparks, static (s, exp) =>
        {
            if (exp <= 0)
                return;
            s.Emit(30);
            WindowManager.Instance.Prompt($"⭐ +{exp}");
        });
        Meter._OnTotalExpOnTimeUp.To(Sum, static (label, text) => label.Text = text);
        // Shows the phase's whole sum and not the amount just won, which is why the event's value
        // is dropped.
        Meter._OnTicket.To(Sum, static (label, _) => label.Text = $"💎 {LuckyTimeProxy.Instance.TotalPrizeTicketOnceGame:0}");
        Meter.OnTicketSet.To(this, static (m, _) => m.Run(Motions.Pulse(0.4f).Over(m.Prize.Owner, 0.5)));
        Meter._OnProgressBar.To(this, static (m, score) =>
        {
            // Set at once without the slot, and by share, because the score is an amount and not a
            // part of 1.
            m.Bar.FillAmount = m.Meter.Share;
            m.ShowSum(score);
        });
        foreach (var told in (FloatEvent[])[Meter._OnCurrentScore, Meter._OnCurrentScoreWithoutPlay])
            told.To(this, static (m, score) => m.ShowSum(score));
        // Run apart from the slots, so a flight neither stops the bar nor is stopped by it.
        Meter._OnMoveEffect.To(this, static (m, from, count) => m.Run(m.Throw(from, count)));
    }

    /// <summary>How much of the goal is reached, where this kind has one.</summary>
    void ShowSum(float score) =>
        Sum.Text =
            _type is LuckyTimeType.GoalTime or LuckyTimeType.RollingTime && Meter.Goal > 0
                ? $"{ShortAmount.Of(score)} / {ShortAmount.Of(Meter.Goal)}"
                : "";

    /// <summary>A phase may be started, and its kind changed for gold.</summary>
    void Offer(SceneObject scene, Entrance entrance)
    {
        var dialog = Dialog.Build(scene, "lucky.short", 620, 390);
        dialog.AddClose();
        var next = dialog.Panel.Child("Next").At(-226, 52, 90, 90).Add(new Image { KeepsShape = true });
        var about = dialog.Panel.Child("About").At(56, 52, 430, 130).Write("", Styles.Reading);
        var change = dialog.Panel.Button("", Tone.Violet, -140, -142, 250, 54);
        dialog.Panel.Switch(-226, -66, Timer.IsLuckySpin).OnChange.To(Timer, static (t, isOn) => t.IsLuckySpin = isOn);
        dialog.Panel.Child("Spin").At(36, -66, 400, 40).Write("", Styles.Left).Speak("lucky.spin");
        dialog
            .Panel.Button("lucky.start", Tone.Green, 140, -142, 250, 54)
            .OnClick.To(Timer, t =>
            {
                dialog.Close();
                t.Play();
            });
        // Out of sight until the timer says that a phase is ready; starting or stopping one hides
        // it again.
        entrance.Owner.Active = false;
        entrance.Button.OnClick.To(dialog, static d => d.Open());
        Timer._OnOutofCoins.To(static () => SlotsMachine.Instance.TellOutOfCredit());
        Timer._Backend._errorMessage.To(Timer, static (t, message) =>
        {
            WindowManager.Instance.Prompt(message);
            t.Stop();
        });
        // Shared by the listeners below: the price event writes it and the change button reads it
        // when clicked, so the latest price counts.
        var price = 0;
        Timer._OnPrice.To(cost =>
        {
            change.Owner.Find<Label>(hiddenToo: true)!.Text = Wording.Format("lucky.change", (price = cost).ToString("N0"));
            // A negative price means that no change is offered; 0 still shows the button.
            change.Owner.Active = cost >= 0;
        });
        Timer._OnReady.To(phase =>
        {
            // Turns the kind into its number, and takes the first kind's number where the
            // parameter has no id for it.
            Meter.SetNextGameBtnImage(int.Parse(Timer._Parameter.IdOf(phase.Type) ?? LuckyTimePrizes.Kinds[0]));
            about.Text = Timer._Parameter.Describe(phase.Type);
            entrance.Owner.Active = true;
        });
        Timer._OnPlay.To(_ => entrance.Owner.Active = false);
        Timer._OnStop.To(() => entrance.Owner.Active = false);
        next.Follow(Meter._setNextBtnImage);
        // The meter compares the price with the player's gold and answers with one of the two
        // events below; only _OnPenny leads to the timer's payment.
        change.OnClick.To(() => Meter.ChagneType(price));
        Meter._OnPenny.To(Timer, static (t, _) => t.PayForOther());
        // The strip's coins are not all gold.
        Meter._NotEnoughPenny.To(static () =>
            WindowManager.Instance.Prompt($"{Wording.Of("lucky.noGold")}\n🥇 {PlayerProxy.Instance.Gold:N0}")
        );
    }

    IEnumerator<Wait> Slide(float goal)
    {
        // Read when the method is called, as this is no iterator, so a slide turned round midway
        // goes on from where the panel is. From -678 to -586, an eased share of 0.5 gives -632.
        var start = Owner.AnchoredPosition;
        return Motions.Over(0.25, share => Owner.AnchoredPosition = start with { X = start.X + (goal - start.X) * Eases.InOut(share) });
    }

    IEnumerator<Wait> Fill(float share)
    {
        Timer.WaitGoalTime = true;
        var from = Bar.FillAmount;
        yield return Wait.For(Motions.Over(0.4, done => Bar.FillAmount = from + (share - from) * done));
        // A filling that is replaced does not get here, but whatever takes its place in the slot
        // ends with a Fill too and lowers the flag.
        Timer.WaitGoalTime = false;
    }

    /// <summary>A full bar is celebrated before it begins anew.</summary>
    IEnumerator<Wait> Empty()
    {
        yield return Wait.For(Fill(1));
        // Fill has just lowered the flag, so it is raised again for the length of the celebration.
        Timer.WaitGoalTime = true;
        Timer.PushCanvasOrderUp();
        Owner.Find<Burst>(hiddenToo: true)!.Emit(60);
        yield return Wait.For(Motions.Pulse(0.3f).Over(Bar.Owner.Parent!, 0.7));
        Timer.PushCanvasOrderDown();
        // Lowered before the last filling, so that new bar events may take over from here. The
        // share is read only now and holds what was added during the celebration.
        Timer.ProgressBarFull = false;
        yield return Wait.For(Fill(Meter.Share));
    }

    /// <summary>Diamonds fly to the others, where these are in sight.</summary>
    IEnumerator<Wait> Throw(SceneObject from, float count)
    {
        var root = Owner.Parent!;
        // Without the header's doors, or a parent for their diamonds, the flight ends at the
        // panel's own time label.
        var goal = root.Find<HeaderDoors>(hiddenToo: true)?.Diamonds.Owner.Parent ?? Time.Owner;
        yield return Wait.For(Flight.Play(Diamonds, from, goal, root, seconds: 0.9f, arc: 160, rest: 0.3f, words: $"+{count:0}"));
    }

    static Sprite Ring => Look.Get("lucky time ring", static () => new Sprite(76, 76, static canvas =>
            {
                canvas.Glow(SkiaSharp.SKRect.Create(4, 4, 68, 68), 34, Palette.Of(0x2A8A3A).WithAlpha(150), 6);
                // Both gold lines lie on the same rectangle, 5 in from each side of 76. The paler
                // one comes last, or the other would cover it.
                canvas.Line(SkiaSharp.SKRect.Create(5, 5, 66, 66), 33, Palette.Gold, 6);
                canvas.Line(SkiaSharp.SKRect.Create(5, 5, 66, 66), 33, Palette.PaleGold, 2);
            }) { Margin = 8 });
}
