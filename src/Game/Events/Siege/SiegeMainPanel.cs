/// <summary>The boss that all players storm together, and what the player can do against it today.</summary>
public sealed class SiegeMainPanel : Component
{
    const float Wide = 1160, High = 650;

    /// <summary>
    /// NoSiege in answer to the detail marks the siege as closed. NotDone in answer to a collecting
    /// replaces the server's message with a text of the game.
    /// </summary>
    const string NoSiege = "520.001", NotDone = "519.006";

    public required Dialog Dialog { get; init; }

    public required PetFigure Boss { get; init; }

    public required Label Name { get; init; }

    public required Label Health { get; init; }

    public required Image HealthBar { get; init; }

    public required Image[] _SiegeStageItems { get; init; }

    public required Label About { get; init; }

    public required Label Own { get; init; }

    public required Label Struck { get; init; }

    public required CountDownTimerManager Left { get; init; }

    /// <summary>
    /// One action for each row on the panel, which fills that row with the state of a task.
    /// </summary>
    public required Action<TaskState>[] Tasks { get; init; }

    public required CoinFlight Coins { get; init; }

    public required GameStarter Starter { get; init; }

    /// <summary>
    /// True from the sending of a collecting until its request has finished, so a second click
    /// cannot send another.
    /// </summary>
    bool _isCollecting;

    static SiegeProxy Proxy => SiegeProxy.Instance;

    public static void Build(ScenePlaces places)
    {
        // The entrance hangs on the board, or on the left side where there is no board. With
        // neither, no siege is built.
        if ((places.Board ?? places.Left) is not { } side) return;
        var (scene, managers) = (places.Scene, places.Managers);
        var item = scene.Child("Siege");
        var hint = item.Add(new HintHold());
        var proxy = item.Add(new SiegeProxy { _RpcRequester = managers.Requester, Hint = hint });
        var entrance = side.Hang("⚔️", "siege.short", tone: Tone.Red);
        // Hidden at first; the theme list or the proxy's own event shows it later.
        entrance.Owner.Active = false;
        hint.OnHint.To(proxy, static p => p.isSiegeHintOpen = true);
        proxy._SiegeHintActive.To(entrance, static (e, _) => e.HasNews = true);
        proxy._SiegeNotHintActive.To(entrance, static (e, _) => e.HasNews = false);
        places.Themes.OnSiege.To(entrance, static (e, isOn) => e.Owner.Active = isOn);
        proxy._SiegeBtnActive.To(entrance, static (e, isOn) => e.Owner.Active = isOn);
        places.Themes.OnCheckSiege.To(proxy, static p => p.CheckCollect());
        // A notice asks for the hint only while isSiegeOpen holds, which OpenMainPanel clears when
        // the server knows no siege.
        managers.Notices.OnSiegeTaskEvent.To(proxy, static p =>
        {
            if (p.isSiegeOpen) p.GetHint();
        });
        // Set by the filler below. The handler of OnOpen reads it at the time of opening, so the
        // window has to be filled before that event is raised.
        SiegeMainPanel? main = null;
        var dialog = Dialog.Build(scene, "siege.title", Wide, High, d => main = Fill(d, places));
        entrance.Button.OnClick.To(dialog, static d => d.Open());
        dialog.OnOpen.To(() => main!.OpenMainPanel());
        // The house music gives way to the march while the window is open; OnClose brings it back.
        dialog.OnOpen.To(static () => ThemeListProxy.Instance.CloseBGM());
        dialog.OnOpen.To(dialog.Owner.Add(new AudioSource { Group = HouseSounds.MusicGroup, Clip = SiegeSounds.March, Loops = true }), static march => march.Play());
        dialog.OnClose.To(static () => ThemeListProxy.Instance.OpenBGM());
    }

    /// <summary>
    /// Fetches the detail and draws it through OpenMainUI. On an error the message is shown and the
    /// window closes, as it would have nothing current to show.
    /// </summary>
    public void OpenMainPanel()
    {
        // A blow from an earlier visit may still be showing.
        Struck.Owner.Active = false;
        Proxy._RpcRequester.Request("/api/siege/detail", "GET", null, null, reply =>
        {
            // Must come before the drawing, which reads the detail from the proxy and not from the
            // reply.
            Proxy.SetDetail(reply);
            OpenMainUI();
        }, error =>
        {
            WindowManager.Instance.Alert(error.Message);
            if (error.Code == NoSiege) Proxy.isSiegeOpen = false;
            Dialog.Close();
        });
    }

    /// <summary>
    /// Draws the whole window from the detail the proxy holds and asks the server nothing. It runs
    /// after a loaded detail, after a blow and after a refused collecting.
    /// </summary>
    public void OpenMainUI()
    {
        var detail = Proxy.siegeDetail;
        var boss = detail.bossData;
        // Rounds count from 1 and places from 0, so round 3 takes place 2. A round of 0 takes the
        // first boss and one past the end takes the last.
        var pet = SiegeLook.Bosses[Math.Clamp(boss.round - 1, 0, SiegeLook.Bosses.Length - 1)];
        // The figure is built again only when the boss changes, not at each redraw.
        if (Boss.Pet?.Id != pet.Id) Boss.Show(pet);
        (Name.Text, Health.Text, HealthBar.FillAmount) = (boss.name, $"{boss.hpValue:N0} / {boss.hpThreshold:N0}", boss.hpValue / (float)Math.Max(1, boss.hpThreshold));
        for (var stage = 1; stage <= _SiegeStageItems.Length; stage++)
        {
            // In round 3 stages 1 and 2 have the flag, stage 3 burns and later ones are locked.
            // Once the boss's health is 0, stage 3 gets its flag too.
            var isComplete = stage < boss.round || (stage == boss.round && boss.hpValue <= 0);
            _SiegeStageItems[stage - 1].Sprite = Look.Emoji(isComplete ? "🏴" : stage == boss.round ? "🔥" : "🔒", 28);
        }

        About.Text = detail.description;
        Own.Text = Refusals.Format("siege.own", detail.totalDamages, detail.lottery);
        Left.CountDownTime = detail.remaining;
        Left.TimerStart();
        // Zip stops at the shorter side: tasks beyond the last row are not shown, and rows without
        // a task are left as they are.
        foreach (var (row, task) in Tasks.Zip(detail.tasks))
            row(new(task.taskId, $"{task.title}   ⚔️ {task.damage:N0}", (TaskStage)task.status, task.value, task.threshold, [.. Reward.Read(new() { ["chip"] = task.reward.chip, ["diamond"] = task.reward.diamond })]));
    }

    /// <summary>
    /// Collects a task's reward, which is also a blow against the boss. The reward and the new
    /// detail go into the proxy, then Strike shows them one after the other.
    /// </summary>
    public void GetCollect(string taskId)
    {
        if (_isCollecting) return;
        _isCollecting = true;
        Proxy._RpcRequester.Request("/api/siege/collectReward", new() { ["taskId"] = taskId, ["eventId"] = Proxy.siegeDetail.eventId }, reply =>
        {
            var reward = SiegeProxy.ReadReward(reply.Map("reward"));
            Proxy.hitReward = new() { score = reply.Int("score"), lottery = reply.Int("lottery"), gold = reward.gold, diamond = reward.diamond, chip = reward.chip, treasureLevel = reward.treasureLevel };
            // While reels turn, their own purse is still to come, and would take the reward away again.
            if (SceneCheck.CheckIsSlotSpinningState(false)) Proxy.Run(AskWhenReelsRest());
            else if (reply.Map("assetInfo") is { } purse) PlayerProxy.Instance.SetPlayerAllAssets(purse);
            // The new detail is stored now but not drawn: Strike calls OpenMainUI when the shaking
            // is over.
            Proxy.SetDetail(reply);
            Run(Strike());
        }, error =>
        {
            WindowManager.Instance.Alert(error.Code == NotDone ? Refusals.Text("op001") : error.Message);
            // Nothing new was stored, so this puts the rows back to the detail from before the
            // click.
            OpenMainUI();
        }, finished: () => _isCollecting = false);
    }

    /// <summary>
    /// Fetches the purse from the server once the reels have stopped, in place of the one in the
    /// reply. It runs on the proxy, which sits in the scene and not in the window.
    /// </summary>
    IEnumerator<Wait> AskWhenReelsRest()
    {
        yield return Wait.Until(static () => !SceneCheck.CheckIsSlotSpinningState(false));
        Starter.GetAllAssets();
    }

    /// <summary>The blow is seen before the boss's new strength.</summary>
    IEnumerator<Wait> Strike()
    {
        // Held for the whole run, because another collecting puts a new reward into the proxy.
        var hit = Proxy.hitReward;
        Struck.Text = $"−{hit.score:N0}";
        Struck.Owner.Active = true;
        EffectPool.Instance.GetEffect(Effects.Sparkle, Boss.Owner, Boss.Owner.Parent!).Play();
        // Half a second of shaking passes before the bar falls. The number stays for 0.8 seconds
        // more, about 1.3 in all.
        yield return Wait.For(Run(Motions.Shake(16).Over(Boss.Owner, 0.5)));
        OpenMainUI();
        // The flight starts at the number, so this must come before it is hidden.
        if (hit.chip > 0) Coins.Fly(Struck.Owner, hit.chip);
        yield return Wait.Seconds(0.8);
        Struck.Owner.Active = false;
    }

    static SiegeMainPanel Fill(Dialog dialog, ScenePlaces places)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var stage = panel.Child("Stage").At(-340, -20, 430, 480);
        stage.Draw(SiegeLook.Gate);
        var boss = PetFigure.Build(stage, 0, -50, 250);
        stage.Child("Brows").At(0, 6, 120, 40).Draw(SiegeLook.Brows);
        var health = stage.Bar(Tone.Red, 0, 168, 340, 26);
        var struck = stage.Child("Struck").At(0, 70, 400, 100).Write("", Styles.Title.Sized(62));
        struck.Owner.Active = false;
        var left = panel.Child("Left").At(360, 234, 260, 28).Write("", Styles.Text.Sized(16).Colored(Palette.PaleGold));
        // The rows are built before the panel exists. Their click handlers capture this variable
        // and read it when clicked, by which time it is set.
        SiegeMainPanel main = null!;
        return main = panel.Add(new SiegeMainPanel
        {
            Dialog = dialog, Boss = boss, Coins = places.Coins, Starter = places.Managers.Starter, Struck = struck, HealthBar = health,
            Name = stage.Child("Name").At(0, 206, 390, 42).Write("", Styles.Golden.Sized(29)),
            Health = health.Owner.Parent!.Child("Left").Fill().Write("", Styles.Text.Sized(16) with { Outline = 1.8f }),
            _SiegeStageItems = [.. Enumerable.Range(0, SiegeLook.Bosses.Length).Select(place => stage.Child("Stage").At((place - 2) * 50, -212, 38, 38).Add(new Image()))],
            About = panel.Child("About").At(216, 188, 640, 56).Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold)),
            Own = panel.Child("Own").At(216, -270, 640, 30).Write("", Styles.Text.Sized(18)),
            Left = left.Owner.CountDown(left, CountDownTimerManager.CountDownType.TransformBeginDay, "theme.left"),
            Tasks = [.. Enumerable.Range(0, Zelk.Sheets.ThemeTasks.Siege.Length).Select(place =>
            {
                // Rows lie 94 apart from the top down: 108, 14, -80.
                var row = panel.Child("Task").At(216, 108 - place * 94, 660, TaskRow.Height);
                return TaskRow.BuildHasty(row, 660, task => main.GetCollect(task.Id));
            })],
        });
    }
}
