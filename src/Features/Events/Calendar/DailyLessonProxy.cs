/// <summary>The month's calendar as the server tells it, and what the player does there.</summary>
public sealed class DailyLessonProxy : CallAPISingletion<DailyLessonProxy>
{
    /// <summary>
    /// CreateDailyLessonList puts a new one in place of the old with each reply that tells the
    /// month, so one that was fetched earlier no longer changes with the calendar.
    /// </summary>
    public sealed class DailyLessonList
    {
        public string Title = "",
            Description = "";
        public int Month,
            MonthCollection,
            ReissueDate,
            RunDate,
            RewardStep,
            ReissueKey,
            DailyExpired,
            FreeReissueKey;
        public bool CanViewLastMonth;
        public double ExpiredTime;
        public DailyObj[] DailyObjs = [];
        public QuestReward[] QuestRewards = [];
    }

    /// <summary>
    /// A day that is still waiting has only Day and Status. Its Key stays empty and its TaskList
    /// has no entries.
    /// </summary>
    public sealed class DailyObj
    {
        public string Day = "",
            Key = "",
            Status = "";
        public int DailyCollection,
            MonthCollection;
        public bool Wished,
            CanWish,
            TaskCollectOT;
        public Task[] TaskList = [];
    }

    /// <param name="Stars">What it brings, with the chips.</param>
    public record struct Task(
        string TaskId,
        string Title,
        int Type,
        int Status,
        int Threshold,
        int Value,
        bool OutOfLimit,
        bool Reissuie,
        int Stars,
        int Chips
    );

    /// <summary>
    /// Step is the prize's place in the server's list, counted from 0 by CreateQuestReward; the
    /// server doesn't send it with the prize.
    /// </summary>
    public record struct QuestReward(int Step, int Threshold, int Status, string Pic, string Description, Reward Reward);

    public record struct Reward(float Diamond, int LuckyWheelFreeType, int LuckyWheelFreeCount, string TreasureType, int TreasureLevel);

    /// <summary>
    /// The chips are rounded down when the reply is read, so these doubles hold whole numbers.
    /// </summary>
    public record struct TaskReward(double Chip, double AddChip, double DefaultAddChip, int Vip);

    /// <summary>
    /// When a wish brings nothing, TreasureLevel is -1, the amounts are 0 and both strings are
    /// null, as the struct is then made without its constructor's values.
    /// </summary>
    public record struct WishReward(
        double Chip,
        double Gold,
        float Diamond,
        string TreasureTypeId,
        int TreasureLevel,
        string TreasureName,
        int ThemeEventPoint
    );

    public const string Now = "now",
        Last = "last";

    /// <summary>
    /// ReadDay compares these with the day's status letter for letter, so their spelling has to
    /// stay as the server's. A day that is "canReossie" isn't "reossie", and its tasks are not
    /// marked as made up.
    /// </summary>
    const string Waiting = "waiting",
        MakingUp = "reossie";

    /// <summary>
    /// Each path is both the address of a call and the name of its row. A new one has to be handed
    /// to AddRows in the constructor as well.
    /// </summary>
    const string ListPath = "/api/dailyQuest/list",
        TaskPath = "/api/dailyQuest/taskCollect",
        WishPath = "/api/dailyQuest/dailyWish",
        MakeUpPath = "/api/dailyQuest/reissue",
        PrizePath = "/api/dailyQuest/monthCollectionCollect",
        LastPath = "/api/dailyQuest/getLastMonthRewardList",
        CheckPath = "/api/dailyQuest/checkCollect";

    /// <summary>
    /// Raised by ReissueCheck itself, before any request is sent.
    /// </summary>
    public readonly SceneEvent _OnKeyNotEnough = new();
    public readonly BoolEvent _OnCheckCollect = new();

    /// <summary>
    /// Has no days until a month has come, so GetCurrentTaskList can't be asked before that.
    /// </summary>
    DailyLessonList _dailyLessonList = new();
    TaskReward _taskReward;
    WishReward _wishReward;
    Reward _monthCollectionReward;
    /// <summary>
    /// Filled by TakeBack together with BackMonthCollectionCount, from the reply to a prize or to
    /// the question for last month.
    /// </summary>
    QuestReward[] _backQuestReward = [];
    /// <summary>
    /// Counts from 0 into DailyObjs. A new month's reply leaves it as it is, so the same place in
    /// the new list is meant afterwards.
    /// </summary>
    int _currentDailyIndex;

    /// <summary>The missed day that was last asked for, and the month of the prize that came last. The player may look at others by then.</summary>
    string _madeUp = "",
        _backType = "";

    /// <summary>Each call says what became of it in a row of its own.</summary>
    public DailyLessonProxy()
    {
        AddRows(ListPath, TaskPath, WishPath, MakeUpPath, PrizePath, LastPath, CheckPath);
        // One chain sets two different switches: TakesTurns for the task and the prize, IsQuiet
        // for the check.
        Row(TaskPath).TakesTurns = Row(PrizePath).TakesTurns = Row(CheckPath).IsQuiet = true;
    }

    /// <summary>Without an answer to one of them, only the server knows what has become of it.</summary>
    public SceneEvent[] OnDoubt => [Row(TaskPath).Failed, Row(WishPath).Failed, Row(MakeUpPath).Failed, Row(PrizePath).Failed];

    /// <summary>
    /// Task, wish and make-up replies replace the month too, but they come by their own paths.
    /// Whoever shows the month has to listen to those events as well.
    /// </summary>
    public SceneEvent OnMonth => Row(ListPath).APISuccess;

    public SceneEvent OnTaskReward => Row(TaskPath).APISuccess;

    public SceneEvent OnWishReward => Row(WishPath).APISuccess;

    public SceneEvent OnMadeUp => Row(MakeUpPath).APISuccess;

    public SceneEvent OnMonthReward => Row(PrizePath).APISuccess;

    public SceneEvent OnLastMonth => Row(LastPath).APISuccess;

    /// <summary>
    /// Set it before DailyLessonCollect or DailyLessonReissue, which send it as the day that is
    /// meant.
    /// </summary>
    public string Date { get; set; } = "";

    public string TaskId { get; set; } = "";

    /// <summary>The month whose prizes are shown: "now" or "last".</summary>
    public string Type { get; set; } = "";

    /// <summary>
    /// The caller sets it before GetMonthCollectReward. The reply sets it back to the step that was
    /// asked for, even if another was chosen in the meantime.
    /// </summary>
    public int Step { get; set; }

    public int CurrentDailyObjIndex
    {
        set => _currentDailyIndex = value;
    }

    public int BackMonthCollectionCount { get; private set; }

    /// <summary>The prize that was taken last belongs to the month whose prizes are shown.</summary>
    public bool IsRewardInSight => _backType == Type;

    /// <summary>Another missed day's tasks run already: the server asks whether to leave them.</summary>
    public void AskBeforeLeaving(string text) => Row(MakeUpPath).APIFailed = [Failed("516.005", () =>
            {
                // Kept apart from the field, which may name another day before the player answers.
                // A yes repeats the call for this very day with forceRun, whatever Date is by
                // then.
                var date = _madeUp;
                WindowManager.Instance.Confirm(text, () => MakeUp(date, forceRun: true));
            })];

    /// <summary>
    /// Changes only the days and leaves the chosen index alone, so the new array must be long
    /// enough for it.
    /// </summary>
    public void SetDailyObjs(DailyObj[] dailyObjs) => _dailyLessonList.DailyObjs = dailyObjs;

    public DailyLessonList GetDailyLessonListData() => _dailyLessonList;

    public TaskReward GetTaskRewardData() => _taskReward;

    public WishReward GetWishRewardData() => _wishReward;

    public Reward GetMonthCollectRewardData() => _monthCollectionReward;

    public QuestReward[] GetBackQuestReward() => _backQuestReward;

    /// <summary>
    /// The index must lie within DailyObjs. A waiting day gives an empty list.
    /// </summary>
    public Task[] GetCurrentTaskList() => _dailyLessonList.DailyObjs[_currentDailyIndex].TaskList;

    public void GetDailyLessonList() => GetDailyLessonList("");

    /// <param name="customType">Which row of the call says what became of it.</param>
    public void GetDailyLessonList(string customType) => GetRequest(ListPath, "GET", null, null, CreateDailyLessonList, customType);

    public void DailyLessonCollect() => GetRequest(TaskPath, "POST", new() { ["date"] = Date, ["taskId"] = TaskId }, null, reply =>
        {
            // Parts of a chip are dropped: 1999.9 becomes 1999.
            _taskReward = new(
                Math.Floor(reply.Number("chip")),
                Math.Floor(reply.Number("addChip")),
                Math.Floor(reply.Number("defaultAddChip")),
                reply.Int("vip")
            );
            // The same reply carries the whole month, so no second call is needed to show the task
            // as taken.
            CreateDailyLessonList(reply);
        });

    /// <summary>
    /// Sends no date, unlike the calls for a task or a missed day.
    /// </summary>
    public void GetDailyLessonWish() => GetRequest(WishPath, "GET", [], null, reply =>
        {
            var got = reply.Map("reward");
            _wishReward = got is null
                ? new() { TreasureLevel = -1 }
                : new(
                    Math.Floor(got.Number("chip")),
                    Math.Floor(got.Number("gold")),
                    (float)got.Number("diamond"),
                    got.Text("treasureType"),
                    got.Int("treasureLevel"),
                    got.Text("name"),
                    got.Int("themeEventPoint")
                );
            CreateDailyLessonList(reply);
        });

    public void ReissueCheck()
    {
        // Without a key no request goes out. With one or more the server is asked without force,
        // so that it can still refuse with the code for which AskBeforeLeaving has a question.
        if (_dailyLessonList.ReissueKey < 1)
            _OnKeyNotEnough.Raise();
        else
            DailyLessonReissue(forceRun: false);
    }

    /// <summary>
    /// Goes straight to the request, without the look at the keys that ReissueCheck takes.
    /// </summary>
    public void DailyLessonReissue(bool forceRun) => MakeUp(Date, forceRun);

    void MakeUp(string date, bool forceRun)
    {
        // AskBeforeLeaving reads _madeUp when a request fails, so it must go on naming the day
        // that is under way. If the third is being sent and the fifth is pressed, it stays at the
        // third.
        if (!Row(MakeUpPath).Sending)
            _madeUp = date;
        GetRequest(MakeUpPath, "POST", new() { ["date"] = date, ["forceRun"] = forceRun }, null, CreateDailyLessonList);
    }

    public void GetMonthCollectReward()
    {
        // Both can be set anew while the request is under way. The reply must be booked for the
        // month and step that were sent.
        var (type, step) = (Type, Step);
        GetRequest(PrizePath, "POST", new() { ["type"] = type, ["step"] = step }, null, reply =>
        {
            (_backType, Step) = (type, step);
            _monthCollectionReward = ReadReward(reply.Map("reward"));
            // This is the number beside the reward, not the diamonds within it. A reply without it
            // leaves the purse alone.
            if (reply.Has("diamond"))
                PlayerProxy.Instance.TakePurse("diamond", reply.Int("diamond"));
            // Has to come before the next step, which hands on the list that is read here.
            TakeBack(reply);
            // Last month's prizes must not overwrite those of the running month. Any type but
            // "last" counts as the running one.
            if (type != Last)
                _dailyLessonList.QuestRewards = _backQuestReward;
        });
    }

    /// <summary>
    /// Touches neither the running month nor _backType, so IsRewardInSight still speaks of the
    /// prize that was taken last.
    /// </summary>
    public void GetPreMonthRewardList() => GetRequest(LastPath, "GET", null, null, TakeBack);

    public void DailyCheckCollect() => GetRequest(CheckPath, "GET", null, null, reply => _OnCheckCollect.Raise(reply.Flag("checkData")));

    /// <summary>For developers: a month of its own, without a server.</summary>
    public void TestGetDailyLessonList()
    {
        // The text has to be readable JSON, as the result is used without a check for null.
        CreateDailyLessonList(JsonText.ReadMap(DailyLessonSample.Text)!);
        ReTestListData();
    }

    /// <summary>Has the month shown anew as it is.</summary>
    public void ReTestListData() => OnMonth.Raise();

    /// <summary>
    /// Builds everything anew and keeps nothing of the old month, so each reply that is given to it
    /// must tell the month in full. A reply with a part of it would lose the rest.
    /// </summary>
    void CreateDailyLessonList(Dictionary<string, object?> reply) =>
        _dailyLessonList = new()
        {
            Title = reply.Text("title"),
            Description = reply.Text("description"),
            Month = reply.Int("month"),
            MonthCollection = reply.Whole("monthCollection"),
            CanViewLastMonth = reply.Flag("canViewLastMonth"),
            ReissueDate = reply.Int("reissueDate"),
            RunDate = reply.Int("runDate"),
            RewardStep = reply.Int("rewardStep"),
            ReissueKey = reply.Whole("reissueKey"),
            DailyObjs = [.. reply.Maps("dailyObj").Select(ReadDay)],
            QuestRewards = CreateQuestReward(reply),
            DailyExpired = reply.Int("dailyExpired"),
            ExpiredTime = reply.Number("expiredTime"),
            FreeReissueKey = reply.Int("freeReissueKey"),
        };

    /// <summary>
    /// The day's number is its place in the list: index 0 gives "01" and index 9 gives "10". The
    /// server therefore has to send the days in order, from the first and without gaps.
    /// </summary>
    static DailyObj ReadDay(Dictionary<string, object?> day, int index)
    {
        var (number, status) = ($"{index + 1:00}", day.Text("status"));
        if (status == Waiting)
            return new() { Day = number, Status = status };
        // Lateness belongs to the day, but is copied into each of its tasks, as a task's row sees
        // only its own Task.
        var isLate = day.Flag("taskCollectOT");
        return new()
        {
            Day = number,
            Status = status,
            Key = day.Text("key"),
            DailyCollection = day.Whole("dailyCollection"),
            MonthCollection = day.Whole("monthCollection"),
            Wished = day.Flag("wished"),
            CanWish = day.Flag("canWish"),
            TaskCollectOT = isLate,
            TaskList =
            [
                .. day.Maps("taskList")
                    .Select(task => new Task(
                        task.Text("taskId"),
                        task.Text("title"),
                        task.Int("type"),
                        task.Whole("status"),
                        task.Whole("threshold"),
                        task.Whole("displayValue"),
                        isLate,
                        status == MakingUp,
                        task.Map("reward").Whole("collection"),
                        task.Map("reward").Whole("chip")
                    )),
            ],
        };
    }

    static QuestReward[] CreateQuestReward(Dictionary<string, object?> reply) =>
        [
            .. reply
                .Maps("questReward")
                .Select(
                    static (prize, step) =>
                        new QuestReward(
                            step,
                            prize.Int("threshold"),
                            prize.Int("status"),
                            prize.Text("pic"),
                            prize.Text("description"),
                            ReadReward(prize.Map("reward"))
                        )
                ),
        ];

    static Reward ReadReward(Dictionary<string, object?>? reward)
    {
        // Either may be missing, as with the first prize of DailyLessonSample, which has diamonds
        // alone.
        var (wheel, treasure) = (reward.Map("luckyWheelFree"), reward.Map("treasure"));
        return new(
            reward.Int("diamond"),
            wheel.Int("type"),
            wheel.Int("count"),
            treasure.Text("treasureType"),
            treasure.Int("treasureLevel")
        );
    }

    /// <summary>
    /// Both are set in one step, so that the count and the thresholds it is measured against come
    /// from the same reply.
    /// </summary>
    void TakeBack(Dictionary<string, object?> reply) =>
        (_backQuestReward, BackMonthCollectionCount) = (CreateQuestReward(reply), reply.Whole("monthCollection"));

    static ErrorCodeEvent Failed(string code, Action step)
    {
        // The step runs for this code alone and takes nothing from the event's argument.
        var failed = new ErrorCodeEvent { ErrorCode = code };
        failed.ErrorEvent.To(_ => step());
        return failed;
    }
}
