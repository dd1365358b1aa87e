/*
 * Checks that machines are grouped into islands with jackpot pools of their own. A client sits
 * down at a machine of game 8003, Host.Wish settles what the next spin brings, and the pools are
 * read before and after it. OnIslands reads the pools of the islands and Shared those that are
 * common to them, so that a change in the wrong place is seen. The wish has to be set before the
 * spin that it is meant for.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class IslandTests : ServerTest
{
    [Fact]
    public async Task A_machine_fills_the_pools_of_its_own_island_and_tells_where_its_player_sits()
    {
        using var game = new GameClient(Host);
        await game.Play();
        var island = Islands.All[4];
        // The number of the machine is the island's Sort, which is how a seat is tied to an
        // island.
        await game.Post("/api/slotMac/entry", new { pwd = "" }, $"gameId=8003&room=0&slotMacNumber={island.Sort}");
        var list = (await game.Post("/api/island/list", new { room = 0, islandId = island.Id })).GetProperty("list");
        Assert.Equal(1, list.GetArrayLength());
        var seats = list[0].GetProperty("slotMac").EnumerateArray().ToArray();
        // An island has one machine of each title, and the player's is the one that is being
        // played. Its place on the island comes from PlaceOf for the title, not from the number of
        // the machine.
        Assert.Equal(Islands.Titles.Length, seats.Length);
        var own = Assert.Single(seats, static seat => seat.Text("status") == "playing");
        Assert.Equal(("8003", $"{island.PlaceOf("8003")}"), (own.Text("gameId"), own.Text("sort")));
        var place = (await game.Get("/api/me/profile")).GetProperty("island");
        Assert.Equal((island.Id, own.Text("sort")), (place.Text("islandId"), place.Text("slotMacSort")));

        // A spin that wins nothing can't empty a pool, so what changes is the share of the bet
        // alone.
        Host.Wish = "nothing";
        var (before, shared) = (await OnIslands(game), await Shared(game));
        Assert.Equal(
            "200",
            (
                await game.Post(
                    "/api/game/slot/play",
                    new
                    {
                        gameId = "8003",
                        room = 0,
                        slotMacNumber = island.Sort,
                        bet = 2000,
                        clientGameType = "mg",
                    },
                    "type=gameSpin"
                )
            ).Code()
        );
        var after = await OnIslands(game);
        // Each pool grows by its own share of the bet: a share of 0.01 would add 20 to it at a bet
        // of 2,000. Zip pairs amounts and pools by position, so the server has to list them in the
        // order of Jackpots.Islands.
        Assert.Equal(before[island.Id].Zip(Jackpots.Islands, static (amount, pool) => amount + 2000 * pool.Share), after[island.Id]);
        Assert.All(before.Where(pools => pools.Key != island.Id), pools => Assert.Equal(pools.Value, after[pools.Key]));
        Assert.Equal(shared, await Shared(game));
    }

    [Fact]
    public async Task A_jackpot_of_an_island_stands_among_its_winners_greatest_ones()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "" }, "gameId=8003&room=0&slotMacNumber=1");
        // Makes the next spin win a jackpot. Which one is left open, so the check below takes any
        // entry that starts with topJp but wants exactly one.
        Host.Wish = SharedJackpot.Wish;
        await game.Post(
            "/api/game/slot/play",
            new
            {
                gameId = "8003",
                room = 0,
                slotMacNumber = 1,
                bet = 100,
                clientGameType = "mg",
            },
            "type=gameSpin"
        );
        var best = (await game.Get("/api/achievement/getDetail", $"uid={uid}")).GetProperty("data").GetProperty("bestValue");
        var won = Assert.Single(best.EnumerateObject(), static one => one.Name.StartsWith("topJp", StringComparison.Ordinal));
        Assert.Equal("8003", won.Value.Text("gameId"));
    }

    /// <summary>
    /// Asks with islandJp and gives the amounts by the id of the island, in the order of the
    /// answer.
    /// </summary>
    static async Task<Dictionary<string, double[]>> OnIslands(GameClient game) =>
        (await game.Post("/api/game/jpList", new { islandJp = new { room = 0 } }))
            .GetProperty("jpList")
            .EnumerateArray()
            .ToDictionary(
                static island => island.Text("islandId"),
                static island => island.GetProperty(Jackpots.Island).EnumerateArray().Select(static amount => amount.GetDouble()).ToArray()
            );

    /// <summary>
    /// The same call without islandJp. The pools are kept as raw text, so that any change in them
    /// shows, not only one in the amount.
    /// </summary>
    static async Task<string[]> Shared(GameClient game) =>
        [
            .. (await game.Post("/api/game/jpList"))
                .GetProperty("jpList")
                .EnumerateArray()
                .Where(static pool => pool.Text("jpClass").StartsWith(Jackpots.Shared, StringComparison.Ordinal))
                .Select(static pool => pool.GetRawText()),
        ];
}
