/*
 * Finds a task's worded name from quest key, round and task id. By default the table is built from
 * Quests.All, with a single round "1" that holds all of a quest's tasks, and getTaskName narrows
 * it level by level.
 */
using Zelk.Sheets;

/// <summary>How the tasks are called, by the keys that the server names them with.</summary>
public sealed class QuestDataParamater
{
    public sealed record ParaTaskData(string taskId, string taskName = "");

    public sealed record ParaRoundData(string round, ParaTaskData[] taskData);

    public sealed record ParaQuestData(string questId, ParaRoundData[] roundData);

    public sealed record ParaMainData(ParaQuestData[] questData);

    public ParaMainData _QuestMainData { get; init; } =
        new([
            .. Quests.All.Select(static quest => new ParaQuestData(
                quest.Key,
                [new("1", [.. quest.All.Select(static task => new ParaTaskData(task.Id, task.Name))])]
            )),
        ]);

    public string getTaskName(string quest, string round, string task)
    {
        // An unknown quest or round gives an empty array, so a miss ends as "" passed to
        // Wording.Of, not as an exception.
        var rounds = Array.Find(_QuestMainData.questData, one => one.questId == quest)?.roundData ?? [];
        var tasks = Array.Find(rounds, one => one.round == round)?.taskData ?? [];
        return Wording.Of(Array.Find(tasks, one => one.taskId == task)?.taskName ?? "");
    }
}
