/// <summary>The month at a glance: its prizes above, its days below.</summary>
public sealed class DailyLessonMainDataController : Component
{
    /// <summary>Where the prizes of a picture come from.</summary>
    public sealed record RewardItemType(string Type, Pool RewardItem);

    const float Wide = 1180,
        High = 664,
        WayWide = 920;

    public required MultiSliderBarController _multiSliderBarController { get; init; }

    /// <summary>One for diamonds and one for chests. Those of any other picture look like what they bring.</summary>
    public required RewardItemType[] _rewardItemTypes { get; init; }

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

    DailyLessonProgressReward[] _reward = [];
    SceneObject[] _rewardRoots = [];
    Label[] _mileStoneTexts = [];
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
        foreach (var doubt in proxy.OnDoubt)
            doubt.To(dialog, static d =>
            {
                if (d.Owner.Active)
                    DailyLessonProxy.Instance.GetDailyLessonList();
            });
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
        foreach (var prize in _reward)
            prize.Owner.Despawn();
        if (_rewardRoots.Length != questReward.Length)
            LayWay(questReward.Length);
        _reward = new DailyLessonProgressReward[questReward.Length];
        foreach (var (step, prize) in questReward.Index())
        {
            _mileStoneTexts[step].Text = $"⭐{prize.Threshold}";
            var look = Array.Find(_rewardItemTypes, look => look.Type == prize.Pic)
                ?? _rewardItemTypes[prize.Reward.TreasureLevel > 0 ? 1 : 0];
            _reward[step] = look.RewardItem.Spawn(_rewardRoots[step]).Get<DailyLessonProgressReward>()!;
            _reward[step].SetData(prize, monthCollection);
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
        var main = panel.Add(
            new DailyLessonMainDataController
            {
                _multiSliderBarController = panel.Child("Way").At(22, 144, WayWide, 20).Add(new MultiSliderBarController()),
                _rewardItemTypes = [new("diamond", Prizes(hasChest: false)), new("chest", Prizes(hasChest: true))],
            }
        );
        panel.Child("About").At(0, High / 2 - 96, Wide - 200, 26).Write("", Styles.Text.Colored(Palette.Gold)).Follow(main._OnDescription);
        dialog.Follow(main._OnTitle);
        panel
            .Child("Month")
            .At(-Wide / 2 + 96, 184, 130, 26)
            .Write("", Styles.Text.Sized(19).Colored(Palette.PaleGold))
            .Follow(main._OnMonth, static month => Wording.Of("lesson.months").Split(' ').ElementAtOrDefault(month - 1) ?? "");
        panel
            .Child("Points")
            .At(-Wide / 2 + 96, 150, 92, 46)
            .Write("", Styles.Golden.Sized(34))
            .Follow(main._multiSliderBarController._OnCurrentValue, static points => $"⭐{points}");
        main._OnCurrentDailyIndex.To(proxy, static (p, index) => p.CurrentDailyObjIndex = index);
        var detail = DailyLessonDetail.Build(places.Scene, places.Coins);
        var rows = new GridLayout
        {
            Cell = new(144, 56),
            Columns = main._horizontalCount,
            Spacing = new(8),
            Across = Align.Start,
        };
        var days = panel
            .Shelf("Days", 0, -66, 1056, 312, rows)
            .Views(
                (item, _) =>
                {
                    item.Size = rows.Cell;
                    var day = DailyLessonDateItem.Build(item, detail);
                    day.OnIndex.To(main, static (m, index) =>
                    {
                        m.CurrentDailyIndex = index;
                        m.SendCurrentDailyIndex();
                    });
                    main._OnDailyExpired.To(day, static (d, seconds) => d.SetDailyExpired(seconds));
                    return day;
                }
            );
        main._OnDailyObjCount.To(days, static (d, count) =>
            d.Show<int>([.. Enumerable.Range(0, count)], static (day, index) => day.SetIndex(index))
        );
        main._OnScrollPosVertical.To(days.Owner.Find<ScrollView>(hiddenToo: true)!, static (view, row) => view.DownPosition = row);
        main._OnEnd.To(() =>
        {
            main.SetDailyExpired();
            detail.Refresh();
        });

        var keys = panel.Child("Keys").At(-Wide / 2 + 230, -High / 2 + 44, 340, 34).Write("", Styles.Left.Sized(18));
        keys.Follow(main._OnKeyCount, static count => Wording.Format("lesson.keys", count));
        var left = panel.Child("Left").At(Wide / 2 - 210, -High / 2 + 44, 320, 34);
        var clock = left.Write("", Styles.Text.Sized(18) with { Across = Align.End });
        var timer = left.LongCountDown(clock, "lesson.left");
        main._OnRemainingTime.To(timer, static (t, seconds) => t.Restart((int)seconds));
        var last = panel.Button("lesson.last", Tone.Indigo, 0, -High / 2 + 44, 250, 44, 17);
        last.OnClick.To(main, m =>
        {
            if (proxy.Type != DailyLessonProxy.Last)
            {
                proxy.GetPreMonthRewardList();
                return;
            }

            m._OnMonth.Raise(proxy.GetDailyLessonListData().Month);
            m.SetCurrentProgressBar();
        });
        main.OnPrizes.To(last, static (b, type) =>
            b.TextOf().Text = Wording.Of(type == DailyLessonProxy.Last ? "lesson.this" : "lesson.last")
        );
        main._OnCanViewLastMonth.To(last, static (b, can) => b.Owner.Active = can);

        dialog.OnOpen.To(main, static m =>
        {
            m.SetData();
            m.SetScrollViewPos();
        });
        foreach (var change in (SceneEvent[])[proxy.OnMonth, proxy.OnTaskReward, proxy.OnWishReward, proxy.OnMadeUp])
            change.To(main, static m =>
            {
                if (m.Owner.ActiveInTree)
                    m.SetData();
            });
        proxy.OnLastMonth.To(main, static m =>
        {
            m.OnPrizes.Raise(Proxy.Type = DailyLessonProxy.Last);
            m._OnMonth.Raise((Proxy.GetDailyLessonListData().Month + 10) % 12 + 1);
            m.UpdateProgressBar();
        });
        proxy.OnMonthReward.To(main, m =>
        {
            if (Proxy.IsRewardInSight)
            {
                m.UpdateProgressBar();
                m.ShowRewardGet();
            }

            var got = Proxy.GetMonthCollectRewardData();
            ChestRewardShow
                .In(places.Scene)
                .Show(
                    Wording.Of("reward.got"),
                    [
                        .. ChestRewardData.Of(("diamond", got.Diamond)),
                        .. got.LuckyWheelFreeCount > 0
                            ?
                            [
                                new ChestRewardData
                                {
                                    key = "wheel",
                                    value = got.LuckyWheelFreeCount,
                                    name = Wording.Format("lesson.turns", got.LuckyWheelFreeType),
                                },
                            ]
                            : (ChestRewardData[])[],
                        .. got.TreasureLevel > 0
                            ? [new ChestRewardData { key = "letter", name = Wording.Of("lesson.inMail") }]
                            : (ChestRewardData[])[],
                    ],
                    Look.Chest(got.TreasureLevel - 1, isOpen: true)
                );
        });
        // Free turns light the lucky wheel's entrance.
        proxy.OnMonthReward.To(places.Lights, static l => l.getLight());
        proxy.AskBeforeLeaving(Wording.Of("lesson.other"));

        Pool Prizes(bool hasChest) =>
            panel
                .Child("Prizes")
                .Add(
                    new Pool
                    {
                        Template = hasChest ? "Chest" : "Diamond",
                        Build = item =>
                            DailyLessonProgressReward
                                .Build(item, hasChest)
                                ._OnSendStep.To(proxy, static (p, step) =>
                                {
                                    p.Step = step;
                                    p.GetMonthCollectReward();
                                }),
                    }
                );
    }

    /// <summary>A bar in as many pieces as there are prizes, each at the end of its piece.</summary>
    void LayWay(int count)
    {
        const float Beyond = 4;
        var way = _multiSliderBarController.Owner;
        foreach (var old in way.Children.ToArray())
            old.Destroy();
        var piece = WayWide / count;
        // A narrow prize doesn't hide where two pieces meet.
        way.Child("Trough").At(Beyond, 0, WayWide - 6, way.Size.Y).Draw(Look.BarTrough);
        var fills = Enumerable
            .Range(0, count)
            .Select(step => way.Bar(Tone.Gold, EndOf(step) + Beyond - piece / 2, 0, piece - 6, way.Size.Y))
            .ToArray();
        // Marks how far the player has come. Only one of them is seen.
        SceneObject[] heads = [.. fills.Select(static fill => fill.Owner.Parent!.Emoji("⭐", 0, 0, 26))];
        _multiSliderBarController._headObjs = heads;
        _multiSliderBarController._sliders = [.. fills.Zip(heads, Slide)];
        // Each prize stands before the bar that leads on from it.
        _rewardRoots = [.. fills.Select((_, step) => way.Child("Prize").At(EndOf(step), 6, 72, 64))];
        _mileStoneTexts = [.. fills.Select((_, step) => way.Child("Points").At(EndOf(step), -36, 70, 20).Write("", Styles.Small))];

        float EndOf(int step) => (step + 1) * piece - WayWide / 2;

        static Slider Slide(Image fill, SceneObject head) =>
            fill.Owner.Parent!.Add(
                new Slider
                {
                    Fill = fill,
                    Knob = head,
                    Enabled = false,
                }
            );
    }
}
