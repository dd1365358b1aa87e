using SkiaSharp;

public sealed class PushIDList
{
    public List<int> IDList = [];
}

public enum PushIDType
{
    GetFreeCoin,
    GetLuckyCoin,
    LeaveTooLong,
    None,
}

/// <summary>The texts of each kind of reminder.</summary>
public sealed class PushMessageParameter
{
    public readonly record struct KeyPair(string id, PushIDType type, string[] value);

    public KeyPair[] MessageTable { get; set; } = [];

    public string GetRandomKey(string id) => Of(id).value is { Length: > 0 } keys ? World.Current.Chance.Pick(keys) : "";

    public string GetKey(string id, int index) => Of(id).value is { } keys && index >= 0 && index < keys.Length ? keys[index] : "";

    public PushIDType GetType(string id) => Of(id) is { value: not null } pair ? pair.type : PushIDType.None;

    KeyPair Of(string id) => id.Length == 0 ? default : Array.Find(MessageTable, pair => pair.id == id);
}

/// <summary>How a device with notices shows those of the game.</summary>
public sealed record NoticeLook(string Title, SKColor Color, string LargeIcon, string Channel)
{
    public bool Sounds { get; init; } = true;

    public bool Vibrates { get; init; } = true;

    public bool Lights { get; init; } = true;
}

/// <summary>Shows a notice after a time, whether the game runs then or not.</summary>
public interface INoticeService
{
    /// <summary>Tells the id under which the notice was taken in, which may be another than the wanted one.</summary>
    int Send(int id, TimeSpan delay, string message, NoticeLook look);

    void Cancel(int id);

    /// <summary>The last one that has fallen due where the player could not see it; empty without one.</summary>
    string Missed { get; }
}

/// <summary>A desktop shows no notices of a program that is not running. They wait until the player is back.</summary>
public sealed class LateNotices : INoticeService
{
    sealed class Notice
    {
        public int id;
        public long due;
        public string message = "";
    }

    const string Key = "LateNotices";

    static Notice[] Waiting
    {
        get => PlayerPrefsUtility.LoadArrayData<Notice>(Key) ?? [];
        set => PlayerPrefsUtility.SaveArrayData(value, Key);
    }

    public string Missed =>
        Waiting.Where(static notice => notice.due <= UTC.GetUtcTimeStamp()).MaxBy(static notice => notice.due)?.message ?? "";

    public int Send(int id, TimeSpan delay, string message, NoticeLook look)
    {
        Waiting =
        [
            .. Waiting,
            new()
            {
                id = id,
                due = UTC.GetUtcTimeStamp() + (long)delay.TotalSeconds,
                message = message,
            },
        ];
        return id;
    }

    public void Cancel(int id) => Waiting = [.. Waiting.Where(notice => notice.id != id)];
}

/// <summary>Reminds the player of the game.</summary>
public sealed class LocalPushProxy : RecordKeeper<LocalPushProxy>
{
    static readonly NoticeLook Look = new("QUARVEL SLOTS", new SKColor(255, 68, 68), "notify_icon_big", "default");

    public PushMessageParameter parameter = new()
    {
        MessageTable =
        [
            new("Leave1day", PushIDType.LeaveTooLong, ["push01"]),
            new("Leave3day", PushIDType.LeaveTooLong, ["push02"]),
            new("Leave7day", PushIDType.LeaveTooLong, ["push03"]),
            new("3hrGetFree", PushIDType.GetFreeCoin, ["push04"]),
            new("LuckyCoinNotice", PushIDType.GetLuckyCoin, ["push05"]),
        ],
    };

    /// <summary>With what the player would have read meanwhile.</summary>
    public readonly StringEvent OnMissed = new();

    public int NotificationId;

    /// <summary>The reminders that are on their way.</summary>
    public readonly PushIDList IdList = new();

    /// <summary>A build for a device with notices puts its service here before its first scene.</summary>
    public static INoticeService Service { get; set; } = new LateNotices();

    /// <summary>Who is back needs no reminder.</summary>
    protected override void Started() => CancelPush();

    public void Push(string kind, int time)
    {
        if (
            time < 1
            || (PlayerProxy.IsExist() && PlayerProxy.Instance.isPush == 0)
            || parameter.GetRandomKey(kind) is not { Length: > 0 } key
        )
            return;
        NotificationId = Service.Send(NotificationId, TimeSpan.FromSeconds(time), Wording.Of(key), Look);
        IdList.IDList.Add(NotificationId++);
        _SaveData();
    }

    public void CancelPush()
    {
        if (Service.Missed is { Length: > 0 } message)
            OnMissed.Raise(message);
        for (var i = IdList.IDList.Count - 1; i >= 0; i--)
            Service.Cancel(IdList.IDList[i]);
        IdList.IDList.Clear();
    }

    public override void ForgetAll() => CancelPush();

    public override void _LoadData() => PlayerPrefsUtility.LoadDataOverwrite(IdList);

    public override void _SaveData() => PlayerPrefsUtility.SaveData(IdList);
}
