using Zelk.Sheets;

/// <summary>A task of an event, which tells each thing of itself. Its row gathers that, and shows it once all is told.</summary>
public abstract class EventTaskItem : Component
{
    public readonly StringEvent _OnTitle = new();

    /// <summary>With what is to be done.</summary>
    public readonly IntEvent _OnType = new();

    public readonly IntEvent _OnStatus = new(),
        _OnThreshold = new(),
        _OnValue = new();

    static readonly Dictionary<Deed, string> Pictures = new()
    {
        [Deed.Spins] = "🎰",
        [Deed.Wins] = "🍀",
        [Deed.BigWins] = "🎉",
        [Deed.FreeGames] = "🎈",
        [Deed.Games] = "🧭",
    };

    Action<TaskState> _show = null!;

    /// <summary>What the row has been told.</summary>
    private protected TaskState Told { get; set; } = TaskState.Blank;

    protected static T Build<T>(SceneObject row, float width, T task)
        where T : EventTaskItem
    {
        row.Size = new Vector2(width, TaskRow.Height);
        task._show = TaskRow.BuildHasty(row, width, _ => task.Collect());
        task._OnTitle.To(task, static (t, title) => t.Told = t.Told with { Title = title });
        task._OnType.To(task, static (t, type) => t.Mark(Pictures.GetValueOrDefault((Deed)type)));
        task._OnStatus.To(task, static (t, status) => t.Told = t.Told with { Stage = (TaskStage)status });
        task._OnThreshold.To(task, static (t, goal) => t.Told = t.Told with { Goal = goal });
        task._OnValue.To(task, static (t, value) => t.Told = t.Told with { Value = value });
        return row.Add(task);
    }

    /// <summary>The player takes what the task has brought.</summary>
    protected abstract void Collect();

    /// <param name="id">Its bar grows from where it was, and that of another task begins anew.</param>
    protected void Begin(string id) => Told = TaskState.Blank with { Id = id };

    protected void End() => _show(Told);

    /// <summary>A sign before its title.</summary>
    private protected void Mark(string? sign)
    {
        if (sign is not null)
            Told = Told with { Title = $"{sign} {Told.Title}" };
    }

    private protected void Bring(string sign, double amount)
    {
        if (amount > 0)
            Bring(new Reward(sign, amount));
    }

    private protected void Bring(params IEnumerable<Reward> rewards) => Told = Told with { Rewards = [.. Told.Rewards, .. rewards] };
}
