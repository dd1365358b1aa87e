using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>
/// What developers order for the next round of a table, or wish of every round from now on. A server without tools takes no
/// orders.
/// </summary>
sealed class TableTools
{
    readonly Dictionary<TablePlace, JsonElement> _orders = [];
    readonly Dictionary<TablePlace, int> _winners = [];

    [Post("/api/game/bet/debug")]
    [Form("debug")]
    static object? Order(Call call)
    {
        if (!call.House.Options.HasTools)
            throw call.Refuse("034.004", "a036");
        var (place, _) = TableCalls.Here(call);
        var (orders, winners) = (call.House.Of<TableTools>()._orders, call.House.Of<TableTools>()._winners);
        winners.Remove(place);
        if (Read(call) is { } order)
        {
            if (new Fields(order).Text("wish") is { Length: > 0 } wish)
                call.House.Wish = wish;
            else
                orders[place] = order;
        }
        else
        {
            orders.Remove(place);
            var seat = Array.FindIndex(call.Body.List<int>("jp"), static isWinner => isWinner > 0);
            if (seat >= 0)
                winners[place] = seat;
            call.House.Wish = call.Body.Has("jp") && seat < 0 ? TableJackpot.Wish : null;
        }

        return null;
    }

    /// <summary>What comes from a list of results is sent as text.</summary>
    static JsonElement? Read(Call call)
    {
        try
        {
            return
                call.Body.Text("game") is { Length: > 0 } text
                && JsonSerializer.Deserialize<JsonElement>(text) is { ValueKind: JsonValueKind.Object } read
                ? read
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>The seat that wins the next jackpot, by its number; none where chance decides.</summary>
    public int? TakeWinner(TablePlace place) => _winners.Remove(place, out var seat) ? seat : null;

    /// <summary>An order holds for one round.</summary>
    public JsonElement? Take(TablePlace place) => _orders.Remove(place, out var order) ? order : null;
}
