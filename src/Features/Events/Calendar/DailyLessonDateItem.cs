/// <summary>A day of the calendar.</summary>
public sealed class DailyLessonDateItem : Component
{
    public required Image Ground { get; init; }

    public required Label Number { get; init; }

    public required Label Points { get; init; }

    public required Image Mark { get; init; }

    public required DailyLessonDetail Detail { get; init; }

    int _index = -1;

    static DailyLessonProxy.DailyObj[] Days => DailyLessonProxy.Instance.GetDailyLessonListData().DailyObjs;

    public static DailyLessonDateItem Build(
        SceneObject panel,
        float x,
        float y,
        float width,
        float height,
        int index,
        DailyLessonDetail detail
    )
    {
        var item = panel.Child($"Day {index + 1}").At(x, y, width, height);
        var ground = item.Draw(Look.Well);
        var day = item.Add(
            new DailyLessonDateItem
            {
                Ground = ground,
                Detail = detail,
                Number = item.Child("Number").Fill(12, 4, 60, 4).Write("", Styles.Left.Sized(24)),
                Points = item.Child("Points").Fill(width - 96, 4, 12, 4).Write("", Styles.Text.Sized(15) with { Across = Align.End }),
                Mark = item.Child("Mark").At(width / 2 - 26, 0, 34, 34).Draw(Look.Emoji("✅", 28)),
            }
        );
        item.Add(new Button()).OnClick.To(day, static d => d.OpenDetailPanel());
        return day;
    }

    public void SetIndex(int index)
    {
        _index = index;
        SetData(index);
    }

    public void SetData(int index)
    {
        var day = index < Days.Length ? Days[index] : new();
        Owner.Active = day.Day.Length > 0;
        if (!Owner.Active)
            return;
        Number.Text = day.Day;
        var isWaiting = day.CanWish || Array.Exists(day.TaskList, static task => task.Status == (int)TaskStage.Done);
        var (sprite, mark, isOpen) = day.Status switch
        {
            // Something is to be collected there.
            _ when isWaiting => (Look.Tab(true), "🎁", true),
            "finish" => (Look.Well, "✅", true),
            "running" or "reossie" => (Look.Tab(true), day.Status == "running" ? "" : "🔑", true),
            "canReossie" => (Look.Well, "🔑", true),
            "giveUp" => (Look.Well, "➖", false),
            _ => (Look.Well, "", false),
        };
        Ground.Sprite = sprite;
        Mark.Enabled = mark.Length > 0;
        if (Mark.Enabled)
            Mark.Sprite = Look.Emoji(mark, 26);
        Points.Text = day.Status == "running" && !Mark.Enabled ? $"⭐{day.DailyCollection}" : "";
        Ground.Alpha = isOpen ? 1 : 0.45f;
        Get<Button>()!.Enabled = isOpen;
    }

    /// <summary>A day that has not come yet has nothing to tell.</summary>
    public void OpenDetailPanel() => Detail.Open(_index);

    public static DailyLessonDetail BuildDetail(SceneObject scene, CoinFlight coins)
    {
        var dialog = Dialog.Build(scene, "lesson.day", 900, 420);
        return dialog.Owner.Add(new DailyLessonDetail(dialog, scene, coins));
    }
}

/// <summary>What is to be done on a day, and the wish of whoever has done it.</summary>
public sealed class DailyLessonDetail : Component
{
    const float ListWide = 820;

    /// <summary>With the day that is looked at: its place, and how the server calls it.</summary>
    public readonly IntEvent OnDay = new();
    public readonly StringEvent _OnKey = new();

    readonly Dialog _dialog;
    readonly TaskList _taskItems;
    readonly Label _about,
        _wished;
    readonly Button _wish,
        _makeUp;
    readonly CountDownTimerManager _left;
    readonly DailyLessonTaskItem _task;
    int _index;
    long _todayEnds;

    static DailyLessonProxy Proxy => DailyLessonProxy.Instance;

    DailyLessonProxy.DailyObj? Day => Proxy.GetDailyLessonListData().DailyObjs.ElementAtOrDefault(_index);

    public DailyLessonDetail(Dialog dialog, SceneObject scene, CoinFlight coins)
    {
        _dialog = dialog;
        dialog.AddClose();
        var panel = dialog.Panel;
        _about = panel.Child("About").At(0, 104, ListWide, 26).Write("", Styles.Text.Colored(Palette.Gold));
        _taskItems = TaskList.Build(panel, 0, -6, ListWide, 176, Collect, gap: 8);
        _wish = panel.Button("lesson.wish", Tone.Gold, 0, -154, 300, 56);
        _wished = panel.Child("Wished").At(0, -154, ListWide, 30).Write("", Styles.Text.Colored(Palette.PaleGold)).Speak("lesson.wished");
        _makeUp = panel.Button("lesson.makeUp", Tone.Blue, 0, -154, 340, 56);
        var clock = panel.Child("Left").At(0, -154, ListWide, 30).Write("", Styles.Text.Colored(Palette.PaleGold));
        _left = clock.Owner.LongCountDown(clock, "theme.left");
        _task = panel.Add(new DailyLessonTaskItem());
        _task._OnTaskId.To(static id =>
        {
            Proxy.TaskId = id;
            Proxy.DailyLessonCollect();
        });
        var (chips, wish) = (
            DailyLessonTaskRewad.Build(panel, coins),
            panel.Add(
                new DailyLessonWishReward
                {
                    Scene = scene,
                    From = _wish.Owner,
                    Coins = coins,
                }
            )
        );
        _wish.OnClick.To(static () => Proxy.GetDailyLessonWish());
        _makeUp.OnClick.To(static () => Proxy.ReissueCheck());
        Proxy.OnTaskReward.To(chips, static c => c.Show());
        Proxy.OnNoTaskReward.To(Refresh);
        Proxy.OnWishReward.To(wish, static w => w.SetData());
    }

    public void Open(int index)
    {
        _index = index;
        _dialog.Open();
        Refresh();
    }

    public void Refresh()
    {
        if (!_dialog.Owner.Active)
            return;
        // With the month its days are over, too.
        if (Day is not { TaskList.Length: > 0 } day)
        {
            _dialog.Close();
            return;
        }

        OnDay.Raise(_index);
        _OnKey.Raise(day.Key);
        SetCollectionData();
        SetWishStatus();
        SetTaskData();
        _makeUp.Owner.Active = day.Status == "canReossie";
        _left.Owner.Active = day.Status == "running";
        _left.RestartUntil(_todayEnds);
    }

    /// <param name="seconds">So many are left of today.</param>
    public void SetDailyExpired(int seconds) => _todayEnds = UTC.GetUtcTimeStamp() + seconds;

    /// <summary>The day's stars, and those of the whole month with them.</summary>
    public void SetCollectionData()
    {
        if (Day is { } day)
            _about.Text =
                $"{Refusals.Format("lesson.points", day.Day, day.DailyCollection)}   ·   {Refusals.Format("lesson.month", day.DailyCollection + day.MonthCollection)}";
    }

    public void SetWishStatus() => (_wish.Owner.Active, _wished.Owner.Active) = (Day is { CanWish: true }, Day is { Wished: true });

    public void SetTaskData() =>
        _taskItems.Show([
            .. Enumerable
                .Range(0, Proxy.GetCurrentTaskList().Length)
                .Select(index =>
                {
                    _task.SetIndex(index);
                    return _task.State;
                }),
        ]);

    void Collect(TaskState pressed)
    {
        _task.SetData(Array.Find(Proxy.GetCurrentTaskList(), task => DailyLessonTaskItem.IdOf(task) == pressed.Id));
        _task.SendTaskId();
    }
}
