/// <summary>A line of those who have most.</summary>
public record struct LeaderBoardRegalItemDate(string PicUrl, string Rank, string PlayerName, string Chip, string Country, string Uid);

/// <summary>A line of those who have won a jackpot.</summary>
public record struct LeaderBoardJackpotItemDate(
    string PicUrl,
    string Country,
    string GameId,
    string Name,
    string Win,
    string Time,
    string Rank,
    string Uid
);

/// <summary>One of the leaderboards: who has most in the house or in the player's country, or who has won the jackpots.</summary>
public sealed class LeaderBoardManager : Component
{
    public enum LeaderBoardState
    {
        None,
        GloabalRegal,
        LocalRegal,
        JackpotHero,
    }

    public int _limitGlobalCount = 100,
        _limitLocalCount = 100,
        _limitJackpotCount = 100;

    public required LeaderBoardState _state { get; init; }

    public required RpcRequester _rpcRequester { get; init; }

    public required RankBoard Board { get; init; }

    /// <summary>The flag of the player's country.</summary>
    public required Image _playerCountryImage { get; init; }

    /// <summary>Only beside boards of the richest.</summary>
    public LeaderBoardRankController? Places { get; init; }

    public float CurrentRank { get; private set; }

    LeaderBoardRegalItemDate[] _regalDates = [];
    LeaderBoardJackpotItemDate[] _jackpotDates = [];

    static string Country => SystemProxy.Instance.CountryCode is { Length: > 0 } code ? code : SystemProxy.Instance.Country;

    Ask Heroes => field ??= new(_rpcRequester, "leaderBoard.jp") { Refusing = Refusing.InPassing };

    Ask Regals => field ??= new(_rpcRequester, "leaderBoard.chip") { Refusing = Refusing.InPassing, IsRenewed = true };

    public static void Build(SceneObject page, RpcRequester requester, LeaderBoardState board) =>
        page.Add(
            new LeaderBoardManager
            {
                _state = board,
                _rpcRequester = requester,
                Board = RankListUIController.Board(page),
                _playerCountryImage = page.Child("Own flag").At(-168, 273, FlagLook.Wide, FlagLook.High).Add(new Image()),
                Places = board == LeaderBoardState.JackpotHero ? null : LeaderBoardRankController.Build(page),
            }
        );

    public void StartGetGlobalRegal() => GetRegal("g", "global", _limitGlobalCount);

    public void StartGetLocalRegal() => GetRegal("l", "local", _limitLocalCount);

    public void StartGetJackpotHero() =>
        Heroes.Send(answered: reply =>
        {
            var own = reply.Map("player");
            var best = own.Long("jpBestWin");
            _jackpotDates =
            [
                .. reply
                    .Maps("board")
                    .Take(_limitJackpotCount)
                    .Select(static row => new LeaderBoardJackpotItemDate(
                        row.Text("pic"),
                        row.Text("countryCode"),
                        row.Text("gameId"),
                        row.Text("name"),
                        row.Text("win"),
                        row.Text("time"),
                        row.Text("rank"),
                        row.Text("uid")
                    )),
            ];
            Show(_jackpotDates.Select(LeaderBoardJackpotItem.SetItem), own.Text("ranking"), best < 1 ? "--" : InThousands($"{best}"));
        });

    /// <summary>Nobody waits for the heroes any more.</summary>
    public void ClearJackpotDates() => Heroes.Forget();

    /// <summary>A line of the richest; the first one in place of any that is not there.</summary>
    public LeaderBoardRegalItemDate GetRegalDate(int index) => LineOf(_regalDates, index);

    public LeaderBoardJackpotItemDate GetJackpotDate(int index) => LineOf(_jackpotDates, index);

    static T LineOf<T>(T[] lines, int index)
        where T : struct => lines.ElementAtOrDefault((uint)index < lines.Length ? index : 0);

    /// <summary>For developers: the list goes where a player of that place would stand.</summary>
    public void TestRank100() => TestRank(100);

    public void TestRank50() => TestRank(50);

    public void TestRank1() => TestRank(1);

    void TestRank(int rank)
    {
        CurrentRank = rank;
        Board.ShiftTo(rank);
    }

    protected override void Hidden() => ClearJackpotDates();

    protected override void Shown()
    {
        _playerCountryImage.Sprite = FlagLook.Of(Country);
        switch (_state)
        {
            case LeaderBoardState.GloabalRegal:
                StartGetGlobalRegal();
                break;
            case LeaderBoardState.LocalRegal:
                StartGetLocalRegal();
                break;
            case LeaderBoardState.JackpotHero:
                StartGetJackpotHero();
                break;
        }
    }

    void GetRegal(string type, string place, int limit) => Regals.Send(new() { ["type"] = type, ["countryCode"] = Country }, reply =>
        {
            if (Places is not null)
                Places.Owner.Active = CheckFbLogin();
            Places?.SetGlobalRank(reply.Map("ranking").Int("global"));
            Places?.SetLocalRank(reply.Map("ranking").Int("local"));
            _regalDates =
            [
                .. reply
                    .Maps("board")
                    .Take(limit)
                    .Select(static row => new LeaderBoardRegalItemDate(
                        row.Text("pic"),
                        row.Text("ranking"),
                        row.Text("nickname"),
                        row.Text("chip"),
                        row.Text("countryCode"),
                        row.Text("uid")
                    )),
            ];
            Show(
                _regalDates.Select(LeaderBoardRegalItem.SetItem),
                reply.Map("ranking").Text(place),
                InThousands($"{Math.Floor(PlayerProxy.Instance.PlayerScoreCredit / 1000)}")
            );
        });

    /// <summary>The player's own line, once he is known to the house.</summary>
    RankLine? CheckCurrentRank(string amount) =>
        CheckFbLogin()
            ? new((int)CurrentRank, PlayerProxy.Instance.Id, PlayerProxy.Instance.Name, PlayerProxy.Instance.Pic, amount, Country: Country)
            : null;

    /// <summary>Guests are not ranked. There is no social network here, so an own account or a phone will do.</summary>
    public static bool CheckFbLogin() =>
        PlayerProxy.Instance.class1 != 0 || PlayerProxy.Instance.RegType != "AN" || PlayerProxy.Instance.GetTelStatus == "verified";

    void Show(IEnumerable<RankLine> rows, string ownPlace, string ownAmount)
    {
        CurrentRank = int.TryParse(ownPlace, out var place) ? place : 0;
        var player = PlayerProxy.Instance;
        Board.Show(
            [.. rows.Select((row, i) => row with { Rank = i + 1, Uid = UidOf(row.Uid, i + 1) })],
            CheckCurrentRank(ownAmount),
            "rank.guest"
        );

        // Not every server says whose a line is: the player's own is found by its place, too.
        string UidOf(string uid, int rank) =>
            uid != player.Id && rank != CurrentRank ? uid
            : CheckFbLogin() ? player.Id
            : "";
    }

    public static string InThousands(string amount) => long.TryParse(amount, out var number) ? $"{number:N0}k" : amount;
}

/// <summary>A line of the richest.</summary>
static class LeaderBoardRegalItem
{
    /// <summary>A country that isn't named has a flag, too.</summary>
    public const string Unknown = "?";

    public static RankLine SetItem(LeaderBoardRegalItemDate row) =>
        new(
            0,
            row.Uid,
            row.PlayerName,
            row.PicUrl,
            LeaderBoardManager.InThousands(row.Chip),
            Country: row.Country.Length > 0 ? row.Country : Unknown
        );
}

/// <summary>A line of the jackpots' heroes, with the day of the win.</summary>
static class LeaderBoardJackpotItem
{
    public static RankLine SetItem(LeaderBoardJackpotItemDate row) =>
        new(
            0,
            row.Uid,
            string.Join("  ·  ", new[] { row.Name, DateOf(row.Time) }.Where(static part => part.Length > 0)),
            row.PicUrl,
            LeaderBoardManager.InThousands(row.Win),
            Country: row.Country.Length > 0 ? row.Country : LeaderBoardRegalItem.Unknown
        );

    static string DateOf(string milliseconds) =>
        long.TryParse(milliseconds, out var time)
            ? DateTimeOffset
                .FromUnixTimeMilliseconds(time)
                .ToLocalTime()
                .ToString(
                    SystemProxy.Instance.LanguageCode == "en" ? "MM/dd/yy" : "yy/MM/dd",
                    System.Globalization.CultureInfo.InvariantCulture
                )
            : "";
}

/// <summary>The player's place in the house and in his country, beside each other.</summary>
public sealed class LeaderBoardRankController : Component
{
    public required Label Global { get; init; }

    public required Label Local { get; init; }

    public static LeaderBoardRankController Build(SceneObject page)
    {
        var item = page.Child("Places").At(-326, 273, 260, 38);
        item.Active = false;
        return item.Add(new LeaderBoardRankController { Global = item.Pill("🏛️", -66, 0, 120), Local = item.Pill("📍", 66, 0, 120) });
    }

    public void SetGlobalRank(int rank) => Global.Text = Write(rank);

    public void SetLocalRank(int rank) => Local.Text = Write(rank);

    /// <summary>For developers: places that a player may have, in the house and in his country.</summary>
    public void TestRank1() => TestRank(10, 3);

    public void TestRank2() => TestRank(0, 0);

    public void TestRank3() => TestRank(0, 10);

    public void TestRank4() => TestRank(10, 0);

    void TestRank(int global, int local)
    {
        SetGlobalRank(global);
        SetLocalRank(local);
    }

    static string Write(int rank) => rank > 0 ? $"{rank:N0}" : "–";
}
