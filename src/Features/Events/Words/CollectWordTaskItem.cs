using SkiaSharp;

/// <summary>A task that brings a ball. Of what kind it is can be seen.</summary>
public sealed class CollectWordTaskItem : Component
{
    /// <summary>On what a kind of tasks stands.</summary>
    public sealed record TypeAndStatus(string Type, Sprite Background);

    static TypeAndStatus[] _typeAndStatuses =>
        [new("picture", Look.Get("word task picture", static () => new Sprite(60, 60, static canvas =>
                    {
                        canvas.Fill(SKRect.Create(1, 1, 58, 58), 12, Palette.Of(0x2A4A7A).WithAlpha(200));
                        canvas.Line(SKRect.Create(1, 1, 58, 58), 12, Palette.Gold.WithAlpha(120), 1.5f);
                    }) { Borders = new Borders(16) }))];

    CollectWordProxy.ScrabbleTask _scrabbleTask;

    /// <summary>Another task begins to be shown, and is.</summary>
    public readonly SceneEvent _SettingView = new(),
        _FinishSetView = new();

    /// <summary>With the ground for its kind; a task of any other kind stands on the usual one.</summary>
    public readonly SpriteEvent _GotBackground = new();

    /// <summary>What is to be done, and what more is said of it.</summary>
    public readonly StringEvent _GotTitle = new(),
        _GotContent = new();

    /// <summary>How much is to be done, and how much is.</summary>
    public readonly IntEvent _GotTotalValue = new(),
        _GotCurrentValue = new();

    /// <summary>Whether its ball can be taken.</summary>
    public readonly BoolEvent _GotStatus = new();

    /// <summary>With the task of which the player takes the ball; or would, before its time.</summary>
    public readonly StringEvent _GotReward = new(),
        _OnForceGotReward = new();

    public static CollectWordTaskItem Build(SceneObject row, float width)
    {
        row.Size = new Vector2(width, 70);
        var item = row.Add(new CollectWordTaskItem());
        var show = TaskRow.BuildHasty(row, width, _ => item.GetReward(), prize: 110);
        var (task, more) = (TaskState.Blank, "");
        item._SettingView.To(() => task = TaskState.Blank with { Rewards = [new Reward("🧩", 1)] });
        item._GotBackground.To(ground => task = task with { Ground = ground });
        item._GotTitle.To(title => task = task with { Title = title });
        item._GotTotalValue.To(goal => task = task with { Goal = goal });
        item._GotCurrentValue.To(value => task = task with { Value = value });
        item._GotStatus.To(isDone => task = task with { Stage = isDone ? TaskStage.Done : TaskStage.UnderWay });
        item._GotContent.To(content => more = string.IsNullOrEmpty(content) ? "" : $"   {content}");
        item._FinishSetView.To(() => show(task with { Id = item._scrabbleTask.Id, Title = task.Title + more }));
        return item;
    }

    public void SetView(CollectWordProxy.ScrabbleTask task)
    {
        _SettingView.Raise();
        _scrabbleTask = task;
        _GotBackground.Raise(Array.Find(_typeAndStatuses, kind => kind.Type == task.Type)?.Background);
        _GotTitle.Raise(task.Title);
        _GotTotalValue.Raise(task.Threshold);
        _GotCurrentValue.Raise(task.Value);
        _GotStatus.Raise(task.Status == 1);
        ShowContent();
        _FinishSetView.Raise();
    }

    public void ShowContent() => _GotContent.Raise(_scrabbleTask.Content ?? "");

    public void GetReward() => _GotReward.Raise(_scrabbleTask.Id);

    public void ForceGetReward() => _OnForceGotReward.Raise(_scrabbleTask.Id);
}
