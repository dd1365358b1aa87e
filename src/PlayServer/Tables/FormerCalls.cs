using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>What only the older tables ask.</summary>
static class FormerCalls
{
    /// <summary>Whoever has come in the middle of a round takes part in the next.</summary>
    [Post("/api/game/bet/join")]
    static object? Join(Call call) => TableCalls.Here(call).Table.Status == Table.Bet ? null : call.Refuse("254.004", "BET0001");

    /// <summary>The winner of a jackpot lets the others have their parts at once. They get them all the same.</summary>
    [Post("/api/game/bet/jpShare")]
    [Form("jpShare")]
    static object? Share(Call call)
    {
        var (place, table) = TableCalls.Here(call);
        if (table.Status == Table.Jackpot && table.Won is { } won && won.Winner == call.Uid)
            won.TellShares(call, place);
        return null;
    }

    /// <summary>Without the round's name: a form is filled in while the table is seen.</summary>
    [Form("bet")]
    static object? Bet(Call call) => Place(call, isAuto: false);

    [Form("autoBet")]
    static object? BetAgain(Call call) => Place(call, isAuto: true);

    [Form("ready")]
    static object? Ready(Call call)
    {
        var (place, table) = TableCalls.Here(call);
        if (table.Status != Table.Bet)
            return call.Refuse("258.002", "BET0010");
        TableCalls.Ready(call, place, table, call.Uid, isReady: true);
        return null;
    }

    [Form("broadcastMsg")]
    static object? Tell(Call call)
    {
        try
        {
            TableCalls.Tell(call, JsonSerializer.Deserialize<JsonElement>(call.Body.Text("broadcastMsg")));
            return null;
        }
        catch (JsonException)
        {
            return new Refusal("400", "The message can't be read");
        }
    }

    static Refusal? Place(Call call, bool isAuto)
    {
        var (place, table) = TableCalls.Here(call);
        return TableBets.Place(call, place, table, TableBets.Read(call.Body), isAuto);
    }
}
