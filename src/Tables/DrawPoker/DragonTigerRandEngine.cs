/*
 * Gets the two halves of a hand, the deal and the draw, and hands each on as a DragonTigerData.
 * With UseDll a function from Engine is asked and its answer is read on the spot; otherwise
 * _OnCallServer is raised, and the reply has to be passed to GetServerParser later. Either way
 * ReadCards takes the cards out of nested maps, and the event for the first or the second half
 * carries the result. A player who comes back goes through GetReconnectParser, which restores a
 * hand only if its draw is still to come. No hand is kept here between the calls.
 */
using SlotModule;

/// <summary>Asks for a deal and for the draw that belongs to it, and reads what they have brought.</summary>
public sealed class DragonTigerRandEngine : Component
{
    /// <summary>
    /// Compared with "randType" in replies. Only "mg" is taken for a deal; any other type is
    /// handled as a draw.
    /// </summary>
    public const string Deal = "mg",
        Draw = "fg";

    const int Cards = 5;

    public readonly SceneEvent _OnCallServer = new();
    public readonly DragonTigerDataEvent _OnGetFirstDragonTigerData = new(),
        _OnGetSecondDragonTigerData = new(),
        _OnGetReconnect = new();

    /// <summary>With what is to be played next.</summary>
    public readonly StringEvent _ReconnectGameType = new();

    /// <summary>For developers: hands come from functions by their names, each from text to text.</summary>
    public bool UseDll { get; init; }

    public Dictionary<string, Func<string, string>> Engine { get; init; } = [];

    /// <summary>The developer says which cards come: five for the deal, and five for the draw.</summary>
    public bool GetBackDoor { get; set; }

    /// <summary>
    /// Places 0 to 4 are for the deal and 5 to 9 for the draw. BackDoorDV holds the value for the
    /// same place.
    /// </summary>
    public int[] BackDoorDS { get; } = new int[2 * Cards];

    public int[] BackDoorDV { get; } = new int[2 * Cards];

    /// <summary>What a server with tools is told of the developer's cards.</summary>
    public Dictionary<string, object?> Wishes => new() { ["first_result"] = Wished(0), ["second_result"] = Wished(Cards) };

    public void FirstPlay()
    {
        if (UseDll)
            GetFirstHandResult();
        else
            _OnCallServer.Raise();
    }

    /// <param name="held">1 for each card that stays.</param>
    public void SecondPlay(int[] held)
    {
        // The held cards reach only the local function. _OnCallServer carries nothing, so whoever
        // calls the server has to get them elsewhere.
        if (UseDll)
            GetSecondResult(held);
        else
            _OnCallServer.Raise();
    }

    /// <summary>A reply without a hand tells nobody anything.</summary>
    public void GetServerParser(Dictionary<string, object?> reply)
    {
        var spin = reply.Map("spinData");
        if (!HasHand(spin))
            return;
        var (data, prize, type) = (ReadCards(spin!), spin.Map("transmit").Map("prize"), spin.Text("randType"));
        // "allTotalWin" is read from two places: out of the prize as a whole number for total_win,
        // and on the next line out of the spin itself as an amount for allTotalWin.
        ReadPrize(ref data, prize, "allTotalWin", missing: 0);
        data.allTotalWin = spin.Amount("allTotalWin");
        (type == Deal ? _OnGetFirstDragonTigerData : _OnGetSecondDragonTigerData).Raise(data);
        // Raised after the hand, and names the half that follows: after "mg" it says "fg".
        _ReconnectGameType.Raise(randTypeSet(type));
    }

    /// <summary>The player may have left between the deal and the draw.</summary>
    public void GetReconnectParser(Dictionary<string, object?> lastRoll)
    {
        var type = lastRoll.Text("randType");
        // Raised before the check, so listeners learn what to play next even when there is no hand
        // to restore. After a draw that is "mg", and the method ends there.
        _ReconnectGameType.Raise(randTypeSet(type));
        if (type != Deal || !HasHand(lastRoll))
            return;
        var data = ReadCards(lastRoll);
        // Of the prize only the hand's rank is taken; the wins keep their 0, as the draw has not
        // been played.
        data.base_type = lastRoll.Map("transmit").Map("prize").Int("base_type");
        data.win_pos = [];
        _OnGetReconnect.Raise(data);
    }

    /// <summary>
    /// An unknown or empty type leads to "mg", so play starts afresh with a deal.
    /// </summary>
    public static string randTypeSet(string type) => type == Deal ? Draw : Deal;

    /// <summary>
    /// Needs at least one card and a prize, though the prize may be an empty map. Both parsers ask
    /// this before they read.
    /// </summary>
    public static bool HasHand(Dictionary<string, object?>? spin) =>
        spin.Map("transmit") is { } transmit && transmit.Map("script").Maps("current_hand").Length > 0 && transmit.Map("prize") is not null;

    /// <summary>
    /// A name that is not in Engine gives an empty text instead of an exception.
    /// </summary>
    public string GetJsonString(string FuctionName, string InputData) => Engine.TryGetValue(FuctionName, out var ask) ? ask(InputData) : "";

    public void GetFirstHandResult()
    {
        var input = new Dictionary<string, object?>
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_rate"] = 1,
            ["platform_game_rtp"] = 0,
            ["player_bet"] = PayTable.Instance.Bet,
        };
        if (GetBackDoor)
            input["first_result"] = Wished(0);
        if (Ask("Rand_GetFirstResult", input).Map("transmit") is { } result)
            GetFirstHandResultParser(result);
    }

    public void GetSecondResult(int[] held)
    {
        var input = new Dictionary<string, object?> { ["player_hold_pos"] = held };
        if (GetBackDoor)
            input["second_result"] = Wished(Cards);
        if (Ask("Rand_GetSecondResult", input).Map("transmit") is { } transmit)
            GetSecondHandResultParser(transmit);
    }

    /// <summary>
    /// The map passed in must itself hold a "transmit", as ReadCards and the line for the rank look
    /// inside it. The parser for the draw gets that inner map directly.
    /// </summary>
    public void GetFirstHandResultParser(Dictionary<string, object?> result)
    {
        var data = ReadCards(result);
        data.base_type = result.Map("transmit").Map("prize").Int("base_type");
        (data.jpWin, data.jpType, data.win_pos) = (0, 0, []);
        _OnGetFirstDragonTigerData.Raise(data);
    }

    public void GetSecondHandResultParser(Dictionary<string, object?> transmit)
    {
        // ReadCards looks for a "transmit", and here its content is already in hand, so it is
        // wrapped once more.
        var data = ReadCards(new() { ["transmit"] = transmit });
        // A missing special_win or total_win becomes -1 here, where a server reply gives 0.
        ReadPrize(ref data, transmit.Map("prize"), "total_win", missing: -1);
        (data.jpWin, data.jpType, data.attach_pos, data.auto_hold_pos) = (0, 0, [], []);
        _OnGetSecondDragonTigerData.Raise(data);
    }

    /// <param name="spin">Holds the hand in its "transmit".</param>
    static DragonTigerData ReadCards(Dictionary<string, object?> spin)
    {
        // suit and value come from the same list, so they have equal length and order. The fields
        // of the prize are left to the caller.
        var script = spin.Map("transmit").Map("script");
        var hand = script.Maps("current_hand");
        return new()
        {
            jpWin = spin.Number("allJpWin"),
            jpType = spin.Int("jpType"),
            attach_pos = script.List<int>("attach_pos"),
            auto_hold_pos = script.List<int>("auto_hold_pos"),
            win_pos = script.List<int>("win_pos"),
            suit = [.. hand.Select(static card => card.Whole("suit"))],
            value = [.. hand.Select(static card => card.Whole("value"))],
        };
    }

    /// <summary>
    /// The data is a struct and goes in by ref; without that the figures would land in a copy and
    /// be lost. The missing value serves only special_win and the total.
    /// </summary>
    static void ReadPrize(ref DragonTigerData data, Dictionary<string, object?>? prize, string total, int missing) =>
        (data.base_type, data.base_win, data.special_type, data.special_win, data.total_win) = (
            prize.Int("base_type"),
            prize.Int("base_win"),
            prize.Int("special_type"),
            prize.Int("special_win", missing),
            prize.Int(total, missing)
        );

    Dictionary<string, object?>? Ask(string function, Dictionary<string, object?> input) =>
        JsonText.ReadMap(GetJsonString(function, JsonText.Write(input)));

    /// <summary>
    /// Takes five places from the given one on: 0 gives places 0 to 4, and Cards gives 5 to 9. A
    /// higher start would run past the arrays.
    /// </summary>
    List<object?> Wished(int from) =>
        [
            .. Enumerable
                .Range(from, Cards)
                .Select(i => (object?)new Dictionary<string, object?> { ["suit"] = BackDoorDS[i], ["value"] = BackDoorDV[i] }),
        ];
}
