/// <summary>Bets with tickets on what the house will see: asks, and keeps the last answers.</summary>
public sealed class GamblingProxy : CallAPISingletion<GamblingProxy>
{
    public record struct Ticket(int Type, int Count);

    /// <summary>What the player holds.</summary>
    public record struct Me(Ticket[] Tickets);

    public record struct List(string Id, string Title, string Content, double TotalAmount, long EndTime, int Status);

    public record struct GamblingList(List[] Lists, Me Me);

    public record struct Result(string Answer, double SingleWin, double OwnWin);

    public record struct BetList(
        string BetId,
        string BetName,
        int BetTotalCount,
        double BetTotalAmount,
        int MeCount,
        double MeAmount,
        int BetStatus,
        int DetailStatus
    );

    /// <summary>
    /// Each field starts empty and not null, so the detail can be read before the first answer has
    /// come.
    /// </summary>
    public sealed class GamblingDetail
    {
        public string Id = "",
            Title = "",
            Content = "",
            Description = "",
            Period = "";
        public double TotalAmount,
            Bottom;
        public long StartTime,
            EndTime;
        public int Single,
            Status;
        public BetList[] BetLists = [];
        public Result Result = new("", 0, 0);
        public Me Me = new([]);
    }

    public record struct MeTicket(int Type, int Holded, long EndTime);

    public record struct MeQuantity(int Type, string Caused, int Input, int Output, long TradeDate);

    /// <summary>
    /// Name is filled from the reply's "title", which is the question; BetName is the answer that
    /// was bet on.
    /// </summary>
    public record struct MeHistory(
        string Id,
        string Name,
        string BetName,
        int Count,
        double Amount,
        double Win,
        long StartTime,
        long EndTime
    );

    /// <summary>
    /// AwardTime is read from the reply's "rewardTime".
    /// </summary>
    public record struct LeaderboardBigWin(string SeqNo, string Title, string Uid, string NickName, double Win, long AwardTime);

    public record struct LeaderboardBet(string Rank, string Uid, string NickName, int Count, double Amount);

    public record struct ReissueKey(int Value, int Threshold, int Count);

    /// <summary>
    /// Rows are registered and looked up by this prefix plus the path, so both sides must build the
    /// name in the same way.
    /// </summary>
    const string Root = "/api/gambling/";

    /// <summary>What was asked while the last question of its kind was on its way.</summary>
    readonly Dictionary<string, Action> _next = [];

    /// <summary>
    /// The first is the question of the last detail answer, the second the one that was in sight
    /// when NowBetId was last set. They differ once the player turns on with a bet still open.
    /// </summary>
    string _nowGamblingId = "",
        _betGamblingId = "";

    /// <summary>
    /// Each path that is asked for or listened to needs its row from here. Success and failure both
    /// lead to AskNext; if failure did not, a question waiting behind a failed one would stay
    /// unsent. "bet" and "collectreissueKey" never go through Ask, so nothing waits for them.
    /// </summary>
    public GamblingProxy()
    {
        foreach (
            var path in (ReadOnlySpan<string>)
                [
                    "list",
                    "detail",
                    "bet",
                    "me/ticket",
                    "me/quantity",
                    "me/history",
                    "leaderboard/bigwin",
                    "leaderboard/bet",
                    "collectreissueKey",
                ]
        )
        {
            var row = AddRow(Root + path);
            foreach (var ended in (SceneEvent[])[row.APISuccess, row.Failed])
                ended.To(this, p => p.AskNext(path));
        }
    }

    /// <summary>With another player's uid.</summary>
    public readonly StringEvent _OnOpenProfile = new();

    /// <summary>With how many rows have come: of the player's tickets, of those that came and went, of his bets, and of the best wins.</summary>
    public readonly IntEvent _OnMeTicketCount = new(),
        _OnMeQuantityCount = new(),
        _OnMeHistoryCount = new(),
        _OnLeaderboardBigWinCount = new();

    /// <summary>What is bet on. Another question may come into sight while the player still counts his tickets.</summary>
    public string NowBetId
    {
        get;
        // Setting the answer also pins the question it belongs to. If an answer of question A is
        // chosen and B then comes into sight, SendBet still sends A's id with it. Set this while
        // the right question is shown, as a later detail answer does not change the pinned id.
        set => (field, _betGamblingId) = (value, _nowGamblingId);
    } = "";

    /// <summary>
    /// Starts with no questions and no tickets, which the panel takes as a list that has not come.
    /// </summary>
    public GamblingList GetGamblingListData { get; private set; } = new([], new([]));

    public GamblingDetail GetGamblingDetailData { get; private set; } = new();

    public MeTicket[] GetMeTicketsData { get; private set; } = [];

    public MeQuantity[] GetMeQuantitiesData { get; private set; } = [];

    public MeHistory[] GetMeHistoriesData { get; private set; } = [];

    public LeaderboardBigWin[] GetLeaderboardBigWinData { get; private set; } = [];

    public LeaderboardBet[] GetLeaderboardBetData { get; private set; } = [];

    /// <summary>
    /// Null when the last answer held no row for the player himself.
    /// </summary>
    public LeaderboardBet? GetLeaderboardBetMeData { get; private set; }

    /// <summary>
    /// All zeros until a reply has brought the keys.
    /// </summary>
    public ReissueKey GetReissueKey { get; private set; }

    /// <summary>Raised when that question has been answered.</summary>
    public SceneEvent Answered(string path) => Row(Root + path).APISuccess;

    /// <summary>The question is closed, or the tickets have run out.</summary>
    public SceneEvent OnNotBet => Row(Root + "bet").Failed;

    /// <summary>The last question stays before the player.</summary>
    public SceneEvent OnNotTurned => Row(Root + "detail").Failed;

    /// <summary>
    /// The whole list and the player's tickets are replaced together, so places handed out earlier
    /// may now point to other questions or past the end.
    /// </summary>
    public void GetList() => Ask("list", reply =>
        {
            GetGamblingListData = new(
                [
                    .. reply
                        .Maps("list")
                        .Select(static one => new List(
                            one.Text("id"),
                            one.Text("title"),
                            one.Text("content"),
                            one.Amount("totalAmount"),
                            one.Long("endTime"),
                            one.Int("status")
                        )),
                ],
                CreateMe(reply)
            );
            TakeKeys(reply);
        });

    public void GetDetail(string id) =>
        Ask(
            "detail",
            reply =>
            {
                // Null when the reply has no result; the detail then gets an empty answer and zero
                // wins, so readers need no null check.
                var result = reply.Map("result");
                GetGamblingDetailData = new()
                {
                    Id = reply.Text("id"),
                    Title = reply.Text("title"),
                    Content = reply.Text("content"),
                    Description = reply.Text("description"),
                    Period = reply.Text("period"),
                    TotalAmount = reply.Amount("totalAmount"),
                    StartTime = reply.Long("startTime"),
                    EndTime = reply.Long("endTime"),
                    Single = reply.Int("single"),
                    Bottom = reply.Number("bottom"),
                    Status = reply.Int("status"),
                    BetLists = CreateBetList(reply),
                    Me = CreateMe(reply),
                    Result = result is null
                        ? new("", 0, 0)
                        : new(result.Text("answer"), result.Amount("singleWin"), result.Amount("ownWin")),
                };
                // Taken from the reply and not from the id asked for, so the current question
                // changes only when its detail has really come. A request that fails or waits
                // leaves it alone.
                _nowGamblingId = GetGamblingDetailData.Id;
            },
            new() { ["id"] = id }
        );

    /// <summary>
    /// Asks again for the question last received, not for one that is still on its way.
    /// </summary>
    public void ReloadDetail() => GetDetail(_nowGamblingId);

    /// <summary>
    /// Sent at once and not through Ask, so a bet is never held back or replaced by a later one as
    /// a question can be. NowBetId must have been set before, since it also fixes the question's
    /// id. Each ticket goes out as a type with its count, and only the keys are taken from the
    /// reply; whoever shows tickets or totals must ask for them again.
    /// </summary>
    public void SendBet(Ticket[] tickets) =>
        GetRequest(
            Root + "bet",
            "POST",
            new()
            {
                ["id"] = _betGamblingId,
                ["betId"] = NowBetId,
                ["tickets"] = tickets
                    .Select(static ticket => (object?)new Dictionary<string, object?> { ["type"] = ticket.Type, ["count"] = ticket.Count })
                    .ToList(),
            },
            null,
            TakeKeys
        );

    public void GetMeTicket() => Ask("me/ticket", reply =>
        {
            GetMeTicketsData =
            [
                .. reply.Maps("list").Select(static one => new MeTicket(one.Int("type"), one.Int("holded"), one.Long("endTime"))),
            ];
            // Raised after the data is stored, because listeners get only the number and look up
            // each row by its place. The other counts below follow the same order.
            _OnMeTicketCount.Raise(GetMeTicketsData.Length);
        });

    public void GetMeQuantity() => Ask("me/quantity", reply =>
        {
            GetMeQuantitiesData =
            [
                .. reply
                    .Maps("list")
                    .Select(static one => new MeQuantity(
                        one.Int("type"),
                        one.Text("caused"),
                        one.Int("input"),
                        one.Int("output"),
                        one.Long("tradeDate")
                    )),
            ];
            // Zero is raised as well; it is how a table learns that it has to say there is
            // nothing.
            _OnMeQuantityCount.Raise(GetMeQuantitiesData.Length);
        });

    public void GetMeHistory() => Ask("me/history", reply =>
        {
            GetMeHistoriesData =
            [
                .. reply
                    .Maps("list")
                    .Select(static one => new MeHistory(
                        one.Text("id"),
                        one.Text("title"),
                        one.Text("betName"),
                        one.Int("count"),
                        one.Amount("amount"),
                        one.Amount("win"),
                        one.Long("startTime"),
                        one.Long("endTime")
                    )),
            ];
            _OnMeHistoryCount.Raise(GetMeHistoriesData.Length);
        });

    public void GetLeaderboardBigWin() => Ask("leaderboard/bigwin", reply =>
        {
            GetLeaderboardBigWinData =
            [
                .. reply
                    .Maps("list")
                    .Select(static one => new LeaderboardBigWin(
                        one.Text("seqNo"),
                        one.Text("title"),
                        one.Text("uid"),
                        one.Text("nickname"),
                        one.Amount("win"),
                        one.Long("rewardTime")
                    )),
            ];
            _OnLeaderboardBigWinCount.Raise(GetLeaderboardBigWinData.Length);
        });

    /// <summary>
    /// The question's id is read now and kept in the query, so a request that has to wait still
    /// asks about the question that was in sight at the call. No count is raised here; listeners
    /// use Answered.
    /// </summary>
    public void GetLeaderboardBet(string betId) =>
        Ask(
            "leaderboard/bet",
            reply =>
            {
                GetLeaderboardBetData = [.. reply.Maps("list").Select(Bettor)];
                // Without a "me" in the reply the former own row is cleared, so that it does not
                // stand beside another answer's bettors.
                GetLeaderboardBetMeData = reply.Map("me") is { } own ? Bettor(own) : null;
            },
            new() { ["id"] = _nowGamblingId, ["betId"] = betId }
        );

    public void OpenProfile(string uid) => _OnOpenProfile.Raise(uid);

    /// <summary>
    /// Goes straight out like a bet. Its reply is read only for the keys.
    /// </summary>
    public void CollectReissueKey() => GetRequest(Root + "collectreissueKey", "GET", null, null, TakeKeys);

    public static BetList[] CreateBetList(Dictionary<string, object?> reply) =>
        [
            .. reply
                .Maps("betList")
                .Select(static one => new BetList(
                    one.Text("betId"),
                    one.Text("betName"),
                    one.Whole("betTotalCount"),
                    one.Amount("betTotalAmount"),
                    one.Whole("meCount"),
                    one.Amount("meAmount"),
                    one.Int("betStatus"),
                    one.Int("detailStatus")
                )),
        ];

    /// <summary>
    /// The list and the detail both carry the player's tickets in this form, and each keeps its own
    /// copy: the panel's total comes from the list, the tickets to choose from come from the
    /// detail.
    /// </summary>
    public static Me CreateMe(Dictionary<string, object?> reply) => new([.. reply.Map("me").Maps("tickets").Select(CreateTicket)]);

    /// <summary>Without anything told of it, it is no ticket of no type.</summary>
    public static Ticket CreateTicket(Dictionary<string, object?>? one) => new(one.Int("type", 0), one.Int("count", 0));

    /// <summary>
    /// Reads the rows of others and the player's own alike, so both must have the same fields.
    /// </summary>
    static LeaderboardBet Bettor(Dictionary<string, object?> one) =>
        new(one.Text("rank"), one.Text("uid"), one.Text("nickname"), one.Int("count"), one.Amount("amount"));

    void TakeKeys(Dictionary<string, object?> reply)
    {
        // A reply that says nothing of the keys leaves the last known ones in place.
        if (reply.Map("reissueKey") is { } key)
            GetReissueKey = new(key.Int("value"), key.Int("threshold"), key.Int("count"));
    }

    /// <summary>Whoever turns on before an answer has come sees what he has turned to.</summary>
    void Ask(string path, Action<Dictionary<string, object?>> take, Dictionary<string, object?>? query = null)
    {
        // One question at most waits for each path, and the newest wins. With A on its way, asking
        // for B and then C leaves only C, which goes out when A has ended; A's answer is still
        // taken in between. This line also clears the entry that AskNext is just running, which
        // would otherwise be sent again after each end.
        _next.Remove(path);
        // AskNext relies on Sending being false by the time an end is raised. Were it still true,
        // the question would be put back and wait for another end.
        if (Row(Root + path).Sending)
            _next[path] = () => Ask(path, take, query);
        else
            GetRequest(Root + path, "GET", null, query, take);
    }

    void AskNext(string path)
    {
        // The entry is not removed here, because the stored action calls Ask, which does it first.
        if (_next.TryGetValue(path, out var next))
            next();
    }
}

public class GamblingTicketEvent : SceneEvent<GamblingProxy.Ticket>;

public class GamblingTicketArrayEvent : SceneEvent<GamblingProxy.Ticket[]>;

public class GamblingLeaderboardBetEvent : SceneEvent<GamblingProxy.LeaderboardBet>;
