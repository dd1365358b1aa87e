/// <summary>One task, with the blow that it strikes and what it brings.</summary>
public sealed class SiegeTaskItem : Component
{
    /// <summary>Another task begins to be told, and has been.</summary>
    public readonly SceneEvent _OnInital = new(),
        OnTold = new();

    public readonly StringEvent _taskIdEvent = new(),
        _titleEvent = new();

    /// <summary>It is under way, is done, or has been collected.</summary>
    public readonly SceneEvent _statusIngEvent = new(),
        _statusUnCollectEvent = new(),
        _statusCollectEvent = new();

    public readonly IntEvent _thresholdEvent = new(),
        _valueEvent = new();

    /// <summary>With what it strikes, and how hard.</summary>
    public readonly IntEvent _groupIdEvent = new(),
        OnDamage = new();

    /// <summary>What it brings, each only where there is some.</summary>
    public readonly IntEvent _lotteryCountEvent = new(),
        _goldEvent = new(),
        _diamondEvent = new(),
        OnChip = new();

    public readonly SpriteEvent _treasureLevelEvent = new();

    /// <summary>With a task and its group, of which the player takes what it has brought; or would, before its time.</summary>
    public readonly StringIntEvent _GetCollectEvent = new(),
        _ForceGetCollectEvent = new();

    /// <summary>Whether he may do so before its time.</summary>
    public readonly BoolEvent _ForceBtnActive = new();

    public SiegeProxy.SiegeTask siegeTask { get; private set; }

    public static SiegeTaskItem Build(SceneObject row, float width)
    {
        row.Size = new Vector2(width, TaskRow.Height);
        var item = row.Add(new SiegeTaskItem());
        var show = TaskRow.BuildHasty(row, width, _ => item.GetCollect());
        var (task, weapon, tickets) = (TaskState.Blank, "", "");
        item._OnInital.To(() => task = TaskState.Blank);
        item._taskIdEvent.To(id => task = task with { Id = id });
        item._titleEvent.To(title => task = task with { Title = title });
        item._statusUnCollectEvent.To(() => task = task with { Stage = TaskStage.Done });
        item._statusCollectEvent.To(() => task = task with { Stage = TaskStage.Collected });
        item._thresholdEvent.To(goal => task = task with { Goal = goal });
        item._valueEvent.To(value => task = task with { Value = value });
        item._groupIdEvent.To(group => weapon = SiegeLook.WeaponOf(group));
        // Not every server says how hard it strikes.
        item.OnDamage.To(damage => weapon = damage > 0 ? $"{weapon} {damage:N0}" : weapon);
        item._lotteryCountEvent.To(count => tickets = count > 0 ? $"   🎟️ {count}" : "");
        item.OnChip.To(chips => Bring(new Reward("🪙", chips)));
        item._goldEvent.To(gold => Bring(new Reward("🥇", gold)));
        item._diamondEvent.To(diamonds => Bring(new Reward("💎", diamonds)));
        item._treasureLevelEvent.To(chest => Bring(new Reward("", 1) { Picture = chest }));
        item.OnTold.To(() => show(task with { Title = $"{task.Title}   {weapon}{tickets}" }));
        return item;

        void Bring(Reward reward) => task = task with { Rewards = [.. task.Rewards, reward] };
    }

    public void SetTask(SiegeProxy.SiegeTask task)
    {
        siegeTask = task;
        ShowUI();
    }

    public void ShowUI()
    {
        _OnInital.Raise();
        _taskIdEvent.Raise(siegeTask.taskId);
        _titleEvent.Raise(siegeTask.title);
        switch (siegeTask.status)
        {
            case 0:
                _statusIngEvent.Raise();
                break;
            case 1:
                _statusUnCollectEvent.Raise();
                break;
            case 2:
                _statusCollectEvent.Raise();
                break;
        }

        _thresholdEvent.Raise(siegeTask.threshold);
        _valueEvent.Raise(siegeTask.value);
        _groupIdEvent.Raise(siegeTask.groupId);
        OnDamage.Raise(siegeTask.damage);
        _lotteryCountEvent.Raise(siegeTask.lotteryCount);
        siegeTask.reward.Tell(_treasureLevelEvent, _goldEvent, _diamondEvent, OnChip);
        _ForceBtnActive.Raise(false);
        OnTold.Raise();
    }

    public void GetCollect() => _GetCollectEvent.Raise(siegeTask.taskId, siegeTask.groupId);

    public void ForceCollect() => _ForceGetCollectEvent.Raise(siegeTask.taskId, siegeTask.groupId);
}
