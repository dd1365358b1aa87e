/*
 * Takes a race's result apart and passes each piece on through its own event. SetMainGameResult
 * checks the whole race before it tells how it went, and SetGameRecord writes the player's stake
 * and win into his records on a separate call. Both read the prizes through PrizesOf, where the
 * position is the seat number. The Call_ methods draw a race or its odds from a function in Engine
 * and send the reply through the same Set methods that take a transmitted result.
 */
using System.Globalization;
using BetModule;

namespace BetGameModule;

public sealed class IntArrListEvent : SceneEvent<List<int[]>>;

/// <summary>Reads a race's result, and tells it piece by piece to whoever needs it.</summary>
public sealed class VantrossaRandEngineProxy : Component
{
    /// <summary>For developers: functions that draw races on this machine, by their names, each from text to text.</summary>
    public Dictionary<string, Func<string, string>> Engine { get; init; } = [];

    public readonly IntArrEvent _OnPlayerTotalBet = new(),
        _OnEndRnaks = new(),
        _OnOdd = new();

    /// <summary>With the places of all horses at each checkpoint.</summary>
    public readonly IntArrListEvent _OnShowRanks = new();

    /// <summary>0 where the race pays as usual.</summary>
    public readonly IntEvent _OnMutli = new();

    public readonly RandResultPrizeArrEvent _OnRandResultPrize = new();

    static BetGameProxy Table => BetGameProxy.Instance;

    public void SetMainGameResult(Dictionary<string, object?> transmitDic)
    {
        if (transmitDic.Map("script") is not { } script)
            return;
        // The odds go out before the race is checked, so they are told even when the race itself
        // is refused below.
        if (script.Has("gHorse_odd"))
            _OnOdd.Raise(script.List<int>("gHorse_odd"));
        var finish = script.List<int>("gHorse_rank");
        var checkpoints = new List<int[]>();
        foreach (var places in script.List<object?>("gHorse_show_rank"))
            if (places is List<object?> list)
                checkpoints.Add(ConversionTools.IntDimensionalArrayData(list));
        // Everything is checked before the first of the events below, so listeners don't get half
        // a race. The finish and each checkpoint must be a full order, there must be two
        // checkpoints or more, and the prizes must be readable.
        if (!IsOrder(finish) || checkpoints.Count < 2 || !checkpoints.TrueForAll(IsOrder) || PrizesOf(script) is not { } prizes)
        {
            Debug.LogError("A race without an end, or without a way there, is not shown");
            return;
        }

        _OnPlayerTotalBet.Raise(transmitDic.List<int>("player_total_bet"));
        _OnEndRnaks.Raise(finish);
        _OnShowRanks.Raise(checkpoints);
        _OnRandResultPrize.Raise(prizes);
        // Multiples from 2 to 5 pass, anything else becomes 0; VantrossaClose has sprites for just
        // these four.
        _OnMutli.Raise(script.Int("bonus_mutli") is >= 2 and <= 5 and var times ? times : 0);
    }

    /// <summary>Writes the race down in the player's own history.</summary>
    public void SetGameRecord(Dictionary<string, object?> transmitDic)
    {
        // Only a seat with a stake of at least 1 gets a record, so a race the player merely
        // watched leaves none.
        if (
            Table.SelfPlayerInfo() is not { } own
            || transmitDic.List<int>("player_total_bet").ElementAtOrDefault(own.Number) is not (>= 1 and var bet)
        )
            return;
        // A missing script or unreadable prizes count as a win of 0, and the stake is still
        // recorded.
        long win = transmitDic.Map("script") is { } script ? PrizesOf(script)?.ElementAtOrDefault(own.Number)?.total_win ?? 0 : 0;
        // The jackpot is a pair of amount and player. The second entry is turned into text first,
        // so an ID sent as a number matches too. A win of 500 with a jackpot of 2000 is recorded
        // as 2500.
        if (
            transmitDic.GetValueOrDefault("jpWin") is List<object?> { Count: 2 } jackpot
            && Convert.ToString(jackpot[1], CultureInfo.InvariantCulture) == own.PlayerID
        )
            win += Convert.ToInt64(jackpot[0], CultureInfo.InvariantCulture);
        PlayerProxy.Instance.AddGameSpinRecord(transmitDic.Text("spinId"), "", Plain(bet), Plain(win), "", "", 0, true);

        static string Plain(long value) => value.ToString(CultureInfo.InvariantCulture);
    }

    public void SetPrizeWeightTable(Dictionary<string, object?> transmitDic)
    {
        if (transmitDic.Map("script") is not { } script || !script.Has("gHorse_odd"))
            return;
        _OnMutli.Raise(2);
        _OnOdd.Raise(script.List<int>("gHorse_odd"));
    }

    public void Call_GetPrizeWeightTable() => Draw("Rand_GetPrizeWeightTable", SetPrizeWeightTable);

    public void Call_GetMainGameResult() => Draw("Rand_GetMainGameResult", SetMainGameResult);

    public string? GetJsonString(string FuctionName, string InputData) =>
        Engine.TryGetValue(FuctionName, out var ask) ? ask(InputData) : null;

    /// <summary>
    /// Does nothing when Engine is empty. An unknown function, a reply that isn't JSON or one
    /// without "transmit" also ends here quietly, and take isn't called.
    /// </summary>
    void Draw(string function, Action<Dictionary<string, object?>> take)
    {
        if (Engine.Count == 0)
            return;
        var input = JsonText.Write(
            new Dictionary<string, object?> { ["game_rtp_rank"] = 0, ["player_bet_condition"] = Table.SelfPlayerInfo()?.Bet ?? [] }
        );
        if (
            GetJsonString(function, input) is { } reply
            && JsonText.TryRead(reply, out var value)
            && (value as Dictionary<string, object?>).Map("transmit") is { } transmit
        )
            take(transmit);
    }

    /// <summary>
    /// True only for the numbers 1 to 6, each once and in any order: 3, 1, 6, 2, 5, 4 passes, while
    /// a repeated, missing or extra number fails.
    /// </summary>
    static bool IsOrder(int[] places) => places.Order().SequenceEqual(Enumerable.Range(1, 6));

    /// <summary>By the numbers of the seats; null where they can't be read.</summary>
    static Rand_Result_prize[]? PrizesOf(Dictionary<string, object?> script)
    {
        if (!script.Has("player_prize"))
            return null;
        var prizes = script.List<object?>("player_prize");
        // One unreadable entry spoils the whole list, because leaving it out would move the later
        // prizes to the wrong seats. An empty list is readable and gives an empty array, not null.
        return Array.TrueForAll(prizes, static prize => prize is Dictionary<string, object?>)
            ? Array.ConvertAll(prizes, static prize => Read((Dictionary<string, object?>)prize!))
            : null;
    }

    /// <summary>
    /// Amounts that are missing count as 0. The two entries are the win on the winner and the win
    /// on the pair, in the order in which VantrossaClose.Show reads them.
    /// </summary>
    static Rand_Result_prize Read(Dictionary<string, object?> prize) =>
        new()
        {
            win_condition = [prize.Int("player_one_win", 0), prize.Int("player_two_win", 0)],
            total_win = prize.Int("player_total_win", 0),
        };
}
