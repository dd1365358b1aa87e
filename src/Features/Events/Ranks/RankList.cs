/// <summary>One of the rankings that the server keeps.</summary>
public sealed class RankItem
{
    public string Name = "",
        ShowName = "",
        GameID = "";
    public int RankType,
        RoomID;
}

/// <summary>A line of a ranking. What is -1 is not there.</summary>
public record struct RankDetailItem(
    int Rank,
    string Uid,
    string NickName,
    string GameId,
    int Room,
    int Lv,
    int LvInc,
    double Gold,
    double GoldWin,
    int JPClass,
    double JPWin,
    int CreateTime,
    string ValueType,
    string Avatar
)
{
    /// <summary>What a ranking can rank by.</summary>
    public const string Amounts = "gold",
        Levels = "lvInc";

    /// <summary>A row without a player.</summary>
    public RankDetailItem()
        : this(0, "", "", "", 0, 0, 0, 0, 0, 0, 0, 0, "", "") { }

    /// <param name="type">The kind of value that the server names for the ranking.</param>
    public static RankDetailItem Read(Dictionary<string, object?>? row, string type = Amounts)
    {
        var item = new RankDetailItem(
            row.Int("rank"),
            row.Text("uid"),
            row.Text("nickname"),
            row.Text("gameId"),
            row.Int("room"),
            row.Int("lv"),
            row.Int("lvInc"),
            Math.Floor(row.Number("gold")),
            Math.Floor(row.Number("goldWin")),
            row.Int("jpClass"),
            Math.Floor(row.Number("jpWin")),
            row.Int("createTime"),
            Amounts,
            row.Text("avatar")
        );
        return type == Levels || (item.LvInc >= 0 && item.Amount < 0) ? item with { ValueType = Levels } : item;
    }

    /// <summary>What the ranking ranks by.</summary>
    public readonly double Value => Math.Max(0, ValueType == Levels ? LvInc : Amount);

    readonly double Amount =>
        Gold >= 0 ? Gold
        : GoldWin >= 0 ? GoldWin
        : JPWin;
}

/// <summary>Asks which rankings there are.</summary>
public sealed class RankList : Component
{
    public required RpcRequester _rpcRequest { get; init; }

    public required RankListUIController _rankListUiController { get; init; }

    public void OpenNormalLeaderBoard() => GetAPIRankList("/api/rank/getList", 0);

    public void GetAPIRankList(string path, int rankType) =>
        new Ask(_rpcRequest, path, "GET") { Refusing = Refusing.InPassing }.Send(answered: reply =>
            // Without a ranking there are still the house's own boards.
            _rankListUiController.InitRankLists([
                .. reply
                    .List<object>("data")
                    .Select(static rank => rank as Dictionary<string, object?>)
                    .Select(rank => new RankItem
                    {
                        Name = rank.Text("name"),
                        ShowName = rank.Text("showName"),
                        RankType = rankType,
                    }),
            ])
        );

    public void SetRankItems(RankItem[] items)
    {
        if (items.Length > 0)
            _rankListUiController.InitRankLists(items);
    }
}

/// <summary>One ranking's lines, asked for anew whenever its page is opened.</summary>
public sealed class RankDetail : Component
{
    /// <summary>How often a ranking begins anew.</summary>
    public sealed class RankUpdateInfoByRankName
    {
        public string RankName = "",
            MultiLanguageKey = "";
    }

    RankDetailItem _myRankDetail = new() { Rank = -1 };
    RankItem _rankItem = new();

    public RankUpdateInfoByRankName[] _rankUpdateInfos { get; set; } = [];

    /// <summary>With the key of what is said about that.</summary>
    public readonly StringEvent _rankDataUpdateInfoEvent = new();

    /// <summary>Nobody is in it yet.</summary>
    public readonly BoolEvent _HaveDataEvent = new();

    public required RpcRequester _rpcRequester { get; init; }

    public required RankDetailUIController _rankDetailUiController { get; init; }

    Ask Detail => field ??= new(_rpcRequester, "/api/rank/getDetail", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    public string RankItemName => _rankItem.Name;

    public RankDetailItem[] RankDetailItems { get; private set; } = [];

    public void SetRankItem(RankItem item) => _rankDetailUiController._settingShowName.Raise((_rankItem = item).ShowName);

    public void GetRankDetail()
    {
        if (_rankItem.RankType == 0)
            Detail.Send(new() { ["name"] = _rankItem.Name }, Take);
    }

    void Take(Dictionary<string, object?> reply)
    {
        var (own, value) = (reply.Int("selfRank"), Math.Floor(reply.Number("selfValue")));
        _myRankDetail = new()
        {
            Rank = own == 0 ? -1 : own,
            Room = -1,
            JPClass = -1,
            ValueType = reply.Text("valueType"),
            Gold = value,
            GoldWin = value,
            JPWin = value,
            LvInc = (int)value,
        };
        RankDetailItems =
        [
            .. reply.List<object>("data").Select(row => RankDetailItem.Read(row as Dictionary<string, object?>, _myRankDetail.ValueType)),
        ];
        _HaveDataEvent.Raise(RankDetailItems.Length == 0);
        _rankDataUpdateInfoEvent.Raise(Array.Find(_rankUpdateInfos, info => info.RankName == _rankItem.Name)?.MultiLanguageKey ?? "");
        _rankDetailUiController.Show(RankDetailItems, _myRankDetail);
    }
}

/// <summary>One ranking's tab, and the page that it opens.</summary>
public sealed class RankDetailUIController : Component
{
    /// <summary>Its group takes no press on the tab that is chosen.</summary>
    public required Toggle DetailButton { get; init; }

    /// <summary>Builds a line of this ranking.</summary>
    public required Func<RankDetailItemManager> OtherRankDetailItems { private get; set; }

    public required RankListUIController _rankListUIController { get; init; }

    /// <summary>The page, once the player has turned to it.</summary>
    public SceneObject? View { get; private set; }

    public RankBoard? Board { get; private set; }

    public ScrollView? ScrollRect => Board?.Rows.List.ScrollRect;

    /// <summary>The player has turned to it, or away from it.</summary>
    public readonly BoolEvent _OnSelect = new();

    public readonly StringEvent _settingShowName = new();

    public void Selected(bool isSelected) => _OnSelect.Raise(isSelected);

    public void Open(SceneObject page)
    {
        View = page;
        Board = RankListUIController.Board(page, () => Line(isSelf: false), () => Line(isSelf: true));
        var seen = page.Add(new ActiveEvent());
        seen._OnEnable.To(this, static v => v.Selected(true));
        seen._OnDisable.To(this, static v => v.Selected(false));
    }

    /// <param name="own">The player's own line; below 0 he has none.</param>
    public void Show(RankDetailItem[] rows, RankDetailItem own)
    {
        Board!.ShowOwn(own.Rank < 0 ? null : Board.Own.Get<RankDetailItemManager>()!.Read(own));
        // Whose they are is enough to find one. What else there is, each reads when it comes into sight.
        Board.Show([.. rows.Select(static row => new RankLine(row.Rank, row.Uid, "", "", ""))]);
    }

    RankDetailItemManager Line(bool isSelf)
    {
        var line = OtherRankDetailItems();
        (line._isSelf, line.Controller) = (isSelf, _rankListUIController);
        return line;
    }
}

/// <summary>A line of a ranking. Who he is stands in it, what the ranking ranks by, and where and when it was, as far as the server says so.</summary>
public sealed class RankDetailItemManager : RankRow
{
    readonly List<string> _notes = [];
    string _icon = "";

    public RankListUIController? Controller { private get; set; }

    /// <summary>It is the player's own.</summary>
    public bool _isSelf { get; set; }

    /// <summary>Stands before amounts.</summary>
    public string GoldIcon { get; init; } = "🪙";

    public readonly SceneEvent _OnInitEvent = new(),
        _OnSelfGoldIconEvent = new(),
        _OnSelfIncLvIconEvent = new();

    public readonly IntEvent _gettingJPClass = new();

    public readonly StringEvent _gettingRoomId = new();

    public RankDetailItemManager()
    {
        _OnInitEvent.To(_notes, static notes => notes.Clear());
        _gettingRoomId.To(_notes, static (notes, room) => notes.Add(HallTypeController.GetHallType(int.Parse(room))));
        _gettingJPClass.To(_notes, static (notes, jackpot) => notes.Add($"JP {jackpot}"));
        _OnSelfGoldIconEvent.To(this, static line => line._icon = line.GoldIcon);
        _OnSelfIncLvIconEvent.To(this, static line => line._icon = "⬆️");
    }

    public override void GetDate(int index)
    {
        GetDetail(index);
        if (Line.Uid == PlayerProxy.Instance.Id)
            SetHighLight();
    }

    /// <summary>Shows a line of the ranking that is seen.</summary>
    public void GetDetail(int index) => SetRankDetailItem(Controller!.GetRankDetail(index));

    public void SetRankDetailItem(RankDetailItem row) => Show(Read(row));

    /// <summary>Tells what of it is to be seen.</summary>
    public RankLine Read(RankDetailItem row)
    {
        var player = PlayerProxy.Instance;
        _OnInitEvent.Raise();
        if (row.GameId.Length > 0)
            _notes.Add(MultilanguageManager.GetGameName(row.GameId));
        if (row.Room >= 0)
            _gettingRoomId.Raise($"{row.Room}");
        if (row.JPClass >= 0)
            _gettingJPClass.Raise(row.JPClass);
        if (row.CreateTime > 0)
            _notes.Add(UTC.GetDate(row.CreateTime));
        (row.ValueType == RankDetailItem.Levels ? _OnSelfIncLvIconEvent : _OnSelfGoldIconEvent).Raise();
        var (value, note) = ($"{_icon} {row.Value:N0}", string.Join("  ·  ", _notes));
        return _isSelf
            ? new(row.Rank, player.Id, WithLevel(player.Name, player.Level), player.Pic, value, note)
            : new(row.Rank, row.Uid, WithLevel(row.NickName, row.Lv), row.Avatar, value, note);
    }

    static string WithLevel(string name, int level) => level > 0 ? $"{name}  ·  {Wording.Of("profile.level")} {level}" : name;
}
