/// <summary>
/// Shows notices one at a time, and none behind a window or what is said in passing. Those about the player wait until the
/// running spin has been shown.
/// </summary>
public sealed class NotificationProxy : MonoSingleton<NotificationProxy>, IFrame
{
    /// <summary>The kind of a notice that only says something.</summary>
    public const int News = 1;

    public const int LevelUp = 4,
        Jackpot = 5,
        Gift = 8,
        GreatWin = 9;

    public const int QuestCompleted = 10,
        QuestUnlocked = 11,
        GameUnlock = 13;

    /// <summary>Seconds that it takes to read one.</summary>
    const double Reading = 1.5;

    /// <summary>What the player is still to be shown, over the change of scenes.</summary>
    sealed class Waiting
    {
        public readonly Queue<NotificationInfo> _NotificationDatas = new();

        /// <summary>The one that is told at once, before all others.</summary>
        public NotificationInfo? First;

        /// <summary>The next one: it waits only until it may be shown.</summary>
        public NotificationInfo? notificationInfo;
    }

    public AchievementSpriteParameter? _Parameter;
    public readonly IntEvent _ShowNotification = new();

    SceneObject? _Obj;
    NotificationInfo? _shown;
    double _since,
        _quietUntil;

    static Waiting Notices => PlayerMemory.Of<Waiting>();

    public bool IsInit { get; private set; }

    /// <summary>No notice is on the screen.</summary>
    public bool _enabled => !_Obj.Exists() || !_Obj.Active;

    /// <summary>Where notices stand.</summary>
    public SceneObject Rect => Owner;

    public void Initialize() => IsInit = true;

    protected override void Created()
    {
        base.Created();
        World.Notices.Resumed.Add(Return);
    }

    protected override void Destroyed()
    {
        World.Notices.Resumed.Remove(Return);
        KeepUnread();
        base.Destroyed();
    }

    public void Enqueue(NotificationInfo info) => Notices._NotificationDatas.Enqueue(info);

    public void Enqueue(NotificationInfo[] infos)
    {
        foreach (var info in infos)
            Enqueue(info);
    }

    /// <summary>Takes over how far the player is by now, and tells of a new level with what it has brought.</summary>
    /// <param name="data">As the server pushes it.</param>
    public void TellLevel(Dictionary<string, object?> data)
    {
        var (player, level, reward) = (PlayerProxy.Instance, data.Int("lv"), data.Map("lvUpgrade"));
        var isNew = reward is not null || (level > player.Level && player.Level > 0);
        (player.maxExp, player.Level, player.Exp) = (data.Int("lvNextExp"), level, data.Int("lvExp"));
        if (!isNew)
            return;
        var (chips, diamonds) = (reward.Amount("chip"), reward.Whole("diamond"));
        Enqueue(
            new NotificationInfo
            {
                class1 = LevelUp,
                chip = $"{chips:N0}",
                ticket = $"{diamonds}",
                content = $"LV {level}{(chips > 0 ? $"   🪙 +{chips:N0}" : "")}{(diamonds > 0 ? $"   💎 +{diamonds}" : "")}",
            }
        );
    }

    /// <summary>Of such notices only the last counts: it takes the place of the one on the screen, or that waits.</summary>
    public void Replace(NotificationInfo info)
    {
        if (Notices.notificationInfo?.class1 == info.class1)
            Notices.notificationInfo = null;
        Notices.First = info;
        if (!_enabled && _shown?.class1 == info.class1)
            _Obj!.Despawn();
    }

    public NotificationInfo? Dequeue()
    {
        if (Notices.First is not { } first)
            return Notices._NotificationDatas.TryDequeue(out var info) ? info : null;
        Notices.First = null;
        return first;
    }

    /// <summary>For so long nothing covers what is seen, such as a win of which a picture is taken. 0 ends it.</summary>
    public void KeepQuiet(double seconds) => _quietUntil = Clock.Now + seconds;

    public bool CheckKeepShow()
    {
        if (Clock.Now < _quietUntil)
            return true;
        if (Notices.notificationInfo is not { } info)
            return true;
        var isQuest = info.class1 is QuestCompleted or QuestUnlocked;
        return (isQuest || IsOwn(info)) && Singles.Find<IGameInPlay>() is { HasUnresolvedSpin: true };
    }

    public void EachFrame()
    {
        if (World.Notices.IsAway || WindowManager.Instance is { IsAsking: true } or { IsPrompting: true })
        {
            if (!_enabled && KeepUnread())
                _Obj!.Despawn();
            return;
        }

        if (!IsInit || !_enabled)
            return;
        Notices.notificationInfo ??= Dequeue();
        if (Notices.notificationInfo is not { } info || CheckKeepShow())
            return;
        Notices.notificationInfo = null;
        if (TemplateOf(info) is not { } template || !WindowPool.Instance.Has(template))
            return;
        (_shown, _since) = (info, Clock.Real);
        _Obj = WindowPool.Instance.GetGameObject(template, Rect, Rect);
        _Obj.Get<NotificationCtrl>()!.Initialize(info);
        _ShowNotification.Raise(info.class1);
    }

    /// <summary>What concerns the player has waited for him, each thing once; all that others have won meanwhile would take too long.</summary>
    void Return()
    {
        NotificationInfo[] own = [.. Notices._NotificationDatas.Where(static info => info.uid.Length == 0 || IsOwn(info)).Distinct()];
        Notices._NotificationDatas.Clear();
        Enqueue(own);
    }

    static bool IsOwn(NotificationInfo info) => info.uid.Length > 0 && PlayerProxy.IsExist() && info.uid == PlayerProxy.Instance.Id;

    /// <summary>What was covered, or went with its scene, before anybody could read it comes again.</summary>
    bool KeepUnread()
    {
        if (_shown is null || Clock.Real - _since >= Reading)
            return false;
        Enqueue(_shown);
        _shown = null;
        return true;
    }

    static string? TemplateOf(NotificationInfo info) =>
        info.class1 switch
        {
            News => "Attemtion",
            2 => "SpecialOffer",
            3 => "HonorGet",
            LevelUp => info.ticket == "0" ? "LevelUPChip" : "LevelUP",
            Jackpot => info.jpType == "JP4" ? "JackPotx4" : "JackPotx5",
            6 => "LuckTime",
            Gift => "Gifts",
            GreatWin => "GreatWinNotice",
            QuestCompleted => "Quest_Notice_Completed",
            QuestUnlocked => "Quest_Notice_Unlock",
            GameUnlock => "GameUnlock",
            14 => "LuckyTimeUnlock",
            _ => null,
        };
}
