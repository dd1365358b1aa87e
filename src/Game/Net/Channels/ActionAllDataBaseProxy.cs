/// <summary>One line for the running notices.</summary>
public sealed class MarqueeData
{
    public string type = "";
    public int room = 1;
    public int priority;

    /// <summary>In the language that the player reads when it is shown.</summary>
    public Func<string> Words { get; set; } = static () => "";

    public string message
    {
        get => Words();
        set => Words = () => value;
    }

    public string id = "";
    public string avatar = "";
    public string nickname = "";
    public long timeStamp;
}

/// <summary>A machine room in which the good hour has begun.</summary>
public sealed class HeartTimeData
{
    public string gameId = "";
    public string roomId = "";
}

public class MarqueeDataEvent : SceneEvent<MarqueeData>;

public class HeartTimeDataEvent : SceneEvent<HeartTimeData>;

/// <summary>What the server tells everyone, and what it tells this player alone.</summary>
public sealed class ActionAllDataBaseProxy : MonoSingleton<ActionAllDataBaseProxy>
{
    public readonly MarqueeDataEvent OnMarqueeDataEvent = new(),
        OnMarqueeDataSelfEvent = new();
    public readonly HeartTimeDataEvent OnHeartTimeDataEvent = new();
    public readonly DictionaryEvent OnBuyInfo = new();

    /// <summary>How a payment at a counter elsewhere has ended, in that service's own words.</summary>
    public readonly StringEvent OnPayResult = new();

    /// <summary>An older server tells the player of something that may have changed what he has.</summary>
    public readonly StringEvent OnMoneyNamed = new();

    /// <summary>A play has brought experience, and perhaps a level.</summary>
    public readonly DictionaryEvent OnExperience = new();

    /// <summary>A round is over that the player has left before.</summary>
    public readonly DictionaryEvent OnTablePaid = new();

    /// <summary>Little Mary comes or goes: with the seconds that she stays, or -1.</summary>
    public readonly IntEvent OnLittleMary = new();

    /// <summary>With the name of a task that is done by now.</summary>
    public readonly StringEvent OnQuestDone = new();

    /// <summary>Somebody has won a jackpot.</summary>
    public readonly DictionaryEvent OnJackpotWon = new();

    public readonly SceneEvent OnBoxNoticeEvent = new(),
        OnEntityNoticeEvent = new(),
        OnGiftNoticeEvent = new(),
        OnGiftProgressStatusChangeEvent = new();

    /// <summary>Something has been given to the player, or is on its way to him, wherever he is.</summary>
    public readonly SceneEvent OnGiftReceived = new();

    public readonly SceneEvent OnNewPrivateMessageEvent = new(),
        OnNewGMMessageEvent = new(),
        OnGMOnlineEvent = new(),
        OnActivityListEvent = new();

    /// <summary>Another player has made this one his friend, or is none any more.</summary>
    public readonly SceneEvent OnFriendsChanged = new();

    public readonly SceneEvent OnAchievementEvent = new(),
        OnMaintainEvent = new(),
        OnMonopolyEvent = new(),
        OnMonopolyLogEvent = new();
    public readonly SceneEvent OnCollectionBookEvent = new(),
        OnBagNoticeEvent = new();
    public readonly SceneEvent OnThemeTaskEvent = new(),
        OnThemeListEvent = new(),
        OnSiegeTaskEvent = new(),
        OnScrabbleTaskEvent = new();

    /// <summary>Whose letters the player does not want to hear of, by uid.</summary>
    public Func<string, bool> IsBlocked { get; set; } = static _ => false;

    /// <summary>Another player took the seat that was kept for this one.</summary>
    public readonly SceneEvent CloseMachineReserved = new();

    readonly Dictionary<string, SceneEvent> _plain;
    string actionAllTopicId = "",
        actionPlayerTopicId = "";

    public ActionAllDataBaseProxy() =>
        _plain = new()
        {
            ["newBox"] = OnBoxNoticeEvent,
            ["gmonline"] = OnGMOnlineEvent,
            ["syncActivityList"] = OnActivityListEvent,
            ["giftSent"] = OnGiftProgressStatusChangeEvent,
            ["giftAccept"] = OnGiftProgressStatusChangeEvent,
            ["giftCancel"] = OnGiftProgressStatusChangeEvent,
            ["friendList"] = OnFriendsChanged,
            ["newBag"] = OnBagNoticeEvent,
            ["newEntity"] = OnEntityNoticeEvent,
            ["newAchievement"] = OnAchievementEvent,
            ["collectionBook"] = OnCollectionBookEvent,
            ["monopoly"] = OnMonopolyEvent,
            ["monopolyLog"] = OnMonopolyLogEvent,
            ["slotMacEntryByOther"] = CloseMachineReserved,
            ["themeTask"] = OnThemeTaskEvent,
            ["themeList"] = OnThemeListEvent,
            ["siegeTask"] = OnSiegeTaskEvent,
            ["scrabbleTask"] = OnScrabbleTaskEvent,
        };

    /// <summary>Set once the topics have been joined.</summary>
    public DatabaseReference? DatabaseReference { get; private set; }

    public void Initialize(DatabaseReference database)
    {
        if (DatabaseReference is not null)
        {
            Debug.Log("What is told to all players is heard already");
            return;
        }

        DatabaseReference = database;
        SocketDataBaseProxy.Join(actionAllTopicId = PlayerProxy.Instance.ActionAll, ForAll);
        SocketDataBaseProxy.Join(actionPlayerTopicId = PlayerProxy.Instance.ActionPlayer, ForPlayer);
    }

    /// <summary>For developers: as if a task of the week had changed.</summary>
    public void TesTthemeTask() => OnThemeTaskEvent.Raise();

    protected override void Destroyed()
    {
        DatabaseReference = null;
        SocketDataBaseProxy.Leave(actionPlayerTopicId);
        SocketDataBaseProxy.Leave(actionAllTopicId);
        base.Destroyed();
    }

    void ForAll(string frame)
    {
        if (!SocketIO.AnalyticsResult(frame, out _, out var push))
            return;
        var data = push.Map("data");
        switch (push.Text("type"))
        {
            case "marquee" when data is not null:
                ShowMarquee(data);
                break;
            case "heartTime" when data is not null:
                OnHeartTimeDataEvent.Raise(new HeartTimeData { gameId = data.Text("gameId"), roomId = data.Text("room") });
                break;
            case "jackpot" when data is not null:
                OnJackpotWon.Raise(data);
                break;
            case "kickPlayer":
                Kick(InLanguage(data.Map("info")));
                break;
            case var type and ("newBox" or "gmonline" or "syncActivityList"):
                _plain[type].Raise();
                break;
            case var type:
                Debug.LogFormat("All players are told of '{0}', and nothing follows", type);
                break;
        }
    }

    void ForPlayer(string frame)
    {
        if (!SocketIO.AnalyticsResult(frame, out _, out var push))
            return;
        var data = push.Map("data");
        var action = push.Text("action");
        if (!PlayerProxy.IsPurseCounted && action is not ("purse" or "marquee" or "kickPlayer" or "privateMessage"))
            OnMoneyNamed.Raise(action);
        switch (action)
        {
            case "marquee" when data is not null:
                var notice = Read(data);
                notice.timeStamp = push.Long("time");
                OnMarqueeDataSelfEvent.Raise(notice);
                break;
            case "kickPlayer":
                Kick(data.Text("info"));
                break;
            case "giftReceived":
                OnGiftReceived.Raise();
                if (Singles.Find<IGameInPlay>() is not null && !SceneCheck.CheckIsSlotSpinningState(true))
                    OnGiftNoticeEvent.Raise();
                break;
            case "buyInfo" when data is not null:
                OnBuyInfo.Raise(data);
                break;
            case "payResult" when data is not null:
                OnPayResult.Raise(data.Text("result"));
                break;
            case "purse" when data is not null:
                PlayerProxy.Instance.TakePurse(data);
                break;
            case "experience" when data is not null:
                OnExperience.Raise(data);
                break;
            case "tablePaid" when data is not null:
                OnTablePaid.Raise(data);
                break;
            case "littleMary" when data is not null:
                OnLittleMary.Raise(data.Int("littleMaryCd"));
                break;
            case "questDone":
                OnQuestDone.Raise(data.Text("title"));
                break;
            case "privateMessage" when data is not null && data.Text("regType") == "GM":
                OnNewGMMessageEvent.Raise();
                break;
            case "privateMessage" when data is not null:
                if (!IsBlocked(data.Text("uid")))
                    OnNewPrivateMessageEvent.Raise();
                break;
            default:
                if (action is not ("gmonline" or "syncActivityList") && _plain.TryGetValue(action, out var told))
                    told.Raise();
                else
                    Debug.LogFormat("The player is told of '{0}', and nothing follows", action);
                break;
        }
    }

    void ShowMarquee(Dictionary<string, object?> data)
    {
        var notice = Read(data);
        notice.timeStamp = UTC.GetUtcTimeStamp();
        if (data.ContainsKey("room"))
            notice.room = data.Int("room");
        if (data.Map("playerInfo") is { } player)
            (notice.id, notice.avatar, notice.nickname) = (player.Text("uid"), player.Text("avatar"), player.Text("nickname"));
        (notice.id.Length > 0 && notice.id == PlayerProxy.Instance.Id ? OnMarqueeDataSelfEvent : OnMarqueeDataEvent).Raise(notice);
    }

    static MarqueeData Read(Dictionary<string, object?> data)
    {
        var texts = data.Map("message");
        return new()
        {
            Words = () => InLanguage(texts),
            priority = data.Int("priority", 0),
            type = data.Text("type"),
        };
    }

    /// <summary>Notices come in up to three languages; Traditional Chinese stands in for a missing one.</summary>
    static string InLanguage(Dictionary<string, object?>? texts)
    {
        var code = SystemProxy.Instance.LanguageCode;
        if (texts.Text(code) is { Length: > 0 } own)
            return own;
        return code == "es" ? "" : texts.Text("tw");
    }

    /// <summary>Nobody is sent out without a word, in whatever language.</summary>
    void Kick(string text) => WindowManager.Instance.Alert(text.Length > 0 ? text : Wording.Of("a039"), () =>
        {
            Singles.Find<IGuide>()!.Analysis("/");
            OnMaintainEvent.Raise();
        });
}
