/// <summary>
/// Runs the theme tasks from the server's answers to the entrance button and the window. The proxy
/// asks for the tasks, asks whether something can be collected, and collects; answers with tasks
/// pass through Take, which stores them and then raises the events that the window listens to. The
/// rows fetch their task from the proxy by index, so the stored array must be in place before its
/// count is told. News for the entrance waits in a HintHold before it shows, while its removal
/// takes effect at once.
/// </summary>
public class EventQuestTaskEvent : SceneEvent<EventQuestProxy.Task>;

/// <summary>The theme tasks: what is to be done today, and the points that fill a chest.</summary>
public sealed class EventQuestProxy : CallAPISingletion<EventQuestProxy>
{
    public record struct Reward(double Gold, float Diamond, string TreasureType, int TreasureLevel, int ThemeEventPoint, double Chip);

    public record struct Task(string TaskId, string Title, int Status, int Threshold, int Value, Reward Reward, int Type);

    const string DetailPath = "/api/theme/task/detail",
        CheckPath = "/api/theme/task/checkCollect",
        CollectPath = "/api/theme/task/collectReward";

    public readonly BoolEvent _OnEntranceActive = new(),
        _OnCheckCollectEvent = new();
    public readonly IntEvent _OnTaskCount = new(),
        _OnPlayerEventPoint = new(),
        _OnGetEventPoint = new();
    public readonly EventQuestTaskEvent OnCollected = new();
    public readonly SceneEvent _OpenPanel = new(),
        _IsSpinning = new();

    /// <summary>
    /// Take replaces the array as a whole. GetTaskData hands out this very array, so callers must
    /// not write to it.
    /// </summary>
    Task[] _tasks = [];

    /// <summary>As many points fill a chest; 0 where there is none.</summary>
    public int PointsForAChest { get; private set; }

    public EventQuestProxy()
    {
        AddRows(DetailPath, CheckPath, CollectPath);
        (Row(CheckPath).IsQuiet, Row(CollectPath).TakesTurns) = (true, true);
        // The row already stands as collected. It doesn't, unless the server says so.
        Row(CollectPath).Failed.To(this, static p => p._OnTaskCount.Raise(p._tasks.Length));
        // The line above puts the rows back from the kept tasks at once; this one then asks the
        // server how things really stand.
        Row(CollectPath).Failed.To(GetDetail);
    }

    public required HintHold Hint
    {
        get;
        init
        {
            field = value;
            // The news mark is turned on here, when the hold has ended, and not by
            // ShowCollectEvent itself.
            value.OnHint.To(this, static p => p._OnCheckCollectEvent.Raise(true));
        }
    }

    public Task[] GetTaskData() => _tasks;

    /// <summary>
    /// Besides showing or hiding the entrance, switching it on asks whether there is something to
    /// collect, so that the mark can appear before the window is opened.
    /// </summary>
    public void EntranceActive(bool active)
    {
        _OnEntranceActive.Raise(active);
        if (active)
            GetCheckCollect();
    }

    public void ShowCollectEvent(bool show)
    {
        if (show)
            Hint.Show();
        else
            _OnCheckCollectEvent.Raise(false);
    }

    /// <summary>
    /// Picks the event first and raises it then: while the reels spin the player gets a refusal,
    /// otherwise the window opens.
    /// </summary>
    public void CheckSpinning() => (SceneCheck.CheckIsSlotSpinningState(true) ? _IsSpinning : _OpenPanel).Raise();

    public void GetDetail() => GetRequest(DetailPath, "GET", [], [], reply => Take(reply, _OnPlayerEventPoint));

    public void GetCheckCollect() => GetRequest(CheckPath, "GET", [], [], reply => ShowCollectEvent(reply.Flag("checkData")));

    /// <summary>
    /// Collects one task. OnCollected comes before Take and carries the task as it was sent, so the
    /// chips fly even if the answer has no list to show.
    /// </summary>
    public void GetTask(Task task) => GetRequest(CollectPath, "POST", new() { ["taskId"] = task.TaskId }, [], reply =>
        {
            OnCollected.Raise(task);
            Take(reply, _OnGetEventPoint);
        });

    /// <summary>
    /// Both answers with tasks end here; they differ in the event that tells the points. A rejected
    /// answer is dropped whole: tasks, points and the chest's threshold stay as they were.
    /// </summary>
    void Take(Dictionary<string, object?> reply, IntEvent points)
    {
        // Without its list, or with a task that brings nothing, an answer shows nothing.
        if (!reply.Has("tasks") || !Array.TrueForAll(reply.Maps("tasks"), static task => task.Map("reward") is not null))
            return;
        _tasks =
        [
            .. reply
                .Maps("tasks")
                .Select(static task =>
                {
                    // Cannot be null, since the check above has looked at the reward of each task.
                    // Its gold is rounded down: 12.9 becomes 12.
                    var reward = task.Map("reward");
                    return new Task(
                        task.Text("taskId"),
                        task.Text("title"),
                        task.Whole("status"),
                        task.Whole("threshold"),
                        task.Whole("value"),
                        new(
                            Math.Floor(reward.Number("gold")),
                            (float)reward.Number("diamond"),
                            reward.Text("treasureType"),
                            reward.Int("treasureLevel"),
                            reward.Int("themeEventPoint"),
                            reward.Number("chip")
                        ),
                        task.Int("type")
                    );
                }),
        ];
        // With no task of status 1 left, the mark goes out. A task that has it does not light the
        // mark here; that is left to the check and the notice.
        if (!Array.Exists(_tasks, static task => task.Status == 1))
            ShowCollectEvent(false);
        _OnTaskCount.Raise(_tasks.Length);
        var player = reply.Map("playerData");
        // Must be set before the points are raised, because the window reads it in that handler to
        // draw the bar.
        PointsForAChest = player.Whole("themeEventThreshold");
        points.Raise(player.Whole("themeEventPoint"));
    }
}

/// <summary>The window of the theme tasks.</summary>
static class EventQuestWindow
{
    const float Wide = 960,
        High = 610,
        ListWide = 860;

    public static void Build(ScenePlaces places)
    {
        // Hangs the entrance on the board, or on the shelf where there is no board. With neither,
        // nothing is built, not even the proxy.
        if ((places.Board ?? places.Shelf) is not { } side)
            return;
        var item = places.Scene.Child("Theme tasks");
        // Needed before the proxy, which subscribes to it while being initialized.
        var hint = item.Add(new HintHold());
        var proxy = item.Add(new EventQuestProxy { _rpcRequester = places.Managers.Requester, Hint = hint });
        var entrance = side.Hang("🧺", "theme.short", tone: Tone.Green);
        // Hidden until the themes report that there are tasks.
        entrance.Owner.Active = false;
        proxy._OnEntranceActive.To(entrance, static (e, isOn) => e.Owner.Active = isOn);
        proxy._OnCheckCollectEvent.To(entrance, static (e, has) => e.HasNews = has);
        places.Themes.OnTask.To(proxy, static (p, isOn) => p.EntranceActive(isOn));
        places.Managers.Notices.OnThemeTaskEvent.To(proxy, static p => p.ShowCollectEvent(true));
        var dialog = Dialog.Build(places.Scene, "theme.title", Wide, High, d => Fill(d, proxy, places.Coins));
        entrance.Button.OnClick.To(proxy, static p => p.CheckSpinning());
        proxy._OpenPanel.To(dialog, static d => d.Open());
        proxy._IsSpinning.To(static () => Refusals.Prompt("a137"));
        // Each opening reads the tasks anew; the entrance's own check brings no list.
        dialog.OnOpen.To(proxy, static p => p.GetDetail());
        NewDay.Watch(dialog, proxy.GetDetail);
    }

    static void Fill(Dialog dialog, EventQuestProxy proxy, CoinFlight coins)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var list = panel.Down(0, -25, ListWide, 366, 10, (row, _) =>
        {
            var item = EventQuestTaskItem.Build(row, ListWide);
            item._OnSendTask.To(proxy, static (p, task) => p.GetTask(task));
            return item;
        });
        // Chips alone get a flight; a task that brings only gold, diamonds or points passes
        // without one.
        proxy.OnCollected.To(task =>
        {
            if (task.Reward.Chip > 0)
                coins.Fly(panel, task.Reward.Chip);
        });
        var chest = panel.Child("Chest").At(-ListWide / 2 + 44, 190, 76, 68);
        chest.Draw(Look.Chest(1, false));
        var bar = panel.Bar(Tone.Gold, 20, 190, 620, 28);
        var points = bar.Owner.Parent!.Child("Points").Fill().Write("", Styles.Text.Sized(17) with { Outline = 2 });
        var about = panel.Child("About").At(0, -252, ListWide, 30).Write("", Styles.Text.Colored(Palette.Gold));
        // The list gets bare indices, for a count of 3 these are 0, 1 and 2, and each row looks up
        // its task in the proxy.
        proxy._OnTaskCount.To(list, static (l, count) =>
            l.Show<int>([.. Enumerable.Range(0, count)], static (item, index) => item.SetIndex(index))
        );
        // The points of a plain reading and those after collecting are drawn alike.
        foreach (var told in (IntEvent[])[proxy._OnPlayerEventPoint, proxy._OnGetEventPoint])
            told.To(count =>
            {
                var most = proxy.PointsForAChest;
                chest.Active = most > 0;
                // The cast keeps the fraction: 30 of 100 gives 0.3, where whole numbers would give
                // 0. Without a chest there is nothing to divide by, so the bar stays empty and the
                // points stand without a goal.
                bar.FillAmount = most > 0 ? count / (float)most : 0;
                points.Text = most > 0 ? $"⭐ {count} / {most}" : $"⭐ {count}";
                about.Text = most > 0 ? Wording.Format("theme.about", most) : "";
            });
    }
}
