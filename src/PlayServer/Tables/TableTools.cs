using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>What developers order for the next round of a table. A server without tools takes no orders.</summary>
sealed class TableTools
{
    readonly Dictionary<TablePlace, JsonElement> _orders = [];

    [Post("/api/game/bet/debug")]
    static object? Order(Call call)
    {
        if (!call.House.Options.HasTools) throw call.Refuse("034.004", "a036");
        var (place, _) = TableCalls.Here(call);
        var orders = call.House.Of<TableTools>()._orders;
        if (call.Body.Values("game") is { } order) orders[place] = order.Clone();
        else orders.Remove(place);
        return null;
    }

    /// <summary>An order holds for one round.</summary>
    public JsonElement? Take(TablePlace place) => _orders.Remove(place, out var order) ? order : null;
}
