public enum TaskStage
{
    UnderWay,
    Done,
    Collected,
}

/// <summary>Something to do, how far it is done, and what it brings.</summary>
public sealed record TaskState(string Id, string Title, TaskStage Stage, double Value, double Goal, params Reward[] Rewards)
{
    /// <summary>Before anything is told of it.</summary>
    public static readonly TaskState Blank = new("", "", TaskStage.UnderWay, 0, 1);

    /// <summary>Of its own, for tasks of a kind.</summary>
    public Sprite? Ground { get; init; }
}

/// <summary>The look of all that is to be done: quests, tasks of events and achievements.</summary>
public static class TaskRow
{
    public const float Height = 84;

    const float Action = 190;

    /// <summary>Where a show follows: a task that was pressed counts as collected at once. What the server says comes after.</summary>
    public static Action<TaskState> BuildHasty(SceneObject row, float width, Action<TaskState> collect, float prize = 0)
    {
        Action<TaskState> fill = null!;
        return fill = Build(
            row,
            width,
            task =>
            {
                fill(task with { Stage = TaskStage.Collected });
                collect(task);
            },
            prize
        );
    }

    /// <param name="collect">The player takes what a task has brought.</param>
    /// <param name="prize">The room for what a task brings; 0 for the usual one.</param>
    /// <returns>Fills the row with a task.</returns>
    public static Action<TaskState> Build(SceneObject row, float width, Action<TaskState> collect, float prize = 0)
    {
        var ground = row.Draw(Look.Well);
        // Where there is room, three prizes stand side by side. In a narrow row they stand below the title, which needs all of it.
        var isNarrow = width < 700;
        if (prize == 0)
            prize = width > 800 ? 310 : 220;
        var (left, right, room) = (-width / 2 + 22, width / 2, width - Action - prize - 32);
        var name = isNarrow ? room + prize : room;
        var title = row.Child("Title").At(left + name / 2, 17, name, 28).Write("", Styles.Left.Sized(20));
        var bar = row.Bar(Tone.Green, left + room / 2, -17, room, 22);
        var growth = bar.Numbered(Styles.Text.Sized(15) with { Marks = true, Outline = 2 });
        var rewards = RewardStrip.Build(row, right - Action - prize / 2, isNarrow ? -17 : 0, prize, isNarrow ? 30 : 34);
        var button = row.Button("task.collect", Tone.Green, right - Action / 2, 0, 160, 52, 20);
        var done = row.Emoji("✅", right - Action / 2, 0, 38);
        (button.Owner.Active, done.Active) = (false, false);
        TaskState shown = null!;
        button.OnClick.To(() => collect(shown));
        return task =>
        {
            shown = task;
            title.Text = task.Title;
            ground.Sprite = task.Ground ?? Look.Well;
            growth.Show(task.Id, task.Value, task.Goal);
            rewards.Show(task.Rewards);
            (button.Usable, button.Owner.Active, done.Active) = (
                task.Stage == TaskStage.Done,
                task.Stage != TaskStage.Collected,
                task.Stage == TaskStage.Collected
            );
        };
    }
}
