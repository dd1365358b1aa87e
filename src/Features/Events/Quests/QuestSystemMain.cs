/// <summary>The quest of the day: what is to be done, the chest that its keys open, and what is left of the day.</summary>
public sealed class QuestSystemMain : Component
{
    const float Wide = 1120,
        High = 580,
        ListWide = 770;

    public required Views<QuestTask> Tasks { get; init; }

    /// <summary>With what each of the rows shows, the hidden one, and the chest.</summary>
    public readonly List<QuestTaskListEvent> _OnQuestItemListEvent = [];
    public readonly QuestHideTaskDataEvent _OnQuestHideTaskDataEvent = new();
    public readonly QuestRewardInfoDataEvent _OnQuestRewardInfoDataEvent = new();

    public readonly BoolEvent _OnShowUI = new();

    public readonly StringEvent _OnQuestName = new();

    /// <summary>The time to the next quest is known.</summary>
    public readonly SceneEvent _OnHideMask = new();

    /// <summary>With the seconds to the next quest, and those for which tasks pay more.</summary>
    public readonly IntEvent _OnQuestCountDownTimer = new(),
        _OnBonusCountDownTimer = new();

    /// <summary>
    /// Changed by PanelActive alone. The OnAgain handler in Fill reads it, so a late answer doesn't
    /// fill a closed panel.
    /// </summary>
    public bool panelIsOpen { get; private set; }

    /// <summary>Hangs the quest in lobby and halls.</summary>
    public static void Build(ScenePlaces places)
    {
        var (scene, managers) = (places.Scene, places.Managers);
        // Hooked before the check for a board, so that places without one still queue the notice.
        // They get no proxy, entrance or dialog.
        managers.Notices.OnQuestDone.To(static title =>
            NotificationProxy.Instance.Enqueue(new NotificationInfo { class1 = NotificationProxy.QuestCompleted, content = title })
        );
        if (places.Board is not { } board)
            return;
        var item = scene.Child("Quests");
        var proxy = item.Add(new QuestSystemProxy { _QuestSystemRPC = managers.Requester, _QuestCollectRPC = managers.Requester });
        var box = QuestBoxWin.Build(scene, places.Coins, board.Owner);
        var entrance = QuestItem.Hang(board, proxy).Entrance;
        var dialog = Dialog.Build(scene, "quest.title", Wide, High, d =>
            Fill(d, proxy, box, places.Coins)._OnCollectGift.To(entrance, static (e, has) => e.HasNews = has)
        );
        // Opens the window if it isn't active. One that already is gets the new quest through the
        // handler that Fill puts on the same event.
        proxy._OnQuestDataEvent.To(dialog, static d =>
        {
            if (!d.Owner.Active)
                d.OpenAnswer();
        });
        // The answer reaches the entrance through the proxy's OnItem, so it is up to date before
        // anybody opens the window.
        managers.Starter.OnStart.To(proxy, static p => p.Look());
        managers.Notices.OnQuestDone.To(proxy, static p => p.Look());
    }

    /// <summary>
    /// Raised on closing as well as on opening. The handlers in Fill ignore the value, so both hide
    /// the two clocks and free the rows.
    /// </summary>
    public void PanelActive(bool isOpen) => _OnShowUI.Raise(panelIsOpen = isOpen);

    public void ShowQuestSystemMainUI(QuestMainData quest)
    {
        // Has to come first: its handlers hide both clocks, and the events below bring back those
        // that have a time. Raised later, it would hide them again.
        PanelActive(true);
        var about = quest.QuestBaseData;
        if (about.refreshTime > 0)
        {
            _OnHideMask.Raise();
            _OnQuestCountDownTimer.Raise(about.refreshTime);
        }

        if (about.bonusTime > 0)
            _OnBonusCountDownTimer.Raise(about.bonusTime);
        // Each row adds its own event to the list when it is built, so the task's index finds its
        // row only as long as rows are built in the order of the tasks.
        Tasks.Show([.. quest.QuestTaskList.Index()], (_, task) => _OnQuestItemListEvent[task.Index].Raise(task.Item));
        _OnQuestHideTaskDataEvent.Raise(quest.QuestHideTaskData);
        _OnQuestRewardInfoDataEvent.Raise(quest.QuestRewardInfoData);
        _OnQuestName.Raise(about.name);
    }

    /// <summary>
    /// Builds the window's content and ties it to proxy, box and coins. The returned collector lets
    /// Build pass its news on to the entrance.
    /// </summary>
    static QuestCollectReward Fill(Dialog dialog, QuestSystemProxy proxy, QuestBoxWin box, CoinFlight coins)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        // With these widths left is -129 and right is 414: the list reaches from -514 to 256, and
        // the chest, 220 wide, from 304 to 524.
        var (left, right) = (-Wide / 2 + 46 + ListWide / 2, Wide / 2 - 146);
        const float step = TaskRow.Height + 12;
        QuestCollectReward collect = null!;
        // The row builder below needs main, and main needs the list made with that builder, so the
        // lambdas capture the variable before it is set. No row may be built before main is
        // assigned.
        QuestSystemMain main = null!;
        var list = panel.Child("List").Fill();
        // The height is that of three rows with the two gaps between them, centred on the middle
        // row at 118 - step.
        var tasks = list.Down(left, 118 - step, ListWide, 3 * step - 12, 12, (row, _) =>
        {
            row.Size = new Vector2(ListWide, TaskRow.Height);
            var (task, told) = (QuestTask.Build(row, ListWide), new QuestTaskListEvent());
            told.To(task, static (t, data) => t.Initialize(data));
            main._OnQuestItemListEvent.Add(told);
            Wire(task._OnCollectReward);
            return task;
        });
        // One step below the third row, which is centred at 118 - 2 * step, so the hidden task
        // looks like the list's next row.
        var last = list.Child("Task").At(left, 118 - 3 * step, ListWide, TaskRow.Height);
        // The cover lies beside "Open", not inside it: the hidden task switches one off when it
        // switches the other on, and a cover inside would vanish with the row.
        var hidden = QuestHideTask.Build(last.Child("Open").Fill(), ListWide, Cover(last));
        Wire(hidden._OnCollectReward);
        var chest = QuestRewardInfo.Build(panel, right, 16, 220);
        var refresh = panel.Child("Until").At(right, -174, 220, 56);
        refresh.Child("Word").At(0, 14, 220, 22).Write("", Styles.Small).Speak("quest.next");
        var clock = refresh.Child("Clock").At(0, -12, 220, 30).Write("", Styles.Golden.Sized(24));
        var bonus = panel.Child("Bonus").At(right, -236, 220, 44);
        bonus.Draw(Look.Button(Tone.Red, 44));
        var bonusClock = bonus.Child("Clock").Fill(12, 2, 12, 2).Write("", Styles.Text.Sized(15));
        var (next, more) = (
            refresh.CountDown(clock, CountDownTimerManager.CountDownType.TransformToFormat),
            bonus.CountDown(bonusClock, CountDownTimerManager.CountDownType.TransformToFormat, "quest.bonus")
        );
        main = panel.Add(new QuestSystemMain { Tasks = tasks });
        panel.Child("Quest").At(left, 182, ListWide, 34).Write("", Styles.Left.Sized(22).Colored(Palette.Gold)).Follow(main._OnQuestName);
        // Both are there only with a time.
        main._OnShowUI.To(_ => (refresh.Active, bonus.Active) = (false, false));
        main._OnHideMask.To(refresh, static r => r.Active = true);
        main._OnQuestCountDownTimer.To(next, static (n, seconds) => n.Restart(seconds));
        main._OnBonusCountDownTimer.To(more, static (m, seconds) =>
        {
            m.Owner.Active = true;
            m.Restart(seconds);
        });
        main._OnQuestHideTaskDataEvent.To(hidden, static (h, data) => h.Initialize(data));
        main._OnQuestRewardInfoDataEvent.To(chest, static (c, data) => c.Initialize(data));
        // When the time has run out the proxy asks anew, and the answer comes back through
        // OnAgain.
        next._OnTimeEnd.To(proxy, static p => p.ShowAgain());
        var mask = panel.Child("Mask").Fill();
        mask.Add(new Touchable());
        mask.Active = false;
        // The proxy reads this once, when its Reward request is first made, so it must be set
        // before any task is collected.
        proxy._Mask = mask;

        collect = panel.Add(new QuestCollectReward { Box = box, _CollectStartPos = hidden.Owner });
        collect._OnTreasureChestKeyAnimatorEvent.To(chest, static (c, place) =>
        {
            c.UpdateKeyStatus(place);
            c.ShowKeyAnimator(place);
        });
        // The list's group encloses that of the hidden task, which can thus be blocked alone or
        // together with all rows.
        var (ofHidden, ofAll) = (last.Add(new Group()), list.Add(new Group()));
        collect._OnCheckHideTask.To(ofHidden, static (h, isFree) => h.Touchable = isFree);
        collect._OnCheckActive.To(ofAll, static (a, isFree) => a.Touchable = isFree);
        // Each showing, refresh or closing lifts a block that collecting has left on the rows.
        main._OnShowUI.To(_ => (ofHidden.Touchable, ofAll.Touchable) = (true, true));
        collect._OnQuestBoxWinEvent.To(box, static (b, got) => b.ShowQuestBoxWin(got));
        collect._OnChip.To(coins, static (c, from, chips) => c.Fly(from, chips));
        proxy._OnQuestDataEvent.To(main, static (m, quest) => m.ShowQuestSystemMainUI(quest));
        proxy.OnAgain.To(main, static (m, quest) =>
        {
            if (m.panelIsOpen)
                m.ShowQuestSystemMainUI(quest);
        });
        proxy._OnQuestCollectRewardDataEvent.To(collect, static (c, got) => c.CollectReward(got));
        box._OnCheckQuestOver.To(collect, static c => c.CheckQuestOver());
        collect._OnRelodQuestPanel.To(proxy, static p => p.ShowAgain());
        // The panel counts as closed before the collector leaves, so an OnAgain raised from then
        // on no longer fills it.
        dialog.OnClose.To(main, static m => m.PanelActive(false));
        dialog.OnClose.To(collect, static c => c.Leave());
        // The entrance may still call for what has just been collected.
        dialog.OnClose.To(proxy, static p => p.Look());
        // Reads the proxy's quest when the window opens, not when this is wired, since each full
        // answer replaces that object.
        dialog.OnOpen.To(main, m => m.ShowQuestSystemMainUI(proxy.QuestMainData));
        return collect;

        // Used by the rows and the hidden task alike. The request is sent before the purse is
        // held. The condition looks up collect only when it is asked, which matters because the
        // hidden task is wired before collect exists.
        void Wire(StringEvent taken)
        {
            taken.To(proxy, static (p, id) => p.CollectReward(id));
            // The purse grows when the chips fly to it, not while they lie in the chest or are read of.
            taken.To(_ => PlayerProxy.Instance.HoldPurse(() => proxy.isCollecting || collect.IsShowing));
        }
    }

    static SceneObject Cover(SceneObject row)
    {
        var item = row.Child("Lock").Fill();
        item.Draw(Look.Well);
        item.Emoji("🔒", -ListWide / 2 + 46, 0, 38);
        item.Child("Word").Fill(86, 8, 24, 8).Write("", Styles.Left.Sized(19).Colored(Palette.PaleGold)).Speak("quest.hidden");
        return item;
    }
}
