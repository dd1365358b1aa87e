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
        var pools = Pools.All(call);
        var ofTitles = from pool in pools where Games.Find(pool.GameId) is not null group pool by (pool.GameId, pool.Room);
        return new
        {
            jpList = pools.Select(static pool => (object)new { jpClass = pool.Id, room = pool.Room, jp = pool.Amount,
                jpDefault = (long)pool.Start })
                .Concat(ofTitles.Select(static title => new
                {
                    jpClass = "gameJp", gameId = title.Key.GameId, room = title.Key.Room,
                    rmqvJp = title.Select(static pool => (long)pool.Amount),
                    rmqvDefaultJp = title.Select(static pool => (long)pool.Start),
                })),
        };
    }
}
