/// <summary>What is to be done on a day, and the wish of whoever has done it.</summary>
public sealed class DailyLessonDetail : Component
{
    const float ListWide = 820;

    readonly Dialog _dialog;
    readonly Label _about,
        _wished;
    readonly Button _wish,
        _makeUp;
    readonly CountDownTimerManager _left;
    DailyLessonDateItem? _day;
    string _date = "";
    int _stars;
    long _todayEnds;

    public Views<DailyLessonTaskItem> _taskItems { get; }

    static DailyLessonProxy Proxy => DailyLessonProxy.Instance;

    DailyLessonDetail(Dialog dialog, SceneObject scene, CoinFlight coins)
    {
        _dialog = dialog;
        dialog.AddClose();
        var panel = dialog.Panel;
        _about = panel.Child("About").At(0, 104, ListWide, 26).Write("", Styles.Text.Colored(Palette.Gold));
        _taskItems = panel.Down(0, -6, ListWide, 176, 8, static (row, _) =>
        {
            var item = DailyLessonTaskItem.Build(row, ListWide);
            item._OnTaskId.To(static id =>
            {
                Proxy.TaskId = id;
                Proxy.DailyLessonCollect();
            });
            return item;
        });
        _wish = panel.Button("lesson.wish", Tone.Gold, 0, -154, 300, 56);
        _wished = panel.Child("Wished").At(0, -154, ListWide, 30).Write("", Styles.Text.Colored(Palette.PaleGold)).Speak("lesson.wished");
        _makeUp = panel.Button("lesson.makeUp", Tone.Blue, 0, -154, 340, 56);
        var clock = panel.Child("Left").At(0, -154, ListWide, 30).Write("", Styles.Text.Colored(Palette.PaleGold));
        _left = clock.Owner.LongCountDown(clock, "theme.left");
        _wish.OnClick.To(static () => Proxy.GetDailyLessonWish());
        _makeUp.OnClick.To(static () => Proxy.ReissueCheck());
        Proxy.OnTaskReward.To(DailyLessonTaskRewad.Build(panel, coins), static c => c.Show());
        // The row already stands as collected. It doesn't, unless the server says so.
        foreach (var doubt in Proxy.OnDoubt)
            doubt.To(Refresh);
        Proxy.OnWishReward.To(DailyLessonWishReward.Build(panel, scene, _wish.Owner, coins), static w => w.SetData());
    }

    public static DailyLessonDetail Build(SceneObject scene, CoinFlight coins)
    {
        var dialog = Dialog.Build(scene, "lesson.day", 900, 420);
        return dialog.Owner.Add(new DailyLessonDetail(dialog, scene, coins));
    }

    /// <summary>It shows the day that was pressed last.</summary>
    public void Follow(DailyLessonDateItem day)
    {
        day._OnKey.To(this, (detail, key) =>
        {
            (detail._day, Proxy.Date) = (day, key);
            if (!detail._dialog.Owner.Active)
                detail._dialog.Open();
        });
        day._OnToday.To(this, static (detail, date) => detail._date = date);
        day._OnDailyCollection.To(this, static (detail, stars) => detail._stars = stars);
        day._OnCollectionSum.To(this, static (detail, sum) =>
            detail._about.Text =
                $"{Wording.Format("lesson.points", detail._date, detail._stars)}   ·   {Wording.Format("lesson.month", sum)}"
        );
        day._OnWished.To(_wished.Owner, static (wished, isSo) => wished.Active = isSo);
        day._OnCanWish.To(_wish.Owner, static (wish, can) => wish.Active = can);
        day._OnDetailStatus.To(this, static (detail, status) =>
        {
            detail._makeUp.Owner.Active = status == "canReossie";
            // A wish stands in the same place, and comes first.
            detail._left.Owner.Active = status == "running" && !detail._wish.Owner.Active && !detail._wished.Owner.Active;
            detail._left.RestartUntil(detail._todayEnds);
        });
        day._OnDailyExpired.To(this, static (detail, seconds) => detail._todayEnds = UTC.GetUtcTimeStamp() + seconds);
        // With the month its days are over, too.
        day._OnTaskListCount.To(_dialog, static (dialog, count) =>
        {
            if (count == 0)
                dialog.Close();
        });
    }

    /// <summary>The month has come anew, perhaps with fewer days.</summary>
    public void Refresh()
    {
        if (!_dialog.Owner.Active || _day is null)
            return;
        if (_day.Owner.Active)
            _day.OpenDetailPanel();
        else
            _dialog.Close();
    }
}
