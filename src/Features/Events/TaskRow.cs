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

    /// <summary>How a bar says how far it is.</summary>
    public static readonly TextStyle Numbers = Styles.Text.Sized(15) with { Marks = true, Outline = 2 };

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
        var parts = Lay(row, width, prize);
        var growth = parts.Bar.Numbered(Numbers);
        TaskState shown = null!;
        parts.Collect.OnClick.To(() => collect(shown));
        return task =>
        {
            shown = task;
            parts.Title.Text = task.Title;
            parts.Ground.Sprite = task.Ground ?? Look.Well;
            growth.Show(task.Id, task.Value, task.Goal);
            parts.Rewards.Show(task.Rewards);
            parts.Show(task.Stage);
        };
    }

    /// <summary>For whoever fills each part by itself.</summary>
    public static TaskParts Lay(SceneObject row, float width, float prize = 0)
    {
        // Where there is room, three prizes stand side by side. In a narrow row they stand below the title, which needs all of it.
        var isNarrow = width < 700;
        if (prize == 0)
            prize = width > 800 ? 310 : 220;
        var (left, right, room) = (-width / 2 + 22, width / 2, width - Action - prize - 32);
        var name = isNarrow ? room + prize : room;
        var parts = new TaskParts(
            row.Draw(Look.Well),
            row.Child("Title").At(left + name / 2, 17, name, 28).Write("", Styles.Left.Sized(20)),
            row.Bar(Tone.Green, left + room / 2, -17, room, 22),
            RewardStrip.Build(row, right - Action - prize / 2, isNarrow ? -17 : 0, prize, isNarrow ? 30 : 34),
            row.Button("task.collect", Tone.Green, right - Action / 2, 0, 160, 52, 20),
            row.Emoji("✅", right - Action / 2, 0, 38)
        );
        parts.Show(null);
        return parts;
    }
}

/// <summary>What such a row is made of.</summary>
/// <param name="Done">Stands in the button's place once the reward is collected.</param>
public sealed record TaskParts(Image Ground, Label Title, Image Bar, RewardStrip Rewards, Button Collect, SceneObject Done)
{
    /// <summary>Without a stage, it says nothing of it.</summary>
    public void Show(TaskStage? stage) =>
        (Collect.Usable, Collect.Owner.Active, Done.Active) = (
            stage == TaskStage.Done,
            stage is TaskStage.UnderWay or TaskStage.Done,
            stage == TaskStage.Collected
        );
}
