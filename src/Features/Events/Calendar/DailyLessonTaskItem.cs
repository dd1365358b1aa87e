/// <summary>One of a day's tasks, as it is to be read.</summary>
static class DailyLessonTaskItem
{
    public static TaskState SetData(DailyLessonProxy.DailyObj day, DailyLessonProxy.Task task) =>
        new(
            $"{day.Key} {task.TaskId}",
            // Late, or of a day that is made up.
            $"{(task.OutOfLimit ? "⏰ " : "")}{(task.Reissuie ? "🔑 " : "")}{task.Title}",
            (TaskStage)task.Status,
            task.Value,
            task.Threshold,
            new Reward("⭐", Zelk.Sheets.DailyLessons.Points),
            new Reward("🪙", Zelk.Sheets.DailyLessons.Chips)
        );
}

/// <summary>The chips of a task fly to the purse. VIP levels add to them, and say how much.</summary>
static class DailyLessonTaskRewad
{
    public static void SetData(DailyLessonProxy.TaskReward got, SceneObject from, CoinFlight coins)
    {
        if (got.AddChip > 0)
            WindowManager.Instance.PromptGift(
                $"{Refusals.Format("chips.vip", GameTables.VipLevels.GetVipLevel(got.Vip).CollectChipBonusPercent)}: {got.DefaultAddChip:N0} + {got.AddChip:N0}"
            );
        coins.Fly(from, got.Chip);
    }
}

/// <summary>What a wish has brought: chips alone fly to the purse, all else is shown.</summary>
static class DailyLessonWishReward
{
    public static void SetData(DailyLessonProxy.WishReward got, SceneObject scene, SceneObject from, CoinFlight coins)
    {
        ChestRewardData[] things =
        [
            .. ChestRewardData.Of(("gold", got.Gold), ("diamond", got.Diamond), ("themePoint", got.ThemeEventPoint)),
            .. ChestRewardData.Chest(got.TreasureLevel, got.TreasureName),
        ];
        if (things.Length == 0)
            coins.Fly(from, got.Chip);
        else
            ChestRewardShow.In(scene).Show(Refusals.Text("reward.got"), [.. ChestRewardData.Of(("chip", got.Chip)), .. things]);
    }
}
