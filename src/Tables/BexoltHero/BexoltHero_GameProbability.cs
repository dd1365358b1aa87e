/*
 * Turns raw results into a BexoltHeroGameResponse and announces wins and pay tables. Results come
 * either in a server reply or from the local engine; both pass through Read, which checks and
 * unpacks the outcome, and then Settle, which adds hits and wins. Settle writes into the data
 * objects that Read has just made, so Read must come first. A server result is stored in the game
 * controller, whose Play raises it later, while an engine result is raised at once through
 * _OnPlay.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Reads the results, and what the places will pay in the next play.</summary>
public sealed class BexoltHero_GameProbability : Component
{
    /// <summary>
    /// Main places first, then the side bets, in one array.
    /// </summary>
    public readonly IntArrEvent _OnBetPaysTable = new();
    public readonly DoubleEvent _OnTotalWin = new();

    /// <summary>Only for results of the developer's engine.</summary>
    public readonly BexoltHeroGameResponseEvent _OnPlay = new();

    public BexoltHero_MainData bexoltHero_MainData { get; private set; } = new();

    public BexoltHero_BaccaratData bexoltHero_BaccaratData { get; private set; } = new();

    /// <summary>
    /// Kept for SetNextPaysTable, which takes the coming pays from it.
    /// </summary>
    public Dictionary<string, object?> _currentSpinData { get; private set; } = [];

    static BexoltHero_GameController Game => BexoltHero_GameController.Instance;

    /// <summary>A reply without a result leaves none: the last one must not be shown again.</summary>
    public void SetServerMainGameResult(Dictionary<string, object?> reply)
    {
        // Cleared before anything can return early, so that Play finds null after an unusable
        // reply.
        Game.GameResponse = null;
        if (reply.Map("spinData") is not { } spin)
            return;
        // Stored before the outcome is checked: the next pays can be read even when Read rejects
        // the result.
        _currentSpinData = spin;
        if (Read(spin.Map("transmit")) is not { } response)
            return;
        // Set before Settle raises _OnTotalWin, so listeners to that event already find the new
        // response.
        Game.GameResponse = response;
        Settle(response, spin, "totalBet", "hitFlag", "winCondition", "totalWin");
    }

    public void SetDllMainGameResult(Dictionary<string, object?> transmit)
    {
        if (Read(transmit) is not { } response)
            return;
        // The engine needs the outcome that Read has just stored, along with the stakes' input, to
        // work out the prize. Without these two entries it would be asked about no particular
        // result.
        var (engine, input) = (BetRandEngineProxy.Instance, BetRandEngineProxy.Instance.CurrentInputData);
        (input["circle_hit_order"], input["baccarat_prize_type"]) = (
            bexoltHero_MainData.circle_hit_order,
            bexoltHero_BaccaratData.special_type
        );
        var prize = JsonText.ReadMap(engine.GetJsonString("Rand_CheckPrize", JsonText.Write(input))).Map("transmit");
        // The same values as in a server reply, but under the engine's own key names.
        Settle(response, prize, "total_bet", "hit_flag", "win_condition", "total_win");
        _OnPlay.Raise(response);
    }

    public void SetServerPaysTable(Dictionary<string, object?>? lastRoll)
    {
        // Accepts null and data without a symbolRecord; then no event is raised and the shown pays
        // stay.
        if (lastRoll.Map("symbolRecord") is not { } record)
            return;
        _OnBetPaysTable.Raise([.. PaysOf("mainPaysTable"), .. PaysOf("baccaratPaysTable")]);

        int[] PaysOf(string key)
        {
            var pays = record.List<int>(key);
            // Complains only if the key is there but yields no numbers; an absent key passes
            // silently. For "mainPaysTable" the log names MainPaysTable. The empty array is still
            // used, which leaves that half out of the event.
            if (pays.Length == 0 && record.ContainsKey(key))
                Debug.LogError($"[BexoltHero] SymbolRecord {char.ToUpperInvariant(key[0])}{key[1..]} == null");
            return pays;
        }
    }

    /// <summary>Each reply brings the pays of the play after it.</summary>
    public void SetNextPaysTable() => SetServerPaysTable(_currentSpinData);

    public void GetPaysTable()
    {
        // Asks for pays without a play: the stakes are all zero, 12 for the main places and 3 for
        // the side bets.
        var input = new Dictionary<string, object?>
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_rate"] = 1,
            ["platform_game_rtp"] = 0,
            ["main_bet_condition"] = new int[12],
            ["baccarat_bet_condition"] = new int[3],
        };
        var told = BetRandEngineProxy.Instance.GetJsonString("Rand_GetPaysTable", JsonText.Write(input));
        var transmit = JsonText.ReadMap(told).Map("transmit");
        _OnBetPaysTable.Raise([.. transmit.Map("main").List<int>("pays_table"), .. transmit.Map("baccarat").List<int>("pays_table")]);
    }

    /// <summary>
    /// Sends a stake of 10 on each of the 12 places and 3 side bets, 150 in all, and drops what
    /// comes back.
    /// </summary>
    public static void CheckSpin() => BetRandEngineProxy.Instance.GetResult([.. Enumerable.Repeat(10, 12)], [10, 10, 10]);

    /// <summary>Null where it names no lamp to stop on, or one that the ring does not have.</summary>
    BexoltHeroGameResponse? Read(Dictionary<string, object?>? transmit)
    {
        var (main, side) = (transmit.Map("main"), transmit.Map("baccarat"));
        var (lamps, outcome) = (main.Map("result"), side.Map("result"));
        // New objects for each result, so no totals or prizes of the last one linger. They are
        // replaced even if the result is then rejected.
        bexoltHero_BaccaratData = new()
        {
            pays_table = side.List<int>("pays_table"),
            special_type = outcome.Has("prize_type") ? outcome.Int("prize_type") : 0,
        };
        var data = bexoltHero_MainData = new()
        {
            pays_table = main.List<int>("pays_table"),
            special_type = lamps.Has("special_type") ? lamps.Int("special_type") : 0,
            circle_hit_count = lamps.Has("circle_hit_count") ? lamps.Int("circle_hit_count") : 0,
            circle_hit_pos = lamps.List<int>("circle_hit_pos"),
            circle_hit_order = lamps.List<int>("circle_hit_order"),
            obj_color = lamps.List<int>("obj_color"),
            obj_type = lamps.List<int>("obj_type"),
            prize_pays = lamps.List<int>("prize_pays"),
            prize_type = lamps.List<int>("prize_type"),
        };
        // The four lists must each have a first entry, which describes the lamp to stop on. Lamps
        // count from 1, so 0 is refused. The cast to uint tests both ends at once: -1 becomes
        // 4294967295 and fails like any number too large.
        if (
            data is not { circle_hit_pos: [var stop, ..], obj_color: [var color, ..], obj_type: [var type, ..], prize_pays: [var pays, ..] }
            || !Array.TrueForAll(data.circle_hit_pos, static lamp => lamp > 0 && lamp <= BexoltHeroSheet.Lamps)
            || (uint)bexoltHero_BaccaratData.special_type >= BexoltHeroSheet.SideBets
        )
            return null;
        return new()
        {
            _SpecialType = data.special_type,
            _OuterWinPos = stop,
            _OuterWinPays = pays,
            _OuterWinObj = type,
            _OuterWinObjColor = color,
            _OuterWildWinPos = Others(data.circle_hit_pos),
            _OuterWildWinColor = Others(data.obj_color),
            _OuterWildWinObj = Others(data.obj_type),
            _InnerWinObjIndex = bexoltHero_BaccaratData.special_type,
        };

        // Removes every value equal to the first, not just the first entry: [5, 9, 5, 12] gives
        // [9, 12], and a single lamp gives an empty array.
        static int[] Others(int[] lit) => Array.FindAll(lit, value => value != lit[0]);
    }

    /// <summary>
    /// Completes the response with hits and wins. The last four arguments are key names, as the two
    /// sources spell them differently.
    /// </summary>
    void Settle(BexoltHeroGameResponse response, Dictionary<string, object?>? from, string bet, string hits, string wins, string total)
    {
        (bexoltHero_MainData.total_bet, bexoltHero_MainData.main_prize_data) = Prize("main");
        (bexoltHero_BaccaratData.total_bet, bexoltHero_BaccaratData.baccarat_prize_data) = Prize("baccarat");
        // Main comes before side in both joined arrays, the order in which BexoltHero_WinPlayer
        // reads the hit flags by place.
        var (main, side) = (bexoltHero_MainData.main_prize_data, bexoltHero_BaccaratData.baccarat_prize_data);
        (response._BetHitFlag, response._BetWinCondition) = (
            [.. main.hit_flag, .. side.hit_flag],
            [.. main.win_condition, .. side.win_condition]
        );
        response._TotalWin = main.total_win + side.total_win;
        // Raised last, when the response is complete.
        _OnTotalWin.Raise(response._TotalWin);

        (int, BET_PRIZE_STRUCT_DATA) Prize(string key)
        {
            var (part, prize) = (from.Map(key), from.Map(key).Map("prize"));
            // A missing total counts as 0 and a negative one is raised to 0, so neither half can
            // lessen the other: -5 and 20 give 20.
            return (part.Int(bet), new(prize.List<int>(hits), prize.List<double>(wins), Math.Max(0, prize.Number(total, 0))));
        }
    }
}

/// <summary>
/// Holds the response to be shown and tells listeners when to play it. Storing and playing are
/// separate, so a result can arrive well before its show.
/// </summary>
public sealed class BexoltHero_GameController : MonoSingleton<BexoltHero_GameController>
{
    public readonly SceneEvent _OnAwake = new();
    public readonly BexoltHeroGameResponseEvent _OnPlay = new();

    public BexoltHeroGameResponse? GameResponse { get; set; }

    /// <summary>The show waits for it.</summary>
    public bool CanPlayShow { get; set; }

    public void Play()
    {
        // Reset before the event, so a listener that sets it to true during _OnPlay is not
        // overruled. It is reset even when there is no response to play.
        CanPlayShow = false;
        if (GameResponse is { } response)
            _OnPlay.Raise(response);
    }

    public void Play(BexoltHeroGameResponse response)
    {
        GameResponse = response;
        Play();
    }

    /// <summary>
    /// Stores without playing; Play() must follow for anyone to hear of it.
    /// </summary>
    public void SetGameResponse(BexoltHeroGameResponse response) => GameResponse = response;

    protected override void Created()
    {
        // The base class sets itself up before listeners to _OnAwake are called.
        base.Created();
        _OnAwake.Raise();
    }
}
