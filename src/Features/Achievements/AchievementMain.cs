/// <summary>All that a player has reached.</summary>
public sealed class AchievementMain
{
    public AchievementTopData topData = new();
    public List<AchievementBestData> ListBest = [];
    public List<AchievementObjectData> ListObject = [];

    /// <summary>They are the player's, not another's.</summary>
    public bool IsOwn { get; init; }

    public bool IsWaiting => ListObject.Exists(static group => group.listTask.Exists(static task => task.IsWaiting));
}

/// <summary>Whose medals they are, and how many of them he has.</summary>
public sealed class AchievementTopData
{
    public int totalAchievement,
        heartDiamond,
        lv,
        lvExp,
        lvNextExp;
    public string nickName = "",
        avatar = "";
}

/// <summary>A win that he has not bettered, and where it was.</summary>
public sealed class AchievementBestData
{
    public string bestType = "",
        name = "",
        gameId = "";
    public long score;
    public int roomId,
        macId;
}

/// <summary>Tasks that belong together: those of a game, or of the whole house.</summary>
public sealed class AchievementObjectData
{
    public const int OfGame = 2;

    public string title = "",
        iconId = "";
    public int type;
    public long topScore;
    public List<AchievementTaskData> listTask = [];
}

public sealed class AchievementTaskData
{
    public string taskId = "",
        title = "";
    public int isComplete,
        isCollect,
        reward,
        count,
        countMax;

    /// <summary>Its diamonds can be collected.</summary>
    public bool IsWaiting => isComplete == 1 && isCollect != 1;
}

public class AchievementMainEvent : SceneEvent<AchievementMain>;

public class AchievementBestEvent : SceneEvent<AchievementBestData?>;

public class AchievementObjectEvent : SceneEvent<AchievementObjectData>;

public class AchievementTaskEvent : SceneEvent<AchievementTaskData>;

public class AchievementTaskObjEvent : SceneEvent<AchievementTask>;

/// <summary>The picture of a game or a group. It is painted when it is first seen.</summary>
public readonly record struct AchievementParameterInformation(string GameId, Func<Sprite> Paint)
{
    public Sprite? AchiImage => Paint?.Invoke();
}

public sealed class AchievementParameter
{
    public AchievementParameterInformation[] AchievementParameterInformation =
    [
        .. GameFaces.All.Select(static face => new AchievementParameterInformation(face.GameId, () => HallLook.Emblem(face))),
        .. Zelk.Sheets.Medals.House.Select(static group => new AchievementParameterInformation(group.Emoji, () =>
            Look.Emoji(group.Emoji, 60)
        )),
    ];

    public Sprite? Find(string id) => Array.Find(AchievementParameterInformation, information => information.GameId == id).AchiImage;
}
