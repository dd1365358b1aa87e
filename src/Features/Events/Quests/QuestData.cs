/// <summary>What is told of the running quest.</summary>
public sealed class QuestMainData
{
    public QuestBaseData QuestBaseData;
    public QuestTaskList[] QuestTaskList = [];
    public QuestHideTaskData QuestHideTaskData;
    public QuestRewardInfoData QuestRewardInfoData;
}

public record struct QuestBaseData(
    string name,
    int bonusTime,
    int bonus,
    int refreshTime,
    string questId,
    string identifyKey,
    string roundId
);

/// <summary>One task, with the chips that it pays.</summary>
public record struct QuestTaskList(string taskId, string name, int status, int value, int threshold, int reward);

public record struct QuestHideTaskData(string taskId, string name, int status, int value, int threshold, bool isLock);

/// <summary>The chest: what its lock needs, and how many keys are in it.</summary>
public record struct QuestRewardInfoData(int needKey, int curKey, int status, int type);

/// <summary>What the lobby's entrance shows.</summary>
public record struct QuestItemData(bool quest, int type, int refreshTime, int status, bool collect, int needKey);

/// <summary>What collecting a task has brought.</summary>
public sealed class QuestCollectRewardData
{
    public bool isbox;
    public double chip;
    public float bonus;
    public double bonusChip;
    public int key;
    public int ticket;

    /// <summary>Keys before this one.</summary>
    public int curKey;

    public int type;
    public int questOver;
    public bool collect;
}

public class QuestMainDataEvent : SceneEvent<QuestMainData>;

public class QuestTaskListEvent : SceneEvent<QuestTaskList>;

public class QuestHideTaskDataEvent : SceneEvent<QuestHideTaskData>;

public class QuestRewardInfoDataEvent : SceneEvent<QuestRewardInfoData>;

public class QuestCollectRewardDataEvent : SceneEvent<QuestCollectRewardData>;

public class QuestItemDataEvent : SceneEvent<QuestItemData>;
