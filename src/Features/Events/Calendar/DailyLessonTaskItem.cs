/// <summary>One of the day's tasks.</summary>
public sealed class DailyLessonTaskItem : EventTaskItem
{
    /// <summary>The player takes what the task has brought.</summary>
    public readonly StringEvent _OnTaskId = new();

    /// <summary>Its time is over, or its day is made up.</summary>
    public readonly BoolEvent _OnOutOfLimit = new(),
        _OnReissue = new();

    DailyLessonProxy.Task _task;

    public static DailyLessonTaskItem Build(SceneObject row, float width)
    {
        var item = Build(row, width, new DailyLessonTaskItem());
        item._OnOutOfLimit.To(item, static (t, isLate) => t.Mark(isLate ? "⏰" : null));
        item._OnReissue.To(item, static (t, isMadeUp) => t.Mark(isMadeUp ? "🔑" : null));
        return item;
    }

    public void SetIndex(int index) => SetData(DailyLessonProxy.Instance.GetCurrentTaskList()[index]);

    public void SetData(DailyLessonProxy.Task task)
    {
        _task = task;
        // Other days have tasks of the same name.
        Begin($"{DailyLessonProxy.Instance.Date} {task.TaskId}");
        Bring("⭐", task.Stars);
        Bring("🪙", task.Chips);
        _OnTitle.Raise(task.Title);
        _OnType.Raise(task.Type);
        _OnStatus.Raise(task.Status);
        _OnThreshold.Raise(task.Threshold);
        _OnValue.Raise(task.Value);
        _OnOutOfLimit.Raise(task.OutOfLimit);
        _OnReissue.Raise(task.Reissuie);
        End();
    }

    public void SendTaskId() => _OnTaskId.Raise(_task.TaskId);

    protected override void Collect() => SendTaskId();
}
