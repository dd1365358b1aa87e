public enum eNotificationAchievementType
{
    eNotificationAchievementTypeAllRoll,
    eNotificationAchievementTypeMultiple,
    eNotificationAchievementType5Scatter,
    eNotificationAchievementTypeNone,
}

/// <summary>One notice that waits to be shown.</summary>
public sealed record NotificationInfo
{
    /// <summary>The kind; it chooses the template.</summary>
    public int class1;

    public string title = "";
    public string content = "";
    public string icon = "";
    public string chip = "";
    public string ticket = "";
    public int luckTime;
    public int achiClass1;
    public int refVal;
    public string gameid = "";

    /// <summary>How many times the bet was won, and in which way.</summary>
    public string wintimes = "",
        wintype = "";

    public Sprite? sprite;

    /// <summary>"JP4" for the smaller of the two great jackpots.</summary>
    public string jpType = "";

    /// <summary>Whom it is about.</summary>
    public string uid = "";

    /// <summary>A big win, which has a banner of its own.</summary>
    public MarqueeData? Win;
}

public readonly record struct NotificationHonorInfo(string gameid, int class1, int refAchi);

public class NotificationHonorInfoEvent : SceneEvent<NotificationHonorInfo>;

/// <summary>News of pools, as toasts that can be shown at once.</summary>
public class NotificationEvent : SceneEvent<NotificationInfo[]>;
