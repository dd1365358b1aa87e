/*
 * Sends the requests of the walk and merges the replies into one state that the board reads back.
 * Ask adds the walk's id to a request, and that id comes from an earlier reply such as
 * mapDetail's. Read builds a new MapDetail out of the reply and the old one and then swaps it in;
 * ReadGo calls Read first and fills the result of a roll from what Read has left. The events for
 * maps and lists are raised after the data is stored, so a listener can read the properties at
 * once. MapId, Sort, PropsId, ThemeId and the like are shared choices which a caller sets before
 * the method that sends them.
 */
using Zelk.Sheets;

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

    /// <summary>
    /// ReadSite fills it. A default one, as a search without a hit returns it, has null for its
    /// strings and its FriendList.
    /// </summary>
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

    /// <summary>The two ends of a map.</summary>
    public record struct SortList(string[] SiteId);

    public record struct SelectMap(
        string Id,
        string Title,
        int TotalPlayers,
        SortList SortList,
        string MapType,
        int[] PriceList,
        bool Disable
    );

    public record struct FareTable(string Name, int Price);

    /// <summary>
    /// Read puts a new object in its place for each reply it merges, so whoever keeps a reference
    /// goes on seeing the older state. Ask GetMapDetailData again instead of holding on to it.
    /// </summary>
    public sealed class MapDetail
    {
        public string ActivityTime = "",
            Status = "",
            Group = "",
            MonopolyId = "",
            MapId = "",
            MapType = "",
            AwardPage = "",
            RoundName = "",
            GroupDescription = "";
        public double ExpiredTime;
        public SelectMap[] SelectMap = [];
        public Site[] SiteList = [];
        /// <summary>
        /// A default struct until a reply has told of the player; its strings are null till then.
        /// </summary>
        public CurrentData CurrentData;
        public FareTable[] FareTable = [];
        public Settlement Settlement = new([], "", "");
    }

    /// <summary>Who had most stars when the last walk was over, and the player himself.</summary>
    public sealed record Settlement(SettlementData[] SettlementData, string SettlementDescription, string GroupDescription);

    public record struct SettlementData(string Group, string Title, string NickName, string Uid, string Avatar, int Value, int Rank);

    public record struct SeatOwner(string NickName, int Remaining);

    public record struct SeatDetail(
        string MonopolyId,
        string MapId,
        string Site,
        string Title,
        string IconId,
        string Type,
        SeatOwner Owner,
        int ChangeMapPrice,
        int Price,
        int Tolls,
        int CanBuy,
        string Descriptions
    );

    public record struct Collection(string ThemeId, string GroupId, string CollectionId, string GroupName);

    /// <param name="TreasureTypeId">Of a chest that has come by mail; empty for none.</param>
    /// <param name="Entity">A souvenir.</param>
    public record struct Reward(
        double Chip,
        double Gold,
        float Diamond,
        string TreasureTypeId,
        int TreasureLevel,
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
        Site[] SiteList,
        CurrentData CurrentData,
        int Distance,
        int OriDistance,
        Reward Reward,
        string PlayerStatus,
        int Tolls,
        string ToolFeedback,
        TollPlayerData TollPlayerData,
        bool myLand,
        bool bankruptcySellLand,
        bool Bankruptcy
    )
    {
        /// <summary>Some let their friends pass.</summary>
        public readonly bool MustPay => Tolls >= 1 && PlayerStatus != "freeTolls";
    }

    /// <param name="Lift">"up" or "down" since yesterday.</param>
    public record struct Leaderboard(int Rank, string Lift, string Nickname, int Token, string Uid, string Avatar);

    /// <summary>
    /// Both numbers are -1 when the reply has no entry for the player himself.
    /// </summary>
    public record struct LeaderboardPlayer(int Rank, int Token);

    public sealed record PlayerLog(string[] LogList);

    /// <summary>
    /// ReadReward fills it and rounds the gold down to whole pieces.
    /// </summary>
    public record struct CollectionBookCollectReward(double Gold, int Diamond, int Chip);

    public record struct Group(
        string Title,
        string GroupId,
        int[] GalleryGet,
        int[] GalleryNew,
        CollectionBookCollectReward Reward,
        bool Collected,
        bool Received,
        int itemCount
    );

    /// <summary>A theme of the picture book.</summary>
    /// <param name="Group">Its rows by page; each group of players has one of its own.</param>
    public record struct CollectionBookList(string Title, string ThemeId, Dictionary<string, Group[]> Group);

    /// <summary>One page of a theme.</summary>
    public record struct CollectionBookCurrentData(string Title, string ThemeId, Group[] Group);

    /// <summary>What the last card has done.</summary>
    public sealed record ChanceFate
    {
        public bool BankruptcySellLand { get; init; }

        public bool Bankruptcy { get; init; }

        /// <summary>For how long the player's things are away.</summary>
        public int PropsFreezeRemaining { get; init; }

        public int SellToken { get; init; }

        public int SellCount { get; init; }

        public int RewardToken { get; init; }

        public int SiteCount { get; init; }

        public string Props { get; init; } = "";

        public bool PropsSuccess { get; init; }

        public int Token { get; init; }

        public bool TokenSuccess { get; init; }

        public string Nickname { get; init; } = "";

        public bool TimeMinusSuccess { get; init; }

        public bool TimePlusSuccess { get; init; }
    }

    /// <summary>
    /// The code stands both in the constructor, which ties it to changeMap, and in
    /// ChangeMapAPIErrorInfo, which tests it again.
    /// </summary>
    const string Root = "/api/monopoly/",
        LacksFare = "532.007";

    /// <summary>
    /// The constructor adds a row for each of these, and Row looks rows up by the same path. A new
    /// request needs its path here first if it is to raise OnFailed when it fails.
    /// </summary>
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

    /// <summary>
    /// Raised by EntranceActive and RedPointStatus with what the caller has found out; nothing of
    /// it is kept here.
    /// </summary>
    public readonly BoolEvent _OnEntranceActive = new(),
        _OnMonopolyEntranceRedPoint = new(),
        _OnMonopolyLogRedPoint = new(),
        _OnCollectionBookRedPoint = new();
    /// <summary>
    /// CheckSpinning raises either _OpenPanel or _IsSpinning, not both. The last three follow a
    /// mapDetail reply, each only if the reply holds that part.
    /// </summary>
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new(),
        _IsSpinning = new(),
        _OnSelectMap = new(),
        _OnMapDetailSiteList = new(),
        _OnSettlementData = new();

    /// <summary>With the number of entries of a list that has come.</summary>
    public readonly IntEvent _OnLeaderboardItemCount = new(),
        _OnPlayerLogCount = new(),
        _OnFriendCount = new(),
        _OnFareTableCount = new();

    /// <summary>With the group whose ranks are asked for.</summary>
    public readonly StringEvent _OnLeaderboardGroupKey = new();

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

    /// <summary>
    /// Overwritten by each seatDetail reply. Until the first one its strings are null.
    /// </summary>
    SeatDetail _seatDetail;
    PlayerLog _playerLog = new([]);
    /// <summary>
    /// A moment on Clock.Real, not a span, so that PropsFreeze can count down without being ticked.
    /// </summary>
    double _propsFreeAt;

    /// <summary>
    /// Rows have to exist before their settings can be changed, so the loop over Paths stands
    /// first.
    /// </summary>
    public MonopolyProxy()
    {
        foreach (var path in Paths)
            AddRow(Root + path).Failed.To(this, static p => p.OnFailed.Raise());
        // Several places, rewards and things may be pressed before the first answer has come.
        foreach (var path in (string[])["seatDetail", "collectionBook/collectReward", "useProps"])
            Row(Root + path).TakesTurns = true;
        // On a roll this code means that something still waits where the player stands.
        // ForceGoCheck passes the status on, and the roll can be sent again with ForceRun.
        var isLeft = new ErrorCodeEvent { ErrorCode = "532.009" };
        isLeft.ErrorEvent.To(this, static (p, error) => p.ForceGoCheck(error));
        var isOver = new ErrorCodeEvent { ErrorCode = "532.000" };
        // The panel is closed before the message is shown. Both a roll and mapDetail can bring
        // this code, so the two rows share one event.
        isOver.ErrorEvent.To(this, static (p, error) =>
        {
            p.ClosePanel();
            p.MessageAlert(error);
        });
        Row(Root + "go").APIFailed = [isLeft, isOver];
        Row(Root + "mapDetail").APIFailed = [isOver];
        // Tied to changeMap alone; the alert is made by ChangeMapAPIErrorInfo.
        var isTooDear = new ErrorCodeEvent { ErrorCode = LacksFare };
        isTooDear.ErrorEvent.To(this, static (p, error) => p.ChangeMapAPIErrorInfo(error));
        Row(Root + "changeMap").APIFailed = [isTooDear];
    }

    /// <summary>
    /// Never null: it begins empty, and Read and GetMapDetail replace it whole.
    /// </summary>
    public MapDetail GetMapDetailData { get; private set; } = new();

    /// <summary>
    /// Written by ReadGo, after a roll or the card "chance01". Until then it is a default struct
    /// with null strings and a null SiteList.
    /// </summary>
    public Go GetGoData { get; private set; }

    public ChanceFate GetChanceFate { get; private set; } = new();

    public string[] GetPlayerLogData => _playerLog.LogList;

    public Leaderboard[] GetLeaderboardData { get; private set; } = [];

    /// <summary>Whose board that is.</summary>
    public string LeaderboardGroup { get; private set; } = "";

    /// <summary>
    /// Begins at -1 for both numbers, the same as after a reply without the player's own entry.
    /// </summary>
    public LeaderboardPlayer GetLeaderboardPlayerData { get; private set; } = new(-1, -1);

    public Friend[] GetFriendListData { get; private set; } = [];

    public CollectionBookList[] GetCollectionBookListData { get; private set; } = [];

    /// <summary>What the last whole row of pictures has brought.</summary>
    public CollectionBookCollectReward CollectReward { get; private set; }

    public MonopolyCollectionParameter CollectionParameter { get; } = new();

    public MonopolySiteParameter SiteParameter { get; } = new();

    public MonopolyMapTypeParameter MapTypeParameter { get; } = new();

    /// <summary>What can lie in the bag.</summary>
    public BasicSpriteParameter PropsParameter { get; } =
        new()
        {
            Sprites =
            [
                new(BoardMaps.FreeRoll, Look.Emoji("👟", 74), $"walk.use.{BoardMaps.FreeRoll}"),
                new(BoardMaps.Umbrella, Look.Emoji("☂️", 74), $"walk.use.{BoardMaps.Umbrella}"),
                new(BoardMaps.Postcard, Look.Emoji("💌", 74), $"walk.use.{BoardMaps.Postcard}"),
            ],
        };

    /// <summary>How many of each thing the player carries; null where the server leaves it to the player to try.</summary>
    public Dictionary<string, int>? Props { get; private set; }

    /// <summary>The seconds until the player can use them again.</summary>
    public int PropsFreeze => (int)Math.Ceiling(Math.Max(0, _propsFreeAt - Clock.Real));

    /// <summary>
    /// Searched anew at each call, so it follows every reply. It is -1 when the list doesn't hold
    /// the current site, and callers must test for that before they use it as an index.
    /// </summary>
    public int Place => Array.FindIndex(GetMapDetailData.SiteList, site => site.Id == GetMapDetailData.CurrentData.CurrentSite);

    /// <summary>The picture of the place where the player stands.</summary>
    public string Here
    {
        get
        {
            // An index of -1 gives a default Site here instead of throwing; BoardMaps.EmojiOf then
            // gets null for both arguments.
            var site = GetMapDetailData.SiteList.ElementAtOrDefault(Place);
            return BoardMaps.EmojiOf(site.iconId, site.Type);
        }
    }

    /// <summary>
    /// Sent together with Sort by SelectTargetMap and ChangeMap. Neither clears them, so an old
    /// choice stays until it is overwritten.
    /// </summary>
    public string MapId { get; set; } = "";

    public string Sort { get; set; } = "";

    public string PropsId { get; set; } = "";

    /// <summary>
    /// Empty means that UseProps sends no target at all. UsePropsOnSelf fills in the player's own
    /// id.
    /// </summary>
    public string TargetUid { get; set; } = "";

    /// <summary>Of the book, where a row is collected.</summary>
    public string ThemeId { get; set; } = "";

    /// <summary>From which pile the next card comes.</summary>
    public string ChanceCardType { get; set; } = "";

    /// <summary>The number chosen for the next roll; 0 leaves it to the die.</summary>
    public int ControlValue { get; set; }

    /// <summary>He walks on all the same.</summary>
    public bool ForceRun { get; set; }

    /// <summary>A roll or a card is on its way, and may lead elsewhere.</summary>
    public bool IsStepping => Row($"{Root}go").Sending || Row($"{Root}chanceCard").Sending;

    /// <summary>The walk of these days.</summary>
    public string MonopolyID => GetMapDetailData.MonopolyId;

    /// <summary>
    /// Takes the path without Root, as it stands in Paths: "go", not "/api/monopoly/go".
    /// </summary>
    public SceneEvent Answered(string path) => Row(Root + path).APISuccess;

    public void EntranceActive(bool active) => _OnEntranceActive.Raise(active);

    public void RedPointStatus(bool entrance, bool log, bool collectionBook)
    {
        _OnMonopolyEntranceRedPoint.Raise(entrance);
        _OnMonopolyLogRedPoint.Raise(log);
        _OnCollectionBookRedPoint.Raise(collectionBook);
    }

    public void OpenProfile(string uid)
    {
        // An empty uid and the player's own are passed over without an event.
        if (uid.Length > 0 && uid != PlayerProxy.Instance.Id)
            _OnOpenProfile.Raise(uid);
    }

    /// <summary>
    /// While the slot is spinning, listeners hear _IsSpinning and the panel isn't asked to open.
    /// </summary>
    public void CheckSpinning() => (SceneCheck.CheckIsSlotSpinningState(true) ? _IsSpinning : _OpenPanel).Raise();

    public void ClosePanel() => _ClosePanel.Raise();

    /// <summary>
    /// Goes past Ask, because this is the request that brings the walk's id in the first place. The
    /// state is emptied before Read where a reply has no places; otherwise Read would carry the old
    /// map's values over.
    /// </summary>
    public void GetMapDetail() => GetRequest($"{Root}mapDetail", "POST", new() { ["test"] = "" }, null, reply =>
        {
            // Without places, a new walk begins: the old map is no more.
            if (!reply.Has("siteList"))
                GetMapDetailData = new();
            Read(reply);
            // Both events come after Read, so the new maps and places are already there. A reply
            // with both parts raises both, maps first.
            if (reply.Has("selectMap"))
                _OnSelectMap.Raise();
            if (reply.Has("siteList"))
                _OnMapDetailSiteList.Raise();
            if (reply.Map("settlementData") is not { } settled)
                return;
            // The data is nested by group and then by title, and is flattened to one entry for
            // each pair: group "a" with titles "x" and "y" gives two entries of group "a". It is
            // set on the object that Read has just put in place, and later reads carry it on.
            GetMapDetailData.Settlement = new(
                [
                    .. settled.Keys.SelectMany(group =>
                        settled.Map(group)!.Keys.Select(title => ReadSettled(group, title, settled.Map(group).Map(title)))
                    ),
                ],
                reply.Text("settlementDescription"),
                reply.Text("groupDescription")
            );
            _OnSettlementData.Raise();
        });

    /// <summary>
    /// The answer is merged by Read alone; whoever waits for it listens to Answered("selectMap").
    /// </summary>
    public void SelectTargetMap() => Ask("selectMap", new() { ["mapId"] = MapId, ["sort"] = Sort }, Read);

    /// <summary>
    /// Fares come only with this reply, so they are set here after Read, which by itself just
    /// carries the old table over.
    /// </summary>
    public void GetChangeMapList() => Ask("changeMapList", [], reply =>
        {
            Read(reply);
            GetMapDetailData.FareTable =
            [
                .. reply.Maps("fareTable").Select(static fare => new FareTable(fare.Text("name"), fare.Int("price"))),
            ];
            _OnFareTableCount.Raise(GetMapDetailData.FareTable.Length);
        });

    public void ChangeMap()
    {
        // Raised before the request goes out, so listeners can act while the old map is still the
        // current one. If the stars don't reach, the error comes after this event.
        OnMove.Raise();
        Ask("changeMap", new() { ["mapId"] = MapId, ["sort"] = Sort }, Read);
    }

    /// <summary>The place that was asked for last.</summary>
    public SeatDetail GetSeatDetail() => _seatDetail;

    /// <summary>
    /// Shares its name with the getter above: this one asks, the other returns what was last told.
    /// The new detail is there once Answered("seatDetail") is raised.
    /// </summary>
    public void GetSeatDetail(string siteId) => Ask("seatDetail", new() { ["mapId"] = GetMapDetailData.MapId, ["site"] = siteId }, reply =>
        {
            var (site, owner) = (reply.Map("siteData"), reply.Map("siteData").Map("owner"));
            // A place without an owner gets "--" and 0 remaining, so that a caller needn't test
            // for null.
            _seatDetail = new(
                site.Text("monopolyId"),
                site.Text("mapId"),
                site.Text("site"),
                site.Text("title"),
                site.Text("iconId"),
                site.Text("type"),
                owner is null ? new SeatOwner("--", 0) : new SeatOwner(owner.Text("nickname"), owner.Int("remaining")),
                site.Int("changeMapPrice"),
                site.Int("price"),
                site.Int("tolls"),
                site.Int("canBuy"),
                site.Text("descriptions")
            );
        });

    public void GetPlayerLog() => Ask("playerLog", [], reply =>
        {
            // The whole log is replaced, not added to, and its event carries the new length.
            _playerLog = new(reply.List<string>("logList"));
            _OnPlayerLogCount.Raise(GetPlayerLogData.Length);
        });

    public void MapGo()
    {
        // Only choices that differ from the default are sent: a ControlValue of 0 leaves the key
        // out, 4 sends 4. ReadGo clears both after an answer, so a roll that fails keeps them for
        // the next try.
        Dictionary<string, object?> body = [];
        if (ControlValue >= 1)
            body["controlValue"] = ControlValue;
        if (ForceRun)
            body["forceRun"] = true;
        Ask("go", body, ReadGo);
    }

    /// <summary>
    /// Takes the status out of the error's own data, since a refused roll doesn't go through Read.
    /// </summary>
    public void ForceGoCheck(ErrorInfo errorInfo) => _OnFroceGoStatusKey.Raise(errorInfo.errorData.Text("status"));

    /// <summary>The stars don't reach for the way to another map.</summary>
    public void ChangeMapAPIErrorInfo(ErrorInfo errorInfo)
    {
        // The test keeps the alert to this one code, should another error be led here.
        if (errorInfo.Code == LacksFare)
            MultiLanguageAlert("b177");
    }

    /// <summary>
    /// Names no place: the request carries only the walk's id.
    /// </summary>
    public void BuyLand() => Ask("buyLand", [], Read);

    /// <summary>
    /// Only chooses the target; UseProps has to be called afterwards to send it.
    /// </summary>
    public void UsePropsOnSelf() => TargetUid = PlayerProxy.Instance.Id;

    public void UseProps()
    {
        // Kept in a local, since TargetUid may change before the answer comes. With "a" sent and
        // "b" chosen meanwhile, the comparison below fails and "b" stays.
        var target = TargetUid;
        Dictionary<string, object?> body = new() { ["propsId"] = PropsId };
        if (target.Length > 0)
            body["targetUid"] = target;
        Ask("useProps", body, reply =>
        {
            Read(reply);
            // Whoever has chosen somebody for the next thing meanwhile still sends it to him.
            if (TargetUid == target)
                TargetUid = "";
        });
    }

    /// <param name="group">The player's own where it is empty.</param>
    public void LeaderBoard(string group)
    {
        // The player's own group comes from the last map detail, so it is empty too if none has
        // been read.
        if (group.Length == 0)
            group = GetMapDetailData.Group;
        // Tells of the choice before the answer, so a tab can be marked at once. LeaderboardGroup
        // changes only with the data, and so names the group whose rows are really there.
        _OnLeaderboardGroupKey.Raise(group);
        Ask("leaderBoard", new() { ["group"] = group }, reply =>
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
            // Without an own entry the old rank must not stay beside the new rows, so it goes back
            // to -1.
            GetLeaderboardPlayerData = reply.Map("playerData") is { } own ? new(own.Int("rank"), own.Int("token")) : new(-1, -1);
            _OnLeaderboardItemCount.Raise(GetLeaderboardData.Length);
        });
    }

    public void GetFriendList() => Ask("friendList", [], reply =>
        {
            // Replaced before the count is raised, since a listener that fills a list will read
            // the entries by index.
            GetFriendListData =
            [
                .. reply.Maps("friendList").Select(static one => new Friend(one.Text("uid"), one.Text("nickname"), one.Text("avatar"))),
            ];
            _OnFriendCount.Raise(GetFriendListData.Length);
        });

    /// <summary>
    /// Sent without the walk's id, and so not through Ask. The rows of a theme are split by their
    /// "type": rows of types "1", "1" and "2" give page "1" with two rows and page "2" with one,
    /// each in the order of the reply.
    /// </summary>
    public void GetCollectionBookList() =>
        GetRequest($"{Root}collectionBook/list", "GET", null, [], reply =>
            GetCollectionBookListData = [
                .. reply
                    .Maps("data")
                    .Select(static theme => new CollectionBookList(
                        theme.Text("title"),
                        theme.Text("themeId"),
                        theme
                            .Maps("group")
                            .GroupBy(static group => group.Text("type"))
                            .ToDictionary(static page => page.Key, static page => page.Select(ReadGroup).ToArray())
                    )),
            ]
        );

    /// <summary>
    /// ThemeId must be set beforehand. Only CollectReward changes; the list of the book keeps its
    /// old marks until GetCollectionBookList is asked again.
    /// </summary>
    public void GetCollectReward(string groupId) =>
        GetRequest($"{Root}collectionBook/collectReward", "POST", new() { ["themeId"] = ThemeId, ["groupId"] = groupId }, [], reply =>
            CollectReward = ReadReward(reply.Map("reward"))
        );

    /// <summary>
    /// ChanceCardType must be set beforehand. The event comes last, when map, roll and card have
    /// all been stored.
    /// </summary>
    public void SelectChanceFateCard() => GetRequest($"{Root}chanceCard", "POST", new() { ["type"] = ChanceCardType }, [], reply =>
        {
            var card = reply.Text("chanceProvider");
            // This card's reply is read as that of a roll, so GetGoData is filled anew and
            // ControlValue and ForceRun are cleared. The other cards leave GetGoData alone.
            if (card == "chance01")
                ReadGo(reply);
            else
                Read(reply);
            // PropsFreeze is asked after the reading above, so it already counts a freeze that
            // this very card has brought.
            GetChanceFate = ReadFate(card, reply) with { PropsFreezeRemaining = PropsFreeze };
            _OnChanceProvider.Raise(card);
        });

    static Group ReadGroup(Dictionary<string, object?> group) =>
        new(
            group.Text("title"),
            group.Text("groupId"),
            group.List<int>("galleryGet"),
            group.List<int>("galleryNew"),
            ReadReward(group.Map("reward")),
            group.Flag("collected"),
            group.Flag("received"),
            group.Int("itemCount")
        );

    /// <summary>
    /// A reward that lacks a key gets 0 for it. Gold is rounded down: 12.9 becomes 12.
    /// </summary>
    static CollectionBookCollectReward ReadReward(Dictionary<string, object?>? reward) =>
        new(Math.Floor(reward.Number("gold", 0)), reward.Int("diamond", 0), reward.Int("chip", 0));

    /// <summary>Each card tells only what it is about.</summary>
    static ChanceFate ReadFate(string card, Dictionary<string, object?> reply)
    {
        // One "success" in the reply serves four cards; which property it lands in depends on the
        // card.
        var isDone = reply.Flag("success");
        return card switch
        {
            "chance04" => new() { BankruptcySellLand = reply.Flag("bankruptcySellLand"), Bankruptcy = reply.Flag("Bankruptcy") },
            "chance07" => new() { SellToken = reply.Int("sellToken"), SellCount = reply.Int("sellCount") },
            "chance08" => new() { SiteCount = reply.Int("siteCount"), RewardToken = reply.Int("rewardToken") },
            "chance09" => new()
            {
                Props = reply.Text("props"),
                PropsSuccess = isDone,
                Nickname = reply.Text("nickname"),
            },
            "chance10" => new()
            {
                Token = reply.Int("token"),
                TokenSuccess = isDone,
                Nickname = reply.Text("nickname"),
            },
            "chance11" => new() { TimeMinusSuccess = isDone },
            "chance12" => new() { TimePlusSuccess = isDone },
            _ => new(),
        };
    }

    /// <summary>
    /// Reads a roll, or a card that moves the player like one. Where the reply has no "reward", the
    /// reply itself is searched for "asset", "collection", "props" and "token".
    /// </summary>
    void ReadGo(Dictionary<string, object?> reply)
    {
        var (payee, reward) = (reply.Map("tollPlayerData"), reply.Map("reward") ?? reply);
        var (asset, picture) = (reward.Map("asset"), reward.Map("collection"));
        // Must come before the result is built: SiteList and CurrentData below are taken from the
        // merged state, and would otherwise be those from before the roll.
        Read(reply);
        GetGoData = new(
            reply.Number("ownTime"),
            GetMapDetailData.SiteList,
            GetMapDetailData.CurrentData,
            reply.Int("distance"),
            reply.Int("oriDistance"),
            new(
                Math.Floor(asset.Number("chip")),
                Math.Floor(asset.Number("gold")),
                (float)asset.Number("diamond"),
                asset.Map("treasure").Text("typeId"),
                asset.Map("treasure").Int("level"),
                asset.Map("treasure").Text("name"),
                asset.Text("entity"),
                reward.Text("props"),
                new(picture.Text("themeId"), picture.Text("groupId"), picture.Text("collectionId"), picture.Text("groupName")),
                reward.Int("token")
            ),
            reply.Text("playerStatus"),
            reply.Int("tolls"),
            reply.Text("toolFeedback"),
            new(payee.Text("uid"), payee.Text("avatar"), payee.Text("nickname")),
            reply.Flag("myLand"),
            reply.Flag("bankruptcySellLand"),
            reply.Flag("Bankruptcy")
        );
        (ControlValue, ForceRun) = (0, false);
    }

    /// <summary>Some replies tell only a part of it. The rest stays as it was.</summary>
    void Read(Dictionary<string, object?> reply)
    {
        // Held for the whole reading, as each value that the reply leaves out is taken from here.
        var old = GetMapDetailData;
        // Texts count as told only if they aren't empty, while numbers and lists go by whether the
        // key is there. So an expiredTime of 0 or an empty siteList does replace the old one, but
        // an empty title of a round doesn't.
        var detail = new MapDetail
        {
            ActivityTime = Told("activityTime", old.ActivityTime),
            Status = Told("status", old.Status),
            Group = Told("group", old.Group),
            MonopolyId = Told("monopolyId", old.MonopolyId),
            MapId = Told("mapId", old.MapId),
            MapType = Told("mapType", old.MapType),
            GroupDescription = Told("groupDescription", old.GroupDescription),
            AwardPage = Told("awardPage", old.AwardPage),
            RoundName = Told("roundName", old.RoundName),
            ExpiredTime = reply.Has("expiredTime") ? reply.Number("expiredTime") : old.ExpiredTime,
            SiteList = reply.Has("siteList") ? [.. reply.Maps("siteList").Select(ReadSite)] : old.SiteList,
            CurrentData = old.CurrentData,
            SelectMap = reply.Has("selectMap") ? [.. reply.Maps("selectMap").Select(ReadMap)] : old.SelectMap,
            FareTable = old.FareTable,
            Settlement = old.Settlement,
        };
        // What the player has stands in the reply itself where it has no place of its own.
        if ((reply.Map("currentData") ?? reply) is var now && now.Has("currentSite"))
        {
            // With a currentSite the player's data is replaced as a whole. Unlike the texts above,
            // a missing direction or token doesn't keep its old value; without a currentSite
            // nothing of it changes.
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
            // Turns the remaining seconds into a moment; below zero counts as none. With 90
            // seconds at clock 1000 it is 1090, and at 1030.5 PropsFreeze rounds 59.5 up to 60.
            _propsFreeAt = Clock.Real + Math.Max(0, detail.CurrentData.PropsFreezeRemaining);
            // Without a "props" map the bag becomes null, not empty, which keeps "not told" apart
            // from "carries nothing".
            Props = now.Map("props") is { } bag ? bag.Keys.ToDictionary(static key => key, key => bag.Int(key)) : null;
        }

        // Swapped in only when it is complete, so nobody finds a map detail that is half old and
        // half new.
        GetMapDetailData = detail;

        // An empty text falls back to the one before. A reply can't blank a text this way;
        // GetMapDetail does it by starting from a new MapDetail.
        string Told(string key, string before) => reply.Text(key) is { Length: > 0 } told ? told : before;
    }

    /// <summary>
    /// The server's key is "totalPlayer", without the s of the property. "sortList" is a plain list
    /// of ids there and is wrapped in a SortList here.
    /// </summary>
    static SelectMap ReadMap(Dictionary<string, object?> map) =>
        new(
            map.Text("id"),
            map.Text("title"),
            map.Int("totalPlayer"),
            new(map.List<string>("sortList")),
            map.Text("mapType"),
            map.List<int>("priceList"),
            map.Flag("disable")
        );

    /// <summary>
    /// Id comes from the key "site", the same id that CurrentSite holds and Place compares. Friends
    /// at a place get an empty Nickname; GetFriendList reads theirs.
    /// </summary>
    static Site ReadSite(Dictionary<string, object?> site) =>
        new(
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
        );

    /// <summary>
    /// Group and title are the keys under which the entry was found, so they are handed in rather
    /// than read from it.
    /// </summary>
    static SettlementData ReadSettled(string group, string title, Dictionary<string, object?>? one) =>
        new(group, title, one.Text("nickname"), one.Text("uid"), one.Text("avatar"), one.Int("value"), one.Int("rank"));

    /// <summary>For all that belongs to one walk.</summary>
    void Ask(string path, Dictionary<string, object?> body, Action<Dictionary<string, object?>> take)
    {
        // Written into the caller's own dictionary, so each call needs a fresh one. The id is the
        // one known when the request is made, and is empty before any reply has told it.
        body["monopolyId"] = MonopolyID;
        GetRequest(Root + path, "POST", body, [], take);
    }
}
