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
public sealed partial class LeaderBoardManager : MonoSingleton<LeaderBoardManager>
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

    /// <summary>A board is asked for, and has been on show for a moment.</summary>
    public readonly SceneEvent _gettingGlobalRegal = new(),
        _gettedGlobalRegal = new(),
        _gettingLocalRegal = new(),
        _gettedLocalRegal = new(),
        _gettingJackpotHero = new(),
        _gettedJackpotHero = new();

    /// <summary>With the best jackpot that the player has won, or "--"; guests are told it, too.</summary>
    public readonly StringEvent _gettedJackpotWin = new();

    /// <summary>With the player's own place, or "--": it is among those on the board, or not. "JP" is told for the jackpots' heroes.</summary>
    public readonly StringEvent _inRankBoard = new(),
        _notInRankBoard = new(),
        _inJPRankBoard = new(),
        _notInJPRankBoard = new();

    /// <summary>Guests have no place.</summary>
    public readonly SceneEvent _notFBLogin = new();

    readonly RoutineSlot _told;

    LeaderBoardRegalItemDate[] _globalDates = [],
        _localDates = [];
    LeaderBoardJackpotItemDate[] _jackpotDates = [];
    int _own = -1;

    public static string Country => SystemProxy.Instance.CountryCode is { Length: > 0 } code ? code : SystemProxy.Instance.Country;

    Ask Heroes => field ??= new(_rpcRequester, "leaderBoard.jp") { Refusing = Refusing.InPassing };

    Ask Regals => field ??= new(_rpcRequester, "leaderBoard.chip") { Refusing = Refusing.InPassing };

    public LeaderBoardManager()
    {
        _told = new(this);
        foreach (var getting in (SceneEvent[])[_gettingGlobalRegal, _gettingLocalRegal, _gettingJackpotHero])
            getting.To(this, static m => m.ShowWait(true));
        foreach (var getted in (SceneEvent[])[_gettedGlobalRegal, _gettedLocalRegal, _gettedJackpotHero])
            getted.To(this, static m => m.ShowWait(false));
    }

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
        Regals.Forget();
        _told.Stop();
        (Page, _state) = (null, LeaderBoardState.None);
    }

    /// <summary>Nothing while that board is on show; so for the others.</summary>
    public void StartGetGlobalRegal() =>
        GetRegal(LeaderBoardState.GloabalRegal, "g", "global", _limitGlobalCount, _gettingGlobalRegal, _gettedGlobalRegal);

    public void StartGetLocalRegal() =>
        GetRegal(LeaderBoardState.LocalRegal, "l", "local", _limitLocalCount, _gettingLocalRegal, _gettedLocalRegal);

    public void StartGetJackpotHero()
    {
        if (!TurnTo(LeaderBoardState.JackpotHero, _gettingJackpotHero))
            return;
        Heroes.Send(
            answered: reply =>
            {
                var own = reply.Map("player");
                _gettedJackpotWin.Raise(own.Long("jpBestWin") is var win and >= 1 ? InThousands($"{win}") : "--");
                CurrentRank = PlaceOf(own.Text("ranking"));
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
                Show([.. _jackpotDates.Select(LeaderBoardJackpotItem.Read)], _gettedJackpotHero);
            },
            ended: StopWaiting
        );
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

    /// <summary>False where it is on show already.</summary>
    bool TurnTo(LeaderBoardState board, SceneEvent getting)
    {
        if (_state == board)
            return false;
        ClearJackpotDates();
        Regals.Forget();
        _told.Stop();
        getting.Raise();
        (_state, CurrentRank, _own) = (board, 0, -1);
        CheckFbLogin();
        return true;
    }

    void ShowWait(bool isShown) => Page?.Wait.Active = isShown;

    /// <summary>No board comes: the server has refused it, or can't be reached.</summary>
    void StopWaiting()
    {
        if (!Heroes.IsOpen && !Regals.IsOpen && !_told.IsRunning)
            ShowWait(false);
    }

    void GetRegal(LeaderBoardState board, string type, string place, int limit, SceneEvent getting, SceneEvent getted)
    {
        if (!TurnTo(board, getting))
            return;
        Regals.Send(
            new() { ["type"] = type, ["countryCode"] = Country },
            reply =>
            {
                var own = reply.Map("ranking");
                CurrentRank = PlaceOf(own.Text(place));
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
                if (Page?.Places is { } places)
                {
                    places.Owner.Active = IsRanked;
                    places.SetGlobalRank(own.Int("global"));
                    places.SetLocalRank(own.Int("local"));
                }

                Show([.. lines.Select(LeaderBoardRegalItem.Read)], getted);
            },
            ended: StopWaiting
        );
    }

    /// <summary>Tells the player's own place once he is known to the house.</summary>
    public void CheckCurrentRank()
    {
        if (!IsRanked)
            return;
        var limit = _state switch
        {
            LeaderBoardState.GloabalRegal => _limitGlobalCount,
            LeaderBoardState.LocalRegal => _limitLocalCount,
            LeaderBoardState.JackpotHero => _limitJackpotCount,
            _ => 0,
        };
        TellPlace(CurrentRank > 0 && CurrentRank <= limit, CurrentRank > 0 ? $"{CurrentRank:N0}" : "--");
    }

    /// <summary>Until a board is there, nobody has a place on it. Guests never have one.</summary>
    public void CheckFbLogin()
    {
        if (IsRanked)
            TellPlace(isIn: false, "--");
        else
            _notFBLogin.Raise();
    }

    /// <summary>There is no social network here, so an own account or a phone will do.</summary>
    static bool IsRanked =>
        PlayerProxy.Instance.class1 != 0 || PlayerProxy.Instance.RegType != "AN" || PlayerProxy.Instance.GetTelStatus == "verified";

    void TellPlace(bool isIn, string place)
    {
        var (within, beyond) =
            _state == LeaderBoardState.JackpotHero ? (_inJPRankBoard, _notInJPRankBoard) : (_inRankBoard, _notInRankBoard);
        (isIn ? within : beyond).Raise(place);
    }

    /// <summary>Not every server says whose a line is: the player's own is found by its place, too.</summary>
    public bool IsOwn(int index) => index == _own;

    void Show(RankLine[] lines, SceneEvent getted)
    {
        var player = PlayerProxy.Instance;
        var own = Array.FindIndex(lines, line => line.Uid == player.Id);
        _own =
            !IsRanked ? -1
            : own >= 0 ? own
            : (int)CurrentRank - 1;
        if (_own >= 0 && _own < lines.Length)
            lines[_own] = lines[_own] with { Uid = player.Id };
        CheckCurrentRank();
        Page?.Board.Show(lines);
        _told.Replace(Tell(getted));
    }

    static IEnumerator<Wait> Tell(SceneEvent getted)
    {
        yield return Wait.Seconds(0.5);
        getted.Raise();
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

    /// <summary>What stands behind the player's own place: his chips, or his best jackpot.</summary>
    string _best = "--";

    /// <summary>The page on show follows what is told of the player's own place.</summary>
    public static void Follow(LeaderBoardManager boards)
    {
        foreach (var place in (StringEvent[])[boards._inRankBoard, boards._notInRankBoard, boards._inJPRankBoard, boards._notInJPRankBoard])
            place.To(boards, static (b, told) => b.Page?.ShowOwn(told));
        boards._notFBLogin.To(boards, static b => b.Page?.Board.ShowOwn(null, "rank.guest"));
    }

    public static void Build(SceneObject page, LeaderBoardManager.LeaderBoardState state)
    {
        var isOfHeroes = state == LeaderBoardManager.LeaderBoardState.JackpotHero;
        var board = RankListUIController.Board(
            page,
            isOfHeroes ? static () => new LeaderBoardJackpotItem() : static () => new LeaderBoardRegalItem()
        );
        var wait = page.Child("Wait").At(0, -30, 60, 60);
        WaitPanel.BuildSmall(wait);
        wait.Active = false;
        var own = page.Add(
            new LeaderBoardPage
            {
                State = state,
                Board = board,
                Wait = wait,
                _playerCountryImage = page.Child("Own flag").At(-168, 273, FlagLook.Wide, FlagLook.High).Add(new Image()),
                Places = isOfHeroes ? null : LeaderBoardRankController.Build(page),
            }
        );
        if (!isOfHeroes)
            return;
        var best = page.Child("Best").At(-326, 273, 260, 38).Write("", Styles.Text.Sized(17).Colored(Palette.PaleGold));
        best.Follow(LeaderBoardManager.Instance._gettedJackpotWin, static win => Wording.Format("medals.best", win));
        LeaderBoardManager.Instance._gettedJackpotWin.To(own, static (p, win) => p._best = win);
    }

    void ShowOwn(string place)
    {
        var player = PlayerProxy.Instance;
        Board.ShowOwn(
            new(
                int.TryParse(place, System.Globalization.NumberStyles.AllowThousands, null, out var rank) ? rank : 0,
                player.Id,
                player.Name,
                player.Pic,
                State == LeaderBoardManager.LeaderBoardState.JackpotHero
                    ? _best
                    : LeaderBoardManager.InThousands($"{Math.Floor(player.PlayerScoreCredit / 1000)}"),
                Flag: FlagLook.Of(LeaderBoardManager.Country)
            )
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
public sealed class LeaderBoardRegalItem : RankRow
{
    public override void GetDate(int index)
    {
        SetItem(LeaderBoardManager.Instance.GetRegalDate(index));
        if (LeaderBoardManager.Instance.IsOwn(index))
            SetHighLight();
    }

    public void SetItem(LeaderBoardRegalItemDate row) => Show(Read(row));

    protected override void Hidden() => DespawnHighLight();

    public static RankLine Read(LeaderBoardRegalItemDate row) =>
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
public sealed class LeaderBoardJackpotItem : RankRow
{
    public override void GetDate(int index)
    {
        SetItem(LeaderBoardManager.Instance.GetJackpotDate(index));
        if (LeaderBoardManager.Instance.IsOwn(index))
            SetHighLight();
    }

    public void SetItem(LeaderBoardJackpotItemDate row) => Show(Read(row));

    protected override void Hidden() => DespawnHighLight();

    public static RankLine Read(LeaderBoardJackpotItemDate row) =>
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
    const string GlobalPlace = "Global",
        LocalPlace = "Local";

    /// <summary>Where the player has no place, it is pale.</summary>
    static readonly Controller Places = new Controller()
        .Parameter(GlobalPlace)
        .Parameter(LocalPlace)
        .Layer(GlobalPlace)
        .State("None", Dim(GlobalPlace))
        .State("Placed", Shine(GlobalPlace))
        .When(GlobalPlace, Compare.Greater, 0, to: "Placed", from: "None")
        .When(GlobalPlace, Compare.Less, 1, to: "None", from: "Placed")
        .Layer(LocalPlace)
        .State("None", Dim(LocalPlace))
        .State("Placed", Shine(LocalPlace))
        .When(LocalPlace, Compare.Greater, 0, to: "Placed", from: "None")
        .When(LocalPlace, Compare.Less, 1, to: "None", from: "Placed");

    public required Label Global { get; init; }

    public required Label Local { get; init; }

    public readonly IntEvent _gettingGlobalRank = new(),
        _gettingLocalRank = new();

    public StateMachine animator => field ??= Get<StateMachine>()!;

    public static LeaderBoardRankController Build(SceneObject page)
    {
        var item = page.Child("Places").At(-326, 273, 260, 38);
        item.Active = false;
        item.Add(new StateMachine { Controller = Places });
        var badge = item.Add(
            new LeaderBoardRankController
            {
                Global = item.Child(GlobalPlace).At(-66, 0, 120, 38).Pill("🏛️", 0, 0, 120),
                Local = item.Child(LocalPlace).At(66, 0, 120, 38).Pill("📍", 0, 0, 120),
            }
        );
        badge.Global.Follow(badge._gettingGlobalRank, Write);
        badge.Local.Follow(badge._gettingLocalRank, Write);
        return badge;
    }

    public void SetGlobalRank(int rank)
    {
        animator.Set(GlobalPlace, rank);
        _gettingGlobalRank.Raise(rank);
    }

    public void SetLocalRank(int rank)
    {
        animator.Set(LocalPlace, rank);
        _gettingLocalRank.Raise(rank);
    }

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

    static Clip Dim(string pill) => new Clip(0.3f).Move(pill, Motions.Fade(0.6f, 0.6f));

    static Clip Shine(string pill) => new Clip(0.4f).Move(pill, Motions.Pulse());

    static string Write(int rank) => rank > 0 ? $"{rank:N0}" : "–";
}
