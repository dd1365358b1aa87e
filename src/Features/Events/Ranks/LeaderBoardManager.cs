/// <summary>A line of those who have most.</summary>
public record struct LeaderBoardRegalItemDate(string PicUrl, string Rank, string PlayerName, string Chip, string Country, string Uid)
{
    public readonly Sprite CountrySprite => FlagLook.Of(Country);
}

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
)
{
    public readonly Sprite CountrySprite => FlagLook.Of(Country);
}

/// <summary>
/// The leaderboards: who has most in the house or in the player's country, and who has won the jackpots. One of them is on show at a
/// time.
/// </summary>
public sealed class LeaderBoardManager : MonoSingleton<LeaderBoardManager>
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

    public required RpcRequester _rpcRequester { get; init; }

    /// <summary>The board on show.</summary>
    public LeaderBoardState _state { get; private set; }

    /// <summary>Where it is shown.</summary>
    public LeaderBoardPage? Page { get; private set; }

    /// <summary>The player's place on it; 0 while he has none.</summary>
    public float CurrentRank { get; private set; }

    /// <summary>With the best jackpot that the player has won, or "--"; guests are told it, too.</summary>
    public readonly StringEvent _gettedJackpotWin = new();

    LeaderBoardRegalItemDate[] _globalDates = [],
        _localDates = [];
    LeaderBoardJackpotItemDate[] _jackpotDates = [];

    static string Country => SystemProxy.Instance.CountryCode is { Length: > 0 } code ? code : SystemProxy.Instance.Country;

    Ask Heroes => field ??= Waited(new(_rpcRequester, "leaderBoard.jp") { Refusing = Refusing.InPassing });

    Ask Regals => field ??= Waited(new(_rpcRequester, "leaderBoard.chip") { Refusing = Refusing.InPassing });

    /// <summary>The player comes to a board's page, for which it is asked anew.</summary>
    public void Open(LeaderBoardPage page)
    {
        Page = page;
        page._playerCountryImage.Sprite = FlagLook.Of(Country);
        switch (page.State)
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

    /// <summary>Nothing where he has come to another one already.</summary>
    public void Close(LeaderBoardPage page)
    {
        if (Page != page)
            return;
        ClearJackpotDates();
        (Page, _state) = (null, LeaderBoardState.None);
    }

    /// <summary>Nothing while that board is on show; so for the others.</summary>
    public void StartGetGlobalRegal() => GetRegal(LeaderBoardState.GloabalRegal, "g", "global", _limitGlobalCount);

    public void StartGetLocalRegal() => GetRegal(LeaderBoardState.LocalRegal, "l", "local", _limitLocalCount);

    public void StartGetJackpotHero()
    {
        if (!TurnTo(LeaderBoardState.JackpotHero))
            return;
        Heroes.Send(answered: reply =>
        {
            var own = reply.Map("player");
            var best = own.Long("jpBestWin") is var win and >= 1 ? InThousands($"{win}") : "--";
            _gettedJackpotWin.Raise(best);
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
            Show(_jackpotDates.Length, LeaderBoardJackpotItem.GetDate, own.Text("ranking"), best);
        });
    }

    /// <summary>Nobody waits for the heroes any more.</summary>
    public void ClearJackpotDates() => Heroes.Forget();

    /// <summary>A line of the richest that are on show; the first one in place of any that is not there.</summary>
    public LeaderBoardRegalItemDate GetRegalDate(int index) =>
        _state switch
        {
            LeaderBoardState.GloabalRegal => LineOf(_globalDates, index),
            LeaderBoardState.LocalRegal => LineOf(_localDates, index),
            _ => default,
        };

    public LeaderBoardJackpotItemDate GetJackpotDate(int index) => LineOf(_jackpotDates, index);

    static T LineOf<T>(T[] lines, int index)
        where T : struct => lines.ElementAtOrDefault((uint)index < lines.Length ? index : 0);

    /// <summary>The list goes to the player's own line.</summary>
    public void ShiftToCurrentRank() => Page?.Board.ShiftTo((int)CurrentRank);

    /// <summary>Where a list of so many lines has to stand for one of them to be in its middle: 1 is its beginning, 0 its end.</summary>
    public float CheckRankToScrollbarValue(float currentRank, int arrayCount) =>
        Page?.Board.CheckRankToScrollbarValue(currentRank, arrayCount) ?? 1;

    /// <summary>For developers: the list goes where a player of that place would stand.</summary>
    public void TestRank100() => TestRank(100);

    public void TestRank50() => TestRank(50);

    public void TestRank1() => TestRank(1);

    void TestRank(int rank)
    {
        CurrentRank = rank;
        ShiftToCurrentRank();
    }

    /// <summary>False where it is on show already.</summary>
    bool TurnTo(LeaderBoardState board)
    {
        if (_state == board)
            return false;
        ClearJackpotDates();
        Regals.Forget();
        (_state, CurrentRank) = (board, 0);
        return true;
    }

    /// <summary>The page on show says that its board is on its way.</summary>
    Ask Waited(Ask ask)
    {
        ask.OnWait.To(this, static (m, isOpen) => m.Page?.Wait.Active = isOpen);
        return ask;
    }

    void GetRegal(LeaderBoardState board, string type, string place, int limit)
    {
        if (!TurnTo(board))
            return;
        Regals.Send(new() { ["type"] = type, ["countryCode"] = Country }, reply =>
        {
            LeaderBoardRegalItemDate[] lines =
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
            if (board == LeaderBoardState.GloabalRegal)
                _globalDates = lines;
            else
                _localDates = lines;
            // The player may have turned to another board meanwhile.
            if (_state != board)
                return;
            var own = reply.Map("ranking");
            if (Page?.Places is { } places)
            {
                places.Owner.Active = CheckFbLogin();
                places.SetGlobalRank(own.Int("global"));
                places.SetLocalRank(own.Int("local"));
            }

            Show(
                lines.Length,
                LeaderBoardRegalItem.GetDate,
                own.Text(place),
                InThousands($"{Math.Floor(PlayerProxy.Instance.PlayerScoreCredit / 1000)}")
            );
        });
    }

    /// <summary>The player's own line, once he is known to the house.</summary>
    public RankLine? CheckCurrentRank(string amount) =>
        CheckFbLogin()
            ? new(
                (int)CurrentRank,
                PlayerProxy.Instance.Id,
                PlayerProxy.Instance.Name,
                PlayerProxy.Instance.Pic,
                amount,
                Flag: FlagLook.Of(Country)
            )
            : null;

    /// <summary>Guests are not ranked. There is no social network here, so an own account or a phone will do.</summary>
    public static bool CheckFbLogin() =>
        PlayerProxy.Instance.class1 != 0 || PlayerProxy.Instance.RegType != "AN" || PlayerProxy.Instance.GetTelStatus == "verified";

    void Show(int count, Func<int, RankLine> line, string ownPlace, string ownAmount)
    {
        CurrentRank = PlaceOf(ownPlace);
        var player = PlayerProxy.Instance;
        Page?.Board.Show(
            [.. Enumerable.Range(0, count).Select(line).Select((row, i) => row with { Uid = UidOf(row.Uid, i + 1) })],
            CheckCurrentRank(ownAmount),
            "rank.guest"
        );

        // Not every server says whose a line is: the player's own is found by its place, too.
        string UidOf(string uid, int rank) =>
            uid != player.Id && rank != CurrentRank ? uid
            : CheckFbLogin() ? player.Id
            : "";
    }

    /// <summary>As the server tells it; 0 for none.</summary>
    public static int PlaceOf(string rank) => int.TryParse(rank, out var place) ? place : 0;

    public static string InThousands(string amount) => long.TryParse(amount, out var number) ? $"{number:N0}k" : amount;
}

/// <summary>A page of the rankings that shows one of the leaderboards.</summary>
public sealed class LeaderBoardPage : Component
{
    public required LeaderBoardManager.LeaderBoardState State { get; init; }

    public required RankBoard Board { get; init; }

    /// <summary>The flag of the player's country.</summary>
    public required Image _playerCountryImage { get; init; }

    /// <summary>Only beside boards of the richest.</summary>
    public LeaderBoardRankController? Places { get; init; }

    /// <summary>Is there while the board is on its way.</summary>
    public required SceneObject Wait { get; init; }

    public static void Build(SceneObject page, LeaderBoardManager.LeaderBoardState state)
    {
        var board = RankListUIController.Board(page);
        var wait = page.Child("Wait").At(0, -30, 60, 60);
        WaitPanel.BuildSmall(wait);
        wait.Active = false;
        if (state == LeaderBoardManager.LeaderBoardState.JackpotHero)
            LeaderBoardManager.Instance._gettedJackpotWin.To(
                page.Child("Best").At(-326, 273, 260, 38).Write("", Styles.Text.Sized(17).Colored(Palette.PaleGold)),
                static (label, win) => label.Text = Refusals.Format("medals.best", win)
            );
        page.Add(
            new LeaderBoardPage
            {
                State = state,
                Board = board,
                Wait = wait,
                _playerCountryImage = page.Child("Own flag").At(-168, 273, FlagLook.Wide, FlagLook.High).Add(new Image()),
                Places = state == LeaderBoardManager.LeaderBoardState.JackpotHero ? null : LeaderBoardRankController.Build(page),
            }
        );
    }

    protected override void Shown() => LeaderBoardManager.Instance.Open(this);

    protected override void Hidden()
    {
        if (LeaderBoardManager.IsExist())
            LeaderBoardManager.Instance.Close(this);
    }
}

/// <summary>A line of the richest.</summary>
public static class LeaderBoardRegalItem
{
    public static RankLine GetDate(int index) => SetItem(LeaderBoardManager.Instance.GetRegalDate(index));

    public static RankLine SetItem(LeaderBoardRegalItemDate row) =>
        new(
            LeaderBoardManager.PlaceOf(row.Rank),
            row.Uid,
            row.PlayerName,
            row.PicUrl,
            LeaderBoardManager.InThousands(row.Chip),
            Flag: row.CountrySprite
        );
}

/// <summary>A line of the jackpots' heroes, with the day of the win.</summary>
public static class LeaderBoardJackpotItem
{
    public static RankLine GetDate(int index) => SetItem(LeaderBoardManager.Instance.GetJackpotDate(index));

    public static RankLine SetItem(LeaderBoardJackpotItemDate row) =>
        new(
            LeaderBoardManager.PlaceOf(row.Rank),
            row.Uid,
            row.Name,
            row.PicUrl,
            LeaderBoardManager.InThousands(row.Win),
            DateOf(row.Time),
            row.CountrySprite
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
