using System.Text.Json;

namespace Zelk.PlayServer.Tests;

public sealed class SlotPlayTests : ServerTest
{
    const string Seat = "gameId=1011&room=0&slotMacNumber=3";

    static Task<JsonElement> Spin(GameClient game, long bet, bool isFree = false) =>
        game.Post("/api/game/slot/play", new { gameId = "1011", room = 0, slotMacNumber = 3, bet, clientGameType = isFree ? "fg" : "mg" }, "type=gameSpin");

    [Fact]
    public async Task Bets_and_wins_go_through_the_wallet_and_free_games_are_owed_until_they_are_played()
    {
        using var game = new GameClient(Host);
        await game.Play();
        Assert.Equal("202.004", (await Spin(game, 100)).Code());
        await game.Post("/api/slotMac/entry", new { pwd = "" }, Seat);
        Assert.Equal("202.003", (await Spin(game, 150)).Code());

        var (chips, free, hadFree) = (1_000_000L, 0, false);
        for (var spin = 0; spin < 1500 && !(hadFree && free == 0); spin++)
        {
            if (free > 0 && !hadFree)
            {
                Assert.Equal("202.005", (await Spin(game, 100)).Code());
                Assert.Equal($"{free}", (await game.Post("/api/game/slot/entry", new { hacker = false }, "type=gameSpin")).Text("lastRoll.fgRemainder"));
                hadFree = true;
            }

            var reply = await Spin(game, 100, isFree: free > 0);
            Assert.Equal("200", reply.Code());
            var reward = reply.GetProperty("playerData").TryGetProperty("lvUpgrade", out var gift) ? gift.GetProperty("chip").GetInt64() : 0;
            chips += reply.GetProperty("spinData").GetProperty("allTotalWin").GetInt64() + reward - (free > 0 ? 0 : 100);
            free = reply.GetProperty("spinData").GetProperty("fgRemainder").GetInt32();
            Assert.Equal($"{chips}", reply.Text("playerData.chip"));
        }

        Assert.True(hadFree);
    }
}
