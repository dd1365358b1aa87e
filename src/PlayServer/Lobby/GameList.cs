/*
 * Builds the lobby's tiles and keeps each player's favourites. List checks the room's door,
 * describes the games as tiles, groups them and then puts in a single tile for the islands. Add
 * and Remove only say how the list changes; Keep loads it, applies the change, stores it and sends
 * back what was stored.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The lobby's games, and those that a player likes best.</summary>
static class GameList
{
    /// <summary>
    /// Up to four tiles stand alone, more go in threes: 7 tiles get (3 - 7 % 3) % 3 = 2 empty
    /// places. BeforeIslands is the index at which the islands' group goes in, so at least two
    /// groups must be there already.
    /// </summary>
    const int Few = 4,
        BeforeIslands = 2;

    [Get("/api/game/list")]
    static object List(Call call)
    {
        var room = call.Query.Int("room");
        // A refused player gets no further: LookAround is not reached.
        if (RoomDoors.RefusalFor(call, room, "019") is { } refusal)
            return refusal;
        Seats.LookAround(call);
        var favourites = call.Store.Load<Favourites>(call.Uid).Games;
        var tiles = Games.All.Where(static game => game.Kind != GameKind.Island).Select(game => Describe(call, game, favourites)).ToArray();
        var groups = Group(tiles).ToList();
        // All islands stand there as one.
        groups.Insert(BeforeIslands, [Describe(call, Islands.Game, favourites)]);
        return new
        {
            game = groups,
            roomInfo = new { id = room },
            @event = new { pic = "", pics = Array.Empty<string>() },
        };
    }

    [Get("/api/favorite/list")]
    static object Favourite(Call call) => new { favoriteGame = call.Store.Load<Favourites>(call.Uid).Games };

    /// <summary>The game sends its whole list, the new one with it.</summary>
    [Post("/api/favorite/add")]
    static object Add(Call call) =>
        Keep(call, old => [.. old.Union(call.Body.Texts("gameId")).Where(static id => Games.Find(id) is not null)]);

    /// <summary>
    /// Ids that are not in the list are passed over.
    /// </summary>
    [Post("/api/favorite/remove")]
    static object Remove(Call call) => Keep(call, old => [.. old.Except(call.Body.Texts("gameId"))]);

    /// <summary>
    /// The change must return the whole list, since its result replaces the stored one.
    /// </summary>
    static object Keep(Call call, Func<string[], string[]> change)
    {
        var favoriteGame = change(call.Store.Load<Favourites>(call.Uid).Games);
        call.Store.Save(call.Uid, new Favourites { Games = favoriteGame });
        return new { favoriteGame };
    }

    /// <summary>
    /// The islands' tile stands for several games, so its jackpots are counted from
    /// Jackpots.Islands and not from the game's own pools.
    /// </summary>
    static object Describe(Call call, Game game, string[] favourites) =>
        new
        {
            game.Id,
            status = "online",
            isNew = game.IsNew ? 1 : 0,
            gameType = (int)game.Kind,
            jpClass = game.Jackpots switch
            {
                JackpotFamily.Slot => "slotGameJp",
                JackpotFamily.Table => "betGameJp",
                JackpotFamily.Fish => "fishGameJp",
                _ => "none",
            },
            haveJp = game == Islands.Game ? Jackpots.Islands.Length : game.Pools.Length,
            favorite = favourites.Contains(game.Id) ? 1 : 0,
            description = call.Say($"about{game.Id}"),
            endPoint = call.House.Address,
        };

    /// <summary>
    /// A game alone in its group is praised by a large tile. Of many games none is alone: empty places make up the last
    /// three.
    /// </summary>
    static IEnumerable<object?[]> Group(object?[] tiles) =>
        tiles.Length <= Few ? tiles.Chunk(1) : tiles.Concat(new object?[(3 - tiles.Length % 3) % 3]).Chunk(3);

    sealed record Favourites : IKept
    {
        public static string KeptAs => "GameList.Favourites";

        public string[] Games { get; init; } = [];
    }
}
