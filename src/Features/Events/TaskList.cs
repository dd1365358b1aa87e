/// <summary>As many tasks as there are, one below the other. More than there is room for can be scrolled.</summary>
public sealed class TaskList : Component
{
    /// <summary>
    /// Rows in the order of their tasks, each with the function that fills it. They are kept for
    /// later lists and never removed.
    /// </summary>
    readonly List<(SceneObject Row, Action<TaskState> Fill)> _rows = [];

    public required SceneObject Content { get; init; }

    /// <summary>With a task whose reward the player takes.</summary>
    public required Action<TaskState> Collect { get; init; }

    public static TaskList Build(SceneObject panel, float x, float y, float width, float height, Action<TaskState> collect, float gap = 10)
    {
        var window = panel.Child("Tasks").At(x, y, width, height);
        var content = window.Child("Content").Corner(0, 1);
        // The height starts at 0 and is left to the layout, which fits it to the rows; the width
        // is what Show hands to each new row.
        content.Size = new Vector2(width, 0);
        content.Add(
            new RowLayout
            {
                Upright = true,
                FitsHeight = true,
                Spacing = new(0, gap),
            }
        );
        window.Add(new ScrollView { Content = content });
        return window.Add(new TaskList { Content = content, Collect = collect });
    }

    /// <summary>
    /// Adds the rows that are missing, then fills as many as there are tasks and hides the rest.
    /// After five tasks, a list of three fills rows 0 to 2 and hides 3 and 4; an empty list hides
    /// all.
    /// </summary>
    public void Show(IReadOnlyList<TaskState> tasks)
    {
        while (_rows.Count < tasks.Count)
        {
            var row = Content.Child("Task").At(0, 0, Content.Size.X, TaskRow.Height);
            _rows.Add((row, TaskRow.BuildHasty(row, Content.Size.X, Collect)));
        }

        foreach (var (place, (row, fill)) in _rows.Index())
        {
            row.Active = place < tasks.Count;
            if (row.Active)
                fill(tasks[place]);
        }
    }
}
