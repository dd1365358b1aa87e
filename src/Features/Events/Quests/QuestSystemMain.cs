/// <summary>The quest of the day: what is to be done, the chest that its keys open, and what is left of the day.</summary>
public sealed class QuestSystemMain : Component
{
    const float Wide = 1120,
        High = 580,
        ListWide = 770;

    public required Label Name { get; init; }

    public required CountDownTimerManager Refresh { get; init; }

    public required CountDownTimerManager Bonus { get; init; }

    public required Views<QuestTask> Tasks { get; init; }

    /// <summary>With what each of the rows shows, the hidden one, and the chest.</summary>
    public readonly List<QuestTaskListEvent> _OnQuestItemListEvent = [];
    public readonly QuestHideTaskDataEvent _OnQuestHideTaskDataEvent = new();
    public readonly QuestRewardInfoDataEvent _OnQuestRewardInfoDataEvent = new();

    public readonly BoolEvent _OnShowUI = new();

    public bool panelIsOpen { get; private set; }

    /// <summary>Hangs the quest in lobby and halls.</summary>
    public static void Build(ScenePlaces places)
    {
        var (scene, managers) = (places.Scene, places.Managers);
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
        proxy._OnQuestDataEvent.To(dialog, static d =>
        {
            if (!d.Owner.Active)
                d.OpenAnswer();
        });
        managers.Starter.OnStart.To(proxy, static p => p.Look());
        managers.Notices.OnQuestDone.To(proxy, static p => p.Look());
    }

    public void PanelActive(bool isOpen) => _OnShowUI.Raise(panelIsOpen = isOpen);

    public void ShowQuestSystemMainUI(QuestMainData quest)
    {
        PanelActive(true);
        var about = quest.QuestBaseData;
        Name.Text = about.name;
        Refresh.Restart(about.refreshTime);
        Bonus.Owner.Active = about.bonusTime > 0;
        if (about.bonusTime > 0)
            Bonus.Restart(about.bonusTime);
        Tasks.Show([.. quest.QuestTaskList.Index()], (_, task) => _OnQuestItemListEvent[task.Index].Raise(task.Item));
        _OnQuestHideTaskDataEvent.Raise(quest.QuestHideTaskData);
        _OnQuestRewardInfoDataEvent.Raise(quest.QuestRewardInfoData);
    }

    static QuestCollectReward Fill(Dialog dialog, QuestSystemProxy proxy, QuestBoxWin box, CoinFlight coins)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var (left, right) = (-Wide / 2 + 46 + ListWide / 2, Wide / 2 - 146);
        const float step = TaskRow.Height + 12;
        QuestCollectReward collect = null!;
        QuestSystemMain main = null!;
        var tasks = panel.Down(left, 118 - step, ListWide, 3 * step - 12, 12, (row, _) =>
        {
            row.Size = new Vector2(ListWide, TaskRow.Height);
            var (task, told) = (QuestTask.Build(row, ListWide, static fill => new QuestTask { Row = fill }), new QuestTaskListEvent());
            told.To(task, static (t, data) => t.Initialize(data));
            main._OnQuestItemListEvent.Add(told);
            return Wire(task);
        });
        var last = panel.Child("Task").At(left, 118 - 3 * step, ListWide, TaskRow.Height);
        var hidden = QuestTask.Build(last.Child("Open").Fill(), ListWide, fill => new QuestHideTask { Row = fill, Lock = Cover(last) });
        Wire(hidden);
        var chest = QuestRewardInfo.Build(panel, right, 16, 220);
        var refresh = panel.Child("Until").At(right, -174, 220, 56);
        refresh.Child("Word").At(0, 14, 220, 22).Write("", Styles.Small).Speak("quest.next");
        var clock = refresh.Child("Clock").At(0, -12, 220, 30).Write("", Styles.Golden.Sized(24));
        var bonus = panel.Child("Bonus").At(right, -236, 220, 44);
        bonus.Draw(Look.Button(Tone.Red, 44));
        var bonusClock = bonus.Child("Clock").Fill(12, 2, 12, 2).Write("", Styles.Text.Sized(15));
        main = panel.Add(
            new QuestSystemMain
            {
                Name = panel.Child("Quest").At(left, 182, ListWide, 34).Write("", Styles.Left.Sized(22).Colored(Palette.Gold)),
                Refresh = refresh.CountDown(clock, CountDownTimerManager.CountDownType.TransformToFormat),
                Bonus = bonus.CountDown(bonusClock, CountDownTimerManager.CountDownType.TransformToFormat, "quest.bonus"),
                Tasks = tasks,
            }
        );
        main._OnQuestHideTaskDataEvent.To(hidden, static (h, data) => h.Initialize(data));
        main._OnQuestRewardInfoDataEvent.To(chest, static (c, data) => c.Initialize(data));
        main.Refresh._OnTimeEnd.To(proxy, static p => p.ShowAgain());
        var mask = panel.Child("Mask").Fill();
        mask.Add(new Touchable());
        mask.Active = false;
        proxy._Mask = mask;

        collect = panel.Add(new QuestCollectReward { Box = box, _CollectStartPos = hidden.Owner });
        collect._OnTreasureChestKeyAnimatorEvent.To(chest, static (c, place) => c.ShowKeyAnimator(place));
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
        dialog.OnClose.To(main, static m => m.PanelActive(false));
        dialog.OnClose.To(collect, static c => c.Leave());
        // The entrance may still call for what has just been collected.
        dialog.OnClose.To(proxy, static p => p.Look());
        dialog.OnOpen.To(main, m => m.ShowQuestSystemMainUI(proxy.QuestMainData));
        return collect;

        QuestTask Wire(QuestTask task)
        {
            task._OnCollectReward.To(proxy, static (p, id) => p.CollectReward(id));
            // The purse grows when the chips fly to it, not while they lie in the chest or are read of.
            task._OnCollectReward.To(_ => PlayerProxy.Instance.HoldPurse(() => proxy.isCollecting || collect.IsShowing));
            return task;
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
