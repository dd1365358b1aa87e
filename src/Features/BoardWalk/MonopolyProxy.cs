/// <summary>The walk along the shore: asks, and keeps what the server has told. A reply is read whole before anything of it counts.</summary>
public sealed class MonopolyProxy : CallAPISingletion<MonopolyProxy>
{
    public record struct DiceSetting(int Dice, int DiceControl);

    public record struct CurrentData(
        string Status,
        string CurrentSite,
        string Direction,
        int Token,
        DiceSetting DiceSetting,
        int QuestPoint,
        int PropsFreezeRemaining
    );

    public record struct Friend(string Uid, string Nickname, string Avatar);

    public record struct Site(
        string Id,
        string Title,
        string Type,
        string Owner,
        int CanChangeMap,
        int Price,
        int Tolls,
        string iconId,
        int CanBuy,
        Friend[] FriendList
    );

    public record struct SelectMap(
        string Id,
        string Title,
        int TotalPlayers,
        string[] SortList,
        string MapType,
        int[] PriceList,
        bool Disable
    );

    public sealed class MapDetail
    {
        public string ActivityTime = "",
            Status = "",
            Group = "",
            MonopolyId = "",
            MapId = "",
            MapType = "",
            GroupDescription = "";
        public double ExpiredTime;
        public SelectMap[] SelectMap = [];
        public Site[] SiteList = [];
        public CurrentData CurrentData;
        public Settlement Settlement = new([], "");
    }

    /// <summary>Who had most stars when the last walk was over, and the player himself.</summary>
    public sealed record Settlement(SettlementData[] SettlementData, string SettlementDescription);

    public record struct SettlementData(string Group, string Title, string NickName, string Uid, string Avatar, int Value, int Rank);

    public record struct SeatDetail(
        string Site,
        string IconId,
        string Type,
        string Owner,
        int Remaining,
        int ChangeMapPrice,
        int Price,
        int Tolls,
        int CanBuy,
        string Descriptions
    );

    public record struct Collection(string ThemeId, string GroupId, string CollectionId, string GroupName);

    /// <param name="TreasureName">Of a chest that has come by mail; empty for none.</param>
    /// <param name="Entity">A souvenir.</param>
    public record struct Reward(
        double Chip,
        double Gold,
        float Diamond,
        string TreasureName,
        string Entity,
        string Props,
        Collection Collection,
        int Token
    );

    public record struct TollPlayerData(string Uid, string Avatar, string Nickname);

    /// <summary>What came of a roll.</summary>
    public record struct Go(
        double OwnTime,
        int Distance,
        int OriDistance,
        Reward Reward,
        string PlayerStatus,
        int Tolls,
        TollPlayerData TollPlayerData,
        bool myLand,
        bool bankruptcySellLand
    );

    /// <param name="Lift">"up" or "down" since yesterday.</param>
    public record struct Leaderboard(int Rank, string Lift, string Nickname, int Token, string Uid, string Avatar);

    public record struct LeaderboardPlayer(int Rank, int Token);

    public record struct Group(
        string Title,
        string GroupId,
        int[] GalleryGet,
        int[] GalleryNew,
        int Chip,
        int Diamond,
        bool Collected,
        bool Received,
        int itemCount
    );

    /// <summary>What the last card has done.</summary>
    public record struct ChanceFate(
        bool BankruptcySellLand,
        bool Bankruptcy,
        int SiteCount,
        int RewardToken,
        int SellCount,
        int SellToken,
        string Props,
        int Token,
        string Nickname
    );

    const string Root = "/api/monopoly/";

    static readonly string[] Paths =
    [
        "mapDetail",
        "selectMap",
        "seatDetail",
        "playerLog",
        "go",
        "buyLand",
        "useProps",
        "leaderBoard",
        "collectionBook/list",
        "collectionBook/collectReward",
        "friendList",
        "changeMapList",
        "changeMap",
        "chanceCard",
    ];

    public readonly BoolEvent _OnEntranceActive = new(),
        _OnMonopolyLogRedPoint = new(),
        _OnCollectionBookRedPoint = new();
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new(),
        _IsSpinning = new(),
        _OnSelectMap = new(),
        _OnMapDetailSiteList = new(),
        _OnSettlementData = new();

    /// <summary>With the uid of another player whose face was pressed.</summary>
    public readonly StringEvent _OnOpenProfile = new();

    /// <summary>With the kind of card that was drawn.</summary>
    public readonly StringEvent _OnChanceProvider = new();

    /// <summary>The player is about to leave something behind: with what waits where he stands, as <see cref="CurrentData"/> has it.</summary>
    public readonly StringEvent _OnFroceGoStatusKey = new();

    /// <summary>The player has chosen another map, and is soon there.</summary>
    public readonly SceneEvent OnMove = new();

    /// <summary>A request came to nothing.</summary>
    public readonly SceneEvent OnFailed = new();

    double _propsFreeAt;

    public MonopolyProxy()
    {
        foreach (var path in Paths)
            AddRow(Root + path).ErrorBack.To(this, static p => p.OnFailed.Raise());
        var isLeft = new ErrorCodeEvent { ErrorCode = "532.009" };
        isLeft.ErrorEvent.To(this, static (p, error) => p.ForceGoCheck(error));
        var isOver = new ErrorCodeEvent { ErrorCode = "532.000" };
        isOver.ErrorEvent.To(this, static (p, error) =>
        {
            p.ClosePanel();
            p.MessageAlert(error);
        });
        Row(Root + "go").APIFailed = [isLeft, isOver];
        Row(Root + "mapDetail").APIFailed = [isOver];
    }

    public MapDetail GetMapDetailData { get; private set; } = new();

    public Go GetGoData { get; private set; }

    public SeatDetail GetSeatDetailData { get; private set; }

    public ChanceFate GetChanceFate { get; private set; }

    public string[] GetPlayerLogData { get; private set; } = [];

    public Leaderboard[] GetLeaderboardData { get; private set; } = [];

    /// <summary>Whose board that is.</summary>
    public string LeaderboardGroup { get; private set; } = "";

    public LeaderboardPlayer GetLeaderboardPlayerData { get; private set; } = new(-1, -1);

    public Friend[] GetFriendListData { get; private set; } = [];

    public Group[] GetCollectionBookListData { get; private set; } = [];

    /// <summary>How many of each thing the player carries.</summary>
    public Dictionary<string, int> Props { get; private set; } = [];

    /// <summary>The seconds until the player can use them again.</summary>
    public int PropsFreeze => (int)Math.Ceiling(Math.Max(0, _propsFreeAt - Clock.Real));

    public int Place => Array.FindIndex(GetMapDetailData.SiteList, site => site.Id == GetMapDetailData.CurrentData.CurrentSite);

    public string MapId { get; set; } = "";

    public string Sort { get; set; } = "";

    public string PropsId { get; set; } = "";

    public string TargetUid { get; set; } = "";

    /// <summary>The number chosen for the next roll; 0 leaves it to the die.</summary>
    public int ControlValue { get; set; }

    /// <summary>He walks on all the same.</summary>
    public bool ForceRun { get; set; }

    string MonopolyID => GetMapDetailData.MonopolyId;

    public SceneEvent Answered(string path) => Row(Root + path).APISuccess;

    public void EntranceActive(bool active) => _OnEntranceActive.Raise(active);

    /// <summary>The entrance has a dot of its own.</summary>
    public void RedPointStatus(bool entrance, bool log, bool collectionBook)
    {
        _OnMonopolyLogRedPoint.Raise(log);
        _OnCollectionBookRedPoint.Raise(collectionBook);
    }

    public void OpenProfile(string uid)
    {
        if (uid.Length > 0 && uid != PlayerProxy.Instance.Id)
            _OnOpenProfile.Raise(uid);
    }

    public void CheckSpinning() => (SceneCheck.CheckIsSlotSpinningState(true) ? _IsSpinning : _OpenPanel).Raise();

    public void ClosePanel() => _ClosePanel.Raise();

    public void GetMapDetail() => Ask("mapDetail", new() { ["test"] = "" }, reply =>
        {
            // Without places, a new walk begins: the old map is no more.
            if (!reply.Has("siteList"))
                GetMapDetailData = new();
            Read(reply);
            if (reply.Has("selectMap"))
                _OnSelectMap.Raise();
            if (reply.Has("siteList"))
                _OnMapDetailSiteList.Raise();
            if (reply.Map("settlementData") is not { } settled)
                return;
            GetMapDetailData.Settlement = new(
                [
                    .. settled.Keys.SelectMany(group =>
                        settled.Map(group)!.Keys.Select(title => ReadSettled(group, title, settled.Map(group).Map(title)))
                    ),
                ],
                reply.Text("settlementDescription")
            );
            _OnSettlementData.Raise();
        });

    public void SelectTargetMap() => Ask("selectMap", new() { ["mapId"] = MapId, ["sort"] = Sort }, Read);

    public void GetChangeMapList() => Ask("changeMapList", [], Read);

    public void ChangeMap()
    {
        OnMove.Raise();
        Ask("changeMap", new() { ["mapId"] = MapId, ["sort"] = Sort }, Read);
    }

    public void GetSeatDetail(string siteId) => Ask("seatDetail", new() { ["mapId"] = GetMapDetailData.MapId, ["site"] = siteId }, reply =>
        {
            var (site, owner) = (reply.Map("siteData"), reply.Map("siteData").Map("owner"));
            GetSeatDetailData = new(
                site.Text("site"),
                site.Text("iconId"),
                site.Text("type"),
                owner is null ? "--" : owner.Text("nickname"),
                owner is null ? 0 : owner.Int("remaining"),
                site.Int("changeMapPrice"),
                site.Int("price"),
                site.Int("tolls"),
                site.Int("canBuy"),
                site.Text("descriptions")
            );
        });

    public void GetPlayerLog() => Ask("playerLog", [], reply => GetPlayerLogData = reply.List<string>("logList"));

    public void MapGo()
    {
        Dictionary<string, object?> body = [];
        if (ControlValue >= 1)
            body["controlValue"] = ControlValue;
        if (ForceRun)
            body["forceRun"] = true;
        Ask("go", body, ReadGo);
    }

    public void ForceGoCheck(ErrorInfo errorInfo) => _OnFroceGoStatusKey.Raise(errorInfo.errorData.Text("status"));

    public void BuyLand() => Ask("buyLand", [], Read);

    public void UseProps()
    {
        Dictionary<string, object?> body = new() { ["propsId"] = PropsId };
        if (TargetUid.Length > 0)
            body["targetUid"] = TargetUid;
        Ask("useProps", body, reply =>
        {
            Read(reply);
            TargetUid = "";
        });
    }

    public void LeaderBoard(string group) => Ask("leaderBoard", new() { ["group"] = group }, reply =>
        {
            LeaderboardGroup = group;
            GetLeaderboardData =
            [
                .. reply
                    .Maps("data")
                    .Select(static row => new Leaderboard(
                        row.Int("rank"),
                        row.Text("lift"),
                        row.Text("nickname"),
                        row.Int("token"),
                        row.Text("uid"),
                        row.Text("avatar")
                    )),
            ];
            GetLeaderboardPlayerData = reply.Map("playerData") is { } own ? new(own.Int("rank"), own.Int("token")) : new(-1, -1);
        });

    public void GetFriendList() =>
        Ask("friendList", [], reply =>
            GetFriendListData = [
                .. reply.Maps("friendList").Select(static one => new Friend(one.Text("uid"), one.Text("nickname"), one.Text("avatar"))),
            ]
        );

    public void GetCollectionBookList() =>
        GetRequest($"{Root}collectionBook/list", "GET", null, [], reply =>
            GetCollectionBookListData = [
                .. reply
                    .Maps("data")
                    .SelectMany(static theme => theme.Maps("group"))
                    .Select(static group => new Group(
                        group.Text("title"),
                        group.Text("groupId"),
                        group.List<int>("galleryGet"),
                        group.List<int>("galleryNew"),
                        group.Map("reward").Int("chip"),
                        group.Map("reward").Int("diamond"),
                        group.Flag("collected"),
                        group.Flag("received"),
                        group.Int("itemCount")
                    )),
            ]
        );

    /// <param name="show">Gets what the pictures have brought.</param>
    public void GetCollectReward(string groupId, Action<ChestRewardData[]> show) =>
        Ask("collectionBook/collectReward", new() { ["themeId"] = "shore", ["groupId"] = groupId }, reply =>
            show([
                .. ChestRewardData.Of([
                    .. ((string[])["chip", "gold", "diamond"]).Select(key => (key, reply.Map("reward").Number(key, 0))),
                ]),
            ])
        );

    public void SelectChanceFateCard() => Ask("chanceCard", new() { ["type"] = "chance" }, reply =>
        {
            var card = reply.Text("chanceProvider");
            if (card == "chance01")
                ReadGo(reply);
            else
                Read(reply);
            GetChanceFate = new(
                reply.Flag("bankruptcySellLand"),
                reply.Flag("Bankruptcy"),
                reply.Int("siteCount"),
                reply.Int("rewardToken"),
                reply.Int("sellCount"),
                reply.Int("sellToken"),
                reply.Text("props"),
                reply.Int("token"),
                reply.Text("nickname")
            );
            _OnChanceProvider.Raise(card);
        });

    void ReadGo(Dictionary<string, object?> reply)
    {
        var (payee, reward) = (reply.Map("tollPlayerData"), reply.Map("reward"));
        var (asset, picture) = (reward.Map("asset"), reward.Map("collection"));
        Read(reply);
        GetGoData = new(
            reply.Number("ownTime"),
            reply.Int("distance"),
            reply.Int("oriDistance"),
            new(
                Math.Floor(asset.Number("chip")),
                Math.Floor(asset.Number("gold")),
                (float)asset.Number("diamond"),
                asset.Map("treasure").Text("name"),
                asset.Text("entity"),
                reward.Text("props"),
                new(picture.Text("themeId"), picture.Text("groupId"), picture.Text("collectionId"), picture.Text("groupName")),
                reward.Int("token")
            ),
            reply.Text("playerStatus"),
            reply.Int("tolls"),
            new(payee.Text("uid"), payee.Text("avatar"), payee.Text("nickname")),
            reply.Flag("myLand"),
            reply.Flag("bankruptcySellLand")
        );
        (ControlValue, ForceRun) = (0, false);
    }

    void Read(Dictionary<string, object?> reply)
    {
        var (old, hasMap) = (GetMapDetailData, reply.Has("siteList"));
        var detail = new MapDetail
        {
            ActivityTime = reply.Text("activityTime"),
            Status = reply.Text("status"),
            Group = reply.Text("group"),
            MonopolyId = reply.Text("monopolyId"),
            MapId = hasMap ? reply.Text("mapId") : old.MapId,
            MapType = hasMap ? reply.Text("mapType") : old.MapType,
            GroupDescription = reply.Text("groupDescription"),
            ExpiredTime = reply.Number("expiredTime"),
            SiteList = old.SiteList,
            CurrentData = old.CurrentData,
            SelectMap =
            [
                .. reply
                    .Maps("selectMap")
                    .Select(static map => new SelectMap(
                        map.Text("id"),
                        map.Text("title"),
                        map.Int("totalPlayer"),
                        map.List<string>("sortList"),
                        map.Text("mapType"),
                        map.List<int>("priceList"),
                        map.Flag("disable")
                    )),
            ],
        };
        if (reply.Map("currentData") is { } now && hasMap)
        {
            var dice = now.Map("diceSetting");
            detail.CurrentData = new(
                now.Text("status"),
                now.Text("currentSite"),
                now.Text("direction"),
                now.Int("token"),
                new(dice.Int("dice"), dice.Int("diceControl")),
                now.Int("questPoint"),
                now.Int("propsFreezeRemaining")
            );
            detail.SiteList =
            [
                .. reply
                    .Maps("siteList")
                    .Select(static site => new Site(
                        site.Text("site"),
                        site.Text("title"),
                        site.Text("type"),
                        site.Text("owner"),
                        site.Int("canChangeMap"),
                        site.Int("price"),
                        site.Int("tolls"),
                        site.Text("iconId"),
                        site.Int("canBuy"),
                        [.. site.Maps("friendList").Select(static friend => new Friend(friend.Text("uid"), "", friend.Text("avatar")))]
                    )),
            ];
            _propsFreeAt = Clock.Real + Math.Max(0, detail.CurrentData.PropsFreezeRemaining);
            Props = now.Map("props")?.Keys.ToDictionary(static key => key, key => now.Map("props").Int(key)) ?? [];
        }

        GetMapDetailData = detail;
    }

    static SettlementData ReadSettled(string group, string title, Dictionary<string, object?>? one) =>
        new(group, title, one.Text("nickname"), one.Text("uid"), one.Text("avatar"), one.Int("value"), one.Int("rank"));

    void Ask(string path, Dictionary<string, object?> body, Action<Dictionary<string, object?>> take)
    {
        body["monopolyId"] = MonopolyID;
        GetRequest(Root + path, "POST", body, [], take);
    }
}
