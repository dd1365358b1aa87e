/// <summary>What the rows of all tasks tell.</summary>
public abstract class QuestTaskView<TState, TEntry> : QuestView<TState, TEntry>
    where TState : struct, Enum
    where TEntry : QuestStateEntry<TState>, new()
{
    public readonly StringEvent _OnTaskName = new(),
        _OnBarNumber = new();

    /// <summary>With the share that is done.</summary>
    public readonly FloatEvent _OnBarFill = new();

    /// <summary>With the task whose reward the player takes.</summary>
    public readonly StringEvent _OnCollectReward = new();

    string _taskId = "";

    protected abstract TState Received { get; }

    public void UpdateBarByFill(int threshold, int current) => _OnBarFill.Raise(current < threshold ? current / (float)threshold : 1);

    /// <summary>It counts as collected at once. What the server says comes after.</summary>
    public void CollectReward()
    {
        _OnCollectReward.Raise(_taskId);
        Enter(Received);
    }

    protected void Tell(string taskId, string name, int value, int threshold)
    {
        _taskId = taskId;
        _OnBarNumber.Raise($"{value} / <color=#F7FB00FF>{threshold}</color>");
        UpdateBarByFill(threshold, value);
        _OnTaskName.Raise(name);
    }

    /// <summary>Lays out a row that follows what is told.</summary>
    /// <param name="begun">Another task begins to be shown.</param>
    protected TaskParts Follow(SceneObject row, float width, SceneEvent begun)
    {
        var parts = TaskRow.Lay(row, width);
        var trough = parts.Bar.Owner.Parent!;
        parts.Title.Follow(_OnTaskName);
        trough.Child("Value").Fill().Write("", TaskRow.Numbers).Follow(_OnBarNumber);
        var growth = trough.Add(new ProgressBarManager { _progressBar = parts.Bar });
        _OnBarFill.To(growth, (bar, share) => bar.Show($"quest {_taskId}", share, 1));
        begun.To(parts, static p => p.Show(null));
        foreach (var (entry, stage) in _StateEvents.Zip(Enum.GetValues<TaskStage>()))
            entry.OnEvent.To(parts, p => p.Show(stage));
        parts.Collect.OnClick.To(this, static task => task.CollectReward());
        return parts;
    }
}

/// <summary>A task's row.</summary>
public sealed class QuestTask : QuestTaskView<QuestTask.eQuestTaskState, QuestTask.QuestTaskStateEvent>
{
    public enum eQuestTaskState
    {
        eProgressing,
        eCollect,
        eReceived,
    }

    public sealed class QuestTaskStateEvent : QuestStateEntry<eQuestTaskState>;

    /// <summary>Another task begins to be shown.</summary>
    public readonly SceneEvent _OnInitial = new();

    public readonly DoubleEvent _OnRewardChip = new();

    public eQuestTaskState QuestTaskState
    {
        get => _CurrentState.State;
        set => Enter(value);
    }

    protected override eQuestTaskState Received => eQuestTaskState.eReceived;

    public static QuestTask Build(SceneObject row, float width)
    {
        var task = row.Add(new QuestTask());
        task._OnRewardChip.To(task.Follow(row, width, task._OnInitial).Rewards, static (rewards, chips) =>
            rewards.Show([new Reward("🪙", (long)chips)])
        );
        return task;
    }

    public void Initialize(QuestTaskList task)
    {
        _OnInitial.Raise();
        Tell(task.taskId, task.name, task.value, task.threshold);
        _OnRewardChip.Raise(task.reward);
        QuestTaskState = (eQuestTaskState)task.status;
    }
}

/// <summary>The task that nobody sees before the chest is open.</summary>
public sealed class QuestHideTask : QuestTaskView<QuestHideTask.eQuestHideTaskState, QuestHideTask.QuestHideTaskStateEvent>
{
    public enum eQuestHideTaskState
    {
        eProgressing,
        eCollect,
        eReceived,
        eLock,
    }

    public sealed class QuestHideTaskStateEvent : QuestStateEntry<eQuestHideTaskState>;

    /// <summary>Another task begins to be shown.</summary>
    public readonly SceneEvent _OnInitialize = new();

    public eQuestHideTaskState QuestTaskState
    {
        get => _CurrentState.State;
        set => Enter(value);
    }

    protected override eQuestHideTaskState Received => eQuestHideTaskState.eReceived;

    /// <param name="cover">Stands in the row's place as long as the task is locked.</param>
    public static QuestHideTask Build(SceneObject row, float width, SceneObject cover)
    {
        var task = row.Add(new QuestHideTask());
        // What it brings is a surprise.
        task.Follow(row, width, task._OnInitialize).Rewards.Show([new Reward("🎁", 1)]);
        foreach (var entry in task._StateEvents)
        {
            var isLocked = entry.State == eQuestHideTaskState.eLock;
            entry.OnEvent.To(cover, c => (c.Active, row.Active) = (isLocked, !isLocked));
        }

        return task;
    }

    public void Initialize(QuestHideTaskData task)
    {
        _OnInitialize.Raise();
        if (!task.isLock)
            Tell(task.taskId, task.name, task.value, task.threshold);
        QuestTaskState = task.isLock ? eQuestHideTaskState.eLock : (eQuestHideTaskState)task.status;
    }

    public void CloseHideTask() => QuestTaskState = eQuestHideTaskState.eLock;
}
