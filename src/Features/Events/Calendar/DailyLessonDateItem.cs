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

    readonly Dialog _dialog;
    readonly TaskList _taskItems;
    readonly Label _about,
        _wished;
    readonly Button _wish,
        _makeUp;
    int _index;

    static DailyLessonProxy Proxy => DailyLessonProxy.Instance;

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
        _wish.OnClick.To(static () => Proxy.GetDailyLessonWish());
        _makeUp.OnClick.To(static () => Proxy.ReissueCheck());
        Proxy.OnTaskReward.To(() => DailyLessonTaskRewad.SetData(Proxy.GetTaskRewardData(), panel, coins));
        Proxy.OnNoTaskReward.To(Refresh);
        Proxy.OnWishReward.To(() => DailyLessonWishReward.SetData(Proxy.GetWishRewardData(), scene, _wish.Owner, coins));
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
        if (Proxy.GetDailyLessonListData().DailyObjs.ElementAtOrDefault(_index) is not { TaskList.Length: > 0 } day)
        {
            _dialog.Close();
            return;
        }

        Proxy.CurrentDailyObjIndex = _index;
        Proxy.Date = day.Key;
        SetCollectionData(day);
        SetWishStatus(day);
        SetTaskData(day);
        _makeUp.Owner.Active = day.Status == "canReossie";
    }

    /// <summary>The day's stars, and those of the whole month with them.</summary>
    void SetCollectionData(DailyLessonProxy.DailyObj day) =>
        _about.Text =
            $"{Refusals.Format("lesson.points", day.Day, day.DailyCollection)}   ·   {Refusals.Format("lesson.month", day.DailyCollection + day.MonthCollection)}";

    void SetWishStatus(DailyLessonProxy.DailyObj day) => (_wish.Owner.Active, _wished.Owner.Active) = (day.CanWish, day.Wished);

    void SetTaskData(DailyLessonProxy.DailyObj day) =>
        _taskItems.Show([.. Proxy.GetCurrentTaskList().Select(task => DailyLessonTaskItem.SetData(day, task))]);

    static void Collect(TaskState task)
    {
        Proxy.TaskId = task.Id[(task.Id.IndexOf(' ') + 1)..];
        Proxy.DailyLessonCollect();
    }
}
