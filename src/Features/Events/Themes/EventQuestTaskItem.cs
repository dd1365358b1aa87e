/// <summary>One theme task.</summary>
public sealed class EventQuestTaskItem : EventTaskItem
{
    public readonly SceneEvent _OnStart = new(),
        _OnEnd = new();

    /// <summary>With what it brings.</summary>
    public readonly DoubleEvent OnChip = new(),
        _OnGold = new();

    public readonly FloatEvent _OnDiamond = new();

    public readonly StringEvent _OnTreasureType = new();

    public readonly IntEvent _OnTreasureLevel = new(),
        _OnThemeEventPoint = new();

    /// <summary>The player takes what the task has brought.</summary>
    public readonly EventQuestTaskEvent _OnSendTask = new();

    /// <summary>
    /// A copy, as Task is a struct: a press sends the task that the row shows, even if the proxy
    /// has taken in a new list since.
    /// </summary>
    EventQuestProxy.Task _task;

    /// <summary>
    /// Ties the item's own events to the row. The start opens a task by its id, each reward event
    /// brings its part, and the end closes it.
    /// </summary>
    public static EventQuestTaskItem Build(SceneObject row, float width)
    {
        var item = Build(row, width, new EventQuestTaskItem());
        item._OnStart.To(item, static t => t.Begin(t._task.TaskId));
        item.OnChip.To(item, static (t, chips) => t.Bring("🪙", chips));
        item._OnGold.To(item, static (t, gold) => t.Bring("🥇", gold));
        item._OnDiamond.To(item, static (t, diamonds) => t.Bring("💎", diamonds));
        // The level alone decides which chest is shown.
        item._OnTreasureLevel.To(item, static (t, level) => t.Bring(Reward.Chest(level)));
        item._OnThemeEventPoint.To(item, static (t, points) => t.Bring("⭐", points));
        item._OnEnd.To(item, static t => t.End());
        return item;
    }

    /// <summary>
    /// The index must lie within the proxy's present array; beyond it, this throws.
    /// </summary>
    public void SetIndex(int index) => SetData(EventQuestProxy.Instance.GetTaskData()[index]);

    public void SetData(EventQuestProxy.Task task)
    {
        // Has to come before the start is raised, whose handler reads the id from here.
        _task = task;
        _OnStart.Raise();
        _OnTitle.Raise(task.Title);
        _OnStatus.Raise(task.Status);
        _OnThreshold.Raise(task.Threshold);
        _OnValue.Raise(task.Value);
        OnChip.Raise(task.Reward.Chip);
        _OnGold.Raise(task.Reward.Gold);
        _OnDiamond.Raise(task.Reward.Diamond);
        _OnTreasureType.Raise(task.Reward.TreasureType);
        _OnTreasureLevel.Raise(task.Reward.TreasureLevel);
        _OnThemeEventPoint.Raise(task.Reward.ThemeEventPoint);
        _OnType.Raise(task.Type);
        // Last of all, when each reward has been told.
        _OnEnd.Raise();
    }

    public void SendTask() => _OnSendTask.Raise(_task);

    /// <summary>
    /// What the base class calls for collecting becomes the event that the window passes on to the
    /// proxy.
    /// </summary>
    protected override void Collect() => SendTask();
}
