using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// A bet machine's rules without a house around them, for developers: functions by their names, each from text to text. Nothing is paid.
/// </summary>
public sealed class BetEngine
{
    /// <summary>Keeps its records as texts, so that they can be saved and found again.</summary>
    sealed class Desk : BetDesk
    {
        public Dictionary<string, string> Records { get; set; } = [];

        public string Wished { get; set; } = "";

        public override string? Wish => Wished;

        public override Random Chance(string name) => Random.Shared;

        public override T Load<T>(bool inRoom = false) =>
            Records.TryGetValue(T.KeptAs, out var kept) ? JsonSerializer.Deserialize<T>(kept, Json.Options)! : new T();

        public override void Save<T>(T record, bool inRoom = false) => Records[T.KeptAs] = JsonSerializer.Serialize(record, Json.Options);
    }

    readonly BetMachineRules _rules;
    readonly Desk _desk = new();
    BetRound? _last;

    BetEngine(BetMachineRules rules) => _rules = rules;

    /// <summary>Those of one game; none where it is no such machine.</summary>
    public static Dictionary<string, Func<string, string>> Of(string gameId)
    {
        if (Games.All.OfType<BetMachineSheet>().FirstOrDefault(sheet => sheet.Id == gameId) is not { } sheet)
            return [];
        var engine = new BetEngine((BetMachineRules)MachineRules.Of(sheet));
        return new()
        {
            ["Rand_InitRandomEngine"] = _ => Write(new { prize_toint = 1, results = engine._rules.Wishes }),
            ["Rand_GetMainGameResult"] = question => engine.Play(question, isWished: false),
            ["Rand_CheckMainGameResult"] = question => engine.Play(question, isWished: true),
            ["Rand_CheckPrize"] = _ => Write(new { transmit = engine._last?.Prize }),
            // The round that has ended a shoe tells the first cards of the next.
            ["Rand_ShuffleDecks"] = _ => Write(new { transmit = engine._last?.Transmit }),
            ["Rand_GetPaysTable"] = _ => Write(new { transmit = engine._rules.PaysOf(engine._desk) }),
            ["Rand_GetDoubleGameResult"] = static _ => Write(new { dg_result = Random.Shared.Next(2) }),
            ["Rand_SaveData"] = _ => Write(engine._desk.Records),
            ["Rand_LoadData"] = engine.Load,
        };
    }

    string Play(string question, bool isWished)
    {
        var input = new Fields(JsonSerializer.Deserialize<JsonElement>(question));
        long[] stakes = [.. input.List<long>("main_bet_condition"), .. input.List<long>("baccarat_bet_condition")];
        var places = ((BetMachineSheet)_rules.Sheet).Spots.Length;
        if (stakes.Length < places)
            return "";
        // A developer's check bets on more places than some machines have.
        stakes = stakes[..places];
        _desk.Wished = isWished ? _rules.Wishes.ElementAtOrDefault(input.Int("result")) ?? "" : "";
        var round = _last = _rules.Draw(_desk, stakes);
        return Write(BetMachineRules.Describe(round, $"{Guid.NewGuid():n}", stakes.Sum(), mayDouble: false, _rules.RecordOf(_desk)));
    }

    string Load(string kept)
    {
        if (kept.Length > 0)
            _desk.Records = JsonSerializer.Deserialize<Dictionary<string, string>>(kept)!;
        return "";
    }

    static string Write(object told) => JsonSerializer.Serialize(told, Json.Options);
}
