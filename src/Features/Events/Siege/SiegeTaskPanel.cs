/// <summary>What the player can do against the boss today. Each task that is done is a blow.</summary>
public sealed class SiegeTaskPanel : Component
{
    static readonly Dictionary<string, string> Refused = new() { ["519.006"] = "op001" };

    public required Action<TaskState>[] Tasks { get; init; }

    /// <summary>The blow has been struck.</summary>
    public readonly SceneEvent OnCollected = new();

    Ask Collect => field ??= new(Proxy._RpcRequester, "/api/siege/collectReward") { Refused = Refused, IsForEach = true };

    static SiegeProxy Proxy => SiegeProxy.Instance;

    public static SiegeTaskPanel Build(SceneObject panel)
    {
        SiegeTaskPanel tasks = null!;
        return tasks = panel
            .Child("Tasks")
            .Fill()
            .Add(
                new SiegeTaskPanel
                {
                    Tasks =
                    [
                        .. Enumerable
                            .Range(0, Zelk.Sheets.ThemeTasks.Siege.Length)
                            .Select(place =>
                            {
                                var row = panel.Child("Task").At(216, 108 - place * 94, 660, TaskRow.Height);
                                return TaskRow.BuildHasty(row, 660, task => tasks.GetCollect(task.Id));
                            }),
                    ],
                }
            );
    }

    public void ShowUI()
    {
        foreach (var (row, task) in Tasks.Zip(Proxy.siegeDetail.tasks))
            row(
                new(
                    task.taskId,
                    $"{task.title}   ⚔️ {task.damage:N0}",
                    (TaskStage)task.status,
                    task.value,
                    task.threshold,
                    [.. Reward.Read(new() { ["chip"] = task.reward.chip, ["diamond"] = task.reward.diamond })]
                )
            );
    }

    public void GetCollect(string taskId) =>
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
                OnCollected.Raise();
            },
            _ => ShowUI()
        );
}
