/// <summary>The list of groups.</summary>
public sealed class AchievementContent : Component
{
    /// <summary>
    /// Its Records serve as the memory of what is shown: UpdateElement takes the present order from
    /// them.
    /// </summary>
    public required Rows<AchievementObjectData> Groups { get; init; }

    public SceneObject Rect => Owner;

    /// <summary>What can be collected stands first.</summary>
    public void Initialize(AchievementMain main) =>
        Groups.Show([.. RowsOf(main).OrderByDescending(static group => group.listTask.Exists(static task => task.IsWaiting))]);

    /// <summary>Nothing moves under the player's hand.</summary>
    public void UpdateElement(AchievementMain main)
    {
        (string, string?)[] shown = [.. Groups.Records.Select(KeyOf)];
        // Rows keep their places by index in the old order. One that wasn't there gets -1 and
        // comes first: with A, B, C shown, an answer of B, C, D, A becomes D, A, B, C.
        Groups.Refresh([.. RowsOf(main).OrderBy(group => Array.IndexOf(shown, KeyOf(group)))]);
    }

    public void FindTaskAndRunEffect(string taskId)
    {
        // Rows that are out of sight read it when they come back.
        foreach (var task in Groups.Records.SelectMany(static group => group.listTask).Where(task => task.taskId == taskId))
            task.isCollect = 1;
        // Tasks in the scene are found by the data they were last given, and each raises its
        // effect; the loop above only marks the records.
        foreach (var task in Rect.FindAll<AchievementTask>().Where(task => task.AchievementTaskData.taskId == taskId))
            task.GetRewardEffect();
    }

    public void Despawn()
    {
        // The elements give back their rows while they can still be found below Rect; only then is
        // the list emptied.
        foreach (var element in Rect.FindAll<AchievementElement>())
            element.Despawn();
        Groups.Show([]);
    }

    /// <summary>What a group has more than its row can show stands in another one.</summary>
    static IEnumerable<AchievementObjectData> RowsOf(AchievementMain main) =>
        main.ListObject.SelectMany(static group =>
            group.listTask.Count <= AchievementElement.Most
                ? [group]
                : group
                    .listTask.Chunk(AchievementElement.Most)
                    .Select(tasks => new AchievementObjectData
                    {
                        title = group.title,
                        type = group.type,
                        iconId = group.iconId,
                        topScore = group.topScore,
                        listTask = [.. tasks],
                    })
        );

    /// <summary>
    /// The title alone is not enough, because a group of seven tasks becomes three rows of 3, 3 and
    /// 1 with the same title. The first task's id tells them apart; it is null for a group without
    /// tasks.
    /// </summary>
    static (string, string?) KeyOf(AchievementObjectData group) => (group.title, group.listTask.FirstOrDefault()?.taskId);
}

/// <summary>One group: what it is about, and its tasks.</summary>
public sealed class AchievementElement : Component
{
    public enum eAchievementElementState
    {
        eNormal,
        eSpecial,
    }

    /// <summary>
    /// Ties a state to the event that lays the row out for it.
    /// </summary>
    public readonly record struct AchievementElementStateEvent(eAchievementElementState State, SceneEvent OnLayout);

    /// <summary>As many tasks have room in a row.</summary>
    public const int Most = 3;

    public AchievementParameter parameter = new();

    public readonly AchievementElementStateEvent[] OnStateEvents =
    [
        new(eAchievementElementState.eNormal, new()),
        new(eAchievementElementState.eSpecial, new()),
    ];

    /// <summary>Another group begins to be told.</summary>
    public readonly SceneEvent OnBegin = new();

    public readonly SpriteEvent OnIcon = new();

    /// <summary>With what it is about, or at which game.</summary>
    public readonly StringEvent OnName = new(),
        OnGame = new();

    public readonly LongEvent OnTopScore = new();
    /// <summary>
    /// One event for each place in the row, so the index of a task within its row is also its
    /// place.
    /// </summary>
    public readonly AchievementTaskEvent[] OnTaskEvent = [.. Enumerable.Range(0, Most).Select(static _ => new AchievementTaskEvent())];

    /// <summary>
    /// Until a state is first set this is a default value whose OnLayout is null, so the state has
    /// to be set before the event is raised.
    /// </summary>
    public AchievementElementStateEvent OnCurrentStatus;

    public eAchievementElementState AchievementElementState
    {
        get => OnCurrentStatus.State;
        // Picks the entry together with its event but raises nothing; Initialize does that once
        // the values are told.
        set => OnCurrentStatus = Array.Find(OnStateEvents, state => state.State == value);
    }

    public void Initialize(AchievementObjectData data)
    {
        // Null when no picture has this id.
        var icon = parameter.Find(data.iconId);
        OnBegin.Raise();
        // A game passes on even a missing icon and adds its top score; any other group stays
        // silent about an icon it doesn't have, and has no score to tell.
        if (data.type == AchievementObjectData.OfGame)
        {
            AchievementElementState = eAchievementElementState.eNormal;
            OnIcon.Raise(icon);
            OnGame.Raise(data.title);
            OnTopScore.Raise(data.topScore);
        }
        else
        {
            AchievementElementState = eAchievementElementState.eSpecial;
            if (icon is not null)
                OnIcon.Raise(icon);
            OnName.Raise(data.title);
        }

        OnCurrentStatus.OnLayout.Raise();
        // Places without a task hear nothing: with two tasks only 0 and 1 are raised. Tasks beyond
        // the last place are dropped, which is why AchievementContent splits long groups
        // beforehand.
        for (var i = 0; i < Math.Min(OnTaskEvent.Length, data.listTask.Count); i++)
            OnTaskEvent[i].Raise(data.listTask[i]);
    }

    /// <summary>Gives its row back to the list.</summary>
    public void Despawn() => Owner.Parent!.Despawn();
}

/// <summary>One task, which brings diamonds.</summary>
public sealed class AchievementTask : Component
{
    public enum eRewardState
    {
        eUndone,
        eComplete,
        eCollect,
    }

    public readonly record struct RewardStateEvent(eRewardState Status, SceneEvent OnEvent);

    public readonly RewardStateEvent[] OnStateEvents =
    [
        new(eRewardState.eUndone, new()),
        new(eRewardState.eComplete, new()),
        new(eRewardState.eCollect, new()),
    ];

    public readonly IntEvent OnCount = new(),
        OnCountMax = new();

    /// <summary>With its diamonds.</summary>
    public readonly IntEvent OnReward = new();

    public readonly StringEvent OnTitle = new(),
        OnGetRewardEvent = new();
    public readonly AchievementTaskObjEvent OnTaskObjEvent = new();

    /// <summary>The reward is the player's.</summary>
    public readonly SceneEvent OnEffectEvent = new();

    public RewardStateEvent OnCurrentStatus;

    /// <summary>
    /// The very object that Initialize received, not a copy, so a change to it is seen by whoever
    /// else holds it.
    /// </summary>
    public AchievementTaskData AchievementTaskData { get; private set; } = new();

    public eRewardState RewardState
    {
        get => OnCurrentStatus.Status;
        set => OnCurrentStatus = Array.Find(OnStateEvents, state => state.Status == value);
    }

    public void Initialize(AchievementTaskData data)
    {
        AchievementTaskData = data;
        // Completion is asked first, so isCollect counts only for a finished task: isComplete 0
        // with isCollect 1 is still eUndone, while 1 with 0 is eComplete, the state in which
        // diamonds wait.
        RewardState =
            data.isComplete != 1 ? eRewardState.eUndone
            : data.isCollect == 1 ? eRewardState.eCollect
            : eRewardState.eComplete;
        OnReward.Raise(data.reward);
        OnCountMax.Raise(data.countMax);
        OnCount.Raise(data.count);
        OnTitle.Raise(data.title);
        // Comes last, so listeners to the state find the numbers and the title already told.
        OnCurrentStatus.OnEvent.Raise();
    }

    public void OnClick()
    {
        // The same click is told twice, by id and as the component, which are the two forms that
        // AchievementProxy.rpcGetReward accepts.
        OnGetRewardEvent.Raise(AchievementTaskData.taskId);
        OnTaskObjEvent.Raise(this);
    }

    public void GetRewardEffect()
    {
        // Marks the shared data, so IsWaiting turns false and a later Initialize with it gives
        // eCollect. RewardState itself stays as it was until then.
        AchievementTaskData.isCollect = 1;
        OnEffectEvent.Raise();
    }

    /// <summary>For developers: the reward as it looks, with nothing collected at the server.</summary>
    public void TestHeart() => GetRewardEffect();
}
