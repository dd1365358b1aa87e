/// <summary>Asks for the running quest, and for what its tasks have brought.</summary>
public sealed class QuestSystemProxy : MonoSingleton<QuestSystemProxy>
{
    /// <summary>A quest without one of these is none.</summary>
    static readonly string[] Needed =
    [
        "name",
        "identifyKey",
        "bonusTime",
        "bonus",
        "refreshTime",
        "questId",
        "roundId",
        "normalTasks",
        "hideTask",
        "box",
    ];

    static readonly string[] NeededOfReward = ["isbox", "chip", "bonus", "bonusChip", "key", "ticket", "questOver", "collect"];

    public QuestDataParamater _paramater = new();

    /// <summary>Keeps the player from pressing on while an answer is awaited.</summary>
    public SceneObject? _Mask;

    public readonly QuestMainDataEvent _OnQuestDataEvent = new();
    public readonly QuestCollectRewardDataEvent _OnQuestCollectRewardDataEvent = new();

    /// <summary>The quest as it is now, for whoever still looks at it.</summary>
    public readonly QuestMainDataEvent OnAgain = new();

    /// <summary>What the entrance shows; told after every answer, whether the panel is open or not.</summary>
    public readonly QuestItemDataEvent OnItem = new();

    public required RpcRequester _QuestSystemRPC { get; init; }

    public required RpcRequester _QuestCollectRPC { get; init; }

    public QuestMainData QuestMainData { get; set; } = new();

    public QuestDataParamater QuestDataParamater => _paramater;

    public string GetRoundID => QuestMainData.QuestBaseData.roundId;

    /// <summary>For developers: a task is collected without the server, and brings this.</summary>
    public bool _TestMode { get; set; }

    public QuestCollectRewardData TestReward { get; set; } =
        new()
        {
            chip = 100,
            bonus = 1.5f,
            bonusChip = 150,
        };

    public bool isCollecting => Reward.IsOpen;

    Ask Reward => field ??= new(_QuestCollectRPC, "quests.collectReward") { Refusing = Refusing.InPassing, Sign = _Mask };

    WantedList Quest => field ??= new(_QuestSystemRPC, "quests.getList", Take);

    public void ShowQuestMainUI() => Quest.Want(() => _OnQuestDataEvent.Raise(QuestMainData));

    /// <summary>A window that was closed meanwhile stays closed.</summary>
    public void ShowAgain() => Quest.Look(() => OnAgain.Raise(QuestMainData));

    /// <summary>Only the entrance wants to know.</summary>
    public void Look() => Quest.Look();

    public void CollectReward(string taskId)
    {
        if (_TestMode)
        {
            _OnQuestCollectRewardDataEvent.Raise(TestReward);
            return;
        }

        var quest = QuestMainData.QuestBaseData;
        Reward.Send(
            new()
            {
                ["questId"] = quest.questId,
                ["roundId"] = quest.roundId,
                ["taskId"] = taskId,
            },
            TakeReward,
            // The row already stands as collected. It doesn't, unless the server says so.
            failed: () =>
            {
                OnAgain.Raise(QuestMainData);
                ShowAgain();
            }
        );
    }

    void TakeReward(Dictionary<string, object?> reply)
    {
        if (!Array.TrueForAll(NeededOfReward, reply.ContainsKey))
        {
            ShowAgain();
            return;
        }

        var chest = QuestMainData.QuestRewardInfoData;
        var got = new QuestCollectRewardData
        {
            isbox = reply.Int("isbox") == 1,
            chip = Math.Floor(reply.Number("chip")),
            bonus = (float)reply.Number("bonus"),
            bonusChip = reply.Number("bonusChip"),
            key = reply.Int("key"),
            ticket = reply.Int("ticket"),
            curKey = chest.curKey,
            type = chest.type,
            questOver = reply.Int("questOver"),
            collect = reply.Int("collect") == 1,
        };
        // The next task may be collected before the list comes anew.
        QuestMainData.QuestRewardInfoData = chest with { curKey = chest.curKey + got.key };
        _OnQuestCollectRewardDataEvent.Raise(got);
    }

    /// <summary>Of an answer that lacks anything the panel keeps what it has.</summary>
    bool Take(Dictionary<string, object?> reply)
    {
        if (!Array.TrueForAll(Needed, reply.ContainsKey))
            return false;
        QuestMainData = Read(reply);
        var (quest, chest) = (QuestMainData, QuestMainData.QuestRewardInfoData);
        var collects =
            Array.Exists(quest.QuestTaskList, static task => task.status == (int)QuestTask.eQuestTaskState.eCollect)
            || !quest.QuestHideTaskData.isLock && quest.QuestHideTaskData.status == (int)QuestTask.eQuestTaskState.eCollect;
        OnItem.Raise(
            new(
                quest.QuestTaskList.Length > 0,
                chest.type,
                quest.QuestBaseData.refreshTime,
                chest.status,
                collects,
                chest.needKey - chest.curKey
            )
        );
        return true;
    }

    QuestMainData Read(Dictionary<string, object?> reply)
    {
        var quest = new QuestBaseData(
            reply.Text("name"),
            reply.Whole("bonusTime"),
            reply.Whole("bonus"),
            reply.Whole("refreshTime"),
            reply.Text("questId"),
            reply.Text("identifyKey"),
            reply.Text("roundId")
        );
        var (hidden, chest) = (reply.Map("hideTask"), reply.Map("box"));
        return new()
        {
            QuestBaseData = quest,
            QuestTaskList =
            [
                .. reply
                    .Maps("normalTasks")
                    .Select(task => new QuestTaskList(
                        task.Text("taskId"),
                        NameOf(task),
                        task.Whole("status"),
                        task.Whole("value"),
                        task.Whole("threshold"),
                        task.Map("reward").Whole("chip")
                    )),
            ],
            QuestHideTaskData = new(
                hidden.Text("taskId"),
                NameOf(hidden),
                hidden.Whole("status"),
                hidden.Whole("value"),
                hidden.Whole("threshold"),
                hidden.Flag("isLock")
            ),
            QuestRewardInfoData = new(chest.Whole("needKey"), chest.Whole("curKey"), chest.Whole("status"), chest.Whole("type")),
        };

        string NameOf(Dictionary<string, object?>? task) => _paramater.getTaskName(quest.identifyKey, quest.roundId, task.Text("taskId"));
    }
}
