/// <summary>What a player still lacks before he may give gold away: true is missing.</summary>
public sealed class GiftQualifications
{
    public bool lv = true,
        frozen = true,
        tel = true,
        vip = true,
        tel24ok = true;
}

public class GiftQualificationsEvent : SceneEvent<GiftQualifications>;

public class GiftPlayerEvent : SceneEvent<GiftProxy.GiftPlayerData>;

public class GiftGoldEvent : SceneEvent<GiftProxy.GiftGoldData>;

/// <summary>Knows the gifts that the player sees, and whether he may give any.</summary>
public sealed class GiftProxy : MonoSingleton<GiftProxy>
{
    /// <summary>One gift as one of the two players sees it.</summary>
    public sealed class GiftMessageData
    {
        public enum LOGTYPE
        {
            eMessageLog,
            eGiftLog,
        }

        public int index,
            id,
            snsSecCount;
        public string nickname = "",
            uid = "",
            avatar = "",
            serial = "";

        /// <summary>"send" or "receive".</summary>
        public string type = "";

        /// <summary>"0" waits for the receiver, "1" and "2" for the sender, "3" has arrived, "4" and "5" came back.</summary>
        public string status = "";

        public double gold;

        /// <summary>The seconds until it comes back by itself.</summary>
        public long time;

        public long createDate;

        /// <summary>When a code was last sent for it; -1 for never.</summary>
        public long snsLastSendTime;

        public LOGTYPE logtype;

        /// <summary>The next step is the player's own.</summary>
        public bool IsAwaited => (type, status) is ("receive", "0") or ("send", "1" or "2");
    }

    /// <summary>How much the player has, and may give.</summary>
    /// <param name="grantMax">-1 for no limit.</param>
    /// <param name="needToReserve">For servers that want some gold to stay.</param>
    public sealed record GiftGoldData(
        int vip = 0,
        double quotaToday = 0,
        double currentAssets = 0,
        double frozenAssets = 0,
        int grantConsumed = 0,
        int grantMax = 0,
        int needToReserve = 0
    );

    public sealed record GiftUsedPlayer(string uid = "", string nickname = "", long time = 0);

    public sealed record GiftPlayerData(string uid = "", string nickname = "", string avatar = "", double credit = 0);

    public const int MessagePage = 1,
        LogPage = 2;

    sealed class Evening
    {
        public bool HasSeenGifts;
    }

    public int _giftLeastGold = 20_000,
        MESSAGE_SEND_CD_TIME = 180;

    /// <summary>The pages in their order, once they are there: the second shows gifts on their way, the third finished ones.</summary>
    public SceneObject?[] _GameObjPage = new SceneObject?[3];

    /// <summary>Windows in which a gift is being confirmed.</summary>
    public SceneObject[] _needStopUpdatePanel = [];

    public readonly SceneEvent _OnShowLayout = new(),
        _OnButtonClick = new(),
        _OnButtonClose = new(),
        _OnMessagePageUpdate = new(),
        _OnLogPageUpdate = new(),
        _OnCanResend = new();

    /// <summary>With the seconds until another code may be sent.</summary>
    public readonly IntEvent _OnSetWaitSec = new();

    public readonly GiftQualificationsEvent _OnGiftQualificationsEvent = new();

    public int GiftLeastGold => _giftLeastGold;

    /// <summary>Who has seen a gift this evening wants to know what becomes of it, also when he may not give yet.</summary>
    public static bool HasSeenGifts
    {
        get => PlayerMemory.Of<Evening>().HasSeenGifts;
        set => PlayerMemory.Of<Evening>().HasSeenGifts = value;
    }

    public List<GiftUsedPlayer> GiftUsedPlayerList { get; } = [];

    public List<GiftMessageData> GiftMessageDataList { get; } = [];

    public void ClearGiftUsedPlayer() => GiftUsedPlayerList.Clear();

    public void AddGiftUsedPlayer(GiftUsedPlayer data) => GiftUsedPlayerList.Add(data);

    public void ClearGiftMessageList() => GiftMessageDataList.Clear();

    public void AddGiftMessageData(GiftMessageData data) => GiftMessageDataList.Add(data);

    /// <summary>The first one from or to this player.</summary>
    public void RemoveGiftMessageData(string uid)
    {
        if (GiftMessageDataList.Find(gift => gift.uid == uid) is { } first)
            GiftMessageDataList.Remove(first);
    }

    /// <summary>For developers: a gift in each state that it can be in on its way, and finished ones.</summary>
    public void AddGiftMessageFakeData() => AddFakes(GiftMessageData.LOGTYPE.eMessageLog, "0", "1", "2");

    public void AddGiftLogeFakeData() => AddFakes(GiftMessageData.LOGTYPE.eGiftLog, "3", "4", "5");

    public void ButtonClickOpen() => _OnButtonClick.Raise();

    public void ButtonClickClose() => _OnButtonClose.Raise();

    /// <summary>Nothing of what a giver needs, if the player has it all.</summary>
    public static GiftQualifications? FindMissing()
    {
        var player = PlayerProxy.Instance;
        if (player.IsTrx)
            return null;
        var condition = player.TrxCondition;
        var missing = new GiftQualifications
        {
            frozen = condition.Flag("frozen"),
            tel = condition.Has("tel") && !condition.Flag("tel") && player.GetTelStatus != "verified",
            tel24ok = condition.Has("tel24") && !condition.Flag("tel24"),
            lv = condition.Has("lv") && player.Level < condition.Int("lv"),
            vip = condition.Has("vip") && player.Vip < condition.Int("vip"),
        };
        return missing is { lv: false, frozen: false, tel: false, vip: false, tel24ok: false } ? null : missing;
    }

    /// <summary>What is missing is told, too.</summary>
    public bool CheckSelfQualifications()
    {
        if (FindMissing() is not { } missing)
            return true;
        _OnGiftQualificationsEvent.Raise(missing);
        return false;
    }

    public bool CheckGiftQualifications()
    {
        if (!CheckSelfQualifications())
            return false;
        _OnShowLayout.Raise();
        return true;
    }

    /// <summary>True when another code may be sent now; if not, the wait is told.</summary>
    public bool UpdateLastSendTime(string id, long snsLastSendTime)
    {
        if (GiftMessageDataList.Find(gift => $"{gift.id}" == id) is { } sent)
            sent.snsLastSendTime = snsLastSendTime;
        var left = snsLastSendTime == -1 ? 0 : MESSAGE_SEND_CD_TIME - UTC.GetPeriodTime(snsLastSendTime);
        Debug.LogFormat("[LOG] cd time sec:{0}", left);
        if (left < 1)
            _OnCanResend.Raise();
        else
            _OnSetWaitSec.Raise(left);
        return left < 1;
    }

    public bool CheckPrepareSendGift() => Array.Exists(_needStopUpdatePanel, static panel => panel.Active);

    /// <summary>Something has become of a gift: whoever looks at it sees that at once, but for the one that he is just confirming.</summary>
    public void CheckPageOpen()
    {
        if (_GameObjPage[MessagePage] is { ActiveInTree: true })
        {
            if (!CheckPrepareSendGift())
                _OnMessagePageUpdate.Raise();
        }
        else if (_GameObjPage[LogPage] is { ActiveInTree: true })
            _OnLogPageUpdate.Raise();
    }

    void AddFakes(GiftMessageData.LOGTYPE kind, params string[] statuses)
    {
        ClearGiftMessageList();
        foreach (var type in (string[])["send", "receive"])
        foreach (var status in statuses)
        {
            var index = GiftMessageDataList.Count;
            AddGiftMessageData(
                new()
                {
                    index = index,
                    id = index + 1,
                    uid = $"{index + 1}",
                    nickname = $"Test {index + 1}",
                    type = type,
                    status = status,
                    gold = GiftLeastGold,
                    time = 3_600,
                    createDate = UTC.GetUtcTimeStamp(),
                    snsLastSendTime = -1,
                    logtype = kind,
                }
            );
        }
    }
}

/// <summary>Ticks off what a player has of all that he needs.</summary>
public sealed class GiftAlert : Component
{
    public readonly BoolEvent _OnShowAlert = new(),
        _OnVip = new(),
        _OnLevel = new(),
        _OnFrozen = new(),
        _OnTel = new(),
        _OnTel24hr = new();

    public void Initialize(GiftQualifications data)
    {
        _OnShowAlert.Raise(true);
        _OnVip.Raise(!data.vip);
        _OnLevel.Raise(!data.lv);
        _OnFrozen.Raise(!data.frozen);
        _OnTel.Raise(!data.tel);
        _OnTel24hr.Raise(!data.tel24ok);
    }
}
