using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What developers have the slot machines bring from now on: a moment that can be wished for, the very window, or a round
/// that tells what they want to see. It holds until they order something else, or nothing.
/// </summary>
sealed class SpinOrders
{
    /// <summary>Rules may show something else where they like; then they are asked again.</summary>
    const int MostTries = 10_000;

    string _gameId = "";
    SlotGame _game;
    int[] _window = [];
    Dictionary<string, JsonElement> _round = [];

    [Post("/hacker/slot/result", IsForTools = true)]
    static object? Order(Call call)
    {
        var (house, orders, ordered) = (call.House, call.House.Of<SpinOrders>(), call.Body.Map("input"));
        (house.Wish, orders._window, orders._round) = (ordered.Text("wish") is { Length: > 0 } wish ? wish : null, [], []);
        if (Seats.Of(call, call.Uid) is not { } seat || SlotSheets.Find(seat.GameId) is not { } sheet) return null;
        (orders._gameId, orders._game) = (sheet.Id, SlotRoll.Of(call, call.Uid, sheet.Id).Next);
        if (ordered.Texts("roll") is { Length: > 0 } roll)
        {
            orders._window = [.. roll.Select(static symbol => int.TryParse(symbol, out var number) ? number : 0)];
            if (orders._window.Length == sheet.Cells && Array.TrueForAll(orders._window, number => number > 0 && number <= sheet.Symbols.Length)) return null;
            orders._window = [];
            return call.Refuse("202.003", "tools.noWindow");
        }

        if (ordered.Values("round") is { } round) orders._round = round.EnumerateObject().ToDictionary(static told => told.Name, static told => told.Value.Clone());
        return null;
    }

    /// <summary>Nothing where nothing is ordered, or where this title can't bring it.</summary>
    public static SlotResult? Play(Turn turn, SlotRules rules, SlotSpin spin)
    {
        var orders = turn.House.Of<SpinOrders>();
        if (orders._window.Length + orders._round.Count == 0 || (orders._gameId, orders._game) != (rules.Sheet.Id, spin.Game)) return null;
        for (var tries = 0; tries < MostTries; tries++)
        {
            var result = rules.Play(spin with { Chance = orders._window.Length > 0 ? new OrderedChance(spin.Chance.Next(), orders._window) : spin.Chance });
            if (orders.IsGranted(result)) return result;
        }

        return null;
    }

    bool IsGranted(SlotResult result)
    {
        if (_window.Length > 0) return result.Scripts is [var first, ..] && first.Window.AsSpan().SequenceEqual(_window);
        if (result.Round is null) return false;
        var told = JsonSerializer.SerializeToElement(result.Round, Json.Options);
        return _round.All(wanted => told.TryGetProperty(wanted.Key, out var value) && JsonElement.DeepEquals(value, wanted.Value));
    }
}
