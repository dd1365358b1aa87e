/// <summary>A task's row.</summary>
public class QuestTask : Component
{
    public enum eQuestTaskState
    {
        eProgressing,
        eCollect,
        eReceived,
    }

    public required Action<TaskState> Row { get; init; }

    public readonly StringEvent _OnCollectReward = new();

    TaskState _task = TaskState.Blank;

    public eQuestTaskState QuestTaskState
    {
        get => (eQuestTaskState)_task.Stage;
        set => Show(_task with { Stage = (TaskStage)value });
    }

    public void Initialize(QuestTaskList task)
    {
        _task = new(task.taskId, task.name, (TaskStage)task.status, 0, 0, new Reward("🪙", task.reward));
        UpdateBarByFill(task.threshold, task.value);
    }

    public void UpdateBarByFill(int threshold, int current) => Show(_task with { Value = current, Goal = threshold });

    /// <summary>It counts as collected at once. What the server says comes after.</summary>
    public void CollectReward()
    {
        _OnCollectReward.Raise(_task.Id);
        QuestTaskState = eQuestTaskState.eReceived;
    }

    protected void Show(TaskState task) => Row(_task = task);

    public static T Build<T>(SceneObject row, float width, Func<Action<TaskState>, T> make)
        where T : QuestTask
    {
        T task = null!;
        task = row.Add(make(TaskRow.Build(row, width, _ => task.CollectReward())));
        row.Find<ProgressBarManager>(hiddenToo: true)!.TextFormat = "{0:N0} / <color=#F7FB00FF>{1:N0}</color>";
        return task;
    }
}

/// <summary>The task that nobody sees before the chest is open.</summary>
public sealed class QuestHideTask : QuestTask
{
    public enum eQuestHideTaskState
    {
        eProgressing,
        eCollect,
        eReceived,
        eLock,
    }

    public new eQuestHideTaskState QuestTaskState
    {
        get => Lock.Active ? eQuestHideTaskState.eLock : (eQuestHideTaskState)base.QuestTaskState;
        set
        {
            Cover(value == eQuestHideTaskState.eLock);
            if (!Lock.Active)
                base.QuestTaskState = (eQuestTaskState)value;
        }
    }

    /// <summary>Stands in the row's place.</summary>
    public required SceneObject Lock { get; init; }

    public void Initialize(QuestHideTaskData task)
    {
        Cover(task.isLock);
        if (!task.isLock)
            Show(new(task.taskId, task.name, (TaskStage)task.status, task.value, task.threshold, new Reward("🎁", 1)));
    }

    public void CloseHideTask() => QuestTaskState = eQuestHideTaskState.eLock;

    void Cover(bool isLocked) => (Lock.Active, Owner.Active) = (isLocked, !isLocked);
}
