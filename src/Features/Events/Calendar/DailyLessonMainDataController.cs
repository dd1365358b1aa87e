/// <summary>The month at a glance: its prizes above, its days below.</summary>
public sealed class DailyLessonMainDataController : Component
{
    const float Wide = 1180,
        High = 664,
        CellWide = 152,
        CellHigh = 64;

    public required MultiSliderBarController _multiSliderBarController { get; init; }

    public required DailyLessonProgressReward[] _reward { get; init; }

    public required Label[] _mileStoneTexts { get; init; }

    public int _horizontalCount = 7;

    public string _noData = "noData";

    public readonly StringEvent _OnTitle = new(),
        _OnDescription = new();
    public readonly IntEvent _OnMonth = new(),
        _OnKeyCount = new(),
        _OnDailyObjCount = new(),
        _OnFreeReissueKey = new();

    /// <summary>With the day that is looked at, and with the seconds that are left of today.</summary>
    public readonly IntEvent _OnCurrentDailyIndex = new(),
        _OnDailyExpired = new();

    public readonly BoolEvent _OnCanViewLastMonth = new();
    public readonly DoubleEvent _OnRemainingTime = new();
    public readonly SceneEvent _OnStart = new(),
        _OnEnd = new();

    /// <summary>With the row of the day that counts now: 1 for the first, 0 for the last.</summary>
    public readonly FloatEvent _OnScrollPosVertical = new();

    /// <summary>With the month whose prizes are shown.</summary>
    public readonly StringEvent OnPrizes = new();

    int _currentDailyIndex;

    public int CurrentDailyIndex
    {
        set => _currentDailyIndex = value;
    }

    static DailyLessonProxy Proxy => DailyLessonProxy.Instance;

    /// <summary>Hangs the calendar on the lobby's board.</summary>
    public static void Build(ScenePlaces places)
    {
        var (scene, managers) = (places.Scene, places.Managers);
        var proxy = scene.Child("Calendar").Add(new DailyLessonProxy { _rpcRequester = managers.Requester });
        proxy._OnKeyNotEnough.To(static () => Refusals.Prompt("lesson.noKey"));
        var dialog = Dialog.Build(scene, "lesson.title", Wide, High, d => Fill(d, places));
        var entrance = places.Board!.Hang("🗓️", "lesson.short", tone: Tone.Green);
        entrance.Button.OnClick.To(proxy, static p => p.GetDailyLessonList());
        proxy.OnMonth.To(dialog, static d =>
        {
            if (!d.Owner.Active)
                d.OpenAnswer();
        });
        proxy._OnCheckCollect.To(entrance, static (e, has) => e.HasNews = has);
        dialog.OnClose.To(proxy, static p => p.DailyCheckCollect());
        NewDay.Watch(dialog, proxy.GetDailyLessonList);
        NewDay.Watch(entrance.Owner, proxy.DailyCheckCollect);
        managers.Starter.OnStart.To(proxy, static p => p.DailyCheckCollect());
    }

    public void SetData()
    {
        var month = Proxy.GetDailyLessonListData();
        var missing = (_horizontalCount - month.DailyObjs.Length % _horizontalCount) % _horizontalCount;
        Proxy.SetDailyObjs([
            .. month.DailyObjs,
            .. Enumerable.Range(0, missing).Select(_ => new DailyLessonProxy.DailyObj { Status = _noData }),
        ]);
        _OnStart.Raise();
        _OnTitle.Raise(month.Title);
        _OnDescription.Raise(month.Description);
        _OnMonth.Raise(month.Month);
        SetCurrentProgressBar();
        _OnCanViewLastMonth.Raise(month.CanViewLastMonth);
        _OnKeyCount.Raise(month.ReissueKey);
        _OnRemainingTime.Raise(month.ExpiredTime);
        _OnDailyObjCount.Raise(month.DailyObjs.Length);
        _OnFreeReissueKey.Raise(month.FreeReissueKey);
        _OnEnd.Raise();
    }

    public void SetCurrentProgressBar()
    {
        var month = Proxy.GetDailyLessonListData();
        OnPrizes.Raise(Proxy.Type = DailyLessonProxy.Now);
        SetProgressBarData(month.QuestRewards, month.MonthCollection);
    }

    /// <summary>With what the server told of last month, or of a prize that was taken.</summary>
    public void UpdateProgressBar() => SetProgressBarData(Proxy.GetBackQuestReward(), Proxy.BackMonthCollectionCount);

    public void SetProgressBarData(DailyLessonProxy.QuestReward[] questReward, int monthCollection)
    {
        for (var step = 0; step < _reward.Length; step++)
        {
            _reward[step].Owner.Active = step < questReward.Length;
            if (step >= questReward.Length)
                continue;
            _mileStoneTexts[step].Text = $"⭐{questReward[step].Threshold}";
            _reward[step].SetData(questReward[step], monthCollection);
        }

        _multiSliderBarController.SetTargetValues([.. questReward.Select(static prize => prize.Threshold)]);
        _multiSliderBarController.SetCurrentValue(monthCollection);
    }

    /// <summary>Looks for the day that is made up, or else for today.</summary>
    public void SetScrollViewPos()
    {
        var month = Proxy.GetDailyLessonListData();
        var rows = (month.DailyObjs.Length + _horizontalCount - 1) / _horizontalCount;
        var row = (Math.Max(1, month.ReissueDate > 0 ? month.ReissueDate : month.RunDate) - 1) / _horizontalCount;
        _OnScrollPosVertical.Raise(rows > 1 ? 1 - row / (rows - 1f) : 1);
    }

    public void SendCurrentDailyIndex() => _OnCurrentDailyIndex.Raise(_currentDailyIndex);

    public void SetDailyExpired() => _OnDailyExpired.Raise(Proxy.GetDailyLessonListData().DailyExpired);

    /// <summary>The prize that was taken last says so.</summary>
    public void ShowRewardGet() => _reward.ElementAtOrDefault(Proxy.Step)?.ShowGet();

    static void Fill(Dialog dialog, ScenePlaces places)
    {
        dialog.AddClose();
        var (panel, proxy) = (dialog.Panel, Proxy);
        var about = panel.Child("About").At(0, High / 2 - 96, Wide - 200, 26).Write("", Styles.Text.Colored(Palette.Gold));
        var way = Way(panel, out var prizes, out var texts);
        var main = panel.Add(
            new DailyLessonMainDataController
            {
                _multiSliderBarController = way,
                _reward = prizes,
                _mileStoneTexts = texts,
            }
        );
        main._OnDescription.To(about, static (label, text) => label.Text = text);
        way._OnCurrentValue.To(
            panel.Child("Points").At(-Wide / 2 + 96, 150, 92, 46).Write("", Styles.Golden.Sized(34)),
            static (label, points) => label.Text = $"⭐{points}"
        );

        foreach (var prize in prizes)
            prize._OnSendStep.To(proxy, static (p, step) =>
            {
                p.Step = step;
                p.GetMonthCollectReward();
            });

        var detail = DailyLessonDateItem.BuildDetail(places.Scene, places.Coins);
        detail.OnDay.To(main, static (m, index) =>
        {
            m.CurrentDailyIndex = index;
            m.SendCurrentDailyIndex();
        });
        detail._OnKey.To(proxy, static (p, key) => p.Date = key);
        main._OnCurrentDailyIndex.To(proxy, static (p, index) => p.CurrentDailyObjIndex = index);
        main._OnDailyExpired.To(detail, static (d, seconds) => d.SetDailyExpired(seconds));
        var days = Enumerable
            .Range(0, 5 * main._horizontalCount)
            .Select(index =>
                DailyLessonDateItem.Build(
                    panel,
                    (index % main._horizontalCount - (main._horizontalCount - 1) / 2f) * CellWide,
                    62 - index / main._horizontalCount * CellHigh,
                    CellWide - 8,
                    CellHigh - 8,
                    index,
                    detail
                )
            )
            .ToArray();
        main._OnEnd.To(() =>
        {
            main.SetDailyExpired();
            foreach (var (index, day) in days.Index())
                day.SetIndex(index);
            detail.Refresh();
        });

        var keys = panel.Child("Keys").At(-Wide / 2 + 230, -High / 2 + 44, 340, 34).Write("", Styles.Left.Sized(18));
        // Beside them stands how many the month has brought.
        var held = 0;
        main._OnKeyCount.To(count => held = count);
        main._OnFreeReissueKey.To(keys, (label, free) =>
            label.Text = Refusals.Format("lesson.keys", free > 0 ? $"{held} / {free}" : $"{held}")
        );
        var left = panel.Child("Left").At(Wide / 2 - 210, -High / 2 + 44, 320, 34);
        var clock = left.Write("", Styles.Text.Sized(18) with { Across = Align.End });
        var timer = left.LongCountDown(clock, "lesson.left");
        main._OnRemainingTime.To(timer, static (t, seconds) => t.Restart((int)seconds));
        var last = panel.Button("lesson.last", Tone.Indigo, 0, -High / 2 + 44, 250, 44, 17);
        last.OnClick.To(main, m =>
        {
            if (proxy.Type == DailyLessonProxy.Last)
                m.SetCurrentProgressBar();
            else
                proxy.GetPreMonthRewardList();
        });
        main.OnPrizes.To(last, static (b, type) =>
            b.TextOf().Text = Refusals.Text(type == DailyLessonProxy.Last ? "lesson.this" : "lesson.last")
        );
        main._OnCanViewLastMonth.To(last, static (b, can) => b.Owner.Active = can);

        dialog.OnOpen.To(main, static m => m.SetData());
        foreach (var change in (SceneEvent[])[proxy.OnMonth, proxy.OnTaskReward, proxy.OnWishReward, proxy.OnMadeUp])
            change.To(main, static m =>
            {
                if (m.Owner.ActiveInTree)
                    m.SetData();
            });
        proxy.OnLastMonth.To(main, static m =>
        {
            m.OnPrizes.Raise(Proxy.Type = DailyLessonProxy.Last);
            m.UpdateProgressBar();
        });
        proxy.OnMonthReward.To(main, m =>
        {
            m.UpdateProgressBar();
            m.ShowRewardGet();
            var got = Proxy.GetMonthCollectRewardData();
            ChestRewardShow
                .In(places.Scene)
                .Show(
                    Refusals.Text("reward.got"),
                    [
                        .. ChestRewardData.Of(("diamond", got.Diamond)),
                        .. got.LuckyWheelFreeCount > 0
                            ?
                            [
                                new ChestRewardData
                                {
                                    key = "wheel",
                                    value = got.LuckyWheelFreeCount,
                                    name = Refusals.Format("lesson.turns", got.LuckyWheelFreeType),
                                },
                            ]
                            : (ChestRewardData[])[],
                        .. got.TreasureLevel > 0
                            ? [new ChestRewardData { key = "letter", name = Refusals.Text("lesson.inMail") }]
                            : (ChestRewardData[])[],
                    ],
                    Look.Chest(got.TreasureLevel - 1, isOpen: true)
                );
        });
        proxy.AskBeforeLeaving(Refusals.Text("lesson.other"));
    }

    /// <summary>A bar in as many pieces as there are prizes, each at the end of its piece.</summary>
    static MultiSliderBarController Way(SceneObject panel, out DailyLessonProgressReward[] prizes, out Label[] texts)
    {
        const float piece = 230,
            height = 20,
            y = 144;
        var count = Zelk.Sheets.DailyLessons.Prizes.Length;
        var (sliders, heads) = (new Slider[count], new SceneObject[count]);
        (prizes, texts) = (new DailyLessonProgressReward[count], new Label[count]);
        // The first prize is too narrow to hide where two pieces meet.
        panel.Child("Trough").At(44, y, count * piece - 6, height).Draw(Look.BarTrough);
        for (var step = 0; step < count; step++)
        {
            var fill = panel.Bar(Tone.Gold, EndOf(step) + 22 - piece / 2, y, piece - 6, height);
            sliders[step] = fill.Owner.Parent!.Add(new Slider { Fill = fill, Enabled = false });
            heads[step] = fill.Owner.Parent!.Child("Head").Fill();
        }

        // Each prize stands before the bar that leads on from it.
        for (var step = 0; step < count; step++)
        {
            prizes[step] = DailyLessonProgressReward.Build(panel, EndOf(step), y + 6);
            texts[step] = panel.Child("Points").At(EndOf(step), y - 36, 70, 20).Write("", Styles.Small);
        }

        return panel.Add(new MultiSliderBarController { _sliders = sliders, _headObjs = heads });

        float EndOf(int step) => 22 + (step + 1 - count / 2f) * piece;
    }
}
