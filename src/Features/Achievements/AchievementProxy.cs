/// <summary>Asks what a player has reached, and collects what it brings.</summary>
public sealed class AchievementProxy : MonoSingleton<AchievementProxy>
{
    /// <summary>
    /// Both the keys within the answer's "bestValue" and the names by which AchievementLayoutMain
    /// looks the records up. A name changed on one side only leaves its panel closed.
    /// </summary>
    static readonly string[] Bests = ["topScore", "topJp1", "topJp2", "topJp3"];

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>Medals are to be shown, once they are there.</summary>
    public readonly SceneEvent OnAsk = new();

    public readonly SceneEvent OnCloseEvent = new();
    public readonly AchievementMainEvent OnAchievementMainEvent = new(),
        OnUpdateAchievementEvent = new();

    /// <summary>With the id of a task whose reward has come.</summary>
    public readonly StringEvent OnTaskEvent = new();

    /// <summary>
    /// The last answer as it was read. Collect raises it again when a reward could not be fetched.
    /// </summary>
    public AchievementMain AchievementMain { get; set; } = new();

    /// <summary>
    /// Made at first use, because RpcRequester is only set by the initializer, after field
    /// initializers have run.
    /// </summary>
    Ask Reward => field ??= new(RpcRequester, "/api/achievement/collectReward") { IsForEach = true };

    Ask Detail => field ??= new(RpcRequester, "/api/achievement/getDetail", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    public void InitializeSelf() => InitializeOther(PlayerProxy.Instance.Id);

    public void InitializeOther(string uid)
    {
        // Raised before the request goes out; the medals follow later through
        // OnAchievementMainEvent.
        OnAsk.Raise();
        rpcGetAchievementList(uid, isUpdate: false);
    }

    public void rpcGetAchievementList(string uid, bool isUpdate) => Detail.Send(new() { ["uid"] = uid }, reply =>
        {
            // Stored before the event is raised, so listeners that read the property get the new
            // record. isUpdate decides whether the window is filled afresh or brought up to date.
            AchievementMain = Read(reply);
            (isUpdate ? OnUpdateAchievementEvent : OnAchievementMainEvent).Raise(AchievementMain);
        });

    /// <summary>
    /// For callers that know only the id: after the server's yes the trackers are told, then
    /// OnTaskEvent, from whose id the rows can be found.
    /// </summary>
    public void rpcGetReward(string taskId) => Collect(taskId, () =>
        {
            // The trackers are optional, so each is asked for before its Instance is touched.
            if (AppsFlyerProxy.IsExist())
                AppsFlyerProxy.Instance.AppFlyerEvent(
                    "af_unlocked_achievement",
                    "af_vip_level",
                    PlayerProxy.Instance.Vip,
                    "af_achievement_id",
                    taskId
                );
            if (FacebookProxy.IsExist())
                FacebookProxy.Instance.FBEvent("fb_unlocked_achievement", 0, "fb_achievement_id", taskId);
            OnTaskEvent.Raise(taskId);
        });

    /// <summary>
    /// For callers that hold the component: its effect runs directly, with neither the trackers nor
    /// OnTaskEvent involved.
    /// </summary>
    public void rpcGetReward(AchievementTask task) => Collect(task.AchievementTaskData.taskId, task.GetRewardEffect);

    /// <summary>An empty record where there is none of that name.</summary>
    public static AchievementBestData GetTopJp(Dictionary<string, object?>? dicBestValue, string key) =>
        dicBestValue.Map(key) is not { } best
            ? new()
            : new()
            {
                name = key,
                score = best.Long("score"),
                gameId = best.Text("gameId"),
                roomId = best.Whole("roomId"),
                macId = best.Whole("macId"),
            };

    public void Close() => OnCloseEvent.Raise();

    /// <summary>The row already stands as collected. Without an answer it doesn't, unless the server says so.</summary>
    void Collect(string taskId, Action collected) =>
        Reward.Send(
            new() { ["taskId"] = taskId },
            _ => collected(),
            failed: () =>
            {
                // First the known record is shown again at once, which takes back the row's look;
                // then the server is asked for the true state. Both go out as updates, not as a
                // first filling. The id is the player's own, since other players' tasks are never
                // read as waiting.
                OnUpdateAchievementEvent.Raise(AchievementMain);
                rpcGetAchievementList(PlayerProxy.Instance.Id, isUpdate: true);
            }
        );

    static AchievementMain Read(Dictionary<string, object?> reply)
    {
        // An answer without "data" gives an empty record with IsOwn false, not null, so listeners
        // need no check.
        if (reply.Map("data") is not { } data)
            return new();
        // Anything but "self" counts as another player. Each of his tasks then gets isCollect 1,
        // so IsWaiting is false throughout: a finished one shows as eCollect, an unfinished one as
        // eUndone. ListBest has one entry for each name in Bests, with an empty record where the
        // answer has none.
        var isOwn = reply.Text("owner") == "self";
        return new()
        {
            IsOwn = isOwn,
            topData = new()
            {
                totalAchievement = data.Whole("totalAchievement"),
                avatar = data.Text("avatar"),
                nickName = data.Text("nickname"),
                lv = data.Whole("lv"),
                lvExp = data.Whole("lvExp"),
                lvNextExp = data.Whole("lvNextExp"),
            },
            ListBest = [.. Bests.Select(name => GetTopJp(data.Map("bestValue"), name))],
            ListObject =
            [
                .. data.Maps("achievement")
                    .Select(group => new AchievementObjectData
                    {
                        title = group.Text("title"),
                        type = group.Int("type"),
                        iconId = group.Text("iconId"),
                        topScore = group.Long("topScore"),
                        listTask =
                        [
                            .. group
                                .Maps("tasks")
                                .Select(task => new AchievementTaskData
                                {
                                    // What another player has reached is not there for the taking.
                                    taskId = task.Text("taskId"),
                                    title = task.Text("title"),
                                    isComplete = task.Int("isComplete"),
                                    isCollect = isOwn ? task.Int("isCollect") : 1,
                                    reward = task.Whole("reward"),
                                    count = task.Whole("count"),
                                    countMax = task.Whole("countMax"),
                                }),
                        ],
                    }),
            ],
        };
    }
}
