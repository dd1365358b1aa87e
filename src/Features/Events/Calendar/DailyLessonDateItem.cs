/// <summary>A day of the calendar, and what its window is told of it.</summary>
public sealed class DailyLessonDateItem : Component
{
    public readonly StringEvent _OnDate = new(),
        _OnStatus = new();

    /// <summary>With its stars; and something is to be collected there.</summary>
    public readonly IntEvent OnStars = new();

    public readonly SceneEvent OnGift = new();

    /// <summary>Its window is to show it: with its place, how the server calls it, and its date.</summary>
    public readonly IntEvent OnIndex = new();

    public readonly StringEvent _OnKey = new(),
        _OnToday = new();

    /// <summary>With its stars, those of the month's other days, and both together.</summary>
    public readonly IntEvent _OnDailyCollection = new(),
        _OnMonthCollection = new(),
        _OnCollectionSum = new();

    /// <summary>Whether its wish has been made, or can be.</summary>
    public readonly BoolEvent _OnWished = new(),
        _OnCanWish = new();

    public readonly StringEvent _OnDetailStatus = new();

    /// <summary>With the seconds that are left of today.</summary>
    public readonly IntEvent _OnDailyExpired = new();

    public readonly IntEvent _OnTaskListCount = new();

    DailyLessonProxy.DailyObj _dailyObj = new();
    int _index = -1;

    /// <summary>The rows of its window.</summary>
    public required Views<DailyLessonTaskItem> _taskItems { get; init; }

    public static DailyLessonDateItem Build(SceneObject item, DailyLessonDetail detail)
    {
        var (width, ground) = (item.Size.X, item.Draw(Look.Well));
        var number = item.Child("Number").Fill(12, 4, 60, 4).Write("", Styles.Left.Sized(24));
        var points = item.Child("Points").Fill(width - 96, 4, 12, 4).Write("", Styles.Text.Sized(15) with { Across = Align.End });
        var mark = item.Child("Mark").At(width / 2 - 26, 0, 34, 34).Add(new Image());
        var (button, day) = (item.Add(new Button()), item.Add(new DailyLessonDateItem { _taskItems = detail._taskItems }));
        number.Follow(day._OnDate);
        // Those that only fill the last row have none.
        day._OnDate.To(item, static (i, date) => i.Active = date.Length > 0);
        day._OnStatus.To(status =>
        {
            var (isLit, sign, isOpen) = status switch
            {
                "finish" => (false, "✅", true),
                "running" => (true, "", true),
                "reossie" => (true, "🔑", true),
                "canReossie" => (false, "🔑", true),
                "giveUp" => (false, "➖", false),
                _ => (false, "", false),
            };
            Show(isLit, sign, isOpen);
        });
        day.OnGift.To(() => Show(isLit: true, "🎁", isOpen: true));
        points.Follow(day.OnStars, static stars => $"⭐{stars}");
        button.OnClick.To(day, static d => d.OpenDetailPanel());
        detail.Follow(day);
        return day;

        void Show(bool isLit, string sign, bool isOpen)
        {
            (ground.Sprite, ground.Alpha, button.Enabled) = (isLit ? Look.Tab(true) : Look.Well, isOpen ? 1 : 0.45f, isOpen);
            (mark.Owner.Active, points.Owner.Active) = (sign.Length > 0, isLit && sign.Length == 0);
            if (sign.Length > 0)
                mark.Sprite = Look.Emoji(sign, 26);
        }
    }

    public void SetIndex(int index)
    {
        _index = index;
        SetData(index);
    }

    public void SetData(int index)
    {
        _dailyObj = DailyLessonProxy.Instance.GetDailyLessonListData().DailyObjs[index];
        _OnDate.Raise(_dailyObj.Day);
        _OnStatus.Raise(_dailyObj.Status);
        OnStars.Raise(_dailyObj.DailyCollection);
        if (_dailyObj.CanWish || Array.Exists(_dailyObj.TaskList, static task => task.Status == (int)TaskStage.Done))
            OnGift.Raise();
    }

    /// <summary>A day that has not come yet has nothing to tell.</summary>
    public void OpenDetailPanel()
    {
        OnIndex.Raise(_index);
        _OnKey.Raise(_dailyObj.Key);
        _OnToday.Raise(_dailyObj.Day);
        SetCollectionData();
        SetWishStatus();
        SetTaskData();
        _OnDetailStatus.Raise(_dailyObj.Status);
        _OnTaskListCount.Raise(_dailyObj.TaskList.Length);
    }

    public void SetCollectionData()
    {
        _OnDailyCollection.Raise(_dailyObj.DailyCollection);
        _OnMonthCollection.Raise(_dailyObj.MonthCollection);
        _OnCollectionSum.Raise(_dailyObj.DailyCollection + _dailyObj.MonthCollection);
    }

    public void SetWishStatus()
    {
        _OnWished.Raise(_dailyObj.Wished);
        _OnCanWish.Raise(_dailyObj.CanWish);
    }

    public void SetTaskData() =>
        _taskItems.Show<int>([.. Enumerable.Range(0, _dailyObj.TaskList.Length)], static (row, index) => row.SetIndex(index));

    public void SetDailyExpired(int seconds) => _OnDailyExpired.Raise(seconds);
}
