namespace Zelk.PlayServer;

/// <summary>What only the older tables ask.</summary>
static class FormerCalls
{
    [Post("/api/game/bet/join")]
    static object? Join(Call call)
    {
        var (_, table) = TableCalls.Here(call);
        return table.Status == Table.Bet ? null : call.Refuse("254.004", "BET0001");
    }

    /// <summary>The winner of a jackpot lets the others have their shares.</summary>
    [Post("/api/game/bet/jpShare")]
    static object? Share(Call call)
    {
        var (place, table) = TableCalls.Here(call);
        if (table.Status == Table.Jackpot && table.Won is { } won && won.Winner == call.Uid)
            call.Push(place.Topic, new { action = "jpBonus", value = won.SharesBySeat(call, place) });
        return null;
    }
}
