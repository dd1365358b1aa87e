/// <summary>One of the day's tasks, as it is to be read.</summary>
public sealed class DailyLessonTaskItem : Component
{
    DailyLessonProxy.Task _task;

    /// <summary>The player takes what the task has brought.</summary>
    public readonly StringEvent _OnTaskId = new();

    /// <summary>The last one that was read, as lists show it.</summary>
    public TaskState State { get; private set; } = null!;

    public void SetIndex(int index) => SetData(DailyLessonProxy.Instance.GetCurrentTaskList()[index]);

    public void SetData(DailyLessonProxy.Task task)
    {
        _task = task;
        State = new(
            IdOf(task),
            // Late, or of a day that is made up.
            $"{(task.OutOfLimit ? "⏰ " : "")}{(task.Reissuie ? "🔑 " : "")}{task.Title}",
            (TaskStage)task.Status,
            task.Value,
            task.Threshold,
            new Reward("⭐", Zelk.Sheets.DailyLessons.Points),
            new Reward("🪙", Zelk.Sheets.DailyLessons.Chips)
        );
    }

    public void SendTaskId() => _OnTaskId.Raise(_task.TaskId);

    /// <summary>Other days have tasks of the same name.</summary>
    public static string IdOf(DailyLessonProxy.Task task) => $"{DailyLessonProxy.Instance.Date} {task.TaskId}";
}

/// <summary>The chips of a task fly to the purse. VIP levels add to them, and say how much.</summary>
public sealed class DailyLessonTaskRewad : Component
{
    public readonly DoubleEvent _OnChip = new(),
        _OnAddChip = new(),
        _OnDefaultAddChip = new();

    /// <summary>With the percentage that the player's VIP level adds.</summary>
    public readonly IntEvent _OnVipPlus = new();

    DailyLessonProxy.TaskReward _taskReward;
    int _collectChipBonusPercent;

    public static DailyLessonTaskRewad Build(SceneObject panel, CoinFlight coins)
    {
        var reward = panel.Add(new DailyLessonTaskRewad());
        var (usual, percent) = (0.0, 0);
        reward._OnDefaultAddChip.To(chips => usual = chips);
        reward._OnVipPlus.To(plus => percent = plus);
        reward._OnAddChip.To(more =>
        {
            if (more > 0)
                WindowManager.Instance.PromptGift($"{Refusals.Format("chips.vip", percent)}: {usual:N0} + {more:N0}");
        });
        reward._OnChip.To(panel, (from, chips) => coins.Fly(from, chips));
        return reward;
    }

    public void SetData()
    {
        _taskReward = DailyLessonProxy.Instance.GetTaskRewardData();
        _collectChipBonusPercent = GameTables.VipLevels.GetVipLevel(_taskReward.Vip).CollectChipBonusPercent;
    }

    public void Show()
    {
        SetData();
        SendDefaultAddChip();
        SendVipPlus();
        SendAddChip();
        SendChip();
    }

    public void SendChip() => _OnChip.Raise(_taskReward.Chip);

    public void SendAddChip() => _OnAddChip.Raise(_taskReward.AddChip);

    public void SendDefaultAddChip() => _OnDefaultAddChip.Raise(_taskReward.DefaultAddChip);

    public void SendVipPlus() => _OnVipPlus.Raise(_collectChipBonusPercent);
}

/// <summary>What a wish has brought: chips alone fly to the purse, all else is shown.</summary>
public sealed class DailyLessonWishReward : Component
{
    public required SceneObject Scene { get; init; }

    /// <summary>From where the chips fly.</summary>
    public required SceneObject From { get; init; }

    public required CoinFlight Coins { get; init; }

    public void SetData()
    {
        var got = DailyLessonProxy.Instance.GetWishRewardData();
        ChestRewardData[] things =
        [
            .. ChestRewardData.Of(("gold", got.Gold), ("diamond", got.Diamond), ("themePoint", got.ThemeEventPoint)),
            .. ChestRewardData.Chest(got.TreasureLevel, got.TreasureName),
        ];
        if (things.Length == 0)
            Coins.Fly(From, got.Chip);
        else
            ChestRewardShow.In(Scene).Show(Refusals.Text("reward.got"), [.. ChestRewardData.Of(("chip", got.Chip)), .. things]);
    }
}
