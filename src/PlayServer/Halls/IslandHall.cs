/*
 * Groups the machines of several titles into islands, using Machines.All for their state, and
 * tells on which island a player sits. List gives a whole room, or one island where its id is
 * sent.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The islands of a room, each with its machines and who sits there.</summary>
static class IslandHall
{
    [Post("/api/island/list")]
    static object List(Call call)
    {
        var (room, wanted) = (call.Body.Int("room"), call.Body.Text("islandId"));
        if (Rooms.Find(room) is null)
            return call.Refuse("034.013", "a178");
        Seats.LookAround(call, Islands.Game.Id, room);
        // Read once per title, then shared by all islands. All orders machines by number from 1,
        // so the island with Sort 3 takes index 2, machine 3, of each title it seats; Sort in the
        // answer is then the place on the island.
        var machines = Islands.Titles.ToDictionary(static title => title.Id, title => Machines.All(call, title, room));
        return new
        {
            gameIdList = machines.Keys,
            list = Islands
                .All.Where(island => wanted.Length == 0 || island.Id == wanted)
                .Select(island => new
                {
                    island = new
                    {
                        islandId = island.Id,
                        island.Series,
                        island.Bundle,
                        island.Sort,
                    },
                    slotMac = island.Seats.Select((title, place) => machines[title.Id][island.Sort - 1] with { Sort = place + 1 }),
                }),
        };
    }

    /// <summary>Where a player sits on an island, or that he looks at them; null for everybody else.</summary>
    public static object? OfPlayer(Call call)
    {
        // A seat decides before the query does: whoever sits off the islands gets null, even if he
        // asks about an island game.
        if (Seats.Of(call, call.Uid) is { } seat)
            return Islands.Of(seat.GameId, seat.Number) is { } island
                ? new
                {
                    islandId = island.Id,
                    islandSeries = island.Series,
                    islandSort = island.Sort,
                    slotMacSort = island.PlaceOf(seat.GameId),
                }
                : null;
        return Games.Find(call.Query.Text("gameId")) is { Kind: GameKind.Island } ? new { } : null;
    }
}
