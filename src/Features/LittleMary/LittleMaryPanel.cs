/*
 * Builds Little Mary's entrance, her ring and the prize window, and joins them to LittleMaryProxy
 * by events. A click on the entrance makes the proxy ask the server; its answer opens the ring's
 * window and fills the fields. The play button leads through SendPlay and Spin to the run player,
 * whose events open the prize window. Collecting clears the kept result and closes both windows. A
 * result that was saved but not collected comes back through CheckSpinResult, when the ring's
 * window closes or the starter gives it its turn.
 */
using Zelk.Sheets;

/// <summary>Little Mary's stall at the fair, from its entrance to the prize.</summary>
static class LittleMaryPanel
{
    /// <summary>
    /// The ring has 2 * (8 + 4) = 24 fields. The six starts of the run player, four apart, go once
    /// round it, so a change here concerns them too.
    /// </summary>
    const int Across = 8,
        Down = 4;

    /// <summary>
    /// Fields are 126 by 84, so this step leaves gaps of 6 and 4 between them.
    /// </summary>
    static readonly Vector2 Center = new(0, -34),
        Step = new(132, 88);

    static readonly Controller Calling = new Controller()
        .State("Calm")
        .State("Call", new Clip(2.2f, loops: true).Move(Motions.Swing(5), length: 0.8f))
        .When("Act", Compare.Equal, 1, to: "Call", from: "Calm")
        .When("Act", Compare.Equal, 0, to: "Calm", from: "Call");

    public static void Build(ScenePlaces places)
    {
        // Without a board there is no place for an entrance, and nothing of Little Mary is built,
        // not even her proxy.
        if (places.Board is not { } board)
            return;
        var (scene, managers) = (places.Scene, places.Managers);
        var proxy = scene
            .Child("Little Mary")
            .Add(new LittleMaryProxy { _rpcRequester = managers.Requester, BorderSprites = LittleMaryLook.Borders });
        var entry = proxy.Owner.Add(new GameEntryProxy { RpcRequester = managers.Requester });
        proxy._OnPrepareGameEntry.To(entry, static (e, uri, type) => e.GameLuckyWheelEntry(uri, type));
        proxy._OnGoAction.To(managers.Caller, static c => c.GoToMachineBundleName(SlotSheets.All[0].Id));
        Entrance(places, board, proxy);

        // Built before the ring's window, whose run player needs it to show the prize.
        var prize = Dialog.Build(scene, "mary.won", 720, 500, d => FillPrize(d, places, proxy));
        var panel = Dialog.Build(scene, "mary.title", 1190, 676, d => Fill(d, proxy, prize));
        // The click only asks; the window opens with _OnAcceptOpenPanel, when the reply holds a
        // ring.
        proxy._OnOpenPanel.To(proxy, static p => p.Entry());
        proxy._OnAcceptOpenPanel.To(panel, static d => d.OpenAnswer());
        proxy._OnClosePanel.To(panel, static d => d.Close());
        // Whoever leaves before the light has stopped sees at once what he has won.
        panel.OnClose.To(proxy, static p => p.CheckSpinResult());
        proxy._ShowReconnectInfo.To(prize, Show);
        // One that was never shown waits until no other window that opens by itself is there.
        managers.Starter.OnStart.To(DialogInTurn.Build(prize, proxy.CheckSpinResult), static t => t.Take());
    }

    static void Entrance(ScenePlaces places, Entrances board, LittleMaryProxy proxy)
    {
        var entrance = board.Hang("🎠", "mary.short", "littleMary", Tone.Red);
        var item = entrance.Owner;
        // Hidden until a visit or a notice brings a time other than -1.
        item.Active = false;
        var animator = item.Add(new AnimatorCtrl { _animator = item.Add(new StateMachine { Controller = Calling }) });
        var clock = item.Add(new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.TransformToFormat });
        var control = proxy.Owner.Add(new LittleMaryLobbyControl());
        control._OnLittleMaryOn.To(item, static i => i.Active = true);
        control._OnLittleMaryOff.To(item, static i => i.Active = false);
        // The control listens to its own events, so whoever opens or closes the entrance also
        // starts or stops its swinging.
        control._OnLittleMaryOn.To(control, static c => c.OpenAnimator());
        control._OnLittleMaryOff.To(control, static c => c.CloseAnimator());
        control._OnLittleMaryAnimatorOn.To(animator, static (a, info) => a.SetInteger(info));
        control._OnLittleMaryAnimatorOff.To(animator, static (a, info) => a.SetInteger(info));
        control._OnLittleMaryTime.To(clock, static (c, seconds) => c.Restart(seconds));
        clock.TimerStringFormat.To(entrance, static (e, left) => e.Tell(left));
        clock._OnTimeEnd.To(control, static c => c.Close());
        foreach (var told in (IntEvent[])[places.Managers.Visit.OnLittleMary, places.Managers.Notices.OnLittleMary])
            told.To(control, static (c, seconds) => c.CheckLittleMaryStart(seconds));
        // She may come while he is here.
        places.Managers.Notices.OnLittleMary.To(places.Lights, static (l, _) => l.getLight());
        entrance.Button.OnClick.To(proxy, static p => p.OpenPanel());
    }

    static void Fill(Dialog dialog, LittleMaryProxy proxy, Dialog prize)
    {
        var panel = dialog.Panel;
        dialog.AddClose();
        // Handed to the proxy, which paints the frame anew in Take, because the VIP level may have
        // changed since the window was filled.
        proxy.Borders = [panel.Child("Border").At(Center.X, Center.Y, 1088, 552).Draw(proxy.Border)];
        var pools = panel.Child("Pools");
        // Gives AwardChip, AwardFreeSpin, BigAwardChip and BigAwardFreeSpin. CreateItem puts the
        // same names together from the award; where none matches, the field stays empty.
        proxy.Templates =
        [
            .. from isBig in (bool[])[false, true]
            from isChip in (bool[])[true, false]
            select pools
                .Child("Pool")
                .Add(
                    new Pool
                    {
                        Template = $"{(isBig ? "Big" : "")}Award{(isChip ? "Chip" : "FreeSpin")}",
                        Build = item => LittleMaryAwardItem.Build(item, isBig, isChip),
                    }
                ),
        ];
        // The place in this array is the field's index: CreateItem puts the award with Index 5
        // into _rootItem[5].
        proxy._rootItem =
        [
            .. Enumerable
                .Range(0, 2 * (Across + Down))
                .Select(i =>
                {
                    var place = Center + Shapes.OnFrame(i, Across, Down, Step);
                    return new LittleMaryProxy.Root(
                        i,
                        panel.Child($"Field {i}").At(place.X, place.Y, LittleMaryLook.Field.X, LittleMaryLook.Field.Y)
                    );
                }),
        ];
        TellPlate(panel, proxy);
        var stall = LittleMaryAwardPerformance.Build(panel, Center.X, Center.Y + 40);
        var play = panel.Button("mary.play", Tone.Red, Center.X, Center.Y - 126, 280, 76, 30);
        play.Owner.Add(new StateMachine { Controller = HallLook.Beckoning });
        var sound = panel.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var run = panel.Add(
            new LittleMaryWheelRunPlayer
            {
                _startGrids = [1, 5, 9, 13, 17, 21],
                _runingNextTime = 0.045f,
                _stopWaitTime = 0.7f,
                _roundTimes = 2,
                _lestCount = 11,
                _lestCountWaitTime = 0.035f,
                RunningSound = LittleMaryLook.Tick,
            }
        );

        // CreateItem raises _OnInitFinish at its end, so the items are in their fields when the
        // run player is set up and the button is freed.
        proxy._OnAwardReceive.To(proxy, static p => p.CreateItem());
        proxy._OnInitFinish.To(run, static r => r.Intialize());
        proxy._OnInitFinish.To(play, static button => button.Usable = true);
        play.OnClick.To(proxy, static p => p.SendPlay());
        // Raised by SendPlay. The button is shut before the request leaves, so that a second click
        // can't ask for a second run. A failure or a newly filled ring frees it, a good answer
        // doesn't.
        proxy._OnButtonClick.To(play, (button, _) =>
        {
            button.Usable = false;
            proxy.Spin();
        });
        proxy.OnSpinFailed.To(play, static button => button.Usable = true);
        proxy.OnSpun.To(proxy, static p => p.MarryShow());
        proxy._OnSpinResponse.To(run, static (r, result) => r.Go(result));
        run._OnRunning.To(sound, static (s, clip) => s.PlayOnce(clip));
        run._OnPlayPerformance.To(stall, static (s, award) => s.AwardPerformanceShow(award));
        run._WheelStop.To(run, static (r, result) => r.AwardShowGet(result));
        run._OnAwardShow.To(prize, (d, award) =>
        {
            d.Open();
            d.Owner.Find<LittleMaryAwardPerformance>()!.AwardPerformanceShow(award);
        });
        // This way brings the whole response, from which Show can also tell the month card's
        // bonus; the award alone, above, has nothing of it.
        run._OnNewAwardShow.To(prize, Show);
        // Gives the stall something to show before the first run. It reads field 0, so the ring's
        // data must be there before the window is filled.
        stall.AwardPerformanceShow(proxy._LittleMaryAwardData[0]);
        if (DeveloperTools.AreOn)
            panel.IconButton("🧪", Center.X + 240, Center.Y - 126, 30).OnClick.To(stall, static s => s.Test());
    }

    /// <summary>Also says what his month card has added, if it has.</summary>
    static void Show(Dialog prize, LittleMarySpinResponse result)
    {
        // Opened first, since the views that are looked up next must be in the window.
        prize.Open();
        prize.Owner.Find<LittleMaryAwardPerformance>()!.ShowReconnectData(result);
        if (!result.UseVipMonth)
            return;
        var bonus = prize.Owner.Find<LittleMaryVIPBonus>()!;
        bonus.SetVip(PlayerProxy.Instance.Vip);
        // Must come before SetTotalChip, which reads the response that is kept here. The bonus
        // line takes base and percentage from proxy.Result, so that has to be the same result.
        bonus.SetBonusData(result);
        bonus.SetTotalChip();
    }

    /// <summary>For which level the ring is filled, and how far its free spins lead.</summary>
    static void TellPlate(SceneObject panel, LittleMaryProxy proxy)
    {
        var (badge, text) = (
            panel.Child("Level").At(-546, 282, 44, 22).Add(new Image()),
            panel.Child("Plate").At(-336, 282, 360, 28).Write("", Styles.Left.Sized(17).Colored(Palette.PaleGold))
        );
        proxy._OnVipSet.To(badge, static (b, vip) =>
        {
            b.Owner.Active = vip > 0;
            b.Sprite = vip > 0 ? Look.VipBadge(vip) : null;
        });
        // The plate's number is read from the proxy when the event comes; Take sets it before it
        // raises this event.
        proxy._OnRoomSet.To(text, (t, room) =>
            t.Text = Wording.Format("mary.plate", proxy.PlateIndex, HallTypeController.GetHallType(room))
        );
    }

    static void FillPrize(Dialog dialog, ScenePlaces places, LittleMaryProxy proxy)
    {
        var panel = dialog.Panel;
        var view = LittleMaryAwardPerformance.Build(panel, 0, 22);
        var bonus = panel.Child("Bonus").At(0, -120, 660, 28).Write("", Styles.Text.Colored(Palette.PaleGold));
        var vip = panel.Add(new LittleMaryVIPBonus { StartPosition = view.Owner });
        var total = panel.Child("Total").At(0, -144, 660, 24).Write("", Styles.Small.Sized(16));
        vip._OnTotalChip.To(total, static (t, chips) => t.Text = $"= {chips:N0} 🪙");
        vip._OnBonusChip.To(bonus, (b, chips) =>
            b.Text = Wording.Format("mary.bonus", $"{proxy.Result.BaseChip:N0}", proxy.Result.VipBonusPercent, $"{chips:N0}")
        );
        vip._OnFlyChip.To(places.Coins, static (coins, from, amount) => coins.Fly(from, amount));
        panel
            .Button("task.collect", Tone.Green, 0, -196, 240, 64)
            .AsOnlyAnswer()
            .OnClick.To(() =>
            {
                // With a month card the chips fly through the bonus view; without one they fly
                // from here, if there are any. Both ways need the result, so they stand before it
                // is emptied below.
                if (vip._nowVIP >= 0)
                    vip.GetChip();
                else if (proxy.Result.chip > 0)
                    places.Coins.Fly(view.Owner, proxy.Result.chip);
                // Show sets a level only for a result with a month card, so without this the next
                // prize would still count as one.
                vip.SetVip(-1);
                bonus.Text = total.Text = "";
                // Before the ring's window closes: its closing runs CheckSpinResult, which would
                // find the saved result and open the prize again.
                proxy.RemoveLittleMarySpinData();
                proxy.SendMarqueeSend();
                dialog.Close();
                proxy.ClosePanel();
                places.Managers.Visit.ResetLittleMaryPermision();
            });
    }
}
