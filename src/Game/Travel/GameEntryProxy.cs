using Zelk.Sheets;

/// <summary>
/// Announces the player at a machine and hands out what the server answers: the bets of the room, their rules, and what was
/// left of the last round.
/// </summary>
public sealed class GameEntryProxy : Component
{
    const int RoomCount = 6;
    const string SlotPath = "/api/game/slot/entry";

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>The whole reply, before anything of it is handed out: features take their own part here, such as a table's limits.</summary>
    public readonly RequestEvent OnReply = new();

    /// <summary>For the machine's own table.</summary>
    public readonly SceneEvent<double[][]> OnPayTable = new();

    /// <summary>The machine's table for whoever only shows the bets.</summary>
    public readonly SceneEvent<double[][]> OnBetList = new();

    /// <summary>The machine's own table is left as it is.</summary>
    public bool onlySendBetRecords { get; init; }

    /// <summary>Whether other games are still owed is asked once, after the next answer.</summary>
    public bool IsCheckOtherFeatureGame { get; set; }

    public readonly SceneEvent OnCheckOtherFeatureGameEvent = new();

    public readonly RequestEvent OnGameEntry = new();

    /// <summary>The server did not let the player in, and he has read why.</summary>
    public readonly SceneEvent OnRefused = new();

    /// <summary>The whole reply, when all of it has been handed out.</summary>
    public readonly RequestEvent OnGameEntryRawData = new();
    public readonly IntArrEvent OnDoubleGameInfo = new();
    public readonly IntArrEvent SetGameEntryPayTableEvent = new();
    public readonly IntArrEvent SetJpRulesEvent = new();

    sealed class Bets
    {
        public double[][] ByRoom = [];
        public int[] VipRule = [],
            JpRule = [];
    }

    /// <summary>The bets by room; only the player's room has any. They outlive the scene.</summary>
    public static double[][] betRecords
    {
        get => PlayerMemory.Of<Bets>().ByRoom;
        private set => PlayerMemory.Of<Bets>().ByRoom = value;
    }

    public static int[] vipRuleRecords
    {
        get => PlayerMemory.Of<Bets>().VipRule;
        private set => PlayerMemory.Of<Bets>().VipRule = value;
    }

    public static int[] jpRuleRecords
    {
        get => PlayerMemory.Of<Bets>().JpRule;
        private set => PlayerMemory.Of<Bets>().JpRule = value;
    }

    public void GameEntry()
    {
        var player = PlayerProxy.Instance;
        var seat = player._PlayerMachineInfo;
        GameEntry(
            player.GameEndPoint,
            "gameSpin",
            new()
            {
                ["gameId"] = seat.GameId,
                ["room"] = player.BetLevel,
                ["slotMacNumber"] = seat.Number,
            }
        );
    }

    /// <summary>For games that the player's seat says enough of.</summary>
    public void GameEntry(string type) => GameEntry(PlayerProxy.Instance.GameEndPoint, type, null, null, "/api/game/entry");

    public void GameEntry(string uri, string type, Dictionary<string, object?>? bodyAndQueryDic = null) =>
        GameEntry(uri, type, bodyAndQueryDic, bodyAndQueryDic, SlotPath);

    public void GameEntry(
        string uri,
        string type,
        Dictionary<string, object?>? queryDic,
        Dictionary<string, object?>? bodyDic,
        string path
    ) => Send(uri, path, With(type, queryDic), new(bodyDic ?? []) { ["hacker"] = false }, Take);

    public void GameLuckyWheelEntry(string uri, string type) =>
        Send(uri, SlotPath, With(type, null), [], reply => OnGameEntry.Raise(reply));

    /// <summary>Hands the bets and their rules out again.</summary>
    public void SetGameEntryPayTable()
    {
        if (onlySendBetRecords)
            OnBetList.Raise(betRecords);
        else if (betRecords.Length > 0)
            OnPayTable.Raise(betRecords);
        SetJpRulesEvent.Raise(jpRuleRecords);
        SetGameEntryPayTableEvent.Raise(vipRuleRecords);
    }

    void Send(
        string uri,
        string path,
        Dictionary<string, object?> query,
        Dictionary<string, object?> body,
        RpcRequester.RpcResponse take
    ) =>
        RpcRequester.Request(
            path,
            "POST",
            body,
            query,
            take,
            error =>
            {
                WindowManager.Instance.Alert($"[{error.Code}] {error.Message}", OnRefused.Raise);
                error.Log();
            },
            gameUri: uri,
            lost: why =>
                WindowManager.Instance.Confirm(
                    why.Message,
                    Wording.Of("b011"),
                    Wording.Of("b017"),
                    () => Send(uri, path, query, body, take),
                    OnRefused.Raise
                )
        );

    /// <summary>Some servers leave the bets to the machine, and tell at most their rules.</summary>
    public static void AddBets(Dictionary<string, object?> reply, Game game)
    {
        var (place, key) = reply.Map("betList") is { } rules ? (rules, "bet") : (reply, "betList");
        if (
            place.List<object?>(key).Length == 0
            && reply.List<object?>("gameBetList").Length == 0
            && Rooms.Find(PlayerProxy.Instance.BetLevel) is { } hall
        )
            place[key] = game.BetsIn(hall).Select(static bet => (object?)bet).ToList();
    }

    void Take(Dictionary<string, object?> reply)
    {
        OnReply.Raise(reply);
        if (reply.GetValueOrDefault("betList") is { } bets)
        {
            if (bets is Dictionary<string, object?> rules)
            {
                vipRuleRecords = rules.List<int>("vipRule");
                jpRuleRecords = rules.List<int>("jpRule");
                TakeBets(rules, "bet");
            }
            else
                // A plain list says nothing of rules.
                TakeBets(reply, "betList");
        }

        TakeBets(reply, "gameBetList");
        SetGameEntryPayTable();
        OnGameEntry.Raise(reply.Map("lastRoll")!);
        if (reply.Has("doubleGameInfo"))
            OnDoubleGameInfo.Raise(reply.List<int>("doubleGameInfo"));
        if (IsCheckOtherFeatureGame)
        {
            IsCheckOtherFeatureGame = false;
            OnCheckOtherFeatureGameEvent.Raise();
        }

        OnGameEntryRawData.Raise(reply);
    }

    static void TakeBets(Dictionary<string, object?> from, string key)
    {
        // Where a bet is more than a number, the game reads it for itself.
        if (!from.Has(key) || from.List<object?>(key).Any(static bet => bet is Dictionary<string, object?>))
            return;
        var bets = from.List<double>(key);
        var room = PlayerProxy.Instance.BetLevel;
        betRecords = [.. Enumerable.Range(0, RoomCount).Select(r => r == room ? bets : [0])];
    }

    static Dictionary<string, object?> With(string type, Dictionary<string, object?>? fields)
    {
        var all = new Dictionary<string, object?> { ["type"] = type };
        foreach (var (key, value) in fields ?? [])
            all[key] = value;
        return all;
    }
}
