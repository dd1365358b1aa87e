/// <summary>Knows in every scene who the player's friends are, for all that treats friends better.</summary>
public sealed class FriendListDataManager : MonoSingleton<FriendListDataManager>
{
    public required RpcRequester RpcRequester { get; init; }

    public readonly FriendListMainEvent OnFriendListMainEvent = new();

    /// <summary>Silent: friends are made on their own page.</summary>
    public readonly SceneEvent OnFriendActionBackEvent = new();

    public FriendListMain FriendListMain { get; } = new();

    Ask List => field ??= new(RpcRequester, "/api/friend/list", "GET") { Refusing = Refusing.NotAtAll, IsRenewed = true };

    public void Initialize() => rpcGetFriendList();

    public void rpcGetFriendList() =>
        List.Send(answered: reply =>
        {
            FriendListMain.Read(reply);
            OnFriendListMainEvent.Raise(FriendListMain);
        });

    public bool CheckIsFreiend(string uid) => FriendListMain.Has(uid);
}

/// <summary>The list of friends as its page shows it, and how it grows.</summary>
public sealed class FriendListProxy : MonoSingleton<FriendListProxy>
{
    public delegate void RunEvent();

    static readonly Dictionary<string, string> Refused = new()
    {
        ["017.002"] = "07004",
        ["017.004"] = "a093",
        ["017.005"] = "a078",
        ["017.006"] = "a094",
        ["017.007"] = "a093",
        ["017.008"] = "a095",
    };

    public required RpcRequester RpcRequester { get; init; }

    public readonly FriendListMainEvent OnFriendListMainEvent = new();

    /// <summary>Somebody is a friend now.</summary>
    public readonly SceneEvent OnFriendActionBackEvent = new();

    /// <summary>The page has its list.</summary>
    public readonly BoolEvent OnUIShowEvent = new();

    /// <summary>A list is on its way, or has come or been refused.</summary>
    public BoolEvent OnWait => List.OnWait;

    public FriendListMain FriendListMain { get; } = new();

    Ask List => field ??= new(RpcRequester, "/api/friend/list", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    Ask AskFriend => field ??= new(RpcRequester, "/api/friend") { Refused = Refused, IsForEach = true };

    public void Initialize() => rpcGetFriendList(() => OnUIShowEvent.Raise(true));

    public void UploadList() => rpcGetFriendList(static () => { });

    public void rpcGetFriendList(RunEvent runEvent) =>
        List.Send(answered: reply =>
        {
            FriendListMain.Read(reply);
            OnFriendListMainEvent.Raise(FriendListMain);
            runEvent();
        });

    public void rpcFriendAction(FriendAddorRemoveData data) =>
        AskFriend.Send(new() { ["action"] = "add", [data.type == eAddFriendType.NickName ? "nickName" : "uid"] = data.value }, reply =>
        {
            OnFriendActionBackEvent.Raise();
            // In a long list he stands out of sight.
            WindowManager.Instance.PromptSuccess(reply.Text("message"));
        });
}

/// <summary>Says whom the player wants as a friend, by name or by uid.</summary>
public sealed class FriendListAddorRemove : Component
{
    readonly FriendAddorRemoveData _data = new();

    public readonly SceneEvent OnAddListInitEvent = new(),
        OnActionBackEvent = new();
    public readonly FriendAddorRemoveDataEvent OnFriendAddorRemoveDataEvent = new();

    /// <summary>He wants to see the other first.</summary>
    public readonly FriendAddorRemoveDataEvent OnLook = new();

    public void AddListInitialized()
    {
        SetAddFriendType_NickName(true);
        OnAddListInitEvent.Raise();
    }

    public void SetAddFriendType_NickName(bool check)
    {
        if (check)
            _data.type = eAddFriendType.NickName;
    }

    public void SetAddFriendType_ID(bool check)
    {
        if (check)
            _data.type = eAddFriendType.ID;
    }

    public void SetValue(string value) => _data.value = value;

    public void SendFriendAction(string action) => OnFriendAddorRemoveDataEvent.Raise(_data);

    public void Look() => OnLook.Raise(_data);

    public void ActionBack() => OnActionBackEvent.Raise();
}

/// <summary>One friend in the list.</summary>
public sealed class FriendListElement : Component
{
    public enum eFriendShowType
    {
        onlien,
        offline,
    }

    /// <summary>What a row looks like for friends in that state.</summary>
    public sealed record FriendShowTypeEvent(eFriendShowType Status)
    {
        public SceneEvent OnLayout { get; } = new();
    }

    /// <summary>What is nearer than this, in the unit of <see cref="CheckLastLoginTime"/>, is told exactly.</summary>
    const int Long = 4;

    const double Settling = 0.5;

    FriendShowTypeEvent? _showType;

    /// <summary>What is laid out anew with the row.</summary>
    public SceneObject[] updateRect { get; init; } = [];

    public VIPLevelParameter VIPLevelParameter { get; init; } = GameTables.VipLevels;

    public FriendShowTypeEvent[] _friendShowTypeEvents { get; init; } = [new(eFriendShowType.onlien), new(eFriendShowType.offline)];

    public readonly StringEvent OnNickName = new(),
        OnAvatar = new(),
        OnLevel = new(),
        OnRoom = new(),
        OnGame = new(),
        OnWinType = new();
    public readonly DoubleEvent OnWinScore = new();

    /// <summary>With the badge of his level. Whoever has none yet has no badge.</summary>
    public readonly SpriteEvent OnVip = new();

    /// <summary>With "lobby" or the id of the game that he plays.</summary>
    public readonly StringEvent OnStatus = new();

    /// <summary>With the seconds since then.</summary>
    public readonly IntEvent OnLastLogin = new();

    public readonly BoolEvent OnAwardEvent = new(),
        OnBlockedEvent = new(),
        OnOfflineOverEvent = new(),
        OnOfflineTimeEvent = new();

    /// <summary>With the uid.</summary>
    public readonly StringEvent OnOpenPlayerInfoEvent = new();

    /// <summary>The row is filled.</summary>
    public readonly SceneEvent OnForceUpdate = new();

    public FriendData FriendData { get; set; } = new();

    public eFriendShowType Status
    {
        get => _showType?.Status ?? eFriendShowType.onlien;
        set => _showType = Array.Find(_friendShowTypeEvents, look => look.Status == value);
    }

    public void Initialize(FriendData data)
    {
        FriendData = data;
        Status = data.status == FriendData.Offline ? eFriendShowType.offline : eFriendShowType.onlien;
        _showType?.OnLayout.Raise();
        if (Status == eFriendShowType.offline)
            OnLastLogin.Raise(UTC.GetPeriodTime(data.lastLogin));
        else
            OnStatus.Raise(data.status.Split('_')[0]);
        OnNickName.Raise(data.nickName);
        OnLevel.Raise($"{data.level}");
        OnAvatar.Raise(data.avatar);
        OnVip.Raise(VIPLevelParameter.GetVipLevel(data.vip).Icon);
        var hasWin = data.gameId.Length > 0;
        if (hasWin)
        {
            OnRoom.Raise(data.room);
            OnGame.Raise(data.gameId);
            OnWinType.Raise(NameOfWin(data));
            OnWinScore.Raise(data.winScore);
        }

        OnAwardEvent.Raise(hasWin);
        OnBlockedEvent.Raise(data.isBlocked);
        OnForceUpdate.Raise();
    }

    public void CheckLastLoginTime(int time)
    {
        OnOfflineOverEvent.Raise(time >= Long);
        OnOfflineTimeEvent.Raise(time < Long);
    }

    public void OpenPlayerInfo() => OnOpenPlayerInfoEvent.Raise(FriendData.uid);

    public void ResetLayout() => Array.ForEach(updateRect, static part => part.Arrange());

    /// <summary>Puts the row's parts in their places when a moment has passed.</summary>
    public IEnumerator<Wait> UpdateLayout() => Wait.Seconds(Settling).Then(ResetLayout);

    /// <summary>Gives its row back to the list.</summary>
    public void Despawn() => Owner.Parent!.Despawn();

    /// <summary>Some wins are named after the symbol that filled the window. A game may have words of its own for it.</summary>
    static string NameOfWin(FriendData data)
    {
        var texts = SystemProxy.Instance;
        if (data.winType.Split('_') is not [_, var symbol, ..])
            return Wording.Of(data.winType);
        return texts.GetAllPlateMultiLanguageData(KeyOf(data.gameId, symbol)) is { Length: > 0 } own
            ? own
            : texts.GetAllPlateMultiLanguageData(texts.GetSymbolName(symbol));
    }

    /// <summary>The text's key for a window full of one symbol at the machine at which the player sits; any other kind stays as it is.</summary>
    public static string SetWinType(string type) =>
        type.Contains("allPlate_", StringComparison.Ordinal)
            ? KeyOf(PlayerProxy.Instance._PlayerMachineInfo.GameId, type.Split('_')[1])
            : type;

    static string KeyOf(string gameId, string symbol) => $"game{gameId}_{SystemProxy.Instance.GetSymbolName(symbol)}";
}
