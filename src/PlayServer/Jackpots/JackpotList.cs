/*
 * Lists jackpot amounts from the rows that Pools.All reads, after it has made sure that they
 * exist. A request whose body has the island key gets only the island pools of the room it names,
 * grouped by island. Any other gets an entry for each remaining pool, the greatest island pool of
 * each room, and then an entry for each title and room with its pools together.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>All jackpots as they stand, for lobby, halls and machines.</summary>
static class JackpotList
{
    [Post("/api/game/jpList")]
    [Get("/api/game/jpList")]
    [Post("lobby.getJpList")]
    static object List(Call call)
    {
        // A lookup gives an empty sequence for a missing key, so both halves can be read
        // unchecked.
        var isOfIsland = Pools.All(call).ToLookup(static pool => pool.Id.StartsWith(Jackpots.Island, StringComparison.Ordinal));
        if (call.Body.Has(Jackpots.Island))
            return new { jpList = OnIslands(isOfIsland[true], call.Body.Map(Jackpots.Island).Int("room")) };
        Pools.Pool[] pools = [.. isOfIsland[false], .. isOfIsland[true].GroupBy(static pool => pool.Room).Select(Greatest)];
        // Grouping keeps the order of Pools.All, by id within a title, so amounts and starting
        // values match by position.
        var ofTitles = from pool in pools where Games.Find(pool.GameId) is not null group pool by (pool.GameId, pool.Room);
        return new
        {
            jpList = pools
                .Select(static pool =>
                    (object)
                        new
                        {
                            // The amount keeps its fraction here, while the title entries cut it:
                            // 1234.9 stays so in jp but is 1234 in rmqvJp.
                            jpClass = pool.Id,
                            room = pool.Room,
                            jp = pool.Amount,
                            jpDefault = (long)pool.Start,
                        }
                )
                .Concat(
                    ofTitles.Select(static title => new
                    {
                        jpClass = "gameJp",
                        gameId = title.Key.GameId,
                        room = title.Key.Room,
                        rmqvJp = title.Select(static pool => (long)pool.Amount),
                        rmqvDefaultJp = title.Select(static pool => (long)pool.Start),
                        // Its street has always had a name of its own.
                        lumo38Jp = title.Key.GameId == Lumo38Sheet.Sheet.Id ? (long?)title.First().Amount : null,
                    })
                ),
        };
    }

    /// <summary>Whoever is on the islands hears of nothing else.</summary>
    static IEnumerable<object> OnIslands(IEnumerable<Pools.Pool> pools, int room) =>
        from pool in pools
        where pool.Room == room
        group pool by pool.GameId into island
        select new
        {
            jpClass = Jackpots.Island,
            room,
            islandId = island.Key,
            islandJp = island.Select(static pool => (long)pool.Amount),
        };

    /// <summary>From elsewhere one sees what can be won there at best.</summary>
    static Pools.Pool Greatest(IEnumerable<Pools.Pool> pools) =>
        pools.MaxBy(static pool => pool.Amount)! with
        {
            // Start stays that of the pool with the greatest amount: of 500 and 900, the second's
            // is shown.
            Id = Islands.Game.Id,
            GameId = "",
        };
}
