/// <summary>What the player can do against the boss today. Each task that is done is a blow.</summary>
public sealed class SiegeTaskPanel : MonoSingleton<SiegeTaskPanel>
{
    const float ListWide = 660;

    static readonly Dictionary<string, string> Refused = new() { ["519.006"] = "op001" };

    public required Views<SiegeTaskItem> Tasks { get; init; }

    public readonly SceneEvent _OpenTaskPanel = new(),
        _CloseTaskPanel = new();

    /// <summary>Whether the siege takes no more blows.</summary>
    public readonly BoolEvent _SiegeTaskActive = new();

    Ask Collect => field ??= new(Proxy._RpcRequester, "/api/siege/collectReward") { Refused = Refused, IsForEach = true };

    static SiegeProxy Proxy => SiegeProxy.Instance;

    public static SiegeTaskPanel Build(SceneObject panel)
    {
        var page = panel.Child("Tasks").At(216, -33, ListWide, 366);
        // The rows need the panel and the panel needs their list, so the variable is declared
        // first and filled below. The row builder reads it when it runs, which must not be before
        // that assignment.
        SiegeTaskPanel tasks = null!;
        var list = page.Down(0, 0, ListWide, 366, 10, (row, _) =>
        {
            var item = SiegeTaskItem.Build(row, ListWide);
            item._GetCollectEvent.To(tasks, static (t, taskId, groupId) => t.GetCollect(taskId, groupId));
            item._ForceGetCollectEvent.To(tasks, static (t, taskId, groupId) => t.ForceGetCollect(taskId, groupId));
            return item;
        });
        tasks = panel.Add(new SiegeTaskPanel { Tasks = list });
        tasks._OpenTaskPanel.To(page, static p => p.Active = true);
        tasks._CloseTaskPanel.To(page, static p => p.Active = false);
        var over = page.Child("Over").At(0, 0, 600, 60).Write("", Styles.Text.Sized(21).Colored(Palette.PaleGold)).Speak("siege.closed");
        // One flag drives both: a closed siege shows the words and hides the list, an open one
        // does the reverse.
        tasks._SiegeTaskActive.To(over.Owner, static (words, isClosed) => words.Active = isClosed);
        tasks._SiegeTaskActive.To(list.Owner, static (l, isClosed) => l.Active = !isClosed);
        return tasks;
    }

    public void OpenTaskPanel()
    {
        _OpenTaskPanel.Raise();
        ShowUI();
    }

    /// <summary>
    /// The rows are dropped as well as hidden, and OpenTaskPanel builds them again from the proxy.
    /// </summary>
    public void CloseTaskPanel()
    {
        Tasks.Clear();
        _CloseTaskPanel.Raise();
    }

    /// <summary>
    /// Draws only what the proxy holds and asks for nothing, so it can be repeated at will. Without
    /// a detail it shows an open siege with no tasks.
    /// </summary>
    public void ShowUI()
    {
        _SiegeTaskActive.Raise(Proxy.siegeDetail.close);
        Tasks.Show(Proxy.siegeTasks, static (item, task) => item.SetTask(task));
    }

    /// <summary>
    /// Collects a finished task, which is the blow. The reply brings both the new state and the
    /// reward, but the rows are not drawn again here: that waits until SiegeRewardPanel.ClickOK.
    /// The group is not sent, and only tells the reward panel which weapon struck.
    /// </summary>
    public void GetCollect(string taskId, int groupId) =>
        Collect.Send(
            new() { ["taskId"] = taskId, ["eventId"] = Proxy.siegeDetail.eventId },
            reply =>
            {
                Proxy.SetDetail(reply);
                // Score and lottery stand beside the reward in the reply, so they are set first
                // and Read adds the rest. It has to be stored before the reward panel opens, since
                // that reads it from the proxy.
                Proxy.hitReward = SiegeProxy.Read(
                    reply.Map("reward"),
                    new SiegeProxy.HitReward { score = reply.Whole("score"), lottery = reply.Whole("lottery") }
                );
                SiegeRewardPanel.Instance.OpenRewardPanel(groupId);
            },
            // The row already stands as collected. It doesn't, unless the server says so.
            failed: () =>
            {
                // The call can fail after the window was closed, and then there is nothing to draw
                // or to ask for.
                if (!Owner.ActiveInTree)
                    return;
                // Puts the row back from the known tasks at once. The server is asked as well,
                // because a failed call doesn't tell whether the blow was counted.
                ShowUI();
                SiegeMainPanel.Instance.GetDetail();
            }
        );

    /// <summary>Nothing strikes before its time.</summary>
    public void ForceGetCollect(string taskId, int groupId) { }
}
