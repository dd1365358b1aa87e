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
    const string Levels = "lvInc";

    /// <summary>An empty one.</summary>
    public RankDetailItem()
        : this(0, "", "", "", 0, 0, 0, 0, 0, 0, 0, 0, "", "") { }

    public static RankDetailItem Read(Dictionary<string, object?>? row) =>
        new(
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
            "gold",
            row.Text("avatar")
        );

    /// <summary>What the ranking ranks by.</summary>
    /// <param name="type">The kind of value that the server names for it.</param>
    public readonly string Describe(string type)
    {
        double[] amounts = [Gold, GoldWin, JPWin];
        return type == Levels || (LvInc >= 0 && Array.TrueForAll(amounts, static amount => amount < 0))
            ? $"⬆️ {LvInc:N0}"
            : $"{Math.Max(0, Array.Find(amounts, static amount => amount >= 0)):N0}";
    }

    /// <summary>Where and when it was, as far as the server says so.</summary>
    public readonly string Note =>
        string.Join(
            "  ·  ",
            new[]
            {
                GameId.Length > 0 ? MultilanguageManager.GetGameName(GameId) : "",
                Room >= 0 ? HallTypeController.GetHallType(Room) : "",
                JPClass >= 0 ? $"JP {JPClass}" : "",
                CreateTime > 0 ? UTC.GetDate(CreateTime) : "",
            }.Where(static part => part.Length > 0)
        );
}

/// <summary>Asks which rankings there are.</summary>
public sealed class RankList : Component
{
    RankItem[] _rankItems = [];

    public required RpcRequester _rpcRequest { get; init; }

    public required RankListUIController _rankListUiController { get; init; }

    public void OpenNormalLeaderBoard() => GetAPIRankList("/api/rank/getList", 0);

    public void GetAPIRankList(string path, int rankType) =>
        new Ask(_rpcRequest, path, "GET") { Refusing = Refusing.InPassing }.Send(answered: reply =>
            SetRankItems([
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
            _rankListUiController.InitRankLists(_rankItems = items);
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

    public void SetRankItem(RankItem item) => _rankItem = item;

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
            ValueType = reply.Text("valueType"),
            Gold = value,
            GoldWin = value,
            JPWin = value,
            LvInc = (int)value,
        };
        RankDetailItems = [.. reply.List<object>("data").Select(static row => RankDetailItem.Read(row as Dictionary<string, object?>))];
        _HaveDataEvent.Raise(RankDetailItems.Length == 0);
        _rankDataUpdateInfoEvent.Raise(Array.Find(_rankUpdateInfos, info => info.RankName == _rankItem.Name)?.MultiLanguageKey ?? "");
        _rankDetailUiController.Show(RankDetailItems, _myRankDetail);
    }
}

/// <summary>One ranking's page.</summary>
public sealed class RankDetailUIController : Component
{
    public required RankBoard Board { get; init; }

    public required RankDetailItemManager Others { get; init; }

    public required RankDetailItemManager Own { get; init; }

    /// <summary>The player has turned to it, or away from it.</summary>
    public readonly BoolEvent _OnSelect = new();

    public void Selected(bool isSelected) => _OnSelect.Raise(isSelected);

    protected override void Shown() => Selected(true);

    protected override void Hidden() => Selected(false);

    /// <param name="own">The player's own line; below 0 he has none.</param>
    public void Show(RankDetailItem[] rows, RankDetailItem own) =>
        Board.Show(
            [.. rows.Select(row => Others.SetRankDetailItem(row with { ValueType = own.ValueType }))],
            own.Rank < 0 ? null : Own.SetRankDetailItem(own)
        );
}

/// <summary>Says what of a line is to be read, and shows whose it is.</summary>
public sealed class RankDetailItemManager : Component
{
    public required RankBoard Board { get; init; }

    public RankListUIController? Controller { private get; set; }

    /// <summary>It is the player's own.</summary>
    public bool _isSelf { get; init; }

    /// <summary>The last one that was read.</summary>
    public RankLine Line { get; private set; } = new(0, "", "", "", "");

    /// <summary>Reads a line of the ranking that is seen.</summary>
    public void GetDetail(int index) => SetRankDetailItem(Controller!.GetRankDetail(index));

    public RankLine SetRankDetailItem(RankDetailItem row)
    {
        var (player, value) = (PlayerProxy.Instance, row.Describe(row.ValueType));
        return Line = _isSelf
            ? new(row.Rank, player.Id, WithLevel(player.Name, player.Level), player.Pic, value)
            : new(row.Rank, row.Uid, WithLevel(row.NickName, row.Lv), row.Avatar, value, row.Note);
    }

    public void OpenPlayerInfo() => Board.OpenPlayerInfo(Line);

    static string WithLevel(string name, int level) => level > 0 ? $"{name}  ·  {Refusals.Text("profile.level")} {level}" : name;
}
