/// <summary>What the player can do against the boss today. Each task that is done is a blow.</summary>
public sealed class SiegeTaskPanel : MonoSingleton<SiegeTaskPanel>
{
    static readonly Dictionary<string, string> Refused = new() { ["519.006"] = "op001" };

    public required TaskList Tasks { get; init; }

    /// <summary>The siege takes no more blows.</summary>
    public readonly BoolEvent _SiegeTaskActive = new();

    /// <summary>The blow has been struck; with the group of its task.</summary>
    public readonly IntEvent OnCollected = new();

    Ask Collect => field ??= new(Proxy._RpcRequester, "/api/siege/collectReward") { Refused = Refused, IsForEach = true };

    static SiegeProxy Proxy => SiegeProxy.Instance;

    public static SiegeTaskPanel Build(SceneObject panel)
    {
        SiegeTaskPanel tasks = null!;
        tasks = panel.Add(
            new SiegeTaskPanel { Tasks = TaskList.Build(panel, 216, -33, 660, 366, task => SiegeTaskItem.GetCollect(tasks, task)) }
        );
        var over = panel.Child("Over").At(216, -33, 600, 60).Write("", Styles.Text.Sized(21).Colored(Palette.PaleGold));
        over.Speak("siege.closed").Owner.Active = false;
        tasks._SiegeTaskActive.To(tasks.Tasks.Owner, static (list, isClosed) => list.Active = !isClosed);
        tasks._SiegeTaskActive.To(over.Owner, static (words, isClosed) => words.Active = isClosed);
        return tasks;
    }

    public void OpenTaskPanel() => ShowUI();

    public void CloseTaskPanel() => Tasks.Owner.Active = false;

    public void ShowUI()
    {
        _SiegeTaskActive.Raise(Proxy.siegeDetail.close);
        Tasks.Show([.. Proxy.siegeTasks.Select(SiegeTaskItem.SetTask)]);
    }

    public void GetCollect(string taskId, int groupId) =>
        Collect.Send(
            new() { ["taskId"] = taskId, ["eventId"] = Proxy.siegeDetail.eventId },
            reply =>
            {
                var reward = SiegeProxy.ReadReward(reply.Map("reward"));
                Proxy.hitReward = new()
                {
                    score = reply.Int("score"),
                    lottery = reply.Int("lottery"),
                    gold = reward.gold,
                    diamond = reward.diamond,
                    chip = reward.chip,
                    treasureLevel = reward.treasureLevel,
                };
                Proxy.SetDetail(reply);
                OnCollected.Raise(groupId);
            },
            _ => ShowUI()
        );
}

/// <summary>One task, with the blow that it strikes and what it brings.</summary>
public static class SiegeTaskItem
{
    public static TaskState SetTask(SiegeProxy.SiegeTask task) =>
        new(
            task.taskId,
            $"{task.title}   {SiegeLook.WeaponOf(task.groupId)} {task.damage:N0}{(task.lotteryCount > 0 ? $"   🎟️ {task.lotteryCount}" : "")}",
            (TaskStage)task.status,
            task.value,
            task.threshold,
            [
                .. Reward.Read(
                    new()
                    {
                        ["chip"] = task.reward.chip,
                        ["gold"] = task.reward.gold,
                        ["diamond"] = task.reward.diamond,
                    }
                ),
                .. Reward.Chest(task.reward.treasureLevel),
            ]
        );

    public static void GetCollect(SiegeTaskPanel panel, TaskState task) =>
        panel.GetCollect(task.Id, SiegeProxy.Instance.siegeTasks.Find(one => one.taskId == task.Id).groupId);
}
