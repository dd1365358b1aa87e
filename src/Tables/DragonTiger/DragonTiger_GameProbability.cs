/*
 * Turns the replies about a round into a DragonTigerGameResponse, whether they come from the
 * server or from the developer's engine. Both ways use Read for the cards and then SetPrize for
 * the winnings. A server round is left with the game controller to be shown later, while an engine
 * round is raised at once through _OnPlay. New shoes go the same two ways and meet in SetShuffle.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Reads what a round has brought, from the server or from a developer's engine.</summary>
public sealed class DragonTiger_GameProbability : Component
{
    /// <summary>With a round of the developer's engine.</summary>
    public readonly DragonTigerGameResponseEvent _OnPlay = new();

    public readonly DragonTigerShuffleResponseEvent _OnShufflingPlay = new();

    public DragonTiger_MainData _DragonTiger_MainData { get; private set; } = new();

    public DragonTigerShuffleResponse _DragonTiger_ShuffleData { get; private set; } = new();

    /// <summary>
    /// Kept after the round because GetServerShuffleDecks reads the new shoe from it later.
    /// </summary>
    public Dictionary<string, object?> _currentSpinData { get; private set; } = [];

    public Dictionary<string, object?> currenttransmit { get; private set; } = [];

    static DragonTiger_GameController Game => DragonTiger_GameController.Instance;

    static BetRandEngineProxy Engine => BetRandEngineProxy.Instance;

    /// <summary>What cannot be read leaves no round, so that the last one is not shown again.</summary>
    public void SetServerMainGameResult(Dictionary<string, object?> result)
    {
        // Emptied first, so that each early return leaves null. Play in the game controller then
        // logs an error and goes on to the next bets.
        Game.SetGameResponse(null);
        if (result.Map("spinData") is not { } spin)
            return;
        _currentSpinData = spin;
        if (spin.Map("transmit") is not { } transmit)
            return;
        var response = Read(transmit);
        SetPrize(response, transmit.Map("poker").Map("prize"));
        Game.SetGameResponse(response);
    }

    public void SetDllMainGameResult(Dictionary<string, object?> transmit)
    {
        var response = Read(transmit);
        var (input, script) = (Engine.CurrentInputData, transmit.Map("script"));
        // The engine tells the prize only in a second answer. The question is the round's input
        // without this entry, but with both cards added; a card that is missing goes in as an
        // empty map.
        input.Remove("player_bet_condition");
        foreach (var key in (string[])["player_result", "banker_result"])
            input[key] = script.Map(key) ?? [];
        var prize = Ask("Rand_CheckPrize", input).Map("script");
        // Only a readable answer replaces the total that Read has already taken from the first
        // reply.
        if (prize is not null)
            _DragonTiger_MainData.total_bet = prize.Int("total_bet");
        SetPrize(response, prize.Map("prize"));
        _OnPlay.Raise(response);
    }

    /// <summary>The reply that ended a shoe has told the next one's first cards.</summary>
    public void GetServerShuffleDecks()
    {
        if (_currentSpinData.Map("transmit") is { } transmit)
            SetShuffle(transmit);
    }

    public void GetShuffleDecks() => SetShuffle(Ask("Rand_ShuffleDecks", []));

    /// <summary>Lets the developer's engine play a round with chips on all places.</summary>
    public static void CheckSpin() => Engine.GetResult([.. Enumerable.Repeat(10, 12)], [10, 10, 10]);

    /// <summary>
    /// Sends the input as JSON and gives back the "transmit" part of the reply, or null where there
    /// is none.
    /// </summary>
    static Dictionary<string, object?>? Ask(string function, Dictionary<string, object?> input) =>
        JsonText.ReadMap(Engine.GetJsonString(function, JsonText.Write(input))).Map("transmit");

    void SetPrize(DragonTigerGameResponse response, Dictionary<string, object?>? prize)
    {
        // Writes into the data that Read has just made, so Read must come first: it puts a new
        // object there, and a prize stored earlier would be lost.
        var won = _DragonTiger_MainData.main_prize_data = BET_PRIZE_STRUCT_DATA.Read(prize);
        (response._BetHitFlag, response._BetWinCondition, response._TotalWin) = (won.hitflag, won.win_condition, won.total_Win);
        // A tie is told by a win on the tie's place, not by comparing the two points.
        response._IsDraw = won.At(DragonTigerSheet.Tie) > 0;
    }

    DragonTigerGameResponse Read(Dictionary<string, object?> transmit)
    {
        currenttransmit = transmit;
        var (shoe, script) = (DragonTiger_PokerInfo.Read(transmit.Map("poker_info")), transmit.Map("script"));
        // The position of the first red card, or -1 without one. With a round_num of 2, a red card
        // at 0 or 1 ends the shoe, while one at 2 or -1 does not.
        var red = shoe.round_seq.FindIndex(static card => card.belong == BET_POKER_CARD_DATA.Red);
        var data = _DragonTiger_MainData = new()
        {
            pokerInfo = shoe,
            total_bet = transmit.Int("total_bet", 0),
            player_point = script.Int("player_point", 0),
            banker_point = script.Int("banker_point", 0),
            player_result = Card("player_result"),
            banker_result = Card("banker_result"),
        };
        return new()
        {
            pokerInfo = data.pokerInfo,
            player_point = data.player_point,
            banker_point = data.banker_point,
            player_result = data.player_result,
            banker_result = data.banker_result,
            // A red card that only follows the round's own does not end the shoe yet.
            _IsShuffling = red >= 0 && red < shoe.round_num,
        };

        // Without a script or without the key, the card is the default one and nothing is read.
        BET_POKER_CARD_DATA Card(string key) => script?.ContainsKey(key) is true ? BET_POKER_CARD_DATA.Read(script.Map(key)) : default;
    }

    void SetShuffle(Dictionary<string, object?>? transmit)
    {
        // The data is stored before the event is raised, so listeners find the new shoe in the
        // property as well.
        _DragonTiger_ShuffleData = new() { pokerInfo = DragonTiger_PokerInfo.Read(transmit.Map("poker_info")) };
        _OnShufflingPlay.Raise(_DragonTiger_ShuffleData);
    }
}
