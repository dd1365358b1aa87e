public enum eNotificationAchievementType
{
    eNotificationAchievementTypeAllRoll,
    eNotificationAchievementTypeMultiple,
    eNotificationAchievementType5Scatter,
    eNotificationAchievementTypeNone,
}

/// <summary>One notice that waits to be shown.</summary>
public sealed class NotificationInfo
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
    public string wintimes = "";
    public Sprite? sprite;

    /// <summary>Whom it is about.</summary>
    public string uid = "";

    public string wintype = "";
    public string jpType = "";
}

public readonly record struct NotificationHonorInfo(string gameid, int class1, int refAchi);

public class NotificationHonorInfoEvent : SceneEvent<NotificationHonorInfo>;
