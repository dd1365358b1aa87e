/// <summary>The player's side of the window: who he is, and his greatest wins.</summary>
public sealed class AchievementLayoutMain : Component
{
    public readonly StringEvent OnName = new(),
        OnAvatar = new();
    public readonly IntEvent OnLevel = new(),
        OnExpMax = new(),
        OnExp = new(),
        OnHeart = new(),
        OnTotalAchievement = new();
    public readonly AchievementBestEvent OnTopScoreEvent = new(),
        OnTopJp1Event = new(),
        OnTopJp2Event = new(),
        OnTopJp3Event = new();

    /// <summary>Silent: the window has room for three jackpots.</summary>
    public readonly AchievementBestEvent OnTopJp4Event = new(),
        OnTopJp5Event = new();
    /// <summary>
    /// The first is for data that fills the window anew, the second for data that changes what is
    /// already there; both carry the whole record.
    /// </summary>
    public readonly AchievementMainEvent OnAchievementContentEvent = new(),
        OnUpdateAchievementEvent = new();

    public void Initialize(AchievementMain data)
    {
        // The player's own figures are told before the content event, so its listeners run when
        // the upper part is already up to date.
        SetLayoutData(data);
        OnAchievementContentEvent.Raise(data);
    }

    /// <summary>
    /// Differs from Initialize only in the event at its end, just as AchievementProxy tells first
    /// answers and updates by two events.
    /// </summary>
    public void UpdateAchievement(AchievementMain data)
    {
        SetLayoutData(data);
        OnUpdateAchievementEvent.Raise(data);
    }

    public void SetLayoutData(AchievementMain data)
    {
        var top = data.topData;
        OnName.Raise(top.nickName);
        OnAvatar.Raise(top.avatar);
        OnLevel.Raise(top.lv);
        OnExpMax.Raise(top.lvNextExp);
        OnExp.Raise(top.lvExp);
        OnTotalAchievement.Raise(top.totalAchievement);
        OnHeart.Raise(top.heartDiamond);
        // The names must match those in AchievementProxy's Bests, by which the records were made.
        // A name that isn't found is raised as null.
        OnTopScoreEvent.Raise(Best("topScore"));
        OnTopJp1Event.Raise(Best("topJp1"));
        OnTopJp2Event.Raise(Best("topJp2"));
        OnTopJp3Event.Raise(Best("topJp3"));

        // Null where no record bears the name, which includes records that were read as empty,
        // since their name is "".
        AchievementBestData? Best(string name) => data.ListBest.Find(best => best.name == name);
    }
}

/// <summary>One of his greatest wins.</summary>
public sealed class AchievementBest : Component
{
    public enum eBestState
    {
        eShow,
        eClose,
    }

    public readonly record struct BestStateEvent(eBestState Status, SceneEvent OnEvent);

    public AchievementParameter parameter = new();

    public BestStateEvent OnCurrentStatus = new(eBestState.eClose, new());

    public readonly BestStateEvent[] OnStateEvents = [new(eBestState.eShow, new()), new(eBestState.eClose, new())];

    public readonly SpriteEvent OnGameIcon = new();
    public readonly StringEvent OnInfo = new();
    public readonly LongEvent OnScore = new();

    /// <summary>Silent: <see cref="OnInfo"/> tells all three in one line.</summary>
    public readonly StringEvent OnGameName = new(),
        OnMacId = new(),
        OnRoomName = new();

    public eBestState BestState
    {
        get => OnCurrentStatus.Status;
        // Exchanges the state with its event and raises nothing by itself.
        set => OnCurrentStatus = Array.Find(OnStateEvents, state => state.Status == value);
    }

    public void Initialize(AchievementBestData? data)
    {
        // A missing win is treated as an empty record: its score of 0 leads to eClose below.
        data ??= new();
        // Only the top score brings a game's picture; for jackpots no icon is raised at all.
        if (data is { name: "topScore", gameId.Length: > 0 })
            OnGameIcon.Raise(parameter.Find(data.gameId));
        BestState = data.score == 0 ? eBestState.eClose : eBestState.eShow;
        OnScore.Raise(data.score);
        // Game types 0 and 4 name the room as well, 1 and 2 only the game and the machine, and
        // others give an empty line. The machine has at least two digits: 7 is written 07, while
        // 123 stays 123.
        OnInfo.Raise(
            LobbyTables.Platform.GetGameType(data.gameId) switch
            {
                0 or 4 => $"{GetGameMultilanguageName(data.gameId)}  ·  {GetGameMultilanguageRoom($"{data.roomId}")} {data.macId:00}",
                1 or 2 => $"{GetGameMultilanguageName(data.gameId)}  ·  {data.macId:00}",
                _ => "",
            }
        );
        // Raised after score and line, so both are set by the time the panel is shown or closed.
        OnCurrentStatus.OnEvent.Raise();
    }

    public static string GetGameMultilanguageName(string gameId) => RecordProxy.Instance.GetGameMultilanguageName(gameId);

    public static string GetGameMultilanguageRoom(string roomId) => RecordProxy.Instance.GetGameMultilanguageRoom(roomId);
}
